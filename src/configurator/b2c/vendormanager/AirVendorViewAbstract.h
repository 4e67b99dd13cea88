#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/form/IForm.h"

namespace b2c {

// A panel of the manager: a titled sheet in the middle of the screen, that comes from above and leaves below.
class AirVendorViewAbstract : public MortiseSprite {
public:
    AirVendorViewAbstract();

    void setTitle(const QString &markup) { m_title->setValue(markup); }

    // It takes no input while it moves. Having left, it takes itself off its parent.
    void transitionIn(double delay = 0);
    void transitionOut();
    virtual void moveFocus(bool forward); // round its fields

    const Signal<> closeSignal, saveSignal;

protected:
    static int margin();
    Ref<IAirLabel> addLabel(const QString &key);
    Ref<IAirButtonText> addButton(const QString &key, QRgb color, const Signal<> &signal);
    // Cancel and save, side by side above the lower edge; gives their top.
    double addClosingButtons(const QString &cancelKey, const QString &saveKey, bool centred);

    const QSize m_size;
    Ref<IAirLabel> m_title;

private:
    void slideTo(double y, double delay, const Callback<> &arrived);
    void setMoving(bool moving);
    void arrived();
    void keyPressed(KeyboardEvent &event);
};

} // namespace b2c
