/*
 * Runs the application in this process beside a demo server and plays its visitor. Construction
 * prepares folders, server and settings; start() then builds the context, which nearly everything
 * after it needs. waitFor() and rest() both drive the application through passFrame(), and the
 * methods that navigate, tap or hold answers build on these two. Two listeners on the module bus
 * keep m_isAtRest, which tells the navigating methods whether a step has slid in. Views are found
 * by walking the display tree from the stage.
 */
#include "visit/Visit.h"

#include <QCoreApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QNetworkReply>
#include <QThread>

#include "configurator/air/component/scroll/TileScroll.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/b2c/footer/HorizontalBarWrapper.h"
#include "configurator/b2c/frame/SplashScreen.h"
#include "configurator/b2c/range/B2CChooserGridItem.h"
#include "configurator/b2c/simulator/OfferRequest.h"
#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"
#include "platform/device/Files.h"
#include "platform/device/PhotoAlbum.h"
#include "platform/net/HttpLoader.h"
#include "platform/window/Window.h"
#include "visit/Onlooker.h"

namespace {

// Real milliseconds. The demo draws the cars on this machine, which may be busy: that time isn't held against
// the application, and no picture, list of pictures or offer is given up for it.
constexpr int PATIENCE = 60000, LOAD_PATIENCE = 600000;

// An unset VISIT_DELAY reads as 0.
demo::DemoServer::Options serverOptions() {
    return {.folder = SOURCE_DIR,
            .cache = BUILD_DIR "/demo-pictures", // which all tests share
            .delay = qEnvironmentVariableIntValue("VISIT_DELAY")};
}

void passFrame() {
    // No event loop runs around this call, so processEvents() leaves objects given to
    // deleteLater() alive. The second line deletes them. The clock moves last, after what has
    // arrived was delivered.
    QCoreApplication::processEvents();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    Clock::advance(Clock::FRAME);
}

} // namespace

Visit::Visit(const VisitOptions &options)
    : options(options)
    , server(serverOptions())
    , screen(options.size) {
    EXPECT_TRUE(DeviceProfile::choose(options.device));
    // Without a storage option the files lie in the temporary folder and vanish with the visit. A
    // later visit can find them only in a folder that was given.
    const QString storage = options.storage.isEmpty() ? m_folder.path() : options.storage;
    Files::setFolder(Files::Folder::Storage, storage);
    Files::setFolder(Files::Folder::Cache, storage + "/cache");
    PhotoAlbum::setFolder(storage + "/album");
    EXPECT_TRUE(server.start());
    AbstractLoadImagesService::patience = VistrelBatch::patience = OfferRequest::patience = LOAD_PATIENCE;
    SplashScreen::checkWaitTime = options.waitsForSplash;
    auto &display = AirConfiguratorVarsSingleton::getInstance();
    display.serverPath = server.address() + '/';
    display.launchArguments = options.arguments;
    display.standaloneModule = options.module;
    ConfiguratorVarsSingleton::getInstance().modelKey = options.model;
}

Visit::~Visit() {
    EXPECT_TRUE(server.objections().isEmpty()) << qPrintable(server.objections().join(u'\n'));
    // There is no context to end if start() was never called.
    if (context) end();
    refreshSettings();
    DeviceProfile::choose(u"desktop"_s);
    MortiseFactory::getInstance().dispose();
    server.stop();
    QElapsedTimer timer; // what is still being loaded ends
    // Events are still delivered here, but unlike in passFrame() the application's clock stands
    // still.
    for (timer.start(); timer.elapsed() < 200; QThread::msleep(2)) {
        QCoreApplication::processEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }
}

void Visit::start() {
    context = make<B2CNexilContext>(screen.stage);
    auto &modules = context->moduleBus();
    modules.addEventListener(AirPopInEvent::SHOW,
                             Handler{this, [this](AirPopInEvent &event) { popIns.push_back(event.vo); }},
                             false, 1);
    // The flag is cleared when a module is awaited and set when its animation is complete. It
    // begins as false, so a wait right after start() lasts until the first module has slid in.
    modules.addEventListener(AirBrowseEvent::WAIT_MODULE_READY,
                             Handler{this, [this] { m_isAtRest = false; }});
    modules.addEventListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                             Handler{this, [this] { m_isAtRest = true; }});
}

