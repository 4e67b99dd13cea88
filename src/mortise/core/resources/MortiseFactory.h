#pragma once

#include <unordered_map>

#include "platform/mvc/ClassHandle.h"

namespace mortise {

// The class registry: which class stands for an interface, or an id, in the running edition.
//
//     MortiseFactory::getInstance().setClass<IAirButton, AirButton>();
//     Ref<IAirButton> button = MortiseFactory::getInstance().getImplementation<IAirButton>();
class MortiseFactory : public IDisposable {
public:
    static MortiseFactory &getInstance();

    // The bound class; empty when nothing is bound. A later binding replaces the earlier one.
    ClassHandle getClass(TypeKey type) const;
    void setClass(TypeKey type, const ClassHandle &implementation);
    void deleteClass(TypeKey type);
    ClassHandle getClassById(const QString &id) const;
    void setClassById(const QString &id, const ClassHandle &implementation);
    void deleteId(const QString &id);

    // A new object each time; empty when nothing is bound.
    Ref<Object> getImplementation(TypeKey type) const;
    Ref<Object> getImplementationById(const QString &id) const;

    template <class Interface, class Implementation> void setClass() {
        static_assert(std::is_base_of_v<Interface, Implementation>);
        setClass(TypeKey(typeid(Interface)), ClassHandle::of<Implementation>());
    }
    template <class Implementation> void setClassById(const QString &id) {
        setClassById(id, ClassHandle::of<Implementation>());
    }
    template <class Interface> ClassHandle getClass() const { return getClass(TypeKey(typeid(Interface))); }
    template <class Interface> void deleteClass() { deleteClass(TypeKey(typeid(Interface))); }
    template <class Interface> Ref<Interface> getImplementation() const {
        return getImplementation(TypeKey(typeid(Interface))).template as<Interface>();
    }
    template <class Interface> Ref<Interface> getImplementationById(const QString &id) const {
        return getImplementationById(id).template as<Interface>();
    }

    void dispose() override; // forgets every binding and stays usable

private:
    MortiseFactory() = default;

    std::unordered_map<TypeKey, ClassHandle> m_byType;
    QHash<QString, ClassHandle> m_byId;
};

} // namespace mortise
