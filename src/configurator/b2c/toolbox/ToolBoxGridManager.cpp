/*
 * Builds the rows of one list from its criteria and loads their pictures. A grid keeps two lists
 * made together, the criteria and the rows, and finds the row of a criterion by its code. Pictures
 * come through a single queue, at once or after a delay, and each is stored in its row and told as
 * an event. Building a new grid, starting another load or disposing of the manager stops the load
 * before.
 */
#include "configurator/b2c/toolbox/ToolBoxGridManager.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace b2c {

namespace {
// The wait grows with the list: 12 rows give 1000 + 50 * 12 = 1600 ms.
constexpr double LOAD_DELAY = 1000, LOAD_DELAY_PER_ITEM = 50; // milliseconds
constexpr double ESTIMATED_BYTES = 500;                       // of a thumbnail
} // namespace

Ref<DCriterion> ToolBoxGridManager::getItemByCode(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, items());
}

QString ToolBoxGridManager::getItemPriceLabel(const Ref<DCriterion> &item) {
    return PriceHelper::getItemPriceLabel(item);
}

Ref<GridItemVO> ToolBoxGridManager::gridItem(const QString &code) const {
    return ManagerHelper::getCriterionByCode(code, m_gridItems);
}

AirGridItemState ToolBoxGridManager::stateOf(const DCriterion &criterion) const {
    return AirStateHelper::getGridItemState(m_selections->stateOf(criterion));
}

Ref<DPrice> ToolBoxGridManager::priceOf(const Ref<DCriterion> &criterion) const {
    return m_coreModel->priceOf(criterion);
}

void ToolBoxGridManager::buildGrid(const List<DCriterion> &criteria) {
    // Stops the old load first, so that no late picture is put into the new rows.
    releaseGrid();
    m_gridCriteria = criteria;
    m_gridItems = List<GridItemVO>::of();
    for (const auto &criterion : criteria)
        m_gridItems.add(make<GridItemVO>(criterion->code, getLabelName(*criterion), stateOf(*criterion),
                                         priceOf(criterion)));
}

void ToolBoxGridManager::releaseGrid() {
    stopLoading();
    for (const auto &item : m_gridItems) item->dispose();
    m_gridItems = nullptr;
    m_gridCriteria = nullptr;
}

void ToolBoxGridManager::refreshData() {
    // Changes the rows in place: a list that holds them sees the new state and price without a new
    // grid, and the pictures stay.
    for (const auto &criterion : m_gridCriteria) {
        const auto item = gridItem(criterion->code);
        item->state = stateOf(*criterion);
        item->price = priceOf(criterion);
    }
}

// Thumbnails

void ToolBoxGridManager::loadThumbnailsLater() {
    m_delayedLoad = Clock::after(LOAD_DELAY + LOAD_DELAY_PER_ITEM * m_gridItems.size(),
                                 Handler{this, &ToolBoxGridManager::loadThumbnails});
}

void ToolBoxGridManager::renewThumbnails() {
    // A delayed load that is still waiting will fetch the pictures anyway, so a second one is not
    // started.
    if (!m_delayedLoad) loadThumbnails();
}

void ToolBoxGridManager::loadThumbnails() {
    loadPictures(m_gridCriteria, Handler{this, &ToolBoxGridManager::showThumbnail},
                 Handler{this, [this] { dispatch<AirImageLoadEvent>(AirImageLoadEvent::QUEUE_COMPLETE); }});
}

// The last one stays until another has come.
void ToolBoxGridManager::showThumbnail(const Ref<DCriterion> &criterion, const Ref<Bitmap> &picture) {
    const auto item = gridItem(criterion->code);
    // A failed load does not replace a picture that is already there. The fallback is only for a
    // row without one.
    if (item && item->image && !picture) return;
    const auto shown =
        picture ? picture : make<Bitmap>(AirConfiguratorCoreModel::of(*m_coreModel).getFallbackDefaultBmd());
    if (item) item->image = shown;
    // Also told when the grid has no row for the code; the event then carries the picture alone.
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, criterion->code, shown);
}

void ToolBoxGridManager::loadPictures(const List<DCriterion> &criteria, const Arrival &arrived,
                                      const Callback<> &complete) {
    using Result = Ref<MortiseLoaderResult>;
    // Only one load at a time. This also drops the token of the delayed load, which is how
    // renewThumbnails knows that nothing is waiting any more.
    stopLoading();
    const QSize size(toInt(byWidth(147)), toInt(byHeight(102)));
    m_queue = m_loader->createQueue(make<MortiseResponder>(Handler{this, [complete] { complete(); }}));
    for (const Ref<DCriterion> &criterion : criteria) {
        const auto request =
            ImageURLRequestHelper::getURLRequestByCriterion(criterion, size, {ThumbnailLook::CONTEXT_NEXIL});
        // No address for this criterion: the caller hears of it at once, before the queue has
        // started, so an arrival can come while loadPictures is still running.
        if (!request) {
            arrived(criterion, nullptr);
            continue;
        }
        const auto responder = make<MortiseResponder>();
        responder->place = size;
        responder->complete = Handler{this, [=](Result image) { arrived(criterion, image->content); }};
        responder->error = Handler{this, [=] { arrived(criterion, nullptr); }};
        m_loader->append(*m_queue, *request, responder, criterion->code, ESTIMATED_BYTES);
    }
    m_loader->startQueue(*m_queue);
}

void ToolBoxGridManager::stopLoading() {
    m_delayedLoad = nullptr;
    // The member is emptied before the queue is disposed of, so a call that comes back here in the
    // meantime finds nothing to stop.
    if (const auto queue = std::exchange(m_queue, std::nullopt)) m_loader->disposeQueue(*queue);
}

void ToolBoxGridManager::dispose() {
    // Before the base class, while the loader and the rows can still be used.
    releaseGrid();
    AbstractCoreManager::dispose();
}

} // namespace b2c
