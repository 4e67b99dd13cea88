#include <gtest/gtest.h>

#include "platform/display/Bitmap.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Sprite.h"
#include "support/Errors.h"
#include "support/Screen.h"

using namespace platform;
using support::Screen;

namespace {

Ref<Sprite> box(double width, double height, QRgb color = 0x336699) {
    auto sprite = make<Sprite>();
    sprite->graphics().beginFill(color);
    sprite->graphics().drawRect(0, 0, width, height);
    return sprite;
}

struct Notes : public Object {
    QStringList lines;
    void note(Event &event) {
        const auto target = event.target().as<IDisplayObject>();
        const auto current = event.currentTarget().as<IDisplayObject>();
        lines << event.type() + ":" + target->name() + "@" + current->name();
    }
    QString take() { return std::exchange(lines, {}).join(' '); }
};

} // namespace

TEST(DisplayTree, a_child_has_one_parent_and_comes_to_the_top) {
    const auto a = make<Sprite>(), b = make<Sprite>(), one = make<Sprite>(), two = make<Sprite>();
    a->addChild(one);
    a->addChild(two);
    a->addChild(one);
    EXPECT_EQ(a->getChildIndex(one), 1);
    b->addChild(one);
    EXPECT_EQ(a->numChildren(), 1);
    EXPECT_EQ(one->parent(), b);
    EXPECT_TRUE(b->contains(one));
    EXPECT_THROW(a->removeChild(one), Error);
    EXPECT_THROW(one->addChild(b), Error);
    a->addChildAt(one, 0);
    EXPECT_EQ(a->getChildIndex(one), 0);
}

TEST(DisplayTree, entering_and_leaving_the_stage_is_told_inside_the_call) {
    Screen screen;
    screen.stage->setName("stage");
    const auto module = make<Sprite>(), part = make<Sprite>();
    module->setName("module");
    part->setName("part");
    module->addChild(part);
    const auto notes = make<Notes>();
    for (const QString &type : {StageEvent::ADDED_TO_STAGE, StageEvent::REMOVED_FROM_STAGE}) {
        screen.stage->addEventListener(type, Handler{notes, &Notes::note}, true);
        module->addEventListener(type, Handler{notes, &Notes::note});
    }
    screen.stage->addChild(module);
    EXPECT_EQ(notes->take(), "addedToStage:module@stage addedToStage:module@module addedToStage:part@stage");
    EXPECT_EQ(part->stage(), screen.stage);

    const auto other = make<Sprite>();
    other->setName("other");
    screen.stage->addChild(other);
    notes->take();
    other->addChild(module); // to another parent: it leaves and comes
    EXPECT_EQ(notes->take(), "removedFromStage:module@stage removedFromStage:module@module "
                             "removedFromStage:part@stage addedToStage:module@stage "
                             "addedToStage:module@module addedToStage:part@stage");
}

TEST(DisplayTree, size_is_written_from_the_unscaled_content) {
    const auto holder = make<Sprite>();
    const auto bar = box(50, 10);
    holder->addChild(bar);
    bar->setWidth(0);
    EXPECT_EQ(bar->width(), 0);
    bar->setWidth(200);
    EXPECT_EQ(bar->scaleX(), 4);
    bar->setX(20);
    bar->setVisible(false);
    bar->setAlpha(0);
    EXPECT_EQ(holder->getBounds(), QRectF(20, 0, 200, 10));

    bar->setScrollRect(QRectF(10, 0, 20, 5)); // a clipped child measures what the clip leaves
    EXPECT_EQ(holder->getBounds(), QRectF(20, 0, 80, 5));
}
