#include "platform/device/Shutdown.h"

#include <QGuiApplication>

#ifdef Q_OS_UNIX
#include <QSocketNotifier>
#include <csignal>
#include <unistd.h>
#endif

namespace platform {

static bool isKept;

#ifdef Q_OS_UNIX
namespace {

int alert[2]; // a signal's handler may do little more than write

void caught(int) {
    alarm(5); // ends it, also where the event loop stands still
    [[maybe_unused]] const auto written = write(alert[1], "", 1);
}

} // namespace
#endif

Shutdown::Shutdown() {
    // Once this returns, the system may kill the application.
    QObject::connect(qGuiApp, &QGuiApplication::commitDataRequest, &m_receiver, [this] {
        isKept = false;
        asked.dispatch();
        while (!isKept) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    });

#ifdef Q_OS_UNIX
    if (pipe(alert) != 0) return;
    const auto *notifier = new QSocketNotifier(alert[0], QSocketNotifier::Read, &m_receiver);
    QObject::connect(notifier, &QSocketNotifier::activated, &m_receiver, [this] {
        char signal;
        if (read(alert[0], &signal, 1) == 1) asked.dispatch();
    });
    struct sigaction action {};
    action.sa_handler = caught;
    action.sa_flags = SA_RESTART | int(SA_RESETHAND); // the second one ends it at once
    for (const int signal : {SIGTERM, SIGHUP, SIGINT}) sigaction(signal, &action, nullptr);
#endif
}

void Shutdown::allIsKept() {
    isKept = true;
    if (!qGuiApp->isSavingSession()) QCoreApplication::exit();
}

} // namespace platform
