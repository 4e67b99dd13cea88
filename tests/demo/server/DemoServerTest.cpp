/*
 * Runs the demo server and talks to it as the application would: remote calls through
 * RemoteObject, pages and pictures through HttpLoader. The fixture starts a server for each test;
 * ask() sends a call and waits for its answer, call() also rejects a fault and converts the
 * result, and get() loads an address. Most tests send a configuration made of a model, a tariff
 * and codes, and then check that several answers agree with each other. The server also records
 * calls and objections, which some tests read directly.
 */
#include <QRegularExpression>
#include <gtest/gtest.h>

#include "demo/server/DemoServer.h"
#include "platform/net/CannedServer.h"
#include "platform/net/RemoteObject.h"

using namespace business;

namespace {

// Asks as the application does.
struct Client : IDisposable {
    Value result;
    std::optional<Fault> fault;
    // Set by success and failure alike, so that waiting ends in either case; fault tells them
    // apart.
    bool answered = false;

    void onResult(const Value &value) {
        result = value;
        answered = true;
    }
    void onFault(const Fault &given) {
        fault = given;
        answered = true;
    }
    // Serves for complete and ioError. What became of the request is read from the loader
    // afterwards.
    void onLoaded() { answered = true; }
};

// Sent with each selectData call here; the server refuses an empty list.
const List<DDataType> TYPES = List<DDataType>::of({DDataType::OPTION});

struct DemoServerTest : testing::Test {
    DemoServerTest() {
        EXPECT_TRUE(server.start());
        remote->setEndpoint(server.endpoint());
    }

    // A new client for each call, so an answer can't be mixed up with an earlier one. The client
    // is returned with its fault in place, for tests that expect one.
    Ref<Client> ask(const QString &operation, const QList<Value> &arguments) {
        auto client = make<Client>();
        remote->call(operation, arguments, Handler{client, &Client::onResult},
                     Handler{client, &Client::onFault});
        EXPECT_FALSE(client->answered) << "answers never come within the call";
        EXPECT_TRUE(waitUntil([&] { return client->answered; })) << operation.toStdString();
        return client;
    }
    // For calls that must succeed; a fault is reported with the name of the operation before the
    // result is converted.
    template <class T> Ref<T> call(const QString &operation, const QList<Value> &arguments = {}) {
        const auto client = ask(operation, arguments);
        EXPECT_FALSE(client->fault) << operation.toStdString();
        return client->result.to<T>();
    }
    // Takes the codes separated by spaces. Empty parts are skipped, so "" gives an empty list and
    // not one empty code.
    Ref<DConfiguration> configuration(const QString &model, const char *codes) {
        auto configuration = make<DConfiguration>();
        configuration->modelKey = model;
        // The tariff that the demo server holds as today's; tests about old or future prices
        // overwrite it.
        configuration->tarif = "2026-01";
        configuration->selectedCriteria = List<QString>::of();
        for (const QString &code : QString(codes).split(' ', Qt::SkipEmptyParts))
            configuration->selectedCriteria.add(code);
        return configuration;
    }
    Ref<HttpLoader> get(const QString &address) {
        auto loader = make<HttpLoader>();
        auto client = make<Client>();
        loader->complete.add(Handler{client, &Client::onLoaded});
        loader->ioError.add(Handler{client, &Client::onLoaded});
        // A path is completed with the server's address; a whole address is taken as it is.
        loader->load({address.startsWith('/') ? server.address() + address : address});
        // The first picture of a car takes long where all cores are busy.
        for (int patience = 0; patience < 6 && !client->answered; ++patience)
            waitUntil([&] { return client->answered; });
        EXPECT_TRUE(client->answered) << address.toStdString();
        return loader;
    }

