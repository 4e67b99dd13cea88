#include "configurator/b2c/frame/B2CApplicationViewController.h"

#include "configurator/air/core/application/AirConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseFactory.h"

namespace b2c {

void B2CApplicationViewController::initialize() {
    AirApplicationViewController::initialize();
    m_panels = make<AirOffCanvasViewController>(offCanvasLayer(), topLayer(), applicationContainerLayer(),
                                                AirConfiguratorVarsSingleton::getInstance().scaleFactorAsset);
    m_help = make<B2CControllerHelpElementViews>(topLayer());

    auto &factory = MortiseFactory::getInstance();
    if (const auto timeline = factory.getImplementation<ITimelineModule>()) menuLayer()->addChild(timeline);
    m_footer = factory.getImplementation<IFooterModule>();
}

void B2CApplicationViewController::showOffCanvasLeft(const Ref<IDisplayObject> &content, double arrowPosition,
                                                     const Ref<MediatorMap> &mediatorMap, bool open) {
    m_panels->show(OffCanvas::Side::Left, content, arrowPosition, mediatorMap, open);
}

void B2CApplicationViewController::showOffCanvasRight(const Ref<IDisplayObject> &content,
                                                      double arrowPosition,
                                                      const Ref<MediatorMap> &mediatorMap, bool open) {
    m_panels->show(OffCanvas::Side::Right, content, arrowPosition, mediatorMap, open);
}

} // namespace b2c
