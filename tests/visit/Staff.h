#pragma once

#include <gtest/gtest.h>

#include "configurator/air/core/events/VendorsEvents.h"
#include "configurator/b2c/vendormanager/AirVendorManagerModule.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/input/TextInputController.h"
#include "visit/Visit.h"

// Somebody of the showroom at the salesperson manager, with pointer and keyboard.
struct Staff {
    explicit Staff(const Ref<Visit> &visit)
        : visit(visit) {}

    void openManager() {
        visit->send<AirVendorsModuleEvent>(AirVendorsModuleEvent::OPEN_VENDORS_MODULE);
        visit->rest(1100);
    }

    // The button with this text, by its key; then waits for the panels to rest.
    void press(const QString &key) {
        const auto label = visit->findText(ConfiguratorBundleUtil::getString(key));
        ASSERT_TRUE(label) << qPrintable(key);
        visit->tap(label);
        visit->rest(1600);
    }

    // A tab is the tab key, as the window hands it on.
    void type(const QString &text) {
        for (const QChar character : text) {
            const int key = character == u'\t'   ? Qt::Key_Tab
                            : character == u'\n' ? Qt::Key_Return
                                                 : Qt::Key_unknown;
            if (visit->screen.input->key(KeyboardEvent::KEY_DOWN, key, {}, character))
                keys->key(key, {}, character);
        }
    }

    const Ref<Visit> visit;
    const Ref<TextInputController> keys = make<TextInputController>(visit->screen.stage);
};
