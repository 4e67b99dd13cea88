#pragma once

#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "platform/display/IDisplayObject.h"
#include "platform/mvc/MediatorMap.h"

namespace air {

// Requests to the shell's layers, on the module bus.
class AirLayerEvent : public Event {
public:
    static inline const QString CREATE_HEADER = QStringLiteral("AirCreateHeader");
    static inline const QString ADD_FOOTER = QStringLiteral("AirCreateFooter");
    static inline const QString SHOW_FOOTER_GRADIENT = QStringLiteral("showFooterGradient");
    static inline const QString HIDE_FOOTER_GRADIENT = QStringLiteral("hideFooterGradient");
    // The car fills the screen, and back.
    static inline const QString HIDE_INTERFACE = QStringLiteral("AirVisualizationEventHideInterface");
    static inline const QString SHOW_INTERFACE = QStringLiteral("AirVisualizationEventShowInterface");
    static inline const QString HIDE_TIMELINE = QStringLiteral("AirLayerEvent.HIDE_TIMELINE");
    static inline const QString SHOW_TIMELINE = QStringLiteral("AirLayerEvent.SHOW_TIMELINE");
    static inline const QString SHOW_CONFIRM_ALERT = QStringLiteral("AirLayerEventShowComfirmAlert");
    static inline const QString OPEN_CONFIGURATOR = QStringLiteral("AirLayerEventOpenConfigurator");

    explicit AirLayerEvent(const QString &type, const QString &alertMessage = {},
                           const Callback<> &callback = {})
        : Event(type)
        , alertMessage(alertMessage)
        , callback(callback) {}

    const QString alertMessage; // with SHOW_CONFIRM_ALERT
    const Callback<> callback;
};

// The one busy sign. Its centre is given in the application container's coordinates.
class AirGlobalLoaderEvent : public Event {
public:
    static inline const QString SHOW_LOADER = QStringLiteral("AirGlobalLoaderEventShow");
    static inline const QString HIDE_LOADER = QStringLiteral("AirGlobalLoaderEventHide");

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
    static inline const QString DISPLAY_LEFT = QStringLiteral("AirOffCanvasEvent.DISPLAY_LEFT");
    static inline const QString DISPLAY_RIGHT = QStringLiteral("AirOffCanvasEvent.DISPLAY_RIGHT");
    static inline const QString CLOSE = QStringLiteral("AirOffCanvasEvent.CLOSE");
    static inline const QString CLOSE_COMPLETE = QStringLiteral("AirOffCanvasEvent.CLOSE_COMPLETE");
    static inline const QString DISPLAY_COMPLETE = QStringLiteral("AirOffCanvasEvent.DISPLAY_COMPLETE");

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
