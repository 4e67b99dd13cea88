#pragma once

#include "business/Records.h"
#include "configurator/air/visualization/VistrelUrlManager.h"

namespace air {

// From a server's record to the request of its picture; none when there is no picture.
class ImageURLRequestHelper {
public:
    using Request = std::optional<HttpRequest>;

    static Request getURLRequestByCriterion(const Ref<DCriterion> &criterion, QSize size = {57, 38});

    // The version from outside. The look says how large, on what ground, in which scenery:
    //     getEquipmentExternalURLRequest(version, {.width = 320, .height = 240})
    static Request getEquipmentExternalURLRequest(const Ref<DVCDImageParameters> &version,
                                                  const VistrelVo &look, int bookmarkIndex = 0);
    static Request getExternalURLRequest(const Ref<DVCDImageParameters> &version, const VistrelVo &look);
    static Request getInternalURLRequestByVcd(const Ref<DVCDImageParameters> &version, QSize size);
};

// Where the server keeps the pictures of the range.
class AirCarImageUtil {
public:
    static QString getImgModelPathDto(const Ref<DNexilModel> &model);
    static QString getImgFamilyPathDto(const Ref<DNexilFamily> &family); // null for one without models
};

} // namespace air
