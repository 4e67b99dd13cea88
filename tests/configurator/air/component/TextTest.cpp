/*
 * Checks how two style sheets are merged, how a font size follows the scale of the screen, and how
 * a text is shortened. The shortening is tried first on bare markup, string in and string out, and
 * then in a text component that breaks its lines at a given width. The tests with a fixture start
 * from the packaged sheets, which it loads anew for each of them.
 */
#include "Widgets.h"

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

using namespace b2c;

namespace {

TEST(StyleTest, TheEditionChangesWhatTheCoreSaysAndKeepsTheRest) {
    // Where both sheets set a property the first one wins: .b keeps cursor x over y. A value of
    // undefined does not count as set, so .c takes #FF0000 from the second sheet. Short colours
    // such as #FF come through as written, and font-size is asked for as fontSize.
    const auto sheet = AirStyleTextManager::merge(
        ".a { color: #0000FF; } .b { color: #0000FF; cursor: x; } .c { color: undefined; } .d { color: #FF; "
        "}",
        ".a { color: #FF0000; font-size: 12px; } .b { cursor: y; } .c { color: #FF0000; } .e { color: #1; }");
    const struct {
        const char *style, *property, *value;
    } cases[] = {{".a", "color", "#0000FF"}, {".a", "fontSize", "12px"}, {".b", "color", "#0000FF"},
                 {".b", "cursor", "x"},      {".c", "color", "#FF0000"}, {".d", "color", "#FF"},
                 {".e", "color", "#1"}};
    for (const auto &c : cases)
        EXPECT_EQ(sheet->getStyle(c.style).value(c.property).toStdString(), c.value) << c.style;
}

using TypeTest = Widgets;

TEST_F(TypeTest, GrowsForADenserScreenThanTheOneBefore) {
    auto &styles = AirStyleTextManager::getInstance();
    AirConfiguratorVarsSingleton::getInstance().scaleFactorAsset = 1.5;
    // The fixture has already run init with the packaged sheets. This second run must use the
    // factor set just before it: 12px times 1.5 gives 18px.
    styles.init(".a { font-size: 12px; }", {});
    EXPECT_EQ(styles.currentStyleSheet()->getStyle(".a").value("fontSize"), "18px");
}

TEST(StyledTextTest, MarkupLosesItsLastCharactersAndNothingElse) {
    // The count is of visible characters to drop: "Sunday" less 2 leaves "Sund", and an entity
    // such as &eacute; counts as one. Tags stay in pairs even when emptied, and the dots stand
    // where the cut begins. A count above the length leaves only the dots, and a count of 0 still
    // adds them, behind the last tag.
    const struct {
        const char *html;
        int count;
        const char *cut;
    } cases[] = {
        {"<b>Sunday</b>", 2, "<b>Sund...</b>"},
        {"<span class='x'>Sunday morning</span>", 8, "<span class='x'>Sunday...</span>"},
        {"<b>a</b><i>bc</i>", 2, "<b>a</b><i>...</i>"},
        {"<b>a</b><i>bc</i>", 3, "<b>...</b><i></i>"},
        {"caf&eacute;", 1, "caf..."},
        {"<b>ab</b>", 9, "<b>...</b>"},
        {"<b>ab</b>", 0, "<b>ab</b>..."},
    };
    for (const auto &c : cases)
        EXPECT_EQ(AirConfiguratorText::truncateHtmlText(c.html, c.count).toStdString(), c.cut) << c.html;
}

TEST_F(Widgets, ATextOfSeveralLinesKeepsItsFirstOnes) {
    // Breaks, paragraphs, list items and plain newlines must all count as line ends. An empty line
    // between two texts, as in the second markup, must not change what the first two lines are.
    for (const char *markup : {"One<br/>Two<br/>Three", "<b>One<br>Two</b><br/><br/>Three<br/>Four",
                               "<p>One</p><p>Two</p><p><b>Three</b></p>", "One\nTwo\nThree",
                               "<ul><li>One</li><li>Two</li><li>Three</li></ul><p>Four</p>"}) {
        const auto text = put(make<AirConfiguratorText>(nullptr, true));
        text->setWidth(200);
        text->changeText(markup);
        text->truncate(2);
        // simplified() turns each run of line ends and blanks into one space, so one expected text
        // fits every markup.
        EXPECT_EQ(text->textfield()->text().simplified().toStdString(), "One Two...") << markup;
    }
}

TEST_F(Widgets, ALongTextIsCutToItsLinesInItsOwnStyle) {
    const auto text = put(make<AirConfiguratorText>(nullptr, true), 20.7, 20);
    // A fractional position is cut to a whole one: 20.7 becomes 20.
    EXPECT_EQ(text->x(), 20);
    text->setWidth(200);
    const QString words = u"<span class='popinTitle'>The car waits in a quiet street, <b>freshly "
                          "washed</b>, and its doors are open to everybody who comes</span>"_s;
    text->changeText(words, false, 0xCC0000);
    const int lines = text->textfield()->numLines();
    // With three lines or fewer, the cut to two below would prove little.
    ASSERT_GT(lines, 3);
    const double size = *text->textfield()->textFormat().size;
    EXPECT_GT(size, 20); // the class of the packaged sheet

    text->truncate(2);
    EXPECT_EQ(text->textfield()->numLines(), 2);
    EXPECT_TRUE(text->textfield()->text().endsWith("..."));
    EXPECT_EQ(*text->textfield()->textFormat().size, size);
    // The mask leaves the 24 bits of red, green and blue, so bits above them do not matter to the
    // comparison.
    EXPECT_EQ(*text->textfield()->textFormat().color & 0xFFFFFF, 0xCC0000u);
    EXPECT_EQ(text->label(), words);
    screen.save("text");

    // Without a count the cut is undone and the first number of lines comes back, so truncate must
    // not lose the full text.
    text->truncate();
    EXPECT_EQ(text->textfield()->numLines(), lines);
}

} // namespace
