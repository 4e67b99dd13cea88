#include "configurator/air/core/browse/ModuleAnimationType.h"

namespace air {

SlideAnimationType ModuleAnimationType::getAnimationType(AirModuleOrigin previous,
                                                         AirModuleOrigin next) const {
    constexpr auto R = SlideAnimationType::FROM_RIGHT;
    constexpr auto L = SlideAnimationType::FROM_LEFT;
    constexpr auto T = SlideAnimationType::FROM_TOP;
    constexpr auto B = SlideAnimationType::FROM_BOTTOM;
    using Origin = AirModuleOrigin;
    static const QList<Origin> steps{
        Origin::B2C_HOME,          Origin::CAR_FAMILIES_CHOOSER, Origin::B2C_PRODUCT_PLAN,
        Origin::EQUIPMENTS_MOTORS, Origin::VISUALIZATION,        Origin::B2C_OPTIONS,
        Origin::B2C_ELVO,          Origin::B2C_FINANCE,          Origin::RECAP};
    // Rows: the module that leaves. Columns: the one that comes. Both in the order above.
    static constexpr SlideAnimationType::Constant table[9][9] = {
        {B, R, R, B, B, B, B, B, B}, // home
        {L, B, R, B, B, B, B, B, B}, // range chooser
        {L, L, B, B, B, B, B, B, B}, // product plan
        {T, T, L, B, R, R, R, R, B}, // level and motor
        {T, T, T, L, B, R, R, R, B}, // visualization
        {T, T, T, L, L, B, R, R, B}, // options
        {T, T, T, L, L, L, B, R, B}, // electric services
        {T, T, T, L, L, L, L, B, B}, // finance
        {T, T, T, T, T, T, T, T, B}, // recap
    };
    const auto from = steps.indexOf(previous), to = steps.indexOf(next);
    return from < 0 || to < 0 ? B : table[from][to];
}

} // namespace air
