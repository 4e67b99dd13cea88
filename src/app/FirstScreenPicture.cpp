/*
 * Waits for a module's animation or a pop-in to end, then paints the stage into an image, saves it
 * and ends the event loop. Each such event starts a new wait and stores it in m_rest, in place of
 * the one before.
 */
#include "app/FirstScreenPicture.h"

#include <QCoreApplication>

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/messages/PopInEvents.h"

namespace app {

// Milliseconds. A module may be sliding in below a pop-in.
constexpr double REST = 700, REST_OF_POPIN = 1700, PATIENCE = 60000;

FirstScreenPicture::FirstScreenPicture(const Ref<Stage> &stage, ModuleBus &modules, const QString &file)
    : m_stage(stage)
    , m_file(file) {
    for (const QString &type :
         {air::AirBrowseEvent::MODULE_ANIMATION_COMPLETE, air::AirPopInEvent::END_ANIMATION_IN})
        modules.addEventListener(type, Handler{this, &FirstScreenPicture::somethingShows});
    // If nothing shows for a minute, the picture is still taken, but the exit code is 1.
    m_rest = Clock::after(PATIENCE, Handler{this, [this] { take(1); }});
}

void FirstScreenPicture::somethingShows(const Event &event) {
    const bool isPopIn = event.type() == air::AirPopInEvent::END_ANIMATION_IN;
    m_rest = Clock::after(isPopIn ? REST_OF_POPIN : REST, Handler{this, [this] { take(0); }});
}

void FirstScreenPicture::take(int exitCode) {
    QImage picture(m_stage->size(), QImage::Format_RGB32);
    m_stage->paint(picture, QRect(QPoint(), m_stage->size()));
    // A failed save overrides even a 0, so 0 means that the file was written.
    if (!picture.save(m_file)) {
        qWarning().noquote() << "No picture could be written to" << m_file;
        exitCode = 1;
    }
    QCoreApplication::exit(exitCode);
}

} // namespace app
