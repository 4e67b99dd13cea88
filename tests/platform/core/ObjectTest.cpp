/*
 * Tests the ground that the other classes stand on: counted references, callbacks bound to an
 * object and a method, and the conversion of numbers. A listener class notes what it hears and can
 * count its living instances in a variable outside itself, so a test can tell when an object is
 * really destroyed. The callback tests then dispose, release or break that listener and look at
 * what is still called.
 */
#include <gtest/gtest.h>

#include "support/Errors.h"

using namespace platform;

namespace {

// Virtual inheritance leaves a class that joins several such interfaces with a single Object part,
// and so with one identity.
class INamed : public virtual Object {
public:
    virtual QString name() const = 0;
};

class Listener : public IDisposable, public INamed {
public:
    explicit Listener(int *alive = nullptr)
        : m_alive(alive) {
        // This reference is dropped before make() has returned its own. That must not destroy the
        // object while it is still being built.
        Ref<Listener> self(this); // a constructor may hand out references to itself
        if (m_alive) ++*m_alive;
    }
    ~Listener() override {
        // Dropping this one must not start a second destruction, which would take the counter
        // below zero.
        Ref<Listener> self(this); // and so may a destructor
        if (m_alive) --*m_alive;
    }
    QString name() const override { return u"listener"_s; }
    void hear(int value) { heard << value; }
    void hearNothing() { heard << -1; }
    // Calls through an empty reference on purpose, to raise an error inside a handler.
    void fail() { Ref<Listener>()->hearNothing(); }
    void letGo() {
        if (onLetGo) onLetGo();
        heard << 99; // still there, though nobody holds it any more
    }

    QList<int> heard;
    std::function<void()> onLetGo;

private:
    int *m_alive;
};

} // namespace

TEST(Object, is_one_object_through_all_its_interfaces) {
    int alive = 0;
    Ref<INamed> named = make<Listener>(&alive);
    Ref<IDisposable> disposable = named.as<IDisposable>();
    ASSERT_TRUE(disposable);
    EXPECT_TRUE(named == disposable);
    Weak<INamed> weak(named);
    // The other interface still holds the object, so the weak reference can be locked even though
    // the one it was made from is gone.
    named = nullptr;
    EXPECT_EQ(alive, 1);
    EXPECT_EQ(weak.lock()->name(), u"listener"_s);
    disposable = nullptr;
    EXPECT_EQ(alive, 0);
    EXPECT_FALSE(weak.lock());
}

TEST(Callback, compares_by_object_and_method_and_leaves_out_what_is_not_asked_for) {
    auto a = make<Listener>(), b = make<Listener>();
    Callback<int> hear = Handler{a, &Listener::hear};
    EXPECT_TRUE(hear == Callback<int>(Handler{a, &Listener::hear}));
    EXPECT_FALSE(hear == Callback<int>(Handler{b, &Listener::hear}));
    EXPECT_FALSE(hear == Callback<int>(Handler{a, &Listener::hearNothing}));
    hear(7);
    // A method without parameters may serve a callback with one. The 7 is left out and the method
    // notes its -1.
    Callback<int>(Handler{a, &Listener::hearNothing})(7);
    EXPECT_EQ(a->heard, (QList<int>{7, -1}));
}

TEST(Callback, is_silent_when_its_object_is_gone_or_disposed) {
    auto listener = make<Listener>();
    Callback<int> hear = Handler{listener, &Listener::hear};
    // The test still holds the listener here, so the silence comes from disposal and not from
    // destruction.
    listener->dispose();
    hear(1);
    EXPECT_TRUE(listener->heard.isEmpty());
    listener = nullptr;
    hear(2);
    EXPECT_FALSE(hear.isAlive());
}

TEST(Callback, keeps_its_object_alive_while_it_runs) {
    int alive = 0;
    auto listener = make<Listener>(&alive);
    Callback<> letGo = Handler{listener, &Listener::letGo};
    // Lets go of the last outside reference and of the callback itself in the middle of the call.
    // The object has to last until letGo() returns.
    listener->onLetGo = [&] {
        listener = nullptr;
        letGo = nullptr;
        EXPECT_EQ(alive, 1);
    };
    letGo();
    EXPECT_EQ(alive, 0);
}

TEST(Callback, an_error_ends_the_handler_and_nothing_else) {
    auto listener = make<Listener>();
    // Gathers the errors that handlers raise, so that the test can count and read them.
    support::ExpectedErrors errors;
    Callback<>(Handler{listener, &Listener::fail})();
    Callback<int>(Handler{listener, &Listener::hear})(3);
    ASSERT_EQ(errors.messages().size(), 1);
    EXPECT_TRUE(errors.messages().first().contains(u"empty reference"_s));
    EXPECT_EQ(listener->heard, QList<int>{3});
}

TEST(Number, follows_the_systems_rules) {
    EXPECT_EQ(toInt(-5.9), -5);
    EXPECT_EQ(toInt(NaN), 0);
    EXPECT_EQ(toUint(-1), 4294967295u);
    // Values wrap at 2 to the power of 32: 4294967297 is one more than that and gives 1, just as
    // -1 became 4294967295 above.
    EXPECT_EQ(toInt(4294967297.0), 1);
    // Half of -5.5 is -2.75 and goes down to -3, whereas cutting off the fraction, as toInt does,
    // would give -2.
    EXPECT_EQ(half(-5.5), -3);
    EXPECT_EQ(parseNumber(u"19.5px"_s), 19.5);
    EXPECT_TRUE(std::isnan(parseNumber(u"px"_s)));
    EXPECT_EQ(parseInteger(u"12.9"_s), 12);
    EXPECT_EQ(toText(7.5), u"7.5"_s);
    EXPECT_EQ(toText(1500), u"1500"_s);
    EXPECT_EQ(toText(1e6), u"1000000"_s);
}
