#pragma once

#include "platform/display/IDisplayObject.h"
#include "platform/mvc/Command.h"

namespace platform {

// Stands between one view and the buses: signals and input of the view become events, events change the view.
// It takes its view through an Inject member of any of the view's types. After its removal its handlers are
// silent.
class Mediator : public Sender {
public:
    virtual void onRegister() {}
    virtual void onRemove() {}

protected:
    void addContextListener(const QString &type, const EventHandler &handler) const {
        contextBus()->addEventListener(type, handler);
    }
    void addModuleListener(const QString &type, const EventHandler &handler) const {
        moduleBus()->addEventListener(type, handler);
    }

private:
    friend class MediatorMap;
};

} // namespace platform
