#include <gtest/gtest.h>

#include <QGuiApplication>

#include "support/Errors.h"

int main(int argc, char **argv) {
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new support::ErrorWatch);
    return RUN_ALL_TESTS();
}
