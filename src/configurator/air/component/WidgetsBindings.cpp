/*
 * Fills the shared MortiseFactory with the widget class for each component interface it lists. It
 * is a free function without state: the result lives in the factory singleton, so the pairs have
 * to be registered before anything asks that factory for one of these interfaces. The pairs repeat
 * those of AirComponentFactorySignature, except that the tab container with its parts and the
 * vendor's list item are left to that class.
 */
#include "configurator/air/component/WidgetsBindings.h"

#include "configurator/air/component/bar/AirHorizontalButtonBar.h"
#include "configurator/air/component/bar/AirTooltipList.h"
#include "configurator/air/component/buttons/AirButtonClose.h"
#include "configurator/air/component/buttons/AirButtonIcon.h"
#include "configurator/air/component/buttons/AirTechMentionButton.h"
#include "configurator/air/component/expand/AirExpandContainerBanner.h"
#include "configurator/air/component/form/AirDesktopTextInput.h"
#include "configurator/air/component/form/AirLabel.h"
#include "configurator/air/component/form/AirTextInput.h"
#include "configurator/air/component/list/AirVerticalList.h"
#include "configurator/air/component/price/AirFooterPrice.h"
#include "configurator/air/component/price/AirPromotionBlocPrice.h"
#include "configurator/air/component/scroll/AirConfiguratorScroll.h"
#include "configurator/air/component/scroll/AirScrollX.h"
#include "configurator/air/component/tabs/AirTabContainer.h"
#include "configurator/air/component/vendor/AirListItemVendor.h"

namespace air {

void bindWidgets() {
    auto &factory = MortiseFactory::getInstance();
    factory.setClass<IAirScrollable, AirConfiguratorScrollable>();
    factory.setClass<IAirTouchScrollBar, AirConfiguratorTouchScrollBar>();
    factory.setClass<IAirScroll, AirConfiguratorScroll>();
    factory.setClass<IAirScrollX, AirScrollX>();
    factory.setClass<IAirVerticalList, AirVerticalList>();
    factory.setClass<IAirButtonText, AirButtonText>();
    factory.setClass<IAirButtonClose, AirButtonClose>();
    factory.setClass<IAirButtonIcon, AirButtonIcon>();
    factory.setClass<IAirTechMentionButton, AirTechMentionButton>();
    factory.setClass<IAirExpandContainerBanner, AirExpandContainerBanner>();
    factory.setClass<IAirFooterPrice, AirFooterPrice>();
    factory.setClass<IFinancementBlock, FinancementBlock>();
    factory.setClass<IAirPromotionBlocPrice, AirPromotionBlocPrice>();
    factory.setClass<IAirPromoTagLabel, AirPromoTagLabel>();
    factory.setClass<IAirLabel, AirLabel>();
    // Only the text widgets differ by device. Both branches bind the same two interfaces, so
    // callers find an input and an area on either kind; a further interface added to one branch
    // needs its counterpart in the other.
    if (DeviceProfile::current().isDesktop()) {
        factory.setClass<IAirTextInput, AirDesktopTextInput>();
        factory.setClass<IAirTextArea, AirDesktopTextArea>();
    } else {
        factory.setClass<IAirTextInput, AirTextInput>();
        factory.setClass<IAirTextArea, AirTextArea>();
    }
    factory.setClass<IAirTooltipList, AirTooltipList>();
    factory.setClass<IAirHorizontalButtonBar, AirHorizontalButtonBar>();
    // Of the tab widgets only this button is bound here.
    factory.setClass<IAirTabBarCustomButton, AirTabBarCustomButton>();
}

} // namespace air
