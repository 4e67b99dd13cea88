/*
 * Builds the buttons of a pop-in, with prices above them where there are some, and turns a press
 * into the callback of the control behind the button. update() makes one button per control in the
 * same order, so a position in m_controls is also the index of the child, and setEnabled() and
 * press() rely on there being no other children. Taps and the public press() both end in the
 * private one, which runs the callback last.
 */
#include "configurator/air/popin/AirPopInControls.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/popin/AirPopInModel.h"

namespace air {

AirPopInControlsButton::AirPopInControlsButton(const AirPopInControlsVO &vo) {
    // Yellow is too light to be read on white, or to bear white.
    const bool isLight = vo.color == AirColorConst::YELLOW || vo.color == AirColorConst::YELLOW_PHONE;
    // Stays 0 without a price; otherwise it becomes the bottom of the price plus a gap of
    // byDensity(8), as a whole number.
    double y = 0;
    if (!vo.price.isNull()) {
        const auto label = addPriceText(vo.labelPrice);
        const auto price = addPriceText(vo.price, isLight ? AirColorConst::BLACK : vo.color);
        price->setY(label->height());
        y = toInt(price->y() + price->height() + byDensity(8));
    }
    const double density = AirConfiguratorVarsSingleton::getInstance().scaleFactorAsset;
    // A price grows with the density, and must not overhang its button.
    m_button->setMinWidth(vo.price.isNull() ? AirPopInModel::BUTTON_MIN_WIDTH
                                            : byDensity(AirPopInModel::BUTTON_MIN_WIDTH));
    // Only a cancel button heeds the forced colours; other types keep their usual ones even while
    // these are set.
    const auto colorOf = [&vo](const std::optional<QRgb> &forced, QRgb usual) {
        return vo.type == AirPopInControlsVO::CANCEL ? forced.value_or(usual) : usual;
    };
    m_button->init(vo.type, vo.label, colorOf(AirPopInControls::FORCE_COLOR_BG_CANCEL, vo.color), {},
                   toInt(30 * density), toInt(10 * density), u"globalPopinBtnTitle"_s,
                   colorOf(AirPopInControls::FORCE_COLOR_TEXT_CANCEL,
                           isLight ? AirColorConst::BLACK : AirPopInModel::BUTTON_TEXT_COLOR_DEFAULT));
    m_button->setY(y);
    addChild(m_button);
    graphics().beginFill(0, 0); // its prices belong to it, and so does the room around them
    // Must follow the children, since width() and height() measure what they cover.
    graphics().drawRect(0, 0, width(), height());
    setButtonMode(true);
}

void AirPopInControlsButton::say(const QString &label) {
    m_button->setLabel(label);
    m_button->validate();
}

void AirPopInControlsButton::setEnabled(bool enabled) {
    m_button->setEnabled(enabled);
    setMouseEnabled(enabled);
    setMouseChildren(enabled);
}

// The field starts one gutter to the left, so that its letters and not its border line up with the
// button's edge.
Ref<AirConfiguratorText> AirPopInControlsButton::addPriceText(const QString &markup,
                                                              const std::optional<QRgb> &color) {
    const auto text = make<AirConfiguratorText>();
    text->changeText(markup, false, color);
    text->setX(-TextField::GUTTER);
    addChild(text);
    return text;
}

void AirPopInControls::update(const std::vector<Ref<AirPopInControlsVO>> &controls) {
    removeChildren();
    for (const auto &control : controls) {
        const auto button = make<AirPopInControlsButton>(*control);
        button->addEventListener(MouseEvent::CLICK, Handler{this, [this, control] { press(control); }});
        addChild(button);
    }
    m_controls = controls;
    arrangeButtons();
}

void AirPopInControls::setEnabled(bool enabled) {
    for (int i = 0; i < numChildren(); ++i) getChildAt(i).as<AirPopInControlsButton>()->setEnabled(enabled);
}

// A control with an answer shows it on its button and sends no signal; one without reports its
// type instead.
void AirPopInControls::press(Ref<AirPopInControlsVO> control) { // a copy: it may close the pop-in
    if (control->answer.isEmpty()) {
        m_clicked.dispatch(control->type);
    } else {
        const auto place = std::find(m_controls.begin(), m_controls.end(), control) - m_controls.begin();
        getChildAt(int(place)).as<AirPopInControlsButton>()->say(control->answer);
    }
    control->callback();
}

// With a cancel and a confirm button, true finds the confirming one and false the other. A lone
// control matches both, and when none fits nothing happens.
void AirPopInControls::press(bool main) {
    const auto control = std::find_if(m_controls.begin(), m_controls.end(), [&](const auto &one) {
        return m_controls.size() == 1 || (one->type == AirPopInControlsVO::CONFIRM) == main;
    });
    if (control != m_controls.end()) press(*control);
}

// In a row, widths of 180 and 200 with a gap of 40 give x = 0 and 220. Stacked, the narrower one
// is centred on the widest: (200 - 180) / 2 = 10.
void AirPopInControls::arrangeButtons(bool horizontal) {
    const double gap = AirPopInModel::relativeWidth(40);
    double widest = 0, x = 0, y = 0;
    for (int i = 0; i < numChildren(); ++i) widest = std::max(widest, getChildAt(i)->width());
    for (int i = 0; i < numChildren(); ++i) {
        const auto button = getChildAt(i);
        button->setX(toInt(horizontal ? x : (widest - button->width()) / 2));
        button->setY(horizontal ? 0 : toInt(y));
        x += button->width() + gap;
        y += button->height() + gap;
    }
}

} // namespace air
