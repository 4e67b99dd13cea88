#include "configurator/air/component/menu/AirMenuPanelItem.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VendorsEvents.h"
#include "configurator/air/restart/FormerVisitor.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/b2c/toolbox/ToolBoxVisit.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/finance/FinanceModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/web/WebView.h"
#include "random/RandomWalk.h"
#include "support/SystemOpener.h"
#include "support/WebPages.h"
#include "tour/Tour.h"
#include "visit/Staff.h"

// The seed decides what he does, not when the server answers: a fault may need a few runs to come again.

namespace {

using Step = AirModuleOrigin;

// A short walk would seldom come to the far screens, so the seeds begin at them in turn.
struct Start {
    const char *device, *module, *model;
    Step step;
    bool isFinanced = false;
};

Start startOf(int seed) {
    const Start all[] = {{"desktop", "level", "ARDISE", Step::EQUIPMENTS_MOTORS},
                         {"desktop", "electric", "MIRENELVO", Step::B2C_ELVO},
                         {"android-tablet", "options", "SOLVANE", Step::B2C_OPTIONS, true},
                         {"desktop", "productplan", "MIREN", Step::B2C_PRODUCT_PLAN},
                         {"android-tablet", "360", "MIREN", Step::VISUALIZATION}};
    return all[seed % std::size(all)];
}

struct RandomVisitor : RandomWalk {
    RandomVisitor()
        : RandomWalk(u"random"_s) {
        visit = make<FramedVisit>(
            VisitOptions{.device = start.device, .module = start.module, .model = start.model});
        keyboard.emplace(visit);
        const auto hear = [this](Event &event) {
            isHeard = true;
            if (isTrying) event.stopPropagation();
        };
        visit->screen.stage->addEventListener(MouseEvent::CLICK, Handler{visit, hear}, true);
    }

    QPointF anywhere() {
        return {double(below(visit->options.size.width())), double(below(visit->options.size.height()))};
    }

    // Anywhere on all that listens to a finger, where it isn't covered.
    QList<QPointF> targets() {
        QList<QPointF> points;
        for (const auto &view : visit->findAll<Sprite>()) {
            if (!view->buttonMode() && !view->hasEventListener(MouseEvent::CLICK) &&
                !view->hasEventListener(TouchEvent::TOUCH_TAP))
                continue;
            const QRectF area = view->getBounds(visit->screen.stage);
            const QPointF point(area.x() + random.generateDouble() * area.width(),
                                area.y() + random.generateDouble() * area.height());
            if (isHit(view, point)) points << point;
        }
        return points;
    }

    void tap(QPointF point) {
        const Ref<IDisplayObject> hit(HitTest::find(*visit->screen.stage, point));
        const bool isOnAView = hit && hit->parent();
        if (isOnAView && wordsOf(hit) == ConfiguratorBundleUtil::getString(GarageBundleModel::BUTTON_DISCARD))
            safe << car;
        const bool isImpatient = below(5) == 0;
        note(u"taps %1%2,%3 %4"_s.arg(isImpatient ? u"twice "_s : QString())
                 .arg(int(point.x()))
                 .arg(int(point.y()))
                 .arg(isOnAView ? wordsOf(hit) : QString()));
        isImpatient ? visit->screen.twice(point) : visit->screen.tap(point);
    }

    // Half a second after the last change, what darkens under the finger hears its tap, on its words too.
    // Here nobody else hears it.
    void tryEverything() {
        auto &screen = visit->screen;
        const auto changes = [&] {
            screen.picture();
            screen.frames(30);
            return !screen.stage->dirty().isEmpty();
        };
        if (changes() && changes()) return; // the frames' counter does once a second
        note(u"tries everything"_s);
        tried.insert(view());
        ASSERT_NO_FATAL_FAILURE(expectNothingMissing());
        isTrying = true;
        for (const QPointF point : targets()) {
            const auto shade = [&] { return qGray(screen.pixel(int(point.x()), int(point.y()))); };
            const int before = shade();
            isHeard = false;
            screen.press(point);
            screen.frames(2);
            const bool darkens = shade() < before;
            screen.release(point);
            EXPECT_TRUE(!darkens || isHeard) << "deaf at " << point.x() << ',' << point.y();
            screen.frames(30);
        }
        isTrying = false;
    }

