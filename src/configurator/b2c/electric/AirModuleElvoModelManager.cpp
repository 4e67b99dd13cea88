/*
 * Fetches the pictures that the services lack and passes each result on as an event. One handler
 * takes both outcomes of a load: show() keeps the picture on the model's item, then dispatches it
 * or a fallback bitmap under the same code.
 */
#include "configurator/b2c/electric/AirModuleElvoModelManager.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace b2c {

constexpr double ESTIMATED_BYTES = 500; // of a picture

void AirModuleElvoModelManager::loadImagesGridService() {
    const MortiseResponder::Answer answer =
        Handler{this, [this](Ref<MortiseLoaderResult> result) { show(result->id, result->content); }};
    const auto responder = make<MortiseResponder>(answer, nullptr, answer);
    // The former queue goes first, so a second call while pictures are loading starts over with
    // whatever is still missing.
    m_loader->disposeQueue(m_queue);
    m_queue = m_loader->createQueue(make<MortiseResponder>());
    for (const auto &item : m_model->servicesGridItemVo())
        if (!item->image)
            m_loader->append(m_queue, HttpRequest{ConfiguratorLoadingUtil::getUrl(item->urlImage)}, responder,
                             item->code, ESTIMATED_BYTES);
    m_loader->startQueue(m_queue);
}

// One that failed is tried again the next time.
void AirModuleElvoModelManager::show(const QString &code, const Ref<Bitmap> &picture) {
    // A failed load stores null here, which is what makes the next call ask for it again.
    if (const auto item = m_model->item(code)) item->image = picture;
    auto &core = AirConfiguratorCoreModel::of(*m_coreModel);
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, code,
                                picture ? picture : make<Bitmap>(core.getFallbackDefaultBmd()));
}

void AirModuleElvoModelManager::dispose() {
    m_loader->disposeQueue(m_queue);
    AbstractCoreManager::dispose();
}

} // namespace b2c
