#pragma once

#include <QRegion>

#include "platform/core/Clock.h"
#include "platform/display/DisplayObjectContainer.h"

namespace platform {

// The root of what is on the screen. It works with and without a window: paint() draws it into any picture.
class Stage : public DisplayObjectContainer {
public:
    enum class DisplayState { Normal, FullScreen, FullScreenInteractive };

    explicit Stage(QSize size = {1024, 768});
    ~Stage() override;

    QSize size() const { return m_size; }
    int stageWidth() const { return m_size.width(); }
    int stageHeight() const { return m_size.height(); }
    QSize fullScreenSize() const { return m_fullScreenSize; }
    void resize(QSize size); // tells StageEvent::RESIZE
    void setFullScreenSize(QSize size) { m_fullScreenSize = size; }

    QRgb color() const { return m_color; }
    void setColor(QRgb color);

    // Answered with StageEvent::FULL_SCREEN once it is reached, also when it was so before or no window is
    // there.
    DisplayState displayState() const { return m_displayState; }
    void setDisplayState(DisplayState state);
    QString orientation() const { return m_orientation; }
    void setOrientation(const QString &orientation);

    // The focus: a text field's caret, or any object that holds it to lock out other gestures. It is given up
    // when its holder leaves the stage.
    Ref<IDisplayObject> focus() const { return m_focus; }
    void setFocus(const Ref<IDisplayObject> &object);

    static constexpr double frameRate() { return 60; }

    // Asks for one StageEvent::RENDER before the next paint, sent to all who listen.
    void requestRender();

    QPointF pointer() const { return m_pointer; }
    void setPointer(QPointF point); // takes along what is dragged
    // The innermost object that takes input at this place: the stage itself where nothing else does.
    Ref<DisplayObjectContainer> objectAt(QPointF point);

    // What changed since the last paint. Painting draws this region and no more; a full region draws
    // everything. Both tell a requested render notice first.
    QRegion dirty();
    void paint(QImage &surface, const QRegion &region);

    // For the window that shows the stage: told when the stage stops being clean, and when a display state is
    // wanted, which it answers with displayStateReached().
    void setWindow(const Callback<> &stageDirty, const Callback<> &displayStateWanted);
    void displayStateReached(DisplayState state);

private:
    friend class DisplayObject;
    friend class DisplayObjectContainer;
    friend class Sprite;

    void noteChange();                 // something that shows looks different now
    void letGo(DisplayObject &object); // it leaves: its focus, its drag, and the place where it was
    void tellRender();
    QSize m_size, m_fullScreenSize;
    QRgb m_color = 0xFFFFFFFF;
    DisplayState m_displayState = DisplayState::Normal;
    QString m_orientation = u"default"_s;
    Ref<IDisplayObject> m_focus;
    QPointF m_pointer;
    Callback<> m_stageDirty, m_displayStateWanted;
    Clock::CallToken m_stateCall;
    Clock::Token m_renderTick; // while a render notice is asked for

    QRegion m_region; // to paint again
    bool m_noted = false;

    struct Drag {
        Weak<DisplayObject> sprite;
        QPointF grip; // where the pointer holds it, from its origin
        std::optional<QRectF> bounds;
    } m_drag;
};

} // namespace platform
