/*
 * Checks the order in which listeners and timed calls run, and what holds when they change things
 * during the run. Listeners are methods or lambdas bound to an object by Handler, and Notes writes
 * down a letter for each call, so the expected strings are the order of the calls. Its extra step
 * lets a listener remove, add, dispatch again or destroy the sender in the middle of a dispatch.
 * The Clock test uses the same notes with a time it moves itself.
 */
#include <gtest/gtest.h>

#include "platform/core/Clock.h"
#include "platform/events/EventDispatcher.h"
#include "platform/events/Signal.h"
#include "support/Errors.h"

using namespace platform;

namespace {

// Exists to have a listener that asks for a special kind of event.
class PriceEvent : public Event {
public:
    PriceEvent(const QString &type, double price)
        : Event(type)
        , price(price) {}
    double price;
};

const QString CHANGE = u"change"_s;

struct Notes : public Object {
    QStringList lines;
    // Run by b() once. It is taken out before it is called, so a dispatch from within it reaches
    // b() again without repeating the step or recursing for ever.
    std::function<void()> extra;
    void a() { lines << "a"; }
    void b() {
        lines << "b";
        if (extra) std::exchange(extra, nullptr)();
    }
    void c() { lines << "c"; }
    void price(PriceEvent &event) { lines << QString::number(event.price); }
    // Returns the notes and empties them, so that each check sees the calls since the last.
    QString take() { return std::exchange(lines, {}).join(' '); }
};

} // namespace

TEST(EventDispatcher, runs_by_priority_then_order_and_filters_by_event_class) {
    auto bus = make<EventDispatcher>();
    auto notes = make<Notes>();
    bus->addEventListener(CHANGE, Handler{notes, &Notes::a});
    bus->addEventListener(CHANGE, Handler{notes, &Notes::price});
    bus->addEventListener(CHANGE, Handler{notes, &Notes::c}, false, 1);
    bus->addEventListener(CHANGE, Handler{notes, &Notes::a}); // the same one again
    // c comes first by its priority of 1. price() wants a PriceEvent and is passed over for a
    // plain one, and a, though added twice, runs once at its first place.
    bus->dispatch<Event>(CHANGE);
    EXPECT_EQ(notes->take(), "c a");
    bus->dispatch<PriceEvent>(CHANGE, 12);
    EXPECT_EQ(notes->take(), "c a 12");
}

TEST(EventDispatcher, survives_what_its_listeners_do_while_it_dispatches) {
    auto bus = make<EventDispatcher>();
    auto notes = make<Notes>();
    bus->addEventListener(CHANGE, Handler{notes, &Notes::b});
    bus->addEventListener(CHANGE, Handler{notes, &Notes::c});

    notes->extra = [&] {
        bus->removeEventListener(CHANGE, Handler{notes, &Notes::c});
        bus->addEventListener(CHANGE, Handler{notes, &Notes::a});
    };
    bus->dispatch<Event>(CHANGE);
    EXPECT_EQ(notes->take(), "b"); // c was removed, a did not see this event
    // The listeners are now b and a. The outer b sends the inner event, which runs b and a to the
    // end before the outer a gets its turn.
    notes->extra = [&] { bus->dispatch<Event>(CHANGE); };
    bus->dispatch<Event>(CHANGE);
    EXPECT_EQ(notes->take(), "b b a a"); // the inner dispatch ends first
    // Drops the last reference to the dispatcher while it is at work; a must still be called.
    notes->extra = [&] { bus = nullptr; };
    bus->dispatch<Event>(CHANGE);
    EXPECT_EQ(notes->take(), "b a");
}

TEST(EventDispatcher, forgets_listeners_that_are_gone) {
    auto bus = make<EventDispatcher>();
    {
        auto notes = make<Notes>();
        bus->addEventListener(CHANGE, Handler{notes, &Notes::a});
        EXPECT_TRUE(bus->hasEventListener(CHANGE));
    }
    // The dispatcher doesn't keep the owner of a handler alive: when the notes go at the end of
    // the block, their listener goes with them.
    EXPECT_FALSE(bus->hasEventListener(CHANGE));
}

TEST(Signal, once_and_removal_hold_while_it_is_sent) {
    Signal<int> moved;
    auto notes = make<Notes>();
    moved.addOnce(Handler{notes, &Notes::b});
    moved.add(Handler{notes, &Notes::c});
    moved.add(Handler{notes, &Notes::c});
    notes->extra = [&] { moved.dispatch(2); };
    // b is removed before it is called, so the inner dispatch reaches c alone, and the outer one
    // then goes on to c. Adding c twice counts once, or there would be four.
    moved.dispatch(1);
    EXPECT_EQ(notes->take(), "b c c");
    moved.addOnce(Handler{notes, &Notes::b});
    // Replacing the signal from within a listener, and destroying it as below, must not disturb
    // the round that is under way.
    notes->extra = [&] { moved = Signal<int>(); };
    moved.dispatch(1);
    EXPECT_EQ(notes->take(), "c b");

    auto owned = std::make_unique<Signal<int>>();
    owned->addOnce(Handler{notes, &Notes::b});
    owned->addOnce(Handler{notes, &Notes::c});
    notes->extra = [&] { owned = nullptr; };
    owned->dispatch(1);
    EXPECT_EQ(notes->take(), "b c");
}

TEST(Clock, steps_calls_and_frames_in_their_order) {
    Clock::takeOver();
    auto notes = make<Notes>();
    const double start = Clock::now();
    auto late = Clock::after(30, Handler{notes, &Notes::c});
    auto early = Clock::after(5, Handler{notes, &Notes::a});
    auto dropped = Clock::after(5, Handler{notes, &Notes::b});
    // The call lasts as long as the reference that was returned; giving it up cancels the call, so
    // b never appears.
    dropped = nullptr;
    int frames = 0;
    auto tick = Clock::everyFrame(Handler{notes, [&] { ++frames; }});
    Clock::advance(10);
    EXPECT_EQ(notes->take(), "a");
    // Both steps add up to 50, which passes the call at 30 and holds four frames.
    Clock::advance(40);
    EXPECT_EQ(notes->take(), "c");
    EXPECT_EQ(frames, 4);
    EXPECT_DOUBLE_EQ(Clock::now(), start + 50);
}
