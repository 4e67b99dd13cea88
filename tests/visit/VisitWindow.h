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

    // As the visitor closes it. Returns once the application has ended, which it does in real time.
    void close() const {
        bool isPassing = false;
        QTimer frames;
        QObject::connect(&frames, &QTimer::timeout, [&] {
            if (std::exchange(isPassing, true)) return;
            visit->rest(1);
            QThread::msleep(Clock::FRAME);
            isPassing = false;
        });
        frames.start();
        QTimer::singleShot(0, [&] { window->close(); });
        QCoreApplication::exec();
    }

    const Ref<Visit> visit;
    const Ref<Window> window;
};
