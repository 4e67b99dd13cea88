/*
 * Builds and places the home screen: the car, a shaded title above it, the help and information
 * buttons, and the button that leads into the configuration. The add methods create the parts, and
 * their order is also the order of depth, so the car comes before the title. validate() places the
 * parts and needs the title, the help and the information to exist; the configure button may come
 * later. Title and shade start hidden and fade in, while the configure button slides in from the
 * right and pushes the title along.
 */
#include "configurator/b2c/home/B2CHomeView.h"

#include <QLinearGradient>

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"
#include "platform/device/DeviceProfile.h"
#include "platform/input/InputEvents.h"
#include "platform/motion/Tween.h"

namespace b2c {

static MortiseAssetsManager &assets() { return MortiseAssetsManager::getInstance(); }
static double buttonWidth() { return toInt(byWidth(260)); }
// On a wide screen the car's roof is near the header.
static double buttonTop() {
    // A stage of 1920 by 1080 is wider than 1.7 times its height (1836) and takes 80. One of 1024
    // by 768 stays below 1305.6 and takes 120.
    return toInt(byHeight(assets().stageWidth() > 1.7 * assets().stageHeight() ? 80 : 120));
}

void B2CHomeView::addExternalVisualizationModule() {
    m_car = make<AirExternalVisualizationModule>();
    addChild(m_car);
}

void B2CHomeView::addTitle(const QString &oneLine, const QString &multiline) {
    m_title = make<AirConfiguratorText>(nullptr, true);
    // Leaves the button's width free from the start, so that the title still fits when the button
    // has slid in.
    m_title->setWidth(assets().stageWidth() - buttonWidth());
    m_title->changeText(oneLine, false, AirColorConst::WHITE);
    // The one-line text is tried first. If it wraps at this width, the text with its own line
    // breaks replaces it.
    if (m_title->textfield()->numLines() > 1) m_title->changeText(multiline, false, AirColorConst::WHITE);
    // Shrinks the field to its text, with the gutter on both sides, because placeTitle() centres
    // by the field's width.
    m_title->setWidth(m_title->textWidth() + 2 * TextField::GUTTER);
    // The shade lies over the car and must not catch the touches meant for it.
    m_shade->setMouseEnabled(false);
    for (const Ref<IDisplayObject> &hidden : {Ref<IDisplayObject>(m_shade), Ref<IDisplayObject>(m_title)}) {
        hidden->setVisible(false);
        hidden->setAlpha(0);
        addChild(hidden);
    }
}

void B2CHomeView::addHelpButton() {
    m_helpButton = make<AirHelpButtonView>();
    m_helpButton->setColorEnabled(AirColorConst::WHITE);
    m_helpButton->setColor(0xBBBBBB);
    m_helpButton->clickSignal().add(Handler{this, [this] { tween(m_appInfo, 0.5).autoAlpha(0); }});
    // Double clicks are left off on iOS, so the information button is not brought out this way
    // there.
    m_helpButton->setDoubleClickEnabled(!DeviceProfile::current().isIos());
    m_helpButton->addEventListener(MouseEvent::DOUBLE_CLICK, Handler{this, &B2CHomeView::showAppInfoButton});
    addChild(m_helpButton);
}

void B2CHomeView::addAppInfoButton() {
    m_appInfo = assets().getAssetById(u"AppInfo"_s);
    ColorUtil::setColor(m_appInfo, AirColorConst::WHITE);
    m_appInfo->setAlpha(0);
    m_appInfo->setVisible(false);
    m_appInfo->setButtonMode(true);
    m_appInfo->addEventListener(MouseEvent::CLICK, Handler{this, [this] { m_appInfoClicked.dispatch(); }});
    addChild(m_appInfo);
}

void B2CHomeView::addConfigureButton(const QString &label) {
    // A second call keeps the first button and its label.
    if (m_configureButton) return;
    m_configureButton = MortiseFactory::getInstance().getImplementation<IAirButtonIcon>();
    m_configureButton->setIcon(assets().getBitmapDataById(u"HomeConfigureVehicle"_s));
    m_configureButton->setForceWidth(buttonWidth());
    m_configureButton->setSelectedColor(0xFF0000);
    m_configureButton->setSelectedTextColor(AirColorConst::WHITE);
    m_configureButton->init({}, label, AirColorConst::BLACK,
                            Handler{this, [this] { m_configureClicked.dispatch(); }}, toInt(byWidth(10)),
                            toInt(byHeight(10)), u"HomeConfigureButton"_s);
    addChild(m_configureButton);
    // Puts the new button just outside the right edge, from where showConfigureButton() moves it.
    validate();
}

void B2CHomeView::showTitle() {
    tween(m_shade, 0.5).autoAlpha(1);
    tween(m_title, 0.5).autoAlpha(1);
}

void B2CHomeView::showConfigureButton() {
    // The title is centred anew at each step. On a stage of 1000 with a button of 260, the button
    // goes from 1000 to 740 and a title 400 wide from 300 to 170.
    tween(m_configureButton, 0.5)
        .x(assets().stageWidth() - m_configureButton->width())
        .ease(ease::quintOut)
        .onUpdate(Handler{this, &B2CHomeView::placeTitle});
}

// The help and the information stand beside the footer, in its band.
void B2CHomeView::validate() {
    const double width = assets().stageWidth(), height = assets().stageHeight();
    // The middle of the left page margin and the middle of the footer's band; the information
    // button is centred on both.
    const double side = PageColumn::left() / 2.0, middle = height - PageFrame::footerHeight() / 2;
    m_helpButton->placeBesideFooter();
    m_appInfo->setX(toInt(side - m_appInfo->width() / 2));
    m_appInfo->setY(toInt(middle - m_appInfo->height() / 2));
    if (m_configureButton) {
        m_configureButton->setX(width);
        m_configureButton->setY(buttonTop());
    }
    placeTitle();
    // Comes after placeTitle(), since the title's lower edge decides how far the shade reaches.
    drawShade();
}

// Dark enough for a white title on any sky, and gone before one sees where it ends.
void B2CHomeView::drawShade() {
    // If the title ends at 200, the shade is 340 high. Its alpha is still 70 at 187 and falls to 0
    // at 340, well below the text.
    const double width = assets().stageWidth(), height = 1.7 * (m_title->y() + m_title->height());
    QLinearGradient shade(0, 0, 0, height);
    for (const auto &[place, alpha] : {std::pair{0.0, 75}, {0.55, 70}, {0.7, 48}, {0.85, 15}, {1, 0}})
        shade.setColorAt(place, QColor(0, 0, 0, alpha));
    // Called again on each validate(), so the former shade is wiped before the new one is drawn.
    m_shade->graphics().clear();
    m_shade->graphics().beginGradientFill(shade);
    m_shade->graphics().drawRect(0, 0, width, height);
}

void B2CHomeView::placeTitle() {
    const double right = m_configureButton ? m_configureButton->x() : assets().stageWidth();
    // Centred in the space left of the button, or on the whole stage while there is none.
    m_title->setX((right - m_title->width()) / 2);
    // Centred on the button's height: a button at 80 that is 60 high puts a title of 40 at 90.
    // Without a button the title takes the button's top.
    m_title->setY(m_configureButton
                      ? m_configureButton->y() + (m_configureButton->height() - m_title->height()) / 2
                      : buttonTop());
}

// A double click on the help brings out the application's own information, until the next click.
void B2CHomeView::showAppInfoButton() {
    tween(m_appInfo, 0.5).autoAlpha(1);
    m_appInfoShown.dispatch();
}

void B2CHomeView::dispose() {
    // The tweens end before the parts are disposed of; the button's would otherwise go on calling
    // placeTitle(). The configure button may never have been added, hence the test.
    for (const Ref<IDisplayObject> &moving :
         {Ref<IDisplayObject>(m_shade), Ref<IDisplayObject>(m_title), Ref<IDisplayObject>(m_appInfo),
          Ref<IDisplayObject>(m_configureButton)})
        if (moving) Tween::killAll(moving);
    disposeSignal(m_configureClicked);
    disposeSignal(m_appInfoShown);
    disposeSignal(m_appInfoClicked);
    AirConfiguratorView::dispose();
}

} // namespace b2c
