#include "configurator/air/multilang/AirMultiLangModel.h"

#include "configurator/air/core/events/AirApplicationEvents.h"

namespace air {

void AirMultiLangModel::parseData(const QList<AirMultiLangVo> &languages) {
    setAllLangs(languages);
    // Only for this once: a model that is opened later must not start with the picker.
    const AirModuleOrigin usualStart = m_browseModel->startModuleOrigin();
    m_browseModel->setupStartModule(AirModuleOrigin::MULTILANGUAGE);
    dispatch<AirApplicationEvent>(AirApplicationEvent::START_BROWSE_APPLICATION);
    m_browseModel->setupStartModule(usualStart);
}

void AirMultiLangModel::setCurrentLangBitmap(const Ref<Bitmap> &flag) {
    if (m_flag && m_flag != flag) MortiseSprite::disposeBitmap(m_flag);
    m_flag = flag;
}

} // namespace air
