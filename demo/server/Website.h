/*
 * Declares the part of the server that answers by path alone, through handle. Callers set the
 * address first, then pass in requests, each with the function that takes its reply. Test drives
 * gathered on the way can be read back at any time.
 */
#pragma once

#include "demo/server/ItemPictures.h"
#include "demo/server/RenderingService.h"

namespace demo {

// A visitor has filled in the form.
struct TestDrive {
    QString name, email, day;
    QString car; // its link
};

// Everything the application fetches by its address alone: settings, texts, pictures, documents and pages.
class Website {
public:
    // `folder` holds demo/catalogue and packaged/i18n.
    Website(const Catalogue &catalogue, const ConfiguratorService &configurator,
            const RenderingService &rendering, PictureStore &store, const QString &folder);

    // Needed before the first request, as settings and films quote it. It has no slash at its end,
    // since paths that begin with one are appended.
    void setAddress(const QString &address) { m_address = address; }
    void handle(const HttpRequest &request, const HttpReply &reply);
    const QList<TestDrive> &testDrives() const { return m_testDrives; }

private:
    HttpResponse settings() const;
    HttpResponse switchPage(const HttpRequest &request);
    HttpResponse bundle(const QString &file) const;
    HttpResponse productPlan(const QString &model) const;
    HttpResponse leadPage(const HttpRequest &request) const;
    HttpResponse socialPage(const HttpRequest &request) const;
    HttpResponse sharedPage(const HttpRequest &request) const;
    HttpResponse page(const QString &name, const QHash<QString, QString> &texts) const;
    void sendItemPicture(const QString &code, QSize size, const HttpReply &reply) const;
    void sendRecapPdf(const HttpRequest &request, const HttpReply &reply) const;

    // These are held by reference, so they have to outlive the Website.
    const Catalogue &m_catalogue;
    const ConfiguratorService &m_configurator;
    const RenderingService &m_rendering;
    PictureStore &m_store;
    ItemPictures m_pictures;
    QString m_folder, m_address;
    // Shared by all requests: the last source named, or this one until then.
    QString m_playerSource = "PLAYER";
    // Grows with each visit to the page of thanks and is not emptied here.
    QList<TestDrive> m_testDrives;
};

} // namespace demo
