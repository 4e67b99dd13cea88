#pragma once

#include "configurator/b2c/frame/B2CHelpElementView.h"

namespace b2c {

// The explanations of the current screen, and the bubbles drawn for them.
class IB2CControllerHelpElementViews : public virtual IDisposable {
public:
    virtual void init(const Ref<IDisplayObjectContainer> &helpLayer) = 0; // for bubbles that name no parent

    virtual void addHelpVO(const Ref<B2CHelpVO> &help) = 0;        // in place of an earlier one of its id
    virtual void clearHelps(const AirHelpEvent::Helps &helps) = 0; // none: all of them
    virtual void updateElementHelp(const QString &id, const HelpChange &change) = 0;
    virtual void changeColor(QRgb color) = 0; // a bubble's own colour suits what lies under it, and stays

    virtual void displayElementHelp(const QString &id) = 0;
    virtual void hideElementHelp(const QString &id) = 0;
    virtual void displayAllElements() = 0;
    virtual void hideAll() = 0;

    virtual Signal<> allIsHidedSignal() const = 0;
};

class B2CControllerHelpElementViews : public IB2CControllerHelpElementViews {
public:
    void init(const Ref<IDisplayObjectContainer> &helpLayer) override { m_helpLayer = helpLayer; }

    void addHelpVO(const Ref<B2CHelpVO> &help) override;
    void clearHelps(const AirHelpEvent::Helps &helps) override;
    void updateElementHelp(const QString &id, const HelpChange &change) override;
    void changeColor(QRgb color) override;

    void displayElementHelp(const QString &id) override;
    void hideElementHelp(const QString &id) override;
    void displayAllElements() override;
    void hideAll() override;

    Signal<> allIsHidedSignal() const override { return m_allIsHided; }
    void dispose() override;

private:
    struct Bubble {
        Ref<B2CHelpVO> help;
        Ref<B2CHelpElementView> view; // made when first shown
    };
    Bubble *find(const QString &id);
    void display(Bubble &bubble);
    void redraw(Bubble &bubble);
    void draw(Bubble &bubble);
    void tellWhenAllAreHidden();

    Ref<IDisplayObjectContainer> m_helpLayer;
    std::vector<Bubble> m_bubbles;
    QRgb m_color = 0;
    Signal<> m_allIsHided;
};

} // namespace b2c
