/*
 * Draws two rows, one above the other, and places a label and a boxed value in each. Everything is
 * laid out in the constructor from fixed measures; the texts are centred by their own height.
 */
#include "configurator/b2c/apppopins/B2CPopinAppInfoView.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace b2c {

constexpr int LABEL_WIDTH = 180, BOX_WIDTH = 230, BOX_HEIGHT = 50, MARGIN = 10;
constexpr QRgb BORDER_COLOR = 0xD9D9D9;

B2CPopinAppInfoView::B2CPopinAppInfoView(const PopinAppInfoVO &infos) {
    addRow(0, infos.versionLabel, infos.versionData);
    // The second row starts at 50 + 10 = 60.
    addRow(BOX_HEIGHT + MARGIN, infos.languageLabel, infos.languageData);
}

void B2CPopinAppInfoView::addRow(int top, const AirConfiguratorTextVO &label,
                                 const AirConfiguratorTextVO &value) {
    // The border is a filled rectangle with a white one over it, smaller by 1 on each side.
    graphics().beginFill(BORDER_COLOR);
    graphics().drawRect(LABEL_WIDTH, top, BOX_WIDTH, BOX_HEIGHT);
    graphics().beginFill(AirColorConst::WHITE);
    graphics().drawRect(LABEL_WIDTH + 1, top + 1, BOX_WIDTH - 2, BOX_HEIGHT - 2);
    addText(label, 0, top);
    addText(value, LABEL_WIDTH + MARGIN, top);
}

void B2CPopinAppInfoView::addText(const AirConfiguratorTextVO &text, int left, int rowTop) {
    const auto view = make<AirConfiguratorText>();
    showText(view, text);
    view->setX(left);
    // The height is known only once the text has been set, so showText comes first.
    view->setY(rowTop + half(BOX_HEIGHT - view->height()));
    addChild(view);
}

} // namespace b2c
