/*
 * Turns the server's opening answer into the state that the rest of the configurator works on:
 * model, cart, request, cameras and price type. The price format is put right first, then the
 * model takes the answer, and the cart is filled before the request copies its codes. The
 * bookmarks and the price type live outside the model and are shared by the whole application.
 */
#include "configurator/common/core/model/InitConfigurationUtil.h"

#include "configurator/common/core/model/BookmarkCoreModel.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace common {

namespace {

template <class Object> void addCriteriaOf(const List<DCriterion> &target, const List<Object> &objects) {
    for (const auto &object : objects) target.addAll(object->criteria);
}

void fillCart(CartVO &cart, const DCart &from) {
    // Sorts extras by how they came in: what the visitor picked goes to its own list, an implied
    // extra is kept in cart.implied only when it is paid for, and an implied one that costs
    // nothing is dropped.
    const auto addExtras = [&](const List<DCriterion> &target, const List<DCriterion> &extras) {
        for (const auto &extra : extras)
            if (extra->state != DState::IMPLIED)
                target.add(extra);
            else if (CartVO::isPaidExtra(extra))
                cart.implied.add(extra);
    };
    if (from.equipmentLevel)
        cart.equipmentLevel = from.equipmentLevel->criteria.first().as<DEquipmentLevel>();
    if (from.motor) cart.motor = from.motor->criteria.first().as<DMotor>();
    addExtras(cart.options, from.options);
    addExtras(cart.packs, from.packs);
    cart.services.addAll(from.c2gServices);
    addCriteriaOf(cart.services, from.serviceContractObjects);
    addCriteriaOf(cart.technicalCriteria, from.technicalCriteria);
    for (const auto &kind : from.visualizations) addExtras(cart.visualizations, kind->criteria);
    addExtras(cart.visualizations, from.interiorCustomizations);
    addExtras(cart.visualizations, from.exteriorCustomizations);
    // Rental tariffs are split by state, as the implied ones belong with the other implied items;
    // cash tariffs below are taken whatever their state.
    for (const auto &service : from.serviceBaremeObjectsRental)
        for (const auto &tariff : ManagerHelper::getTariffs(*service))
            (tariff->state == DState::IMPLIED ? cart.implied : cart.serviceBaremeObjectsRental).add(tariff);
    for (const auto &service : from.serviceBaremeObjectsCash)
        cart.serviceBaremeObjectsCash.addAll(ManagerHelper::getTariffs(*service));
    cart.setFinanced(from.financed);
}

void normalise(DPriceFormatInfos &format) {
    // Only the first character is tested, and the whole separator is then replaced by one ordinary
    // space.
    if (format.thousandSeparator.startsWith(QChar::Nbsp)) format.thousandSeparator = u" "_s;
    if (format.decimalSeparator.isEmpty()) format.decimalSeparator = u","_s;
}

// A kind that the answer lacks keeps its cameras.
void setBookmarks(const DVisualInfos &visuals) {
    auto &bookmarks = BookmarkCoreModel::getInstance();
    const auto set = [](BookmarkCoreModel::Kind &kind, const Ref<DBookmark> &bookmark) {
        // A kind is replaced as a whole, set and cameras together, so the two never come from
        // different answers.
        if (bookmark && bookmark->bookmarks) kind = {bookmark->bookmarkSet, bookmark->bookmarks};
    };
    set(bookmarks.colors, visuals.colorBookmark);
    set(bookmarks.rims, visuals.rimBookmark);
    set(bookmarks.saddleries, visuals.saddleryBookmark);
    set(bookmarks.equipmentLevels, visuals.equipmentLevelBookmark);
    set(bookmarks.interior, visuals.interiorBookmark);
}

} // namespace

bool InitConfigurationUtil::isUpToDate(const DConfiguratorInfos &infos) {
    return infos.obsolescence != EnumObsolescence::OBSOLESCENCE_TYPE_3 &&
           infos.obsolescence != EnumObsolescence::OBSOLESCENCE_TYPE_4;
}

void InitConfigurationUtil::setConfiguration(const Ref<DConfiguratorInfos> &infos,
                                             ConfiguratorCoreModel &model, const QString &modelKey) {
    // Must come before setInitConfiguration, which hands this format on to PriceHelper. It changes
    // the answer's own record.
    normalise(*infos->pricingInfos->dPriceFormatInfos);
    model.menuItems = infos->menuItems;
    model.setInitConfiguration(infos);

    model.isBatteryOffered = false;
    // A new cart and a new request, not emptied old ones, so nothing chosen in the previous
    // configuration carries over.
    model.currentCart = make<CartVO>();
    model.currentConfiguration = ConfiguratorModelUtil::createEmptyConfiguration();
    // Replaces the key from the settings that createEmptyConfiguration has filled in, as the
    // opened model may be another one.
    model.currentConfiguration->modelKey = modelKey;
    if (infos->cart) {
        fillCart(*model.currentCart, *infos->cart);
        // Needs both the filled cart and the new request. Without a cart in the answer the
        // selection stays the empty list.
        model.takeSelectionFromCart();
    }

    if (infos->visualInfos) setBookmarks(*infos->visualInfos);
    // Kept twice: the model's copy is for reading, the request's copy goes back to the server.
    model.tarif = model.currentConfiguration->tarif = infos->modelInfos->tarif;
    model.tarifDate = infos->modelInfos->date;
    model.currentVCD = infos->vcd;
    // The link reopened the previous configuration and would be wrong for this one.
    model.link.clear();
    PriceHelper::currentPriceType = infos->pricingInfos->priceType;
    model.setupUniversesDescription(infos->universesDescription);
}

} // namespace common
