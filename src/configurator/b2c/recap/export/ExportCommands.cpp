/*
 * Fetches the motors for the form, sends the filled form and tells the user how it ended.
 * EXPORT_GET_DATAS leads to EXPORT_DATAS_READY, directly or by way of the cache or the server.
 * SEND copies the values into the server's form, and the delegate reports the end as SEND_RESULT
 * on the module bus. There the result command hides the loader, informs the form by its callback
 * and shows a pop-in where needed. The rest are small commands that relay events or open help.
 */
#include "configurator/b2c/recap/export/ExportCommands.h"

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/VendorsEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/footer/PromoPopinEvent.h"
#include "configurator/b2c/range/RangeCommands.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "configurator/common/core/text/HTMLHelper.h"

namespace b2c {

// An answer and a fault both end in one SEND_RESULT, so the result command is the one place that
// deals with the outcome. The form's callback isn't called here but travels with the event.
void AirSendExportAMFDelegateImpl::send(const Ref<DConfigurationURIForm> &form, const Callback<bool> &ended) {
    using Answer = AirRecapExportServiceEvent;
    const auto tell = [=, this](const QString &code, const QString &message = {}) {
        // Anything but "OK" counts, also the uncertain end and the empty code of a fault.
        if (code != u"OK") amfRequest->noteRefusal();
        dispatchToModules<Answer>(Answer::SEND_RESULT, message, code, ended);
    };
    // Whatever went wrong, the form can be sent again as it is: there is no need for a restart.
    call<DConfigurationURIResult>(
        u"saveConfigurationURI"_s, {form, commonModel->currentConfiguration},
        [=](const Ref<DConfigurationURIResult> &result) {
            // An answer without content doesn't tell whether the form was stored, so it is
            // uncertain and not a failure.
            result ? tell(result->returnCode, result->errorMessage) : tell(Answer::UNCERTAIN);
        },
        Handler{this, [=](const Fault &fault) {
                    // A fault that leaves no doubt gives a null code, which the result command
                    // treats as a plain failure.
                    tell(ConfiguratorRemoteObject::isUncertain(fault) ? Answer::UNCERTAIN : QString());
                }});
}

namespace {

using Form = AirRecapCartExportEvent;

// The motors, for a cart that has none

class MotorsCommand : public Command {
protected:
    // The model is filled before the event goes out, because whoever hears it may ask for the
    // fields at once. The cache must hold the motors by then.
    void takeMotors() {
        m_model->parseDataMotors(m_cache->motors);
        dispatch<Form>(Form::EXPORT_DATAS_READY);
    }

    Inject<AirRecapCartExportModel> m_model;
    Inject<AirServicesModulesDataCacheModel> m_cache;
};

// A cart with a motor needs no list, so the form is ready at once. Otherwise cached motors are
// used, and only without them is the server asked.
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
    // Only starts the loading. EXPORT_DATAS_READY follows when the answer is announced and
    // AirParseMotorsResultCommand takes the motors from the cache.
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
        // Nothing here hides the loader again; this command ends as soon as the criterion is
        // handed on.
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, m_event->criterion);
    }
};

// Sending

class AirRecapCartExportSendCommand : public Command {
    Inject<AirRecapCartExportServicesEvent> m_event;
    Inject<AirSendExportAMFDelegateImpl> m_service;

public:
    // The loader stays until the result command hides it, which it does for every outcome.
    void execute() override {
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        const auto &data = m_event->data;
        const auto form = make<DConfigurationURIForm>();
        form->sorel = data.sorel;
        form->identifier = data.identifier;
        // The texts become enum constants here, such as "DEALER" for the user type and "NXL" for
        // the origin.
        form->userType = EnumConfigurationURIUserType::valueOf(data.type);
        form->mnemo = data.mnemo;
        form->origin = EnumConfigurationURIOrigin::valueOf(data.origin);
        form->versionName = data.vername;
        m_service->send(form, m_event->ended);
    }
};

