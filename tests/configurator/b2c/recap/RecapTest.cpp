/*
 * Checks the recap page against the car it stands for: that the amounts agree wherever they
 * appear, that the glance at the top and the tabs below hold the same choices, and that late,
 * empty or missing answers leave a usable page. The recap is loaded whenever the page is entered,
 * so faults and alter are set before start() or before going back to it from the options. Tests
 * that count events begin to listen after the first recap, to leave that one out.
 */
#include "Recap.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/b2c/footer/B2CFooterView.h"
#include "configurator/b2c/recap/RecapGlanceView.h"
#include "configurator/b2c/recap/RecapPdf.h"
#include "configurator/b2c/recap/export/RecapCartPriceView.h"
#include "configurator/b2c/recap/tabs/RecapEquipmentView.h"
#include "configurator/b2c/recap/tabs/RecapTechView.h"
#include "support/SystemOpener.h"
#include "visit/Statistics.h"

TEST_F(RecapTest, EveryFigureAddsUp) {
    start();
    ASSERT_TRUE(showsTabs());
    const auto rows = visit->findAll<RecapSummaryListItemView>();
    ASSERT_GE(rows.size(), 6);
    ASSERT_TRUE(visit->waitFor([&] {
        return std::all_of(rows.begin(), rows.end(), [](auto &row) { return bool(row->vo()->thumb); });
    }));
    visit->see("recap-summary");
    // The first row is the car in its version, without the options, and is needed alone for the
    // sum at the end.
    const int listed = sum(visit->find<RecapSummaryView>()), version = sum(rows.first());
    EXPECT_TRUE(visit->findText("Compris dans un pack"));
    scrollBy(600);
    visit->see("recap-summary-scrolled");

    tap("Préparer la commande");
    const auto block = visit->find<RecapCartPriceView>();
    // The second text of the block is the total.
    const int total = amount(visit->texts(block).at(1));
    EXPECT_EQ(total, core()->currentVCD->VCDPrice->price->ttcPrice);
    EXPECT_EQ(total, listed);
    // The price now and what is saved must make the price before: a total of 20 000 with 1 500
    // saved stands beside 21 500.
    EXPECT_EQ(total + amount(visit->findText("Vous économisez", block)->text()),
              amount(visit->findText("Au lieu de", block)->text()));
    EXPECT_FALSE(block->blocElvo());
    const auto box = block->blocPromo()->bitmapData(); // its ground, from corner to corner
    // Two opposite corners are read, a few pixels in, to show that the ground covers the whole
    // block. An opacity of 0.7 is 178.5 of 255, so 177 to 180 will pass.
    for (const QPoint &corner : {QPoint(3, 3), QPoint(box->width() - 4, box->height() - 4)})
        EXPECT_NEAR(qAlpha(box->image().pixel(corner)), 0.7 * 255, 2);
    int lines = 0;
    for (const auto &line : visit->findAll<AirRecapCartPriceDetailItem>()) lines += sum(line);
    // The version and the detail lines of the order block must come to the same sum as the list of
    // the summary, though the two are written by different views.
    EXPECT_EQ(version + lines, listed);
    scrollBy(600);
    visit->see("recap-prices");
}

