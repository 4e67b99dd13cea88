/*
 * Shows a bar of leads, the list of choices that slides out of it and an optional button beside
 * it. The view holds the display objects and reports taps through signals; the mediator turns
 * these into events for the commands, and answers the footer model's events by building the bar or
 * by showing or hiding the list. The view knows whether the list is open and the footer model
 * which item opened it, so closing goes through the mediator's closeList, which resets both. The
 * mediator also disables the garage item while the car can't be kept.
 */
#include "configurator/b2c/footer/HorizontalBarWrapper.h"

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/display/Stage.h"

namespace b2c {

constexpr double GAP = 20; // between bar and button, in pixels

void B2CHorizontalBarWrapper::initButtonBar(double width, double height,
                                            const IAirHorizontalButtonBar::Items &items) {
    // A finger may be on its way to a button that the next step shows too.
    if (m_buttonBar && m_buttonBar->width() == width && m_buttonBar->itemsVO() == items) return;
    // The member is emptied before the old bar goes, so that without new items buttonBar() is null
    // and not a disposed bar.
    if (const auto former = std::exchange(m_buttonBar, nullptr)) {
        removeChild(former);
        former->dispose();
    }
    if (items.empty()) return;
    m_buttonBar = MortiseFactory::getInstance().getImplementation<IAirHorizontalButtonBar>();
    // Taps are passed on through the wrapper's own signal, so whoever listens there stays
    // connected when the bar is replaced.
    m_buttonBar->itemClickedSignal().add(
        Handler{this, [this](Ref<IAirHorizontalButtonBarItem> item) { m_barItemClicked.dispatch(item); }});
    addChild(m_buttonBar);
    m_buttonBar->init(width, height, items);
}

void B2CHorizontalBarWrapper::initIconButton(const Ref<IAirButtonIcon> &button) {
    m_button = button;
    // Reckoned once, so the bar has to be there first: beside a bar 600 wide the button starts at
    // 620.
    m_button->setX(m_buttonBar ? m_buttonBar->width() + GAP : 0);
    addChild(m_button);
}

// A button hidden by hideButton() still counts, since only its presence is tested. A bar of 600
// and a button of 200 give 600 + 20 + 200 = 820.
double B2CHorizontalBarWrapper::width() const {
    const double button = m_button ? m_button->width() : 0;
    if (!m_buttonBar) return button;
    return m_buttonBar->width() + (m_button ? GAP + button : 0);
}

double B2CHorizontalBarWrapper::height() const {
    return m_buttonBar ? m_buttonBar->height() : m_button ? m_button->height() : 0;
}

void B2CHorizontalBarWrapper::showTooltipList(QPointF place) {
    addChildAt(m_tooltipList, 0); // it slides out from behind the bar
    m_tooltipList->setPosition(place.x(), place.y());
    m_tooltipList->show();
    m_listIsOpen = true;
}

// The flag falls at once, so a second call does nothing while the list is still on its way out.
// The list leaves the display in the handler given to hide().
void B2CHorizontalBarWrapper::hideTooltipList(bool animated) {
    if (!std::exchange(m_listIsOpen, false)) return;
    m_tooltipList->hide(Handler{this, [this] { removeChild(m_tooltipList); }}, animated);
}

// Asks for the closing and doesn't do it itself, because the footer model must forget the current
// item as well, and that is the mediator's work.
bool B2CHorizontalBarWrapper::takeBackKey() {
    if (!m_listIsOpen) return false;
    listCloseAsked.dispatch();
    return true;
}

void B2CHorizontalBarWrapper::dispose() {
    disposeSignal(m_barItemClicked);
    // The list is a child only while it is shown; at other times the base class can't reach it
    // through the display, so it is disposed of here.
    if (m_tooltipList && !contains(m_tooltipList)) m_tooltipList->dispose();
    MortiseSprite::dispose();
}

void B2CHorizontalBarWrapperMediator::mapListeners() {
    // On the stage, since a press outside this view must close the list too.
    m_view->stage()->addEventListener(MouseEvent::MOUSE_DOWN,
                                      Handler{this, &B2CHorizontalBarWrapperMediator::pressedSomewhere});
    addContextListener(CommonFooterModelEvent::HORIZONTAL_BAR_MODEL_UPDATED,
                       Handler{this, &B2CHorizontalBarWrapperMediator::updateBar});
    addContextListener(CommonFooterModelEvent::TOOLTIP_LIST_UPDATED_SHOW,
                       Handler{this, &B2CHorizontalBarWrapperMediator::updateList});
    addContextListener(CommonFooterModelEvent::TOOLTIP_LIST_HIDE,
                       Handler{this, &B2CHorizontalBarWrapperMediator::hideList});
    // The same event comes from two sides: on the context's bus from the lead commands, and on the
    // module bus before a photo is shared.
    addModuleListener(CommonFooterModelEvent::TOOLTIP_LIST_HIDE,
                      Handler{this, &B2CHorizontalBarWrapperMediator::hideList});
    for (const QString &type : {ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                                ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
                                AirBrowseEvent::MODULE_ANIMATION_COMPLETE})
        addModuleListener(type, Handler{this, &B2CHorizontalBarWrapperMediator::checkGarage});
    // None of these events need come soon, so a bar that is already there gets its garage state
    // now.
    checkGarage();
}

void B2CHorizontalBarWrapperMediator::mapSignals() {
    m_view->listCloseAsked.add(Handler{this, [this] { closeList(true); }});
    m_view->barItemClickedSignal().add(Handler{this, [this](Ref<IAirHorizontalButtonBarItem> item) {
                                                   dispatch<HorizontalBarItemEvent>(
                                                       HorizontalBarItemEvent::ITEM_SELECTED, item);
                                               }});
    m_view->tooltipList()->itemClickedSignal().add(Handler{this, [this](Ref<IAirTooltipListItem> item) {
                                                               dispatch<TooltipListEvent>(
                                                                   TooltipListEvent::ITEM_SELECTED, item);
                                                           }});
}

void B2CHorizontalBarWrapperMediator::updateBar() {
    // An update builds the bar only when there is none; with a bar in place it just refreshes the
    // garage item.
    if (!m_view->buttonBar())
        m_view->initButtonBar(m_footerModel->footerWidth(), m_footerModel->buttonBarHeight(),
                              m_footerModel->buttonBarItems());
    checkGarage();
}

// The list stands centred over (or under) the item that opened it.
void B2CHorizontalBarWrapperMediator::updateList(CommonFooterModelEvent &event) {
    const auto &list = m_view->tooltipList();
    const double row = m_footerModel->tooltipListItemHeight();
    if (event.toolTipList.empty()) return;
    // Built on first use; after that the list is laid out again only if its items or its direction
    // differ.
    if (!list->initialized())
        list->init(m_footerModel->tooltipListItemWidth(), row, event.toolTipList,
                   m_footerModel->tooltipListIsUp(), toInt(byDensity(40)));
    else if (!(list->itemsVO() == event.toolTipList) || list->isUp() != m_footerModel->tooltipListIsUp()) {
        list->setUp(m_footerModel->tooltipListIsUp());
        list->setItemsVO(event.toolTipList);
        list->validate();
    }
    // Without a position the event refreshes the contents and shows nothing.
    if (!event.position) return;
    // Three rows of 50 make 3 * 50 + 20 = 170, so a list that goes up starts 170 above the item's
    // y, and one that goes down starts the view's height below it. Across, half the item's width
    // leads to its middle: an item at 200 that is 100 wide gives 250. That width comes from
    // currentButtonBarItem, which must therefore be set before the event is sent.
    const double listHeight = static_cast<double>(event.toolTipList.size()) * row + 20;
    const double y = m_footerModel->tooltipListIsUp() ? -listHeight : m_view->height();
    m_view->showTooltipList(
        {event.position->x() + m_footerModel->currentButtonBarItem->width() / 2, event.position->y() + y});
}

void B2CHorizontalBarWrapperMediator::pressedSomewhere(MouseEvent &event) {
    // A press on the bar or the list is left alone. If pressing the open item closed the list
    // here, the tap that follows would find no current item and open it again.
    if (!m_view->listIsOpen() || m_view->hitTestPoint(event.stagePoint, true)) return;
    closeList(true);
}

// With no list open the view does nothing, but the current item is cleared all the same.
void B2CHorizontalBarWrapperMediator::closeList(bool animated) {
    m_view->hideTooltipList(animated);
    m_footerModel->currentButtonBarItem = nullptr;
}

// Only a car with a level and a motor can be kept.
void B2CHorizontalBarWrapperMediator::checkGarage() {
    if (const auto &bar = m_view->buttonBar())
        bar->disableItem(AirLeadsConst::GARAGE, !m_garage->isValidConf());
}

B2CNewConfigurationButton::B2CNewConfigurationButton() {
    const auto &assets = MortiseAssetsManager::getInstance();
    setIcon(assets.getBitmapDataById(u"HomeNewConfiguration"_s));
    setForceWidth(byWidth(200));
    setForceHeight(PageFrame::footerHeight());
    setSelectedColor(0xFF0000);
    setSelectedTextColor(AirColorConst::WHITE);
}

} // namespace b2c
