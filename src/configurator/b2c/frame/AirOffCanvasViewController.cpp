#include "configurator/b2c/frame/AirOffCanvasViewController.h"

#include "configurator/air/core/view/AirVisualizationTouchView.h"
#include "configurator/common/core/context/Modules.h"
#include "mortise/core/display/WholePixels.h"

namespace b2c {

using Side = IOffCanvas::Side;

AirOffCanvasViewController::AirOffCanvasViewController(const Ref<AirViewLayer> &panelLayer,
                                                       const Ref<IAirViewLayer> &catcherLayer,
                                                       const Ref<IAirViewLayer> &application,
                                                       const Ref<IAirViewLayer> &page,
                                                       const Ref<IAirViewLayer> &header, double density)
    : m_panelLayer(panelLayer)
    , m_catcherLayer(catcherLayer)
    , m_application(application)
    , m_page(page)
    , m_header(header) {
    m_picture->addChild(m_parts);
    m_catcher->setMouseEnabled(true);
    m_catcherArea->setAlpha(0);
    m_catcher->addChild(m_catcherArea);
    m_catcher->addEventListener(MouseEvent::MOUSE_DOWN,
                                Handler{this, &AirOffCanvasViewController::catcherPressed});
    m_catcher->addEventListener(MouseEvent::CLICK,
                                Handler{this, &AirOffCanvasViewController::catcherClicked});
    m_panelLayer->setMouseEnabled(true); // for the picture, which takes no input itself
    m_panelLayer->addEventListener(MouseEvent::MOUSE_DOWN,
                                   Handler{this, &AirOffCanvasViewController::picturePressed});
    m_panelLayer->addEventListener(MouseEvent::CLICK,
                                   Handler{this, &AirOffCanvasViewController::pictureClicked});

    m_left = MortiseFactory::getInstance().getImplementation<IOffCanvas>();
    m_right = MortiseFactory::getInstance().getImplementation<IOffCanvas>();
    for (const Side side : {Side::Left, Side::Right}) {
        panel(side)->build(side, toInt(density * 16));
        panel(side)->transitionDisplaySignal().add(
            Handler{this, [this, side](bool complete) { complete ? displayed(side) : follow(side); }});
        panel(side)->transitionCloseSignal().add(Handler{
            this, [this, side](bool complete) { complete ? closed(side == Side::Left) : follow(side); }});
    }
}

void AirOffCanvasViewController::fitToStage() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const double width = assets.stageWidth(), height = assets.stageHeight();
    m_left->setHeight(height);
    m_right->setHeight(height);
    m_right->setX(width);
    m_catcherArea->setWidth(width);
    m_catcherArea->setHeight(height);
}

Ref<IOffCanvas> AirOffCanvasViewController::panelInUse() const {
    for (const auto &panel : {m_left, m_right})
        if (m_panelLayer->contains(panel)) return panel;
    return {};
}

void AirOffCanvasViewController::show(Side side, const Ref<IDisplayObject> &content, double arrowPosition,
                                      const Ref<MediatorMap> &mediatorMap, bool open) {
    const auto inUse = panelInUse();
    if (!inUse) fitToStage();
    if (content) panel(side)->changeContent(content, arrowPosition, mediatorMap);
    if (inUse && inUse != panel(side))
        closeOffCanvas(Handler{this, [this, side, open] { startDisplay(side, open); }});
    else
        startDisplay(side, open);
}

void AirOffCanvasViewController::startDisplay(Side side, bool open) {
    if (!open) return;
    if (panel(side)->isOpened()) return m_displayed.dispatch(side == Side::Left);
    m_afterClose = nullptr;
    m_panelLayer->addChild(panel(side));
    switchToPicture();
    panel(side)->display();
}

void AirOffCanvasViewController::follow(Side side) {
    const double way = panel(side)->width() * panel(side)->transitionProgress();
    movePicture(side == Side::Left ? way : -way);
}

static void place(double way, const Ref<IDisplayObject> &all, const Ref<IDisplayObject> &page,
                  const Ref<IDisplayObject> &header) {
    all->setX(way);
    page->setX(-toInt(way / 2)); // whole pixels, or its type would be blurred
    header->setX(std::max(0.0, -way));
}

void AirOffCanvasViewController::moveApplication(double way) { place(way, m_application, m_page, m_header); }

// It lies over the panel, and uncovers it.
void AirOffCanvasViewController::movePicture(double way) {
    if (!m_pagePicture) return;
    place(way, m_parts, m_pagePicture, m_headerPicture);
    const double left = std::max(0.0, way);
    m_picture->setX(left);
    m_picture->setScrollRect(
        QRectF(left, 0, m_catcherArea->width() - std::abs(way), m_catcherArea->height()));
}

void AirOffCanvasViewController::displayed(Side side) {
    follow(side);
    m_openTime = Clock::now();
    m_catcherLayer->addChildAt(m_catcher, 0);
    leavePicture();
    m_displayed.dispatch(side == Side::Left);
}

void AirOffCanvasViewController::closeOffCanvas(const Callback<> &callback) {
    m_afterClose = callback;
    if (m_catcherLayer->contains(m_catcher)) m_catcherLayer->removeChild(m_catcher);
    const auto inUse = panelInUse();
    if (!inUse) {
        m_right->removeContent();
        m_left->removeContent();
        closed(true);
    } else if (inUse->isOpened()) { // else it is closing already
        switchToPicture();
        inUse->close();
    }
}

void AirOffCanvasViewController::closed(bool left) {
    if (const auto gone = panelInUse()) m_panelLayer->removeChild(gone);
    movePicture(0);
    const auto callback = std::exchange(m_afterClose, nullptr);
    callback();
    if (!panelInUse()) leavePicture(); // else the other panel takes it along
    if (!callback) m_closed.dispatch(left);
}

