/*
 * Leads the rating from the start of the app to the visitor's answer. SetUpRatingCommand copies
 * the settings into RatingModel and lets it count the start; OpenRatePopinCommand later asks on
 * the recap, if the model was set up and finds the time right. Each of the three answers ends in
 * keepAnswer(), which has the model saved and tracks the choice.
 */
#include "configurator/b2c/rating/RatingCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/air/core/messages/WayOut.h"
#include "configurator/b2c/rating/AirPopinRateView.h"

namespace b2c {

void SetUpRatingCommand::execute() {
    const auto &core = AirConfiguratorCoreModel::of(*m_coreModel);
    // With versioning on, this event comes before the version is known, and LOAD_VERSIONING_FINISH
    // runs the command again. Counting at both would make two starts of one.
    if (core.versioningEnabled && m_event->type() == AirApplicationEvent::LOAD_VERSIONING) return;
    const auto &settings = m_config->getRatingVo();
    if (!settings || !m_config->isHeadingActiveById(AirHeadingConst::RATING)) return;

    m_rating->NB_START_RATE = settings->nbStartedApp;
    m_rating->NB_DAY_RATE = settings->nbDayFirstStartedApp;
    m_rating->rateAppURL = settings->rateApp;
    core.versioning.isEmpty() ? m_rating->init() : m_rating->init(core.versioning);
}

void OpenRatePopinCommand::execute() {
    if (m_browseModel->currentModuleOrigin() != AirModuleOrigin::RECAP) return;
    if (!m_rating->isInit() || !m_rating->displayRatePopin()) return;

    using Texts = PopinsBundleModel;
    const auto view = make<AirPopinRateView>(text(Texts::RATE_POPIN_DESCRIPTION));
    view->rateSignal().add(answer([this] {
        closePopIn();
        rate();
    }));
    const auto popIn =
        AirPopInHelper::createPopInVo(text(Texts::RATE_POPIN_TITLE), {},
                                      {confirmButton(Texts::RATE_POPIN_BUTTON_YES, [this] { rate(); }),
                                       greyButton(Texts::RATE_POPIN_BUTTON_REMIND, [this] { later(); }),
                                       greyButton(Texts::RATE_POPIN_BUTTON_NO, [this] { never(); })});
    popIn->viewCustom = view;
    show(popIn);
    dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AirAnalyticsPages::RATING_WINDOW);
}

void OpenRatePopinCommand::rate() {
    // An address that won't open counts as later, so the visitor is asked again; an empty one
    // opens nothing and still counts as rated.
    if (!m_rating->rateAppURL.isEmpty() && !openOutside(*this, m_rating->rateAppURL, {})) return later();
    m_rating->userAlreadyRate = true;
    keepAnswer(AnalyticsEvents::RATING_WINDOW_RATE_NOW);
}

void OpenRatePopinCommand::later() {
    // The day of the first start stays, so only the starts are counted anew: with NB_START_RATE at
    // 3, the third start from now asks again.
    m_rating->reset();
    keepAnswer(AnalyticsEvents::RATING_WINDOW_RATE_LATER);
}

void OpenRatePopinCommand::never() {
    m_rating->userRefuse = true;
    keepAnswer(AnalyticsEvents::RATING_WINDOW_DO_NOT_RATE);
}

void OpenRatePopinCommand::keepAnswer(const QString &analyticsEvent) {
    m_rating->save();
    AirAnalyticsHelper::trackEvent(analyticsEvent);
}

} // namespace b2c
