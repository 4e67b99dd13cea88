/*
 * Hands out grounds that are bitmaps stretched from one shared pixel, which is made on first
 * demand in the model's colour.
 */
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

AirConfiguratorVarsSingleton &AirConfiguratorVarsSingleton::getInstance() {
    static AirConfiguratorVarsSingleton instance;
    return instance;
}

Ref<Bitmap> AirConfiguratorVarsSingleton::getBitmapColorUniverseBackground(double width, double height) {
    if (!m_universe)
        m_universe = make<CachedBitmapData>(0xFF000000 | ConfiguratorVarsSingleton::getInstance().modelColor);
    const auto ground = make<Bitmap>(m_universe);
    ground->setWidth(width);
    ground->setHeight(height);
    return ground;
}

void AirConfiguratorVarsSingleton::setBackgroundColorUniverse(QRgb color) {
    // Before the first ground there is no pixel, and the colour is dropped: that ground then takes
    // modelColor.
    if (m_universe) m_universe->fillRect(m_universe->rect(), 0xFF000000 | color);
}

} // namespace air
