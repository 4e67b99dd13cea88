/*
 * Lays the equipment groups out as blocks in two columns, with rules between the blocks and
 * between the columns. The running height of each column decides where the next block goes, so the
 * order of the groups shapes the result.
 */
#include "configurator/b2c/recap/tabs/RecapEquipmentView.h"

#include "configurator/b2c/recap/data/RecapTexts.h"

namespace b2c {

constexpr int GAP = 20, TITLE_GAP = 15, LINE_GAP = 4;

AirRecapEquipmentGridItem::AirRecapEquipmentGridItem(int width, const AirStandardEquipmentGroupVo &group) {
    const auto add = [&](double y, const QString &text, const QString &style) {
        return bottomOf(addParagraph(*this, {0, y}, width, plainSpan(text, style), AirColorConst::GREY_DARK));
    };
    double y = add(0, group.title, u"standardEquipmentGroupTitle"_s) + TITLE_GAP;
    for (const QString &item : group.items) y = add(y, item, u"standardEquipmentGroupValue"_s) + LINE_GAP;
    setCacheAsBitmap(true);
}

void RecapEquipmentView::update(const AirStandardEquipmentVo &equipment) {
    const int columnWidth = (m_width - GAP) / 2;
    // Both heights include the GAP after each block. Blocks of 100, 40, 50 and 30 go left, right,
    // right, left: the right column stands at 60, then at 130, which exceeds the left one's 120.
    int heights[2] = {0, 0};
    int column = 0;
    for (const auto &group : equipment.groups) {
        const auto block = addChild(make<AirRecapEquipmentGridItem>(columnWidth - GAP / 2, group));
        block->setX(column * (columnWidth + GAP));
        block->setY(heights[column]);
        if (heights[column] > 0) addRule(*this, QRectF(block->x(), block->y() - GAP / 2.0, columnWidth, 1));
        heights[column] += toInt(block->height()) + GAP;
        // The left column takes the next block only when the right one has just outgrown it.
        column = column == 1 && heights[1] > heights[0] ? 0 : 1;
    }
    // With a single group the right column stays empty and gets no dividing rule.
    if (heights[1] > 0) addRule(*this, QRectF(columnWidth + GAP / 2.0, 0, 1, heights[1]));
}

} // namespace b2c
