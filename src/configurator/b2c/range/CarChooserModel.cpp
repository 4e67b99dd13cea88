/*
 * Turns the families into one flat list of tiles and loads their pictures in two parts, so that
 * the screen can come after the first few. parselModels must run before loading starts. A tile's
 * index is its identity throughout: it is the loader's id, the event's id and the place where the
 * picture is stored.
 */
#include "configurator/b2c/range/CarChooserModel.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace b2c {

// With 5 families, 10 models give headings and 9 do not. Empty families are left out first, so
// each remaining one has a first tile to carry its heading.
void CarChooserModel::parselModels() {
    m_range->setAllModels();
    QList<Ref<DNexilFamily>> families;
    for (const auto &family : m_range->getAllFamilies())
        if (!family->models.isEmpty()) families << family; // a market need not have the cars of all
    // Headings are for groups: where most families are a single car, each would be named twice.
    const bool areGroups = m_range->getCurrentModels().size() >= 2 * families.size();
    for (const auto &family : families) {
        const qsizetype first = m_tiles.size();
        for (const auto &model : family->models) m_tiles << make<AirChooserGridVO>(model);
        if (areGroups) m_tiles[first]->heading = AirTextUtil::getModelNameWithCorvane(family->familyLabel);
    }
}

// With 14 tiles, the first part asks for 0 to 8 and the second for 9 to 13. With 9 or fewer, the
// first part already covers all, and the second only sends both completion events again.
void CarChooserModel::loadUpTo(qsizetype end) {
    end = std::min(end, m_tiles.size());
    const auto ended = [this, end] {
        dispatch<AirImageLoadEvent>(AirImageLoadEvent::QUEUE_COMPLETE);
        if (end == m_tiles.size()) dispatch<AirImageLoadEvent>(AirImageLoadEvent::ALL_QUEUE_COMPLETE);
    };
    // An empty queue is avoided: listeners get their completion at once.
    if (m_next >= end) return ended();

    m_queues << m_loader->createQueue(make<MortiseResponder>(Handler{this, ended}));
    const auto responder = make<MortiseResponder>(Handler{this, &CarChooserModel::imageLoaded}, nullptr,
                                                  Handler{this, &CarChooserModel::imageFailed});
    responder->place = AirChooserGridVO::imgSize();
    for (; m_next < end; ++m_next)
        m_loader->append(m_queues.last(),
                         {.url = ConfiguratorLoadingUtil::getUrl(m_tiles[m_next]->imagePath)}, responder,
                         QString::number(m_next));
    m_loader->startQueue(m_queues.last());
}

void CarChooserModel::imageLoaded(Ref<MortiseLoaderResult> image) { take(image->id, image->content); }

void CarChooserModel::imageFailed(Ref<MortiseLoaderResult> image) {
    take(image->id, CarOutline::picture(AirChooserGridVO::imgSize()));
}

// Failed pictures pass here too, with an outline, so their tiles also lose the busy sign.
void CarChooserModel::take(const QString &id, const Ref<Bitmap> &picture) {
    picture->setSmoothing(true);
    m_tiles[id.toInt()]->image = picture;
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, id, picture);
}

void CarChooserModel::dispose() {
    for (const int queue : std::exchange(m_queues, {})) m_loader->disposeQueue(queue);
    ConfiguratorActor::dispose();
}

} // namespace b2c
