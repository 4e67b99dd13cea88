/*
 * Connects the garage's screen with its model. Registering asks for the saved cars, and the
 * model's events then fill the view and start the pictures. The view's signals go out as module
 * events or commands, and a finished deletion comes back to remove the tile. An opened car is
 * remembered in the model, so that the later answer for its address can be checked and, if it is
 * out of date, lead to the obsolescence pop-in.
 */
#include "configurator/b2c/garage/B2CMyGarageViewMediator.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/b2c/garage/LoadDeleteCommands.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"

namespace b2c {

using Self = B2CMyGarageViewMediator;

void B2CMyGarageViewMediator::onRegister() {
    MortiseSignalModuleMediator::onRegister();
    // The model sends its events during this call, so the listeners must be mapped before it.
    m_garage->getConfigs();
    dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
}

void B2CMyGarageViewMediator::mapListeners() {
    using E = GarageModelEvent;
    for (const QString &type : {E::GET_CONFIGS_COMPLETE, E::GET_CONFIGS_ERROR, E::SAVE_CONFIG_COMPLETE})
        addModuleListener(type, Handler{this, &Self::fill});
    addModuleListener(E::DELETE_CONFIG_COMPLETE, Handler{this, &Self::deleted});
    addModuleListener(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_RESULT,
                      Handler{this, &Self::answered});
    // Pictures are announced on the model's own bus, not to the modules.
    m_garage->contextBus()->addEventListener(AirImageLoadEvent::LOADED, Handler{this, &Self::showPicture});
}

void B2CMyGarageViewMediator::mapSignals() {
    m_view->loadConfigSignal.add(Handler{this, &Self::open});
    m_view->deleteConfigSignal.add(Handler{this, [this](int index) {
                                               dispatchToModules<GarageModelEvent>(
                                                   GarageModelEvent::DELETE_CONFIG, index);
                                           }});
    m_view->newConfigSignal.add(Handler{this, [this] {
                                            dispatchToModules(AirBrowseShortcut::browseToModule(
                                                AirModuleOrigin::CAR_FAMILIES_CHOOSER));
                                        }});
    m_view->selectSignal.add(
        Handler{this, [] { AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::GARAGE_SELECT_CONF); }});
}

void B2CMyGarageViewMediator::fill() {
    m_view->updateDatas(m_garage->listConfigs());
    m_view->setFull(m_garage->isFull());
    // Pictures carry a position in the list as it is now, so this copy is taken after the tiles
    // are made and before loading starts.
    m_awaitingPictures = m_view->items();
    m_garage->startLoadImages();
}

void B2CMyGarageViewMediator::showPicture(AirImageLoadEvent &event) {
    // If the first car has been deleted meanwhile, picture 2 still finds its own tile here, though
    // that now stands second. A deleted tile is skipped.
    const auto item = m_awaitingPictures.value(event.id.toInt());
    if (m_view->items().contains(item)) item->updateImage(event.bitmap);
}

void B2CMyGarageViewMediator::deleted(GarageModelEvent &event) {
    m_view->deleteItem(event.index);
    m_view->setFull(m_garage->isFull());
}

// Saving the car in progress may take a while, and this one may have to make room for it.
void B2CMyGarageViewMediator::open(int index) {
    const auto load = [this, car = m_garage->listConfigs().value(index)] {
        m_garage->configToLoad = car;
        dispatchToModules<GarageModelEvent>(GarageModelEvent::LOAD_CONFIG);
    };
    dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::ASK_TO_SAVE, Handler{this, load});
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_LOAD_GARAGE);
}

void B2CMyGarageViewMediator::answered(GetConfFromURIServiceEvent &event) {
    if (!m_garage->configToLoad || m_garage->configToLoad->uri != event.uri ||
        InitConfigurationUtil::isUpToDate(*event.dConfiguratorInfos))
        return;
    // Emptying configToLoad keeps a repeated answer from opening the pop-in again.
    m_garage->configToDelete = std::exchange(m_garage->configToLoad, std::nullopt);
    m_commands->execute<DisplayPopinObsolescenceCmd>();
}

} // namespace b2c
