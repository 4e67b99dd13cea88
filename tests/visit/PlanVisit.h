#pragma once

#include "configurator/b2c/productplan/GalleryTab.h"
#include "configurator/b2c/videoplayer/AirApplicationVideoPlayer.h"
#include "visit/Visit.h"

// A visit with a hand on the product plan and on its films.
class PlanVisit : public Visit {
public:
    enum Tab { PRESENTATION, GALLERY, SPECIFICATIONS };

    using Visit::Visit;

    bool showsPlan() { return shows(AirModuleOrigin::B2C_PRODUCT_PLAN); }
    void tapTab(Tab tab) {
        tap(findAll<AirTabBarButton>().value(tab));
        rest(1000);
    }
    bool waitForGallery() {
        const auto thumbs = findAll<B2CProductPlanThumb>().mid(0, FILM + 1);
        const auto isThere = [](const auto &thumb) { return thumb->hasPicture(); };
        const bool came = waitFor([&] { return std::all_of(thumbs.begin(), thumbs.end(), isThere); });
        rest(600);
        return came;
    }
    Ref<B2CProductPlanGalleryTabContentView> gallery() { return find<B2CProductPlanGalleryTabContentView>(); }
    Ref<AirApplicationVideoPlayer> player() { return find<AirApplicationVideoPlayer>(); }

    // The demo cuts a film at its first request: no test rests on how long a busy machine takes for that.
    QString prepareFilm(const QString &model) {
        const QString address = server.address() + "/video/" + model + ".avi";
        const auto loader = make<HttpLoader>();
        loader->load({address});
        for (int round = 0; round < 5 && loader->isLoading(); ++round)
            waitFor([&] { return !loader->isLoading(); });
        return address;
    }

    static constexpr int FILM = 4; // the demo's galleries have four pictures before it
};
