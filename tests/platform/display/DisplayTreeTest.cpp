/*
 * Checks the tree of display objects: parents and children, the notices sent when a subtree enters
 * or leaves the stage, sizes and places, and when the stage wants to be painted. The tests hang a
 * few sprites under the stage of a Screen, change them and read back the result; frames pass and
 * pictures are painted only when a test asks for them. Since notices are sent inside the calls
 * that cause them, listeners can change the tree in the middle of such a call, and this is tested
 * too.
 */
#include <gtest/gtest.h>

#include "platform/display/Bitmap.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Sprite.h"
#include "support/Memory.h"
#include "support/Screen.h"

using namespace platform;
using support::Screen;

namespace {

// The rectangle starts at the sprite's own origin, so the unscaled content measures exactly width
// by height.
Ref<Sprite> box(double width, double height, QRgb color = 0x336699) {
    auto sprite = make<Sprite>();
    sprite->graphics().beginFill(color);
    sprite->graphics().drawRect(0, 0, width, height);
    return sprite;
}

// Writes each event as type:target@current, which shows whom it is about and also who heard it.
struct Notes : public Object {
    QStringList lines;
    void note(Event &event) {
        const auto target = event.target().as<IDisplayObject>();
        const auto current = event.currentTarget().as<IDisplayObject>();
        lines << event.type() + ":" + target->name() + "@" + current->name();
    }
    // Empties the list as well, so each call gives only what came since the one before.
    QString take() { return std::exchange(lines, {}).join(' '); }
};

} // namespace

TEST(DisplayTree, a_child_has_one_parent_and_comes_to_the_top) {
    const auto a = make<Sprite>(), b = make<Sprite>(), one = make<Sprite>(), two = make<Sprite>();
    a->addChild(one);
    a->addChild(two);
    // Adding a child again moves it to the end: one, two becomes two, one.
    a->addChild(one);
    EXPECT_EQ(a->getChildIndex(one), 1);
    b->addChild(one);
    EXPECT_EQ(a->numChildren(), 1);
    EXPECT_EQ(one->parent(), b);
    EXPECT_TRUE(b->contains(one));
    // By now it belongs to b, so a can't remove it. The next line would make a circle, as b
    // contains it.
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
        // The stage listens in the capture phase and so hears of its descendants. The module
        // listens without it and hears only of itself, which is why part@module never appears
        // below.
        screen.stage->addEventListener(type, Handler{notes, &Notes::note}, true);
        module->addEventListener(type, Handler{notes, &Notes::note});
    }
    screen.stage->addChild(module);
    EXPECT_EQ(notes->take(), "addedToStage:module@stage addedToStage:module@module addedToStage:part@stage");
    EXPECT_EQ(part->stage(), screen.stage);

    const auto other = make<Sprite>();
    other->setName("other");
    screen.stage->addChild(other);
    // Drops the notice about "other" itself.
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
    // At width 0 the scale is 0 too, so the next width can't be worked out from the current one.
    // It comes from the content: 200 / 50 = 4.
    bar->setWidth(0);
    EXPECT_EQ(bar->width(), 0);
    bar->setWidth(200);
    EXPECT_EQ(bar->scaleX(), 4);
    bar->setX(20);
    bar->setVisible(false);
    bar->setAlpha(0);
    // Neither being hidden nor an alpha of 0 takes a child out of the bounds.
    EXPECT_EQ(holder->getBounds(), QRectF(20, 0, 200, 10));

    bar->setScrollRect(QRectF(10, 0, 20, 5)); // a clipped child measures what the clip leaves
    // The clip is scaled with its object: 20 * 4 = 80 wide, and 5 high.
    EXPECT_EQ(holder->getBounds(), QRectF(20, 0, 80, 5));
}

TEST(DisplayTree, listeners_of_the_notices_may_move_the_object) {
    Screen screen;
    const auto first = make<Sprite>(), second = make<Sprite>(), module = make<Sprite>(),
               part = make<Sprite>();
    screen.stage->addChild(first);
    screen.stage->addChild(second);
    module->setName("module");
    part->setName("part");
    module->addChild(part);
    const auto notes = make<Notes>();
    for (const QString &type : {StageEvent::ADDED_TO_STAGE, StageEvent::REMOVED_FROM_STAGE})
        part->addEventListener(type, Handler{notes, &Notes::note});

    // Taken off again by the first who hears of it: the rest of the subtree never was on the stage.
    const EventHandler off = Handler{first, [&] { first->removeChild(module); }};
    module->addEventListener(StageEvent::ADDED_TO_STAGE, off);
    first->addChild(module);
    // The module hears of it before the part does, and by then both are off the stage again. So
    // the part is told neither that it came nor that it left.
    EXPECT_EQ(notes->take(), "");
    EXPECT_FALSE(module->parent());
    // Otherwise the next addChild would be undone as well.
    module->removeEventListener(StageEvent::ADDED_TO_STAGE, off);

    // Put elsewhere while it is being removed: there it stays.
    first->addChild(module);
    notes->take();
    module->addEventListener(StageEvent::REMOVED, Handler{second, [&] { second->addChild(module); }});
    first->removeChild(module);
    // removeChild must not clear the parent that the listener has set in the meantime.
    EXPECT_EQ(module->parent(), second);
    EXPECT_EQ(notes->take(), "removedFromStage:part@part addedToStage:part@part");
    EXPECT_EQ(first->numChildren(), 0);
}

