/*
 * Joins the view of the range to the picture model, the prices and the rest of the application. It
 * fills the view on registration, then reports the module ready when the first pictures are done
 * or when patience runs out, whichever is first. Prices are asked for only after the entry
 * animation. A tap locks the screen on one tile, asks whether the present configuration may be
 * left, and then either opens the model or gives the choice back.
 */
#include "configurator/b2c/range/B2CCarChooserViewMediator.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/range/RangeEvents.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

constexpr double PATIENCE = 700; // milliseconds: then the names come, and the pictures follow

void B2CCarChooserViewMediator::onRegister() {
    MortiseSignalModuleMediator::onRegister();
    const QString legals = ConfiguratorBundleUtil::getString(u"nexil.b2c.range.legal.mention"_s);
    // A default value or mere blanks count as no text, and the view then makes no button.
    const bool hasNone = ConfiguratorBundleUtil::isDefaultValue(legals) || legals.trimmed().isEmpty();
    m_view->updateDatas(m_model->listItemsVo(), hasNone ? std::nullopt : std::optional(legals));
    // Prices already known appear at once, without waiting for the delegate. The tiles must exist
    // by now, hence after updateDatas.
    for (const auto &[model, price] : m_known->byModel.asKeyValueRange()) m_view->showPrice(model, price);
    if (DeviceProfile::current().isDesktop() && m_config->isHeadingActiveById(AirHeadingConst::PREFS_MODULE))
        m_view->addSettingsButton();
    m_patience = Clock::after(PATIENCE, Handler{this, &B2CCarChooserViewMediator::reportReady});
}

void B2CCarChooserViewMediator::mapListeners() {
    // The event's id is the tile's index written as text.
    addContextListener(AirImageLoadEvent::LOADED, Handler{this, [this](AirImageLoadEvent &event) {
                                                              m_view->updateItem(event.id.toInt());
                                                          }});
    addContextListener(AirImageLoadEvent::QUEUE_COMPLETE,
                       Handler{this, &B2CCarChooserViewMediator::reportReady});
    addContextListener(AirImageLoadEvent::ALL_QUEUE_COMPLETE, Handler{this, [this] { m_view->cacheGrid(); }});
    addModuleListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                      Handler{this, &B2CCarChooserViewMediator::loadPrices});
    // This can arrive with nothing chosen, and takeChoiceBack needs a tile.
    addModuleListener(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_GIVEN_UP,
                      Handler{this, [this] {
                                  if (m_chosen) takeChoiceBack();
                              }});
}

void B2CCarChooserViewMediator::mapSignals() {
    using E = B2CCarChooserEvent;
    m_view->clickSignal.add(Handler{this, &B2CCarChooserViewMediator::tileTapped});
    m_prices->priceSignal.add(Handler{m_view.ref(), &B2CCarChooserView::showPrice});
    m_view->legalsClickSignal.add(Handler{this, [this] { dispatch<E>(E::OPEN_LEGALS); }});
    m_view->openSettingsSignal.add(Handler{this, [this] { dispatch<E>(E::OPEN_SETTINGS); }});
}

// Once: a later report would take away the busy sign of a model that is being opened.
void B2CCarChooserViewMediator::reportReady() {
    if (std::exchange(m_patience, nullptr)) dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
}

// Does nothing while a model is chosen, so an animation that ends after a tap starts no price
// requests.
void B2CCarChooserViewMediator::loadPrices() {
    if (!m_chosen) m_prices->load(m_view->models());
}

// The choice is stored before the question is sent, so that either answer finds its tile and
// further taps are ignored meanwhile.
void B2CCarChooserViewMediator::tileTapped(Ref<B2CChooserGridItem> tile) {
    if (m_chosen) return;
    m_chosen = tile;
    tile->select();
    m_prices->load({}); // the server is for the chosen model now
    dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::ASK_TO_SAVE,
                                               Handler{this, &B2CCarChooserViewMediator::openChosenModel},
                                               Handler{this, &B2CCarChooserViewMediator::takeChoiceBack});
}

// The choice stays set after this, which keeps the screen locked until the opening is given up.
void B2CCarChooserViewMediator::openChosenModel() {
    const auto model = m_chosen->vo();
    dispatch<CarChooserModelEvent>(CarChooserModelEvent::SELECT_MODEL, model->key, model->color,
                                   model->label);
}

// Needs a chosen tile. It is cleared before loadPrices, which would otherwise return without
// asking.
void B2CCarChooserViewMediator::takeChoiceBack() {
    std::exchange(m_chosen, nullptr)->unselect();
    loadPrices();
}

} // namespace b2c