// However prices are written, and whatever is taken off them.
TEST_F(RecapTest, TheLinesMakeUpTheTotal) {
    visit = nullptr; // the settings are one visit's at a time
    visit = make<Visit>(VisitOptions{.device = "ios-tablet", .module = "options"});
    // The cars differ in price type, currency and services. isSecret marks the one whose saving
    // may not be told: no old price, only a link to the terms of the offer.
    const struct {
        const char *car;
        PriceType type;
        const char *currency;
        bool isSecret;
    } cases[] = {
        {"MIREN/ESCALE/Z95/ALARM/TOWBAR/BLINDS", PriceType::HT, "£", false},
        {"ARDISE/LITTORAL/H140/ROSE18/PACKVIGIE/GLASSROOF/BOOTLINER", PriceType::TTC, "€", false},
        {"TAVELA/LITTORAL/H140/ALARM/GLASSROOF/BOOTLINER", PriceType::HT, "€", false},
        {"MIRENELVO/ESCALE/E80/BATTERYM24D4/ELVOHOMEPORT/ELVOCABLE/ALARM", PriceType::TTC, "€", false},
        {"ONDELLE/ESCALE/Z95/ALARM/TOWBAR/BOOTLINER", PriceType::HT, "€", true}};
    alter = [](DRecapData &recap) { // what a pack holds keeps a price of its own
        // Options inside a pack lose their mark and get a price of 100. Lines that simply added
        // these prices up would miss the total.
        for (const auto &option : List<DOption>(recap.cart->criteria))
            if (std::exchange(option->impliedByPack, false)) option->price->ttcPrice = 100;
    };
    start();
    for (const auto &each : cases) {
        SCOPED_TRACE(each.car);
        // The recap is left before the next car is opened, so that it is loaded anew for that car.
        ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS) && open(each.car));
        PriceHelper::currentPriceType = each.type;
        visit->get<IConfigurationAMFDelegate>()->changeCurrency(each.currency);
        ASSERT_TRUE(visit->goTo(AirModuleOrigin::RECAP) && showsTabs());
        const QString price = PriceHelper::getPrice(core()->currentVCD->VCDPrice->price);
        const auto footer = visit->find<B2CFooterView>();
        EXPECT_TRUE(price.startsWith(each.currency) && visit->findText(price, footer));

        // On top of the car's price come services, rented or paid once.
        const int rented = core()->currentCart->serviceBaremeObjectsRental.size(),
                  services = rented + core()->currentCart->serviceBaremeObjectsCash.size();
        const auto rows = visit->findAll<RecapSummaryListItemView>();
        int car = 0, paidOnce = 0;
        // The rows begin with the rented services, then come those paid once, then the car. With
        // one rented and two paid once, row 0 is left out, rows 1 and 2 go to paidOnce and the
        // rest to car.
        for (int i = rented; i < rows.size(); ++i) (i < services ? paidOnce : car) += sum(rows[i]);
        EXPECT_EQ(car, amount(price));
        if (services > rented) {
            EXPECT_GT(paidOnce, 0);
            // What is paid once is told beside the price of the car and not hidden in it.
            EXPECT_TRUE(
                visit->findText("+ Elvo services " + PriceHelper::getFormatedPrice(paidOnce, true), footer));
        }

        tap("Prepare the order");
        const auto order = visit->find<RecapCartPriceView>();
        EXPECT_EQ(bool(visit->findText("Battery rental required", order)), rented > 0);
        for (int i = 0; i < services; ++i) EXPECT_TRUE(visit->findText(rows[i]->vo()->name, order));
        const auto saved = visit->findText("You save"), before = visit->findText("Instead of");
        EXPECT_EQ(!saved && !before && !visit->findText("Offer price"), each.isSecret);
        EXPECT_EQ(bool(visit->findText("Current offer")), each.isSecret) << "it opens the terms";
        // A saving told in percent cannot be added to a price, so only one in money is checked.
        if (saved && !saved->text().endsWith('%'))
            EXPECT_EQ(amount(price) + amount(saved->text()), amount(before->text()));
    }
}

TEST_F(RecapTest, FollowsAChangeOfTheCar) {
    start();
    const auto isListed = [this] {
        const auto rows = visit->findAll<RecapSummaryListItemView>();
        return std::any_of(rows.begin(), rows.end(),
                           [](const auto &row) { return row->vo()->id == "ALARM"; });
    };
    // The option is chosen while the recap is open, so the page has to notice by itself and ask
    // again.
    ASSERT_TRUE(showsTabs() && visit->choose("ALARM"));
    ASSERT_TRUE(visit->waitFor(isListed));
    visit->see("recap-again");
    visit->send<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, core()->getCriteriaById("ALARM"));
    // showsTabs() is part of the condition because the tabs are taken down and built up again
    // while the recap is reloaded.
    EXPECT_TRUE(visit->waitFor([&] { return showsTabs() && !isListed(); }));
    // The former tabs must have gone and not lie beneath the new ones.
    EXPECT_EQ(visit->findAll<RecapTabsView>().size(), 1);
}

