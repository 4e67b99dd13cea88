/*
 * Stacks the outside and the inside of the car and fades from one to the other. On a swap, a
 * picture of what shows is laid over the new side and fades out; as long as the inside has no
 * cabin it stops at half light, until cabinReady lets it go on. The loading flags all end in
 * showLoaders, which chooses compass, spinner or neither. init has to come first, as showSide does
 * nothing before it.
 */
#include "configurator/b2c/visualization/B2CVisualizationViewController.h"

#include "configurator/air/component/text/PictureNotice.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "configurator/air/core/view/ViewUtils.h"

namespace b2c {

// The alpha at which the covering picture waits for the cabin, and the bound by which
// isInHalfLight sees that the fade has come so far.
constexpr double HALF_LIGHT = 0.5;

void B2CVisualizationViewController::init() {
    // A second call leaves here, or each side would get its module twice.
    if (std::exchange(m_isInit, true)) return;
    m_externalLayer->addChild(make<AirExternalVisualizationModule>());
    m_internalLayer->addChild(make<AirInternalVisualizationModule>());
    B2CBackgroundUtil::addGenericBackground(m_externalLayer); // until its first picture
    // The order is that of depth: the covering picture lies over the car, the signs of loading
    // over both and the footer.
    for (const auto &layer : {m_visual, m_animationLayer, m_footerLayer, m_loaderLayer}) addChild(layer);
    m_animationLayer->setMouseChildren(false);
    m_loaderLayer->setMouseChildren(false);

    placeLoaders(); // in the margin left of the footer, the help button in that on its right
    m_buttonHelp->placeBesideFooter();
}

void B2CVisualizationViewController::placeLoaders() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto &place = AirPositionLoaderModel::getInstance();
    // In half light the sign stands in the middle, on a stage of 1280 by 800 at 640 and 400.
    m_loaderLayer->setX(isInHalfLight() ? half(assets.stageWidth()) : place.LOADER_MARGIN_RIGHT);
    m_loaderLayer->setY(isInHalfLight() ? half(assets.stageHeight()) : place.LOADER_MARGIN_BOTTOM);
}

void B2CVisualizationViewController::addModules() {
    const auto toolbox = MortiseFactory::getInstance().getImplementation<IToolBoxModule>();
    // Without a toolbox the loading flag stays down, for nobody would take it back.
    if (!toolbox) return;
    setToolboxLoading(true); // it tells of its end, perhaps at once
    addChild(toolbox.as<IDisplayObject>());
}

void B2CVisualizationViewController::showSide(const Ref<AirViewLayer> &side) {
    if (!m_isInit || side == m_side) return;
    // The picture has to be taken while the old side is still in m_visual. The first side to show
    // has none before it, and appears without a fade.
    if (m_side) coverWithPicture();
    m_side = side;
    m_visual->removeChildren();
    m_visual->addChild(side);
    uncover();
    showLoaders();
}

// What shows now becomes a picture that lies over the other side.
void B2CVisualizationViewController::coverWithPicture() {
    const auto &assets = MortiseAssetsManager::getInstance();
    // Opaque, so that the new side does not shine through where the old one had drawn nothing.
    const auto pixels = make<BitmapData>(toInt(assets.stageWidth()), toInt(assets.stageHeight()), false);
    pixels->draw(m_visual);
    pixels->draw(m_animationLayer); // a swap in the middle of a swap
    // Left running, the former fade could end during the new one and empty the layer under it.
    if (m_animationLayer->numChildren() > 0) Tween::killAll(m_animationLayer->getChildAt(0));
    m_animationLayer->removeChildren();
    m_animationLayer->addChild(make<Bitmap>(pixels));
}

// It fades, or stays in half light until there is a cabin to see.
void B2CVisualizationViewController::uncover() {
    if (m_animationLayer->numChildren() == 0) return;
    const bool stays = isCabinAwaited();
    // While the cabin is awaited alpha goes from 1 to 0.5 and the picture stays. When cabinReady
    // calls again it goes from there to 0, and the layer is emptied.
    tween(m_animationLayer->getChildAt(0), AirSwapVisualizationEvent::SWAP_SECONDS)
        .alpha(stays ? HALF_LIGHT : 0)
        .ease(ease::sineInOut)
        .onComplete(
            Handler{this, [this, stays] { stays ? showLoaders() : m_animationLayer->removeChildren(); }});
}

// Holds once the fade has come down far enough: at an alpha of 0.8 the loader keeps its place in
// the margin, at 0.5 it moves to the middle.
bool B2CVisualizationViewController::isInHalfLight() const {
    return isCabinAwaited() && m_animationLayer->numChildren() > 0 &&
           m_animationLayer->getChildAt(0)->alpha() <= HALF_LIGHT;
}

void B2CVisualizationViewController::cabinReady() {
    if (!isCabinAwaited()) return;
    // Set before uncover, which would otherwise still find the cabin awaited and stop at half
    // light again.
    m_hasCabin = true;
    uncover();
    showLoaders();
}

// A word over the outside, or the visitor would wait for nothing.
void B2CVisualizationViewController::cabinMissing() {
    // One child is the covering picture alone. A second is the notice, which is not added twice,
    // and with none there is nothing to lay it over.
    if (isCabinAwaited() && m_animationLayer->numChildren() == 1)
        m_animationLayer->addChild(makePictureNotice(u"nexil.b2c.visualization.interior.missing"_s));
}

void B2CVisualizationViewController::setExternalLoading(bool loading) {
    m_isExternalLoading = loading;
    // Each loading has to bring a view of its own before the compass may take the spinner's place.
    m_hasNewView = false;
    showLoaders();
}

void B2CVisualizationViewController::viewLoaded(const Ref<AirImageVisualizationVo> &image) {
    m_compass->completeSteps(image);
    // The compass hears of each picture, but the first one is enough to change the sign.
    if (!std::exchange(m_hasNewView, true)) showLoaders();
}

void B2CVisualizationViewController::setInternalLoading(bool loading) {
    m_isInternalLoading = loading;
    showLoaders();
}

void B2CVisualizationViewController::setToolboxLoading(bool loading) {
    m_isToolboxLoading = loading;
    showLoaders();
}

void B2CVisualizationViewController::showLoaders() {
    // Begun anew each time, so that the layer holds one sign at most.
    m_loaderLayer->removeChildren();
    placeLoaders();
    const bool isCarComing = m_isExternalLoading && m_side == m_externalLayer;
    // With the outside in view and loading, the spinner shows until the first picture and the
    // compass after it. If the outside is done while the toolbox still loads, the spinner comes
    // back.
    if (isCarComing && m_hasNewView)
        m_loaderLayer->addChild(m_compass);
    else if (isCarComing || m_isInternalLoading || m_isToolboxLoading || isInHalfLight())
        m_loaderLayer->addChild(m_spinner);
}

void B2CVisualizationViewController::dispose() {
    m_externalLayer->dispose(); // these may be off the stage
    m_internalLayer->dispose();
    // At most one of the two signs is in the loader layer and the help button is in no layer of
    // this view, so they are disposed of by name.
    m_compass->dispose();
    m_spinner->dispose();
    m_buttonHelp->dispose();
    AirViewLayer::dispose();
}

} // namespace b2c
