#pragma once

#include "configurator/air/core/browse/AirModuleOrigin.h"
#include "mortise/core/resources/MortiseFactory.h"

namespace b2c {

// Makes the module that stands for an identifier in the running edition.
class IBrowseOriginSignature : public virtual Object {
public:
    virtual Ref<Object> getModuleById(const QString &id) const = 0; // empty when the edition has none
};

// The table from identifiers to module contracts; the class registry knows the classes.
class ModuleOriginSignature : public IBrowseOriginSignature {
public:
    ModuleOriginSignature();
    Ref<Object> getModuleById(const QString &id) const override;

private:
    template <class Module> void add(AirModuleOrigin origin) {
        m_modules.emplace(origin.name(), typeid(Module));
    }

    std::unordered_map<QString, TypeKey> m_modules;
};

} // namespace b2c