TEST_F(RecapTest, CarAndChoicesAreSeenWithoutScrolling) {
    for (const bool areMany : {false, true}) {
        if (areMany) {
            // The first round has called start() already. This one changes the answer and enters
            // the recap again, now with 24 options whose names are too long for the glance.
            alter = [](DRecapData &recap) {
                for (int i = 0; i < 24; ++i) {
                    const auto option = make<DOption>();
                    option->type = DDataType::OPTION;
                    option->code = option->name =
                        QString("Une option au nom beaucoup trop long, numéro %1").arg(i);
                    recap.cart->criteria.add(option);
                }
            };
            ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS) && visit->goTo(AirModuleOrigin::RECAP));
        } else {
            start();
        }
        ASSERT_TRUE(showsTabs());
        const auto glance = visit->find<RecapGlanceView>();
        ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(glance); }));
        visit->see(areMany ? "recap-glance-many" : "recap-glance");
        const QStringList texts = visit->texts(glance), counts = texts.filter("autres choix");
        // The glance shows the car in its own way, and a pack stands for its contents, so neither
        // may be counted among the choices.
        auto rows = visit->findAll<RecapSummaryListItemView>().sliced(1);   // without the car itself
        rows.removeIf([](const auto &row) { return row->vo()->isInPack; }); // the pack stands for them
        // Long names are cut and end in dots. Without the dots, what is left must be the beginning
        // of a row's name; empty texts are left out because every name begins with them.
        const auto named = std::count_if(texts.begin(), texts.end(), [&](QString text) {
            text.remove("...");
            return !text.isEmpty() && std::any_of(rows.begin(), rows.end(), [&](auto &row) {
                return row->vo()->name.startsWith(text);
            });
        });
        EXPECT_GT(named, 2);
        // The third word of the line for the others is their number. Where no such line is shown
        // the text is empty and counts as 0, and then all rows must be named.
        EXPECT_EQ(named + counts.value(0).section(' ', 2, 2).toInt(), rows.size());
        const QStringList prices = texts.filter("€");
        // Uses amount() as a condition: every text with an amount above 0 must stand before the
        // first that has none.
        EXPECT_TRUE(std::is_partitioned(prices.begin(), prices.end(), amount)) << "what costs comes first";
        // The glance must end above the tabs, however many choices there are.
        EXPECT_LT(glance->localToGlobal(glance->getBounds().bottomLeft()).y(),
                  visit->findText("Ma voiture")->localToGlobal({}).y());
    }

    // The line for the others leads to all of them, whatever is open there.
    const auto moveUp = [&](const QString &words) {
        // Each try begins at the top of the page, so the tabs can only get above 400 if the tap
        // itself has moved the page.
        visit->find<B2CRecapView>()->scrollTo(0);
        visit->rest(600);
        tap(words);
        return visit->findText("Ma voiture")->localToGlobal({}).y() < 400;
    };
    EXPECT_TRUE(moveUp("autres choix"));
    EXPECT_TRUE(moveUp("Équipements de série"));
    EXPECT_TRUE(moveUp("Équipements de série")) << "a tap on the open tab brings its page up";
    // Another tab is open now, so the next tap has to change the tab as well as move the page.
    EXPECT_FALSE(visit->find<RecapSummaryView>());
    EXPECT_TRUE(moveUp("autres choix"));
    EXPECT_TRUE(visit->find<RecapSummaryView>());

    // A tab that is well up stays under the finger, however short its page is.
    const auto scroll = visit->find<B2CRecapView>()->scroll();
    // Moved a little by hand, so that a page which jumps to its usual place would be noticed.
    scroll->setCurrentScrollY(scroll->currentScrollY() - 40);
    const double before = scroll->currentScrollY();
    tap("Équipements de série");
    EXPECT_EQ(scroll->currentScrollY(), before);
}

