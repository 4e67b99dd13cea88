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
    for (const auto &layer : {m_container, m_offCanvas, m_veil, m_popIn}) AirViewLayer::addChild(layer);
    for (const auto &layer :
         {m_animation, m_module, m_footer, m_header, m_settings, m_orientationWarning, m_faq, m_top, m_menu})
        m_container->addChild(layer);
    m_help->init(m_top);
    m_animation->setMouseChildren(false);
    m_animation->addChild(m_inPicture);
    m_animation->addChild(m_outPicture);
    m_orientationWarning->setVisible(false);
    showLayers();
    resetSplashScreen();
    if (!DeviceProfile::current().isDesktop())
        addEventListener(StageEvent::ADDED_TO_STAGE,
                         Handler{this, &B2CApplicationViewController::lockOrientation});
}

// A device may be turned by half, but its screen never goes from lying to standing.
void B2CApplicationViewController::lockOrientation() {
    removeEventListener(StageEvent::ADDED_TO_STAGE,
                        Handler{this, &B2CApplicationViewController::lockOrientation});
    if (const auto window = Window::opened()) window->autoOrient();
    stage()->addEventListener(StageEvent::ORIENTATION_CHANGING,
                              Handler{this, &B2CApplicationViewController::orientationChanging});
}

void B2CApplicationViewController::orientationChanging(StageOrientationEvent &event) {
    const bool isRotated =
        stage()->stageWidth() > stage()->stageHeight() && StageOrientation::isRotated(stage()->orientation());
    if (StageOrientation::isRotated(event.afterOrientation) != isRotated) event.preventDefault();
}

// What takes no taps doesn't look as if it did. The veil has a busy sign of its own, since late answers take
// the usual one off.
void B2CApplicationViewController::setApplicationLayerEnabled(bool enabled) {
    for (const auto &layer : {m_container, m_offCanvas}) layer->setMouseChildren(enabled);
    if (enabled) {
        m_veil->removeChildren();
        return showOneLoader();
    }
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
    AirGlobalLoader::showLate(m_veil, Handler{this, &B2CApplicationViewController::showOneLoader});
}

void B2CApplicationViewController::showOneLoader() {
    if (m_loader) m_loader->setVisible(!m_veil->numChildren() || m_veil->alpha() < 1);
}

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
    if (m_videoPlayer) addChild(m_videoPlayer);

    if (m_splashPicture) {
        m_outPicture->setX(toInt((stageSize().width() - m_outPicture->width()) / 2));
        m_outPicture->setY(toInt((stageSize().height() - m_outPicture->height()) / 2));
    }
    m_isInitialized = true;

    auto &factory = MortiseFactory::getInstance();
    if (const auto timeline = factory.getImplementation<ITimelineModule>()) m_menu->addChild(timeline);
    m_footerModule = factory.getImplementation<IFooterModule>();
}

// The slide

constexpr double DRAWING_TIME = 50; // milliseconds before a picture moves

// The pixels are kept from one slide to the next: fresh memory costs more than the drawing.
static void drawInto(const Ref<Bitmap> &picture, const Ref<IDisplayObject> &object) {
    const QSize size = stageSize();
    auto pixels = picture->bitmapData();
    if (pixels && pixels->rect().size() == size &&
        pixels->image().devicePixelRatio() == BitmapData::fineness()) {
        pixels->fillRect(pixels->rect(), 0xFFFFFFFF);
    } else {
        MortiseSprite::disposeBitmap(picture);
        picture->setBitmapData(pixels = make<BitmapData>(size.width(), size.height(), false));
    }
    pixels->draw(object, {.clip = QRectF(pixels->rect())});
}

void B2CApplicationViewController::moveWindow(double x, double y) {
    m_window = QRectF(QPointF(x, y), QSizeF(stageSize()));
    m_animation->setScrollRect(m_window);
}

void B2CApplicationViewController::showPictures(bool shown) {
    m_arePicturesShown = shown;
    showLayers();
}

// While modules change, their pictures stand in for them. The warning stands alone.
void B2CApplicationViewController::showLayers() {
    const bool warns = m_orientationWarning->isVisible();
    m_animation->setVisible(m_arePicturesShown && !warns);
    m_module->setVisible(!m_arePicturesShown && !warns);
    for (const auto &layer : {m_header, m_popIn, m_settings, m_faq, m_top, m_menu}) layer->setVisible(!warns);
}

