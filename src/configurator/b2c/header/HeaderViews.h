#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/core/view/AirViewLayer.h"
#include "configurator/b2c/header/HeaderItems.h"

namespace b2c {

// A row of entries, beside the button that leads to the other row.
class B2CAbstractHeaderStepView : public AirConfiguratorView {
public:
    explicit B2CAbstractHeaderStepView(const Ref<IDisplayObject> &menuButton);

    virtual void init(const B2CHeaderModel::Entries &entries) = 0;
    // Lays the row out as its entries now are, in the model's colour.
    virtual void updateStepById(AirModuleOrigin selected, double width) = 0;

    const Signal<AirModuleOrigin> selectItemSignal;
    const Signal<> backClickedSignal;

protected:
    const Ref<IDisplayObject> m_menuButton;

private:
    void clicked(Event &event);
};

// Home, the range, the model's presentation; at the right end the way back into the configuration.
class B2CHeaderFirstStepView : public B2CAbstractHeaderStepView {
public:
    using B2CAbstractHeaderStepView::B2CAbstractHeaderStepView;
    void init(const B2CHeaderModel::Entries &entries) override;
    void updateStepById(AirModuleOrigin selected, double width) override;
    void changeBackButtonState(bool shown) { m_backButton->setVisible(shown); }

private:
    std::vector<Ref<B2CHeaderFirstStepItem>> m_items;
    Ref<B2CHeaderBackButton> m_backButton;
};

// The steps of the configuration, which share the width that the menu button leaves.
class B2CHeaderSecondStepView : public B2CAbstractHeaderStepView {
public:
    using B2CAbstractHeaderStepView::B2CAbstractHeaderStepView;
    void init(const B2CHeaderModel::Entries &entries) override;
    void updateStepById(AirModuleOrigin selected, double width) override;
    Ref<B2CHeaderSecondStepItem> getItem(AirModuleOrigin step) const;
    const Ref<IDisplayObject> &homeButton() const { return m_menuButton; }

private:
    std::vector<Ref<B2CHeaderSecondStepItem>> m_items;
};

// The black bar. The two rows lie one below the other behind a window that is one row high; the menu button
// stands before both, and opens and closes the first one.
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
    const Ref<AirViewLayer> m_rows = make<AirViewLayer>();
    Ref<B2CHeaderGarageButton> m_garageButton;
    Ref<Bitmap> m_veil;
    bool m_isFirstRowShown = true;
};

} // namespace b2c
