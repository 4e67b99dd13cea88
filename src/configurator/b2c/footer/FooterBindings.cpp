#include "configurator/b2c/footer/FooterBindings.h"

#include "configurator/b2c/footer/FooterPriceDataModel.h"

namespace b2c {

void bindFooter(Context &root) { root.injector().mapSingleton<FooterPriceDataModel>(); }

} // namespace b2c
