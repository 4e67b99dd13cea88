/*
 * Keeps one registry for the whole process, searched by C++ type when the type is known and by
 * alias when only the wire name is.
 */
#include "platform/data/AmfClasses.h"

#include <unordered_map>

namespace platform {

namespace {
struct Registry {
    std::unordered_map<std::type_index, AmfClasses::Class> byType;
    QHash<QString, const AmfClasses::Class *> byAlias;
};
Registry &registry() {
    static Registry only;
    return only;
}
} // namespace

const AmfClasses::Class *AmfClasses::find(const QString &alias) { return registry().byAlias.value(alias); }

const AmfClasses::Class *AmfClasses::find(const std::type_info &type) {
    const auto entry = registry().byType.find(type);
    return entry == registry().byType.end() ? nullptr : &entry->second;
}

QString AmfClasses::complete(const QString &alias, const std::type_info &type) {
    if (!alias.endsWith(QLatin1Char('.'))) return alias;
    // Only the part after the last "::" is added: "app." with platform::Clock gives "app.Clock".
    return alias + typeName(type).section(u"::"_s, -1);
}

void AmfClasses::add(const std::type_info &type, Class entry) {
    const Class &stored = registry().byType.insert_or_assign(type, std::move(entry)).first->second;
    // The alias index points into byType, which owns the entries. An unordered_map doesn't move
    // its elements when it grows, so these pointers stay valid.
    registry().byAlias.insert(stored.alias, &stored);
}

} // namespace platform
