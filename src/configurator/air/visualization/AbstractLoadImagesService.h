#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/visualization/AirImageVisualizationVo.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"

namespace air {

// A set of pictures on its way. Every load ends: a picture that can't be had counts as finished and leaves
// its slot without a bitmap.
class AbstractLoadImagesService : public ConfiguratorActor {
public:
    const VisualizationImages &images() const { return m_images; }
    int nbImages() const { return static_cast<int>(m_images.size()); }
    bool complete() const { return m_complete; }
    bool batchRequested() const { return m_state == Batch::Requested; } // the list of pictures is on its way
    bool batchComplete() const { return m_state == Batch::Complete; }   // the list is there
    bool batchFailed() const { return m_state == Batch::Failed; }

    QString tournetteId;

    virtual void stop(); // pictures that are there stay
    void disposeImages();
    void dispose() override;

protected:
    enum class Batch { None, Requested, Complete, Failed };
    struct Request {
        int index;
        QString address;
        QString bookmark = {};
    };

    void setBatch(Batch state) { m_state = state; }
    void beginImages(IAirImagesLoaderService &loader, int count, const QList<Request> &requests);
    void startImages(); // after whoever waits for the set was told of it

    virtual void imageLoaded(const Ref<AirImageVisualizationVo> &image) = 0;
    virtual void imageFailed(const Ref<AirImageVisualizationVo> &image) = 0;
    virtual void imagesFinished(bool anyLoaded) = 0;

private:
    void loaded(const Ref<MortiseLoaderResult> &result);
    void failed(const Ref<MortiseLoaderResult> &result);
    void disposeQueue();
    void finishOne();

    VisualizationImages m_images;
    Batch m_state = Batch::None;
    Ref<IAirImagesLoaderService> m_loader; // of the running queue
    int m_queueId = 0;
    int m_waiting = 0; // pictures that have not ended yet
    bool m_complete = false;
};

} // namespace air
