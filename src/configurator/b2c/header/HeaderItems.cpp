/*
 * Draws the labels, boxes and buttons of the header. Constructors add the label and symbols, and a
 * later update() sets text, colours and places. In the first row and the buttons the text comes
 * first, since its width decides how wide the ground is; a box of the second row is given its
 * width and fits the label into it. Grounds are as high as the row, and itemWidth() reports their
 * width without the arrows that reach beyond.
 */
#include "configurator/b2c/header/HeaderItems.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"

namespace b2c {

namespace {

const QString TITLE_STYLE = u"globalHeaderTitle"_s, STEP_STYLE = u"globalHeaderTitleCenter"_s;
constexpr double PADDING = 10; // pixels

QRgb modelColor() { return ConfiguratorVarsSingleton::getInstance().modelColor; }
double rowHeight() { return B2CHeaderModel::headerHeight(); }
double discRadius() { return toInt(byDensity(8)); }

} // namespace

B2CHeaderLabelItem::B2CHeaderLabelItem(bool wraps)
    : m_label(make<AirConfiguratorText>(nullptr, wraps)) {
    setMouseChildren(false);
    setButtonMode(true);
    addChild(m_label);
}

void B2CHeaderLabelItem::updateLabel(const QString &text, const QString &style, QRgb color) {
    m_label->changeText(ConfiguratorBundleUtil::getSpanWrapper(inColor(text, color), style));
    // Centred after the text is set, since the height depends on it: a label of 25 in a row of 60
    // gets 17, not 17.5.
    m_label->setY(std::floor((rowHeight() - m_label->height()) / 2));
}

void B2CHeaderLabelItem::drawGround(double width, QRgb color, double alpha) {
    // The converted width is kept, so itemWidth() matches the box that is drawn.
    m_width = toInt(width);
    graphics().clear();
    graphics().beginFill(color, alpha);
    graphics().drawRect(0, 0, m_width, rowHeight());
}

Ref<IDisplayObject> B2CHeaderLabelItem::addSymbol(const QString &name) {
    const auto symbol = MortiseAssetsManager::getInstance().getAssetById(name);
    symbol->setHeight(rowHeight());
    return addChild(symbol);
}

// The first row

B2CHeaderFirstStepItem::B2CHeaderFirstStepItem(const Ref<B2CHeaderItemVo> &entry)
    : B2CHeaderLabelExtendedItem(entry, false) {
    // Read once: in this row chevronEnabled has to be set before the item is made, as init() does.
    if (!entry->chevronEnabled) return;
    m_chevron = addSymbol(u"B2CChevronHeaderDesign"_s);
    m_chevron->setX(PADDING);
}

void B2CHeaderFirstStepItem::update() {
    setVisible(entry().visible);
    updateLabel(entry().text(), TITLE_STYLE);
    // Behind a chevron 20 wide the label starts at 40, otherwise at 10.
    m_label->setX(m_chevron ? 2 * PADDING + m_chevron->width() : PADDING);
    // The ground has no opacity, but drawing it sets itemWidth() to the end of the label.
    drawGround(m_label->x() + m_label->width(), AirColorConst::WHITE, 0);
}

// The second row

B2CHeaderSecondStepItem::B2CHeaderSecondStepItem(const Ref<B2CHeaderItemVo> &entry)
    : B2CHeaderLabelExtendedItem(entry, true)
    , m_arrow(addSymbol(u"B2CHeaderArrowDesign"_s)) {}

// The label wraps between words, so the box may shrink to its widest word and no further. With
// words of 40 and 70 and 15 covered, that is 15 + 70 + 20 = 105.
double B2CHeaderSecondStepItem::leastWidth() const {
    double widest = 0;
    const auto gauge = make<AirConfiguratorText>();
    for (const QString &word : entry().text().split(u' ')) {
        gauge->changeText(ConfiguratorBundleUtil::getSpanWrapper(word, TITLE_STYLE));
        widest = std::max(widest, gauge->width());
    }
    return covered() + widest + 2 * PADDING;
}

// Home points at the first step, and the last but one at the recap.
double B2CHeaderSecondStepItem::covered() const {
    const auto step = entry().id;
    // For the recap, its own arrow stands in for the one before it: both are the same symbol at
    // the same height.
    return step == AirModuleOrigin::EQUIPMENTS_MOTORS || step == AirModuleOrigin::RECAP ? m_arrow->width()
                                                                                        : 0;
}

// The recap's box stays white: its label tells that it is selected.
void B2CHeaderSecondStepItem::update(double width, bool selected) {
    m_isSelected = selected;
    const bool isRecap = entry().id == AirModuleOrigin::RECAP;
    const QRgb accent = selected ? modelColor() : AirColorConst::GREY_PANEL;
    setVisible(entry().visible);
    setMouseEnabled(entry().enabled);
    // Comes before the label's width and the arrow's place, which read itemWidth().
    drawGround(width, isRecap ? AirColorConst::WHITE : accent);

    m_label->setX(covered() + PADDING);
    // Set before the text, so that it wraps to this width before its height is used for centring.
    // A box of 200 with 15 covered leaves 165.
    m_label->setWidth(itemWidth() - covered() - 2 * PADDING);
    m_label->setAlpha(entry().enabled ? 1 : 0.25);
    updateLabel(entry().text(), STEP_STYLE,
                isRecap ? accent : Contrast::readable(AirColorConst::WHITE, accent));

    // Set at each update, because showSecondStep() moves the chevron as elvo and finance come and
    // go.
    m_arrow->setVisible(entry().chevronEnabled);
    m_arrow->setX(itemWidth() - 1); // no seam
    ColorUtil::setColor(m_arrow, accent);
}

// The buttons

B2CHeaderBackButton::B2CHeaderBackButton()
    : m_arrow(addSymbol(u"B2CHeaderArrowDesign"_s)) {
    // Mirrored about its origin at x 0, the arrow reaches out to the left of the box, outside
    // itemWidth().
    m_arrow->setScaleX(-m_arrow->scaleX());
}

void B2CHeaderBackButton::update(const QString &label) {
    // The model's colour is read at each call, so an update after another model has opened
    // recolours text, box and arrow.
    updateLabel(label, TITLE_STYLE, Contrast::readable(AirColorConst::WHITE, modelColor()));
    m_label->setX(PADDING);
    drawGround(PADDING + m_label->width() + byDensity(16), modelColor());
    ColorUtil::setColor(m_arrow, modelColor());
}

B2CHeaderGarageButton::B2CHeaderGarageButton()
    : m_icon(MortiseAssetsManager::getInstance().getBitmapById(u"GarageIconHeader"_s, true)) {
    // Scaled first, since the places below are worked out from the icon's scaled size.
    m_icon->setScaleX(0.8);
    m_icon->setScaleY(0.8);
    m_icon->setX(toInt(byDensity(15)));
    m_icon->setY(toInt((rowHeight() - m_icon->height()) / 2));
    ColorUtil::setColor(m_icon, AirColorConst::WHITE);

    // This is the disc's centre, as it is drawn around its origin. Its left edge lies over the
    // icon's last tenth: an icon at 15, 40 wide, with a radius of 8 gives 15 + 36 + 8 = 59.
    m_disc->setX(toInt(m_icon->x() + 0.9 * m_icon->width()) + discRadius());
    m_disc->setY(toInt(m_icon->y() + byDensity(3)));
    addChild(m_icon);
    addChild(m_disc);
    addChild(m_counter);
    updateNbGarage(0);
}

void B2CHeaderGarageButton::update(const QString &label) {
    updateLabel(label, TITLE_STYLE);
    m_label->setX(m_disc->x() + discRadius() + byDensity(8));
    // An open side list pushes the button out. Where a few pixels less do it, no sliver of it stays.
    const double end = m_label->x() + m_label->width(), list = timelineToolboxWidth() + byDensity(22);
    // The margin lies between 8 and 15, at a density of 1. If the label ends at 200, a list of 210
    // gives 210, one of 190 gives 208, and one of 230 is out of reach and gives 215.
    drawGround(end + std::clamp(list - end, byDensity(8), byDensity(15)), AirColorConst::BLACK);
}

// Two digits stretch the disc, at both sides, so that nothing beside it moves.
void B2CHeaderGarageButton::updateNbGarage(int count) {
    m_counter->changeText(
        ConfiguratorBundleUtil::getSpanWrapper(QString::number(count), u"globalHeaderNbGarage"_s));
    // With a radius of 8, a text 8 wide needs 7 and the disc stays a circle; one 20 wide needs 13,
    // and the disc becomes 26 wide and 16 high.
    const double radius = discRadius(), half = std::max(radius, m_counter->textWidth() / 2 + byDensity(3));
    m_disc->graphics().clear();
    m_disc->graphics().beginFill(AirColorConst::WHITE);
    m_disc->graphics().drawRoundRect(-half, -radius, 2 * half, 2 * radius, 2 * radius);
    m_counter->setX(std::round(m_disc->x() - m_counter->width() / 2));
    m_counter->setY(std::round(m_disc->y() - m_counter->height() / 2));
}

} // namespace b2c
