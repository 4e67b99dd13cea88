#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "platform/mvc/Mediator.h"

namespace b2c {

// The window's shape changed.
class AirDesktopOrientionChangeEvent : public Event {
public:
    static inline const QString ORIENTATION_CHANGE = u"orientationchange"_s;

    AirDesktopOrientionChangeEvent(const QString &type, bool upright)
        : Event(type)
        , upright(upright) {}
    const bool upright; // higher than wide, where it should not be
};

// Tells the modules what happens on the root view.
class AirApplicationMediator : public Mediator {
    Inject<IAirApplicationViewController> m_view;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void onRegister() override;

private:
    void resized();
    void closePanelAsked();
};

// Asks to turn the device, or stops asking.
class AirCheckOrientationCommand : public Command {
    Inject<AirDesktopOrientionChangeEvent> m_event;
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override;
};

} // namespace b2c
