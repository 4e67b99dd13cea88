#pragma once

#include <functional>
#include <map>
#include <mutex>

#include <QByteArray>
#include <QHash>
#include <QObject>
#include <QString>
#include <QThreadPool>

namespace demo {

// Pictures are made once, by a worker, and kept on disk.
class PictureStore : public QObject {
public:
    using Maker = std::function<QByteArray()>; // runs in the worker: it may read, not change
    using Done = std::function<void(const QByteArray &)>;

    explicit PictureStore(const QString &folder);
    ~PictureStore() override;

    // The key tells two pictures apart. `done` comes later, in this thread.
    void fetch(const QString &key, const Maker &make, const Done &done);
    // What is fetched from now on is drawn before what still waits: nobody may want that any more.
    void overtake() { ++m_priority; }
    bool isBusy() const { return m_workers.activeThreadCount() > 0; }

private:
    struct Job {
        QString file;
        Maker make;
    };

    void drawNext();
    void finishLater(const QString &file, const QByteArray &picture);

    QString m_folder;
    int m_priority = 0;
    std::mutex m_mutex;
    std::multimap<int, Job, std::greater<>> m_jobs; // by priority, then in the order of asking
    QThreadPool m_workers;
    QHash<QString, QList<Done>> m_waiting; // by file
};

} // namespace demo
