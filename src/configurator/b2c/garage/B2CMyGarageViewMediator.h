/*
 * Ties the garage's screen to the garage's model while the screen is registered. It reacts to
 * events from both sides and holds only the tiles that still await a picture.
 */
#pragma once

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/b2c/garage/B2CMyGarageView.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/common/core/events/LinkEvents.h"

namespace b2c {

class B2CMyGarageViewMediator : public MortiseSignalModuleMediator {
    Inject<B2CMyGarageView> m_view;
    Inject<GarageModel> m_garage;
    Inject<CommandMap> m_commands;

public:
    void onRegister() override;
    // The model is a singleton and outlives the screen, so its picture queue has to be ended here.
    void onRemove() override { m_garage->disposeImages(); }

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void fill();
    void showPicture(AirImageLoadEvent &event);
    void deleted(GarageModelEvent &event);
    void open(int index);
    void answered(GetConfFromURIServiceEvent &event);

    QList<Ref<B2CMyGarageItem>> m_awaitingPictures; // as they stood when the pictures were asked for
};

} // namespace b2c
