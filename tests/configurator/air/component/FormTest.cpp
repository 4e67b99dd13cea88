/*
 * Checks text fields, combo boxes and check box groups with typed keys, composed text, the
 * clipboard, taps and drags. Pointer input goes through the screen, while keys and input method
 * events go to a text controller on the same stage, which passes them to the field in focus; so a
 * test taps a field before it types. Choices are recorded as words in a list, which is compared at
 * the end of a test to show that nothing was told too often.
 */
#include "Widgets.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethodEvent>

#include "configurator/air/component/WidgetsBindings.h"
#include "configurator/air/component/checkbox/AirCheckBoxGroup.h"
#include "configurator/air/component/combo/AirComboBox.h"
#include "configurator/air/component/form/AirDesktopTextInput.h"
#include "configurator/air/component/form/AirTextInput.h"
#include "platform/input/TextInputController.h"

using namespace b2c;

namespace {

class FormTest : public Widgets {
protected:
    // The members, the controller among them, are made before this body runs; the bindings are in
    // place before a test makes its first widget.
    FormTest() { bindWidgets(); }

    void type(const QString &text) {
        // Sends one key event per character with no known key code, so only the character itself
        // can have an effect.
        for (const QChar character : text) keys->key(Qt::Key_unknown, {}, character);
    }
    // The bounds are taken in stage coordinates, so this also reaches objects nested in others.
    void tap(const Ref<IDisplayObject> &object) { screen.tap(object->getBounds(screen.stage).center()); }
    Ref<AirComboBox> combo(int entries, double x, double y) {
        const auto box = put(make<AirComboBox>("motor", AirComboBox::NOT_IN_GROUP, 300, 200), x, y);
        QList<AirComboBoxVO> list;
        // Ids count from "0", and the labels hold a "<" that must survive as text.
        for (int i = 0; i < entries; ++i) list << AirComboBoxVO{QString::number(i), u"a<b %1"_s.arg(i)};
        box->setDefaultLabel("Choose");
        box->createItems(list);
        box->comboSelectSignal().add(Handler{screen.stage, [this](const QString &id) { told << id; }});
        return box;
    }

