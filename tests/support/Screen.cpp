/*
 * Plays a screen in memory: taps and drags go through the translator to the stage, and the stage
 * paints into an image. Since the constructor takes the clock over, no gesture waits for real
 * time; its pauses are counted in frames.
 */
#include "support/Screen.h"

#include <QDir>

#include "platform/core/Clock.h"
#include "platform/input/Taps.h"

namespace support {

using namespace platform;

Screen::Screen(QSize size)
    : stage(make<Stage>(size))
    , input(make<InputTranslator>(stage))
    , m_surface(size, QImage::Format_RGB32) {
    Clock::takeOver();
}

void Screen::tap(QPointF point) {
    frames(SEEN);
    quickTap(point);
}

void Screen::tapBeside(QPointF point) {
    frames(60);
    tap(point);
}

void Screen::quickTap(QPointF point) {
    press(point);
    release(point);
}

void Screen::twice(QPointF point) {
    tap(point);
    // The second tap must not wait as tap() does, or the pair would be no double tap.
    frames(6);
    quickTap(point);
}

void Screen::drag(QPointF from, QPointF to, int steps) {
    input->press(from);
    for (int step = 1; step <= steps; ++step) {
        frames();
        // With 5 steps from 0 to 100 it moves to 20, 40, 60, 80 and 100; the release follows the
        // last move without a frame between.
        input->move(from + (to - from) * step / steps);
    }
    input->release(to);
}

void Screen::frames(int count) {
    for (int frame = 0; frame < count; ++frame) Clock::advance(Clock::FRAME);
}

const QImage &Screen::picture() {
    if (m_surface.size() != stage->size()) m_surface = QImage(stage->size(), QImage::Format_RGB32);
    stage->paint(m_surface, stage->dirty());
    return m_surface;
}

QImage Screen::paintedAnew() {
    picture(); // which would miss what is painted here
    QImage image(stage->size(), QImage::Format_RGB32);
    stage->paint(image, image.rect());
    return image;
}

void Screen::save(const QString &name) {
    const QString folder = qEnvironmentVariable("SCREENS");
    if (!folder.isEmpty()) picture().save(QDir(folder).filePath(name + ".png"));
}

int differing(const QImage &a, const QImage &b) {
    // Other sizes can't be compared, so the result exceeds whatever limit a test sets.
    if (a.size() != b.size()) return std::numeric_limits<int>::max();
    // Per channel: 100 against 108 passes, 100 against 109 counts.
    const auto far = [](int x, int y) { return std::abs(x - y) > 8; };
    int count = 0;
    for (int y = 0; y < a.height(); ++y)
        for (int x = 0; x < a.width(); ++x) {
            const QRgb p = a.pixel(x, y), q = b.pixel(x, y);
            count += far(qRed(p), qRed(q)) || far(qGreen(p), qGreen(q)) || far(qBlue(p), qBlue(q)) ||
                     far(qAlpha(p), qAlpha(q));
        }
    return count;
}

} // namespace support
