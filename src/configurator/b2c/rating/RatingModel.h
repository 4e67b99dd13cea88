#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"

namespace b2c {

// Between the model and its file, on the root's own bus.
class RatingEvent : public Event {
public:
    static inline const QString LOAD_RATING_INFO = u"LOAD_RATING_INFO"_s;
    static inline const QString SAVE_RATING_INFO = u"SAVE_RATING_INFO"_s;

    explicit RatingEvent(const QString &type, const QString &data = {})
        : Event(type)
        , data(data) {}

    const QString data; // the line to keep
};

// Counts the starts of one version, and knows when it is time to ask for a rating. It is kept as one line:
// starts;milliseconds of the first;refused;rated;version
class RatingModel : public ConfiguratorActor {
public:
    void init(const QString &version = u"1"_s); // each call counts a start
    void onGetDatasRating(const QString &line);
    void save();
    void reset(); // all but the day of the first start

    bool isInit() const { return m_isInit; }
    int nbDayFromFirstStart() const;
    bool displayRatePopin() const;

    int NB_DAY_RATE = 10, NB_START_RATE = 3; // how many must have passed
    QString rateAppURL;
    bool userRefuse = false, userAlreadyRate = false;

private:
    bool restore(const QString &line); // false when it is damaged, or of another version

    qint64 m_nbStartedApp = 0, m_dateFirstStart = 0;
    QString m_versionApp = u"1"_s;
    bool m_isInit = false;
};

} // namespace b2c
