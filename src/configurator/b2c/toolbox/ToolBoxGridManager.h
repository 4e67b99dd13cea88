#pragma once

#include "configurator/air/component/grid/GridItemVO.h"
#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace b2c {

// Turns one kind of what one sees on the car into the rows of a list, and fetches their thumbnails. It tells
// each thumbnail on itself, as an AirImageLoadEvent.
class ToolBoxGridManager : public AbstractCoreManager {
public:
    virtual List<DCriterion> items() const = 0;
    virtual Ref<DCriterion> getItemByCode(const QString &code) const;
    static QString getLabelName(const DCriterion &item) { return item.name; }
    static QString getItemPriceLabel(const Ref<DCriterion> &item);
    bool itemsEnabled() const { return !items().isEmpty(); }

    virtual List<GridItemVO> orderedGridItems() const { return m_gridItems; } // none before there is a grid
    Ref<GridItemVO> gridItem(const QString &code) const;

    virtual void refreshData();     // the criteria may have new states and prices
    virtual void renewThumbnails(); // for a list that is seen: those that are kept may show another car
    void dispose() override;

    QString title;

protected:
    virtual AirGridItemState stateOf(const DCriterion &criterion) const;
    virtual Ref<DPrice> priceOf(const Ref<DCriterion> &criterion) const;

    void buildGrid(const List<DCriterion> &criteria);
    void releaseGrid();
    void loadThumbnails();
    void loadThumbnailsLater(); // those that the rendering server draws: the car itself comes first

    // In place of the load before. What fails comes as no picture.
    using Arrival = Callback<Ref<DCriterion>, Ref<Bitmap>>;
    void loadPictures(const List<DCriterion> &criteria, const Arrival &arrived,
                      const Callback<> &complete = {});

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<SelectionQueue> m_selections;

private:
    void showThumbnail(const Ref<DCriterion> &criterion, const Ref<Bitmap> &picture);
    void stopLoading();

    Inject<IAirImagesLoaderService> m_loader;
    List<DCriterion> m_gridCriteria;
    List<GridItemVO> m_gridItems;
    Clock::CallToken m_delayedLoad;
    std::optional<int> m_queue;
};

} // namespace b2c
