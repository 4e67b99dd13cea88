#pragma once

#include "configurator/common/core/context/Modules.h"
#include "mortise/core/display/MortiseSprite.h"

namespace air {

// The base of every module and of most screens inside modules. A child that is already inside, at any depth,
// stays where it is when it is added again.
class AirConfiguratorView : public MortiseSprite, public virtual IConfiguratorView {
public:
    AirConfiguratorView();

    bool isReady() const override { return m_isReady; }
    void setReady(bool ready) override { m_isReady = ready; }
    void resize() override {}

    // Hooks for views that come and go with an animation. Here both are done at once, and both leave the view
    // visible: who wants it gone takes it away in the callback.
    virtual void show(double seconds = 0.3, double delay = 0, const Callback<> &callback = {});
    virtual void hide(double seconds = 0.3, double delay = 0, const Callback<> &callback = {});

    using MortiseSprite::addChild;
    Ref<IDisplayObject> addChild(const Ref<IDisplayObject> &child) override;

    void dispose() override;

protected:
    virtual void addedToStage() {} // for the first time

private:
    void entered();
    bool m_isReady = false;
};

} // namespace air
