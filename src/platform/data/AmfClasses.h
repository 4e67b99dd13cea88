#pragma once

#include <typeindex>

#include "platform/data/ListCollection.h"
#include "platform/data/MapCollection.h"
#include "platform/data/Record.h"

namespace platform {

// What the wire calls our types. Every type is registered once, before the first message.
class AmfClasses {
public:
    enum Kind { RECORD, LIST, MAP, ENUMERATION };
    struct Class {
        Kind kind;
        QString alias;
        Ref<Record> (*create)() = nullptr;            // RECORD
        const EnumerationType *enumeration = nullptr; // ENUMERATION
    };

    // With a trailing dot the alias is that package and the name of the class.
    template <class T> static void add(const QString &alias);

    static const Class *find(const QString &alias); // null when unknown
    static const Class *find(const std::type_info &type);

private:
    static QString complete(const QString &alias, const std::type_info &type);
    static void add(const std::type_info &type, Class entry);
};

template <class T> void AmfClasses::add(const QString &name) {
    const QString alias = complete(name, typeid(T));
    if constexpr (std::is_base_of_v<ListCollection, T>)
        add(typeid(T), {LIST, alias});
    else if constexpr (std::is_base_of_v<MapCollection, T>)
        add(typeid(T), {MAP, alias});
    else if constexpr (std::is_base_of_v<Record, T>)
        add(typeid(T), {RECORD, alias, [] { return Ref<Record>(make<T>()); }});
    else {
        T::type().setAlias(alias);
        add(typeid(T), {ENUMERATION, alias, nullptr, &T::type()});
    }
}

} // namespace platform
