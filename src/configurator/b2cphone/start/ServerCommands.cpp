/*
 * Leads the start from the loaded settings to the first screen as a chain of commands, each of
 * which sends the event or makes the request that brings on the next. The way runs from the
 * version through the platform status and the service addresses to the configuration, and it may
 * wait at a pop-in or for settings. Three flags outlive the single commands: isStarting marks a
 * start under way, homeOfflineMode one that failed, and isRetryDue allows one more fetch of the
 * settings. A failure ends in ErrorBootServiceCommand, which sets the last two for the next
 * attempt.
 */
#include "configurator/b2cphone/start/ServerCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/WayOut.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirCountriesXmlManager.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/air/visualization/VistrelUrlManager.h"
#include "configurator/b2cphone/start/AirAppStartupCommand.h"
#include "configurator/b2cphone/start/StartLanguage.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/device/DeviceProfile.h"

namespace b2cphone {

void AppSettingsCompleteCommand::execute() {
    m_history->init(AirModuleOrigin::B2C_HOME);
    // Key handling is set up on Android alone, with the stage that the assets manager holds.
    if (DeviceProfile::current().isAndroid()) m_buttons->init(MortiseAssetsManager::getInstance().stage());
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::LOAD_VERSIONING);
}

// The version

void AppLoadVersionningCommand::execute() {
    // Until this is cleared, ServerSettingsService::renewHome() puts off its change of home. Both
    // ends of the start clear it, the good one and the failed one.
    m_stateModel->isStarting = true;
    // With the check switched off, the version and the platform status are both skipped.
    if (AirConfiguratorCoreModel::of(*m_coreModel).versioningEnabled)
        m_service->loadVersionProperties();
    else
        dispatch<AirUrlServicesEvent>(AirUrlServicesEvent::GET_URL_SERVICES);
}

void LoadVersionningCompleteCommand::execute() {
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_APP_VERSION,
                                   AirConfiguratorCoreModel::of(*m_coreModel).versioning);
    dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS);
}

void AirGetPlatformStatusCommand::execute() {
    // Set again because a restart comes in here and has not passed AppLoadVersionningCommand.
    m_stateModel->isStarting = true;
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    const QString &version = AirConfiguratorCoreModel::of(*m_coreModel).versioning;
    // Without a version there is nothing to ask the status for, so the start goes straight to the
    // services.
    if (version.isEmpty()) return dispatch<AirUrlServicesEvent>(AirUrlServicesEvent::GET_URL_SERVICES);
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::LAUNCHVERSION, version);
    m_delegate->getPlatformStatus(version);
}

// Works as a pair with then(): an answer given on home disables the application layer, and the
// next question has to enable it again. A visitor who is not forgotten gets a renewed home under
// the question instead.
void StartQuestionCommand::ask(const Ref<AirPopInVO> &question) {
    if (!m_visitor->isForgotten())
        m_browseModel->renewModule(AirModuleOrigin::B2C_HOME);
    else if (m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_HOME)
        m_view->setApplicationLayerEnabled(true); // a second question: one veil is enough
    show(question);
}

// The start ends on a new home: what somebody did on this one meanwhile would be lost.
Callback<> StartQuestionCommand::then(const Action &goOn) {
    // The screen is looked up when the answer comes, not when the question is put, as the visitor
    // may have moved on meanwhile. In another module the layer stays enabled.
    return answer([this, goOn] {
        if (m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_HOME)
            m_view->setApplicationLayerEnabled(false);
        goOn();
    });
}

// The key is added to a fixed stem: "title" reads nexil.application.popin.upgrade.title.
static QString upgradeText(const char *key) {
    return ConfiguratorBundleUtil::getString(u"nexil.application.popin.upgrade."_s + QLatin1String(key));
}

static Ref<AirPopInControlsVO> upgradeButton(const QString &type, const char *key, const Callback<> &action) {
    const QRgb color =
        type == AirPopInControlsVO::CONFIRM ? AirColorConst::YELLOW : AirColorConst::GREY_MEDIUM;
    return make<AirPopInControlsVO>(type, upgradeText(key), color, action);
}

// An up-to-date application goes on without a question. Out of date offers the upgrade alone,
// compliant offers upgrade or continue, and any other status shows its bare name with a continue
// button. Each button leads to goOn() in the end, so the start does not stop here for good.
void AirGetPlatformStatusResultCommand::execute() {
    const PlatformStatus status = m_event->result;
    if (status == PlatformStatus::UP_TO_DATE) return goOn();

    const auto popin = make<AirPopInVO>();
    popin->title = upgradeText("title");
    popin->message = status.name();
    // The lambda needs this->, because the local variable hides the method of the same name; the
    // same holds for goOn below.
    const auto upgrade =
        upgradeButton(AirPopInControlsVO::CONFIRM, "confirm", then([this] { this->upgrade(); }));
    if (status == PlatformStatus::OUT_OF_DATE) {
        popin->message = message("outOfDateMessage");
        popin->controls = {upgrade};
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             AirAnalyticsPages::VERSION_PROBLEM);
        // Leaves before the background click is set up, so this question gets no way on beside its
        // button.
        return ask(popin);
    }

    const Callback<> goOn = then([this] { this->goOn(); });
    popin->backgroundCancelEnabled = true;
    // A tap beside the pop-in counts as "continue": both use the same callback.
    popin->callbackBackgroundClick = goOn;
    if (status == PlatformStatus::COMPLIANT) {
        popin->message = message("compliantMessage");
        popin->controls = {upgrade, upgradeButton(AirPopInControlsVO::CANCEL, "continue", goOn)};
    } else {
        popin->controls = {upgradeButton(AirPopInControlsVO::CONFIRM, "continue", goOn)};
    }
    ask(popin);
}

