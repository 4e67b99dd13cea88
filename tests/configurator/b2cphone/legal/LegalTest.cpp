/*
 * Checks the legal text on consumption and CO2, first as a string built from given data, then as a
 * popin in a running visit. There the server's answer is held back while something else happens:
 * more taps, another engine, a change of step or another popin. The number of popins recorded by
 * the visit then tells whether the late answer was shown or dropped, and it runs on through the
 * whole test.
 */
#include "configurator/b2cphone/legal/LegalCommands.h"

#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "platform/data/AmfWriter.h"
#include "visit/FramedVisit.h"

using namespace b2c;

TEST(Legal, TheLegalTextListsTheFiguresAndTakesNoMarkupFromThem) {
    const auto data = make<DConsumptionAndCo2EfficiencyData>();
    data->dCo2EfficiencyData = make<DCo2EfficiencyData>();
    data->dCo2EfficiencyData->co2EfficiencyClass = "A";
    data->consumptionData = make<DConsumptionData>();
    const auto figure = make<DTechnicalCriterion>();
    figure->nameBis = "Town";
    figure->name = "<4 l";
    data->consumptionData->consumptionTechnicalCriteria = List<DTechnicalCriterion>::of({figure});
    // In order: a heading, nameBis, the colon, the escaped name and the closing words, where N-C
    // stands for each text that is not found. The part with the class comes before this, and is
    // left out when the flag is true or the class is empty.
    const QString figures = "N-C<br>TownN-C &lt;4 l<br><br>N-C</span>"; // without a bundle, not even a colon
    EXPECT_EQ(AirCo2EfficiencyResultCommand::legalText(data, false),
              "<span class='co2Efficiency'>N-CN-C A<br><br>" + figures);
    EXPECT_EQ(AirCo2EfficiencyResultCommand::legalText(data, true), "<span class='co2Efficiency'>" + figures);
    data->dCo2EfficiencyData->co2EfficiencyClass.clear();
    EXPECT_EQ(AirCo2EfficiencyResultCommand::legalText(data, false),
              "<span class='co2Efficiency'>" + figures);
    // With no class and no figures both parts go, headings included, and only the closing words
    // are left.
    data->consumptionData->consumptionTechnicalCriteria = {};
    EXPECT_EQ(AirCo2EfficiencyResultCommand::legalText(data, false),
              "<span class='co2Efficiency'>N-C</span>");
}

TEST(Legal, OneTextComesForManyTapsAndOnlyWhereItWasAskedFor) {
    const auto visit = FramedVisit::atOptions();
    const auto ask = [&] { visit->send<AirPopInEvent>(AirPopInEvent::SHOW_TECH_MENTION); };
    visit->send<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createPopInMessageVo("A question", "?"));
    // Empties the record, not the screen: the question stays open beneath, while the counts below
    // start from zero.
    visit->popIns.clear();
    visit->rest(500);

    visit->hold("loadConsumptionAndCo2EfficiencyData");
    ask();
    ASSERT_TRUE(visit->isHeld());
    EXPECT_TRUE(visit->find<AirGlobalLoader>());
    ask();
    ask();
    ASSERT_TRUE(visit->release());
    EXPECT_EQ(visit->popIns.size(), 1u);
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
    visit->rest(500);
    ASSERT_TRUE(visit->press("Fermer"));
    visit->rest(500);
    EXPECT_TRUE(visit->findText("A question")) << "it closes only itself";
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);

    const auto diesel = copyOf(visit->core().currentConfiguration);
    diesel->selectedCriteria = List<QString>::of({"T115"});
    visit->hold("loadConsumptionAndCo2EfficiencyData");
    ask();
    ASSERT_TRUE(visit->isHeld());
    // This request overtakes the held one. Its text makes the second popin, and the first answer,
    // released later, must not make a third.
    visit->send<AirPopInEvent>(AirPopInEvent::SHOW_TECH_MENTION, nullptr, diesel);
    ASSERT_TRUE(visit->waitFor([&] { return visit->popIns.size() == 2; })) << "the engine tapped last counts";
    EXPECT_NE(visit->popIns[1]->message, visit->popIns[0]->message);
    ASSERT_TRUE(visit->release());
    EXPECT_EQ(visit->popIns.size(), 2u);
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);

    visit->server.faults().set("loadConsumptionAndCo2EfficiencyData", demo::FaultKind::Exception);
    ask();
    ASSERT_TRUE(visit->waitFor([&] { return visit->popIns.size() == 3; })) << "the refusal";
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);

    visit->hold("loadConsumptionAndCo2EfficiencyData");
    ask();
    ASSERT_TRUE(visit->isHeld());
    // The step is left before the answer comes, so the count stays at three.
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::RECAP));
    ASSERT_TRUE(visit->release());
    EXPECT_EQ(visit->popIns.size(), 3u);

    visit->hold("loadConsumptionAndCo2EfficiencyData");
    ask();
    ASSERT_TRUE(visit->isHeld());
    visit->send<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createPopInMessageVo("A question", "?"));
    ASSERT_TRUE(visit->release());
    EXPECT_EQ(visit->popIns.size(), 4u) << "the question alone";
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
}
