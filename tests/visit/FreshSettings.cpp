/*
 * Puts the settings shared by the process back before each test. The first call keeps copies of
 * both singletons; the header's inline constant makes that call during static initialisation,
 * before a test can change them. Later calls assign the copies back and reset the price display.
 */
#include "visit/FreshSettings.h"

#include <gtest/gtest.h>

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

using namespace b2c;

namespace {

struct Refresher : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo &) override { refreshSettings(); }
};

} // namespace

void refreshSettings() {
    // Plain auto drops the reference, so these are copies that later changes don't reach.
    static const auto settings = ConfiguratorVarsSingleton::getInstance();
    static const auto display = AirConfiguratorVarsSingleton::getInstance();
    ConfiguratorVarsSingleton::getInstance() = settings;
    AirConfiguratorVarsSingleton::getInstance() = display;
    Const::homeOfflineMode = false;
    PriceHelper::currentPriceType = {};
    PriceHelper::priceFormatInfos = nullptr;
    PriceHelper::switchHTTTC = PriceHelper::novaTaxAvailable = false;
    PriceHelper::conversionRate = NaN;
    PriceHelper::currentCurrency.clear();
}

bool refreshesSettingsBeforeEachTest() {
    refreshSettings();
    // The listener list takes ownership.
    testing::UnitTest::GetInstance()->listeners().Append(new Refresher);
    return true;
}
