#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"

namespace air {

// Tells the visitor when a call has failed. Where the server can't be reached he can try again, or go back to
// where he was before he asked; a restart is offered only where the start needs one. After a refusal he goes
// on from where he is. No message comes twice while it is open, nor for what he has left behind since; what
// became of an order or a mail he hears wherever he is.
class AirConfiguratorRemoteObject : public ConfiguratorRemoteObject {
public:
    void created() override;
    void handleFault(const Fault &fault, Refusal refusal, const Callback<> &ended = {}) override;
    void giveUp() override;

private:
    struct Failed { // a call that the visitor may have sent again
        Repeat repeat;
        Callback<> ended;
    };

    void selectLocale() override;
    bool isLeftBehind(const Fault &fault) const;
    void tellConnectionError();
    void tellRefusal();
    void offerRepeat(const Callback<> &ended);
    void showFailed(const Ref<AirPopInVO> &popIn) const;
    void trackError() const;
    void tryAgain();
    void confirmed();
    void restarts();
    void popInsClosed();
    void serverAnswers();

    Inject<IAirBrowseModel> m_browseModel;
    std::vector<Failed> m_failed;      // while the visitor is asked about them
    Weak<AirPopInVO> m_repeatOffer;    // that question
    Ref<AirPopInVO> m_connectionError; // while it is open
    bool m_isRefusalOpen = false;
    double m_restartTime = 0, m_moveTime = 0;
};

// Opening a configuration also brings a price, and the CO2 data go out for the legal text.
class AirConfigurationAMFDelegateImpl : public ConfigurationAMFDelegateImpl {
protected:
    void configurationStarted() override;
    void consumptionAndCo2EfficiencyResult(const Ref<DConsumptionAndCo2EfficiencyData> &data) override;
};

} // namespace air
