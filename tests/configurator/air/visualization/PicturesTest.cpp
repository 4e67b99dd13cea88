/*
 * Checks the way of the pictures from the addresses that ask for them to the images that a service
 * holds. The Addresses tests call the address makers, the loading order and the choice of a format
 * directly. The others load through the services of a RunningPictures against its server, and
 * judge by the noted events, the images and the shared state. Faults are set with spoil() before
 * the load that has to meet them.
 */
#include "configurator/air/visualization/RunningPictures.h"

#include <QDir>

#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/air/visualization/QuarterPriorityOrderHelper.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/model/BookmarkCoreModel.h"

namespace {

using Images = AirImagesVisualizationEvent;

// The first three stand in the order in which a full load sends them, and a test compares them so.
const QStringList exteriorEvents{
    Images::EXTERNAL_BATCH_REQUEST, Images::EXTERNAL_SETUP_BOOKMARK,     Images::EXTERNAL_BATCH_RESULT,
    Images::EXTERNAL_IMAGE_RESULT,  Images::EXTERNAL_IMAGE_ERROR,        Images::EXTERNAL_IMAGES_COMPLETE,
    Images::EXTERNAL_CALL_FAIL,     Images::EXTERNAL_FROM_URI_CALL_FAIL, Images::EXTERNAL_EMBEDDED_FAIL};

struct PicturesTest : testing::Test {
    // The noted events until the one that ends the load.
    QStringList until(const QString &last) {
        EXPECT_TRUE(waitUntil([&] { return core->events.contains(last); }))
            << core->events.join(' ').toStdString();
        // Leaves an empty list, without which the next wait for the same event would end at once.
        return std::exchange(core->events, {});
    }
    // A place in the set may hold no object at all, or one whose picture has not come; neither
    // counts.
    static int loaded(const VisualizationImages &images) {
        return static_cast<int>(std::count_if(images.begin(), images.end(),
                                              [](const auto &image) { return image && image->isThere(); }));
    }
    Ref<RunningPictures> core = make<RunningPictures>();
};

// Keys and values in their order, without what never changes.
QString shortened(const HttpRequest &request) {
    // The domain is taken out as it stands at the time of the call, so a test sets it before it
    // asks for an address.
    return QString(request.url)
        .remove(VistrelUrlManager::domain)
        .remove("&softwareAntialiasing=false&superSampling=2")
        .remove("&imageQuality=80");
}

} // namespace

