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

    QString uriToDisplay;             // the link that waits to be opened; emptying it gives it up
    QString originUri;                // who sent the visitor here; goes into the addresses of lead pages
    bool loadUriFromExternal = false; // a link came while the application ran: the shown module is built anew
    bool isStarting = true; // or restarting: its end would take the screen from a link, so it opens the link

    // How the link that is asked for next is treated. The request takes them along and sets them true again.
    bool displayPopinConfigInfoURI = true;   // tells that the configuration is out of date
    bool setupConfigFromURI = true;          // makes it the current one
    bool browseToFirstScreenURIFault = true; // tells of a link that is too old, and leaves the screen
    bool savesCarFirst = false;              // false again: the garage keeps the car in progress before
};

} // namespace air