    void upsetTheServer() {
        const auto target = oneOf<QString>(
            {"selectData", "removeData", "loadEquipmentLevels", "loadMotorizationData", "loadOptionsAndPacks",
             "loadVisualizationData", "loadElvoServices", "loadRecap", "loadResultingBaseVCDPrices",
             "loadMultimediaSheet", "getSharedConfigurationUri", "getConfigurationFromUri",
             "initConfiguration", "saveConfigurationURI", "/img/", "/m/"});
        const auto kind =
            oneOf<QString>({"slow", "slow", "exception", "exception", "refused", "cutoff", "garbage"});
        note(u"%1 will be %2"_s.arg(target, kind));
        isServerWell = false;
        visit->server.faults().set(target, *demo::Faults::kind(kind));
    }

    void drag() {
        const QPointF from = anywhere(), to = anywhere();
        note(u"drags from %1,%2"_s.arg(from.x()).arg(from.y()));
        visit->screen.drag(from, to, 1 + below(6));
        if (below(2) == 0) return;
        visit->screen.frames(3);
        tap(to); // catches what glides
    }

    void pressBack() {
        note(u"presses back"_s);
        visit->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Back, {}, {});
    }

    // What lies on top, down to the view of a step.
    QString view() {
        if (const auto popIn = visit->find<AirPopInCoreView>())
            return visit->find<WebView>(popIn) ? u"a page"_s
                                               : u"asked "_s + wordsOf(popIn).section(u'|', 0, 0);
        const auto view = visit->get<IAirBrowseModel>()->currentViewOrigin();
        return visit->step().name() + (view ? u' ' + view.name() : QString());
    }

    // What reaches the application from outside, or from nobody at all.
    void surpriseIt() {
        const auto kind = oneOf<QString>({"the back key", "the back key", "a link", "the inactivity reset"});
        if (kind == u"the back key") return pressBack();
        note(kind);
        if (kind == u"a link")
            visit->openLink();
        else
            visit->get<ContextBus>()->dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
    }

    // What was tapped has been answered by then. Nothing else may be left to happen.
    void lookAtItForAMinute() {
        const auto state = [this] {
            const auto &core = visit->core();
            QStringList all{view(), visit->find<AirPopInCoreView>() ? QString() : price()};
            if (core.currentCart)
                for (const auto &chosen : core.currentCart->getCriteria()) all << chosen->code;
            return all.join(u' ').toStdString();
        };
        const auto isAtRest = [&] { return visit->isAtRest(); };
        if (!isServerWell || !visit->waitFor(isAtRest)) return;
        visit->rest(2000);                                   // what was answered slides in
        if (!isAtRest()) return;                             // a restart has several stages
        if (visit->get<GarageModel>()->isUnattended) return; // its question answers itself
        const std::string before = state();
        note(u"looks at it for a minute"_s);
        visit->rest(60000);
        EXPECT_EQ(state(), before) << "something happened by itself";
    }

    QString price() {
        const auto &version = visit->core().currentVCD;
        return version ? PriceHelper::getPrice(version->VCDPrice->price) : QString();
    }

    // A car that somebody composed may be replaced or forgotten only once it is safe.
    void watchCars() {
        auto &bus = visit->context->moduleBus();
        const auto look = [this] {
            const auto &core = visit->core();
            const bool isComposed = core.isVisitorsCar && visit->get<GarageModel>()->isValidConf();
            const QString now = isComposed ? core.currentVCD->vcdLine->vcdLine : QString();
            // A second tap on "Configure this car" may open the same one again.
            const bool isAnother = configuration != core.currentConfiguration && car != now;
            if (isAnother && !car.isEmpty()) gone << car;
            configuration = core.currentConfiguration;
            car = now;
        };
        for (const QString &type : {AirApplicationEvent::VISITOR_FORGOTTEN,
                                    ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE})
            bus.addEventListener(type, Handler{visit, look}, false, -100);
        // Once he has left, his car is put away as it was: what the next one still picks there is lost.
        const auto lookAtHis = [this, look] {
            if (visit->get<FormerVisitor>()->isForgotten()) look();
        };
        bus.addEventListener(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT, Handler{visit, lookAtHis},
                             false, -100);
        bus.addEventListener(
            GarageModelEvent::SAVE_CONFIG_COMPLETE,
            Handler{visit, [this] { safe << visit->get<GarageModel>()->listConfigs().last().vcdLine; }});
        look();
    }

