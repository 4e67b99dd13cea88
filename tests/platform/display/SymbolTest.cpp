/*
 * Checks how SVG drawings become display objects, from a file on disk to pixels, parts and frames.
 * The tests that draw hand an SVG text to draw(), which stores it and registers its folder with
 * the shared SymbolLibrary, and then create "Test" from that library as a Symbol or as BitmapData.
 * As the library is shared by the tests of one run, the folder added last has to be the one that
 * answers for "Test". The error test needs no file and gives its texts straight to the reader.
 */
#include <gtest/gtest.h>

#include <QSvgRenderer>
#include <QTemporaryDir>

#include "platform/display/Stage.h"
#include "platform/display/SymbolDrawing.h"
#include "platform/display/SymbolLibrary.h"
#include "platform/display/TextField.h"

using namespace platform;

namespace {

// A package with one drawing, "Test".
class SymbolTest : public testing::Test {
protected:
    // Has to come before symbol(), since it is what puts "Test" into the library. The scale
    // multiplies the places and sizes written in the SVG.
    void draw(const QByteArray &svg, double scale = 1) {
        QFile file(m_folder.filePath("Test.svg"));
        // A failed assertion here leaves draw() but not the test that called it.
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(svg);
        // Closing flushes the text to disk before the library reads the file.
        file.close();
        SymbolLibrary::instance().addDrawings(m_folder.path(), scale);
    }
    Ref<Symbol> symbol() { return SymbolLibrary::instance().create("Test").as<Symbol>(); }

private:
    // Deleted with its contents when the fixture goes, so each test has a folder of its own.
    QTemporaryDir m_folder;
};

// Averages the differences in blue and red over the pixels: 0 means alike, 510 is the most. The
// second image is read at the places of the first, so it must be at least as large.
double meanDifference(const QImage &a, const QImage &b) {
    double sum = 0;
    for (int y = 0; y < a.height(); ++y)
        for (int x = 0; x < a.width(); ++x)
            sum += std::abs(qBlue(a.pixel(x, y)) - qBlue(b.pixel(x, y))) +
                   std::abs(qRed(a.pixel(x, y)) - qRed(b.pixel(x, y)));
    return sum / (a.width() * a.height());
}

} // namespace

TEST_F(SymbolTest, draws_what_any_viewer_of_svg_draws) {
    // Holds forms of path data that are easy to misread. Arc flags may touch the next number: "0
    // 0020 130" is rotation 0, flags 0 and 0, then the point 20,130, and "01.5.5" is flags 0 and
    // 1, then .5 and .5. The evenodd path must leave a hole from 160 to 180.
    const QByteArray svg =
        R"svg(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="200" height="200">
      <linearGradient id="g" x1="0" y1="0" x2="0" y2="1">
        <stop offset="0" stop-color="#FF0000"/><stop offset="1" stop-color="#FF0000" stop-opacity="0.2"/>
      </linearGradient>
      <rect x="5" y="5" width="60" height="40" rx="8" fill="url(#g)"/>
      <g fill="none" stroke="#336699" stroke-width="4" stroke-linecap="round" stroke-linejoin="round">
        <path d="M80 10h20v30l-10-10-10,10z m40 0 c10 0 20 10 20 20 s10 20 20 20 q5-20 15-20 t15 10"/>
        <path d="M20 100 a30 20 30 1 1 30 10 A15 15 0 0020 130 a10,10 0 01.5.5"/>
      </g>
      <g transform="translate(100 100) rotate(30) scale(1.5)" opacity="0.5">
        <polygon points="0,0 30,0 15,25"/><ellipse cx="10" cy="40" rx="20" ry="6" fill="#00AA00"/>
        <circle r="10" transform="matrix(1 0 .5 1 40 10)"/>
      </g>
      <path fill-rule="evenodd" d="M150 150h40v40h-40z M160 160h20v20h-20z"/>
    </svg>)svg";
    draw(svg);
    QImage expected(200, 200, QImage::Format_ARGB32_Premultiplied);
    // The bitmap below is made without a colour of its own, and the comparison counts on it being
    // white too.
    expected.fill(Qt::white);
    QPainter painter(&expected);
    painter.setRenderHint(QPainter::Antialiasing);
    QSvgRenderer(svg).render(&painter);
    painter.end();
    auto drawn = make<BitmapData>(200, 200);
    drawn->draw(symbol());
    // Over 40000 pixels a mean of 0.5 allows a sum of 20000, about as much as 39 pixels turned
    // from black to white.
    EXPECT_LT(meanDifference(drawn->image(), expected), 0.5);
}