// The property "versioning" is itself a piece of XML, parsed anew at each call. Trimming makes an
// element with nothing but blanks count as empty, so message() then falls back to the bundle's
// text.
QString AirGetPlatformStatusResultCommand::setting(const char *name) const {
    return XmlNode::parse(m_xmlConfig->getProperty(u"versioning"_s))
        .child(QLatin1String(name))
        .text()
        .trimmed();
}

// A country's own words go first. Settings that serve several languages give none.
QString AirGetPlatformStatusResultCommand::message(const char *name) const {
    const QString own = setting(name);
    return own.isEmpty() ? upgradeText(name) : own;
}

void AirGetPlatformStatusResultCommand::upgrade() {
    // Without an address nothing opens, but the start goes on all the same.
    if (const QString address = setting("upgradeURL"); !address.isEmpty()) openOutside(*this, address);
    goOn();
}

void AirGetPlatformStatusResultCommand::goOn() {
    dispatch<AirUrlServicesEvent>(AirUrlServicesEvent::GET_URL_SERVICES);
}

// The services

void AirGetUrlServicesCommand::execute() {
    const bool isIos = DeviceProfile::current().isIos();
    // The alert is for iOS when the default country had to stand in; all others ask at once.
    if (!isIos || !m_coreModel->switchToDefaultCountry) return request();

    const XmlNode alert = AirCountriesXmlManager::alert();
    // The button and the background click share this callback, so closing the alert either way
    // sends the request.
    const Callback<> goOn = then([this] { request(); });
    const auto popin = make<AirPopInVO>();
    popin->message = alert.child(u"message"_s).text();
    popin->controls = {make<AirPopInControlsVO>(AirPopInControlsVO::CONFIRM, alert.child(u"control"_s).text(),
                                                AirColorConst::YELLOW, goOn)};
    popin->backgroundCancelEnabled = true;
    popin->callbackBackgroundClick = goOn;
    ask(popin);
}

void AirGetUrlServicesCommand::request() {
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    // The exchange stands first so that the flag is used up even when the settings are not the
    // packaged ones. Flag set and settings packaged: they are fetched first. Either one missing:
    // the server is asked directly.
    if (!std::exchange(m_settings->isRetryDue, false) || !m_xmlConfig->isPackaged()) return askServer();
    // The fetch ends later, so the command must be kept until askServer() releases it. That method
    // is also the failure callback, which means that the services are requested with or without
    // new settings.
    detain();
    m_settings->load(Handler{this, &AirGetUrlServicesCommand::settingsTaken},
                     Handler{this, &AirGetUrlServicesCommand::askServer});
}

void AirGetUrlServicesCommand::settingsTaken() {
    // The new settings take effect before the services are asked for.
    m_commands->execute<TakeSettingsCommand>();
    askServer();
}

void AirGetUrlServicesCommand::askServer() {
    release();
    m_delegate->getUrlServices();
}

// The order matters: the finance switches are set before the event that maps the finance commands,
// and the locale is settled before it is sent to the server. The configuration comes last, when
// addresses and locale are in place.
void AirResultUrlServicesCommand::execute() {
    takeAddresses();
    takeFinanceSwitches();
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::MAP_FINANCE_COMMANDS);
    takeLocales();
    const QString &locale = ConfiguratorVarsSingleton::getInstance().locale;
    if (!locale.isEmpty()) m_selectLocale->selectLocale(locale, true); // nobody waits for it
    dispatch<AirApplicationEvent>(AirApplicationEvent::LOAD_CONFIGURATION);
}

// Texts and pictures may come from another host than documents and the default picture.
void AirResultUrlServicesCommand::takeAddresses() {
    const DUrlServices &services = *m_event->result;
    auto &settings = ConfiguratorVarsSingleton::getInstance();
    settings.setAppDomain(m_configBase->getPath()); // a restart finds the other host there
    // A copy, taken before the domain may change below. With base A and cdnUrl B, the brochure and
    // the default image start with A, while the domain ends as B; an empty cdnUrl leaves it at A.
    const QString server = settings.appDomain();
    settings.brochureAsPdf = server + services.brochureAsPdf;
    settings.localesPath = services.localesPath;
    settings.vistrelDefaultImage = server + services.vistrelDefaultImage;
    if (!services.cdnUrl.isEmpty()) settings.setAppDomain(services.cdnUrl);
    AirConfiguratorVarsSingleton::getInstance().bundleName = services.bundleName;
    VistrelUrlManager::domain = services.vistrelDomain;
}

