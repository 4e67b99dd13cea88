#pragma once

#include <QCoreApplication>
#include <QThread>
#include <QTimer>

#include "platform/window/Window.h"
#include "visit/Visit.h"

// The window around a visit; made before it starts.
struct VisitWindow {
    explicit VisitWindow(const Ref<Visit> &visit)
        : visit(visit)
        , window(make<Window>(visit->screen.stage)) {
        window->open();
        window->keepStageSize();
        AirConfiguratorVarsSingleton::getInstance().isWindowSizeGiven = true;
    }

    // Whether what is done here ends the application, which it does in real time.
    bool ends(const std::function<void()> &action) const {
        bool isPassing = false;
        QTimer frames;
        QObject::connect(&frames, &QTimer::timeout, [&] {
            if (std::exchange(isPassing, true)) return;
            visit->rest(1);
            QThread::msleep(Clock::FRAME);
            isPassing = false;
        });
        frames.start();
        QTimer::singleShot(0, &frames, action);
        QTimer::singleShot(30'000, &frames, [] { QCoreApplication::exit(1); });
        return QCoreApplication::exec() == 0;
    }

    const Ref<Visit> visit;
    const Ref<Window> window;
};
