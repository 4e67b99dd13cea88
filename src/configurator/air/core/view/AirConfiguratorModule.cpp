#include "configurator/air/core/view/AirConfiguratorModule.h"

namespace air {

void AirConfiguratorModule::setParentInjector(const Ref<Injector> &injector) {
    m_context = makeContext(injector);
}

void AirConfiguratorModule::moduleReady() {
    dispatch<ConfiguratorContextModuleEvent>(ConfiguratorContextModuleEvent::MODULE_READY);
}

void AirConfiguratorModule::dispose() {
    if (const auto context = std::exchange(m_context, nullptr)) context->dispose();
    AirConfiguratorView::dispose();
}

} // namespace air
