/*
 * Connects the home view and its footer to the models and to the events that bring the car. At its
 * first registration the home mediator fills the view and then asks for the car's configuration by
 * uri or, without one, by key. showCar decides from the answer whether the title and the configure
 * button appear or the invitation to touch ends. Pictures come independently and go through
 * picturesCame, which copes with either order. The footer mediator shows its leads at the first
 * announcement, or after its own patience has run out, and renews them later.
 */
#include "configurator/b2c/home/HomeMediators.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/home/HomeEvents.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

// The screen

void B2CHomeMediator::onRegister() {
    // A view that has been filled before is registered again without a second set of children and
    // without a second question.
    if (m_view->isReady()) return MortiseSignalModuleMediator::onRegister();
    m_view->setReady(true);
    m_view->addExternalVisualizationModule();
    m_view->addTitle(m_model->titleText(false), m_model->titleText(true));
    m_view->addHelpButton();
    m_view->addAppInfoButton();
    m_view->validate();
    // Registers before askForConfiguration() below, so that an answer which comes at once finds
    // the mediator listening.
    MortiseSignalModuleMediator::onRegister();

    const auto &assets = MortiseAssetsManager::getInstance();
    const auto &title = m_view->title();
    // The place hangs on the title, which therefore has to be added and validated first: with the
    // title at y 100 and 80 high, the help sits at 180 plus byHeight(50).
    m_helpModel->updateHelpVO(B2CHomeHelpModel::HOME_VISU,
                              {.position = QPointF(assets.stageWidth() - byWidth(212),
                                                   title->y() + title->height() + byHeight(50))});
    askForConfiguration();
}

// Until home is ready a picture of the step before shows, which is drawn with the steps' footer in its place.
void B2CHomeMediator::freeStepFooter() {
    dispatchToModules<FooterPriceModuleEvent>(FooterPriceModuleEvent::HIDE_FOOTER_PRICE);
    dispatchToModules<FooterPriceModuleEvent>(FooterPriceModuleEvent::UNPIN_FOOTER, false);
}

void B2CHomeMediator::mapListeners() {
    addModuleListener(AirBrowseEvent::GET_MODULE_BITMAP_DATA_IN,
                      Handler{this, &B2CHomeMediator::freeStepFooter});
    addModuleListener(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_RESULT,
                      Handler{this, [this](GetConfFromURIServiceEvent &event) {
                                  // Answers for other cars arrive under the same event type, so
                                  // the uri decides whether this one concerns the home screen.
                                  if (m_model->isOwnLink(event.uri)) showCar(event.dConfiguratorInfos);
                              }});
    addModuleListener(
        GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_FAULT, // the settings name it too
        Handler{this, [this](GetConfFromURIServiceEvent &event) {
                    // A fault counts as an answer without a configuration: showCar(nullptr) still
                    // brings the title and, where the settings give a way in, the button.
                    if (m_model->isOwnLink(event.uri)) showCar(nullptr);
                }});
    addModuleListener(AirImagesVisualizationEvent::VISUALIZATION_TOUCH_BEGIN,
                      Handler{this, &B2CHomeMediator::carTouched});
    using Images = AirImagesVisualizationEvent;
    // Success and failure share one handler, because it looks at the state of the images model and
    // not at the event.
    for (const QString &type : {Images::EXTERNAL_IMAGE_RESULT, Images::EXTERNAL_IMAGES_COMPLETE,
                                Images::EXTERNAL_FROM_URI_CALL_FAIL, Images::EXTERNAL_EMBEDDED_FAIL})
        addModuleListener(type, Handler{this, &B2CHomeMediator::picturesCame});
    // Lifts the freeze that configureClicked sets, for a visitor who stays on the home screen
    // after all.
    addContextListener(
        HomeEvent::ENABLE_IMAGES_BATCH,
        Handler{this, [this] { m_view->externalModule()->setDisableUpdateImageBatch(false); }});
}

void B2CHomeMediator::mapSignals() {
    m_view->configButtonClickedSignal().add(Handler{this, &B2CHomeMediator::configureClicked});
    m_view->showAppInfoIconSignal().add(
        Handler{this, [] { AirAnalyticsHelper::trackEvent(AnalyticsEvents::INFORMATION_DISPLAY_ICON); }});
    m_view->showAppInfoSignal().add(Handler{this, &B2CHomeMediator::showAppInfo});
}

// Asks quietly: the answer neither becomes the configuration in progress nor opens anything.
void B2CHomeMediator::askForConfiguration() {
    const QString uri = m_config->getHomeVo()->uri;
    if (!uri.isEmpty()) {
        // The flags are cleared before the question goes out, so that they already hold when the
        // answer is handled.
        m_state->displayPopinConfigInfoURI = m_state->setupConfigFromURI =
            m_state->browseToFirstScreenURIFault = false;
        dispatchToModules<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI,
                                                      uri);
        return;
    }
    // Without a uri no answer would lead to showCar, so it is called here with null. The footer is
    // then built from a stored configuration, or the key is asked for first.
    showCar(nullptr);
    dispatch<HomeEvent>(AirConfiguratorCoreModel::of(*m_coreModel).initConfigurationHome
                            ? HomeEvent::BUILD_FOOTER
                            : HomeEvent::GET_CONFIGURATION_FROM_KEY);
}

