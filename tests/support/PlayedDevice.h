/*
 * Chooses a device profile and puts one Services object behind every extension name, so a test
 * fills its answers and reads back its calls.
 */
#pragma once

#include "platform/device/DeviceProfile.h"
#include "platform/device/ExtensionContext.h"

namespace support {

// Stands for all services of a device for as long as it lives.
struct PlayedDevice {
    struct Services : platform::ExtensionContext {
        QVariant call(const QString &function, const QVariantList &) override {
            calls << function;
            // A function without an answer yields an invalid QVariant.
            return answers.value(function);
        }
        QHash<QString, QVariant> answers;
        QStringList calls;
    };

    explicit PlayedDevice(const QString &profile) {
        platform::DeviceProfile::choose(profile);
        platform::ExtensionContext::setProvider([this](const QString &) { return services; });
    }
    ~PlayedDevice() {
        // The provider holds this, so it goes before the object does.
        platform::ExtensionContext::setProvider({});
        platform::DeviceProfile::choose(u"desktop"_s);
    }

    platform::Ref<Services> services = platform::make<Services>();
};

} // namespace support
