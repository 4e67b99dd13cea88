#pragma once

#include <QThreadPool>

#include "platform/ane/QLStorage.h"
#include "platform/net/HttpLoader.h"

namespace air {

// Keeps what was downloaded, between runs too: a file for each key. Its index is written soon after a change,
// and a file that the index does not know is gone at the next start.
class AirCacheManager : public virtual Object {
public:
    static constexpr double MOST_DAYS = 7; // that a file without a stamp is good for

    AirCacheManager();
    ~AirCacheManager() override;

    static QString getCachedUrl(const HttpRequest &request); // the key of what a request brings

    // Whether there is something good under the key; what is not is deleted. A file with a stamp is good for
    // as long as the same stamp is asked for.
    bool fileExist(const QString &key, const QString &stamp = {});
    QByteArray getByteArrayFile(const QString &key) const; // empty when there is none
    QString getTextFile(const QString &key) const;         // null when there is none

    void addBytesToCache(const QString &key, const QByteArray &bytes, const QString &stamp = {});
    void addStringToCache(const QString &key, const QString &text) { write(key, text.toUtf8(), {}); }
    void remove(const QString &key);
    void flushCacheDirectory(); // everything goes

    // Bytes: with a fixed size the most that all files may have, otherwise the least that is to stay free on
    // the disk. While room is short, a file that is asked for is given up.
    qint64 limitSizeAvailable = 3'360'000;
    bool limitSizeDiskFixed = false;
    void checkMemoryDisk(); // beyond a fixed size the oldest files go, down to half of it
    qint64 size() const { return m_size; }

private:
    struct Entry {
        qint64 size;
        double written; // milliseconds since 1970
        QString stamp;
    };
    QString nameOf(const QString &key) const { return m_storage->getMD5(key); }
    bool isRoomShort() const;
    void write(const QString &key, const QByteArray &bytes, const QString &stamp);
    void readIndex();
    void writeIndex();
    void changed();
    void forget(const QString &name);

    const Ref<QLStorage> m_storage = make<QLStorage>();
    qint64 m_size = 0;               // of all files
    QHash<QString, Entry> m_entries; // by file name
    double m_newest = 0;             // a time of its own for each file, also within a millisecond
    bool m_isChanged = false;
    QThreadPool m_disk; // writes the index: replacing a file safely can take half a second
};

} // namespace air
