#include <cstdio>

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QStandardPaths>
#include <QTimer>

#include "demo/server/DemoServer.h"

#ifdef Q_OS_UNIX
#include <unistd.h>
#endif

namespace {

void endWithParent(QGuiApplication &application) {
#ifdef Q_OS_UNIX
    auto *watch = new QTimer(&application);
    const pid_t parent = getppid();
    QObject::connect(watch, &QTimer::timeout, &application, [parent] {
        if (getppid() != parent) QCoreApplication::quit();
    });
    watch->start(500);
#else
    Q_UNUSED(application)
#endif
}

} // namespace

int main(int argc, char **argv) {
    // Pictures and pages are drawn without a screen.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    application.setApplicationName("corvane-demo");

    QCommandLineParser options;
    options.setApplicationDescription("Plays the outside services of the configurator on this machine.");
    options.addHelpOption();
    options.addOptions({
        {"port", "Another one is taken when it is in use.", "number", "0"},
        {"data", "The folder with demo/catalogue and packaged/i18n.", "folder", "."},
        {"cache", "Where pictures are kept.", "folder",
         QStandardPaths::writableLocation(QStandardPaths::CacheLocation)},
        {"delay", "Milliseconds that an answer takes at least.", "number", "60"},
        {"labels", "Write bookmark and face into the pictures of the car."},
        {"with-parent", "End when the program that started this one has ended."},
    });
    options.process(application);

    try {
        demo::DemoServer server({options.value("data"), options.value("cache"),
                                 options.value("delay").toInt(), options.isSet("labels")});
        if (!server.start(quint16(options.value("port").toUInt())))
            throw platform::Error("No port can be had");
        if (options.isSet("with-parent")) endWithParent(application);
        std::printf("Listening on %s/\n", qPrintable(server.address()));
        std::fflush(stdout);
        return application.exec();
    } catch (const platform::Error &error) {
        std::fprintf(stderr, "%s\n", qPrintable(error.message()));
        return 1;
    }
}
