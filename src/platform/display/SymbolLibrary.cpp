/*
 * Keeps drawings by name and makes objects from them on request. addPackage and addDrawings only
 * note where a drawing lies and its scale; the first create for a name parses the file, and the
 * result stays in the entry for later calls. So a broken drawing shows up as an error when it is
 * first used, not when its folder is added.
 */
#include "platform/display/SymbolLibrary.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>

#include "platform/display/SymbolDrawing.h"

namespace platform {

static QByteArray readFile(const QString &path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) throw Error(u"%1 can't be read: %2"_s.arg(path, file.errorString()));
    return file.readAll();
}

SymbolLibrary &SymbolLibrary::instance() {
    // Never deleted, so it can still be used while other static objects are destroyed at exit.
    static auto *library = new SymbolLibrary;
    return *library;
}

void SymbolLibrary::addPackage(const QString &file) {
    const QJsonObject package = QJsonDocument::fromJson(readFile(file)).object();
    const QString drawings = package.value(u"drawings").toString();
    if (drawings.isEmpty()) throw Error(u"%1 is no package of symbols"_s.arg(file));
    // The folder is taken relative to the package file, not to the working directory.
    addDrawings(QFileInfo(file).dir().filePath(drawings), package.value(u"scale").toDouble(1));
}

void SymbolLibrary::addDrawings(const QString &folder, double scale) {
    const auto files = QDir(folder).entryInfoList({u"*.svg"_s}, QDir::Files);
    if (files.isEmpty()) throw Error(u"%1 holds no drawings"_s.arg(folder));
    // The name is the file name up to its last dot: "door.open.svg" becomes "door.open". An entry
    // that is replaced loses what was read, so the new file is read on the next create.
    for (const QFileInfo &file : files)
        m_entries.insert(file.completeBaseName(), {file.filePath(), scale, nullptr, nullptr});
}

Ref<Object> SymbolLibrary::create(const QString &name) {
    const auto entry = m_entries.find(name);
    if (entry == m_entries.end()) throw Error(u"There is no symbol \"%1\""_s.arg(name));
    if (!entry->content) read(*entry);
    if (entry->pixels) return entry->pixels->clone();
    // A class set for the name counts only for symbols; a picture has returned above.
    const auto custom = m_classes.value(name);
    const Ref<Symbol> symbol = custom ? custom() : make<Symbol>();
    symbol->build(entry->content);
    return symbol;
}

Ref<Symbol> SymbolLibrary::createFrom(const QByteArray &svg) {
    auto symbol = make<Symbol>();
    symbol->build(std::make_shared<SymbolPart>(SymbolDrawing::read(svg, 1).content));
    return symbol;
}

void SymbolLibrary::read(Entry &entry) {
    try {
        SymbolDrawing drawing = SymbolDrawing::read(readFile(entry.file), entry.scale);
        const auto content = std::make_shared<SymbolPart>(std::move(drawing.content));
        if (drawing.isPicture) {
            const QSize size = drawing.size.toSize();
            entry.pixels = make<BitmapData>(size.width(), size.height(), true, 0);
            auto symbol = make<Symbol>();
            symbol->build(content);
            entry.pixels->draw(symbol);
        }
        // Set last, because create takes a null content as not yet read: after an error the next
        // call tries again.
        entry.content = content;
    } catch (const Error &error) {
        throw Error(u"%1: %2"_s.arg(QFileInfo(entry.file).fileName(), error.message()));
    }
}

} // namespace platform
