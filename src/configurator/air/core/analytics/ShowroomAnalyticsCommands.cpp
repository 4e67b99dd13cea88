/*
 * Turns what happens in the showroom into reports for the statistics: a change of module, the
 * first configuration being there, and criteria being added. Each command gets its event or model
 * by injection and passes on either a TRACK_PAGE event to all modules or a click through
 * AirAnalyticsHelper. Nothing here sends to a server or changes the configuration.
 * mapShowroomAnalyticsCommands() at the end ties the commands to their event types, and without it
 * none of them runs.
 */
#include "configurator/air/core/analytics/ShowroomAnalyticsCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace air {

namespace {

// The pages that one move counts as. A list, since EQUIPMENTS_MOTORS and B2C_ELVO count as two
// pages each, while an origin without a case counts as none.
QStringList pagesOf(const AirBrowseEvent &request) {
    using Module = AirModuleOrigin;
    // The origin may be unset, and the switch needs a value.
    if (!request.moduleOrigin) return {};
    switch (request.moduleOrigin.value()) {
    case Module::B2C_HOME: return {AnalyticsPages::B2C_HOME};
    case Module::CAR_FAMILIES_CHOOSER:
    case Module::CAR_MODELS_CHOOSER: return {AnalyticsPages::B2C_RANGE};
    case Module::B2C_PRODUCT_PLAN: return {AnalyticsPages::PRODUCT_PLAN};
    case Module::EQUIPMENTS_MOTORS: return {AnalyticsPages::B2C_EQUIPEMENT, AnalyticsPages::B2C_MOTORISATION};
    case Module::B2C_OPTIONS:
        // A request that only changes the view inside the options is no new page: with changeView
        // the list is empty.
        return request.changeView ? QStringList() : QStringList{AnalyticsPages::B2C_OPTIONS};
    case Module::B2C_ELVO: return {AnalyticsPages::ELVO, AnalyticsPages::B2C_ELVO};
    case Module::B2C_FINANCE: return {AnalyticsPages::FINCANCEMENT};
    case Module::PHONE_TIMELINE: return {AnalyticsPages::B2C_TIMELINE};
    case Module::B2C_MY_GARAGE: return {AnalyticsPages::B2C_GARAGE};
    default: return {};
    }
}

class BrowseModuleCommand : public Command {
    Inject<AirBrowseEvent> m_event;

public:
    void execute() override {
        for (const QString &page : pagesOf(*m_event))
            dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, page);
    }
};

class InitConfigurationCompleteCmd : public Command {
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        // The event may come without a configuration in the model, and then no page is counted.
        if (m_coreModel->initConfiguration())
            dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                                 AnalyticsPages::B2C_INIT_CONFIGURATION);
    }
};

void trackClick(const DCriterion &criterion) {
    // The empty third argument keeps the type's name in the fourth place.
    AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_CRITERIA_CLICK, criterion.name, {},
                                   criterion.type.name());
}

class B2CAddCriterionCmd : public Command {
    Inject<CriterionEvent> m_event;

public:
    void execute() override { trackClick(*m_event->picked()); }
};

class B2CAddCriterionListCmd : public Command {
    Inject<CriterionListEvent> m_event;

public:
    void execute() override {
        // A list of three criteria gives three clicks, an empty one none.
        for (const auto &criterion : m_event->criterionList) trackClick(*criterion);
    }
};

} // namespace

void mapShowroomAnalyticsCommands(CommandMap &moduleCommands) {
    moduleCommands.map<AirBrowseEvent, BrowseModuleCommand>(AirBrowseEvent::CHANGE_MODULE);
    moduleCommands.map<ConfiguratorApiServiceImplEvent, InitConfigurationCompleteCmd>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE);
    moduleCommands.map<CriterionEvent, B2CAddCriterionCmd>(CriterionEvent::ADD_CRITERION_EVENT);
    moduleCommands.map<CriterionListEvent, B2CAddCriterionListCmd>(
        CriterionListEvent::ADD_CRITERION_LIST_EVENT);
}

} // namespace air
