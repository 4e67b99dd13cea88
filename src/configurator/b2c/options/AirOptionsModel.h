#pragma once

#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/options/B2COptionsManager.h"

namespace b2c {

// What the header offers, and whose sheet is open.
class AirOptionsModel : public ConfiguratorActor {
public:
    static inline const QString navOptionsTabId = u"OPTIONS"_s;
    static inline const QString navAccessoriesTabId = u"ACCESSORIES"_s;
    static inline const QString navPacksTabId = u"PACKS"_s;

    QList<HeaderNavigationVO> headerTabBarData() const; // those that hold anything
    QList<HeaderNavigationVO> subNavigation(const QString &tabId) const;
    int getNumOptionsForCategory(const QString &category, bool filter = true) const;
    QString warningMessage() const; // for a category with nothing to show

    enum class Sheet { None, Loading, Shown };
    Sheet sheet = Sheet::None;
    OpenTargets openBefore; // it was asked for
    Weak<AirPopInVO> sheetPopIn;
    Ref<DOption> criterionOption;                 // whose sheet it is
    Ref<DMultimediaSheet> currentMultimediaSheet; // none when the server has none

private:
    Inject<B2COptionsManager> m_manager;
    Inject<AirConfigXmlManager> m_config;
};

} // namespace b2c
