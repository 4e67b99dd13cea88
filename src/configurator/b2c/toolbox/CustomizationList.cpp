/*
 * Leads through customizations in two steps, the families of a side and then the items of the
 * family clicked, in one panel that hides one step while it shows the other. A click on a family
 * only sends a request; the items appear when the manager says that a family is selected. The way
 * back, like a refresh, fills the families afresh. The families have to be laid out before the
 * items, whose head is placed by them.
 */
#include "configurator/b2c/toolbox/CustomizationList.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/toolbox/ToolBoxEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

using Families = B2CListCustomizationView;
using Self = B2CToolBoxCustomizationMediator;

constexpr QRgb BACK_COLOR = 0x161616;

// The view

void B2CToolBoxCustomizationView::build(double width, double height) {
    B2CAbstractToolBoxView::build(width, height);
    // The back button, made in buildHead, tells that the view is built already.
    if (m_backButton) return;
    m_listWidth = width;
    m_listCategories->build(width, height);
    addChild(m_listCategories);
    buildHead();
    showItems(false);
}

void B2CToolBoxCustomizationView::buildHead() {
    m_backButton = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    m_backButton->setSelectedColor(AirColorConst::WHITE);
    m_backButton->setSelectedColorAlpha(0.2);
    m_backButton->setMinWidth(m_listWidth);
    m_backButton->init({}, ConfiguratorBundleUtil::getString(B2CToolBoxBundleModel::LABEL_BACK), BACK_COLOR,
                       Handler{this, [this] { backButtonSignal.dispatch(); }});
    m_backButton->setX(Families::MARGE_X);
    addChild(m_backButton);

    m_headerFamily = make<B2CCustomizationListFamilyHeaderView>(m_listWidth);
    m_headerFamily->setX(Families::MARGE_X);
    addChild(m_headerFamily);
}

void B2CToolBoxCustomizationView::showItems(bool shown) {
    list->setVisible(shown);
    m_backButton->setVisible(shown);
    m_headerFamily->setVisible(shown);
    m_listCategories->setVisible(!shown);
}

void B2CToolBoxCustomizationView::updateCategories(const Map<QString, QString> &families,
                                                   const QString &title, const QStringList &chosen) {
    showItems(false);
    // The rows are made anew before the ticks are set, so a family no longer chosen loses its
    // tick.
    m_listCategories->updateDatas(families, styledTitle(title));
    m_listCategories->showChosen(chosen);
}

// The way back stands where the first family stood.
void B2CToolBoxCustomizationView::updateDatas(const List<GridItemVO> &items, const QString &title) {
    showItems(true);
    m_backButton->setY(m_listCategories->firstItemPosition());
    m_headerFamily->setY(m_backButton->y() + m_backButton->height() + Families::gap());
    list->setContainerScrollOffsetY(toInt(m_headerFamily->y() + m_headerFamily->height() + byDensity(3)));
    B2CAbstractToolBoxView::updateDatas(items, title);
    // Otherwise a family could open where the one before was scrolled to.
    list->scrollTo(0);
}

void B2CToolBoxCustomizationView::showHelpElement(const Ref<B2CHelpVO> &help) {
    help->width = m_listWidth;
    m_helpElement->update(help, AirColorConst::WHITE);
    // The bounds need not start at zero: a box 200 wide with its left at -5, in a list 300 wide,
    // gets 11 + 50 + 5 = 66, which puts what is visible in the middle.
    const QRectF bounds = m_helpElement->getBounds();
    m_helpElement->setX(Families::MARGE_X + half(m_listWidth - bounds.width()) - toInt(bounds.left()));
    m_helpElement->setY(toInt(m_listCategories->getLastItemBottomPosition() + byDensity(20) - bounds.top()));
    addChild(m_helpElement);
    m_helpElement->display();
}

void B2CToolBoxCustomizationView::hideHelpElement() {
    if (m_helpElement->isShown()) m_helpElement->hide();
}

void B2CToolBoxCustomizationView::dispose() {
    m_helpElement->dispose(); // it may have left
    B2CAbstractToolBoxView::dispose();
}

// Its mediator

void B2CToolBoxCustomizationMediator::onRegister() {
    // Set before the base registers, as manager() and mapListeners() rely on it.
    m_manager = m_grids->currentCustomizationsManager();
    B2CAbstractToolBoxViewMediator::onRegister();
    showFamilies();
}

void B2CToolBoxCustomizationMediator::mapListeners() {
    B2CAbstractToolBoxViewMediator::mapListeners();
    m_manager->addEventListener(AirToolBoxCustomizationGridEvent::GRID_FAMILY_SELECTED,
                                Handler{this, &Self::showItems});
    // New pictures leave the step as it is: only the rows of the families change.
    m_manager->addEventListener(AirToolBoxCustomizationGridEvent::REFRESH_DATA,
                                Handler{this, &Self::showPictures});
    addModuleListener(AirOffCanvasEvent::CLOSE, Handler{this, [this] { m_panel->hideHelpElement(); }});
}

void B2CToolBoxCustomizationMediator::mapSignals() {
    B2CAbstractToolBoxViewMediator::mapSignals();
    m_panel->clickItemSignal().add(Handler{this, &Self::familyClicked});
    m_panel->backButtonSignal.add(Handler{this, &Self::showFamilies});
}

void B2CToolBoxCustomizationMediator::panelOpened() {
    if (m_help->allElementsVisible)
        m_panel->showHelpElement(B2CToolBoxHelpModel::customizationFamiliesHelp());
}

void B2CToolBoxCustomizationMediator::showFamilies() {
    m_panel->updateCategories(m_manager->families(), m_manager->title, m_manager->itemsChosen());
    showPictures();
    // What is at hand shows already; the rest is asked for, and REFRESH_DATA from the manager
    // brings showPictures round again.
    if (m_manager->lacksFamilyPictures())
        dispatch<AirCustomizationEvent>(AirCustomizationEvent::CUSTOMIZATIONS_CHOSEN_REQUEST);
}

void B2CToolBoxCustomizationMediator::showPictures() {
    m_panel->showPictures(m_manager->familySamples(), m_manager->gridItemsChosen());
}

void B2CToolBoxCustomizationMediator::familyClicked(const QString &code) {
    // The banner gets its name while it is still hidden; showItems comes with
    // GRID_FAMILY_SELECTED.
    m_panel->setFamilyName(m_manager->families().value(code));
    dispatch<AirCustomizationEvent>(AirCustomizationEvent::CUSTOMIZATION_EQUIPMENT_REQUEST, QString(), code);
}

void B2CToolBoxCustomizationMediator::showItems() {
    fill();
    // The help stands under the families, so it goes when they do.
    m_panel->hideHelpElement();
}

} // namespace b2c
