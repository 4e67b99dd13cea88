/*
 * Draws a field as a framed box with two texts on top of each other: the hint below and the typed
 * text above. Focus and change events that reach the field, and each new value or size, lead to
 * showState(), which shows the hint only over an empty text and redraws the frame. The subclasses
 * decide which pointer event calls editAt().
 */
#include "configurator/air/component/form/AirFramedInput.h"

#include "configurator/air/core/model/Contrast.h"
#include "configurator/air/core/view/ViewUtils.h"

namespace air {

AirFramedInput::AirFramedInput(const QString &id, const QString &hint, QSizeF size, int lines)
    : AirInputAbstract(id)
    , m_text(make<NativeText>(lines))
    , m_hint(make<NativeText>(lines)) {
    // The hint is a text field like the other one, so it has to be kept from typing, the mouse and
    // the tab key, or it could take the focus itself.
    m_hint->freeze();
    m_hint->setMouseEnabled(false);
    m_hint->stageText()->setTabIndex(-1);
    m_hint->stageText()->setTextColor(Contrast::ofText(AirColorConst::GREY_MEDIUM));
    m_hint->setText(hint);
    addChild(m_hint);
    addChild(m_text);
    resize(size);
    for (const QString &type : {StageEvent::FOCUS_IN, StageEvent::FOCUS_OUT, StageEvent::CHANGE})
        addEventListener(type, Handler{this, &AirFramedInput::showState});
}

void AirFramedInput::setValue(const QString &text) {
    m_text->setText(text);
    showState();
}

void AirFramedInput::setDefaultValue(const QString &hint) { m_hint->setText(hint); }

void AirFramedInput::setValidateType(const QString &type) {
    AirInputAbstract::setValidateType(type);
    m_text->setSoftKeyboardType(type == AirRecapFormValidateType::EMAIL ? SoftKeyboardType::Email
                                                                        : SoftKeyboardType::Default);
}

void AirFramedInput::setFocus() {
    if (isEnabled()) m_text->assignFocus();
}

void AirFramedInput::setReadOnly() {
    stageText()->setEditable(false);
    stageText()->setSelectable(true);
}

// An empty range at the nearest letter is the caret. With the focus already here the caret isn't
// moved, so that a selection survives.
void AirFramedInput::editAt(MouseEvent &event) {
    if (!hasFocus()) {
        const int index = stageText()->indexAt(stageText()->globalToLocal(event.stagePoint));
        m_text->selectRange(index, index);
    }
    setFocus();
}

void AirFramedInput::setActive(bool active) {
    AirInputAbstract::setActive(active);
    // Being deaf to the mouse doesn't stop the tab key, so the field leaves the tab order too and
    // gives up a focus it has.
    stageText()->setTabIndex(active ? 0 : -1);
    if (!active) m_text->releaseFocus();
}

void AirFramedInput::resize(QSizeF size) {
    m_size = size;
    for (const auto &text : {m_hint, m_text}) {
        // NativeText puts its field at the margin less the gutter; taking the same off both sides
        // centres it.
        text->setWidth(size.width() - 2 * (NativeText::margin() - TextField::GUTTER));
        text->setHeightBG(size.height());
    }
    showState();
}

void AirFramedInput::showState() {
    m_hint->setVisible(stageText()->isBlank());
    const int width = toInt(m_size.width()), height = toInt(m_size.height());
    graphics().clear();
    drawFramedBox(graphics(), QSizeF(width, height),
                  hasFocus() ? AirColorConst::GREY_ULTRA_DARK : AirColorConst::GREY_LIGHT);
}

} // namespace air