TEST(Addresses, SayEverythingThatThePictureShows) {
    VistrelUrlManager::domain = "http://render";
    const VistrelVo plain{.width = 8, .height = 6, .bookmarkSet = "SET", .bookmark = "3", .vcd = "A/B"};
    const QString size = "&width=8&height=6", camera = "&imageFormat=jpeg&bookmarkSet=SET&bookmark=3";
    const QString ground = "&background=gradient&gradientStartR=224&gradientStartG=224&gradientStartB=224"
                           "&gradientEndR=248&gradientEndG=248&gradientEndB=248";
    EXPECT_EQ(shortened(VistrelUrlManager::getBookmarkUrl(plain)),
              "/ImageFromBookmark?&configuration=A/B" + size + ground + camera);
    // One colour serves both ends: 0x010203 gives 1, 2 and 3 for red, green and blue, so the start
    // closes with B=3 and the end opens with R=1.
    EXPECT_TRUE(VistrelUrlManager::getBookmarkUrl(plain, 0x010203).url.contains("StartB=3&gradientEndR=1&"));

    VistrelVo hidden = plain;
    hidden.bgHide = true; // only a bookmark's picture heeds it
    EXPECT_EQ(shortened(VistrelUrlManager::getCubeBookmarkUrl(hidden)),
              "/ImageCubeFromBookmark?&configuration=A/B" + size + ground + camera + "&face=front");
    EXPECT_EQ(shortened(VistrelUrlManager::getPolarUrl(hidden, {})),
              "/ImageFromPolarCamera?&configuration=A/B" + size + ground + camera +
                  "&centerX=0&centerY=0&centerZ=0&toX=1.2&toY=0&toZ=0&distance=-20&alpha=160&beta=-10&roll=0&"
                  "fovY=10");

    VistrelVo alone = plain;
    alone.databaseId = "db";
    // A null bookmark is written out as the word null.
    alone.bookmark = QString();
    alone.vcd = "A/B/";
    EXPECT_EQ(shortened(VistrelUrlManager::getBookmarkXMLUrl(alone)),
              "/ImagesFromBookmarkSet?databaseId=db&configuration=A/B/BGHIDE" + size + ground +
                  "&imageFormat=jpeg&bookmarkSet=SET&bookmark=null");

    // With a decor database the ground starts at 255 instead of 224, and no BGHIDE is added to the
    // configuration.
    VistrelVo inScenery = plain;
    inScenery.decorDatabaseId = "coast";
    EXPECT_TRUE(VistrelUrlManager::getBookmarkXMLUrl(inScenery).url.contains("configuration=A/B&"));
    EXPECT_TRUE(VistrelUrlManager::getBookmarkXMLUrl(inScenery).url.contains("gradientStartR=255"));
    inScenery.deltaAltitude = "0.3";
    inScenery.overlayVisible = false;
    EXPECT_EQ(shortened(VistrelUrlManager::getCubeBookmarkXMLUrl(inScenery)),
              "/CubeFromBookmark?&configuration=A/B&decorDatabaseId=coast&decorDeltaAltitude=0.3" + size +
                  "&background=product&overlay=false" + camera);
    // Even a colour given by the caller brings no gradient into this scenery.
    EXPECT_FALSE(VistrelUrlManager::getBookmarkUrl(inScenery, 0x010203).url.contains("gradientStart"));
}

TEST(Addresses, EachKindOfCriterionHasItsPicture) {
    VistrelUrlManager::domain = "http://render";
    ConfiguratorVarsSingleton::getInstance().setAppDomain("http://site");
    // The camera for colours is looked up here: 7 comes back as the bookmark at the end of the
    // address.
    BookmarkCoreModel::getInstance().colors.bookMarks = List<QString>::of({"7"});
    const auto criterion = make<DCriterion>();
    criterion->vcdString = make<DVCDImageParameters>();
    criterion->vcdString->vcdLine = "A/";
    criterion->vcdString->deltaAltitude = "1";
    criterion->imagePath = "/img/a.png";
    // Changes the one shared criterion, so each call works with the paths and parameters that were
    // set before it.
    const auto address = [&](DDataType type, const ThumbnailLook &look = {}) {
        criterion->type = type;
        const auto request = ImageURLRequestHelper::getURLRequestByCriterion(criterion, {57, 38}, look);
        return request ? shortened(*request) : QString("none");
    };
    EXPECT_EQ(address(DDataType::COLOR),
              "/ImageFromBookmark?&configuration=A/&width=57&height=38"
              "&background=transparent&imageFormat=png&bookmarkSet=Ext_Color&bookmark=7");
    // Saddlery has a gradient behind it and comes as jpeg, while a colour needs png for its
    // transparent ground, which jpeg can't keep.
    EXPECT_TRUE(address(DDataType::SADDLERY).contains("gradientEndB=248&imageFormat=jpeg"));
    EXPECT_TRUE(address(DDataType::RIM, {.background = "product", .overlayVisible = false})
                    .contains("&background=product&overlay=false&imageFormat=png"));
    // Options and packs show a ready picture of the site and not a rendered one.
    EXPECT_EQ(address(DDataType::OPTION), "http://site/img/a.png");
    criterion->nexilImagePath = "http://else/b.png";
    // The second path counts for this look alone; the same pack without it goes back to the site's
    // picture.
    EXPECT_EQ(address(DDataType::PACK, {ThumbnailLook::CONTEXT_NEXIL}), "http://else/b.png");
    EXPECT_EQ(address(DDataType::PACK), "http://site/img/a.png");
    EXPECT_EQ(address(DDataType::UNKNOWN), "none");
    EXPECT_TRUE(AirCarImageUtil::getExternalURLRequest(criterion->vcdString)
                    ->url.contains("=A/BGHIDE&decorDeltaAltitude=1&width=1024&height=768&"));
    // A rim is rendered from its parameters, so without them there is no request at all.
    criterion->vcdString = nullptr;
    EXPECT_EQ(address(DDataType::RIM), "none");
}

