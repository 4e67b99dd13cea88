/*
 * Draws two cells, one above the other, with a coloured block behind the chosen one. m_selected
 * decides everything that shows: true puts the block in the upper cell, for the exterior, and
 * picks which icon of each pair is visible. A tap runs through clicked() to setSelected() and then
 * to the signal, while an owner that calls setSelected() moves the block without hearing back.
 * Opening and closing are left to m_slide, which moves the container.
 */
#include "configurator/air/component/menu/AirMenuVisualizationSlider.h"

#include "configurator/air/component/menu/MenuIcon.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace air {

namespace {
constexpr double BLOCK_SECONDS = 0.25, CLOSE_SECONDS = 0.35;
}

AirMenuVisualizationSlider::AirMenuVisualizationSlider(bool selected, double cellWidth, double cellHeight,
                                                       QRgb backgroundColor, int blockColor, QRgb iconColor,
                                                       QRgb selectedIconColor)
    : m_cell(cellWidth, cellHeight)
    , m_selected(selected) {
    // Comes first because cell() measures it, and because the block goes in at index 1, just above
    // it and below the icons.
    m_background = MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        backgroundColor, cellWidth, 2 * cellHeight, true, MortiseAssetsManager::CLEAR);
    m_background->setX(m_background->shadowLeftWidth());
    m_background->setY(m_background->shadowTopHeight());
    m_container->addChild(m_background);
    setIndicatorColorSelected(blockColor);
    m_exterior = addIcons(u"VisualizationExteriorIconDesign"_s, true, iconColor, selectedIconColor);
    m_interior = addIcons(u"VisualizationInteriorIconDesign"_s, false, iconColor, selectedIconColor);
    showIcons();

    setScrollRect(QRectF(0, 0, m_background->widthWithShadow(), m_background->heightWithShadow()));
    addEventListener(MouseEvent::CLICK, Handler{this, &AirMenuVisualizationSlider::clicked});
}

// With cells 70 high the exterior starts right below the upper shadow and the interior 70 further
// down.
QRectF AirMenuVisualizationSlider::cell(bool exterior) const {
    return {QPointF(m_background->x(), m_background->y() + (exterior ? 0 : m_cell.height())), m_cell};
}

AirMenuVisualizationSlider::Icons AirMenuVisualizationSlider::addIcons(const QString &symbol, bool exterior,
                                                                       QRgb color, QRgb chosenColor) {
    const Icons icons{makeMenuIcon(symbol, color, cell(exterior)),
                      makeMenuIcon(symbol, chosenColor, cell(exterior))};
    m_container->addChild(icons.plain);
    m_container->addChild(icons.chosen);
    const QRectF area = cell(exterior);
    const auto button = make<MortiseSprite>();
    // A fill with no alpha is invisible but gives the button an area to hit; added last, it covers
    // both icons.
    button->graphics().beginFill(0, 0);
    button->graphics().drawRect(area.x(), area.y(), area.width(), area.height());
    button->setButtonMode(true);
    m_container->addChild(button);
    return icons;
}

void AirMenuVisualizationSlider::showIcons() {
    m_exterior.chosen->setVisible(m_selected);
    m_exterior.plain->setVisible(!m_selected);
    m_interior.chosen->setVisible(!m_selected);
    m_interior.plain->setVisible(m_selected);
}

void AirMenuVisualizationSlider::clicked() {
    // Which half was tapped plays no part: a tap flips the choice even on the half already chosen.
    // The state changes before the signal, so a listener that asks selected() gets the new value.
    setSelected(!m_selected);
    m_selectedSignal.dispatch(m_selected);
}

void AirMenuVisualizationSlider::setSelected(bool selected) {
    m_selected = selected;
    tween(m_block, BLOCK_SECONDS).y(cell(selected).y());
    showIcons();
}

void AirMenuVisualizationSlider::setIndicatorColorSelected(int color) {
    if (m_block) m_container->removeChild(m_block);
    m_block =
        color == -1
            ? AirConfiguratorVarsSingleton::getInstance().getBitmapColorUniverseBackground(m_cell.width(),
                                                                                           m_cell.height())
            : MortiseAssetsManager::getInstance().getBitmapBackground(color, m_cell.width(), m_cell.height());
    // The new block stands in the chosen cell at once, even if the old one was still on its way
    // there.
    m_block->setX(cell(m_selected).x());
    m_block->setY(cell(m_selected).y());
    m_container->addChildAt(m_block, 1);
}

void AirMenuVisualizationSlider::open(double seconds, double) {
    m_isOpened = true;
    m_slide->slideIn(openFromLeft, seconds);
}

void AirMenuVisualizationSlider::close(double, double, bool) {
    // The flag falls when the slide ends, so isOpened() stays true while the switch is leaving,
    // whereas open() raises it at the start.
    m_slide->slideOut(openFromLeft, CLOSE_SECONDS, 0, Handler{this, [this] { m_isOpened = false; }});
}

void AirMenuVisualizationSlider::dispose() {
    m_selectedSignal.removeAll();
    m_slide->dispose();
    MortiseSprite::dispose();
}

} // namespace air
