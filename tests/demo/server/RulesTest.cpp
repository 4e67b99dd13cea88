/*
 * Tests what happens to a configured car when options are added or removed, and what the result
 * costs. A table of single changes names the exact conflicts and additions; two random walks then
 * check rules that must hold after each step, whatever the path. The walks feed the chosen codes
 * of one version into the next change, as a visitor would by tapping. The remaining tests pin down
 * the opening car, the state of single options and the prices. They all read one shared catalogue.
 */
#include <QRegularExpression>
#include <gtest/gtest.h>
#include <random>

#include "demo/server/Pricing.h"
#include "demo/server/Rules.h"

using namespace demo;

namespace {

// Loaded on the first call and kept until the program ends, so the references and pointers the
// tests take into it stay valid.
const Catalogue &catalogue() {
    static const Catalogue catalogue(SOURCE_DIR "/demo/catalogue");
    return catalogue;
}

std::string text(QStringList codes) { return codes.join(' ').toStdString(); }
// Skipping empty parts turns "" into an empty list, not a list with one empty code; the cases that
// start from nothing need that.
QStringList codes(const char *text) { return QString(text).split(' ', Qt::SkipEmptyParts); }

// Codes are separated by spaces. The expected conflicts and implied codes are compared as joined
// text, so their order counts too.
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
    // The version has a level even when none is chosen, so the code alone can't tell the two
    // apart. HEADUP on LITTORAL gives "GRANDCAP?": only one level is left, yet it isn't chosen for
    // the visitor.
    EXPECT_EQ((change.version.level->code + (change.version.chosenOf(Kind::Level) ? "" : "?")).toStdString(),
              c.level);
    for (const QString &code : codes(c.added)) EXPECT_TRUE(change.version.has(code)) << c.added;
    for (const QString &code : change.conflicts) EXPECT_FALSE(change.version.has(code)) << code.toStdString();
}

// A conflict lists what goes, including what went along with it: GLASSROOF drives out ROOFBOX and
// also the ROOFBARS that ROOFBOX brought. A replacement in the same place, such as CORAIL for
// LAGON, is no conflict and is not listed.
INSTANTIATE_TEST_SUITE_P(
    Cases, SelectionTest,
    testing::Values(
        Case{"plain", "ARDISE", "LITTORAL Z130A", "ALARM", "", "", "LITTORAL"},
        Case{"another colour replaces the first", "ARDISE", "LITTORAL Z130A LAGON", "CORAIL", "", "",
             "LITTORAL"},
        Case{"conflict", "ARDISE", "LITTORAL Z130A ROOFBARS", "GLASSROOF", "ROOFBARS", "", "LITTORAL"},
        Case{"conflict through what the old one brings", "ARDISE", "LITTORAL Z130A ROOFBOX", "GLASSROOF",
             "ROOFBOX ROOFBARS", "", "LITTORAL"},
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
        Case{"another universe takes them away", "MIREN", "ESCALE Z75 REGATE", "CROISIERE",
             "REGATE STRIPEROOF MIRRORBLACK DASHBLUE", "MIRRORCHROME DASHWOOD MATSSTITCH", "ESCALE"},
        Case{"the smaller level charges for it", "ARDISE", "GRANDCAP Z130A TAILGATE SCREEN7 PACKVIGIE",
             "LITTORAL", "", "HANDSFREE PACKVIGIE", "LITTORAL"},
        Case{"the smaller level lacks it", "ARDISE", "GRANDCAP Z130A HEADUP", "LITTORAL", "HEADUP", "",
             "LITTORAL"},
        Case{"what came with the old level goes with it", "ARDISE", "GRANDCAP Z130A ETRAVE17 CARBONE", "RIVE",
             "", "", "RIVE"},
        Case{"what the visitor chose himself is asked about", "ARDISE", "LITTORAL Z130A ETRAVE17 CARBONE",
             "RIVE", "ETRAVE17 CARBONE", "", "RIVE"},
        Case{"an open motor stays open", "GREVAN", "", "LITTORAL", "", "", "LITTORAL"},
        Case{"an open level stays open", "GREVAN", "Z95", "CORAIL", "", "", "ESCALE?"}),
    [](const auto &info) {
        // Test names may hold only letters, digits and underscores, so "dropped level, one left"
        // becomes "dropped_level_one_left". Two cases must not end up with the same name.
        QString name = info.param.what;
        return name.replace(QRegularExpression("[^a-z]+"), "_").toStdString();
    });

