#pragma once

#include "configurator/b2c/recap/tabs/RecapTabContent.h"

namespace b2c {

// A group's title and its items.
class AirRecapEquipmentGridItem : public MortiseSprite {
public:
    AirRecapEquipmentGridItem(int width, const AirStandardEquipmentGroupVo &group);
};

// The second tab: the standard equipment, as blocks in two columns of about one height.
class RecapEquipmentView : public RecapTabContent {
public:
    void update(const AirStandardEquipmentVo &equipment);
};

class RecapEquipmentMediator : public RecapTabContentMediator<RecapEquipmentView> {
    void build() override { m_view->update(m_model->manager().getStandardOptionsVo()); }
};

} // namespace b2c
