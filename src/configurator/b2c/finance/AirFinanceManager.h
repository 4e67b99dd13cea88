#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/b2c/finance/FinanceParameters.h"
#include "configurator/b2c/simulator/KestraFinancialExtension.h"
#include "configurator/common/core/context/ConfiguratorActor.h"
#include "configurator/common/core/finance/FinanceModel.h"

namespace b2c {

// The one door to the simulator: it forwards requests, and tells the statuses on the module bus. Until it is
// initialized, which on a desktop is never, it sends nothing and its answers are empty.
class AirFinanceManager : public ConfiguratorModuleActor {
public:
    static inline const QRectF OUT_OF_SIGHT{0, 0, 1, 1};

    void initialize();
    bool isInitialized() const { return bool(m_extension); }
    void endVisit(); // the next visitor finds nothing of this one
    void dispose() override;

    // The page
    void updateSimulator(const QRectF &rectangle);
    void loadSimulator();
    bool simulatorIsLoaded() const { return m_simulatorIsLoaded; }
    void updatePDFControls();

    // The default offer
    void resetQueryString();
    void setDelayedUpdateDefaultOffer(bool delayed);
    void setParam(const QString &key, const QString &value);
    void updateDefaultOffer();
    QString getDefaultOfferTextElement(const QString &name);
    QString getLegalSentence(bool noFormatting);
    KestraValues getSimulatorParameters();

    // The offers of other versions. While they are locked none is asked for, and those that come are dropped.
    QString addMultiDefaultOfferSet(const QString &id, const DFinancialOfferParameters &offer,
                                    const FinanceVCDParameters &vcd, const KestraValues &choices = {});
    void updateMultiDefaultOffer();
    QVariant getMultiDefaultOfferText(const QString &id);
    void loadSingleMultipleDefaultOffer(const LoadSingleDefaultOfferEvent::Vehicle &vehicle);
    void lockLoadMultiDefaultOffer() { m_isLocked = true; }
    void unlockLoadMultiDefaultOffer() { m_isLocked = false; }
    QStringList codeList; // the sets whose offers are awaited

private:
    void statusReported(KestraFinancialExtension_Event &status);
    void tellMultiDefaultOffers();
    QVariantList rectangleNumbers() const;

    Inject<FinanceModel> m_model;
    Inject<IKestraContext> m_context;
    Inject<AirConfigXmlManager> m_config;
    Ref<KestraFinancialExtension> m_extension;
    QRectF m_rectangle = OUT_OF_SIGHT;
    bool m_simulatorIsLoaded = false, m_isLocked = false;
};

} // namespace b2c
