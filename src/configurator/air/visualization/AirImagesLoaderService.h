#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/visualization/AirCacheManager.h"
#include "mortise/core/mvc/service/MortiseImagesLoaderServiceAbstract.h"

namespace air {

// What everybody injects to load pictures.
using IAirImagesLoaderService = MortiseImagesLoaderServiceAbstract;

// Loads what comes with the application, and whatever need not be kept.
class AirImagesLoaderService : public MortiseImagesLoaderServiceAbstract {};

// The application's loader: what it has decoded once comes from the disk the next time. It keeps the bytes as
// they came. The address of an animation is passed over, without an answer.
class AirImagesByteArrayLoaderService : public MortiseImagesLoaderServiceAbstract {
public:
    void load(const HttpRequest &request, const Ref<MortiseResponder> &responder = {}, const QString &id = {},
              double estimatedBytes = -1) override;
    int createQueue(const Ref<MortiseResponder> &responder = {}) override;
    void append(int queueId, const HttpRequest &request, const Ref<MortiseResponder> &responder = {},
                const QString &id = {}, double estimatedBytes = -1) override;
    void startQueue(int queueId) override;
    void disposeQueue(int queueId) override;

protected:
    void completeLoadHandler(const Ref<MortiseLoaderResult> &image, const HttpRequest &request,
                             const QByteArray &bytes) override;

private:
    struct Kept {
        int index;
        QByteArray bytes;
    };
    std::optional<Kept> fromCache(const HttpRequest &request, const Ref<MortiseResponder> &responder,
                                  const QString &id, double queueId = NaN);
    QString stampFor(const QString &key) const;

    Inject<AirCacheManager> m_cache;
    Inject<IConfiguratorCoreModel> m_coreModel;
    QHash<int, QList<Kept>> m_kept; // by queue that has not started: decoded then
};

} // namespace air
