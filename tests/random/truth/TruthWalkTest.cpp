/*
 * Sends a random visitor through the configurator and compares the application with the rules
 * whenever it has come to rest. The seed picks the device, the model, the way to the car and
 * whether the server is late. begin() opens the car, and each round then taps, slides or changes
 * the step until a change is asked for. settleAndCompare() answers the questions that come up,
 * waits for calm and lets an Inspection compare everything with the Truth, which has followed the
 * same events. At the end another model is opened in the same visit.
 */
#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/checkbox/AirCheckBox.h"
#include "configurator/air/component/expand/ExpandContainerList.h"
#include "configurator/air/component/list/VerticalListRows.h"
#include "configurator/air/component/menu/AirMenuPanelItem.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/popin/QuestionParts.h"
#include "configurator/b2c/electric/AirElvoPanelBattery.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/garage/GarageService.h"
#include "configurator/b2c/options/AirOptionsHeaderView.h"
#include "configurator/b2c/toolbox/CustomizationFamilyViews.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "random/RandomWalk.h"
#include "random/truth/Inspection.h"
#include "support/WebPages.h"
#include "visit/LevelStep.h"

// Whatever the visitor does, every screen and the server agree on the car.

namespace {

using Step = AirModuleOrigin;
using Views = QList<Ref<IDisplayObject>>;

struct TruthWalk : RandomWalk {
    TruthWalk()
        : RandomWalk(u"truth"_s) {
        visit = make<FramedVisit>(VisitOptions{
            .device = seed % 4 < 2 ? u"desktop"_s : u"android-tablet"_s,
            .arguments = way == Link ? QStringList{"corvane:?confuri=" + link, "open"} : QStringList(),
        });
    }

    void begin() {
        ASSERT_TRUE(GarageService().saveConfigs(
            {{.name = u"Mine"_s, .date = QDateTime::currentDateTime(), .uri = link}}));
        // Pictures of the car say nothing here, and take more time than all the rest.
        visit->server.faults().set(u"/Image"_s, demo::FaultKind::Missing, std::numeric_limits<int>::max());
        visit->start();
        // The Truth needs the bus of a started visit, and must listen before the car's opening
        // answer is announced, for that is where it takes its first car. The count of requests
        // below rises when a change is asked for, not when it is confirmed.
        truth = make<Truth>(visit);
        for (const QString &type :
             {CriterionEvent::ADD_CRITERION_EVENT, CriterionEvent::REMOVE_CRITERION_EVENT,
              CriterionListEvent::ADD_CRITERION_LIST_EVENT, CriterionListEvent::REMOVE_CRITERION_LIST_EVENT})
            visit->context->moduleBus().addEventListener(type, Handler{visit, [this] { ++requests; }});
        if (way == Link) {
            note(u"opens "_s + link);
            ASSERT_TRUE(visit->shows(Step::VISUALIZATION));
        } else {
            ASSERT_TRUE(visit->shows(Step::B2C_HOME));
            if (way == Range) {
                note(u"takes a new "_s + model);
                ASSERT_TRUE(visit->openModel(model));
            } else {
                ASSERT_TRUE(visit->goTo(Step::B2C_MY_GARAGE));
                ASSERT_TRUE(openSavedCar() && visit->shows(Step::VISUALIZATION));
            }
        }
        ASSERT_NO_FATAL_FAILURE(settleAndCompare());
    }

    // What he does

    // He perhaps goes elsewhere, asks for a change, and perhaps does something more at once: after the answer
    // or, where the server is late, before it.
    void round() {
        if (below(3) == 0) {
            changeStep();
            settleAndCompare();
        }
        if (isServerLate)
            for (const char *change : {"selectData", "removeData"}) visit->hold(change, 1000);
        // A deed may just open or unfold something, so he goes on until a change was asked for,
        // but at most 20 times.
        const int before = requests;
        for (int left = 20; left > 0 && requests == before; --left) act();
        if (below(2)) act();
        visit->server.release();
    }

    void act() {
        touchSomething();
        // A held answer ends the wait as well, so that his next deed can come before it.
        visit->waitFor([&] { return visit->isAtRest() || visit->server.isHolding(); });
        visit->rest(oneOf<double>({0, 100, 300, 700}));
    }

    void touchSomething() {
        if (visit->find<AirPopInCoreView>()) return answer();
        if (visit->step() == Step::B2C_MY_GARAGE && below(2) && openSavedCar()) return;
        // Of 100 draws, 5 change the step, 7 go to "My choices", 8 to a slider and the rest to the
        // things on the screen. What can't be done falls through to the next: a draw of 8 without
        // a tab to tap tries a slider, then things(), then another step.
        const int dice = below(100);
        if (dice < 5) return changeStep();
        if (dice < 12 && touch({visit->tab()})) return;
        if (dice < 20 && slide()) return;
        if (!touch(things())) changeStep();
    }

