/*
 * Holds one entry's id, label, colours and selected state, and reports clicks with the row itself
 * as the argument. The owner sets the style before the label and moves the text before setting the
 * width, since each later step reads the earlier one.
 */
#pragma once

#include "configurator/air/component/combo/AirComboBoxVO.h"
#include "configurator/air/component/text/AirConfiguratorText.h"

namespace air {

// A row of a combo box's list: as high as its label needs.
class AirComboBoxItem : public MortiseSprite {
public:
    static constexpr double SEPARATOR_SIZE = 1, SEPARATOR_ALPHA = 0.2;

    AirComboBoxItem();

    QString id() const { return m_id; }
    void setId(const QString &id) { m_id = id; }
    QString label() const { return m_label; }
    void setLabel(const QString &label);                     // plain text
    void setStyle(const QString &style) { m_style = style; } // for later labels
    void setColor(const AirComboBoxColorVO &possible, const AirComboBoxColorVO &chosen);
    bool isSelected() const { return m_selected; }
    void setSelected(bool selected);
    // The line lies along the row's top edge, where the first row has nothing to be parted from.
    void setIsFirstInList(bool first) { m_separator->setVisible(!first); }

    // The width that was set, not one measured from the content.
    double width() const override { return m_width; }
    void setWidth(double width) override;

    const Ref<AirConfiguratorText> &text() const { return m_text; }
    const Signal<Ref<AirComboBoxItem>> &itemClickSignal() const { return m_clicked; }

private:
    void showColors(bool asChosen);

    QString m_id, m_label, m_style;
    AirComboBoxColorVO m_possible, m_chosen;
    // A press changes only the colours, never this.
    bool m_selected = false;
    double m_width = 0;
    Ref<Symbol> m_background;
    Ref<AirConfiguratorText> m_text;
    Ref<Bitmap> m_separator;
    Signal<Ref<AirComboBoxItem>> m_clicked;
};

} // namespace air
