/*
 * Shows one category of options at a time in a paged grid. The frame around it is built once from
 * the layout properties, while items, legend and warning can be replaced separately as the
 * category changes.
 */
#pragma once

#include "configurator/air/component/grid/AirGridList.h"
#include "configurator/air/component/pager/AirHorizontalPager.h"
#include "configurator/air/core/layers/IColumnContent.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/b2c/options/AirOptionsHeaderView.h"

namespace b2c {

// The header, the pages of options below it, and a legend or a warning.
class AirOptionsView : public AirConfiguratorView, public IColumnContent {
public:
    void init(const GridListPropertiesVO &properties, const QList<HeaderNavigationVO> &tabs);

    void setupGrid(const List<GridItemVO> &items);
    void showFirstPage() { m_pager->resetPageable(); }

    // Markup; empty for none.
    void setLegend(const QString &text);
    // Lies over the middle of the grid, so it suits a category without items.
    void setWarning(const QString &text);

    // Null until init() has run, like the grid below.
    const Ref<AirOptionsHeaderView> &header() const { return m_header; }
    const Ref<AirGridList> &gridComponent() const { return m_grid; }

    void resize() override;

private:
    GridListPropertiesVO m_properties;
    Ref<AirOptionsHeaderView> m_header;
    Ref<AirGridList> m_grid;
    Ref<AirHorizontalPager> m_pager;
    const Ref<AirConfiguratorText> m_legend = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirConfiguratorText> m_warning = make<AirConfiguratorText>(nullptr, true);
    // From 0 to the rows of a page; tells resize() how far up the legend may move.
    int m_rowsInUse = 0;
};

} // namespace b2c
