/*
 * Turns a list of encoded pictures into a film: slideShow() decodes them, has paintSlide() draw
 * each moment onto one reused image, and hands the JPEG frames to film() in order.
 */
#include "demo/server/SlideShow.h"

#include <QPainter>

#include "demo/server/Film.h"
#include "demo/server/RenderingService.h"

namespace demo {

namespace {

constexpr QSize FrameSize(800, 500);
constexpr int FramesPerSecond = 12, FramesPerSlide = 2 * FramesPerSecond, FadeFrames = 5;

// The age is counted in frames, and is negative while the slide fades in.
void paintSlide(QPainter &painter, const QImage &slide, int age) {
    // The margin grows evenly from the first faded frame on, so the zoom does not jump when the
    // slide's own turn begins.
    const double margin = 0.06 * (age + FadeFrames) / (FramesPerSlide + FadeFrames);
    const double x = margin * slide.width(), y = margin * slide.height();
    painter.setOpacity(std::min(1.0, 1 + double(age) / FadeFrames));
    painter.drawImage(QRectF(QPointF(), FrameSize), slide, QRectF(slide.rect()).adjusted(x, y, -x, -y));
}

} // namespace

QByteArray slideShow(const QList<QByteArray> &pictures) {
    QList<QImage> slides;
    for (const QByteArray &picture : pictures) slides << QImage::fromData(picture);
    QImage frame(FrameSize, QImage::Format_RGB32);
    QPainter painter(&frame);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    QList<QByteArray> frames;
    for (qsizetype slide = 0; slide < slides.size(); ++slide) {
        for (int age = 0; age < FramesPerSlide; ++age) {
            paintSlide(painter, slides[slide], age);
            // Ages 20 to 23 draw the next slide on top at ages -4 to -1, with opacity 0.2 to 0.8;
            // its own turn then starts opaque at 0.
            if (slide + 1 < slides.size() && age > FramesPerSlide - FadeFrames)
                paintSlide(painter, slides[slide + 1], age - FramesPerSlide);
            frames << encode(frame, "jpeg", 80);
        }
    }
    return film(frames, FrameSize, FramesPerSecond);
}

} // namespace demo
