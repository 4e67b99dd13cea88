#pragma once

#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

// A symbol in one colour, in the middle of a cell.
inline Ref<Bitmap> makeMenuIcon(const QString &symbol, QRgb color, const QRectF &cell) {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto icon = assets.getBitmapFromDisplayObjectWithColorTransform(
        assets.getAssetById(symbol), true, MortiseAssetsManager::CLEAR, true, color);
    icon->setX(cell.x() + half(cell.width() - icon->width()));
    icon->setY(cell.y() + half(cell.height() - icon->height()));
    return icon;
}

} // namespace air
