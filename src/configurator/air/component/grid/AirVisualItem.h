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

    // Whether pointer events that it has answered stay from what lies around.
    explicit AirVisualItem(bool stopPropagation = true);
    void created() override;

    // Each carries the code.
    Signal<QString> pressedSignal, clickSignal, labelClickSignal, removeClickSignal;

    const QString &code() const { return m_code; }
    virtual void setCode(const QString &code) { m_code = code; }
    void setStyle(const QString &style) { m_style = style; }
    void setPriceStyle(const QString &style) { m_priceStyle = style; }
    void setLabel(const QString &label);
    void setPrice(const QString &price); // an empty one keeps its line
    void setPriceVisible(bool visible);  // with its arrow
    bool arrowVisible() const { return m_chevron->isVisible(); }
    void setArrowVisible(bool visible) { m_chevron->setVisible(visible); }
    void setImage(const Ref<Bitmap> &image);     // its pixels belong to the cell from now on
    void setImageCopy(const Ref<Bitmap> &image); // the giver keeps his, and frees it when he likes

    LabelState labelState() const { return m_labelState; }
    void setLabelState(LabelState state); // unfolds and folds it
    bool canUnfold();                     // or is it, else the texts are whole as they are
    void choose();                        // as a tap on the picture does
    void setLabelApart(); // it has a meaning of its own, also right after a tap on the picture
    void setClickable(bool clickable);
    void select(bool selected); // the pressed look

    // The cell's size in whole pixels, whatever is drawn.
    double width() const override { return m_size.width(); }
    void setWidth(double width) override;
    double height() const override { return m_size.height(); }
    void setHeight(double height) override;

    void dispose() override;

protected:
    virtual void layout();
    virtual bool hasPressedLook() const { return true; }
    virtual bool takesTaps() const { return true; } // else a press leads to nothing

    Ref<Symbol> part(const char *name) const { return m_symbol->part(QString::fromLatin1(name)); }
    // A press anywhere counts, the label's band included, which says nothing of its own any more.
    void makeOneButton();
    double imageHeight() const { return height() - m_bandHeight; }

    // For a cell with another band.
    static constexpr double INNER_MARGIN = 6; // pixels around the texts
    virtual double layOutBand();              // returns its height when it is folded
    virtual void foldLabel();
    virtual double unfoldedHeight() const;
    virtual void placeBand(); // on the cell's bottom edge, with the price at its own
    const Ref<Symbol> &band() const { return m_band; }
    const Ref<AirConfiguratorText> &labelText() const { return m_label; }
    const Ref<AirConfiguratorText> &priceText() const { return m_price; }

private:
    void fitImage();
    void pressed();
    void released(); // wherever that is
    void labelClicked() { labelClickSignal.dispatch(m_code); }
    void follow(bool on); // from a press to the release, wherever that is
    void pointerOver() { select(true); }
    void pointerOut() { select(false); }

    bool m_stopPropagation, m_clickable = true, m_isDrawing = false;
    QSizeF m_size{0, 0};
    double m_bandHeight = HEIGHT_BASE_LABEL;
    QString m_code, m_style, m_priceStyle;
    LabelState m_labelState = LabelState::Collapsed;

    Ref<Symbol> m_symbol, m_band, m_chevron;
    Ref<AirConfiguratorText> m_label = make<AirConfiguratorText>(nullptr, true);
    Ref<AirConfiguratorText> m_price = make<AirConfiguratorText>();
    Ref<Bitmap> m_selection, m_placeholder, m_image;
};

// Of the cells of a grid or a list, one at most shows its whole name.
class ExtendedLabel {
public:
    void toggle(const Ref<AirVisualItem> &cell); // the same again, or none, leaves all of them folded

private:
    Weak<AirVisualItem> m_cell;
};

} // namespace air
