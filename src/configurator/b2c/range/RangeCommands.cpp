/*
 * Holds the steps behind the range screen: waiting for the families, building the screen, and
 * acting on what is tapped. The screen is built only when the families are there, either at once
 * or after a request. Choosing a model writes the new key and colour into the shared settings
 * before the configuration is asked for.
 */
#include "configurator/b2c/range/RangeCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/browse/StepFailedEvent.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VendorsEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/range/B2CCarChooserView.h"
#include "configurator/b2cphone/opening/ModelCommands.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

// A fault matters only when there are no families to show; if some are there, the step goes on.
class NoFamiliesCommand : public Command {
    Inject<AirCarChooserModel> m_range;

public:
    void execute() override {
        if (!m_range->getAllFamilies()) dispatchToModules<StepFailedEvent>();
    }
};

} // namespace

// Both answers are mapped before the request is made, so that even an immediate one is heard. The
// startup is mapped once, so families parsed again later do not build a second screen.
void AwaitFamiliesCommand::execute() {
    if (m_range->getAllFamilies()) return m_commands->execute<B2CCarChooserStartupCommand>();
    m_commands->map<ParseFamiliesDataEvent, B2CCarChooserStartupCommand>(
        ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST, Times::Once);
    m_commands->map<GetFamiliesModelEvent, NoFamiliesCommand>(GetFamiliesModelEvent::FAULT);
    m_commands->execute<GetFamiliesModelCommand>();
}

// The tiles must exist before the view is added, as its mediator reads them on registration.
// Loading starts last, because with no tiles it reports completion at once and the mediator must
// already be listening.
void B2CCarChooserStartupCommand::execute() {
    m_model->parselModels();
    dispatchToModules<AirLayerEvent>(AirLayerEvent::HIDE_INTERFACE);
    B2CBackgroundUtil::addGenericBackground(m_module.ref());
    m_module->addChild(make<B2CCarChooserView>());
    m_model->startLoadImagesPart1();
}

void SelectModelCommand::execute() {
    auto &settings = ConfiguratorVarsSingleton::getInstance();
    m_state->uriToDisplay.clear();
    // Compares with the previous key, so it must come before the key is overwritten. Choosing the
    // same model again sends no change of visual.
    if (settings.modelKey != m_event->key)
        dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::CHANGE_VISUAL);
    takeModelColor(m_event->color);
    settings.modelKey = m_event->key;
    m_range->setCurrentModelsByKey(m_event->key, m_event->label);
    // Last, so that whoever loads the configuration finds the new key, colour and current models
    // in place.
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::LOAD_MODEL_CONFIGURATION);
}

void B2CCarChooserOpenLegalsCommand::execute() {
    const auto popIn = AirPopInHelper::createPopInMessageVo(
        ConfiguratorBundleUtil::getString(u"nexil.b2c.range.legal.mention.popin.title"_s),
        ConfiguratorBundleUtil::getString(u"nexil.b2c.range.legal.mention.popin.description"_s));
    popIn->width = byWidth(800);
    popIn->height = byHeight(500);
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
    dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                         AirAnalyticsPages::RANGE_LEGAL_MENTIONS);
}

void AirCarFamiliesOpenSettingsCommand::execute() {
    dispatchToModules<AirVendorsModuleEvent>(AirVendorsModuleEvent::OPEN_VENDORS_MODULE);
}

} // namespace b2c
