/*
 * Opens a lead's web page in a pop-in, and hands the personal brochure's address to openOutside().
 * The event names the lead, lead() looks it up in the settings, and filled() puts the car's data
 * into its address before the pop-in opens.
 */
#include "configurator/b2c/leads/LeadPageCommands.h"

#include "configurator/air/core/messages/WayOut.h"
#include "configurator/b2c/leads/UrlLeadUtils.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

void LeadOpenWebViewCommand::execute() {
    const auto lead = this->lead();
    if (!lead) return openWebPopin(*m_commands, QString()); // which is refused
    const bool isElectric = m_car->isElectric();
    // Address and width fall back separately: an electric car with a popinWidthElvo but an empty
    // urlElvo gets the ordinary page in the electric width.
    const QString &address = isElectric && !lead->urlElvo.isEmpty() ? lead->urlElvo : lead->url;
    openWebPopin(*m_commands, address.isEmpty() ? u""_s : filled(address),
                 isElectric && lead->popinWidthElvo ? lead->popinWidthElvo : lead->popinWidth);
}

Ref<AirLeadVO> LeadOpenWebViewCommand::lead() const {
    using Group = AirLeadsGroupsConst;
    const QString &group = m_event->leadGroup;
    const bool isKnown = group == Group::PRODUCTPLAN || group == Group::WITHCONFIG;
    // A group other than these two is looked up as HOME.
    return m_config->getLeadById(m_event->idLead, isKnown ? group : Group::HOME);
}

QString LeadOpenWebViewCommand::filled(const QString &address) const {
    // replaceParameters() skips null values, so a missing origin becomes a string that is not
    // null; otherwise {origin} would stay in the address.
    const QString origin = m_state->originUri.isNull() ? u""_s : m_state->originUri;
    const auto &opened = m_coreModel->initConfiguration();
    // The suggested car is described by the home settings. No modelSemiClair is passed for it, so
    // that placeholder stays.
    if (m_car->isSuggested() || !opened) {
        const auto &home = *m_config->getHomeVo();
        return UrlLeadUtils::replaceParameters(address, home.modelKey, home.modelName, m_event->uriShared, {},
                                               origin);
    }
    const auto &told = opened->vcd->leadParameters; // what it leaves out, the page learns from us
    const auto car = told ? told : make<DLeadParameters>();
    const auto orOwn = [](const QString &value, const QString &own) { return value.isEmpty() ? own : value; };
    return UrlLeadUtils::replaceParameters(
        address, orOwn(car->modelKey, ConfiguratorVarsSingleton::getInstance().modelKey),
        orOwn(car->modelName, opened->modelInfos->modelName), m_event->uriShared, car->modelSemiClair,
        origin);
}

void LeadGetBrochurePersoCommand::execute() {
    const QString address = m_car->personalBrochureAddress();
    if (!address.isNull()) openOutside(*this, address);
}

} // namespace b2c
