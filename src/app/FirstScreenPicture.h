#pragma once

#include "platform/display/Stage.h"
#include "platform/mvc/Buses.h"

namespace app {

using namespace platform;

// Takes a picture once the first screen has come to rest, or a pop-in that came instead, and ends the
// application. A start that shows neither ends with an error, and a picture of what there is.
class FirstScreenPicture : public virtual Object {
public:
    FirstScreenPicture(const Ref<Stage> &stage, ModuleBus &modules, const QString &file);

private:
    void somethingShows(const Event &event);
    void take(int exitCode);

    Ref<Stage> m_stage;
    QString m_file;
    Clock::CallToken m_rest;
};

} // namespace app
