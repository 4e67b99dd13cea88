/*
 * Declares the mediator between the picture services and the visualization view, with the two
 * events that hold and release the interaction with the car. The mediator keeps no state of its
 * own: it reads the injected services and models whenever an event comes in.
 */
#pragma once

#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/b2c/visualization/B2CVisualizationViewController.h"

namespace b2c {

// Whether the fingers may move the car, on the module bus.
class AirVisualizationEvent : public Event {
public:
    static inline const QString STOP_INTERACTIONS = u"AirVisualizationEventStopInteractions"_s;
    static inline const QString RESTART_INTERACTIONS = u"AirVisualizationEventRestartInteractions"_s;
    using Event::Event;
};

// Shows how far the pictures are.
class VisualizationViewControllerMediator : public MortiseSignalModuleMediator {
public:
    void onRemove() override;

protected:
    void mapListeners() override;

private:
    // Takes count and pictures from the same service, so that the two agree. It can run again, and
    // each run initialises the compass anew.
    void setUpCompass() { m_view->compass()->init(m_exterior->nbImages(), m_exterior->images()); }
    void exteriorRequested();
    bool hasCabin() const; // some of its pictures

    Inject<B2CVisualizationViewController> m_view;
    Inject<AirLoadExternalVisualizationImagesService> m_exterior;
    Inject<AirLoadInternalVisualizationImagesService> m_interior;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<MediatorMap> m_mediators;
};

} // namespace b2c
