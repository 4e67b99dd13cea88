#pragma once

#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/recap/data/RecapVos.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

// The car on white, as large as its box allows: a ring until its picture comes, an outline if it doesn't.
class RecapCarView : public MortiseSprite {
public:
    RecapCarView(const Ref<RecapListItemVO> &car, QSizeF box);
    void update(); // shows the picture once it is there

private:
    void placeOutline();
    void addFadingEdges();

    const Ref<RecapListItemVO> m_car;
    const QSizeF m_box;
    const Ref<Bitmap> m_picture = make<Bitmap>(nullptr, true);
    const Ref<AirGlobalLoader> m_ring = make<AirGlobalLoader>();
    const Ref<Bitmap> m_outline =
        MortiseAssetsManager::getInstance().getBitmapById(u"DefaultCarAsset"_s, true);
};

} // namespace b2c
