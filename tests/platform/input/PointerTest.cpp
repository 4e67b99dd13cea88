/*
 * Checks what a pointer does to the objects on the stage: which of them is hit, when a press and
 * release make a click, and which quick taps are left out. A Screen from the test support provides
 * the stage and turns taps, drags and passing frames into input. box() makes filled sprites to
 * hit, and Notes writes down each event with the name of its target, so the expected strings show
 * both order and receiver. Many tests rest on pauses counted in frames, as the same tap may be
 * dropped or heard depending on what came before it. A long pause between checks starts afresh.
 */
#include <gtest/gtest.h>

#include "platform/display/Bitmap.h"
#include "platform/display/Sprite.h"
#include "support/Screen.h"

using namespace platform;
using support::Screen;

namespace {

// The fill is drawn from the sprite's own origin and gives the pointer something to hit; the place
// is set on the sprite. Another class can be given where the kind of button matters.
template <class Kind = Sprite> Ref<Sprite> box(double x, double y, double width, double height) {
    const auto sprite = make<Kind>();
    sprite->graphics().beginFill(0);
    sprite->graphics().drawRect(0, 0, width, height);
    sprite->setX(x);
    sprite->setY(y);
    return sprite;
}

struct Notes : public Object {
    QStringList lines;
    // Names the target, not the object that listens, so an event heard at the stage still shows
    // where it began.
    void note(Event &event) { lines << event.type() + ":" + event.target().as<IDisplayObject>()->name(); }
    std::string take() { return std::exchange(lines, {}).join(' ').toStdString(); }
    // Hears several types with the same method, including the events that come up from children.
    void hear(const Ref<Sprite> &sprite, const QStringList &types) {
        for (const QString &type : types) sprite->addEventListener(type, Handler{this, &Notes::note});
    }
};

// A module whose button closes it.
class Closing : public Sprite, public IDisposable {
public:
    void created() override {
        addChild(button);
        button->addEventListener(MouseEvent::CLICK, Handler{this, &Closing::close});
        // Together with the next listener this counts the calls that arrive after the module was
        // closed. Both are added after close(), which has run by then.
        button->addEventListener(MouseEvent::CLICK, Handler{this, [this] { ++late; }});
        addEventListener(MouseEvent::CLICK, Handler{this, [this] { ++late; }});
    }
    void close() {
        // Gives up the reference the stage holds, and dispose() then runs on the same object. The
        // dispatch has to keep the module alive until it is through.
        parent()->removeChild(this);
        dispose();
    }
    void dispose() override {
        // The children and the button go first, the base class comes last.
        removeChildren();
        button = nullptr;
        IDisposable::dispose();
    }
    Ref<Sprite> button = box(0, 0, 50, 50);
    // Static, so that it can be read when the module no longer exists.
    static inline int late = 0;
};

} // namespace

TEST(Pointer, a_module_can_be_disposed_from_within_its_own_click) {
    Screen screen;
    screen.stage->addChild(make<Closing>()); // nothing but the stage holds it
    int heard = 0;
    screen.stage->addEventListener(MouseEvent::CLICK, Handler{screen.stage, [&] { ++heard; }});
    screen.tap({10, 10});
    EXPECT_EQ(Closing::late, 0);
    EXPECT_EQ(screen.stage->numChildren(), 0);
    EXPECT_EQ(heard, 1); // the click itself goes on
    // A second tap at the same place finds the module gone and must not reach anything left of it.
    screen.tap({10, 10});
}