    template <class View> void add(Views &views, const Ref<IDisplayObject> &inside = {}) {
        for (const auto &view : visit->findAll<View>(inside)) views << view;
    }
    // What can be chosen, ticked or crossed out, and what leads to more of that.
    Views things() {
        Views views;
        add<AirGridVisualItem>(views);
        add<AirVerticalListPlusMinusItem>(views);
        add<AirCheckBox>(views);
        add<AirMenuPanelItem>(views);
        add<B2CListCustomizationItemUI>(views);
        add<ChooserView>(views);
        for (const auto &list : visit->findAll<ExpandContainerList>()) add<IAirButtonText>(views, list);
        for (const auto &header : visit->findAll<AirOptionsHeaderView>()) add<IAirButtonText>(views, header);
        return views;
    }

    // Taps one of these that isn't covered, after scrolling to it.
    bool touch(Views views) {
        // Each view drawn is taken out of the list, so the search ends even if all are covered.
        // The place is worked out after scrolling, since it is a point on the screen.
        while (!views.isEmpty()) {
            const auto view = views.takeAt(below(views.size()));
            if (!view) continue;
            bringIntoSight(view);
            const QPointF place = placeOn(view);
            if (!isHit(view, place)) continue;
            note(u"taps "_s + nameOf(view));
            visit->screen.tap(place);
            return true;
        }
        return false;
    }
    QString nameOf(const Ref<IDisplayObject> &view) {
        if (const auto cell = view.as<AirGridVisualItem>()) return cell->code();
        if (const auto entry = view.as<AirMenuPanelItem>()) return entry->id.section(u':', -1);
        if (const auto row = view->parent().as<ExpandContainerListItem>()) return row->vo()->id;
        return view == visit->tab() ? u"\"My choices\""_s : wordsOf(view);
    }
    void bringIntoSight(const Ref<IDisplayObject> &view) {
        for (Ref<IDisplayObject> outer = view->parent(); outer; outer = outer->parent())
            if (const auto scroll = outer.as<IAirScrollControl>()) {
                // The distance from the middle of the screen: a view at 900 on a screen 800 high
                // is 500 too low, so the list scrolls 500 further. Just the nearest scroll around
                // the view is moved.
                const double below = middleOf(view).y() - visit->options.size.height() / 2;
                scroll->setCurrentScrollY(scroll->currentScrollY() + below);
                return visit->screen.frames(2);
            }
    }
    // A name is only unfolded. A row of "My choices" is crossed out, or leads to where it was chosen.
    QPointF placeOn(const Ref<IDisplayObject> &view) {
        const auto cell = view.as<AirGridVisualItem>();
        if (!cell) return middleOf(view);
        if (cell->state() == AirGridItemState::DELETABLE && below(4) > 0)
            return middleOf(visit->find<StateIcon>(cell));
        return cell->localToGlobal({cell->width() / 2, cell->height() / 3});
    }

    bool slide() {
        const auto sliders = visit->findAll<AirElvoSlider>();
        if (sliders.isEmpty()) return false;
        const auto slider = oneOf(sliders);
        const double length = slider->asset().background->width();
        const QPointF from = slider->localToGlobal({length / 2, 38});
        if (!isHit(slider, from)) return false;
        note(u"moves a slider"_s);
        // He lets go at one of eleven places from end to end: on a length of 300, a draw of 7
        // gives 210.
        visit->screen.drag(from, slider->localToGlobal({length * below(11) / 10, -100}));
        return true;
    }

    // A panel beside the step takes the first tap, and closes.
    void changeStep() {
        Views steps;
        if (below(4) == 0) steps << visit->header()->garageButton();
        if (visit->header()->firstStepViewEnabled()) {
            steps << visit->find<B2CHeaderBackButton>();
        } else {
            for (const auto &item : visit->findAll<B2CHeaderSecondStepItem>())
                if (item->entry().visible && item->entry().enabled && !item->isSelected()) steps << item;
        }
        if (steps.isEmpty()) return; // without a level and a motor the others are closed
        const auto step = oneOf(steps);
        note(u"taps "_s + wordsOf(step));
        if (!isHit(step, middleOf(step))) {
            visit->tap(step);
            visit->rest(700);
        }
        visit->tap(step);
    }
    // Two taps: the tile, then an icon button inside it. If the second finds no place, the first
    // has still been done, and touchSomething() goes on to something else.
    bool openSavedCar() {
        const auto tile = visit->find<B2CMyGarageItem>();
        if (!touch({tile})) return false;
        visit->rest(400);
        return touch({visit->find<IAirButtonIcon>(tile)});
    }

