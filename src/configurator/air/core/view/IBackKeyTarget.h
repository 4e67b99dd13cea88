#pragma once

#include "platform/display/IDisplayObject.h"

namespace air {

// What lies over the rest until it is closed: a pop-in, a panel, an open list. The device's back key goes to
// the topmost, and to the steps only when there is none.
class IBackKeyTarget : public virtual Object {
public:
    virtual bool takeBackKey() = 0;                  // false: nothing of it is open
    virtual bool isOpen() const { return true; }     // and not on its way out
    virtual bool isMessage() const { return false; } // it only wants to be read
};

// To the topmost in the object: what a container draws itself lies below its children. False: there is none.
bool passBackKey(const Ref<IDisplayObject> &object);

// What lay open on the screen when it was made. Whatever may come late takes one along, and opens over
// nothing that has opened since.
class OpenTargets {
public:
    OpenTargets();
    bool haveGrown() const; // by others than those
    bool holdMessage() const;

private:
    std::vector<Weak<IBackKeyTarget>> m_targets;
};

} // namespace air
