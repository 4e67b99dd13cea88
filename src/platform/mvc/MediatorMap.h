#pragma once

#include "platform/display/DisplayObjectContainer.h"
#include "platform/mvc/Mediator.h"

namespace platform {

// Gives each view of a mapped class below the context view its mediator when it enters the stage, and takes
// it away when it leaves. Views elsewhere get theirs on request.
class MediatorMap : public IDisposable {
public:
    MediatorMap(const Ref<DisplayObjectContainer> &contextView, Injector *injector);

    template <class V, class M> void map() { map(typeid(V), ClassHandle::of<M>()); }
    void map(TypeKey view, const ClassHandle &mediator);
    template <class V> void unmap() { m_classes.erase(typeid(V)); }

    Ref<Mediator> createMediator(const Ref<IDisplayObject> &view); // the present one when it has one
    void removeMediator(const Ref<IDisplayObject> &view);

    void dispose() override;

private:
    void viewAdded(Event &event);
    void viewRemoved(Event &event);

    Weak<DisplayObjectContainer> m_contextView; // it holds the context that holds this map
    Weak<Injector> m_injector;
    std::unordered_map<TypeKey, ClassHandle> m_classes;
    QHash<Ref<IDisplayObject>, Ref<Mediator>> m_mediators;
};

} // namespace platform
