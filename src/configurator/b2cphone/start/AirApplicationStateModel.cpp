/*
 * Turns what the window, the network and outside invocations report into events for the modules,
 * and finds the configuration link in the arguments of a launch. Arguments go through extractURI
 * to openLink, which keeps the link in uriToDisplay and then requests its configuration, restarts
 * the application or leaves the link for later. What arrives before init is held back and handled
 * at its end. The state flags, such as isStarting, decide which of these ways a link takes.
 */
#include "configurator/b2cphone/start/AirApplicationStateModel.h"

#include <QRegularExpression>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "configurator/b2cphone/start/AirWindowCommands.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/MortiseLogger.h"
#include "platform/window/Window.h"

namespace b2cphone {

namespace {

// The text after the key; null when the pair has another one.
QString valueOf(const QString &pair, const QString &key) {
    // The empty literal in front keeps the result from being null: "origin=" gives an empty text,
    // "origin=mail" gives "mail", and a pair without the key gives null. The callers test for null
    // to tell these apart.
    return pair.contains(key) ? u""_s + pair.section(key, 1, 1) : QString();
}

// The value goes into the addresses of lead pages: what it may not hold there is escaped, escapes stay.
QString asQueryValue(const QString &text) {
    // The order of the alternatives matters: a whole escape is tried first, then a run without
    // percent signs, and last a percent sign on its own. So "a b%20c%" falls into "a b", "%20",
    // "c" and "%", and becomes "a%20b%20c%25".
    static const QRegularExpression part(u"%[0-9A-Fa-f]{2}|[^%]+|%"_s);
    QString safe;
    for (auto parts = part.globalMatch(text); parts.hasNext();) {
        const QString piece = parts.next().captured();
        const bool isEscape = piece.startsWith(u'%') && piece.size() == 3;
        safe += isEscape ? piece : QString::fromLatin1(QUrl::toPercentEncoding(piece));
    }
    return safe;
}

} // namespace

void AirApplicationStateModel::init() {
    // Without an open window only these listeners are left out; the network and the links are
    // still attended to.
    if (const auto window = Window::opened()) {
        window->addEventListener(WindowEvent::ACTIVATE, Handler{this, &AirApplicationStateModel::activated});
        window->addEventListener(WindowEvent::DEACTIVATE,
                                 Handler{this, &AirApplicationStateModel::deactivated});
        window->addEventListener(WindowEvent::USER_IDLE,
                                 Handler{this, [] { MortiseLogger::log(u"onUserIdle"_s); }});
        window->addEventListener(WindowEvent::USER_PRESENT,
                                 Handler{this, &AirApplicationStateModel::userPresent});
        window->addEventListener(WindowEvent::STATE_CHANGE,
                                 Handler{this, &AirApplicationStateModel::windowStateChanged});
    }
    m_networkManager->networkChanged.add(Handler{this, &AirApplicationStateModel::checkNetworkConnection});
    // The launch arguments go before the invocations held back, in order of arrival. Each link
    // overwrites uriToDisplay, so the latest one stays.
    extractURI(AirConfiguratorVarsSingleton::getInstance().launchArguments);
    m_isInit = true;
    // The exchange empties the member while the loop runs over the former list, so nothing is
    // handled twice.
    for (const QStringList &arguments : std::exchange(m_earlyInvocations, {})) extractURI(arguments);
}

void AirApplicationStateModel::activated() {
    dispatchToModules<AirSelectLocaleEvent>(AirSelectLocaleEvent::REFRESH_LOCALE);
    dispatchToModules<AirAppChangeStateEvent>(AirAppChangeStateEvent::FOREGROUND);
    // Full screen is imposed only when nothing else settles the frame: no given window size, no
    // wish for a maximized window, and no phone.
    const bool hasFrame = AirConfiguratorVarsSingleton::getInstance().isWindowSizeGiven ||
                          AirApplicationFullScreenCommand::isMaximizeWanted(*m_xmlConfig) ||
                          AirNexilPlatformUtil::getInstance()->isPhone();
    const auto stage = MortiseAssetsManager::getInstance().stage();
    if (!hasFrame && stage->displayState() != Stage::DisplayState::FullScreenInteractive)
        stage->setDisplayState(Stage::DisplayState::FullScreenInteractive);
}

void AirApplicationStateModel::deactivated() {
    dispatchToModules<AirAppChangeStateEvent>(AirAppChangeStateEvent::BACKGROUND);
}

void AirApplicationStateModel::userPresent() {
    MortiseLogger::log(u"onUserPresent"_s);
    // Unlike activated(), this neither refreshes the locale nor touches the display state.
    dispatchToModules<AirAppChangeStateEvent>(AirAppChangeStateEvent::FOREGROUND);
}

void AirApplicationStateModel::windowStateChanged() {
    // No open window counts as minimized, so the modules are told of the background. States other
    // than the two below send nothing.
    const auto state = Window::opened() ? Window::opened()->state() : Window::State::Minimized;
    if (state == Window::State::Maximized) activated();
    if (state == Window::State::Minimized) deactivated();
}

void AirApplicationStateModel::invoked(const QStringList &arguments) {
    // Before init the services may not be ready for a link, so the arguments wait in the list that
    // init works through.
    if (!m_isInit) return m_earlyInvocations.append(arguments);
    m_restartManager->checkAbsence(); // first: the car of the visitor before is put away
    MortiseLogger::log(u"AirApplicationStateModel] Handling invoke event"_s);
    dispatchToModules<AirSelectLocaleEvent>(AirSelectLocaleEvent::REFRESH_LOCALE);
    extractURI(arguments);
}

void AirApplicationStateModel::extractURI(const QStringList &arguments) {
    if (arguments.size() < 2) return; // a link is followed by a word, such as "open"
    // From "x?confuri=abc&origin=mail" this takes the part after the question mark and splits it
    // into "confuri=abc" and "origin=mail". Without a question mark there is one empty pair, which
    // matches neither key.
    for (const QString &pair : arguments.first().section(u'?', 1, 1).split(u'&')) {
        if (const QString link = valueOf(pair, u"confuri="_s); !link.isNull()) openLink(link);
        if (const QString origin = valueOf(pair, u"origin="_s); !origin.isNull())
            originUri = asQueryValue(origin);
    }
}

// While the application starts, the link waits for the end of the start.
void AirApplicationStateModel::openLink(const QString &link) {
    m_restartManager->restartTimer(); // or its car could be put away at once
    // Kept before any of the returns below, so that a restart or the end of the start still finds
    // it.
    uriToDisplay = link;
    setupConfigFromURI = true;
    if (Const::homeOfflineMode && !isStarting) // the last start failed: the link needs one that succeeds
        return dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    // Without loaded texts no request is made now; the link stays in uriToDisplay.
    if (!m_bundleService->isLoaded()) return;
    // The flag is used up by the first link that gets here, and that link is not requested now. It
    // is cleared even during the start, because the test of isStarting comes after it.
    if (std::exchange(ConfiguratorVarsSingleton::getInstance().launchSettingsAtStartup, false)) return;
    if (isStarting) return;
    // Both are set before the event, so that whoever answers it finds them.
    loadUriFromExternal = savesCarFirst = true;
    dispatchToModules<GetConfFromURIServiceEvent>(GetConfFromURIServiceEvent::GET_CONFIGURATION_FROM_URI,
                                                  link);
}

void AirApplicationStateModel::checkNetworkConnection() {
    // Comes first, so that the question about the cellular connection is put to the present state.
    // The pop-in is for devices other than phones, but CONNECTIVITY_CHANGED is sent in every case.
    m_networkManager->checkConnectionType();
    if (m_networkManager->cellularActivated() && !AirNexilPlatformUtil::getInstance()->isPhone())
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW,
                                         AirPopInHelper::createCellularConnectionPopInVo({}));
    dispatchToModules<AirAppChangeStateEvent>(AirAppChangeStateEvent::CONNECTIVITY_CHANGED);
}

} // namespace b2cphone
