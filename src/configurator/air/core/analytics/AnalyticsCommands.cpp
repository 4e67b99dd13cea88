/*
 * Listens on the module bus and reports opened pages, added and removed choices and folded grids
 * through AirAnalyticsHelper. Page changes are turned into ids from the event's module and view,
 * grid actions from where the browse model says the visitor is now. Both rely on the models still
 * holding the state before the change, so these commands have to run before those that carry it
 * out. Where no id fits, an empty one is passed on, and the helper finds no entry for it unless
 * the list has one with an empty id.
 */
#include "configurator/air/core/analytics/AnalyticsCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

namespace {

using Pages = AirAnalyticsPages;
using Events = AirAnalyticsEvents;
using Module = AirModuleOrigin;
using View = AirModuleViewOrigin;

// A view of the car's step: its page, and what is done in its grid.
struct GridIds {
    // Fields left out stay null, so a view may have a page without actions. The order matters:
    // idsOfView() fills them by position.
    QString page, add, remove, more, less;
};

// Gives the ids of one view. The side matters just for the universe page and for customisation;
// the other views give the same ids outside and inside.
GridIds idsOfView(View view, bool isExternal) {
    // The general customisation view is first narrowed to one side, so that the switch needs no
    // case for it. A view that already names its side keeps it, whatever isExternal says.
    if (view == View(View::VISUALIZATION_CUSTOMIZATION))
        view = isExternal ? View::VISUALIZATION_CUSTOMIZATION_EXT : View::VISUALIZATION_CUSTOMIZATION_INT;
    // Has to stand before value(), which is asked for only when there is a view.
    if (!view) return {};
    switch (view.value()) {
    case View::VISUALIZATION_UNIVERSE:
        return {isExternal ? Pages::EXTERNAL_VISUALIZATION_UNIVERSE : Pages::INTERNAL_VISUALIZATION_UNIVERSE,
                Events::VISUALIZATION_UNIVERSE_ADD, Events::VISUALIZATION_UNIVERSE_REMOVE,
                Events::VISUALIZATION_UNIVERSE_MORE, Events::VISUALIZATION_UNIVERSE_LESS};
    case View::VISUALIZATION_CUSTOMIZATION_EXT:
        return {Pages::EXTERNAL_VISUALIZATION_CUSTOMIZATION, Events::EXTERNAL_VISUALIZATION_CUSTOMIZATION_ADD,
                Events::EXTERNAL_VISUALIZATION_CUSTOMIZATION_REMOVE,
                Events::EXTERNAL_VISUALIZATION_CUSTOMIZATION_MORE,
                Events::EXTERNAL_VISUALIZATION_CUSTOMIZATION_LESS};
    case View::VISUALIZATION_CUSTOMIZATION_INT:
        return {Pages::INTERNAL_VISUALIZATION_CUSTOMIZATION, Events::INTERNAL_VISUALIZATION_CUSTOMIZATION_ADD,
                Events::INTERNAL_VISUALIZATION_CUSTOMIZATION_REMOVE,
                Events::INTERNAL_VISUALIZATION_CUSTOMIZATION_MORE,
                Events::INTERNAL_VISUALIZATION_CUSTOMIZATION_LESS};
    case View::VISUALIZATION_COLOR:
        return {Pages::VISUALISATION_COLOR, Events::VISUALISATION_COLOR_ADD,
                Events::VISUALISATION_COLOR_REMOVE, Events::VISUALISATION_COLOR_MORE,
                Events::VISUALISATION_COLOR_LESS};
    // Differs from the colour view in the page alone.
    case View::VISUALIZATION_BICOLOR:
        return {Pages::VISUALISATION_COLOR_BITON, Events::VISUALISATION_COLOR_ADD,
                Events::VISUALISATION_COLOR_REMOVE, Events::VISUALISATION_COLOR_MORE,
                Events::VISUALISATION_COLOR_LESS};
    case View::VISUALIZATION_RIMS:
        return {Pages::VISUALIZATION_RIMS, Events::VISUALIZATION_RIMS_ADD, Events::VISUALIZATION_RIMS_REMOVE,
                Events::VISUALIZATION_RIMS_MORE, Events::VISUALIZATION_RIMS_LESS};
    case View::VISUALIZATION_SADDLERY:
        return {Pages::VISUALIZATION_SADDLERY, Events::VISUALIZATION_SADDLERY_ADD,
                Events::VISUALIZATION_SADDLERY_REMOVE, Events::VISUALIZATION_SADDLERY_MORE,
                Events::VISUALIZATION_SADDLERY_LESS};
    case View::MORE_FEATURE_MOTORIZATION:
        return {Pages::MORE_FEATURE_MOTORIZATION, Events::MORE_FEATURE_MOTORIZATION_ADD,
                Events::MORE_FEATURE_MOTORIZATION_REMOVE, Events::MORE_FEATURE_MOTORIZATION_MORE,
                Events::MORE_FEATURE_MOTORIZATION_LESS};
    case View::MORE_FEATURE_OPTIONS:
        return {Pages::MORE_FEATURE_OPTIONS, Events::MORE_FEATURE_OPTIONS_ADD,
                Events::MORE_FEATURE_OPTIONS_REMOVE, Events::MORE_FEATURE_OPTIONS_MORE,
                Events::MORE_FEATURE_OPTIONS_LESS};
    case View::MORE_FEATURE_ELVO:
        return {Pages::MORE_FEATURE_ELVO, Events::MORE_FEATURE_ELVO_ADD, Events::MORE_FEATURE_ELVO_REMOVE,
                Events::MORE_FEATURE_ELVO_MORE, Events::MORE_FEATURE_ELVO_LESS};
    // Grid actions in this view get null ids.
    case View::MORE_FEATURE_INNOVATION: return {.page = Pages::MORE_FEATURE_INNOVATION};
    default: return {};
    }
}

// The recap without a view shows the basket's page on a phone; on other devices it gives no page.
QString pageOfRecapView(View view) {
    if (!view) return AirNexilPlatformUtil::getInstance()->isPhone() ? Pages::RECAP_BASKET : QString();
    switch (view.value()) {
    case View::RECAP_BASKET: return Pages::RECAP_BASKET;
    case View::RECAP_BASKET_EXPORT_FORM: return Pages::RECAP_EXPORT_CONFIGURATION;
    case View::RECAP_TECHNICAL_FEATURES: return Pages::RECAP_TECHNICAL_FEATURES;
    case View::RECAP_EQUIPMENTS: return Pages::RECAP_EQUIPMENTS;
    case View::RECAP_BROCHURE: return Pages::RECAP_BROCHURE;
    case View::RECAP_BROCHURE_FORMS: return Pages::RECAP_BROCHURE_FORMS;
    case View::RECAP_BROCHURE_FORMS_SUCCESS: return Pages::RECAP_BROCHURE_FORMS_SUCCESS;
    default: return {};
    }
}

// Null without a cart, empty without a level.
QString currentEquipment(const IConfiguratorCoreModel &model) {
    // The difference shows in the path: a null equipment turns "/x/[equipment]" into "/x/null", an
    // empty one into "/x/".
    if (!model.currentCart) return {};
    const auto &level = model.currentCart->equipmentLevel;
    return level ? level->code : u""_s;
}

// Reports the page of a step when a change of module is asked for. It reads car and equipment from
// the models at that moment, so the path tells what the visitor had on leaving the step before.
class AirTrackPageOnBrowseModuleCommand : public Command {
    Inject<AirBrowseEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirCarChooserModel> m_carChooserModel;

public:
    void execute() override {
        // The properties are optional; without them the view is empty, which the recap and the
        // visualisation each handle in their own way.
        const View view = m_event->properties ? m_event->properties->viewOrigin : View();
        const Module module = m_event->moduleOrigin;
        // Events marked as held are not counted.
        if (!module || m_event->wasHeld) return;
        switch (module.value()) {
        case Module::MULTILANGUAGE: return track(Pages::MULTILANGUAGE);
        case Module::INNOVATION: return track(Pages::INNOVATION);
        case Module::CAR_FAMILIES_CHOOSER: return track(Pages::CAR_FAMILIES_CHOOSER);
        case Module::CAR_MODELS_CHOOSER: return track(Pages::CAR_MODELS_CHOOSER);
        case Module::EQUIPMENTS_MOTORS: return track(Pages::EQUIPMENTS_MOTORS);
        case Module::RECAP: return track(pageOfRecapView(view));
        case Module::VISUALIZATION: {
            const bool isExternal = m_browseModel->externalVisualizationViewEnabled();
            // The browse model still names the module being left. Coming from the motors to the
            // rims outside sends page9 and then page14; going on to the colours within the module
            // sends page13 alone. Run after the model's update, this test would miss the entry.
            if (m_browseModel->currentModuleOrigin() != module)
                track(isExternal ? Pages::EXTERNAL_VISUALIZATION : Pages::INTERNAL_VISUALIZATION);
            return track(idsOfView(view, isExternal).page);
        }
        // Modules without a case, such as B2C_OPTIONS, send no page from here.
        default: return;
        }
    }

private:
    void track(const QString &pageId) const {
        AirAnalyticsHelper::trackRecapPageView(pageId, m_carChooserModel->currentFamilyKey(),
                                               ConfiguratorVarsSingleton::getInstance().modelKey,
                                               currentEquipment(*m_coreModel));
    }
};

// Reports a page that was asked for by event. The event's values are copied and completed with the
// car's, so the sender need only give what is special to the page, such as an option code.
class AirTrackPageCommand : public Command {
    Inject<AirAnalyticsEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirCarChooserModel> m_carChooserModel;

public:
    void execute() override {
        const auto &settings = ConfiguratorVarsSingleton::getInstance();
        AnalyticsValues values = m_event->data;
        // Locale, family and model replace values that the sender gave under the same names. They
        // also keep the set from being empty, so the helper fills the placeholders even for an
        // event without data.
        values[u"locale"_s] = settings.locale;
        values[u"car-family"_s] = m_carChooserModel->currentFamilyKey();
        values[u"model"_s] = settings.modelKey;
        // Without an initial configuration the name is left as the sender gave it, or else reads
        // null in the path.
        if (const auto &infos = m_coreModel->initConfiguration())
            values[u"modelName"_s] = infos->modelInfos->modelName;
        // Without a cart an equipment sent with the event survives; with one the cart's level
        // replaces it, be it empty.
        if (m_coreModel->currentCart) values[u"equipment"_s] = currentEquipment(*m_coreModel);
        AirAnalyticsHelper::trackPageView(m_event->pageId, values);
    }
};

// What is done in the grid that the visitor has before him.
class AirTrackGridCommand : public Command {
protected:
    // Outside the visualisation all ids are null, even if the model still holds a view.
    GridIds currentGrid() const {
        if (m_browseModel->currentModuleOrigin() != Module::VISUALIZATION) return {};
        return idsOfView(m_browseModel->currentViewOrigin(),
                         m_browseModel->externalVisualizationViewEnabled());
    }
    // The options module on a phone has no grid ids above, so its choices are told separately. It
    // excludes currentGrid(), which needs another module, and so no choice is counted twice as a
    // grid action.
    bool isInPhoneOptions() const {
        return m_browseModel->currentModuleOrigin() == Module::B2C_OPTIONS &&
               AirNexilPlatformUtil::getInstance()->isPhone();
    }

private:
    Inject<IAirBrowseModel> m_browseModel;
};

// Reports a confirmed choice, with up to three kinds of event: level, motor and grid action. The
// event has to carry both the criterion and the result of the selection.
class AirTrackEventOnAddCriterionCommand : public AirTrackGridCommand {
    Inject<ConfirmedCriterionEvent> m_event;
    Inject<AirServicesModulesDataCacheModel> m_cache;

