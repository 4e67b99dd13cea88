#pragma once

#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/core/view/AirViewLayer.h"
#include "configurator/air/popin/AirPopInControls.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"

namespace air {

// What a frame shows. It is built and filled first; on the stage it arranges itself and reports ready.
class ITemplatePopIn : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual void build(const std::optional<double> &width = {}, const std::optional<double> &height = {}) = 0;
    virtual void update(const Ref<AirPopInVO> &vo) = 0;
    virtual const Ref<AirPopInVO> &popinVo() const = 0;
    virtual void arrange() = 0;
    virtual void pressButton(bool main) = 0; // as a tap does: the one that confirms, or the other

    virtual Signal<> readySignal() const = 0;
    virtual Signal<> confirmSignal() const = 0; // a CONFIRM button was pressed; the closing follows
    virtual Signal<> closeSignal() const = 0;   // asks the frame to close
    virtual Signal<> renderSignal() const = 0;  // its size may have changed

    virtual void onAnimationPopinInComplete() = 0;
    virtual void onAnimationPopinOutStart() = 0;
};

// The kinds, by which the class registry knows them.
class IPopInAlertTemplateView : public virtual ITemplatePopIn {};
class IPopInCustomTemplateView : public virtual ITemplatePopIn {};

// A title, a body that scrolls when it is too high, and a row of buttons.
class AirPopInAbstractTemplateView : public AirConfiguratorView, public virtual ITemplatePopIn {
public:
    void build(const std::optional<double> &width, const std::optional<double> &height) override;
    void update(const Ref<AirPopInVO> &vo) override;
    const Ref<AirPopInVO> &popinVo() const override { return m_popinVo; }
    void arrange() override;
    void pressButton(bool main) override { m_controls->press(main); }

    Signal<> readySignal() const override { return m_ready; }
    Signal<> confirmSignal() const override { return m_confirm; }
    Signal<> closeSignal() const override { return m_close; }
    Signal<> renderSignal() const override { return m_content->renderSignal(); }
    void onAnimationPopinInComplete() override;
    void onAnimationPopinOutStart() override {}

    // The laid-out size: what scrolls or waits beside it does not count.
    double width() const override { return m_contentWidth; }
    double height() const override { return m_contentHeight; }

    void dispose() override;

protected:
    explicit AirPopInAbstractTemplateView(double maximumBodyHeight)
        : m_maximumBodyHeight(maximumBodyHeight) {}

    void updateHeight(double contentHeight); // the body becomes as high as its content, up to the maximum
    double contentWidth() const { return m_contentWidth; }
    const Ref<AirViewLayer> &viewLayer() const { return m_viewLayer; } // for the subclass's content

private:
    void controlPressed(const QString &type);
    void placeControls();

    Ref<AirPopInVO> m_popinVo;
    Ref<AirConfiguratorText> m_title;
    Ref<AirViewLayer> m_viewLayer;
    Ref<IAirScrollable> m_content;
    Ref<IAirTouchScrollBar> m_scrollBar;
    Ref<AirPopInControls> m_controls;
    Signal<> m_ready, m_confirm, m_close;
    double m_contentWidth = 0, m_contentHeight = 0;
    double m_maximumBodyHeight;
};

// Arranges a template when it is on the stage, and closes it when it or all pop-ins are asked to close.
class AirPopInAbstractTemplateMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;
    void onRemove() override;

protected:
    virtual void confirmActionHandler() {}
    virtual void closeActionHandler() {}

    Inject<ITemplatePopIn> m_view;

private:
    bool isOnFinance() const;
    Inject<IAirBrowseModel> m_browseModel;
};

// A message with its buttons.
class AirPopInAlertTemplateView : public AirPopInAbstractTemplateView, public IPopInAlertTemplateView {
public:
    AirPopInAlertTemplateView();
    void build(const std::optional<double> &width, const std::optional<double> &height) override;
    void update(const Ref<AirPopInVO> &vo) override;

private:
    Ref<AirConfiguratorText> m_text;
};

// A view that another module made.
class AirPopInCustomTemplateView : public AirPopInAbstractTemplateView, public IPopInCustomTemplateView {
public:
    AirPopInCustomTemplateView();
    void build(const std::optional<double> &width, const std::optional<double> &height) override;
    void update(const Ref<AirPopInVO> &vo) override;
    void onAnimationPopinInComplete() override;
    void onAnimationPopinOutStart() override;
    void dispose() override;
};

} // namespace air
