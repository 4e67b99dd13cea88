/*
 * Turns the cart into the rows of the timeline and keeps their thumbnails up to date. parseData
 * rebuilds the list but takes over each former item whose code and state still match, so items and
 * their pictures outlast a refresh. On the way it notes in m_wantedImages which items need a
 * picture. startQueueImages later empties that note and asks the loader, and setImage puts each
 * answer on its item and announces it.
 */
#include "configurator/b2c/timeline/TimeLineDatasManager.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/timeline/TimeLineConstants.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

// Moves the match out of the list, so that what is left at the end is what nobody took over. An
// item that turns from DELETABLE to DISABLED does not match and is replaced by a new one.
static Ref<GridItemVO> take(TimeLineItems &items, const QString &code, AirGridItemState state) {
    const auto found = std::find_if(items.begin(), items.end(), [&](const auto &item) {
        return item->code == code && item->state == state;
    });
    return found == items.end() ? Ref<GridItemVO>() : items.takeAt(found - items.begin());
}

bool TimeLineDatasManager::isRemovable(const Ref<DCriterion> &criterion) {
    const auto extra = criterion.as<DOption>();
    // Being standard is not enough: a standard option whose type is not one of a kind stays
    // removable, unless it is implied.
    const bool isOwnLook = extra && extra->standard && ManagerHelper::isOneOfAKind(criterion->type);
    const bool comesAnyway = criterion->state == DState::IMPLIED || isOwnLook;
    return !comesAnyway && !criterion.as<DEquipmentLevel>() && !criterion.as<DMotor>() &&
           !criterion.as<DServiceBareme>();
}

void TimeLineDatasManager::parseData() {
    const auto &cart = m_coreModel->currentCart;
    // Without a cart the former items stay; emptying the list is left to clear().
    if (!cart) return;
    TimeLineItems former = std::exchange(m_items, {});
    QSet<QString> codes; // the cart may hold a criterion in two of its lists
    const auto criteria = cart->getCriteria();
    criteria.addAll(cart->implied);
    for (const auto &criterion : criteria) {
        if (codes.contains(criterion->code)) continue;
        codes << criterion->code;
        m_items << takeItem(criterion, former);
    }
    // Skipped duplicates can leave fewer rows than the cart has entries, so the index is held
    // within the list: with 4 rows, an index of 6 inserts at 4, the end.
    if (cart->financed())
        m_items.insert(std::clamp<qsizetype>(cart->financeIndex(), 0, m_items.size()),
                       takeFinanceItem(former));
    for (const auto &item : former) {
        // Otherwise the hash would go on holding a disposed item.
        m_wantedImages.remove(item);
        item->dispose();
    }
}

Ref<GridItemVO> TimeLineDatasManager::takeItem(const Ref<DCriterion> &criterion, TimeLineItems &former) {
    // With the model key in front, the same level code on another model gives a new item.
    const QString prefix =
        criterion.as<DEquipmentLevel>() ? m_coreModel->currentConfiguration->modelKey : u""_s;
    const QString code = prefix + criterion->code;
    const auto state = isRemovable(criterion) ? AirGridItemState::DELETABLE : AirGridItemState::DISABLED;
    auto item = take(former, code, state);
    if (!item) {
        item = make<GridItemVO>(code, criterion->name, state);
        if (criterion->type == DDataType::BAREME_RENTAL) item->suffixePrice = perMonth();
        m_wantedImages.insert(item, {});
    }
    // Set on kept items too, as a price can change while its item stays. A rim has none, which
    // leaves its picture the taller room.
    item->price = criterion->type != DDataType::RIM ? m_coreModel->priceOf(criterion) : nullptr;
    // As large as its room above name and price, or a car would be cut.
    const QSizeF room(timelineToolboxWidth(), byDensity(item->price ? 98 : 119));
    const auto request = ImageURLRequestHelper::getURLRequestByCriterion(criterion, room.toSize(),
                                                                         {ThumbnailLook::CONTEXT_NEXIL});
    // The exchange stores the new address and compares it with the old, so an unchanged picture is
    // not asked for again.
    if (request && std::exchange(item->urlImage, request->url) != request->url)
        m_wantedImages.insert(item, request);
    return item;
}

Ref<GridItemVO> TimeLineDatasManager::takeFinanceItem(TimeLineItems &former) {
    const auto state = AirGridItemState::DELETABLE;
    if (const auto kept = take(former, FINANCE_CODE, state)) return kept;
    const auto item = make<GridItemVO>(
        FINANCE_CODE, ConfiguratorBundleUtil::getString(TimeLineBundleModel::FINANCE_TITLE), state);
    // This picture comes from the assets at once, so the financing never enters m_wantedImages.
    item->image = MortiseAssetsManager::getInstance().getBitmapById(u"FinanceVisualItem"_s, true);
    return item;
}

void TimeLineDatasManager::clear() {
    m_wantedImages.clear();
    for (const auto &item : std::exchange(m_items, {})) item->dispose();
}

void TimeLineDatasManager::dispose() {
    clear();
    AbstractCoreManager::dispose();
}

// The thumbnails

void TimeLineDatasManager::startQueueImages() {
    const auto wanted = std::exchange(m_wantedImages, {});
    // Goes through a copy, because setImage tells listeners while the loop runs, and one that
    // changed m_items would upset it.
    for (const auto &item : TimeLineItems(m_items)) {
        if (!wanted.contains(item)) continue;
        const auto request = wanted.value(item);
        if (!request) {
            setImage(item, {});
            continue;
        }
        // The address is captured with the item: if the item wants another picture by the time the
        // answer comes, the two differ and the answer is dropped.
        const MortiseResponder::Answer show =
            Handler{this, [this, item, url = request->url](Ref<MortiseLoaderResult> result) {
                        if (item->urlImage == url) setImage(item, result->content);
                    }};
        const auto responder = make<MortiseResponder>(show, nullptr, show);
        responder->place = {timelineToolboxWidth(), byDensity(119)};
        m_loader->load(*request, responder, item->code);
    }
}

// After another colour, the last picture stays until the new one has come.
void TimeLineDatasManager::setImage(const Ref<GridItemVO> &item, const Ref<Bitmap> &image) {
    // An answer can come after parseData or clear() has disposed its item, which must then be left
    // alone.
    if (!m_items.contains(item) || (item->image && !image)) return;
    item->image =
        image ? image : make<Bitmap>(AirConfiguratorCoreModel::of(*m_coreModel).getFallbackDefaultBmd());
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, item->code, item->image);
}

} // namespace b2c
