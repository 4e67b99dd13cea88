#pragma once

#include "configurator/air/component/menu/AirMenuTypes.h"
#include "configurator/air/core/view/TouchSliderController.h"
#include "mortise/core/display/MortiseSprite.h"
#include "mortise/core/resources/BitmapAsset.h"

namespace air {

// The tab at the screen's edge that stands for a closed menu. It can be tapped or pulled.
class AirMenuPanelIndicator : public MortiseSprite, public virtual ISlidable {
public:
    explicit AirMenuPanelIndicator(const QString &orientation);

    void open(double seconds = 0.25, double delay = 0);
    void close(double seconds = 0.25, double delay = 0);

    void slideTo(double offset) override;
    void slideFailure() override { open(0.15); }
    void slideComplete() override { close(); }

    const Signal<> &clickedSignal() const { return m_clicked; }
    const Signal<> &closeCompleteSignal() const { return m_closeComplete; }
    const Ref<BitmapShadowAsset> &background() const { return m_tab; }

    // The side that touches the screen's edge.
    double x() const override { return MortiseSprite::x() + (m_isRight ? width() : 0); }
    void setX(double x) override { MortiseSprite::setX(x - (m_isRight ? width() : 0)); }

    void dispose() override;

private:
    double openPlace() const;
    double hiddenPlace() const { return m_isRight ? 2 * width() : -width(); }

    const bool m_isRight;
    const Ref<BitmapShadowAsset> m_tab;
    Signal<> m_clicked, m_closeComplete;
};

} // namespace air
