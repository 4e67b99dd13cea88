/*
 * Runs the registered benchmarks without a display, once the platform's clock has been taken over.
 */
#include <benchmark/benchmark.h>

#include <QGuiApplication>

#include "platform/core/Clock.h"

int main(int argc, char **argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    platform::Clock::takeOver();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
