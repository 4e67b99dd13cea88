#pragma once

#include "configurator/air/core/application/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/help/B2CControllerHelpElementViews.h"
#include "configurator/air/core/layers/AirApplicationViewController.h"
#include "configurator/air/core/layers/AirOffCanvasViewController.h"
#include "configurator/common/core/context/Modules.h"
#include "platform/mvc/CommandMap.h"

namespace b2c {

// What the showroom puts on the root view beside the layers.
class IB2CApplicationViewController : public virtual IAirApplicationViewController {
public:
    virtual Ref<IFooterModule> footer() const = 0; // the only one: each step takes it into its own view
    virtual bool headerCreated() const = 0;
    virtual void setHeaderCreated(bool created) = 0;
    virtual Ref<B2CControllerHelpElementViews> helpControllerViews() const = 0;
};

class B2CApplicationViewController : public AirApplicationViewController,
                                     public virtual IB2CApplicationViewController {
public:
    using AirApplicationViewController::AirApplicationViewController;

    // Adds the timeline and the footer, where the edition has them.
    void initialize() override;

    Ref<IFooterModule> footer() const override { return m_footer; }
    bool headerCreated() const override { return m_headerCreated; }
    void setHeaderCreated(bool created) override { m_headerCreated = created; }
    Ref<B2CControllerHelpElementViews> helpControllerViews() const override { return m_help; }

    void showOffCanvasLeft(const Ref<IDisplayObject> &content, double arrowPosition,
                           const Ref<MediatorMap> &mediatorMap, bool open) override;
    void showOffCanvasRight(const Ref<IDisplayObject> &content, double arrowPosition,
                            const Ref<MediatorMap> &mediatorMap, bool open) override;
    void closeOffCanvas() override { m_panels->closeOffCanvas(); }
    Signal<> closeOffCanvasSignal() const override { return m_panels->closeOffCanvasSignal(); }
    Signal<bool> onCompleteDisplayOffCanvas() const override {
        return m_panels->onCompleteDisplayOffCanvas();
    }
    Signal<bool> onCompleteCloseOffCanvas() const override { return m_panels->onCompleteCloseOffCanvas(); }
    Signal<> helpAllIsHidedSignal() const override { return m_help->allIsHidedSignal(); }

private:
    const Ref<AirOffCanvasViewController> m_panels =
        make<AirOffCanvasViewController>(offCanvasLayer(), topLayer(), applicationContainerLayer(),
                                         AirConfiguratorVarsSingleton::getInstance().scaleFactorAsset);
    const Ref<B2CControllerHelpElementViews> m_help = make<B2CControllerHelpElementViews>(topLayer());
    Ref<IFooterModule> m_footer;
    bool m_headerCreated = false;
};

// The help bubbles follow the events of HelpEvents.h.
void mapHelpCommands(CommandMap &moduleCommands);

} // namespace b2c
