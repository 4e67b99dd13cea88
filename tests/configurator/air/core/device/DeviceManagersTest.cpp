/*
 * Plants answers in a played device, dispatches a status event as the device would, and compares
 * what two managers say before and after it. The device has to be played before its manager is
 * made and used.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/device/AirDeviceManagers.h"
#include "support/PlayedDevice.h"

using namespace air;

TEST(DeviceManagers, detection_waits_for_the_device_and_goes_on_once) {
    const support::PlayedDevice device("ios-tablet");
    device.services->answers["getLangCode"] = "de";
    const auto manager = make<AirDetectionManager>();
    QStringList found;
    manager->initialize(Handler{manager, [&] { found << manager->getLangCode(); }});
    EXPECT_EQ(manager->getLangCode(), "");
    // INIT comes twice but the list must hold a single "de", so a second one may not run the
    // callback again.
    for (int time = 0; time < 2; ++time) device.services->status.dispatch(DetectionEvent::INIT, QString());
    EXPECT_EQ(found, QStringList{"de"});
}

TEST(DeviceManagers, a_change_of_the_network_is_told_and_read_anew) {
    const support::PlayedDevice device("android-tablet");
    const auto manager = make<MobileNetworkInterfaceManager>();
    EXPECT_FALSE(manager->cellularActivated() || manager->wifiActivated() || manager->connectionDisabled());
    manager->networkChanged.add(Handler{manager, &MobileNetworkInterfaceManager::checkConnectionType});
    device.services->answers["getConnectivityTypeName"] = "MOBILE";
    device.services->status.dispatch(NetworkEvent::CHANGE, u"Cellular"_s);
    EXPECT_TRUE(manager->cellularActivated());
}
