#pragma once

#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// Puts the car into the photo album: as the visitor has turned it on the 360° step, else as the server draws
// it.
class ShareConfigPhotoCommand : public PopInCommand {
public:
    void execute() override;

private:
    QImage snapshot() const;
    bool loadRendered();              // false when the car has no picture
    void save(const QImage &picture); // a null one could not be had
    static QString whereItIs();

    Inject<IAirApplicationViewController> m_rootView;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<StepFrame> m_frame;
};

} // namespace b2c
