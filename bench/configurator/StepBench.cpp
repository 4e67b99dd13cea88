#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QThread>

#include "Measure.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "support/Memory.h"
#include "visit/FramedVisit.h"

// The demo server runs in this process and, but for its drawing, on this thread: its time and its memory are
// in the figures. Run twice: the second time it finds its pictures drawn, and weighs little.
namespace {

using Step = AirModuleOrigin;

Ref<FramedVisit> visitWithACar(const QString &device = u"desktop"_s) {
    const auto visit = make<FramedVisit>(VisitOptions{.size = {1920, 1080}, .device = device});
    visit->start();
    return visit->openModel("MIRENELVO") ? visit : nullptr;
}

// From the wish to the step's painted picture, which is more than from its data: the step before is drawn and
// ended too, and the server answers. The frames take as long as a visitor's, or a screen would lose patience
// with its picture and draw what stands in for it.
std::optional<double> millisecondsToDrawn(Visit &visit, Step step) {
    const auto listener = make<Object>();
    std::optional<double> drawn;
    const double start = bench::threadMilliseconds();
    visit.context->moduleBus().addEventListener(AirBrowseEvent::MODULE_START_ANIMATION,
                                                Handler{listener, [&] {
                                                            benchmark::DoNotOptimize(visit.screen.picture());
                                                            drawn = bench::threadMilliseconds() - start;
                                                        }});
    visit.context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(step));
    for (int frame = 0; !drawn && frame < 600; ++frame) {
        visit.rest(Clock::FRAME);
        QThread::msleep(toInt(Clock::FRAME));
    }
    return visit.shows(step) ? drawn : std::nullopt;
}

void StepDrawn(benchmark::State &state, Step step, const QString &device = u"desktop"_s) {
    const auto visit = visitWithACar(device);
    if (!visit) return state.SkipWithError("the car never came");
    for (auto _ : state) {
        visit->goTo(step == Step::B2C_OPTIONS ? Step::EQUIPMENTS_MOTORS : Step::B2C_OPTIONS);
        visit->rest(1000);
        visit->screen.picture();
        const auto time = millisecondsToDrawn(*visit, step);
        if (!time) return state.SkipWithError("the step never came");
        state.SetIterationTime(*time / 1000);
        state.counters.try_emplace("ms the first time", *time);
    }
}

void fewTimes(benchmark::internal::Benchmark *benchmark) {
    benchmark->Iterations(3)->UseManualTime()->Unit(benchmark::kMillisecond);
}
BENCHMARK_CAPTURE(StepDrawn, home, Step::B2C_HOME)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, range, Step::CAR_FAMILIES_CHOOSER)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, garage, Step::B2C_MY_GARAGE)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, productplan, Step::B2C_PRODUCT_PLAN)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, level, Step::EQUIPMENTS_MOTORS)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, 360, Step::VISUALIZATION)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, options, Step::B2C_OPTIONS)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, electric, Step::B2C_ELVO)->Apply(fewTimes);
BENCHMARK_CAPTURE(StepDrawn, recap, Step::RECAP)->Apply(fewTimes);
// Only tablets have it. Its page comes later, from another process; the first time starts the web engine.
BENCHMARK_CAPTURE(StepDrawn, finance, Step::B2C_FINANCE, u"android-tablet"_s)->Apply(fewTimes);

// What the visitor waits: from the wish, which is a tap's, until nothing large changes any more. This is real
// time, with its slide and its pauses; believe it on a machine that does nothing else.
void TapToWhole(benchmark::State &state, Step step) {
    const auto visit = visitWithACar();
    if (!visit) return state.SkipWithError("the car never came");
    const auto look = [&] { return visit->screen.picture().scaled(320, 180); };
    for (auto _ : state) {
        visit->goTo(step == Step::CAR_FAMILIES_CHOOSER ? Step::B2C_HOME : Step::EQUIPMENTS_MOTORS);
        visit->rest(5000);
        QImage before = look();
        QElapsedTimer timer;
        timer.start();
        qint64 whole = 0;
        visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(step));
        for (double frame = Clock::FRAME; timer.elapsed() < whole + 2000; frame += Clock::FRAME) {
            visit->rest(Clock::FRAME);
            const QImage now = look();
            if (support::differing(std::exchange(before, now), now) > 40) whole = timer.elapsed();
            QThread::msleep(std::max(0, toInt(frame) - int(timer.elapsed())));
        }
        state.SetIterationTime(double(whole) / 1000);
        state.counters.try_emplace("ms the first time", whole);
    }
}
BENCHMARK_CAPTURE(TapToWhole, range, Step::CAR_FAMILIES_CHOOSER)->Apply(fewTimes);
BENCHMARK_CAPTURE(TapToWhole, 360, Step::VISUALIZATION)->Apply(fewTimes);
BENCHMARK_CAPTURE(TapToWhole, options, Step::B2C_OPTIONS)->Apply(fewTimes);
BENCHMARK_CAPTURE(TapToWhole, recap, Step::RECAP)->Apply(fewTimes);

// Memory is read on the 360° step with all its pictures, after the first rounds have filled the caches.
void TwoHundredChanges(benchmark::State &state) {
    const QList<Step> round{Step::VISUALIZATION, Step::B2C_OPTIONS, Step::B2C_ELVO, Step::RECAP,
                            Step::EQUIPMENTS_MOTORS};
    const auto visit = visitWithACar();
    if (!visit) return state.SkipWithError("the car never came");
    const auto change = [&](int times) {
        for (int done = 0; done < times; ++done) {
            const Step step = round[done % round.size()];
            if (!visit->goTo(step) || (step == Step::B2C_OPTIONS && !visit->openTimeline())) return false;
            visit->screen.picture();
        }
        return true;
    };
    const auto &car = AirConfiguratorCoreModel::of(*visit->get<IConfiguratorCoreModel>());
    const auto note = [&](const std::string &when) {
        visit->goTo(Step::VISUALIZATION);
        visit->waitFor(
            [&] { return car.externalVisualizationImageLoaded && car.internalVisualizationImageLoaded; });
        visit->rest(5000);
        state.counters["MB " + when] = bench::megabytes(u"VmRSS"_s);
        state.counters["MB of heap " + when] = support::allocatedBytes() / 1048576.0;
    };
    change(20);
    note("before");
    for (auto _ : state)
        if (!change(200)) return state.SkipWithError("a step never came");
    note("after");
    state.counters["MB at most"] = bench::megabytes(u"VmHWM"_s);
}
BENCHMARK(TwoHundredChanges)->Iterations(1)->UseRealTime()->Unit(benchmark::kSecond);

} // namespace
