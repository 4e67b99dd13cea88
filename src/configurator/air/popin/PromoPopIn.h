#pragma once

#include "configurator/air/component/price/IAirPromotion.h"
#include "configurator/air/popin/PopInTemplate.h"

namespace air {

// A promotion explained: its price, framed with the discount where that may be named, and its terms.
class IPopInPromoTemplateView : public virtual ITemplatePopIn {
public:
    virtual void setText(const QString &markup) = 0;
    virtual void setPromo(const AirPopInPromoVO &promotion, QRgb valueColor, QRgb labelColor) = 0;
    virtual void setPrice(const QString &markup) = 0; // in place of the promotion's block
    virtual void setLegal(const QString &markup) = 0;
    virtual void layout() = 0;
};

class AirPopInPromoTemplateView : public AirPopInAbstractTemplateView, public IPopInPromoTemplateView {
public:
    AirPopInPromoTemplateView();
    void build(const std::optional<double> &width, const std::optional<double> &height) override;

    void setText(const QString &markup) override { m_text->changeText(markup); }
    void setPromo(const AirPopInPromoVO &promotion, QRgb valueColor, QRgb labelColor) override;
    void setPrice(const QString &markup) override;
    void setLegal(const QString &markup) override { m_legal->changeText(markup); }
    void layout() override;

private:
    const Ref<AirConfiguratorText> m_text = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_legal = make<AirConfiguratorText>(nullptr, true);
    Ref<IDisplayObject> m_price; // the block, or the plain text
};

class AirPopInShowPromoCommand : public Command {
public:
    void execute() override;

private:
    Inject<AirPopInEvent> m_event;
};

} // namespace air
