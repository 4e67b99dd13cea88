/*
 * Decides when the timeline's tab and its list come and go. Commands on the module bus follow
 * layers, steps and panels, while those on the timeline's own bus answer its views. They share
 * B2CTimeLineViewsModel: menuRightClosed tells whether the tab is shown, and the tab's selected
 * state tells whether the list is open. The tab leaves in two stages: close() starts it sliding
 * out, and REMOVE_MENU_VIEW, sent at the end, takes it and its mediator away.
 */
#include "configurator/b2c/timeline/TimeLineViewCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/b2c/timeline/TimeLineEvents.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"

namespace b2c {

const Ref<B2CTimeLineMenuView> &B2CTimeLineViewsModel::menuRight() {
    // Asking for the tab makes it, which is why isListOpen looks at m_tab itself.
    return m_tab ? m_tab : m_tab = make<B2CTimeLineMenuView>();
}

const Ref<B2CTimeLineListView> &B2CTimeLineViewsModel::getViewList() {
    return m_list ? m_list : m_list = make<B2CTimeLineListView>();
}

void B2CTimeLineViewsModel::dispose() {
    if (const auto list = std::exchange(m_list, nullptr)) list->dispose();
    if (const auto tab = std::exchange(m_tab, nullptr)) {
        // A command below puts the tab on the top layer, so it may still sit there.
        if (tab->parent()) tab->parent()->removeChild(tab);
        tab->dispose();
    }
    IDisposable::dispose();
}

namespace {

class ViewCommand : public Command {
protected:
    // The command that shows the tab and the one that follows the steps both go by this list, so
    // they cannot disagree about a step.
    bool stepHasTimeline() const {
        using Step = AirModuleOrigin;
        static const QList<Step> steps{Step::EQUIPMENTS_MOTORS, Step::VISUALIZATION, Step::B2C_OPTIONS,
                                       Step::B2C_ELVO, Step::B2C_FINANCE};
        return steps.contains(m_browseModel->currentModuleOrigin());
    }
    void hideTab() {
        // The exchange sets the flag and returns its former value. So close() runs once however
        // often hiding is asked for, and a tab that was never shown is not made just to be closed.
        if (!std::exchange(m_views->menuRightClosed, true)) m_views->menuRight()->close();
    }
    void closePanel() { dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE); }

    Inject<B2CTimeLineViewsModel> m_views;
    Inject<IAirApplicationViewController> m_rootView;
    Inject<MediatorMap> m_mediators;

private:
    Inject<IAirBrowseModel> m_browseModel;
};

// The tab

class B2CShowTimelineCommand : public ViewCommand {
public:
    void execute() override {
        // The step is checked first: elsewhere the flag must stay true, or the tab would count as
        // shown without being there. With the tab already open, the exchange returns false and
        // nothing is done twice.
        if (!stepHasTimeline() || !std::exchange(m_views->menuRightClosed, false)) return;
        const auto &tab = m_views->menuRight();
        // Flush with the right edge: on a stage 1280 wide, a tab 60 wide gets x = 1220.
        tab->setX(MortiseAssetsManager::getInstance().stageWidth() - tab->width());
        tab->setY(toInt(PageFrame::menusTop()));
        m_rootView->topLayer()->addChild(tab);
        // Made before the tab opens, so that its signals have a listener from the start.
        m_mediators->createMediator(tab);
        tab->open();
    }
};

class B2CHideTimelineCommand : public ViewCommand {
public:
    void execute() override { hideTab(); }
};

// Runs at the end of the slide rather than on the wish to hide, so the tab stays visible while it
// moves out.
class B2CTimeLineRemoveMenuViewCommand : public ViewCommand {
public:
    void execute() override {
        m_rootView->topLayer()->removeChild(m_views->menuRight());
        m_mediators->removeMediator(m_views->menuRight());
    }
};

// The list closes when the visitor goes elsewhere, or taps beside it in the 360° step, which asks for that
// step's main view. The tab goes with the last step that has one.
class B2CTimeLineFollowStepCommand : public ViewCommand {
    Inject<AirBrowseEvent> m_event;

public:
    void execute() override {
        // A change of view that carries properties leaves the list open.
        if (m_views->isListOpen() && !m_event->properties) closePanel();
        if (!stepHasTimeline()) hideTab();
    }
};

class B2CTimeLineUpdateUniverseColorCommand : public ViewCommand {
public:
    void execute() override {
        // Asking for a closed tab could make it before its symbols are there.
        if (!m_views->menuRightClosed) m_views->menuRight()->updateColorUniverse();
    }
};

// The list

class B2CTimeLineDisplayListViewCommand : public ViewCommand {
public:
    void execute() override {
        const auto &list = m_views->getViewList();
        const auto &tab = m_views->menuRight();
        list->build();
        // The panel is given the middle of the tab as its height: y = 200 and a height of 80 give
        // 240. The mediator map goes along because the list lies outside the module.
        dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::DISPLAY_RIGHT, list,
                                             tab->y() + tab->height() / 2, m_mediators.ref());
        AirAnalyticsHelper::trackEvent(AnalyticsEvents::TIMELINE_SHOW);
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AnalyticsPages::B2C_TIMELINE);
    }
};

class B2CTimeLineHideListViewCommand : public ViewCommand {
public:
    void execute() override { closePanel(); }
};

// Whoever closes the panel, the tab is deselected here, so that isListOpen keeps to what is shown.
class B2COnCloseOffCanvasCommand : public ViewCommand {
public:
    void execute() override {
        if (m_views->isListOpen()) m_views->menuRight()->setSelected(false);
    }
};

} // namespace

void mapTimeLineViewCommands(Context &timeline) {
    using List = B2CTimeLineViewListEvent;
    auto &own = timeline.commands();
    own.map<TimeLineViewEvent, B2CTimeLineRemoveMenuViewCommand>(TimeLineViewEvent::REMOVE_MENU_VIEW);
    own.map<List, B2CTimeLineDisplayListViewCommand>(List::DISPLAY_LIST);
    own.map<List, B2CTimeLineHideListViewCommand>(List::HIDE_LIST);

    auto &module = timeline.moduleCommands();
    for (const QString &type : {AirLayerEvent::SHOW_INTERFACE, AirLayerEvent::SHOW_TIMELINE})
        module.map<AirLayerEvent, B2CShowTimelineCommand>(type);
    for (const QString &type : {AirLayerEvent::HIDE_INTERFACE, AirLayerEvent::HIDE_TIMELINE})
        module.map<AirLayerEvent, B2CHideTimelineCommand>(type);
    // A panel opening on the left ends the list just as CLOSE does.
    for (const QString &type : {AirOffCanvasEvent::CLOSE, AirOffCanvasEvent::DISPLAY_LEFT})
        module.map<AirOffCanvasEvent, B2COnCloseOffCanvasCommand>(type);
    module.map<AirBrowseEvent, B2CTimeLineFollowStepCommand>(AirBrowseEvent::CHANGE_VIEW);
    // Mapped as plain Event, since the two types belong to different event classes.
    for (const QString &type : {AirApplicationEvent::LOAD_MODEL_CONFIGURATION,
                                ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_GIVEN_UP})
        module.map<Event, B2CTimeLineUpdateUniverseColorCommand>(type);
}

} // namespace b2c
