/*
 * Joins an editable text to the stage's focus and the device's keyboard. The focus is the stage's,
 * so hasFocus() asks the stage and nothing is kept here; only the last known keyboard state is, so
 * that a change can be told from a repetition. Off the stage there is no focus, and assigning or
 * releasing it does nothing.
 */
#include "configurator/air/component/form/NativeText.h"

#include <QGuiApplication>
#include <QInputMethod>

#include "configurator/air/component/text/AirStyleTextManager.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace air {

NativeText::NativeText(int numberOfLines) {
    const auto styles = AirStyleTextManager::getInstance().currentStyleSheet();
    // Without a style sheet the field keeps its own default format.
    if (styles) m_field->setDefaultTextFormat(styles->format(u".brochureSendInputValue"_s));
    m_field->setMultiline(numberOfLines > 1);
    m_field->setEditable(true);
    m_field->setTabIndex(0); // all the same: the tab key follows the order of the display tree
    m_field->setX(margin() - TextField::GUTTER);
    // Room for the given number of lines as high as the first, plus the gutter above and below. A
    // single line keeps this height for good.
    m_field->setHeight(toInt(m_field->lineMetrics(0).height * numberOfLines) + 2 * TextField::GUTTER);
    addChild(m_field);
}

void NativeText::created() {
    const Callback<> changed = Handler{this, &NativeText::keyboardChanged};
    QObject::connect(QGuiApplication::inputMethod(), &QInputMethod::visibleChanged, m_keyboardWatch.get(),
                     [changed] { changed(); });
}

double NativeText::margin() { return byDensity(16); }

void NativeText::setSoftKeyboardType(SoftKeyboardType type) {
    const auto verbatim = Qt::ImhNoAutoUppercase | Qt::ImhNoPredictiveText;
    switch (type) {
    case SoftKeyboardType::Default: m_field->hints = Qt::ImhNone; break;
    case SoftKeyboardType::Email: m_field->hints = verbatim | Qt::ImhEmailCharactersOnly; break;
    case SoftKeyboardType::Number: m_field->hints = Qt::ImhPreferNumbers; break;
    case SoftKeyboardType::Url: m_field->hints = verbatim | Qt::ImhUrlCharactersOnly; break;
    }
}

// Several lines are resized to fill the box, a single one is only centred in it. With a margin of
// 16 and a gutter of 2, a box of 206 gives an area 206 - 28 = 178 high, at y = 14.
void NativeText::setHeightBG(double height) {
    if (m_field->multiline()) m_field->setHeight(toInt(height - 2 * (margin() - TextField::GUTTER)));
    m_field->setY(half(height - m_field->height()));
}

void NativeText::setLive(bool live) {
    m_field->setEditable(live);
    m_field->setCacheAsBitmap(!live);
}

bool NativeText::hasFocus() const { return stage() && stage()->focus() == m_field; }

void NativeText::assignFocus() {
    if (!stage()) return;
    stage()->setFocus(m_field);
    QGuiApplication::inputMethod()->show(); // the user may have put it away while the focus stayed
}

void NativeText::releaseFocus() {
    if (hasFocus()) stage()->setFocus(nullptr);
}

// The input method is shared by all fields, so each of them hears of every change, and only the
// one with the focus counts the keyboard as its own. The others stay at false and send nothing.
void NativeText::keyboardChanged() {
    const bool hasKeyboard = hasFocus() && QGuiApplication::inputMethod()->isVisible();
    if (std::exchange(m_hasKeyboard, hasKeyboard) == hasKeyboard) return;
    dispatch<SoftKeyboardEvent>(hasKeyboard ? SoftKeyboardEvent::SOFT_KEYBOARD_ACTIVATE
                                            : SoftKeyboardEvent::SOFT_KEYBOARD_DEACTIVATE);
}

void NativeText::dispose() {
    // Releasing needs the stage, so it comes before the base class takes the sprite apart.
    releaseFocus();
    MortiseSprite::dispose();
}

} // namespace air
