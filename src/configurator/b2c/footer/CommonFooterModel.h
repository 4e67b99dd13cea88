#pragma once

#include "configurator/air/component/bar/IAirHorizontalButtonBar.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"

namespace b2c {

// Between a lead bar's model and its views, on their context's bus.
class CommonFooterModelEvent : public Event {
public:
    static inline const QString HORIZONTAL_BAR_MODEL_UPDATED = u"horizontalBarModelUpdated"_s;
    static inline const QString TOOLTIP_LIST_UPDATED_SHOW = u"horizontalBarTooltipListUpdateShow"_s;
    static inline const QString TOOLTIP_LIST_HIDE = u"horizontalBarTooltipListHide"_s; // on both buses
    static inline const QString FOOTER_PIN_ON_TOP = u"footerPinOnTop"_s;
    static inline const QString FOOTER_PIN_ON_BOTTOM = u"footerPinOnBottom"_s;
    static inline const QString FOOTER_UNPIN = u"footerUpin"_s;
    static inline const QString FOOTER_HIDE_PRICE = u"footerHidePrice"_s;
    static inline const QString FOOTER_SHOW_PRICE = u"footerShowPrice"_s;

    explicit CommonFooterModelEvent(const QString &type, const std::optional<QPointF> &position = {},
                                    const IAirTooltipList::Items &toolTipList = {}, bool withAnim = true)
        : Event(type)
        , position(position)
        , toolTipList(toolTipList)
        , withAnim(withAnim) {}

    const std::optional<QPointF> position; // of the tapped item inside its bar
    const IAirTooltipList::Items toolTipList;
    const bool withAnim; // false hides the list at once
};

// What one lead bar shows: the ways to the maker and to friends that the country's settings name, as far as
// the model offers them. Each screen with a bar maps a subclass of its own.
class B2CAbstractCommonFooterModel : public ConfiguratorActor {
public:
    using BarItems = IAirHorizontalButtonBar::Items;

    // Measures the bar and builds its items for each group of leads, as things stand now.
    virtual void init();
    bool isInitialized() const { return m_isInitialized; }

    QString leadGroup() const; // of the current screen
    BarItems buttonBarItems() const { return m_bars.value(leadGroup()); }

    double footerWidth() const { return m_footerWidth; }
    double buttonBarHeight() const { return m_buttonBarHeight; }
    double tooltipListItemWidth() const { return m_tooltipListItemSize; }
    double tooltipListItemHeight() const { return m_tooltipListItemSize; }

    Ref<IAirHorizontalButtonBarItem> currentButtonBarItem; // whose list is open

    enum class Pin { Top, Bottom, None }; // on an edge, or where the screen puts it
    void updateFooterBehaviour(Pin pin);
    void updateBottomShadow(bool visible) { m_bottomShadowVisible = visible; }
    Pin pin() const { return m_pin; }
    bool tooltipListIsUp() const { return m_pin != Pin::Top; }
    bool bottomShadowVisible() const { return m_bottomShadowVisible; }

    bool priceVisible() const { return m_priceVisible; }
    void setPriceVisible(bool visible);

protected:
    Inject<AirConfigXmlManager> m_config;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;

private:
    using ModelFlag = bool DModelInfos::*;
    bool isOffered(ModelFlag flag) const;
    BarItems getButtonBarsFromList(const QList<Ref<AirLeadVO>> &leads) const;
    IAirTooltipList::Items getToolTipOfList(const QList<Ref<AirLeadVO>> &leads) const;

    QHash<QString, BarItems> m_bars; // by group
    double m_footerWidth = 0, m_buttonBarHeight = 0, m_tooltipListItemSize = 0;
    Pin m_pin = Pin::Bottom;
    bool m_isInitialized = false, m_bottomShadowVisible = false, m_priceVisible = true;
};

using ICommonFooterModel = B2CAbstractCommonFooterModel;

} // namespace b2c