TEST_F(RecapTest, ShowsThatTheCarsPictureIsAwaited) {
    // Held before the start, as the picture is asked for when the recap is first shown.
    visit->server.faults().set("/ImageFromBookmark", FaultKind::Held);
    start();
    ASSERT_TRUE(showsTabs() && visit->isHeld());
    const auto glance = visit->find<RecapGlanceView>();
    // While the picture is on its way the glance says so; the tabs do not wait for it.
    EXPECT_TRUE(visit->find<AirGlobalLoader>(glance));
    ASSERT_TRUE(visit->release());
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(glance); }));
    EXPECT_TRUE(visit->find<Bitmap>(glance)->bitmapData());
}

TEST_F(RecapTest, APictureThatDoesNotComeLeavesNoHole) {
    for (const char *pictures : {"/img/items/", "/ImageFromBookmark"})
        visit->server.faults().set(pictures, FaultKind::Missing, 99);
    start();
    ASSERT_TRUE(showsTabs());
    const auto glance = visit->find<RecapGlanceView>();
    // The loader must go although no picture comes, or the page would seem to be loading for ever.
    ASSERT_TRUE(visit->waitFor([&] { return !visit->find<AirGlobalLoader>(glance); }));
    visit->see("recap-missing");
    // Each row of the list gets a picture in place of the missing one.
    for (const auto &row : visit->findAll<RecapSummaryListItemView>())
        EXPECT_TRUE(visit->find<Bitmap>(row)->bitmapData());
    EXPECT_FALSE(visit->find<Bitmap>(glance)->bitmapData()) << "the car's outline stands there";
}

TEST_F(RecapTest, ItIsReportedAndOffersADisplayPlayerWhereThereIsOne) {
    // Stands for a display that is ready and connected, and notes where the list of players was
    // asked to open.
    struct Player : AirEmptyProjectionManager {
        void listAirPlayMedia(const QRect &button) override { listedAt = button; }
        bool isInit() const override { return true; }
        bool screenConnected() const override { return true; }
        QRect listedAt;
    };
    start();
    ASSERT_TRUE(showsTabs());
    EXPECT_FALSE(visit->findText("Afficher sur l’écran"));
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));

    const auto player = make<Player>();
    // Mapped while the recap is closed, so that the next one finds it.
    visit->context->injector().mapValue<IAirProjectionManager>(player);
    AirConfiguratorVarsSingleton::getInstance().barMode = true;
    Statistics statistics;
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::RECAP) && showsTabs());
    // The statistics begin after the first recap, so this is the report of the second alone.
    EXPECT_EQ(statistics.events().filter("Summary/Ardise/EQUIPMENT_LEVEL - Littoral , GMP - ").size(), 1);
    visit->see("recap-display-player");
    tap("Afficher sur l’écran");
    // The list opens at the button, so the rectangle handed over must contain the place of its
    // words.
    EXPECT_TRUE(
        player->listedAt.contains(visit->findText("Afficher sur l’écran")->localToGlobal({}).toPoint()));

    tap("Caractéristiques");
    const auto groups = visit->find<RecapTechView>()->accordion()->items();
    QStringList expected{"Summary/Open all technical sections/", "Summary/Projection screen/true"};
    for (const auto &group : groups) {
        tap(group->id());
        expected << "Summary/Open technical section/" + group->id();
    }
    visit->send<AirProjectionEvent>(AirProjectionEvent::TOGGLE);
    // The events are compared in sorted order, not in the order in which they happened.
    expected.sort();
    EXPECT_EQ(statistics.events(), expected);
    EXPECT_TRUE(visit->shows(AirModuleOrigin::VISUALIZATION));
}

