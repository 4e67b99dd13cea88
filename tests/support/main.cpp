#include <gtest/gtest.h>

#include <QGuiApplication>

#include "platform/core/KnownLeaks.h"
#include "support/Errors.h"

// Absent but in programs that include WebPages.h.
extern "C" __attribute__((weak)) const char *sanitizerOptionsOfEngines();
extern "C" __attribute__((weak)) const char *knownLeaksOfEngines();

// Not weak: the sanitizers' own would come first.
extern "C" const char *__asan_default_options() {
    return sanitizerOptionsOfEngines ? sanitizerOptionsOfEngines() : SANITIZER_OPTIONS;
}
extern "C" const char *__lsan_default_options() { return "print_suppressions=0"; }
extern "C" const char *__lsan_default_suppressions() {
    return knownLeaksOfEngines ? knownLeaksOfEngines() : KNOWN_LEAKS;
}

int main(int argc, char **argv) {
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    // A played tablet takes its country from the system, and asks questions in one that is not served.
    qputenv("LC_ALL", "C.UTF-8");
    qunsetenv("LANGUAGE");
    QGuiApplication application(argc, argv);
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new support::ErrorWatch);
    return RUN_ALL_TESTS();
}
