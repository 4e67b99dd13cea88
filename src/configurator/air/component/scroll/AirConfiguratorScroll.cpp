#include "configurator/air/component/scroll/AirConfiguratorScroll.h"

#include "platform/device/DeviceProfile.h"

namespace air {

AirConfiguratorScroll::AirConfiguratorScroll()
    : AirConfiguratorScroll(make<AirConfiguratorScrollable>()) {}

AirConfiguratorScroll::AirConfiguratorScroll(const Ref<AirConfiguratorScrollable> &content)
    : ContentSprite(content)
    , m_content(content) {
    MortiseSprite::addChild(m_bar);
}

void AirConfiguratorScroll::init(double visibleHeight) {
    const double density = DeviceProfile::current().dpi / 160;
    if (density > 1) scrollProperties().SCROLL_THRESHOLD = 5 * density;
    m_bar->init(m_content, visibleHeight);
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