    // The pictures are cached in the build folder, outside the sources.
    demo::DemoServer server{{.folder = SOURCE_DIR, .cache = BUILD_DIR "/demo-pictures"}};
    Ref<RemoteObject> remote = make<RemoteObject>("drovixApiV16_4m1");
};

// Appends and never clears, so the codes of many lists can be gathered in one.
template <class T> void collect(const List<T> &criteria, QStringList &codes) {
    for (const auto &criterion : criteria) codes << criterion->code;
}

} // namespace

TEST_F(DemoServerTest, TheStartFindsEverythingItIsToldToFetch) {
    const auto services = call<DUrlServices>("getURLServices");
    ASSERT_TRUE(services);
    // Builds the address of each language's texts from the parts that getURLServices gave.
    for (const Ref<AmfObject> &locale : services->dLocaleImages) {
        const QString name = locale->member("locale").to<QString>();
        const auto bundle =
            get('/' + services->localesPath + '/' + services->bundleName + '_' + name + ".properties");
        EXPECT_EQ(bundle->httpStatus(), 200) << name.toStdString();
    }
    EXPECT_FALSE(QImage::fromData(get(services->vistrelDefaultImage)->bytes()).isNull());

    const std::pair<const char *, const char *> cityCars[] = {
        {"fr_FR", "Citadines"}, {"de_DE", "Stadtwagen"}, {"en_UK", "City cars"}};
    for (const auto &[locale, name] : cityCars) {
        // The choice lasts beyond this call: the families asked for next come in that language.
        ask("selectLocale", {locale});
        const List<DNexilFamily> families = call<ListCollection>("getModelFamiliesForNexil");
        EXPECT_EQ(families.size(), 4);
        EXPECT_EQ(families.first()->familyLabel, name);
        for (const char *page : {"try", "brochure", "dealers", "thanks", "rate", "upgrade"})
            EXPECT_EQ(get(QString("/leads/") + page)->httpStatus(), 200) << locale << ' ' << page;
    }

    const QString settings = QString::fromUtf8(get("/nexil/b2c/config.action")->bytes());
    // The home address is cut out of the settings and opened like a shared link; it must not be
    // outdated at the very start.
    const auto home = QRegularExpression("<uri>(.+?)</uri>").match(settings).captured(1);
    const auto opened = call<DConfiguratorInfos>("getConfigurationFromUri", {home});
    EXPECT_EQ(opened->obsolescence, EnumObsolescence::OBSOLESCENCE_NONE);
    // The settings are a template, and a placeholder beginning like this must have been filled in.
    EXPECT_FALSE(settings.contains('{' + QString("server")));
}

// From one page to the next it stays the visitor's car.
TEST_F(DemoServerTest, TheWebPagesKeepTheCarThatTheyWereOpenedFor) {
    ask("selectLocale", {"en_UK"});
    // A page can be told its car by the model key or by a configuration address; both have to lead
    // to the same model on the next page.
    for (const QString &start :
         {"/leads/dealers?modelKey=MIREN", "/leads/dealers?uri=x/c/MIREN/RIVE/Z75/CUIVRE"}) {
        const QString page = QString::fromUtf8(get(start)->bytes());
        // Follows the link exactly as the page wrote it, so the car can only have come through
        // that link.
        const QString next = QRegularExpression("href=\"(/leads/try[^\"]*)").match(page).captured(1);
        EXPECT_TRUE(get(next)->bytes().contains("Try the Miren")) << next.toStdString();
    }
    // Here the model is named twice, by key and by address, yet the colour may be written into the
    // page only once.
    const auto brochure = get("/leads/brochure?modelKey=MIREN&uri=x/c/MIREN/ESCALE/Z75/LAGON");
    EXPECT_EQ(brochure->bytes().count("selectedCriteria=LAGON"), 1);
}

