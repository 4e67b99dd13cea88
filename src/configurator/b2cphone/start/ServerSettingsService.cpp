/*
 * Fetches the settings from the server, checks them, puts them in use and keeps a copy in storage.
 * load() serves one caller at a time through a pair of callbacks; received() and failed() end it
 * and use up the one that applies. A failure also plans loadLate(), which tries again in the
 * background and, if the application had only packaged settings until then, has home renewed.
 * renewHome() looks again every second until the visitor rests and home lies uncovered, and gives
 * up once he is in another module.
 */
#include "configurator/b2cphone/start/ServerSettingsService.h"

#include <QDebug>

#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/b2cphone/start/AirAppStartupCommand.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Files.h"

namespace b2cphone {

// In milliseconds.
constexpr int patience = 10000; // without a byte
constexpr double rest = 3000;   // without a touch: nobody is to see home change under his hands

void ServerSettingsService::created() {
    m_loader->complete.add(Handler{this, &ServerSettingsService::received});
    m_loader->ioError.add(Handler{this, &ServerSettingsService::failed});
    m_loader->securityError.add(Handler{this, &ServerSettingsService::failed});
}

// Replaces the callbacks of an earlier load and cancels its planned retry, so two attempts do not
// overlap through the timer.
void ServerSettingsService::load(const Callback<> &taken, const Callback<int> &failed) {
    m_retry.cancel();
    m_homeIsDue = nullptr;
    m_taken = taken;
    m_failed = failed;
    HttpRequest request = m_configBase->getRemoteConfigURLRequest();
    request.timeout = patience;
    m_loader->load(request);
}

void ServerSettingsService::received(const QByteArray &bytes) {
    const XmlNode document = XmlNode::parse(bytes);
    // An error page or a damaged document takes the same way as a broken connection, and neither
    // the settings in use nor the stored copy is touched.
    if (m_loader->httpStatus() != 200 || !AirConfigXmlManager::isValid(document)) return failed();
    m_xmlConfig->initializeFromXml(document);
    // The member is emptied before the call, so a callback that starts another load() does not
    // have its new callback wiped out.
    std::exchange(m_taken, nullptr)();
    Files::write(Files::Folder::Storage, AirPackagedFiles::CONFIG_FILE_NAME, bytes);
}

void ServerSettingsService::failed() {
    qWarning() << "The server gave no settings; HTTP status" << m_loader->httpStatus();
    // Planned before the callback runs: if that calls load() again, it cancels this retry. The
    // other order would leave a retry pending beside the new load.
    m_retry.later(Handler{this, &ServerSettingsService::loadLate});
    std::exchange(m_failed, nullptr)(m_loader->httpStatus());
}

// The settings may name a language. By now the visitor reads his.
void ServerSettingsService::loadLate() {
    // Both values are captured before the load, because received() puts the new settings in place
    // before it calls this.
    const auto taken = [this, locale = ConfiguratorVarsSingleton::getInstance().locale,
                        hadNone = m_xmlConfig->isPackaged()] {
        ConfiguratorVarsSingleton::getInstance().locale = locale;
        m_commands->execute<TakeSettingsCommand>();
        dispatchToModules<AirApplicationEvent>(AirApplicationEvent::SETTINGS_RENEWED);
        dispatchToModules<AirSelectLocaleEvent>(AirSelectLocaleEvent::REFRESH_LOCALE); // its timer is new
        if (hadNone) renewHome();
    };
    load(Handler{this, taken}, {});
}

void ServerSettingsService::renewHome() {
    if (m_browseModel->currentModuleOrigin() != AirModuleOrigin::B2C_HOME) return;
    // In offline mode the start itself failed, so home needs a full restart; otherwise renewing
    // the module is enough.
    const bool startsAgain = Const::homeOfflineMode; // which also opens a link that waits
    // A start under way, or a link that no restart would open, is about to replace home anyway, so
    // wait for it to finish.
    const bool isLeaving = m_state->isStarting || !(startsAgain || m_state->uriToDisplay.isEmpty());
    // A last touch 2500 ms ago is too recent; the next look, 1000 ms later, finds about 3500 and
    // may go on.
    if (m_visitors->idleTime() < rest || isLeaving || !isHomeOnTop())
        m_homeIsDue = Clock::after(1000, Handler{this, &ServerSettingsService::renewHome});
    else if (startsAgain)
        dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    else
        m_browseModel->renewModule(AirModuleOrigin::B2C_HOME);
}

// Pop-ins, films and panels cover the middle of the screen, or keep taps from what lies there.
bool ServerSettingsService::isHomeOnTop() const {
    const auto stage = MortiseAssetsManager::getInstance().stage();
    const QPointF middle(stage->stageWidth() / 2, stage->stageHeight() / 2);
    // Takes whatever lies at the centre, (200, 400) on a stage of 400 by 800, and asks whether it
    // belongs to the module layer.
    return m_view->moduleLayer()->contains(stage->objectAt(middle));
}

} // namespace b2cphone
