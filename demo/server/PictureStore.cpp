#include "demo/server/PictureStore.h"

#include <QCryptographicHash>
#include <QDir>
#include <QSaveFile>

#include "PicturesEdition.h"

namespace demo {

// Another edition draws differently, so each keeps its pictures apart and clears away the others'.
PictureStore::PictureStore(const QString &folder) {
    const QString own = QString("pictures-") + PicturesEdition;
    QDir parent(folder);
    for (const QString &old : parent.entryList({"pictures-*"}, QDir::Dirs))
        if (old != own) QDir(parent.filePath(old)).removeRecursively();
    m_folder = parent.filePath(own);
    parent.mkpath(own);
    // One picture keeps all cores busy but while it is encoded: then the next one has them.
    m_workers.setMaxThreadCount(2);
}

PictureStore::~PictureStore() {
    m_workers.clear();
    m_workers.waitForDone();
}

void PictureStore::fetch(const QString &key, const Maker &make, const Done &done) {
    const QByteArray name = QCryptographicHash::hash(key.toUtf8(), QCryptographicHash::Sha1).toHex();
    const QString file = m_folder + '/' + QString::fromLatin1(name);
    const bool first = !m_waiting.contains(file);
    m_waiting[file] << done;
    if (!first) return;
    // What is on disk doesn't wait behind what is still to be drawn.
    if (QFile stored(file); stored.open(QIODevice::ReadOnly)) return finishLater(file, stored.readAll());
    const std::lock_guard lock(m_mutex);
    m_jobs.emplace(m_priority, Job{file, make});
    m_workers.start([this] { drawNext(); });
}

// The pool's own priorities won't do: the job that wakes its thread loses its place.
void PictureStore::drawNext() {
    std::unique_lock lock(m_mutex);
    const auto [file, make] = std::move(m_jobs.extract(m_jobs.begin()).mapped());
    lock.unlock();
    const QByteArray picture = make();
    QSaveFile fresh(file);
    if (fresh.open(QIODevice::WriteOnly) && fresh.write(picture) == picture.size()) fresh.commit();
    finishLater(file, picture);
}

void PictureStore::finishLater(const QString &file, const QByteArray &picture) {
    QMetaObject::invokeMethod(
        this,
        [this, file, picture] {
            for (const Done &done : m_waiting.take(file)) done(picture);
        },
        Qt::QueuedConnection);
}

} // namespace demo
