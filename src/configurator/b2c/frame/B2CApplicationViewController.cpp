/*
 * Builds the root of the display: the layers in their fixed order, the slide between two steps,
 * the side panels and the signs that lie over everything. For a slide, switchModuleOutToBitmap()
 * first freezes the leaving step into a picture; startSlideLayerAnimation() then moves that
 * picture out and the coming step in, and slideFinished() restores the resting state and calls
 * back. Whether a picture is shown, whether a step is coming and whether the warning is up decide
 * together, in showLayers(), which layers are visible. The splash screen's picture serves as the
 * first leaving picture.
 */
#include "configurator/b2c/frame/B2CApplicationViewController.h"

#include "configurator/air/popin/AirPopInModel.h"
#include "configurator/common/core/context/Modules.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/resources/MortiseFactory.h"
#include "mortise/core/utils/ColorUtil.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"
#include "platform/window/Window.h"

namespace b2c {

static QSize stageSize() {
    const auto &assets = MortiseAssetsManager::getInstance();
    return QSize(toInt(assets.stageWidth()), toInt(assets.stageHeight()));
}

B2CApplicationViewController::B2CApplicationViewController(const Ref<SplashScreen> &splash)
    : m_splash(splash)
    , m_splashPicture(splash ? splash->picture() : nullptr) {
    // Later layers lie higher, so the veil covers the application and the panels but not the
    // popins. The base class's method is called because addChild() of this class refuses the veil.
    for (const auto &layer : {m_container, m_offCanvas, m_veil, m_popIn}) AirViewLayer::addChild(layer);
    for (const auto &layer :
         {m_module, m_animation, m_footer, m_header, m_settings, m_orientationWarning, m_faq, m_top, m_menu})
        m_container->addChild(layer);
    m_help->init(m_top);
    m_animation->setMouseChildren(false);
    m_animation->addChild(m_leavingPicture);
    m_orientationWarning->setVisible(false);
    showLayers();
    resetSplashScreen();
    if (!DeviceProfile::current().isDesktop())
        addEventListener(StageEvent::ADDED_TO_STAGE,
                         Handler{this, &B2CApplicationViewController::lockOrientation});
}

// A device may be turned by half, but its screen never goes from lying to standing.
void B2CApplicationViewController::lockOrientation() {
    // Entering the stage a second time must not add the second listener again.
    removeEventListener(StageEvent::ADDED_TO_STAGE,
                        Handler{this, &B2CApplicationViewController::lockOrientation});
    if (const auto window = Window::opened()) window->autoOrient();
    stage()->addEventListener(StageEvent::ORIENTATION_CHANGING,
                              Handler{this, &B2CApplicationViewController::orientationChanging});
}

void B2CApplicationViewController::orientationChanging(StageOrientationEvent &event) {
    // A change passes only if the new orientation gives the same answer as the current one. On a
    // lying screen that isn't rotated, one that counts as rotated is prevented. While the stage is
    // higher than wide the current answer is false, so only orientations that aren't rotated are
    // let through.
    const bool isRotated =
        stage()->stageWidth() > stage()->stageHeight() && StageOrientation::isRotated(stage()->orientation());
    if (StageOrientation::isRotated(event.afterOrientation) != isRotated) event.preventDefault();
}

// What takes no taps doesn't look as if it did. The veil has a busy sign of its own, since late answers take
// the usual one off.
void B2CApplicationViewController::setApplicationLayerEnabled(bool enabled) {
    // The popin layer is left out: it lies above the veil and still takes taps.
    for (const auto &layer : {m_container, m_offCanvas}) layer->setMouseChildren(enabled);
    if (enabled) {
        // An empty veil means that the application is enabled; showOneLoader() reads it that way.
        m_veil->removeChildren();
        return showOneLoader();
    }
    // Disabling twice keeps the veil that is there, so its fade doesn't start again.
    if (m_veil->numChildren()) return;
    const QSize size = stageSize();
    const auto ground = MortiseAssetsManager::getInstance().getBitmapBackground(
        AirPopInModel::BACKGROUND_COLOR, size.width(), size.height());
    ground->setAlpha(AirPopInModel::BACKGROUND_ALPHA);
    const auto sign = make<AirGlobalLoader>();
    sign->setX(half(size.width()));
    sign->setY(half(size.height()));
    m_veil->addChild(ground);
    m_veil->addChild(sign);
    // The usual sign stays until the veil is fully there, 0.6 seconds later, and is hidden then;
    // so two signs never stand side by side for long.
    AirGlobalLoader::showLate(m_veil, Handler{this, &B2CApplicationViewController::showOneLoader});
}

void B2CApplicationViewController::showOneLoader() {
    if (m_loader) m_loader->setVisible(!m_veil->numChildren() || m_veil->alpha() < 1);
}

// Refuses children other than the four named here, so that nothing lands above the popins by
// accident of order. Content belongs into one of the layers.
Ref<IDisplayObject> B2CApplicationViewController::addChild(const Ref<IDisplayObject> &child) {
    if (child != m_container && child != m_offCanvas && child != m_popIn && child != m_videoPlayer)
        throw Error(u"You cannot add child directly from this point and must use existing "
                    "layer or create a new one."_s);
    return AirViewLayer::addChild(child);
}

void B2CApplicationViewController::initialize() {
    guarded("the warning's symbol", [this] { // the application starts without its symbols too
        m_orientationWarning->addChild(
            MortiseAssetsManager::getInstance().getAssetById(u"StageOrientationWarning"_s));
    });

    m_videoPlayer = MortiseFactory::getInstance().getImplementation<IAirApplicationVideoPlayer>();
    // The member is set before this call because addChild() compares the child with it.
    if (m_videoPlayer) addChild(m_videoPlayer);

    if (m_splashPicture) {
        // A picture 600 wide on a stage of 1000 lies at x = 200. The constructor could show it
        // already, but it is centred only here.
        m_leavingPicture->setX(toInt((stageSize().width() - m_leavingPicture->width()) / 2));
        m_leavingPicture->setY(toInt((stageSize().height() - m_leavingPicture->height()) / 2));
    }
    m_isInitialized = true;

    auto &factory = MortiseFactory::getInstance();
    if (const auto timeline = factory.getImplementation<ITimelineModule>()) m_menu->addChild(timeline);
    // Kept without a place on a layer: each step takes the footer into its own holder.
    m_footerModule = factory.getImplementation<IFooterModule>();
}

// The slide

// The pixels are kept from one slide to the next: fresh memory costs more than the drawing.
static void drawInto(const Ref<Bitmap> &picture, const Ref<IDisplayObject> &object) {
    const QSize size = stageSize();
    auto pixels = picture->bitmapData();
    // Pixels are reused only if both the stage's size and the fineness are still the same; then
    // the last picture is painted over in white. Otherwise the old ones are disposed of before new
    // ones are made.
    if (pixels && pixels->rect().size() == size &&
        pixels->image().devicePixelRatio() == BitmapData::fineness()) {
        pixels->fillRect(pixels->rect(), 0xFFFFFFFF);
    } else {
        MortiseSprite::disposeBitmap(picture);
        picture->setBitmapData(pixels = make<BitmapData>(size.width(), size.height(), false));
    }
    pixels->draw(object, {.clip = QRectF(pixels->rect())});
}

// The picture lies above the modules, and hides what reaches out of the coming one. The warning stands alone.
void B2CApplicationViewController::showLayers() {
    const bool warns = m_orientationWarning->isVisible();
    m_animation->setVisible(m_isPictureShown && !warns);
    // Between the freezing and the start of the slide no step is coming yet, so the picture stands
    // alone.
    m_module->setVisible((!m_isPictureShown || !m_coming.expired()) && !warns);
    m_module->setMouseChildren(!m_isPictureShown); // what slides takes no tap yet
    for (const auto &layer : {m_header, m_popIn, m_settings, m_faq, m_top, m_menu}) layer->setVisible(!warns);
}

// Brings either the end of a slide or its abort to the same resting state. Progress 1 puts the
// coming step exactly at 0, which needs m_coming, so that is let go only afterwards. The animation
// layer, by then a whole stage away, returns to 0 for the next picture.
void B2CApplicationViewController::endSlide(bool showsPicture) {
    setSlideProgress(1);
    m_coming = {};
    m_animation->setX(0);
    m_animation->setY(0);
    m_isPictureShown = showsPicture;
    showLayers();
}

void B2CApplicationViewController::switchModuleOutToBitmap(const Ref<IDisplayObject> &leaving) {
    // A slide may still run: the coming one ends in its place.
    Tween::killAll(this);
    Tween::killAll(m_module);
    // A fade that was cut short would leave the modules half transparent.
    m_module->setAlpha(1);
    endSlide(true);
    // The splash picture was centred, but a drawn step fills the stage from its corner.
    m_leavingPicture->setX(0);
    m_leavingPicture->setY(0);
    drawInto(m_leavingPicture, leaving);
}

// Starts the way in of the coming step; the callback is called once, at its end. A fade shows no
// picture and has no use for the coming object or the delay. The other types slide, and a type not
// named in the choice below comes from the bottom.
void B2CApplicationViewController::startSlideLayerAnimation(const Ref<IDisplayObject> &coming,
                                                            const Callback<> &finished,
                                                            SlideAnimationType type, double delay) {
    m_slideFinished = finished;
    const Callback<> end = Handler{this, &B2CApplicationViewController::slideFinished};
    if (type == SlideAnimationType::FADE_IN) {
        endSlide(false);
        m_module->setAlpha(0);
        tween(m_module, 0.8).alpha(1).onComplete(end);
        return;
    }
    const double width = stageSize().width(), height = stageSize().height();
    m_comingFrom = type == SlideAnimationType::FROM_RIGHT  ? QPointF(width, 0)
                   : type == SlideAnimationType::FROM_LEFT ? QPointF(-width, 0)
                   : type == SlideAnimationType::FROM_TOP  ? QPointF(0, -height)
                                                           : QPointF(0, height);
    m_coming = coming;
    // The coming step is moved off the stage before showLayers() makes it visible, or it would
    // flash at its final place.
    setSlideProgress(0);
    showLayers();
    tween(this, 0.8)
        .property(&B2CApplicationViewController::slideProgress,
                  &B2CApplicationViewController::setSlideProgress, 1)
        .delay(delay)
        .ease(ease::sineOut)
        .onComplete(end);
}

// In whole pixels of the screen, or texts shimmer beside pictures; but the end is exactly the step's place.
void B2CApplicationViewController::setSlideProgress(double progress) {
    m_slideProgress = progress;
    const double fineness = BitmapData::fineness();
    // From the right on a stage 1000 wide with fineness 2, progress 0.1234 gives 246.8, rounded to
    // 247 and divided to 123.5: the picture lies at -123.5 and the coming step at 876.5. Both use
    // the same rounded way, so no gap opens between them.
    const QPointF moved =
        progress < 1 ? QPointF((progress * fineness * m_comingFrom).toPoint()) / fineness : m_comingFrom;
    m_animation->setX(-moved.x());
    m_animation->setY(-moved.y());
    // Held weakly: if the step is gone in the middle of a slide, the picture moves on alone.
    if (const auto coming = m_coming.lock()) {
        coming->setX(m_comingFrom.x() - moved.x());
        coming->setY(m_comingFrom.y() - moved.y());
    }
}

void B2CApplicationViewController::slideFinished() {
    endSlide(false);
    // The splash screen is needed only until the first step has arrived.
    m_splash = nullptr;
    m_splashPicture = nullptr;
    // The resting state is reached before the call, and the member is empty, so the callback may
    // start the next slide and store its own.
    std::exchange(m_slideFinished, nullptr)();
}

// Puts the splash picture back while it is still held. Later the last drawn picture is shown, and
// with no pixels at all nothing changes.
void B2CApplicationViewController::resetSplashScreen() {
    if (m_splashPicture) m_leavingPicture->setBitmapData(m_splashPicture);
    if (m_leavingPicture->bitmapData()) endSlide(true);
}

// The side panels. One that moves is drawn beside a step that has landed.

void B2CApplicationViewController::showOffCanvasLeft(const Ref<IDisplayObject> &content, double arrowPosition,
                                                     const Ref<MediatorMap> &mediatorMap, bool open) {
    if (open) Tween::complete(this);
    m_panels->show(IOffCanvas::Side::Left, content, arrowPosition, mediatorMap, open);
}

void B2CApplicationViewController::showOffCanvasRight(const Ref<IDisplayObject> &content,
                                                      double arrowPosition,
                                                      const Ref<MediatorMap> &mediatorMap, bool open) {
    if (open) Tween::complete(this);
    m_panels->show(IOffCanvas::Side::Right, content, arrowPosition, mediatorMap, open);
}

void B2CApplicationViewController::closeOffCanvas() {
    // Without a panel in use nothing will move, so a running slide needn't be cut short.
    if (m_panels->panelInUse()) Tween::complete(this);
    m_panels->closeOffCanvas();
}

// The busy sign, the warning and the help

void B2CApplicationViewController::showGlobalLoader(double centreX, double centreY, bool white) {
    // One sign is made at the first request and used again. Place and colour are set before it
    // enters the stage; a request while it is there just moves and recolours it, without a new
    // fade.
    if (!m_loader) m_loader = make<AirGlobalLoader>();
    moveGlobalLoader(centreX, centreY);
    m_loader->changeColorMode(!white);
    showOneLoader();
    if (!m_loader->parent()) m_container->addChild(m_loader);
}

void B2CApplicationViewController::moveGlobalLoader(double centreX, double centreY) {
    if (!m_loader) return;
    m_loader->setX(centreX);
    m_loader->setY(centreY);
}

void B2CApplicationViewController::hideGlobalLoader() {
    // Only taken off its layer: the object stays for the next request.
    if (m_loader && m_loader->parent()) m_container->removeChild(m_loader);
}

void B2CApplicationViewController::showOrientationWarning() {
    // Without its symbol the warning doesn't come up at all; otherwise showLayers() would hide the
    // application behind nothing.
    if (!stage() || m_orientationWarning->numChildren() == 0) return;
    const auto symbol = m_orientationWarning->getChildAt(0);
    ColorUtil::setColor(symbol, ConfiguratorVarsSingleton::getInstance().modelColor);
    symbol->setX(stage()->stageWidth() >> 1);
    symbol->setY(stage()->stageHeight() >> 1);
    // A further call while the symbol turns, as after another change of size, centres it anew but
    // doesn't restart the turning.
    if (!Tween::isRunning(symbol)) {
        symbol->setRotation(0);
        tween(symbol, 1).rotation(90).ease(ease::quintIn).repeat(-1, true, 1);
    }
    m_orientationWarning->setVisible(true);
    // Comes after the flag is set, since showLayers() reads it from the warning itself.
    showLayers();
}

void B2CApplicationViewController::hideOrientationWarning() {
    if (!m_orientationWarning->isVisible()) return;
    // The turning repeats without end, so it has to be stopped here. A visible warning has its
    // symbol, as showing it requires one.
    Tween::killAll(m_orientationWarning->getChildAt(0));
    m_orientationWarning->setVisible(false);
    showLayers();
}

void B2CApplicationViewController::showFAQ() {
    if (const auto faq = MortiseFactory::getInstance().getImplementation<IFAQModule>()) m_faq->addChild(faq);
}

} // namespace b2c
