#pragma once

#include "configurator/air/component/menu/AirMenuPanelItem.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/view/AirConfiguratorView.h"

namespace b2c {

// A number that rolls like a counter: the next one rises from below, the one before comes down from above.
class TimeLineCounter : public MortiseSprite {
public:
    TimeLineCounter();

    int number() const { return m_number; }
    void setNumber(int number);                          // ends a roll in silence
    void rollTo(int number, const Callback<> &complete); // a roll that is replaced never completes
    void setColor(QRgb color);

private:
    void write(const Ref<AirConfiguratorText> &text, int number) const;

    const Ref<Sprite> m_drum = make<Sprite>();
    const Ref<AirConfiguratorText> m_text = make<AirConfiguratorText>(nullptr, true),
                                   m_formerText = make<AirConfiguratorText>(nullptr, true);
    int m_number = 0;
    QRgb m_color = 0;
};

// The square tab at the right edge of the screen, with the number of choices. A press switches it on or off.
class B2CTimeLineMenuView : public AirConfiguratorView {
public:
    static double side();

    B2CTimeLineMenuView();

    void open();  // slides in from beyond the edge
    void close(); // and out again

    bool selected() const { return m_icon->selected(); }
    void setSelected(bool selected); // tells nobody
    void updateColorUniverse();

    int nbItem() const { return m_counter->number(); }
    void setNbItem(int number) { m_counter->setNumber(number); }
    void rollTo(int number); // and the icon blinks

    double width() const override { return side(); }
    double height() const override { return side(); }
    void dispose() override;

    const Signal<> clickSignal, transitionCompleteSignal, closeCompleteSignal;

private:
    const Ref<MortiseSprite> m_face = make<MortiseSprite>();
    const Ref<AirMenuPanelItem> m_icon;
    const Ref<TimeLineCounter> m_counter = make<TimeLineCounter>();
};

} // namespace b2c
