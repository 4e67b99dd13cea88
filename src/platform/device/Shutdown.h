#pragma once

#include <QObject>

#include "platform/events/Signal.h"

namespace platform {

// The system ends the application: by a signal, which waits a few seconds at most, or with the whole session.
class Shutdown {
public:
    Shutdown();

    // Whoever hears it keeps what must be kept, and then says so. That ends the application, unless the
    // system means to do that itself.
    const Signal<> asked;
    static void allIsKept();

private:
    QObject m_receiver;
};

} // namespace platform
