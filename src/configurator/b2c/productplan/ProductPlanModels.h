#pragma once

#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/component/tabs/AirAbstractTabsView.h"
#include "configurator/air/core/help/AirAbstractHelpModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/productplan/ProductPlanConstants.h"
#include "configurator/b2c/productplan/ProductPlanDocument.h"

namespace b2c {

class B2CProductPlanFooterTabContentView;

// What the tabs show. It loads the gallery's pictures, and tells of each that has come with an
// AirImageLoadEvent whose id is the item's index.
class B2CProductPlanModel : public ConfiguratorActor {
public:
    static constexpr QRgb COLOR_TEXT_TAB_CONTENT = 0x373838;
    static constexpr QRgb COLOR_TEXT_SPEC = 0x373838;
    static constexpr QRgb COLOR_TEXT_TOP_PAGE = 0x4C4C4C;
    static constexpr QRgb COLOR_SEPARATOR_LINE = 0xB5B5B5;

    static bool isFinanceOn(); // a monthly offer stands beside the price

    void updateDatas(const ProductPlanVO &plan);
    const ProductPlanVO &productPlanVO() const { return m_plan; }
    const QList<AirTabButtonVo> &getTabs() const { return m_tabs; } // a tab's id is its category's index
    template <class Category> Ref<Category> getCategoryVo() const {
        for (const auto &category : m_plan.categories)
            if (const auto wanted = category.template as<Category>()) return wanted;
        return {};
    }
    QString getVideoUrl(const QString &id) const;

    void startLoadImages();
    void disposeImages();
    void dispose() override;

private:
    template <class Category, class View> void addTab(const QString &heading, const QString &labelKey);
    void imageLoaded(const Ref<MortiseLoaderResult> &result);
    void announce(int item);

    Inject<IAirImagesLoaderService> m_images;
    Inject<AirConfigXmlManager> m_config;
    Inject<IConfiguratorCoreModel> m_coreModel;
    ProductPlanVO m_plan;
    QList<AirTabButtonVo> m_tabs;
    Ref<GalleryVO> m_gallery;
    int m_queue = -1;
};

class B2CProductPlanTabsModel : public AirAbstractTabsModel {
public:
    Ref<AirTabContainerTransition> getTabContainerTransition() override;
};

class B2CProductPlanFooterModel : public B2CAbstractCommonFooterModel {};

// The two views that the tabs share.
class B2CProductPlanViewsModel : public ConfiguratorActor {
public:
    void updateLayer();
    void layerScrollTo(double y);
    void dispose() override;

    Ref<IAirScroll> viewLayerScroll;                    // the page
    Ref<B2CProductPlanFooterTabContentView> viewFooter; // none before a tab is opened
};

class B2CProductPlanHelpModel : public AirAbstractHelpModel {
public:
    static inline const QString HOME_VISU = u"B2CProductPlanHelpModel.HOME_VISU"_s;
    static inline const QString HOME_BUTTON_CONF =
        u"B2CProductPlanHelpModel.HOME_BUTTON_CONF"_s; // on the bar
    static inline const QString HOME_BUTTON_CONF_TAB = u"B2CProductPlanHelpModel.HOME_BUTTON_CONF_TAB"_s;

    void init();
    void setTurnable(bool turnable);                       // the car has pictures from all sides
    void setCarUncovered(bool uncovered);                  // no tab is open
    QRgb colorOverCar();                                   // that can be read on what lies behind it
    static QPointF anchorOn(const IDisplayObject &button); // on the stage

private:
    void add(const QString &id, const QString &key, HelpOrientation orientation,
             const std::optional<QRgb> &color = {});
    void invite(const QString &id); // or no longer

    bool m_isTurnable = false, m_isCarUncovered = true;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

} // namespace b2c