TEST_F(RecapTest, TabsTellTheirPagesOnceAndKeepLatePictures) {
    QStringList pages;
    start();
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));
    // The first recap has come and gone, so the pages begin with the second.
    visit->context->moduleBus().addEventListener(
        AirAnalyticsEvent::TRACK_PAGE,
        Handler{visit, [&](AirAnalyticsEvent &event) { pages << event.pageId; }});
    visit->server.faults().set("/img/items/", FaultKind::Slow, 20);
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::RECAP) && showsTabs());
    // Kept while its picture is still on the way; the tab that shows this row is closed before the
    // picture arrives.
    const auto pack = visit->findAll<RecapSummaryListItemView>().at(1);
    // This tab is already open, so the tap must not report its page again.
    tap("Ma voiture");
    tap("Équipements de série");
    visit->see("recap-equipment");
    ASSERT_TRUE(visit->waitFor([&] { return bool(pack->vo()->thumb); }));

    for (int i = 0; i < 2; ++i) {
        tap("Caractéristiques");
        const auto groups = visit->find<RecapTechView>()->accordion()->items();
        ASSERT_EQ(groups.size(), 2);
        // Also holds in the second round: the group opened in the first is closed again when the
        // tab comes back.
        EXPECT_FALSE(groups[1]->isOpen());
        tap(groups[1]->id());
        // The picture in the group is recognised by its height, for which the last bitmap has to
        // exceed 50.
        const auto hasLabel = [&] {
            return visit->findAll<Bitmap>(groups[1]->content()).last()->height() > 50;
        };
        ASSERT_TRUE(visit->waitFor(hasLabel));
        EXPECT_EQ(groups[1]->height(), toInt(groups[1]->itemHeight())) << "the picture closed its group";
        scrollBy(1000);
        visit->see("recap-technical");
        tap("Ma voiture");
    }
    // The picture that came while the tab was closed must be in the row now that it is open again.
    EXPECT_EQ(visit->find<Bitmap>(pack)->bitmapData(), pack->vo()->thumb);
    // Entering gives 21, the equipment 24, and each of the two rounds 23 and then 21.
    EXPECT_EQ(pages.filter("page").join(' '), "page21 page24 page23 page21 page23 page21");
}

