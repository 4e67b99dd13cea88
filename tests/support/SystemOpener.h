#pragma once

#include <QDesktopServices>
#include <QNetworkReply>

// Notes the addresses that are handed to the system, and opens none. Qt calls a receiver's method by name,
// and tests run no moc: a network reply is borrowed for its signal that takes an address.
class SystemOpener : private QNetworkReply {
public:
    SystemOpener() {
        for (const QString &scheme : m_schemes) QDesktopServices::setUrlHandler(scheme, this, "redirected");
        connect(this, &QNetworkReply::redirected,
                [this](const QUrl &url) { opened << url.toString(QUrl::FullyEncoded); });
    }
    ~SystemOpener() override {
        for (const QString &scheme : m_schemes) QDesktopServices::unsetUrlHandler(scheme);
    }

    QStringList opened;

private:
    void abort() override {}
    qint64 readData(char *, qint64) override { return -1; }

    const QStringList m_schemes{"http", "https", "mailto", "tel", "file"};
};
