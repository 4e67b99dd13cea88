#pragma once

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

} // namespace common
