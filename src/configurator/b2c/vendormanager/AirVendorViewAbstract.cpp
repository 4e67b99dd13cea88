/*
 * Gives the manager's panels their common sheet, title, buttons, slides and keys. The constructor
 * makes the sheet and fixes its horizontal place, derived classes add their content, and
 * transitionIn() and transitionOut() move it vertically. Keys are listened to from the moment the
 * panel has arrived until it starts to leave, and its children take no touch while it moves.
 */
#include "configurator/b2c/vendormanager/AirVendorViewAbstract.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/FormKeys.h"
#include "configurator/b2c/vendormanager/AirVendorManagerBundle.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/input/TextInputController.h"

namespace b2c {

namespace {
constexpr QSize POPIN_SIZE{800, 730}; // on the mockup
// Added to the travel at both ends, so that the shadow leaves the screen along with the sheet.
constexpr double SHADOW_REACH = 20;
} // namespace

AirVendorViewAbstract::AirVendorViewAbstract()
    : m_size(toInt(byWidth(POPIN_SIZE.width())), toInt(byHeight(POPIN_SIZE.height())))
    , m_title(MortiseFactory::getInstance().getImplementation<IAirLabel>()) {
    auto &assets = MortiseAssetsManager::getInstance();
    addChild(assets.getBitmapBackgroundWithDropShadow(AirColorConst::GREY_ULTRA_LIGHT, m_size.width(),
                                                      m_size.height(), true, MortiseAssetsManager::CLEAR));
    m_title->setStyle(AirVendorManagerCSS::TITLE);
    m_title->setColor(ConfiguratorVarsSingleton::getInstance().modelColor);
    // The text starts a gutter inside its box; taking that off lines the letters up with the
    // margin.
    m_title->setX(margin() - TextField::GUTTER);
    m_title->setY(margin());
    addChild(m_title);
    setX(half(assets.stageWidth() - m_size.width()));
}

int AirVendorViewAbstract::margin() { return toInt(byDensity(20)); }

Ref<IAirLabel> AirVendorViewAbstract::addLabel(const QString &key) {
    const auto label = MortiseFactory::getInstance().getImplementation<IAirLabel>();
    label->setColor(AirColorConst::GREY_DARK);
    label->setValue(ConfiguratorBundleUtil::getString(key));
    addChild(label);
    return label;
}

Ref<IAirButtonText> AirVendorViewAbstract::addButton(const QString &key, QRgb color, const Signal<> &signal) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    button->setMinWidth(byDensity(180));
    // Callers place the button by its width and height, so it is set up before it is handed back.
    button->init(key, ConfiguratorBundleUtil::getString(key), color,
                 Handler{this, [signal] { signal.dispatch(); }}, toInt(byDensity(30)), toInt(byDensity(10)));
    addChild(button);
    return button;
}

double AirVendorViewAbstract::addClosingButtons(const QString &cancelKey, const QString &saveKey,
                                                bool centred) {
    const auto cancel = addButton(cancelKey, AirColorConst::GREY_DARK, closeSignal);
    const auto save = addButton(saveKey, ConfiguratorVarsSingleton::getInstance().modelColor, saveSignal);
    const int gap = centred ? margin() : margin() / 2;
    // With a sheet of 800, two buttons of 180 and a gap of 20, the centred pair starts at (800 -
    // 380) / 2 = 210, and save follows at 410.
    cancel->setX(centred ? half(m_size.width() - cancel->width() - gap - save->width()) : margin());
    save->setX(cancel->x() + cancel->width() + gap);
    for (const auto &button : {cancel, save}) button->setY(m_size.height() - margin() - button->height());
    return cancel->y();
}

void AirVendorViewAbstract::transitionIn(double delay) {
    // Starts wholly above the screen: a sheet 730 high begins at -750.
    setY(-m_size.height() - SHADOW_REACH);
    slideTo(half(MortiseAssetsManager::getInstance().stageHeight() - m_size.height()), delay,
            Handler{this, &AirVendorViewAbstract::arrived});
}

void AirVendorViewAbstract::arrived() {
    setMoving(false);
    stage()->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &AirVendorViewAbstract::keyPressed});
    // On a desktop one can type at once; elsewhere no field is entered unasked.
    if (DeviceProfile::current().isDesktop()) moveFocus(true);
}

void AirVendorViewAbstract::keyPressed(KeyboardEvent &event) {
    switch (const FormKey key = takeFormKey(event, *this)) {
    case FormKey::Next:
    case FormKey::Previous: return moveFocus(key == FormKey::Next);
    case FormKey::Confirm: return saveSignal.dispatch();
    case FormKey::Leave: return closeSignal.dispatch();
    case FormKey::None: return;
    }
}

void AirVendorViewAbstract::moveFocus(bool forward) { TextInputController::goToNextField(*this, forward); }

void AirVendorViewAbstract::transitionOut() {
    // A panel that is not on the stage has nothing to leave, and the lines below need the stage.
    if (!stage()) return;
    stage()->setFocus(nullptr);
    // The handler must name the same object and method as in arrived() to remove that listener.
    // Otherwise a panel that has left would still answer the keys.
    stage()->removeEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &AirVendorViewAbstract::keyPressed});
    slideTo(stage()->stageHeight() + SHADOW_REACH, 0, Handler{this, [this] { parent()->removeChild(this); }});
}

void AirVendorViewAbstract::slideTo(double y, double delay, const Callback<> &arrived) {
    setMoving(true);
    // Ends an unfinished slide together with its completion. A panel called back while leaving
    // would otherwise be taken off its parent, and one sent away while arriving would start
    // listening to the keys.
    Tween::killAll(this);
    tween(this, 1).y(y).delay(delay).ease(ease::quartInOut).onComplete(arrived);
}

void AirVendorViewAbstract::setMoving(bool moving) {
    setCacheAsBitmap(moving);
    // The module reads this flag too, to tell whether the panel is moving when the back key comes.
    setMouseChildren(!moving);
}

} // namespace b2c
