#pragma once

#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/display/MortiseSprite.h"
#include "platform/input/InputEvents.h"

namespace air {

// Anything that behaves as a button.
class IAirButton : public virtual IDisplayObject, public virtual IDisposable {};

// A label on a flat ground. Colours, alphas and forced sizes are set first, then init() builds the button.
// Colours are 0xRRGGBB.
class IAirButtonText : public virtual IAirButton {
public:
    virtual void init(const QString &type, const QString &label = {}, QRgb color = 0x0000FF,
                      const Callback<> &callback = {}, int paddingX = 30, int paddingY = 10,
                      const QString &style = u"globalPopinBtnTitle"_s,
                      QRgb textColor = AirColorConst::WHITE) = 0;
    virtual bool initialized() const = 0;
    virtual QString type() const = 0; // whatever the caller wants to know it by
    virtual Callback<> callback() const = 0;

    virtual QString label() const = 0; // empty when it shows nothing, whatever its markup
    virtual void setLabel(const QString &label) = 0;

    virtual void select(bool selected) = 0; // the pressed look
    // Only the look: setMouseEnabled(false) makes it deaf.
    virtual bool isEnabled() const = 0;
    virtual void setEnabled(bool enabled) = 0;
    virtual bool mouseEnabled() const = 0;
    virtual void setMouseEnabled(bool enabled) = 0;

    virtual const Signal<MouseEvent &> &clickedSignal() const = 0; // after the callback

    virtual void updateSize() = 0; // from the label, the paddings and the sizes below
    virtual void validate() = 0;   // centres the content
    virtual void setMinWidth(double width) = 0;
    virtual double forceHeight() const = 0; // -1: as high as the content needs
    virtual void setForceHeight(double height) = 0;

    virtual void setActiveColorAlpha(double alpha) = 0;
    virtual void setSelectedColor(QRgb color) = 0;
    virtual void setSelectedColorAlpha(double alpha) = 0;
    virtual void setSelectedTextColor(QRgb color) = 0;
    virtual void setDisabledColor(QRgb color) = 0;
    virtual void setDisabledColorAlpha(double alpha) = 0;
};

// Only what stands on the ground shows, whatever the button's state.
inline void hideGround(IAirButtonText &button) {
    button.setActiveColorAlpha(0);
    button.setSelectedColorAlpha(0);
    button.setDisabledColorAlpha(0);
}

// A text button with a picture beside or above its label.
class IAirButtonIcon : public virtual IAirButtonText {
public:
    static inline const QString LEFT = u"left"_s;
    static inline const QString TOP = u"top"_s;

    virtual void setIcon(const Ref<BitmapData> &pixels) = 0;
    virtual void setIconScaleX(double scale) = 0;
    virtual void setIconScaleY(double scale) = 0;
    virtual QString positionIcon() const = 0;
    virtual void setPositionIcon(const QString &position) = 0; // LEFT or TOP
    virtual void setIconMargin(double margin) = 0;             // between icon and label
    virtual void setForceWidth(double width) = 0;              // -1: as wide as the content needs
};

// A small cross.
class IAirButtonClose : public virtual IDisplayObject {};

} // namespace air
