#pragma once

#include "configurator/air/component/grid/GridItemVO.h"
#include "configurator/b2c/footer/StepFrame.h"

namespace b2c {

// A tab of the header, or an entry of the strip below the tabs. The label is markup.
struct HeaderNavigationVO {
    QString id, label;
};

// How this edition lays the options out.
class B2COptionsFactoryModel : public virtual Object {
public:
    GridListPropertiesVO gridListProperties() const; // one row only, where two don't fit above the footer
    QString legendText() const;                      // under the accessories

private:
    double gridTop() const;

    Inject<StepFrame> m_frame;
};

} // namespace b2c
