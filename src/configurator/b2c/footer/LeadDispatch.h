#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"

namespace b2c {

// The two events of a lead's action travel on no bus: each is handed to the command that the class registry
// has under its type, as in setClassById<ShareConfigEmailCommand>(ShareConfigEvent::SHARE_MESSAGE_EMAIL).
class LeadsEvent : public Event {
public:
    static inline const QString LEAD_WEBVIEW = u"LEAD_ACTION"_s; // a lead's page
    static inline const QString LEAD_BROCHURE_PERSO = u"LEAD_BROCHURE_PERSO"_s;

    LeadsEvent(const QString &type, const QString &idLead, const QString &uriShared, const QString &leadGroup)
        : Event(type)
        , idLead(idLead)
        , uriShared(uriShared)
        , leadGroup(leadGroup) {}

    const QString idLead;
    const QString uriShared; // the car's link; null without one
    const QString leadGroup;
};

class ShareConfigEvent : public Event {
public:
    static inline const QString SHARE_MESSAGE_EMAIL = u"SHARE_MESSAGE_EMAIL"_s;
    static inline const QString SHARE_MESSAGE_FACEBOOK = u"SHARE_MESSAGE_FACEBOOK"_s;
    static inline const QString SHARE_MESSAGE_TWITTER = u"SHARE_MESSAGE_TWITTER"_s;
    static inline const QString SHARE_MESSAGE_PHOTO = u"SHARE_MESSAGE_PHOTO"_s;
    static inline const QString SHARE_NETWORK = u"ShareConfigEvent.SHARE_NETWORK"_s; // without a link

    explicit ShareConfigEvent(const QString &type, const QString &uriShared = {})
        : Event(type)
        , uriShared(uriShared) {}

    const QString uriShared;
};

// Turns the id of a lead or of a share into its action. The garage has a flow of its own.
class AppDispatchLeadHelper : public ConfiguratorActor {
public:
    QString getSharedURI() const; // of the car in progress; before there is one, of the home screen's
    Ref<Event> getEventOnResult(const QString &id) const; // none for an id that has no action
    void dispatchCommand(const QString &id, CommandMap &commands);

private:
    Inject<IAirBrowseModel> m_browseModel;
    Inject<SharedURICacheModel> m_linkCache;
    Inject<IAirConfigXmlManager> m_config;
    Inject<ICommonFooterModel> m_footerModel;
};

struct UrlLeadUtils {
    // Each placeholder is filled once, and stays where its value is null.
    static QString replaceParameters(QString address, const QString &modelKey, const QString &modelName,
                                     const QString &uri, const QString &modelSemiClair,
                                     const QString &origin = u""_s);
};

// The helper, the action that follows a link's arrival, and lead pages in the system's browser.
void bindLeadDispatch(Context &root);

} // namespace b2c
