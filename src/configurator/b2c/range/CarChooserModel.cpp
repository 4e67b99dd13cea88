#include "configurator/b2c/range/CarChooserModel.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace b2c {

void CarChooserModel::parselModels() {
    m_range->setAllModels();
    for (const auto &family : m_range->getAllFamilies()) {
        const qsizetype first = m_tiles.size();
        for (const auto &model : family->models) m_tiles << make<AirChooserGridVO>(model);
        if (first < m_tiles.size())
            m_tiles[first]->heading = AirTextUtil::getModelNameWithCorvane(family->familyLabel);
    }
}

void CarChooserModel::loadUpTo(qsizetype end) {
    const bool isLoading = m_current < m_end;
    m_end = std::min(end, m_tiles.size());
    if (!isLoading) loadNext();
}

void CarChooserModel::loadNext() {
    if (m_current >= m_end) {
        dispatch<AirImageLoadEvent>(AirImageLoadEvent::QUEUE_COMPLETE);
        if (m_end == m_tiles.size()) dispatch<AirImageLoadEvent>(AirImageLoadEvent::ALL_QUEUE_COMPLETE);
        return;
    }
    const auto loaded = [this, index = m_current](Ref<MortiseLoaderResult> image) {
        take(index, image->content);
    };
    const auto failed = [this, index = m_current] {
        take(index, CarOutline::picture(AirChooserGridVO::imgSize()));
    };
    m_patience = Clock::after(PATIENCE, Handler{this, &CarChooserModel::goOn});
    m_loader->load({.url = ConfiguratorLoadingUtil::getUrl(m_tiles[m_current]->imagePath)},
                   make<MortiseResponder>(Handler{this, loaded}, nullptr, Handler{this, failed}));
}

// One that failed or hung at first may come when the next ones are there.
void CarChooserModel::take(qsizetype index, const Ref<Bitmap> &picture) {
    picture->setSmoothing(true);
    m_tiles[index]->image = picture;
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, QString::number(index), picture);
    if (index == m_current) goOn();
}

void CarChooserModel::goOn() {
    m_patience = nullptr;
    ++m_current;
    loadNext();
}

} // namespace b2c
