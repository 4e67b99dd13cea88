#pragma once

#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "platform/display/IDisplayObject.h"
#include "platform/mvc/MediatorMap.h"

namespace air {

// Requests to the shell's layers, on the module bus.
class AirLayerEvent : public Event {
public:
    static inline const QString CREATE_HEADER = u"AirCreateHeader"_s;
    static inline const QString ADD_FOOTER = u"AirCreateFooter"_s;
    static inline const QString SHOW_FOOTER_GRADIENT = u"showFooterGradient"_s;
    static inline const QString HIDE_FOOTER_GRADIENT = u"hideFooterGradient"_s;
    // The car fills the screen, and back.
    static inline const QString HIDE_INTERFACE = u"AirVisualizationEventHideInterface"_s;
    static inline const QString SHOW_INTERFACE = u"AirVisualizationEventShowInterface"_s;
    static inline const QString HIDE_TIMELINE = u"AirLayerEvent.HIDE_TIMELINE"_s;
    static inline const QString SHOW_TIMELINE = u"AirLayerEvent.SHOW_TIMELINE"_s;
    static inline const QString SHOW_CONFIRM_ALERT = u"AirLayerEventShowComfirmAlert"_s;
    static inline const QString OPEN_CONFIGURATOR = u"AirLayerEventOpenConfigurator"_s;

    explicit AirLayerEvent(const QString &type, const QString &alertMessage = {},
                           const Callback<bool> &callback = {})
        : Event(type)
        , alertMessage(alertMessage)
        , callback(callback) {}

    const QString alertMessage;    // with SHOW_CONFIRM_ALERT
    const Callback<bool> callback; // whether the visitor accepted
};

// The one busy sign. Its centre is given in the application container's coordinates.
class AirGlobalLoaderEvent : public Event {
public:
    static inline const QString SHOW_LOADER = u"AirGlobalLoaderEventShow"_s;
    static inline const QString HIDE_LOADER = u"AirGlobalLoaderEventHide"_s;

    explicit AirGlobalLoaderEvent(const QString &type, double positionX = 0, double positionY = 0,
                                  bool whiteColor = false)
        : Event(type)
        , positionX(positionX)
        , positionY(positionY)
        , whiteColor(whiteColor) {}

    static Ref<AirGlobalLoaderEvent> showAtUsualPlace(bool whiteColor = false) {
        const auto &place = AirPositionLoaderModel::getInstance();
        return make<AirGlobalLoaderEvent>(SHOW_LOADER, place.LOADER_MARGIN_RIGHT, place.LOADER_MARGIN_BOTTOM,
                                          whiteColor);
    }

    const double positionX, positionY;
    const bool whiteColor; // else the current model's colour
};

// The side panels.
class AirOffCanvasEvent : public Event {
public:
    static inline const QString DISPLAY_LEFT = u"AirOffCanvasEvent.DISPLAY_LEFT"_s;
    static inline const QString DISPLAY_RIGHT = u"AirOffCanvasEvent.DISPLAY_RIGHT"_s;
    static inline const QString CLOSE = u"AirOffCanvasEvent.CLOSE"_s;
    static inline const QString CLOSE_COMPLETE = u"AirOffCanvasEvent.CLOSE_COMPLETE"_s;
    static inline const QString DISPLAY_COMPLETE = u"AirOffCanvasEvent.DISPLAY_COMPLETE"_s;

    explicit AirOffCanvasEvent(const QString &type, const Ref<IDisplayObject> &content = {},
                               double arrowPosition = 0, const Ref<MediatorMap> &mediatorMap = {},
                               bool open = true)
        : Event(type)
        , content(content)
        , arrowPosition(arrowPosition)
        , mediatorMap(mediatorMap)
        , open(open) {}

    Ref<IDisplayObject> content;  // none keeps what the panel shows
    double arrowPosition;         // the height that the panel's arrow points at
    Ref<MediatorMap> mediatorMap; // of the module whose content it is: it mediates it there too
    bool open;                    // false only changes the content
    bool isCanvasLeft = false;    // with the two completions: which panel
};

} // namespace air
