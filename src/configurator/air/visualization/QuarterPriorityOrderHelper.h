#pragma once

#include <QList>

namespace air {

class QuarterPriorityOrderHelper {
public:
    // The order in which the pictures of a turntable are loaded: the first and its neighbours, then the
    // quarter views, then ever finer steps. So the car can be turned long before all are there.
    static QList<int> orderElementsByQuarter(int count, int start = 0);
};

} // namespace air
