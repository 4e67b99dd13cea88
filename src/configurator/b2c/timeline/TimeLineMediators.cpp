/*
 * Connects the tab and the list with the timeline's bus. Both read the items from the same model:
 * the tab shows how many there are, the list shows the rows. A tap on the tab asks for the list to
 * open or close. A tap on a row's cross queues the removal in the model, updates the list and then
 * lets the tab roll to the new number, whose end is reported in turn. The list's mediator also
 * decides when the manager asks for thumbnails.
 */
#include "configurator/b2c/timeline/TimeLineMediators.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/timeline/TimeLineEvents.h"

namespace b2c {

// The tab

void B2CTimeLineMenuMediator::onRegister() {
    MortiseSignalModuleMediator::onRegister();
    m_view->setNbItem(m_model->orderedGridItemsVo().size());
    // The command for a new colour passes over a closed tab, so the tab catches up here.
    m_view->updateColorUniverse();
}

void B2CTimeLineMenuMediator::mapListeners() {
    for (const QString &type : {TimeLineDatasEvent::DATAS_REFRESH, TimeLineViewEvent::REMOVE_ITEM_ACTION})
        addContextListener(type, Handler{this, &B2CTimeLineMenuMediator::roll});
}

void B2CTimeLineMenuMediator::mapSignals() {
    m_view->clickSignal.add(Handler{this, &B2CTimeLineMenuMediator::clicked});
    m_view->transitionCompleteSignal.add(Handler{this, &B2CTimeLineMenuMediator::rolled});
    m_view->closeCompleteSignal.add(Handler{this, &B2CTimeLineMenuMediator::closed});
}

void B2CTimeLineMenuMediator::rolled() {
    dispatch<TimeLineViewEvent>(TimeLineViewEvent::ANIM_MENU_REMOVE_ITEM_COMPLETE);
}

void B2CTimeLineMenuMediator::clicked() {
    // selected() is taken as the state after the tap: a tab that has just become selected asks for
    // the list.
    dispatch<B2CTimeLineViewListEvent>(m_view->selected() ? B2CTimeLineViewListEvent::DISPLAY_LIST
                                                          : B2CTimeLineViewListEvent::HIDE_LIST);
}

void B2CTimeLineMenuMediator::closed() {
    rolled(); // nobody would hear the end of a roll that still runs
    // Comes last, as its command takes this mediator away together with the tab.
    dispatch<TimeLineViewEvent>(TimeLineViewEvent::REMOVE_MENU_VIEW);
}

// The list

void B2CTimeLineListViewMediator::onRegister() {
    MortiseSignalModuleMediator::onRegister();
    sync();
}

void B2CTimeLineListViewMediator::onRemove() {
    // The view outlives its mediator, so the next showing would otherwise start where this one was
    // left. A running scroll is stopped first, or it could move the list on again.
    m_view->list()->stopScroll();
    m_view->list()->scrollTo(0);
}

void B2CTimeLineListViewMediator::mapListeners() {
    m_manager->addEventListener(AirImageLoadEvent::LOADED, Handler{this, [this](AirImageLoadEvent &event) {
                                                                       m_view->list()->setImage(event.bitmap,
                                                                                                event.id);
                                                                   }});
    // Rows first, thumbnails second: a wish without a request is answered within startQueueImages,
    // and its picture needs a row to go to.
    addContextListener(TimeLineDatasEvent::DATAS_REFRESH, Handler{this, [this] {
                                                                      sync();
                                                                      m_manager->startQueueImages();
                                                                  }});
    addContextListener(TimeLineDatasEvent::PRICES_REFRESH, Handler{this, [this] {
                                                                       m_view->list()->updatePrices();
                                                                       // The items are the same, but one of them may have
                                                                       // been given another picture address.
                                                                       m_manager->startQueueImages();
                                                                   }});
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE,
                      Handler{this, &B2CTimeLineListViewMediator::panelOpened});
}

void B2CTimeLineListViewMediator::mapSignals() {
    const auto &list = m_view->list();
    list->removeClickedSignal().add(Handler{this, &B2CTimeLineListViewMediator::removeClicked});
    list->eventSignal().add( // its only such row is the one that clears
        Handler{this, [this] { dispatch<TimeLineViewEvent>(TimeLineViewEvent::CLEAR_TIMELINE); }});
}

void B2CTimeLineListViewMediator::sync(bool animated) {
    const auto &items = m_model->orderedGridItemsVo();
    m_view->updateTitle(items.size());
    // Until the view is built there are no rows to bring in line; panelOpened makes them from the
    // model.
    if (m_view->isBuild()) m_view->syncDatas(items, !m_model->listIsEmpty(), animated);
}

void B2CTimeLineListViewMediator::panelOpened() {
    // The rows are first made when the panel has fully opened. On later openings sync has already
    // updated them in onRegister, and only the thumbnails remain.
    if (!m_view->isBuild()) {
        m_view->list()->setAddButtonClear(!m_model->listIsEmpty());
        m_view->updateDatas(m_model->orderedGridItemsVo());
    }
    m_manager->startQueueImages();
}

// Four types have an event of their own; whatever else is removed counts as TIMELINE_REMOVE.
static QString removalEventOf(DDataType type) {
    return type == DDataType::COLOR           ? AnalyticsEvents::TIMELINE_COLOR_REMOVE
           : type == DDataType::RIM           ? AnalyticsEvents::TIMELINE_RIM_REMOVE
           : type == DDataType::SADDLERY      ? AnalyticsEvents::TIMELINE_SADDLERY_REMOVE
           : type == DDataType::BAREME_RENTAL ? AnalyticsEvents::TIMELINE_ELVO_REMOVE
                                              : AnalyticsEvents::TIMELINE_REMOVE;
}

void B2CTimeLineListViewMediator::removeClicked(const QString &code) {
    // If no criterion comes back, nothing is tracked, but the list and the tab are still brought
    // up to date.
    if (const auto criterion = m_model->queueRemoval(code))
        AirAnalyticsHelper::trackEvent(removalEventOf(criterion->type), criterion->code);
    sync(true);
    dispatch<TimeLineViewEvent>(TimeLineViewEvent::REMOVE_ITEM_ACTION);
}

} // namespace b2c
