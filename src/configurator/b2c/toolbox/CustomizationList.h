/*
 * Joins a view of two steps, families and their items, to a mediator that moves between them. The
 * view holds both steps at once and shows one; it passes clicks out as signals, which the mediator
 * answers by way of the manager that was current when it registered.
 */
#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/b2c/frame/B2CHelpElementView.h"
#include "configurator/b2c/toolbox/B2CToolBoxHelpModel.h"
#include "configurator/b2c/toolbox/CategoryLists.h"
#include "configurator/b2c/toolbox/CustomizationFamilyViews.h"

namespace b2c {

// Customizations come in two steps: the families, then the items of one, under a way back and its name.
class B2CToolBoxCustomizationView : public B2CAbstractToolBoxView {
public:
    // Has to come before the calls that use the back button or the banner, which are null until
    // then.
    void build(double width, double height) override;
    void updateCategories(const Map<QString, QString> &families, const QString &title,
                          const QStringList &chosen);
    void showPictures(const CustomizationPictures &samples, const CustomizationPictures &onCar) {
        m_listCategories->showPictures(samples, onCar);
    }
    // Switches to the items. Needs updateCategories first, since the head is placed where the
    // first family stood.
    void updateDatas(const List<GridItemVO> &items, const QString &title) override;
    void setFamilyName(const QString &name) { m_headerFamily->setName(name); }

    void showHelpElement(const Ref<B2CHelpVO> &help); // under the families
    void hideHelpElement();

    // The signal of the inner list, handed on as it is.
    const Signal<QString> &clickItemSignal() const { return m_listCategories->clickItemSignal; }
    Signal<> backButtonSignal;

    void dispose() override;

private:
    void buildHead();
    void showItems(bool shown);

    const Ref<B2CListCustomizationView> m_listCategories = make<B2CListCustomizationView>();
    // Becomes a child of the view only when it is first shown, hence it is disposed of separately.
    const Ref<IB2CHelpElementView> m_helpElement =
        MortiseFactory::getInstance().getImplementation<IB2CHelpElementView>();
    Ref<IAirButtonText> m_backButton;
    Ref<B2CCustomizationListFamilyHeaderView> m_headerFamily;
    double m_listWidth = 0;
};

// A swap of the sides closes the panel, so one manager serves it all its life.
class B2CToolBoxCustomizationMediator : public B2CAbstractToolBoxViewMediator {
public:
    void onRegister() override;

protected:
    Ref<ToolBoxGridManager> manager() const override { return m_manager; }
    const QString &titleKey() const override { return B2CToolBoxBundleModel::TITLE_CUSTOMIZATION; }
    void mapListeners() override;
    void mapSignals() override;
    void panelOpened() override;
    // Falls back to the families even while items show.
    void refresh() override { showFamilies(); }

private:
    void showFamilies();
    void showPictures();
    void familyClicked(const QString &code);
    void showItems();

    Inject<B2CToolBoxCustomizationView> m_panel;
    Inject<B2CToolBoxHelpModel> m_help;
    Ref<AirToolBoxCustomizationManager> m_manager;
};

} // namespace b2c
