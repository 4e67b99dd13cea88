/*
 * Fetches the pictures and prices for a question about conflicting equipment. Setting the question
 * in the model starts the pictures: the main criterion is loaded at once, the secondary ones
 * either with it or after the levels of a given car have arrived. Pictures go out as image events
 * under their criterion's code, and a newer question replaces the queue of the former one. Prices
 * are asked for separately through the delegate.
 */
#include "configurator/air/popin/AirPopInConflictModel.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/popin/QuestionParts.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"

namespace air {

void AirPopInConflictManager::loadImages(const Ref<DCriterion> &criterion,
                                         const List<DCriterion> &secondaryCriterions,
                                         const Ref<DConfiguration> &carOfLevels) {
    m_secondaryCriterions = secondaryCriterions;
    // Drops what the former question was still loading.
    m_loader->disposeQueue(m_queue);
    m_queue = m_loader->createQueue();
    load(List<DCriterion>::of({criterion}));
    if (!carOfLevels) return load(secondaryCriterions);

    // Remembers the queue it was asked for; an answer that comes after another question has
    // replaced the queue is ignored.
    const auto pictured = [this, question = m_queue](const Ref<DEquipmentLevelObject> &levels) {
        if (question != m_queue) return;
        // Without levels the secondary criteria are loaded as the question gave them.
        if (!levels) return load(m_secondaryCriterions);
        const auto asked = List<DCriterion>::of();
        for (const auto &level : m_secondaryCriterions) {
            // Prefers the criterion of the same code from the loaded levels and keeps the
            // question's own where there is none, so no entry is lost.
            const auto drawn = ManagerHelper::getCriterionByCode(level->code, levels->criteria);
            asked.add(drawn ? drawn : level);
        }
        load(asked);
    };
    m_levels->loadQuietly(carOfLevels, Handler{this, pictured});
}

// Can run twice on one queue, first for the main criterion and later for the others. A criterion
// without a picture request is skipped and gets no image event.
void AirPopInConflictManager::load(const List<DCriterion> &criteria) {
    constexpr double ESTIMATED_BYTES = 500;
    const QSize size = AirPopInPrimaryMessage::pictureSize().toSize();
    const auto responder =
        make<MortiseResponder>(Handler{this, &AirPopInConflictManager::imageLoaded}, nullptr,
                               Handler{this, &AirPopInConflictManager::imageFailed});
    responder->place = size;
    for (const auto &each : criteria)
        if (const auto request =
                ImageURLRequestHelper::getURLRequestByCriterion(each, size, {ThumbnailLook::CONTEXT_NEXIL}))
            m_loader->append(m_queue, *request, responder, each->code, ESTIMATED_BYTES);
    m_loader->startQueue(m_queue);
}

void AirPopInConflictManager::imageLoaded(const Ref<MortiseLoaderResult> &image) {
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, image->id, image->content);
}

// Reports the fallback picture as loaded, so listeners need no case for failures.
void AirPopInConflictManager::imageFailed(const Ref<MortiseLoaderResult> &image) {
    auto &model = AirConfiguratorCoreModel::of(*m_coreModel);
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, image->id,
                                make<Bitmap>(model.getFallbackDefaultBmd()));
}

Ref<DCriterion> AirPopInConflictManager::getItemByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_secondaryCriterions);
}

void AirPopInLevelPricesDelegate::load(const AirPopInConflictVO &question,
                                       const Callback<const Map<QString, DVCDPrice> &> &loaded) {
    call<DMap>(
        u"loadResultingVCDPrices"_s,
        {question.carOfLevels, ManagerHelper::getCriterionCodes(question.secondaryCriterions)},
        [loaded](const Ref<DMap> &prices) {
            // No prices, like a failed call, leave the callback uncalled, so a caller must not
            // wait for it.
            if (prices) loaded(prices->map);
        },
        Handler{this, [] {}});
}

void AirPopInConflictModel::setPopInVo(const Ref<AirPopInConflictVO> &vo) {
    m_vo = vo;
    m_manager->loadImages(vo->criterion, vo->secondaryCriterions, vo->carOfLevels);
}

} // namespace air
