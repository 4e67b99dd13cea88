/*
 * Maps paths to three root folders and does all reading, writing and removing below them. Every
 * operation first goes through resolve(), which yields a clean absolute path or throws, so no
 * other method checks paths itself. The roots are shared by the whole process and are found on
 * first use, unless setFolder() has set them before. Failures end in fail(), which throws an Error
 * with the path and the reason; exists() alone turns that into false.
 */
#include "platform/device/Files.h"

#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QSaveFile>
#include <QStandardPaths>

#include "platform/device/DeviceProfile.h"

namespace platform {

namespace {

// Names, mail addresses and cars are nobody else's business.
constexpr QFile::Permissions OWNER_ONLY = QFile::ReadOwner | QFile::WriteOwner;

// Beside the program when installed; above it in the sources, where builds lie.
QString findApplicationFolder() {
    // Climbs from the program's folder to the root of the disk and takes the first "packaged" on
    // the way. A program in /src/build/bin finds /src/packaged if neither bin nor build has one.
    QDir folder(QCoreApplication::applicationDirPath());
    do {
        if (folder.exists(u"packaged"_s)) return folder.filePath(u"packaged"_s);
    } while (folder.cdUp());
    return QCoreApplication::applicationDirPath();
}

// Returns a reference, so that setFolder() can write through it. The enum's values are the
// indexes, so a further folder needs a larger array and a branch of its own below.
QString &root(Files::Folder folder) {
    static QString roots[3];
    QString &root = roots[static_cast<int>(folder)];
    if (root.isEmpty()) {
        root = folder == Files::Folder::Application ? findApplicationFolder()
               : folder == Files::Folder::Storage
                   ? QStandardPaths::writableLocation(QStandardPaths::AppDataLocation)
                   : QStandardPaths::writableLocation(QStandardPaths::CacheLocation);
    }
    return root;
}

bool isInside(const QString &path, const QString &folder) {
    // The slash keeps neighbours apart: /data/app2 begins with /data/app but isn't inside it.
    return path == folder || path.startsWith(folder.endsWith(u'/') ? folder : folder + u'/');
}

// On a desktop the application looks for what comes with it below "classes".
QString inPackage(const QString &path) {
    const QString classes = u"classes/"_s;
    return DeviceProfile::current().isDesktop() && path.startsWith(classes) ? path.mid(classes.size()) : path;
}

[[noreturn]] void fail(const QString &path, const QString &reason) {
    throw Error(u"%1: %2"_s.arg(path, reason));
}

} // namespace

QString Files::folder(Folder folder) { return root(folder); }

void Files::setFolder(Folder folder, const QString &path) {
    // isInside() compares plain text, so a root has to be absolute and free of dots and doubled
    // slashes.
    root(folder) = QDir::cleanPath(QDir().absoluteFilePath(path));
}

QString Files::resolve(Folder folder, const QString &path) {
    const QString clean = QDir::cleanPath(path);
    // A full path is accepted in any of the three roots, whichever folder was asked for. That lets
    // a result of resolve() be passed in again.
    for (const Folder known : {Folder::Application, Folder::Storage, Folder::Cache})
        if (isInside(clean, root(known))) return clean;
    const QString relative = folder == Folder::Application ? inPackage(clean) : clean;
    const QString full = QDir::cleanPath(root(folder) + u'/' + relative);
    // Cleaning has already worked out the dots: with the root /data/app, ../x has become /data/x
    // and is refused here.
    if (!isInside(full, root(folder))) fail(path, u"the path leads out of its folder"_s);
    return full;
}

bool Files::exists(Folder folder, const QString &path) {
    try {
        return QFile::exists(resolve(folder, path));
    } catch (const Error &) {
        return false;
    }
}

QByteArray Files::read(Folder folder, const QString &path) {
    QFile file(resolve(folder, path));
    if (!file.open(QIODevice::ReadOnly)) fail(path, file.errorString());
    return file.readAll();
}

QString Files::readText(Folder folder, const QString &path) {
    QString text = QString::fromUtf8(read(folder, path));
    if (text.startsWith(QChar::ByteOrderMark)) text.remove(0, 1);
    return text;
}

void Files::write(Folder folder, const QString &path, const QByteArray &bytes) {
    const QString full = resolve(folder, path);
    // QSaveFile makes no folders, so a missing one would fail the open below.
    QDir().mkpath(QFileInfo(full).path());
    QSaveFile file(full);
    if (!file.open(QIODevice::WriteOnly)) fail(path, file.errorString());
    // Set while the file is still empty and under its temporary name, so that the contents are
    // never there with wider permissions.
    file.setPermissions(OWNER_ONLY); // as far as the disk knows owners
    // commit() alone takes a file for whole whose last bytes found no room.
    if (file.write(bytes) != bytes.size() || !file.flush() || !file.commit()) fail(path, file.errorString());
}

// Somebody may yet get something out of the old file. It moves only once the new one is on the disk.
void Files::writeAndSetAside(Folder folder, const QString &path, const QByteArray &bytes) {
    const QFileInfo old(resolve(folder, path));
    QString aside;
    // The empty name makes the loop run at least once. With users.damaged-1.xml already there,
    // users.xml is set aside as users.damaged-2.xml.
    for (int number = 1; aside.isEmpty() || QFile::exists(aside); ++number)
        aside = old.dir().filePath(
            u"%1.damaged-%2.%3"_s.arg(old.completeBaseName(), QString::number(number), old.suffix()));
    const QString full = old.filePath(), fresh = full + u".new"_s;
    write(folder, fresh, bytes);
    // QFile::rename() doesn't overwrite, so the old file has to leave its name before the new one
    // can take it. Where there is no old file the first step is skipped.
    if ((old.exists() && !QFile::rename(full, aside)) || !QFile::rename(fresh, full))
        fail(path, u"it is damaged and can't be set aside"_s);
    QFile::setPermissions(aside, OWNER_ONLY);
}

void Files::remove(Folder folder, const QString &path) {
    QFile file(resolve(folder, path));
    if (file.exists() && !file.remove()) fail(path, file.errorString());
}

} // namespace platform
