/*
 * Stacks the header, a pager with the grid in it, and below or over that a legend or a warning.
 * init() has to come first, because it creates the header, grid and pager that the other methods
 * use. setupGrid() then replaces the items and counts the rows they fill, and resize() places
 * everything from that count and the header's height.
 */
#include "configurator/b2c/options/AirOptionsView.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace b2c {

void AirOptionsView::init(const GridListPropertiesVO &properties, const QList<HeaderNavigationVO> &tabs) {
    m_properties = properties;
    const double width = PageColumn::width();
    const double height = std::floor(byHeight(properties.height));
    m_grid =
        make<AirGridList>(width, height, properties.columns, properties.rows, properties.priceEnabled,
                          properties.labelExpandOnClick, properties.labelStyle, properties.priceLabelStyle);
    m_grid->allowMultipleChoice = properties.allowMultipleChoice;
    m_pager = make<AirHorizontalPager>(width, height);
    // A press that turns into a drag turns the page, so the grid lets go of the item it had
    // selected.
    m_pager->startDragSignal.add(Handler{m_grid, &AirGridList::deselectSelectedItem});
    m_pager->setPageable(m_grid);
    m_header = make<AirOptionsHeaderView>(width, tabs);
    m_warning->setWidth(width);
    addChild(m_pager);
    addChild(m_legend);
    addChild(m_warning);
    addChild(m_header); // its mediator gives it its second row
    resize();
}

void AirOptionsView::setupGrid(const List<GridItemVO> &items) {
    m_grid->updateItems(items);
    // Rounded up and capped at one page. With 5 columns and 2 rows, 3 items fill 1 row, 7 fill 2,
    // 23 would fill 5 but count as 2, and none gives 0.
    m_grid->arrangeItems();
    m_rowsInUse =
        std::min(m_properties.rows, (items.size() + m_properties.columns - 1) / m_properties.columns);
    resize();
}

void AirOptionsView::setLegend(const QString &text) {
    const auto &indicator = m_pager->pageIndicator();
    // Stops 10 short of the page indicator when that shows, so the two don't overlap.
    m_legend->setWidth(indicator->isVisible() ? indicator->x() - 10 : m_grid->width());
    m_legend->changeText(text);
    m_legend->setVisible(!text.isEmpty());
}

void AirOptionsView::setWarning(const QString &text) {
    m_warning->changeText(centredParagraph(text));
    m_warning->setVisible(!text.isEmpty());
    // Centred on the grid, after the text is set, since the height depends on it.
    m_warning->setY(m_pager->y() + half(m_grid->height() - m_warning->height()));
}

void AirOptionsView::resize() {
    const auto &assets = MortiseAssetsManager::getInstance();
    // The pager moves first: the centring below, used when no positionY is given, reads its y.
    m_pager->setY(m_header->height());
    setX(half(assets.stageWidth() - m_grid->width()));
    setY(toInt(
        m_properties.positionY.value_or(half(assets.stageHeight() - m_pager->y() - m_pager->height()))));
    m_legend->setX(-TextField::GUTTER);
    // Follows the rows in use: with 2 rows in a grid 360 high and one of them filled, the legend
    // starts 180 below the pager's top, plus the gap.
    m_legend->setY(toInt(m_pager->y() + m_grid->height() / m_properties.rows * m_rowsInUse + byDensity(10)));
}

} // namespace b2c
