/*
 * Keeps one list object and its items in step with the criteria that a subclass supplies.
 * buildList() makes the items anew and starts their previews, then refreshData() sorts them into
 * available and forbidden ones by state. Prices, offers and pictures arrive later, in
 * updatePrices(), updateFinanceData() and the preview handlers, and are written into the same
 * items. The selected item is shown through a clone, so changes to the items reach it only when
 * copySelection() runs again. Offers are accepted only after prices, and configurationChanged()
 * takes both away.
 */
#include "configurator/b2c/equipmentmotor/ChooserListManager.h"

#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/model/Contrast.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ColorsHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

using Bundle = B2CEquipMotorBundleModel;
using Css = B2CEquipMotorCSSModel;

constexpr QRgb BUTTON_COLOR = 0x282828;
constexpr double PREVIEW_BYTES = 500; // a guess, for the queue's progress

QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }
QRgb modelColor() { return ConfiguratorVarsSingleton::getInstance().modelColor; }

} // namespace

// The text gets one parameter, the model's colour after Contrast has adapted it for text, written
// out as a string.
QString ChooserListManager::title(const QString &key) {
    return ConfiguratorBundleUtil::getString(key,
                                             {ColorsHelper::uintToString(Contrast::ofText(modelColor()))});
}

// The list

void ChooserListManager::buildList(bool withTechMentions) {
    // The list object is made once and filled again on later parses, so whoever holds it keeps the
    // current one.
    if (!m_list) m_list = make<ExpandContainerListVO>();
    m_list->titleText.style = Css::EXPAND_CONTAINER_LIST_TITLE;
    m_list->moreButtonColors = {BUTTON_COLOR, modelColor()};
    m_list->techMentionButtonAvailable = withTechMentions;
    m_allItems.clear();
    for (const auto &criterion : criteria()) m_allItems << makeItem(criterion);
    m_pricesReady = false;
    // This must be set before refreshData(), which does nothing without it.
    dataParsed = true;
    loadPreviews();
    refreshData();
}

ChooserListManager::Item ChooserListManager::makeItem(const Ref<DCriterion> &criterion) const {
    constexpr QRgb GREY = AirColorConst::GREY_DARK;
    const auto item = make<ExpandContainerListItemVO>();
    item->id = criterion->code;
    item->titleText = {criterion->name.toHtmlEscaped(), Css::EXPAND_CONTAINER_LIST_ITEM_TITLE,
                       AirColorConst::GREY_ULTRA_DARK};
    // Both price labels start empty; updatePrices() and updateFinanceData() fill them.
    item->priceText = {{}, Css::EXPAND_CONTAINER_LIST_ITEM_PRICE, modelColor()};
    item->monthPrice = {{}, Css::EXPAND_CONTAINER_LIST_ITEM_FINANCEMENT, GREY};
    item->legalsButton = {text(Bundle::BANNER_LEGALS_BUTTON), Css::EXPAND_CONTAINER_LEGALS_BUTTON, GREY};
    item->buttonText = text(Bundle::LIST_ITEM_SELECT_BUTTON);
    item->buttonColors = {BUTTON_COLOR, modelColor()};
    // The subclass comes last, so it can extend or replace what has been set above.
    describe(*item, criterion);
    return item;
}

ItemDetailDataVO ChooserListManager::detailLine(const QString &text) {
    return {MortiseAssetsManager::getInstance().getBitmapDataById(u"ExpandContainerListItemBullet"_s),
            {text.toHtmlEscaped(), Css::EXPAND_CONTAINER_LIST_ITEM_DETAIL, AirColorConst::GREY_DARK}};
}

// Available and forbidden items share the one list object, so asking for one half also changes
// what an earlier caller holds of the other.
Ref<ExpandContainerListVO> ChooserListManager::listOf(const ExpandContainerListVO::Items &items,
                                                      const QString &titleKey, const QString &buttonKey) {
    if (!m_list) return {};
    m_list->items = items;
    m_list->titleText.label = title(titleKey);
    m_list->moreButtonText = text(buttonKey);
    return m_list;
}

Ref<ExpandContainerListVO> ChooserListManager::getAvailableItems() {
    return listOf(m_available, texts().listTitle, texts().moreButton);
}