void B2CApplicationViewController::switchModuleOutToBitmap(const Ref<IDisplayObject> &leaving) {
    // A slide may still run: the coming one ends in its place.
    Tween::killAll(this);
    m_drawing = nullptr;
    Tween::killAll(m_module);
    m_module->setAlpha(1);
    m_outPicture->setX(0);
    m_outPicture->setY(0);
    drawInto(m_outPicture, leaving);
    moveWindow(0, 0);
    showPictures(true);
}

// Drawn just before it moves, so that kept pictures, which come meanwhile, slide in too.
void B2CApplicationViewController::switchModuleInToBitmap(const Ref<IDisplayObject> &coming) {
    m_coming = coming;
}

void B2CApplicationViewController::startSlideLayerAnimation(const Callback<> &finished,
                                                            SlideAnimationType type, double delay) {
    m_slideFinished = finished;
    const double width = stageSize().width(), height = stageSize().height();
    const Callback<> end = Handler{this, &B2CApplicationViewController::slideFinished};
    if (type == SlideAnimationType::FADE_IN) {
        showPictures(false);
        m_module->setAlpha(0);
        tween(m_module, 0.8).alpha(1).onComplete(end);
        return;
    }
    const QPointF target = type == SlideAnimationType::FROM_RIGHT  ? QPointF(width, 0)
                           : type == SlideAnimationType::FROM_LEFT ? QPointF(-width, 0)
                           : type == SlideAnimationType::FROM_TOP  ? QPointF(0, -height)
                                                                   : QPointF(0, height);
    m_inPicture->setX(target.x());
    m_inPicture->setY(target.y());
    m_drawing = Clock::after(std::max(0.0, 1000 * delay - DRAWING_TIME),
                             Handler{this, [this] {
                                         if (const auto coming = m_coming.lock())
                                             drawInto(m_inPicture, coming);
                                     }});
    showPictures(true);
    tween(this, 0.8)
        .property(&B2CApplicationViewController::animationX, &B2CApplicationViewController::setAnimationX,
                  target.x())
        .property(&B2CApplicationViewController::animationY, &B2CApplicationViewController::setAnimationY,
                  target.y())
        .delay(delay)
        .ease(ease::sineOut)
        .onComplete(end);
}

void B2CApplicationViewController::slideFinished() {
    showPictures(false);
    m_splash = nullptr;
    m_splashPicture = nullptr;
    std::exchange(m_slideFinished, nullptr)();
}

void B2CApplicationViewController::resetSplashScreen() {
    if (m_splashPicture) m_outPicture->setBitmapData(m_splashPicture);
    if (!m_outPicture->bitmapData()) return;
    moveWindow(0, 0);
    showPictures(true);
}

// The side panels

void B2CApplicationViewController::showOffCanvasLeft(const Ref<IDisplayObject> &content, double arrowPosition,
                                                     const Ref<MediatorMap> &mediatorMap, bool open) {
    m_panels->show(IOffCanvas::Side::Left, content, arrowPosition, mediatorMap, open);
}

void B2CApplicationViewController::showOffCanvasRight(const Ref<IDisplayObject> &content,
                                                      double arrowPosition,
                                                      const Ref<MediatorMap> &mediatorMap, bool open) {
    m_panels->show(IOffCanvas::Side::Right, content, arrowPosition, mediatorMap, open);
}

// The busy sign, the warning and the help

void B2CApplicationViewController::showGlobalLoader(double centreX, double centreY, bool white) {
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
    if (m_loader && m_loader->parent()) m_container->removeChild(m_loader);
}

void B2CApplicationViewController::showOrientationWarning() {
    if (!stage() || m_orientationWarning->numChildren() == 0) return;
    const auto symbol = m_orientationWarning->getChildAt(0);
    ColorUtil::setColor(symbol, ConfiguratorVarsSingleton::getInstance().modelColor);
    symbol->setX(stage()->stageWidth() >> 1);
    symbol->setY(stage()->stageHeight() >> 1);
    if (!Tween::isRunning(symbol)) {
        symbol->setRotation(0);
        tween(symbol, 1).rotation(90).ease(ease::quintIn).repeat(-1, true, 1);
    }
    m_orientationWarning->setVisible(true);
    showLayers();
}

void B2CApplicationViewController::hideOrientationWarning() {
    if (!m_orientationWarning->isVisible()) return;
    Tween::killAll(m_orientationWarning->getChildAt(0));
    m_orientationWarning->setVisible(false);
    showLayers();
}

void B2CApplicationViewController::showFAQ() {
    if (const auto faq = MortiseFactory::getInstance().getImplementation<IFAQModule>()) m_faq->addChild(faq);
}

} // namespace b2c