// The application drops from its cart whatever an answer leaves out.
TEST_F(DemoServerTest, ASelectionAnswerNamesEveryCriterionOfTheSteps) {
    for (const char *model : {"ARDISE", "SOLVANE"}) {
        // First gathers the codes from the answers of the steps, from levels to services, and then
        // compares them with the states in one selection answer.
        const auto chosen = configuration(model, "LITTORAL PACKTECH REGATE");
        QStringList codes;
        const auto levels = call<DEquipmentLevelObject>("loadEquipmentLevels", {chosen});
        collect(levels->criteria, codes);
        for (const auto &filter : levels->filters) collect(filter->criteria, codes);
        const auto motors = call<DMotorizationData>("loadMotorizationData", {chosen});
        for (const auto &group : {motors->energies, motors->gearboxes}) collect(group->criteria, codes);
        collect(motors->motors->criteria, codes);
        const auto options = call<DOptionData>("loadOptionsAndPacks", {chosen});
        for (const auto &list : options->options.map().values()) collect(list, codes);
        for (const auto &list : options->vadozOptions.map().values()) collect(list, codes);
        collect(options->packs, codes);
        const auto visuals = call<DVisualizationData>("loadVisualizationData", {chosen});
        for (const auto &shade : visuals->colors.map().values()) collect(shade->criteria, codes);
        for (const auto &list : visuals->exteriorCustomizations.map().values()) collect(list, codes);
        for (const auto &list : visuals->interiorCustomizations.map().values()) collect(list, codes);
        collect(visuals->rims->criteria, codes);
        collect(visuals->saddleries->criteria, codes);
        collect(visuals->universes, codes);
        const List<DServiceBaremeObject> services = call<ListCollection>("loadElvoServices", {chosen});
        for (const auto &service : services) collect(service->criteria, codes);
        // Guards the loop below: with no codes gathered it would check nothing and pass.
        EXPECT_GT(codes.size(), 100);

        const auto answer = call<DSelectionResult>("selectData", {chosen, "ALARM", TYPES, true, true});
        for (const QString &code : codes) EXPECT_TRUE(answer->states.contains(code)) << code.toStdString();
        EXPECT_EQ(answer->states.value("ALARM"), DState::CHOSEN);
        EXPECT_GT(answer->vcd->VCDPrice->price->referencePrice, 0);
    }
}

TEST_F(DemoServerTest, EachChoiceChangesTheVersionLineAndTheRecapAgreesWithIt) {
    // Plays the application: sends a choice, takes over the criteria that come back as chosen, and
    // goes on from there with the next one.
    auto chosen = configuration("ARDISE", "LITTORAL Z130A");
    QStringList lines;
    double price = 0;
    for (const char *code : {"LAGON", "ETRAVE17", "ALARM", "PACKHIVER", "TOWBAR"}) {
        const auto answer = call<DSelectionResult>("selectData", {chosen, code, TYPES, true, true});
        // Compared with the lines of the earlier choices, before the new one is added to them.
        EXPECT_FALSE(lines.contains(answer->vcd->vcdLine->vcdLine)) << code;
        lines << answer->vcd->vcdLine->vcdLine;
        price = answer->vcd->VCDPrice->price->referencePrice;
        // The whole selection is replaced and not just extended, as a choice may bring other
        // criteria with it or push some out.
        chosen->selectedCriteria.clear();
        for (const auto &[criterion, state] : answer->states)
            if (state == DState::CHOSEN) chosen->selectedCriteria.add(criterion);
    }
    // The recap is asked for with the selection from the last answer, so its price must be the
    // last one told.
    const auto recap = call<DRecapData>("loadRecap", {chosen});
    EXPECT_EQ(recap->simpleVCD->VCDPrice->price->referencePrice, price);
}

// The visitor is asked about all that an option brings, also the level, where a single one has it.
TEST_F(DemoServerTest, AnAnswerNamesTheOnlyLevelThatIsLeft) {
    // Gives the codes that choosing ADAPTIVE brings to a car with RIVE and Z95, in the order of
    // the answer.
    const auto brought = [&](const char *model) {
        const auto answer = call<DSelectionResult>(
            "selectData", {configuration(model, "RIVE Z95"), "ADAPTIVE", TYPES, true, true});
        QStringList codes;
        collect(answer->impliedCriteria, codes);
        return codes.join(' ').toStdString();
    };
    // The Miren has to leave RIVE for LITTORAL and Z95 for Z95A. The Petrel's answer names no
    // level, since more than one would do.
    EXPECT_EQ(brought("MIREN"), "LITTORAL Z95A EMERGENCY");
    EXPECT_EQ(brought("PETREL"), "Z95A EMERGENCY") << "he may choose";
}

