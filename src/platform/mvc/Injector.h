#pragma once

#include <unordered_map>

#include "platform/mvc/ClassHandle.h"

namespace platform {

class Injector;

namespace detail {
struct InjectPoint {
    virtual void fill(Injector &injector, const Ref<Object> &payload) = 0;
    virtual void clear() = 0;

protected:
    ~InjectPoint() = default;
};
} // namespace detail

// A member that the injector fills before created() runs. Made without an injector, it is empty. An event's
// command finds the event here, a view's mediator the view, under any of their types.
template <class T> class Inject final : detail::InjectPoint {
public:
    Inject() { announce(); }
    explicit Inject(QString name)
        : m_name(std::move(name)) {
        announce();
    }
    Inject(const Inject &) = delete;

    T *operator->() const { return m_object.operator->(); }
    T &operator*() const { return *m_object; }
    explicit operator bool() const { return static_cast<bool>(m_object); }
    operator const Ref<T> &() const { return m_object; }
    const Ref<T> &ref() const { return m_object; }
    T *get() const { return m_object.get(); }

    void clear() override { m_object = nullptr; }

private:
    void announce() {
        if (detail::currentInjectPoints) detail::currentInjectPoints->push_back(this);
    }
    void fill(Injector &injector, const Ref<Object> &payload) override;

    Ref<T> m_object;
    QString m_name;
};

// Knows what to give for each type. A later mapping of a type replaces the earlier one; what a child does not
// know its parent answers. Asking for a type that nobody mapped is an error.
class Injector : public IDisposable {
public:
    explicit Injector(const Ref<Injector> &parent = {})
        : m_parent(parent) {}
    ~Injector() override;

    // The given object itself; nothing is injected into it.
    template <class T> void mapValue(const Ref<T> &value, const QString &name = {}) {
        map(typeid(T), name, {{}, Kind::Value, value, {}});
    }
    // The same, without keeping it alive: for what itself holds the injector.
    template <class T> void mapWeakly(T *value, const QString &name = {}) {
        map(typeid(T), name, {{}, Kind::Weak, {}, Weak<Object>(value)});
    }
    // One object, made when first asked for.
    template <class T, class Implementation = T> void mapSingleton(const QString &name = {}) {
        mapSingletonOf<T>(ClassHandle::of<Implementation>(), name);
    }
    template <class T> void mapSingletonOf(const ClassHandle &implementation, const QString &name = {}) {
        map(typeid(T), name, {implementation, Kind::Singleton, {}, {}});
    }
    template <class T> void unmap(const QString &name = {}) { unmap(typeid(T), name); }
    void unmap(TypeKey type, const QString &name = {}) { m_rules.erase({type, name}); }

    template <class T> Ref<T> get(const QString &name = {}) { return get(typeid(T), name).template as<T>(); }
    Ref<Object> get(TypeKey type, const QString &name = {});

    // Makes an object with its Inject members filled: from the payload where it is of their type, else from
    // here.
    Ref<Object> instantiate(const ClassHandle &handle, const Ref<Object> &payload = {});
    template <class T> Ref<T> instantiate(const Ref<Object> &payload = {}) {
        return instantiate(ClassHandle::of<T>(), payload).template as<T>();
    }

    // Forgets everything. Objects it made lose their injected members once no handler runs any more, so that
    // those who know each other can end.
    void dispose() override;

private:
    enum class Kind { Value, Weak, Singleton };
    struct Rule {
        ClassHandle implementation;
        Kind kind;
        Ref<Object> object;
        Weak<Object> weak;
    };
    using RuleKey = std::pair<TypeKey, QString>;
    struct RuleHash {
        size_t operator()(const RuleKey &key) const { return key.first.hash_code() ^ qHash(key.second); }
    };
    struct Made {
        Weak<Object> object;
        detail::InjectPoints points;
    };

    void map(TypeKey type, const QString &name, Rule rule);
    Ref<Object> build(ClassHandle handle, const Ref<Object> &payload, Rule *singleton);

    Ref<Injector> m_parent;
    std::unordered_map<RuleKey, Rule, RuleHash> m_rules;
    std::vector<Made> m_singletons;
};

template <class T> void Inject<T>::fill(Injector &injector, const Ref<Object> &payload) {
    if (m_name.isEmpty() && (m_object = payload.as<T>())) return;
    m_object = injector.get<T>(m_name);
}

} // namespace platform