TEST(DisplayTree, places_convert_through_turns_scales_and_scroll_windows) {
    Screen screen;
    const auto page = make<Sprite>(), list = make<Sprite>();
    const auto row = box(10, 10);
    screen.stage->addChild(page);
    page->addChild(list);
    list->addChild(row);
    page->setX(100);
    page->setScaleX(2);
    page->setScaleY(2);
    list->setScrollRect(QRectF(0, 40, 50, 50));
    row->setY(45);
    // The window starts at 40, so the row shows at 45 - 40 = 5 within the list. Doubled by the
    // page that is 10, and x is the page's 100. The way back gives 10 / 2 + 40 = 45.
    EXPECT_EQ(row->localToGlobal({0, 0}), QPointF(100, 10));
    EXPECT_EQ(list->globalToLocal({100, 10}), QPointF(0, 45));
    EXPECT_EQ(row->getBounds(screen.stage), QRectF(100, 10, 20, 20));
    row->setRotation(270);
    EXPECT_EQ(row->rotation(), -90);
    // A turn by -90 about the row's origin puts its square above that point, from 45 - 10 = 35 to
    // 45. The scroll window doesn't count in the list's own coordinates.
    EXPECT_EQ(row->getBounds(list), QRectF(0, 35, 10, 10));
}

TEST(DisplayTree, frames_are_told_while_somebody_listens) {
    Screen screen;
    const auto sprite = make<Sprite>(); // not even on the stage
    int frames = 0, renders = 0;
    // Kept in a variable because the same handler is needed to remove it again.
    const EventHandler count = Handler{sprite, [&] { ++frames; }};
    sprite->addEventListener(StageEvent::ENTER_FRAME, count);
    screen.frames(3);
    sprite->removeEventListener(StageEvent::ENTER_FRAME, count);
    screen.frames(3);
    EXPECT_EQ(frames, 3);

    sprite->addEventListener(StageEvent::RENDER, Handler{sprite, [&] { ++renders; }});
    screen.stage->addChild(sprite);
    screen.frames(2);
    EXPECT_EQ(renders, 0); // only on request
    screen.stage->requestRender();
    // Two requests before a frame lead to one notice.
    screen.stage->requestRender();
    screen.frames(2); // no window paints
    EXPECT_EQ(renders, 1);
    screen.stage->requestRender();
    screen.picture(); // before the paint, not after it
    EXPECT_EQ(renders, 2);
    screen.frames(2);
    EXPECT_EQ(renders, 2);
}

TEST(DisplayTree, nothing_happens_on_an_idle_screen) {
    Screen screen;
    const auto page = box(50, 50), spinner = box(10, 10);
    page->addChild(spinner);
    screen.stage->addChild(page);
    page->setVisible(false);
    // Paints once, so that nothing is left to paint when the counting starts.
    screen.picture();
    int wakes = 0;
    screen.stage->setWindow(Handler{page, [&] { ++wakes; }}, {});
    spinner->setRotation(30); // turns where nobody sees it
    page->setX(page->x());
    EXPECT_EQ(wakes, 0);
    EXPECT_TRUE(screen.stage->dirty().isEmpty());
    page->setVisible(true);
    spinner->setRotation(60);
    // Two changes without a paint between them wake the window once.
    EXPECT_EQ(wakes, 1);
    screen.picture();
    page->setX(-500);
    // This paint clears the place that the page has left. After it the page lies wholly outside,
    // before and after the next move.
    screen.picture();
    page->setX(-600); // changes nothing that shows
    EXPECT_TRUE(screen.stage->dirty().isEmpty());
    wakes = 0;
    page->setX(0);
    EXPECT_EQ(wakes, 1);
}

TEST(DisplayTree, the_focus_is_given_up_with_the_stage) {
    Screen screen;
    const auto page = make<Sprite>(), field = make<Sprite>();
    page->addChild(field);
    screen.stage->setFocus(field);
    EXPECT_FALSE(screen.stage->focus()); // it is not there yet
    screen.stage->addChild(page);
    screen.stage->setFocus(field);
    EXPECT_EQ(screen.stage->focus(), field);
    screen.stage->removeChild(page);
    EXPECT_FALSE(screen.stage->focus());
}

// A page with everything that registers somewhere: listeners, shared pixels, masks, filters, focus.
TEST(DisplayTree, a_module_opened_a_thousand_times_leaves_nothing) {
    Screen screen({200, 100});
    // Made once and shown by every page, so it outlives them. A bitmap that stayed registered with
    // it would show up in the count below.
    const auto white = make<BitmapData>(1, 1, false);
    const auto open = [&] {
        const auto module = box(100, 50), button = box(20, 10), mask = box(10, 10);
        module->addChild(make<Bitmap>(white));
        module->addChild(button);
        module->addChild(mask);
        button->setMask(mask);
        button->setFilters({DropShadow{}});
        // Each of the two has a handler that names the other. If handlers kept their objects
        // alive, neither would ever be freed.
        button->addEventListener(StageEvent::ENTER_FRAME, Handler{module, [] {}});
        module->addEventListener(StageEvent::RENDER, Handler{button, [] {}});
        screen.stage->addChild(module);
        screen.stage->setFocus(button);
        screen.tap({5, 5});
        screen.picture();
        screen.stage->removeChild(module);
        // The references in this function end with the return, so the weak one tells whether
        // anything else still holds the module.
        return Weak<Sprite>(module);
    };
    // Lets caches and pools grow to their usual size before the memory is measured.
    for (int i = 0; i < 50; ++i) open();
    const size_t before = support::allocatedBytes();
    for (int i = 0; i < 1000; ++i) ASSERT_TRUE(open().expired());
    // 4096 bytes over 1000 pages leave room for about 4 bytes each, so even one small block kept
    // per page would fail.
    EXPECT_LT(support::allocatedBytes(), before + 4096);
}
