#pragma once

#include <typeindex>

#include "platform/core/Object.h"

namespace platform {

using TypeKey = std::type_index;

// A class as a value: what it is called, and how to make one without arguments.
class ClassHandle {
public:
    ClassHandle() = default; // names no class

    template <class T> static ClassHandle of() {
        static const Info info{typeid(T), [] { return Ref<Object>(Ref<T>::adopt(new T)); }};
        return ClassHandle(&info);
    }

    explicit operator bool() const { return m_info != nullptr; }
    bool operator==(const ClassHandle &) const = default;

    TypeKey type() const { return m_info->type; }
    QString name() const { return typeName(m_info->type); }

    // Like platform::make(): its Inject members stay empty. An Injector makes them with their fields filled.
    Ref<Object> make() const;

private:
    friend class Injector;
    struct Info {
        const std::type_info &type;
        Ref<Object> (*construct)(); // without created()
    };
    explicit ClassHandle(const Info *info)
        : m_info(info) {}

    const Info *m_info = nullptr;
};

} // namespace platform
