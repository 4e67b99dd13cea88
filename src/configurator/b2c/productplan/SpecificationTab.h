#pragma once

#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/b2c/productplan/TabContent.h"
#include "configurator/common/core/finance/FinanceModel.h"

namespace b2c {

// A label and its value, side by side over a hairline. Both are plain text.
class B2CProductPlanItemSpec : public MortiseSprite {
public:
    B2CProductPlanItemSpec(const QString &label, const QString &value, int width);

    void updateValue(const QString &markup); // an empty one shows as a dash

private:
    Ref<AirConfiguratorText> m_label, m_value;
    Ref<Bitmap> m_line;
};

class B2CProductPlanSpecTabContentView : public B2CProductPlanAbstractTabContentView {
public:
    static constexpr int MARGE_BOTTOM = 50;

    QString pageId() const override { return AnalyticsPages::PRODUCT_PLAN_SPECIFICATIONS; }
    void updateDatas(const SpecVO &spec, bool withFinance);
    void updateFinanceData(const QString &payment, const QString &mention);

private:
    Ref<B2CProductPlanItemSpec> addRow(const QString &labelKey, const QString &value = {});
    void layout();

    QList<Ref<B2CProductPlanItemSpec>> m_rows;
    Ref<B2CProductPlanItemSpec> m_financeRow, m_mentionRow;
};

// Asks for the monthly offer once the tab is open, unless one is known.
class B2CProductPlanSpecTabContentMediator : public B2CProductPlanAbstractTabContentMediator {
    Inject<B2CProductPlanSpecTabContentView> m_view;
    Inject<FinanceModel> m_finance;
    Inject<IConfiguratorCoreModel> m_coreModel;

protected:
    B2CProductPlanAbstractTabContentView &content() override { return *m_view; }
    void fill() override;
    void mapListeners() override;

private:
    Ref<FinanceOffer> offer() const;
    void opened();
    void applyOffer();
};

} // namespace b2c
