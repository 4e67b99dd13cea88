/*
 * Connects the options grid with the manager, the model and the rest of the configurator. A
 * category chosen in the header goes out as an update request, and when UPDATED arrives the grid
 * is filled from the manager's ordered items. Taps on an item become select or deselect events,
 * while taps on a label open the details view. Later changes to states, choices or pictures come
 * in through listeners and touch the existing grid without filling it again.
 */
#include "configurator/b2c/options/AirOptionsMediator.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/GridStatusRelay.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/options/OptionsEvents.h"

namespace b2c {

// The header selects its first entry while it is built, before anybody listens.
void AirOptionsMediator::onRegister() {
    // A view that is already ready skips both init() and the first category, and so keeps what it
    // shows.
    const bool isNew = !m_view->isReady();
    if (isNew) m_view->init(m_layout->gridListProperties(), m_model->headerTabBarData());
    m_view->setReady(true);
    MortiseSignalModuleMediator::onRegister();
    // first() needs a list that is not empty: subNavigation() gives at least one entry for each of
    // the three tab ids, and the header falls back to the options tab when there are none.
    if (isNew) showCategory(m_model->subNavigation(m_view->header()->currentTab()).first().id);
}

void AirOptionsMediator::mapListeners() {
    addContextListener(AirOptionsEvent::CATEGORY_SELECTED,
                       Handler{this, [this](AirOptionsEvent &event) { showCategory(event.categoryID); }});
    addContextListener(AirOptionsEvent::UPDATED, Handler{this, &AirOptionsMediator::fillGrid});
    addContextListener(
        RefreshOptionsDataCompleteEvent::REFRESH_OPTIONS_DATA_COMPLETE_EVENT,
        Handler{this, [this] { m_view->gridComponent()->refreshItemsState(m_manager->orderedGridItems()); }});
    // What needs another trim level is asked for a second time, together with that one.
    addModuleListener(CriterionEvent::ADD_CRITERION_EVENT,
                      Handler{this, [this](CriterionEvent &event) {
                                  m_view->gridComponent()->updateChosenItem(event.criterion->code);
                              }});
    addModuleListener(AirBrowseEvent::CHANGE_VIEW, Handler{this, &AirOptionsMediator::viewChanged});
    // Pictures are announced one at a time by the manager itself, and each goes to the item with
    // its id.
    m_manager->addEventListener(AirImageLoadEvent::LOADED,
                                Handler{this, [this](AirImageLoadEvent &image) {
                                            m_view->gridComponent()->updateItemBitmapById(image.id,
                                                                                          image.bitmap);
                                        }});
}

void AirOptionsMediator::mapSignals() {
    const auto &grid = m_view->gridComponent();
    grid->itemClickedSignal.add(Handler{this, &AirOptionsMediator::optionClicked});
    grid->labelClickedSignal.add(Handler{this, &AirOptionsMediator::labelClicked});
    grid->eventSignal.add(Handler{this, &AirOptionsMediator::gridTurned});
}

void AirOptionsMediator::showCategory(const QString &id) {
    dispatch<AirOptionsUpdateEvent>(id);
    // Each category starts on its first page, whatever page the previous one was left on.
    m_view->showFirstPage();
}

void AirOptionsMediator::fillGrid() {
    const auto &items = m_manager->orderedGridItems();
    const bool showsAccessories = m_view->header()->currentTab() == AirOptionsModel::navAccessoriesTabId;
    m_view->setupGrid(items);
    // Warning and legend are set at every fill, with an empty text where they do not apply, so
    // that nothing stays over from the category before.
    m_view->setWarning(items.isEmpty() ? m_model->warningMessage() : QString());
    m_view->setLegend(showsAccessories ? m_layout->legendText() : QString());
}

void AirOptionsMediator::optionClicked(const QString &code) {
    const auto option = m_manager->getItemByCode(code);
    if (!option) return;
    // A forbidden option is sent as a selection too, just like a possible one; in any other state
    // but CHOSEN the tap does nothing.
    if (option->state == DState::CHOSEN)
        dispatch<AirDeselectCriterionEvent>(AirDeselectCriterionEvent::DESELECT, option);
    else if (option->state == DState::POSSIBLE || option->state == DState::FORBIDDEN)
        dispatch<AirSelectCriterionEvent>(AirSelectCriterionEvent::SELECT, option);
}

// The sheet is a view of this step, so that the back key leaves it. While one loads, a later tap takes its
// place.
void AirOptionsMediator::labelClicked(const QString &code) {
    const auto option = m_manager->getItemByCode(code);
    if (!option) return;
    // Kept in the model because viewChanged() looks at it to tell whether there is a sheet to
    // close.
    m_model->criterionOption = option;
    // With a view already current no second change of view is asked for; only the event below goes
    // out, with the new code.
    if (!m_browseModel->currentViewOrigin())
        dispatchToModules(AirBrowseShortcut::browseToView(AirModuleViewOrigin::PHONE_OPTIONS_DETAILS));
    dispatch<AirOptionsServicesEvent>(code);
}

void AirOptionsMediator::gridTurned(const QString &sign) {
    // Any sign other than the plus counts as LESS.
    dispatch<AirToolBoxGridStatusEvent>(sign == AirGridVisualItem::CODE_PLUS ? AirGridStatusCode::MORE
                                                                             : AirGridStatusCode::LESS);
}

void AirOptionsMediator::viewChanged() {
    // Runs on entering a view as well as on leaving it; only without a current view, back on the
    // step itself, is the sheet told to close.
    if (!m_browseModel->currentViewOrigin() && m_model->criterionOption)
        dispatch<AirOptionsEvent>(AirOptionsEvent::CLOSE_POPIN_MULTIMEDIA);
}

} // namespace b2c
