/*
 * Starts the application straight into one module, named by standaloneModule in the settings
 * singleton, and then gives it back its ordinary course. bindStandalone maps two commands that run
 * once each. The request to parse the families makes the first one choose a model, look the name
 * up in the table and show that module through the browse model. The end of the configuration's
 * initialisation makes the second one empty the name. Both commands and the binding read the same
 * singleton, so the name must be set before bindStandalone is called.
 */
#include "configurator/b2c/standalone/StandaloneBindings.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "configurator/b2c/navigation/BrowseCommands.h"
#include "configurator/b2c/navigation/EditionModules.h"
#include "configurator/b2cphone/opening/ModelCommands.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ColorsHelper.h"

namespace b2c {

namespace {

struct Standalone {
    TypeKey module;
    AirModuleOrigin step;
    QString readyEvent = {}; // of a module inside a step, which doesn't report to the navigation
};

// The table is built at the first call and shared afterwards. "exterior" gives the step
// VISUALIZATION and the event AirSubModuleEvent::READY, while "360" gives the same step with an
// empty readyEvent, so nothing more is mapped for it.
const std::map<QString, Standalone> &modules() {
    using Step = AirModuleOrigin;
    static const std::map<QString, Standalone> byName{
        {u"home"_s, {typeid(IHomeModule), Step::B2C_HOME}},
        {u"range"_s, {typeid(ICarFamiliesChooserModule), Step::CAR_FAMILIES_CHOOSER}},
        {u"garage"_s, {typeid(IMyGarageModule), Step::B2C_MY_GARAGE}},
        {u"productplan"_s, {typeid(IProductPlanModule), Step::B2C_PRODUCT_PLAN}},
        {u"level"_s, {typeid(IEquipmentsMotorsModule), Step::EQUIPMENTS_MOTORS}},
        {u"360"_s, {typeid(IVisualizationModule), Step::VISUALIZATION}},
        {u"exterior"_s,
         {typeid(IExternalVisualizationModule), Step::VISUALIZATION, AirSubModuleEvent::READY}},
        {u"interior"_s,
         {typeid(IInternalVisualizationModule), Step::VISUALIZATION, AirSubModuleEvent::READY}},
        {u"toolbox"_s,
         {typeid(IToolBoxModule), Step::VISUALIZATION, ParseVisualizationDataEvent::PARSE_DATA_COMPLETE}},
        {u"options"_s, {typeid(IOptionsModule), Step::B2C_OPTIONS}},
        {u"electric"_s, {typeid(IElvoModule), Step::B2C_ELVO}},
        {u"finance"_s, {typeid(IFinanceModule), Step::B2C_FINANCE}},
        {u"recap"_s, {typeid(IRecapModule), Step::RECAP}},
        {u"language"_s, {typeid(IMultiLangModule), Step::MULTILANGUAGE}},
    };
    return byName;
}

class ShowModuleAloneCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirCarChooserModel> m_range;
    Inject<ModuleCommandMap> m_moduleCommands;

public:
    void execute() override {
        chooseModel();
        // at() throws for a name that isn't in the table, so the setting has to be one of
        // standaloneModuleNames().
        const Standalone &alone = modules().at(AirConfiguratorVarsSingleton::getInstance().standaloneModule);
        // Mapped before the module is shown, so that a ready event sent during showAlone already
        // finds its command.
        if (!alone.readyEvent.isEmpty())
            m_moduleCommands->map<Event, AirBrowseModuleReadyCommand>(alone.readyEvent, Times::Once);
        const auto module = MortiseFactory::getInstance().getImplementation(alone.module);
        m_browseModel.ref().as<B2CBrowseModel>()->showAlone(module.as<AirConfiguratorModule>(), alone.step);
    }

private:
    void chooseModel() {
        // A reference: the key chosen below is written into the settings themselves, where other
        // code reads it. A key that is already set is kept; otherwise the range must hold at least
        // one model.
        QString &key = ConfiguratorVarsSingleton::getInstance().modelKey;
        if (key.isEmpty()) key = m_range->getCurrentModels().first()->modelKey;
        // A model without a colour leaves the model colour as it was.
        if (const QString color = m_range->getColorByModelKey(key); !color.isEmpty())
            takeModelColor(ColorsHelper::stringToUInt(color));
    }
};

// From now on the application is itself again: a model that is opened leads to its first step. That step
// would have brought the levels, which a pick elsewhere may put to the choice.
class EndStandaloneStartCommand : public Command {
    Inject<IEquipmentLevelsAMFDelegate> m_levels;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        // The name is emptied in the same step as it is read; the copy is only for the test below.
        const QString module =
            std::exchange(AirConfiguratorVarsSingleton::getInstance().standaloneModule, {});
        if (module != u"level") m_levels->loadEquipmentLevels(m_coreModel->currentConfiguration);
    }
};

} // namespace

void bindStandalone(Context &root) {
    // Without a name nothing is mapped, and the start is the usual one.
    if (AirConfiguratorVarsSingleton::getInstance().standaloneModule.isEmpty()) return;
    root.moduleCommands().map<ParseFamiliesDataEvent, ShowModuleAloneCommand>(
        ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST, Times::Once);
    root.moduleCommands().map<ConfiguratorApiServiceImplEvent, EndStandaloneStartCommand>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, Times::Once);
}

QStringList standaloneModuleNames() {
    QStringList names;
    // The map is sorted by key, so the names come in that order and not in the table's: "360" is
    // first.
    for (const auto &[name, module] : modules()) names << name;
    return names;
}

} // namespace b2c