// Of what shows within a part of the stage.
static Ref<Bitmap> pictureOf(const Ref<IDisplayObject> &object, const QRectF &part, bool transparent = true,
                             const QTransform &place = {}) {
    const auto &assets = MortiseAssetsManager::getInstance();
    const QRectF seen = part & QRectF(0, 0, assets.stageWidth(), assets.stageHeight());
    const QPoint corner =
        WHOLE_PIXELS * QPoint(toInt(seen.x() / WHOLE_PIXELS), toInt(seen.y() / WHOLE_PIXELS));
    if (seen.isEmpty()) return make<Bitmap>();
    const auto pixels = make<BitmapData>(toInt(std::ceil(seen.right())) - corner.x(),
                                         toInt(std::ceil(seen.bottom())) - corner.y(), transparent,
                                         transparent ? 0 : 0xFFFFFFFF);
    pixels->draw(object, {.matrix = place * QTransform::fromTranslate(-corner.x(), -corner.y()),
                          .clip = QRectF(pixels->rect()),
                          .smooth = false});
    const auto picture = make<Bitmap>(pixels);
    picture->setX(corner.x());
    picture->setY(corner.y());
    return picture;
}

// Drawn once, also when one panel follows another.
void AirOffCanvasViewController::switchToPicture() {
    if (!m_picture->parent()) {
        const auto &assets = MortiseAssetsManager::getInstance();
        const QRectF stage(0, 0, assets.stageWidth(), assets.stageHeight());
        m_parts->addChild(m_pagePicture = pictureOf(m_page, stage, false));
        m_parts->addChild(m_headerPicture = pictureOf(m_header, m_header->getBounds(m_header)));
        addMenuPictures();
        movePicture(m_application->x());
        m_application->setVisible(false);
    }
    m_panelLayer->addChild(m_picture); // above the panel
}

// One for each, as a frame of the slide costs what its pictures cover.
void AirOffCanvasViewController::addMenuPictures() {
    for (const auto &layer : m_application.as<DisplayObjectContainer>()->children()) {
        const auto menus = layer.as<DisplayObjectContainer>();
        if (!menus || !menus->isVisible() || menus == m_page || menus == m_header) continue;
        for (const auto &menu : menus->children()) {
            if (!menu->isVisible() || menu->width() == 0) continue;
            const auto picture = pictureOf(menu, menu->getBounds(menus), true, menu->matrix());
            picture->setAlpha(menu->alpha());
            m_parts->addChild(picture);
        }
    }
}

void AirOffCanvasViewController::leavePicture() {
    if (!m_picture->parent()) return;
    moveApplication(m_parts->x());
    m_application->setVisible(true);
    m_panelLayer->removeChild(m_picture);
    for (const auto &part : m_parts->children()) MortiseSprite::disposeBitmap(part.as<Bitmap>());
    m_parts->removeChildren();
    m_pagePicture = m_headerPicture = nullptr;
}

// Taps

// Panel and application move as pictures. A quick hand aims at where things have just stood, or else at where
// they will.
void AirOffCanvasViewController::picturePressed(MouseEvent &event) {
    if (!m_picture->parent()) return;
    const auto moving = panelInUse();
    const double aside = moving == m_left ? moving->width() : -moving->width();
    const double before = moving->isOpened() ? 0 : aside;

    m_panelLayer->setVisible(false);
    m_application->setVisible(true);
    for (const double x : {before, aside - before}) {
        moveApplication(x);
        m_tapped->hold(m_panelLayer->stage()->objectAt(event.stagePoint), event.stagePoint);
        if (m_tapped->isHeld()) break;
    }
    m_application->setVisible(false);
    m_panelLayer->setVisible(true);
}

void AirOffCanvasViewController::pictureClicked() { m_tapped->actOnceItCan(); }

Ref<DisplayObjectContainer> AirOffCanvasViewController::belowCatcher(QPointF stagePoint) const {
    m_catcher->setVisible(false);
    const auto below = m_catcher->stage()->objectAt(stagePoint);
    m_catcher->setVisible(true);
    return below;
}

// The car can be turned beside a panel.
void AirOffCanvasViewController::catcherPressed(MouseEvent &event) {
    auto below = belowCatcher(event.stagePoint);
    while (below && !below.as<AirVisualizationTouchView>()) below = below->parent();
    if (!below) return;
    event.stopPropagation();
    below->dispatchEvent(make<MouseEvent>(event.type(), event.stagePoint, event.localPoint));
}

static bool isInFooter(Ref<DisplayObjectContainer> object) {
    while (object && !object.as<IFooterModule>()) object = object->parent();
    return bool(object);
}

// A quick hand still aims at where things stood before the panel came.
void AirOffCanvasViewController::holdWhatStoodAt(QPointF stagePoint) {
    const double way = m_application->x();
    moveApplication(0);
    m_tapped->hold(belowCatcher(stagePoint), stagePoint);
    moveApplication(way);
}

void AirOffCanvasViewController::catcherClicked(MouseEvent &event) {
    event.stopPropagation();
    const auto below = belowCatcher(event.stagePoint);
    if (m_header->contains(below) || isInFooter(below)) {
        m_tappedFrame->hold(below, event.stagePoint);
    } else if (Clock::now() - m_openTime < AIM_TIME) {
        holdWhatStoodAt(event.stagePoint);
        if (m_tapped->isHeld()) return m_tapped->actOnceItCan();
    }
    m_catcher->closeAsked.dispatch();
    m_tappedFrame->actOnceItCan();
}

} // namespace b2c
