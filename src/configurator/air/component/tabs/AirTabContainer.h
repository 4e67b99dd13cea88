#pragma once

#include "configurator/air/component/tabs/AirTabBar.h"
#include "configurator/air/component/tabs/AirTabContentBrowser.h"

namespace air {

struct AirTabButtonVo {
    QString id;
    QString label;            // markup
    ClassHandle contentClass; // ClassHandle::of<an AirTabAbstractContent>()
    bool selected = false;    // for the screen, which makes the first selection
};

struct AirTabContainerState {
    static inline const QString OPEN = u"OPEN"_s;
    static inline const QString OPEN_COMPLETE = u"OPEN_COMPLETE"_s; // only with a transition
    static inline const QString CLOSE = u"CLOSE"_s;
    static inline const QString CLOSE_COMPLETE = u"CLOSE_COMPLETE"_s; // likewise
};

// Slides a container between its resting place and its open one.
class AirTabContainerTransition : public virtual Object {
public:
    std::optional<QPointF> startCoordinates, endCoordinates;

    void open(const Ref<IDisplayObject> &target, const Callback<> &done = {},
              const std::optional<QPointF> &to = {}, double seconds = 0.35, double delay = 0) const;
    void close(const Ref<IDisplayObject> &target, const Callback<> &done = {},
               const std::optional<QPointF> &to = {}, double seconds = 0.35, double delay = 0) const;
};

// A bar of tabs over their contents: configure(), build(), addTabs(), then the sizes.
class AirTabContainer : public MortiseSprite {
public:
    void configure(const Ref<AirTabContainerProperties> &properties = {},
                   const Ref<AirTabContainerTransition> &transition = {});
    void build();
    void addTabs(const QList<AirTabButtonVo> &tabs, const Ref<IAirButton> &customButton = {});

    void setStartY(double y);
    double minHeight() const; // with the bar
    void setMinHeight(double height);
    double openMinHeight() const;                                          // without the bar,
    void setOpenMinHeight(double height);                                  // but written with it
    double height() const override { return m_bar ? m_bar->height() : 0; } // the bar's alone
    double getTabsWidth() const { return m_bar ? m_bar->tabsWidth() : 0; }

    // Selecting the selected tab closes the container.
    void selectTabById(const QString &id, double seconds = 0.35, double delay = 0,
                       const Callback<> &callback = {});
    void open();
    void close();
    void deselect() { m_bar->deselect(); } // only the bar's look

    // An AirTabContentState and the content that reports it; from build() on.
    const AirTabAbstractContent::StateSignal &stateStatusSignal() const {
        return m_browser->stateStatusSignal();
    }
    const Signal<QString> &transitionStatusSignal() const { return m_transitionStatus; }

    void dispose() override;

private:
    void tabChosen(const QString &id, bool wasSelected);
    void contentChanged(const QString &state);
    std::optional<QPointF> shortOpening() const;
    void opened();
    void closed();

    Ref<AirTabContainerProperties> m_properties;
    Ref<AirTabContainerTransition> m_transition;
    Ref<AirTabBar> m_bar;
    Ref<AirTabContentBrowser> m_browser;
    bool m_isClosing = false; // and no tab was chosen since
    Signal<QString> m_transitionStatus;
};

} // namespace air
