/*
 * Supplies the building blocks that the closed banner and the list rows share: links, picture
 * areas, detail columns, title blocks and the stretchable card. The text parts can be filled again
 * and again, as each first empties itself and then builds new children. Their owners measure them
 * afterwards to place what follows, so a part must be filled before it is measured.
 */
#include "configurator/air/component/expand/ExpandContainerParts.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/utils/ScaleUtil.h"
#include "platform/display/Symbol.h"

namespace air {

namespace {

constexpr QRgb IMAGE_BACKGROUND_COLOR = 0xFAFAFA;
constexpr double ARROW_MARGIN_LEFT = 5, BULLET_MARGIN_RIGHT = 3;
constexpr double COLUMN_GAP = 10, LEADING = 3, TITLE_LINE_GAP = 1;
constexpr int TITLE_LINES = 2;  // the closed card has no room for more
constexpr int SHORT_COLUMN = 5; // lines; more than two such columns are dealt out in turns

// The width is set before the text, so the view can be measured as soon as it is returned. It is
// already a child of the parent.
Ref<AirConfiguratorText> addText(MortiseSprite &parent, const AirConfiguratorTextVO &text, double width) {
    const auto view = make<AirConfiguratorText>(nullptr, true);
    view->setWidth(width);
    showText(view, text);
    parent.addChild(view);
    return view;
}

// Takes children from the front until none is left; those that are IDisposable are disposed of as
// well, so no one may go on using them.
void empty(MortiseSprite &parent) {
    while (parent.numChildren() > 0)
        if (const auto child = parent.removeChildAt(0).as<IDisposable>()) child->dispose();
}

class ListItemDetail : public MortiseSprite {
public:
    void show(const ItemDetailDataVO &line, double leftWidth, double width) {
        const double indent = line.bullet ? line.bullet->width() + BULLET_MARGIN_RIGHT : 0;
        const auto left = addText(*this, line.textLeft, leftWidth);
        // A bullet moves both texts to the right by its width plus a margin; without one they
        // start at 0.
        left->setX(indent);
        if (line.textRight)
            addText(*this, *line.textRight, width - leftWidth - indent)->setX(indent + leftWidth);
        if (!line.bullet) return;
        // The height of a single line: a text 48 high over three lines gives 16, so the bullet
        // stays at the first line when the text wraps. The bound of 1 guards the division.
        const double firstLine = left->textHeight() / std::max(1, left->textfield()->numLines());
        addChild(make<Bitmap>(line.bullet))->setY(half(firstLine) + 1);
    }
};

} // namespace

// Serves both the row buttons and the list's lower button. It must run before a label is changed
// with setLabel.
void initChooserButton(IAirButtonText &button, const QString &label, const ExpandButtonColors &colors) {
    button.setSelectedColor(colors.pressed);
    button.setSelectedColorAlpha(1);
    button.setSelectedTextColor(AirColorConst::WHITE);
    button.init({}, label, colors.normal, {}, toInt(byDensity(30)), toInt(byDensity(10)));
}

// May be called again for another text. An empty label leaves neither children nor ground, so
// there is nothing to see or tap.
void ModifyButton::init(const AirConfiguratorTextVO &text) {
    empty(*this);
    graphics().clear();
    if (text.label.isEmpty()) return;
    // Makes the button itself the target of a click, which the banner relies on to recognise its
    // legals link.
    setMouseChildren(false);
    setButtonMode(true);
    const auto label = make<AirConfiguratorText>();
    showText(label, text);
    addChild(label);
    const auto arrow = MortiseAssetsManager::getInstance().getAssetById(u"ExpandContainerGreyArrowSmall"_s);
    arrow->setX(toInt(label->textWidth() + ARROW_MARGIN_LEFT));
    arrow->setY(half(label->height() - arrow->height()));
    addChild(arrow);
    graphics().beginFill(0, 0); // the gap and the room around the arrow take taps too
    graphics().drawRect(0, 0, width(), height());
}

PictureArea::PictureArea(QSizeF size)
    : m_size(toInt(size.width()), toInt(size.height())) {
    drawGround(IMAGE_BACKGROUND_COLOR);
}

void PictureArea::drawGround(QRgb color) {
    graphics().clear();
    graphics().beginFill(color);
    graphics().drawRect(0, 0, m_size.width(), m_size.height());
    graphics().endFill();
}

// Null or freed pixels leave just the plain ground. Otherwise the ground takes the colour of the
// picture's top left pixel, so that space the picture does not fill blends in; this holds only for
// an opaque pixel: 0xFFEEEEEE gives 0xEEEEEE, while a transparent one gives the default.
void PictureArea::show(const Ref<BitmapData> &pixels) {
    // Clears m_picture along with the removal, so the early return below leaves no reference to a
    // bitmap that is no longer a child.
    if (m_picture) removeChild(std::exchange(m_picture, nullptr));
    const bool hasPixels = pixels && !pixels->isFreed();
    const QRgb corner = hasPixels ? pixels->pixel(0, 0) : 0;
    drawGround(qAlpha(corner) == 255 ? corner & RGB_MASK : IMAGE_BACKGROUND_COLOR);
    if (!hasPixels) return;
    m_picture = make<Bitmap>(pixels, true);
    ScaleUtil::scale(m_picture, m_size.width(), m_size.height(), false, true);
    addChild(m_picture);
}

ListItemDetailContainer::ListItemDetailContainer() {
    setMouseChildren(false);
    setCacheAsBitmap(true);
}

void ListItemDetailContainer::show(const QList<ItemDetailDataVO> &lines, double width, bool singleColumn) {
    empty(*this);
    const double columnWidth = (width - COLUMN_GAP) / 2;
    const bool inTurns = !singleColumn && lines.size() > 2 * SHORT_COLUMN;
    // Each column keeps its own lower end, since wrapped lines differ in height.
    double bottoms[2] = {0, 0};
    for (int index = 0; index < lines.size(); ++index) {
        const auto line = make<ListItemDetail>();
        line->show(lines[index], lines[index].textRight ? columnWidth * 0.8 : columnWidth - 5, width);
        // Eight lines put 0 to 4 on the left and 5 to 7 on the right; twelve alternate. Without
        // turns there are at most ten lines, so index / SHORT_COLUMN never exceeds 1 and stays
        // within bottoms.
        const int column = singleColumn ? 0 : inTurns ? index % 2 : index / SHORT_COLUMN;
        // A width of 310 gives columns of 150, the second starting at 160.
        line->setX(toInt(column * (columnWidth + COLUMN_GAP)));
        line->setY(toInt(bottoms[column]));
        bottoms[column] += line->height() + (inTurns ? LEADING : 0);
        addChild(line);
    }
}

void BannerTitleBloc::init(double width, const QList<AirConfiguratorTextVO> &texts) {
    empty(*this);
    double y = 0;
    for (const auto &text : texts) {
        // Skipped texts take no room, so the next one moves up.
        if (text.label.isEmpty()) continue;
        const auto view = addText(*this, text, width);
        // Cut before it is measured, so dropped lines do not push the next text down.
        view->truncate(TITLE_LINES);
        view->setY(y);
        y += view->textHeight() + TITLE_LINE_GAP;
    }
}

BannerBackground::BannerBackground(QSizeF size)
    : m_size(size) {}

// Cuts the ready-made card into a top, a one-row middle and a bottom, so that setHeight can change
// the card's height without drawing the shadow anew. A source 90 high gives rows 0 to 29, row 30
// and rows 60 to 89.
void BannerBackground::created() {
    MortiseSprite::created();
    const auto card = MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        AirColorConst::WHITE, m_size.width(), m_size.height(), true, MortiseAssetsManager::CLEAR);
    m_shadow = {card->shadowLeftWidth(), card->shadowTopHeight()};
    const auto source = card->bitmapData();
    const int third = source->height() / 3;
    const auto addSlice = [&](int top, int height) {
        const auto pixels = make<BitmapData>(source->width(), height, true, MortiseAssetsManager::CLEAR);
        // Shifted up by top, so the wanted rows land at the start of the slice's own bitmap.
        pixels->draw(source, {.matrix = QTransform::fromTranslate(0, -top)});
        const auto slice = make<Bitmap>(pixels);
        addChild(slice);
        return slice;
    };
    m_middle = addSlice(third, 1); // all its rows are the same; one that is stretched fits its place exactly
    m_top = addSlice(0, third);
    m_bottom = addSlice(source->height() - third, third);
    m_middle->setY(third);
    setHeight(m_size.height());
    setCacheAsBitmap(true); // so it begins on a whole pixel, and no seam shows between its parts
}

// Only the middle band stretches; top and bottom keep their size, so corners and shadow are not
// distorted. The height is that of the card without its shadow, which is added here. The band
// never falls below 1, so below a certain height the card stops shrinking.
void BannerBackground::setHeight(double height) {
    const int band = std::max(1, toInt(height + 2 * m_shadow.y() - m_top->height() - m_bottom->height() - 1));
    m_middle->setHeight(band);
    m_bottom->setY(m_middle->y() + band);
}

} // namespace air
