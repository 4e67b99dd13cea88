#pragma once

#include "platform/core/Object.h"

namespace air {

// One picture of a set: a view of the turntable, or a face of the cube around the seats.
class AirImageVisualizationVo : public virtual Object {
public:
    int index = 0;       // its place in the set
    QByteArray packed;   // as it was sent: who shows it decodes it
    double progress = 0; // 0 to 1
    QString bookmark;    // the camera's place, of the turntable's pictures
    bool embedded = false;
    QString tournetteId; // of the turntable that it was loaded for

    bool isThere() const { return !packed.isEmpty(); } // else not yet, or it can't be had
};

// A slot for each picture; empty until the picture is asked for.
using VisualizationImages = std::vector<Ref<AirImageVisualizationVo>>;

// The hosts of the turntable. Each takes only pictures that were loaded for it.
struct TournetteId {
    static inline const QString HOME = u"HOME"_s;
    static inline const QString VISUALIZATION = u"VISUALIZATION"_s;
    static inline const QString PRODUCT_PLAN = u"PRODUCT_PLAN"_s;
};

} // namespace air
