/*
 * Loads the flags through one queue and passes them on as image events as they arrive. The end of
 * the queue reports the module ready, and the queue is released then or on disposal, whichever
 * comes first.
 */
#include "configurator/air/multilang/AirMultiLangManager.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

namespace air {

namespace {
constexpr double FLAG_WEIGHT = 500; // bytes, as a guess
}

bool AirMultiLangManager::hasImages() const {
    const auto &languages = m_model->getAllLangs();
    return std::any_of(languages.begin(), languages.end(),
                       [](const auto &each) { return !each.image.isEmpty(); });
}

void AirMultiLangManager::loadMultiLangImages() {
    m_queue = m_loader->createQueue(make<MortiseResponder>(Handler{this, &AirMultiLangManager::queueEnded}));
    const auto &languages = m_model->getAllLangs();
    // The id is the place in the full list, so languages without a flag still count: flags at
    // places 0 and 2 get "0" and "2", as AirMultiLangView::updateItem() expects.
    for (qsizetype i = 0; i < languages.size(); ++i)
        if (!languages[i].image.isEmpty())
            m_loader->append(*m_queue, {.url = ConfiguratorLoadingUtil::getUrl(languages[i].image)},
                             make<MortiseResponder>(Handler{this, &AirMultiLangManager::flagLoaded}),
                             QString::number(i), FLAG_WEIGHT);
    m_loader->startQueue(*m_queue);
}

void AirMultiLangManager::flagLoaded(const Ref<MortiseLoaderResult> &flag) {
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, flag->id, flag->content);
}

void AirMultiLangManager::queueEnded() {
    releaseQueue();
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
}

void AirMultiLangManager::releaseQueue() {
    // The member is emptied before the queue is disposed of, so a second release does nothing.
    if (const auto queue = std::exchange(m_queue, std::nullopt)) m_loader->disposeQueue(*queue);
}

void AirMultiLangManager::dispose() {
    releaseQueue();
    ConfiguratorActor::dispose();
}

} // namespace air
