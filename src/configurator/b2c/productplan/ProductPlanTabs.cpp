/*
 * Keeps the tab bar at the lower edge of the stage, closes it on a downward swipe, and tells the
 * rest of the module how far it has opened. The view remembers where and when a press began and
 * judges the release against it. The container's two signals drive the mediator: content states
 * refresh the page's layer and the page tracking, while movement states cover and uncover the car.
 */
#include "configurator/b2c/productplan/ProductPlanTabs.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/productplan/TabContent.h"

namespace b2c {

using Plan = B2CProductPlanEvent;
using Help = B2CProductPlanHelpModel;

void B2CProductPlanTabsView::layout() {
    const double height = MortiseAssetsManager::getInstance().stageHeight();
    // Closed, the container rests on the stage's lower edge: on a stage 800 high, a container of
    // 60 starts at 740. Open, it must fill what lies below its end position, so an end at 50 gives
    // a least height of 750.
    m_tabContainer->setStartY(height - m_tabContainer->height());
    m_tabContainer->setOpenMinHeight(height - m_transition->endCoordinates->y());
}

void B2CProductPlanTabsView::recordStartPoint(QPointF stagePoint) {
    // Cleared first, so that a press below the band cannot leave an older start point for the next
    // release.
    m_pressPoint.reset();
    if (globalToLocal(stagePoint).y() < SWYPE_START_BAND) m_pressPoint = stagePoint;
    m_pressTime = Clock::now();
}

bool B2CProductPlanTabsView::hasSwypedDown(QPointF releasePoint) {
    // Taking the point out means that one press is judged once, whatever the result.
    const auto from = std::exchange(m_pressPoint, std::nullopt);
    if (!from || Clock::now() - m_pressTime > SWYPE_MAX_DURATION) return false;
    const QPointF way = releasePoint - *from;
    // The sideways way counts in both directions, the vertical one only downwards. From (100, 20)
    // to (130, 90) is 30 across and 70 down and passes, while ending at (160, 90) is 60 across and
    // fails.
    return std::abs(way.x()) <= SWYPE_TOLERANCE_H && way.y() >= SWYPE_MIN_DISTANCE;
}

void B2CProductPlanTabsView::close() {
    m_tabContainer->close();
    m_tabContainer->deselect();
}

// The button's help fades as the tabs open, and goes along with them, or it would lie on what they show.
void B2CProductPlanTabsMediator::onRegister() {
    AirAbstractTabsMediator::onRegister();
    // The button exists only once getCustomButton() has run, and without it there is nothing to
    // anchor the help to.
    if (!m_configureButton) return;
    const auto &tabs = m_view->tabContainer();
    m_help->updateHelpVO(Help::HOME_BUTTON_CONF,
                         {.position = tabs->globalToLocal(Help::anchorOn(*m_configureButton)),
                          .parent = Ref<DisplayObjectContainer>(tabs)});
}

Ref<IAirButton> B2CProductPlanTabsMediator::getCustomButton() {
    m_configureButton =
        makeConfigureButton(Handler{this, [this] { dispatch<Plan>(Plan::OPEN_CONFIGURATION); }},
                            AirTabBarProperties().buttonHeight);
    return m_configureButton;
}

void B2CProductPlanTabsMediator::mapListeners() {
    addContextListener(Plan::GO_TOP_PAGE, Handler{this, [this] { m_views->layerScrollTo(0); }});
    const auto pressed = [this](MouseEvent &event) { m_view->recordStartPoint(event.stagePoint); };
    const auto released = [this](MouseEvent &event) {
        if (m_view->hasSwypedDown(event.stagePoint)) m_view->close();
    };
    // Both are heard on the stage and not on the view, because a swipe may end outside the view
    // where it began.
    m_view->stage()->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, pressed}, true);
    m_view->stage()->addEventListener(MouseEvent::MOUSE_UP, Handler{this, released}, true);
}

void B2CProductPlanTabsMediator::mapSignals() {
    const auto &container = m_view->tabContainer();
    container->stateStatusSignal().add(Handler{this, &B2CProductPlanTabsMediator::contentChanged});
    container->transitionStatusSignal().add(Handler{this, &B2CProductPlanTabsMediator::containerMoved});
}

void B2CProductPlanTabsMediator::contentChanged(const QString &state,
                                                const Ref<AirTabAbstractContent> &content) {
    if (state == AirTabContentState::READY || state == AirTabContentState::SHOW_COMPLETE)
        m_views->updateLayer();
    // Tracked at this state alone, so a showing that passes through READY as well counts as one
    // page. The content must be one of this module's tab views, since the cast is used untested.
    if (state == AirTabContentState::SHOW_COMPLETE)
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             content.as<B2CProductPlanAbstractTabContentView>()->pageId());
}

void B2CProductPlanTabsMediator::containerMoved(const QString &status) {
    // The car counts as covered from the start of the opening until the end of the closing, so
    // help and banner stay away during both movements.
    if (status == AirTabContainerState::OPEN) uncoverCar(false);
    if (status == AirTabContainerState::OPEN_COMPLETE) dispatch<Plan>(Plan::OPEN_TABS_COMPLETE);
    if (status == AirTabContainerState::CLOSE) // a monthly offer may still be awaited
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    if (status == AirTabContainerState::CLOSE_COMPLETE) uncoverCar(true);
}

void B2CProductPlanTabsMediator::uncoverCar(bool uncovered) {
    // The help model is told first, so that listeners to the event below find it up to date.
    m_help->setCarUncovered(uncovered);
    dispatchToModules<InfoBannerEvent>(uncovered ? InfoBannerEvent::INFO_BANNER_SHOW
                                                 : InfoBannerEvent::INFO_BANNER_HIDE);
    dispatch<Plan>(uncovered ? Plan::CLOSE_TABS : Plan::OPEN_TABS);
}

} // namespace b2c
