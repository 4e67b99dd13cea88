/*
 * Shows a form for a name and an email address and has the server keep the car under them.
 * confirm() checks the fields, locks the form through setSending() and calls the delegate; ended()
 * then closes the form or unlocks it for another try. The success message is a command of its own,
 * bound to the SAVE_RESULT event.
 */
#include "configurator/b2c/leads/ShareNetworkCommands.h"

#include <QRegularExpression>

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/b2c/leads/ShareCommands.h"

namespace b2c {

using Texts = PopinsBundleModel;

void ShareNetworkCommand::execute() {
    m_form = make<AirShareNetworkPopin>(text(Texts::SHARE_NETWORK_POPIN_DESCRIPTION),
                                        text(Texts::SHARE_NETWORK_POPIN_NAME),
                                        text(Texts::SHARE_NETWORK_POPIN_EMAIL));
    const auto cancelled = [this] { cancel(); };
    const auto popIn = AirPopInHelper::createPopInVo(
        text(Texts::SHARE_NETWORK_POPIN_TITLE), {},
        {greyButton(Texts::CANCEL, cancelled), confirmButton(Texts::CONFIRM, [this] { confirm(); })});
    // Kept so that setSending() can reach the buttons while the pop-in is open.
    m_buttonsEnabled = popIn->buttonsEnabled;
    popIn->viewCustom = m_form;
    // The form must stay open after bad input and during sending, so closing it is left to ended()
    // and cancel().
    popIn->autoClose = false;
    popIn->backgroundCancelEnabled = true;
    popIn->callbackBackgroundClick = answer(cancelled);
    show(popIn);
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::B2C_SHARE_NETWORK);
}

bool ShareNetworkCommand::isEmailAddress(const QString &text) {
    // At least two word characters must follow the last dot, so an ending of .fr passes and .f
    // does not. The anchors make the whole text count, not a part of it.
    static const QRegularExpression shape(uR"(\A[A-Za-z0-9].*@[A-Za-z0-9].*\.\w{2,}\z)"_s);
    return shape.match(text).hasMatch();
}

void ShareNetworkCommand::confirm() {
    if (m_isSending) return;
    // The address is sent trimmed, the name as typed; a name of blanks alone is refused below.
    const QString name = m_form->inputNameValue(), email = m_form->inputEmailValue().trimmed();
    const bool hasName = !name.trimmed().isEmpty(), hasEmail = isEmailAddress(email);
    m_form->hideErrors();
    if (!hasName) m_form->displayErrorName(text(Texts::SHARE_NETWORK_POPIN_NAME_ERROR));
    if (!hasEmail) m_form->displayErrorEmail(text(Texts::SHARE_NETWORK_POPIN_EMAIL_ERROR));
    // Both fields are checked before leaving, so two errors can show together.
    if (!hasName || !hasEmail) return;

    // Locked before the call: if the answer came at once, locking afterwards would undo what
    // ended() had unlocked.
    setSending(true);
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    m_delegate->save(name, email, EnumConfigurationURIOrigin::NXL,
                     Handler{this, &ShareNetworkCommand::ended});
    trackShare(AirLeadsConst::SHARE_NETWORK);
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::B2C_SHARE_NETWORK_VALIDATE);
}

void ShareNetworkCommand::setSending(bool sending) {
    m_isSending = sending;
    m_buttonsEnabled.dispatch(!sending);
}

void ShareNetworkCommand::ended(bool hasArrived) { hasArrived ? closePopIn() : setSending(false); }

void ShareNetworkCommand::cancel() {
    // A click on the background comes here too, so it can't close the form while the request is
    // under way.
    if (m_isSending) return;
    closePopIn();
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::B2C_SHARE_NETWORK_CANCEL);
}

void ShareNetworkResultCommand::execute() {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    const auto popIn = AirPopInHelper::createPopInVo(text(Texts::SHARE_NETWORK_POPIN_SUCCESS_TITLE),
                                                     text(Texts::SHARE_NETWORK_POPIN_SUCCESS_DESCRIPTION),
                                                     {confirmButton(Texts::CONFIRM)});
    popIn->backgroundCancelEnabled = true;
    show(popIn);
}

} // namespace b2c
