#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "platform/display/Symbol.h"

namespace air {

// A switch between two choices: the knob is dragged, or the free half tapped.
class ToggleButton : public MortiseSprite {
public:
    // Where each choice stands on its half.
    static inline const QString CENTER = u"center"_s;
    static inline const QString LEFT = u"left"_s;
    static inline const QString RIGHT = u"right"_s;

    // The skin has the parts "bg" and "switcher". The choices show only when both are given.
    ToggleButton(const Ref<Symbol> &skin, const QString &tag, const Ref<AirConfiguratorText> &label = {},
                 const Ref<AirConfiguratorText> &first = {}, const Ref<AirConfiguratorText> &second = {},
                 int state = 0, double margin = 5, const QString &placement = CENTER,
                 bool bitmapMode = false);

    int state() const { return m_state; } // 0: the first choice, 1: the second
    QString tag() const { return m_tag; }
    const Ref<AirConfiguratorText> &label() const { return m_label; }
    const Signal<Ref<ToggleButton>> &stateChangeSignal() const { return m_stateChanged; }
    const Signal<MouseEvent &> &mouseDown() const { return m_mouseDown; }
    const Signal<MouseEvent &> &mouseUp() const { return m_mouseUp; } // that ends such a press, anywhere

    void setSize(double width, double margin = 5, const QString &placement = CENTER); // of one half
    void setXpositionContainer(double x) { m_switch->setX(x); } // to line several switches up

    void dispose() override;

private:
    void pressed(MouseEvent &event);
    void released(MouseEvent &event);
    void watchRelease(bool watch);

    const QString m_tag;
    const Ref<AirConfiguratorText> m_label;
    QList<Ref<AirConfiguratorText>> m_choices;
    const Ref<MortiseSprite> m_switch = make<MortiseSprite>();
    const Ref<Symbol> m_track, m_knob;
    int m_state;
    bool m_isDragging = false;
    Signal<Ref<ToggleButton>> m_stateChanged;
    Signal<MouseEvent &> m_mouseDown, m_mouseUp;
};

} // namespace air
