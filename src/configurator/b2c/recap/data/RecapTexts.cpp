/*
 * Wraps texts in styled spans and puts them into views. Both ways of adding a text end in one
 * helper, which fills it, places it by its letters and hands it to the view.
 */
#include "configurator/b2c/recap/data/RecapTexts.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

QString plainSpan(const QString &text, const QString &style) {
    return ConfiguratorBundleUtil::getSpanWrapper(text.toHtmlEscaped(), style);
}

QString keySpan(const QString &key, const QString &style) {
    return ConfiguratorBundleUtil::getBundleSpanWrapper(key, style);
}

// The text gets its markup before it is placed and added, so callers can measure what they get
// back.
static Ref<AirConfiguratorText> addText(MortiseSprite &view, const Ref<AirConfiguratorText> &text,
                                        QPointF place, const QString &markup,
                                        const std::optional<QRgb> &color) {
    text->changeText(markup, false, color);
    text->setX(place.x() - TextField::GUTTER); // the letters begin there
    text->setY(place.y());
    view.addChild(text);
    return text;
}

Ref<AirConfiguratorText> addLine(MortiseSprite &view, QPointF place, const QString &markup,
                                 const std::optional<QRgb> &color) {
    return addText(view, make<AirConfiguratorText>(), place, markup, color);
}

Ref<AirConfiguratorText> addParagraph(MortiseSprite &view, QPointF place, double width, const QString &markup,
                                      const std::optional<QRgb> &color) {
    const auto text = make<AirConfiguratorText>(nullptr, true);
    // One gutter for each side: a width of 200 leaves 200 for the letters.
    text->setWidth(width + 2 * TextField::GUTTER); // its letters take the width
    return addText(view, text, place, markup, color);
}

// Of whole pixels, or one line comes out thicker than the next.
Ref<Bitmap> addRule(MortiseSprite &view, const QRectF &place) {
    // Rounds down to the pixel grid: at 2 pixels to the unit, 1.3 becomes 1, and 0.4 becomes 0.
    const auto whole = [pixels = BitmapData::fineness()](double length) {
        return std::floor(length * pixels) / pixels;
    };
    const auto rule = MortiseAssetsManager::getInstance().getBitmapBackground(
        AirColorConst::GREY_MEDIUM, whole(place.width()), whole(place.height()));
    rule->setAlpha(0.25);
    rule->setX(toInt(place.x()));
    rule->setY(toInt(place.y()));
    view.addChild(rule);
    return rule;
}

void alignBaseline(const Ref<AirConfiguratorText> &text, const Ref<AirConfiguratorText> &other) {
    constexpr double ASCENT = 0.78; // of a line's height
    // An empty field may count no lines, and the division needs at least one.
    const double line = other->textHeight() / std::max(1, other->textfield()->numLines()); // the first
    text->setY(std::round(other->y() + ASCENT * (line - text->textHeight())));
}

} // namespace b2c
