#pragma once

#include "configurator/air/core/application/AirConfigXmlManager.h"
#include "configurator/air/visualization/AbstractLoadImagesService.h"
#include "configurator/air/visualization/AirResolutionImageModel.h"
#include "configurator/air/visualization/VistrelBatch.h"

// The three places that the turntable's pictures come from. They tell of their progress with
// AirImagesVisualizationEvent; the turntable reads them through AirExternalVisualizationImagesModel.
namespace air {

// What the three have in common.
class ExternalImagesService : public AbstractLoadImagesService {
protected:
    void beginBatch();
    void showImages(IAirImagesLoaderService &loader, int count, const QList<Request> &requests);
    AirConfiguratorCoreModel &model() const { return AirConfiguratorCoreModel::of(*m_coreModel); }

    void imageLoaded(const Ref<AirImageVisualizationVo> &image) override;
    void imageFailed(const Ref<AirImageVisualizationVo> &image) override;
    void imagesFinished(bool anyLoaded) override;

    Inject<IConfiguratorCoreModel> m_coreModel;
    bool m_onlyFirst = false; // this load brings the first picture alone

private:
    int m_lastCount = 0;
};

// The car as it is configured, drawn by the rendering server.
class AirLoadExternalVisualizationImagesService : public ExternalImagesService {
public:
    void load(const QString &vcd, const QString &databaseId, const QString &decorDatabaseId,
              const QString &deltaAltitude);
    void stop() override;

private:
    void batchLoaded(const QStringList &addresses);

    Inject<IAirImagesLoaderService> m_loader;
    Inject<VistrelBatch> m_batch;
};

// The car of the shared configuration that the home screen shows.
class AirLoadExtVisualizationImagesFromURIService : public ExternalImagesService {
public:
    void start(); // tries again after a failure
    bool uriFailed() const { return m_uriFailed; }
    void stop() override;

protected:
    void imagesFinished(bool anyLoaded) override;

private:
    void call(const QString &address, const QList<std::pair<QString, QString>> &query,
              void (AirLoadExtVisualizationImagesFromURIService::*answered)(const QByteArray &answer));
    void resolved(const QByteArray &answer);
    void visualLoaded(const QByteArray &answer);
    void showVisual();
    void fail();

    Inject<IAirImagesLoaderService> m_loader;
    Inject<IAirConfigXmlManager> m_config;
    Inject<IAirResolutionImageModel> m_resolution;
    Ref<HttpLoader> m_call;
    QString m_uri;          // the link
    QStringList m_pictures; // of that link
    bool m_uriFailed = false;
};

// The pictures that come with the application.
class AirLoadEmbeddedExternalVisualizationImagesService : public ExternalImagesService {
public:
    void load();

protected:
    void imagesFinished(bool anyLoaded) override;

private:
    Inject<IAirResolutionImageModel> m_resolution;
    const Ref<AirImagesLoaderService> m_loader = make<AirImagesLoaderService>();
};

using IAirLoadExternalVisualizationImagesService = AirLoadExternalVisualizationImagesService;
using IAirLoadExtVisualizationImagesFromURIService = AirLoadExtVisualizationImagesFromURIService;
using IAirLoadEmbeddedExternalVisualizationImagesService = AirLoadEmbeddedExternalVisualizationImagesService;

} // namespace air
