/*
 * Declares the lists of the side panel and the mediators that run them. The view wraps a vertical
 * list and remembers whether it has rows; the base mediator holds the whole course from
 * registration to taps. A category supplies just its manager and title key, and the colour lists
 * also their family. The views outlive their mediators, so what must last between openings belongs
 * in the view or the manager.
 */
#pragma once

#include "configurator/air/component/list/IAirVerticalList.h"
#include "configurator/air/core/criterion/MissingCriteria.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/b2c/toolbox/ToolBoxConstants.h"
#include "configurator/b2c/toolbox/ToolBoxGridModel.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"

namespace b2c {

// The list of one category, in the left side panel. It is kept from one opening to the next.
class B2CAbstractToolBoxView : public AirConfiguratorView {
public:
    // The list already exists here, because member initialisers run before the constructor's body.
    B2CAbstractToolBoxView() { MortiseSprite::addChild(list); }

    virtual void build(double width, double height); // before each opening
    bool isBuild() const { return m_isBuild; }       // it has been filled
    void updateTitle(const QString &title);
    virtual void updateDatas(const List<GridItemVO> &items, const QString &title);

    double width() const override { return list->width(); }

    const Ref<IAirVerticalList> list = MortiseFactory::getInstance().getImplementation<IAirVerticalList>();

protected:
    static QString styledTitle(const QString &title);

private:
    // Only updateDatas() sets it, and nothing sets it back: a list once filled stays filled for
    // the life of the view.
    bool m_isBuild = false;
};

// A class for each category, so that each gets its own mediator.
class B2CToolBoxColorView : public B2CAbstractToolBoxView {};
class B2CToolBoxBiColorView : public B2CAbstractToolBoxView {};
class B2CToolBoxRimsView : public B2CAbstractToolBoxView {};
class B2CToolBoxSaddleryView : public B2CAbstractToolBoxView {};
class B2CToolBoxUniversesView : public B2CAbstractToolBoxView {};

// Lives while its list is the panel's content.
class B2CAbstractToolBoxViewMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;
    void onRemove() override;

protected:
    // Used without a null check throughout the base class, so an override must return an existing
    // manager.
    virtual Ref<ToolBoxGridManager> manager() const = 0;
    // Returns a reference, so the key must outlive the call; the overrides below return constants
    // of the bundle model.
    virtual const QString &titleKey() const = 0;
    // Runs whenever the panel reports that it is fully open. An override that leaves out the base
    // version must fill a new list itself.
    virtual void panelOpened();
    // The event listener reaches an override, but onRegister() calls the base version by name.
    virtual void refresh();
    // Not virtual: a category changes the rows through its manager or through the view's
    // updateDatas().
    void fill();

    void mapListeners() override;
    void mapSignals() override;

    Inject<B2CAbstractToolBoxView> m_view;
    Inject<ToolBoxGridModel> m_grids;

private:
    Inject<MissingCriteria> m_missing;

    void itemClicked(const QString &code);
    void endRowClicked(const QString &code);
};

class B2CToolBoxColorMediator : public B2CAbstractToolBoxViewMediator {
public:
    // Inherited by the bicolour mediator, where the virtual family() makes it select the other
    // family.
    void onRegister() override;

private:
    virtual EnumShade family() const { return EnumShade::SHADE; }
    Ref<ToolBoxGridManager> manager() const override { return m_grids->colorsManager.ref(); }
    const QString &titleKey() const override { return B2CToolBoxBundleModel::TITLE_COLOR; }
};

// Differs in family and title only. The manager is the same object as for plain colours, and so is
// the selected family it holds.
class B2CToolBoxBiColorMediator : public B2CToolBoxColorMediator {
    EnumShade family() const override { return EnumShade::BISHADE; }
    const QString &titleKey() const override { return B2CToolBoxBundleModel::TITLE_BICOLOR; }
};

class B2CToolBoxRimsMediator : public B2CAbstractToolBoxViewMediator {
    Ref<ToolBoxGridManager> manager() const override { return m_grids->rimsManager.ref(); }
    const QString &titleKey() const override { return B2CToolBoxBundleModel::TITLE_RIMS; }
};

class B2CToolBoxSaddleryMediator : public B2CAbstractToolBoxViewMediator {
    Ref<ToolBoxGridManager> manager() const override { return m_grids->saddleriesManager.ref(); }
    const QString &titleKey() const override { return B2CToolBoxBundleModel::TITLE_SADDLERY; }
};

class B2CToolBoxUniversesMediator : public B2CAbstractToolBoxViewMediator {
    Ref<ToolBoxGridManager> manager() const override { return m_grids->universesManager.ref(); }
    const QString &titleKey() const override { return B2CToolBoxBundleModel::TITLE_UNIVERSES; }
};

} // namespace b2c
