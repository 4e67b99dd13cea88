/*
 * Decides what the visitor learns when a server call fails. handleFault() drops faults of calls he
 * has left behind, and otherwise ends the step, offers a repeat, or shows an error or a refusal.
 * Calls that can be repeated are collected under one question, whose answer repeats them all or
 * gives them all up. Closing the pop-ins or restarting clears this state. The delegate at the end
 * passes configuration results on to the modules as events.
 */
#include "configurator/air/core/remote/AirConfiguratorRemoteObject.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/browse/StepFailedEvent.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/common/core/events/Co2EfficiencyEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

// Milliseconds without a byte: nobody looks at a busy sign for longer. B2CBrowseModel waits longer than that.
constexpr int patience = 30000;

void AirConfiguratorRemoteObject::created() {
    ConfiguratorRemoteObject::created();
    remoteObject()->setTimeout(patience);
    // serverAnswers() and giveUp() send CLOSE_ONE, which isn't listened to here, so they don't
    // lead back into popInsClosed().
    for (const QString &type : {AirPopInEvent::CLOSE, AirPopInEvent::CLOSE_ALL_POPINS})
        moduleBus()->addEventListener(type, Handler{this, &AirConfiguratorRemoteObject::popInsClosed});
    // Calls asked before m_restartTime are dropped, so the time must be set before the restart
    // sends its own.
    moduleBus()->addEventListener(AirApplicationEvent::RESTART_APPLICATION,
                                  Handler{this, &AirConfiguratorRemoteObject::restarts}, false,
                                  1); // before the restart asks anything
    moduleBus()->addEventListener(AirSelectLocaleEvent::RESULT_REFRESH_LOCALE,
                                  Handler{this, &AirConfiguratorRemoteObject::serverAnswers});
    moduleBus()->addEventListener(AirBrowseEvent::WAIT_MODULE_READY,
                                  Handler{this, [this] { m_moveTime = Clock::now(); }});
}

void AirConfiguratorRemoteObject::selectLocale() {
    // When RESULT_REFRESH_LOCALE follows, serverAnswers() takes the connection error off the
    // screen.
    dispatchToModules<AirSelectLocaleEvent>(AirSelectLocaleEvent::REFRESH_LOCALE);
}

void AirConfiguratorRemoteObject::restarts() {
    popInsClosed();
    m_restartTime = Clock::now();
}

void AirConfiguratorRemoteObject::popInsClosed() {
    // Cleared before giveUp() runs the callbacks, so that a new fault may show its pop-in again.
    m_connectionError = nullptr;
    m_isRefusalOpen = false;
    giveUp();
}

void AirConfiguratorRemoteObject::serverAnswers() {
    // Emptied before the event goes out, so a later fault can open a new one.
    if (const auto popIn = std::exchange(m_connectionError, nullptr))
        dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ONE, popIn);
}

// The order of the cases matters: an uncertain fault comes first, even where the step would end. A
// refusal that is neither told nor ends the step passes without a pop-in.
void AirConfiguratorRemoteObject::handleFault(const Fault &fault, Refusal refusal, const Callback<> &ended) {
    noteFault(fault);
    if (isLeftBehind(fault)) return ended();
    // A step that is awaited may be waiting for any call that reads. The first screen waits for none.
    const bool isStepAwaited = !isSent() && m_browseModel->isChangingModule() &&
                               m_browseModel->currentModuleOrigin() != AirModuleOrigin::B2C_HOME;
    const bool endsStep = refusal == Refusal::EndsStep || (refusal == Refusal::Told && isStepAwaited);
    // Neither a refusal nor an uncertain fault is offered again, nor is a call on which the step
    // or the start depends.
    const bool canRepeat =
        repeat() && !endsStep && refusal != Refusal::EndsStart && !isRefusal(fault) && !isUncertain(fault);
    if (isUncertain(fault)) {
        trackError();
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createUncertainPopInVo());
    } else if (endsStep) {
        dispatchToModules<StepFailedEvent>();
    } else if (canRepeat) {
        offerRepeat(ended);
    } else if (!isRefusal(fault)) {
        tellConnectionError();
    } else if (refusal == Refusal::Told) {
        tellRefusal();
    }
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    // With a repeat on offer, the callback waits in m_failed for giveUp().
    if (!canRepeat) ended();
}

