/*
 * A button with a label, an optional fixed height and colours for its active, selected and
 * disabled state. Colours and alphas go into layers that init() builds, so most of them have to be
 * set before it. Subclasses change the layout through contentSize() and labelRoom(), on which the
 * sizing methods rest, and through updateSize() and validate().
 */
#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

class AirButtonText : public MortiseSprite, public virtual IAirButtonText {
public:
    void init(const QString &type, const QString &label = {}, QRgb color = 0x0000FF,
              const Callback<> &callback = {}, int paddingX = 30, int paddingY = 10,
              const QString &style = u"globalPopinBtnTitle"_s,
              QRgb textColor = AirColorConst::WHITE) override;
    bool initialized() const override { return m_initialized; }
    QString type() const override { return m_type; }
    Callback<> callback() const override { return m_callback; }

    QString label() const override;
    void setLabel(const QString &label) override;

    void select(bool selected) override;
    bool isEnabled() const override { return m_enabled; }
    void setEnabled(bool enabled) override;
    bool mouseEnabled() const override { return MortiseSprite::mouseEnabled(); }
    void setMouseEnabled(bool enabled) override { MortiseSprite::setMouseEnabled(enabled); }

    const Signal<MouseEvent &> &clickedSignal() const override { return m_clicked; }

    void updateSize() override;
    void validate() override;
    // Taken into account by the next updateSize(); setWidth() does not apply it.
    void setMinWidth(double width) override { m_minWidth = width; }
    double forceHeight() const override { return m_forceHeight; }
    void setForceHeight(double height) override { m_forceHeight = height; }

    // The active layer takes its alpha in init(), so a later value does not show.
    void setActiveColorAlpha(double alpha) override { m_activeColorAlpha = alpha; }
    void setSelectedColor(QRgb color) override;
    // Takes effect on the layer in init() or with the next setSelectedColor().
    void setSelectedColorAlpha(double alpha) override { m_selectedColorAlpha = alpha; }
    void setSelectedTextColor(QRgb color) override;
    // The layer takes its colour in init(). With a colour set, the label of a disabled button also
    // keeps its own colour.
    void setDisabledColor(QRgb color) override { m_disabledColor = color; }
    void setDisabledColorAlpha(double alpha) override { m_disabledColorAlpha = alpha; }

    // The button's own size, whatever is drawn. A given width wraps the label.
    double width() const override { return m_width; }
    void setWidth(double width) override;
    double height() const override { return m_height; }
    void setHeight(double height) override;

    void dispose() override;

protected:
    // What has to fit between the paddings. A subclass that shows more than the label overrides
    // it, and width and height follow.
    virtual QSizeF contentSize() const;
    virtual double labelRoom(double width) const; // what a button so wide leaves for the label
    double contentHeight() const;                 // with the paddings, or the forced height
    // Needs the ground from init(). Callers that change the size call validate() afterwards.
    void resize(double width, double height);     // without moving the content

    Ref<AirConfiguratorText> m_label;
    int m_paddingX = 0, m_paddingY = 0;

private:
    void showLabelColor();
    Ref<Bitmap> addLayer(QRgb color, double alpha);
    void pressed();
    void clicked(MouseEvent &event);
    void followPress(bool on);
    void pointerOver() { select(true); }
    void pointerOut() { select(false); }
    void released();

    // m_text is kept as given, with its tags, and m_style is needed again for each new label.
    QString m_type, m_style, m_text;
    Callback<> m_callback;
    Signal<MouseEvent &> m_clicked;

    // Null until init(), which the setters use to tell whether there is anything to update.
    Ref<MortiseSprite> m_ground; // the layers, stretched together
    // From the lowest to the topmost.
    Ref<Bitmap> m_disabledLayer, m_activeLayer, m_selectedLayer;
    QRgb m_textColor = AirColorConst::WHITE, m_selectedTextColor = AirColorConst::BLACK;
    QRgb m_selectedColor = AirColorConst::BLACK;
    std::optional<QRgb> m_disabledColor; // without one a disabled button is grey on grey
    double m_activeColorAlpha = 1, m_selectedColorAlpha = 0.2, m_disabledColorAlpha = 0.5;

    // The size is stored and not measured, so a label that sticks out does not change it. A forced
    // height of -1 means none.
    double m_width = 0, m_height = 0, m_minWidth = 180, m_forceHeight = -1;
    double m_labelRoom = std::numeric_limits<double>::infinity(); // more, and the label wraps
    bool m_initialized = false, m_enabled = true;
};

} // namespace air
