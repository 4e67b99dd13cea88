#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/KeptCriteria.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/common/core/finance/FinanceModel.h"

namespace air {

// Somebody has gone. Once his car has been put away and the home screen is there, where no step needs them
// any more, his car and his choices about prices and questions are forgotten: the next visitor starts afresh.
class FormerVisitor : public ConfiguratorModuleActor {
public:
    void created() override;

    void hasLeft();
    bool isForgotten() const { return !m_hasLeft; }
    void forgetOnHome();
    void renewHome(); // for who has left it there, perhaps with its car turned

private:
    void forgetChoices();

    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<KeptCriteria> m_criteria;
    Inject<FinanceModel> m_finance;
    Inject<IAirApplicationStateModel> m_state;
    bool m_hasLeft = false;
};

} // namespace air
