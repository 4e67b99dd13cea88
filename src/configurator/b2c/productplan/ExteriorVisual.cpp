/*
 * Shows the model's name over the turning car and keeps the page's help hints in step with it. The
 * mediator fills the view once with the car and banner modules, then writes the name in the colour
 * that the help model gives for the present car. A batch of exterior pictures has the name, its
 * colour and the hints worked out again, whereas a single picture just renews whether the car can
 * be turned. Opening the tabs hides the name and closing them brings it back.
 */
#include "configurator/b2c/productplan/ExteriorVisual.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModule.h"
#include "configurator/b2c/banner/InfoBannerModule.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

B2CProductPlanExternalVisualizationView::B2CProductPlanExternalVisualizationView() {
    m_title->setWidth(MortiseAssetsManager::getInstance().stageWidth());
    m_title->setY(toInt(byHeight(DeviceProfile::current().isPhone ? 96 : 120))); // clear of the car's roof
    m_title->setMouseEnabled(false);                                             // the car turns under it too
    m_title->setMouseChildren(false);
}

void B2CProductPlanExternalVisualizationView::addExternalVisualizationModule(
    const Ref<IDisplayObject> &module) {
    // The title is added after the module, so it is drawn over the car and not behind it.
    addChild(module);
    addChild(m_title);
}

// The text goes in as markup, so the caller must have escaped whatever isn't meant as a tag, as
// showTitle() does with the model's name.
void B2CProductPlanExternalVisualizationView::setTitle(const QString &markup, QRgb color) {
    m_title->changeText(u"<p align='center'>%1</p>"_s.arg(markup), false, color);
}

void B2CProductPlanExternalVisualizationMediator::onRegister() {
    // The ready flag belongs to the view, so a mediator registered again on the same view adds no
    // second car or banner. The title and the help are still refreshed below.
    if (!m_view->isReady()) {
        m_view->setReady(true);
        m_view->addExternalVisualizationModule(make<AirExternalVisualizationModule>());
        m_view->addInfoBannerModule(make<B2CInfoBannerModule>());
    }
    showTitle();
    m_help->setTurnable(m_images->canBeTurned());
    MortiseSignalModuleMediator::onRegister();
}

void B2CProductPlanExternalVisualizationMediator::mapListeners() {
    // This touches visibility alone: a batch that comes while the tabs are open still updates the
    // hidden title, which is then right when they close.
    addContextListener(B2CProductPlanEvent::OPEN_TABS,
                       Handler{this, [this] { m_view->title()->setVisible(false); }});
    addContextListener(B2CProductPlanEvent::CLOSE_TABS,
                       Handler{this, [this] { m_view->title()->setVisible(true); }});
    addModuleListener(AirImagesVisualizationEvent::EXTERNAL_BATCH_RESULT,
                      Handler{this, &B2CProductPlanExternalVisualizationMediator::showTitle});
    addModuleListener(AirImagesVisualizationEvent::EXTERNAL_IMAGE_RESULT,
                      Handler{this, [this] { m_help->setTurnable(m_images->canBeTurned()); }});
}

// The help follows its colour and its height.
void B2CProductPlanExternalVisualizationMediator::showTitle() {
    using Help = B2CProductPlanHelpModel;
    const QRgb color = m_help->colorOverCar();
    const QString name =
        AirTextUtil::getModelNameWithCorvane(m_coreModel->initConfiguration()->modelInfos->modelName)
            .toHtmlEscaped();
    m_view->setTitle(ConfiguratorBundleUtil::getSpanWrapper(name, B2CProductPlanCssModel::TILE_MODEL), color);
    const auto &title = m_view->title();
    // Read after setTitle(), since the hint hangs 50 below the title's bottom edge and the title's
    // height depends on the text just set.
    const QPointF place(MortiseAssetsManager::getInstance().stageWidth() - byWidth(200),
                        title->y() + title->height() + 50);
    m_help->updateHelpVO(Help::HOME_VISU, {.position = place, .color = color});
    m_help->updateHelpVO(Help::HOME_BUTTON_CONF, {.color = color});
    m_help->updateHelpVO(Help::HOME_BUTTON_CONF_TAB, {.color = AirColorConst::BLACK});
}

} // namespace b2c
