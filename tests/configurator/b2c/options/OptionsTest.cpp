/*
 * Plays the options step as a visitor would: cells are found by code and tapped on the picture to
 * choose or on the name to open a sheet, and pop-ins are answered by the type of their buttons. A
 * choice starts a tunnel, whose end is announced on the module bus and counted; tests wait for
 * that count before they compare the cart, the state of the cells and what lies on top. Held, slow
 * and failing calls let further taps fall between a request and its answer, where choices could
 * get lost or a sheet could open too late.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/options/AirOptionsPopinMultimediaView.h"
#include "configurator/b2c/options/AirOptionsView.h"
#include "configurator/b2c/timeline/B2CTimeLineListView.h"
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/data/AmfWriter.h"
#include "platform/net/CannedServer.h"
#include "tour/Tour.h"
#include "visit/Statistics.h"
#include "visit/Visit.h"

namespace {

struct OptionsTest : testing::Test {
    // Can be called several times in a test. Each call begins a new visit with an empty cart and
    // sets the count of tunnels back to zero, so cells and models taken from the visit before must
    // not be used afterwards.
    void open(QSize size = {1024, 768}, const QString &device = u"desktop"_s) {
        visit = nullptr;
        tunnelsEnded = 0;
        visit =
            make<Visit>(VisitOptions{.size = size, .device = device, .module = "options", .model = "ARDISE"});
        visit->start();
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
        ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirGridVisualItem>()); }));
        ConfiguratorVarsSingleton::getInstance().financeActivated = false;
        // Has to be added for each visit, since the bus belongs to the visit's context.
        visit->context->moduleBus().addEventListener(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
                                                     Handler{visit, [this] { ++tunnelsEnded; }});
    }
    // An English tablet, beside another maker's server.
    template <class Answer> void openBeside(const QString &operation, void (*change)(Answer &)) {
        // The change is handed to the server before the visit starts, because the options are
        // loaded during the start. No listener counts tunnels here, so tests that begin this way
        // can't wait with tunnelsEnd().
        visit = make<Visit>(VisitOptions{.device = "ios-tablet", .module = "options", .model = "MIREN"});
        visit->server.alter<Answer>(operation, change);
        visit->start();
        ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirGridVisualItem>()); }));
    }
    void see(const QString &name) { // once its pictures are there
        const auto layer = visit->get<IAirApplicationViewController>()->moduleLayer();
        // The options manager lives in the injector of the module, not in that of the visit, hence
        // the way through the module's context.
        const auto manager =
            visit->find<AirConfiguratorModule>(layer)->context()->injector().get<B2COptionsManager>();
        EXPECT_TRUE(visit->waitFor([&] {
            for (const auto &item : manager->orderedGridItems())
                if (!item->image) return false;
            return true;
        }));
        visit->rest(700);
        visit->see(name);
    }
    // A code may belong to several cells at once, some of them under a hidden parent, so the first
    // one with a visible parent is taken. The result is null when there is none; pictureOf() and
    // tapName() use it unchecked and need a cell that is shown.
    Ref<AirGridVisualItem> cell(const QString &code) {
        for (const auto &each : visit->findAll<AirGridVisualItem>(visit->find<AirOptionsView>()))
            if (each->code() == code && each->parent()->isVisible()) return each;
        return {};
    }
    // A point on the picture, 40 from the cell's corner on both axes. A tap there chooses the
    // option or takes it out, while tapName() hits the strip 30 above the lower edge, which opens
    // the sheet.
    QPointF pictureOf(const QString &code) { return cell(code)->localToGlobal({40, 40}); }
    void tapName(const QString &code) {
        visit->screen.tap(cell(code)->localToGlobal({40, cell(code)->height() - 30}));
    }
    // Taps the first button with this id and returns. FAIL() marks the test as failed but leaves
    // only this function, so the lines after the call still run.
    void go(const QString &id) { // a tab or a family
        for (const auto &button : visit->findAll<IAirButtonText>(visit->find<AirOptionsHeaderView>()))
            if (button->type() == id) return visit->tap(button);
        FAIL() << "no " << id.toStdString();
    }
    // Waits until the view is on the stage, then rests so that its opening movement is over before
    // something is tapped in it. Returns false if it never comes.
    template <class View> bool opens() {
        if (!visit->waitFor([&] { return bool(visit->find<View>()); })) return false;
        visit->rest(900);
        return true;
    }
    // Taps the buttons of this type wherever they are on the stage, and does nothing if there are
    // none; the checks after it have to show that the answer arrived.
    void answer(const QString &type) {
        for (const auto &button : visit->findAll<IAirButtonText>())
            if (button->type() == type) visit->tap(button);
        visit->rest(400);
    }
    // Satisfied by at least this many ends since the count was last set to zero. Where one too
    // many would matter, the test compares tunnelsEnded itself.
    bool tunnelsEnd(int count) {
        return visit->waitFor([&] { return tunnelsEnded >= count; });
    }
    // True while either sign of a sheet remains, the browse model's current view or the sheet on
    // the stage, so false means that both have gone.
    bool isInSheet() {
        return visit->get<IAirBrowseModel>()->currentViewOrigin() ||
               visit->find<AirOptionsPopinMultimediaView>();
    }
    // Options and packs in one sorted list, so expected values are written in alphabetical order,
    // not in the order of choosing.
    QStringList cart() {
        QStringList codes;
        const auto cart = visit->get<IConfiguratorCoreModel>()->currentCart;
        for (const auto &option : cart->options) codes << option->code;
        for (const auto &pack : cart->packs) codes << pack->code;
        codes.sort();
        return codes;
    }

    int tunnelsEnded = 0;
    Ref<Visit> visit;
};

TEST_F(OptionsTest, QuickTapsLoseNoOptionAndAnotherTapTakesOneOut) {
    open();
    go("SAFETY");
    QSet<QString> looks;
    // Priority -1 lets the listeners of the step go first, so this one records the state the cell
    // has after each ended tunnel. A set with just CHOSEN in it proves that the cell never fell
    // back while its own answer was due.
    visit->context->moduleBus().addEventListener(
        ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT,
        Handler{visit, [&] { looks << cell("REARBAGS")->state().name(); }}, false, -1);
    // Holding the answers makes sure that the second tap comes before the first choice is settled.
    visit->hold("selectData");
    for (const char *code : {"ALARM", "REARBAGS"}) visit->screen.tap(pictureOf(code));
    const QPointF third = pictureOf("SOSCALL");
    visit->screen.press(third); // the answers come while the finger is down
    ASSERT_TRUE(visit->release() && tunnelsEnd(2));
    EXPECT_EQ(looks, QSet<QString>{"CHOSEN"}) << "it stays so while it waits";
    visit->screen.release(third);
    // The third choice is made when the finger lifts, although two answers have refreshed the grid
    // since it went down.
    ASSERT_TRUE(tunnelsEnd(3));
    EXPECT_EQ(cart(), QStringList({"ALARM", "REARBAGS", "SOSCALL"}));
    EXPECT_EQ(cell("REARBAGS")->state(), AirGridItemState::CHOSEN);

    go("ALL_OPTIONS");
    EXPECT_EQ(cell("REARBAGS")->x(), 0); // what is in the car comes first
    see("options-chosen");
    // A tap on a chosen option takes it out, which is a tunnel of its own, the fourth.
    visit->screen.tap(pictureOf("ALARM"));
    ASSERT_TRUE(tunnelsEnd(4));
    EXPECT_EQ(cart(), QStringList({"REARBAGS", "SOSCALL"}));
}

TEST_F(OptionsTest, AnAnswerMovesNoCellFromUnderTheFinger) {
    open();
    const QPointF first = pictureOf("AIRCON"), second = pictureOf("ALARM");
    visit->screen.tap(second);
    // The finger rests on AIRCON while the answer for ALARM arrives. If the grid were sorted again
    // at that moment, the chosen ALARM would move to the front and another cell would lie under
    // the finger.
    visit->screen.press(first);
    ASSERT_TRUE(tunnelsEnd(1));
    EXPECT_EQ(pictureOf("AIRCON"), first);
    visit->screen.release(first);
    ASSERT_TRUE(tunnelsEnd(2));
    EXPECT_EQ(cart(), QStringList({"AIRCON", "ALARM"}));
    // The point noted at the beginning still hits ALARM, since no cell has moved in the meantime.
    visit->screen.tap(second); // takes it back
    ASSERT_TRUE(tunnelsEnd(3));
    EXPECT_EQ(cart(), QStringList({"AIRCON"}));
}

TEST_F(OptionsTest, WhatAChoiceRulesOutKeepsItsPlaceAndWhatItAllowsComesLast) {
    open();
    go(AirOptionsModel::navAccessoriesTabId);
    const QStringList codes{"TOWBAR", "ROOFBARS", "ROOFBOX", "BIKERACK", "SKIRACK", "BOOTLINER"};
    const auto places = [&] {
        QList<QPointF> all;
        // A cell that isn't shown is noted as a null point, so comparing the lists also tells
        // whether one has appeared or vanished.
        for (const QString &code : codes) all << (cell(code) ? pictureOf(code) : QPointF());
        return all;
    };
    const auto before = places();
    visit->screen.tap(pictureOf("ROOFBOX"));
    // The roof box can't be had without the roof bars, so a question comes first. Confirming it
    // adds both, the bars as implied.
    ASSERT_TRUE(opens<AirPopInImpliedTemplateView>());
    answer(AirPopInControlsVO::CONFIRM);
    ASSERT_TRUE(tunnelsEnd(1));
    EXPECT_EQ(places(), before);
    EXPECT_EQ(cell("ROOFBARS")->state(), AirGridItemState::IMPLIED);
    EXPECT_EQ(cell("SKIRACK")->state(), AirGridItemState::FORBIDDEN);

    // Opening a family builds its list anew, and what is forbidden by then, the ski rack, isn't in
    // it.
    go("ACCTRANSPORT");
    EXPECT_FALSE(cell("SKIRACK"));
    const QPointF bars = pictureOf("ROOFBARS"), sign = pictureOf(AirGridVisualItem::CODE_PLUS);
    visit->screen.tap(pictureOf("ROOFBOX"));
    ASSERT_TRUE(tunnelsEnd(2));
    EXPECT_EQ(pictureOf("ROOFBARS"), bars);
    // Taking the box out allows the ski rack again. It is added at the end, in the place where the
    // plus sign was, and the cells before it stay where they are.
    EXPECT_EQ(pictureOf("SKIRACK"), sign);
}

TEST_F(OptionsTest, PicksThatWaitWhileASheetOpensAreKept) {
    open();
    go("SAFETY");
    for (const char *code : {"ALARM", "REARBAGS"}) visit->screen.tap(pictureOf(code));
    // The sheet is asked for while the two picks may still be waiting for their answers. Both must
    // be settled and the sheet must open, and closing it with "cancel" adds nothing for SOSCALL.
    tapName("SOSCALL");
    ASSERT_TRUE(tunnelsEnd(2) && opens<AirOptionsPopinMultimediaView>());
    answer(AirPopInControlsVO::CANCEL);
    EXPECT_FALSE(isInSheet());
    EXPECT_EQ(cart(), QStringList({"ALARM", "REARBAGS"}));
    EXPECT_EQ(cell("REARBAGS")->state(), AirGridItemState::CHOSEN);
}

TEST_F(OptionsTest, TheSheetOfAChosenOptionTakesItBack) {
    open();
    // The same button of the sheet works both ways: the first round puts AIRCON into the cart, the
    // second finds it chosen and takes it out again.
    for (const QStringList &expected : {QStringList{"AIRCON"}, QStringList{}}) {
        tapName("AIRCON");
        ASSERT_TRUE(opens<AirOptionsPopinMultimediaView>());
        answer(AirPopInControlsVO::CONFIRM);
        EXPECT_TRUE(visit->waitFor([&] { return cart() == expected; }));
        // Lets the sheet go before the name is tapped again.
        visit->rest(900);
    }
}

TEST_F(OptionsTest, ChoicesSignsAndSheetsAreCountedOnce) {
    open();
    QStringList heard;
    // A small server of the test's own receives the reports. It decodes each one, so that the
    // checks can look for plain words.
    CannedServer statistics;
    statistics.answer = [&](const QByteArray &, const QByteArray &report) {
        heard << QUrl::fromPercentEncoding(report);
        return CannedServer::reply("204 No Content", "text/plain", {});
    };
    AirAnalyticsHelper::setAnalyticsXML(
        XmlNode::parse(readPackagedText("settings-core/tracking/analytics.xml")));
    AirAnalyticsHelper::configureAnalytics({"A-1"}, statistics.url());

    for (const int ended : {1, 2}) {
        visit->screen.tap(pictureOf("ALARM"));
        ASSERT_TRUE(tunnelsEnd(ended));
    }
    go("PACKS");
    visit->tap(cell(AirGridVisualItem::CODE_PLUS));
    visit->tap(cell(AirGridVisualItem::CODE_MINUS));
    tapName("PACKFAMILLE");
    ASSERT_TRUE(opens<AirOptionsPopinMultimediaView>());
    // Five reports are due: ALARM added and removed, the plus and minus signs, and the sheet of
    // the pack. The exact counts below then show that none of them was sent twice.
    EXPECT_TRUE(visit->waitFor([&] { return heard.size() >= 5; }));
    EXPECT_EQ(heard.filter("ALARM").size(), 2);
    for (const char *words : {"Add", "Remove", "more", "less", "PACKFAMILLE/multimedia-sheet"})
        EXPECT_EQ(heard.filter(words).size(), 1) << words << ": " << qPrintable(heard.join('\n'));
    // The analytics settings are static and would outlive this test, while the server they point
    // to and the list it fills are local. They are cleared before both go.
    AirAnalyticsHelper::configureAnalytics({}, {});
}

TEST_F(OptionsTest, AnotherCategoryBeginsOnItsFirstPage) {
    open();
    const auto pager = visit->find<AirHorizontalPager>();
    visit->tap(cell(AirGridVisualItem::CODE_NEXT));
    visit->rest(700);
    // Makes sure that the page was really turned; otherwise finding page 0 afterwards would say
    // nothing.
    ASSERT_EQ(pager->pageIndex(), 1);
    go("ACCESSORIES");
    EXPECT_EQ(pager->pageIndex(), 0);
    // The words are joined by a no-break space, as in the text shown, so an ordinary space here
    // would find nothing.
    EXPECT_TRUE(visit->findText("hors\u00A0pose"));
    go("PACKS");
    EXPECT_FALSE(visit->findText("hors\u00A0pose"));
}

TEST_F(OptionsTest, TheArrowLeadsToTheLastFamiliesAndAnEmptyCategorySaysSo) {
    open();
    // The family at the end of the row is reached by the last arrow, and the rest lets the row
    // finish moving before go() taps a button in it.
    visit->tap(visit->findAll<SubNavArrow>().last());
    visit->rest(400);
    go("SEATING");
    EXPECT_TRUE(cell("BOOTFLOOR"));

    const auto data = visit->get<AirServicesModulesDataCacheModel>()->option;
    // Marks the whole family as available in packs only, directly in the cached data. It has to
    // happen before the family is opened, because that is when its cells are chosen; none is left,
    // and the message takes their place.
    for (const auto &option : data->options.map().value("CHASSIS")) option->packInfos = PackInfos::PACK_ONLY;
    go("CHASSIS");
    EXPECT_FALSE(visit->find<AirGridVisualItem>(visit->find<AirGridList>()));
    EXPECT_TRUE(visit->findText(ConfiguratorBundleUtil::getString("nexil.option.warning.message")));
    see("options-empty");
}

TEST_F(OptionsTest, WithoutOptionsTheAccessoriesComeFirstEachOnceAndNamed) {
    openBeside<DOptionData>("loadOptionsAndPacks", [](DOptionData &answer) {
        answer.options = {};
        // The lists taken from the map still refer to the answer's own data, so the two edits
        // reach what the server sends: one accessory loses its name, and a copy of another is put
        // into a second family.
        const auto families = answer.vadozOptions.map().values();
        families[0].at(1)->name.clear();
        families[0].add(copyOf(families[1].at(0)));
    });
    const auto names = visit->texts(visit->find<AirGridList>());
    EXPECT_TRUE(names.contains("Retractable towbar"));
    // The boot liner now stands in two families but is shown once, and the roof bars, which have
    // lost their name, are not shown at all.
    EXPECT_EQ(names.count("Boot liner"), 1);
    EXPECT_FALSE(names.contains("Roof bars"));
}

TEST_F(OptionsTest, WhatAPackHoldsCostsNothingBesideIt) {
    openBeside<DSelectionResult>("selectData", [](DSelectionResult &answer) {
        answer.suggestionJustChanged = false; // its own price stands
    });
    // The price before the pack is chosen, so that the £0 at the end is known to come from the
    // pack.
    EXPECT_TRUE(visit->findText("£105", cell("BLINDS")));
    visit->choose("PACKFAMILLE");
    go("COMFORT");
    EXPECT_TRUE(visit->findText("£0", cell("BLINDS")));
}

TEST_F(OptionsTest, EveryWayOutOfAQuestionEndsItsTunnelAndChangesNothing) {
    open();
    go("ACCESSORIES");
    // The version of the configuration is noted before the questions, since a question that is
    // left must not have changed it on the server's side either.
    const auto version = visit->get<IConfiguratorCoreModel>()->currentVCD;
    const std::function<void()> ways[] = {
        [&] { answer(AirPopInControlsVO::CANCEL); },
        [&] {
            // A tap beside the pop-in instead of on one of its buttons.
            visit->screen.tapBeside({5, 400});
        },
        [&] { visit->send<AirPopInEvent>(AirPopInEvent::CLOSE); },
        [&] { visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS); }};
    for (const auto &leave : ways) {
        // Counts anew for each way out, so the check below demands exactly one end: none would
        // leave the tunnel open, two would end it twice.
        tunnelsEnded = 0;
        visit->screen.tap(pictureOf("ROOFBOX"));
        ASSERT_TRUE(opens<AirPopInImpliedTemplateView>());
        leave();
        visit->rest(400);
        EXPECT_EQ(tunnelsEnded, 1);
        EXPECT_EQ(cell("ROOFBOX")->state(), AirGridItemState::POSSIBLE);
        EXPECT_EQ(cart(), QStringList());
        EXPECT_EQ(visit->get<IConfiguratorCoreModel>()->currentVCD, version);
    }
}

// The questions are looked at on every screen: TOUR_SIZE and TOUR_DEVICE, as for the tour.
TEST_F(OptionsTest, APackThatDropsTheLevelAsksForAnother) {
    open(tourOptions().size, tourOptions().device);
    const auto cache = visit->get<AirServicesModulesDataCacheModel>();
    // No step for the equipment levels is open to keep them, so the test stores them in the cache
    // itself when they arrive. The levels offered in the question come from there.
    visit->context->moduleBus().addEventListener(ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST,
                                                 Handler{visit, [=](ParseEquipmentsDataEvent &event) {
                                                             cache->equipments = event.equipmentsToParse;
                                                         }});
    const auto model = visit->get<IConfiguratorCoreModel>();
    visit->get<IEquipmentLevelsAMFDelegate>()->loadEquipmentLevels(model->currentConfiguration);
    ASSERT_TRUE(visit->waitFor([&] { return bool(cache->equipments); }));

    go("PACKS");
    visit->tap(cell(AirGridVisualItem::CODE_PLUS));
    see("options-forbidden");
    const auto version = model->currentVCD;
    Ref<AirVisualItem> tile;
    Statistics statistics;
    // Two rounds through the same questions: the first cancels at the last one and must leave the
    // configuration as it was, the second confirms.
    for (const bool isCancelled : {true, false}) {
        tunnelsEnded = 0;
        statistics.events();
        visit->screen.tap(pictureOf("PACKHIVER"));
        ASSERT_TRUE(opens<AirPopInEquipmentsTemplateView>());
        EXPECT_TRUE(picturesHaveCome(visit));
        tile = visit->findAll<AirVisualItem>(visit->find<AirPopInEquipmentsTemplateView>()).last();
        // The price may come after the tile itself, so it is waited for before it is read.
        EXPECT_TRUE(visit->waitFor([&] { return bool(visit->findText("€", tile)); }));
        see("options-level");
        // Kept as text, because the next question replaces this one and has to name the same
        // price.
        const QString price = visit->findText("€", tile)->text();
        visit->tap(visit->find<TextField>(tile)); // its name counts too

        ASSERT_TRUE(opens<AirPopInImpliedTemplateView>());
        EXPECT_TRUE(visit->findText(price, visit->find<AirPopInImpliedTemplateView>())) << "the same";
        see("options-level-price");
        EXPECT_EQ(model->currentVCD, version) << "nothing has changed yet";
        answer(isCancelled ? AirPopInControlsVO::CANCEL : AirPopInControlsVO::CONFIRM);
        // Both tunnels end in either round, the one for the pack and the one for the level, also
        // when the visitor cancels.
        ASSERT_TRUE(tunnelsEnd(2));
        // The version is the same as before exactly when the round was cancelled.
        EXPECT_EQ(model->currentVCD == version, isCancelled);
    }
    EXPECT_EQ(model->currentCart->equipmentLevel->code, tile->code());
    // The round that was cancelled leaves no trace here: the level and the pack appear as chosen
    // once.
    EXPECT_EQ(statistics.events(),
              QStringList({"Configuration/Change equipment level/GRANDCAP",
                           "Configuration/EQUIPMENT_LEVEL/Grand Cap", "Configuration/PACK/Pack Hiver",
                           "Options/Add/GRANDCAP", "Options/Add/PACKHIVER"}));
    // That level has other rims and upholstery, and no step has loaded their lists.
    EXPECT_FALSE(model->currentConfiguration->selectedCriteria.contains("GALET15"));
    // The criteria of the new level arrive after the choice is settled, so they are waited for.
    EXPECT_TRUE(visit->waitFor(
        [&] { return model->getCriteriaById("ETRAVE17") && model->getCriteriaById("CARBONE"); }));
    EXPECT_EQ(model->currentCart->visualizations.size(), 3);
    EXPECT_EQ(cart(), QStringList{"PACKHIVER"});
}

TEST_F(OptionsTest, AConfirmedConflictGoesOnToWhatItImplies) {
    open(tourOptions().size, tourOptions().device);
    const auto result = make<DSelectionResult>();
    const auto criterion = make<DCriterion>();
    criterion->type = DDataType::UNKNOWN;
    // Long enough to need several lines, and with signs that mean something in markup. They must
    // appear as written, which the check for "& two <b> reading" shows.
    criterion->name =
        "Panoramic glass roof with an electric blind & two <b> reading lights for the second row";
    // The same six criteria are both conflicting and implied, so confirming the conflict has to
    // lead on to the second question.
    result->conflictingCriteria = result->impliedCriteria =
        List<DCriterion>::of({criterion, criterion, criterion, criterion, criterion, criterion});
    visit->send<ConflictCriterionEvent>(ConflictCriterionEvent::CONFLICT_EVENT, criterion, result);
    ASSERT_TRUE(opens<AirPopInIncompatibilityTemplateView>());
    EXPECT_FALSE(visit->findText("Nouveau prix")); // the answer has none
    EXPECT_TRUE(visit->findText("& two <b> reading"));
    visit->screen.input->wheel({500, 400}, -1);
    see("options-long-conflict");
    answer(AirPopInControlsVO::CONFIRM);
    EXPECT_TRUE(opens<AirPopInImpliedTemplateView>());
    // Both questions belong to one tunnel, and it goes on as long as the second is unanswered.
    EXPECT_EQ(tunnelsEnded, 0);
}

TEST_F(OptionsTest, AnOptionIsChosenOnItsSheet) {
    open();
    // The second sheet is asked for before the first has opened. Only one may come, and it must be
    // that of the later tap.
    tapName("BLINDS");
    tapName("AIRCON"); // takes its place
    ASSERT_TRUE(opens<AirOptionsPopinMultimediaView>());
    const auto sheets = visit->findAll<AirOptionsPopinMultimediaView>();
    ASSERT_EQ(sheets.size(), 1);
    EXPECT_TRUE(visit->findText("Climatisation", sheets.first()));
    answer(AirPopInControlsVO::CONFIRM);
    ASSERT_TRUE(tunnelsEnd(1));
    EXPECT_EQ(cart(), QStringList{"AIRCON"});
    EXPECT_FALSE(isInSheet());

    // The step must take picks as usual after the sheet has closed.
    visit->screen.tap(pictureOf("ALARM"));
    ASSERT_TRUE(tunnelsEnd(2));
    EXPECT_EQ(cart(), QStringList({"AIRCON", "ALARM"}));
}

TEST_F(OptionsTest, EveryWayOutOfASheetIsOneStepBack) {
    open();
    // Goes back through the history model, which must close a sheet in the same way as its own
    // button does.
    const auto back = [&] { visit->get<HistoryNavigationModel>()->goBack(); };
    const std::function<void()> ways[] = {[&] { answer(AirPopInControlsVO::CANCEL); },
                                          [&] {
                                              visit->screen.tapBeside({5, 400});
                                          },
                                          back};
    for (const auto &leave : ways) {
        tapName("AIRCON");
        ASSERT_TRUE(opens<AirOptionsPopinMultimediaView>());
        leave();
        visit->rest(400);
        EXPECT_FALSE(isInSheet());
        EXPECT_TRUE(cell("AIRCON"));
    }

    tapName("AIRCON");
    back(); // before the answer, which comes before that of the next tap
    visit->screen.tap(pictureOf("ALARM"));
    // Once this tunnel has ended, the answer for the sheet has come too, so the check after it
    // really shows that the late sheet was dropped.
    ASSERT_TRUE(tunnelsEnd(1));
    EXPECT_FALSE(isInSheet());

    // When its data fail to load, the visitor must not stay inside a sheet that can't be shown.
    visit->server.faults().set("loadMultimediaSheet", demo::FaultKind::Exception);
    tapName("AIRCON");
    EXPECT_TRUE(visit->waitFor([&] { return !isInSheet(); }));

    open();
    visit->hold("loadMultimediaSheet");
    tapName("AIRCON");
    // The application restarts while the answer is on its way. release() being true shows that the
    // answer was still held until then.
    visit->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    EXPECT_TRUE(visit->release());
    EXPECT_FALSE(visit->find<AirOptionsPopinMultimediaView>()) << "it would open over the locked screen";
}

TEST_F(OptionsTest, ALateSheetOpensOverNothingElse) {
    open();
    // The timeline's menu is what the visitor taps while the sheet loads, so it has to be there
    // first.
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<B2CTimeLineMenuView>()); }));
    visit->rest(400);
    const auto isBusy = [&] { return bool(visit->find<AirGlobalLoader>()); };
    for (const bool fails : {false, true}) {
        // The call fails in one round and is merely late in the other; both outcomes reach a
        // visitor who has opened the timeline in the meantime.
        fails ? visit->server.faults().set("loadMultimediaSheet", demo::FaultKind::Refused)
              : visit->hold("loadMultimediaSheet");
        tapName("AIRCON");
        visit->tap(visit->find<B2CTimeLineMenuView>());
        EXPECT_TRUE(isBusy());
        // Only the late round has something to release, so the failing one skips it.
        ASSERT_TRUE(fails || visit->release());
        EXPECT_TRUE(visit->waitFor([&] { return !isBusy(); }));
        visit->rest(900);
        // Neither the sheet nor a question about its failure may cover the timeline.
        EXPECT_FALSE(isInSheet() || visit->find<AirPopInCoreView>());
        ASSERT_TRUE(visit->find<B2CTimeLineListView>());
        visit->send<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
        visit->rest(900);
    }

    visit->hold("loadMultimediaSheet");
    tapName("AIRCON");
    ASSERT_TRUE(visit->isHeld());
    go(AirOptionsModel::navPacksTabId);
    // Changing the tab gives up the sheet, so the busy sign goes at once, while the answer is
    // still held.
    EXPECT_FALSE(isBusy());
    ASSERT_TRUE(visit->release());
    visit->rest(900);
    EXPECT_FALSE(isInSheet() || visit->find<AirPopInCoreView>());
    go(AirOptionsModel::navOptionsTabId);
    visit->rest(400);

    // This time the visitor stays where he asked, so the failure is told, and trying again opens
    // the sheet.
    visit->server.faults().set("loadMultimediaSheet", demo::FaultKind::Refused);
    tapName("AIRCON");
    ASSERT_TRUE(visit->press(ConfiguratorBundleUtil::getString("nexil.application.popin.controls.retry")));
    EXPECT_TRUE(opens<AirOptionsPopinMultimediaView>()) << "the question may still fade";
}

TEST_F(OptionsTest, AChangeBeforeTheDataLosesNoOtherOption) {
    // The change is tried twice: once on the first return to the step, and once after the step has
    // already been opened again with its data.
    for (const bool isCached : {false, true}) {
        open();
        for (const char *code : {"ALARM", "REARBAGS", "BLINDS"}) visit->screen.tap(pictureOf(code));
        ASSERT_TRUE(tunnelsEnd(3));
        const auto comeAgain = [&] {
            ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_MY_GARAGE));
            ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));
        };
        if (isCached) {
            comeAgain();
            ASSERT_TRUE(opens<AirOptionsView>());
        }
        // Set just before the return, so that the option is taken out while the list is still
        // loading.
        visit->server.faults().set("loadOptionsAndPacks", demo::FaultKind::Slow);
        comeAgain();
        // The option comes from the cart, because there may be no cell to tap yet.
        const auto alarm = ManagerHelper::getCriterionByCode(
            "ALARM", visit->get<IConfiguratorCoreModel>()->currentCart->options);
        visit->send<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, alarm);
        ASSERT_TRUE(tunnelsEnd(4));
        EXPECT_EQ(cart(), QStringList({"BLINDS", "REARBAGS"}));
        ASSERT_TRUE(opens<AirOptionsView>());
        // The cells are built from an answer requested before the change, so they must follow the
        // cart: ALARM is free again and the others are still chosen.
        EXPECT_EQ(cell("ALARM")->state(), AirGridItemState::POSSIBLE);
        EXPECT_EQ(cell("BLINDS")->state(), AirGridItemState::CHOSEN);
    }
}

TEST_F(OptionsTest, WithoutAPossibleLevelTheLastImpliedOneIsTakenUnasked) {
    open();
    QStringList asked;
    visit->context->moduleBus().addEventListener(
        CriterionEvent::ADD_CRITERION_EVENT,
        Handler{visit, [&](CriterionEvent &event) { asked << event.criterion->code; }});
    // Both levels are implied and none is possible, so there is nothing to offer the visitor. The
    // last one, LITTORAL, is added without a question.
    const auto levels = make<DEquipmentLevelObject>();
    levels->criteria = List<DCriterion>::of();
    for (const char *code : {"ESCALE", "LITTORAL"}) {
        const auto level = make<DEquipmentLevel>();
        level->code = code;
        level->type = DDataType::EQUIPMENT_LEVEL;
        level->state = DState::IMPLIED;
        levels->criteria.add(level);
    }
    // The levels have to be in the cache before the event is sent, as the choice is made from
    // there.
    visit->get<AirServicesModulesDataCacheModel>()->equipments = levels;
    visit->send<ConflictCriterionEvent>(ConflictCriterionEvent::IMPLIED_EQUIPMENT_EVENT,
                                        levels->criteria.first(), make<DSelectionResult>());
    EXPECT_EQ(asked, QStringList{"LITTORAL"});
    EXPECT_TRUE(tunnelsEnd(2));
}

TEST_F(OptionsTest, APacksSheetSaysWhatItHoldsAndSavesOnEveryScreen) {
    struct Case {
        QSize size;
        const char *device, *percent; // the tablet's country has other prices
    };
    // The space before the number keeps " 8" from matching inside a longer one such as 18. The
    // wider desktop screen expects the same words as the first.
    for (const Case &test : {Case{{1024, 768}, "desktop", " 8"}, Case{{1920, 1080}, "desktop", " 8"},
                             Case{{1920, 1200}, "android-tablet", " 10%"}}) {
        open(test.size, test.device);
        see("options-all");
        go("PACKS");
        tapName("PACKFAMILLE");
        ASSERT_TRUE(opens<AirOptionsPopinMultimediaView>());
        for (const char *words : {"Isofix", test.percent})
            EXPECT_TRUE(visit->findText(words, visit->find<AirOptionsPopinMultimediaView>())) << words;
        see("options-pack-sheet");
    }
}

} // namespace
