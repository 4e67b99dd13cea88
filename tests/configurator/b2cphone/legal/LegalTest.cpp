#include "configurator/b2cphone/legal/LegalCommands.h"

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
    EXPECT_EQ(AirCo2EfficiencyResultCommand::legalText(data),
              "<span class='co2Efficiency'>N-C : A\nN-C<br>\nTown : &lt;4 l<br><br>N-C</span>");
}
