/*
 * Runs a table of altered server answers through whole visits and compares the words the visitor
 * then sees. For each row, check() starts a new visit whose server changes its answers to choices
 * and removals, carries out the deeds one by one, and reads the open question or else the list of
 * choices. The rows share no visit, so one does not build on another.
 */
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/data/AmfWriter.h"
#include "visit/FramedVisit.h"

// Other makers' servers answer a choice otherwise than the demo's. Each row says in what, what the visitor
// does with a Miren Rive, and what he must see then.

namespace {

using Answer = DSelectionResult;

struct Answers : testing::Test {
    struct Row {
        const char *answer;
        std::function<void(Answer &)> change;
        // A code is picked; with a minus before it, its row in "My choices" is crossed out. Other words are
        // pressed.
        const char *deeds;
        // The question, or else "My choices" without the car's own look. Where a row has a cross, there is an
        // x.
        const char *sees;
    };

    void check(const QList<Row> &rows) {
        for (const Row &row : rows) {
            SCOPED_TRACE(row.answer);
            start(row.change);
            // The deeds are split at a comma and a space, so the label of a button to press must
            // not contain these.
            for (const QString &deed : QString(row.deeds).split(u", "_s)) {
                EXPECT_TRUE(act(deed)) << deed.toStdString();
                // Time passes on both sides of the wait, so that a deed can take effect before
                // rest is looked for and late changes can show before the next deed.
                visit->rest(1000);
                EXPECT_TRUE(visit->waitFor([&] { return visit->isAtRest(); }));
                visit->rest(1000);
            }
            const QString seen = sees();
            // EXPECT lets the table go on after a wrong row, so one run shows every row that
            // differs.
            EXPECT_EQ(seen.toStdString(), row.sees);
            if (seen != row.sees) visit->see(u"answers-failed"_s);
        }
    }

    void start(const std::function<void(Answer &)> &change) {
        // The old visit is let go first. With the assignment alone, the new one would be made
        // while the old one still existed.
        visit = nullptr;
        visit = make<FramedVisit>(
            VisitOptions{.device = "ios-tablet", .module = "level", .model = "MIREN"}); // in English
        // The largest count keeps the fault from running out, so images stay missing for the whole
        // visit. The checks read only texts.
        visit->server.faults().set(u"/Image"_s, demo::FaultKind::Missing, std::numeric_limits<int>::max());
        // Both operations are altered before the visit starts, so its first choice already gets
        // the changed answer.
        for (const QString &operation : {u"selectData"_s, u"removeData"_s})
            visit->server.alter<Answer>(operation, change);
        visit->start();
        ASSERT_TRUE(visit->shows(AirModuleOrigin::EQUIPMENTS_MOTORS));
        ASSERT_TRUE(visit->tapStep(AirModuleOrigin::B2C_OPTIONS));
    }

    bool act(const QString &deed) {
        // A code has at least three capitals or digits, perhaps behind a minus: Z95 and -AUTOCLIM
        // match. OK is too short and Escale has small letters, so both are taken as words to
        // press.
        static const QRegularExpression code(u"^-?[A-Z0-9]{3,}$"_s);
        if (!code.match(deed).hasMatch()) return visit->press(deed);
        if (!deed.startsWith(u'-')) {
            visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, kept(deed));
            return true;
        }
        // A row can only be crossed out in an open list, so it is opened if need be. False makes
        // check() report the deed.
        if (!visit->timeline() && !visit->openTimeline()) return false;
        visit->crossOut(deed.mid(1));
        return true;
    }

    Ref<DCriterion> kept(const QString &code) { // as the lists have it
        for (const auto &list : visit->get<AirServicesModulesDataCacheModel>()->lists())
            if (const auto criterion = ManagerHelper::getCriterionByCode(code, list)) return criterion;
        // A code that is in none of the lists gives a null reference, so the rows may use the
        // result directly only for codes of the demo's car.
        return {};
    }

