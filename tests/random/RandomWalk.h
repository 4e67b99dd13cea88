#pragma once

#include <QRandomGenerator>

#include "configurator/air/popin/AirPopInCoreView.h"
#include "platform/display/HitTest.h"
#include "visit/FramedVisit.h"

// RANDOM_SEEDS="7 8 9" sends a random visitor on other walks.
inline QList<int> seedsOr(const QString &usual) {
    QList<int> all;
    for (const QString &seed : qEnvironmentVariable("RANDOM_SEEDS", usual).split(u' ')) all << seed.toInt();
    return all;
}

// The seed decides what he does. A walk may never come the same way again: one that fails tells how it went,
// and leaves the picture NAME-SEED-failed.png.
class RandomWalk : public testing::TestWithParam<int> {
protected:
    explicit RandomWalk(const QString &name)
        : m_name(name) {}

    void TearDown() override {
        if (!HasFailure()) return;
        visit->see(u"%1-%2-failed"_s.arg(m_name).arg(GetParam()));
        ADD_FAILURE() << "His way:\n"
                      << qPrintable(diary.join(u'\n'))
                      << "\nHe reads: " << qPrintable(visit->texts().join(u'|'));
    }

    int below(qsizetype count) { return random.bounded(int(count)); }
    template <class T> T oneOf(const QList<T> &all) { return all[below(all.size())]; }

    static QPointF middleOf(const Ref<IDisplayObject> &view) {
        return view->localToGlobal(view->getBounds().center());
    }
    // It takes what is tapped there, and isn't covered.
    bool isHit(const Ref<IDisplayObject> &view, QPointF point) {
        if (!QRectF({}, visit->options.size).contains(point)) return false;
        const Ref<IDisplayObject> hit(HitTest::find(*visit->screen.stage, point));
        return hit && view.as<IDisplayObjectContainer>()->contains(hit);
    }

    QString wordsOf(const Ref<IDisplayObject> &view) { return visit->texts(view).join(u'|').left(60); }

    void note(const QString &deed) {
        QString line = visit->step().name().section(u':', -1);
        if (visit->get<IAirBrowseModel>()->isChangingModule()) line += u", changing";
        for (const auto &popIn : visit->findAll<AirPopInCoreView>())
            line += u", asked \""_s + wordsOf(popIn) + u'"';
        line += u": "_s + deed;
        diary << line;
    }

    QRandomGenerator random{quint32(GetParam())};
    Ref<FramedVisit> visit;
    QStringList diary;

private:
    const QString m_name;
};
