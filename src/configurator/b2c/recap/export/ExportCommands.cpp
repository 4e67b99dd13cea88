#include "configurator/b2c/recap/export/ExportCommands.h"

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/VendorsEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/footer/PromoPopin.h"
#include "configurator/b2c/range/RangeCommands.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

void AirSendExportAMFDelegateImpl::send(const Ref<DConfigurationURIForm> &form) {
    using Answer = AirRecapExportServiceEvent;
    const FaultHandler failed =
        afterStandard([this](const Fault &) { dispatchToModules<Answer>(Answer::SEND_FAULT); });
    call<DConfigurationURIResult>(
        u"saveConfigurationURI"_s, {form, commonModel->currentConfiguration},
        [this, failed](const Ref<DConfigurationURIResult> &result) {
            if (result)
                dispatchToModules<Answer>(Answer::SEND_RESULT, result->errorMessage, result->returnCode);
            else
                failed(emptyAnswer());
        },
        failed);
}

namespace {

using Form = AirRecapCartExportEvent;

// The motors, for a cart that has none

class MotorsCommand : public Command {
protected:
    void takeMotors() {
        m_model->parseDataMotors(m_cache->motors);
        dispatch<Form>(Form::EXPORT_DATAS_READY);
    }

    Inject<AirRecapCartExportModel> m_model;
    Inject<AirServicesModulesDataCacheModel> m_cache;
};

class AirRecapCartExportGetDatasCommand : public MotorsCommand {
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        if (m_coreModel->currentCart->motor) return dispatch<Form>(Form::EXPORT_DATAS_READY);
        if (m_cache->motors) return takeMotors();
        dispatch<Form>(Form::GET_MOTORS_DATA_EVENT);
    }
};

class GetExportMotorsCommand : public Command {
    Inject<IMotorizationAMFDelegate> m_delegate;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override { m_delegate->loadMotorizationData(m_coreModel->currentConfiguration); }
};

class AirParseMotorsResultCommand : public MotorsCommand {
public:
    void execute() override { takeMotors(); }
};

// Unlike a step's own choices, it leaves the options that were loaded in place.
class AirCartExportAddMotorCommand : public Command {
    Inject<AirSelectCriterionEvent> m_event;

public:
    void execute() override {
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, m_event->criterion);
    }
};

// Sending

class AirRecapCartExportSendCommand : public Command {
    Inject<AirRecapCartExportServicesEvent> m_event;
    Inject<IAirSendExportServicesAMFDelegate> m_service;

public:
    void execute() override {
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        const auto &data = m_event->data;
        const auto form = make<DConfigurationURIForm>();
        form->sorel = data.sorel;
        form->identifier = data.identifier;
        form->userType = EnumConfigurationURIUserType::valueOf(data.type);
        form->mnemo = data.mnemo;
        form->origin = EnumConfigurationURIOrigin::valueOf(data.origin);
        form->versionName = data.vername;
        m_service->send(form);
    }
};

class AirRecapCartExportSendResultCommand : public Command {
    Inject<AirRecapExportServiceEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
        if (m_event->code != u"OK") {
            const auto error =
                AirPopInHelper::createPopInMessageVo(u"ERROR"_s, m_event->message.toHtmlEscaped());
            error->backgroundCancelEnabled = true;
            dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, error);
        } else if (!m_browseModel->isChangingModule()) { // another view would undo the move that is under way
            dispatchToModules(
                AirBrowseShortcut::browseToView(AirModuleViewOrigin::RECAP_BASKET_EXPORT_FORM_SUCCESS));
        }
    }
};

class AirRecapUpdateVendorsCommand : public Command {
public:
    void execute() override { dispatch<AirRecapEvent>(AirRecapEvent::REFRESH_VENDORS); }
};

// Help

class HelpPopinCommand : public Command {
protected:
    void explain(const QString &titleKey, const QString &messageKey) {
        dispatchToModules<AirPopInEvent>(
            AirPopInEvent::SHOW,
            AirPopInHelper::createPopInMessageVo(ConfiguratorBundleUtil::getString(titleKey),
                                                 ConfiguratorBundleUtil::getString(messageKey)));
    }
};

class AirDisplayPopinTipVendorsCommand : public HelpPopinCommand {
public:
    void execute() override {
        explain(AirRecapCartExportBundleModel::TIP_TITLE, AirRecapCartExportBundleModel::TIP_CONTENT);
    }
};

class AirDisplayPopinNovaHelpCommand : public HelpPopinCommand {
public:
    void execute() override {
        explain(B2CRecapBundleModel::NOVATAX_FOOTER_TITLE, B2CRecapBundleModel::NOVATAX_MESSAGE);
    }
};

} // namespace

void mapExportCommands(Context &recap) {
    auto &context = recap.commands();
    auto &module = recap.moduleCommands();

    context.map<Form, AirRecapCartExportGetDatasCommand>(Form::EXPORT_GET_DATAS);
    context.map<Form, GetExportMotorsCommand>(Form::GET_MOTORS_DATA_EVENT);
    module.map<Event, AirParseMotorsResultCommand>(ParseMotorsDataEvent::PARSE_MOTORS_REQUEST, Times::Once);
    context.map<AirSelectCriterionEvent, AirCartExportAddMotorCommand>(AirSelectCriterionEvent::SELECT);

    context.map<AirRecapCartExportServicesEvent, AirRecapCartExportSendCommand>(
        AirRecapCartExportServicesEvent::SEND);
    module.map<AirRecapExportServiceEvent, AirRecapCartExportSendResultCommand>(
        AirRecapExportServiceEvent::SEND_RESULT);

    context.map<Event, AirCarFamiliesOpenSettingsCommand>(AirRecapEvent::OPEN_SETTINGS);
    module.map<Event, AirRecapUpdateVendorsCommand>(AirUpdateSettingsEvent::UPDATE_VENDOR);

    context.map<Event, AirDisplayPopinTipVendorsCommand>(AirRecapHelpEvent::SHOW_POPIN_TIP_VENDORS);
    context.map<Event, AirDisplayPopinNovaHelpCommand>(AirRecapHelpEvent::SHOW_NOVA_HELP);
    context.map<PromoPopinEvent, OpenPopinPromoCommand>(PromoPopinEvent::OPEN_POPIN_PROMO);
}

} // namespace b2c
