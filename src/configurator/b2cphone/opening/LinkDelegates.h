#pragma once

#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"

namespace b2cphone {

// The link that was made last. It serves again as long as the configuration is the same.
class SharedURICacheModel : public virtual Object {
public:
    Ref<DSharedConfigurationUri> dSharedConfigurationUri;
    bool isWaitingUriShared = false; // a request is under way

    // Remembers which configuration the next link will be of. True when that is the one of the present link.
    bool request(const ConfiguratorCoreModel &model);
    void keep(const Ref<DSharedConfigurationUri> &uri);

private:
    QString m_requested, m_kept; // all that makes up the configuration
};

class ISharedConfigurationUriAMFDelegateImpl : public virtual Object {
public:
    virtual void getSharedURI(const Ref<DConfiguration> &configuration, const QString &action = {},
                              const Ref<Event> &event = {}) = 0;  // SharedURIServiceEvent
    virtual void getConfigurationFromUri(const QString &uri) = 0; // GetConfFromURIServiceEvent
};

// Keeps the configuration in progress on the server, under a name.
class ISaveNetworkShareAMFDelegateImpl : public virtual Object {
public:
    virtual void save(const QString &name, const QString &email,
                      EnumConfigurationURIOrigin origin) = 0; // SaveNetworkShareEvent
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
