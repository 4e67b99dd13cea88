#pragma once

#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/range/AirChooserGridVO.h"

namespace b2c {

// A tile for every model of every family, and their pictures. It tells of them with AirImageLoadEvent on the
// context's bus; a picture's id is its tile's index.
class CarChooserModel : public ConfiguratorActor {
public:
    static constexpr int NB_MIN_IMAGES_LOADED = 9;

    void parselModels();
    const QList<Ref<AirChooserGridVO>> &listItemsVo() const { return m_tiles; }
    Ref<AirChooserGridVO> getVoFromIndex(int index) const { return m_tiles.value(index); }

    void startLoadImagesPart1() { loadUpTo(NB_MIN_IMAGES_LOADED); } // before the screen comes
    void startLoadImagesPart2() { loadUpTo(m_tiles.size()); }       // once it stands

    void dispose() override;

private:
    void loadUpTo(qsizetype end);
    void imageLoaded(Ref<MortiseLoaderResult> image);
    void imageFailed(Ref<MortiseLoaderResult> image);
    void take(const QString &id, const Ref<Bitmap> &picture);

    Inject<AirCarChooserModel> m_range;
    Inject<IAirImagesLoaderService> m_loader;
    QList<Ref<AirChooserGridVO>> m_tiles;
    qsizetype m_next = 0; // to be asked for
    QList<int> m_queues;  // one for each part
};

} // namespace b2c