TEST_F(DemoServerTest, EachMotorHasItsOwnFiguresAlsoWhereTheLevelLacksIt) {
    const auto motors = call<DMotorizationData>("loadMotorizationData", {configuration("ARDISE", "RIVE")});
    for (const Ref<DMotor> &motor : List<DMotor>(motors->motors->criteria)) {
        // A fresh configuration for each motor, because the motor's code is added to it.
        const auto asked = configuration("ARDISE", "RIVE");
        asked->selectedCriteria.add(motor->code);
        const auto told =
            call<DConsumptionAndCo2EfficiencyData>("loadConsumptionAndCo2EfficiencyData", {asked});
        const auto &figures = told->consumptionData->consumptionTechnicalCriteria;
        // The figure in the motor list and the one given for the car with that motor must be the
        // same.
        EXPECT_EQ(figures.first()->name, motor->consumption->criteria.first()->name)
            << motor->code.toStdString();
    }
}

TEST_F(DemoServerTest, TheRecapGoesOnFromThePriceOfTheFirstStepToTheTotal) {
    for (const char *model : {"PETREL", "MIREN", "ARDISE", "TAVELA"}) { // each has another promotion
        const auto chosen = configuration(model, "LITTORAL LAGON PARKFRONT PACKHIVER TOWBAR");
        const auto recap = call<DRecapData>("loadRecap", {chosen});
        const DVCDPrice &prices = *recap->simpleVCD->VCDPrice;
        // Finds the chosen level among those of the first step. Its price there must be the price
        // without options in the recap.
        for (const auto &level :
             List<DEquipmentLevel>(call<DEquipmentLevelObject>("loadEquipmentLevels", {chosen})->criteria))
            if (level->state == DState::CHOSEN)
                EXPECT_EQ(prices.priceWithoutOption->ttcPrice, level->dvcdPrice->price->ttcPrice) << model;
        double items = 0;
        // An item without a price counts as 0.
        for (const Ref<DPricedCriterion> &item : List<DPricedCriterion>(recap->cart->criteria))
            items += item->price ? item->price->ttcPrice : 0;
        // These sums are compared without tolerance: options plus accessories must be exactly the
        // cart's items, and the car's price plus those items exactly the total.
        EXPECT_EQ(prices.optionsPrice->ttcPrice + prices.accessoriesPrice->ttcPrice, items) << model;
        EXPECT_EQ(prices.priceWithoutOption->ttcPrice + items, prices.price->ttcPrice) << model;
        EXPECT_FALSE(prices.promotion &&
                     prices.promotion->promotionType == PromotionType::PERCENTAGE_DISCOUNT)
            << "it is a share of the car alone, not of this price";
    }
}

