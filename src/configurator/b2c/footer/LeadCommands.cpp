/*
 * Turns a tap on a lead into tracking, and then into a list of choices or an action. Both commands
 * take the id from the tapped item and share LeadCommand for tracking, closing the list and
 * starting the action. Actions aren't carried out here: they leave on the module bus inside a
 * TakeCarEvent, while opening and closing the list stays on the context's own bus, where the bar's
 * mediator hears it.
 */
#include "configurator/b2c/footer/LeadCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/events/GarageEvents.h"

namespace b2c {

namespace {

using Lead = AirLeadsConst;

class LeadCommand : public Command {
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirConfigXmlManager> m_config;

protected:
    void trackChoice(const QString &id) const {
        // Before a configuration is open there are no infos, and the home car's name is reported
        // instead.
        const auto &infos = m_coreModel->initConfiguration();
        const bool onRecap = m_browseModel->currentModuleOrigin() == AirModuleOrigin::RECAP;
        AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_CTA_LEADS,
                                       infos ? infos->modelInfos->modelName
                                             : m_config->getHomeVo()->modelName,
                                       onRecap ? u"Forms | recap"_s : u"Forms | footer"_s, id);
        if (id == Lead::DEALER_LOCATOR) AirAnalyticsHelper::trackEvent(AnalyticsEvents::B2C_SEARCH_DEALER);
    }

    void startAction(const QString &id) {
        // The garage saves through its own model event; every other id travels as a
        // LeadChosenEvent. The cast gives both branches one type.
        const auto action = id == Lead::GARAGE
                                ? Ref<Event>(make<GarageModelEvent>(GarageModelEvent::SAVE_CONFIG))
                                : make<LeadChosenEvent>(id);
        dispatchToModules<TakeCarEvent>(action);
        trackAction(id);
    }

    void closeList() { dispatch<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_HIDE); }

private:
    static void trackAction(const QString &id) {
        static const QHash<QString, QString> events{
            {Lead::TRY, AnalyticsEvents::LEADS_BOOK_TEST_DRIVE},
            {Lead::DEALER_LOCATOR, AnalyticsEvents::LEADS_DEALER_LOCATOR},
            {Lead::BROCHURE_MODEL, AnalyticsEvents::LEADS_EBROCHURE},
            {Lead::BROCHURE_PAPER, AnalyticsEvents::LEADS_BROCHURE},
            {Lead::BROCHURE_PERSO, AnalyticsEvents::LEADS_PERSONAL_BROCHURE},
            {Lead::SHARE_FACEBOOK, AnalyticsEvents::LEADS_SHARE_FACEBOOK},
            {Lead::SHARE_EMAIL, AnalyticsEvents::LEADS_SHARE_MAIL},
            {Lead::SHARE_TWITTER, AnalyticsEvents::LEADS_SHARE_TWITTER},
            {Lead::SHARE_PHOTO, AnalyticsEvents::LEADS_SHARE_SAVE}};
        // Ids without an entry, such as SHARE_NETWORK, are passed over; without this test they
        // would be tracked under an empty name.
        if (events.contains(id)) AirAnalyticsHelper::trackEvent(events[id]);
    }
};

class B2CFooterButtonBarItemSelectCommand : public LeadCommand {
    Inject<HorizontalBarItemEvent> m_event;
    Inject<ICommonFooterModel> m_footerModel;

public:
    void execute() override {
        const QString id = m_event->item->vo().id;
        trackChoice(id);
        // These two stand for a group of choices, so they start no action themselves, though the
        // tap has been tracked.
        if (id == Lead::SHARE || id == Lead::BROCHURE_MIX) return toggleList();
        // The list of another item may still be open.
        closeList();
        startAction(id);
    }

private:
    void toggleList() {
        const auto &item = m_event->item;
        // A second tap on the same item closes its list, and an item without choices closes
        // whatever list is open.
        if (m_footerModel->currentButtonBarItem == item || item->vo().toolTipList.empty()) return closeList();
        // Set before the event goes out, because the mediator reads this item's width to centre
        // the list.
        m_footerModel->currentButtonBarItem = item;
        dispatch<CommonFooterModelEvent>(CommonFooterModelEvent::TOOLTIP_LIST_UPDATED_SHOW,
                                         QPointF(item->x(), item->y()), item->vo().toolTipList);
    }
};

class B2CFooterListItemSelectCommand : public LeadCommand {
    Inject<TooltipListEvent> m_event;

public:
    void execute() override {
        const QString id = m_event->item->vo().id;
        trackChoice(id);
        closeList();
        startAction(id);
    }
};

} // namespace

void mapLeadCommands(CommandMap &commands) {
    commands.map<HorizontalBarItemEvent, B2CFooterButtonBarItemSelectCommand>(
        HorizontalBarItemEvent::ITEM_SELECTED);
    commands.map<TooltipListEvent, B2CFooterListItemSelectCommand>(TooltipListEvent::ITEM_SELECTED);
}

} // namespace b2c
