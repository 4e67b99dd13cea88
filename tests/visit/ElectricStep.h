/*
 * Works the battery's sliders, service grid and confirmation as a finger would, and reads the
 * outcome from the view or the cart. A test calls arrives() first, since the other helpers look up
 * the view anew and use it without a check. slide() and tapService() bring the panel into the
 * state they need through setPanel(), so they can be mixed freely.
 */
#pragma once

#include "configurator/b2c/electric/AirElvoView.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "visit/FramedVisit.h"

// A visit that sets the battery's terms and picks services, by taps.
class ElectricVisit : public FramedVisit {
public:
    using FramedVisit::FramedVisit;

    Ref<AirElvoView> view() { return find<AirElvoView>(); }
    Ref<AirElvoSlider> distance() { return view()->sliders()->sliderMileage(); }
    Ref<AirElvoSlider> months() { return view()->sliders()->sliderDuration(); }
    QString rent() { return findText(perMonth(), view()->sliders())->text(); }

    bool arrives() { // and the sliders have opened, if there are any
        if (!shows(AirModuleOrigin::B2C_ELVO)) return false;
        const bool isOpen = waitFor([&] {
            return view()->isReady() && (view()->panel()->opened() || !view()->panel()->isVisible());
        });
        rest(900);
        return isOpen;
    }
    void setPanel(bool open) {
        // The same title opens and closes the panel, so a tap in the wanted state would undo it.
        if (view()->panel()->opened() == open) return;
        tap(findText(ElvoTexts::get(u"menu.title"_s), view()));
        rest(900);
    }
    // The finger leaves the panel before it lets go.
    void slide(const Ref<AirElvoSlider> &slider, double value) {
        setPanel(true);
        const auto &values = slider->rangeValuePossible();
        const double length = slider->asset().background->width();
        // The value's share of the range becomes the same share of the track. With values from 10
        // to 50 and a track 200 long, 20 gives (20 - 10) / 40 * 200 = 50. The first and last
        // values must differ.
        const double x = (value - values.first()) / (values.last() - values.first()) * length;
        screen.drag(slider->localToGlobal({length / 2, 38}), slider->localToGlobal({x, -100}));
        rest(1000);
    }

    // Null when no cell has the code; tapService() uses the result directly, so its code must be
    // in the grid.
    Ref<AirElvoGridVisualItem> cell(const QString &code) {
        for (const auto &each : findAll<AirElvoGridVisualItem>())
            if (each->code() == code) return each;
        return {};
    }
    void tapService(const QString &code) {
        setPanel(false);
        screen.tap(cell(code)->localToGlobal({60, 30}));
    }
    void answer(const QString &name) { // "validate" or "cancel"
        rest(900);
        tap(findText(ElvoTexts::get(u"popin-confirm."_s + name)));
    }

    QStringList rentals() {
        QStringList codes;
        for (const auto &tariff : core().currentCart->serviceBaremeObjectsRental) codes << tariff->code;
        return codes;
    }
    bool comesToRent(const QStringList &codes) {
        // The lists are compared in order, so the codes must be given in the cart's order.
        return waitFor([&] { return rentals() == codes; });
    }
};
