#include "configurator/b2c/recap/data/RecapCarView.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "mortise/core/display/Gradient.h"

namespace b2c {

RecapCarView::RecapCarView(const Ref<RecapManager> &manager, QSizeF box)
    : m_manager(manager)
    , m_car(manager->recapListVo().car())
    , m_box(box) {
    addChild(m_picture);
    m_outline->setVisible(false);
    addChild(m_outline);
    addFadingEdges();
    m_ring->setX(toInt(box.width() / 2));
    m_ring->setY(toInt(box.height() / 2));
    addChild(m_ring);
}

void RecapCarView::created() {
    m_manager->followPictures(Handler{this, &RecapCarView::update});
    update();
}

// The car's shadow is longer than what is left of its picture.
void RecapCarView::addFadingEdges() {
    const auto edges = make<Gradient>();
    edges->colors = {AirColorConst::WHITE, AirColorConst::WHITE, AirColorConst::WHITE, AirColorConst::WHITE};
    edges->alphas = {1, 0, 0, 1};
    edges->ratios = {0, 18, 237, 255}; // beside the car
    edges->angle = 0;
    edges->setWidth(m_box.width() + 1);
    edges->setHeight(m_box.height());
    edges->draw();
    addChild(edges);
}

void RecapCarView::update() {
    if (!m_car->thumb && !m_car->isMissing) return;
    if (contains(m_ring)) removeChild(m_ring);
    m_outline->setVisible(m_car->isMissing);
    if (!m_car->isMissing) m_car->showThumb(*m_picture, m_box);
}

} // namespace b2c
