/*
 * Answers from the current device profile, asked anew at each call.
 */
#pragma once

#include "platform/device/DeviceProfile.h"

namespace mortise {

class AirPlatformUtil {
public:
    static bool isOnDesktop() { return DeviceProfile::current().isDesktop(); }
};

} // namespace mortise
