#include <gtest/gtest.h>

#include "platform/display/Bitmap.h"
#include "platform/display/Sprite.h"
#include "support/Screen.h"

using namespace platform;
using support::Screen;

TEST(Painting, scene) {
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
    gradient->graphics().endFill();
    gradient->graphics().lineStyle(1, 0x1A1A1A);
    gradient->graphics().drawRect(0, 0, 160, 100);
    gradient->setX(300);
    gradient->setY(40);
    screen.stage->addChild(gradient);

    auto masked = make<Sprite>();
    auto stripes = make<BitmapData>(100, 100);
    for (int y = 0; y < 100; ++y)
        stripes->fillRect(QRect(0, y, 100, 1), y / 10 % 2 ? 0xFFCC3300 : 0xFF1A1A1A);
    masked->addChild(make<Bitmap>(stripes));
    auto circle = make<Shape>();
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
    EXPECT_EQ(screen.picture(), screen.paintedAnew());
}
