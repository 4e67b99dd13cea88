/*
 * Draws the two square tiles of the garage, one for a saved car and one for the empty place. A
 * car's tile stacks a dark ground, the picture, a busy sign, the buttons and the texts on its own
 * white square. Selecting it fades the ground and the buttons in and turns the texts white. The
 * picture comes later through updateImage and takes the place of the busy sign. Clicks leave as
 * signals, and the car's tile sends itself along.
 */
#include "configurator/b2c/garage/B2CMyGarageItem.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/DashedLine.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

// On a tile of 300 the name starts at 195, and the busy sign sits halfway down the room above it.
constexpr double TEXTS_TOP = 0.65; // of the tile's height

int inset() { return toInt(byDensity(15)); }

// Starts transparent, so that a later tween can fade it in.
Ref<Bitmap> hiddenGround(QRgb color, int size) {
    const auto ground = MortiseAssetsManager::getInstance().getBitmapBackground(color, size, size);
    ground->setAlpha(0);
    return ground;
}

} // namespace

// A car

B2CMyGarageItem::B2CMyGarageItem(int size, const GarageConfigVo &car)
    : m_size(size)
    , m_background(hiddenGround(AirColorConst::GREY_ULTRA_DARK, size)) {
    // The white square is one pixel smaller on each side than the grey one, which leaves a thin
    // grey border.
    graphics().beginFill(AirColorConst::GREY_LIGHT);
    graphics().drawRect(0, 0, size, size);
    graphics().beginFill(AirColorConst::WHITE);
    graphics().drawRect(1, 1, size - 2, size - 2);
    setButtonMode(true);
    addEventListener(MouseEvent::CLICK, Handler{this, [this] { clickSignal.dispatch(this); }});

    m_busySign->setX(toInt(size / 2.0));
    m_busySign->setY(toInt(size * TEXTS_TOP / 2));
    addButton(u"GarageLoadConfig"_s, ConfiguratorBundleUtil::getString(GarageBundleModel::BUTTON_CONFIG_360),
              loadConfigSignal);
    // The button's width is known only after addButton has initialised it, so it moves to the
    // right edge afterwards.
    const auto bin = addButton(u"GarageGarbage"_s, {}, deleteConfigSignal);
    bin->setX(toInt(size - bin->width()));
    addTexts(car);

    addChild(m_background);
    addChild(m_picture);
    addChild(m_busySign);
    addChild(m_buttons);
    addChild(m_texts);
    setSelected(false, 0);
}

// The inset is the button's own padding, so that a finger finds it up to the corner.
Ref<IAirButtonIcon> B2CMyGarageItem::addButton(const QString &icon, const QString &label,
                                               const Signal<Ref<B2CMyGarageItem>> &signal) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonIcon>();
    const auto pixels = MortiseAssetsManager::getInstance().getBitmapDataById(icon);
    button->setIcon(pixels);
    hideGround(*button);
    button->setSelectedTextColor(AirColorConst::YELLOW_PHONE_SELECTED);
    button->setMinWidth(0);
    // With an icon 20 high and an inset of 15 the button is 50 high.
    button->setForceHeight(pixels->height() + 2 * inset());
    button->init({}, label, AirColorConst::BLACK, Handler{this, [this, signal] { signal.dispatch(this); }},
                 inset(), 0, u"garageItemButConfig"_s);
    m_buttons->addChild(button);
    return button;
}

Ref<AirConfiguratorText> B2CMyGarageItem::addLine(const QString &text, const QString &style, double y) {
    const auto line = make<AirConfiguratorText>(nullptr, true);
    line->setWidth(m_size - 2 * inset());
    // The text goes into markup, so it is escaped first: a name with an ampersand shows as it was
    // written. Truncating comes last because it depends on the width and the text.
    line->changeText(ConfiguratorBundleUtil::getSpanWrapper(text.toHtmlEscaped(), style));
    line->truncate(1);
    line->setX(inset());
    line->setY(toInt(y));
    m_texts->addChild(line);
    return line;
}