void AirResultUrlServicesCommand::takeFinanceSwitches() {
    Ref<DNexilSysPreference> preference; // a desktop has none
    if (!DeviceProfile::current().isDesktop())
        preference = DeviceProfile::current().isAndroid() ? m_event->result->android : m_event->result->ios;
    auto &settings = ConfiguratorVarsSingleton::getInstance();
    // No preference, on a desktop or in the answer, turns both switches off.
    settings.financeActivated = preference && preference->finance;
    settings.financeDefaultOfferActivated = preference && preference->defaultOffer;
}

void AirResultUrlServicesCommand::takeLocales() {
    QStringList offered;
    for (const auto &image : m_event->result->dLocaleImages)
        if (const QString locale = image->member(u"locale"_s).to<QString>(); isLocale(locale))
            offered << locale;
    if (!m_event->result->dLocaleImages) return;

    auto &settings = ConfiguratorVarsSingleton::getInstance();
    settings.locales = offered;
    settings.isMultilanguages = offered.size() > 1;
    // An empty offer is recorded above, but the current locale and the style sheet stay.
    if (offered.isEmpty()) return;
    // A device that knows its language keeps it where there is a choice, and so does one that was told it.
    const bool isDetected = m_coreModel->detectionIsAvailable && settings.isMultilanguages;
    // Told means through the first-run form or a current locale in m_languages.
    const bool wasTold = AirConfiguratorCoreModel::of(*m_coreModel).initSettingsData ||
                         !m_languages->getCurrentLocale().isEmpty();
    const bool isChosen = wasTold && offered.contains(settings.locale);
    // The first offered locale is the fallback. If the device was told nl_BE and only fr_BE is
    // offered, there is no choice to detect and nl_BE is not in the list, so fr_BE is taken. If
    // both are offered, nl_BE stays.
    if (!isDetected && !isChosen) settings.locale = offered.first();
    chooseStyleSheetByLocale();
}

// Ends a failed start and picks what the visitor sees. After a shown fault, a forgotten visitor
// with a screen stays there, and otherwise home opens. After a refusal, a waiting link is reported
// as failed, a visitor on home gets the refusal pop-in, and anybody else is sent home.
void ErrorBootServiceCommand::execute() {
    m_stateModel->isStarting = false;
    m_view->setApplicationLayerEnabled(true);
    chooseStyleSheetByLocale();
    // The first flag lets ServerAnswersCommand renew home; the second lets the next request for
    // services fetch the settings again.
    Const::homeOfflineMode = m_settings->isRetryDue = true;
    const bool isTold = m_event->isFaultShown; // else the server has refused
    // The next answer tells that the server is back.
    isTold ? m_localeTimer->awaitServer() : m_localeTimer->restartTimer();

    const AirModuleOrigin screen = m_browseModel->currentModuleOrigin();
    const QString link = m_stateModel->uriToDisplay;
    if (isTold && screen && m_visitor->isForgotten()) return; // he goes on where he is
    if (!isTold && !link.isEmpty())                           // it ends as a dead link does
        dispatchToModules<GetConfFromURIServiceEvent>(
            GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI_FAULT, link);
    else if (!isTold && screen == AirModuleOrigin::B2C_HOME) // he has tried again, in vain
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createRefusalPopInVo());
    else
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
}

void PrepareRestartCommand::execute() {
    m_view->setApplicationLayerEnabled(false); // until the first screen comes
    // Left set, it would make AppLoadConfigFinishCommand take the restart for a visitor's own
    // second attempt and open the range instead of home.
    Const::homeOfflineMode = false;
    // If the settings are still the packaged ones, the restart fetches them before it asks for the
    // services.
    m_settings->isRetryDue = true;
}

// The first screen

void AppLoadConfigFinishCommand::execute() {
    m_stateModel->isStarting = false;
    StartLanguage::keep();
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    dispatch<GetFamiliesModelEvent>(GetFamiliesModelEvent::GET_FAMILIES_MODEL);
    const QString link = m_stateModel->uriToDisplay;
    // The exchange comes first in the condition, so the offline mode ends here even if a link
    // waits or no screen is up yet. The range opens when all three hold: the mode was on, a module
    // is showing and there is no link.
    const bool isRangeWanted = std::exchange(Const::homeOfflineMode, false) && // by a visitor on home
                               m_browseModel->currentModuleOrigin() && link.isEmpty();
    if (isRangeWanted)
        return dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    if (!AirConfiguratorVarsSingleton::getInstance().standaloneModule.isEmpty())
        return; // it waits for the range

    if (link.isEmpty()) {
        m_browseModel->giveUpAwaitedModule();
        return m_browseModel->renewModule(AirModuleOrigin::B2C_HOME); // it may lack parts after a trouble
    }
    // Both flags are set before the event goes out, so that its handlers find them.
    m_stateModel->setupConfigFromURI = m_stateModel->savesCarFirst = true;
    dispatchToModules<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI,
                                                  link);
}

} // namespace b2cphone