TEST(Pointer, finds_who_takes_the_input) {
    Screen screen;
    screen.stage->setName("stage");
    const auto below = box(0, 0, 200, 200), layer = make<Sprite>(), button = box(50, 50, 50, 50),
               icon = box(0, 0, 20, 20);
    below->setName("below");
    layer->setName("layer");
    button->setName("button");
    icon->setName("icon");
    button->addChild(icon);
    // One pixel stretched to 150 by 150. Its size is what counts for a hit, neither its contents
    // nor its alpha.
    const auto picture = make<Bitmap>(make<BitmapData>(1, 1));
    picture->setWidth(150);
    picture->setHeight(150);
    picture->setAlpha(0);
    layer->addChild(picture);
    layer->addChild(button);
    screen.stage->addChild(below);
    screen.stage->addChild(layer);
    // Gives the name of what would take the input at a point, without sending any.
    const auto at = [&](double x, double y) { return screen.stage->objectAt({x, y})->name().toStdString(); };

    EXPECT_EQ(at(10, 10), "layer"); // a transparent picture is hit, for its container
    EXPECT_EQ(at(60, 60), "icon");
    EXPECT_EQ(at(180, 180), "below"); // the layer is empty there
    EXPECT_EQ(at(250, 250), "stage");

    // From here on the layer itself takes no input, so its picture no longer answers in the checks
    // below and "below" shows through.
    layer->setMouseEnabled(false);
    EXPECT_EQ(at(10, 10), "below"); // a closed layer lets it through, its buttons still take it
    EXPECT_EQ(at(60, 60), "icon");
    icon->setMouseEnabled(false);
    EXPECT_EQ(at(60, 60), "button");
    icon->setMouseEnabled(true);
    // The button now answers for its icon too.
    button->setMouseChildren(false);
    EXPECT_EQ(at(60, 60), "button");
    // With itself and its children both shut, the whole layer lets the pointer through.
    layer->setMouseChildren(false);
    EXPECT_EQ(at(60, 60), "below");
    layer->setMouseChildren(true);

    button->setVisible(false);
    EXPECT_EQ(at(80, 80), "below");
    button->setVisible(true);
    // The part left to see runs from 50 to 70. The far edge isn't included, so 70 is already
    // outside.
    button->setScrollRect(QRectF(0, 0, 20, 20));
    EXPECT_EQ(at(80, 80), "below"); // clipped away
    EXPECT_EQ(at(60, 70), "below"); // from its edge on
    button->setScrollRect({});
    // The mask is 10 wide and counted from the button's own origin, so the button can be hit from
    // 50 to 60.
    button->setMask(box(0, 0, 10, 10)); // a mask that lies nowhere counts as if inside
    EXPECT_EQ(at(55, 55), "button");
    EXPECT_EQ(at(80, 80), "below");
}

TEST(Pointer, clicks_what_was_pressed) {
    Screen screen;
    screen.stage->setName("stage");
    const auto button = box(0, 0, 100, 100), icon = box(0, 0, 20, 20), other = box(200, 0, 50, 50);
    button->setName("button");
    icon->setName("icon");
    other->setName("other");
    button->addChild(icon);
    screen.stage->addChild(button);
    screen.stage->addChild(other);
    const auto notes = make<Notes>();
    // Heard at the stage, which also shows that these events travel all the way up.
    for (const QString &type : {MouseEvent::MOUSE_UP, MouseEvent::CLICK, MouseEvent::DOUBLE_CLICK})
        screen.stage->addEventListener(type, Handler{notes, &Notes::note});

    screen.tap({10, 10});
    EXPECT_EQ(notes->take(), "mouseUp:icon click:icon");
    screen.frames(60);
    // The release at 25 is outside the icon, which ends at 20, but within its button. The release
    // goes to the button, the click to the icon that was pressed. The way is about 21 long, short
    // enough for a click; the next, about 57, is not.
    screen.drag({10, 10}, {25, 25}); // elsewhere on the same button
    EXPECT_EQ(notes->take(), "mouseUp:button click:icon");
    screen.drag({10, 10}, {50, 50}); // a swipe
    EXPECT_EQ(notes->take(), "mouseUp:button");
    screen.drag({10, 10}, {210, 10}); // elsewhere
    EXPECT_EQ(notes->take(), "mouseUp:other");
    // A release outside still arrives, with the stage as its target, so a press can't stay open.
    screen.drag({10, 10}, {-50, 10}); // outside of the window
    EXPECT_EQ(notes->take(), "mouseUp:stage");

    // Taps twice with a pause in frames between, after a rest that parts the pair from earlier
    // taps. The second lands one pixel beside the first unless another place is given.
    const auto twice = [&](int pause, QPointF second = {61, 60}) {
        screen.frames(60);
        screen.tap({60, 60});
        screen.frames(pause);
        screen.quickTap(second);
        return notes->take();
    };
    const char *const once =
        "mouseUp:button click:button mouseUp:button"; // or the second would undo the first
    EXPECT_EQ(twice(5), once);
    // After 25 frames the taps are two separate ones, and each clicks.
    EXPECT_EQ(twice(25), "mouseUp:button click:button mouseUp:button click:button");
    button->setDoubleClickEnabled(true);
    // Who asks for double clicks gets one in place of the second click, not in addition to it.
    EXPECT_EQ(twice(5), "mouseUp:button click:button mouseUp:button doubleClick:button");
    // Stretches the button to 300 wide, so that both taps, 120 apart, land on it.
    button->setWidth(300);
    EXPECT_EQ(twice(5, {180, 60}), "mouseUp:button click:button mouseUp:button click:button")
        << "what is no button may stand for several";
    button->setDoubleClickEnabled(false);
    // Button mode marks it as one single button, so the distance between the taps no longer
    // matters.
    button->setButtonMode(true);
    EXPECT_EQ(twice(5, {180, 60}), once) << "wherever on it";
    screen.twice({60, 60});
    screen.frames(6);
    screen.quickTap({60, 60});
    EXPECT_EQ(notes->take(), "mouseUp:button click:button mouseUp:button mouseUp:button click:button")
        << "a third tap begins anew";
}

