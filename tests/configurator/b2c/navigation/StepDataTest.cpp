/*
 * Checks how the loading of a step's data fits with its sliding in: data that come at once must
 * already be in the step when it moves, and late data must be awaited inside the step under a busy
 * sign. Both tests walk through the same table of steps within one visit. For each step askFor()
 * clears the records and starts the move, two listeners on the module bus then fill isAwaited and
 * slidIn, and the server's list of calls shows that the data were requested once.
 */
#include <QCoreApplication>
#include <QElapsedTimer>

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "visit/Visit.h"

namespace {

using Step = AirModuleOrigin;

struct StepData : testing::Test {
    void SetUp() override {
        visit->start();
        ASSERT_TRUE(visit->shows(Step::B2C_OPTIONS));
        visit->rest(500);
        // The start has opened the options step, which is also in the table. With the cache
        // emptied that step has to ask the server again, as timesAsked() expects.
        visit->get<AirServicesModulesDataCacheModel>()->reset(); // as another model would
        on(AirBrowseEvent::WAIT_MODULE_READY, [this] { isAwaited = true; });
        on(AirBrowseEvent::MODULE_START_ANIMATION, [this] { slidIn = contents(); });
    }
    // Priority -1 puts the handler behind listeners of higher priority, so contents() reads the
    // step after they have done their work.
    template <class F> void on(const QString &type, F then) {
        visit->context->moduleBus().addEventListener(type, Handler{visit, then}, false, -1);
    }
    // The records are cleared before the event goes out, because the listeners may write to them
    // while it is being dispatched.
    void askFor(Step step) {
        isAwaited = false;
        slidIn.clear();
        visit->server.forgetCalls();
        visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(step));
    }
    QString contents() { // of the step, also while a picture stands in for it
        QStringList texts;
        for (const auto &field :
             visit->findAll<TextField>(visit->get<IAirApplicationViewController>()->moduleLayer()))
            texts << field->text();
        return texts.join(u'|');
    }
    // A loader counts only if it hangs directly in the application's container layer. One that
    // belongs to some other part of the stage doesn't make the application busy.
    bool isBusy() {
        const auto signs = visit->findAll<AirGlobalLoader>();
        const auto layer = visit->get<IAirApplicationViewController>()->applicationContainerLayer();
        return std::ranges::any_of(signs, [&](const auto &sign) { return sign->parent() == layer; });
    }
    auto timesAsked(const QString &operation) {
        return std::ranges::count(visit->server.calls(), operation, &RemoteCall::operation);
    }

    const Ref<Visit> visit = make<Visit>(VisitOptions{.module = "options", .model = "MIRENELVO"});
    bool isAwaited = false;
    QString slidIn;
};

// Each row names a step, the call that brings its data, and words that appear once the data are
// there. B2C_OPTIONS stands last because the visit begins in it, and every row has to be a move to
// another step.
const struct {
    Step step;
    const char *operation, *words;
} steps[] = {{Step::EQUIPMENTS_MOTORS, "loadMotorizationData", "À partir de"},
             {Step::B2C_ELVO, "loadElvoServices", "Ma location de batterie"},
             {Step::RECAP, "loadRecap", "Préparer la commande"},
             {Step::B2C_OPTIONS, "loadOptionsAndPacks", "Climatisation"}};

} // namespace

TEST_F(StepData, ThatComesAtOnceSlidesInWithItsStep) {
    for (const auto &[step, operation, words] : steps) {
        SCOPED_TRACE(operation);
        askFor(step);
        ASSERT_TRUE(visit->waitFor([&] { return isAwaited; }));
        QElapsedTimer timer; // the server answers while the visitor's time stands still
        // Runs on real time and handles Qt's events without moving the visit's clock. After 20000
        // ms it ends even if the animation never started; slidIn is then empty and the check below
        // fails.
        for (timer.start(); slidIn.isEmpty() && timer.elapsed() < 20000;) QCoreApplication::processEvents();
        EXPECT_TRUE(slidIn.contains(words)) << qPrintable(slidIn);
        ASSERT_TRUE(visit->shows(step));
        visit->rest(500);
        EXPECT_EQ(timesAsked(operation), 1);
    }
}

TEST_F(StepData, ThatComesLateIsAwaitedInTheStep) {
    for (const auto &[step, operation, words] : steps) {
        SCOPED_TRACE(operation);
        // Must come before askFor(), or the answer could get through before it is held.
        visit->hold(operation);
        askFor(step);
        ASSERT_TRUE(visit->shows(step) && visit->isHeld());
        // Two conditions in one: the step did slide in with some text of its own, and the words
        // that depend on the data were not yet among it.
        EXPECT_FALSE(slidIn.isEmpty() || slidIn.contains(words));
        EXPECT_TRUE(isBusy());
        ASSERT_TRUE(visit->release());
        EXPECT_TRUE(visit->waitFor([&, words = words] { return contents().contains(words); }));
        visit->rest(500);
        EXPECT_FALSE(isBusy());
        // The late answer is used as it comes: waiting for it must not lead to a second request.
        EXPECT_EQ(timesAsked(operation), 1);
    }
}
