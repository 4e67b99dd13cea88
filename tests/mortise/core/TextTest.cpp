/*
 * Checks a text object that adopts a text field, shortens its text to a number of lines and can
 * show a drawn picture instead of the field.
 */
#include <gtest/gtest.h>

#include "mortise/core/text/MortiseText.h"

using namespace mortise;

TEST(MortiseText, takes_the_place_of_its_field) {
    auto symbol = make<Sprite>();
    auto field = make<TextField>();
    field->setX(12.6);
    field->setY(40.2);
    symbol->addChild(field);
    auto text = make<MortiseText>(field);
    // The text takes over the position without its fraction, and the field moves to 0, 0 inside
    // it.
    EXPECT_EQ(QPointF(text->x(), text->y()), QPointF(12, 40));
    EXPECT_EQ(QPointF(field->x(), field->y()), QPointF());
    EXPECT_TRUE(field->parent() == text);
    text->setX(-3.7);
    // Cut towards zero: rounding down would give -4.
    EXPECT_EQ(text->x(), -3);
    text->dispose();
    text->dispose();
    EXPECT_FALSE(text->textfield());
}

TEST(MortiseText, cuts_lines_and_shows_them_again) {
    auto text = make<MortiseText>(nullptr, true);
    text->setWidth(120);
    const QString full = "Engines &lt; 100 kW &amp; more of them than fit on two lines of this width, surely";
    TextFormat format;
    format.size = 15;
    format.color = 0xFF0000;
    text->changeTextByTextFormat(full, format);
    const QString plain = text->textfield()->text();
    // The premise of the test: with fewer lines nothing would be cut.
    ASSERT_GT(text->textfield()->numLines(), 2);
    text->truncate(2);
    EXPECT_EQ(text->textfield()->numLines(), 2);
    const QString cut = text->textfield()->text();
    EXPECT_TRUE(cut.endsWith("..."));
    // The cut text is a true beginning of the whole one, followed by three dots.
    EXPECT_TRUE(plain.startsWith(cut.chopped(3)));
    EXPECT_TRUE(cut.startsWith("Engines < 100 kW"));
    EXPECT_EQ(text->textfield()->textFormat().color, 0xFF0000u);
    // Without a count the whole text returns, so it must be kept apart from what the field shows.
    text->truncate();
    EXPECT_EQ(text->textfield()->text(), plain);
    EXPECT_EQ(text->textfield()->textFormat().size, 15);
}

TEST(MortiseText, can_be_drawn_once) {
    auto text = make<MortiseText>();
    text->changeText("Text", true, 0x0000FF, true);
    const auto picture = text->getChildAt(0).as<Bitmap>();
    ASSERT_TRUE(picture);
    // The picture replaces the field as a child, but the field keeps the text and comes back with
    // the next change.
    EXPECT_EQ(text->numChildren(), 1);
    EXPECT_EQ(text->textfield()->text(), "TEXT");
    EXPECT_EQ(picture->width(), std::floor(text->textfield()->width()));
    text->changeText("Text");
    EXPECT_TRUE(text->getChildAt(0) == text->textfield());
    EXPECT_EQ(text->numChildren(), 1);
    text->changeText("", false, {}, true);
    // An empty text has nothing to draw, so the field stays although a picture was asked for.
    EXPECT_TRUE(text->getChildAt(0) == text->textfield());
}
