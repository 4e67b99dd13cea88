#pragma once

#include <variant>

#include <QByteArray>
#include <QDateTime>
#include <QString>

#include "platform/core/Number.h"
#include "platform/core/Object.h"
#include "platform/data/Enumeration.h"

namespace platform {

// How an element of type T is held: objects by reference, everything else as it is.
template <class T>
using Element = typename std::conditional_t<std::is_base_of_v<Object, T>, std::type_identity<Ref<T>>,
                                            std::type_identity<T>>::type;

// Whatever can stand in a list, in a map or on the wire. Absent, the empty text, 0 and NaN are four things.
class Value {
public:
    Value() = default; // absent
    Value(std::nullptr_t) {}
    Value(bool value)
        : m_held(value) {}
    Value(int value)
        : m_held(value) {}
    Value(double value)
        : m_held(value) {}
    Value(const QString &text) { // a null text is absent
        if (!text.isNull()) m_held = text;
    }
    Value(const char *text)
        : m_held(QString::fromUtf8(text)) {}
    Value(const QDateTime &date) {
        if (date.isValid()) m_held = date;
    }
    Value(const QByteArray &bytes)
        : m_held(bytes) {}
    Value(const EnumerationConstant *constant) {
        if (constant) m_held = constant;
    }
    template <class T> Value(T *) = delete; // it would become true
    template <class T> Value(const Ref<T> &object) {
        if (object) m_held = Ref<Object>(object);
    }
    template <class E>
    Value(const Enumeration<E> &value)
        : Value(value.constant()) {}
    template <class E, class = std::enable_if_t<std::is_enum_v<E>>>
    Value(E constant)
        : Value(asEnumeration(constant)) {}

    bool isAbsent() const { return std::holds_alternative<std::monostate>(m_held); }
    explicit operator bool() const { return !isAbsent(); }

    // The value as a T: what is not one reads as that type's unset value (false, 0, NaN, a null text, an
    // empty reference). to<DOption>() gives a Ref<DOption>.
    template <class T> Element<T> to() const;
    template <class T> bool is() const;

    // Texts by text, constants by constant, objects by identity; 5 equals 5.0, NaN equals nothing.
    bool operator==(const Value &other) const;
    friend size_t qHash(const Value &value, size_t seed);

    using Held = std::variant<std::monostate, bool, int, double, QString, QDateTime, QByteArray,
                              const EnumerationConstant *, Ref<Object>>;
    const Held &held() const { return m_held; }

private:
    template <class T> T held(T unset) const {
        const T *value = std::get_if<T>(&m_held);
        return value ? *value : unset;
    }
    int wholeNumber() const;
    double number() const;

    Held m_held;
};

size_t qHash(const Value &value, size_t seed = 0);
QString toText(const Value &value); // for logs; a record shows its fields

template <class T> Element<T> Value::to() const {
    using E = Element<T>;
    if constexpr (std::is_same_v<E, Value>)
        return *this;
    else if constexpr (std::is_same_v<E, int>)
        return wholeNumber();
    else if constexpr (std::is_same_v<E, double>)
        return number();
    else if constexpr (requires { typename E::element_type; })
        return E(held(Ref<Object>()).template as<typename E::element_type>());
    else if constexpr (std::is_base_of_v<Enumeration<E>, E>)
        return E::of(held<const EnumerationConstant *>(nullptr));
    else
        return held(E());
}

template <class T> bool Value::is() const {
    using E = Element<T>;
    if constexpr (std::is_same_v<E, Value>)
        return true;
    else if constexpr (std::is_same_v<E, double>)
        return std::holds_alternative<int>(m_held) || std::holds_alternative<double>(m_held);
    else if constexpr (std::is_same_v<E, bool> || std::is_same_v<E, int> || std::is_same_v<E, QString> ||
                       std::is_same_v<E, QDateTime> || std::is_same_v<E, QByteArray>)
        return std::holds_alternative<E>(m_held);
    else
        return static_cast<bool>(to<T>());
}

} // namespace platform