// The form shows its success itself. Everything else, and whoever has left the form meanwhile, gets a pop-in.
class AirRecapCartExportSendResultCommand : public Command {
    Inject<AirRecapExportServiceEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // Comes first, so that the loader is gone whichever pop-in follows, or if none does.
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
        const bool hasArrived = m_event->code == u"OK";
        // Has to be read before ended is called: on success the callback may replace the form,
        // which would then look as if the user had left it, and a needless pop-in would follow.
        const bool isFormShown = m_event->ended.isAlive() && !m_browseModel->isChangingModule();
        m_event->ended(hasArrived);
        // UNCERTAIN is tested before the general failure, as it isn't "OK" either and would
        // otherwise be announced as failed. A refusal with the message "Unknown dealer" shows that
        // text, one with only blanks shows the default. An "OK" with the form still shown opens
        // nothing.
        if (m_event->code == AirRecapExportServiceEvent::UNCERTAIN)
            tell(AirPopInHelper::createUncertainPopInVo()->title, text(Texts::LABEL_DESCRIPTION_UNCERTAIN));
        else if (!hasArrived)
            tell(text(Texts::LABEL_TITLE_FAILED),
                 m_event->message.trimmed().isEmpty()
                     ? text(Texts::LABEL_DESCRIPTION_FAILED)
                     : HTMLHelper::convertHTMLCharsToNumeric(m_event->message));
        else if (!isFormShown)
            tell(text(Texts::LABEL_TITLE_SUCCESS), text(Texts::LABEL_DESCRIPTION_SUCCESS));
    }

private:
    using Texts = AirRecapCartExportBundleModel;

    static QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

    void tell(const QString &title, const QString &message) const {
        const auto popIn = AirPopInHelper::createPopInMessageVo(title, message);
        // Lets a press beside the pop-in close it.
        popIn->backgroundCancelEnabled = true;
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
    }
};

class AirRecapUpdateVendorsCommand : public Command {
public:
    // Carries the change from the module bus to the recap's own bus, where its views can hear it.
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

// Belongs to the root context, because an answer may come after the recap has gone. Mapped in
// mapExportCommands, the result command would go with it, and the loader would stay.
void bindExportAnswers(Context &root) {
    root.injector().mapSingleton<AirSendExportAMFDelegateImpl>();
    root.moduleCommands().map<AirRecapExportServiceEvent, AirRecapCartExportSendResultCommand>(
        AirRecapExportServiceEvent::SEND_RESULT);
}

// Requests from the recap's views come on its own bus, news from outside on the module bus. An
// event mapped on the wrong one would not reach its command.
void mapExportCommands(Context &recap) {
    auto &context = recap.commands();
    auto &module = recap.moduleCommands();

    context.map<Form, AirRecapCartExportGetDatasCommand>(Form::EXPORT_GET_DATAS);
    context.map<Form, GetExportMotorsCommand>(Form::GET_MOTORS_DATA_EVENT);
    // Only the first announcement is taken. When the form is opened later,
    // AirRecapCartExportGetDatasCommand finds the motors in the cache, so motor data loaded for
    // other purposes doesn't set off EXPORT_DATAS_READY again.
    module.map<Event, AirParseMotorsResultCommand>(ParseMotorsDataEvent::PARSE_MOTORS_REQUEST, Times::Once);
    context.map<AirSelectCriterionEvent, AirCartExportAddMotorCommand>(AirSelectCriterionEvent::SELECT);

    context.map<AirRecapCartExportServicesEvent, AirRecapCartExportSendCommand>(
        AirRecapCartExportServicesEvent::SEND);

    context.map<Event, AirCarFamiliesOpenSettingsCommand>(AirRecapEvent::OPEN_SETTINGS);
    module.map<Event, AirRecapUpdateVendorsCommand>(AirUpdateSettingsEvent::UPDATE_VENDOR);

    context.map<Event, AirDisplayPopinTipVendorsCommand>(AirRecapHelpEvent::SHOW_POPIN_TIP_VENDORS);
    context.map<Event, AirDisplayPopinNovaHelpCommand>(AirRecapHelpEvent::SHOW_NOVA_HELP);
    context.map<PromoPopinEvent, OpenPopinPromoCommand>(PromoPopinEvent::OPEN_POPIN_PROMO);
}

} // namespace b2c
