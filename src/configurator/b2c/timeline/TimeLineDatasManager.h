#pragma once

#include "configurator/air/component/grid/GridItemVO.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace b2c {

using TimeLineItems = QList<Ref<GridItemVO>>;

// The cart as items of a list, with the financing among them. An item lives as long as its criterion stays in
// the cart. Each thumbnail is told on the manager itself, as an AirImageLoadEvent.
class TimeLineDatasManager : public AbstractCoreManager {
public:
    static inline const QString FINANCE_CODE = u"finance"_s;

    // The level, the motor, the tariffs of services and the version's own look can only be exchanged. What
    // came with a choice goes with it. A wish that the level covers is still one: the next may charge for it.
    static bool isRemovable(const Ref<DCriterion> &criterion);

    void parseData();
    void clear(); // another car may use the same codes
    const TimeLineItems &orderedGridItems() const { return m_items; }

    void startQueueImages(); // asks for the thumbnails that nobody has asked for yet
    void dispose() override;

private:
    Ref<GridItemVO> takeItem(const Ref<DCriterion> &criterion, TimeLineItems &former);
    static Ref<GridItemVO> takeFinanceItem(TimeLineItems &former);
    void setImage(const Ref<GridItemVO> &item, const Ref<Bitmap> &image);

    Inject<IAirImagesLoaderService> m_loader;
    Inject<IConfiguratorCoreModel> m_coreModel;
    TimeLineItems m_items;
    QHash<Ref<GridItemVO>, ImageURLRequestHelper::Request> m_wantedImages; // without a request: a drawing
};

} // namespace b2c
