#pragma once

#include <functional>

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

    PictureStore(const QString &folder, const QString &edition);
    ~PictureStore() override;

    // The key tells two pictures apart. `done` comes later, in this thread.
    void fetch(const QString &key, const Maker &make, const Done &done);

private:
    void finishLater(const QString &file, const QByteArray &picture);

    QString m_folder;
    QThreadPool m_workers;
    QHash<QString, QList<Done>> m_waiting; // by file
};

} // namespace demo
