/*
 * Small helpers without state of their own for screens: backgrounds and frames, placing and
 * scaling on the stage, and texts and colours.
 */
#include "configurator/air/core/view/ViewUtils.h"

#include <QRegularExpression>

#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

void B2CBackgroundUtil::addGenericBackground(const Ref<DisplayObjectContainer> &container) {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto background = assets.getAssetById(u"B2CBackgroundApplication"_s);
    background->setWidth(assets.stageWidth());
    background->setHeight(assets.stageHeight());
    container->addChildAt(background, 0);
}

void drawFramedBox(Graphics &graphics, QSizeF size, QRgb frame) {
    // The line is one pixel wide and centred on its path, hence the half pixel: for a width of 100
    // the path runs from 0.5 to 99.5 and the line fills 0 to 100 sharply.
    graphics.lineStyle(1, frame, 1, true, Qt::SquareCap, Qt::MiterJoin);
    graphics.beginFill(AirColorConst::WHITE);
    graphics.drawRect(0.5, 0.5, size.width() - 1, size.height() - 1);
    graphics.endFill();
}

// Moves the picture and leaves its size alone. One wider than the stage gets a negative x: 1200 on
// 1000 starts at -100.
void AirScaleUtil::scaleExternalVisualizationBitmapData(const Ref<Bitmap> &picture) {
    const auto &assets = MortiseAssetsManager::getInstance();
    picture->setX((assets.stageWidth() - picture->width()) / 2);
    picture->setY((assets.stageHeight() - picture->height()) / 2);
}

void AirScaleUtil::scaleAroundPoint(const Ref<IDisplayObject> &target, double factorX, double factorY,
                                    QPointF point, double maxScaleX, double maxScaleY) {
    const double scaleX = target->scaleX() * factorX, scaleY = target->scaleY() * factorY;
    // Written as "not greater" so that a limit that is not a number lets the object move; fmin
    // likewise ignores it. With the point at 100, x at 40 and factor 2, x becomes -20.
    if (!(scaleX > maxScaleX)) target->setX(point.x() + (target->x() - point.x()) * factorX);
    if (!(scaleY > maxScaleY)) target->setY(point.y() + (target->y() - point.y()) * factorY);
    target->setScaleX(std::fmin(scaleX, maxScaleX));
    target->setScaleY(std::fmin(scaleY, maxScaleY));
}

void AirScaleUtil::scaleAroundPoint2(const Ref<IDisplayObject> &target, double factorX, double factorY,
                                     QPointF point) {
    if (target) scaleAroundPoint(target, factorX, factorY, point);
}

QString AirTextUtil::withMaker(const QString &model) {
    const QString maker = u"Corvane"_s;
    return model.contains(maker, Qt::CaseInsensitive) ? model : maker + u' ' + model;
}

QRgb AirTextUtil::getColorFromString(const QString &text) {
    static const QRegularExpression digits(u"^#([0-9a-fA-F]+)"_s);
    // Eight digits at most, as more would overflow 32 bits and yield 0. "#ff8000" gives 0xff8000,
    // with no alpha added.
    return digits.match(text).captured(1).right(8).toUInt(nullptr, 16);
}

} // namespace air
