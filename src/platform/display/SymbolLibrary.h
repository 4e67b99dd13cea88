#pragma once

#include "platform/display/BitmapData.h"
#include "platform/display/Symbol.h"

namespace platform {

// The drawings that the application can make instances of, by name. A drawing is read when it is first asked
// for.
class SymbolLibrary {
public:
    static SymbolLibrary &instance();

    // A package is a small file that names a folder of drawings and the scale at which they are used:
    // {"drawings": "symbols", "scale": 1.5}. A package that can't be read is an error.
    void addPackage(const QString &file);
    void addDrawings(const QString &folder, double scale = 1); // a name that is there already is replaced

    bool contains(const QString &name) const { return m_entries.contains(name); }
    QStringList names() const { return m_entries.keys(); }

    // A new Symbol, or new BitmapData for a drawing that is a picture. An unknown name is an error.
    Ref<Object> create(const QString &name);
    static Ref<Symbol> createFrom(const QByteArray &svg); // an error when it is no drawing

    // Symbols of this name are made as a T, a subclass of Symbol, from now on.
    template <class T> void setClass(const QString &name) {
        m_classes[name] = [] { return Ref<Symbol>(make<T>()); };
    }

private:
    struct Entry {
        QString file;
        double scale;
        std::shared_ptr<const SymbolPart> content; // once read
        Ref<BitmapData> pixels;                    // of a picture
    };
    static void read(Entry &entry);

    QHash<QString, Entry> m_entries;
    QHash<QString, std::function<Ref<Symbol>()>> m_classes;
};

} // namespace platform
