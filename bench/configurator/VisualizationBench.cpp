/*
 * Measures the step that shows the car: the time and memory that fifty colour changes take, and
 * the time of a frame while a finger drags. Both benchmarks enter the step and wait for its
 * pictures before they time anything.
 */
#include <benchmark/benchmark.h>

#include "Measure.h"
#include "configurator/b2c/visualization/Step.h"

// The demo server runs in this process. Run twice: the second time it finds its pictures drawn, and weighs
// little.
namespace {

constexpr QSize SIZE(1920, 1080);

void FiftyColours(benchmark::State &state) {
    const auto step = make<Step>(SIZE);
    if (!step->enter() || !step->loadsAll()) return state.SkipWithError("the car never came");
    // Both calls come before the first reading, so what they load counts as "MB loaded" and not as
    // growth.
    step->swap();
    step->car();
    state.counters["MB loaded"] = bench::megabytes(u"VmRSS"_s);
    const QStringList colours{"MAREE", "BALISE", "ECUME"};
    int changes = 0;
    for (auto _ : state) {
        if (!step->choose(colours[changes++ % colours.size()]) || !step->loadsAll())
            return state.SkipWithError("a colour never came");
        // The counter has already gone up, so this happens on changes 5, 10, 15 and so on, ten
        // times in fifty.
        if (changes % 5 == 0) step->swap();
        step->car();
    }
    state.counters["MB after"] = bench::megabytes(u"VmRSS"_s);
    state.counters["MB at most"] = bench::megabytes(u"VmHWM"_s);
}
BENCHMARK(FiftyColours)->Iterations(50)->UseRealTime()->Unit(benchmark::kMillisecond);

// From the finger's move to the painted screen.
void Drag(benchmark::State &state) {
    const auto step = make<Step>(SIZE);
    if (!step->enter() || !step->loadsAll()) return state.SkipWithError("the car never came");
    if (state.range(0)) step->swap();
    step->screen.press({960, 540});
    double turn = 0;
    for (auto _ : state) {
        turn += 0.05;
        // An ellipse from 260 to 1660 across and 240 to 840 down, which keeps the finger on the
        // screen.
        step->screen.move({960 + 700 * std::sin(turn), 540 + 300 * std::cos(turn)});
        step->screen.frames();
        benchmark::DoNotOptimize(step->screen.picture());
    }
}
BENCHMARK(Drag)->ArgName("inside")->Arg(0)->Arg(1)->Iterations(300)->UseRealTime()->Unit(
    benchmark::kMillisecond);

} // namespace