TEST(Pointer, two_quick_taps_are_quick_however_late_they_are_heard) {
    Screen screen;
    const auto button = box(0, 0, 100, 100);
    screen.stage->addChild(button);
    int clicks = 0;
    // The listener lets 60 frames go by, so by the application's own clock the second tap would
    // seem late. The times of the events have to decide.
    button->addEventListener(MouseEvent::CLICK,
                             Handler{button, [&] {
                                         ++clicks;
                                         screen.frames(60); // it keeps the application busy
                                     }});
    // 5150 is 150 after the first and is dropped, 5900 is far enough from it to click, and 100
    // lies before it, which must count as a new tap and not as a quick one. That makes 3.
    for (const double time : {5000, 5150, 5900, 100}) { // the last after the clock was set back
        screen.input->setEventTime(time);
        screen.press({50, 50});
        screen.release({50, 50});
    }
    EXPECT_EQ(clicks, 3);
}

TEST(Pointer, two_quick_taps_on_one_thing_are_one_wherever_they_land) {
    Screen screen;
    const auto cell = box(0, 0, 100, 100), label = box(0, 70, 100, 30), cross = box(70, 0, 30, 30),
               neighbour = box(100, 0, 100, 100);
    const auto notes = make<Notes>();
    for (const auto &[sprite, name] :
         {std::pair{cell, "cell"}, {label, "label"}, {cross, "cross"}, {neighbour, "neighbour"}}) {
        sprite->setName(name);
        // The label is the one sprite that is no button, so a tap on it belongs to the cell around
        // it.
        sprite->setButtonMode(sprite != label);
    }
    screen.stage->addEventListener(MouseEvent::CLICK, Handler{notes, &Notes::note});
    screen.stage->addChild(cell);
    screen.stage->addChild(neighbour);
    cell->addChild(label);
    cell->addChild(cross);
    const auto quickly = [&](QPointF first, QPointF second) {
        screen.tap(first);
        screen.frames(5);
        screen.quickTap(second);
        return notes->take();
    };
    // The second tap lands on the label and is the cell's again, so there is one click.
    EXPECT_EQ(quickly({10, 10}, {50, 90}), "click:cell");
    EXPECT_EQ(quickly({10, 10}, {90, 10}), "click:cell click:cross"); // a button of its own
    // The places are 50 apart, but on two buttons, so each is clicked.
    EXPECT_EQ(quickly({75, 50}, {125, 50}), "click:cell click:neighbour");
    // The first click hides the cell and a box beneath it shows. The second tap, meant for the
    // cell, must not fall through to that box.
    cell->addEventListener(MouseEvent::CLICK, Handler{cell, [&] { cell->setVisible(false); }});
    screen.stage->addChildAt(box(0, 0, 100, 100), 0); // shows now
    EXPECT_EQ(quickly({10, 10}, {50, 60}), "click:cell");
}

