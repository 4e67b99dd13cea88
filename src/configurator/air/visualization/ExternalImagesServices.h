#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/visualization/AbstractLoadImagesService.h"
#include "configurator/air/visualization/AirResolutionImageModel.h"

// The three places that the turntable's pictures come from. They tell of their progress with
// AirImagesVisualizationEvent; the turntable reads them through AirExternalVisualizationImagesModel.
namespace air {

class ExternalImagesService : public AbstractLoadImagesService {
protected:
    void beginBatch(); // the list of pictures is asked for
    void showImages(const QStringList &addresses, const QList<int> &order);
    virtual QString bookmarkOf(int index, const QString &address) const;

    void imageLoaded(const Ref<AirImageVisualizationVo> &image) override;
    void imageFailed(const Ref<AirImageVisualizationVo> &image) override;
    void imagesFinished(bool anyLoaded) override;

    void tell(const QString &type, const Ref<AirImageVisualizationVo> &image = {}) const;

private:
    int m_count = 0; // pictures of the last set
};

// The car as it is configured, drawn by the rendering server. The core model's flags tell how far its
// pictures are.
class AirLoadExternalVisualizationImagesService : public ExternalImagesService {
public:
    void load() override;
    void stop() override;

protected:
    void imagesFinished(bool anyLoaded) override;

private:
    void batchLoaded(const QStringList &addresses);

    Inject<AirResolutionImageModel> m_resolution;
};

// The car of the shared configuration that the home screen shows. When no picture can be had it tells
// EXTERNAL_FROM_URI_CALL_FAIL.
class AirLoadExtVisualizationImagesFromURIService : public ExternalImagesService {
public:
    void start();         // asks only what it doesn't know yet; also tries again after a failure
    void load() override; // asks anew which pictures the link's car has
    bool uriFailed() const { return m_uriFailed; }
    void stop() override;

protected:
    void imagesFinished(bool anyLoaded) override;

private:
    using Answered = void (AirLoadExtVisualizationImagesFromURIService::*)(const QByteArray &answer);
    void ask(const QString &address, const QList<std::pair<QString, QString>> &query, Answered answered,
             const decltype(HttpRequest::headers) &headers = {});
    void resolved(const QByteArray &answer);
    void visualLoaded(const QByteArray &answer);
    void showVisual();
    void fail();

    Inject<AirConfigXmlManager> m_config;
    Inject<AirResolutionImageModel> m_resolution;
    const Ref<HttpLoader> m_call = make<HttpLoader>();
    QString m_uri;           // the link
    QString m_configuration; // that it stands for
    QStringList m_pictures;  // of that one
    bool m_uriFailed = false;
};

// The pictures that come with the application.
class AirLoadEmbeddedExternalVisualizationImagesService : public ExternalImagesService {
public:
    void load() override;

protected:
    Ref<IAirImagesLoaderService> loader() const override { return m_loader; }
    QString bookmarkOf(int index, const QString &) const override { return u"EXT_%1"_s.arg(index + 1); }
    void imageLoaded(const Ref<AirImageVisualizationVo> &image) override;
    void imagesFinished(bool anyLoaded) override;

private:
    Inject<AirResolutionImageModel> m_resolution;
    const Ref<AirImagesLoaderService> m_loader = make<AirImagesLoaderService>(); // nothing to keep
};

} // namespace air
