/*
 * Keeps the counters that decide when to ask for a rating. init() sends a load event; its command
 * hands the stored line to onGetDatasRating(), which restores or begins anew, adds this start and
 * saves by a second event.
 */
#include "configurator/b2c/rating/RatingModel.h"

#include <QDateTime>

namespace b2c {

namespace {

constexpr qint64 DAY = 24 * 60 * 60 * 1000;

// 2.14.3 gives 2.14, so the counters live through a patch but start over with a new minor version.
QString majorAndMinor(const QString &version) { return version.section(u'.', 0, 1); }
QString written(bool flag) { return flag ? u"true"_s : u"false"_s; }

} // namespace

void RatingModel::init(const QString &version) {
    m_isInit = true;
    m_versionApp = majorAndMinor(version);
    dispatch<RatingEvent>(RatingEvent::LOAD_RATING_INFO);
}

void RatingModel::onGetDatasRating(const QString &line) {
    if (!restore(line)) {
        // restore() may have filled some fields before it failed, so they are all set again here.
        reset();
        m_dateFirstStart = QDateTime::currentMSecsSinceEpoch();
    }
    ++m_nbStartedApp;
    save();
}

bool RatingModel::restore(const QString &line) {
    const QStringList fields = line.split(u';');
    if (fields.size() != 5 || majorAndMinor(fields[4]) != m_versionApp) return false;
    bool isCount = false;
    m_nbStartedApp = fields[0].toUInt(&isCount);
    m_dateFirstStart = fields[1].toLongLong();
    userRefuse = fields[2] == written(true);
    userAlreadyRate = fields[3] == written(true);
    return isCount && m_dateFirstStart > 0;
}

void RatingModel::save() {
    const QStringList fields{QString::number(m_nbStartedApp), QString::number(m_dateFirstStart),
                             written(userRefuse), written(userAlreadyRate), m_versionApp};
    dispatch<RatingEvent>(RatingEvent::SAVE_RATING_INFO, fields.join(u';'));
}

void RatingModel::reset() {
    m_nbStartedApp = 0;
    userRefuse = userAlreadyRate = false;
}

int RatingModel::nbDayFromFirstStart() const {
    // Whole days only: 9 days and 23 hours give 9, which is still short of 10.
    return toInt(std::floor(double(QDateTime::currentMSecsSinceEpoch() - m_dateFirstStart) / DAY));
}

bool RatingModel::displayRatePopin() const {
    return nbDayFromFirstStart() >= NB_DAY_RATE && m_nbStartedApp >= NB_START_RATE && !userRefuse &&
           !userAlreadyRate;
}

} // namespace b2c
