/*
 * Builds contexts around a stage and checks how they wire modules, mediators, commands and
 * injected objects together. Commands, mediators, the model and some destructors write words into
 * one shared list, and a test takes that list to compare what ran and in which order. Events sent
 * on a bus select commands by type string and event class, and the injector fills the members
 * those commands and mediators declare. The last tests use injectors without a context.
 */
#include <gtest/gtest.h>

#include "platform/display/Sprite.h"
#include "platform/display/Stage.h"
#include "platform/mvc/Context.h"
#include "support/Errors.h"

using namespace platform;

namespace {

QStringList notes;
QString take() { return std::exchange(notes, {}).join(' '); }

class TapEvent : public Event {
public:
    static inline const QString TAP = u"tap"_s;
    explicit TapEvent(int price = 0)
        : Event(TAP)
        , price(price) {}
    int price;
};
// Has the same type string as its base, so only the C++ class can tell the two apart when a
// command is mapped.
class DoubleTapEvent : public TapEvent {};

class Model : public Sender {
public:
    // The note shows when the injector really makes the singleton, and that it does so once.
    Model() { notes << "model"; }
    int sum = 0;
};

class AddCommand : public Command {
    Inject<TapEvent> event;
    Inject<Model> model;

public:
    // Notes the running total, so an event with price 0 repeats the last number.
    void execute() override { notes << QString::number(model->sum += event->price); }
};
class FailCommand : public Command {
    Ref<Model> nothing;

public:
    void execute() override { nothing->sum = 1; }
};
class NoteCommand : public Command {
public:
    void execute() override { notes << "note"; }
};
class NestCommand : public Command {
public:
    void execute() override {
        notes << "nest";
        // Sends the same type again while the first event is still being handled, to show whether
        // a mapping for one run is already gone.
        dispatchToModules<TapEvent>(1);
    }
};

class Label : public Sprite {};
class LabelMediator : public Mediator {
    Inject<IDisplayObject> view; // under any of its types

public:
    void onRegister() override {
        notes << "+" + view->name();
        addModuleListener(TapEvent::TAP, Handler{this, [this] { notes << "heard:" + view->name(); }});
    }
    void onRemove() override { notes << "-" + view->name(); }
};

class IStep : public virtual IModuleView {};

class StepContext : public Context {
public:
    using Context::Context;
    // The order matters: the mediator has to be mapped before the label is added, and the command
    // before the base class's startup, which leads to the event it waits for.
    void startup() override {
        injector().mapSingleton<Model>();
        commands().map<ContextEvent, NoteCommand>(ContextEvent::STARTUP_COMPLETE, Times::Once);
        mediators().map<Label, LabelMediator>();
        contextView()->addChild(label);
        Context::startup();
    }
    Ref<Label> label = make<Label>();
};

class Step : public Sprite, public IStep {
public:
    // Reached while the step is being added to the stage, once the root has IStep mapped. The
    // parent's injector goes on to the module's own context.
    void setParentInjector(const Ref<Injector> &injector) override {
        context = make<StepContext>(Ref<DisplayObjectContainer>(this), true, injector);
    }
    Ref<StepContext> context;
};

struct ContextTest : testing::Test {
    // The members are built before this body runs, so it clears their notes and those left by the
    // teardown of an earlier test.
    ContextTest() { take(); }
    ~ContextTest() override { root->dispose(); }
    Ref<Stage> stage = make<Stage>();
    Ref<Context> root = make<Context>(stage);
};

} // namespace

TEST_F(ContextTest, a_module_is_wired_within_addChild_and_its_mediators_follow_the_stage) {
    root->moduleViews().map<IStep>();
    const auto step = make<Step>();
    stage->addChild(step);
    ASSERT_TRUE(step->context);
    // Named only now, after the mediator has registered, which is why its first note is a bare
    // "+".
    step->context->label->setName("label");
    EXPECT_EQ(take(), "+ note"); // the mediator came with the label, then the command of the start
    stage->removeChild(step);
    EXPECT_EQ(take(), "-label");
    const auto context = step->context;
    stage->addChild(step);
    EXPECT_EQ(take(), "+label");
    EXPECT_TRUE(step->context == context) << "served once in its life";
    root->moduleBus().dispatch<TapEvent>();
    EXPECT_EQ(take(), "heard:label") << "the removed mediator is silent";
    // Disposing the context removes the mediator although the label is still on the stage.
    step->context->dispose();
    EXPECT_EQ(take(), "-label");
}

