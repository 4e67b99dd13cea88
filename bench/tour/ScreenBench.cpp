#include "Measure.h"
#include "platform/core/WakeUps.h"
#include "visit/Onlooker.h"
#include "visit/Visit.h"

// The tour, with a line of figures for each screen that it sees. TOUR_SIZE and TOUR_DEVICE choose as there.
namespace {

double repaintMilliseconds(Stage &stage) {
    QImage surface(stage.size(), QImage::Format_RGB32);
    std::array<double, 7> times;
    for (double &time : times) {
        const double start = bench::threadMilliseconds();
        stage.paint(surface, surface.rect());
        time = bench::threadMilliseconds() - start;
    }
    std::sort(times.begin(), times.end());
    return times[times.size() / 2];
}

qint64 wakeUpsInASecond(Visit &visit) {
    const qint64 before = clockWakeUps();
    visit.rest(1000);
    return clockWakeUps() - before;
}

// A film or a busy sign goes on moving. What wakes up and changes nothing is waste.
QString restOf(Visit &visit) {
    for (int second = 0; second < 4; ++second)
        if (wakeUpsInASecond(visit) == 0) return u"sleeps"_s;
    const QImage before = visit.screen.paintedAnew();
    visit.rest(100);
    const qint64 wakeUps = wakeUpsInASecond(visit);
    if (wakeUps == 0) return u"sleeps"_s;
    return visit.screen.paintedAnew() != before ? u"moves"_s : u"WAKES %1 TIMES A SECOND"_s.arg(wakeUps);
}

void measure(Visit &visit, const QString &name) {
    visit.screen.picture(); // or what has changed would be lost to it
    const double repaint = repaintMilliseconds(*visit.screen.stage);
    std::printf("screen %-32s %5.1f ms a repaint, %s\n", qPrintable(name), repaint, qPrintable(restOf(visit)));
    std::fflush(stdout);
}

[[maybe_unused]] const bool isLooking = bool(onlooker = measure);

} // namespace
