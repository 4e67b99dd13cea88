#pragma once

#include "mortise/core/resources/MortiseFactory.h"
#include "platform/mvc/Command.h"

namespace common {

// The base of models, managers and services: it can send on both buses until it is disposed.
class ConfiguratorActor : public Sender, public virtual IDisposable {
public:
    void dispose() override {
        leaveBuses();
        IDisposable::dispose();
    }
};
using ConfiguratorModuleActor = ConfiguratorActor;

// Fills the class registry when it is made: build() binds the interfaces of one edition or feature.
class AbstractFactorySignature : public virtual Object {
public:
    void created() override { build(); }

protected:
    virtual void build() = 0;
    MortiseFactory &m_factory = MortiseFactory::getInstance();
};

} // namespace common
