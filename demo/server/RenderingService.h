#pragma once

#include "demo/server/CarPainter.h"
#include "demo/server/ConfiguratorService.h"
#include "demo/server/HttpServer.h"
#include "demo/server/PictureStore.h"

namespace demo {

// The rendering server: pictures of the car that a version line describes, and the lists of the pictures
// around it and inside it. Also tells which pictures belong to a shared configuration.
class RenderingService {
public:
    RenderingService(const Catalogue &catalogue, const ConfiguratorService &configurator,
                     PictureStore &store);

    void setAddress(const QString &address) { m_address = address; }
    void setLabels(bool labels) { m_labels = labels; }   // write bookmark and face into each picture
    void setStrict(bool strict) { m_isStrict = strict; } // refuse turntables and cabins in uncommon sizes
    bool handle(const HttpRequest &request, const HttpReply &reply) const; // false: not its address

    void drawRange(const Model &model, const HttpReply &reply) const; // the model in the range chooser
    void drawDefault(const HttpReply &reply) const; // in place of any car that can't be drawn
    void drawForPrint(const Version &version, const HttpReply &reply) const;
    QStringList galleryOf(const Model &model) const;                 // the addresses of its pictures
    void sendFilm(const Model &model, const HttpReply &reply) const; // made of these
    QString addressOf(const Version &version, const QString &bookmark, const QSize &size,
                      const QString &decor) const;

private:
    void sendPicture(const HttpRequest &request, const HttpReply &reply) const;
    HttpResponse turntable(const HttpRequest &request) const;
    HttpResponse cube(const HttpRequest &request) const;
    HttpResponse resolveLink(const HttpRequest &request) const;
    HttpResponse visualOfLink(const HttpRequest &request) const;
    void draw(const Version &version, const Shot &shot, const char *format, int quality,
              const HttpReply &reply) const;

    const Catalogue &m_catalogue;
    const ConfiguratorService &m_configurator;
    PictureStore &m_store;
    QString m_address;
    bool m_labels = false, m_isStrict = false;
};

QByteArray encode(const QImage &image, const char *format, int quality = -1);

} // namespace demo
