/*
 * Asks what to do when a choice rules out or brings along other criteria, and passes the answer
 * on. An asking command builds a question from the event's criterion and server answer, and show()
 * stores them in AirPopInConflictModel before the template goes out. Confirming or picking a level
 * reads them back from there, so it is the last question that gets answered. One choice may lead
 * through several steps: what is lost, what comes along, the finance and at last the confirmation.
 */
#include "configurator/air/popin/ConflictCommands.h"

#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/criterion/VersionPrice.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/air/popin/PopInModuleEvents.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/data/AmfWriter.h"

namespace air {

namespace {

using Control = AirPopInControlsVO;

QString text(const QString &key, const QStringList &parameters = {}) {
    return ConfiguratorBundleUtil::getString(u"nexil.application.popin."_s + key, parameters);
}

// Gives the first match, or an empty reference, which the callers use as a plain yes or no.
Ref<DCriterion> oneOf(DDataType type, const List<DCriterion> &criteria) {
    for (const auto &criterion : criteria)
        if (criterion->type == type) return criterion;
    return {};
}

// A car has one level and one motor: another replaces the one that it had.
bool replaces(DDataType type, const DSelectionResult &answer) {
    // Both must hold: a level or motor counts as a replacement only if the answer also loses one
    // of the same type.
    return (type == DDataType::EQUIPMENT_LEVEL || type == DDataType::GMP) &&
           oneOf(type, answer.conflictingCriteria);
}

// The question about what is lost already names what replaces it.
List<DCriterion> broughtBesides(const DSelectionResult &answer) {
    // If the answer loses level A and implies level B and option C, only C is returned.
    const auto brought = List<DCriterion>::of();
    for (const auto &criterion : answer.impliedCriteria)
        if (!replaces(criterion->type, answer)) brought.add(criterion);
    return brought;
}

// Asking

class AskCommand : public Command {
protected:
    // The topic names the question's texts.
    Ref<AirPopInConflictVO> question(const QString &topic, const List<DCriterion> &concerned) const {
        const auto vo = make<AirPopInConflictVO>();
        vo->criterion = m_event->criterionToResolve;
        vo->selectionResult = m_event->selectionResult;
        vo->title = text(topic + u".title"_s);
        // The message is markup, so a character such as & or < in a name has to be escaped.
        vo->message = text(topic + u".message"_s, {vo->criterion->name.toHtmlEscaped()});
        vo->secondaryMessage = text(topic + u".secondary-message"_s);
        vo->secondaryCriterions = concerned;
        return vo;
    }

    Ref<AirPopInConflictVO> questionOfLevels(const List<DCriterion> &levels) const {
        // No controls are added here, and show() takes that as a question that cannot be
        // cancelled. A caller that allows cancelling adds the button.
        const auto vo = question(u"incompatible-equipments"_s, levels);
        vo->carOfLevels = carWithChoice();
        return vo;
    }

    // A car has one level and one motor: what comes of these is no extra, but replaces the other. Returns
    // the extras.
    List<DCriterion> nameReplaced(AirPopInConflictVO &vo, const List<DCriterion> &coming) const {
        QStringList newNames, formerNames;
        QString kind;
        const auto extras = List<DCriterion>::of();
        // If level B comes while the cart holds A, B goes to the new names, A to the former ones,
        // and the kind is level. If another motor comes too, there are two new names and the kind
        // becomes version. A level that the cart holds already counts as an extra.
        for (const auto &criterion : coming) {
            if (const auto former = replacedBy(*criterion); former && former->code != criterion->code) {
                newNames << criterion->name.toHtmlEscaped();
                formerNames << former->name.toHtmlEscaped();
                kind = criterion->type == DDataType::GMP ? u"motor"_s : u"level"_s;
            } else {
                extras.add(criterion);
            }
        }
        // Nothing is replaced, so the title and message stay as question() set them.
        if (newNames.isEmpty()) return extras;
        if (newNames.size() > 1) kind = u"version"_s; // a level with its motor
        vo.title = text(u"incompatible-config.title"_s);
        vo.message = text(u"incompatible-config."_s + kind,
                          {vo.criterion->name.toHtmlEscaped(), newNames.join(u' '), formerNames.join(u' ')});
        return extras;
    }

