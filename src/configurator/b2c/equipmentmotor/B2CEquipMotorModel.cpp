/*
 * Brings together what the level chooser and the motor chooser share: one price request, the
 * filter boxes and the help bubbles. Each chooser hands in its codes, and the request leaves with
 * the call that completes the pair. Filter boxes are worked out anew at each call from the current
 * selections, while the bubbles are made in init() and handed over as one list.
 */
#include "configurator/b2c/equipmentmotor/B2CEquipMotorModel.h"

#include "configurator/b2c/equipmentmotor/EquipMotorEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

void B2CEquipMotorModel::mapEquipmentsCriteriaBeforeGetPrices(const List<QString> &codes) {
    m_equipmentCodes = codes;
    requestPrices();
}

void B2CEquipMotorModel::mapMotorsCriteriaBeforeGetPrices(const List<QString> &codes) {
    m_motorCodes = codes;
    requestPrices();
}

// Each chooser asks when its list has changed, the open one once it has closed.
void B2CEquipMotorModel::requestPrices() {
    // The first chooser to report stops here; the second one's call sends the request for both.
    if (!m_equipmentCodes || !m_motorCodes) return;
    if (equipmentModel().manager().pricesReady() && motorModel().manager().pricesReady()) return;
    // Appending to the member itself would make the motors pile up: with 3 levels and 5 motors, a
    // second request would carry 13 codes instead of 8.
    const auto codes = m_equipmentCodes.copy();
    codes.addAll(m_motorCodes);
    dispatch<B2CEquipMotorGetVCDPricesEvent>(B2CEquipMotorGetVCDPricesEvent::GET_VCD_PRICE_EVENT,
                                             configuration(), codes);
}

QList<AirCheckBoxGroupVO> B2CEquipMotorModel::getFilterGroupsData() const {
    QList<AirCheckBoxGroupVO> groups;
    for (const auto &filters : equipmentModel().manager().filters()) {
        AirCheckBoxGroupVO group;
        group.id = filters->code;
        for (const auto &filter : filters->criteria) {
            if (filter->name.isEmpty()) continue;
            const DState state = m_selections->stateOf(*filter);
            // An implied filter is ticked but locked, a chosen one ticked and free, and one in
            // another state unticked and free.
            const bool implied = state == DState::IMPLIED;
            group.checkBoxes << make<AirCheckBoxVO>(filter->code, filter->name,
                                                    B2CEquipMotorCSSModel::FILTER_LABEL,
                                                    implied || state == DState::CHOSEN, !implied);
        }
        // A group whose filters are all nameless would be an empty block, so it is dropped.
        if (!group.checkBoxes.isEmpty()) groups << group;
    }
    return groups;
}

Ref<B2CHelpVO> B2CEquipMotorHelpModel::addHelp(const QString &id, const QString &textKey) {
    const auto help = make<B2CHelpVO>();
    help->id = id;
    help->title = ConfiguratorBundleUtil::getString(textKey);
    help->width = byWidth(300);
    // Tested before the help joins the list, so a bubble without a text of its own is never sent
    // out.
    if (ConfiguratorBundleUtil::isDefaultValue(help->title)) return {};
    m_helps.push_back(help);
    return help;
}

void B2CEquipMotorHelpModel::init() {
    if (const auto help = addHelp(TIMELINE, B2CEquipMotorBundleModel::HELP_TIMELINE)) {
        // Between the banner and the timeline's tab; a phone has no room there, but beside it.
        const double width = MortiseAssetsManager::getInstance().stageWidth();
        help->position = DeviceProfile::current().isPhone ? QPointF(width - 76, byHeight(145))
                                                          : QPointF(width - 60, byHeight(122));
        help->orientation = HelpOrientation::LEFT_BOTTOM;
    }
    if (const auto help = addHelp(VALIDATE_BUTTON, B2CEquipMotorBundleModel::HELP_VALIDATE)) {
        help->arrowVisible = false; // it stands in for the button
        help->enabled = false;      // until the car is known
        help->width = byWidth(440); // on one line
        help->orientation = HelpOrientation::LEFT_TOP;
    }
    // Sent last: the list shares its entries with the code above, which sets their places after
    // adding them.
    dispatchToModules<AirHelpEvent>(AirHelpEvent::INIT, m_helps, AirColorConst::BLACK);
}

} // namespace b2c
