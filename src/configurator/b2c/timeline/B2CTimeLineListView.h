#pragma once

#include "configurator/air/component/list/IAirVerticalList.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/b2c/timeline/TimeLineDatasManager.h"

namespace b2c {

// The content of the side panel: a row for each choice, and one that clears them all.
class B2CTimeLineListView : public AirConfiguratorView {
public:
    void build(); // before each opening
    const Ref<IAirVerticalList> &list() const { return m_list; }

    bool isBuild() const { return m_isBuild; }
    void updateTitle(int count);
    void updateDatas(const TimeLineItems &items); // the first filling: the rows fade in
    // Rows that stay are left as they are; new ones go to the end, and one that comes back to its old place.
    void syncDatas(const TimeLineItems &items, bool showClear, bool animated = false);

    double width() const override { return m_list->width(); }

private:
    int placeOf(const QString &code) const;

    const Ref<IAirVerticalList> m_list = MortiseFactory::getInstance().getImplementation<IAirVerticalList>();
    QStringList m_places; // the codes of all rows that this car has had, in their order
    bool m_isBuild = false;
};

} // namespace b2c