TEST(Addresses, TheCarCanBeTurnedCoarselyBeforeAllPicturesAreThere) {
    // The wanted view comes first, then two to each side, the quarters 0, 6, 12 and 18, the points
    // halfway between them, and then what is left, the even before the odd. From 0 that is 1, 2,
    // 23, 22, then 6, 12, 18, then 3, 9, 15, 21 and so on, each view once.
    const auto order = QuarterPriorityOrderHelper::orderElementsByQuarter;
    using List = QList<int>;
    EXPECT_EQ(order(24, 0),
              (List{0, 1, 2, 23, 22, 6, 12, 18, 3, 9, 15, 21, 4, 8, 10, 14, 16, 20, 5, 7, 11, 13, 17, 19}));
    EXPECT_EQ(order(24, 12),
              (List{12, 13, 14, 11, 10, 0, 6, 18, 3, 9, 15, 21, 2, 4, 8, 16, 20, 22, 1, 5, 7, 17, 19, 23}));
    // With few pictures the sides overlap: from 2 of 3 the steps forward give 0 and 1, and the
    // steps back meet the same two, which are not repeated.
    EXPECT_EQ(order(3, 2), (List{2, 0, 1}));
    EXPECT_EQ(order(5, 4), (List{4, 0, 1, 3, 2}));
    // A start beyond the count still gives an order within it.
    EXPECT_EQ(order(1, 9), (List{0}));
    EXPECT_EQ(order(0, 0), List());
}

TEST(Addresses, ThePicturesSuitTheScreen) {
    // The last screen lies between the two shapes: its 1.5 is nearer to the 1.6 of 1280 by 800
    // than to the 1.33 of 1024 by 768.
    const struct {
        double width, height;
        QSize format;
        const char *profile;
    } screens[] = {{2048, 1536, {1024, 768}, "EXT1600"},
                   {1024, 768, {1024, 768}, "EXT1024"},
                   {1920, 1200, {1280, 800}, "EXT1280X800"},
                   {1500, 1000, {1280, 800}, "EXT1280X800"}};
    for (const auto &screen : screens) {
        AirResolutionImageModel model;
        model.initialize(AirResolutionImageModel::Resolution::Auto, screen.width, screen.height);
        EXPECT_EQ(model.formatSelected(), screen.format) << screen.width;
        EXPECT_EQ(model.profileSelected(), screen.profile) << screen.width;
        EXPECT_TRUE(Files::exists(Files::Folder::Application, model.packagedPicture(24)));
    }
}

TEST_F(PicturesTest, EachKindOfCriterionIsSeenByItsOwnCamera) {
    const QString opened = ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE;
    core->note({opened});
    core->get<IConfigurationAMFDelegate>()->initConfiguration("MIREN");
    // The parameters below are read after the opening has ended and not while it runs.
    until(opened);
    const auto criterion = make<DCriterion>();
    criterion->vcdString = core->state().currentVCD->vcdLine;
    for (const auto &[kind, camera] : {std::pair{DDataType::COLOR, "Ext_Color&bookmark=Ext_17"},
                                       {DDataType::RIM, "Ext_Wheel&bookmark=1"},
                                       {DDataType::SADDLERY, "Int_Upholstery_1&bookmark=2"},
                                       {DDataType::EQUIPMENT_LEVEL, "Ext_24&bookmark=Ext_17"}}) {
        criterion->type = kind;
        // Takes all that follows the key, so set and bookmark are compared together and nothing
        // may come after them.
        EXPECT_EQ(ImageURLRequestHelper::getURLRequestByCriterion(criterion)->url.section("bookmarkSet=", 1),
                  QString(camera));
    }
}

