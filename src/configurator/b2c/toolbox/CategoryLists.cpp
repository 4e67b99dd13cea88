/*
 * Fills a category's list, keeps it up to date and turns taps into requests. On registration the
 * mediator sets the title and, for a list filled before, brings states and thumbnails up to date.
 * A new list waits until the side panel has opened or its manager reports data. Taps only dispatch
 * select or deselect events; the new states come back through the refresh event.
 */
#include "configurator/b2c/toolbox/CategoryLists.h"

#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/GridStatusRelay.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/toolbox/ToolBoxEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Bundle = ConfiguratorBundleUtil;
using Texts = B2CToolBoxBundleModel;
using Styles = B2CToolBoxCssModel;
using Self = B2CAbstractToolBoxViewMediator;

// The view

void B2CAbstractToolBoxView::build(double width, double height) {
    // The heights are set before build(), which lays out the list.
    list->setHeightItem(ToolBoxGridModel::heightItemGrid());
    list->setHeightItemMore(ToolBoxGridModel::heightItemGridMore());
    list->build(width, height, true, false, Styles::ITEM_LIST_TITLE, Styles::ITEM_LIST_PRICE);
}

QString B2CAbstractToolBoxView::styledTitle(const QString &title) {
    return Bundle::getSpanWrapper(title, Styles::TITLE_LIST);
}

void B2CAbstractToolBoxView::updateTitle(const QString &title) { list->updateTitle(styledTitle(title)); }

void B2CAbstractToolBoxView::updateDatas(const List<GridItemVO> &items, const QString &title) {
    // Set here and not in build(), because the mediator needs to know whether there are rows to
    // refresh.
    m_isBuild = true;
    list->updateDatas(items, styledTitle(title),
                      Bundle::getBundleSpanWrapper(Texts::LABEL_PLUS, Styles::LABEL_PLUS),
                      Bundle::getBundleSpanWrapper(Texts::LABEL_MINUS, Styles::LABEL_MINUS));
}

// Its mediator

void B2CAbstractToolBoxViewMediator::onRegister() {
    // The title must be in the manager before the list can be filled, as fill() takes it from
    // there.
    manager()->title = Bundle::getString(titleKey());
    MortiseSignalModuleMediator::onRegister();
    manager()->renewThumbnails();
    m_missing->renewLook();
    // A list without rows gets only its title now, and panelOpened() fills it. For the others,
    // Self::refresh() names the base version, so an override is not used at this point.
    if (!m_view->isBuild()) return m_view->updateTitle(manager()->title);

    // States and thumbnails that came while it was closed.
    Self::refresh();
    m_view->list->scrollToChosen();
    for (const auto &item : manager()->orderedGridItems()) m_view->list->setImage(item->image, item->code);
}

void B2CAbstractToolBoxViewMediator::onRemove() {
    // A retired view is left alone. One that is kept stops moving and returns to the top.
    if (m_view->isRetired()) return;
    m_view->list->stopScroll();
    m_view->list->scrollTo(0);
}

void B2CAbstractToolBoxViewMediator::mapListeners() {
    const auto showThumbnail = [this](AirImageLoadEvent &event) {
        m_view->list->setImage(event.bitmap, event.id);
    };
    manager()->addEventListener(AirImageLoadEvent::LOADED, Handler{this, showThumbnail});
    // New data replaces the rows, while the refresh event below only updates the states of those
    // present.
    manager()->addEventListener(ParseEvent::DATA_COMPLETE, Handler{this, &Self::fill});
    addContextListener(RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT,
                       Handler{this, &Self::refresh});
    // The same event type is heard on two levels: in the context it renews states, among the
    // modules it renews thumbnails.
    addModuleListener(RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT,
                      Handler{this, [this] { manager()->renewThumbnails(); }});
    // What needs another trim level is asked for a second time, together with that one.
    addModuleListener(
        CriterionEvent::ADD_CRITERION_EVENT,
        Handler{this, [this](CriterionEvent &event) { m_view->list->showChosen(event.criterion->code); }});
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE, Handler{this, &Self::panelOpened});
}

void B2CAbstractToolBoxViewMediator::mapSignals() {
    // Picture and label lead to the same handler, so a tap on either has the same effect.
    m_view->list->itemClickedSignal().add(Handler{this, &Self::itemClicked});
    m_view->list->labelClickedSignal().add(Handler{this, &Self::itemClicked});
    m_view->list->eventSignal().add(Handler{this, &Self::endRowClicked});
}

void B2CAbstractToolBoxViewMediator::panelOpened() {
    // The list is kept between openings, so later ones find it filled and skip this.
    if (!m_view->isBuild()) fill();
}

void B2CAbstractToolBoxViewMediator::fill() {
    // Without items nothing is drawn and the view stays unbuilt, so the next opening tries again.
    if (const auto items = manager()->orderedGridItems()) m_view->updateDatas(items, manager()->title);
}

void B2CAbstractToolBoxViewMediator::refresh() {
    if (const auto items = manager()->orderedGridItems()) m_view->list->updateStates(items);
}

// A forbidden one is asked for too: the server says what would have to go.
void B2CAbstractToolBoxViewMediator::itemClicked(const QString &code) {
    const auto criterion = manager()->getItemByCode(code);
    // Codes that the manager doesn't know are dropped.
    if (!criterion) return;
    // A chosen item is given back, a possible or forbidden one is requested. In other states a tap
    // does nothing.
    if (criterion->state == DState::CHOSEN)
        dispatch<AirDeselectCriterionEvent>(AirDeselectCriterionEvent::DESELECT, criterion);
    else if (criterion->state == DState::POSSIBLE || criterion->state == DState::FORBIDDEN)
        dispatch<AirSelectCriterionEvent>(AirSelectCriterionEvent::SELECT, criterion);
}

void B2CAbstractToolBoxViewMediator::endRowClicked(const QString &code) {
    // Only the code for more is tested; whatever else arrives counts as less.
    dispatch<AirToolBoxGridStatusEvent>(code == AirGridVisualItem::CODE_PLUS ? AirGridStatusCode::MORE
                                                                             : AirGridStatusCode::LESS);
}

// The two lists of colours share their manager.
void B2CToolBoxColorMediator::onRegister() {
    // The family is chosen before the base class reads the items. In the other order, a list could
    // be refreshed with the colours of the family shown last.
    m_grids->colorsManager->selectFamilyCode(family().name());
    B2CAbstractToolBoxViewMediator::onRegister();
}

} // namespace b2c
