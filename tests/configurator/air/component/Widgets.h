/*
 * Gives widget tests a stage with the packaged symbols and styles already loaded, and a helper
 * that puts an object on it. The tests derive from the fixture or alias it.
 */
#pragma once

#include <gtest/gtest.h>

#include <QFile>

#include "configurator/air/component/text/AirStyleTextManager.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/display/SymbolLibrary.h"
#include "support/Screen.h"

// A screen of the mockup's size, with the packaged symbols and styles.
class Widgets : public testing::Test {
protected:
    Widgets() {
        const auto read = [](const char *name) {
            QFile file(QString(SOURCE_DIR "/packaged/") + QString::fromLatin1(name));
            // EXPECT is used because the ASSERT macros cannot stand in a function that returns a
            // value.
            EXPECT_TRUE(file.open(QIODevice::ReadOnly)) << name;
            return QString::fromUtf8(file.readAll());
        };
        platform::SymbolLibrary::instance().addPackage(QString(SOURCE_DIR "/packaged/B2CMdpiAssets.json"));
        air::AirStyleTextManager::getInstance().init(read("css/nexil-b2c.css"), read("css/nexil-core.css"));
        mortise::MortiseAssetsManager::getInstance().init(screen.stage);
    }

    // Adds the object to the screen and gives it back.
    template <class T> platform::Ref<T> put(const platform::Ref<T> &object, double x = 0, double y = 0) {
        screen.stage->addChild(object);
        object->setX(x);
        object->setY(y);
        return object;
    }

    // As a member, the screen is built before the constructor's body runs, which needs its stage
    // for the assets manager.
    support::Screen screen{{1024, 768}};
};