Ref<ExpandContainerListVO> ChooserListManager::getForbiddenItems() {
    // A chooser without a text of its own for the forbidden title falls back on the ordinary one.
    const bool hasOwnTitle = !ConfiguratorBundleUtil::isDefaultValue(text(texts().forbiddenListTitle));
    return listOf(m_forbidden, hasOwnTitle ? texts().forbiddenListTitle : texts().listTitle,
                  texts().moreButtonAlt);
}

// States

void ChooserListManager::configurationChanged() {
    m_financeData = nullptr;
    // This has to precede refreshData(), so that the clone made there shows the loading text in
    // place of a price. It also makes updateFinanceData() turn offers away until new prices are
    // in.
    m_pricesReady = false;
    for (const Item &item : m_allItems) {
        item->priceText.label.clear();
        item->monthPrice.label.clear();
        item->financeOffer = nullptr;
        item->promoAvailable = false;
    }
    refreshData();
}

void ChooserListManager::refreshData() {
    if (!dataParsed) return;
    readStates();
    // The states have been read by now, and chooseOnlyItem() relies on the available items they
    // give.
    m_browseModel->afterSlide(Handler{this, &ChooserListManager::chooseOnlyItem}); // it may bring a question
    dispatchParseComplete();
}

// Items keep the order of m_allItems in both halves. With one chosen, one free and one forbidden
// item, two are available, one is forbidden, and the button for more choice appears.
void ChooserListManager::readStates() {
    if (!dataParsed) return;
    m_available.clear();
    m_forbidden.clear();
    for (const Item &item : m_allItems) {
        // Each id was taken from criteria(), so the lookup finds its criterion as long as a change
        // of the criteria is followed by buildList().
        const DState state = m_selections->stateOf(*getCriterionByCode(item->id));
        item->selected = state == DState::CHOSEN || state == DState::IMPLIED;
        (state == DState::FORBIDDEN ? m_forbidden : m_available) << item;
    }
    m_list->moreChoiceVisible = !m_forbidden.isEmpty();
    copySelection();
}

// The banner shows the chosen item in styles of its own.
void ChooserListManager::copySelection() {
    if (!m_list) return;
    // Cleared first, so that hasSelection() is false when no item is selected.
    m_list->selectedItem = nullptr;
    for (const Item &item : m_allItems) {
        if (!item->selected) continue;
        // A clone, because the banner's styles and loading text must not show up on the item in
        // the list. Should several items be selected, the last one stays.
        const Item copy = m_list->selectedItem = item->clone();
        copy->priceText.style = Css::EXPAND_CONTAINER_BANNER_PRICE;
        copy->monthPrice.style = Css::EXPAND_CONTAINER_BANNER_FINANCEMENT;
        if (!m_pricesReady) copy->priceText.label = text(Bundle::BANNER_PRICE_LOADING);
        if (item->image) pictureOfSelection(item);
    }
}

// Only once: a choice that the server refuses, or answers as implied, never reaches the cart.
void ChooserListManager::chooseOnlyItem() {
    // The code is empty when there is no single choice or the cart has one already. That also
    // wipes the memory: with only A left, A is asked for once and not again, but after B has come
    // and gone A may be asked for anew.
    const QString code = m_available.size() == 1 && !isInCart() ? m_available.first()->id : QString();
    if (std::exchange(m_automaticChoice, code) == code || code.isEmpty()) return;
    contextBus()->dispatch<AirSelectCriterionEvent>(AirSelectCriterionEvent::SELECT,
                                                    getCriterionByCode(code));
}

// Prices and offers

void ChooserListManager::updatePrices(const Map<QString, DVCDPrice> &prices) {
    // The criteria get their prices first, since the labels below are made from them.
    // PRICES_UPDATED goes out before those labels are filled, so its listeners should read the
    // criteria rather than the items.
    for (const auto &criterion : criteria()) priceOf(*criterion) = prices.value(criterion->code);
    dispatch<ParseEvent>(ParseEvent::PRICES_UPDATED);
    // Set before copySelection(), which would otherwise put the loading text over the new price.
    m_pricesReady = true;
    const QString rent = FooterPriceDataModel::rentOf(*m_coreModel);
    for (const Item &item : m_allItems) {
        const QString price = PriceHelper::getItemPriceLabel(getCriterionByCode(item->id));
        item->priceText.label = price.isEmpty() ? price : text(Bundle::BANNER_PRICE_TITLE) + u' ' + price;
        // An item without a price shows no rent either.
        item->monthPrice.label = price.isEmpty() ? price : rent;
        item->promoAvailable = showsPromotionOf(prices.value(item->id));
    }
    copySelection();
    dispatchPriceReady();
}

