/*
 * Chooses the side from which the next module slides in, by looking up the pair of leaving and
 * coming module in a fixed table. Modules that have no place in the table, and an unset one, come
 * from the bottom.
 */
#include "configurator/air/core/browse/ModuleAnimationType.h"

#include <array>

namespace air {

SlideAnimationType ModuleAnimationType::getAnimationType(AirModuleOrigin previous,
                                                         AirModuleOrigin next) const {
    constexpr auto R = SlideAnimationType::FROM_RIGHT;
    constexpr auto L = SlideAnimationType::FROM_LEFT;
    constexpr auto T = SlideAnimationType::FROM_TOP;
    constexpr auto B = SlideAnimationType::FROM_BOTTOM;
    using Origin = AirModuleOrigin;
    // A position here is both a row and a column of the table, so a step added or moved needs the
    // same change in both. Visualization (4) to level and motor (3) reads row 4, column 3: from
    // the left.
    static constexpr std::array order{
        Origin::B2C_HOME,          Origin::CAR_FAMILIES_CHOOSER, Origin::B2C_PRODUCT_PLAN,
        Origin::EQUIPMENTS_MOTORS, Origin::VISUALIZATION,        Origin::B2C_OPTIONS,
        Origin::B2C_ELVO,          Origin::B2C_FINANCE,          Origin::RECAP};
    // Rows: the module that leaves. Columns: the one that comes. Both in the order above.
    static constexpr std::array table{
        std::array{B, R, R, B, B, B, B, B, B}, // home
        std::array{L, B, R, B, B, B, B, B, B}, // range chooser
        std::array{L, L, B, B, B, B, B, B, B}, // product plan
        std::array{T, T, L, B, R, R, R, R, B}, // level and motor
        std::array{T, T, T, L, B, R, R, R, B}, // visualization
        std::array{T, T, T, L, L, B, R, R, B}, // options
        std::array{T, T, T, L, L, L, B, R, B}, // electric services
        std::array{T, T, T, L, L, L, L, B, B}, // finance
        std::array{T, T, T, T, T, T, T, T, B}, // recap
    };
    static_assert(table.size() == order.size() && table[0].size() == order.size(),
                  "a step needs a row and a column");
    // Built once, on the first call, because indexOf() is needed to turn a module into its
    // position.
    static const QList<Origin> steps(order.begin(), order.end());
    const auto from = steps.indexOf(previous), to = steps.indexOf(next);
    return from < 0 || to < 0 ? B : table[size_t(from)][size_t(to)];
}

} // namespace air
