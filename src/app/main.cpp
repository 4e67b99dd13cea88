/*
 * Starts the configurator: reads the options, gives way to an instance that already runs on the
 * same storage folder, opens the window, builds the context and connects outside requests to it
 * before the event loop starts. Addresses from a second start and from the system both end in the
 * state model's invoked. The order matters: options are applied before the storage folder is asked
 * for, and the stage exists before the context that is made from it.
 */
#include <QGuiApplication>
#include <QIcon>
#include <QScreen>

#include "app/FirstScreenPicture.h"
#include "app/OpenedAddresses.h"
#include "app/StartOptions.h"
#include "app/StepLog.h"
#include "configurator/b2c/application/B2CNexilContext.h"
#include "configurator/b2c/application/CloseCommand.h"
#include "platform/device/Files.h"
#include "platform/device/Shutdown.h"
#include "platform/device/SingleInstance.h"
#include "platform/window/Window.h"

using namespace platform;

namespace {

// What the layouts need.
constexpr QSize LEAST_STAGE(1024, 720), LEAST_PHONE_STAGE(1136, 640);

// Type has one size on the stage. On a stage of all pixels of a large or fine screen it would be tiny.
int greatestStageHeight(const DeviceProfile &device) {
    if (device.isPhone) return LEAST_PHONE_STAGE.height(); // all is as large as can be
    if (device.isIos()) return 1024;                       // points of the largest tablet
    return device.isAndroid() ? 800 : 900;
}

// An empty size stands for all the free room of the primary screen, and on a desktop for a
// maximized window too.
Ref<Window> openWindow(QSize size) {
    const auto stage = make<Stage>(size.isEmpty() ? QGuiApplication::primaryScreen()->availableSize() : size);
    const auto window = make<Window>(stage);
    const DeviceProfile &device = DeviceProfile::current();
    window->setLeastStageSize(device.isPhone ? LEAST_PHONE_STAGE : LEAST_STAGE);
    window->setGreatestStageHeight(greatestStageHeight(device));
    const bool isMaximized = size.isEmpty() && device.isDesktop();
    window->open(isMaximized ? Window::State::Maximized : Window::State::Normal);
    return window;
}

int leaveToRunningOne(bool isTold) {
    qInfo(isTold
              ? "The configurator is running already, and takes over. A second one needs its own --storage."
              : "The configurator is running already, and does not answer.");
    return isTold ? 0 : 1;
}

} // namespace

int main(int argc, char **argv) {
    const QStringList words(argv + 1, argv + argc);
    if (words.contains("-h") || words.contains("--help")) { // which needs no display
        // Parsing a help option prints the text and ends the process, so the window code below
        // isn't reached.
        const QCoreApplication console(argc, argv);
        app::StartOptions(console.arguments());
    }
    QGuiApplication application(argc, argv);
    application.setApplicationName(u"corvane-configurator"_s);
    application.setApplicationDisplayName(u"Configurator"_s);
    application.setDesktopFileName(application.applicationName());
    application.setWindowIcon(QIcon(Files::resolve(Files::Folder::Application, u"images/icon.svg"_s)));

    const app::StartOptions options(application.arguments());
    options.apply();
    // QGuiApplication keeps a reference to argc, so this shortens the list for whoever asks Qt for
    // it later. The options have to be read first.
    argc = 1; // Qt Quick, which shows web pages, would take "--device=" for the name of its renderer

    SingleInstance instance(Files::folder(Files::Folder::Storage));
    // A run for a picture goes on even beside a running instance.
    if (!instance.isFirst() && options.picture.isEmpty()) {
        const bool isTold = instance.handOver(options.addresses);
        // Asked again, as this start may have become the first during the hand-over; it then goes
        // on as usual.
        if (!instance.isFirst()) return leaveToRunningOne(isTold);
    }
    instance.isEnding = b2c::isClosing;

    const auto window = openWindow(options.size);
    const auto stage = window->stage();
    const auto context = make<b2c::B2CNexilContext>(stage);
    app::logSteps(*context);

    const auto state =
        context->injector().get<air::IAirApplicationStateModel>().as<b2cphone::AirApplicationStateModel>();
    instance.invoked.add(Handler{window, &Window::bringToFront});
    instance.awaited.add(Handler{window, &Window::bringToFront}); // it may have a question about the car
    instance.invoked.add(Handler{state, &b2cphone::AirApplicationStateModel::invoked});
    const Shutdown shutdown;
    shutdown.asked.add(Handler{context, [&context] { b2c::endApplication(*context); }});
    app::OpenedAddresses addresses(state);
    // The application doesn't own the filter. As a later local it is destroyed before the
    // application, which also takes it off.
    application.installEventFilter(&addresses);

    // Declared outside the condition, so that it lives until exec returns.
    Ref<app::FirstScreenPicture> picture;
    if (!options.picture.isEmpty())
        picture = make<app::FirstScreenPicture>(stage, context->moduleBus(), options.picture);
    return application.exec();
}
