#pragma once

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/b2c/productplan/ProductPlanFooter.h"
#include "configurator/b2c/productplan/ProductPlanModels.h"

namespace b2c {

// A column of text that wraps at the width.
Ref<AirConfiguratorText> makeParagraph(const QString &markup, const QString &style, QRgb color, double width);

// What the three tabs share: a width, and the one footer below whichever of them is shown.
class B2CProductPlanAbstractTabContentView : public AirTabAbstractContent {
public:
    static constexpr double MARGE_Y_FOOTER = 35;

    virtual QString pageId() const = 0; // for the web statistics

    void build(double width, double minHeight);
    void addFooter(const Ref<B2CProductPlanFooterTabContentView> &footer);
    void removeFooter();
    double width() const override { return m_width; }

    bool isDatasUpdated = false; // it is filled

protected:
    void setHeightWithoutFooter(double height); // the footer follows
    double minHeight() const { return m_minHeight; }

private:
    bool hasFooter() const { return m_footer && contains(m_footer); } // the next tab takes it away
    void placeFooter();

    Ref<B2CProductPlanFooterTabContentView> m_footer;
    int m_width = 0, m_minHeight = 0;
    double m_heightWithoutFooter = 0;
};

// Made anew each time its tab is shown; the view is filled only the first time.
class B2CProductPlanAbstractTabContentMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;
    void onRemove() override;

protected:
    virtual B2CProductPlanAbstractTabContentView &content() = 0; // the subclass injects its own view
    virtual void fill() = 0;
    virtual void updateImages() {} // some have come, perhaps while the tab was away
    void mapListeners() override;
    void anchorHelp();

    Inject<B2CProductPlanModel> m_model;

private:
    Inject<B2CProductPlanViewsModel> m_views;
    Inject<B2CProductPlanHelpModel> m_help;
    Inject<IAirTabsModel> m_tabsModel;
};

} // namespace b2c
