/*
 * Maps the id of a lead or share to an event and the command that takes it, and runs the pair.
 * Both public ways go through actionOf: getEventOnResult uses the event alone, dispatchCommand the
 * two together. The link is read afresh at each call, so an action built before the link is known
 * carries an empty one.
 */
#include "configurator/b2c/leads/AppDispatchLeadHelper.h"

#include "configurator/b2c/leads/LeadPageCommands.h"
#include "configurator/b2c/leads/ShareCommands.h"
#include "configurator/b2c/leads/ShareConfigPhotoCommand.h"
#include "configurator/b2c/leads/ShareNetworkCommands.h"

namespace b2c {

AppDispatchLeadHelper::Action AppDispatchLeadHelper::actionOf(const QString &id) const {
    using Lead = AirLeadsConst;
    using Share = ShareConfigEvent;
    const QString link = m_car->getSharedURI();
    const auto share = [&](const QString &type) { return make<Share>(type, link); };
    const auto lead = [&](const QString &type) {
        return make<LeadsEvent>(type, id, link, m_footerModel->leadGroup());
    };

    if (id == Lead::SHARE_EMAIL)
        return {share(Share::SHARE_MESSAGE_EMAIL), ClassHandle::of<ShareConfigEmailCommand>()};
    if (id == Lead::SHARE_FACEBOOK)
        return {share(Share::SHARE_MESSAGE_FACEBOOK), ClassHandle::of<ShareFacebookCommand>()};
    if (id == Lead::SHARE_TWITTER)
        return {share(Share::SHARE_MESSAGE_TWITTER), ClassHandle::of<ShareTwitterCommand>()};
    if (id == Lead::SHARE_PHOTO)
        return {share(Share::SHARE_MESSAGE_PHOTO), ClassHandle::of<ShareConfigPhotoCommand>()};
    // Takes no link along, unlike the other shares.
    if (id == Lead::SHARE_NETWORK)
        return {make<Share>(Share::SHARE_NETWORK), ClassHandle::of<ShareNetworkCommand>()};
    if (id == Lead::BROCHURE_PERSO)
        return {lead(LeadsEvent::LEAD_BROCHURE_PERSO), ClassHandle::of<LeadGetBrochurePersoCommand>()};

    static const QStringList pages{Lead::TRY, Lead::BROCHURE_PAPER, Lead::BROCHURE_MODEL,
                                   Lead::DEALER_LOCATOR};
    // The id merely has to contain CUSTOM_LINK, so several custom links can share one command;
    // this looser test comes after the exact ids.
    if (pages.contains(id) || id.contains(Lead::CUSTOM_LINK))
        return {lead(LeadsEvent::LEAD_WEBVIEW), ClassHandle::of<LeadOpenWebViewCommand>()};
    return {};
}

void AppDispatchLeadHelper::dispatchCommand(const QString &id, CommandMap &commands) const {
    // An id without an action gives an empty Action, whose null event ends it here.
    if (const Action action = actionOf(id); action.event) commands.execute(action.command, action.event);
}

} // namespace b2c
