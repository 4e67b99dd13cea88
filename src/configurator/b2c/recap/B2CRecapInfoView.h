#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/core/projection/B2BPingServerManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/recap/data/RecapManager.h"
#include "configurator/b2c/recap/tabs/RecapTabsView.h"

namespace b2c {

// The recap's first page: banner, price and leads, the car at a glance beside the staff's buttons, and
// under them the tabs.
class B2CRecapInfoView : public AirConfiguratorView {
public:
    void addPart(const Ref<IDisplayObject> &part); // under the footer: the leads' list opens over it
    void removeParts();

private:
    QList<Ref<IDisplayObject>> m_parts;
};

class B2CRecapInfoMediator : public Mediator {
public:
    void onRegister() override;

private:
    bool isExportEnabled() const;
    bool isAirPlayEnabled() const;
    void dataParsed();
    void addTabs(double startY);
    double addGlance(double top); // gives where it ends
    void airPlayTapped();
    void screenConnected(AirRecapAirPlayEvent &event);

    Inject<B2CRecapInfoView> m_view;
    Inject<B2CRecapTabsModel> m_tabs;
    Inject<RecapManager> m_manager;
    Inject<StepFrame> m_frame;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirConfigXmlManager> m_config;
    Inject<IAirProjectionManager> m_projection;
    Inject<B2BPingServerManager> m_ping;
    Ref<IAirButtonText> m_airPlayButton;
};

} // namespace b2c
