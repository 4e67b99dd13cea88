#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/common/core/data/RefreshCommands.h"
#include "platform/mvc/CommandMap.h"

// After a confirmed change: brings up to date what is kept of steps that are not on the screen, and their
// part of the cart. The step on the screen does the same with its own lists.
namespace b2cphone {

class CachedOptionsRefreshCommand : public AbstractRefreshOptionsDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

class CachedMotorsRefreshCommand : public AbstractRefreshMotorsDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;

protected:
    bool checkIfCriterionIsCurrentMotor(DState state) const override {
        return state == DState::CHOSEN || state == DState::IMPLIED;
    }
};

class CachedEquipmentsRefreshCommand : public AbstractRefreshEquipmentDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override;
};

class CachedVisualsRefreshCommand : public AbstractRefreshVisualDataCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

void mapCachedRefreshCommands(CommandMap &moduleCommands);

} // namespace b2cphone
