/*
 * Translates a key press into what it means to a form, and claims the key by preventing its
 * default. A key counts only if the form is on top at the middle of its visible part. Escape first
 * goes to what lies open inside, then to the check for written text.
 */
#include "configurator/air/core/view/FormKeys.h"

#include "configurator/air/core/view/IBackKeyTarget.h"
#include "platform/display/Stage.h"
#include "platform/display/TextField.h"

namespace air {

namespace {

// Cut to the stage first, so that the probed point can be hit: a form 1000 high on a stage of 600
// is probed at 300, not at 500.
bool isOnTop(const DisplayObjectContainer &form) {
    const auto stage = form.stage();
    return stage && form.contains(stage->objectAt(
                        form.getBounds(stage).intersected(QRectF({}, QSizeF(stage->size()))).center()));
}

FormKey meaningOf(int key) {
    switch (key) {
    case Qt::Key_Tab: return FormKey::Next;
    case Qt::Key_Backtab: return FormKey::Previous;
    case Qt::Key_Return:
    case Qt::Key_Enter: return FormKey::Confirm;
    case Qt::Key_Escape: return FormKey::Leave;
    default: return FormKey::None;
    }
}

bool isWrittenIn(const DisplayObject &object) {
    if (const auto *field = dynamic_cast<const TextField *>(&object))
        return field->isTyped() && !field->text().isEmpty();
    const auto &children = object.children();
    return std::any_of(children.begin(), children.end(),
                       [](const auto &child) { return isWrittenIn(*child); });
}

// What lies open within the form, such as a list, is left first. What somebody has written stays.
bool hasUseForEscape(const DisplayObjectContainer &form) {
    // Asking is acting here: passBackKey() lets an open child take the key, and any_of stops
    // there, so one press closes one thing.
    const auto &children = form.DisplayObjectContainer::children();
    return std::any_of(children.begin(), children.end(),
                       [](const auto &child) { return passBackKey(child); }) ||
           isWrittenIn(form);
}

} // namespace

FormKey takeFormKey(KeyboardEvent &event, const DisplayObjectContainer &form) {
    const FormKey key = meaningOf(event.key);
    const auto field = event.target().as<TextField>();
    const bool isNewLine = key == FormKey::Confirm && field && field->multiline();
    if (key == FormKey::None || isNewLine || !isOnTop(form)) return FormKey::None;
    event.preventDefault();
    return key == FormKey::Leave && hasUseForEscape(form) ? FormKey::None : key;
}

} // namespace air
