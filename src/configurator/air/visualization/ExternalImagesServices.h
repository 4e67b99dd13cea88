#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/visualization/AbstractLoadImagesService.h"
#include "configurator/air/visualization/AirResolutionImageModel.h"
#include "configurator/air/visualization/VistrelBatch.h"

// The three places that the turntable's pictures come from. They tell of their progress with
// AirImagesVisualizationEvent; the turntable reads them through AirExternalVisualizationImagesModel.
namespace air {

class ExternalImagesService : public AbstractLoadImagesService {
public:
    virtual void stop() { stopImages(); } // pictures that are there stay

protected:
    void beginBatch(); // the list of pictures is asked for
    void showImages(const Ref<IAirImagesLoaderService> &loader, const QStringList &addresses,
                    const QList<int> &order);

    void imageLoaded(const Ref<AirImageVisualizationVo> &image) override;
    void imageFailed(const Ref<AirImageVisualizationVo> &image) override;
    void imagesFinished(bool anyLoaded) override;

    void tell(const QString &type, const Ref<AirImageVisualizationVo> &image = {}) const;

    bool m_onlyFirst = false; // this load brings the first picture alone

private:
    int m_count = 0; // pictures of the last set
};

// The car as it is configured, drawn by the rendering server. The core model's flags tell how far its
// pictures are.
class AirLoadExternalVisualizationImagesService : public ExternalImagesService {
public:
    void created() override;
    void load();
    void stop() override;
    void dispose() override;

protected:
    void imagesFinished(bool anyLoaded) override;

private:
    void batchLoaded(const QStringList &addresses);

    Inject<IAirCacheManager> m_cache;
    Inject<IAirImagesLoaderService> m_loader;
    Ref<VistrelBatch> m_batch;
};

// The car of the shared configuration that the home screen shows. When no picture can be had it tells
// EXTERNAL_FROM_URI_CALL_FAIL; single ones that are missing are left out.
class AirLoadExtVisualizationImagesFromURIService : public ExternalImagesService {
public:
    void start(); // also tries again after a failure
    bool uriFailed() const { return m_uriFailed; }
    void stop() override;

protected:
    void imageFailed(const Ref<AirImageVisualizationVo> &) override {}
    void imagesFinished(bool anyLoaded) override;

private:
    using Answered = void (AirLoadExtVisualizationImagesFromURIService::*)(const QByteArray &answer);
    void ask(const QString &address, const QList<std::pair<QString, QString>> &query, Answered answered,
             const decltype(HttpRequest::headers) &headers = {});
    void resolved(const QByteArray &answer);
    void visualLoaded(const QByteArray &answer);
    void showVisual();
    void fail();

    Inject<IAirImagesLoaderService> m_loader;
    Inject<IAirConfigXmlManager> m_config;
    Inject<IAirResolutionImageModel> m_resolution;
    const Ref<HttpLoader> m_call = make<HttpLoader>();
    QString m_uri;          // the link
    QStringList m_pictures; // of that link, asked for once in a run
    bool m_uriFailed = false;
};

// The pictures that come with the application.
class AirLoadEmbeddedExternalVisualizationImagesService : public ExternalImagesService {
public:
    void load();

protected:
    void imageLoaded(const Ref<AirImageVisualizationVo> &image) override;
    void imagesFinished(bool anyLoaded) override;

private:
    Inject<IAirResolutionImageModel> m_resolution;
    const Ref<AirImagesLoaderService> m_loader = make<AirImagesLoaderService>();
};

using IAirLoadExternalVisualizationImagesService = AirLoadExternalVisualizationImagesService;
using IAirLoadExtVisualizationImagesFromURIService = AirLoadExtVisualizationImagesFromURIService;
using IAirLoadEmbeddedExternalVisualizationImagesService = AirLoadEmbeddedExternalVisualizationImagesService;

} // namespace air
