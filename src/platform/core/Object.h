#pragma once

#include <functional>
#include <type_traits>
#include <utility>

#include "platform/core/Error.h"

namespace platform {

class Object;

namespace detail {
struct WeakCell {
    Object *object; // null once the object is being destroyed
    int holders;
};
} // namespace detail

// The root of everything that is shared: views, models, events, records. Inherit it virtually, so that an
// object reached through any of its interfaces is the same object. Made with make(), held by Ref, ended when
// the last Ref lets go. The count is not atomic: objects live on the one event loop.
class Object {
public:
    Object() = default;
    Object(const Object &) {}
    Object &operator=(const Object &) { return *this; }
    virtual ~Object();

    // Runs when construction is complete: the place for what needs the class's own overrides.
    virtual void created() {}

    // After retire(), handlers bound to this object stay silent. dispose() does it.
    bool isRetired() const { return m_retired; }

protected:
    void retire() { m_retired = true; }

private:
    template <class T> friend class Ref;
    template <class T> friend class Weak;

    void retain() const { ++m_refs; }
    void release() const {
        if (--m_refs == 0) destroy();
    }
    void destroy() const;
    detail::WeakCell *weakCell() const;

    mutable int m_refs = 1; // make() adopts this first one, so a constructor may hand out references
    mutable detail::WeakCell *m_weak = nullptr;
    bool m_retired = false;
};

// A shared handle. Following an empty one throws NullAccess, an ordinary error that ends the running handler.
// It also remembers the object as such, so that it can be copied and dropped where T is only declared.
template <class T> class Ref {
public:
    using element_type = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T *object)
        : m_object(object)
        , m_root(object) {
        retain();
    }
    Ref(const Ref &other)
        : m_object(other.m_object)
        , m_root(other.m_root) {
        retain();
    }
    Ref(Ref &&other) noexcept
        : m_object(std::exchange(other.m_object, nullptr))
        , m_root(std::exchange(other.m_root, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U *, T *>>>
    Ref(const Ref<U> &other)
        : Ref(static_cast<T *>(other.get())) {}
    ~Ref() {
        if (m_root) m_root->release();
    }

    Ref &operator=(Ref other) noexcept {
        std::swap(m_object, other.m_object);
        std::swap(m_root, other.m_root);
        return *this;
    }

    static Ref adopt(T *fresh) {
        Ref ref;
        ref.m_object = fresh;
        ref.m_root = fresh;
        return ref;
    }

    T *get() const { return m_object; }
    const Object *root() const { return m_root; }
    T *operator->() const { return &**this; }
    T &operator*() const {
        if (!m_object) throw NullAccess(typeid(T));
        return *m_object;
    }
    explicit operator bool() const { return m_object != nullptr; }

    // The same object under another of its types; empty when it has not that type.
    template <class U> Ref<U> as() const { return Ref<U>(dynamic_cast<U *>(m_object)); }
    template <class U> bool is() const { return dynamic_cast<U *>(m_object) != nullptr; }

private:
    void retain() const {
        if (m_root) m_root->retain();
    }

    T *m_object = nullptr;
    const Object *m_root = nullptr;
};

// Two handles are equal when they hold the same object, whatever interface they see it through.
template <class T, class U> bool operator==(const Ref<T> &a, const Ref<U> &b) { return a.root() == b.root(); }
template <class T> bool operator==(const Ref<T> &a, std::nullptr_t) { return !a; }
template <class T> size_t qHash(const Ref<T> &ref, size_t seed = 0) {
    return ::qHash(static_cast<const void *>(ref.root()), seed);
}

// Knows an object without keeping it.
template <class T> class Weak {
public:
    Weak() = default;
    Weak(T *object)
        : m_object(object) {
        if (object) hold(static_cast<const Object *>(object)->weakCell());
    }
    Weak(const Ref<T> &ref)
        : Weak(ref.get()) {}
    Weak(const Weak &other)
        : m_object(other.m_object) {
        hold(other.m_cell);
    }
    Weak(Weak &&other) noexcept
        : m_object(std::exchange(other.m_object, nullptr))
        , m_cell(std::exchange(other.m_cell, nullptr)) {}
    ~Weak() { drop(); }

    Weak &operator=(Weak other) noexcept {
        std::swap(m_object, other.m_object);
        std::swap(m_cell, other.m_cell);
        return *this;
    }

    Ref<T> lock() const { return m_cell && m_cell->object ? Ref<T>(m_object) : Ref<T>(); }
    bool expired() const { return !m_cell || !m_cell->object; }
    bool operator==(const Weak &other) const { return m_cell == other.m_cell; }

private:
    void hold(detail::WeakCell *cell) {
        m_cell = cell;
        if (cell) ++cell->holders;
    }
    void drop() {
        if (m_cell && --m_cell->holders == 0) delete m_cell;
    }

    T *m_object = nullptr;
    detail::WeakCell *m_cell = nullptr;
};

namespace detail {
// While the injector builds an object, the object's Inject members note themselves here. make() hides the
// list from whatever the constructor makes on its own.
struct InjectPoint;
using InjectPoints = std::vector<InjectPoint *>;
extern InjectPoints *currentInjectPoints;

class InjectScope {
public:
    explicit InjectScope(InjectPoints *points)
        : m_outer(std::exchange(currentInjectPoints, points)) {}
    ~InjectScope() { currentInjectPoints = m_outer; }
    InjectScope(const InjectScope &) = delete;

private:
    InjectPoints *m_outer;
};
} // namespace detail

// Constructs, then calls created(). Its Inject members stay empty: only an injector fills them.
template <class T, class... Args> Ref<T> make(Args &&...args) {
    Ref<T> object;
    {
        detail::InjectScope none(nullptr);
        object = Ref<T>::adopt(new T(std::forward<Args>(args)...));
    }
    static_cast<Object &>(*object).created();
    return object;
}

// Lets go of what an object holds. It is not deletion: it may come twice, in any order, and from inside the
// object's own callback. Overrides end with the call of their base's.
class IDisposable : public virtual Object {
public:
    virtual void dispose() { retire(); }
};

} // namespace platform
