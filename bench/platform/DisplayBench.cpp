/*
 * Times the painting of a display tree into an image in memory, along with a search for the object
 * under a point and a copy into a bitmap. Most benchmarks change one thing in each round and then
 * paint only what the stage reports as dirty, so they show what a small or a large change costs.
 * Showroom is the crowded scene, built anew by each benchmark that uses it, while animate() drives
 * those that alter one full-size picture.
 */
#include <benchmark/benchmark.h>

#include "platform/display/Bitmap.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Sprite.h"
#include "platform/display/Stage.h"
#include "platform/display/TextField.h"

using namespace platform;

namespace {

constexpr QSize SIZE(1920, 1080);

Ref<BitmapData> photo() {
    QImage image(SIZE, QImage::Format_RGB32);
    // Red reaches 239 and green 215, so both fit a byte without wrapping. The exclusive or gives
    // blue a fine pattern, so the picture is not just a smooth gradient.
    for (int y = 0; y < image.height(); ++y)
        for (int x = 0; x < image.width(); ++x) image.setPixel(x, y, qRgb(x / 8, y / 5, (x ^ y) & 255));
    return make<BitmapData>(image);
}

Ref<BitmapData> icon() {
    // Transparent around the disc and smoothed at its edge, so painting it takes blending and not
    // a plain copy.
    QImage image(24, 24, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setBrush(Qt::black);
    painter.drawEllipse(2, 2, 20, 20);
    painter.end();
    return make<BitmapData>(image);
}

// A large picture with 60 cards on it, each with a ground, a frame or shadow, an icon and a text or two: 300
// objects.
struct Showroom {
    Ref<Stage> stage = make<Stage>(SIZE);
    std::vector<Ref<Sprite>> cards;
    QImage surface{SIZE, QImage::Format_RGB32};

    Showroom() {
        stage->addChild(make<Bitmap>(photo()));
        // One white pixel, stretched to 176 × 152, serves as the ground of all the cards.
        const auto white = make<BitmapData>(1, 1, false);
        const auto sign = icon();
        for (int i = 0; i < 60; ++i) {
            const auto card = make<Sprite>();
            // Ten columns and six rows. The last card, 59, stands at 1712, 880 and ends at 1888,
            // 1032, still inside the stage.
            card->setX(20 + i % 10 * 188);
            card->setY(40 + i / 10 * 168);
            const auto ground = make<Bitmap>(white);
            ground->setWidth(176);
            ground->setHeight(152);
            card->addChild(ground);
            const auto frame = make<Shape>();
            frame->graphics().lineStyle(1, 0xD7D7D7);
            frame->graphics().drawRoundRect(8, 8, 160, 100, 12);
            card->addChild(frame);
            const auto mark = make<Bitmap>(sign);
            // Half a pixel off the grid across, but not down.
            mark->setX(16.5);
            mark->setY(16);
            card->addChild(mark);
            card->addChild(text("Option number " + QString::number(i), 112));
            if (i % 3 == 0) card->addChild(text("1 250 EUR", 130));
            // Ten cards have a shadow. As 6 is a multiple of 3, they all have the second text too.
            if (i % 6 == 0) card->setFilters({DropShadow{.alpha = 0.4, .blurX = 10, .blurY = 10}});
            stage->addChild(card);
            cards.push_back(card);
        }
        // Painted before the benchmark's loop begins, so that the work of a first painting is not
        // in the figures.
        stage->paint(surface, surface.rect());
        stage->paint(surface, surface.rect());
    }

    static Ref<TextField> text(const QString &words, double y) {
        const auto field = make<TextField>();
        field->setWidth(160);
        field->setHeight(20);
        field->setText(words);
        field->setX(8);
        field->setY(y);
        return field;
    }
};

void fullRepaint(benchmark::State &state) {
    Showroom screen;
    // Passes the whole surface, not the dirty part, so every round paints everything.
    for (auto _ : state) screen.stage->paint(screen.surface, screen.surface.rect());
}

void oneButton(benchmark::State &state) {
    Showroom screen;
    double alpha = 0.5;
    for (auto _ : state) {
        // Switches between 1 and 0.5, so each round really changes the card. Card 17 has one text
        // and no shadow.
        screen.cards[17]->setAlpha(alpha = 1.5 - alpha);
        screen.stage->paint(screen.surface, screen.stage->dirty());
    }
}

void slide(benchmark::State &state) {
    const auto stage = make<Stage>(SIZE);
    const auto layer = make<Sprite>();
    const auto out = make<Bitmap>(photo()), in = make<Bitmap>(photo());
    // The two pictures lie side by side, from 0 to 3840, and the scroll rectangle below travels
    // across them.
    in->setX(SIZE.width());
    layer->addChild(in);
    layer->addChild(out);
    stage->addChild(layer);
    QImage surface(SIZE, QImage::Format_RGB32);
    double x = 0;
    for (auto _ : state) {
        // Goes up to 1904.3 and then back to 0, so the view never passes the end of the second
        // picture. The uneven step mostly leaves it between two pixels.
        x = x > 1900 ? 0 : x + 13.7;
        layer->setScrollRect(QRectF(x, 0, SIZE.width(), SIZE.height()));
        stage->paint(surface, stage->dirty());
    }
}

// Two full pictures, the upper one fading, enlarged or changing its colours.
template <class Change> void animate(benchmark::State &state, Change change) {
    const auto stage = make<Stage>(SIZE);
    const auto upper = make<Bitmap>(photo());
    stage->addChild(make<Bitmap>(photo()));
    stage->addChild(upper);
    QImage surface(SIZE, QImage::Format_RGB32);
    double amount = 0;
    for (auto _ : state) {
        amount = amount > 0.95 ? 0 : amount + 0.013;
        change(*upper, amount);
        stage->paint(surface, stage->dirty());
    }
}
void fade(benchmark::State &state) {
    animate(state, [](Bitmap &picture, double amount) { picture.setAlpha(amount); });
}
void zoom(benchmark::State &state) {
    // The width grows from 1920 to about 3767, so much of the picture lies beyond the right edge
    // of the stage.
    animate(state, [](Bitmap &picture, double amount) { picture.setWidth(SIZE.width() * (1 + amount)); });
}
void recolor(benchmark::State &state) {
    animate(state, [](Bitmap &picture, double amount) {
        picture.setColorTransform(ColorTransform::tint(0xFFFFFF, amount));
    });
}

// A pop-in with a shadow in which something small moves.
void shadowedPanel(benchmark::State &state) {
    Showroom screen;
    const auto panel = make<Sprite>();
    panel->graphics().beginFill(0xFFFFFF);
    panel->graphics().drawRoundRect(0, 0, 900, 700, 16);
    panel->setFilters({DropShadow{.alpha = 0.4, .blurX = 20, .blurY = 20}});
    const auto mark = make<Bitmap>(icon());
    panel->addChild(mark);
    screen.stage->addChild(panel);
    for (auto _ : state) {
        // Moves by 3 until it has passed 800, then returns to 20, so it stays within the panel's
        // width of 900.
        mark->setX(mark->x() > 800 ? 20 : mark->x() + 3);
        screen.stage->paint(screen.surface, screen.stage->dirty());
    }
}

// Nothing changes between rounds, so this is the price of asking whether there is anything to
// paint.
void idle(benchmark::State &state) {
    Showroom screen;
    for (auto _ : state) benchmark::DoNotOptimize(screen.stage->dirty());
}

// At a height of 500 the point runs through the third row of cards, which spans 376 to 528, and
// meets both cards and the 12-pixel gaps between them.
void pointerMove(benchmark::State &state) {
    Showroom screen;
    double x = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(screen.stage->objectAt(QPointF(x = x > 1900 ? 0 : x + 7, 500)));
}

void snapshot(benchmark::State &state) {
    Showroom screen;
    // Made once and drawn over in each round, so its allocation is not timed.
    const auto pixels = make<BitmapData>(SIZE.width(), SIZE.height(), false);
    for (auto _ : state) pixels->draw(screen.stage);
}

// Processor time is counted for the whole process, so painting done on other threads would show up
// too.
BENCHMARK(fullRepaint)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(slide)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(fade)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(zoom)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(recolor)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(oneButton)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(snapshot)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(shadowedPanel)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(idle);
BENCHMARK(pointerMove);

} // namespace
