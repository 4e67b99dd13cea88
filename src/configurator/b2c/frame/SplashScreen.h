#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "platform/display/Stage.h"

namespace b2c {

// The picture that fills the window while the application starts. The first module slides in over it.
class SplashScreen : public virtual Object {
public:
    enum class ScaleMode { Zoom, Letterbox, Stretch, None };
    // Where a picture of that size lies on the stage: always around its middle.
    static QRect place(QSize picture, QSize stage, ScaleMode mode);

    // Off in most tests: there, whether the first module had to wait would depend on the server's speed.
    static inline bool checkWaitTime = true;

    explicit SplashScreen(const Ref<Stage> &stage);
    void created() override;

    const Ref<BitmapData> &picture() const { return m_picture; } // none where the package has none
    // Calls back when the picture has been seen for its minimum time: at once if it has. The last call
    // counts.
    void whenOver(const Callback<> &then);
    // The window may still change its size until the root view is initialized.
    void keepFilling(const Ref<IAirApplicationViewController> &view);

private:
    QImage draw() const;
    void resized();

    Weak<Stage> m_stage; // which holds the root view, and that holds this
    ScaleMode m_scaleMode = ScaleMode::None;
    double m_minimumDisplayTime = 1000; // milliseconds
    Ref<BitmapData> m_picture;
    double m_end = 0; // of that time
    Clock::CallToken m_whenOver;
    Weak<IAirApplicationViewController> m_view;
};

} // namespace b2c