    const Ref<TextInputController> keys = make<TextInputController>(screen.stage);
    QStringList told;
};

TEST_F(FormTest, EveryFieldTakesTypedComposedAndPastedTextAndReadsNoMarkup) {
    const QList<Ref<AirFramedInput>> fields{make<AirDesktopTextInput>("", "Name", 400),
                                            make<AirDesktopTextArea>("", "Name", 400),
                                            make<AirTextInput>("", "Name", 400), make<AirTextArea>()};
    for (const auto &field : fields) {
        put(field, 20, 20);
        EXPECT_EQ(field->value(), "");
        screen.tap({24, 24}); // beside the text, inside the frame
        type("<b>Zo");
        keys->inputMethod(QInputMethodEvent(u"¨"_s, {}));
        EXPECT_EQ(field->value(), "<b>Zo") << "a dead key is not yet text";
        QInputMethodEvent composed;
        composed.setCommitString(u"ë"_s);
        keys->inputMethod(composed);
        // Pasted text must stay literal: "&amp;" remains five characters and does not turn into
        // "&".
        QGuiApplication::clipboard()->setText(" &amp;");
        keys->key(Qt::Key_V, Qt::ControlModifier, {});
        EXPECT_EQ(field->value(), u"<b>Zoë &amp;"_s);

        // Writing a value back must not change it, which it would if the field took it for markup.
        field->setValue(field->value());
        screen.frames(30); // or it would be a double click
        screen.drag({37, 46}, {400, 46});
        EXPECT_EQ(field->stageText()->selectedText(), u"<b>Zoë &amp;"_s);
        // The drag has selected the whole text, so typing replaces it. The new value equals the
        // hint, yet it has to count as a value.
        type("Name");
        EXPECT_EQ(field->value(), "Name") << "what is typed is no hint";

        field->deactivate();
        // A deactivated field takes no text even after a tap.
        tap(field);
        type("x");
        EXPECT_EQ(field->value(), "Name");
        screen.stage->removeChild(field);
    }
}

TEST_F(FormTest, WhatCantBeChangedCanStillBeCopied) {
    const auto field = put(make<AirDesktopTextInput>("", "", 400));
    field->setValue("https://x.example/c");
    field->setReadOnly();
    tap(field);
    type("x");
    keys->key(Qt::Key_A, Qt::ControlModifier, {});
    // On a field that is read-only, cutting copies the selection and leaves the value alone.
    keys->key(Qt::Key_X, Qt::ControlModifier, {});
    EXPECT_EQ(field->value(), "https://x.example/c");
    EXPECT_EQ(QGuiApplication::clipboard()->text(), field->value());
}

TEST_F(FormTest, TheHintStaysUntilSomethingIsWritten) {
    const auto field = put(make<AirDesktopTextInput>("", "Name", 400));
    // The hint is the first child of the field.
    const auto showsHint = [&] { return field->getChildAt(0)->isVisible(); };
    tap(field);
    ASSERT_TRUE(field->hasFocus());
    EXPECT_TRUE(showsHint());
    keys->inputMethod(QInputMethodEvent(u"A"_s, {})); // a soft keyboard composes the whole word
    EXPECT_FALSE(showsHint());
    // An empty event ends the composition with nothing written, so the hint has to return.
    keys->inputMethod(QInputMethodEvent());
    EXPECT_TRUE(showsHint());
    type("A");
    EXPECT_FALSE(showsHint());
}

TEST_F(FormTest, AFingerOnAFieldDragsTheFormAndAMouseSelects) {
    for (const bool byFinger : {true, false}) {
        const auto scroll = MortiseFactory::getInstance().getImplementation<IAirScroll>();
        scroll->init(200);
        // A content 600 high in a view of 200 leaves room to scroll.
        scroll->setForceHeightContainer(600);
        const auto field = byFinger ? Ref<AirFramedInput>(make<AirTextInput>("", "", 400))
                                    : Ref<AirFramedInput>(make<AirDesktopTextInput>("", "", 400));
        field->setY(100);
        scroll->addChild(field);
        put(scroll)->update();
        // The gesture is the same in both rounds; the kind of field decides whether it scrolls the
        // form or takes the focus.
        screen.drag({100, 126}, {100, 60});
        EXPECT_EQ(scroll->currentScrollY() > 0, byFinger);
        EXPECT_EQ(field->hasFocus(), !byFinger);
        screen.stage->removeChild(scroll);
        scroll->dispose();
    }
}

TEST_F(FormTest, OnlyTheEditedFieldComesBackLiveWithItsOwnKeyboard) {
    const auto name = put(make<AirTextInput>("", "", 400)),
               mail = put(make<AirTextInput>("", "", 400), 0, 100);
    mail->setValidateType(AirRecapFormValidateType::EMAIL);
    tap(mail);
    for (const auto &field : {name, mail}) field->freeze();
    EXPECT_FALSE(keys->inputMethodQuery(Qt::ImEnabled).toBool());
    // Both fields are asked, but only the one that had the focus may become editable again, and
    // with its own email keyboard.
    for (const auto &field : {name, mail}) field->unfreezeIfFocus();
    EXPECT_TRUE(keys->inputMethodQuery(Qt::ImHints).toInt() & Qt::ImhEmailCharactersOnly);
    EXPECT_FALSE(name->stageText()->isEditable());

    // Tab moves on to the other field, whose keyboard must not keep the email hint.
    keys->key(Qt::Key_Tab, {}, {});
    type("Ada");
    EXPECT_EQ(name->value(), "Ada");
    EXPECT_FALSE(keys->inputMethodQuery(Qt::ImHints).toInt() & Qt::ImhEmailCharactersOnly);
}

TEST_F(FormTest, AComboBoxTellsOnlyAUsersNewChoice) {
    const auto box = combo(10, 20, 20);
    EXPECT_EQ(box->label(), "CHOOSE");
    tap(box);
    // The drag starts and ends on the open list. The frames after it let the list come to rest.
    screen.drag({100, 240}, {100, 180});
    screen.frames(200);
    EXPECT_TRUE(box->comboIsOpen()) << "the end of a drag is no tap";
    // Turns the list back to its top, so that entry "1" can be tapped.
    screen.input->wheel({100, 200}, 30);
    screen.frames(60);
    // The second round chooses "1" again: the list shuts as before, but nothing new is told.
    for (int time = 0; time < 2; ++time) {
        if (!box->comboIsOpen()) tap(box);
        screen.frames(2);
        tap(box->getItemByCode("1"));
        EXPECT_FALSE(box->comboIsOpen());
    }
    EXPECT_EQ(told, QStringList{"1"});
    EXPECT_EQ(box->label(), "A<B 1");

    // Hiding "0" moves "1" up to y = 0, and "2" becomes the selection without a signal, because no
    // user chose it.
    box->refreshItemsState({{"0", "", AirComboItemState::HIDDEN}, {"2", "", AirComboItemState::CHOSEN}});
    EXPECT_EQ(box->selected(), "2");
    EXPECT_EQ(box->getItemByCode("1")->y(), 0);
    EXPECT_EQ(told.size(), 1);
}

TEST_F(FormTest, AComboBoxsListStaysOnTheScreenAndNeverOutlivesItsBar) {
    const auto first = combo(3, 20, 20), low = combo(10, 400, 700);
    tap(first);
    tap(low);
    EXPECT_FALSE(first->comboIsOpen());
    // The bar stands at y = 700, so its first entry has to lie above it for the list to fit on the
    // screen.
    EXPECT_LT(low->getItemByCode("0")->localToGlobal({}).y(), 700);
    low->setActive(false);
    tap(low);
    EXPECT_FALSE(low->comboIsOpen());
    tap(first);
    screen.stage->removeChild(first);
    // Only the bar of the second box is left; a list that stayed behind would be one child more.
    EXPECT_EQ(screen.stage->numChildren(), 1);
}

TEST_F(FormTest, AGroupOfBoxesKeepsAtMostOneSelected) {
    const auto group = put(make<AirCheckBoxGroup>());
    const auto petrol = make<AirCheckBoxVO>("p", "Petrol"), diesel = make<AirCheckBoxVO>("d", "Diesel");
    group->init({.id = "fuel", .checkBoxes = {petrol, diesel}});
    group->build();
    group->clickSignal().add(Handler{screen.stage, [&](const QString &id, const Ref<AirCheckBoxVO> &box) {
                                         told << id + box->id + (box->selected ? "+" : "-");
                                     }});
    const auto box = [&](const char *id) { return group->getChildAt(0).as<Sprite>()->getChildByName(id); };
    // Taps "p", then "d" twice. Choosing "d" clears "p" without a word about it, and the second
    // tap on "d" clears "d" itself.
    for (const char *id : {"p", "d", "d"}) tap(box(id));
    EXPECT_FALSE(petrol->selected || group->selectedBox());
    // The last argument disables the box, so the tap after it must add nothing to the list.
    group->update({.id = "fuel", .checkBoxes = {make<AirCheckBoxVO>("p", "", "", false, false)}});
    tap(box("p"));
    EXPECT_EQ(told, (QStringList{"fuelp+", "fueld+", "fueld-"}));
}

} // namespace
