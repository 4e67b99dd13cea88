#include "configurator/air/core/model/AirConfiguratorCoreModel.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "mortise/core/display/MortiseSprite.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace air {

void AirConfiguratorCoreModel::setInitConfiguration(const Ref<DConfiguratorInfos> &infos) {
    setDecorEnabled(false);
    m_lastEquipment = m_lastMotor = QString();
    ConfiguratorCoreModel::setInitConfiguration(infos);
    const MenuItem electric = MenuItem::SERVICES_ELVO; // it may come as a plain text
    if (infos->menuItems.contains(electric) || infos->menuItems.contains(electric.name()))
        infos->modelInfos->elvoMaintenance = true;
}

void AirConfiguratorCoreModel::setDecorEnabled(bool enabled, bool dispatch) {
    ConfiguratorCoreModel::setDecorEnabled(enabled);
    // Sent after the base has changed, so listeners find the new state.
    if (dispatch) dispatchToModules<AirSwapVisualizationEvent>(AirSwapVisualizationEvent::DECOR_CHANGED);
}

void AirConfiguratorCoreModel::resetVisualizationPosition() {
    externalVisualizationCursorPosition = firstBookmarkIndex;
    m_equipmentMotorChanged = false;
}

// Also a car that has neither yet is new once.
void AirConfiguratorCoreModel::validCurrentEquipmentMotor() {
    // A missing level or motor takes the last known code and so counts as unchanged.
    const QString equipment =
        currentCart->equipmentLevel ? currentCart->equipmentLevel->code : m_lastEquipment;
    const QString motor = currentCart->motor ? currentCart->motor->code : m_lastMotor;
    m_equipmentMotorChanged =
        m_lastEquipment.isNull() || equipment != m_lastEquipment || motor != m_lastMotor;
    // Null means that no check was made yet. A car without a level stores an empty text instead,
    // so its first check gives true and the second false.
    m_lastEquipment = equipment.isNull() ? u""_s : equipment;
    m_lastMotor = motor;
}

void AirConfiguratorCoreModel::disposeEquipmentImage() {
    // The field is emptied first, so nobody finds a disposed picture in it.
    MortiseSprite::disposeBitmap(std::exchange(currentEquipmentMotorImage, nullptr));
}

Ref<BitmapData> AirConfiguratorCoreModel::getCarDefaultBitmapDataClone() const {
    return m_carDefault ? m_carDefault->clone() : nullptr;
}

Ref<BitmapData> AirConfiguratorCoreModel::getFallbackDefaultBmd() {
    if (!m_vignette) m_vignette = MortiseAssetsManager::getInstance().getBitmapDataById(u"DefaultVignette"_s);
    return m_vignette ? m_vignette->clone() : nullptr;
}

} // namespace air