TEST_F(DemoServerTest, EachCountryReadsItsOwnUnitsAndAnOfferThatStillHolds) {
    // The same cars in other units. With the imperial gallon 282.48 / 4.8 gives 58.9 mpg; 13.2 kWh
    // for 100 km is 7.58 km/kWh, or 4.7 miles.
    const struct {
        const char *locale, *petrol, *electric, *date;
    } countries[] = {{"fr_FR", "4,8 l/100 km", "13,2 kWh/100 km", "d MMMM yyyy"},
                     {"de_DE", "4,8 l/100 km", "13,2 kWh/100 km", "d. MMMM yyyy"},
                     {"en_UK", "58.9 mpg", "4.7 mi/kWh", "d MMMM yyyy"}};
    for (const auto &[locale, petrol, electric, format] : countries) {
        ask("selectLocale", {locale});
        const auto consumption = [&](const char *model, const char *codes) {
            const auto data = call<DConsumptionAndCo2EfficiencyData>("loadConsumptionAndCo2EfficiencyData",
                                                                     {configuration(model, codes)});
            const List<DTechnicalCriterion> figures = data->consumptionData->consumptionTechnicalCriteria;
            // The answers may hold no-break spaces between number and unit; they are made plain to
            // match the table.
            return QString(figures.first()->name).replace(QChar::Nbsp, ' ');
        };
        EXPECT_EQ(consumption("MIREN", "RIVE Z75"), petrol);
        EXPECT_EQ(consumption("SOLVANE", "E80"), electric);

        const auto recap = call<DRecapData>("loadRecap", {configuration("MIREN", "RIVE Z75")});
        const QString terms = recap->simpleVCD->VCDPrice->promotion->localizedLegalNotice;
        // Finds a day such as "31. März 2030" in the terms. With Unicode properties \w also
        // matches letters like ä and û in the names of months.
        const QString day =
            QRegularExpression("\\d+\\.? \\w+ \\d{4}", QRegularExpression::UseUnicodePropertiesOption)
                .match(terms)
                .captured();
        // The language alone decides the names of the months. If no day is found or read, the date
        // is invalid and isn't later than today, so the check fails.
        EXPECT_GT(QLocale(QString(locale).left(2)).toDate(day, format), QDate::currentDate())
            << terms.toStdString();
    }
}

TEST_F(DemoServerTest, ASharedLinkOpensAgainAndTellsItsAge) {
    const auto link = call<DSharedConfigurationUri>("getSharedConfigurationUri",
                                                    {configuration("MIREN", "ESCALE Z95 LAGON ALARM")});
    const QString fresh = link->configurationUri;
    // The cases change one good link at a time: an older tariff, a code that is no longer offered,
    // a model that isn't known, and finally an address that is no configuration at all.
    const struct {
        QString link;
        EnumObsolescence age;
    } cases[] = {
        {fresh, EnumObsolescence::OBSOLESCENCE_NONE},
        {QString(fresh).remove("2026-01/"), EnumObsolescence::OBSOLESCENCE_NONE}, // nobody has kept it
        {QString(fresh).replace("2026-01", "2025-06"), EnumObsolescence::OBSOLESCENCE_TYPE_1},
        {fresh + "/CASSETTEPLAYER", EnumObsolescence::OBSOLESCENCE_TYPE_2},
        {QString(fresh).replace("MIREN", "BYGONE"), EnumObsolescence::OBSOLESCENCE_TYPE_3},
        {"http://elsewhere/", EnumObsolescence::OBSOLESCENCE_TYPE_4},
    };
    for (const auto &c : cases) {
        const auto infos = call<DConfiguratorInfos>("getConfigurationFromUri", {c.link});
        EXPECT_EQ(infos->obsolescence.name().toStdString(), c.age.name().toStdString())
            << c.link.toStdString();
        // Where a cart comes back, ALARM must have survived the journey; an answer without a cart
        // is accepted.
        EXPECT_TRUE(!infos->cart || infos->cart->options.first()->code == "ALARM");
    }
}

