#pragma once

#include "configurator/air/core/view/CarOutline.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/recap/data/RecapManager.h"

namespace b2c {

// The car on white, as large as its box allows: a ring until its picture comes, an outline if it doesn't.
class RecapCarView : public MortiseSprite {
public:
    RecapCarView(const Ref<RecapManager> &manager, QSizeF box);
    void created() override;

private:
    void update();

    const Ref<RecapManager> m_manager;
    const Ref<RecapListItemVO> m_car;
    const QSizeF m_box;
    const Ref<Bitmap> m_picture = make<Bitmap>(nullptr, true);
    const Ref<AirGlobalLoader> m_ring = make<AirGlobalLoader>();
    const Ref<CarOutline> m_outline = make<CarOutline>(m_box);
};

} // namespace b2c
