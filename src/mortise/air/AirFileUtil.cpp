/*
 * Reads, writes and edits text files in two folders, the application's and its storage. The public
 * functions choose the folder, and the static helpers above them do the work. An edit reads the
 * file into memory, builds the new content there and hands it to Files::write in one call. Nothing
 * is held between the reading and the writing, so a change made to the file in between is lost.
 */
#include "mortise/air/AirFileUtil.h"

#include "platform/device/Files.h"

namespace mortise {

using Folder = Files::Folder;

static XmlNode readXml(Folder folder, const QString &path) {
    const XmlNode root = XmlNode::parse(Files::read(folder, path));
    if (!root) throw Error(u"%1 is not well-formed"_s.arg(path));
    return root;
}

// In every mode the file is replaced as a whole, so that a failure leaves the old one.
static void write(Folder folder, const QString &path, const QString &text, AirFileUtil::Mode mode) {
    using Mode = AirFileUtil::Mode;
    const QByteArray bytes = text.toUtf8();
    // A missing file counts as empty, so Append and Update create it.
    const QByteArray old =
        mode != Mode::Write && Files::exists(folder, path) ? Files::read(folder, path) : QByteArray();
    // Lengths are in UTF-8 bytes. Update with "abc" over "12345" gives "abc45"; text longer than
    // the old content leaves nothing of it, as mid() past the end is empty.
    Files::write(folder, path, mode == Mode::Append ? old + bytes : bytes + old.mid(bytes.size()));
}

static void replace(Folder folder, const QString &path, const QRegularExpression &pattern,
                    const QString &replacement, AirFileUtil::Matches matches) {
    const QString text = Files::readText(folder, path);
    QString changed;
    qsizetype done = 0;
    // Pieced together by hand because QString::replace would expand \1 in the replacement. With
    // \d, "#" and "a1b2", First gives "a#b2" and All "a#b#"; without a match the text is written
    // back as it was.
    for (const QRegularExpressionMatch &match : pattern.globalMatch(text)) {
        changed += text.mid(done, match.capturedStart() - done) + replacement;
        done = match.capturedEnd();
        if (matches == AirFileUtil::Matches::First) break;
    }
    Files::write(folder, path, (changed + text.mid(done)).toUtf8());
}

bool AirFileUtil::fileExists(const QString &path) { return Files::exists(Folder::Application, path); }

XmlNode AirFileUtil::readApplicationXml(const QString &path) { return readXml(Folder::Application, path); }

XmlNode AirFileUtil::readApplicationStorageXml(const QString &path) { return readXml(Folder::Storage, path); }

void AirFileUtil::writeApplicationFile(const QString &path, const QString &text, Mode mode) {
    write(Folder::Application, path, text, mode);
}

void AirFileUtil::writeApplicationStorageFile(const QString &path, const QString &text, Mode mode) {
    write(Folder::Storage, path, text, mode);
}

void AirFileUtil::replaceInApplicationFile(const QString &path, const QRegularExpression &pattern,
                                           const QString &replacement, Matches matches) {
    replace(Folder::Application, path, pattern, replacement, matches);
}

void AirFileUtil::replaceInApplicationStorageFile(const QString &path, const QRegularExpression &pattern,
                                                  const QString &replacement, Matches matches) {
    replace(Folder::Storage, path, pattern, replacement, matches);
}

} // namespace mortise
