#pragma once

#include "configurator/air/component/grid/GridItemVO.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "platform/display/Symbol.h"
#include "platform/input/InputEvents.h"

namespace air {

// A picture with a band at its bottom: a name of two lines at most, which can be unfolded, and a price. Set
// size and styles before the texts.
class AirVisualItem : public MortiseSprite {
public:
    static inline double HEIGHT_BASE_LABEL = 35; // of the band; grids and lists set it for all cells

    enum class LabelState { Collapsed, Extended };

    // Whether pointer events that it has answered go on to what lies around.
    explicit AirVisualItem(bool stopPropagation = true);

    // Each carries the code.
    Signal<QString> pressedSignal, clickSignal, labelClickSignal, removeClickSignal;

    const QString &code() const { return m_code; }
    virtual void setCode(const QString &code) { m_code = code; }
    void setStyle(const QString &style) { m_style = style; }
    void setPriceStyle(const QString &style) { m_priceStyle = style; }
    void setLabel(const QString &label);
    void setPrice(const QString &price);
    void setPriceVisible(bool visible); // with its arrow
    bool arrowVisible() const { return m_chevron->isVisible(); }
    void setArrowVisible(bool visible) { m_chevron->setVisible(visible); }
    void setImage(const Ref<Bitmap> &image); // its pixels belong to the cell from now on

    LabelState labelState() const { return m_labelState; }
    void setLabelState(LabelState state); // unfolds and folds it
    void select(bool selected);           // the pressed look
    void setClickable(bool clickable) { m_clickable = clickable; }

    // The cell's size in whole pixels, whatever is drawn.
    double width() const override { return m_width; }
    void setWidth(double width) override;
    double height() const override { return m_height; }
    void setHeight(double height) override;

    void dispose() override;

protected:
    virtual void layout();
    virtual void pressed(MouseEvent &event);
    virtual void released(MouseEvent &event); // on the cell, after a press there
    virtual void labelReleased(MouseEvent &event);
    void follow(bool on); // the pointer, from a press to the release
    void tap(MouseEvent &event);

    Ref<Sprite> part(const char *name) const;
    double bandHeight() const { return m_bandHeight; }
    const Ref<Symbol> &symbol() const { return m_symbol; }
    bool isClickable() const { return m_clickable; }

private:
    void showLabel();
    void moveBand(double height); // on the cell's bottom edge
    double clippedBandHeight() const;
    void setClippedBandHeight(double height) { moveBand(height); }
    void pointerOver() { select(true); }
    void pointerOut() { select(false); }
    void releasedAnywhere();
    void fitImage();

    bool m_stopPropagation, m_clickable = true;
    double m_width = 0, m_height = 0, m_bandHeight = HEIGHT_BASE_LABEL;
    QString m_code, m_name, m_style, m_priceStyle;
    LabelState m_labelState = LabelState::Collapsed;

    Ref<Symbol> m_symbol;
    Ref<AirConfiguratorText> m_label, m_price;
    Ref<Bitmap> m_selection, m_placeholder, m_image;
    Ref<Symbol> m_chevron;
};

} // namespace air