// As a maker's server would: nobody else tells the application what it says wrongly.
TEST_F(DemoServerTest, WhatNoClientShouldSendIsRefusedAndRemembered) {
    // The code BATTERYM36D2 isn't one for a Miren, unlike RIVE and ALARM.
    const auto car = configuration("MIREN", "RIVE ALARM"), foreign = configuration("MIREN", "BATTERYM36D2"),
               timeless = configuration("MIREN", "RIVE"), future = configuration("MIREN", "RIVE");
    timeless->tarif = "";
    future->tarif = "2099-01";
    // For each operation one good list of arguments and several spoilt ones: too few or too many,
    // in the wrong order, of the wrong type, empty, or with a value that isn't accepted.
    const struct {
        const char *operation;
        QList<Value> good;
        QList<QList<Value>> bad;
    } cases[] = {
        {"loadRecap", {car}, {{}, {foreign}, {timeless}, {future}, {"MIREN"}, {car, car}}},
        {"selectData",
         {car, "TOWBAR", TYPES, true, true},
         {{car, "TOWBAR", TYPES}, {car, "TOWBAR", List<>::of(), true, true}, {car, "", TYPES, true, true}}},
        {"saveNetworkShareConfiguration",
         {"Ada", "ada@example.org", "NXL", car},
         {{"ada@example.org", "Ada", "NXL", car}, {"Ada", "ada@example.org", "B2C", car}}},
        {"loadMultimediaSheet", {"MIREN", "ALARM"}, {{"ALARM", "MIREN"}}},
    };
    for (const auto &c : cases) {
        // The good call comes first and shows that a refusal below is due to what was spoilt, not
        // to the operation.
        EXPECT_FALSE(ask(c.operation, c.good)->fault) << c.operation;
        for (const auto &arguments : c.bad) {
            // Each bad call must add exactly one objection, and the call itself is recorded with
            // as many arguments as were sent.
            const auto before = server.objections().size();
            EXPECT_TRUE(ask(c.operation, arguments)->fault) << c.operation;
            EXPECT_EQ(server.objections().size(), before + 1) << c.operation;
            EXPECT_EQ(server.calls().last().arguments.size(), arguments.size());
        }
    }
}

TEST_F(DemoServerTest, ACarThatWasOpenWhenPricesChangedGoesOnAtTodays) {
    // An old car in two ways: its tariff is 2025-06, and it has a code that today's catalogue
    // lacks. The selection still goes through instead of being refused.
    const auto car = configuration("MIREN", "RIVE CASSETTEPLAYER");
    car->tarif = "2025-06";
    const auto answer = call<DSelectionResult>("selectData", {car, "TOWBAR", TYPES, true, true});
    EXPECT_EQ(answer->vcd->tarif, "2026-01");
    EXPECT_EQ(answer->states.value("TOWBAR"), DState::CHOSEN);
    EXPECT_FALSE(answer->states.contains("CASSETTEPLAYER")) << "which is gone since";
}

// By its line the garage knows a car again.
TEST_F(DemoServerTest, ACarHasOneLineWhateverTheOrderOfChoosing) {
    // Adds LAGON to the given codes and returns the version line of the car that results.
    const auto lineOf = [&](const char *codes) {
        const auto change =
            call<DSelectionResult>("selectData", {configuration("MIREN", codes), "LAGON", TYPES, true, true});
        return change->vcd->vcdLine->vcdLine;
    };
    const QString line = lineOf("ESCALE Z95 ALARM TOWBAR");
    // The same choices in another order, with RISEE16 named as well; as the line must be equal,
    // naming that one may add nothing to the car.
    EXPECT_EQ(lineOf("TOWBAR Z95 ALARM RISEE16 ESCALE"), line);
    const auto link = call<DSharedConfigurationUri>(
        "getSharedConfigurationUri", {configuration("MIREN", "ESCALE Z95 TOWBAR LAGON ALARM")});
    // Sharing and opening the car must lead to the same line too, here with LAGON already among
    // the codes.
    const auto opened = call<DConfiguratorInfos>("getConfigurationFromUri", {link->configurationUri});
    EXPECT_EQ(opened->vcd->vcdLine->vcdLine, line);
}

