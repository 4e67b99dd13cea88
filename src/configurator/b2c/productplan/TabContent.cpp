/*
 * Brings up a tab's content and keeps the one shared footer below it. On registration the mediator
 * builds and fills the view if that has not been done, has the footer made if none exists, hands
 * it to the view, and only then maps its listeners and reports the view ready. The footer passes
 * from view to view, so a view checks that it still contains it before placing or removing it.
 */
#include "configurator/b2c/productplan/TabContent.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/common/core/text/HTMLHelper.h"

namespace b2c {

Ref<AirConfiguratorText> makeParagraph(const QString &markup, const QString &style, QRgb color,
                                       double width) {
    const auto paragraph = make<AirConfiguratorText>(nullptr, true);
    paragraph->setWidth(toInt(width));
    showText(paragraph, {HTMLHelper::convertHTMLCharsToNumeric(markup), style, color});
    return paragraph;
}

void B2CProductPlanAbstractTabContentView::build(double width, double minHeight) {
    m_width = toInt(width);
    m_minHeight = toInt(minHeight);
}

void B2CProductPlanAbstractTabContentView::addFooter(const Ref<B2CProductPlanFooterTabContentView> &footer) {
    addChild(m_footer = footer);
    placeFooter();
}

void B2CProductPlanAbstractTabContentView::removeFooter() {
    if (hasFooter()) removeChild(m_footer);
    m_footer = nullptr;
}

void B2CProductPlanAbstractTabContentView::setHeightWithoutFooter(double height) {
    // Remembered even while no footer is there, as during the first fill, so that addFooter() can
    // place it later without a new measurement.
    m_heightWithoutFooter = height;
    placeFooter();
    setState(AirTabContentState::UPDATE);
}

// Below a short content it stands at the lower edge of the screen. Its lists open over the content.
void B2CProductPlanAbstractTabContentView::placeFooter() {
    if (!hasFooter()) return;
    const double top = m_heightWithoutFooter + MARGE_Y_FOOTER;
    // With a least height of 700 and a bar of 60, a content of 400 puts top at 435, and 495 fits,
    // so the footer goes to the lower edge without its link to the top. A content of 650 gives 685
    // + 60 = 745, so the footer follows the content at 685.
    const bool isShort = top + m_footer->heightBar() <= m_minHeight;
    m_footer->setLinkTopVisible(!isShort);
    m_footer->setY(isShort ? m_minHeight - m_footer->height() + m_footer->shadowTopHeight() : toInt(top));
    // The last child is drawn on top, and content added after the footer would otherwise cover its
    // open lists.
    setChildIndex(m_footer, numChildren() - 1);
}

void B2CProductPlanAbstractTabContentMediator::onRegister() {
    auto &view = content();
    // The flag lives in the view, which outlasts this mediator, so a tab shown again keeps its
    // rows and does not get them twice.
    if (!std::exchange(view.isDatasUpdated, true)) {
        view.build(m_tabsModel->tabsWidth(), m_tabsModel->openMinHeight());
        fill();
    }
    // The footer must be in the views model by the time this dispatch returns, because the next
    // line uses it.
    if (!m_views->viewFooter) dispatch<B2CProductPlanEvent>(B2CProductPlanEvent::BUILD_FOOTER);
    view.addFooter(m_views->viewFooter);
    updateImages();
    MortiseSignalModuleMediator::onRegister();
    view.ready();
    anchorHelp();
    dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT,
                                    B2CProductPlanHelpModel::HOME_BUTTON_CONF_TAB);
}

void B2CProductPlanAbstractTabContentMediator::mapListeners() {
    const auto pictureCame = [this] {
        updateImages();
        anchorHelp();
    };
    addContextListener(AirImageLoadEvent::LOADED, Handler{this, pictureCame});
}

void B2CProductPlanAbstractTabContentMediator::anchorHelp() {
    using Help = B2CProductPlanHelpModel;
    auto &view = content();
    const auto &footer = m_views->viewFooter;
    if (!view.contains(footer)) return;
    // The help becomes a child of the view, so the stage position is turned into the view's own
    // coordinates and the help moves along with the content. It has to be set again whenever the
    // footer shifts.
    m_help->updateHelpVO(Help::HOME_BUTTON_CONF_TAB,
                         {.position = view.globalToLocal(Help::anchorOn(*footer->buttonConf())),
                          .enabled = true,
                          .parent = Ref<DisplayObjectContainer>(&view)});
}

void B2CProductPlanAbstractTabContentMediator::onRemove() {
    // A scroll still running would otherwise carry on under the next tab's content.
    if (m_views->viewLayerScroll) m_views->viewLayerScroll->stopScroll();
    content().removeFooter();
}

} // namespace b2c
