#include <QRegularExpression>
#include <gtest/gtest.h>

#include "demo/server/Pricing.h"
#include "demo/server/Rules.h"

using namespace demo;

namespace {

const Catalogue &catalogue() {
    static const Catalogue catalogue(SOURCE_DIR "/demo/catalogue");
    return catalogue;
}

std::string text(QStringList codes) { return codes.join(' ').toStdString(); }
QStringList codes(const char *text) { return QString(text).split(' ', Qt::SkipEmptyParts); }

struct Case {
    const char *what, *model, *before, *added;
    const char *conflicts, *implied;
    const char *level; // after the change; with "?" the visitor has to pick one
};

class SelectionTest : public testing::TestWithParam<Case> {};

TEST_P(SelectionTest, DecidesWhatGoesAndWhatComes) {
    const Case &c = GetParam();
    const Rules rules(*catalogue().model(c.model));
    const Change change = rules.select(codes(c.before), codes(c.added));
    EXPECT_EQ(text(change.conflicts), c.conflicts);
    EXPECT_EQ(text(change.implied), c.implied);
    EXPECT_EQ((change.version.level->code + (change.version.levelIsOpen ? "?" : "")).toStdString(), c.level);
    for (const QString &code : codes(c.added)) EXPECT_TRUE(change.version.has(code)) << c.added;
    for (const QString &code : change.conflicts) EXPECT_FALSE(change.version.has(code)) << code.toStdString();
}

INSTANTIATE_TEST_SUITE_P(
    Cases, SelectionTest,
    testing::Values(
        Case{"plain", "ARDISE", "LITTORAL Z130A", "ALARM", "", "", "LITTORAL"},
        Case{"another colour replaces the first", "ARDISE", "LITTORAL Z130A LAGON", "CORAIL", "", "",
             "LITTORAL"},
        Case{"conflict", "ARDISE", "LITTORAL Z130A ROOFBARS", "GLASSROOF", "ROOFBARS", "", "LITTORAL"},
        Case{"conflict through what the old one brings", "ARDISE", "LITTORAL Z130A ROOFBOX", "GLASSROOF",
             "ROOFBOX", "", "LITTORAL"},
        Case{"implied", "ARDISE", "ESCALE Z130A", "PARKFRONT", "", "PARKREAR", "ESCALE"},
        Case{"implied only where it is not standard", "ARDISE", "LITTORAL Z130A", "PARKFRONT", "", "",
             "LITTORAL"},
        Case{"conflict and implied", "ARDISE", "LITTORAL Z130A GLASSROOF", "ROOFBOX", "GLASSROOF", "ROOFBARS",
             "LITTORAL"},
        Case{"dropped level, several to pick from", "ARDISE", "RIVE Z130A", "NAVIGATION", "RIVE", "SCREEN7",
             "ESCALE?"},
        Case{"dropped level, one left", "ARDISE", "LITTORAL Z130A", "HEADUP", "LITTORAL", "", "GRANDCAP?"},
        Case{"another motor has to come", "ARDISE", "LITTORAL Z130A", "FOURWHEEL", "Z130A", "T115",
             "LITTORAL"},
        Case{"a pack takes over its options", "ARDISE", "LITTORAL Z130A BLINDSPOT", "PACKVIGIE", "", "",
             "LITTORAL"},
        Case{"a universe brings its parts", "MIREN", "ESCALE Z75 MIRRORCORAL", "REGATE", "MIRRORCORAL",
             "STRIPEROOF MIRRORBLACK DASHBLUE", "ESCALE"},
        Case{"the better level has it as standard", "MIREN", "RIVE Z75 AIRCON", "LITTORAL", "", "",
             "LITTORAL"},
        Case{"the smaller level lacks it", "ARDISE", "GRANDCAP Z130A HEADUP", "LITTORAL", "HEADUP", "",
             "LITTORAL"}),
    [](const auto &info) {
        QString name = info.param.what;
        return name.replace(QRegularExpression("[^a-z]+"), "_").toStdString();
    });

TEST(RulesTest, EveryModelIsACompleteCarFromTheStart) {
    for (const Model &model : catalogue().models) {
        const Rules rules(model);
        const Version version = rules.resolve({model.items.first().code});
        for (Kind kind : {Kind::Level, Kind::Motor, Kind::Colour, Kind::Rim, Kind::Upholstery})
            EXPECT_TRUE(version.chosenOf(kind)) << model.code.toStdString() << " kind " << int(kind);
        const QHash<QString, State> states = rules.states(version);
        EXPECT_EQ(states.size(), model.items.size());
        EXPECT_EQ(version.chosenOf(Kind::Rental) != nullptr, model.isElectric());
    }
}

// Whatever is chosen one after the other, the car can be built, and taking it in again changes nothing.
TEST(RulesTest, AnyRoadEndsInACarThatCanBeBuilt) {
    for (const Model &model : catalogue().models) {
        const Rules rules(model);
        QStringList chosen{model.items.first().code};
        for (qsizetype step = 1; step < 200; ++step) {
            const Item &item = model.items[step * 37 % model.items.size()];
            const Version version = rules.select(chosen, {item.code}).version;
            ASSERT_TRUE(version.has(item.code)) << model.code.toStdString() << " " << item.code.toStdString();
            for (const QString &code : version.chosen)
                ASSERT_TRUE(rules.isAvailable(version, *model.item(code)))
                    << model.code.toStdString() << ": " << code.toStdString() << " after "
                    << item.code.toStdString();
            chosen = version.chosen;
            ASSERT_EQ(text(rules.resolve(chosen).chosen), text(chosen));
        }
    }
}

TEST(RulesTest, StatesTellWhatATapWouldDo) {
    const Rules rules(*catalogue().model("ARDISE"));
    const QHash<QString, State> states = rules.states(rules.resolve(codes("ESCALE Z130A PACKCITY ROOFBARS")));
    const QHash<QString, State> expected{
        {"ESCALE", State::Chosen},       {"LITTORAL", State::Possible}, {"PACKCITY", State::Chosen},
        {"PARKREAR", State::Implied},    {"AIRCON", State::Implied},    {"HEADUP", State::Forbidden},
        {"FOURWHEEL", State::Forbidden}, {"SUNROOF", State::Possible},  {"LAGON", State::Possible},
        {"T150A", State::Forbidden},     {"WITHAIRCON", State::Implied}};
    for (auto it = expected.begin(); it != expected.end(); ++it)
        EXPECT_EQ(int(states.value(it.key())), int(it.value())) << it.key().toStdString();
}

TEST(PricingTest, AddsUpWhatIsNotStandardAndTakesTheDiscountOff) {
    const Model &model = *catalogue().model("ARDISE");
    const Rules rules(model);
    const Pricing france(catalogue().market("fr_FR"));
    const auto total = [&](const char *chosen) {
        return france.amounts(rules.resolve(codes(chosen))).total();
    };
    const double car = total("LITTORAL Z130A");
    EXPECT_EQ(car, 28190 - 1500);
    EXPECT_EQ(total("LITTORAL Z130A LAGON"), car + 550);
    EXPECT_EQ(total("LITTORAL Z130A AUTOCLIM"), car) << "standard there";
    EXPECT_EQ(total("LITTORAL Z130A PACKVIGIE BLINDSPOT"), car + 850) << "the pack pays for its options";
    EXPECT_EQ(france.beforeTax(1200), 1000);
}

} // namespace