TEST(Pointer, a_tap_that_was_meant_for_another_button_does_nothing) {
    Screen screen;
    // "wheels" and "other" share one place, so that either can stand in for the other under the
    // second tap.
    const auto opener = box(0, 0, 50, 50), wheels = box(100, 0, 50, 50), other = box(100, 0, 50, 50),
               cover = box(0, 0, 400, 300);
    const auto notes = make<Notes>();
    for (const auto &[sprite, name] : {std::pair{opener, "opener"}, {wheels, "wheels"}, {other, "other"}}) {
        sprite->setName(name);
        sprite->setButtonMode(true);
    }
    screen.stage->addEventListener(MouseEvent::CLICK, Handler{notes, &Notes::note});
    screen.stage->addChild(opener);
    screen.stage->addChild(wheels);
    // Swaps the button at the second place for another one.
    const auto exchange = [&] {
        wheels->setVisible(false);
        screen.stage->addChild(other);
    };
    // Brings the scene back after each case. A case adds one of the two at most, so each is looked
    // up before it is removed.
    const auto restore = [&] {
        wheels->setVisible(true);
        wheels->setY(0);
        for (const auto &child : {other, cover})
            if (screen.stage->contains(child)) screen.stage->removeChild(child);
    };
    const struct {
        const char *what;
        std::function<void()> change;
        int later; // frames
        const char *heard;
    } cases[] = {
        {"nothing has changed", [] {}, 12, "click:opener click:wheels"},
        {"another one has come", exchange, 20, "click:opener"},
        {"and is seen by now", exchange, 30, "click:opener click:other"},
        {"it has come where none was",
         [&] {
             wheels->setY(60);
             // The place is empty for 30 frames before the button returns. Since no other button
             // was there to aim at, 2 frames are enough.
             screen.frames(30);
             wheels->setY(0);
         },
         2, "click:opener click:wheels"},
        {"a question covers it", [&] { screen.stage->addChild(cover); }, 20, "click:opener"},
    };
    for (const auto &c : cases) {
        // The first tap is on the opener, the change follows, and the second tap lands where the
        // change took place.
        screen.tap({20, 20});
        c.change();
        screen.frames(c.later);
        screen.quickTap({120, 20});
        restore();
        // A long rest, so that the taps of one case don't count for the next.
        screen.frames(120);
        EXPECT_EQ(notes->take(), c.heard) << c.what;
    }

    screen.tap({20, 20});
    // A drag between the tap and the swap makes the change the hand's own work, and the new button
    // can be pressed at once.
    screen.drag({300, 200}, {300, 100});
    exchange();
    screen.quickTap({120, 20});
    EXPECT_EQ(notes->take(), "click:opener click:other") << "the hand itself has brought it there";
}

TEST(Pointer, a_row_of_taps_presses_only_what_showed_at_its_first) {
    Screen screen;
    const auto opener = box(0, 0, 50, 50), next = box(0, 100, 50, 50), opened = box(0, 0, 50, 50),
               veil = box(0, 0, 400, 300), below = box(0, 0, 200, 80), empty = box(0, 0, 0, 0);
    // A class of its own, so that a button of another kind can take the opener's place.
    struct OtherButton : Sprite {};
    const auto other = box<OtherButton>(0, 0, 50, 50);
    const auto notes = make<Notes>();
    for (const auto &[sprite, name] : {std::pair{opener, "opener"},
                                       {next, "next"},
                                       {other, "other"},
                                       {opened, "opened"},
                                       {veil, "veil"},
                                       {empty, "empty"},
                                       {below, "below"}}) {
        sprite->setName(name);
        // The veil is the one that is no button, to show that plain objects are held back as well.
        sprite->setButtonMode(sprite != veil);
        notes->hear(sprite, {MouseEvent::CLICK});
    }
    std::function<void()> change;
    // Each click on the opener runs the change of the current case, so change has to be set before
    // the first tap.
    opener->addEventListener(MouseEvent::CLICK, Handler{opener, [&] { change(); }});
    const auto moveUp = [&] {
        screen.stage->removeChild(opener);
        next->setY(0);
    };
    const struct {
        const char *what;
        std::function<void()> change;
        int pause; // frames
        const char *heard;
        // Where the next button waits: 100 is in view, 400 is below the screen.
        double nextY = 100;
    } cases[] = {
        {"nothing has come", [] {}, 40, "click:opener click:opener click:opener"},
        {"a button has come", [&] { screen.stage->addChild(opened); }, 40, "click:opener"},
        {"what isn't one has come", [&] { screen.stage->addChild(veil); }, 40, "click:opener"},
        {"what lay below shows", [&] { opener->setVisible(false); }, 40, "click:opener"},
        {"the hand has rested", [&] { screen.stage->addChild(opened); }, 50,
         "click:opener click:opened click:opened"},
        {"the next one has moved up", moveUp, 40, "click:opener click:next click:next"},
        {"from beyond the edge", moveUp, 40, "click:opener click:next click:next", 400},
        {"another kind has come from there", [&] { other->setY(0); }, 40, "click:opener"},
        {"one has been filled", [&] { empty->graphics().drawRect(0, 0, 50, 50); }, 40, "click:opener"},
    };
    for (const auto &c : cases) {
        // Builds the scene anew in a fixed order, so that the opener lies above "below" and hides
        // it at the first tap.
        screen.stage->removeChildren();
        screen.stage->addChild(below);
        screen.stage->addChild(opener)->setVisible(true);
        screen.stage->addChild(next)->setY(c.nextY);
        screen.stage->addChild(other)->setY(400);
        screen.stage->addChild(empty);
        change = c.change;
        screen.frames(60);
        for (int tap = 0; tap < 3; ++tap) {
            screen.quickTap({20, 20});
            screen.frames(c.pause);
        }
        EXPECT_EQ(notes->take(), c.heard) << c.what;
    }
}

