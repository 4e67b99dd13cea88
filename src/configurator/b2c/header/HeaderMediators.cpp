/*
 * Connects the header bar and its two rows of entries to the model, the garage and the browsing
 * events. The bar's mediator builds the view and answers the row updates by showing one row or the
 * other, while each row's mediator lays out its entries and turns a tap into a request to browse.
 * Both sides listen to the same update events and share one header model: the bar moves the
 * window, the row marks the selected step. The second row also steers the help that points at the
 * way back to the visualization.
 */
#include "configurator/b2c/header/HeaderMediators.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "platform/motion/Tween.h"

namespace b2c {

// The bar

void B2CHeaderMediator::onRegister() {
    // The ready flag belongs to the view, so a view that is registered again keeps the children it
    // has.
    if (!m_view->isReady()) {
        // The view's init() adds the garage button only if it already exists, and above the rows.
        if (m_model->hasGarage()) initGarage(); // first: the rows take what it leaves
        m_view->init();
        m_view->setReady(true);
    }
    MortiseSignalModuleMediator::onRegister();
}

void B2CHeaderMediator::initGarage() {
    m_view->initGarageButton();
    // Labelled and measured at once, since the model needs the button's width before the rows are
    // laid out.
    updateGarageButton();
    for (const QString &type : {B2CHeaderEvent::UPDATE_COLOR, B2CHeaderEvent::ENABLED})
        addContextListener(type, Handler{this, &B2CHeaderMediator::updateGarageButton});
    m_view->clickGarageSignal.add(
        Handler{this, [this] {
                    dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_MY_GARAGE));
                }});

    using Garage = GarageModelEvent;
    for (const QString &type : {Garage::GET_CONFIGS_COMPLETE, Garage::GET_CONFIGS_ERROR,
                                Garage::SAVE_CONFIG_COMPLETE, Garage::DELETE_CONFIG_COMPLETE})
        addModuleListener(type, Handler{this, &B2CHeaderMediator::countCars});
    // The listeners stand before the read, so that an answer that comes at once is counted too.
    // The count below shows the list as it is until then.
    m_garage->readOnce();
    countCars();
}

void B2CHeaderMediator::updateGarageButton() {
    m_view->updateGarageButton(B2CHeaderModel::getGarageButtonLabel());
    // Read after the update, because the label decides how wide the button is.
    m_model->widthbutGarage = m_view->garageButton()->itemWidth();
}

void B2CHeaderMediator::mapListeners() {
    addContextListener(B2CHeaderEvent::UPDATE_FIRST_STEP, Handler{this, &B2CHeaderMediator::swapRows});
    addContextListener(B2CHeaderEvent::UPDATE_SECOND_STEP, Handler{this, &B2CHeaderMediator::swapRows});
    addContextListener(B2CHeaderEvent::ENABLED, Handler{this, [this] { m_view->setEnabled(true); }});
    addContextListener(B2CHeaderEvent::DISABLED, Handler{this, [this] { m_view->setEnabled(false); }});
}

void B2CHeaderMediator::swapRows(B2CHeaderEvent &event) {
    // Without swapStep the window stays where it is. The row's own mediator hears the same event
    // and still renews its entries.
    if (event.swapStep) m_view->showRow(event.type() == B2CHeaderEvent::UPDATE_FIRST_STEP);
}

// Either row

void B2CAbstractStepMediator::onRegister() {
    // entries() comes from the subclass, so this one method fills either row. The menu update
    // below places the entries, which init() leaves without a position.
    if (!m_row->isReady()) m_row->init(entries());
    m_row->setReady(true);
    updateStepMenu(m_model->currentOrigin());
    MortiseSignalModuleMediator::onRegister();
}

// A screen may have come with another language.
void B2CAbstractStepMediator::mapListeners() {
    for (const QString &type : {B2CHeaderEvent::UPDATE_COLOR, B2CHeaderEvent::ENABLED})
        addContextListener(type, Handler{this, [this] { updateStepMenu(m_model->currentOrigin()); }});
}

