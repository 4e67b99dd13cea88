#pragma once

#include "configurator/b2c/frame/B2CHelpElementView.h"

namespace b2c {

// The explanations of the current screen, and the bubbles drawn for them.
class B2CControllerHelpElementViews : public IDisposable {
public:
    explicit B2CControllerHelpElementViews(const Ref<IDisplayObjectContainer> &helpLayer)
        : m_helpLayer(helpLayer) {}

    void addHelpVO(const Ref<B2CHelpVO> &help);        // in place of an earlier one of its id
    void clearHelps(const AirHelpEvent::Helps &helps); // none: all of them
    void updateElementHelp(const QString &id, const HelpChange &change);
    void changeColor(QRgb color);

    void displayElementHelp(const QString &id);
    void hideElementHelp(const QString &id);
    void displayAllElements();
    void hideAll();

    Signal<> allIsHidedSignal() const { return m_allIsHided; }
    void dispose() override;

private:
    struct Bubble {
        Ref<B2CHelpVO> help;
        Ref<B2CHelpElementView> view; // made when first shown
    };
    Bubble *find(const QString &id);
    void display(Bubble &bubble);
    void redraw(Bubble &bubble);
    void tellWhenAllAreHidden();

    const Ref<IDisplayObjectContainer> m_helpLayer;
    std::vector<Bubble> m_bubbles;
    QRgb m_color = 0;
    Signal<> m_allIsHided;
};

} // namespace b2c