TEST_F(PicturesTest, AllViewsOfTheCarComeAndTheNextTimeFromTheDisk) {
    const auto service = core->get<AirLoadExternalVisualizationImagesService>();
    core->note(exteriorEvents);
    service->load();
    EXPECT_TRUE(service->batchRequested());
    QStringList events = until(Images::EXTERNAL_IMAGES_COMPLETE);
    EXPECT_EQ(events.mid(0, 3), exteriorEvents.mid(0, 3));
    EXPECT_EQ(events.count(Images::EXTERNAL_IMAGE_RESULT), 24);
    // 24 pictures and one each of request, bookmark setup, batch result and completion make 28, so
    // no failure is among them.
    EXPECT_EQ(events.size(), 28);
    // Places count from 0 and bookmarks from 1.
    EXPECT_EQ(service->images()[16]->bookmark, "Ext_17");
    EXPECT_TRUE(core->state().externalVisualizationImageLoaded);
    EXPECT_TRUE(core->state().externalVisuBgHideMode);

    // With the server closed, what comes now can only have been kept on the disk.
    core->pictures.close();
    service->load();
    events = until(Images::EXTERNAL_IMAGES_COMPLETE);
    EXPECT_EQ(events.count(Images::EXTERNAL_IMAGE_RESULT), 24);
    EXPECT_FALSE(events.contains(Images::EXTERNAL_SETUP_BOOKMARK));
}

TEST_F(PicturesTest, AllViewsComeWhateverHappensToTheDisk) {
    const auto service = core->get<AirLoadExternalVisualizationImagesService>();
    const auto cache = core->get<AirCacheManager>();
    const QString folder = core->cacheFolder.filePath("corvane-nexil-cache");
    // Each mishap strikes in the middle of a load, and its traces stay for the rounds after it:
    // the limit of the third still holds in the fourth.
    const std::pair<const char *, std::function<void()>> mishaps[] = {
        {"a flush among downloads", [&] { cache->flushCacheDirectory(); }},
        {"a flush among kept pictures", [&] { cache->flushCacheDirectory(); }},
        {"no room", [&] { cache->limitSizeAvailable = std::numeric_limits<qint64>::max(); }},
        {"the system clears its caches", [&] { QDir(folder).removeRecursively(); }}};
    core->note(exteriorEvents);
    for (const auto &[name, happen] : mishaps) {
        service->load();
        // Looks without taking the events away, so that the mishap falls after the first picture
        // and until() still has the rest to wait for.
        ASSERT_TRUE(waitUntil([&] { return core->events.contains(Images::EXTERNAL_IMAGE_RESULT); }));
        happen();
        until(Images::EXTERNAL_IMAGES_COMPLETE);
        EXPECT_EQ(loaded(service->images()), 24) << name;
    }
    // Lifts the limit that stood since the third mishap. The folder was removed after that, so
    // keeping a picture has to get over both.
    cache->limitSizeAvailable = 0;
    cache->addBytesToCache("car", "pixels");
    EXPECT_TRUE(cache->fileExist("car")) << "it keeps pictures again";
}

TEST_F(PicturesTest, AStepThatSlidesInLoadsOnePictureFirst) {
    const auto service = core->get<AirLoadExternalVisualizationImagesService>();
    core->state().loadOnlyFirstImageVisuExt = true;
    // The single picture is the one at the cursor, here place 5.
    core->state().externalVisualizationCursorPosition = 5;
    core->note(exteriorEvents);
    service->load();
    EXPECT_EQ(until(Images::EXTERNAL_IMAGES_COMPLETE).count(Images::EXTERNAL_IMAGE_RESULT), 1);
    EXPECT_TRUE(service->images()[5]->isThere());
    // The load uses up the wish for a single picture, and the set counts as neither started nor
    // loaded, so the whole one can still follow.
    EXPECT_FALSE(core->state().loadOnlyFirstImageVisuExt);
    EXPECT_FALSE(core->state().externalVisualizationImageStarted);
    EXPECT_FALSE(core->state().externalVisualizationImageLoaded);
}

