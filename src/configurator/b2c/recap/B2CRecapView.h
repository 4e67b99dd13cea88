#pragma once

#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/b2c/recap/B2CRecapInfoView.h"
#include "configurator/b2c/recap/export/B2CRecapExportView.h"

namespace b2c {

// The whole step scrolls as one. The export's page comes in from the right and pushes the first one out.
class B2CRecapView : public AirConfiguratorView {
public:
    void init();
    void showInfoView();
    void showExportView();
    void hideExportView();

    void scrollTo(double y); // of the first page

    const Ref<IAirScroll> &scroll() const { return m_scroll; }

private:
    void addToScrollView(const Ref<IDisplayObject> &page);
    void scrollToTop() { scrollTo(0); }
    void slideTo(double shift, const Callback<> &done = {});
    double shift() const { return m_shift; }
    void setShift(double shift);
    void dropExportView();

    Ref<IAirScroll> m_scroll;
    Ref<B2CRecapInfoView> m_infoView;
    Ref<B2CRecapExportView> m_exportView;
    bool m_isExporting = false; // the page is there, or on its way in
    double m_shift = 0;         // 0 shows the first page, 1 the export
};

class B2CRecapMediator : public Mediator {
public:
    void onRegister() override;

private:
    void moveAsked(AirBrowseEvent &event);
    void tabChosen();
    void bringTabsUp();

    Inject<B2CRecapView> m_view;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<B2CRecapTabsModel> m_tabs;
};

} // namespace b2c
