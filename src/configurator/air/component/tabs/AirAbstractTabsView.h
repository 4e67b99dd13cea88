#pragma once

#include "configurator/air/component/tabs/AirTabContainer.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

// What a screen with tabs derives its model, its view and its mediator from.
namespace air {

// The container stands; on the screen's own bus. A command hands the two sizes to the model.
class AirTabContainerEvent : public Event {
public:
    static inline const QString READY = u"READY"_s;

    explicit AirTabContainerEvent(const QString &type, double tabsWidth = 0, double openMinHeight = 0)
        : Event(type)
        , tabsWidth(tabsWidth)
        , openMinHeight(openMinHeight) {}

    const double tabsWidth, openMinHeight;
};

class AirAbstractTabsModel : public ConfiguratorActor {
public:
    virtual Ref<AirTabContainerProperties>
    getTabContainerProperties(); // the stage's width, the model's colour
    virtual Ref<AirTabContainerTransition> getTabContainerTransition() { return {}; }
    virtual QList<AirTabButtonVo> getTabs() { return {}; }
    virtual Ref<IAirButton> getCustomTabButton() { return {}; }

    // What the contents lay themselves out to.
    void setTabContainerValues(double tabsWidth, double openMinHeight);
    double tabsWidth() const { return m_tabsWidth; }
    double openMinHeight() const { return m_openMinHeight; }

private:
    double m_tabsWidth = NaN, m_openMinHeight = NaN;
};

using IAirTabsModel = AirAbstractTabsModel;

class AirAbstractTabsView : public AirConfiguratorView {
public:
    const Ref<AirTabContainer> &tabContainer() const { return m_tabContainer; }
    void addTabContainer(const Ref<AirTabContainer> &container,
                         const Ref<AirTabContainerProperties> &properties = {},
                         const Ref<AirTabContainerTransition> &transition = {});
    void setupTabContainer(const QList<AirTabButtonVo> &tabs, const Ref<IAirButton> &customButton = {});
    void selectTab(const QString &id, double seconds = 0.35, double delay = 0,
                   const Callback<> &callback = {});

    void dispose() override;

protected:
    virtual void layout(); // once the tabs are there: puts the container at the properties' startY

    Ref<AirTabContainer> m_tabContainer;
    Ref<AirTabContainerProperties> m_properties;
    Ref<AirTabContainerTransition> m_transition;
};

// Builds the container before mapListeners() and mapSignals(), and announces it after them.
class AirAbstractTabsMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;

protected:
    virtual AirAbstractTabsView &tabsView() = 0; // the subclass injects its own view
    virtual QList<AirTabButtonVo> getTabs() { return {}; }
    virtual Ref<AirTabContainerProperties> getProperties() { return {}; }
    virtual Ref<AirTabContainerTransition> getTransition() { return {}; }
    virtual Ref<IAirButton> getCustomButton() { return {}; }
    virtual Ref<AirTabContainer> getTabContainerImplementation();
};

} // namespace air