TEST_F(PicturesTest, ACarWithNothingChosenYetIsNewOnceToo) {
    // An empty cart counts as a change the first time it is validated and no longer the second
    // time.
    core->state().currentCart = make<CartVO>();
    for (const bool isNew : {true, false}) {
        core->state().validCurrentEquipmentMotor();
        EXPECT_EQ(core->state().equipmentMotorChanged(), isNew);
    }
}

// Whatever goes wrong, the load ends and the other set may follow.
TEST_F(PicturesTest, ALoadThatFailsEnds) {
    const auto exterior = core->get<AirLoadExternalVisualizationImagesService>();
    const auto interior = core->get<AirLoadInternalVisualizationImagesService>();
    core->note(exteriorEvents + QStringList{Images::INTERNAL_IMAGES_COMPLETE});
    // Each row spoils so many answers and tells how many pictures are left: 3 lost of 24 leave 21.
    // Only a load that ends with none counts as failed, even if every answer had the status 200.
    const struct {
        const char *path;
        int times;
        const char *status, *body;
        int loaded;
    } faults[] = {{"/ImagesFromBookmarkSet", 1, "503 Busy", "", 0},
                  {"/ImagesFromBookmarkSet", 1, "200 OK", "<html>Log in first</html>", 0},
                  {"/ImagesFromBookmarkSet", 1, "200 OK", "<images/>", 0},
                  {"/picture", 24, "200 OK", "no picture", 0},
                  {"/picture", 3, "200 OK", "<html>Log in first</html>", 21},
                  {"/", 0, "", "", 24}}; // what failed was not kept
    for (const auto &fault : faults) {
        core->pictures.spoil(fault.path, fault.times, fault.status, fault.body);
        exterior->load();
        const QStringList events = until(Images::EXTERNAL_IMAGES_COMPLETE);
        EXPECT_EQ(events.contains(Images::EXTERNAL_CALL_FAIL), fault.loaded == 0) << fault.body;
        EXPECT_EQ(exterior->batchFailed(), fault.loaded == 0) << fault.body;
        EXPECT_EQ(loaded(exterior->images()), fault.loaded) << fault.body;
        EXPECT_EQ(core->state().externalVisualizationImageLoaded, fault.loaded > 0) << fault.body;
    }

    // Just one refusal, so the second load below gets the six faces of the cube.
    core->pictures.spoil("/CubeFromBookmark", 1);
    interior->load();
    until(Images::INTERNAL_IMAGES_COMPLETE);
    EXPECT_TRUE(interior->batchFailed());
    EXPECT_TRUE(core->state().internalVisualizationLoadStarted) << "not asked for again and again";
    interior->load();
    until(Images::INTERNAL_IMAGES_COMPLETE);
    EXPECT_EQ(loaded(interior->images()), 6);
}

TEST_F(PicturesTest, WhatIsRefusedInOurSizeComesInTheOneThatEveryServerKnows) {
    const auto service = core->get<AirLoadExternalVisualizationImagesService>();
    core->note(exteriorEvents);
    // Each call is for a car whose pictures are not on the disk yet, so the spoilt answers are
    // really met.
    const auto load = [&](const QString &car, const char *refused, int times) {
        core->configure(car);
        core->pictures.spoil(refused, times, "400 Bad Request");
        service->load();
        until(Images::EXTERNAL_IMAGES_COMPLETE);
        return loaded(service->images());
    };
    // The settings ask for 64 by 48; the size to fall back to is that of the format chosen for the
    // screen.
    const QByteArray known =
        "&width=" + QByteArray::number(core->get<AirResolutionImageModel>()->formatSelected().width());
    // There are as many refusals as pictures, and still all 24 come, as they are asked for again
    // in the known size.
    EXPECT_EQ(load("ARDISE/LAGON/", "/picture", 24), 24);
    EXPECT_TRUE(core->pictures.heads["/picture"].contains(known));
    // One refusal costs this load everything, while the same one costs the next load nothing; its
    // pictures come in the known size once more.
    EXPECT_EQ(load("ARDISE/CORAIL/", "/ImagesFromBookmarkSet", 1), 0) << "refused in that one too";
    EXPECT_EQ(load("ARDISE/CORAIL/", "/ImagesFromBookmarkSet", 1), 24);
    EXPECT_TRUE(core->pictures.heads["/picture"].contains(known));
}