TEST(Pointer, a_row_begins_with_a_tap_that_did_something) {
    Screen screen;
    const auto button = box(0, 0, 50, 50), cover = box(0, 0, 400, 300);
    const auto notes = make<Notes>();
    button->setName("button");
    button->setButtonMode(true);
    cover->setName("cover");
    for (const auto &sprite : {button, cover}) notes->hear(sprite, {MouseEvent::CLICK});
    const auto uncover = [&] { screen.stage->removeChild(cover); };
    // Puts the cover on top of the button, taps it, runs the given step and taps twice more at the
    // same place, 40 frames apart. Such a pause would keep a row going, if the first tap began
    // one.
    const auto tapThrice = [&](const std::function<void()> &afterTheFirst) {
        screen.stage->addChild(button);
        screen.stage->addChild(cover);
        screen.frames(60);
        screen.quickTap({20, 20});
        afterTheFirst();
        for (int tap = 0; tap < 2; ++tap) {
            screen.frames(40);
            screen.quickTap({20, 20});
        }
        return notes->take();
    };
    // The cover is no button and its click changes nothing, so no row begins and the button
    // beneath takes both taps.
    EXPECT_EQ(tapThrice(uncover), "click:cover click:button click:button") << "it was a page's slide";
    cover->setButtonMode(true);
    // By the time of the second tap the cover is no longer a button, so what it was when pressed
    // has to count.
    cover->addEventListener(MouseEvent::CLICK, Handler{cover, [&] { cover->setButtonMode(false); }});
    EXPECT_EQ(tapThrice(uncover), "click:cover") << "it was a button that can be pressed once";
    // The earlier listener has left the cover without button mode, but now its click removes it. A
    // tap that changes what is shown begins a row too, and the button stays untouched.
    cover->addEventListener(MouseEvent::CLICK, Handler{cover, uncover});
    EXPECT_EQ(tapThrice([] {}), "click:cover") << "it was a question, closed by a tap beside it";
}

TEST(Pointer, rolls_over_and_out) {
    Screen screen;
    const auto button = box(0, 0, 100, 100), icon = box(0, 0, 20, 20);
    button->setName("button");
    icon->setName("icon");
    button->addChild(icon);
    screen.stage->addChild(button);
    const auto notes = make<Notes>();
    notes->hear(button,
                {MouseEvent::ROLL_OVER, MouseEvent::ROLL_OUT, MouseEvent::MOUSE_OVER, MouseEvent::MOUSE_OUT});
    screen.move({50, 50});
    EXPECT_EQ(notes->take(), "rollOver:button mouseOver:button");
    // Rolling looks at the button with all it contains, so going onto the icon is no roll. The
    // mouseOver of the icon is heard because it travels up.
    screen.move({10, 10}); // still within the button
    EXPECT_EQ(notes->take(), "mouseOut:button mouseOver:icon");
    screen.move({150, 10});
    EXPECT_EQ(notes->take(), "mouseOut:icon rollOut:button");
    screen.move({50, 50});
    // Throws away the events of coming back; the check is about what follows.
    notes->take();
    // Although it has left the stage, the button must be told that the pointer is gone, or it
    // would still look pressed upon when it returns.
    screen.stage->removeChild(button);
    screen.move({50, 51});
    EXPECT_EQ(notes->take(), "mouseOut:button rollOut:button") << "it may come back";
}

