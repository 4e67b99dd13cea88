/*
 * Finds or makes objects by type and name. A request goes through the rules and then up the
 * parents; a class to be made is constructed while its injection points are collected, then these
 * are filled, and last created() is called.
 */
#include "platform/mvc/Injector.h"

namespace platform {

Ref<Object> ClassHandle::make() const {
    Ref<Object> object;
    {
        // The null scope collects no injection points, so they stay unfilled.
        detail::InjectScope none(nullptr);
        object = m_info->construct();
    }
    object->created();
    return object;
}

Injector::~Injector() = default;

void Injector::map(TypeKey type, const QString &name, Rule rule) {
    m_rules.insert_or_assign({type, name}, std::move(rule));
}

Ref<Object> Injector::get(TypeKey type, const QString &name) {
    const auto entry = m_rules.find({type, name});
    if (entry == m_rules.end()) {
        // A singleton mapped in the parent is built by the parent, and its members are filled from
        // there.
        if (m_parent) return m_parent->get(type, name);
        throw Error(u"Nothing is mapped for %1 %2"_s.arg(typeName(type.name()), name).trimmed());
    }
    Rule &rule = entry->second;
    switch (rule.kind) {
    case Kind::Value: return rule.object;
    case Kind::Weak: return rule.weak.lock();
    case Kind::Singleton: break;
    }
    return rule.object ? rule.object : build(rule.implementation, {}, &rule);
}

Ref<Object> Injector::instantiate(const ClassHandle &handle, const Ref<Object> &payload) {
    return build(handle, payload, nullptr);
}

Ref<Object> Injector::build(ClassHandle handle, const Ref<Object> &payload, Rule *singleton) {
    // Keeps the injector alive while the members and created() run code of their own.
    const Ref<Injector> self(this);
    detail::InjectPoints points;
    Ref<Object> object;
    {
        detail::InjectScope scope(&points);
        object = handle.m_info->construct();
    }
    if (singleton) {
        singleton->object = object; // before its members are filled: they may ask for it
        m_singletons.push_back({object, points});
    }
    try {
        for (detail::InjectPoint *point : points) {
            try {
                point->fill(*this, payload);
            } catch (const Error &error) {
                // Each nested build adds its class, so the message reads from the innermost class
                // outwards.
                throw Error(u"%1 (for %2)"_s.arg(error.message(), handle.name()));
            }
        }
        object->created();
    } catch (...) { // the next request begins anew
        for (auto &[key, rule] : m_rules)
            if (rule.kind == Kind::Singleton && rule.object == object) rule.object = nullptr;
        throw;
    }
    return object;
}

void Injector::dispose() {
    m_rules.clear();
    // Clearing the members breaks cycles between singletons that hold each other. The points lie
    // inside their object, so they are touched only while it can still be locked.
    afterHandlers([singletons = std::exchange(m_singletons, {})] {
        for (const auto &made : singletons)
            if (const auto object = made.object.lock())
                for (detail::InjectPoint *point : made.points) point->clear();
    });
    IDisposable::dispose();
}

} // namespace platform
