#pragma once

#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/b2c/leads/AirShareNetworkPopin.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"

namespace b2c {

// Has the server keep the car for the dealers, under the visitor's name and address. The form stays until it
// has done so.
class ShareNetworkCommand : public PopInCommand {
public:
    void execute() override;
    static bool isEmailAddress(const QString &text);

private:
    void confirm();
    void setSending(bool sending); // the buttons wait for the answer
    void ended(bool hasArrived);
    void cancel();

    Inject<ISaveNetworkShareAMFDelegateImpl> m_delegate;
    Ref<AirShareNetworkPopin> m_form;
    Signal<bool> m_buttonsEnabled;
    bool m_isSending = false;
};

// It has done so.
class ShareNetworkResultCommand : public PopInCommand {
public:
    void execute() override;
};

} // namespace b2c
