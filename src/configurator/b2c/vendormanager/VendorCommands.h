/*
 * Declares a short command for each action around the salespeople, all but one on a base that
 * gives them the model and a way to show a message. The first group works for the application,
 * whether or not the manager is open. Those on the second base also reach the open module and its
 * command map, so that they can change panels and run one another. Three that come down to a
 * single call are written out here.
 */
#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/b2c/vendormanager/AirVendorManagerBundle.h"
#include "configurator/b2c/vendormanager/AirVendorManagerModule.h"
#include "configurator/b2c/vendormanager/VendorEvents.h"

namespace b2c {

class VendorsCommand : public Command {
protected:
    // Shows the title and the message of these keys in a pop-in, by way of the module bus; no
    // answer comes back to the command.
    void tell(const AirVendorManagerBundle::PopIn &keys) const;

    Inject<AirVendorsModel> m_vendors;
};

// The application's.

class AirOpenVendorsModuleCommand : public VendorsCommand {
    Inject<IAirApplicationViewController> m_root;

public:
    void execute() override;
};

class AirCloseVendorsModuleCommand : public VendorsCommand {
public:
    void execute() override;
};

class AirOpenDeleteConfirmCommand : public VendorsCommand {
public:
    void execute() override;
};

class AirSaveVendorXMLCommand : public VendorsCommand {
public:
    void execute() override;
};

// The open manager's.

class VendorManagerCommand : public VendorsCommand {
protected:
    Inject<AirVendorManagerModule> m_module;
    // Lets a command run the next one directly, without an event.
    Inject<CommandMap> m_commands;
};

class AirVendorManagerStartupCommand : public VendorManagerCommand {
public:
    void execute() override;
};

class AirShowVendorHomeCommand : public VendorManagerCommand {
public:
    void execute() override;
};

class AirRefreshVendorListCommand : public VendorManagerCommand {
public:
    void execute() override;
};

class AirShowVendorEditCommand : public VendorManagerCommand {
    Inject<AirVendorEvent> m_event;

public:
    void execute() override;
};

class AirSaveVendorCommand : public VendorManagerCommand {
    Inject<AirVendorEvent> m_event;

public:
    void execute() override;
};

// Deletes nothing: it notes the record in the model and has the question asked.
class AirConfirmDeleteVendorCommand : public VendorsCommand {
    Inject<AirVendorEvent> m_event;

public:
    void execute() override;
};

// Takes no record, since the model knows which one AirConfirmDeleteVendorCommand noted.
class AirDeleteVendorCommand : public VendorsCommand {
public:
    void execute() override { m_vendors->deleteVendor(); }
};

class AirSaveSorelCommand : public VendorsCommand {
    // An empty code is handed to the model like any other.
    Inject<AirSorelEvent> m_event;

public:
    void execute() override { m_vendors->setSOREL(m_event->sorel); }
};

// The open manager does not remove itself: the event brings AirCloseVendorsModuleCommand to do it
// from outside.
class AirCloseVendorPopinCommand : public Command {
public:
    void execute() override {
        dispatchToModules<AirVendorsModuleEvent>(AirVendorsModuleEvent::CLOSE_VENDORS_MODULE);
    }
};

} // namespace b2c
