/*
 * Drives an editable TextField as a user would, with keys, pointer and input method, and checks
 * its text, caret and selection. The fixture puts one field into a form on a stage and gives it
 * the focus. Keys and composed text go through the TextInputController, which passes them to
 * whatever has the focus, while presses go through the InputTranslator, which can move that focus.
 * Both work on the same stage, so a test may mix them. The clock is taken over, so that the pause
 * between clicks is the test's to choose.
 */
#include <gtest/gtest.h>

#include <QInputMethodEvent>

#include "platform/display/BitmapData.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Sprite.h"
#include "platform/input/InputTranslator.h"
#include "platform/input/TextInputController.h"

using namespace platform;

namespace {

class TextInput : public testing::Test {
protected:
    void SetUp() override {
        Clock::takeOver();
        field->setEditable(true);
        field->setWidth(120);
        field->setHeight(24);
        field->setX(20);
        field->setY(20);
        form->addChild(field);
        stage->addChild(form);
        // The focus comes last, when the field is already on the stage through its form.
        stage->setFocus(field);
    }

    // Returns whether the controller used the key; false leaves it to others.
    bool key(int key, Qt::KeyboardModifiers modifiers = {}, const QString &text = {}) {
        return controller->key(key, modifiers, text);
    }
    // Sends the text one character at a time under an unknown key, so that limits are applied to
    // each character, as in real typing.
    void type(const QString &text) {
        for (const QChar character : text) key(Qt::Key_unknown, {}, character);
    }
    // Gives the point on the stage where the caret stands at an index. To find it the caret is
    // really moved there, so any earlier selection is lost.
    QPointF placeOf(int index) {
        field->setSelection(index, index);
        return field->localToGlobal(field->caretBox().center());
    }

    // Members are built in the order they are written, so the stage has to precede the controller
    // and the translator that are given it.
    Ref<Stage> stage = make<Stage>(QSize(400, 300));
    Ref<Sprite> form = make<Sprite>();
    Ref<TextField> field = make<TextField>();
    Ref<TextInputController> controller = make<TextInputController>(stage);
    Ref<InputTranslator> pointer = make<InputTranslator>(stage);
};

} // namespace

TEST_F(TextInput, types_moves_selects_and_erases) {
    type("one two");
    // The caret goes from the end, 7, to the start of the last word, 4. Shift and End then select
    // "two", which the typed "2" replaces.
    key(Qt::Key_Left, Qt::ControlModifier);
    EXPECT_EQ(field->caret(), 4);
    key(Qt::Key_End, Qt::ShiftModifier);
    EXPECT_EQ(field->selectedText(), "two");
    type("2");
    key(Qt::Key_Home);
    key(Qt::Key_Delete);
    EXPECT_EQ(field->text(), "ne 2");
    key(Qt::Key_A, Qt::ControlModifier);
    key(Qt::Key_X, Qt::ControlModifier);
    EXPECT_EQ(field->text(), QString());
    EXPECT_FALSE(key(Qt::Key_Return)) << "a single line leaves the key to others";
    // Two pastes of the text that was cut give "ne 2ne 2"; erasing by word then takes the last "2"
    // and leaves the space before it.
    key(Qt::Key_V, Qt::ControlModifier);
    key(Qt::Key_V, Qt::ControlModifier);
    EXPECT_EQ(field->text(), "ne 2ne 2");
    key(Qt::Key_Backspace, Qt::ControlModifier);
    EXPECT_EQ(field->text(), "ne 2ne ");
}

TEST_F(TextInput, lets_through_what_the_field_allows) {
    const struct {
        const char *allowed, *typed, *text;
    } cases[] = {
        {"0-9", "a1b2-", "12"},
        {"a-zA-Z0-9_\\+-@.~", "me@home, or+1", "me@home,or+1"}, // from "+" to "@"
        {"0-9+\\- ", "+33-1 x", "+33-1 "},
        {"a-z^q", "quit", "uit"},
        {"^0-9", "a1b2", "ab"},
        {"", "abc", ""},
    };
    for (const auto &[allowed, typed, text] : cases) {
        // Each case starts empty, since typing adds to what is there.
        field->setText({});
        field->setRestrict(QString::fromUtf8(allowed));
        type(QString::fromUtf8(typed));
        EXPECT_EQ(field->text(), QString::fromUtf8(text)) << allowed;
    }
    field->setRestrict({});
    // The limit counts characters, not bytes: of four letters the first three stay.
    field->setMaxChars(3);
    type("äöüß");
    EXPECT_EQ(field->text(), "äöü");
}

