#pragma once

#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/recap/data/RecapManager.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

// The car on white, as large as its box allows: a ring until its picture comes, an outline if it doesn't.
class RecapCarView : public MortiseSprite {
public:
    RecapCarView(const Ref<RecapManager> &manager, QSizeF box);
    void created() override;

private:
    void update();
    void placeOutline();
    void addFadingEdges();

    const Ref<RecapManager> m_manager;
    const Ref<RecapListItemVO> m_car;
    const QSizeF m_box;
    const Ref<Bitmap> m_picture = make<Bitmap>(nullptr, true);
    const Ref<AirGlobalLoader> m_ring = make<AirGlobalLoader>();
    const Ref<Bitmap> m_outline =
        MortiseAssetsManager::getInstance().getBitmapById(u"DefaultCarAsset"_s, true);
};

} // namespace b2c