// A picture that is still decoded when the car changes must not show up in the new set.
TEST_F(PicturesTest, OnlyPicturesOfTheLastCarCount) {
    const auto service = core->get<AirLoadExternalVisualizationImagesService>();
    core->note(exteriorEvents);
    service->load();
    // Goes on after the first picture and drops its event, so a late one of this car would push
    // the count below over 24.
    until(Images::EXTERNAL_IMAGE_RESULT);
    core->configure("ARDISE/CORAIL/");
    service->load();
    EXPECT_EQ(until(Images::EXTERNAL_IMAGES_COMPLETE).count(Images::EXTERNAL_IMAGE_RESULT), 24);
    EXPECT_EQ(loaded(service->images()), 24);
}

TEST_F(PicturesTest, TheHomeScreensCarComesFromItsLinkOrFromThePackage) {
    const auto link = core->get<AirLoadExtVisualizationImagesFromURIService>();
    const auto packaged = core->get<AirLoadEmbeddedExternalVisualizationImagesService>();
    core->note(exteriorEvents);
    link->start();
    EXPECT_EQ(until(Images::EXTERNAL_FROM_URI_CALL_FAIL).size(), 1) << "no link in the settings";

    // Replaces the settings with ones that hold the link and send both its services to the test's
    // server.
    const auto setLink = [&](const QString &uri) {
        core->get<AirConfigXmlManager>()->initializeFromXml(
            XmlNode::parse(QString("<config><desktop><properties><home><uri>%1</uri>"
                                   "<serviceZorvikVisu>%2/visual</serviceZorvikVisu>"
                                   "<serviceZorvikResolve>%2/resolve</serviceZorvikResolve>"
                                   "</home></properties></desktop></config>")
                               .arg(uri, core->pictures.domain())));
    };
    setLink("http://link");
    core->get<AirResolutionImageModel>()->initialize(AirResolutionImageModel::Resolution::Auto, 1024, 768);

    // An answer that arrives in good order but names no configuration is a failure too.
    core->pictures.spoil("/resolve", 1, "200 OK", "{}");
    link->start();
    until(Images::EXTERNAL_FROM_URI_CALL_FAIL);
    EXPECT_TRUE(link->uriFailed());

    core->state().loadOnlyFirstImageVisuExt = true;
    link->start();
    EXPECT_EQ(until(Images::EXTERNAL_IMAGES_COMPLETE),
              QStringList({Images::EXTERNAL_BATCH_REQUEST, Images::EXTERNAL_SETUP_BOOKMARK,
                           Images::EXTERNAL_BATCH_RESULT, Images::EXTERNAL_IMAGE_RESULT,
                           Images::EXTERNAL_IMAGES_COMPLETE}));
    EXPECT_FALSE(link->uriFailed());
    // Set as a trap: if the link were resolved again, this answer would make the start fail.
    core->pictures.spoil("/resolve", 1);
    link->start(); // the link was asked about already
    EXPECT_EQ(until(Images::EXTERNAL_IMAGES_COMPLETE).count(Images::EXTERNAL_IMAGE_RESULT), 24);
    link->load(); // for its pictures alone
    const QStringList again = until(Images::EXTERNAL_IMAGES_COMPLETE);
    EXPECT_EQ(again.first(), Images::EXTERNAL_BATCH_REQUEST);
    EXPECT_EQ(again.count(Images::EXTERNAL_IMAGE_RESULT), 24);

    // Takes the unused trap away, for the new link really has to be resolved.
    core->pictures.spoil("/resolve", 0);
    setLink("http://another");
    link->start();
    until(Images::EXTERNAL_IMAGES_COMPLETE);
    EXPECT_EQ(link->nbImages(), 24) << "those of the first link are gone";
    // The answer has 10000 addresses, far more than are taken up. The wait below ends with the
    // list, before its pictures matter.
    core->pictures.spoil("/visual", 1, "200 OK",
                         R"({"status":{"code":"OK"},"response":[)" + QByteArray("\"a\",").repeated(9999) +
                             R"("a"]})");
    link->load();
    until(Images::EXTERNAL_BATCH_RESULT);
    EXPECT_EQ(link->nbImages(), 120) << "no turn has more";

    EXPECT_FALSE(core->state().externalVisualizationImageLoaded) << "it is not the configured car";

    packaged->load();
    ASSERT_TRUE(waitUntil([&] { return packaged->complete(); }));
    EXPECT_EQ(loaded(packaged->images()), 24);
    EXPECT_TRUE(packaged->images()[0]->embedded);
    EXPECT_EQ(packaged->images()[0]->bookmark, "EXT_1");

    // The server keeps the heads in lower case, so the headers are spelt that way here.
    for (const char *header : {"accept: application/json", "content-type: application/json"}) {
        EXPECT_TRUE(core->pictures.heads["/resolve"].contains(header)) << header;
        EXPECT_FALSE(core->pictures.heads["/visual"].contains(header)) << header;
    }
    // Without a head on record the checks that a header is absent would pass for nothing.
    EXPECT_FALSE(core->pictures.heads["/visual"].isEmpty());
    EXPECT_TRUE(core->pictures.heads["/picture"].contains("&width=32&height=24&")) << "as the link says";
}

