#include "configurator/b2c/garage/SaveCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/settings/AirConfigValues.h"
#include "configurator/b2c/garage/AirSaveGaragePopin.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/garage/GarageCommand.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/data/AmfWriter.h"

namespace b2c {

namespace {

using Texts = GarageBundleModel;

constexpr double UNATTENDED_TIME = 10000; // milliseconds for a pop-in that nobody may be there to answer

class SaveFlowCommand : public GarageCommand {
protected:
    bool somebodyWaits() const { return m_garage->funcToExecute.isAlive(); }
    bool canStay() const { return !m_garage->autoSave || m_garage->funcToStay; }

    // The two ends of a save. After either nobody waits any more.
    void leave() { end(m_garage->funcToExecute); }
    void stay() { end(m_garage->funcToStay); }
    // He wants his car no more, also if what he leaves it for fails: then it isn't kept behind his back.
    void giveUp() {
        m_garage->configToSave.reset();
        m_coreModel->isVisitorsCar = false;
        leave();
    }

    // Nothing to decide: wherever the visitor taps, it goes on.
    void tell(const QString &titleKey, const QString &message) {
        tell(titleKey, message, [this] { leave(); });
    }
    void tell(const QString &titleKey, const QString &message, const Action &goOn) {
        show(popIn(titleKey, message, {confirmButton(Texts::POPIN_VALIDATE, goOn)}, goOn));
        answerByItself(goOn);
    }

    // Else the car of somebody who has gone would stay on the screen. The pop-in holds this command.
    void answerByItself(const Action &action) {
        if (!m_garage->isUnattended) return;
        m_answer = Clock::after(UNATTENDED_TIME, Handler{this, [this, action] {
                                                             closePopIn();
                                                             action();
                                                         }});
    }

    // The visitor may look at another one already.
    QString namingCar(const QString &key) const {
        return ConfiguratorBundleUtil::getString(
            key, {m_coreModel->initConfiguration()->modelInfos->modelName.toHtmlEscaped()});
    }

    // The car is taken as it is now: the visitor may go on changing it while its link is made.
    void save(const QString &name) {
        m_garage->configToSave = m_garage->currentConfig(name);
        m_garage->configurationToSave = copyOf(m_coreModel->currentConfiguration);
        askForLink();
    }

    // While that link is being made, this changes nothing.
    void askForLink() const {
        const auto request = make<SharedURIServiceEvent>(
            SharedURIServiceEvent::GET_URI_CONFIGURATION, nullptr, AirLeadsConst::GARAGE,
            make<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG));
        request->configuration = m_garage->configurationToSave;
        dispatchToModules(request);
    }

