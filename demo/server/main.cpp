/*
 * Starts the demo server from the command line and runs it until the event loop ends. Options are
 * read first, then the data folder is checked, then the server starts and prints its address for
 * whoever launched it. A missing folder or a platform::Error ends the program with code 1 and a
 * line on stderr.
 */
#include <cstdio>

#include <QCommandLineParser>
#include <QDir>
#include <QGuiApplication>
#include <QStandardPaths>
#include <QTimer>

#include "demo/server/DemoServer.h"

#ifdef Q_OS_UNIX
#include <unistd.h>
#endif

namespace {

qint64 parent() {
#ifdef Q_OS_UNIX
    // When the starter ends, the system gives this process another parent, so the number changes.
    // Elsewhere it is always 0, and the watch below never fires a quit.
    return getppid();
#else
    return 0;
#endif
}

} // namespace

int main(int argc, char **argv) {
    const qint64 starter = parent(); // asked at once: it may end while the price list is read
    // Pictures and pages are drawn without a screen.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    // Qt picks its platform while this object is built, so the variable has to be set before.
    QGuiApplication application(argc, argv);
    // Set before the options, because the default cache folder contains the application's name.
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
        {"strict", "Draw the car, and its cabin, in the common sizes only."},
        {"locale", "The one to offer first: fr_FR, en_UK or de_DE.", "locale"},
        {"with-parent", "End when the program that started this one has ended."},
    });
    // Prints and exits by itself on --help or an unknown option.
    options.process(application);

    const QDir data(options.value("data"));
    if (!data.exists("demo/catalogue")) {
        std::fprintf(stderr, "There is no demo/catalogue in %s. --data=FOLDER names another folder.\n",
                     qPrintable(data.absolutePath()));
        return 1;
    }
    try {
        demo::DemoServer server({data.path(), options.value("cache"), options.value("delay").toInt(),
                                 options.isSet("labels"), options.value("locale")});
        server.setStrict(options.isSet("strict"));
        // Text that is no number turns into 0, the same as the default.
        if (!server.start(quint16(options.value("port").toUInt())))
            throw platform::Error("No port can be had");
        QTimer watch;
        QObject::connect(&watch, &QTimer::timeout, [starter] {
            if (parent() != starter) QCoreApplication::quit();
        });
        // Looks twice a second, so the server outlives its starter by about half a second.
        if (options.isSet("with-parent")) watch.start(500);
        std::printf("Listening on %s/\n", qPrintable(server.address()));
        // Output to a pipe is buffered; without the flush a waiting starter would not see the
        // address while the server runs.
        std::fflush(stdout);
        return application.exec();
    } catch (const platform::Error &error) {
        std::fprintf(stderr, "%s\n", qPrintable(error.message()));
        return 1;
    }
}
