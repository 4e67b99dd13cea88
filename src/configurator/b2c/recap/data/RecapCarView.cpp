/*
 * Stacks picture, hidden outline and ring, and lets each picture event from the manager decide
 * which of them shows.
 */
#include "configurator/b2c/recap/data/RecapCarView.h"

namespace b2c {

RecapCarView::RecapCarView(const Ref<RecapManager> &manager, QSizeF box)
    : m_manager(manager)
    , m_car(manager->recapListVo().car())
    , m_box(box) {
    addChild(m_picture);
    m_outline->setVisible(false);
    addChild(m_outline);
    m_ring->setX(toInt(box.width() / 2));
    m_ring->setY(toInt(box.height() / 2));
    addChild(m_ring);
}

void RecapCarView::created() {
    // Followed first, then updated once by hand, for a picture that came before this view.
    m_manager->followPictures(Handler{this, &RecapCarView::update});
    update();
}

void RecapCarView::update() {
    if (!m_car->thumb && !m_car->isMissing) return;
    // Runs again with each later picture, when the ring is already gone.
    if (contains(m_ring)) removeChild(m_ring);
    m_outline->setVisible(m_car->isMissing);
    if (!m_car->isMissing) m_car->showThumb(*m_picture, m_box);
}

} // namespace b2c