TEST_F(DemoServerTest, ThePicturesShowTheVersion) {
    // The places are for colour, background and format. With bookmark=null the answer is a list of
    // frames instead of one picture.
    const QString query = "?configuration=MIREN/%1/BGHIDE&width=160&height=120&background=%2&imageFormat=%3"
                          "&bookmarkSet=TOURNETTE&bookmark=null";
    const auto picture = [&](const char *colour, const char *background, const char *format) {
        const QString list = get("/ImagesFromBookmarkSet" + query.arg(colour, background, format))->bytes();
        EXPECT_EQ(list.count("<frame "), 24);
        // Picks the frame Ext_17 from the list. The address stands in XML, so its ampersands are
        // turned back before it is loaded.
        const QString raw = QRegularExpression("rawUrl=\"([^\"]+bookmark=Ext_17)\"").match(list).captured(1);
        return QImage::fromData(get(QString(raw).replace("&amp;", "&"))->bytes());
    };
    const QImage blue = picture("LAGON", "gradient", "jpeg");
    EXPECT_EQ(blue.size(), QSize(160, 120));
    // A colour and a fitting on the outside must change the picture, while ALARM must leave it the
    // same to the last pixel.
    EXPECT_NE(blue, picture("CORAIL", "gradient", "jpeg"));
    EXPECT_NE(blue, picture("LAGON/FOGLAMPS", "gradient", "jpeg"));
    EXPECT_EQ(blue, picture("LAGON/ALARM", "gradient", "jpeg")) << "nobody sees that from outside";
    EXPECT_EQ(qAlpha(picture("LAGON", "transparent", "png").pixel(0, 0)), 0);
}

TEST_F(DemoServerTest, AThumbnailShowsItsItemAlsoWhereTheLevelLacksIt) {
    const auto visuals = call<DVisualizationData>("loadVisualizationData", {configuration("MIREN", "RIVE")});
    // Equal pictures fall together in a set. It has as many entries as there are rims only if no
    // two thumbnails are alike, even for rims that RIVE doesn't offer.
    QSet<QByteArray> pictures;
    for (const auto &rim : visuals->rims->criteria)
        pictures << get("/ImageFromBookmark?bookmarkSet=Ext_Wheel&width=40&height=30&imageFormat=png&"
                        "configuration=" +
                        rim->vcdString->vcdLine)
                        ->bytes();
    EXPECT_EQ(pictures.size(), visuals->rims->criteria.size());
}

TEST_F(DemoServerTest, TheChosenTrimIsShownAsTheCarStands) {
    // Takes the level from the recap's cart and draws it from its own version line, as the
    // application does for its list.
    const auto picture = [&](const char *codes) {
        const auto recap = call<DRecapData>("loadRecap", {configuration("MIREN", codes)});
        for (const auto &criterion : recap->cart->criteria)
            if (criterion->type == DDataType::EQUIPMENT_LEVEL)
                return get("/ImageFromBookmark?bookmarkSet=TOURNETTE&bookmark=Ext_17&width=80&height=60&"
                           "imageFormat=png&configuration=" +
                           criterion->vcdString->vcdLine)
                    ->bytes();
        // Without a level in the cart the bytes are empty; then the first comparison below finds
        // two equal values and fails.
        return QByteArray();
    };
    const QByteArray plain = picture("LITTORAL");
    // Rims and stripes show from outside and so must appear on the trim's picture; ALARM must not
    // change it.
    EXPECT_NE(plain, picture("LITTORAL SILLAGE16"));
    EXPECT_NE(plain, picture("LITTORAL STRIPEFIN"));
    EXPECT_EQ(plain, picture("LITTORAL ALARM"));
}

TEST_F(DemoServerTest, AnotherTrimIsShownWithWhatTheCarKeeps) {
    // Gives the version line with which the last level in the list is shown, for a car that has
    // the given codes.
    const auto lineOf = [&](const char *codes) {
        const auto levels =
            call<DEquipmentLevelObject>("loadEquipmentLevels", {configuration("MIREN", codes)});
        return QString(levels->criteria.last()->vcdString->vcdLine);
    };
    // The colour and the roof box are carried over to the other trim's line; ALARM leaves no trace
    // in it.
    EXPECT_TRUE(lineOf("RIVE LAGON ROOFBOX").contains("LAGON") && lineOf("RIVE ROOFBOX").contains("ROOFBOX"));
    EXPECT_EQ(lineOf("RIVE ALARM"), lineOf("RIVE"));
}