// What holds of every car, however it came about.
void checkCar(const Version &version, const QHash<QString, State> &states) {
    // An item may list several motor needs; it is enough that the motor meets one of them.
    const auto suits = [&](const QString &need) { return version.motor->motors.contains(need); };
    // Remembers which item fills each slot, so that a second one in the same slot is caught and
    // both are named.
    QHash<QString, QString> slots;
    for (const Item &item : version.model->items) {
        const State state = states.value(item.code);
        const std::string name = item.code.toStdString();
        EXPECT_EQ(state == State::Chosen, version.chosen.contains(item.code)) << name;
        EXPECT_EQ(state == State::Implied, version.included.contains(item.code)) << name;
        if (!version.has(item.code)) continue;
        EXPECT_TRUE(item.kind == Kind::Level || item.isOfferedOn(*version.level)) << name;
        EXPECT_TRUE(item.motors.isEmpty() || std::ranges::any_of(item.motors, suits)) << name;
        for (const QString &code : item.brings) EXPECT_TRUE(version.has(code)) << name << " lacks a part";
        for (const QString &code : item.excludes)
            EXPECT_FALSE(version.has(code)) << name << " with " << code.toStdString();
        if (item.slot.isEmpty()) continue;
        EXPECT_FALSE(slots.contains(item.slot)) << name << " and " << slots[item.slot].toStdString();
        slots[item.slot] = item.code;
    }
}

TEST(RulesTest, AnyRoadEndsInACarThatCanBeBuilt) {
    // The fixed seed repeats the same walk on each run, so a failure can be reproduced.
    std::mt19937 random(7);
    const auto anyOf = [&](const auto &list) -> const auto & { return list[random() % list.size()]; };
    for (const Model &model : catalogue().models) {
        const Rules rules(model);
        Version version = rules.opening({});
        QHash<QString, State> states = rules.states(version);
        QStringList road;
        for (int step = 0; step < 40 && !testing::Test::HasFailure(); ++step) {
            const bool hadLevel = version.chosenOf(Kind::Level);
            QStringList codes = version.chosen;
            // The order in which codes are handed over must not influence the outcome.
            std::shuffle(codes.begin(), codes.end(), random);
            if (step % 4 == 3) {
                const QString &code = anyOf(codes);
                road << '-' + code;
                version = rules.remove(codes, {code}).version;
                // Removing may neither choose a level nor lose one, unless the level itself is
                // what was removed.
                EXPECT_EQ(version.chosenOf(Kind::Level) != nullptr,
                          hadLevel && model.item(code)->kind != Kind::Level);
            } else {
                const Item &item = anyOf(model.items);
                road << item.code;
                const Change change = rules.select(codes, {item.code});
                version = change.version;
                EXPECT_TRUE(version.has(item.code));
                // The states still belong to the car before this change: an item was Forbidden
                // exactly when selecting it now costs something. That is why they are renewed only
                // after this check.
                EXPECT_EQ(states.value(item.code) == State::Forbidden, !change.conflicts.isEmpty())
                    << text(change.conflicts);
                const auto isLevel = [&](const QString &code) {
                    return model.item(code)->kind == Kind::Level;
                };
                EXPECT_EQ(version.chosenOf(Kind::Level) != nullptr,
                          item.kind == Kind::Level ||
                              (hadLevel && std::ranges::none_of(change.conflicts, isLevel)));
            }
            states = rules.states(version);
            checkCar(version, states);
            // Resolving the chosen codes again, in any order, has to give the same car. As the
            // texts are compared, the chosen codes must also come back in the same order.
            codes = version.chosen;
            std::shuffle(codes.begin(), codes.end(), random);
            const Version again = rules.resolve(codes);
            EXPECT_EQ(text(again.chosen), text(version.chosen));
            EXPECT_EQ(again.included, version.included);
            EXPECT_TRUE(again.level == version.level && again.motor == version.motor);
        }
        // The road lists each step, removals with a minus, so the failing walk can be followed by
        // hand.
        ASSERT_FALSE(testing::Test::HasFailure()) << model.code.toStdString() << ": " << text(road);
    }
}