// The application itself never ends before its process: pictures may be on their way.
void Visit::end() {
    get<AirLoadExternalVisualizationImagesService>()->dispose();
    get<AirLoadInternalVisualizationImagesService>()->dispose();
    get<AirLoadExtVisualizationImagesFromURIService>()->dispose();
    get<AirLoadEmbeddedExternalVisualizationImagesService>()->dispose();
    // The loop walks a copy, since a view may leave the stage while it is disposed of, which would
    // change the list underneath.
    for (const auto &view : std::vector(screen.stage->children()))
        if (const auto disposable = view.as<IDisposable>()) disposable->dispose();
    context->dispose();
}

// Animations take a few seconds and are hurried. What takes longer waits for a server, in real time.
bool Visit::waitFor(const std::function<bool()> &condition) {
    QElapsedTimer timer;
    timer.start();
    // The condition comes first, so one that already holds costs no frame. It is asked again after
    // each frame and once more at the end, so it must bear repeated calls.
    for (int frame = 0; !condition() && timer.elapsed() < PATIENCE; ++frame) {
        passFrame();
        // The first 200 frames pause for 1 ms each to hurry animations; later ones pause for 16
        // ms, leaving a server time to answer.
        QThread::msleep(frame < 200 ? 1 : 16);
        // Patience thus counts from the last frame in which the server was drawing.
        if (server.isDrawing()) timer.restart();
    }
    return condition();
}

void Visit::rest(double milliseconds) {
    // Counts in application time and in whole frames, so it may end slightly past the target. Each
    // frame costs about 200 microseconds of real time besides its work.
    for (const double end = Clock::now() + milliseconds; Clock::now() < end; QThread::usleep(200))
        passFrame();
}

bool Visit::shows(AirModuleOrigin step) {
    // The flag alone would also hold while another step stands still.
    return waitFor([&] { return m_isAtRest && get<IAirBrowseModel>()->currentModuleOrigin() == step; });
}

bool Visit::goTo(AirModuleOrigin step) {
    context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(step));
    return shows(step);
}

bool Visit::isAtRest() const {
    // Replies are children of their network manager. A finished one can remain there until it is
    // deleted, so each is asked whether it has finished.
    const auto asked = network().findChildren<QNetworkReply *>(Qt::FindDirectChildrenOnly);
    return m_isAtRest && !context->injector().get<IAirBrowseModel>()->isChangingModule() &&
           std::all_of(asked.begin(), asked.end(), [](const auto *reply) { return reply->isFinished(); });
}

bool Visit::openModel(const QString &key) {
    if (!tapModel(key)) return false;
    // A pop-in may come up in between. The first button found in its controls is tapped after a
    // short rest, and only then can the levels be reached.
    if (const auto question = find<AirPopInCoreView>()) {
        rest(500);
        tap(find<AirPopInControlsButton>(question));
    }
    return reachLevels();
}

bool Visit::reachLevels() {
    using Step = AirModuleOrigin;
    const auto isOn = [&](Step step) {
        return m_isAtRest && get<IAirBrowseModel>()->currentModuleOrigin() == step;
    };
    // Either step may come, so both are awaited. If the levels came directly, the last line finds
    // them there already.
    if (!waitFor([&] { return isOn(Step::B2C_PRODUCT_PLAN) || isOn(Step::EQUIPMENTS_MOTORS); })) return false;
    if (isOn(Step::B2C_PRODUCT_PLAN)) tap(find<B2CNewConfigurationButton>());
    return shows(Step::EQUIPMENTS_MOTORS);
}

bool Visit::tapModel(const QString &key) {
    if (!waitFor([&] { return m_isAtRest; }) || !goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER)) return false;
    for (const auto &tile : findAll<B2CChooserGridItem>())
        if (tile->vo()->key == key) {
            // Brings the tile one tile height below the top of the list: at y 600 and 200 high, it
            // scrolls to 400.
            find<TileScroll>()->scroll()->setCurrentScrollY(tile->y() - tile->height());
            tap(tile);
            return true;
        }
    // An unknown key fails only here, with the range already open.
    return false;
}

bool Visit::choose(const QString &code) {
    const auto criterion = make<DCriterion>();
    criterion->code = code;
    send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, criterion);
    // The event merely asks for the criterion; the core model shows when it has been taken up.
    return waitFor([&] { return bool(get<IConfiguratorCoreModel>()->getCriteriaById(code)); });
}