TEST_F(PicturesTest, AKeptPictureThatIsSpoiltFailsOnce) {
    const auto loader = core->get<IAirImagesLoaderService>();
    const HttpRequest picture{core->pictures.domain() + "/picture?width=8&height=6"};
    int loaded = 0, failed = 0;
    // One responder serves each load of the test, so both counts run on from step to step.
    const auto responder =
        make<MortiseResponder>(Handler{core, [&] { ++loaded; }}, nullptr, Handler{core, [&] { ++failed; }});
    loader->load(picture, responder);
    ASSERT_TRUE(waitUntil([&] { return loaded == 1; }));

    core->pictures.spoil("/", 1); // nobody asks it
    const int queue = loader->createQueue();
    // The queue is started while still empty and has to take up what is appended later. The SWF
    // calls neither handler, or the counts below would be off.
    loader->startQueue(queue);
    loader->append(queue, {core->pictures.domain() + "/intro.SWF?v=2"}, responder); // passed over
    loader->append(queue, picture, responder);
    ASSERT_TRUE(waitUntil([&] { return loaded == 2; }));

    QFile file(
        QDir(core->cacheFolder.filePath("corvane-nexil-cache")).entryInfoList(QDir::Files)[0].filePath());
    ASSERT_TRUE(file.open(QIODevice::ReadWrite));
    // The length stays but zeros take the place of the picture, so the file is found and can't be
    // decoded.
    file.write(QByteArray(int(file.size()), '\0'));
    file.close();
    loader->load(picture, responder);
    EXPECT_TRUE(waitUntil([&] { return failed == 1; }));
    core->pictures.spoil("/", 0);
    // The spoilt file is no longer in the way: the picture comes, and the count of failures stays
    // at one.
    loader->load(picture, responder);
    EXPECT_TRUE(waitUntil([&] { return loaded == 3; }));
    EXPECT_EQ(failed, 1);
}
