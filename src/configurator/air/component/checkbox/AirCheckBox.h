#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "platform/input/InputEvents.h"

namespace air {

// A square with a tick, or a circle with a dot, that each click turns on or off.
class AirCheckBox : public MortiseSprite {
public:
    // The label is plain text, and needs two characters to show. A selected colour of 0 or -1 is none.
    explicit AirCheckBox(const QString &label = {}, const QString &style = {}, bool radioStyle = false,
                         int selectedColor = -1);

    bool isSelected() const { return m_selected; }
    void select(bool selected);
    void setEnabled(bool enabled);
    QString label() const { return m_label ? m_label->label() : QString(); } // its markup

    const Signal<MouseEvent &> &clickedSignal() const { return m_clicked; } // after it has turned
    const Signal<bool> &selectedSignal() const { return m_selectedSignal; } // at every select()

    void dispose() override;

private:
    QSizeF drawSquare();
    QSizeF drawCircle();
    void showState();
    void clicked(MouseEvent &event);

    const int m_selectedColor;
    bool m_selected = false;
    Ref<IDisplayObject> m_selector;
    Ref<AirConfiguratorText> m_label;
    Signal<MouseEvent &> m_clicked;
    Signal<bool> m_selectedSignal;
};

} // namespace air
