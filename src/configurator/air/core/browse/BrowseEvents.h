#pragma once

#include "configurator/air/core/browse/AirModuleOrigin.h"
#include "platform/events/Event.h"

namespace air {

// Where inside a module, and with what.
class AirBrowseProperties : public virtual Object {
public:
    explicit AirBrowseProperties(AirModuleViewOrigin viewOrigin = {},
                                 const QString &selectedCriterionCode = {}, const Ref<Object> &data = {})
        : viewOrigin(viewOrigin)
        , selectedCriterionCode(selectedCriterionCode)
        , data(data) {}

    const AirModuleViewOrigin viewOrigin;
    const QString selectedCriterionCode; // to select or to show
    const Ref<Object> data;              // whatever the target module understands
};

// Navigation, on the module bus: what modules ask for, and what the browse model tells.
class AirBrowseEvent : public Event {
public:
    // Asks for a module, and perhaps a view in it.
    static inline const QString CHANGE_MODULE = u"AirBrowseEventChangeModule"_s;
    // A new module may be shown.
    static inline const QString MODULE_READY = u"AirBrowseEventModuleReady"_s;

    static inline const QString CHANGE_VIEW = u"AirSetupView"_s; // a module or a view became current
    static inline const QString WAIT_MODULE_READY = u"AirBrowseEventWaitModuleReady"_s;
    static inline const QString MODULE_START_ANIMATION = u"AirBrowseEventModuleStartAnimation"_s;
    static inline const QString MODULE_ANIMATION_COMPLETE = u"AirBrowseEventModuleAnimationComplete"_s;
    static inline const QString SET_DELEGATE_QUIT_MODULE_COMPLETE = u"SET_DELEGATE_QUIT_MODULE_COMPLETE"_s;
    // Just before the leaving, or the new, module is drawn into its slide picture.
    static inline const QString GET_MODULE_BITMAP_DATA_OUT = u"AirGetBitmapDataOut"_s;
    static inline const QString GET_MODULE_BITMAP_DATA_IN = u"AirGetBitmapDataIn"_s;

    explicit AirBrowseEvent(const QString &type, AirModuleOrigin moduleOrigin = {},
                            const Ref<AirBrowseProperties> &properties = {}, bool changeView = false)
        : Event(type)
        , moduleOrigin(moduleOrigin)
        , properties(properties)
        , changeView(changeView) {}

    const AirModuleOrigin moduleOrigin;
    const Ref<AirBrowseProperties> properties;
    const bool changeView; // the request names a view inside the module
    bool wasHeld = false;  // it is made again: who stands before the change command knows of it
};

// Asks for the car in progress, to keep it or to pass it on. What follows is sent on the module bus once the
// car is what the visitor reads: after his picks, and after what the step wants to finish.
class TakeCarEvent : public Event {
public:
    static inline const QString TAKE_CAR = u"TakeCarEvent"_s;

    explicit TakeCarEvent(const Ref<Event> &next)
        : Event(TAKE_CAR)
        , next(next) {}

    const Ref<Event> next;
};

// Builds requests to move; the caller sends them on the module bus.
struct AirBrowseShortcut {
    static Ref<AirBrowseEvent> browseToModule(AirModuleOrigin module, const QString &criterionCode = {},
                                              const Ref<Object> &data = {}) {
        const bool bare = criterionCode.isNull() && !data;
        return make<AirBrowseEvent>(
            AirBrowseEvent::CHANGE_MODULE, module,
            bare ? Ref<AirBrowseProperties>()
                 : make<AirBrowseProperties>(AirModuleViewOrigin(), criterionCode, data));
    }
    static Ref<AirBrowseEvent> browseToView(AirModuleViewOrigin view, const QString &criterionCode = {},
                                            const Ref<Object> &data = {}) {
        return make<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, view.module(),
                                    make<AirBrowseProperties>(view, criterionCode, data), true);
    }
};

} // namespace air
