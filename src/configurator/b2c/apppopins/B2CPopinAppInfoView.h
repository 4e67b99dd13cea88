#pragma once

#include "configurator/b2c/apppopins/AppInfoModel.h"
#include "mortise/core/display/MortiseSprite.h"

namespace b2c {

// Two rows inside a pop-in, each a label and its value in a box.
class B2CPopinAppInfoView : public MortiseSprite {
public:
    explicit B2CPopinAppInfoView(const PopinAppInfoVO &infos);

private:
    void addRow(int top, const AirConfiguratorTextVO &label, const AirConfiguratorTextVO &value);
    void addText(const AirConfiguratorTextVO &text, int left, int rowTop);
};

} // namespace b2c