TEST_F(RecapTest, RentalsAndTheNovaTax) {
    alter = [this](DRecapData &recap) {
        PriceHelper::novaTaxAvailable = true;
        core()->currentVCD->VCDPrice->novaTaxRate = 4.5;
        // Each service has a tariff of 30 000 km. Only the one of 12 months keeps it; the
        // battery's and the one without a length are shown on the battery's terms, so 10 000 km is
        // read twice and 30 000 km once.
        for (const int months : {12, 36, 0}) { // a service's own, the battery's, and none
            const auto tariff = make<DServiceBareme>();
            // The tag in the name must appear as it is written, since a name is plain text.
            tariff->code = tariff->name = QString("<b>Batterie %1").arg(months);
            tariff->type = DDataType::BAREME_RENTAL;
            tariff->length = months;
            tariff->mileage = 30000;
            tariff->price = make<DPrice>();
            tariff->price->referencePrice = 79;
            const auto service = make<DServiceBaremeObject>();
            if (months == 36) service->code = CartVO::BATTERY_RENTAL_CODE;
            service->criteria = List<DCriterion>::of({tariff});
            recap.cart->serviceBaremeObjectsRental.add(service);
        }
    };
    start("MIREN/LITTORAL");
    ASSERT_TRUE(showsTabs());
    EXPECT_EQ(visit->texts().filter("10 000 km/an").size(), 2) << "on the battery's terms";
    EXPECT_EQ(visit->texts().filter("30 000 km/an").size(), 1);
    EXPECT_TRUE(
        visit->findText("<b>Batterie 36", visit->find<RecapSummaryView>())->text().contains("10 000 km/an"));
    EXPECT_TRUE(visit->findText("€/mois"));
    // The rate has a decimal comma and a narrow no-break space before the percent sign.
    EXPECT_TRUE(visit->findText("4,5\u202F%"));
    scrollBy(400);
    visit->see("recap-nova");

    tap("Préparer la commande");
    const auto block = visit->find<RecapCartPriceView>();
    EXPECT_TRUE(visit->findText("Taxe Nova : 4,5\u202F%", block));
    // From here on the block is fed directly, with two detail lines that share the key "A", a
    // rental and no promotion.
    block->updateRecapCartPriceVo({.totalPrice = "20 000 €",
                                   .details = {{"A", "First", "-"}, {"A", "Second", "-"}},
                                   .elvo = {{"B", "Batterie", "79 €"}},
                                   .totalPriceElvo = "79 €",
                                   .elvoMilieage = "10 000",
                                   .elvoDuration = "36"});
    // One call takes away one line: the second of the two goes and the first stays.
    block->deleteRecapCartPriceVoDetails("A");
    EXPECT_TRUE(block->blocElvo() && !block->blocPromo());
    EXPECT_TRUE(visit->findText("First") && !visit->findText("Second") && visit->findText("79 €/mois"));
    // "vat" is offered twice, but a switch of the same name is not added again, so two remain and
    // stand one below the other.
    for (const char *tag : {"vat", "currency", "vat"})
        block->addToggle(
            make<ToggleButton>(MortiseAssetsManager::getInstance().getAssetById("ToggleDesign"), tag));
    const auto switches = visit->findAll<ToggleButton>(block);
    ASSERT_EQ(switches.size(), 2);
    EXPECT_GE(switches[1]->y(), switches[0]->y() + switches[0]->height());
    scrollBy(1000);
    visit->see("recap-nova-prices");
    visit->tap(visit->find<AirRecapHelpToolTipButton>());
    EXPECT_TRUE(comes("La taxe Nova dépend"));
}

TEST_F(RecapTest, AnAnswerWithNothingInItStillShowsTheTotal) {
    alter = [this](DRecapData &recap) {
        // With the cart, the price and both lists gone from the answer, the page has to make do
        // with the cart and the price that the application already holds.
        recap.cart = nullptr;
        recap.simpleVCD = nullptr;
        recap.standardOptions = recap.technicalCriteria = {};
        for (const auto &option : List<DOption>(core()->currentCart->options)) // of a pack that has gone
            option->impliedByPack = true;
    };
    start("ARDISE/LITTORAL/LANEKEEP/PACKVIGIE/GLASSROOF");
    ASSERT_TRUE(showsTabs());
    // A tab without any content is not offered at all.
    for (const char *empty : {"Équipements de série", "Caractéristiques"})
        EXPECT_FALSE(visit->findText(empty)) << empty;
    EXPECT_TRUE(visit->findText("Toit", visit->find<RecapSummaryView>())) << "the cart knows it";
    EXPECT_EQ(visit->texts(visit->find<RecapSummaryView>()).count(u"Compris dans un pack"_s), 1);
    tap("Préparer la commande");
    EXPECT_EQ(amount(visit->texts(visit->find<RecapCartPriceView>()).at(1)),
              core()->currentVCD->VCDPrice->price->ttcPrice);
}