    // Reads the screen as one line. An open question comes before the list, which is then neither
    // opened nor read. If the list cannot be opened the result is empty, which no row expects.
    QString sees() {
        if (const auto question = visit->find<AirPopInCoreView>())
            return visit->texts(question).join(u" | "_s);
        if (!visit->timeline() && !visit->openTimeline()) return {};
        QStringList rows;
        for (const auto &row : visit->timeline()->list()->listItemsVO()) {
            const bool hasCross = row->state == AirGridItemState::DELETABLE;
            // Colours and the like are left out only while they have no cross; one that could be
            // removed would be shown and make the row differ.
            if (!hasCross && visit->core().getCriteriaById(row->code).is<DVisualization>()) continue;
            // An empty price adds no space either, which gives "Rive" beside "Front parking
            // sensors £220 x".
            const QString price = PriceHelper::getPrice(row->price);
            rows << row->name + (price.isEmpty() ? price : u' ' + price) + (hasCross ? u" x"_s : QString());
        }
        return rows.join(u", "_s);
    }

    Ref<FramedVisit> visit;
};

} // namespace

TEST_F(Answers, ToAChoice) {
    // This looks the code up when it is called, inside a row's change. It must not be called while
    // the table is built, as no visit exists yet.
    const auto named = [this](const QString &code) { return List<DCriterion>::of({kept(code)}); };
    // The blinds come with the pack and carry a price of their own. Expected is only the pack's
    // £225, or £0 on the blinds' row if they had been picked before, so they are not paid for
    // twice.
    const auto packComes = [=, this](Answer &answer) {
        answer.impliedCriteria = named("BLINDS");
        answer.prices.put("BLINDS", kept("BLINDS").as<DOption>()->price);
    };
    // The answer then says nothing about what is standard, so which equipment belongs to a level
    // must be known from elsewhere.
    const auto noPrices = [](Answer &answer) {
        answer.prices = nullptr;
        answer.standardCriteria = nullptr;
        answer.suggestionJustChanged = false;
    };
    const auto losesLevel = [=](Answer &answer) {
        // The condition leaves alone the answers in which Rive stays chosen. Only a choice that
        // really takes the level away names it as lost.
        if (answer.states.value("RIVE") != DState::CHOSEN) answer.conflictingCriteria = named("RIVE");
    };
    // The expected texts hold names and prices of the demo's data, so a change there shows up
    // here. The last row alters nothing: AUTOCLIM is crossed out but stays, without a cross,
    // because COOLBOX needs it.
    check({
        {"the level is implied",
         [](Answer &answer) {
             // An implied level must be treated like a chosen one, so the motor changes without a
             // question and Rive stays in the list.
             if (answer.states.value("RIVE") == DState::CHOSEN) answer.states.put("RIVE", DState::IMPLIED);
         },
         "Z95", "Rive, Zef 95"},
        {"the cheapest of the levels that are left is chosen already",
         [](Answer &answer) {
             // Only an answer that forbids the present level is changed. The visitor must still be
             // asked and offered both other levels, although one is marked as chosen.
             if (answer.states.value("RIVE") == DState::FORBIDDEN)
                 answer.states.put("ESCALE", DState::CHOSEN);
         },
         "PARKFRONT",
         "Choose another trim level | Front parking sensors: not available with your current trim level. | "
         "£220 | Tap the trim level you want: | Escale | £11,027 | Littoral | £12,139 | Cancel"},
        {"what the choice replaces is lost", losesLevel, "PARKFRONT, Escale, OK",
         "Escale, Zef 75, Front parking sensors £220 x, Rear parking sensors £250"},
        {"what the choice replaces is lost", losesLevel, "ESCALE", "Escale, Zef 75"},
        {"the choice itself comes", [=](Answer &answer) { answer.impliedCriteria = named("ALARM"); }, "ALARM",
         "Rive, Zef 75, Alarm with interior sensors £250 x"},
        {"only the states tell the level that comes",
         [=](Answer &answer) {
             // Rive is named as lost but nothing as coming. That Escale replaces it can only be
             // read from the states below, and the question must name it all the same.
             answer.conflictingCriteria = named("RIVE");
             answer.impliedCriteria = nullptr;
             answer.states.put("ESCALE", DState::CHOSEN);
             answer.states.put("LITTORAL", DState::FORBIDDEN);
         },
         "PARKFRONT",
         "One choice replaces another | Front parking sensors: this comes with the Escale trim level, "
         "which replaces Rive. | £220 | To be removed: | Rive | "
         "Current price | £9,195 incl. VAT | Cancel | New price | £11,027 incl. VAT | OK"},
        {"only the states tell the motor that comes",
         [=](Answer &answer) {
             // The same for the motor: Z75 goes, and only its state tells that Z95 comes. The new
             // price is £9,195 plus the alarm's £250, which gives £9,445.
             answer.conflictingCriteria = named("Z75");
             answer.states.put("Z75", DState::FORBIDDEN);
             answer.states.put("Z95", DState::CHOSEN);
         },
         "ALARM",
         "One choice replaces another | Alarm with interior sensors: this comes with the Zef 95 engine, "
         "which replaces Zef 75. | £250 | To be removed: | Zef 75 | "
         "Current price | £9,195 incl. VAT | Cancel | New price | £9,445 incl. VAT | OK"},
        {"what belongs to a level comes and goes",
         [=, this](Answer &answer) {
             // A copy is marked as standard, because kept() returns the object in the visit's own
             // lists, which must stay as they are.
             const auto airCon = copyOf(kept("AIRCON").as<DOption>());
             airCon->standard = true;
             answer.impliedCriteria = List<DCriterion>::of({airCon});
             answer.conflictingCriteria =
                 List<DCriterion>::of({visit->core().getCriteriaById("GALET15")}); // its wheels
         },
         "ESCALE", "Escale, Zef 75"},
        {"what comes with a level is described as on the car before",
         [=, this](Answer &answer) {
             // The answer calls the alarm standard and gives it no price, yet the question must
             // list it among the extras with the £250 it costs.
             const auto alarm = copyOf(kept("ALARM").as<DOption>());
             alarm->standard = true;
             alarm->price = nullptr;
             answer.impliedCriteria = List<DCriterion>::of({kept("AIRCON"), alarm});
         },
         "ESCALE",
         "Not everything is included | Escale: not all of your equipment is standard. | Costs extra: | "
         "Alarm with interior sensors | £250 | "
         "Current price | £9,195 incl. VAT | Cancel | New price | £10,557 incl. VAT | OK"},
        {"the former motor's energy is lost",
         [](Answer &answer) {
             // This criterion has neither a code nor a name. It must not raise a question about a
             // loss, nor appear in the list.
             answer.conflictingCriteria = List<DCriterion>::of({make<DTechnicalCriterion>()});
         },
         "Z95", "Rive, Zef 95"},
        {"what is lost is named twice",
         [=, this](Answer &answer) {
             // The question must list the kit once, although the answer names it twice.
             answer.conflictingCriteria = List<DCriterion>::of({kept("SMOKER"), kept("SMOKER")});
         },
         "ALARM",
         "One choice replaces another | Alarm with interior sensors: not possible with everything you have "
         "chosen. | £250 | To be removed: | Smoker’s kit | £20 | "
         "Current price | £9,195 incl. VAT | Cancel | New price | £9,445 incl. VAT | OK"},
        {"what a pack contains comes, and has its own price", packComes, "PACKFAMILLE",
         "Rive, Zef 75, Family pack £225 x"},
        {"what a pack contains was there, and has its own price", packComes, "BLINDS, PACKFAMILLE",
         "Rive, Zef 75, Rear sun blinds £0 x, Family pack £225 x"},
        {"without prices, a better level's equipment is standard", noPrices, "ESCALE", "Escale, Zef 75"},
        {"without prices, an extra is one", noPrices, "ESCALE, COOLBOX, OK, ALARM",
         "Escale, Zef 75, Cooled glovebox £80 x, Alarm with interior sensors £250 x, "
         "Dual-zone automatic air conditioning £425"},
        {"as the demo's: what another choice needs stays in its place", [](Answer &) {},
         "ESCALE, AUTOCLIM, COOLBOX, -AUTOCLIM",
         "Escale, Zef 75, Dual-zone automatic air conditioning £425, Cooled glovebox £80 x"},
    });
}
