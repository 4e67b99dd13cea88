#pragma once

#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"

namespace b2cphone {

// The link that was made last. It serves again as long as the configuration is the same.
class SharedURICacheModel : public virtual Object {
public:
    Ref<DSharedConfigurationUri> dSharedConfigurationUri;
    bool isWaitingUriShared = false; // a request is under way

    // Remembers which configuration the next link will be of. True when that is the one of the present link.
    bool request(const DConfiguration &configuration);
    void keep(const Ref<DSharedConfigurationUri> &uri);

private:
    QString m_requested, m_kept; // all that makes up the configuration
};

class LinkLevelsEvent : public ParseEquipmentsDataEvent {
public:
    LinkLevelsEvent(const QString &uri, const Ref<DEquipmentLevelObject> &levels)
        : ParseEquipmentsDataEvent(PARSE_EQUIP_REQUEST, levels)
        , uri(uri) {}

    const QString uri;
};

class ISharedConfigurationUriAMFDelegateImpl : public virtual Object {
public:
    virtual void getSharedURI(const Ref<DConfiguration> &configuration, const QString &action = {},
                              const Ref<Event> &event = {}) = 0; // SharedURIServiceEvent
    virtual void getConfigurationFromUri(const QString &uri,
                                         LinkUse use = {}) = 0; // GetConfFromURIServiceEvent
    // Of the link that has just become the configuration in progress: LinkLevelsEvent, or the link's fault.
    virtual void loadEquipmentLevels(const QString &uri) = 0;
};

// Keeps the configuration in progress on the server, under a name: SaveNetworkShareEvent. Before that whoever
// has sent it hears whether the server has taken it.
class ISaveNetworkShareAMFDelegateImpl : public virtual Object {
public:
    virtual void save(const QString &name, const QString &email, EnumConfigurationURIOrigin origin,
                      const Callback<bool> &ended = {}) = 0;
};

struct ShareConfigVo {
    QString title, description, url, image;
    QString emailTo;
    QString signature;
};

// The server mails a link: SendConfigUriByEmailEvent.
class ISendConfigURIByEmailAMFDelegateImpl : public virtual Object {
public:
    virtual void sendByMail(const ShareConfigVo &mail) = 0;
    virtual void sendByMailWithSigning(const ShareConfigVo &mail) = 0;
};

void mapLinkDelegates(Injector &injector); // binds the delegates and the cache as singletons

} // namespace b2cphone
