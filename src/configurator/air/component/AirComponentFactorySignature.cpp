/*
 * Pairs component interfaces with the widget classes that stand behind them, so that code asking
 * for an interface need not name the widget. The work is one pass through build(), which hands the
 * pairs to m_factory one after another. Only text entry depends on the device: a desktop gets
 * classes of its own. bindWidgets registers many of the same pairs with MortiseFactory, so a
 * widget swapped here keeps its former class there until both lists are edited.
 */
#include "configurator/air/component/AirComponentFactorySignature.h"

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
#include "configurator/air/component/price/AirPromotion.h"
#include "configurator/air/component/scroll/AirConfiguratorScroll.h"
#include "configurator/air/component/scroll/AirScrollX.h"
#include "configurator/air/component/tabs/AirTabContainer.h"
#include "configurator/air/component/vendor/AirListItemVendor.h"

namespace air {

void AirComponentFactorySignature::build() {
    m_factory.setClass<IAirScrollable, AirConfiguratorScrollable>();
    m_factory.setClass<IAirTouchScrollBar, AirConfiguratorTouchScrollBar>();
    m_factory.setClass<IAirScroll, AirConfiguratorScroll>();
    m_factory.setClass<IAirScrollX, AirScrollX>();
    m_factory.setClass<IAirVerticalList, AirVerticalList>();
    m_factory.setClass<IAirButtonText, AirButtonText>();
    m_factory.setClass<IAirButtonClose, AirButtonClose>();
    m_factory.setClass<IAirButtonIcon, AirButtonIcon>();
    m_factory.setClass<IAirTechMentionButton, AirTechMentionButton>();
    m_factory.setClass<IAirExpandContainerBanner, AirExpandContainerBanner>();
    m_factory.setClass<IAirFooterPrice, AirFooterPrice>();
    m_factory.setClass<IFinancementBlock, FinancementBlock>();
    m_factory.setClass<IAirPromotionBlocPrice, AirPromotionBlocPrice>();
    m_factory.setClass<IAirPromoTagLabel, AirPromoTagLabel>();
    m_factory.setClass<IAirLabel, AirLabel>();
    // One test decides both text widgets, so input and area come from the same family. The device
    // is asked while build() runs, and the pairs stay as registered then.
    if (DeviceProfile::current().isDesktop()) {
        m_factory.setClass<IAirTextInput, AirDesktopTextInput>();
        m_factory.setClass<IAirTextArea, AirDesktopTextArea>();
    } else {
        m_factory.setClass<IAirTextInput, AirTextInput>();
        m_factory.setClass<IAirTextArea, AirTextArea>();
    }
    m_factory.setClass<IAirTooltipList, AirTooltipList>();
    m_factory.setClass<IAirHorizontalButtonBar, AirHorizontalButtonBar>();
    // Container, content, transition and properties have an interface each, so one can be replaced
    // while the others stay. bindWidgets has no pair for these four, nor for IAirListItemVendor.
    m_factory.setClass<IAirTabContainer, AirTabContainer>();
    m_factory.setClass<IAirTabContent, AirTabAbstractContent>();
    m_factory.setClass<IAirTabContainerTransition, AirTabContainerTransition>();
    m_factory.setClass<IAirTabContainerProperties, AirTabContainerProperties>();
    m_factory.setClass<IAirTabBarCustomButton, AirTabBarCustomButton>();
    m_factory.setClass<IAirListItemVendor, AirListItemVendor>();
}

} // namespace air