    Clock::CallToken m_answer; // in place of the visitor's
    Inject<IConfiguratorCoreModel> m_coreModel;

private:
    void end(Callback<> then) {
        m_answer = nullptr;
        m_garage->funcToExecute = m_garage->funcToStay = nullptr;
        m_garage->autoSave = m_garage->isUnattended = m_garage->isSilent = m_garage->hasFailed = false;
        then();
    }
};

// What the visitor is told

class DisplayPopAlreadySavedCmd : public SaveFlowCommand {
    Inject<GarageModelEvent> m_event;

public:
    void execute() override {
        const QString name = u"<b>%1</b>"_s.arg(m_event->nameConfigSaved.toHtmlEscaped());
        tell(Texts::POPIN_ALREADY_SAVED_TITLE,
             ConfiguratorBundleUtil::getString(Texts::POPIN_ALREADY_SAVED_DESCRIPTION, {name}));
    }
};

class DisplayPopinSaveMaxCmd : public SaveFlowCommand {
public:
    void execute() override {
        if (!somebodyWaits() || !canStay())
            return tell(Texts::POPIN_SAVE_ERROR_TITLE, text(Texts::POPIN_SAVE_ERROR_MAX));
        const Action cancel = [this] { stay(); };
        show(popIn(Texts::POPIN_SAVE_ERROR_TITLE, namingCar(Texts::POPIN_SAVE_ERROR_MAX_ASK),
                   {cancelButton(cancel), confirmButton(Texts::BUTTON_DISCARD, [this] { giveUp(); })},
                   cancel));
    }
};

// The way to the save

class SaveConfigCommand : public SaveFlowCommand {
public:
    void execute() override { save({}); }
};

class SaveConfigPopinCommand : public SaveFlowCommand {
public:
    void execute() override {
        AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::GARAGE_ADD_CONF);
        m_form = make<AirSaveGaragePopin>(
            text(somebodyWaits() ? Texts::POPIN_SAVE_ASK_DESCRIPTION : Texts::POPIN_DESCRIPTION),
            text(Texts::POPIN_INPUT_PLACEHOLDER), m_garage->givenName);
        const Action cancel = [this] {
            if (!close()) return;
            m_garage->givenName = m_form->inputValue(); // a tap beside the box may have been a slip
            stay();
        };
        const Action discard = [this] {
            if (close()) giveUp();
        };
        const Action keep = [this] { confirm(); };
        const QString &titleKey = somebodyWaits() ? Texts::POPIN_SAVE_ASK_TITLE : Texts::POPIN_TITLE;
        const auto vo =
            popIn(titleKey, {},
                  somebodyWaits() ? Buttons{greyButton(Texts::BUTTON_DISCARD, discard),
                                            confirmButton(Texts::BUTTON_KEEP, keep)}
                                  : Buttons{cancelButton(cancel), confirmButton(Texts::POPIN_VALIDATE, keep)},
                  cancel);
        vo->title = namingCar(titleKey);
        vo->viewCustom = m_form;
        vo->autoClose = false;
        show(vo);
    }

private:
    void confirm() {
        const QString name = m_form->inputValue();
        if (name.isEmpty()) return m_form->displayError(text(Texts::POPIN_ERROR_REQUIRED));
        if (!close()) return;
        m_garage->givenName = name;
        save(name);
    }

    bool close() {
        if (std::exchange(m_isAnswered, true)) return false;
        closePopIn();
        return true;
    }

    Ref<AirSaveGaragePopin> m_form;
    bool m_isAnswered = false;
};

// A save that is under way, or has failed, comes first, and leads on to whoever waits. A model that somebody
// has merely looked at is left without a word.
class CheckSaveConfigCmd : public SaveFlowCommand {
public:
    void execute() override {
        if (m_garage->configToSave) return askForLink();
        const bool isOnlySeen = somebodyWaits() && !m_coreModel->isVisitorsCar;
        if (isOnlySeen || !m_garage->isValidConf()) return leave();
        m_garage->readOnce();
        const GarageConfigVo *entry = m_garage->entryOf(m_garage->currentConfig({}));
        // One that was left behind may go by itself: whoever wants to keep it gives it a name.
        if (entry && (!entry->autosave || somebodyWaits())) return alreadySaved(*entry);

        if (!entry && m_garage->isFull())
            m_commands->execute<DisplayPopinSaveMaxCmd>();
        else if (m_garage->autoSave)
            m_commands->execute<SaveConfigCommand>();
        else
            m_commands->execute<SaveConfigPopinCommand>();
    }

private:
    void alreadySaved(const GarageConfigVo &car) {
        if (somebodyWaits()) return leave();
        m_commands->execute<DisplayPopAlreadySavedCmd>(
            make<GarageModelEvent>(GarageModelEvent::DISPLAY_POPIN_ALREADY_SAVED, -1, car.name));
    }
};

class CheckAgainCommand : public SaveFlowCommand {
protected:
    void checkAgain() {
        m_answer = nullptr;
        m_commands->execute<CheckSaveConfigCmd>();
    }
};

// A choice that was on its way may have changed the car since.
class DisplayPopinSaveAutoCmd : public CheckAgainCommand {
public:
    void execute() override {
        tell(Texts::POPIN_SAVE_AUTO_TITLE, text(Texts::POPIN_SAVE_AUTO_DESCRIPTION),
             [this] { somebodyWaits() ? checkAgain() : leave(); });
    }
};

class LeaveConfigurationCommand : public SaveFlowCommand {
    Inject<LeaveConfigurationEvent> m_event;

public:
    void execute() override {
        if (somebodyWaits())
            dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS); // his question
        stay();
        m_garage->funcToExecute = m_event->leave;
        m_garage->funcToStay = m_event->stay;
        m_garage->autoSave = m_event->type() == LeaveConfigurationEvent::AUTO_SAVE;
        m_garage->isUnattended = m_event->isUnattended;
        m_garage->isSilent = m_event->isSilent;
        m_commands->execute<CheckSaveConfigCmd>();
    }
};

