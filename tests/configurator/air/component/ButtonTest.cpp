/*
 * Drives text and icon buttons with simulated pointer input and checks when they report a click,
 * how they look and how large they become. A test puts a button on the stage, plays presses, moves
 * and releases through the screen, then reads the counter, a pixel or the size. The click handlers
 * write into one counter of the fixture, so a test that plays several gestures has to reset it or
 * allow for the sum. The last test lays out a page of variants and saves its picture.
 */
#include "Widgets.h"

#include "configurator/air/component/buttons/AirButtonIcon.h"
#include "configurator/air/core/model/AirColorConst.h"

using namespace b2c;

namespace {

class ButtonTest : public Widgets {
protected:
    Callback<> count() {
        return Handler{screen.stage, [this] { ++taps; }};
    }
    int taps = 0;
};

TEST_F(ButtonTest, ATapMayStrayASwipeIsNone) {
    const auto button = put(make<AirButtonText>(), 60, 60);
    button->init("ok", "Configure this car", 0x1A1A1A, count());
    const struct {
        QPointF way;
        // The way leads from press to release: {16, -12} is 20 px long and still a tap, while {60,
        // 0} is a swipe.
        bool isTap;
    } cases[] = {{{0, 0}, true}, {{16, -12}, true}, {{60, 0}, false}};
    for (const auto &c : cases) {
        taps = 0;
        screen.frames(60);
        screen.drag({100, 80}, QPointF(100, 80) + c.way);
        EXPECT_EQ(taps, c.isTap) << c.way.x() << ' ' << c.way.y();
    }
}

TEST_F(ButtonTest, ThePressedLookFollowsThePointerUntilItIsReleasedAnywhere) {
    const auto button = put(make<AirButtonText>(), 60, 60);
    button->init("ok", "Configure", 0xFFFFFF, count());
    // The button is filled with white, so a red part below 0xFF at a spot 5 px inside its corner
    // means that the fill has darkened.
    const auto isPressed = [&] { return qRed(screen.pixel(65, 65)) < 0xFF; };
    screen.press({100, 80});
    EXPECT_TRUE(isPressed()); // in the very next picture
    screen.move({500, 500});
    EXPECT_FALSE(isPressed());
    screen.move({100, 80});
    EXPECT_TRUE(isPressed());
    screen.move({500, 500});
    screen.release({500, 500});
    // The release took place outside, so coming back must not darken the button again, and nothing
    // so far may count as a click.
    screen.move({100, 80});
    EXPECT_FALSE(isPressed());
    EXPECT_EQ(taps, 0);
}

TEST_F(ButtonTest, AButtonCanEndItselfInItsOwnClick) {
    Ref<AirButtonText> button = put(make<AirButtonText>());
    button->init("close", "Close", 0, Handler{screen.stage, [&] {
                                                  screen.stage->removeChild(button);
                                                  // The exchange empties the local reference first,
                                                  // while the temporary it returns keeps the button
                                                  // alive until dispose() is done.
                                                  std::exchange(button, nullptr)->dispose();
                                                  ++taps;
                                              }});
    // This listener must not run once the first handler has disposed of the button; if it did, the
    // count would be 2.
    button->clickedSignal().add(Handler{screen.stage, [&] { ++taps; }});
    screen.tap({20, 20});
    EXPECT_EQ(taps, 1);
    screen.tap({20, 20});
    EXPECT_EQ(taps, 1);
}

TEST_F(ButtonTest, SizesComeFromTheContentUnlessTheyAreForced) {
    const auto icon = MortiseAssetsManager::getInstance().getBitmapDataById("FooterMenuGarageAdd"); // 24 x 24
    const auto make_ = [&](const char *label, auto configure) {
        const auto button = make<AirButtonIcon>();
        button->setIcon(icon);
        // Without a minimum the width is that of the content alone, which the sums below rely on.
        button->setMinWidth(0);
        configure(*button);
        button->init("", label, 0x7A7A7A, {}, 10, 8);
        return button;
    };
    const auto plain = make_("Save", [](auto &) {});
    const auto text = make<AirConfiguratorText>();
    text->changeText("<span class='globalPopinBtnTitle'>Save</span>");
    // Padding, icon, gap, text, padding. The text laid out on its own supplies the part that
    // depends on the font.
    EXPECT_EQ(plain->width(), 10 + 24 + 10 + text->width() + 10);
    EXPECT_EQ(plain->height(), 8 + std::max(24.0, text->height()) + 8);

    const auto bare = make_("", [](auto &) {});
    // Without a label its gap goes too: 10 + 24 + 10 = 44 wide and 8 + 24 + 8 = 40 high.
    EXPECT_EQ(bare->width(), 44);
    EXPECT_EQ(bare->height(), 40);
    EXPECT_EQ(bare->label(), "");

    const auto narrow = make_("Save this configuration in the garage", [](auto &b) { b.setForceWidth(160); });
    EXPECT_EQ(narrow->width(), 160);
    // The forced width makes the label wrap, and the height has to follow it.
    EXPECT_GT(narrow->height(), 2 * text->height());

    const auto tall = make_("Save", [](auto &b) {
        b.setPositionIcon(IAirButtonIcon::TOP);
        b.setForceHeight(100);
    });
    EXPECT_EQ(tall->height(), 100);
}

// The look of all kinds of buttons on one page.
TEST_F(ButtonTest, Page) {
    auto &assets = MortiseAssetsManager::getInstance();
    double y = 40;
    const auto add = [&](const Ref<AirButtonText> &button, double x, const char *label, QRgb color,
                         QRgb text) {
        // The row is read from y at the time of the call, so setting y to 110 further down starts
        // the second row.
        button->init("", label, color, {}, 30, 10, "globalPopinBtnTitle", text);
        return put(button, x, y);
    };
    add(make<AirButtonText>(), 40, "Confirm", 0xFFB200, 0xFFFFFF);
    add(make<AirButtonText>(), 260, "Cancel", AirColorConst::GREY_LIGHT, AirColorConst::GREY_ULTRA_DARK);
    add(make<AirButtonText>(), 480, "Not now", 0xFFB200, 0xFFFFFF)->setEnabled(false);
    add(make<AirButtonText>(), 700, "Pressed", 0xFFB200, 0xFFFFFF)->select(true);
    y = 110;
    add(make<AirButtonText>(), 40, "A long label that needs more than a line", 0x1A1A1A, 0xFFFFFF)
        ->setWidth(200);
    const auto withIcon = [&](const char *icon, double x, const char *label, auto configure) {
        const auto button = make<AirButtonIcon>();
        button->setIcon(assets.getBitmapDataById(icon));
        configure(*button);
        add(button, x, label, AirColorConst::GREY_ULTRA_LIGHT, AirColorConst::GREY_ULTRA_DARK);
    };
    withIcon("FooterMenuGarageAdd", 260, "Save", [](auto &) {});
    withIcon("FooterMenuShareConfig", 480, "Share with friends and family",
             [](auto &b) { b.setForceWidth(200); });
    withIcon("FooterMenuBrochure", 700, "Brochure", [](auto &b) { b.setPositionIcon(IAirButtonIcon::TOP); });
    withIcon("FooterMenuBrochure", 920, "", [](auto &) {});
    screen.save("buttons");
    EXPECT_EQ(support::differing(screen.picture(), screen.paintedAnew()), 0);
}

} // namespace
