#pragma once

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

struct AirTabBarProperties {
    double width = 1024;                    // the container writes its own
    double bottomAreaHeight = byHeight(15); // of the band under the tabs
    double margin = PageColumn::left();     // on each side of the row
    QRgb backgroundColor = 0xDEE0E0;
    bool buttonToggleMode = true; // a tap on the selected tab closes the container
    double buttonHeight = byHeight(75);
    double buttonLabelMarginLeft = byWidth(10); // and right
    QRgb buttonLabelColor = 0x111111;
    QRgb buttonLabelSelectedColor = 0xFF0000;
    double customButtonMargin = byWidth(4);

    Ref<Bitmap> getButtonBackgroundBitmap() const { return ground(AirColorConst::WHITE, 1, buttonHeight); }
    Ref<Bitmap> getButtonSeparatorBitmap() const { return ground(0xB5B5B5, 1, buttonHeight); }
    Ref<Bitmap> getBottomAreaBitmap() const { return ground(AirColorConst::WHITE, width, bottomAreaHeight); }

private:
    static Ref<Bitmap> ground(QRgb color, double width, double height) {
        return MortiseAssetsManager::getInstance().getBitmapBackground(color, width, toInt(height));
    }
};

struct AirTabContentBrowserProperties {
    double width = 1024; // the container writes its own
    double minHeight = 0;
    double marginTop = 0, marginBottom = 0;
    double openMinHeight = 0; // as minHeight, but only while a content shows
};

// Shared by a screen's model, its view and the container.
struct AirTabContainerProperties : public virtual Object {
    double width = 1024;
    double startY = 0;                             // of the closed container, for the view to apply
    bool overrideTransitionEndCoordinates = false; // a short content opens it only as far as it needs
    AirTabBarProperties tabBarProperties;
    AirTabContentBrowserProperties tabContentBrowserProperties;
};

} // namespace air
