/*
 * Gives a screen its tab container, built once and then kept by the view. On registration the
 * mediator collects properties, transition, tabs and custom button from its subclass and hands
 * them to the view, which configures and builds the container, fills it and puts it in place. The
 * container's sizes then go out in an event, from which the model can be told what the contents
 * have to fit.
 */
#include "configurator/air/component/tabs/AirAbstractTabsView.h"

#include "configurator/air/core/model/Contrast.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

// A new object at each call: what is changed in one does not show in another, so whoever shares
// the properties must pass the same reference on.
Ref<AirTabContainerProperties> AirAbstractTabsModel::getTabContainerProperties() {
    const auto properties = make<AirTabContainerProperties>();
    properties->width = MortiseAssetsManager::getInstance().stageWidth();
    properties->tabBarProperties.buttonLabelSelectedColor =
        Contrast::ofText(ConfiguratorVarsSingleton::getInstance().modelColor);
    return properties;
}

void AirAbstractTabsModel::setTabContainerValues(double tabsWidth, double openMinHeight) {
    m_tabsWidth = tabsWidth;
    m_openMinHeight = openMinHeight;
}

// configure() comes before build(), which reads the properties. They may be null: the container
// then makes its own defaults, while the view keeps the null and layout() falls back to 0.
void AirAbstractTabsView::addTabContainer(const Ref<AirTabContainer> &container,
                                          const Ref<AirTabContainerProperties> &properties,
                                          const Ref<AirTabContainerTransition> &transition) {
    m_tabContainer = container;
    m_properties = properties;
    m_transition = transition;
    addChild(container);
    container->configure(properties, transition);
    container->build();
}

void AirAbstractTabsView::setupTabContainer(const QList<AirTabButtonVo> &tabs,
                                            const Ref<IAirButton> &customButton) {
    m_tabContainer->addTabs(tabs, customButton);
    layout();
}

void AirAbstractTabsView::layout() { m_tabContainer->setStartY(m_properties ? m_properties->startY : 0); }

void AirAbstractTabsView::selectTab(const QString &id, double seconds, double delay,
                                    const Callback<> &callback) {
    m_tabContainer->selectTabById(id, seconds, delay, callback);
}

void AirAbstractTabsView::dispose() {
    AirConfiguratorView::dispose();
    m_tabContainer = nullptr;
}

Ref<AirTabContainer> AirAbstractTabsMediator::getTabContainerImplementation() {
    return make<AirTabContainer>();
}

// The container is made first, so that the listeners mapped by the base call can already use it.
void AirAbstractTabsMediator::onRegister() {
    AirAbstractTabsView &view = tabsView();
    if (!view.tabContainer()) { // a view that comes back to the stage has its own
        const auto properties = getProperties();
        view.addTabContainer(getTabContainerImplementation(), properties, getTransition());
        view.setupTabContainer(getTabs(), getCustomButton());
    }
    // READY has to follow this call, or a listener mapped in it would miss the event. A returning
    // view sends it again, with its old container's present sizes.
    MortiseSignalModuleMediator::onRegister();
    if (const auto container = view.tabContainer())
        dispatch<AirTabContainerEvent>(AirTabContainerEvent::READY, container->getTabsWidth(),
                                       container->openMinHeight());
}

} // namespace air
