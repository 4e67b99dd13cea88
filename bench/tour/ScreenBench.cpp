#include <QCoreApplication>
#include <QExposeEvent>
#include <QWindow>

#include "Measure.h"
#include "platform/window/Window.h"
#include "visit/Onlooker.h"
#include "visit/Visit.h"

// The tour, with a line of figures for each screen that it sees. TOUR_SIZE and TOUR_DEVICE choose as there.
namespace {

double repaintMilliseconds(Stage &stage) {
    QImage surface(stage.size(), QImage::Format_RGB32);
    std::array<double, 7> times;
    for (double &time : times) {
        const double start = bench::threadMilliseconds();
        if (const auto window = Window::opened()) {
            QExposeEvent everything(surface.rect());
            QCoreApplication::sendEvent(&window->surface(), &everything);
        } else {
            stage.paint(surface, surface.rect());
        }
        time = bench::threadMilliseconds() - start;
    }
    std::sort(times.begin(), times.end());
    return times[times.size() / 2];
}

qint64 wakeUpsInASecond(Visit &visit) {
    const qint64 before = Clock::wakeUps();
    visit.rest(1000);
    return Clock::wakeUps() - before;
}

// A film, a caret or a busy sign goes on moving. What wakes up and changes nothing is waste.
QString restOf(Visit &visit) {
    qint64 wakeUps = 0;
    for (int second = 0; second < 5; ++second)
        if (wakeUps = wakeUpsInASecond(visit); wakeUps == 0) return u"sleeps"_s;
    const QImage before = visit.screen.paintedAnew();
    for (int look = 0; look < 3; ++look) {
        visit.rest(310);
        if (visit.screen.paintedAnew() != before) return u"moves"_s;
    }
    return u"WAKES %1 TIMES A SECOND"_s.arg(wakeUps);
}

// A module that is started alone has one, and no visitor sees it.
void removeFrameCounter(Stage &stage) {
    for (const auto &child : std::vector(stage.children()))
        if (child->hasEventListener(StageEvent::ENTER_FRAME)) stage.removeChild(child);
}

void measure(Visit &visit, const QString &name) {
    if (!visit.options.module.isEmpty()) removeFrameCounter(*visit.screen.stage);
    const double repaint = repaintMilliseconds(*visit.screen.stage);
    std::printf("screen %-30s %4.1f ms a repaint, %3.0f MB at most so far, %s\n", qPrintable(name), repaint,
                bench::megabytes(u"VmHWM"_s), qPrintable(restOf(visit)));
    std::fflush(stdout);
}

[[maybe_unused]] const bool isLooking = bool(onlooker = measure);

} // namespace
