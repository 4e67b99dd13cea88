#pragma once

#include "configurator/b2c/finance/AirFinanceManager.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// Puts questions to the simulator, and reads its offer back. The answers come later, from the manager.
class AirFinanceService : public ConfiguratorModuleActor {
public:
    // For the current version; a financed car keeps the visitor's choices.
    void reloadFinanceOffer();
    Ref<FinanceOffer> getCurrentKestraOffer();

    void loadMultipleDefaultOffer(const Map<QString, DFinancialOfferParameters> &offers);
    void loadNextDefaultOffer(const Ref<DSimpleVCD> &vcd); // on the same terms as the current one

private:
    void refreshRecord();
    KestraValues keptChoices() const;

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<FinanceModel> m_model;
    Inject<AirFinanceManager> m_manager;
    FinanceVCDParameters m_record;
};

} // namespace b2c
