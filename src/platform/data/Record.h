#pragma once

#include "platform/data/Value.h"

namespace platform {

// Goes through the fields of a record in wire order: the reader, the writer and the printer are each one.
class Fields {
public:
    virtual ~Fields() = default;
    virtual void field(const char *name, bool &value) = 0;
    virtual void field(const char *name, int &value) = 0;
    virtual void field(const char *name, double &value) = 0;
    virtual void field(const char *name, QString &value) = 0;

    // Everything that travels as an object: records, lists, maps, constants, dates.
    struct Slot {
        virtual ~Slot() = default;
        virtual Value get() const = 0;
        virtual void set(const Value &value) = 0; // of the wrong type: unset
    };
    virtual void field(const char *name, Slot &slot) = 0;

    template <class T> void field(const char *name, T &value) {
        struct Typed final : Slot {
            explicit Typed(T &value)
                : value(value) {}
            Value get() const override { return value; }
            void set(const Value &given) override { value = given.to<T>(); }
            T &value;
        } slot(value);
        field(name, static_cast<Slot &>(slot));
    }
};

// Plain data that is shared by reference. Each field stands once, in wire order; reading, writing, copying
// and printing come from that:
//     struct DPoint : RecordOf<DPoint> {
//         FIELD(QString, name);
//         FIELD(double, width) = NaN;
//     };
class Record : public virtual Object {
public:
    virtual void fields(Fields &) {}
};

namespace detail {

// FIELD numbers itself: each declares an overload one Place above those before it, found by its class.
template <int N> struct Place : Place<N - 1> {};
template <> struct Place<0> {};
template <int N> struct FieldIndex { static constexpr int value = N; };
template <class T> FieldIndex<0> fieldCount(Place<0>, T **);
constexpr int MOST_FIELDS = 40;

template <class T> struct FieldWalk {
    template <int N> static void run(T &record, Fields &fields) {
        if constexpr (N < decltype(fieldCount(Place<MOST_FIELDS>(), static_cast<T **>(nullptr)))::value) {
            visitField(FieldIndex<N>(), record, fields);
            run<N + 1>(record, fields);
        }
    }
};

} // namespace detail

template <class Self, class Base = Record> class RecordOf : public Base {
public:
    void fields(Fields &fields) override {
        Base::fields(fields);
        detail::FieldWalk<Self>::template run<0>(static_cast<Self &>(*this), fields);
    }

protected:
    using This = Self;
};

#define FIELD_COUNT_                                                                                         \
    decltype(fieldCount(::platform::detail::Place<::platform::detail::MOST_FIELDS>(),                        \
                        static_cast<This **>(nullptr)))::value
#define FIELD_(name, ...)                                                                                    \
    friend void visitField(::platform::detail::FieldIndex<FIELD_COUNT_>, This &self,                         \
                           ::platform::Fields &all) {                                                        \
        all.field(#name, self.name);                                                                         \
    }                                                                                                        \
    friend ::platform::detail::FieldIndex<FIELD_COUNT_ + 1> fieldCount(                                      \
        ::platform::detail::Place<FIELD_COUNT_ + 1>, This **);                                               \
    __VA_ARGS__ name
#define FIELD_2_(type, name) FIELD_(name, type)
#define FIELD_3_(type, rest, name) FIELD_(name, type, rest) // the type has a comma: Map<K, V>
#define FIELD_PICK_(a, b, c, macro, ...) macro
#define FIELD(...) FIELD_PICK_(__VA_ARGS__, FIELD_3_, FIELD_2_)(__VA_ARGS__)

} // namespace platform
