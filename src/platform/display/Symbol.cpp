/*
 * Builds display objects from a drawing and steps through its frames. build() makes a child for
 * each unframed part and reserves holders for framed ones, which showFrame() fills, creating a
 * frame's content the first time it shows. Playing needs both m_playing and a stage, and the clock
 * token is held only while both are there.
 */
#include "platform/display/Symbol.h"

#include "platform/display/SymbolDrawing.h"
#include "platform/display/TextField.h"

namespace platform {

static Ref<Shape> makeShape(const std::vector<SymbolShape> &shapes) {
    auto object = make<Shape>();
    Graphics &graphics = object->graphics();
    for (const SymbolShape &shape : shapes) {
        // One Graphics takes the shapes in turn, so a shape without a stroke resets the line style
        // left by the one before.
        if (shape.stroke)
            graphics.lineStyle(shape.strokeWidth, shape.stroke->rgb(), shape.stroke->alphaF(), true,
                               shape.cap, shape.join);
        else
            graphics.lineStyle();
        if (shape.gradient)
            graphics.beginGradientFill(*shape.gradient);
        else if (shape.fill)
            graphics.beginFill(shape.fill->rgb(), shape.fill->alphaF());
        graphics.drawPath(shape.path);
        graphics.endFill();
    }
    return object;
}

static Ref<TextField> makeText(const TextFormat &format) {
    auto field = make<TextField>();
    field->setDefaultTextFormat(format);
    field->setAutoSize(format.align == TextAlign::Center  ? TextField::AutoSize::Center
                       : format.align == TextAlign::Right ? TextField::AutoSize::Right
                                                          : TextField::AutoSize::Left);
    return field;
}

void Symbol::build(const Drawing &drawing) {
    bool inFrames = false;
    for (const SymbolPart &part : drawing->children) {
        // Shares ownership of the whole drawing while pointing at one part, so the tree lives on
        // as long as a frame layer keeps this.
        const Drawing own(drawing, &part);
        if (part.frame > 0) {
            // Framed parts that follow each other share a holder, and an unframed one between them
            // ends it, which keeps the stacking order: frames 1, 2, none, 1 make two holders.
            if (!inFrames) {
                m_frameLayers.push_back({make<Sprite>(), {}});
                addChild(m_frameLayers.back().holder);
            }
            m_frameLayers.back().contents.push_back({own, {}});
            m_totalFrames = std::max(m_totalFrames, part.frame);
        } else if (part.kind == SymbolPart::Kind::Clip) {
            auto clip = make<Symbol>();
            clip->build(own);
            addPart(clip, part, *this);
        } else if (part.kind == SymbolPart::Kind::Text) {
            addPart(makeText(part.format), part, *this);
        } else {
            addPart(makeShape(part.shapes), part, *this);
        }
        inFrames = part.frame > 0;
    }
    showFrame(1);
    if (drawing->plays) play();
}

void Symbol::addPart(const Ref<DisplayObject> &object, const SymbolPart &drawing, Sprite &parent) {
    object->setMatrix(drawing.matrix);
    object->setAlpha(drawing.alpha);
    if (!drawing.name.isEmpty()) {
        object->setName(drawing.name);
        m_parts.insert(drawing.name, object);
    }
    parent.addChild(object);
}

void Symbol::showFrame(int frame) {
    m_currentFrame = std::clamp(frame, 1, m_totalFrames);
    for (FrameLayer &layer : m_frameLayers) {
        layer.holder->removeChildren();
        for (auto &[drawing, content] : layer.contents) {
            if (drawing->frame != m_currentFrame) continue;
            if (content) {
                // Content made earlier comes back as it was left, moved parts included.
                layer.holder->addChild(content);
                continue;
            }
            content = make<Symbol>();
            content->build(drawing);
            addPart(content, *drawing, *layer.holder);
            // A frame's named parts are also entered here, so part() on this symbol finds them; a
            // later one replaces an earlier one of the same name.
            for (auto part = content->m_parts.cbegin(); part != content->m_parts.cend(); ++part)
                m_parts.insert(part.key(), part.value());
        }
    }
}

void Symbol::gotoAndStop(int frame) {
    stop();
    showFrame(frame);
}

void Symbol::play() {
    m_playing = m_totalFrames > 1;
    // Off the stage this starts no clock; stageChanged() does so later.
    tick(static_cast<bool>(stage()));
}

void Symbol::stop() {
    m_playing = false;
    m_tick = nullptr;
}

void Symbol::stageChanged(Stage *stage) {
    Sprite::stageChanged(stage);
    tick(stage != nullptr);
}

void Symbol::tick(bool onStage) {
    if (!m_playing || !onStage)
        m_tick = nullptr;
    else if (!m_tick)
        m_tick = Clock::everyFrame(Handler{this, &Symbol::advance});
}

} // namespace platform