// Nobody misses what he has left. But who has sent something wants to know what became of it.
bool AirConfiguratorRemoteObject::isLeftBehind(const Fault &fault) const {
    // The time of asking is worked out from the fault's age. A move at 5000 and a fault at 8000
    // with age 3000 give 5001, so the call belongs to the new step; with age 4000 it gives 4001
    // and is left behind.
    const double asked = Clock::now() - fault.age + 1; // a move asks within the same moment
    // A restart also drops calls that send something; a move doesn't.
    return asked < m_restartTime || (asked < m_moveTime && !isSent());
}

void AirConfiguratorRemoteObject::tellConnectionError() {
    // Further faults add nothing while the first error is open.
    if (m_connectionError) return;
    trackError();
    m_connectionError =
        AirPopInHelper::createServerErrorPopInVo(Handler{this, &AirConfiguratorRemoteObject::confirmed});
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, m_connectionError);
}

void AirConfiguratorRemoteObject::trackError() const {
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::B2C_POPIN_ERROR, {}, {},
                                   m_browseModel->currentModuleOrigin().name());
    dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                         AirAnalyticsPages::CONNECTIVITY_ERROR);
}

// What fails while the question is open shares its answer.
void AirConfiguratorRemoteObject::offerRepeat(const Callback<> &ended) {
    // Taken now, because repeat() and isSent() speak of the call that is failing at this moment.
    m_failed.push_back({repeat(), ended});
    if (m_failed.size() > 1) return;
    trackError();
    const auto offer =
        AirPopInHelper::createCallFailedPopInVo(Handler{this, &AirConfiguratorRemoteObject::tryAgain},
                                                Handler{this, &AirConfiguratorRemoteObject::giveUp});
    // A weak reference: if the pop-in is gone by then, giveUp() has nothing to close.
    m_repeatOffer = offer;
    showFailed(offer);
}

void AirConfiguratorRemoteObject::tryAgain() {
    // Shown before the calls go out, so that an answer can hide it again. The first answer does
    // so, even if others are still on their way.
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    const Callback<> answered =
        Handler{this, [this] { dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); }};
    // The list is emptied first. A call that fails again at once then starts a new list and opens
    // a new question, and doesn't disturb this loop.
    for (const Failed &call : std::exchange(m_failed, {})) call.repeat(answered);
}

// Also runs when pop-ins are closed or the application restarts; with no failed calls the loop
// does nothing.
void AirConfiguratorRemoteObject::giveUp() {
    if (const auto offer = m_repeatOffer.lock())
        dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ONE, offer);
    for (const Failed &call : std::exchange(m_failed, {})) call.ended();
}

void AirConfiguratorRemoteObject::tellRefusal() {
    // Tests and sets the flag in one go, so a second refusal stays silent while the first is open.
    // Under an open connection error the flag isn't touched.
    if (m_connectionError || std::exchange(m_isRefusalOpen, true)) return;
    showFailed(AirPopInHelper::createRefusalPopInVo(Handler{this, [this] { m_isRefusalOpen = false; }}));
}

// Who has sent something may be elsewhere by now, and reads there what it speaks of.
void AirConfiguratorRemoteObject::showFailed(const Ref<AirPopInVO> &popIn) const {
    if (isSent()) popIn->title = ConfiguratorBundleUtil::getString(u"nexil.recap.export.error.title"_s);
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
}

void AirConfiguratorRemoteObject::confirmed() {
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::CONNECTION_POPIN_CLOSE);
    // The restart leads back to restarts(), which forgets the error and the failed calls.
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
}

void AirConfigurationAMFDelegateImpl::configurationStarted() {
    // The base goes first, so that listeners to the event meet a configuration it has already
    // handled.
    ConfigurationAMFDelegateImpl::configurationStarted();
    dispatchToModules<VCDChangeEvent>(VCDChangeEvent::SUGGESTION_CHANGE_EVENT);
}

void AirConfigurationAMFDelegateImpl::consumptionAndCo2EfficiencyResult(
    const Ref<DConsumptionAndCo2EfficiencyData> &data) {
    // Nothing is kept here: who isn't listening at this moment misses the data.
    dispatchToModules<Co2EfficiencyEvent>(Co2EfficiencyEvent::RESULT, data);
}

} // namespace air