TEST_F(ContextTest, commands_run_in_order_by_class_and_once_when_told) {
    root->injector().mapSingleton<Model>();
    auto &commands = root->moduleCommands();
    commands.map<TapEvent, AddCommand>(TapEvent::TAP);
    commands.map<DoubleTapEvent, NoteCommand>(TapEvent::TAP);
    // Doesn't add a second run: one event of price 2 gives "model 2", with no 4 after it.
    commands.map<TapEvent, AddCommand>(TapEvent::TAP); // the same again
    root->moduleBus().dispatch<TapEvent>(2);
    EXPECT_EQ(take(), "model 2");
    root->moduleBus().dispatch<DoubleTapEvent>();
    EXPECT_EQ(take(), "2 note") << "a subclass passes the filter of its base";
    root->bus().dispatch<TapEvent>(5);
    EXPECT_EQ(take(), "") << "the other bus";

    commands.unmap<TapEvent, AddCommand>(TapEvent::TAP);
    commands.map<Event, NestCommand>(TapEvent::TAP, Times::Once);
    commands.map<Event, NoteCommand>(TapEvent::TAP);
    // The nested event runs only the NoteCommand mapped for Event, then the outer event runs it
    // too: hence one "nest" and two notes. The mapping for DoubleTapEvent doesn't match either of
    // them.
    root->moduleBus().dispatch<TapEvent>();
    EXPECT_EQ(take(), "nest note note") << "gone before it ran, though it sent the event again";
}

TEST_F(ContextTest, an_error_ends_one_command_only) {
    support::ExpectedErrors errors;
    root->commands().map<Event, FailCommand>(TapEvent::TAP);
    root->commands().map<Event, AddCommand>(TapEvent::TAP); // nobody mapped its model
    root->commands().map<Event, NoteCommand>(TapEvent::TAP);
    root->bus().dispatch<TapEvent>();
    EXPECT_EQ(take(), "note");
    // One error is from the empty reference, the other from the missing model. The command after
    // them still runs.
    ASSERT_EQ(errors.messages().size(), 2);
    EXPECT_TRUE(errors.messages().last().contains("Nothing is mapped for"))
        << errors.messages().last().toStdString();
}

TEST_F(ContextTest, a_child_falls_back_to_its_parent_and_may_shadow_it) {
    root->injector().mapSingleton<Model>();
    const auto child = make<Injector>(Ref<Injector>(&root->injector()));
    EXPECT_TRUE(child->get<Model>() == root->injector().get<Model>());
    // The child's own mapping wins over the parent's until it is unmapped; the parent's model is
    // untouched.
    child->mapValue<Model>(make<Model>());
    EXPECT_FALSE(child->get<Model>() == root->injector().get<Model>());
    child->unmap<Model>();
    EXPECT_TRUE(child->get<Model>() == root->injector().get<Model>());
}

namespace {
class Hen;
class Egg : public virtual Object {
public:
    Inject<Hen> hen;
    ~Egg() override { notes << "egg"; }
};
class Hen : public virtual Object {
public:
    Inject<Egg> egg;
    ~Hen() override { notes << "hen"; }
};
} // namespace

TEST_F(ContextTest, singletons_that_know_each_other_end_with_their_injector) {
    const auto injector = make<Injector>();
    injector->mapSingleton<Hen>();
    injector->mapSingleton<Egg>();
    // The circle closes on the same Hen, so Egg has to receive the one that is still being filled;
    // otherwise each would make the other without end.
    EXPECT_TRUE(injector->get<Hen>()->egg->hen.ref() == injector->get<Hen>());
    take();
    injector->dispose();
    // The notes come from the destructors and prove that disposing breaks the circle of
    // references. Sorting keeps the test free of which one goes first.
    notes.sort();
    EXPECT_EQ(take(), "egg hen");
}

TEST(Injector, ASingletonThatCouldNotBeFilledIsMadeAnew) {
    struct Key : virtual Object {};
    struct Lock : virtual Object {
        Inject<Key> key;
    };
    const auto injector = make<Injector>();
    injector->mapSingleton<Lock>();
    EXPECT_THROW(injector->get<Lock>(), Error);
    // The second try must throw as well: a Lock kept from the failed first try would come back
    // here with an empty key. Once Key is mapped, the old mapping of Lock works without being
    // repeated.
    EXPECT_THROW(injector->get<Lock>(), Error);
    injector->mapSingleton<Key>();
    EXPECT_TRUE(injector->get<Lock>()->key);
}
