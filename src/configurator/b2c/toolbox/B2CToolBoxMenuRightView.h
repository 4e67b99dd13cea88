#pragma once

#include "configurator/air/component/menu/AirMenuPanelItem.h"
#include "configurator/air/component/menu/AirMenuVisualizationSlider.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/core/view/AirViewLayer.h"
#include "configurator/b2c/toolbox/ToolBoxConstants.h"

namespace b2c {

// Turns the scenery on and off. Its face shows what a tap would bring.
class B2CToolBoxMenuItemDecor : public MortiseSprite {
public:
    B2CToolBoxMenuItemDecor(double side, QRgb background, QRgb activeColor, QRgb iconColor);

    bool decorEnabled() const { return m_itemNoDecor->isVisible(); }
    void setDecorEnabled(bool enabled);

    Signal<> clickSignal;

private:
    Ref<AirMenuPanelItem> m_itemDecor, m_itemNoDecor;
};

// The column under the timeline's tab: outside or inside, and the scenery. Nothing shows until it opens.
class B2CToolBoxMenuRightView : public AirConfiguratorView {
public:
    static double side() { return PageFrame::menuSide(); }
    static double gap() { return byDensity(10); }
    static double top() { return PageFrame::menusTop() + side() + gap(); }
    static double middleOfDecor() { return top() + 2.5 * side() + gap(); }

    B2CToolBoxMenuRightView(bool isExterior, bool decorEnabled);

    void open() { m_slide->slideIn(false, ToolBoxMenuLook::SLIDE_SECONDS); }
    void close() { m_slide->slideOut(false, ToolBoxMenuLook::SLIDE_SECONDS); }

    double width() const override { return side(); }
    double height() const override { return side(); }
    void dispose() override;

    const Ref<AirMenuVisualizationSlider> toggleView;
    const Ref<B2CToolBoxMenuItemDecor> toggleDecor;

private:
    const Ref<AirViewLayer> m_container = make<AirViewLayer>();
    const Ref<MenuSlide> m_slide = make<MenuSlide>(this, m_container);
};

} // namespace b2c
