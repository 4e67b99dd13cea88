#pragma once

#include "configurator/air/visualization/ExternalImagesServices.h"

namespace air {

// What the turntable shows: the pictures of one of the three sources. A screen that hosts the turntable
// chooses the source, names the turntable, here and at the source, and starts the source before it adds the
// turntable.
class AirExternalVisualizationImagesModel : public virtual Object {
public:
    // The packaged pictures win over those of a link, and those over the rendered ones.
    void setupEmbeddedMode(bool embedded) { m_embedded = embedded; }
    bool fromUri = false;

    QString tournetteId; // one of TournetteId

    int nbImages() const { return source().nbImages(); }
    const VisualizationImages &images() const { return source().images(); }
    bool batchComplete() const { return source().batchComplete(); }
    bool batchFailed() const { return source().batchFailed(); }

    // A quarter of the views is enough to see it turn under the finger. While a set is asked for, those of
    // the one before are still here.
    bool canBeTurned() const {
        if (!batchComplete()) return false;
        const auto isThere = [](const Ref<AirImageVisualizationVo> &image) {
            return image && image->isThere();
        };
        const auto views = std::count_if(images().begin(), images().end(), isThere);
        return views > 1 && 4 * views >= nbImages();
    }

    // All that were asked for have come or failed, and it can't be turned. The first picture alone is no set.
    bool standsStill() const {
        const auto isAskedFor = [](const Ref<AirImageVisualizationVo> &image) { return bool(image); };
        const bool isWhole = source().complete() && std::all_of(images().begin(), images().end(), isAskedFor);
        return batchFailed() || (isWhole && !canBeTurned());
    }

    // Only the rendered pictures are the visitor's car, which nothing can stand in for.
    bool isCarIncomplete() const { return &source() == m_rendered.ref().get() && m_rendered->hasGaps(); }
    void completeLater() {
        if (source().hasGaps()) source().tryAgainLater();
    }

private:
    ExternalImagesService &source() const {
        if (m_embedded) return *m_packaged;
        if (fromUri) return *m_fromLink;
        return *m_rendered;
    }

    Inject<AirLoadExternalVisualizationImagesService> m_rendered;
    Inject<AirLoadExtVisualizationImagesFromURIService> m_fromLink;
    Inject<AirLoadEmbeddedExternalVisualizationImagesService> m_packaged;
    bool m_embedded = false;
};

} // namespace air
