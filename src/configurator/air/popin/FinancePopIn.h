#pragma once

#include "configurator/air/component/checkbox/AirCheckBox.h"
#include "configurator/air/popin/AirPopInConflictModel.h"
#include "configurator/air/popin/PopInTemplate.h"
#include "configurator/air/popin/QuestionParts.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/finance/FinanceModel.h"

namespace air {

// What an offer asks for: "current" or "next" names the words. Markup.
QString termsOf(const FinanceOffer &offer, const QString &which = u"current"_s);

// One offer in words, below its title.
class AirPopInFinanceOfferDetails : public MortiseSprite {
public:
    explicit AirPopInFinanceOfferDetails(double detailsWidth);
    void setup(const QString &title, const QString &details, QRgb color);
    bool isEmpty() const { return m_title->label().isEmpty(); }

private:
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_details = make<AirConfiguratorText>(nullptr, true);
};

class IPopInFinanceTemplateView : public virtual ITemplatePopIn {};

// A choice that changes a financed price, with the offer as it is and as it would be. One that hasn't come
// while the question faded in isn't known yet.
class AirPopInFinanceTemplateView : public AirPopInAbstractTemplateView, public IPopInFinanceTemplateView {
public:
    AirPopInFinanceTemplateView();
    void build(const std::optional<double> &width, const std::optional<double> &height) override;
    void update(const Ref<AirPopInVO> &vo) override;
    void onAnimationPopinInComplete() override;

    Ref<AirPopInPrimaryMessage> primaryMessage;
    Ref<AirPopInFinanceOfferDetails> currentFinanceOffer, nextFinanceOffer;
    Ref<AirCheckBox> checkBox;

private:
    const Ref<AirConfiguratorText> m_description = make<AirConfiguratorText>(nullptr, true);
};

// The buttons' callbacks decide. Every other way out counts as the cancel button, for other selections wait.
class AirPopInFinanceTemplateMediator : public AirPopInAbstractTemplateMediator {
public:
    void onRegister() override;
    void onRemove() override;

private:
    Ref<AirPopInFinanceTemplateView> view() const { return m_view.ref().as<AirPopInFinanceTemplateView>(); }
    void showCurrentOffer();
    void showNextOffer(FinanceEvent &event);

    Inject<AirPopInConflictManager> m_manager;
    Inject<FinanceModel> m_financeModel;
    Callback<> m_cancel;
};

} // namespace air
