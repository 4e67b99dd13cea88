#pragma once

#include "platform/core/Object.h"

namespace air {

// How the application stands to the system around it, and the configuration link that somebody opened it
// with.
class IAirApplicationStateModel : public virtual Object {
public:
    virtual void init() = 0; // from now on it listens
    virtual void checkNetworkConnection() = 0;
    virtual bool connectionDisabled() const = 0;

    QString uriToDisplay;             // the link that waits to be opened
    QString originUri;                // who sent the visitor here; goes into the addresses of lead pages
    bool loadUriFromExternal = false; // a link came while the application ran: the shown module is built anew

    // How the next answer to a link is treated. All are true at rest, and again after each answer or fault.
    bool displayPopinConfigInfoURI = true;   // tells that the configuration is out of date
    bool setupConfigFromURI = true;          // makes it the current one
    bool browseToFirstScreenURIFault = true; // leaves the screen when the link is dead
};

} // namespace air
