#pragma once

#include "platform/events/Signal.h"
#include "platform/mvc/ViewMap.h"

namespace common {

// A step or frame part of the application: a view with a context of its own, which it builds on the injector
// it gets when it enters the stage.
class IConfiguratorModule : public virtual IModuleView, public virtual IDisposable {
public:
    virtual void moduleReady() = 0; // announces that it may be shown
};

// A view that its mediator builds once: a mediator made again for the same view finds it ready.
class IConfiguratorView : public virtual IDisposable {
public:
    virtual bool isReady() const = 0;
    virtual void setReady(bool ready) = 0;
    virtual void resize() = 0; // lays out again for the stage's size
};

// Each module is asked for by its marker: navigation names it, the class registry binds it to the edition's
// class.
class IEquipmentsMotorsModule : public virtual IConfiguratorModule {};
class IPopInModule : public virtual IConfiguratorModule {};
class IEquipmentsModule : public virtual IConfiguratorModule {};
class IFinanceModule : public virtual IDisplayObject {};
class IFAQModule : public virtual IDisplayObject {};
class IHeaderCommonModule : public virtual IDisplayObject {};
class IVisualizationModule : public virtual IConfiguratorModule {};
class IMultiLangModule : public virtual IConfiguratorModule {};
class IExternalVisualizationModule : public virtual IConfiguratorModule {};
class IConfChooserModule : public virtual IConfiguratorModule {};
class IMoreFeatureModule : public virtual IConfiguratorModule {};
class IInnovationModule : public virtual IConfiguratorModule {};
class ICarFamiliesChooserModule : public virtual IConfiguratorModule {};
class IFooterModule : public virtual IConfiguratorModule {};
class ITimelineModule : public virtual IConfiguratorModule {};
class ICarModelsChooserModule : public virtual IConfiguratorModule {};
class IToolBoxModule : public virtual IConfiguratorModule {};
class IHeaderModule : public virtual IConfiguratorModule {};
class IInternalVisualizationModule : public virtual IConfiguratorModule {};
class IMotorsModule : public virtual IConfiguratorModule {};
class IOptionsModule : public virtual IConfiguratorModule {};
class IRecapModule : public virtual IConfiguratorModule {};

class IElvoModule : public virtual IDisplayObject {
public:
    virtual Signal<>
    onCloseSignal() const = 0; // navigation leaves through the exit that the module holds back
};

} // namespace common
