#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/restart/AirRestartApplicationManager.h"
#include "platform/core/Retry.h"
#include "platform/mvc/CommandMap.h"
#include "platform/net/HttpLoader.h"

namespace b2cphone {

// Fetches the country's settings, takes them and keeps them for a start without the server. What has failed
// is tried again in the background, at ever longer intervals.
class ServerSettingsService : public ConfiguratorActor {
public:
    void created() override;
    // A new request replaces the running one. The failure comes with the HTTP status; 0: no answer.
    void load(const Callback<> &taken, const Callback<int> &failed);

    bool isRetryDue = false; // the start has failed or is made again: there may be settings by now

    // As soon as it can without disturbing anybody, home starts again after a start that failed, or else
    // shows the car that late settings name.
    void renewHome();

private:
    void received(const QByteArray &bytes);
    void failed();
    void loadLate();
    bool isHomeOnTop() const;

    Inject<AirConfigBaseXmlManager> m_configBase;
    Inject<AirConfigXmlManager> m_xmlConfig;
    Inject<CommandMap> m_commands;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IAirApplicationStateModel> m_state;
    Inject<IAirApplicationViewController> m_view;
    Inject<AirRestartApplicationManager> m_visitors;
    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    Callback<> m_taken;
    Callback<int> m_failed;
    Retry m_retry{15000, 300000};
    Clock::CallToken m_homeIsDue;
};

} // namespace b2cphone
