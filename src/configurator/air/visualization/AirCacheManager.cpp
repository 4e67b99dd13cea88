#include "configurator/air/visualization/AirCacheManager.h"

#include <QDateTime>
#include <QDir>
#include <QJsonDocument>
#include <QJsonObject>
#include <QSaveFile>
#include <QStorageInfo>

#include "platform/device/Files.h"
#include "platform/motion/Tween.h"

namespace air {

namespace {

const QString folder = u"corvane-nexil-cache/"_s;
const QString indexFile = u"com.corvane.configurator.Nexil.json"_s;

constexpr double indexDelay = 2; // seconds after the last change
constexpr double millisecondsPerDay = 86'400'000;

double now() { return static_cast<double>(QDateTime::currentMSecsSinceEpoch()); }

QString pathOf(const QString &name) { return Files::resolve(Files::Folder::Cache, folder + name); }

} // namespace

AirCacheManager::AirCacheManager() {
    m_disk.setMaxThreadCount(1); // one after the other
    guarded("AirCacheManager", [this] { readIndex(); });
}

AirCacheManager::~AirCacheManager() {
    guarded("AirCacheManager", [this] { writeIndex(); });
}

// What the index and the folder don't agree on was cut short: it goes.
void AirCacheManager::readIndex() {
    QJsonObject index;
    if (Files::exists(Files::Folder::Cache, indexFile))
        index = QJsonDocument::fromJson(Files::read(Files::Folder::Cache, indexFile)).object();
    QDir().mkpath(pathOf({}));
    for (const QFileInfo &file : QDir(pathOf({})).entryInfoList(QDir::Files)) {
        const QJsonObject entry = index.value(file.fileName()).toObject();
        if (entry.value(QLatin1String("size")).toInteger(-1) != file.size()) {
            QFile::remove(file.filePath());
            continue;
        }
        m_entries[file.fileName()] = {file.size(), entry.value(QLatin1String("written")).toDouble(),
                                      entry.value(QLatin1String("stamp")).toString()};
        m_size += file.size();
    }
}

void AirCacheManager::writeIndex() {
    if (!std::exchange(m_isChanged, false)) return;
    QJsonObject index;
    for (auto entry = m_entries.cbegin(); entry != m_entries.cend(); ++entry)
        index.insert(entry.key(), QJsonObject{{u"size"_s, entry->size},
                                              {u"written"_s, entry->written},
                                              {u"stamp"_s, entry->stamp}});
    const QString path = Files::resolve(Files::Folder::Cache, indexFile);
    m_disk.start([path, document = QJsonDocument(index)] {
        QSaveFile file(path);
        if (!file.open(QIODevice::WriteOnly)) return; // a full disk: the next change tries again
        file.write(document.toJson(QJsonDocument::Compact));
        file.commit();
    });
}

void AirCacheManager::changed() {
    m_isChanged = true;
    delayedCall(indexDelay, Handler{this, &AirCacheManager::writeIndex});
}

QString AirCacheManager::getCachedUrl(const HttpRequest &request) {
    return request.url + QString::fromUtf8(request.body);
}

bool AirCacheManager::isRoomShort() const {
    if (limitSizeDiskFixed) return m_size > limitSizeAvailable;
    const qint64 free = QStorageInfo(pathOf({})).bytesAvailable();
    return free >= 0 && free < limitSizeAvailable; // below 0: the system doesn't say
}

bool AirCacheManager::fileExist(const QString &key, const QString &stamp) {
    const QString name = nameOf(key);
    const auto entry = m_entries.constFind(name);
    if (entry == m_entries.constEnd()) return false;
    const double days = std::abs(now() - entry->written) / millisecondsPerDay;
    const bool isGood = entry->stamp.isEmpty() ? days <= MOST_DAYS : entry->stamp == stamp;
    if (isGood && !isRoomShort() && QFile::exists(pathOf(name))) return true;
    forget(name);
    return false;
}

QByteArray AirCacheManager::getByteArrayFile(const QString &key) const {
    QFile file(pathOf(nameOf(key)));
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

QString AirCacheManager::getTextFile(const QString &key) const {
    if (!QFile::exists(pathOf(nameOf(key)))) return {};
    const QByteArray bytes = getByteArrayFile(key);
    return bytes.isEmpty() ? u""_s : QString::fromUtf8(bytes);
}

void AirCacheManager::addBytesToCache(const QString &key, const QByteArray &bytes, const QString &stamp) {
    if (!bytes.isEmpty()) write(key, bytes, stamp);
}

// Written in place, without waiting for the disk: 24 pictures come while the car turns. A file cut short has
// not the size that the index tells.
void AirCacheManager::write(const QString &key, const QByteArray &bytes, const QString &stamp) {
    const QString name = nameOf(key);
    forget(name);
    QDir().mkpath(pathOf({})); // the system may clear its caches at any time
    QFile file(pathOf(name));
    if (!file.open(QIODevice::WriteOnly) || file.write(bytes) != bytes.size() || !file.flush()) {
        // A full disk: it is asked for again the next time. A file that can't be flushed won't remove itself.
        file.close();
        QFile::remove(file.fileName());
        return;
    }
    m_newest = std::max(now(), m_newest + 1);
    m_entries[name] = {bytes.size(), m_newest, stamp};
    m_size += bytes.size();
    checkMemoryDisk();
    changed();
}

void AirCacheManager::remove(const QString &key) { forget(nameOf(key)); }

void AirCacheManager::flushCacheDirectory() {
    for (const QFileInfo &file : QDir(pathOf({})).entryInfoList(QDir::Files)) QFile::remove(file.filePath());
    m_entries.clear();
    m_size = 0;
    changed();
}

void AirCacheManager::forget(const QString &name) {
    const auto entry = m_entries.constFind(name);
    if (entry == m_entries.constEnd()) return;
    m_size -= entry->size;
    m_entries.erase(entry);
    QFile::remove(pathOf(name));
    changed();
}

void AirCacheManager::checkMemoryDisk() {
    if (!limitSizeDiskFixed || !isRoomShort()) return;
    QStringList names = m_entries.keys();
    std::stable_sort(names.begin(), names.end(), [this](const QString &a, const QString &b) {
        return m_entries[a].written < m_entries[b].written;
    });
    for (const QString &name : std::as_const(names)) {
        // What has its own key as its stamp is a note, not a copy: it could not be fetched again.
        if (nameOf(m_entries[name].stamp) != name) forget(name);
        if (m_size < limitSizeAvailable / 2) return;
    }
}

} // namespace air
