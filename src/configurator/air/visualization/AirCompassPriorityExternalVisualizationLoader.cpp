/*
 * Draws the progress of a picture set as a ring of slices, one for each view, which show by their
 * scale whether the picture is there. init() builds the slices, change() shrinks them for a new
 * set, and completeSteps() lets one grow to full size. A picture finds its slice by its index,
 * which is also the child's place in m_ring, so slices must be added in order.
 */
#include "configurator/air/visualization/AirCompassPriorityExternalVisualizationLoader.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/display/Symbol.h"
#include "platform/motion/Tween.h"

namespace air {

namespace {

constexpr double radius = 22;     // at 80 % it is hidden behind the symbol's ring
constexpr double firstAngle = 70; // degrees from three o'clock, against the clock

void setScale(const Ref<IDisplayObject> &arc, double scale) {
    // A tween still running would overwrite the scale set here.
    Tween::killAll(arc);
    arc->setScaleX(scale);
    arc->setScaleY(scale);
}

} // namespace

AirCompassPriorityExternalVisualizationLoader::AirCompassPriorityExternalVisualizationLoader() {
    const auto symbol = MortiseAssetsManager::getInstance().getAssetById(u"PriorityPreloaderDesign"_s);
    const auto background = symbol->part<Sprite>(u"background"_s);
    background->addChild(m_ring);
    background->setMask(symbol->part<Sprite>(u"masker"_s));
    addChild(symbol);
}

void AirCompassPriorityExternalVisualizationLoader::init(int count, const VisualizationImages &images) {
    m_ring->removeChildren();
    for (int i = 0; i < count; ++i) {
        const auto step = arc(i, count);
        // The set may have fewer slots than the ring, and a slot may be null; both count as not
        // there yet.
        const auto image = i < static_cast<int>(images.size()) ? images[static_cast<size_t>(i)] : nullptr;
        setScale(step, image && image->isThere() ? 1 : 0.8);
        m_ring->addChild(step);
    }
}

// A slice from the centre. Its outline closes the seams, so that neighbours make up one arc.
Ref<Shape> AirCompassPriorityExternalVisualizationLoader::arc(int index, int count) {
    const double angle = 360.0 / count;
    QPainterPath slice;
    // With 24 views a slice spans 15 degrees, and the one at index 2 starts at 70 + 30 = 100. A
    // new path begins at the origin, so arcTo() first draws a line from the centre to the arc.
    slice.arcTo(QRectF(-radius, -radius, 2 * radius, 2 * radius), firstAngle + index * angle, angle);
    slice.closeSubpath();
    const auto shape = make<Shape>();
    const QRgb color = ConfiguratorVarsSingleton::getInstance().modelColor;
    shape->graphics().lineStyle(1, color);
    shape->graphics().beginFill(color);
    shape->graphics().drawPath(slice);
    return shape;
}

void AirCompassPriorityExternalVisualizationLoader::change() {
    // At 0.2 the radius is 4.4, well below the 17.6 at which a slice is already hidden.
    for (int i = 0; i < m_ring->numChildren(); ++i) setScale(m_ring->getChildAt(i), 0.2);
}

void AirCompassPriorityExternalVisualizationLoader::completeSteps(const Ref<AirImageVisualizationVo> &image) {
    // An index beyond the ring is passed over, as the ring may have been built for fewer views.
    if (image->index < m_ring->numChildren())
        tween(m_ring->getChildAt(image->index), 0.5).scaleX(1).scaleY(1);
}

void AirCompassPriorityExternalVisualizationLoader::dispose() {
    // Stops the tweens before the slices they move are disposed of with the ring.
    for (int i = 0; i < m_ring->numChildren(); ++i) Tween::killAll(m_ring->getChildAt(i));
    MortiseSprite::dispose();
}

} // namespace air
