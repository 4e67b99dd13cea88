#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/air/visualization/AirVisualizationTouchView.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// Puts the car into the photo album: as the visitor has turned it on the 360° step, else as the server draws
// it.
class ShareConfigPhotoCommand : public PopInCommand {
public:
    void execute() override;

private:
    Ref<AirVisualizationTouchView> turnedCar() const; // none while pictures of it are missing
    bool loadRendered();                              // false when the car has no picture
    void notRendered();
    void save(const QImage &picture);
    static QString whereItIs();

    Inject<IAirApplicationViewController> m_rootView;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirExternalVisualizationImagesModel> m_pictures;
};

} // namespace b2c