TEST_F(DemoServerTest, AServiceHasOnePictureWhateverItsTerms) {
    // The two codes differ only in the ending M36D2, and both must give the same bytes.
    EXPECT_EQ(get("/img/items/ELVOPASSM36D2.png")->bytes(), get("/img/items/ELVOPASS.png")->bytes());
}

TEST_F(DemoServerTest, AFreeCameraSeesTheCarFromWhereItIsPut) {
    // Target and distance are fixed; a test varies only the angles and the field of view.
    const auto picture = [&](const QString &camera) {
        return QImage::fromData(get("/ImageFromPolarCamera?&configuration=MIREN/LAGON/&width=160&height=120"
                                    "&background=transparent&imageFormat=png&toX=1.2&distance=-20&" +
                                    camera)
                                    ->bytes());
    };
    const QImage side = picture("alpha=90&beta=-10&fovY=10");
    ASSERT_EQ(side.size(), QSize(160, 120));
    // The same pixel is covered by the car seen from the side and nearly clear when the camera is
    // turned by 90 degrees.
    EXPECT_GT(qAlpha(side.pixel(125, 55)), 200);
    EXPECT_LT(qAlpha(picture("alpha=180&beta=-10&fovY=10").pixel(125, 55)), 50) << "its front is narrower";
    // Values that aren't usable numbers or angles must still end in a picture of the wanted size.
    EXPECT_EQ(picture("alpha=nan&beta=-90&fovY=0&roll=1e99").size(), side.size());
}

TEST_F(DemoServerTest, TheDisplayPlayerTellsWhatItShows) {
    const QString page = server.address() + "/playerconfig/switch.aspx";
    // The settings have to name the player's page with the address of this very server.
    EXPECT_TRUE(get("/nexil/b2c/config.action")->bytes().contains(page.toUtf8()));
    // The player starts on PLAYER. A request with a source changes it, and the next one without a
    // source tells the new state.
    EXPECT_EQ(get(page)->bytes(), "Source PLAYER");
    get(page + "?source=HDMI");
    EXPECT_EQ(get(page)->bytes(), "Source HDMI");
}

TEST_F(DemoServerTest, ThingsGoWrongOnRequest) {
    using demo::FaultKind;
    // The flag tells whether the fault carries a DException as its root cause; of these kinds only
    // Exception does.
    const struct {
        FaultKind kind;
        bool withRecord;
    } calls[] = {{FaultKind::Refused, false}, {FaultKind::CutOff, false},   {FaultKind::Garbage, false},
                 {FaultKind::Error, false},   {FaultKind::Exception, true}, {FaultKind::Page, false}};
    for (const auto &c : calls) {
        // Set anew in each round, because a fault is used up by the call that it spoils.
        server.faults().set("getPlatformStatus", c.kind);
        const auto client = ask("getPlatformStatus", {"16.4.13"});
        ASSERT_TRUE(client->fault) << int(c.kind);
        EXPECT_EQ(client->fault->rootCause.is<DException>(), c.withRecord) << int(c.kind);
    }
    EXPECT_FALSE(ask("getPlatformStatus", {"16.4.13"})->fault) << "a fault comes once";

    const QString picture = "/img/items/ALARM.png";
    get("/demo/faults?target=/img/&kind=missing");
    // This request uses up the first fault, so that the next one can be set for the same target.
    EXPECT_EQ(get(picture)->httpStatus(), 404);
    get("/demo/faults?target=/img/&kind=page");
    // The answer arrives but isn't a picture, so decoding gives a null image. The second request
    // finds the fault spent and gets the real one.
    EXPECT_TRUE(QImage::fromData(get(picture)->bytes()).isNull());
    EXPECT_FALSE(QImage::fromData(get(picture)->bytes()).isNull());
    // %2F is an encoded slash, so the path would climb out of the folder of texts; the server
    // answers that nothing is there.
    EXPECT_EQ(get("/i18n/..%2F..%2Fpackaged%2Fcss%2Fnexil-core.properties")->httpStatus(), 404);
}
