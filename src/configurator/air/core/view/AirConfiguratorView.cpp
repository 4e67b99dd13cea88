/*
 * Gives views their shared life cycle: a single notice on entering the stage, show and hide that
 * finish at once, and an end that stops their animations.
 */
#include "configurator/air/core/view/AirConfiguratorView.h"

#include "platform/display/DisplayEvents.h"
#include "platform/motion/Tween.h"

namespace air {

AirConfiguratorView::AirConfiguratorView() {
    addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &AirConfiguratorView::entered});
}

void AirConfiguratorView::entered() {
    // Removing the listener first keeps addedToStage() to one call, even when the view is taken
    // away and added again.
    removeEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &AirConfiguratorView::entered});
    addedToStage();
}

Ref<IDisplayObject> AirConfiguratorView::addChild(const Ref<IDisplayObject> &child) {
    return contains(child) ? child : MortiseSprite::addChild(child);
}

void AirConfiguratorView::show(double, double, const Callback<> &callback) {
    setVisible(true);
    callback();
}

void AirConfiguratorView::hide(double, double, const Callback<> &callback) { callback(); }

void AirConfiguratorView::dispose() {
    // Tweens go first, so that none still moves a disposed view.
    Tween::killAll(this);
    MortiseSprite::dispose();
}

} // namespace air
