#pragma once

#include <cstring>
#include <memory>
#include <tuple>

#include "platform/core/Object.h"

namespace platform {

// Runs the function when the outermost running handler has ended, or at once when none runs: for letting go
// of what handlers further out may still use.
void afterHandlers(std::function<void()> function);

namespace detail {

class RunningHandler {
public:
    RunningHandler() { ++s_depth; }
    ~RunningHandler() {
        if (--s_depth == 0) runPostponed();
    }
    RunningHandler(const RunningHandler &) = delete;

private:
    friend void platform::afterHandlers(std::function<void()> function);
    static void runPostponed();
    static int s_depth;
};

// Calls f with as many of the given arguments as it takes, from the left. A parameter that is a subclass of
// the argument's class (a MouseEvent where an Event comes) is a filter: other arguments don't reach f.
template <class Param, class Arg> auto *narrow(Arg &argument) {
    using P = std::remove_reference_t<Param>;
    using A = std::remove_reference_t<Arg>;
    if constexpr (std::is_polymorphic_v<A> && std::is_lvalue_reference_v<Param> &&
                  !std::is_convertible_v<A *, P *>)
        return dynamic_cast<P *>(&argument);
    else
        return &argument;
}

template <class F, class... P, class Tuple, size_t... I>
void callPrefix(F &&f, std::tuple<P...> *, Tuple &arguments, std::index_sequence<I...>) {
    [[maybe_unused]] auto narrowed = std::make_tuple(narrow<P>(std::get<I>(arguments))...);
    if ((... && (std::get<I>(narrowed) != nullptr))) f(static_cast<P>(*std::get<I>(narrowed))...);
}

template <class M> struct Signature;
template <class T, class R, class... P> struct Signature<R (T::*)(P...)> { using Params = std::tuple<P...>; };
template <class T, class R, class... P> struct Signature<R (T::*)(P...) const> {
    using Params = std::tuple<P...>;
};

template <class M, class = void> struct CallableParams : Signature<M> {};
template <class F>
struct CallableParams<F, std::void_t<decltype(&F::operator())>> : Signature<decltype(&F::operator())> {};

} // namespace detail

// What one writes: Handler{this, &Home::onTap}, or Handler{this, [=] { … }}. It turns into whatever Callback
// the receiver takes; a function with fewer parameters than the callback has arguments leaves the rest out.
template <class T, class M> struct Handler {
    Handler(T *object, M method)
        : object(object)
        , method(std::move(method)) {}
    Handler(const Ref<T> &object, M method)
        : object(object.get())
        , method(std::move(method)) {}
    T *object;
    M method;
};

// A callback that can be compared and that is silent once its object is gone or retired. While it runs it
// keeps the object alive, and an error in it ends it and nothing else.
template <class... Args> class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    template <class T, class M>
    Callback(Handler<T, M> handler)
        : m_body(std::make_shared<Bound<T, M>>(std::move(handler))) {}

    explicit operator bool() const { return m_body != nullptr; }
    // False when the object is gone or retired: the callback will never run again.
    bool isAlive() const { return m_body && m_body->isAlive(); }

    void operator()(Args... arguments) const {
        if (!m_body) return;
        auto body = m_body; // the holder may drop this callback while it runs
        body->call(arguments...);
    }

    // The same method of the same object. Two lambdas are equal only when one is a copy of the other.
    bool operator==(const Callback &other) const {
        return m_body == other.m_body || (m_body && other.m_body && m_body->equals(*other.m_body));
    }

private:
    struct Body {
        virtual ~Body() = default;
        virtual void call(Args &...arguments) = 0;
        virtual bool equals(const Body &other) const = 0;
        virtual bool isAlive() const = 0;
    };

    template <class T, class M> struct Bound final : Body {
        explicit Bound(Handler<T, M> handler)
            : object(handler.object)
            , method(std::move(handler.method)) {}

        void call(Args &...arguments) override {
            Ref<T> self = object.lock();
            if (!self || static_cast<const Object &>(*self).isRetired()) return;
            const detail::RunningHandler running;
            guarded(typeid(T).name(), [&] {
                using Params = typename detail::CallableParams<M>::Params;
                std::tuple<Args &...> given(arguments...);
                auto invoke = [&](auto &&...p) {
                    if constexpr (std::is_member_function_pointer_v<M>)
                        (self.get()->*method)(std::forward<decltype(p)>(p)...);
                    else
                        method(std::forward<decltype(p)>(p)...);
                };
                detail::callPrefix(invoke, static_cast<Params *>(nullptr), given,
                                   std::make_index_sequence<std::tuple_size_v<Params>>());
            });
        }
        bool equals(const Body &other) const override {
            if constexpr (std::is_member_function_pointer_v<M>) {
                auto *same = dynamic_cast<const Bound *>(&other);
                return same && same->object == object && same->method == method;
            } else {
                return false;
            }
        }
        bool isAlive() const override {
            Ref<T> self = object.lock();
            return self && !static_cast<const Object &>(*self).isRetired();
        }

        Weak<T> object;
        M method;
    };

    std::shared_ptr<Body> m_body;
};

} // namespace platform
