#pragma once

#include "platform/display/Stage.h"
#include "platform/input/InputTranslator.h"

namespace support {

// A stage without a window, with a pointer and a finger. It takes the clock over: time moves by frames()
// alone.
class Screen {
public:
    explicit Screen(QSize size = {400, 300});

    static constexpr int SEEN = 28; // frames: AIM_TIME, and the few until a thing shows
    void tap(QPointF point);        // after what a person needs to see the thing
    void tapBeside(QPointF point);  // a question, which a person reads first
    void quickTap(QPointF point);
    void twice(QPointF point); // a double tap
    void press(QPointF point) { input->press(point); }
    void move(QPointF point) { input->move(point); }
    void release(QPointF point) { input->release(point); }
    void drag(QPointF from, QPointF to, int steps = 5); // a step each frame
    void frames(int count = 1);

    // What a window would show: only what changed is painted again.
    const QImage &picture();
    QRgb pixel(int x, int y) { return picture().pixel(x, y); }
    QImage paintedAnew(); // the same, from nothing

    // Keeps the picture as <name>.png in the folder that the variable SCREENS names, if it does.
    void save(const QString &name);

    platform::Ref<platform::Stage> stage;
    platform::Ref<platform::InputTranslator> input;

private:
    QImage m_surface;
};

// How many pixels look different. Smooth edges depend a little on where painting began: a few don't count.
int differing(const QImage &a, const QImage &b);

} // namespace support
