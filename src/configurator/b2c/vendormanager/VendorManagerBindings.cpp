/*
 * Ties the salespeople's manager to the application: it registers the module, the shared model and
 * the settings manager, and maps events to commands. Opening, closing and asking are heard on the
 * module bus, saving on the context's own. At initialization the settings manager passes the
 * stored salespeople and the code on to the core model.
 */
#include "configurator/b2c/vendormanager/VendorManagerBindings.h"

#include "configurator/air/core/device/AirDeviceManagers.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/b2c/vendormanager/VendorCommands.h"

namespace b2c {

namespace {

// Where there is a store, what it holds is among the settings that the application starts with.
class AirSettingsManager : public AirAbstractSettingsManager {
    Inject<AirVendorsModel> m_vendors;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void init(const Callback<> &ready) override {
        checkVendors();
        m_coreModel->codeSorel = m_vendors->getSOREL();
        // Called last, so that whoever waits for it finds the salespeople and the code in the core
        // model.
        ready();
    }

    void checkVendors() override {
        AirConfiguratorCoreModel::of(*m_coreModel).mapVendorsFromSettings(m_vendors->getVendors());
    }
};

} // namespace

void bindVendorManager(Context &root) {
    if (DeviceProfile::current().isIos()) return;
    MortiseFactory::getInstance().setClass<IAirVendorManagerModule, AirVendorManagerModule>();
    // Commands and settings manager have to work on the same list, hence a single model.
    root.injector().mapSingleton<AirVendorsModel>();
    root.injector().mapSingleton<IAirSettingsManager, AirSettingsManager>();

    using E = AirVendorsModuleEvent;
    root.moduleCommands().map<E, AirOpenVendorsModuleCommand>(E::OPEN_VENDORS_MODULE);
    // The two types belong to different event classes, so the command is mapped for their common
    // base.
    for (const QString &type : {E::CLOSE_VENDORS_MODULE, AirApplicationEvent::RESTART_APPLICATION})
        root.moduleCommands().map<Event, AirCloseVendorsModuleCommand>(type);
    root.moduleCommands().map<E, AirOpenDeleteConfirmCommand>(E::OPEN_DELETE_CONFIRM);
    root.commands().map<E, AirSaveVendorXMLCommand>(E::SAVE_VENDOR_XML);
    root.commands().map<E, AirSaveVendorXMLCommand>(E::SAVE_SOREL_XML);
}

} // namespace b2c