    static Ref<Control> cancelControl() { return AirPopInHelper::greyButton(text(u"controls.cancel"_s)); }

    // The prices handed over are the present car's and the one that the car would have by the
    // answer.
    void addControls(AirPopInVO &vo) const {
        vo.controls = {cancelControl(), AirPopInHelper::confirmButton(text(u"controls.confirm"_s))};
        AirPopInHelper::addPrices(vo.controls, priceText(m_coreModel->currentVCD),
                                  priceText(m_event->selectionResult->vcd));
    }

    template <class Template> void show(const Ref<AirPopInConflictVO> &vo) {
        // The model is filled before the template goes out, because the answers to the question
        // are worked out from it.
        m_model->setPopInVo(vo);
        m_model->currentCriterionToResolve = m_event->criterionToResolve;
        m_model->selectionResultConflict = m_event->selectionResult;
        const auto content = MortiseFactory::getInstance().getImplementation<Template>();
        // The count is set before build(), so that it is known when the template is laid out.
        content->setItemCount(vo->secondaryCriterions.size());
        content->build();
        // A question without buttons cannot be left by a tap beside the box either.
        const bool canBeCancelled = !vo->controls.empty();
        dispatchToModules<AirPopInTemplateEvent>(AirPopInTemplateEvent::SHOW_TEMPLATE, content, nullptr,
                                                 canBeCancelled);
    }

    Inject<ImpliedCriterionEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;

private:
    // The choice, and what the answer leaves of the car.
    Ref<DConfiguration> carWithChoice() const {
        // Take a car with X, Y and Z, and a choice C. If the answer has X as CHOSEN and Y as
        // FORBIDDEN and says nothing of Z, the result is C, X, Z. Criteria that are merely IMPLIED
        // drop out too. The choice is skipped in the loop so that it is not listed twice, and the
        // new list goes to the copy, so the present configuration keeps its own.
        const QString &choice = m_event->criterionToResolve->code;
        const auto car = copyOf(m_coreModel->currentConfiguration);
        const auto codes = List<QString>::of({choice});
        for (const QString &code : car->selectedCriteria) {
            const DState state = m_event->selectionResult->states.value(code); // unset: it is as before
            if (code != choice && (!state || state == DState::CHOSEN)) codes.add(code);
        }
        car->selectedCriteria = codes;
        return car;
    }

    // Empty for types other than level and motor, and where the cart holds none; nameReplaced()
    // then treats the criterion as an extra.
    Ref<DCriterion> replacedBy(const DCriterion &criterion) const {
        const auto &cart = *m_coreModel->currentCart;
        if (criterion.type == DDataType::EQUIPMENT_LEVEL) return cart.equipmentLevel;
        if (criterion.type == DDataType::GMP) return cart.motor;
        return {};
    }

    Inject<AirPopInConflictModel> m_model;
};

// Has two questions to choose from: which of the other levels to take, or whether to accept the
// losses. The levels come first, and the second is asked only when levelsInstead() returns
// nothing.
class AirCreatePopInIncompatibilityCommand : public AskCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;

    // Where the choice rules out the level: those that it goes with, unless the answer leaves only the one
    // that it holds. What else is lost, the server says for the one that is picked.
    List<DCriterion> levelsInstead() const {
        const auto levels = List<DCriterion>::of();
        const auto &answer = *m_event->selectionResult;
        if (!replaces(DDataType::EQUIPMENT_LEVEL, answer) || !m_cache->equipments) return levels;
        // With A lost, B IMPLIED and C POSSIBLE, both B and C are offered. With B alone there is
        // nothing to pick, so the list is given up and the other question names B as the
        // replacement.
        bool isOpen = false;
        for (const auto &level : m_cache->equipments->criteria) {
            const DState state = answer.states.value(level->code);
            if (!state || state == DState::FORBIDDEN || isLost(*level)) continue;
            levels.add(level);
            isOpen |= state == DState::POSSIBLE;
        }
        return isOpen ? levels : List<DCriterion>();
    }

