#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>
#include <QThread>

#include "Measure.h"

// The real program on the real clock, seen from outside, beside demo services that answer at once. Its window
// is off screen, unless BENCH_PLATFORM names another of Qt's platforms, such as xcb.
namespace {

constexpr int PATIENCE = 60000; // milliseconds

class Process {
public:
    Process(const QString &program, const QStringList &arguments) {
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("QT_QPA_PLATFORM", qEnvironmentVariable("BENCH_PLATFORM", "offscreen"));
        environment.insert("QT_LOGGING_RULES", "configurator.steps.info=true");
        environment.insert("QT_FORCE_STDERR_LOGGING", "1");
        m_process.setProcessEnvironment(environment);
        m_process.setProcessChannelMode(QProcess::MergedChannels);
        m_process.start(BUILD_DIR "/" + program, arguments);
    }
    ~Process() {
        m_process.kill();
        m_process.waitForFinished();
    }

    QString lineWith(const QString &words) { // empty when it never comes
        do {
            while (m_process.canReadLine())
                if (const QString line = m_process.readLine(); line.contains(words)) return line.trimmed();
        } while (m_process.waitForReadyRead(PATIENCE));
        return {};
    }
    double milliseconds() const { // of all its threads
        clockid_t clock{};
        return clock_getcpuclockid(m_process.processId(), &clock) == 0 ? bench::milliseconds(clock) : NAN;
    }
    double peakMegabytes() const { return bench::megabytes("VmHWM", QString::number(m_process.processId())); }

private:
    QProcess m_process;
};

struct Services : Process {
    Services()
        : Process("demo/server/demo", {"--data=" SOURCE_DIR, "--cache=" BUILD_DIR "/bench-pictures",
                                       "--delay=0", "--with-parent"}) {}
    const QString address = lineWith("Listening on").section(' ', -1);
};

struct Program : QTemporaryDir, Process {
    explicit Program(const Services &services, const QStringList &arguments = {})
        : Process("src/configurator",
                  QStringList{"--size=1920x1080", "--server=" + services.address, "--storage=" + path()} +
                      arguments) {}
};

// Each launch is a first one, with nothing stored.
void LaunchToHome(benchmark::State &state) {
    const Services services;
    Program(services).lineWith("b2cHome is ready"); // from now on the files are in memory
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        Program program(services);
        if (program.lineWith("b2cHome is ready").isEmpty()) return state.SkipWithError("home never came");
        state.SetIterationTime(timer.nsecsElapsed() / 1e9);
        state.counters["ms of processor"].value += program.milliseconds() / state.max_iterations;
    }
}
BENCHMARK(LaunchToHome)->Iterations(10)->UseManualTime()->Unit(benchmark::kMillisecond);

// Processor time in three seconds, once the pictures have come and everything has slid in. A module that is
// started alone would not do: it counts its frames.
void LeftAlone(benchmark::State &state, const QStringList &arguments) {
    const Services services;
    Program program(services, arguments);
    if (program.lineWith("is ready").isEmpty()) return state.SkipWithError("no step came");
    const auto spentIn = [](int seconds, const auto &...processes) {
        const double before = (processes.milliseconds() + ...);
        QThread::sleep(seconds);
        return (processes.milliseconds() + ...) - before;
    };
    for (int round = 0; round < 20; ++round)
        if (spentIn(2, services, program) < 20) break;
    for (auto _ : state) state.counters["ms of processor"] = spentIn(3, program);
    state.counters["MB at most"] = program.peakMegabytes();
}
BENCHMARK_CAPTURE(LeftAlone, home, {})->Iterations(1)->UseRealTime()->Unit(benchmark::kSecond);
BENCHMARK_CAPTURE(LeftAlone, 360, {"corvane:?confuri=/c/MIREN/", "open"})
    ->Iterations(1)
    ->UseRealTime()
    ->Unit(benchmark::kSecond);

} // namespace
