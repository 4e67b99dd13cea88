/*
 * Fits pictures of the car to the screen and turns presses and pinches into an angle, a pan or a
 * zoom. updateImage(), cloneImage() and showOutline() all end in show(), which gives the bitmap
 * either a part of the picture's own pixels or a version painted into m_fitted. Zoom and pan move
 * m_container, while lift() moves m_scene inside it, so neither disturbs the other. A press drives
 * m_rotation or, when zoomed in, m_pan, whose glide ends before a tween or a pinch takes over the
 * container.
 */
#include "configurator/air/externalvisualization/AirDragVisuView.h"

#include "configurator/air/component/text/PictureNotice.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirScreenHelper.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/motion/Tween.h"

namespace air {

namespace {

// What the picture leaves free at its sides is covered by its edges, where no car stands: they become wider.
// Below it goes on in the colours of its last line.
void drawAcross(QImage &screen, const QImage &picture, const QRect &place) {
    // The outer tenth of each side is stretched. A picture drawn unscaled, 1000 wide at x 100 on a
    // screen of 1200, gives 100 columns to a side 200 wide, which covers the gap and that tenth
    // itself.
    constexpr double EDGE = 0.1;
    QPainter painter(&screen);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(place, picture);
    if (place.x() > 0) {
        const int edge = toInt(EDGE * picture.width());
        const QRect side(0, place.y(), place.x() + toInt(EDGE * place.width()), place.height());
        painter.drawImage(side, picture, QRect(0, 0, edge, picture.height()));
        painter.drawImage(side.translated(screen.width() - side.width(), 0), picture,
                          QRect(picture.width() - edge, 0, edge, picture.height()));
    }
    // Stretches the last line but one of the drawn picture down to the bottom. copy() gives that
    // line pixels of its own, as the painter writes into the same screen.
    if (const int last = place.y() + place.height() - 2; last + 2 < screen.height())
        painter.drawImage(QRect(0, last, screen.width(), screen.height() - last),
                          screen.copy(0, last, screen.width(), 1));
}

void drawOnGrey(QImage &screen, const QImage &picture, const QRect &place) {
    // The screen is reused, so without the fill an earlier picture would still show around a
    // smaller one.
    screen.fill(QColor(AirColorConst::GREY_LIGHT));
    QPainter painter(&screen);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(place, picture);
}

// Shares the picture's pixels, which nobody paints into: fresh memory for a copy takes longer than the rest
// of a step.
QImage partOf(const QImage &picture, const QRect &part, double fineness) {
    // This copy holds a reference to the pixels until the cleanup function deletes it, so they
    // outlive the caller's picture. The start is counted in QRgb, which needs 32 bits a pixel;
    // show() checks the format first.
    auto *kept = new QImage(picture);
    QImage shared(
        const_cast<uchar *>(kept->constScanLine(part.y())) + part.x() * sizeof(QRgb), part.width(),
        part.height(), kept->bytesPerLine(), kept->format(),
        [](void *image) { delete static_cast<QImage *>(image); }, kept);
    shared.setDevicePixelRatio(fineness);
    return shared;
}

} // namespace

void AirDragVisuView::created() {
    setMouseChildren(false);
    m_rotation = make<DragViewController>(Ref<IDisplayObject>(this), 1);
    m_pan = make<DragViewController>(Ref<IDisplayObject>(this));
    m_pan->minX = m_pan->minY = 0;
    addChild(m_noticeLayer);
    setShowAll(true);
}

void AirDragVisuView::setShowAll(bool showAll) {
    const auto &assets = MortiseAssetsManager::getInstance();
    // show() allocates m_fitted in this size and keeps it, and the mirrors are placed once, so a
    // later change would not reach them.
    m_screen = {assets.stageWidth(),
                showAll ? assets.stageHeight() : AirConfiguratorVarsSingleton::getInstance().heightVisu};
    m_container->setScrollRect(showAll ? std::nullopt : std::optional(QRectF(QPointF(), m_screen)));
}

void AirDragVisuView::updateImage(const QImage &picture) {
    show(picture, AirConfiguratorVarsSingleton::getInstance().externalImagesScale);
}

void AirDragVisuView::cloneImage(const QImage &picture) { show(picture, true); }

void AirDragVisuView::showOutline() {
    const auto scene = make<Sprite>();
    B2CBackgroundUtil::addGenericBackground(scene);
    scene->addChild(make<CarOutline>(m_screen));
    const auto pixels = make<BitmapData>(toInt(m_screen.width()), toInt(m_screen.height()), false);
    pixels->draw(scene);
    cloneImage(pixels->image());
}

void AirDragVisuView::showNotice(bool shown) {
    m_noticeLayer->removeChildren();
    if (shown) m_noticeLayer->addChild(makePictureNotice(u"nexil.b2c.visualization.exterior.missing"_s));
}

// A picture that is not scaled stands in the middle, cut or with grey around it.
void AirDragVisuView::show(const QImage &picture, bool scaled) {
    if (!m_container->parent()) {
        m_scene->addChildAt(m_picture, 0);
        m_container->addChild(m_scene);
        addChildAt(m_container, 0);
    }
    const double scale = scaled ? m_scale : 1;
    // The larger ratio wins, so the picture reaches the top and drawAcross() fills nothing above
    // it. With m_scale 0.8, a screen 1000 high and a picture 500 high, where the height decides,
    // the factor is 0.8 * 2 = 1.6: the picture becomes 800 high and the 200 below it are filled.
    const double factor = scaled ? scale * std::max(AirScreenHelper::widthOfCar(m_screen) / picture.width(),
                                                    m_screen.height() / picture.height())
                                 : 1;
    const QSizeF size = QSizeF(picture.size()) * factor;
    const QPoint corner(half(m_screen.width() - size.width()),
                        half(m_screen.height() * scale - size.height()));
    const double fineness = BitmapData::fineness();
    const QRect screen({}, (m_screen * fineness).toSize());
    const QRect place = QRectF(QPointF(corner) * fineness, size * fineness).toRect();
    letGo(); // or painting would first copy it
    // No painting is needed when the picture has its final size and covers the screen. With the
    // place at x -40, the part begins at column 40 of the picture.
    if (place.size() == picture.size() && place.contains(screen) &&
        picture.format() == QImage::Format_RGB32) {
        m_picture->bitmapData()->setImage(partOf(picture, screen.translated(-place.topLeft()), fineness));
    } else {
        if (m_fitted.isNull()) m_fitted = QImage(screen.size(), QImage::Format_RGB32);
        // The place is in device pixels, so the ratio must be 1 while painting. Set back
        // afterwards, it gives the bitmap its logical size.
        m_fitted.setDevicePixelRatio(1);
        scaled ? drawAcross(m_fitted, picture, place) : drawOnGrey(m_fitted, picture, place);
        m_fitted.setDevicePixelRatio(fineness);
        m_picture->bitmapData()->setImage(m_fitted);
    }
    placeMirrors();
}

void AirDragVisuView::letGo() { m_picture->bitmapData()->setImage({}); }

void AirDragVisuView::releasePixels() {
    letGo();
    m_fitted = {};
}

void AirDragVisuView::lift(double distance) { m_scene->setY(-toInt(distance)); }

void AirDragVisuView::stepBack(double scale) { m_scale = scale; }

// At both sides and below. They share the picture's pixels, and lie over its last ones, or a gap would show
// where it is smaller.
void AirDragVisuView::placeMirrors() {
    // Built once, after the first image has given m_picture its size; later ones arrive through
    // the shared bitmap data. At a width of 1000 the right mirror maps x to 1999 - x and so begins
    // at 999, one pixel over the picture.
    if (m_scene->numChildren() > 1) return;
    const double left = 1, right = 2 * m_picture->width() - 1, bottom = 2 * m_picture->height() - 1;
    for (const QTransform &place :
         {QTransform(-1, 0, 0, 1, left, 0), QTransform(-1, 0, 0, 1, right, 0),
          QTransform(1, 0, 0, -1, 0, bottom), QTransform(-1, 0, 0, -1, left, bottom),
          QTransform(-1, 0, 0, -1, right, bottom)}) {
        const auto mirror = make<Bitmap>(m_picture->bitmapData(), true);
        mirror->setMatrix(place);
        m_scene->addChild(mirror);
    }
}

void AirDragVisuView::startMouseDrag() {
    if (Tween::isRunning(m_rotation)) { // the finger stops what turns by itself
        Tween::killAll(m_rotation);
        initDragPosition(dragPositionX());
    }
    m_settling = nullptr;
    (zoomActive() ? m_pan : m_rotation)->startDrag();
    render(true);
}

void AirDragVisuView::stopMouseDrag() {
    // Asked before stopDrag() ends the drag. A running tween rules out the glide, as both would
    // place the container.
    if (m_pan->isDrag() && zoomActive() && !isTweening())
        m_settling = Clock::everyFrame(Handler{this, &AirDragVisuView::panImage});
    m_rotation->stopDrag();
    m_pan->stopDrag();
    render(false);
}

void AirDragVisuView::render(bool eachFrame) {
    const auto frame = [this] { m_updateRender.dispatch(); };
    m_frames = eachFrame ? Clock::everyFrame(Handler{this, frame}) : nullptr;
}

void AirDragVisuView::initDragPosition(double angle) {
    m_rotation->init(angle);
    if (m_rotation->isDrag()) m_rotation->startDrag();
}

double AirDragVisuView::updateRotationDragPosition() {
    m_rotation->updateDrag();
    return m_rotation->posX();
}

void AirDragVisuView::moveByPosition(double angle, double seconds, const Callback<> &complete) {
    render(true);
    const auto arrived = [this, complete] {
        // Comes before complete(), which may start another move that needs its frames.
        render(false);
        complete();
    };
    m_rotation->goTo(angle, 0, seconds, Handler{this, arrived});
}

void AirDragVisuView::panImage() {
    m_pan->updateDrag();
    place({-m_pan->posX(), -m_pan->posY()});
    if (m_pan->hasArrived()) m_settling = nullptr;
}

void AirDragVisuView::place(QPointF place) {
    const double scale = m_container->scaleX();
    // At scale 1.5 and width 1000, x stays between -500 and 0, so no edge comes inside the screen.
    // A scale below 1 would turn the bounds round, which std::clamp forbids.
    m_container->setX(std::clamp(place.x(), m_screen.width() * (1 - scale), 0.0));
    m_container->setY(std::clamp(place.y(), m_screen.height() * (1 - scale), 0.0));
}

void AirDragVisuView::zoomIn(double centreX, double centreY) {
    // Set ahead of the tween, so a press during it already pans. From an unzoomed container, a
    // centre at 400 leads to x = -200, and -200 + 1.5 * 400 = 400: that point stays where it is.
    setZoomActive(true);
    zoomTo(MAX_ZOOM_FACTOR, QPointF(centreX, centreY) * (1 - MAX_ZOOM_FACTOR), {});
}

void AirDragVisuView::zoomOut(const Callback<> &complete) {
    setZoomActive(false);
    zoomTo(1, {}, complete);
}

void AirDragVisuView::zoomTo(double scale, QPointF place, const Callback<> &complete) {
    const auto arrived = [this, complete] {
        zoomed();
        complete();
    };
    m_settling = nullptr;
    Tween::killAll(m_container);
    tween(m_container, ZOOM_TIME)
        .x(place.x())
        .y(place.y())
        .scaleX(scale)
        .scaleY(scale)
        .ease(ease::expoOut)
        .onComplete(Handler{this, arrived});
}

bool AirDragVisuView::isTweening() const { return Tween::isRunning(m_container); }

// The next pan starts from here, also that of a finger which is down already.
void AirDragVisuView::zoomed() {
    const double scale = m_container->scaleX();
    setZoomActive(scale > 1);
    m_pan->init(-m_container->x(), -m_container->y());
    m_pan->maxX = m_screen.width() * (scale - 1);
    m_pan->maxY = m_screen.height() * (scale - 1);
    if (m_pan->isDrag()) m_pan->startDrag();
}

void AirDragVisuView::startZoomHandler() {
    m_isPinching = true;
    stopMouseDrag();
    // stopMouseDrag() may just have begun a glide, which would pull against the pinch.
    m_settling = nullptr;
    m_zoom.dispatch(false);
}

void AirDragVisuView::updateZoomHandler(double factor, double centreX, double centreY) {
    const double before = m_container->scaleX();
    const double after = std::clamp(before * factor, 1.0, MAX_ZOOM_FACTOR);
    const QPointF centre(centreX, centreY), corner(m_container->x(), m_container->y());
    m_container->setScaleX(after);
    m_container->setScaleY(after);
    // The ratio can be smaller than factor because of the clamp: 1.4 * 1.2 ends at 1.5, a ratio of
    // about 1.07. The scale is set before this, as place() reads it for its bounds.
    place(centre + (corner - centre) * (after / before));
    setZoomActive(after > 1);
}

// Told for each finger that goes; the first one ends it.
void AirDragVisuView::endZoomHandler() {
    if (!std::exchange(m_isPinching, false)) return;
    zoomed();
    m_zoom.dispatch(true);
}

void AirDragVisuView::dispose() {
    // What calls back into the view ends first, before the controllers and the bitmap its handlers
    // use are disposed.
    Tween::killAll(m_container);
    m_frames = m_settling = nullptr;
    m_rotation->dispose();
    m_pan->dispose();
    disposeBitmap(m_picture);
    m_fitted = {};
    disposeSignal(m_updateRender);
    disposeSignal(m_zoom);
    AirVisualizationTouchView::dispose();
}

} // namespace air
