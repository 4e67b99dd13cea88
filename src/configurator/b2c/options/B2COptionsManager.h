#pragma once

#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/options/B2COptionsFactoryModel.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/managers/AbstractOptionsManager.h"

namespace b2c {

// The step's data, and the grid items of the category that shows. It tells each of their pictures on itself,
// as an AirImageLoadEvent.
class B2COptionsManager : public AbstractOptionsManager {
public:
    static inline const QString ALL_OPTIONS_CODE = u"ALL_OPTIONS"_s;
    static inline const QString ALL_ACCESSORIES_CODE = u"ALL_ACCESSORIES"_s;

    void parseData(const Ref<DOptionData> &data) override; // what the cache holds, a little later
    void refreshData() override;                           // builds the grid items of the category

    // The two overall lists are made anew, chosen ones first; filtered, they lack what can't be changed.
    Options getOptionListByCategory(const QString &category, bool filter = true);
    QList<HeaderNavigationVO> optionNavItems() const;
    QList<HeaderNavigationVO> accessoryNavItems() const;

    const List<GridItemVO> &orderedGridItems() const { return m_gridItems; }
    Ref<GridItemVO> getGridItemByCode(const QString &code) const;
    Ref<DOption> getItemByCode(const QString &code) const;

    void dispose() override;

    QString categoryID;
    Ref<RefreshCriterionEvent> missedRefresh; // a change came before the data, which may not know of it

private:
    void parse(const Ref<DOptionData> &data);
    void parseOptions(const Options &options);
    void loadPictures();
    void showPicture(const QString &code, const Ref<Bitmap> &picture);
    void picturesLoaded();

    Inject<IAirImagesLoaderService> m_loader;
    Inject<IAirOptionsFactoryModel> m_layout;
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<IConfiguratorCoreModel> m_coreModel;

    Clock::CallToken m_delayedParse;
    Options m_items; // of the category
    List<GridItemVO> m_gridItems;
    int m_queue = 0; // of their pictures
};

} // namespace b2c
