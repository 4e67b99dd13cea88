/*
 * Keeps what the page knows and shows: the plan with its tabs, the gallery's pictures, the
 * scrolling page with its footer, and the help. updateDatas comes first, as the tabs, the film
 * addresses and the loading of pictures rest on the plan it stores. Pictures then arrive one by
 * one and are announced by their place in the gallery. What the models create, they also give up
 * in dispose, before their base does the same.
 */
#include "configurator/b2c/productplan/ProductPlanModels.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/productplan/GalleryTab.h"
#include "configurator/b2c/productplan/PresentationTab.h"
#include "configurator/b2c/productplan/SpecificationTab.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Addresses.h"

namespace b2c {

using Keys = B2CProductPlanBundleModel;

// Also decides whether the finance commands are mapped at all.
bool B2CProductPlanModel::isFinanceOn() {
    return !DeviceProfile::current().isDesktop() &&
           ConfiguratorVarsSingleton::getInstance().financeDefaultOfferActivated;
}

// A tab needs both its category in the plan and its heading switched on. Its id is the category's
// place in the plan, not among the tabs: if a presentation has nothing to tell and gets no tab,
// the gallery is the first tab but keeps the id "1".
template <class Category, class View>
void B2CProductPlanModel::addTab(const QString &heading, const QString &labelKey) {
    const Ref<AbstractCategoryVO> category = getCategoryVo<Category>();
    if (!category || !m_config->isHeadingActiveById(heading)) return;
    m_tabs << AirTabButtonVo{
        QString::number(m_plan.categories.indexOf(category)),
        ConfiguratorBundleUtil::getBundleSpanWrapper(labelKey, B2CProductPlanCssModel::TAB_TITLE),
        ClassHandle::of<View>()};
}

void B2CProductPlanModel::updateDatas(const ProductPlanVO &plan) {
    using Heading = AirHeadingConst;
    m_plan = plan;
    m_gallery = getCategoryVo<GalleryVO>(); // the presentation shows its pictures too
    // What the document doesn't name, or not in this language, is called as the visitor's car.
    const QString &model = m_coreModel->initConfiguration()->modelInfos->modelName;
    const auto presentation = getCategoryVo<PresentationVO>();
    // The plan holds the same objects, so names filled in here are what the tabs show. The modelC
    // and versionC that an offer is asked for with stay as the document gave them.
    if (presentation && presentation->modelName.isEmpty()) presentation->modelName = model;
    if (const auto spec = getCategoryVo<SpecVO>()) {
        if (spec->modelName.isEmpty()) spec->modelName = model;
        if (spec->version.isEmpty() && m_coreModel->currentVCD)
            spec->version = m_coreModel->currentVCD->versionName;
    }
    m_tabs.clear();
    // A name alone makes no tab, as the page would have nothing to put in the columns.
    if (presentation && presentation->tellsMoreThanTheName())
        addTab<PresentationVO, B2CProductPlanPresTabContentView>(Heading::PRODUCT_PLAN_PRESENTATION_TAB,
                                                                 Keys::TAB_TITLE_PRESENTATION);
    addTab<GalleryVO, B2CProductPlanGalleryTabContentView>(Heading::PRODUCT_PLAN_GALLERY_TAB,
                                                           Keys::TAB_TITLE_GALLERY);
    addTab<SpecVO, B2CProductPlanSpecTabContentView>(Heading::PRODUCT_PLAN_TECH_TAB, Keys::TAB_TITLE_SPEC);
}

QString B2CProductPlanModel::getVideoUrl(const QString &id) const {
    if (!m_gallery) return {};
    for (const VideoVO &video : std::as_const(m_gallery->videos))
        if (video.id == id) return video.urlVideo;
    return {};
}

// The gallery's pictures

void B2CProductPlanModel::startLoadImages() {
    // A queue of -1 means that none exists. Further calls do nothing until disposeImages has set
    // it back.
    if (!m_gallery || m_queue != -1) return;
    m_queue = m_images->createQueue();
    const auto responder = make<MortiseResponder>(Handler{this, &B2CProductPlanModel::imageLoaded});
    for (int index = 0; index < m_gallery->images.size(); ++index) {
        const QString &address = m_gallery->images[index].url;
        if (!isWebAddress(QUrl(address))) continue; // it would name a file of this machine
        // The id is the place in the gallery and not in the queue, so skipped addresses don't
        // shift the pictures that follow.
        m_images->append(m_queue, {address}, responder, QString::number(index));
    }
    m_images->startQueue(m_queue);
}

// Films have no picture of their own: they show the gallery's first.
void B2CProductPlanModel::imageLoaded(const Ref<MortiseLoaderResult> &result) {
    const int index = result->id.toInt();
    // Stored before it is announced, since announce reads the picture back from the gallery.
    const auto pixels = m_gallery->images[index].bitmap = result->content->bitmapData();
    // Runs only for the first image. With 4 images and 2 films, its arrival announces items 4 and
    // 5, then 0. Each film gets a clone because disposeImages disposes of every item's pixels
    // separately, and shared ones would be disposed of twice.
    for (int video = 0; index == 0 && video < m_gallery->videos.size(); ++video) {
        m_gallery->videos[video].bitmap = pixels->clone();
        announce(static_cast<int>(m_gallery->images.size()) + video);
    }
    announce(index);
}

void B2CProductPlanModel::announce(int item) {
    dispatch<AirImageLoadEvent>(AirImageLoadEvent::LOADED, QString::number(item),
                                make<Bitmap>(m_gallery->picture(item), true));
}

void B2CProductPlanModel::disposeImages() {
    if (m_queue == -1) return;
    // The queue goes first, so that no picture comes in while the bitmaps are being released. A
    // queue exists only if there was a gallery, which is why m_gallery needs no check below.
    m_images->disposeQueue(std::exchange(m_queue, -1));
    const auto release = [](auto &items) {
        for (auto &item : items)
            if (const auto pixels = std::exchange(item.bitmap, nullptr)) pixels->dispose();
    };
    release(m_gallery->images);
    release(m_gallery->videos);
}

void B2CProductPlanModel::dispose() {
    disposeImages();
    ConfiguratorActor::dispose();
}

// The views

Ref<AirTabContainerTransition> B2CProductPlanTabsModel::getTabContainerTransition() {
    const auto transition = make<AirTabContainerTransition>();
    transition->endCoordinates = QPointF(0, toInt(byHeight(60)));
    return transition;
}

// There is no page before the startup command has run, nor after dispose; both calls then do
// nothing.
void B2CProductPlanViewsModel::updateLayer() {
    if (viewLayerScroll) viewLayerScroll->update();
}

void B2CProductPlanViewsModel::layerScrollTo(double y) {
    if (viewLayerScroll) viewLayerScroll->scrollTo(y, 0.5);
}

void B2CProductPlanViewsModel::dispose() {
    // The pointers are emptied before the views are disposed of, so a call that comes back here
    // meanwhile finds null and not a half-disposed view.
    if (const auto footer = std::exchange(viewFooter, nullptr)) footer->dispose();
    if (const auto page = std::exchange(viewLayerScroll, nullptr)) page->dispose();
    ConfiguratorActor::dispose();
}

// The help

void B2CProductPlanHelpModel::init() {
    add(HOME_VISU, Keys::HELP_VISU, HelpOrientation::RIGHT_BOTTOM);
    add(HOME_BUTTON_CONF, Keys::HELP_CONFIGURATION, HelpOrientation::LEFT_BOTTOM);
    // The same words as for the button over the car, but with a colour of its own, as this one
    // belongs to a tab. Those added without a colour go by the one sent with INIT.
    add(HOME_BUTTON_CONF_TAB, Keys::HELP_CONFIGURATION, HelpOrientation::LEFT_BOTTOM, AirColorConst::BLACK);
    dispatchToModules<AirHelpEvent>(AirHelpEvent::INIT, m_helps, colorOverCar());
}

void B2CProductPlanHelpModel::add(const QString &id, const QString &key, HelpOrientation orientation,
                                  const std::optional<QRgb> &color) {
    const QString text = ConfiguratorBundleUtil::getString(key);
    // A key without a translation yields no help at all, rather than a bubble showing a
    // placeholder.
    if (ConfiguratorBundleUtil::isDefaultValue(text)) return;
    const auto help = make<B2CHelpVO>();
    help->id = id;
    help->title = text;
    help->orientation = orientation;
    help->width = toInt(byWidth(id == HOME_VISU ? 150 : 190)); // towards the middle there is more room
    help->color = color;
    help->enabled = id == HOME_BUTTON_CONF; // the others wait for a car that turns, and for a tab
    m_helps.push_back(help);
}

void B2CProductPlanHelpModel::setTurnable(bool turnable) {
    // Only a change invites, so repeated reports of the same state don't bring the help up again.
    if (std::exchange(m_isTurnable, turnable) != turnable) invite(HOME_VISU);
}

void B2CProductPlanHelpModel::setCarUncovered(bool uncovered) {
    m_isCarUncovered = uncovered;
    invite(HOME_VISU);
    invite(HOME_BUTTON_CONF);
}

void B2CProductPlanHelpModel::invite(const QString &id) {
    // The car's help needs a car that is uncovered and turns, the button's only the first. If the
    // car is uncovered before it can turn, the button's help shows at once and the car's follows
    // from setTurnable(true).
    const bool enabled = m_isCarUncovered && (m_isTurnable || id != HOME_VISU);
    updateHelpVO(id, {.enabled = enabled});
    if (enabled) dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ELEMENT, id);
}

// A car without its ground is no reason for white here: the pictures are asked for on the studio's light
// grey.
QRgb B2CProductPlanHelpModel::colorOverCar() {
    const bool isDark = m_coreModel->decorEnabled() || !m_browseModel->externalVisualizationViewEnabled();
    return isDark ? AirColorConst::WHITE : AirColorConst::BLACK;
}

QPointF B2CProductPlanHelpModel::anchorOn(const IDisplayObject &button) {
    // The button's x and y count in its parent, so it must have one. The point lies a third along
    // the button and a little above it: at x 100 and a width of 90, that is 130.
    return button.parent()->localToGlobal({button.x() + button.width() / 3, button.y() - byDensity(20)});
}

} // namespace b2c
