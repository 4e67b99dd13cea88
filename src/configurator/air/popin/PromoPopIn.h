#pragma once

#include "configurator/air/component/price/IAirPromotion.h"
#include "configurator/air/popin/PopInTemplate.h"

namespace air {

// A promotion explained: its price, framed with the discount where that may be named, and its terms.
class AirPopInPromoTemplateView : public AirPopInAbstractTemplateView {
public:
    AirPopInPromoTemplateView();
    void build(const std::optional<double> &width, const std::optional<double> &height) override;

    void setText(const QString &markup) { m_text->changeText(markup); }
    void setPromo(const AirPopInPromoVO &promotion, QRgb valueColor, QRgb labelColor);
    void setPrice(const QString &markup); // in place of the promotion's block
    void setLegal(const QString &markup) { m_legal->changeText(markup); }
    void layout();

private:
    const Ref<AirConfiguratorText> m_text = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_legal = make<AirConfiguratorText>(nullptr, true);
    Ref<IDisplayObject> m_price; // the block, or the plain text
};
using IPopInPromoTemplateView = AirPopInPromoTemplateView;

class AirPopInShowPromoCommand : public Command {
public:
    void execute() override;

private:
    Inject<AirPopInEvent> m_event;
};

} // namespace air
