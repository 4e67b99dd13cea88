#pragma once

#include "business/Records.h"
#include "configurator/air/visualization/VistrelUrlManager.h"

namespace air {

// How a criterion's small picture is wanted.
struct ThumbnailLook {
    enum Context { CONTEXT_NEXIL, CONTEXT_WEB };

    Context context = CONTEXT_WEB;         // of a stored one: made for this application, or for the web site
    QString background = u"transparent"_s; // of a rendered one; upholstery always has a ground
    bool overlayVisible = true;
};

// From a server's record to the request of its picture; none when there is no picture.
class ImageURLRequestHelper {
public:
    using Request = std::optional<HttpRequest>;

    // As many as a place of that size has on the screen, as far as the rendering server bears it.
    static QSize pixelsFor(QSizeF place);

    // These two take the size of the place where the picture shows.
    static Request getURLRequestByCriterion(const Ref<DCriterion> &criterion, QSize size = {57, 38},
                                            const ThumbnailLook &look = {});
    static Request getInternalURLRequestByVcd(const Ref<DVCDImageParameters> &version, QSize size);

    // The version from outside. The look says how large (1024 × 768 if not), on what ground, in which
    // scenery:
    //     getEquipmentExternalURLRequest(version, {.width = 320, .height = 240})
    static Request getEquipmentExternalURLRequest(const Ref<DVCDImageParameters> &version,
                                                  const VistrelVo &look, int bookmarkIndex = 0);
};

// The pictures of whole cars: those of the range, and a version from any camera.
class AirCarImageUtil {
public:
    static QString getImgModelPathDto(const Ref<DNexilModel> &model);
    static QString getImgFamilyPathDto(const Ref<DNexilFamily> &family); // null for one without models

    // Where the look names no camera, it is the one that shows the whole car. The car stands alone unless
    // told otherwise.
    static std::optional<HttpRequest> getExternalURLRequest(const Ref<DVCDImageParameters> &version,
                                                            const VistrelVo &look = {}, bool bgHide = true);
};

} // namespace air
