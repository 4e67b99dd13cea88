/*
 * Holds a move away from the electric step until the battery terms are settled. Opening the step
 * arms a callback that leads to a check, which lets the move go, waits for the footer, saves the
 * terms or asks the visitor. Keeping the terms saves them first; dropping them restores those of
 * the cart. Both then lead to CLOSE_MODULE, which completes the move, while a failed save or an
 * unanswered question returns to the step and arms the callback again. Flags on the model carry
 * the state between these short-lived commands.
 */
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/electric/ElvoCommands.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "configurator/common/core/context/Modules.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "mortise/core/utils/StringUtil.h"

namespace b2c {

namespace {

class ExitCommand : public ElvoCommand {
protected:
    // For a callback that outlives this command, and ends with the step.
    template <class F> Callback<> later(F action) const {
        // The lambda captures a plain pointer, so it relies on the Handler being bound to the
        // model. Actions get the model as their argument and must not touch the command, which is
        // gone by then.
        return Handler{m_model.ref(), [model = m_model.get(), action] { action(*model); }};
    }

    static void keepTerms(AirModuleElvoModel &model) {
        // Cleared first, so that a pop-in closing after the answer isn't taken for a dismissal by
        // AirElvoQuestionClosedCommand.
        model.isAskingVisitor = false;
        // Set before the save is dispatched, so that its end finds the mark however soon it comes.
        model.closeModule = true;
        model.contextBus()->dispatch<Overlay>(Overlay::SHOW_LOADER);
        model.contextBus()->dispatch<Ask>(Ask::SAVE_BATTERY_CONFIGURATION);
    }

    // The held move has come to nothing: footer and header return to this step.
    void stay() {
        m_browseModel->setChangingModule(false);
        // Arms the exit check again for the next move.
        dispatch<Act>(Act::OPEN_MODULE);
        dispatchToModules<FooterPriceModuleEvent>(FooterPriceModuleEvent::RESET_FOOTER_POSITION);
        dispatchToModules<B2CFooterEvent>(B2CFooterEvent::ANIMATION_HIDE_COMPLETE);
    }

    Inject<IAirBrowseModel> m_browseModel;
};

class AirElvoOpenModuleCommand : public ExitCommand {
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        const Signal<> onClose = m_module.ref().as<IElvoModule>()->onCloseSignal();
        // This command runs again after each stay(). Without the removal, a step opened twice
        // would run the check twice for one move.
        onClose.removeAll();
        onClose.add(later([](AirModuleElvoModel &model) {
            model.contextBus()->dispatch<Act>(Act::VERIF_BATTERY_CONFIGURATION_CHANGE);
        }));
        // The browse model gets a callback instead of an immediate exit; calling it fires the
        // close signal and so the check.
        m_browseModel->delegateQuitModule(later([onClose](AirModuleElvoModel &) { onClose.dispatch(); }));
    }
};

class B2CElvoVerifChangeBatteryConfiguration : public ExitCommand {
public:
    void execute() override {
        // A new request to leave replaces an earlier one that was waiting for the footer.
        m_model->waitFooterHideComplete = false;
        if (m_model->isAskingVisitor) return; // his answer leads to where he has asked last
        const AirModuleOrigin next = m_browseModel->delegateQuitModuleVo()->nextModuleOrigin;
        // A move to B2C_ELVO itself never raises the question, even with changed terms.
        const bool haveTermsChanged = next != AirModuleOrigin::B2C_ELVO && m_model->haveTermsChanged();
        if (haveTermsChanged && !m_model->cartTariff()) // nothing to compare them with
            keepTerms(*m_model);
        else if (haveTermsChanged)
            dispatch<Overlay>(Overlay::DISPLAY_POPPIN_CONFIRM,
                              ChangedTerms{yearly(*m_model->cartTariff()),
                                           yearly(*m_model->getCurrentBatteryRentalServiceBareme())});
        else if (next == AirModuleOrigin::RECAP)
            m_model->waitFooterHideComplete = true;
        else
            dispatch<Act>(Act::CLOSE_MODULE);
    }

private:
    static YearlyTerms yearly(const DServiceBareme &tariff) {
        return {double(tariff.length), AirModuleElvoModel::mileageByYear(tariff)};
    }
};

class AirElvoOpenConfirmBatteryPopinCommand : public ExitCommand {
    Inject<Overlay> m_event;

    QString message(const ChangedTerms &terms) const {
        QStringList parts;
        // The sentence compares both mileages, so it is left out when either is zero. The lists of
        // ended and added services stand on their own, and an empty list adds no part.
        if (terms.before.mileageByYear > 0 && terms.after.mileageByYear > 0) parts << sentence(terms);
        for (const auto &[key, services] : {std::pair(u"popin-confirm.ended"_s, m_model->endedServices()),
                                            std::pair(u"popin-confirm.added"_s, m_model->addedServices())})
            if (!services.isEmpty())
                parts << ElvoTexts::get(key).replace(
                    u"{0}"_s, u"<b>%1</b>"_s.arg(services.join(u", "_s).toHtmlEscaped()));
        return parts.join(u"<br><br>"_s);
    }

