#pragma once

#include "configurator/b2c/simulator/KestraFinancialExtension.h"
#include "configurator/b2c/simulator/OfferRequest.h"
#include "configurator/b2c/simulator/SimulatorView.h"

namespace b2c {

// The simulator's native part. It keeps parameters and sets, asks the finance company, and answers the
// getters from what has arrived. Every update and every load of the page ends in its status, unless a later
// one replaces it; while one is under way, and when it has failed, the offer's texts are empty. The status of
// a failed update comes again when there is an offer after all.
class KestraSimulator : public IKestraContext, public IDisposable {
public:
    void created() override;
    QVariant call(const QString &function, const QVariant &argument) override;
    void dispose() override;

    const Ref<SimulatorView> view = make<SimulatorView>();

private:
    using Arguments = QStringList;
    void callView(const QString &method, const QVariantList &arguments);
    bool carryOut(const QString &method, const Arguments &arguments); // false: it is no order
    QVariant tellOfDefaultOffer(const QString &method, const QString &argument) const;
    QVariant callForSets(const QString &method, const Arguments &arguments);

    void updateDefaultOffer();
    void updateSets();
    void keep(const KestraValues &choices);
    void loadPage();
    void reset();
    void report(const QString &status);

    QString offersAddress() const;
    QString pageAddress() const;

    QUrl m_address; // of the page
    KestraValues m_parameters, m_asked, m_offer;
    KestraSets m_sets, m_offers;
    bool m_isDelayed = false, m_isCalcMode = false, m_setsUseParameters = false;
    const Ref<OfferRequest> m_offerRequest = make<OfferRequest>(), m_setsRequest = make<OfferRequest>();
    Clock::CallToken m_ready;
};

} // namespace b2c
