/*
 * Fits the default car asset into the middle of a box, as a live sprite or drawn into a bitmap
 * with a transparent ground.
 */
#include "configurator/air/core/view/CarOutline.h"

#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

constexpr double SHARE = 0.56; // of the box, as wide as the car in a picture

CarOutline::CarOutline(QSizeF box) {
    const auto car = MortiseAssetsManager::getInstance().getAssetById(u"DefaultCarAsset"_s);
    // A box of 1000 by 500 allows 560 by 280; a car of 400 by 100 becomes 560 by 140, at 220, 180.
    const QSizeF size = QSizeF(car->width(), car->height()).scaled(box * SHARE, Qt::KeepAspectRatio);
    car->setWidth(size.width());
    car->setHeight(size.height());
    car->setX(half(box.width() - size.width()));
    car->setY(half(box.height() - size.height()));
    addChild(car);
    setMouseEnabled(false);
    setMouseChildren(false);
}

Ref<Bitmap> CarOutline::picture(QSizeF size) {
    const auto pixels = make<BitmapData>(toInt(size.width()), toInt(size.height()), true, 0);
    pixels->draw(make<CarOutline>(size));
    return make<Bitmap>(pixels, true);
}

} // namespace air
