#pragma once

#include "platform/mvc/Mediator.h"

namespace mortise {

// The base of the application's mediators. Once registered, it runs its two hooks, listeners first.
class MortiseSignalModuleMediator : public Mediator {
public:
    void onRegister() override {
        Mediator::onRegister();
        mapListeners();
        mapSignals();
    }

protected:
    virtual void mapListeners() {} // what it hears on the buses
    virtual void mapSignals() {}   // what it hears of its view
};

} // namespace mortise
