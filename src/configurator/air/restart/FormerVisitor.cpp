/*
 * Clears a departed visitor's configuration, criteria and settings, but not before the home screen
 * is at rest. hasLeft() only marks the departure; each finished module animation then tries the
 * clearing, which drops the mark. A newly loaded configuration drops it as well, without clearing
 * the car.
 */
#include "configurator/air/restart/FormerVisitor.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

void FormerVisitor::created() {
    moduleBus()->addEventListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                  Handler{this, &FormerVisitor::forgetOnHome});
    moduleBus()->addEventListener(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
                                  Handler{this, &FormerVisitor::forgetChoices}); // a link has been faster
}

void FormerVisitor::hasLeft() {
    m_hasLeft = true;
    m_state->originUri.clear(); // at once: a link that wakes the application brings the next one's
}

void FormerVisitor::forgetOnHome() {
    const bool isHome = m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_HOME;
    // If one condition fails the mark stays, and the next finished animation tries again.
    if (!m_hasLeft || !isHome || m_browseModel->isChangingModule()) return;
    m_coreModel->forgetConfiguration();
    m_criteria->startAnew(false);
    auto &settings = ConfiguratorVarsSingleton::getInstance();
    settings.modelKey.clear();
    settings.modelColor = AirColorConst::YELLOW; // the house's own, until a model is chosen
    forgetChoices();
    // Sent last, so that listeners find isForgotten() true.
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::VISITOR_FORGOTTEN);
}

void FormerVisitor::renewHome() {
    forgetOnHome();
    // A mark that is still set means that home is not ready, so nothing is renewed.
    if (!m_hasLeft) m_browseModel->renewModule(AirModuleOrigin::B2C_HOME);
}

void FormerVisitor::forgetChoices() {
    // The exchange makes this happen once per departure; without one, popInActivated stays
    // untouched.
    if (std::exchange(m_hasLeft, false)) m_finance->popInActivated = true;
}

} // namespace air