    bool isLost(const DCriterion &criterion) const {
        return bool(
            ManagerHelper::getCriterionByCode(criterion.code, m_event->selectionResult->conflictingCriteria));
    }

    // The level and the motor that take the places of lost ones. Their states may be all that tells of them.
    List<DCriterion> replacements() const {
        // What the answer implies is put first, then what its states mark as held, so oneOf()
        // prefers the former. A criterion may be in the list twice without harm, as only the first
        // of its type is used. The result has at most one level and one motor, in that order.
        const auto &answer = *m_event->selectionResult;
        const auto held = List<DCriterion>::of(), replacing = List<DCriterion>::of();
        held.addAll(answer.impliedCriteria);
        for (const auto &list : m_cache->lists())
            for (const auto &criterion : list) {
                const DState state = answer.states.value(criterion->code);
                const bool isHeld = state == DState::CHOSEN || state == DState::IMPLIED;
                if (isHeld && !isLost(*criterion)) held.add(criterion);
            }
        for (const DDataType type : {DDataType::EQUIPMENT_LEVEL, DDataType::GMP})
            if (const auto other = oneOf(type, held); other && replaces(type, answer)) replacing.add(other);
        return replacing;
    }

public:
    void execute() override {
        if (const auto levels = levelsInstead(); !levels.isEmpty()) {
            const auto vo = questionOfLevels(levels);
            // There is no button to confirm with, since picking a level is the answer.
            vo->controls = {cancelControl()};
            return show<IPopInEquipmentsTemplateView>(vo);
        }
        const auto &answer = *m_event->selectionResult;
        const auto vo = question(u"incompatible-config"_s, answer.conflictingCriteria);
        // The returned extras are not needed: the list of this question remains what is lost, and
        // only the title and message may change.
        nameReplaced(*vo, replacements());
        addControls(*vo);
        show<IPopInIncompatibilityTemplateView>(vo);
    }
};

class AirCreatePopInImpliedCommand : public AskCommand {
public:
    void execute() override {
        // A trim level brings nothing: it charges for what the car has anyway.
        const bool isLevel = m_event->criterionToResolve->type == DDataType::EQUIPMENT_LEVEL;
        const auto vo = question(isLevel ? u"charged-items"_s : u"new-implied-items"_s,
                                 broughtBesides(*m_event->selectionResult));
        // broughtBesides() left out what replaces a criterion that the answer reports as lost;
        // this also finds a level or motor that differs from the cart's without such a report. If
        // nothing else comes, the list stays and only its heading goes. Otherwise the list shrinks
        // to the extras, as the message names the rest.
        if (const auto extras = nameReplaced(*vo, vo->secondaryCriterions); extras.isEmpty())
            vo->secondaryMessage.clear(); // "To be added:"
        else
            vo->secondaryCriterions = extras;
        addControls(*vo);
        show<IPopInImpliedTemplateView>(vo);
    }
};

// Goes by the state that the cached levels carry themselves, not by the states in the answer. If
// at least one is POSSIBLE the user is asked; if not, an IMPLIED one is taken without a question.
class AirCreatePopInEquipmentConflictCommand : public AskCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override {
        const auto possible = List<DCriterion>::of();
        Ref<DCriterion> implied;
        for (const auto &level : m_cache->equipments->criteria) {
            if (level->state == DState::POSSIBLE) possible.add(level);
            if (level->state == DState::IMPLIED) implied = level;
        }
        if (!possible.isEmpty()) return show<IPopInEquipmentsTemplateView>(questionOfLevels(possible));
        // Sent before the implied level is confirmed, because that confirmation sends a new
        // request to add a criterion.
        dispatchToModules<ConflictTunnelEndedEvent>();
        if (implied) dispatch<AirPopInConflictEvent>(AirPopInConflictEvent::CONFIRM_EQUIPMENT, implied);
    }
};

// The answers

