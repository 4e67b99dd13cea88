#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QThread>

#include "Measure.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"

// From the tap on a colour to the painted screen with the new car's first view. The demo server runs in this
// process and on this thread, but for its drawing.
namespace {

constexpr double PATIENCE = 20; // seconds

double secondsToFirstView(benchmark::State &state, const ToolBoxHand &hand, const QString &colour) {
    const auto &visit = hand.visit;
    const auto listener = make<Object>();
    bool hasCome = false;
    visit->context->moduleBus().addEventListener(AirImagesVisualizationEvent::EXTERNAL_IMAGE_RESULT,
                                                 Handler{listener, [&] { hasCome = hand.inCart(colour); }});
    const QPointF place = hand.reach(hand.row(colour));
    visit->screen.picture();

    QElapsedTimer timer;
    timer.start();
    const double start = bench::threadMilliseconds();
    visit->screen.tap(place);
    for (; !hasCome && timer.elapsed() < PATIENCE * 1000; QThread::usleep(500))
        QCoreApplication::processEvents();
    const double come = bench::threadMilliseconds();
    visit->screen.frames();
    benchmark::DoNotOptimize(visit->screen.picture());
    // The work of this thread, which a busy machine hardly stretches.
    state.counters["ms to picture"].value += (come - start) / state.max_iterations;
    state.counters["ms painting"].value += (bench::threadMilliseconds() - come) / state.max_iterations;
    return timer.nsecsElapsed() / 1e9;
}

void measure(benchmark::State &state, const QStringList &colours, bool isDrawnBefore) {
    const ToolBoxHand hand{
        make<Visit>(VisitOptions{.size = {1920, 1080}, .module = "360", .model = "TAVELA"})};
    hand.visit->start();
    if (!hand.waitForMenus() || !hand.waitForCar()) return state.SkipWithError("the car never came");
    hand.tapEntry(AirModuleViewOrigin::VISUALIZATION_COLOR);
    hand.waitForThumbnails();
    for (const QString &colour : isDrawnBefore ? colours : QStringList())
        if (!hand.choose(colour) || !hand.waitForCar()) return state.SkipWithError("a colour never came");

    int taps = 0;
    for (auto _ : state) {
        const double seconds = secondsToFirstView(state, hand, colours[taps++ % colours.size()]);
        if (seconds >= PATIENCE) return state.SkipWithError("a colour never came");
        state.SetIterationTime(seconds);
        hand.waitForCar();
    }
}

// Nothing is left to draw: our own time, and the little that the server takes to answer.
void TapOnKnownColour(benchmark::State &state) { measure(state, {"MAREE", "BRUME"}, true); }
BENCHMARK(TapOnKnownColour)->Iterations(10)->UseManualTime()->Unit(benchmark::kMillisecond);

// With the drawing, in the first run after a build: the demo server keeps its pictures.
void TapOnNewColour(benchmark::State &state) {
    measure(state, {"ABYSSE", "LAGON", "CUIVRE", "CORAIL"}, false);
}
BENCHMARK(TapOnNewColour)->Iterations(4)->UseManualTime()->Unit(benchmark::kMillisecond);

} // namespace
