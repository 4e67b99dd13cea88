#pragma once

#include "platform/core/Clock.h"
#include "platform/display/Sprite.h"

namespace platform {

struct SymbolPart;

// One instance of a drawing: a container whose named parts, places and layers are the drawing's. It can have
// frames, numbered from 1, of which one shows at a time.
class Symbol : public Sprite {
public:
    // A named part, wherever it has been moved to since; empty when there is none of that name and type.
    // Parts of a frame come with the frame. getChildByName() sees only what is still a child.
    template <class T = Symbol> Ref<T> part(const QString &name) const {
        return m_parts.value(name).template as<T>();
    }

    int totalFrames() const { return m_totalFrames; }
    int currentFrame() const { return m_currentFrame; }
    void gotoAndStop(int frame); // the nearest one there is
    void gotoAndPlay(int frame);
    void play(); // one frame of the clock each, round and round, while it is on the stage
    void stop();
    bool isPlaying() const { return m_playing; }

protected:
    void stageChanged(Stage *stage) override;

private:
    friend class SymbolLibrary;
    void build(const SymbolPart &drawing);
    void showFrame(int frame);
    void runWhenPlaying();

    // Where frames lie among the other children: a layer that holds the current frame's content.
    struct Layer {
        Ref<Sprite> holder;
        QList<std::pair<int, Ref<Symbol>>> contents; // frame and what it shows
    };

    QHash<QString, Ref<IDisplayObject>> m_parts;
    std::vector<Layer> m_layers;
    int m_totalFrames = 1, m_currentFrame = 1;
    bool m_playing = false;
    Clock::Token m_tick;
};

} // namespace platform