TEST(Pointer, drags_a_sprite_within_bounds) {
    Screen screen;
    const auto thumb = box(10, 10, 20, 20);
    screen.stage->addChild(thumb);
    thumb->addEventListener(MouseEvent::MOUSE_DOWN,
                            Handler{thumb, [&] { thumb->startDrag(false, QRectF(10, 10, 100, 0)); }});
    // Listens at the stage, since the release may come far from the thumb.
    screen.stage->addEventListener(MouseEvent::MOUSE_UP, Handler{thumb, [&] { thumb->stopDrag(); }});
    screen.press({15, 15});
    // The press was 5 inside the thumb and that distance is kept: 65 - 5 = 60. The y of 80 is held
    // to 10.
    screen.move({65, 80});
    EXPECT_EQ(QPointF(thumb->x(), thumb->y()), QPointF(60, 10));
    screen.move({300, 0});
    EXPECT_EQ(thumb->x(), 110);
    screen.release({300, 0});
    screen.move({20, 20});
    EXPECT_EQ(thumb->x(), 110);
}

TEST(Pointer, clicks_only_what_the_hand_meant) {
    Screen screen;
    const auto ground = box(0, 0, 400, 300), film = box(0, 0, 200, 200), cross = box(100, 100, 10, 10),
               neighbour = box(100, 124, 10, 10);
    const auto notes = make<Notes>();
    for (const auto &[sprite, name] :
         {std::pair{ground, "ground"}, {film, "film"}, {cross, "cross"}, {neighbour, "neighbour"}}) {
        sprite->setName(name);
        screen.stage->addChild(sprite);
        notes->hear(sprite, {MouseEvent::CLICK});
    }
    cross->setButtonMode(true);
    neighbour->setButtonMode(true);

    // The film lies around the cross and doesn't fill the screen, so a tap 5 beside the cross
    // remains the film's.
    screen.tap({95, 95}); // the film's own
    EXPECT_EQ(notes->take(), "click:film");
    screen.stage->removeChild(film); // what fills the screen is behind the buttons
    // Small buttons take taps close by, and the nearer one wins. 115 is 5 below the cross and 9
    // above its neighbour, 119 the other way round. 86 and 148 are 14 off an edge and still count,
    // while 60 is 40 away and goes to the ground.
    const std::pair<QPointF, const char *> places[] = {{{86, 105}, "click:cross"},
                                                       {{105, 115}, "click:cross"},
                                                       {{105, 119}, "click:neighbour"},
                                                       {{105, 148}, "click:neighbour"},
                                                       {{60, 105}, "click:ground"}};
    for (const auto &[place, heard] : places) {
        screen.tap(place);
        EXPECT_EQ(notes->take(), heard) << place.x() << ' ' << place.y();
    }

    const auto card = box(200, 0, 200, 100), link = box(20, 60, 60, 12);
    card->setName("card");
    link->setName("link");
    // The link has no listener of its own; its click is heard here on its way up.
    screen.stage->addChild(card)->addEventListener(MouseEvent::CLICK, Handler{notes, &Notes::note});
    card->addChild(link);
    card->setButtonMode(true);
    link->setButtonMode(true);
    // The link ends at 72 within the card, so 80 is 8 below it. Inside a button, too, a small one
    // nearby is preferred; at 20 it is 40 away and the card is clicked.
    screen.tap({250, 80});
    EXPECT_EQ(notes->take(), "click:link");
    screen.tap({250, 20});
    EXPECT_EQ(notes->take(), "click:card");

    // The release is 8 left of the cross and 2 above it, near enough to be the same tap.
    screen.drag({105, 105}, {92, 98}); // it strays from the small button
    EXPECT_EQ(notes->take(), "click:cross");
    screen.frames(60);
    // The release is on the neighbour, but a way of 25 is a swipe and clicks neither of the two.
    screen.drag({105, 105}, {105, 130}); // a swipe
    EXPECT_EQ(notes->take(), "");

    // It goes away with the first half of a double tap.
    cross->addEventListener(MouseEvent::CLICK, Handler{cross, [&] { screen.stage->removeChild(cross); }});
    // The second tap finds the cross gone and must go neither to the neighbour nor to the ground.
    screen.twice({105, 105});
    EXPECT_EQ(notes->take(), "click:cross");

    screen.press({105, 130}); // it moves from under a finger that stays
    // The finger hardly moves, yet what it pressed is now 200 away, so no click follows, not even
    // on the ground that lies there.
    neighbour->setX(300);
    screen.release({107, 130});
    EXPECT_EQ(notes->take(), "");

    ground->addEventListener(TouchEvent::TOUCH_BEGIN,
                             Handler{ground, [](Event &event) { event.preventDefault(); }});
    screen.tap({20, 20});
    EXPECT_EQ(notes->take(), "");
}
