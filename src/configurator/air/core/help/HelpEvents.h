#pragma once

#include "platform/display/DisplayObjectContainer.h"

namespace air {

// Where a bubble's text lies, and how its arrow runs, as seen from the point that it explains.
enum class HelpOrientation {
    TOP_LEFT,
    TOP_RIGHT,
    BOTTOM_RIGHT,
    BOTTOM_LEFT,
    LEFT_BOTTOM,
    RIGHT_BOTTOM,
    LEFT_TOP,
    RIGHT_TOP,
    SPECIFIC_CUSTOMIZATION, // the arrow above the text's middle
};

// One explanation: a short text with an arrow.
struct B2CHelpVO : public virtual Object {
    QString id;
    QString title; // markup
    QString style = u"helpTitle"_s;
    HelpOrientation orientation = HelpOrientation::BOTTOM_LEFT;
    QPointF position;                   // of the point, in the container's coordinates
    std::optional<double> width;        // of the text, in pixels
    Ref<DisplayObjectContainer> parent; // none: the help layer
    bool arrowVisible = true;
    bool isOnPicture = false;   // anything may lie under it, so it brings a ground of its own
    bool takesTaps = false;     // and does nothing; else they go to what lies under it
    Weak<DisplayObject> button; // it is that one's name, so they go there
    bool enabled = true;        // shows with all others; alone it can be shown anyway
    std::optional<QRgb> color;  // none: the screen's
};

// What changes of an explanation; the rest stays.
struct HelpChange {
    std::optional<QString> title = {}, style = {};
    std::optional<HelpOrientation> orientation = {};
    std::optional<QPointF> position = {};
    std::optional<double> width = {};
    std::optional<bool> arrowVisible = {}, enabled = {};
    std::optional<Weak<DisplayObject>> button = {};
    // Given and empty, these two go back to the screen's colour and to the help layer.
    std::optional<std::optional<QRgb>> color = {};
    std::optional<Ref<DisplayObjectContainer>> parent = {};
};

// The help bubbles of the current screen, on the module bus.
class AirHelpEvent : public Event {
public:
    using Helps = std::vector<Ref<B2CHelpVO>>;

    static inline const QString INIT = u"AirHelpEvent.INIT"_s; // these explanations exist
    static inline const QString CLEAR = u"AirHelpEvent.CLEAR"_s;
    static inline const QString UPDATE_ELEMENT = u"AirHelpEvent.UPDATE_ELEMENT"_s;
    static inline const QString DISPLAY_ELEMENT = u"AirHelpEvent.DISPLAY_ELEMENT"_s;
    static inline const QString HIDE_ELEMENT = u"AirHelpEvent.HIDE_ELEMENT"_s;
    static inline const QString DISPLAY_ALL = u"AirHelpEvent.DISPLAY_All"_s;
    static inline const QString HIDE_ALL = u"AirHelpEvent.HIDE_ALL"_s;
    static inline const QString CHANGE_COLOR = u"AirHelpEvent.CHANGE_COLOR"_s;
    static inline const QString ALL_IS_HIDED = u"AirHelpEvent.ALL_IS_HIDED"_s; // the answer

    explicit AirHelpEvent(const QString &type, const QString &idHelp = {})
        : Event(type)
        , idHelp(idHelp) {}
    AirHelpEvent(const QString &type, const Helps &helps, QRgb color = 0)
        : Event(type)
        , helps(helps)
        , color(color) {}
    AirHelpEvent(const QString &type, const QString &idHelp, const HelpChange &change)
        : Event(type)
        , idHelp(idHelp)
        , change(change) {}

    const QString idHelp;
    const HelpChange change;
    const Helps helps;
    const QRgb color = 0;
};

} // namespace air
