#pragma once

#include "mortise/core/resources/BitmapAsset.h"

namespace air {

// The display's settings that the whole process shares, beside those of ConfiguratorVarsSingleton.
class AirConfiguratorVarsSingleton {
public:
    static AirConfiguratorVarsSingleton &getInstance();

    QString app; // the edition
    QString bundleName = u"com.corvane.varnel.components.component-drovix"_s;
    QString screenDensityQualifier;
    double scaleFactorAsset = 1; // of all authored sizes: 1, 1.5 or 2
    bool barMode = false;        // the application stands at a dealer's bar

    // What the application was started with.
    QString serverPath;             // replaces that of the base configuration
    bool isWindowSizeGiven = false; // else the window fills the screen
    QStringList launchArguments;    // an address that opens a configuration, and what follows it
    QString standaloneModule;       // the name of a module to show alone, in place of the home screen

    // The car's pictures: what is asked from the rendering server.
    QSizeF externalImages{1440, 1080};
    bool externalImagesScale = false;  // to the screen
    bool externalImagesShowAll = true; // they fill it; otherwise a band at its top
    double heightVisu = 600;           // of that band
    QSizeF internalImages{1024, 1024};

    // What the fingers may do with the turntable.
    bool touchControllerEnabled = true;
    bool swapZoomEnabled = true;

    // Grounds in the current model's colour. They share one pixel, so a new colour shows in all of them.
    Ref<Bitmap> getBitmapColorUniverseBackground(double width = 100, double height = 100);
    void setBackgroundColorUniverse(QRgb color);

private:
    AirConfiguratorVarsSingleton() = default;
    Ref<CachedBitmapData> m_universe;
};

// A length that grows with the screen's density, not with its size.
inline double byDensity(double designPixels) {
    return designPixels * AirConfiguratorVarsSingleton::getInstance().scaleFactorAsset;
}

inline double timelineToolboxWidth() { return byDensity(148); } // screens leave room for it

} // namespace air
