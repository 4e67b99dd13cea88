#pragma once

#include "platform/display/DisplayObjectContainer.h"
#include "platform/mvc/Injector.h"

namespace platform {

// A view that builds its own context as soon as it is given an injector to stand on.
class IModuleView : public virtual IDisplayObject {
public:
    virtual void setParentInjector(const Ref<Injector> &injector) = 0;
};

// Hands the injector to each view of a mapped type that enters the stage below the context view: once in the
// view's life, before addChild() returns.
class ViewMap : public IDisposable {
public:
    ViewMap(const Ref<DisplayObjectContainer> &contextView, Injector *injector);

    template <class T> void map() {
        m_types.push_back([](const IModuleView &view) { return dynamic_cast<const T *>(&view) != nullptr; });
    }

private:
    void viewAdded(Event &event);

    Weak<Injector> m_injector;
    std::vector<bool (*)(const IModuleView &view)> m_types;
    std::vector<Weak<IModuleView>> m_served;
};

} // namespace platform