    static QString sentence(const ChangedTerms &terms) {
        // Tags are stripped from the text before the numbers go in, so the bold marks added below
        // survive.
        QString text = StringUtil::stripHtmlTags(ElvoTexts::get(u"popin-confirm.message"_s));
        int place = 0;
        const auto put = [&](double number, const QString &unit) {
            text.replace(u"{%1}"_s.arg(place++),
                         u"<b>%1\u00a0%2</b>"_s.arg(PriceHelper::getWholeNumber(number),
                                                    StringUtil::stripHtmlTags(unit)));
        };
        // Fills the places in order: with 36 and 10000 before, 48 and 15000 after, {0} is 36, {1}
        // is 10000, {2} is 48 and {3} is 15000, each with its unit. A translation may therefore
        // use them in another order.
        for (const YearlyTerms &each : {terms.before, terms.after}) {
            put(each.duration, ElvoTexts::months());
            put(each.mileageByYear, ElvoTexts::distanceUnit());
        }
        return text;
    }

    static void dropTerms(AirModuleElvoModel &model) {
        model.isAskingVisitor = false;
        // The cart's terms must be back before the move is completed.
        model.restoreFromCart();
        model.contextBus()->dispatch<Act>(Act::CLOSE_MODULE);
    }

public:
    void execute() override {
        const auto vo = AirPopInHelper::createPopInVo(
            ElvoTexts::get(u"popin-confirm.title"_s), message(m_event->value<ChangedTerms>()),
            {AirPopInHelper::greyButton(ElvoTexts::get(u"popin-confirm.cancel"_s), later(dropTerms)),
             AirPopInHelper::confirmButton(ElvoTexts::get(u"popin-confirm.validate"_s), later(keepTerms))});
        AirPopInHelper::addPrices(vo->controls, ElvoTexts::perMonth(m_model->cartPrice()),
                                  ElvoTexts::perMonth(m_model->totalPrice()));
        vo->messageAlign = u"justify"_s;
        vo->backgroundCancelEnabled = true;
        // A click beside the pop-in counts as the cancel button: the new terms are dropped and the
        // move goes on.
        vo->callbackBackgroundClick = later(dropTerms);
        // Set before the pop-in is shown, so that a close without an answer is recognised at any
        // time from then on.
        m_model->isAskingVisitor = true;
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, vo);
    }
};

// No step is awaited while the terms are saved: a refusal is the save's, and is told as such.
class AirElvoSaveBeganCommand : public ExitCommand {
public:
    void execute() override { m_browseModel->setChangingModule(false); }
};

// Only when all have heard of the change: what follows it must still find this step on the screen, and the
// next one a price that stays.
class AirElvoSaveEndedCommand : public ExitCommand {
public:
    void execute() override {
        // The event also ends changes that have nothing to do with leaving. Only a save begun by
        // keepTerms() has set the mark, and taking it here makes it count once.
        if (!std::exchange(m_model->closeModule, false)) return;
        dispatch<Overlay>(Overlay::HIDE_LOADER);
        if (m_model->hasChangeFailed) return stay();
        afterHandlers([bus = contextBus()] { bus->dispatch<Act>(Act::CLOSE_MODULE); });
    }
};

class AirElvoQuestionClosedCommand : public ExitCommand {
public:
    void execute() override {
        // Both answers have cleared the flag already, so only a close without one returns to the
        // step.
        if (std::exchange(m_model->isAskingVisitor, false)) stay();
    }
};

class B2CFooterHideCompleteCommand : public ExitCommand {
public:
    void execute() override {
        if (std::exchange(m_model->waitFooterHideComplete, false)) dispatch<Act>(Act::CLOSE_MODULE);
    }
};

class AirElvoDelegateCloseCompleteCommand : public ExitCommand {
public:
    void execute() override {
        // While the footer is awaited, a close from elsewhere is ignored. The footer's command
        // clears the flag before it dispatches, so its own gets through.
        if (m_model->waitFooterHideComplete) return;
        // A save has cleared this mark, so it is set again before the held move is made.
        m_browseModel->setChangingModule(true);
        m_browseModel->delegateQuitModuleComplete();
        if (!m_model->isRetired()) stay(); // the move was to this very step, or to one that isn't there
    }
};

// A restart asks no question about the terms.
class AirElvoRestartCommand : public ExitCommand {
public:
    void execute() override {
        // Otherwise pop-ins closed by the restart would bring the visitor back to this step.
        m_model->isAskingVisitor = false;
        m_browseModel->resetQuitModuleComplete();
    }
};

} // namespace

// After mapElvoTariffCommands(), which finds out whether a change has failed.
void mapElvoExitCommands(Context &step) {
    using Act = AirElvoContextControllerEvent;
    using Overlay = AirElvoModulesControllerEvent;
    auto &own = step.commands();
    own.map<Act, AirElvoOpenModuleCommand>(Act::OPEN_MODULE);
    own.map<Act, B2CElvoVerifChangeBatteryConfiguration>(Act::VERIF_BATTERY_CONFIGURATION_CHANGE);
    own.map<Overlay, AirElvoOpenConfirmBatteryPopinCommand>(Overlay::DISPLAY_POPPIN_CONFIRM);
    own.map<Event, AirElvoSaveBeganCommand>(AirElvoServicesControllerEvent::SAVE_BATTERY_CONFIGURATION);
    own.map<Act, AirElvoDelegateCloseCompleteCommand>(Act::CLOSE_MODULE);

    auto &module = step.moduleCommands();
    module.map<Event, AirElvoSaveEndedCommand>(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT);
    module.map<Event, B2CFooterHideCompleteCommand>(B2CFooterEvent::ANIMATION_HIDE_COMPLETE);
    module.map<Event, AirElvoRestartCommand>(AirApplicationEvent::RESTART_APPLICATION);
    // Either event may report the end of the question; the flag makes a second one harmless.
    for (const QString &type : {AirPopInEvent::CLOSE, AirPopInEvent::CLOSE_ALL_POPINS})
        module.map<Event, AirElvoQuestionClosedCommand>(type);
}

} // namespace b2c
