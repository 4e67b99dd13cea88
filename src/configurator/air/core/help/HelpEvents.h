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
    SPECIFIC_CUSTOMIZATION, // the arrow beside the text, both at the point
};

// One explanation: a short text with an arrow.
struct B2CHelpVO : public virtual Object {
    QString id;
    QString title; // markup
    QString style = QStringLiteral("helpTitle");
    HelpOrientation orientation = HelpOrientation::BOTTOM_LEFT;
    QPointF position;                   // of the point, in the container's coordinates
    std::optional<double> width;        // of the text, in pixels
    Ref<DisplayObjectContainer> parent; // none: the help layer
    bool arrowVisible = true;
    bool enabled = true;       // shows with all others; alone it can be shown anyway
    std::optional<QRgb> color; // none: the screen's
};

// What changes of an explanation; the rest stays.
struct HelpChange {
    std::optional<QString> title = {};
    std::optional<QPointF> position = {};
    std::optional<double> width = {};
    std::optional<bool> enabled = {};
    std::optional<QRgb> color = {};
    Ref<DisplayObjectContainer> parent = {};
};

// The help bubbles of the current screen, on the module bus.
class AirHelpEvent : public Event {
public:
    using Helps = std::vector<Ref<B2CHelpVO>>;

    static inline const QString INIT = QStringLiteral("AirHelpEvent.INIT"); // these explanations exist
    static inline const QString CLEAR = QStringLiteral("AirHelpEvent.CLEAR");
    static inline const QString UPDATE_ELEMENT = QStringLiteral("AirHelpEvent.UPDATE_ELEMENT");
    static inline const QString DISPLAY_ELEMENT = QStringLiteral("AirHelpEvent.DISPLAY_ELEMENT");
    static inline const QString HIDE_ELEMENT = QStringLiteral("AirHelpEvent.HIDE_ELEMENT");
    static inline const QString DISPLAY_ALL = QStringLiteral("AirHelpEvent.DISPLAY_All");
    static inline const QString HIDE_ALL = QStringLiteral("AirHelpEvent.HIDE_ALL");
    static inline const QString CHANGE_COLOR = QStringLiteral("AirHelpEvent.CHANGE_COLOR");
    static inline const QString ALL_IS_HIDED = QStringLiteral("AirHelpEvent.ALL_IS_HIDED"); // the answer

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
