/*
 * Checks the measuring, wrapping, aligning and drawing of TextField, and the faces that Fonts
 * picks. The expectations hold for whatever font is installed, since they compare a field with
 * itself or with another one instead of naming widths. Two helpers carry the tests: wrapped()
 * builds a field of fixed width that grows in height, and ink() draws a field and finds the box
 * its pixels fill. A gutter of 2 on each side runs through the sums, so a box is 4 larger than its
 * text.
 */
#include <gtest/gtest.h>

#include <QFontInfo>

#include "platform/display/BitmapData.h"
#include "platform/display/Fonts.h"
#include "platform/display/TextField.h"

using namespace platform;

namespace {

// Word wrap is what holds the width: with it, the automatic size changes the height alone. Without
// it the box would fit itself to one long line.
Ref<TextField> wrapped(double width, const QString &html) {
    const auto field = make<TextField>();
    field->setWordWrap(true);
    field->setWidth(width);
    field->setAutoSize(TextField::AutoSize::Left);
    field->setHtmlText(html);
    return field;
}

const QString SENTENCE = "Every car is built to order and leaves the works with what you chose";

// The box of what differs from the ground.
QRect ink(const Ref<TextField> &field, double scale = 1) {
    // The cast cuts off fractions, so one more pixel is added: a width of 50.4 gives 51.
    const auto pixels = make<BitmapData>(static_cast<int>(field->width() * scale) + 1,
                                         static_cast<int>(field->height() * scale) + 1, true, 0);
    pixels->draw(field, {.matrix = QTransform::fromScale(scale, scale)});
    // A null box united with a pixel is that pixel, so the first one found starts the box, and a
    // field that draws nothing returns it still null. The faint pixels of smoothed edges, with an
    // alpha up to 40, don't count.
    QRect box;
    for (int y = 0; y < pixels->height(); ++y)
        for (int x = 0; x < pixels->width(); ++x)
            if (qAlpha(pixels->pixel(x, y)) > 40) box |= QRect(x, y, 1, 1);
    return box;
}

} // namespace

TEST(TextField, fits_its_box_to_the_text_with_a_gutter) {
    const auto field = make<TextField>();
    EXPECT_EQ(QSizeF(field->width(), field->height()), QSizeF(100, 100));
    field->setAutoSize(TextField::AutoSize::Left);
    EXPECT_EQ(QSizeF(field->textWidth(), field->textHeight()), QSizeF(0, 0))
        << "an empty text measures nothing";
    field->setText(SENTENCE);
    EXPECT_EQ(field->numLines(), 1);
    EXPECT_EQ(field->width(), field->textWidth() + 4);
    EXPECT_EQ(field->height(), field->textHeight() + 4);

    // The height of the single line is kept as the measure: without leading, two lines are exactly
    // twice as high.
    const double line = field->textHeight();
    field->setText("one\ntwo");
    EXPECT_EQ(field->textHeight(), 2 * line);
}

TEST(TextField, wraps_at_its_width_and_grows_in_height) {
    const auto field = wrapped(150, SENTENCE);
    EXPECT_EQ(field->width(), 150);
    ASSERT_GT(field->numLines(), 2);
    EXPECT_EQ(field->height(), field->textHeight() + 4);
    QString joined;
    // The lines must cover the text without gap or overlap, the spaces at the breaks included, or
    // the offsets and the joined text would not agree. 150 less the gutter leaves 146 for each
    // line.
    for (int line = 0; line < field->numLines(); ++line) {
        EXPECT_EQ(field->lineOffset(line), joined.size());
        EXPECT_LE(field->lineMetrics(line).width, 146);
        joined += field->lineText(line);
    }
    EXPECT_EQ(joined, SENTENCE);
}

TEST(TextField, breaks_words_only_when_they_leave_an_ordinary_box) {
    // Headings are made 10 wide to find their widest word.
    const auto narrow = wrapped(10, "Exterior colours");
    ASSERT_EQ(narrow->numLines(), 2);
    const double widest = narrow->textWidth();
    EXPECT_GT(widest, 40);
    // This box is 4 too narrow for the widest word once the gutter is taken off, and the word must
    // still stay whole. Sixty letters in a box of 100 leave it by far and are broken.
    EXPECT_EQ(wrapped(widest, "Exterior colours")->numLines(), 2);
    EXPECT_GT(wrapped(100, QString(60, u'x'))->numLines(), 1);
}

