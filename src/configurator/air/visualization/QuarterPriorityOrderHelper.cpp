/*
 * Builds a loading order without repeats: a flag per index lets each one in once, while the step
 * shrinks until a last pass with step 1 fills whatever is left.
 */
#include "configurator/air/visualization/QuarterPriorityOrderHelper.h"

namespace air {

QList<int> QuarterPriorityOrderHelper::orderElementsByQuarter(int count, int start) {
    QList<int> order;
    if (count < 1) return order;
    std::vector<bool> isIn(static_cast<size_t>(count));
    const auto add = [&](int index) {
        if (!isIn[static_cast<size_t>(index)]) order << index;
        isIn[static_cast<size_t>(index)] = true;
    };
    if (start < 0 || start >= count) start = 0;
    for (const int neighbour : {0, 1, 2, -1, -2}) add(((start + neighbour) % count + count) % count);

    // Divides with rounding, never below 1: 36 pictures give the steps 9, 5, 3, 2 and 1, counted
    // from picture 0 and not from start.
    const auto divided = [](int number, int by) { return std::max(1, (number + by / 2) / by); };
    for (int step = divided(count, 4);; step = divided(step, 2)) {
        for (int index = 0; index < count; index += step) add(index);
        if (step == 1) return order;
    }
}

} // namespace air