TEST_F(SymbolTest, keeps_its_parts_by_name_and_place_wherever_they_go) {
    draw(R"svg(<svg data-registration="10,10">
      <g id="control" transform="translate(30,20)">
        <rect width="40" height="10"/><g id="knob" transform="translate(5,0)"><circle r="4"/></g>
      </g>
      <g id="slot" transform="translate(60,20)" data-placeholder="true"><rect width="16" height="8"/></g>
      <text id="label" x="12" y="14" font-size="13" fill="#7A7A7A" text-anchor="middle"/>
    </svg>)svg",
         1.5);
    const auto test = symbol();
    // Places count from the registration point and are then scaled: x is (30 - 10) * 1.5 = 30, y
    // is (20 - 10) * 1.5 = 15. The knob lies within the control, so only the scale applies to it:
    // 5 * 1.5 = 7.5.
    const auto control = test->part("control");
    EXPECT_EQ(control->x(), 30);
    EXPECT_EQ(control->y(), 15);
    EXPECT_EQ(control->width(), 60);
    EXPECT_EQ(control->part("knob")->x(), 7.5);

    // A part moved into another container leaves the children of the symbol, yet part() must go on
    // finding it.
    auto wrapper = make<Sprite>();
    wrapper->addChild(control);
    EXPECT_TRUE(test->part("control") == control);
    EXPECT_FALSE(test->getChildByName("control"));

    // A placeholder keeps its bounds, here (60 - 10) * 1.5 = 75 across and 16 * 1.5 = 24 wide, but
    // draws none of its pixels.
    const auto slot = test->part("slot");
    EXPECT_EQ(slot->getBounds(test), QRectF(75, 15, 24, 12));
    auto pixels = make<BitmapData>(24, 12, true, 0);
    pixels->draw(slot);
    EXPECT_EQ(pixels->pixel(5, 5), 0u);

    const auto label = test->part<TextField>("label");
    EXPECT_EQ(QPointF(label->x(), label->y()), QPointF(3, 6));
    EXPECT_EQ(label->defaultTextFormat().size, 19.5);
    EXPECT_FALSE(test->part("label")); // a text is no symbol
    EXPECT_FALSE(test->part("missing"));
}

TEST_F(SymbolTest, shows_one_frame_and_plays_only_on_the_stage) {
    // The first rect of the arrow stands outside the frames and shows in each of them, so the
    // empty frame 1 is still 10 wide.
    draw(R"svg(<svg><g id="arrow"><rect width="10" height="10"/>
      <g data-frame="1"/><g data-frame="2"><rect width="20" height="10"/></g>
      <g data-frame="3"><g id="tip"><rect width="30" height="10"/></g></g></g>
      <g id="spinner" data-play="loop"><g data-frame="1"/><g data-frame="2"/></g></svg>)svg");
    const auto test = symbol(), arrow = test->part("arrow"), spinner = test->part("spinner");
    EXPECT_EQ(arrow->totalFrames(), 3);
    EXPECT_EQ(arrow->width(), 10);
    arrow->gotoAndStop(2);
    EXPECT_EQ(arrow->width(), 20);
    // A frame beyond the last one is clamped to it, 9 becoming 3.
    arrow->gotoAndStop(9);
    EXPECT_EQ(arrow->currentFrame(), 3);
    EXPECT_EQ(arrow->part("tip")->width(), 30);

    // With the clock taken over, time passes by advance() alone and the frames can be counted.
    Clock::takeOver();
    Clock::advance(Clock::FRAME * 3);
    EXPECT_EQ(spinner->currentFrame(), 1);
    auto stage = make<Stage>();
    // The spinner begins to play once its symbol is on the stage: one frame leads to 2, the next
    // wraps round to 1, and after the removal it rests there.
    stage->addChild(test);
    Clock::advance(Clock::FRAME);
    EXPECT_EQ(spinner->currentFrame(), 2);
    Clock::advance(Clock::FRAME);
    EXPECT_EQ(spinner->currentFrame(), 1);
    stage->removeChild(test);
    Clock::advance(Clock::FRAME);
    EXPECT_EQ(spinner->currentFrame(), 1);
}

TEST_F(SymbolTest, gives_pixels_of_its_own_for_a_picture) {
    draw(
        R"svg(<svg viewBox="0 0 20 10" data-bitmap="true"><rect width="10" height="10" fill="#FF0000"/></svg>)svg",
        2);
    // With data-bitmap the library creates pixels instead of a Symbol, sized by the viewBox and
    // scale: 20 by 10 becomes 40 by 20.
    const auto one = SymbolLibrary::instance().create("Test").as<BitmapData>();
    const auto other = SymbolLibrary::instance().create("Test").as<BitmapData>();
    ASSERT_TRUE(one);
    EXPECT_EQ(one->rect().size(), QSize(40, 20));
    // Painting over one picture must not reach the other. The red rect ends at 10 * 2 = 20, so the
    // pixel at 30 is transparent.
    one->fillRect(one->rect(), 0xFF0000FF);
    EXPECT_EQ(other->pixel(5, 5), 0xFFFF0000);
    EXPECT_EQ(other->pixel(30, 5), 0u);
}

TEST_F(SymbolTest, says_what_is_wrong_with_a_drawing) {
    EXPECT_THROW(SymbolLibrary::instance().create("Unknown"), Error);
    EXPECT_THROW(SymbolLibrary::instance().addPackage("missing"), Error);
    // In turn: a tag cut off, a line with one coordinate, a path without a command, a fill that
    // refers to nothing, an element that isn't supported, and a root that is no svg.
    for (const char *svg : {"<svg><rect", "<svg><path d='M0 0 L5'/></svg>", "<svg><path d='5 5'/></svg>",
                            "<svg><rect fill='url(#no)'/></svg>", "<svg><image/></svg>", "<html/>"})
        EXPECT_THROW(SymbolDrawing::read(svg, 1), Error) << svg;
}
