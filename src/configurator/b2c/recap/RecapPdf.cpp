/*
 * Answers two requests on the module bus. One builds the address of the PDF from the current
 * configuration's criteria, model and locale and opens it outside the app; the other passes a
 * mail's data to the server through a delegate and reports the reply as SEND_RESULT.
 */
#include "configurator/b2c/recap/RecapPdf.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/messages/WayOut.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/b2c/recap/data/RecapManager.h"
#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Addresses.h"

namespace b2c {

namespace {

class AirOpenRecapPdfCommand : public Command {
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirCarChooserModel> m_range;

public:
    void execute() override {
        // Without a configuration there are no criteria to build an address from, so the request
        // ends here.
        if (!m_coreModel->currentConfiguration) return;
        const auto &settings = ConfiguratorVarsSingleton::getInstance();
        const auto variables = ManagerHelper::getPdfRecapURLVariables(
            m_coreModel->currentConfiguration->selectedCriteria, settings.modelKey, settings.locale);
        const QString address = ManagerHelper::getPdfRecapURLRequest("GET", variables).url;
        if (!isWebAddress(QUrl(address))) return;
        // The page view below is counted only when the document was really handed over.
        if (!openOutside(*this, address)) return;

        // The level can be null; the page view then carries an empty code.
        const auto &level = m_coreModel->currentCart->equipmentLevel;
        AirAnalyticsHelper::trackRecapPageView(AirAnalyticsPages::RECAP_BROCHURE_DOWNLOAD,
                                               m_range->currentFamilyKey(), settings.modelKey,
                                               level ? level->code : QString());
    }
};

class AirSendBookletByMailAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    void sendBookletByMail(const AirRecapMailVo &mail) {
        const auto recipients = List<QString>::of();
        for (const QString &address : mail.to) recipients.add(address);
        // The values go without names, so their order is part of the agreement with the server.
        call(u"sendBookletByMail"_s,
             {mail.from, recipients, mail.body, mail.bookletUrl, mail.firstname, mail.lastname},
             [this](const Value &answer) {
                 // The result carries a blank AirRecapMailVo, so a listener can't tell from it
                 // which mail was meant.
                 dispatchToModules<AirRecapPdfEvent>(AirRecapPdfEvent::SEND_RESULT, AirRecapMailVo(),
                                                     answer.is<QString>() ? answer.to<QString>() : QString());
             });
    }
};

class AirSendRecapPdfCommand : public Command {
    Inject<AirRecapPdfEvent> m_event;
    Inject<AirSendBookletByMailAMFDelegateImpl> m_delegate;

public:
    void execute() override { m_delegate->sendBookletByMail(m_event->mailVo); }
};

} // namespace

void bindRecapPdf(Context &root) {
    root.injector().mapSingleton<AirSendBookletByMailAMFDelegateImpl>();
    root.moduleCommands().map<Event, AirOpenRecapPdfCommand>(OpenRecapPdfEvent::OPEN);
    root.moduleCommands().map<AirRecapPdfEvent, AirSendRecapPdfCommand>(AirRecapPdfEvent::SEND);
}

} // namespace b2c
