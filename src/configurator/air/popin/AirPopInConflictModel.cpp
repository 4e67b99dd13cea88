#include "configurator/air/popin/AirPopInConflictModel.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "platform/data/AmfWriter.h"

namespace air {

void AirPopInConflictManager::loadImages(const Ref<DCriterion> &criterion,
                                         const List<DCriterion> &secondaryCriterions) {
    constexpr double ESTIMATED_BYTES = 500;
    m_secondaryCriterions = secondaryCriterions;
    const auto all = List<DCriterion>::of({criterion});
    all.addAll(secondaryCriterions);

    const QSize size(toInt(byWidth(177)), toInt(byHeight(125)));
    const auto responder = make<MortiseResponder>(Handler{this, &AirPopInConflictManager::imageLoaded});
    m_loader->disposeQueue(m_queue);
    m_queue = m_loader->createQueue();
    for (const auto &each : all)
        if (const auto request =
                ImageURLRequestHelper::getURLRequestByCriterion(each, size, {ThumbnailLook::CONTEXT_NEXIL}))
            m_loader->append(m_queue, *request, responder, each->code, ESTIMATED_BYTES);
    m_loader->startQueue(m_queue);
}

void AirPopInConflictManager::imageLoaded(const Ref<MortiseLoaderResult> &image) {
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, image->id, image->content);
}

Ref<DCriterion> AirPopInConflictManager::getItemByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_secondaryCriterions);
}

void AirPopInLevelPricesDelegate::load(const AirPopInConflictVO &question,
                                       const Callback<const Map<QString, DVCDPrice> &> &loaded) {
    const auto car = copyOf(commonModel->currentConfiguration);
    car->selectedCriteria = List<QString>::of({question.criterion->code});
    for (const QString &code : commonModel->currentConfiguration->selectedCriteria) {
        const DState state = question.selectionResult->states.value(code); // unset: it is as before
        if (code != question.criterion->code && (!state || state == DState::CHOSEN))
            car->selectedCriteria.add(code);
    }
    call<DMap>(
        u"loadResultingVCDPrices"_s, {car, ManagerHelper::getCriterionCodes(question.secondaryCriterions)},
        [loaded](const Ref<DMap> &prices) {
            if (prices) loaded(prices->map);
        },
        Handler{this, [] {}});
}

void AirPopInConflictModel::setPopInVo(const Ref<AirPopInConflictVO> &vo) {
    m_vo = vo;
    m_manager->loadImages(vo->criterion, vo->secondaryCriterions);
}

} // namespace air
