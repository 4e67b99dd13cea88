#pragma once

#include "platform/mvc/Mediator.h"

namespace mortise {

// A mediator with fixed hooks. Once registered, it runs the first two, listeners first.
class MortiseSignalMediator : public Mediator {
public:
    void onRegister() override {
        Mediator::onRegister();
        mapListeners();
        mapSignals();
    }

protected:
    virtual void mapListeners() {}  // what it hears on the buses
    virtual void mapSignals() {}    // what it hears of its view
    virtual void resizeHandler() {} // for those who bind it to a change of size
};

// The base of the application's mediators. Every mediator reaches the module bus, so it is the same class.
using MortiseSignalModuleMediator = MortiseSignalMediator;

} // namespace mortise
