#pragma once

#include <QList>
#include <QString>

namespace platform {

class EnumerationType;

// The one object that stands for a constant wherever its type is not known: in lists, maps and messages.
struct EnumerationConstant {
    const EnumerationType *type;
    int index;
    QString name;
};

class EnumerationType {
public:
    EnumerationType(const char *className, const char *declaration);
    EnumerationType(const EnumerationType &) = delete;

    const QList<EnumerationConstant> &constants() const { return m_constants; }
    // An unknown name, the empty one included, is an error.
    const EnumerationConstant &valueOf(const QString &name) const;

    // "package.Class", as the server knows it. Before the aliases are registered it is the class name.
    const QString &alias() const { return m_alias; }
    void setAlias(const QString &alias) const { m_alias = alias; }

private:
    QList<EnumerationConstant> m_constants;
    mutable QString m_alias;
};

// A closed set of constants that travel by name; see ENUMERATION. A value that was never set is false.
template <class Self> class Enumeration {
public:
    Enumeration() = default;
    explicit operator bool() const { return m_index >= 0; }
    QString name() const { return m_index < 0 ? QString() : type().constants()[m_index].name; }
    const EnumerationConstant *constant() const {
        return m_index < 0 ? nullptr : &type().constants()[m_index];
    }

    static const EnumerationType &type() {
        static const EnumerationType only(Self::className, Self::declaration);
        return only;
    }
    static QList<Self> constants() {
        QList<Self> all;
        for (const EnumerationConstant &constant : type().constants()) all << Self::at(constant.index);
        return all;
    }
    static Self valueOf(const QString &name) { return Self::at(type().valueOf(name).index); }
    // The same for a name held in data: without one it is the first constant.
    static Self named(const QString &name) { return name.isEmpty() ? Self::at(0) : valueOf(name); }
    static Self of(const EnumerationConstant *constant) {
        return constant && constant->type == &type() ? Self::at(constant->index) : Self();
    }

    friend bool operator==(const Self &a, const Self &b) { return a.m_index == b.m_index; }
    friend size_t qHash(const Self &value, size_t seed = 0) { return ::qHash(int(value.m_index), seed); }

protected:
    explicit Enumeration(int index)
        : m_index(static_cast<signed char>(index)) {}
    int index() const { return m_index; }

private:
    signed char m_index = -1;
};

// ENUMERATION(DState, POSSIBLE, CHOSEN) declares the type DState with the constants DState::POSSIBLE and
// DState::CHOSEN. Compare values with ==, or switch over value().
#define ENUMERATION(Name, ...)                                                                               \
    class Name : public ::platform::Enumeration<Name> {                                                      \
    public:                                                                                                  \
        enum Constant { __VA_ARGS__ };                                                                       \
        Name() = default;                                                                                    \
        Name(Constant constant)                                                                              \
            : Enumeration(static_cast<int>(constant)) {}                                                     \
        Constant value() const { return static_cast<Constant>(index()); }                                    \
        [[maybe_unused]] friend Name asEnumeration(Constant constant) { return constant; }                   \
                                                                                                             \
    private:                                                                                                 \
        friend class ::platform::Enumeration<Name>;                                                          \
        static Name at(int index) { return static_cast<Constant>(index); }                                   \
        static constexpr const char *className = #Name;                                                      \
        static constexpr const char *declaration = #__VA_ARGS__;                                             \
    }

} // namespace platform
