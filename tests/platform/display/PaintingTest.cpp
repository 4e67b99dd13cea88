/*
 * Paints to a Screen and looks at the pixels. The first test builds one fixed scene of shadows,
 * gradients, masks and lines and checks chosen spots, with some room where blurring makes exact
 * values uncertain. The second makes random changes to a set of sprites and compares the picture,
 * in which only the changed parts were painted again, with one painted from scratch. There the
 * changes must come in many combinations, since a forgotten area shows only if something was
 * painted there before.
 */
#include <random>

#include <gtest/gtest.h>

#include "platform/display/Bitmap.h"
#include "platform/display/Sprite.h"
#include "support/Screen.h"

using namespace platform;
using support::Screen;

TEST(Painting, shadows_gradients_masks_and_lines) {
    Screen screen({640, 400});
    auto card = make<Sprite>();
    card->graphics().beginFill(0xFFFFFF);
    card->graphics().drawRoundRect(0, 0, 200, 120, 24);
    card->setX(40);
    card->setY(40);
    card->setFilters({DropShadow{.distance = 4, .angle = 90, .alpha = 0.35, .blurX = 16, .blurY = 16}});
    screen.stage->addChild(card);

    auto gradient = make<Shape>();
    QLinearGradient colors(0, 0, 0, 100);
    colors.setColorAt(0, 0xFFF2F2F2);
    colors.setColorAt(1, 0xFF949494);
    gradient->graphics().beginGradientFill(colors);
    gradient->graphics().drawRect(0, 0, 160, 100);
    // Ends the fill, so that the second rectangle draws only its outline over the gradient.
    gradient->graphics().endFill();
    gradient->graphics().lineStyle(1, 0x1A1A1A);
    gradient->graphics().drawRect(0, 0, 160, 100);
    gradient->setX(300);
    gradient->setY(40);
    screen.stage->addChild(gradient);

    auto masked = make<Sprite>();
    auto stripes = make<BitmapData>(100, 100);
    // Bands of ten rows, dark first. Row 15 lies in the second band, as 15 / 10 is odd, and is the
    // one looked at below: 235 - 220 = 15.
    for (int y = 0; y < 100; ++y)
        stripes->fillRect(QRect(0, y, 100, 1), y / 10 % 2 ? 0xFFCC3300 : 0xFF1A1A1A);
    masked->addChild(make<Bitmap>(stripes));
    auto circle = make<Shape>();
    // The colour of a mask doesn't show; what counts is the area it covers.
    circle->graphics().beginFill(0);
    circle->graphics().drawCircle(50, 50, 48);
    masked->addChild(circle);
    masked->setMask(circle);
    masked->setX(60);
    masked->setY(220);
    screen.stage->addChild(masked);

    auto turned = make<Bitmap>(stripes);
    turned->setX(300);
    turned->setY(220);
    turned->setRotation(20);
    turned->setColorTransform(ColorTransform::tint(0x0055AA, 0.5));
    screen.stage->addChild(turned);

    auto inner = make<Sprite>();
    inner->graphics().beginFill(0xF2F2F2);
    inner->graphics().drawCircle(50, 50, 50);
    inner->setX(480);
    inner->setY(220);
    inner->setFilters(
        {DropShadow{.distance = 4, .angle = 90, .alpha = 0.5, .blurX = 12, .blurY = 12, .inner = true}});
    screen.stage->addChild(inner);
    auto glow = make<Sprite>();
    glow->graphics().beginFill(0x335577);
    glow->graphics().drawRoundRect(0, 0, 60, 30, 10);
    glow->setX(500);
    glow->setY(60);
    glow->setFilters({Glow{.color = 0xCC3300, .alpha = 0.6, .blurX = 12, .blurY = 12}});
    screen.stage->addChild(glow);
    screen.save("scene");

    const auto grey = [&](int x, int y) { return qGray(screen.pixel(x, y)); };
    // The card reaches from 40 to 160, so these spots lie 3 below it, 3 above it and 40 below it.
    // The shadow is moved down by 4, which makes the first two differ.
    EXPECT_LT(grey(140, 163), 235); // the shadow lies below the card,
    EXPECT_GT(grey(140, 37), 240);  // hardly above it,
    EXPECT_EQ(grey(140, 200), 255); // and ends
    EXPECT_EQ(grey(300, 90), 0x1A); // a line fills its pixels and none beside them
    EXPECT_EQ(grey(299, 90), 255);
    // The gradient falls by 0xF2 - 0x94 = 94 over 100 rows. Between rows 5 and 95 that is about
    // 85, just over the 80 asked for.
    EXPECT_GT(grey(380, 45), grey(380, 135) + 80);
    // This is (3, 3) within the mask, about 66 from the centre of a circle with radius 48.
    EXPECT_EQ(grey(63, 223), 255); // outside of the round mask
    EXPECT_EQ(screen.pixel(110, 235), 0xFFCC3300);
    // The disc begins at 220: one spot lies 3 below its upper edge, the other deep inside.
    EXPECT_LT(grey(530, 223), grey(530, 300) - 30); // an inner shadow falls from the upper edge
}

