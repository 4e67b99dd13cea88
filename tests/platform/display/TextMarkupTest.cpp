/*
 * Checks how markup and style sheets become plain text and formats in a TextField. field() gives a
 * new field its sheet and then its markup, and look() finds a word in the resulting text and
 * returns its format, so tests name words instead of positions. Tags, classes and entities are
 * matched in any letter case, and markup that can't be read as such stays in the text. The sheet
 * is also tested alone, both for its raw values and for the TextFormat made of them.
 */
#include <gtest/gtest.h>

#include "platform/display/TextField.h"

using namespace platform;

namespace {

// The sheet is set before the markup, so that its classes are known when the text is formed.
Ref<TextField> field(const QString &html, const QString &css = {}) {
    const auto field = make<TextField>();
    const auto sheet = make<StyleSheet>();
    sheet->parseCSS(css);
    field->setStyleSheet(sheet);
    field->setHtmlText(html);
    return field;
}

// How a word of the text looks.
TextFormat look(const Ref<TextField> &field, const QString &word) {
    // Finds the first place where the word occurs, so a test should use words that occur once in
    // its text.
    const auto at = static_cast<int>(field->text().indexOf(word));
    EXPECT_GE(at, 0) << word.toStdString();
    return field->textFormat(at, at + static_cast<int>(word.size()));
}

} // namespace

TEST(TextMarkup, gives_the_text_without_tags) {
    const struct {
        const char *markup, *text;
    } cases[] = {
        {"<span class='a'>one <b>two</b></span> three", "one two three"},
        {"one<br>two<br/>three\nfour\r\nfive", "one\ntwo\nthree\nfour\nfive"},
        {"legal\n<br>", "legal\n\n"},
        {"<p>one</p><p align = 'center'>two</p>three", "one\ntwo\nthree"},
        {"<ul><li>one</li><li>two</li></ul>", "one\ntwo"},
        {"<h1>one</h1>\n <ul>\n  <li>two</li>\n  <li>three</li>\n </ul>\n <div>four</div>five",
         "one\ntwo\nthree\nfour\nfive"},
        {"<table><tr><td>width</td> <td>1.8 m</td></tr><tr><td>height</td><td>1.5 m</td></tr></table>",
         "width 1.8 m\nheight 1.5 m"},
        {"<style>p { color: red }</style>one", "one"},
        {"R&D & a < b, 1<2 &c; &; &#0; <", "R&D & a < b, 1<2 &c; &; &#0; <"},
        {"&lt;&amp;&gt; &eacute;&Eacute;&EACUTE; &#233;&#xE9;&#XE9; 5&nbsp;&EURO;", "<&> éÉÉ ééé 5\u00A0€"},
        {"a<img src='file:///etc/passwd'>b<!-- c --><unknown>d</unknown></b>", "abd"},
        {"unclosed <b", "unclosed <b"},
        {"<a title='b < c' class=\"d>e\">f</a>, g <h 1 <i>j</i>", "f, g <h 1 j"},
    };
    for (const auto &[markup, text] : cases)
        EXPECT_EQ(field(QString::fromUtf8(markup))->text(), QString::fromUtf8(text)) << markup;
}

TEST(TextMarkup, styles_stretches_by_tags_and_classes_in_any_letter_case) {
    const QString css = u".title { font-family: \"CorvaneLife\"; font-size: 18px; color: #1A1A1A }"
                        ".price { color: #DE0000; font-weight: bold }"_s;
    const QString html = u"<span class= 'title'>model <span class=\"price\">amount</span> "
                         "<font color=\"#ff\" size='24'>blue</font> <u>line</u> end</span> plain"_s;
    for (const bool upper : {false, true}) {
        // In the second round the markup is all capitals while the sheet stays as written, so
        // ".title" must match a class of "TITLE".
        const auto text = field(upper ? html.toUpper() : html, css);
        const auto word = [&](const char *name) {
            const QString plain = name;
            return look(text, upper ? plain.toUpper() : plain);
        };
        EXPECT_EQ(word("model").size, 18);
        EXPECT_EQ(word("model").color, 0x1A1A1Au);
        // "amount" stands in both spans: the size comes from the outer one, while the colour and
        // weight are its own.
        EXPECT_EQ(word("amount").size, 18) << "inherited";
        EXPECT_EQ(word("amount").color, 0xDE0000u);
        EXPECT_EQ(word("amount").bold, true);
        EXPECT_EQ(word("blue").color, 0x0000FFu) << "a plain number, no shorthand";
        EXPECT_EQ(word("blue").size, 24);
        EXPECT_EQ(word("line").underline, true);
        // Once the inner tags are closed, the outer style applies again.
        EXPECT_EQ(word("end").color, 0x1A1A1Au);
        // Outside the span the size isn't set at all, which differs from a size of 0.
        EXPECT_FALSE(word("plain").size);
    }
}

TEST(TextMarkup, leaves_out_or_sets_apart_what_a_style_says) {
    const QString css = ".note { display: none } .box { display: block }";
    // Hiding takes the nested tags along. A block stands on a line of its own, with breaks before
    // and after it.
    const auto text = field("a<span class='note'>b<b>c</b></span><span class='box'>d <b>e</b></span>f", css);
    EXPECT_EQ(text->text(), "a\nd e\nf");
}

TEST(TextMarkup, takes_one_colour_over_the_whole_text) {
    const auto text = field("<font color='#ff0000'>red</font> plain");
    // The new colour overrides the one in the markup, but the markup is handed back as it was set.
    text->setTextColor(0x00FF00);
    EXPECT_EQ(text->textFormat().color, 0x00FF00u);
    EXPECT_EQ(text->htmlText(), "<font color='#ff0000'>red</font> plain");
}

TEST(StyleSheet, keeps_properties_as_written_and_in_order) {
    StyleSheet sheet;
    sheet.parseCSS(u"/* .no { color: #1 } */ .Title, p { font-family: \"CorvaneLife\"; "
                   "margin-left: 4; text-align: center; leading: -3; kerning: false }"
                   ".title { color: #ff; letter-spacing: 0.5px }"_s);
    // The second rule adds to ".Title" instead of making a third style: the name keeps the letters
    // it was first written with, and ".TITLE" finds the properties of both rules.
    EXPECT_EQ(sheet.styleNames(), QStringList({".Title", "p"}));
    const auto style = sheet.getStyle(".TITLE");
    EXPECT_EQ(style.value("fontFamily"), "\"CorvaneLife\"");
    EXPECT_EQ(style.value("color"), "#ff");

    const TextFormat format = sheet.format(".title");
    // "#ff" is read as the number 255, which is blue. A unit such as px is dropped, and a property
    // no rule mentions, like bold, stays unset.
    EXPECT_EQ(format.color, 0x0000FFu);
    EXPECT_EQ(format.leading, -3);
    EXPECT_EQ(format.leftMargin, 4);
    EXPECT_EQ(format.letterSpacing, 0.5);
    EXPECT_EQ(format.align, TextAlign::Center);
    EXPECT_EQ(format.kerning, false);
    EXPECT_FALSE(format.bold);
}
