/*
 * Joins a scrollable content and its bar into one scroll view. update() has the content measure
 * itself first, because the bar's place is worked out from the total width that this yields.
 */
#include "configurator/air/component/scroll/AirConfiguratorScroll.h"

namespace air {

AirConfiguratorScroll::AirConfiguratorScroll()
    : AirConfiguratorScroll(make<AirConfiguratorScrollable>()) {}

AirConfiguratorScroll::AirConfiguratorScroll(const Ref<AirConfiguratorScrollable> &content)
    : ContentSprite(content)
    , m_content(content) {
    MortiseSprite::addChild(m_bar);
}

void AirConfiguratorScroll::update() {
    m_content->update();
    setXPos(m_content->totalWidth() - scrollProperties().THUMB_WIDTH);
}

void AirConfiguratorScroll::dispose() {
    m_content->dispose();
    m_bar->dispose();
    MortiseSprite::dispose();
}

} // namespace air