    void act() {
        const int dice = below(100);
        if (below(100) < 3)
            surpriseIt();
        else if (below(100) < 3)
            lookAtItForAMinute();
        else if (dice < 2)
            upsetTheServer();
        else if (dice < 6)
            keyboard->type(oneOf<QString>({"Zoé", "<b>&", "\t", "\n"}));
        else if (dice < 15)
            drag();
        else if (const auto points = targets(); dice < 20 || points.isEmpty())
            tap(anywhere());
        else
            tap(oneOf(points));
        visit->rest(oneOf<double>({20, 50, 150, 600}));
        if (!tried.contains(view()) && below(2) == 0) tryEverything();
        if (seen.contains(view())) return;
        seen.insert(view());
        pressBack(); // from every view once
    }

    void answerWhatIsAsked() { // with the first button
        visit->rest(500);
        if (const auto popIns = visit->findAll<AirPopInCoreView>(); !popIns.isEmpty()) {
            const auto button = visit->find<AirPopInControlsButton>(popIns.last());
            tap(button ? middleOf(button) : QPointF(2, 400));
        }
    }

    bool comesToRest() {
        return visit->waitFor([&] {
            answerWhatIsAsked();
            return slowAnswers.hasExpired() && !visit->find<AirPopInCoreView>() &&
                   !visit->get<IAirBrowseModel>()->isChangingModule();
        });
    }

    // The step that he leaves may have a question.
    bool goTo(Step step) {
        note(u"goes to "_s + step.name());
        visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(step));
        return comesToRest() && visit->shows(step);
    }

    // The server is well again, and whatever is asked gets its first button, until nothing more comes.
    void calmDown() {
        note(u"calms down"_s);
        visit->server.faults().clear();
        slowAnswers.setRemainingTime(3500);
        visit->send<AirVendorsModuleEvent>(AirVendorsModuleEvent::CLOSE_VENDORS_MODULE);
        ASSERT_TRUE(comesToRest()) << "he is stuck in " << qPrintable(visit->step().name());
        isServerWell = true;
    }

    // What the server makes of the cart is what the model holds and the screen shows.
    void expectOnePrice() {
        Ref<DRecapData> recap;
        visit->context->moduleBus().addEventListener(
            UpdateRecapEvent::UPDATE_RECAP_EVENT,
            Handler{visit, [&](UpdateRecapEvent &event) { recap = event.datas; }});
        ASSERT_TRUE(goTo(Step::B2C_OPTIONS) && goTo(Step::RECAP));
        ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<RecapSummaryView>()); }));
        const QString price = PriceHelper::getPrice(recap->simpleVCD->VCDPrice->price);
        EXPECT_EQ(PriceHelper::getPrice(visit->core().currentVCD->VCDPrice->price), price);
        EXPECT_TRUE(visit->findText(price, visit->footer()));
        for (const auto &chosen : visit->core().currentCart->getCriteria())
            EXPECT_TRUE(ManagerHelper::getCriterionByCode(chosen->code, recap->cart->criteria))
                << qPrintable(chosen->code);
    }

    // Once all answers have come, no picture's place is empty, and no page scrolls past its content.
    void expectNothingMissing() {
        if (isServerWell) ASSERT_TRUE(picturesHaveCome(visit)) << "in " << qPrintable(view());
        ASSERT_TRUE(visit->waitFor([this] {
            const auto pages = visit->findAll<IAirScrollable>();
            return std::none_of(pages.begin(), pages.end(),
                                [this](const auto &page) { return endsBlank(page); });
        })) << "a page ends blank in "
            << qPrintable(view());
    }

    // Scrolled to its end it shows next to nothing. A short tab may leave most of the screen free, so that
    // its bar can go up. What is as wide as the screen is mere ground.
    bool endsBlank(const Ref<IAirScrollable> &page) {
        const auto window = page->scrollRect();
        if (!window || page->totalHeight() <= window->height() || !Visit::isSeen(page)) return false;
        const double end = page->localToGlobal({0, page->containerY() + page->totalHeight()}).y();
        const double enough = end - 0.8 * window->height();
        const auto isLow = [&](const auto &part) {
            const QRectF place = part->getBounds(visit->screen.stage);
            return Visit::isSeen(part) && place.width() < visit->options.size.width() &&
                   place.bottom() > enough;
        };
        const auto texts = visit->findAll<TextField>(page);
        const auto pictures = visit->findAll<Bitmap>(page);
        return std::none_of(texts.begin(), texts.end(), isLow) &&
               std::none_of(pictures.begin(), pictures.end(), isLow);
    }

    // Also in one that was closed before they had come, and in one that opens again.
    void expectPicturesInLists() {
        ASSERT_TRUE(goTo(Step::VISUALIZATION) && ToolBoxHand{visit}.waitForMenus());
        for (const bool isHasty : {true, false, false})
            for (const auto &entry : visit->findAll<AirMenuPanelItem>()) {
                if (!Visit::isSeen(entry)) continue;
                visit->tap(entry);
                visit->rest(isHasty ? 300 : 1500);
                if (!isHasty) ASSERT_NO_FATAL_FAILURE(expectNothingMissing());
                visit->tap(entry);
                visit->rest(1500);
            }
    }

    SystemOpener system;
    const Start start = startOf(GetParam());
    std::optional<Staff> keyboard;
    bool isServerWell = true;
    QDeadlineTimer slowAnswers;
    QSet<QString> seen, tried;
    bool isTrying = false, isHeard = false;
    Ref<DConfiguration> configuration;
    QString car; // the composed one in progress
    QStringList gone, safe;
};

} // namespace

