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
    // Parts inside a frame exist once the frame has been shown. getChildByName() finds only what is still a
    // child.
    template <class T = Symbol> Ref<T> part(const QString &name) const {
        return m_parts.value(name).template as<T>();
    }

    int totalFrames() const { return m_totalFrames; }
    int currentFrame() const { return m_currentFrame; }
    void gotoAndStop(int frame); // the nearest one there is
    void play(); // one frame for each of the clock's, round and round, while it is on the stage
    void stop();
    bool isPlaying() const { return m_playing; }

protected:
    void stageChanged(Stage *stage) override;

private:
    friend class SymbolLibrary;
    using Drawing = std::shared_ptr<const SymbolPart>;

    // Where frames lie among the other children: it holds what the current one shows.
    struct FrameLayer {
        Ref<Sprite> holder;
        std::vector<std::pair<Drawing, Ref<Symbol>>> contents; // made when first shown
    };

    void build(const Drawing &drawing);
    void addPart(const Ref<DisplayObject> &object, const SymbolPart &drawing, Sprite &parent);
    void showFrame(int frame);
    void advance() { showFrame(m_currentFrame % m_totalFrames + 1); }
    void tick(bool onStage);

    QHash<QString, Ref<IDisplayObject>> m_parts;
    std::vector<FrameLayer> m_frameLayers;
    int m_totalFrames = 1, m_currentFrame = 1;
    bool m_playing = false;
    Clock::Token m_tick;
};

} // namespace platform