TEST_F(TextInput, tells_changes_to_the_containers) {
    int changes = 0;
    // Listening at the form shows that the event travels up from the field. Two letters and one
    // erasure make 3; moving the caret changes no text.
    form->addEventListener(StageEvent::CHANGE, Handler{form, [&] { ++changes; }});
    type("ab");
    key(Qt::Key_Left);
    key(Qt::Key_Backspace);
    EXPECT_EQ(changes, 3);
}

TEST_F(TextInput, follows_the_pointer) {
    field->setText("one two");
    const QPointF from = placeOf(1), to = placeOf(5);
    // Finding the two places needed no focus; it is dropped so that the press itself has to bring
    // it.
    stage->setFocus(nullptr);
    pointer->press(from);
    EXPECT_EQ(stage->focus(), field);
    pointer->move(to);
    pointer->release(to);
    // After the release a move selects nothing more. Indices 1 to 5 of "one two" hold "ne t".
    pointer->move(from);
    EXPECT_TRUE(controller->isOverText());
    EXPECT_EQ(field->selectedText(), "ne t");

    // Lets enough time pass that the next press isn't counted together with the drag. The two
    // clicks then form a pair and select the whole word.
    Clock::advance(1000);
    for (int click = 0; click < 2; ++click) pointer->press(to), pointer->release(to);
    EXPECT_EQ(field->selectedText(), "two");

    pointer->press({300, 200}); // the bare stage
    EXPECT_FALSE(stage->focus());
    field->setEditable(false);
    pointer->press(from);
    EXPECT_FALSE(stage->focus()) << "a text only to read";
}

TEST_F(TextInput, takes_what_an_input_method_composes) {
    type("ab");
    key(Qt::Key_Left);
    controller->inputMethod(QInputMethodEvent("ni", {}));
    EXPECT_EQ(field->text(), "ab") << "not accepted yet";
    // Taken while "ni" is on show, so the caret stands behind letters that are not yet part of the
    // text. The commit replaces them with one character and puts the caret at 2.
    const double composed = field->caretBox().x();
    QInputMethodEvent commit;
    commit.setCommitString("你");
    controller->inputMethod(commit);
    EXPECT_EQ(field->text(), "a你b");
    EXPECT_NE(field->caretBox().x(), composed);
    EXPECT_EQ(controller->inputMethodQuery(Qt::ImCursorPosition), 2);
    stage->setFocus(nullptr);
    EXPECT_EQ(controller->inputMethodQuery(Qt::ImEnabled), false);
}

TEST_F(TextInput, keeps_the_caret_in_sight) {
    type("a text that is much longer than the field it is typed into");
    EXPECT_LE(field->caretBox().x(), field->width() - TextField::GUTTER);
    key(Qt::Key_Home);
    EXPECT_EQ(field->caretBox().x(), TextField::GUTTER);

    // A blinking caret would make the pictures differ by itself.
    stage->setFocus(nullptr); // hides the caret
    const auto drawnAt = [&](int index) {
        field->setSelection(index, index);
        const auto pixels = make<BitmapData>(120, 24, true, 0);
        // The second drawing may use pixels kept from the first, so the ground is cleared in
        // between and the last drawing is compared.
        for (int drawing = 0; drawing < 2; ++drawing) {
            pixels->fillRect(pixels->rect(), 0);
            pixels->draw(field);
        }
        return pixels->image();
    };
    EXPECT_NE(drawnAt(0), drawnAt(50)) << "the text moves too";
}

TEST_F(TextInput, goes_through_the_form_with_the_tab_key) {
    const auto second = make<TextField>(), first = make<TextField>();
    EXPECT_FALSE(key(Qt::Key_Tab)) << "the form does it itself";
    field->setTabIndex(2);
    second->setTabIndex(3);
    first->setTabIndex(1);
    // The fields join in another order than their indices, so the index has to decide: from 2 to
    // 3, round to 1, and back from 1 to 3.
    form->addChild(second);
    form->addChild(first);
    key(Qt::Key_Tab);
    EXPECT_EQ(stage->focus(), second);
    key(Qt::Key_Tab);
    EXPECT_EQ(stage->focus(), first);
    key(Qt::Key_Backtab, Qt::ShiftModifier);
    EXPECT_EQ(stage->focus(), second);
}
