/*
 * Lays out the step from the room on the stage: the battery bar on top, the paged grid of services
 * below it, and a message behind them for when there is nothing to offer. init computes the sizes
 * and builds the children, with the panel still transparent. reveal then shows and opens the
 * panel, or hides it, and needs init to have run.
 */
#include "configurator/b2c/electric/AirElvoView.h"

#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/electric/AirContentPopinPrice.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

constexpr double ORIGINAL_HEIGHT = 503; // of the grid
constexpr int COLUMNS = 3;
constexpr double STEP_HEADER = 44, MARGIN = 12, LEAST_ROW = 170; // by density

} // namespace

void AirElvoView::init(int services, double bannerHeight, const QString &infoTitle,
                       const QString &infoDescription) {
    const auto &assets = MortiseAssetsManager::getInstance();
    const double top = byDensity(STEP_HEADER + MARGIN) + bannerHeight;
    const double gridTop = AirElvoPanelBattery::headerHeight() + 2;
    // With a density of 1, a stage of 700, a footer of 60 and no banner, this leaves 700 - 60 - 12
    // - 56 - 55 = 517, enough for two rows, which need 340.
    double room = assets.stageHeight() - ConfiguratorVarsSingleton::getInstance().heightFooter -
                  byDensity(MARGIN) - top - gridTop;
    const int rows = room < 2 * byDensity(LEAST_ROW) ? 1 : 2; // else the texts leave no room for the pictures
    // More services than one page holds, such as 7 in two rows of 3, need room for the page
    // indicator. The number of rows is already settled and does not change for it.
    if (services > COLUMNS * rows) room -= AirPageIndicator::MARGIN + AirPageIndicator::SIZE;
    const double width = PageColumn::width();
    // The grid keeps to its design height where there is more room. Rows are whole pixels, so the
    // height is multiplied back from the row and not taken from the room.
    const double row = toInt(std::min(byHeight(ORIGINAL_HEIGHT), room) / rows);
    setX(half(assets.stageWidth() - width));
    // Height that the rows leave unused is split evenly above and below.
    setY(toInt(top + half(room - rows * row)));

    m_grid = make<AirElvoGridList>(width, rows * row, COLUMNS, rows);
    const auto pager = make<AirHorizontalPager>(width, rows * row);
    pager->startDragSignal.add(Handler{m_grid, &AirGridList::deselectSelectedItem});
    pager->setPageable(m_grid);
    pager->setY(gridTop);
    // The sliders are as high as one row, so they end where the first row does.
    m_panel = make<AirElvoPanelBattery>(
        make<AirElvoContainerSliders>(QSizeF(width, row), infoTitle, infoDescription));
    m_panel->setAlpha(0);
    buildMoneyButton();
    // The order of adding is the order of drawing: the open sliders cover the grid, and the button
    // lies over the bar and gets its taps there.
    addChild(pager);
    addChild(m_panel);
    addChild(m_moneyButton);
    m_nothing = ElvoTexts::view(
        {ConfiguratorBundleUtil::getString(u"nexil.option.warning.message"_s), u"optionsWarningMessage"_s},
        width, MortiseText::Align::Center);
    m_nothing->setY(toInt(gridTop + half(m_grid->height() - m_nothing->height())));
    // A rented battery is something to show too, so reveal hides this message again.
    m_nothing->setVisible(services == 0);
    addChildAt(m_nothing, 0);
    setReady(true);
}

// Needs m_grid, whose width places the button at the right edge.
void AirElvoView::buildMoneyButton() {
    constexpr double REACH = 15; // pixels around it that a finger also hits
    const auto icon = MortiseAssetsManager::getInstance().getAssetById(u"IconMoneyElvoDesign"_s);
    icon->setColorTransform(ColorTransform::tint(ConfiguratorVarsSingleton::getInstance().modelColor));
    m_moneyButton->addChild(icon);
    // A fill without opacity is not seen but still takes hits: an icon of 20 by 20 gets an area of
    // 50 by 50.
    m_moneyButton->graphics().beginFill(0, 0);
    m_moneyButton->graphics().drawRect(-REACH, -REACH, icon->width() + 2 * REACH, icon->height() + 2 * REACH);
    m_moneyButton->setX(toInt(m_grid->width() - icon->width()));
    m_moneyButton->setY(half(AirElvoPanelBattery::headerHeight() - icon->height()));
    m_moneyButton->setMouseChildren(false);
    m_moneyButton->setButtonMode(true);
    m_moneyButton->setVisible(AirContentPopinPrice::hasChoice());
}

void AirElvoView::reveal(bool isBatteryRented) {
    m_panel->setVisible(isBatteryRented);
    if (!isBatteryRented) return;
    m_nothing->setVisible(false);
    m_panel->setAlpha(1);
    // The panel opens only on a stage, so the view must have been added to one by now. settle
    // comes after it, once the sliders are shown.
    m_panel->open();
    sliders()->settle();
}

} // namespace b2c