class AirPopInConfirmCommand : public Command {
    Inject<AirPopInConflictEvent> m_event;
    Inject<AirPopInConflictModel> m_model;
    Inject<IConfiguratorCoreModel> m_coreModel;

    // Whatever the next step is, it receives the same choice and the same answer, so it need not
    // ask the server for them again.
    template <class E> void goOn(const QString &type) {
        dispatchToModules<E>(type, m_model->currentCriterionToResolve, m_model->selectionResultConflict);
    }

public:
    void execute() override {
        const auto answer = m_model->selectionResultConflict;
        // Suppose a conflict is confirmed whose answer also brings option C. The implied question
        // comes next, and its CONFIRM_IMPLIED does not match the first branch, which keeps that
        // question from being asked again and again. If the costs then differ and finance is
        // active, the finance change follows; with equal costs the choice is confirmed directly.
        const bool isNewPrice = costsDiffer(m_coreModel->currentVCD, answer->vcd);
        // What would come into the cart is named before anybody talks of money.
        if (m_event->type() == AirPopInConflictEvent::CONFIRM_CONFLICT && !broughtBesides(*answer).isEmpty())
            goOn<ImpliedCriterionEvent>(ImpliedCriterionEvent::IMPLIED_CRITERION_EVENT);
        else if (isNewPrice && ConfiguratorVarsSingleton::getInstance().financeActivated)
            goOn<FinanceChangeEvent>(FinanceChangeEvent::CHANGE);
        else
            goOn<ConfirmedCriterionEvent>(ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT);
    }
};

// Passes on the criterion of the event and leaves the model alone, so the stored question stays
// until another replaces it.
class AirPopInCancelConflictCommand : public Command {
    Inject<AirPopInConflictEvent> m_event;

public:
    void execute() override {
        dispatchToModules<AirSelectCriterionEvent>(AirSelectCriterionEvent::CANCEL_CONFLICT,
                                                   m_event->criterion);
    }
};

class AirPopInSelectEquipmentCommand : public Command {
    Inject<AirPopInConflictEvent> m_event;
    Inject<AirPopInConflictModel> m_model;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        const auto &level = m_event->criterion, &needsLevel = m_model->currentCriterionToResolve;
        // A level picked for a choice that the core model does not find yet is sent together with
        // that choice, or the choice would be lost. If the choice is found, or the level was
        // confirmed without asking, the level goes alone.
        const bool isWaiting = m_event->type() == AirPopInConflictEvent::SELECT_EQUIPMENT &&
                               !m_coreModel->getCriteriaById(needsLevel->code);
        if (isWaiting)
            dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, needsLevel, level);
        else
            dispatchToModules<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, level);
    }
};

} // namespace

void mapConflictCommands(Context &popIns) {
    using Question = ImpliedCriterionEvent;
    auto &module = popIns.moduleCommands();
    // The three questions arrive as the same event class, also those whose type names come from
    // ConflictCriterionEvent, since AskCommand injects just that class.
    module.map<Question, AirCreatePopInIncompatibilityCommand>(ConflictCriterionEvent::CONFLICT_EVENT);
    module.map<Question, AirCreatePopInImpliedCommand>(Question::IMPLIED_CRITERION_EVENT);
    module.map<Question, AirCreatePopInEquipmentConflictCommand>(
        ConflictCriterionEvent::IMPLIED_EQUIPMENT_EVENT);

    using Answer = AirPopInConflictEvent;
    // The answers travel on the module's own bus. Two types share a command where the steps are
    // nearly the same, and the command tells them apart by the event's type.
    auto &context = popIns.commands();
    context.map<Answer, AirPopInCancelConflictCommand>(Answer::CANCEL_CONFLICT);
    context.map<Answer, AirPopInConfirmCommand>(Answer::CONFIRM_CONFLICT);
    context.map<Answer, AirPopInConfirmCommand>(Answer::CONFIRM_IMPLIED);
    context.map<Answer, AirPopInSelectEquipmentCommand>(Answer::CONFIRM_EQUIPMENT);
    context.map<Answer, AirPopInSelectEquipmentCommand>(Answer::SELECT_EQUIPMENT);
}

} // namespace air
