/*
 * Stacks the application's layers and changes modules by sliding pictures of them. The leaving
 * module is drawn into one picture and the coming one into another, both in the animation layer;
 * then a window as large as the stage moves from the first to the second, and at the end the real
 * module layer shows again. Which of the two layers shows follows from two facts, whether the
 * pictures stand in and whether the orientation warning is up, and showLayers is the place that
 * combines them.
 */
#include "configurator/air/core/layers/AirApplicationViewController.h"

#include "configurator/common/core/context/Modules.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/resources/MortiseFactory.h"
#include "mortise/core/utils/ColorUtil.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"

namespace air {

static QSize stageSize() {
    const auto &assets = MortiseAssetsManager::getInstance();
    return QSize(toInt(assets.stageWidth()), toInt(assets.stageHeight()));
}

AirApplicationViewController::AirApplicationViewController(const Ref<BitmapData> &splashPicture)
    : m_splashPicture(splashPicture) {
    // The order of adding is the order of stacking: side panels lie over the container and pop-ins
    // over both. The video player, if there is one, comes on top of these in initialize.
    for (const auto &layer : {m_container, m_offCanvas, m_popIn}) AirViewLayer::addChild(layer);
    // From the bottom up: the animation lies under the module, the menu over all the others.
    for (const auto &layer :
         {m_animation, m_module, m_footer, m_header, m_settings, m_orientationWarning, m_faq, m_top, m_menu})
        m_container->addChild(layer);
    m_animation->setMouseChildren(false);
    m_animation->addChild(m_inPicture);
    m_animation->addChild(m_outPicture);
    m_orientationWarning->setVisible(false);
    showLayers();
    resetSplashScreen();
}

Ref<IDisplayObject> AirApplicationViewController::addChild(const Ref<IDisplayObject> &child) {
    // Keeps the stacking fixed: whatever is not one of the known top layers is refused with an
    // error and has to go into a layer.
    if (child != m_container && child != m_offCanvas && child != m_popIn && child != m_videoPlayer)
        throw Error(u"You cannot add child directly from this point and must use existing "
                                   "layer or create a new one."_s);
    return AirViewLayer::addChild(child);
}

void AirApplicationViewController::initialize() {
    guarded("the warning's symbol", [this] { // the application starts without its symbols too
        m_orientationWarning->addChild(
            MortiseAssetsManager::getInstance().getAssetById(u"StageOrientationWarning"_s));
    });

    // The field must be set before addChild, which compares the child with it and would otherwise
    // throw.
    m_videoPlayer = MortiseFactory::getInstance().getImplementation<IAirApplicationVideoPlayer>();
    if (m_videoPlayer) addChild(m_videoPlayer);

    if (m_splashPicture) {
        // Centres a splash picture that differs from the stage in size: 1024 on a stage of 1920
        // goes to x 448. switchModuleOutToBitmap puts the picture back to 0.
        m_outPicture->setX(toInt((stageSize().width() - m_outPicture->width()) / 2));
        m_outPicture->setY(toInt((stageSize().height() - m_outPicture->height()) / 2));
    }
    m_isInitialized = true;
}

// The slide

static void drawInto(const Ref<Bitmap> &picture, const Ref<IDisplayObject> &object) {
    const QSize size = stageSize();
    auto pixels = picture->bitmapData();
    // The pixels are reused from slide to slide and made anew when there are none or the stage has
    // another size.
    if (!pixels || pixels->rect().size() != size) {
        MortiseSprite::disposeBitmap(picture);
        picture->setBitmapData(pixels = make<BitmapData>(size.width(), size.height(), false));
    }
    // Reused pixels still hold the module of an earlier slide, which would show wherever the new
    // one draws nothing.
    pixels->fillRect(pixels->rect(), 0xFFFFFFFF);
    pixels->draw(object, {.clip = QRectF(pixels->rect())});
}

void AirApplicationViewController::moveWindow(double x, double y) {
    // The window always has the stage's size; its corner alone moves.
    m_window = QRectF(QPointF(x, y), QSizeF(stageSize()));
    m_animation->setScrollRect(m_window);
}

void AirApplicationViewController::showPictures(bool shown) {
    m_arePicturesShown = shown;
    showLayers();
}

// While modules change, their pictures stand in for them. The warning hides both.
void AirApplicationViewController::showLayers() {
    // Reading both facts anew lets the warning come and go during a slide: when it goes,
    // m_arePicturesShown still tells whether the pictures or the module return.
    const bool warns = m_orientationWarning->isVisible();
    m_animation->setVisible(m_arePicturesShown && !warns);
    m_module->setVisible(!m_arePicturesShown && !warns);
    for (const auto &layer : {m_header, m_popIn, m_settings}) layer->setVisible(!warns);
}

void AirApplicationViewController::switchModuleOutToBitmap(const Ref<IDisplayObject> &leaving) {
    m_splashPicture = nullptr;
    // A slide may still run: the coming one ends in its place.
    Tween::killAll(this);
    Tween::killAll(m_module);
    // A fade stopped halfway would leave the module half transparent.
    m_module->setAlpha(1);
    m_outPicture->setX(0);
    m_outPicture->setY(0);
    drawInto(m_outPicture, leaving);
    // The window goes back over the leaving picture, which lies at 0, 0. The coming slide starts
    // from there.
    moveWindow(0, 0);
    showPictures(true);
}

void AirApplicationViewController::switchModuleInToBitmap(const Ref<IDisplayObject> &coming) {
    drawInto(m_inPicture, coming);
}

void AirApplicationViewController::startSlideLayerAnimation(const Callback<> &finished,
                                                            SlideAnimationType type, double delay) {
    m_slideFinished = finished;
    const double width = m_inPicture->width(), height = m_inPicture->height();
    const Callback<> end = Handler{this, &AirApplicationViewController::slideFinished};
    // A fade needs no pictures: the module layer itself shows at once and goes from transparent to
    // opaque. The delay applies to the slides below.
    if (type == SlideAnimationType::FADE_IN) {
        showPictures(false);
        m_module->setAlpha(0);
        tween(m_module, 0.8).alpha(1).onComplete(end);
        return;
    }
    // The coming picture is laid beside the leaving one and the window travels to it. On a stage
    // of 1024 by 768, FROM_RIGHT puts it at x 1024 and FROM_TOP at y -768; a type not named here
    // comes from below, at y 768.
    const QPointF target = type == SlideAnimationType::FROM_RIGHT  ? QPointF(width, 0)
                           : type == SlideAnimationType::FROM_LEFT ? QPointF(-width, 0)
                           : type == SlideAnimationType::FROM_TOP  ? QPointF(0, -height)
                                                                   : QPointF(0, height);
    m_inPicture->setX(target.x());
    m_inPicture->setY(target.y());
    showPictures(true);
    // Neither picture moves in the slide. The window over them does, so they seem to run the
    // opposite way.
    tween(this, 0.8)
        .property(&AirApplicationViewController::animationX, &AirApplicationViewController::setAnimationX,
                  target.x())
        .property(&AirApplicationViewController::animationY, &AirApplicationViewController::setAnimationY,
                  target.y())
        .delay(delay)
        .ease(ease::sineOut)
        .onComplete(end);
}

void AirApplicationViewController::slideFinished() {
    showPictures(false);
    // The callback is taken out before it runs, so that it can start another slide, whose own
    // callback then stays stored.
    std::exchange(m_slideFinished, nullptr)();
}

void AirApplicationViewController::resetSplashScreen() {
    // Once a module has left, the splash picture is gone, and what shows is the last picture of a
    // leaving module. With no picture at all the layers stay as they are.
    if (m_splashPicture) m_outPicture->setBitmapData(m_splashPicture);
    if (!m_outPicture->bitmapData()) return;
    moveWindow(0, 0);
    showPictures(true);
}

// The busy sign, the warning and the help

void AirApplicationViewController::showGlobalLoader(double centreX, double centreY, bool white) {
    // Made at first need and kept. A second call while it shows just moves and recolours it.
    if (!m_loader) m_loader = make<AirGlobalLoader>();
    m_loader->setX(centreX);
    m_loader->setY(centreY);
    m_loader->changeColorMode(!white);
    if (!m_loader->parent()) m_container->addChild(m_loader);
}

void AirApplicationViewController::hideGlobalLoader() {
    if (m_loader && m_loader->parent()) m_container->removeChild(m_loader);
}

void AirApplicationViewController::showOrientationWarning() {
    // The symbol may have failed to load. Then the warning stays away, and so the modules stay
    // visible.
    if (!stage() || m_orientationWarning->numChildren() == 0) return;
    const auto symbol = m_orientationWarning->getChildAt(0);
    ColorUtil::setColor(symbol, ConfiguratorVarsSingleton::getInstance().modelColor);
    symbol->setX(stage()->stageWidth() >> 1);
    symbol->setY(stage()->stageHeight() >> 1);
    // A repeated call puts the symbol back in the middle of the stage without restarting its turn.
    if (!Tween::isRunning(symbol)) {
        symbol->setRotation(0);
        tween(symbol, 1).rotation(90).ease(ease::quintIn).repeat(-1, true, 1);
    }
    m_orientationWarning->setVisible(true);
    showLayers();
}

void AirApplicationViewController::hideOrientationWarning() {
    if (!m_orientationWarning->isVisible()) return;
    // A visible warning has its symbol, since showOrientationWarning returns early without one.
    // The turn repeats without end, so it has to be stopped here.
    Tween::killAll(m_orientationWarning->getChildAt(0));
    m_orientationWarning->setVisible(false);
    showLayers();
}

void AirApplicationViewController::showFAQ() {
    if (const auto faq = MortiseFactory::getInstance().getImplementation<IFAQModule>()) m_faq->addChild(faq);
}

} // namespace air