TEST_P(RandomVisitor, LeavesAnApplicationThatWorks) {
    visit->start();
    ASSERT_TRUE(visit->shows(start.step));
    if (start.isFinanced) {
        ASSERT_TRUE(visit->waitFor(
            [&] { return !visit->get<FinanceModel>()->defaultOffer->monthlyPayment.isEmpty(); }));
        visit->send<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    }
    watchCars();
    ASSERT_TRUE(visit->waitFor([&] {
        tryEverything();
        return !tried.isEmpty();
    }));
    for (int left = qEnvironmentVariable("RANDOM_ACTIONS", u"100"_s).toInt(); left > 0 && !HasFailure();
         --left)
        act();
    visit->see(u"random-%1"_s.arg(GetParam()));
    qInfo() << "He saw" << seen.values();
    EXPECT_GE(seen.size(), 2) << "he got nowhere";

    ASSERT_NO_FATAL_FAILURE(calmDown());
    EXPECT_TRUE(visit->waitFor([&] { return visit->header()->isEnabled(); })) << "the header takes no taps";
    if (visit->entry(visit->step())) EXPECT_EQ(visit->markedStep(), visit->step());
    const bool isAtACar = visit->footer() && visit->core().currentCart;
    if (isAtACar) {
        expectOnePrice();
        expectPicturesInLists();
    }
    for (const QString &each : gone)
        EXPECT_TRUE(safe.contains(each) || each == car) << "lost: " << qPrintable(each);
    ASSERT_TRUE(goTo(Step::B2C_HOME)) << "navigation is not free";
    visit->rest(1000);
    EXPECT_EQ(visit->get<IAirApplicationViewController>()->moduleLayer()->numChildren(), 1);
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
}

INSTANTIATE_TEST_SUITE_P(Seed, RandomVisitor, testing::ValuesIn(seedsOr(u"0 1 2 3 4"_s)),
                         testing::PrintToStringParamName());

// What he has found.

TEST(FoundAtRandom, ConsumptionFiguresClosedFromOutsideLeaveNothingBehind) { // the leak check tells
    const auto visit = FramedVisit::atOptions();
    visit->send<AirPopInEvent>(AirPopInEvent::SHOW_TECH_MENTION);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInCoreView>()); }));
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    EXPECT_FALSE(visit->find<AirPopInCoreView>());
}