void B2CMyGarageItem::addTexts(const GarageConfigVo &car) {
    // Each line starts slightly above the bottom of the one before, so the three stand close
    // together.
    const auto below = [](const auto &line) { return line->y() + line->height() - byDensity(1); };
    const auto name = addLine(car.name, u"garageItemName"_s, m_size * TEXTS_TOP);
    const auto model = addLine(car.modelName.toUpper(), u"garageItemModelName"_s, below(name));
    const auto version =
        addLine(car.equipName + u' ' + car.motorName, u"garageItemEquipName"_s, below(model));

    const auto age = make<AirConfiguratorText>();
    age->changeText(ConfiguratorBundleUtil::getSpanWrapper(GarageModel::getCreatedDateLabel(car),
                                                           u"garageItemDateLabel"_s));
    // The label is measured after its text is set, then put into the bottom right corner.
    age->setX(m_size - age->width() - inset());
    age->setY(toInt(m_size - age->height() - inset()));
    m_texts->addChild(age);

    // If the version ends at 250, the gap is 8 and the date starts at 240, the lack is 18, and all
    // three lines move up by 18 so that their spacing stays.
    const double lack = below(version) + byDensity(8) - age->y(); // on a small tile
    if (lack > 0)
        for (const auto &line : {name, model, version}) line->setY(toInt(line->y() - lack));
}

void B2CMyGarageItem::updateImage(const Ref<Bitmap> &picture) {
    // The exchange empties the member, so a second picture finds no sign to remove and only
    // replaces the pixels.
    if (const auto sign = std::exchange(m_busySign, nullptr)) {
        removeChild(sign);
        sign->dispose();
    }
    const auto pixels = picture->bitmapData();
    // A picture of 600 on a tile of 300 is halved; one of 200 keeps its size and is centred at 50.
    const double scale = std::min(1.0, double(m_size) / pixels->width());
    m_picture->setBitmapData(pixels);
    m_picture->setScaleX(scale);
    m_picture->setScaleY(scale);
    m_picture->setX(toInt((m_size - m_picture->width()) / 2));
}

void B2CMyGarageItem::setSelected(bool selected, double seconds) {
    // The buttons take clicks from the moment of selection and lose them at once on deselection,
    // without waiting for the fade.
    m_buttons->setMouseChildren(selected);
    tween(m_background, seconds).autoAlpha(selected ? 0.8 : 0);
    tween(m_buttons, seconds).autoAlpha(selected ? 1 : 0);
    tween(m_texts, seconds).tint(selected ? AirColorConst::WHITE : AirColorConst::BLACK);
}

void B2CMyGarageItem::dispose() {
    disposeBitmap(m_picture);
    MortiseSwapSprite::dispose();
}

// The empty place

B2CMyGarageItemAdd::B2CMyGarageItemAdd(int size) {
    const int thickness = toInt(byDensity(2));
    // A stroke lies on both sides of its path, so half its thickness is kept free: with 2 on a
    // tile of 300 the frame runs from 1 to 299.
    const double near = thickness / 2.0, far = size - near;
    const auto frame = make<DashedLine>(thickness, AirColorConst::GREY_MEDIUM, QList<double>{12, 12});
    frame->moveTo(near, near);
    for (const QPointF corner :
         {QPointF(far, near), QPointF(far, far), QPointF(near, far), QPointF(near, near)})
        frame->lineTo(corner.x(), corner.y());

    const int middle = size / 2, arm = toInt(byDensity(15));
    // The plus is drawn on the frame's own graphics, so the half transparency below covers both.
    Graphics &plus = frame->graphics();
    plus.lineStyle(thickness, AirColorConst::GREY_MEDIUM);
    plus.moveTo(middle - arm, middle);
    plus.lineTo(middle + arm, middle);
    plus.moveTo(middle, middle - arm);
    plus.lineTo(middle, middle + arm);
    frame->setAlpha(0.5);

    const auto label = make<AirConfiguratorText>(nullptr, true);
    label->setWidth(size);
    label->changeText(ConfiguratorBundleUtil::getSpanWrapper(
        centredParagraph(ConfiguratorBundleUtil::getString(GarageBundleModel::NEW_CAR)),
        u"garageItemName"_s));
    label->setY(toInt(middle + arm + byDensity(16)));

    // Added last, this ground lies over the frame and the label and tints the whole tile while it
    // is pressed.
    const auto ground = hiddenGround(AirColorConst::GREY_MEDIUM, size);
    addChild(frame);
    addChild(label);
    addChild(ground);
    setMouseChildren(false);
    setButtonMode(true);
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, [ground] { tween(ground, 0.3).alpha(0.5); }});
    // A finger that slides off the tile releases it elsewhere, so leaving the tile has to clear
    // the tint too.
    for (const QString &type : {MouseEvent::MOUSE_UP, MouseEvent::MOUSE_OUT})
        addEventListener(type, Handler{this, [ground] { tween(ground, 0.3).alpha(0); }});
    addEventListener(MouseEvent::CLICK, Handler{this, [this] { clickSignal.dispatch(); }});
}

} // namespace b2c
