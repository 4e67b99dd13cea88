/*
 * Answers a request by the beginning of its path: a spoilt answer first if one is due, else a list
 * of views in XML or JSON, a resolved configuration, or a drawn PNG for whatever is left. The
 * lists lead to /picture and carry the configuration along, so a test can follow the whole way
 * from list to picture. Each request leaves its head in heads, spoilt or not.
 */
#pragma once

#include <QBuffer>
#include <QPainter>
#include <QUrlQuery>

#include "platform/net/CannedServer.h"

// Answers as the rendering server and the link service do, at once and with plain pictures: each shows the
// colour of its car, with a mark that moves from one view to the next.
class PictureServer : public CannedServer {
public:
    PictureServer() {
        answer = [this](const QByteArray &head, const QByteArray &) {
            const QString address(head.split(' ')[1]);
            heads[address.section('?', 0, 0)] = head.toLower();
            return reply(address);
        };
    }
    QString domain() const { return url({}); }
    QHash<QString, QByteArray> heads; // of the last request of each path, in lower case

    // The next so many requests of addresses that begin like this get the given answer.
    void spoil(const QString &path, int times, const QByteArray &status = "503 Busy",
               const QByteArray &body = "<html>Sorry</html>") {
        m_path = path;
        m_times = times;
        m_spoilt = CannedServer::reply(status, "text/html", body);
    }

private:
    QByteArray reply(const QString &address) {
        // The beginning alone decides, so "/" spoils whatever is asked. The count falls with each
        // request that fits, and spoil() with 0 times ends what is left.
        if (m_times > 0 && address.startsWith(m_path)) {
            --m_times;
            return m_spoilt;
        }
        const QUrlQuery query(address.section('?', 1));
        if (address.startsWith("/ImagesFromBookmarkSet")) return list(address, 24, "bookmark=Ext_%1");
        if (address.startsWith("/CubeFromBookmark")) return list(address, 6, "bookmark=1&amp;face=%1");
        if (address.startsWith("/resolve"))
            return json(R"({"localResolvedConf":{"defaultResolvedConf":"MIREN/LAGON"}})");
        if (address.startsWith("/visual")) {
            QStringList pictures;
            for (int i = 1; i <= 24; ++i)
                pictures
                    << QString("\"%1/picture?configuration=%2&width=32&height=24&bookmarkSet=T&bookmark=%3\"")
                           .arg(domain(), query.queryItemValue("uri", QUrl::FullyDecoded))
                           .arg(i);
            return json(R"({"status":{"code":"OK"},"response":[)" + pictures.join(',').toUtf8() + "]}");
        }
        return picture(query);
    }

    static QByteArray json(const QByteArray &text) {
        return CannedServer::reply("200 OK", "application/json", text);
    }

    static QByteArray list(const QString &address, int count, const QString &last) {
        // The set's own bookmark is cut off, as each frame adds one: width=8&bookmark=null becomes
        // width=8, and then bookmark=Ext_1 for the first frame.
        const QString query = address.section('?', 1).section("&bookmark=", 0, 0).replace('&', "&amp;");
        QString frames;
        for (int i = 1; i <= count; ++i)
            frames += QString("<frame url=\"http://elsewhere\" rawUrl=\"/picture?%1&amp;%2\"/>")
                          .arg(query, last.arg(i));
        return CannedServer::reply("200 OK", "text/xml", ("<images>" + frames + "</images>").toUtf8());
    }

    static QByteArray picture(const QUrlQuery &query) {
        QImage image(query.queryItemValue("width").toInt(), query.queryItemValue("height").toInt(),
                     QImage::Format_RGB32);
        image.fill(QColor::fromHsv(int(qHash(query.queryItemValue("configuration")) % 360), 200, 200));
        // Ext_17 and 17 both give 17; in a picture 64 wide the mark then starts at 17 * 64 / 25 =
        // 43. With 25 parts view 24 still fits in.
        const int place = query.queryItemValue("bookmark").section('_', -1).toInt() * image.width() / 25;
        // The painter lives for this statement alone, so it has let go of the image before that is
        // saved.
        QPainter(&image).fillRect(place, 0, image.width() / 25, image.height(), Qt::black);
        QByteArray bytes;
        QBuffer buffer(&bytes);
        buffer.open(QIODevice::WriteOnly);
        image.save(&buffer, "png", 100);
        return CannedServer::reply("200 OK", "image/png", bytes);
    }

    QString m_path;
    int m_times = 0;
    QByteArray m_spoilt;
};