    // Until nothing more comes. Each question is answered one way or the other.

    bool isCalm() { return visit->isAtRest() && !visit->find<AirPopInCoreView>(); }

    void answer() {
        const auto popIns = visit->findAll<AirPopInCoreView>();
        if (popIns.isEmpty()) return;
        const auto popIn = popIns.last();
        visit->rest(900);
        Views answers;
        add<IAirButtonText>(answers, popIn);
        if (answers.isEmpty()) add<AirVisualItem>(answers, popIn); // another equipment level
        // Read before the tap, for the question may be gone afterwards. The old price must fit the
        // car as it is now, the new one the car after the answer, which is compared just when the
        // chosen codes have changed.
        const QString question = visit->texts(popIn).join(u'|');
        comparePrice(question, u"labelOldPrice"_s);
        const QStringList before = truth->car().chosen;
        touch(answers);
        if (truth->car().chosen != before) comparePrice(question, u"labelNewPrice"_s); // he has agreed
        visit->rest(900);
    }
    void comparePrice(const QString &question, const QString &label) {
        const QString words =
            ConfiguratorBundleUtil::getString(u"nexil.application.popin.controls."_s + label) + u'|';
        // With the label "Old", the text "Old|100|New|120" is cut after "Old|" and then at the
        // next bar, which gives "100". A question without the label gives an empty text, and that
        // passes, as does a price that ends with the words for a month.
        const QString price = question.section(words, 1).section(u'|', 0, 0); // not every question names it
        const bool isRent = price.endsWith(perMonth());
        EXPECT_TRUE(price.isEmpty() || isRent || price.startsWith(truth->total()))
            << qPrintable(u"the question says %1%2, the rules say %3"_s.arg(words, price, truth->total()));
    }

    void settleAndCompare() {
        // Calm can be broken by something that comes late, so he rests, looks again, and starts
        // over if it was. answer() runs inside the wait, because an open question would keep it
        // from ending.
        do {
            ASSERT_TRUE(visit->waitFor([&] {
                answer();
                return isCalm();
            })) << "he is stuck";
            visit->rest(2500);
        } while (!isCalm());
        // Without an opening answer the Truth has no model, and the Inspection would read through
        // a null pointer.
        ASSERT_TRUE(truth->isOpen());
        const QStringList differences = Inspection(visit, truth).differences;
        EXPECT_TRUE(differences.isEmpty()) << qPrintable(differences.join(u'\n'));
    }

    // The fields are set in the order they stand, each from those above, and before the body of
    // the constructor, which reads them. Seed 4 gives a desktop (4 % 4 = 0), a server on time
    // (even), a link (4 % 3 = 1) and TAVELA (4 % 7 = 4). This setting comes again after 84 seeds,
    // but with other draws.
    const int seed = GetParam();
    const bool isServerLate = seed % 2;
    const enum { Range, Link, Garage } way = std::array{Range, Link, Garage}[seed % 3];
    const QString model =
        QStringList{"MIREN", "MIRENELVO", "PETREL", "ARDISE", "TAVELA", "SOLVANE", "GREVAN"}[seed % 7];
    const QString next = model == u"GREVAN" ? u"BIVOUAC"_s : u"GREVAN"_s; // which begins with nothing chosen
    const QString link = linkToSomeCar(model, random);
    Ref<Truth> truth;
    int requests = 0; // for changes
};

} // namespace

TEST_P(TruthWalk, EveryScreenAndTheServerAgreeOnTheCar) {
    begin();
    // A failed ASSERT leaves just the method it stands in, so begin() may have ended early and
    // still return here; HasFailure() then keeps the rounds from starting. A RANDOM_ROUNDS that
    // isn't a number gives 0, and no rounds.
    for (int left = qEnvironmentVariable("RANDOM_ROUNDS", u"6"_s).toInt(); left > 0 && !HasFailure();
         --left) {
        note(u"---"_s);
        round();
        settleAndCompare();
    }
    if (HasFailure()) return;
    note(u"--- takes a new "_s + next);
    // The same Truth starts over with the new model's rules when the opening answer comes.
    ASSERT_TRUE(visit->openModel(next));
    settleAndCompare();
}

// The seeds become the names of the tests, so they must be distinct and not negative: GoogleTest
// takes only letters, digits and underscores there.
INSTANTIATE_TEST_SUITE_P(Seed, TruthWalk, testing::ValuesIn(seedsOr(u"0 1 2 4"_s)),
                         testing::PrintToStringParamName());