class ForgetNameCommand : public GarageCommand {
public:
    void execute() override { m_garage->givenName.clear(); }
};

// Another car has taken the place of the one that somebody wanted to leave.
class ConfigurationReplacedCommand : public SaveFlowCommand {
public:
    void execute() override {
        m_garage->givenName.clear();
        stay();
    }
};

// Its end

// Without an answer, the link that came with the visitor's last choice serves.
class SaveConfigGetUriCompleteCmd : public SaveFlowCommand {
    Inject<SharedURIServiceEvent> m_event;

public:
    void execute() override {
        if (!m_garage->configToSave) return;
        const auto &link = m_event->dSharedConfigurationUri;
        if (m_event->actionTypeOnResult != AirLeadsConst::GARAGE) {
            // While somebody else's link was being made, the garage's request was dropped. A question about
            // that one's failure would wait beside the restart.
            if (!link && m_garage->autoSave)
                dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
            return askForLink();
        }
        GarageConfigVo car = *m_garage->configToSave;
        if (link && !link->configurationUri.isEmpty()) car.uri = link->configurationUri;
        if (car.uri.isEmpty())
            return dispatchToModules<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG_ERROR);
        m_garage->addConfig(car);
    }
};

class SaveConfigCompleteCommand : public SaveFlowCommand {
public:
    void execute() override {
        hideLoader();
        m_garage->configToSave.reset();
        m_garage->givenName.clear();
        if (m_garage->autoSave && !m_garage->isSilent) return m_commands->execute<DisplayPopinSaveAutoCmd>();
        if (!m_garage->autoSave) AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::GARAGE_ADD_CONF_VALID);
        if (somebodyWaits()) m_commands->execute<CheckSaveConfigCmd>(); // the car may have changed meanwhile
    }
};

// The same car can be tried again, whatever is in progress by now.
class SaveConfigErrorCommand : public CheckAgainCommand {
public:
    void execute() override {
        hideLoader();
        const Action again = [this] { checkAgain(); };
        const Action discard = [this] { giveUp(); };
        const Action cancel = [this] {
            m_garage->configToSave.reset();
            stay();
        };
        show(popIn(Texts::POPIN_SAVE_ERROR_TITLE, text(Texts::POPIN_SAVE_ERROR_DESCRIPTION),
                   {somebodyWaits() ? greyButton(Texts::BUTTON_DISCARD, discard) : cancelButton(cancel),
                    confirmButton(Texts::BUTTON_RETRY, again)},
                   canStay() ? cancel : Action()));
        answerByItself(std::exchange(m_garage->hasFailed, true) ? discard : again);
    }
};

} // namespace

void mapSaveCommands(CommandMap &moduleCommands) {
    using Garage = GarageModelEvent;
    using Leave = LeaveConfigurationEvent;
    using Link = SharedURIServiceEvent;
    moduleCommands.map<Garage, CheckSaveConfigCmd>(Garage::SAVE_CONFIG);
    moduleCommands.map<Leave, LeaveConfigurationCommand>(Leave::ASK_TO_SAVE);
    moduleCommands.map<Leave, LeaveConfigurationCommand>(Leave::AUTO_SAVE);
    moduleCommands.map<ConfiguratorApiServiceImplEvent, ConfigurationReplacedCommand>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE);
    moduleCommands.map<AirApplicationEvent, ForgetNameCommand>(AirApplicationEvent::VISITOR_FORGOTTEN);
    moduleCommands.map<Link, SaveConfigGetUriCompleteCmd>(Link::RESULT_URI_CONFIGURATION);
    moduleCommands.map<Link, SaveConfigGetUriCompleteCmd>(Link::FAULT_URI_CONFIGURATION);
    moduleCommands.map<Garage, SaveConfigCompleteCommand>(Garage::SAVE_CONFIG_COMPLETE);
    moduleCommands.map<Garage, SaveConfigErrorCommand>(Garage::SAVE_CONFIG_ERROR);
}

} // namespace b2c
