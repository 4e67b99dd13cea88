#pragma once

#include <QSettings>
#include <gtest/gtest.h>

#include "configurator/air/core/view/CarOutline.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/b2c/options/AirOptionsPopinMultimediaView.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "visit/Visit.h"

// The tour walks through the application as a visitor does, by taps alone, and keeps a picture of each
// screen. TOUR_DEVICE names the device, TOUR_SIZE its screen, TOUR_LOCALE the language of an iOS device.
inline VisitOptions tourOptions() {
    if (const QString locale = qEnvironmentVariable("TOUR_LOCALE"); !locale.isEmpty()) {
        static const QTemporaryDir deviceSettings;
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, deviceSettings.path());
        QSettings().setValue("local", locale);
    }
    const QStringList size = qEnvironmentVariable("TOUR_SIZE", u"1280x800"_s).split(u'x');
    return {.size = {size.value(0).toInt(), size.value(1).toInt()},
            .device = qEnvironmentVariable("TOUR_DEVICE", u"desktop"_s),
            .waitsForSplash = true};
}

inline QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

// Then takes the pop-in's first way out.
inline void seePopIn(const Ref<Visit> &visit, const QString &name) {
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->find<AirPopInCoreView>()); })) << qPrintable(name);
    visit->rest(1200);
    visit->see(name);
    visit->tap(visit->find<AirPopInControlsButton>());
    visit->rest(600);
}

// Waits for the picture of an option's own page.
inline bool sheetHasPicture(const Ref<Visit> &visit) {
    const auto isPicture = [](const Ref<Bitmap> &bitmap) {
        return bitmap->bitmapData() && bitmap->bitmapData()->width() > 1;
    };
    return visit->waitFor([&] {
        const auto sheet = visit->find<AirOptionsPopinMultimediaView>();
        return sheet && std::ranges::any_of(visit->findAll<Bitmap>(sheet), isPicture);
    });
}

// Waits until no picture's place in sight is empty. A sign for going on has none.
inline bool picturesHaveCome(const Ref<Visit> &visit) {
    const auto isEmptyTile = [&](const Ref<AirVisualItem> &tile) {
        const auto holder = tile->getChildAt(0).as<Symbol>()->part("imageHolder");
        return Visit::isSeen(tile) && !tile->code().startsWith("CODE_") &&
               visit->findAll<Bitmap>(holder).last()->bitmapData()->width() <= 1;
    };
    const auto isBare = [](const Ref<CarOutline> &outline) { // its picture comes above it
        const auto place = outline->parent();
        return Visit::isSeen(outline) && place->getChildAt(place->numChildren() - 1) == outline;
    };
    return visit->waitFor([&] {
        const auto tiles = visit->findAll<AirVisualItem>();
        const auto outlines = visit->findAll<CarOutline>();
        return std::none_of(tiles.begin(), tiles.end(), isEmptyTile) &&
               std::none_of(outlines.begin(), outlines.end(), isBare);
    });
}

// How much of two pictures differs, from 0 to 1.
inline double difference(const QImage &a, const QImage &b) {
    int changed = 0, seen = 0;
    for (int y = 0; y < a.height(); y += 8)
        for (int x = 0; x < a.width(); x += 8, ++seen) changed += a.pixel(x, y) != b.pixel(x, y);
    return double(changed) / seen;
}
