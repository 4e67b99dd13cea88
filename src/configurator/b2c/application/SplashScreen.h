#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "platform/display/Stage.h"

namespace b2c {

// The picture that fills the window while the application starts. The first module slides in over it.
class SplashScreen : public virtual Object {
public:
    explicit SplashScreen(const Ref<Stage> &stage);

    const Ref<BitmapData> &picture() const { return m_picture; }
    // The window may still change its size until the root view is initialized.
    void keepFilling(const Ref<IAirApplicationViewController> &view);

private:
    void resized();

    Ref<Stage> m_stage;
    Ref<BitmapData> m_picture;
    Weak<IAirApplicationViewController> m_view;
};

} // namespace b2c
