#include "configurator/b2cphone/opening/LinkCommands.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/settings/AirConfigValues.h"
#include "configurator/b2cphone/opening/ModelCommands.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ColorsHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2cphone {

namespace {

// They wait for the link with nothing else on the screen.
bool isWaitedFor(const QString &action) {
    using Lead = AirLeadsConst;
    static const QStringList actions{Lead::TRY,
                                     Lead::BROCHURE_PAPER,
                                     Lead::BROCHURE_MODEL,
                                     Lead::BROCHURE_PERSO,
                                     Lead::SHARE_FACEBOOK,
                                     Lead::SHARE_TWITTER,
                                     Lead::SHARE_PHOTO,
                                     Lead::SHARE_EMAIL,
                                     Lead::GARAGE,
                                     Lead::SHARE_NETWORK};
    return actions.contains(action);
}

void restSwitches(IAirApplicationStateModel &model) {
    model.displayPopinConfigInfoURI = model.setupConfigFromURI = model.browseToFirstScreenURIFault = true;
}

} // namespace

void AppGetSharedURICommand::execute() {
    if (isWaitedFor(m_event->actionTypeOnResult)) {
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    }
    if (m_cache->isWaitingUriShared) return;
    if (m_cache->request(*m_coreModel))
        return dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::RESULT_URI_CONFIGURATION,
                                                        m_cache->dSharedConfigurationUri,
                                                        m_event->actionTypeOnResult, m_event->eventOnResult);
    m_cache->isWaitingUriShared = true;
    m_delegate->getSharedURI(m_coreModel->currentConfiguration, m_event->actionTypeOnResult,
                             m_event->eventOnResult);
}

void AppGetSharedURIResultCommand::execute() {
    m_cache->keep(m_event->dSharedConfigurationUri);
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

void AppResultGetConfFromUriCommand::execute() {
    if (m_stateModel->setupConfigFromURI) {
        m_history->resetHistory();
        takeConfiguration();
    }
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);

    const EnumObsolescence age = m_event->dConfiguratorInfos->obsolescence;
    const int level = age == EnumObsolescence::OBSOLESCENCE_TYPE_1   ? 1
                      : age == EnumObsolescence::OBSOLESCENCE_TYPE_2 ? 2
                      : age == EnumObsolescence::OBSOLESCENCE_TYPE_3 ? 3
                      : age == EnumObsolescence::OBSOLESCENCE_TYPE_4 ? 4
                                                                     : 0;
    if (level > 0 && m_stateModel->displayPopinConfigInfoURI)
        displayPopin(u"nexil.bc2.obsolescence%1.description"_s.arg(level));
    if (level <= 2) {
        if (m_stateModel->setupConfigFromURI) setupConfig();
    } else {
        m_stateModel->uriToDisplay.clear();
        if (m_stateModel->browseToFirstScreenURIFault)
            dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
    }
    restSwitches(*m_stateModel);
}

void AppResultGetConfFromUriCommand::takeConfiguration() {
    const auto &infos = m_event->dConfiguratorInfos;
    if (!InitConfigurationUtil::isUpToDate(*infos)) return;
    auto &settings = ConfiguratorVarsSingleton::getInstance();
    settings.modelKey = infos->vcd->leadParameters->modelKey;
    InitConfigurationUtil::setConfiguration(infos, *m_coreModel, settings.modelKey);
    settings.modelColor = getColorFromModelKey(settings.modelKey);
    dispatchToModules<ConfiguratorApiServiceImplEvent>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, true);
}

void AppResultGetConfFromUriCommand::setupConfig() {
    AirConfiguratorCoreModel::of(*m_coreModel).disposeEquipmentImage();
    m_cache->reset();
    dispatchToModules<ProductPlanDatasEvent>(ProductPlanDatasEvent::PARSE_DATAS_COMPLETE);
    dispatchToModules<FooterPriceModuleEvent>(FooterPriceModuleEvent::RESET_FOOTER_FINANCE_PRICE);
    takeModelColor(ConfiguratorVarsSingleton::getInstance().modelColor);
    dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::CHANGE_VISUAL);
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::LOAD_MODEL_CONFIGURATION);
    dispatchToModules<GetEquipmentsDataEvent>(GetEquipmentsDataEvent::GET_EQUIP_DATA_EVENT);
}

void AppResultGetConfFromUriCommand::displayPopin(const QString &textKey) {
    const auto text = [](const QString &key) { return ConfiguratorBundleUtil::getString(key); };
    const auto button = make<AirPopInControlsVO>(AirPopInControlsVO::CONFIRM,
                                                 text(u"nexil.more-feature.elvo.popin-confirm.validate"_s),
                                                 ConfiguratorVarsSingleton::getInstance().modelColor);
    const auto popin =
        AirPopInHelper::createPopInVo(text(u"nexil.bc2.obsolescence.title"_s), text(textKey), {button});
    popin->messageAlign = u"justify"_s;
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popin);
}

QRgb AppResultGetConfFromUriCommand::getColorFromModelKey(const QString &modelKey) const {
    const QString color = m_range->getColorByModelKey(modelKey);
    return ColorsHelper::stringToUInt(color.isEmpty() ? u"#CCCCCC"_s : color);
}

void FaultGetConfFromUriCommand::execute() {
    m_stateModel->uriToDisplay.clear();
    restSwitches(*m_stateModel);
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
}

void AirURIParseEquipmentsDataCommand::execute() {
    if (m_stateModel->uriToDisplay.isEmpty()) return;
    m_cache->equipments = m_event->equipmentsToParse;
    dispatchToModules<AirLayerEvent>(AirLayerEvent::OPEN_CONFIGURATOR);
    m_stateModel->uriToDisplay.clear();
    if (!m_browseModel->currentModuleOrigin()) // this edition can't show it
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
}

} // namespace b2cphone
