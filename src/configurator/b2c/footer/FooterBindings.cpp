#include "configurator/b2c/footer/FooterBindings.h"

#include "configurator/b2c/footer/B2CFooterModule.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/b2c/footer/StepFrame.h"

namespace b2c {

void bindFooter(Context &root) {
    MortiseFactory::getInstance().setClass<IFooterModule, B2CFooterModule>();
    root.injector().mapSingleton<FooterPriceDataModel>();
    root.injector().mapSingleton<StepFrame>();
}

} // namespace b2c
