#pragma once

#include "platform/display/IDisplayObject.h"

namespace air {

// What lies over the rest until it is closed: a pop-in, a panel, an open list. The device's back key goes to
// the topmost, and to the steps only when there is none.
class IBackKeyTarget : public virtual Object {
public:
    virtual bool takeBackKey() = 0;              // false: nothing of it is open
    virtual bool isOpen() const { return true; } // and not on its way out
};

// To the topmost in the object: what a container draws itself lies below its children. False: there is none.
bool passBackKey(const Ref<IDisplayObject> &object);

// For what comes late, and would lie over what has opened since.
bool hasOpenTarget(const Ref<IDisplayObject> &object);

} // namespace air
