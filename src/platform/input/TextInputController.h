#pragma once

#include "platform/display/Stage.h"
#include "platform/display/TextField.h"

class QInputMethodEvent;

namespace platform {

class MouseEvent;

// Lets the user select and type in the text fields of a stage, one controller for each stage. It follows the
// pointer and the focus by itself; the window hands it the keys and what the input method says.
class TextInputController : public virtual Object {
public:
    explicit TextInputController(const Ref<Stage> &stage);
    void created() override;

    Ref<TextField> field() const;                  // the one that has the focus
    bool isOverText() const { return m_overText; } // that can be selected: the pointer, for its shape

    // False when no field has a use for the key. To be called after InputTranslator::key(), unless that was
    // prevented.
    bool key(int key, Qt::KeyboardModifiers modifiers, const QString &text);
    void inputMethod(const QInputMethodEvent &event);
    QVariant inputMethodQuery(Qt::InputMethodQuery query) const; // rectangles in the stage's coordinates

    // As the tab key does, round all fields inside the object, which is on the stage. False: there is none to
    // go to.
    static bool goToNextField(const DisplayObjectContainer &within, bool forward);

private:
    Ref<TextField> uncoveredField() const;
    void press(MouseEvent &event);
    void drag(MouseEvent &event);
    void release(Event &event);
    void leave();
    void wheel(MouseEvent &event);
    void focusIn();
    void focusOut(Event &event);
    void blink();

    bool move(TextField &field, int key, Qt::KeyboardModifiers modifiers);
    bool useClipboard(TextField &field, int key);
    void erase(TextField &field, int to); // from the caret, unless something is selected
    void insert(TextField &field, QString text);
    void changed(TextField &field);

    Ref<Stage> m_stage;
    bool m_dragging = false, m_overText = false;
    bool m_leaves = false; // a press beside all fields takes the focus away
    bool m_caretShown = false;
    Clock::CallToken m_blink;
    double m_turned = 0; // by the wheel, less than a line

    double m_pressTime = -1e9; // of the last press, to see a double click
    int m_pressIndex = -1;
};

} // namespace platform
