#pragma once

#include "configurator/air/visualization/AirImageVisualizationVo.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/air/visualization/VistrelBatch.h"
#include "configurator/air/visualization/VistrelUrlManager.h"
#include "platform/core/Retry.h"

namespace air {

// A set of pictures on its way. Every load ends: a picture that can't be had counts as finished and leaves
// its slot without a bitmap.
class AbstractLoadImagesService : public ConfiguratorActor {
public:
    static inline int patience = 15000; // milliseconds without a byte, for each picture

    void created() override;
    virtual void load() = 0; // in place of the set before
    virtual void stop();     // pictures that are there stay

    const VisualizationImages &images() const { return m_images; }
    int nbImages() const { return static_cast<int>(m_images.size()); }
    bool complete() const { return m_complete; }
    bool batchRequested() const { return m_batch == Batch::Requested; } // the list of pictures is on its way
    bool batchComplete() const { return m_batch == Batch::Complete; }   // the list is there
    bool batchFailed() const { return m_batch == Batch::Failed; }
    bool hasGaps() const { return batchFailed() || (m_complete && !m_missing.isEmpty()); }
    // For what is missing, ever less often until a set is whole.
    void tryAgainLater() { m_retry.later(Handler{this, &AbstractLoadImagesService::loadMissing}); }

    QString tournetteId; // the next load's

    void disposeImages();
    void dispose() override;

protected:
    enum class Batch { None, Requested, Complete, Failed };
    struct Request {
        int index;
        QString address;
        QString bookmark = {};
    };

    void setBatch(Batch state);
    void askForList(const HttpRequest &list, const VistrelBatch::Answer &answer);
    // The set is as large as told; only the pictures of the requests are loaded. In between, whoever waits
    // for the set can be told of it.
    void prepareImages(int count, const QList<Request> &requests);
    void askFor(const QList<Request> &requests); // pictures of the present set
    void startImages();

    virtual Ref<IAirImagesLoaderService> loader() const { return m_sharedLoader.ref(); }
    virtual void imageLoaded(const Ref<AirImageVisualizationVo> &) {}
    virtual void imageFailed(const Ref<AirImageVisualizationVo> &) {}
    virtual void imagesFinished(bool anyLoaded) = 0;

    AirConfiguratorCoreModel &model() const { return AirConfiguratorCoreModel::of(*m_coreModel); }
    // As the rendering server takes it. It may refuse our own size: then the set is asked for once more in
    // the one that every server knows, which stays until that is refused too.
    VistrelVo currentVersion(QSizeF ownSize, QSizeF knownSize);
    bool hasServerAnswered() const { return m_httpStatus > 0; } // the last request

    bool m_onlyFirst = false; // this load brings the first picture alone

private:
    bool asksInOtherSize();

    void ended(const Ref<MortiseLoaderResult> &result);
    void loadMissing();
    void disposeQueue();

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirCacheManager> m_cache;
    Inject<IAirImagesLoaderService> m_sharedLoader;
    Ref<VistrelBatch> m_list;
    VisualizationImages m_images;
    QMap<int, Request> m_missing; // by index: on their way, or failed
    Batch m_batch = Batch::None;
    int m_queueId = 0;    // none
    int m_waiting = 0;    // pictures that have not ended yet
    int m_httpStatus = 0; // of the last answer; 0: there was none
    bool m_anyLoaded = false, m_complete = false, m_usesKnownSize = false;
    Retry m_retry{5000, 20000};
};

} // namespace air