// On any road, also where a level, a pack or another choice covers for a while what the visitor has chosen.
// Rims and upholstery can't be told from those that came with the level.
TEST(RulesTest, WhatIsChargedIsNamedAndWhatWasChosenIsKept) {
    // What an item adds to the bill: nothing if the car lacks it or it is no extra. An item can
    // start to cost more without being new: PACKVIGIE adds 350 on GRANDCAP but 850 on LITTORAL, so
    // a change to the smaller level has to name it.
    const auto charge = [](const Version &car, const Item &item) {
        return item.isExtra() && car.has(item.code) ? car.price(item) : 0;
    };
    const auto wishes = [](const Version &car) {
        QStringList codes = car.chosen;
        codes.removeIf([&](const QString &code) {
            const Kind kind = car.model->item(code)->kind;
            return kind == Kind::Rim || kind == Kind::Upholstery;
        });
        return text(codes);
    };
    std::mt19937 random(7);
    for (const Model &model : catalogue().models) {
        const Rules rules(model);
        Version car = rules.opening({});
        for (int step = 0; step < 50; ++step) {
            const Item &item = model.items[random() % model.items.size()];
            if (car.chosen.contains(item.code) || item.isTariff()) continue;
            SCOPED_TRACE(text(QStringList{model.code} + car.chosen + QStringList{"and", item.code}));
            const Change change = rules.select(car.chosen, {item.code});
            for (const Item &other : model.items)
                if (&other != &item && charge(change.version, other) > charge(car, other))
                    ASSERT_TRUE(change.implied.contains(other.code)) << other.code.toStdString();
            // A change without conflicts must be reversible. If the new item took the slot of a
            // chosen one, the way back is to select that one again; otherwise the new item is
            // removed. A BLINDSPOT covered by PACKVIGIE, for example, must still be chosen once
            // the pack is gone.
            if (change.conflicts.isEmpty()) {
                const auto former = std::ranges::find_if(car.chosen, [&](const QString &code) {
                    return !item.slot.isEmpty() && model.item(code)->slot == item.slot;
                });
                const Change back = former == car.chosen.end()
                                        ? rules.remove(change.version.chosen, {item.code})
                                        : rules.select(change.version.chosen, {*former});
                ASSERT_EQ(wishes(back.version), wishes(car));
            }
            car = change.version;
        }
    }
}

TEST(RulesTest, APictureShowsWhatItsLineNames) {
    const Rules rules(*catalogue().model("ARDISE"));
    // GALET15 wasn't asked for; it is filled in, and stands before HAVANE. No motor is added.
    EXPECT_EQ(text(rules.appearance(codes("RIVE CORAIL HAVANE")).chosen), "RIVE CORAIL GALET15 HAVANE");
}

TEST(RulesTest, AModelMayOpenWithoutLevelAndMotor) {
    const Rules rules(*catalogue().model("GREVAN"));
    const Version version = rules.opening({});
    EXPECT_EQ(text(version.chosen), "BRUME GALET15 GRANIT");
    // Level and motor are set here although neither is among the chosen codes. They must not close
    // off other choices: Z130A stays Possible until RIVE is really chosen, and is Forbidden after
    // that.
    EXPECT_EQ(text({version.level->code, version.motor->code}), "RIVE Z95");
    const QHash<QString, State> states = rules.states(version);
    for (const char *code : {"RIVE", "LITTORAL", "Z95", "Z130A", "PETROL", "DIESEL", "WITHCRUISE", "HIFI"})
        EXPECT_EQ(int(states.value(code)), int(State::Possible)) << code;
    const QHash<QString, State> onFirst = rules.states(rules.resolve({"RIVE"}));
    EXPECT_EQ(int(onFirst.value("Z95")), int(State::Possible));
    EXPECT_EQ(int(onFirst.value("Z130A")), int(State::Forbidden));
}

TEST(RulesTest, StatesTellWhatATapWouldDo) {
    const Rules rules(*catalogue().model("ARDISE"));
    const QHash<QString, State> states = rules.states(rules.resolve(codes("ESCALE Z130A PACKCITY ROOFBARS")));
    // Forbidden means that a tap would cost something already chosen, not that it has no effect:
    // FOURWHEEL would push out Z130A. LITTORAL is Possible because one level simply replaces
    // another.
    const QHash<QString, State> expected{
        {"ESCALE", State::Chosen},       {"LITTORAL", State::Possible}, {"PACKCITY", State::Chosen},
        {"PARKREAR", State::Implied},    {"AIRCON", State::Implied},    {"HEADUP", State::Forbidden},
        {"FOURWHEEL", State::Forbidden}, {"SUNROOF", State::Possible},  {"LAGON", State::Possible},
        {"T150A", State::Forbidden},     {"WITHCRUISE", State::Implied}};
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
    // The later totals are measured against this car, so a new base price or discount touches only
    // the next line.
    const double car = total("LITTORAL Z130A");
    EXPECT_EQ(car, 28190 - 1500);
    EXPECT_EQ(total("LITTORAL Z130A LAGON"), car + 550);
    EXPECT_EQ(total("LITTORAL Z130A AUTOCLIM"), car) << "standard there";
    EXPECT_EQ(total("LITTORAL Z130A PACKVIGIE BLINDSPOT"), car + 850) << "the pack pays for its options";
    EXPECT_EQ(total("GRANDCAP Z130A PACKVIGIE"), total("GRANDCAP Z130A") + 350)
        << "two of the four are standard";
    EXPECT_EQ(france.beforeTax(1200), 1000);

    // One figure for each pack, in catalogue order, so adding or moving a pack changes this list.
    QList<int> savings;
    for (const Item &item : model.items)
        if (item.kind == Kind::Pack) savings << Pricing(catalogue().market("en_UK")).saving(model, item);
    EXPECT_EQ(savings, (QList{14, 19, 26, 26, 31, 10})) << "on the level where it is the least";
}

} // namespace
