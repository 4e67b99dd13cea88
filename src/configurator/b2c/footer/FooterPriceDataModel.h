#pragma once

#include "configurator/air/component/price/FooterPriceVO.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirPriceModel.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/common/core/finance/FinanceModel.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// Writes what the footer says of the price. It needs an open configuration.
class FooterPriceDataModel : public virtual Object {
public:
    // A new record; it stays the current one until the next call.
    Ref<FooterPriceDataVO> getFooterPriceDataForCurrentModel();
    // Brings the promotion in the current record up to date.
    void checkPromoCurrentPrice(const Ref<DVCDPrice> &price) const;

    QString getModelName() const {
        return AirTextUtil::getModelNameWithCorvane(
            m_commonModel->initConfiguration()->modelInfos->modelName);
    }
    static QString getPromoLabel(AirModuleOrigin step);
    static QString getFinanceLegals();
    // What an electric car costs besides its price: in words while its battery is offered for rent, or may be
    // rented, at a price that isn't known. Empty for others.
    // Offers are with tax, so beside one it says when it is without.
    static QString rentOf(const ConfiguratorCoreModel &model, bool isBesideOffer = false);

private:
    QString monthlyPayment() const;
    QString singlePayments() const;

    Inject<IConfiguratorCoreModel> m_commonModel;
    Inject<FinanceModel> m_financeModel;
    Inject<AirPriceModel> m_priceModel;
    Inject<IAirBrowseModel> m_browseModel;
    Ref<FooterPriceDataVO> m_currentFooterPriceData;
};

} // namespace b2c