void Visit::openLink(const QString &link) {
    // The link is appended as it stands, without any encoding.
    get<IAirApplicationStateModel>().as<AirApplicationStateModel>()->invoked(
        {u"corvane:?confuri="_s + link, u"open"_s});
}

void Visit::openLink() { openLink(get<AirConfigXmlManager>()->getHomeVo()->uri); }

void Visit::hold(const QString &target, int times) {
    get<IConfiguratorRemoteObject>()->remoteObject()->setTimeout(0);
    server.faults().set(target, demo::FaultKind::Held, times);
}

bool Visit::isHeld() {
    return waitFor([&] { return server.isHolding(); });
}

bool Visit::release() {
    if (!isHeld()) return false;
    // The list is taken before the release, so requests that follow from these answers are not
    // awaited. A reply may be deleted meanwhile; its QPointer is then null and counts as ended.
    QList<QPointer<QNetworkReply>> asked;
    for (auto *reply : network().findChildren<QNetworkReply *>(Qt::FindDirectChildrenOnly)) asked << reply;
    server.release();
    const auto hasEnded = [](const auto &reply) { return !reply || reply->isFinished(); };
    return waitFor([&] { return std::all_of(asked.begin(), asked.end(), hasEnded); });
}

QList<Ref<IDisplayObject>> Visit::everything(const Ref<IDisplayObject> &inside) {
    const Ref<IDisplayObject> object = inside ? inside : Ref<IDisplayObject>(screen.stage);
    // Parents come before their children, and siblings in their order: a stage holding A with a1,
    // then B, gives stage, A, a1, B. Later entries therefore lie above earlier ones, on which
    // findText() relies.
    QList<Ref<IDisplayObject>> all{object};
    if (const auto container = object.as<DisplayObjectContainer>())
        for (const auto &child : container->DisplayObjectContainer::children()) all << everything(child);
    return all;
}

bool Visit::isSeen(const Ref<IDisplayObject> &object) {
    // Climbs to the root, so one hidden or fully transparent ancestor hides everything within it.
    // A null object ends the climb and counts as seen.
    return !object || (object->isVisible() && object->alpha() > 0 && isSeen(object->parent()));
}

QStringList Visit::texts(const Ref<IDisplayObject> &inside) {
    QStringList texts;
    for (const auto &field : findAll<TextField>(inside))
        if (isSeen(field) && !field->text().isEmpty()) texts << field->text();
    return texts;
}

Ref<TextField> Visit::findText(const QString &words, const Ref<IDisplayObject> &inside) {
    Ref<TextField> topmost;
    for (const auto &field : findAll<TextField>(inside))
        if (isSeen(field) && field->text().contains(words, Qt::CaseInsensitive)) topmost = field;
    return topmost;
}

void Visit::tap(const Ref<IDisplayObject> &object) {
    screen.frames(support::Screen::SEEN); // it may still move
    // The bounds are taken in the object's own coordinates and then converted. The object must not
    // be null.
    screen.quickTap(object->localToGlobal(object->getBounds().center()));
}

bool Visit::reads(const QString &words) {
    return waitFor([&] { return bool(findText(words)); });
}

bool Visit::press(const QString &words) {
    if (!reads(words)) return false;
    tap(findText(words));
    rest(600);
    return true;
}

QImage Visit::see(const QString &name) {
    const QImage picture =
        Window::opened() ? screen.paintedAnew() : screen.picture(); // a window takes changes
    // Called after the picture was taken, so nothing the onlooker does can appear in it.
    if (onlooker) onlooker(*this, name);
    return keep(picture, name);
}

QImage Visit::keep(const QImage &picture, const QString &name) const {
    // With the default options and TOUR_LOCALE "fr", "home" goes to
    // pictures/desktop-1024/fr/home.png. Without a locale it lies directly in desktop-1024.
    const QDir folder(QString(BUILD_DIR "/pictures/%1-%2/%3")
                          .arg(options.device)
                          .arg(options.size.width())
                          .arg(qEnvironmentVariable("TOUR_LOCALE")));
    // Saving doesn't create folders, so this one is made first, with its parents.
    folder.mkpath(u"."_s);
    picture.save(folder.filePath(name + ".png"));
    return picture;
}
