/*
 * Declares the lead bar's view, its mediator, the button for a new configuration and the two
 * events that carry taps to the commands. A tap goes from the bar or the list through a signal to
 * the mediator, which sends it on as an event holding the tapped item. The view can be measured
 * without a bar or a button, so both may be null, while the list is created with the view and kept
 * for its whole life.
 */
#pragma once

#include "configurator/air/component/buttons/AirButtonIcon.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"

namespace b2c {

// An item of the bar, or of its list, was tapped; on the bar's context's bus.
class HorizontalBarItemEvent : public Event {
public:
    static inline const QString ITEM_SELECTED = u"buttonBarItemSelected"_s;
    HorizontalBarItemEvent(const QString &type, const Ref<IAirHorizontalButtonBarItem> &item)
        : Event(type)
        , item(item) {}
    const Ref<IAirHorizontalButtonBarItem> item;
};

// The counterpart for the list's items; a class of its own lets a command have exactly this event
// injected.
class TooltipListEvent : public Event {
public:
    static inline const QString ITEM_SELECTED = u"tooltipItemSelected"_s;
    TooltipListEvent(const QString &type, const Ref<IAirTooltipListItem> &item)
        : Event(type)
        , item(item) {}
    const Ref<IAirTooltipListItem> item;
};

// A lead bar with the list that its items open, and perhaps one more button beside it. Without items there is
// no bar.
class B2CHorizontalBarWrapper : public MortiseSprite, public IBackKeyTarget {
public:
    // A bar that was there gives way.
    void initButtonBar(double width, double height, const IAirHorizontalButtonBar::Items &items);
    // Call it after initButtonBar, whose bar decides where the button stands.
    void initIconButton(const Ref<IAirButtonIcon> &button);
    const Ref<IAirHorizontalButtonBar> &buttonBar() const { return m_buttonBar; }
    const Ref<IAirTooltipList> &tooltipList() const { return m_tooltipList; }
    const Ref<IAirButtonIcon> &button() const { return m_button; }
    // Like displayButton, it needs a button from initIconButton.
    void hideButton() { m_button->setVisible(false); }
    void displayButton() { m_button->setVisible(true); }

    // The place is in this view's own coordinates, not the stage's.
    void showTooltipList(QPointF place);
    void hideTooltipList(bool animated = true);
    bool listIsOpen() const { return m_listIsOpen; }
    bool takeBackKey() override;
    bool isOpen() const override { return m_listIsOpen; }
    // Sent on the back key while the list is open; the mediator answers by closing it.
    const Signal<> listCloseAsked;

    Signal<Ref<IAirHorizontalButtonBarItem>> barItemClickedSignal() const { return m_barItemClicked; }

    double width() const override;
    double height() const override;
    void dispose() override;

private:
    Ref<IAirHorizontalButtonBar> m_buttonBar;
    const Ref<IAirTooltipList> m_tooltipList =
        MortiseFactory::getInstance().getImplementation<IAirTooltipList>();
    Ref<IAirButtonIcon> m_button;
    Signal<Ref<IAirHorizontalButtonBarItem>> m_barItemClicked;
    // True from showTooltipList until hideTooltipList begins, not until the list has left the
    // display.
    bool m_listIsOpen = false;
};

class B2CHorizontalBarWrapperMediator : public MortiseSignalModuleMediator {
    Inject<B2CHorizontalBarWrapper> m_view;
    Inject<ICommonFooterModel> m_footerModel;
    Inject<GarageModel> m_garage;

public:
    // Without animation, since the view is going away.
    void onRemove() override { closeList(false); }

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void updateList(CommonFooterModelEvent &event);
    void hideList(CommonFooterModelEvent &event) { closeList(event.withAnim); }
    void closeList(bool animated);
    void updateBar();
    void checkGarage();
    void pressedSomewhere(MouseEvent &event);
};

// The way into a new configuration, beside the bar.
class B2CNewConfigurationButton : public AirButtonIcon {
public:
    B2CNewConfigurationButton();
};

} // namespace b2c
