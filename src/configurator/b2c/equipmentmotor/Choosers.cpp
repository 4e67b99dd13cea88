/*
 * Connects each chooser's banner with its model and manager. A click on an item sends the
 * selection and locks the banner; the new states then arrive as a parse event, and refresh()
 * brings the list up to date. A closed banner is updated at once, while an open one is first
 * closed and gets its list when the animation is over, with m_waitForUpdate bridging the gap. Once
 * a level is selected the motors' prices are requested, and once a motor is selected the levels'
 * prices.
 */
#include "configurator/b2c/equipmentmotor/Choosers.h"

#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/b2c/footer/PromoPopinEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"

namespace b2c {

namespace {
// In seconds, so that the new selection can be seen for a moment before the banner closes.
constexpr double CLOSE_DELAY = 0.2;
constexpr double ALPHA_WITHOUT_LIST = 0.5;
} // namespace

// The view

void ChooserView::created() {
    MortiseSprite::created();
    addChild(m_banner);
}

// Closing always works, but opening needs a list with at least one item.
void ChooserView::toggle() {
    const auto list = m_banner->vo()->listVo;
    if (m_banner->isOpen())
        close();
    else if (list && !list->items.isEmpty())
        m_banner->open();
}

void ChooserView::closeAfter(double seconds) { delayedCall(seconds, Handler{this, &ChooserView::close}); }

// The result tells the caller whether the key was used up here.
bool ChooserView::takeBackKey() {
    const bool wasOpen = m_banner->isOpen();
    if (wasOpen) close();
    return wasOpen;
}

void ChooserView::close() {
    // A delayed close that is still pending is dropped, or it would shut a banner that has been
    // opened again in the meantime.
    cancelDelayedCall(Handler{this, &ChooserView::close});
    m_banner->close();
}

// What both mediators do

void ChooserMediator::onRegister() {
    MortiseSignalModuleMediator::onRegister();
    const auto content = model().bannerVo();
    // Dimmed while there is no list; refresh() restores the full opacity.
    m_view->setAlpha(content->listVo ? 1 : ALPHA_WITHOUT_LIST);
    banner().init(ChooserModel::bannerWidth(), ChooserModel::bannerHeigth(), content);
}

void ChooserMediator::mapListeners() {
    model().manager().addEventListener(AirImageLoadEvent::LOADED,
                                       Handler{this, &ChooserMediator::itemImageLoaded});
    // Whatever becomes of a pick, a refusal of the server too, it ends in one of these.
    for (const QString &type :
         {AirSelectCriterionEvent::CANCEL_CONFLICT, ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT})
        addModuleListener(type, Handler{this, &ChooserMediator::selectionEnded});
}

void ChooserMediator::listenToPrices(const QStringList &types) {
    // The managers renew the selected item's clone before they send these events, so the banner
    // only has to draw the prices again.
    for (const QString &type : types)
        model().manager().addEventListener(type, Handler{this, [this] { banner().updatePrices(); }});
}

void ChooserMediator::mapSignals() {
    banner().bannerClickedSignal().add(Handler{m_view.ref(), &ChooserView::toggle});
    banner().closeClickedSignal().add(Handler{m_view.ref(), &ChooserView::toggle});
    banner().moreChoiceClickedSignal().add(Handler{this, &ChooserMediator::swapList});
    banner().itemSelectedSignal().add(Handler{this, &ChooserMediator::pick});
    // The second half of refresh() for an open banner: the list is exchanged only after the
    // closing animation, not under the user's eyes.
    banner().animCompleteSignal().add(Handler{this, [this] {
                                                  if (m_waitForUpdate && !banner().isOpen()) updateList();
                                              }});
    banner().legalsClickedSignal().add(Handler{this, [this](const Ref<FinanceOffer> &offer) {
                                                   if (offer)
                                                       dispatchToModules<PopinFinanceLegalsEvent>(
                                                           PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN,
                                                           offer);
                                               }});
}

void ChooserMediator::pick(const Item &item) {
    // Locked against a second pick until selectionEnded() or updateList() unlocks it.
    banner().setEnabled(false);
    dispatch<AirSelectCriterionEvent>(AirSelectCriterionEvent::SELECT,
                                      model().manager().getCriterionByCode(item->id));
    // The states are read after the event has gone out, so that they can reflect the pick.
    model().manager().readStates(); // it shows at once
    showSelection();
}

void ChooserMediator::selectionEnded() {
    // The banner is about to close and updateList() will unlock it then; doing so now would let
    // the user pick from the outdated list.
    if (m_waitForUpdate) return;
    model().manager().readStates(); // a pick that came to nothing isn't chosen
    showSelection();
    banner().setEnabled(true);
}

void ChooserMediator::showSelection() { banner().setSelected(model().manager().hasSelection()); }

void ChooserMediator::refresh() {
    m_view->setAlpha(1);
    // After a pick in an open banner this is true: the selection is shown, the banner closes 0.2
    // seconds later, and updateList() runs when the animation ends. A closed banner takes the
    // short way.
    m_waitForUpdate = banner().isOpen();
    if (!m_waitForUpdate) return updateList();
    showSelection();
    m_view->closeAfter(CLOSE_DELAY);
}

void ChooserMediator::updateList() {
    // Cleared here, so that the end of a later animation doesn't update the list a second time.
    m_waitForUpdate = false;
    banner().setEnabled(true);
    banner().updateList(model().availableItemList());
    // Without a selection there is nothing to price the other chooser's entries against.
    if (model().manager().hasSelection()) requestOtherPrices();
}

void ChooserMediator::swapList() {
    // The list's state has to be read before either half is fetched, because fetching overwrites
    // it in the same object.
    const bool showsAvailable = banner().vo()->listVo->state == ChooserModel::LIST_SATE_AVAILABLE;
    banner().updateList(showsAvailable ? model().forbiddenItemList() : model().availableItemList());
}

// Without a picture it tells that none can come.
void ChooserMediator::itemImageLoaded(AirImageLoadEvent &event) {
    const auto image = event.bitmap ? event.bitmap->bitmapData() : nullptr;
    banner().updateImageforItem(event.id, image);
    const auto content = banner().vo();
    // The banner's own picture follows only the chosen item, and only where the model leaves
    // imageAutoUpdate on.
    if (const Item chosen = content->selectedItem();
        chosen && chosen->id == event.id && content->imageAutoUpdate)
        banner().updateImage(image);
}

// The levels

void B2CEquipmentMediator::onRegister() {
    ChooserMediator::onRegister();
    // A list that is here already was parsed before this mediator could listen, so no refresh()
    // would ask for the picture.
    if (model().bannerVo()->listVo) dispatch<EquipmentEvent>(EquipmentEvent::RELOAD_IMAGE);
}

void B2CEquipmentMediator::mapListeners() {
    ChooserMediator::mapListeners();
    listenToPrices({EquipmentEvent::PRICE_READY, EquipmentEvent::FINANCEMENT_READY});
    addContextListener(ParseEquipmentsDataEvent::PARSE_EQUIP_RESULT,
                       Handler{this, &B2CEquipmentMediator::refresh});
    // After a removal the lists have their new states before the version is the new one.
    addModuleListener(VCDChangeEvent::SUGGESTION_CHANGE_EVENT,
                      Handler{this, [this] { dispatch<EquipmentEvent>(EquipmentEvent::RELOAD_IMAGE); }});
    addContextListener(B2CEquipmentImageEvent::LOADED,
                       Handler{this, [this](AirImageLoadEvent &event) {
                                   // reloadBannerImage() sends the car's outline when loading
                                   // fails, so a picture is expected here in either case.
                                   banner().updateImage(event.bitmap->bitmapData());
                               }});
}

void B2CEquipmentMediator::mapSignals() {
    ChooserMediator::mapSignals();
    banner().itemClickedPromoSignal().add(Handler{this, &B2CEquipmentMediator::showPromotion});
}

void B2CEquipmentMediator::pick(const Item &item) {
    // The reset goes out before the selection, so it can't undo anything that the selection brings
    // about.
    dispatch<EquipmentFinanceResetEvent>(EquipmentFinanceResetEvent::RESET);
    ChooserMediator::pick(item);
}

void B2CEquipmentMediator::refresh() {
    ChooserMediator::refresh();
    // Asked for on each refresh, since B2CEquipModel::reloadBannerImage() passes over a version
    // that it has already noted.
    dispatch<EquipmentEvent>(EquipmentEvent::RELOAD_IMAGE);
}

// A selected level changes what the motors cost, so the codes sent are those of the other chooser.
void B2CEquipmentMediator::requestOtherPrices() {
    dispatch<GetMotorsCalculatedPricesEvent>(GetMotorsCalculatedPricesEvent::GET_MOTOR_PRICE_EVENT,
                                             m_stepModel->configuration(),
                                             m_stepModel->motorModel().manager().getCriterionCodes());
}

void B2CEquipmentMediator::showPromotion(const Item &item) {
    // The item carries only display texts; the price and the unescaped name come from the level
    // with its code.
    const auto level = model().manager().getEquipmentByCode(item->id);
    dispatch<PromoPopinEvent>(PromoPopinEvent::OPEN_POPIN_PROMO, level->dvcdPrice, level->name);
}

// The motors

void B2CMotorsMediator::mapListeners() {
    ChooserMediator::mapListeners();
    listenToPrices({MotorEvent::PRICE_READY, MotorEvent::FINANCEMENT_READY});
    addContextListener(ParseMotorsDataEvent::PARSE_MOTORS_RESULT, Handler{this, &B2CMotorsMediator::refresh});
}

// Both ways through refresh() end here, the immediate one and the one after closing, so the
// drawing is reset in either case.
void B2CMotorsMediator::updateList() {
    banner().updateImage(model().manager().standIn()); // unless the chosen motor has a picture
    ChooserMediator::updateList();
}

// The counterpart of the levels' request: a selected motor asks for the prices of the levels.
void B2CMotorsMediator::requestOtherPrices() {
    dispatch<GetEquipmentsCalculatedPricesEvent>(GetEquipmentsCalculatedPricesEvent::GET_EQUIP_PRICE_EVENT,
                                                 m_stepModel->configuration(),
                                                 m_stepModel->equipmentModel().manager().getCriterionCodes());
}

} // namespace b2c
