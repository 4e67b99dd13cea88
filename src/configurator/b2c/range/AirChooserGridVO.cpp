/*
 * Builds a tile from a model or from a family, so that later code need not know which it was.
 * Heading and image stay empty here and are filled in by the model that owns the tile.
 */
#include "configurator/b2c/range/AirChooserGridVO.h"

#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/common/core/text/ColorsHelper.h"

namespace b2c {

// For families, and for models whose hexaColor is empty.
constexpr QRgb NO_COLOR = 0xCCCCCC;

AirChooserGridVO::AirChooserGridVO(const Ref<DNexilModel> &model)
    : label(AirTextUtil::getModelNameWithCorvane(model->modelLabel))
    , key(model->modelKey)
    , imagePath(AirCarImageUtil::getImgModelPathDto(model))
    , color(model->hexaColor.isEmpty() ? NO_COLOR : ColorsHelper::stringToUInt(model->hexaColor)) {}

AirChooserGridVO::AirChooserGridVO(const Ref<DNexilFamily> &family)
    : label(AirTextUtil::getModelNameWithCorvane(family->familyLabel))
    , key(family->familyKey)
    , imagePath(AirCarImageUtil::getImgFamilyPathDto(family))
    , color(NO_COLOR) {}

} // namespace b2c
