#include "configurator/b2c/frame/PushedApplication.h"

#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/layers/IColumnContent.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirScreenHelper.h"
#include "configurator/air/externalvisualization/AirDragVisuView.h"
#include "configurator/b2c/banner/InfoBannerModule.h"
#include "configurator/common/core/context/Modules.h"
#include "mortise/core/display/WholePixels.h"

namespace b2c {

constexpr double MARGIN = 16, MENU_GAP = 8;

static QRectF stageArea() {
    const auto &assets = MortiseAssetsManager::getInstance();
    return QRectF(0, 0, assets.stageWidth(), assets.stageHeight());
}

// A page without the car goes only half the way to the left, into the middle of what is left, and not off the
// edge.
static double columnWay(double way) {
    return way > 0 ? way : std::max(toInt(way / 2), std::min(0, toInt(MARGIN) - PageColumn::left()));
}

// So that the column ends before the menus.
static double columnScale(double way) {
    const double spare = std::max(0.0, PageColumn::left() - PageFrame::menuSide() - MENU_GAP);
    return std::min(1.0, 1 + (way - columnWay(way) + spare) / PageColumn::width());
}

PushedApplication::PushedApplication(const Ref<IAirViewLayer> &all, const Ref<IAirViewLayer> &page,
                                     const Ref<IAirViewLayer> &header, const Ref<AirViewLayer> &panelLayer)
    : m_panelLayer(panelLayer)
    , m_application{all, page, header} {
    m_picture->addChild(m_parts);
}

// Its lower edge stays where it is.
void PushedApplication::Parts::placeFooter(double way) const {
    const double room = stageArea().width() - std::abs(way);
    const double scale = hasCar ? std::min(1.0, (room - 2 * MARGIN) / PageColumn::width()) : columnScale(way);
    const double left =
        hasCar ? std::max(0.0, -way) + (room - scale * PageColumn::width()) / 2 : PageColumn::left();
    footer->setScaleX(scale);
    footer->setScaleY(scale);
    footer->setX(toInt(left - scale * PageColumn::left()));
    footer->setY((1 - scale) * footer->getBounds().bottom());
}

// Its picture becomes as narrow as the room, around a place on the ground that keeps it off the menu's names:
// up to a tenth of it leaves the screen at the other side, where pictures have no car.
void PushedApplication::Parts::placeCar(double way) const {
    constexpr double OFF_THE_MENU = 0.4, GROUND = 0.65;
    const QSizeF stage = stageArea().size();
    const double scale = std::min(1.0, (stage.width() - std::abs(way)) / AirScreenHelper::widthOfCar(stage));
    car->setScaleX(scale);
    car->setScaleY(scale);
    car->setX((1 - scale) * stage.width() * (way > 0 ? OFF_THE_MENU : 1 - OFF_THE_MENU));
    car->setY(std::min((1 - scale) * stage.height() * GROUND, PageFrame::headerHeight())); // covered above
}

void PushedApplication::Parts::place(double way) const {
    all->setX(way);
    page->setX(hasCar ? 0 : columnWay(way) - way);
    header->setX(std::max(0.0, -way));
    for (const auto &content : column) {
        content->setScaleX(columnScale(way));
        content->setScaleY(columnScale(way));
    }
    if (footer) placeFooter(way);
    if (car) placeCar(way);
}

// The pictures

static Ref<Bitmap> pictureOf(const Ref<IDisplayObject> &object, const QRectF &seen, bool transparent = true,
                             const QTransform &place = {}) {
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
void PushedApplication::switchToPicture(double panelWidth) {
    const bool isDrawn = isPicture();
    m_panelLayer->addChild(m_picture); // above the panel
    if (isDrawn) return;
    const double way = m_application.all->x();
    m_application.place(0); // also what another step has taken since
    addPagePictures(panelWidth);
    const auto &header = m_application.header;
    m_pictures.header = pictureOf(header, header->getBounds(header) & stageArea());
    m_parts->addChild(m_pictures.header);
    addMenuPictures();
    movePicture(way);
    m_application.all->setVisible(false);
}

// Also what is awaited, and will show beside the panel.
static void findColumn(const Ref<IDisplayObject> &object, QList<Ref<IDisplayObject>> &found) {
    if (object.is<IColumnContent>()) return found.push_back(object);
    if (!object->isVisible()) return;
    for (const auto &child : object->displayObject().children()) findColumn(child, found);
}

template <class T> static Ref<T> find(const Ref<IDisplayObject> &object) {
    if (!object->isVisible()) return {};
    if (const auto found = object.as<T>()) return found;
    for (const auto &child : object->displayObject().children())
        if (const auto found = find<T>(child)) return found;
    return {};
}

// The footer's view: the module itself stands where its step has put it.
static Ref<IDisplayObject> findFooter(const Ref<IDisplayObject> &object) {
    if (!object->isVisible()) return {};
    for (const auto &child : object->displayObject().children())
        if (const auto footer = object.is<IFooterModule>() ? child : findFooter(child)) return footer;
    return {};
}

// A picture in its full size, at the content's origin. It reaches below the screen as far as the smallest
// size will uncover.
static Ref<Sprite> pictureOfColumn(const Ref<IDisplayObject> &content, const Ref<IDisplayObject> &page,
                                   double smallest) {
    const QTransform place = content->displayObject().matrix() *
                             content->parent()->displayObject().stageMatrix() *
                             page->displayObject().stageMatrix().inverted();
    QRectF seen = stageArea();
    seen.setBottom(place.dy() + (seen.bottom() - place.dy()) / smallest);
    const auto picture = pictureOf(content, content->getBounds(page) & seen, true, place);
    picture->setSmoothing(true);
    picture->setX(picture->x() - place.dx());
    picture->setY(picture->y() - place.dy());
    const auto origin = make<Sprite>();
    origin->setX(place.dx());
    origin->setY(place.dy());
    origin->addChild(picture);
    return origin;
}

// A module that stands where the picture does now.
static Ref<Sprite> inModule(const Ref<IDisplayObject> &picture) {
    const auto module = make<Sprite>();
    module->setX(picture->x());
    module->setY(picture->y());
    picture->setX(0);
    picture->setY(0);
    module->addChild(picture);
    return module;
}

void PushedApplication::addPagePictures(double panelWidth) {
    const double smallest = columnScale(-panelWidth); // size of its column
    const auto &page = m_application.page;
    const auto pictures = make<Sprite>();
    m_pictures = {.all = m_parts, .page = pictures};
    m_application.column.clear();
    const auto car = find<AirVisualizationTouchView>(page);
    m_application.hasCar = m_pictures.hasCar = bool(car);
    m_application.car = car.as<AirDragVisuView>();

    // What keeps its place in the page is drawn with it: a frame costs what its pictures cover.
    m_application.footer = m_pictures.hasCar || smallest < 1 ? findFooter(page) : nullptr;
    if (smallest < 1) findColumn(page, m_application.column);
    auto shown = m_application.column;
    shown.removeIf([](const auto &content) { return !content->isVisible(); });
    for (const auto &content : shown) {
        m_pictures.column << pictureOfColumn(content, page, smallest);
        content->setVisible(false);
    }
    if (const auto &footer = m_application.footer) {
        m_pictures.footer = pictureOfColumn(footer, page, 1);
        footer->setVisible(false);
    }
    const auto ground = make<Sprite>();
    Ref<B2CInfoBannerModule> banner; // hangs on the header, not on the car
    QRectF seen = stageArea();
    if (m_application.car) {
        m_pictures.car = ground;
        banner = find<B2CInfoBannerModule>(page);
        if (banner) banner->setVisible(false);
        seen.adjust(-panelWidth / 2, 0, panelWidth / 2, panelWidth); // with what shows once it is smaller
        m_application.car->parent()->setScrollRect(std::nullopt);
    }
    const auto picture = pictureOf(page, seen, false);
    picture->setSmoothing(bool(m_application.car));
    if (m_application.car) m_application.car->parent()->setScrollRect(stageArea());
    ground->addChild(picture);
    pictures->addChild(ground);
    if (banner) {
        banner->setVisible(true);
        pictures->addChild(pictureOfColumn(banner, page, 1));
    }
    for (const auto &content : shown) content->setVisible(true);
    for (const auto &picture : m_pictures.column) pictures->addChild(picture);
    if (m_pictures.footer) {
        m_application.footer->setVisible(true);
        pictures->addChild(inModule(m_pictures.footer));
    }
    m_parts->addChild(pictures);
}

// One for each, as a frame of the slide costs what its pictures cover.
void PushedApplication::addMenuPictures() {
    for (const auto &layer : m_application.all.as<DisplayObjectContainer>()->children()) {
        const auto menus = layer.as<DisplayObjectContainer>();
        if (!menus || !menus->isVisible() || menus == m_application.page || menus == m_application.header)
            continue;
        for (const auto &menu : menus->children()) {
            if (!menu->isVisible() || menu->width() == 0) continue;
            const auto picture = pictureOf(menu, menu->getBounds(menus) & stageArea(), true, menu->matrix());
            picture->setAlpha(menu->alpha());
            if (menu.is<AirHelpButtonView>()) tween(picture, 0.1).alpha(0); // the footer needs its place
            m_parts->addChild(picture);
        }
    }
}

void PushedApplication::movePicture(double way) {
    if (!isPicture()) return;
    m_pictures.place(way);
    const double left = std::max(0.0, way);
    m_picture->setX(left);
    const QSizeF stage = stageArea().size();
    m_picture->setScrollRect(QRectF(left, 0, stage.width() - std::abs(way), stage.height()));
}

static void freePixels(const Ref<IDisplayObject> &object) {
    MortiseSprite::disposeBitmap(object.as<Bitmap>());
    for (const auto &child : object->displayObject().children()) freePixels(child);
}

void PushedApplication::leavePicture() {
    if (!isPicture()) return;
    m_application.place(m_parts->x());
    m_application.all->setVisible(true);
    m_panelLayer->removeChild(m_picture);
    freePixels(m_parts);
    m_parts->removeChildren();
    m_pictures = {};
    // What is beside a panel has yet to grow back. Later it would only outlive its step here.
    if (m_application.all->x() == 0)
        m_application = {m_application.all, m_application.page, m_application.header};
}

} // namespace b2c