void B2CHomeMediator::showCar(const Ref<DConfiguratorInfos> &infos) {
    const auto age = infos ? infos->obsolescence : EnumObsolescence();
    // These two types return before the title and the button are made. With m_isInviting off,
    // inviteTouch withdraws an invitation already given, and carTouched does nothing as long as
    // there is no button.
    if (age == EnumObsolescence::OBSOLESCENCE_TYPE_3 || age == EnumObsolescence::OBSOLESCENCE_TYPE_4) {
        m_isInviting = false;
        return inviteTouch();
    }
    m_view->showTitle();
    const auto &home = *m_config->getHomeVo();
    // With neither uri nor link the button would lead nowhere, as OpenVehicleConfigurationCommand
    // has nothing to open.
    if (home.uri.isEmpty() && home.link.isEmpty()) return;
    m_view->addConfigureButton(m_model->configureButtonText());
    if (DeviceProfile::current().isPhone) m_view->showConfigureButton(); // nothing invites the touch there
    // The pictures may have come before the button existed, when picturesCame could not show it;
    // this call makes up for that.
    picturesCame();
}

// The way into a configuration doesn't wait for a touch that nothing invites. After a start that failed it is
// not offered: the car would open without pictures.
void B2CHomeMediator::picturesCame() {
    inviteTouch();
    if (m_view->configureButton() && m_images->standsStill() && !Const::homeOfflineMode)
        m_view->showConfigureButton();
}

void B2CHomeMediator::configureClicked() {
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::HOME_CONFIGURE_SUGGESTED_MODEL);
    // Freezing and opening both wait inside the handler that goes along with ASK_TO_SAVE. Until it
    // is called, the turntable stays free and no car is opened.
    const auto open = [this] {
        m_view->externalModule()->setDisableUpdateImageBatch(true);
        dispatch<HomeEvent>(HomeEvent::OPEN_VEHICLE_CONFIGURATION);
    };
    dispatchToModules<LeaveConfigurationEvent>(LeaveConfigurationEvent::ASK_TO_SAVE, Handler{this, open});
}

void B2CHomeMediator::carTouched() {
    // The order of the two tests matters: a touch before the button exists stops at the first and
    // leaves m_isTouched false, so the first touch after that still counts. Later touches read
    // true and return.
    if (!m_view->configureButton() || std::exchange(m_isTouched, true)) return;
    m_view->showConfigureButton();
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::HOME_EXTERNAL_VISU_MOVE);
    // Has to come before inviteTouch, which works out the new state from this flag; the other way
    // round the help would stay enabled.
    m_isInviting = false;
    inviteTouch();
    dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, B2CHomeHelpModel::HOME_BUTTON_CONF);
}

void B2CHomeMediator::inviteTouch() {
    const bool invited = m_isInviting && m_images->canBeTurned();
    // Acts on a change alone: false to true enables the help and displays it, true to false
    // disables it, and an equal state returns. So picturesCame can call this for each result
    // without displaying the help again.
    if (std::exchange(m_isInvited, invited) == invited) return;
    m_helpModel->updateHelpVO(B2CHomeHelpModel::HOME_VISU, {.enabled = invited});
    if (invited) dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, B2CHomeHelpModel::HOME_VISU);
}

void B2CHomeMediator::showAppInfo() {
    dispatchToModules<PopinAppInfoEvent>(PopinAppInfoEvent::OPEN_POPIN_APP_INFO, m_appInfo->appInfos());
}

// The footer

// Some leads depend on what the server knows of the car on show. They come late where it is slow: the way
// into the range and the other leads don't wait for them.
void B2CHomeFooterMediator::mapListeners() {
    constexpr double patience = 1000; // milliseconds
    // An answer after 300 ms shows the footer and drops this token. If none has come after 1000
    // ms, BUILD_FOOTER brings the footer with what is known, and an answer at 1400 ms then renews
    // its leads.
    m_impatience =
        Clock::after(patience, Handler{this, [this] { dispatch<HomeEvent>(HomeEvent::BUILD_FOOTER); }});
    addContextListener(HomeEvent::SHOW_OPEN_CONFIGURATION_BUTTON,
                       Handler{this, &B2CHomeFooterMediator::showFooter});
}

void B2CHomeFooterMediator::mapSignals() {
    m_view->newConfigurationSignal().add(Handler{this, [this] {
                                                     AirAnalyticsHelper::trackEvent(
                                                         AnalyticsEvents::HOME_NEW_CONFIGURATION);
                                                     dispatch<HomeEvent>(HomeEvent::OPEN_NEW_CONFIGURATION);
                                                 }});
}

void B2CHomeFooterMediator::showFooter() {
    // Whichever comes first, the answer or the clock, ends the wait.
    m_impatience = nullptr;
    if (!m_view->isVisible()) {
        // Later calls go to renewLeads instead, and the tooltip list and the bar are told only if
        // it returns true.
        m_view->showFooter(*m_model, ConfiguratorBundleUtil::getString(u"nexil.b2c.home.start-new"_s));
    } else if (m_view->renewLeads(*m_model)) {
        dispatch<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE);
        dispatch<CommonFooterModelEvent>(CommonFooterModelEvent::HORIZONTAL_BAR_MODEL_UPDATED);
    }

    const auto &wrapper = m_view->wrapper();
    const auto &button = wrapper->button();
    const double above = byHeight(20);
    // Worked out again at each call, after the leads, since the button's place is read from the
    // view. With the wrapper at x 100 and the button at x 30 and 90 wide, the help points to 100 +
    // 30 + 30 = 160.
    m_helpModel->updateHelpVO(B2CHomeHelpModel::HOME_BUTTON_CONF,
                              {.position = QPointF(wrapper->x() + button->x() + button->width() / 3,
                                                   wrapper->y() + button->y() - above)});
}

} // namespace b2c
