/*
 * Draws the start picture in the size of the screen and keeps it up for a minimum time. The
 * constructor reads scale mode and time from the package, created() then draws the picture and
 * starts the time, and whenOver() delays its callback by what is left of it. After keepFilling()
 * each resize draws the picture anew, until the view is initialized. Without a readable picture
 * there is none to show and nothing to wait for.
 */
#include "configurator/b2c/frame/SplashScreen.h"

#include <QImageReader>
#include <QPainter>

#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "mortise/core/resources/ResourceManager.h"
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
const char *choosePicture(QSize screen) {
    // Both lists must ascend, as the first picture that covers the screen is taken. A screen of
    // 1366 x 768 has the ratio 1.78, so it is wide; 1280 is too narrow, and S1920x1200 is chosen.
    static const QList<Picture> tablet{{{1024, 768}, "Default"}, {{2048, 1536}, "Default2x"}};
    static const QList<Picture> wide{
        {{1280, 800}, "S1280x800"}, {{1920, 1200}, "S1920x1200"}, {{2560, 1600}, "S2560x1600"}};
    const auto &pictures = screen.width() < widestTablet * screen.height() ? tablet : wide;
    for (const Picture &picture : pictures)
        if (picture.size.width() >= screen.width() && picture.size.height() >= screen.height())
            return picture.name;
    // The screen is larger than all of them, so the largest has to do.
    return pictures.last().name;
}

} // namespace

QRect SplashScreen::place(QSize picture, QSize stage, ScaleMode mode) {
    const QSize size = mode == ScaleMode::Zoom        ? picture.scaled(stage, Qt::KeepAspectRatioByExpanding)
                       : mode == ScaleMode::Letterbox ? picture.scaled(stage, Qt::KeepAspectRatio)
                       : mode == ScaleMode::Stretch   ? stage
                                                      : picture;
    // A picture larger than the stage gets a negative corner and loses the same at both sides:
    // 1024 x 768 zoomed onto 1280 x 800 becomes 1280 x 960 at y = -80.
    return {QPoint((stage.width() - size.width()) / 2, (stage.height() - size.height()) / 2), size};
}

SplashScreen::SplashScreen(const Ref<Stage> &stage)
    : m_stage(stage) {
    static const QHash<QString, ScaleMode> modes{{u"zoom"_s, ScaleMode::Zoom},
                                                 {u"letterbox"_s, ScaleMode::Letterbox},
                                                 {u"stretch"_s, ScaleMode::Stretch}};
    const auto info = parseProperties(readPackagedText(u"images/splash/splash.properties"_s));
    // A missing or unknown mode keeps the default, None, and a time that is no number keeps 1000
    // below.
    m_scaleMode = modes.value(info.value(u"scaleMode"_s).trimmed(), m_scaleMode);
    bool isNumber = false;
    const int minimum = info.value(u"minimumDisplayTime"_s).toInt(&isNumber);
    if (isNumber) m_minimumDisplayTime = minimum;
}

void SplashScreen::created() {
    const QImage image = draw();
    if (image.isNull()) return;
    m_picture = make<BitmapData>(image);
    // Counted from when the picture is ready, so decoding does not use up the time. Otherwise
    // m_end stays 0 and whenOver() calls at once.
    if (checkWaitTime) m_end = Clock::now() + m_minimumDisplayTime;
}

// Decoded in the screen's own pixels, which is faster than scaling it afterwards.
QImage SplashScreen::draw() const {
    const double fineness = BitmapData::fineness();
    // The stage's size times the fineness gives pixels: 1024 x 768 at 2 needs 2048 x 1536.
    const QSize screen = (QSizeF(m_stage.lock()->size()) * fineness).toSize();
    const QString path = u"images/splash/%1.jpg"_s.arg(QLatin1String(choosePicture(screen)));
    QImageReader reader(
        Files::resolve(Files::Folder::Application, AirNexilPlatformUtil::getMobileApplicationPath(path)));
    if (screen.isEmpty() || !reader.canRead()) return {};
    const QRect frame = place(reader.size(), screen, m_scaleMode);
    reader.setScaledSize(frame.size());
    QImage image(screen, QImage::Format_RGB32);
    // A new QImage has undefined pixels, and the picture may leave borders.
    image.fill(Qt::white);
    QPainter(&image).drawImage(frame.topLeft(), reader.read());
    // Only after painting, since the painter would otherwise take the frame's pixels for logical
    // units.
    image.setDevicePixelRatio(fineness);
    return image;
}

void SplashScreen::whenOver(const Callback<> &then) {
    const double rest = m_end - Clock::now();
    if (rest <= 0) return then();
    // The token is kept in a member, where a later call replaces it.
    m_whenOver = Clock::after(rest, then);
}

void SplashScreen::keepFilling(const Ref<IAirApplicationViewController> &view) {
    m_view = view;
    m_stage.lock()->addEventListener(StageEvent::RESIZE, Handler{this, &SplashScreen::resized});
}

void SplashScreen::resized() {
    const auto view = m_view.lock();
    if (!m_picture || !view || view->isInitialized()) return;
    // The same BitmapData gets the new pixels, so whoever holds picture() has them too. If drawing
    // fails, the old ones stay.
    if (const QImage image = draw(); !image.isNull()) m_picture->setImage(image);
    view->resetSplashScreen();
}

} // namespace b2c