TEST(TextField, ends_no_paragraph_with_a_short_word_alone) {
    for (const auto &[text, last] : {std::pair{"Switch between outside and inside", "and inside"},
                                     {"Find a wonderfully near dealer", "near dealer"},
                                     {"Find another one", "one"}}) { // or "Find" would stand alone
        // Measures the text without its last word on a single line. The field gets 8 more, of
        // which the gutter takes 4, so the last word alone doesn't fit. It must then draw the word
        // before it down too, "and" joining "inside".
        const auto alone = wrapped(1000, QString(text).section(' ', 0, -2));
        const auto field = wrapped(std::ceil(alone->textWidth()) + 8, text);
        ASSERT_EQ(field->numLines(), 2) << text;
        EXPECT_EQ(field->lineText(1), last);
        field->setEditable(true); // words stay where they were written
        EXPECT_EQ(field->lineText(1), QString(text).section(' ', -1));
    }
}

TEST(TextField, leads_its_lines_but_never_cuts_the_last) {
    const auto field = make<TextField>();
    TextFormat format;
    format.size = 13;
    // Measures two lines with a given leading. A negative one counts between the lines only, so -3
    // takes 3 off once, while a positive one follows each line, so 2 adds 4.
    const auto height = [&](double leading) {
        format.leading = leading;
        field->setDefaultTextFormat(format);
        field->setText("one\ntwo");
        return field->textHeight();
    };
    const double plain = height(0);
    EXPECT_EQ(height(-3), plain - 3);
    EXPECT_EQ(height(2), plain + 4);
}

TEST(TextField, aligns_lines_by_markup_or_by_its_mode) {
    const auto x = [](const Ref<TextField> &field) { return field->lineMetrics(0).x; };
    const auto left = wrapped(200, "word");
    // What a line of the word leaves over in 200 - 4 = 196. Centring puts half of it before the
    // word, right alignment all of it, each after the gutter of 2.
    const double free = 196 - left->lineMetrics(0).width;
    EXPECT_EQ(x(left), 2);
    EXPECT_EQ(x(wrapped(200, "<p align='center'>word</p>")), 2 + free / 2);
    EXPECT_EQ(x(wrapped(200, "<p align='right'>word</p>")), 2 + free);
    // The text has no alignment of its own here, so the mode decides, though the wrapped width
    // stays.
    left->setAutoSize(TextField::AutoSize::Right);
    EXPECT_EQ(x(left), 2 + free);
}

TEST(TextField, justifies_no_short_paragraph) {
    // Stretched lines reach further right and widen the box of ink, so equal boxes mean that
    // nothing was stretched. At 300 the sentence fills few lines, at 100 many.
    const auto looksLeft = [](double width) {
        return ink(wrapped(width, "<p align='justify'>" + SENTENCE + "</p>")) ==
               ink(wrapped(width, SENTENCE));
    };
    EXPECT_TRUE(looksLeft(300));
    EXPECT_FALSE(looksLeft(100));
}

TEST(TextField, draws_the_same_sharp_text_at_every_drawing_and_scale) {
    const auto field = make<TextField>();
    field->setAutoSize(TextField::AutoSize::Left);
    field->setHtmlText("<u>Hallo</u> <b>Привет</b>");
    const QRect box = ink(field);
    EXPECT_TRUE(QRect(2, 2, field->width() - 4, field->height() - 4).contains(box))
        << "nothing in the gutter";
    EXPECT_GT(box.width(), field->textWidth() - 4);
    // Later drawings may come from pixels the field has kept, and must match the first. At twice
    // the scale the edges may round differently, hence the 3 pixels of leeway.
    for (int drawing = 0; drawing < 3; ++drawing) EXPECT_EQ(ink(field), box);
    EXPECT_NEAR(ink(field, 2).width(), 2 * box.width(), 3);

    // A new text has to replace what was kept, and no text has to leave no ink at all.
    field->setText("H");
    EXPECT_LT(ink(field).width(), box.width()) << "the pixels kept from before";
    field->setText({});
    EXPECT_TRUE(ink(field).isNull());
}

TEST(Fonts, have_true_light_and_bold_faces) {
    // Asks QFontInfo for the face really found, not the one requested. Family names may come in
    // double or single quotes, as a style sheet writes them.
    const auto weight = [](const char *family, bool bold) {
        return QFontInfo(Fonts::font(QLatin1String(family), 20, bold)).weight();
    };
    EXPECT_EQ(weight("\"CorvaneLife\"", false), QFont::Normal);
    EXPECT_EQ(weight("\"CorvaneLife\"", true), QFont::Bold);
    EXPECT_EQ(weight("'CorvaneLifeLight'", false), QFont::Light);
    EXPECT_EQ(weight("CorvaneLifeCyLight", true), QFont::Light) << "has one face only";
    EXPECT_EQ(weight("Unheard of", false), QFont::Normal);
    // A system may round the size to a whole pixel, so 19 and 20 both pass.
    EXPECT_NEAR(QFontInfo(Fonts::font({}, 19.5)).pixelSize(), 19.5, 0.6);
}