TEST_F(RecapTest, ARefusedRecapCanBeTriedAgainAndALateOneIsDropped) {
    start();
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));
    // start() has counted an answer already.
    answers = 0;
    visit->server.faults().set("loadRecap", FaultKind::Exception);
    // Sent without goTo(), as the refusal keeps the recap from opening.
    visit->context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(AirModuleOrigin::RECAP));
    ASSERT_TRUE(comes("Réessayer"));
    visit->hold("loadRecap");
    // The second try is held, then the page is left and entered again with a request of its own,
    // which is answered first.
    tap("Réessayer");
    ASSERT_TRUE(visit->shows(AirModuleOrigin::RECAP) && visit->isHeld());
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::B2C_OPTIONS));
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::RECAP));
    ASSERT_TRUE(showsTabs());
    ASSERT_TRUE(visit->release());
    // The held answer belongs to a page that has been left. It must be dropped and not announced
    // as a second recap.
    EXPECT_EQ(answers, 1);
}

TEST_F(RecapTest, TheDocumentIsOpenedAndMailedOnItsEvents) {
    SystemOpener system;
    start();
    visit->send<OpenRecapPdfEvent>(OpenRecapPdfEvent::OPEN);
    // The address is only noted here and not opened, so its query can be read.
    ASSERT_EQ(system.opened.size(), 1);
    const QUrlQuery query{QUrl(system.opened[0])};
    EXPECT_TRUE(query.allQueryItemValues("selectedCriteria").contains("PACKVIGIE"));
    EXPECT_EQ(query.queryItemValue("currentType"), "TTC");

    // Fetches a document and returns it once it begins as a PDF does. A copy is written for
    // looking at; if the file cannot be opened, the test goes on without it.
    const auto fetch = [&](const QString &address, const QString &name) {
        QByteArray document;
        const auto browser = make<HttpLoader>();
        browser->complete.add(Handler{visit, [&](const QByteArray &bytes) { document = bytes; }});
        browser->load({.url = address});
        EXPECT_TRUE(visit->waitFor([&] { return document.startsWith("%PDF"); }));
        if (QFile kept(BUILD_DIR "/pictures/" + name); kept.open(QIODevice::WriteOnly)) kept.write(document);
        return document;
    };
    // The same address with the other price type must give another document, which the different
    // size shows.
    EXPECT_NE(fetch(system.opened[0], "recap.pdf").size(),
              fetch(QString(system.opened[0]).replace("=TTC", "=HT"), "recap-before-tax.pdf").size());

    ConfiguratorVarsSingleton::getInstance().brochureAsPdf = "mailto:somebody@example.org?body=";
    visit->send<OpenRecapPdfEvent>(OpenRecapPdfEvent::OPEN);
    // A mail address in place of a web address opens nothing, so the count stays at one.
    EXPECT_EQ(system.opened.size(), 1);

    QString answer;
    visit->context->moduleBus().addEventListener(
        AirRecapPdfEvent::SEND_RESULT,
        Handler{visit, [&](AirRecapPdfEvent &event) { answer = event.message; }});
    // Here the document goes out by mail; success is told by the result event with "OK" as its
    // message.
    visit->send<AirRecapPdfEvent>(
        AirRecapPdfEvent::SEND,
        AirRecapMailVo{"a@example.org", {"b@example.org"}, "Ann", "Lee", "Hello", "recap"});
    EXPECT_TRUE(visit->waitFor([&] { return answer == "OK"; }));
}

TEST_F(RecapTest, EquipmentFillsTheShorterColumn) {
    start();
    const auto view = make<RecapEquipmentView>();
    // At this width there are two columns, whose left edges are at 0 and 420.
    view->setWidth(820);
    AirStandardEquipmentVo equipment;
    for (const int items : {9, 1, 1, 9, 1, 1}) equipment.groups.append({"Group", QStringList(items, "Item")});
    view->update(equipment);
    QList<double> lefts;
    for (const auto &block : visit->findAll<AirRecapEquipmentGridItem>(view)) lefts << block->x();
    // The three blocks after the first long one all go to the right, and the fifth is the next to
    // stand on the left, so blocks are not just dealt out in turn.
    EXPECT_EQ(lefts, QList<double>({0, 420, 420, 420, 0, 420}));
}
