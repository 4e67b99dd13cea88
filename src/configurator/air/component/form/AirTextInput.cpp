/*
 * Makes a framed field usable under a finger by switching it between frozen and live. It starts
 * frozen; a tap or the arriving focus makes it live, and the leaving focus freezes it again. The
 * single line and the area differ only in size, wrapping and markup.
 */
#include "configurator/air/component/form/AirTextInput.h"

#include <QRegularExpression>

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace air {

AirTouchInput::AirTouchInput(const QString &id, const QString &hint, QSizeF size, int lines)
    : AirFramedInput(id, hint, size, lines) {
    m_text->freeze();
    addEventListener(MouseEvent::CLICK, Handler{this, &AirTouchInput::tapped});
    addEventListener(StageEvent::FOCUS_IN, Handler{this, &AirTouchInput::unfreeze});
    addEventListener(StageEvent::FOCUS_OUT, Handler{this, &AirTouchInput::freeze});
}

// Live first, then the caret and the focus, so that the text can be edited by the time the focus
// arrives.
void AirTouchInput::tapped(MouseEvent &event) {
    unfreeze();
    editAt(event);
}

void AirTouchInput::unfreezeIfFocus() {
    if (!hasFocus()) return;
    unfreeze();
    setFocus();
}

AirTextInput::AirTextInput(const QString &id, const QString &defaultValue, int width)
    : AirTouchInput(id, defaultValue, QSizeF(width, byDensity(HEIGHT)), 1) {}

AirTextArea::AirTextArea(const QString &id, const QString &markup)
    : AirTouchInput(id, {}, {714, 206}, 2) {
    stageText()->setWordWrap(true);
    setHtmlText(markup);
    addEventListener(SoftKeyboardEvent::SOFT_KEYBOARD_DEACTIVATE, Handler{m_text, &NativeText::releaseFocus});
}

// Only the first link is wrapped in an underline; its attributes and text are carried over as they
// are. The word boundary after the a keeps longer tag names out, and a link may run over several
// lines.
void AirTextArea::setHtmlText(const QString &markup) {
    static const QRegularExpression link(u"< ?a\\b(.*?)</ ?a ?>"_s,
                                         QRegularExpression::DotMatchesEverythingOption);
    QString text = markup;
    if (const auto first = link.match(markup); first.hasMatch())
        text.replace(first.capturedStart(), first.capturedLength(),
                     u"<u><a%1</a></u>"_s.arg(first.captured(1)));
    stageText()->setHtmlText(text);
    showState();
}

} // namespace air
