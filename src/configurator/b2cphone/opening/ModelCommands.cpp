/*
 * Takes a chosen model from the range to the first step of its configuration, and puts the
 * settings back when the opening fails. The commands hold no state of their own: they pass the
 * model on through modelKey in the settings singleton and call the next one by an event.
 * LOAD_MODEL_CONFIGURATION leads to GET_INIT_CONFIG, which reads that key, so the key has to be
 * written before the first of them is sent. When the server has opened the model,
 * START_MODEL_CONFIGURATION picks the first screen.
 */
#include "configurator/b2cphone/opening/ModelCommands.h"

#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ColorsHelper.h"

namespace b2cphone {

constexpr QRgb NO_COLOR = 0xCCCCCC;

// Two singletons hold the colour. Setting it through here keeps them equal, with white replaced in
// both.
void takeModelColor(QRgb color) {
    if (color == AirColorConst::WHITE) color = NO_COLOR; // on white it would mark nothing
    AirConfiguratorVarsSingleton::getInstance().setBackgroundColorUniverse(color);
    ConfiguratorVarsSingleton::getInstance().modelColor = color;
}

void takeModel(const QString &modelKey, const AirCarChooserModel &range) {
    ConfiguratorVarsSingleton::getInstance().modelKey = modelKey;
    const QString color = range.getColorByModelKey(modelKey);
    // An empty colour is caught before the conversion and becomes the grey of NO_COLOR.
    takeModelColor(color.isEmpty() ? NO_COLOR : ColorsHelper::stringToUInt(color));
}

void ParseFamiliesDataCommand::execute() {
    m_range->setFamilies(m_event->familiesToParse);
    m_range->setAllModels();
}

void AirParseModelsDataCommand::execute() {
    if (m_range->currentsModelsAvailable())
        return dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::CAR_MODELS_CHOOSER));
    const auto model = m_range->getCurrentModels().first();
    // Without a model the command ends here: the settings keep their key and no opening is asked
    // for.
    if (!model) return;
    ConfiguratorVarsSingleton::getInstance().modelKey = model->modelKey;
    if (!model->hexaColor.isEmpty()) takeModelColor(ColorsHelper::stringToUInt(model->hexaColor));
    dispatch<AirApplicationEvent>(AirApplicationEvent::LOAD_MODEL_CONFIGURATION);
}

void AirLoadModelConfigurationCommand::execute() {
    // A linked model arrives under the same event type, but its configuration is already there.
    // Going on would clear the link and ask the server for an initial configuration in its place.
    if (m_event.ref().is<LinkedModelEvent>()) return;
    m_stateModel->uriToDisplay.clear();
    if (m_browseModel->currentModuleOrigin()) dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    dispatch<GetInitConfigEvent>(GetInitConfigEvent::GET_INIT_CONFIG);
}

void GetInitConfigCommand::execute() {
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    const bool tooOld = settings.obsolescence == u"2";
    // With obsolescence "2" even a filled criteriaUri is passed over, and the model opens by its
    // key alone.
    if (!settings.criteriaUri.isEmpty() && !tooOld)
        m_delegate->initConfigurationWithUri(settings.modelKey, settings.criteriaUri);
    else
        m_delegate->initConfiguration(settings.modelKey);
}

void AirInitConfigCompleteCommand::execute() {
    m_history->resetHistory();
    const bool isAlone = !AirConfiguratorVarsSingleton::getInstance().standaloneModule.isEmpty();
    // The history is reset in every case, but only a model opened by its key, outside standalone
    // mode, goes on to the first step.
    if (m_event->isFromUri || isAlone) return;
    m_browseModel->giveUpAwaitedModule(); // it waits for data of the car before
    dispatch<AirApplicationEvent>(AirApplicationEvent::START_MODEL_CONFIGURATION);
}

void RestoreModelCommand::execute() {
    // The core model still holds the former configuration, so key and colour are taken from it.
    // Without one the key is emptied.
    if (const auto &configuration = m_coreModel->currentConfiguration)
        return takeModel(configuration->modelKey, *m_range);
    ConfiguratorVarsSingleton::getInstance().modelKey.clear();
    takeModelColor(AirColorConst::YELLOW);
}

void GiveUpOpeningCommand::execute() {
    m_delegate->giveUpOpening();
    // A link outlasts the start and a restart: they open it at their end.
    const AirModuleOrigin screen = m_browseModel->currentModuleOrigin();
    // Any one of these keeps the link. After the start, on an ordinary screen, ASK_TO_SAVE clears
    // uriToDisplay, while AUTO_SAVE on that same screen leaves it.
    const bool isStarting = m_stateModel->isStarting || !screen ||
                            screen == AirModuleOrigin::B2C_INIT_SETTINGS ||
                            m_event->type() == LeaveConfigurationEvent::AUTO_SAVE;
    if (!isStarting) m_stateModel->uriToDisplay.clear();
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

void B2CStartModelConfigurationCommand::execute() {
    using Heading = AirHeadingConst;
    const auto isOn = [this](const QString &heading) { return m_config->isHeadingActiveById(heading); };
    const bool hasTab = isOn(Heading::PRODUCT_PLAN_PRESENTATION_TAB) ||
                        isOn(Heading::PRODUCT_PLAN_GALLERY_TAB) || isOn(Heading::PRODUCT_PLAN_TECH_TAB);
    if (isOn(Heading::PRODUCT_PLAN) && hasTab)
        dispatch<ProductPlanDatasEvent>(ProductPlanDatasEvent::GET_DATAS);
    else
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::EQUIPMENTS_MOTORS));
}

} // namespace b2cphone
