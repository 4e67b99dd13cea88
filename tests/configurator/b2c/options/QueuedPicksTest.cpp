/*
 * Sends three options in a row, answers the question that comes up, once with yes and once with
 * no, and checks which options the core model then holds.
 */
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "visit/Visit.h"

// The queue of selections together with the real step and its real questions.
TEST(QueuedPicks, go_with_a_question_whatever_its_answer) {
    for (const bool isConfirmed : {true, false}) {
        SCOPED_TRACE(isConfirmed);
        const auto visit = make<Visit>(VisitOptions{.module = "options", .model = "ARDISE"});
        visit->start();
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
        ConfiguratorVarsSingleton::getInstance().financeActivated = false;
        for (const char *code : {"ALARM", "ROOFBOX", "TOWBAR"}) {
            const auto option = make<DOption>();
            option->code = code;
            option->type = DDataType::OPTION;
            visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, option);
        }
        // Asks the model anew on each call, so it can serve inside a wait as well as in the final
        // checks.
        const auto has = [&](const char *code) {
            return bool(visit->get<IConfiguratorCoreModel>()->getCriteriaById(code));
        };
        ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInImpliedTemplateView>()); }));
        visit->rest(900);
        for (const auto &button : visit->findAll<IAirButtonText>())
            if (button->type() == (isConfirmed ? AirPopInControlsVO::CONFIRM : AirPopInControlsVO::CANCEL))
                visit->tap(button);
        // After a cancel, ROOFBOX may be absent from the start, so the model alone doesn't show
        // that the answer has been dealt with; isAtRest() has to hold too.
        ASSERT_TRUE(visit->waitFor([&] { return visit->isAtRest() && has("ROOFBOX") == isConfirmed; }));
        visit->rest(1000);
        EXPECT_FALSE(has("TOWBAR")) << "it was tapped before the question could be seen";
        EXPECT_TRUE(has("ALARM"));
        EXPECT_EQ(has("ROOFBOX"), isConfirmed);
    }
}
