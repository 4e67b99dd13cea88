#pragma once

#include <QDateTime>

namespace b2c {

// One saved car.
struct GarageConfigVo {
    QString name; // as it was typed: no markup
    QString modelName, equipName, motorName;
    QString imageUrl;
    QDateTime date;
    QString uri;                      // the link that opens it again
    QString vcdLine;                  // the version, with what the renderer is told of it
    QString choices;                  // tell the car from all others; older entries lack them
    bool autosave = false;            // nobody gave it a name
    QMap<QString, QString> financing; // the visitor's choices for the offer that he kept, if any

    bool operator==(const GarageConfigVo &) const = default;
};

// The garage's file in the storage folder, read whole and replaced whole.
class GarageService {
public:
    static inline const QString FILENAME = u"user-garage{0}.xml"_s;
    // The camera of every car in the garage.
    static inline const QString BOOKMARK = u"Ext_17"_s, BOOKMARK_SET = u"TOURNETTE"_s;

    enum class State { Whole, Damaged, Unread };
    struct Content {
        QList<GarageConfigVo> configs; // of a damaged file, what is left
        State state = State::Whole;
    };

    explicit GarageService(const QString &domain = {}); // a developer keeps a garage for each server

    Content getConfigs() const;
    // Given how the file was found: a damaged one is set aside, an unread one never replaced. False leaves
    // the file as it was.
    bool saveConfigs(const QList<GarageConfigVo> &configs, State found = State::Whole) const;

    // A stored picture's address, for today's size and camera.
    static QString getGoodUrl(const QString &url, QSize size);

private:
    QString m_fileName;
};

} // namespace b2c
