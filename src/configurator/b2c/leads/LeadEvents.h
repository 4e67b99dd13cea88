#pragma once

#include "platform/events/Event.h"

// These travel on no bus: the dispatch hands each to its command.
namespace b2c {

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

} // namespace b2c
