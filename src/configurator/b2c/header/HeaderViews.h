#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/core/view/AirViewLayer.h"
#include "configurator/b2c/header/HeaderItems.h"
#include "platform/input/HeldTap.h"

namespace b2c {

// A row of entries with one button that leads to the other row. It answers to a press, not to its end.
class B2CAbstractHeaderStepView : public AirConfiguratorView {
public:
    B2CAbstractHeaderStepView();

    virtual void init(const B2CHeaderModel::Entries &entries) = 0;
    // Lays the row out as its entries now are, in the model's colour.
    virtual void updateStepById(AirModuleOrigin selected, double width) = 0;

    const Signal<AirModuleOrigin> selectItemSignal;
    const Signal<> backClickedSignal;

protected:
    Ref<IDisplayObject> m_backButton;

private:
    void clicked(Event &event);
};

// Home, the range, the model's presentation; at the right end the way back into the configuration. Over a
// step, the button that has opened the row stays under the finger, and closes it.
class B2CHeaderFirstStepView : public B2CAbstractHeaderStepView {
public:
    void init(const B2CHeaderModel::Entries &entries) override;
    void updateStepById(AirModuleOrigin selected, double width) override;
    void changeBackButtonState(bool shown) { m_backButton->setVisible(shown); }

private:
    std::vector<Ref<B2CHeaderFirstStepItem>> m_items;
    Ref<IDisplayObject> m_closeButton;
};

// The home button, then the steps of the configuration, which share the rest of the width.
class B2CHeaderSecondStepView : public B2CAbstractHeaderStepView {
public:
    void init(const B2CHeaderModel::Entries &entries) override;
    void updateStepById(AirModuleOrigin selected, double width) override;
    Ref<B2CHeaderSecondStepItem> getItem(AirModuleOrigin step) const;
    const Ref<IDisplayObject> &homeButton() const { return m_backButton; }

private:
    std::vector<Ref<B2CHeaderSecondStepItem>> m_items;
};

// The black bar. The two rows lie one below the other behind a window that is one row high.
class B2CHeaderView : public AirConfiguratorView {
public:
    void initGarageButton(); // before init()
    void init();
    void updateGarageButton(const QString &label);
    const Ref<B2CHeaderGarageButton> &garageButton() const { return m_garageButton; }

    bool firstStepViewEnabled() const { return m_isFirstRowShown; }
    void showRow(bool first);
    bool isEnabled() const { return !m_veil->isVisible(); }
    void setEnabled(bool enabled);

    const Signal<> clickGarageSignal;

private:
    void clicked(MouseEvent &event);

    const Ref<AirViewLayer> m_rows = make<AirViewLayer>();
    Ref<B2CHeaderGarageButton> m_garageButton;
    Ref<Bitmap> m_veil;
    bool m_isFirstRowShown = true;
    const Ref<HeldTap> m_tapped = make<HeldTap>(); // while it was disabled
};

} // namespace b2c
