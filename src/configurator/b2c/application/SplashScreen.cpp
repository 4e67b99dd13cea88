/*
 * Picks a bundled picture by the shape and size of the stage, and decodes it scaled and cropped to
 * fill that stage exactly. The constructor does this once. After keepFilling, each resize decodes
 * the picture again into the same bitmap and tells the view, until that view is initialized or
 * gone.
 */
#include "configurator/b2c/application/SplashScreen.h"

#include <QImageReader>

#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "platform/device/Files.h"
#include "platform/display/DisplayEvents.h"

namespace b2c {

namespace {

struct Picture {
    QSize size;
    const char *name;
};
constexpr double widestTablet = 1.45; // width to height: between 4:3 and 16:10

// The smallest one that needs no stretching.
const char *choosePicture(QSize stage) {
    static const QList<Picture> tablet{{{1024, 768}, "Default"}, {{2048, 1536}, "Default2x"}};
    static const QList<Picture> wide{
        {{1280, 800}, "S1280x800"}, {{1920, 1200}, "S1920x1200"}, {{2560, 1600}, "S2560x1600"}};
    // A stage of 1180x820 has a ratio of about 1.44 and takes the tablet list, where 1024x768 is
    // too small and 2048x1536 wins. The lists run from small to large, since the first fit is
    // returned.
    const auto &pictures = stage.width() < widestTablet * stage.height() ? tablet : wide;
    for (const Picture &picture : pictures)
        if (picture.size.width() >= stage.width() && picture.size.height() >= stage.height())
            return picture.name;
    return pictures.last().name;
}

// Fills the stage, cut at the sides it is too long for.
QImage pictureFor(QSize stage) {
    const QString path = u"images/splash/%1.jpg"_s.arg(QLatin1String(choosePicture(stage)));
    QImageReader reader(
        Files::resolve(Files::Folder::Application, AirNexilPlatformUtil::getMobileApplicationPath(path)));
    // For that stage, 2048x1536 becomes 1180x885, and the clip drops 65 rows, 32 of them at the
    // top.
    const QSize size = reader.size().scaled(stage, Qt::KeepAspectRatioByExpanding);
    reader.setScaledSize(size);
    reader.setScaledClipRect(
        {QPoint((size.width() - stage.width()) / 2, (size.height() - stage.height()) / 2), stage});
    return reader.read();
}

} // namespace

SplashScreen::SplashScreen(const Ref<Stage> &stage)
    : m_stage(stage)
    , m_picture(make<BitmapData>(pictureFor(stage->size()))) {}

void SplashScreen::keepFilling(const Ref<IAirApplicationViewController> &view) {
    m_view = view;
    m_stage->addEventListener(StageEvent::RESIZE, Handler{this, &SplashScreen::resized});
}

void SplashScreen::resized() {
    const auto view = m_view.lock();
    if (!view || view->isInitialized() || m_stage->size().isEmpty()) return;
    m_picture->setImage(pictureFor(m_stage->size()));
    view->resetSplashScreen();
}

} // namespace b2c