// Whatever changes, painting only what changed shows the same as painting everything.
TEST(Painting, what_changed_is_all_that_needs_painting) {
    // The seed is fixed, so a step that fails can be met again in the next run.
    std::mt19937 random(7);
    const auto number = [&](int below) { return static_cast<int>(random() % static_cast<unsigned>(below)); };
    Screen screen({300, 200});
    // Six of the sprites show these pixels, so one change to them has to repaint several places.
    const auto pixels = make<BitmapData>(40, 30, true, 0x8000AA44);
    std::vector<Ref<Sprite>> sprites;
    for (int i = 0; i < 24; ++i) {
        const auto sprite = make<Sprite>();
        sprite->graphics().beginFill(random());
        if (i % 2) sprite->graphics().lineStyle(1 + i % 3);
        if (i % 3)
            sprite->graphics().drawRoundRect(number(20), number(20), 20 + number(60), 20 + number(40), 12);
        else
            sprite->graphics().drawRect(number(20), number(20), 20 + number(60), 20 + number(40));
        if (i % 4 == 0) sprite->addChild(make<Bitmap>(pixels));
        sprites.push_back(sprite);
    }
    const Filters shadow{DropShadow{.blurX = 8, .blurY = 8}};
    for (int step = 0; step < 300; ++step) {
        const auto &sprite = sprites[static_cast<size_t>(number(24))],
                   &other = sprites[static_cast<size_t>(number(24))];
        switch (number(14)) {
        // Tenths of a pixel, so that edges also fall between pixels and the repainted area has to
        // be rounded outwards.
        case 0: sprite->setX(number(3000) / 10.0 - 40); break;
        case 1: sprite->setY(number(200) - 40); break;
        case 2: sprite->setAlpha(number(5) / 4.0); break;
        case 3: sprite->setVisible(number(3) > 0); break;
        case 4: sprite->setRotation(number(4) * 30); break;
        case 5:
            sprite->setScrollRect(number(2) ? std::optional<QRectF>(QRectF(number(20), 5, 60, 30.5))
                                            : std::nullopt);
            break;
        case 6: sprite->setFilters(number(2) ? shadow : Filters()); break;
        case 7:
            // Sprites that contain one another are not used as masks for each other.
            sprite->setMask(number(2) && !sprite->contains(other) && !other->contains(sprite) ? other
                                                                                              : nullptr);
            break;
        case 8: pixels->fillRect(QRect(number(30), number(20), 10, 10), random()); break;
        case 9: sprite->setWidth(number(120)); break;
        case 10: sprite->setCacheAsBitmap(number(2)); break;
        case 11: sprite->graphics().drawRect(number(60), number(60), 12, 12); break;
        default:
            // No sprite is on the stage at first; they get there through this branch. One that is
            // there is taken off in one case of three. Otherwise it goes under another sprite on
            // the stage or under the stage itself, unless it contains that other sprite, which
            // would make a circle.
            if (sprite->stage() && number(3) == 0)
                sprite->parent()->removeChild(sprite);
            else if (!sprite->contains(other))
                (number(2) && other->stage() ? Ref<DisplayObjectContainer>(other) : screen.stage)
                    ->addChild(sprite);
        }
        // In about a third of the steps nothing is painted, so several changes add up and have to
        // be covered by one paint.
        if (number(3) == 0) continue;
        // The copy has pixels of its own, so painting everything anew can't change it before the
        // comparison.
        const QImage changed = screen.picture().copy();
        ASSERT_LT(support::differing(changed, screen.paintedAnew()), 20) << "after step " << step;
    }
}
