/*
 * Opens and closes the screens for the salespeople, moves between their list and the form, and
 * puts messages and the delete question in pop-ins. The model in m_vendors is the shared state: it
 * keeps the open module, the list, the dealer code and the record that waits for deletion.
 * Commands run one another: startup and a successful save lead to the home panel, which in turn
 * refreshes the list. What concerns the rest of the application leaves on the module bus.
 */
#include "configurator/b2c/vendormanager/VendorCommands.h"

#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

QString titleOf(const AirVendorManagerBundle::PopIn &keys) {
    return ConfiguratorBundleUtil::getString(keys.title);
}

QString messageOf(const AirVendorManagerBundle::PopIn &keys) {
    // The limit goes in as the parameter of whatever message is asked for, so that any of the
    // texts may quote it.
    return ConfiguratorBundleUtil::getString(keys.message, {QString::number(AirVendorsModel::MAX_VENDORS)});
}

} // namespace

void VendorsCommand::tell(const AirVendorManagerBundle::PopIn &keys) const {
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW,
                                     AirPopInHelper::createPopInMessageVo(titleOf(keys), messageOf(keys)));
}

void AirOpenVendorsModuleCommand::execute() {
    // A second request while the manager is open changes nothing, so the settings layer holds one
    // at most.
    if (m_vendors->module) return;
    m_vendors->module =
        MortiseFactory::getInstance().getImplementation<IAirVendorManagerModule>().as<MortiseSprite>();
    m_root->settingsLayer()->addChild(m_vendors->module);
}

void AirCloseVendorsModuleCommand::execute() {
    // The model forgets the module before it is taken off and disposed, so a close that comes
    // meanwhile, or a restart with nothing open, ends at the next line.
    const auto module = std::exchange(m_vendors->module, nullptr);
    if (!module) return;
    module->parent()->removeChild(module);
    module->dispose();
}

// The buttons hold on to the bus, not to this command: a restart closes the pop-in without an answer.
void AirOpenDeleteConfirmCommand::execute() {
    const auto text = [](const char *key) {
        return ConfiguratorBundleUtil::getString(u"nexil.application.popin.controls."_s + QLatin1String(key));
    };
    const auto answer = [bus = moduleBus().get()](const QString &type) {
        return Handler{bus, [bus, type] { bus->dispatch<AirVendorsModuleEvent>(type); }};
    };
    const auto &keys = AirVendorManagerBundle::CONFIRM_DELETE;
    // The name is set between tags, so its own special characters are escaped and a < in it is
    // shown as typed.
    const QString name = m_vendors->vendorToDelete()->fullName().toHtmlEscaped();
    const auto question = AirPopInHelper::createPopInVo(
        titleOf(keys), u"<b>%1</b><br />"_s.arg(name) + messageOf(keys),
        {AirPopInHelper::greyButton(text("cancel"), answer(AirVendorsModuleEvent::VENDOR_DELETE_CANCELED)),
         AirPopInHelper::confirmButton(text("confirm"),
                                       answer(AirVendorsModuleEvent::VENDOR_DELETE_CONFIRMED))});
    // The front control is the cancel button, first in the list above; with the buttons in another
    // order this would colour the wrong one.
    question->controls.front()->color = AirColorConst::GREY_DARK;
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, question);
}

void AirSaveVendorXMLCommand::execute() {
    try {
        // An Error ends here, in the log and in a message to the user; an exception of another
        // kind passes on.
        m_vendors->saveXML();
    } catch (const Error &error) {
        qWarning() << "The salespeople were not saved:" << error.what();
        tell(AirVendorManagerBundle::NOT_SAVED);
    }
}

// Only here: what is typed over the code stays until it is saved, also while somebody is added to the list.
void AirVendorManagerStartupCommand::execute() {
    if (const QString code = m_vendors->getSOREL(); !code.isEmpty()) m_module->home->setSorelCode(code);
    m_commands->execute<AirShowVendorHomeCommand>();
}

void AirShowVendorHomeCommand::execute() {
    m_module->showPanel(m_module->home);
    m_commands->execute<AirRefreshVendorListCommand>();
}

void AirRefreshVendorListCommand::execute() {
    m_module->home->setVendors(m_vendors->getVendors());
    dispatchToModules<AirUpdateSettingsEvent>(AirUpdateSettingsEvent::UPDATE_VENDOR);
}

void AirShowVendorEditCommand::execute() {
    // A record in the event is one to edit and needs no free place, so a full list stops new ones
    // alone.
    if (!m_event->vendorVo && m_vendors->isFull())
        return tell(AirVendorManagerBundle::LIST_FULL); // before anything is typed in vain
    m_module->vendorEdit->setVendorVo(m_event->vendorVo);
    m_module->showPanel(m_module->vendorEdit);
}

void AirSaveVendorCommand::execute() {
    if (!m_module->vendorEdit->validateForm()) return;
    // When the model refuses the record the form stays open, with what was typed still in it.
    if (!m_vendors->addVendor(m_event->vendorVo)) return tell(AirVendorManagerBundle::LIST_FULL);
    m_commands->execute<AirShowVendorHomeCommand>();
}

void AirConfirmDeleteVendorCommand::execute() {
    // The record has to be in the model before the question goes out: the event carries none, and
    // AirOpenDeleteConfirmCommand reads the name from there.
    m_vendors->setVendorToDelete(m_event->vendorVo);
    dispatchToModules<AirVendorsModuleEvent>(AirVendorsModuleEvent::OPEN_DELETE_CONFIRM);
}

} // namespace b2c