    // The choice itself, or one that had to come with it.
    bool isNewLevel(const DCriterion &level) const {
        // The level's own state is from before the change, the result's from after it. If an
        // option moves the car from level A to B, A is already CHOSEN and is skipped, while B is
        // not yet CHOSEN but is so in the result, and is reported. Picking a level directly counts
        // even if it was chosen already.
        return level.code == m_event->criterionToResolve->code ||
               (level.state != DState::CHOSEN &&
                m_event->selectionResult->states.value(level.code) == DState::CHOSEN);
    }

public:
    void execute() override {
        const auto &criterion = m_event->criterionToResolve;
        // The levels come from the cache; until it is filled, no change of level is reported.
        if (m_cache->equipments)
            for (const auto &level : m_cache->equipments->criteria)
                if (isNewLevel(*level)) AirAnalyticsHelper::trackEvent(Events::CHANGE_EQUIPMENT, level->code);
        // Independent of the grid, so a motor is reported in whatever module it was chosen.
        if (criterion.as<DMotor>()) AirAnalyticsHelper::trackEvent(Events::CHANGE_MOTOR, criterion->code);
        AirAnalyticsHelper::trackEvent(currentGrid().add, criterion->code);
        if (isInPhoneOptions())
            AirAnalyticsHelper::trackEvent(Events::MORE_FEATURE_OPTIONS_ADD, criterion->code);
    }
};

// Reports just the grid action, or the options action on a phone; a removal sends no change of
// level or motor.
class AirTrackEventOnRemoveCriterionCommand : public AirTrackGridCommand {
    Inject<CriterionEvent> m_event;

public:
    void execute() override {
        const QString code = m_event->criterion->code;
        AirAnalyticsHelper::trackEvent(currentGrid().remove, code);
        if (isInPhoneOptions()) AirAnalyticsHelper::trackEvent(Events::MORE_FEATURE_OPTIONS_REMOVE, code);
    }
};

class AirTrackEventOnGridStatusCommand : public AirTrackGridCommand {
    Inject<AirGridStatusEvent> m_event;

public:
    void execute() override {
        const GridIds grid = currentGrid();
        // Any code other than MORE counts as folding. No label is given, so the list's entry
        // supplies the texts.
        AirAnalyticsHelper::trackEvent(m_event->code == AirGridStatusCode::MORE ? grid.more : grid.less);
    }
};

} // namespace

// Each command injects the event class that it is mapped with here, so change the two together.
void mapAnalyticsCommands(CommandMap &moduleCommands) {
    moduleCommands.map<AirBrowseEvent, AirTrackPageOnBrowseModuleCommand>(AirBrowseEvent::CHANGE_MODULE);
    moduleCommands.map<AirAnalyticsEvent, AirTrackPageCommand>(AirAnalyticsEvent::TRACK_PAGE);
    // The confirmed event is needed here because it brings the selection result, from which levels
    // that came along are found. The removal below makes do with the plain criterion.
    moduleCommands.map<ConfirmedCriterionEvent, AirTrackEventOnAddCriterionCommand>(
        ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT);
    moduleCommands.map<CriterionEvent, AirTrackEventOnRemoveCriterionCommand>(
        CriterionEvent::REMOVE_CRITERION_EVENT);
    moduleCommands.map<AirGridStatusEvent, AirTrackEventOnGridStatusCommand>(AirGridStatusEvent::STATUS);
}

} // namespace air