void B2CAbstractStepMediator::mapSignals() {
    m_row->selectItemSignal.add(Handler{this, &B2CAbstractStepMediator::tapped});
    m_row->backClickedSignal.add(Handler{this, &B2CAbstractStepMediator::backClicked});
}

void B2CAbstractStepMediator::updateStepMenu(AirModuleOrigin selected) {
    m_row->updateStepById(selected, m_model->headerWidth());
}

// The entry is seen to be selected before the next step takes its time to be built.
void B2CAbstractStepMediator::tapped(AirModuleOrigin step) {
    // Kept in a field until browse() reads it 0.1 seconds later. A second tap within that time
    // replaces the step, so the last one tapped is the one browsed to.
    m_tapped = step;
    updateStepMenu(step);
    delayedCall(0.1, Handler{this, &B2CAbstractStepMediator::browse});
}

// The first row

void B2CFirstStepMediator::mapListeners() {
    B2CAbstractStepMediator::mapListeners();
    // The help is withdrawn here because it points at an entry of the second row.
    addContextListener(B2CHeaderEvent::UPDATE_FIRST_STEP, Handler{this, [this](B2CHeaderEvent &event) {
                                                                      updateStepMenu(event.id);
                                                                      m_helpModel->withdraw();
                                                                  }});
    addContextListener(B2CHeaderEvent::SHOW_FIRST_STEP_BACK_BUTTON,
                       Handler{this, [this] { m_view->changeBackButtonState(true); }});
    addContextListener(B2CHeaderEvent::HIDE_FIRST_STEP_BACK_BUTTON,
                       Handler{this, [this] { m_view->changeBackButtonState(false); }});
}

void B2CFirstStepMediator::backClicked() {
    const auto step = m_model->secondStepModuleOrigin();
    // When the remembered step is already the current module there is nothing to load, and it is
    // enough to ask for the second row. Otherwise the step has to be browsed to.
    const bool isShown = step == m_browseModel->currentModuleOrigin();
    dispatch<B2CHeaderEvent>(isShown ? B2CHeaderEvent::UPDATE_SECOND_STEP : B2CHeaderEvent::BROWSE_MODULE,
                             step);
}

// The second row

void B2CSecondStepMediator::mapListeners() {
    B2CAbstractStepMediator::mapListeners();
    addContextListener(B2CHeaderEvent::UPDATE_SECOND_STEP, Handler{this, &B2CSecondStepMediator::update});
    // The timeline pushes this end of the header off the screen.
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE,
                      Handler{this, [this] { m_helpModel->withdraw(); }});
    addModuleListener(AirOffCanvasEvent::CLOSE_COMPLETE,
                      Handler{this, &B2CSecondStepMediator::explainWayBack});
}

void B2CSecondStepMediator::update(B2CHeaderEvent &event) {
    updateStepMenu(event.id);
    // Comes after the layout, because the help takes its place from the x and width that the entry
    // has just been given.
    explainWayBack();
}

void B2CSecondStepMediator::explainWayBack() {
    // The way back is explained on the options screen alone. On another screen a help left from
    // before is taken away.
    if (m_model->currentOrigin() != AirModuleOrigin::B2C_OPTIONS) return m_helpModel->withdraw();
    const auto item = m_view->getItem(AirModuleOrigin::VISUALIZATION);
    const double banner = m_banner->canBeDisplayed() ? m_banner->bannerHeight() : 0; // it points from below
    // Aims at the middle of the entry, just under the header and the banner if there is one. An
    // entry at x 200 that is 120 wide gives 260. With a header of 60, a banner of 40 and a gap of
    // 10, y is 110.
    m_helpModel->pointAt(
        {item->x() + item->itemWidth() / 2, B2CHeaderModel::headerHeight() + banner + byDensity(10)});
}

} // namespace b2c
