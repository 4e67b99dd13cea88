/*
 * Draws the framed price breakdown from top to bottom: a title, four rows of prices and taxes, a
 * rule, two financing rows and a footer band. m_y carries the position of the next piece from step
 * to step, so the pieces must be added in this order, and the frame comes last because its height
 * depends on them all.
 */
#include "configurator/b2c/recap/tabs/RecapNovataxView.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/recap/data/RecapTexts.h"

namespace b2c {

constexpr int MARGE_ITEM = -2, MARGE_SEPARATOR = 10, MARGE_CONTENT = 20, HEIGHT_FOOTER = 31;

RecapNovataxView::RecapNovataxView(const RecapNovataxVO &figures, int width)
    : m_width(width) {
    using Keys = B2CRecapBundleModel;
    using Styles = RecapCSSModel;
    m_y = bottomOf(addLine(*this, {MARGE_CONTENT, MARGE_CONTENT},
                           keySpan(Keys::NOVATAX_TITLE, Styles::TAB_RECAP_NOVATAX_TITLE))) +
          MARGE_SEPARATOR;
    for (const auto &[key, value] : {std::pair{Keys::NOVATAX_TAX1, figures.tax1},
                                     {Keys::NOVATAX_PRICE_WITHOUT_OPTIONS, figures.priceWithoutOptions},
                                     {Keys::NOVATAX_OPTIONS_PRICE, figures.optionsPrice},
                                     {Keys::NOVATAX_TAX2, figures.tax2}})
        addRow(keySpan(key, Styles::TAB_RECAP_NOVATAX_ITEM),
               plainSpan(value, Styles::TAB_RECAP_NOVATAX_ITEM));

    m_y =
        bottomOf(addRule(*this, QRectF(MARGE_CONTENT, m_y + MARGE_SEPARATOR, width - 2 * MARGE_CONTENT, 1))) +
        MARGE_SEPARATOR;
    for (const auto &[key, value] : {std::pair{Keys::NOVATAX_FINANCIAL1, figures.financialOfferParameters1},
                                     {Keys::NOVATAX_FINANCIAL2, figures.financialOfferParameters2}})
        addRow(keySpan(key, Styles::TAB_RECAP_CONTENT_TITLE),
               plainSpan(value, Styles::TAB_RECAP_NOVATAX_ITEM_FINANCIAL));
    addFooter();
    setCacheAsBitmap(true);
}

void RecapNovataxView::addRow(const QString &label, const QString &value) {
    // The figure starts at x 0 because its width is known only once the line exists. In a view 600
    // wide, a figure of 80 then moves to 500 and ends at the right margin.
    const auto figure = addLine(*this, {0, m_y}, value);
    figure->setX(m_width - MARGE_CONTENT - figure->width());
    // The label's bottom, not the figure's, sets where the next row begins; the negative margin
    // draws the rows 2 closer together.
    m_y = bottomOf(addLine(*this, {MARGE_CONTENT, m_y}, label)) + MARGE_ITEM;
}

void RecapNovataxView::addFooter() {
    const int top = toInt(m_y + MARGE_SEPARATOR), band = toInt(byDensity(HEIGHT_FOOTER));
    // Painted over one another in this order, the two inner areas leave a grey edge of 1 on all
    // sides. With top 200 and band 31, grey reaches down to 232, white ends at 200 and the band at
    // 231.
    for (const auto &[color, area] :
         {std::pair{AirColorConst::GREY_LIGHT, QRect(0, 0, m_width, top + band + 1)},
          {AirColorConst::WHITE, QRect(1, 1, m_width - 2, top - 1)},
          {AirColorConst::GREY_ULTRA_LIGHT, QRect(1, top, m_width - 2, band)}}) {
        graphics().beginFill(color);
        graphics().drawRect(area.x(), area.y(), area.width(), area.height());
    }

    const auto car = MortiseAssetsManager::getInstance().getAssetById(u"RecapCarPicto"_s);
    car->setX(MARGE_CONTENT);
    car->setY(top + half(band - car->height()));
    addChild(car);
    const auto title = addLine(
        *this, {rightOf(car) + 15, 0},
        keySpan(B2CRecapBundleModel::NOVATAX_FOOTER_TITLE, RecapCSSModel::TAB_RECAP_NOVATAX_FOOTER_TITLE));
    title->setY(top + half(band - title->height()));
}

} // namespace b2c
