#pragma once

#include "demo/server/ItemPictures.h"
#include "demo/server/RenderingService.h"

namespace demo {

// Everything the application fetches by its address alone: settings, texts, pictures, documents and pages.
class Website {
public:
    // `folder` holds demo/catalogue and packaged/i18n.
    Website(const Catalogue &catalogue, const ConfiguratorService &configurator,
            const RenderingService &rendering, PictureStore &store, const QString &folder);

    void setAddress(const QString &address) { m_address = address; }
    void handle(const HttpRequest &request, const HttpReply &reply) const;

private:
    HttpResponse settings() const;
    HttpResponse bundle(const QString &file) const;
    HttpResponse productPlan(const QString &model) const;
    HttpResponse leadPage(const HttpRequest &request) const;
    HttpResponse sharedPage(const HttpRequest &request) const;
    HttpResponse page(const QString &name, const QHash<QString, QString> &texts) const;
    void sendItemPicture(const QString &code, const HttpReply &reply) const;
    void sendRecapPdf(const HttpRequest &request, const HttpReply &reply) const;

    const Catalogue &m_catalogue;
    const ConfiguratorService &m_configurator;
    const RenderingService &m_rendering;
    PictureStore &m_store;
    ItemPictures m_pictures;
    QString m_folder, m_address;
};

} // namespace demo