void ChooserListManager::updateFinanceData(const Map<QString, FinanceOffer> &offers) {
    if (!offers || !m_pricesReady) return; // or they belong to prices that have gone
    m_financeData = offers;
    dispatch<ParseEvent>(ParseEvent::FINANCE_DATA_UPDATED);
    const QString rent = FooterPriceDataModel::rentOf(*m_coreModel); // comes on top of either price
    for (const Item &item : m_allItems) {
        const QString payment = getItemFinanceData(*getCriterionByCode(item->id));
        // Without a payment the item keeps the month label that updatePrices() gave it.
        if (payment.isEmpty()) continue;
        item->financeOffer = offers.value(item->id);
        item->monthPrice.label =
            ConfiguratorBundleUtil::getString(Bundle::BANNER_MONTH_PRICE_TITLE, {payment.toHtmlEscaped()});
        // With both a payment and a rent the label has two lines, the payment above; without a
        // rent it is the payment alone.
        if (!rent.isEmpty()) item->monthPrice.label += u"<br/>"_s + rent;
    }
    // The clone is renewed before the event, so listeners that redraw the banner find the offer in
    // it.
    copySelection();
    dispatchFinancementReady();
}

QString ChooserListManager::getItemFinanceData(const DCriterion &criterion) const {
    const auto offer = m_financeData.value(criterion.code);
    return offer ? PriceHelper::getFinancementPrice(offer->monthlyPayment, offer->currency) : QString();
}

Ref<FinanceLegalMentions> ChooserListManager::getLegalMentionsData(const DCriterion &criterion) const {
    const auto offer = m_financeData.value(criterion.code);
    return offer ? offer->legalMentions : nullptr;
}

// Keyed by criterion code; criteria without a price are left out rather than entered empty.
Map<QString, DFinancialOfferParameters> ChooserListManager::getCriterionMapCodesPrices() const {
    const auto parameters = Map<QString, DFinancialOfferParameters>::of();
    for (const auto &criterion : criteria())
        if (const auto price = priceOf(*criterion))
            parameters.put(criterion->code, price->financialOfferParameters);
    return parameters;
}

// Previews

void ChooserListManager::loadPreviews(bool isCarNew) {
    // The former queue is given up first, so that two of them never run for the same items.
    endPreviews();
    const auto responder = make<MortiseResponder>(Handler{this, &ChooserListManager::previewLoaded}, nullptr,
                                                  Handler{this, &ChooserListManager::previewFailed});
    m_previewQueue = m_loader->createQueue();
    for (const Item &item : m_allItems) {
        // For a new car the items with a picture are loaded again too, and keep the former picture
        // until the new one arrives.
        if (item->image && !isCarNew) continue;
        if (const auto request = ImageURLRequestHelper::getURLRequestByCriterion(
                getCriterionByCode(item->id), previewSize(), {ThumbnailLook::CONTEXT_NEXIL}))
            m_loader->append(*m_previewQueue, *request, responder, item->id, PREVIEW_BYTES);
        else
            item->standIn = standIn();
    }
    m_loader->startQueue(*m_previewQueue);
}

void ChooserListManager::previewLoaded(const Ref<MortiseLoaderResult> &result) {
    // The item's id was passed to the loader as the request's id, which is how the result finds
    // its way back.
    for (const Item &item : m_allItems)
        if (item->id == result->id) item->image = result->content->bitmapData();
    // The clone needs the new picture too, and for a selected motor this also stores it in the
    // cache.
    copySelection();
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, result->id, result->content);
}

void ChooserListManager::previewFailed(const Ref<MortiseLoaderResult> &result) {
    for (const Item &item : m_allItems)
        if (item->id == result->id) item->standIn = standIn();
    // LOADED is sent without a bitmap here; ChooserMediator::itemImageLoaded() takes that as no
    // picture.
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, result->id);
}

void ChooserListManager::endPreviews() {
    // The queue's number is cleared as it is taken, so a second call does nothing.
    if (const auto queue = std::exchange(m_previewQueue, {})) m_loader->disposeQueue(*queue);
}

void ChooserListManager::dispose() {
    // The queue goes before the items that its results would be written into.
    endPreviews();
    m_list = nullptr;
    m_allItems = m_available = m_forbidden = {};
    AbstractCoreManager::dispose();
}

} // namespace b2c
