/*
 * Draws two matching rows of squares, grey below and coloured above, and masks the coloured row
 * with a window one STEP wide. Turning the page only tweens that window, so the colour seems to
 * travel from square to square.
 */
#include "configurator/air/component/pager/AirPageIndicator.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

namespace {

constexpr double STEP = AirPageIndicator::SIZE + 2 * AirPageIndicator::PADDING;

void drawSquares(AirViewLayer &layer, int count, QRgb color) {
    layer.removeChildren();
    for (int i = 0; i < count; ++i) {
        const auto square = MortiseAssetsManager::getInstance().getBitmapBackground(
            color, AirPageIndicator::SIZE, AirPageIndicator::SIZE);
        square->setX(i * STEP);
        layer.addChild(square);
    }
}

} // namespace

AirPageIndicator::AirPageIndicator()
    : m_window(MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::BLACK, STEP, SIZE)) {
    addChild(m_squares);
    addChild(m_coloured);
    addChild(m_window);
    m_coloured->setMask(m_window);
}

void AirPageIndicator::initPages(int count) {
    drawSquares(*m_squares, count, AirColorConst::GREY_LIGHT);
    drawSquares(*m_coloured, count, ConfiguratorVarsSingleton::getInstance().modelColor);
}

void AirPageIndicator::updatePage(int index) {
    if (index < 0 || index >= m_squares->numChildren()) return;
    // The window starts one padding left of its square: STEP is 10 + 2 * 6 = 22, so index 2 puts
    // it at 44 - 6 = 38.
    tween(m_window, 0.6).x(index * STEP - PADDING).ease(ease::expoOut);
}

int AirPageIndicator::getIndexOf(const Ref<IDisplayObject> &square) const {
    return square && square->parent() == m_squares ? m_squares->getChildIndex(square) : -1;
}

void AirPageIndicator::dispose() {
    // Ends a tween that could still be moving the window.
    Tween::killAll(m_window);
    MortiseSprite::dispose();
}

} // namespace air
