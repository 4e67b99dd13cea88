/*
 * Declares the go-between of the footer. It has no state of its own, only injected objects, so
 * whatever must outlast a step belongs in the models. The listeners and signals mapped at
 * registration lead to the private handlers below.
 */
#pragma once

#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/b2c/footer/B2CFooterModel.h"
#include "configurator/b2c/footer/B2CFooterView.h"

namespace b2c {

// There is a new one each time a step takes the footer.
class B2CFooterMediator : public MortiseSignalModuleMediator {
    Inject<B2CFooterView> m_view;
    Inject<B2CFooterModel> m_model;
    Inject<B2CFooterHelpModel> m_helpModel;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<SelectionQueue> m_selections;

public:
    void onRegister() override;
    // A slide may have left the view off its place, and the next step should find it where it
    // belongs.
    void onRemove() override { m_view->resetAnimationPosition(); }

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void priceChanged(B2CFooterPriceEvent &event);
    void pinChanged();
    void updateHeight() { dispatch<B2CFooterEvent>(B2CFooterEvent::UPDATE_HEIGHT); }
    void updatePromoHelp();
    void placePromoHelp();
    // A block without a parent is not on display, so the parent alone answers this.
    bool showsPromotion() const { return bool(m_view->footerPrice()->promoPriceBlock()->parent()); }
    bool hasTermsToExplain() const; // and room for it
    QPointF promoHelpPlace() const;
    // The global x of the view's own origin: 0 means that no panel holds it aside.
    double pushedAside() const { return m_view->localToGlobal({}).x(); }
    void panelMoved();
    void shadePicture();
    void bringToFront();

    void slideOut(B2CFooterEvent &event);
    void slidOut(bool releasesExit);
    void releaseExit();

    void openLegal();
    void openTermsOfOffer();
    void openPromotion();
};

} // namespace b2c
