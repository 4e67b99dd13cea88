/*
 * Checks when the application asks for a rating and what it keeps of the answer. The state is one
 * line of five fields parted by semicolons: the starts counted, the time of the first, whether the
 * user declined for good, whether he has rated, and the version. RatingModel's init() counts a
 * start and rewrites the line, and displayRatePopin() tells whether to ask. The first test feeds
 * lines to init(), the second answers the pop-in on the recap page.
 */
#include "visit/Visit.h"

#include <QDateTime>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/b2c/rating/AirPopinRateView.h"
#include "configurator/b2c/rating/RatingDatasService.h"
#include "configurator/b2c/rating/RatingModel.h"
#include "support/SystemOpener.h"
#include "visit/Statistics.h"

namespace {

using Step = AirModuleOrigin;

// The LL makes the product 64 bits wide; in 32 bits it would overflow from 597 hours on.
QString hoursAgo(int hours) {
    return QString::number(QDateTime::currentMSecsSinceEpoch() - hours * 3'600'000LL);
}

// The demo asks after three days and three starts.
struct Rating : testing::Test {
    void start(Step first) {
        visit->start();
        ASSERT_TRUE(visit->shows(first));
    }
    // What is kept, with "now" and "old" for the time of the first start.
    QString kept() {
        QStringList fields = RatingDatasService::getDatasStringRating().split(';');
        // Times differ from run to run, so they are replaced by words before comparing. Anything
        // younger than an hour becomes "now"; a time that is neither stays as it is and shows up
        // in the failed comparison.
        if (fields.value(1) == old) fields[1] = "old";
        if (fields.value(1).toLongLong() > hoursAgo(1).toLongLong()) fields[1] = "now";
        return fields.join(';');
    }
    void keep(QString line) { RatingDatasService::save(line.replace("old", old)); }

    // One hour more than three days. It is worked out once, so that keep() and kept() mean the
    // same number.
    const QString old = hoursAgo(73);
    SystemOpener system;
    Ref<Visit> visit = make<Visit>();
};

} // namespace

TEST_F(Rating, EachStartIsCountedForItsVersion) {
    start(Step::B2C_HOME);
    // Of the version only the first two parts are kept, so 16.4.13 and 16.4.2 both count as 16.4.
    EXPECT_EQ(kept(), "1;now;false;false;16.4");
    const auto model = visit->get<RatingModel>();
    EXPECT_FALSE(model->displayRatePopin());

    // Asking is due from the third start, when the first is three days past and neither flag is
    // set: "2;old" becomes 3 and is due, "1;old" becomes 2 and is not. A flag holds only when
    // written as "true"; "TRUE" and "yes" count as false. Another version, a missing field or a
    // number that cannot be read begins the count again at 1 with the present time.
    const struct {
        QString before, after;
        bool isDue;
    } cases[] = {
        {"1;old;false;false;16.4", "2;old;false;false;16.4", false},
        {"2;old;false;false;16.4.2", "3;old;false;false;16.4", true},
        {"2;old;TRUE;yes;16.4", "3;old;false;false;16.4", true},
        {"7;old;true;false;16.4", "8;old;true;false;16.4", false},
        {"7;old;false;true;16.4", "8;old;false;true;16.4", false},
        {"7;old;true;true;16.3", "1;now;false;false;16.4", false},
        {"7;old;false", "1;now;false;false;16.4", false},
        {"7;soon;false;false;16.4", "1;now;false;false;16.4", false},
        {"x;old;false;false;16.4", "1;now;false;false;16.4", false},
        {"", "1;now;false;false;16.4", false},
    };
    auto &core = AirConfiguratorCoreModel::of(*visit->get<IConfiguratorCoreModel>());
    for (const auto &one : cases) {
        keep(one.before);
        model->init("16.4.13");
        EXPECT_EQ(kept(), one.after) << qPrintable(one.before);
        EXPECT_EQ(model->displayRatePopin(), one.isDue) << qPrintable(one.before);
    }
    keep("9;" + hoursAgo(71) + ";false;false;16.4");
    model->init("16.4.13");
    EXPECT_FALSE(model->displayRatePopin()) << "an hour short of three days";

    // Where the version is not read, the start counts too, for none in particular.
    core.versioningEnabled = false;
    core.versioning.clear();
    visit->send<AirApplicationEvent>(AirApplicationEvent::LOAD_VERSIONING);
    // The line kept before was for 16.4, so the count begins again, with "1" in place of the
    // version.
    EXPECT_EQ(kept(), "1;now;false;false;1");
    visit->rest(2000);
}

TEST_F(Rating, TheRecapAsksAndTheAnswerIsKept) {
    // Written before the start, which counts as the third and makes the question due.
    keep("2;old;false;false;16.4");
    start(Step::B2C_HOME);
    ASSERT_TRUE(visit->openModel("MIREN"));
    EXPECT_FALSE(visit->find<AirPopinRateView>());
    Statistics statistics;
    // Goes by way of the options so that the recap is entered afresh each time, which is when it
    // may ask.
    const auto recapAsks = [&] {
        EXPECT_TRUE(visit->goTo(Step::B2C_OPTIONS) && visit->goTo(Step::RECAP));
        visit->rest(600);
        return bool(visit->find<AirPopinRateView>());
    };
    const auto dueAgain = [&] {
        keep("2;old;false;false;16.4");
        visit->get<RatingModel>()->init("16.4.13");
    };

    ASSERT_TRUE(recapAsks() && visit->press("Plus tard"));
    // Putting it off sets the count to 0 and keeps the time, so three more starts are needed.
    EXPECT_EQ(kept(), "0;old;false;false;16.4");
    EXPECT_FALSE(recapAsks());

    dueAgain();
    ASSERT_TRUE(recapAsks() && visit->press("Non, merci"));
    // Declining keeps the count and sets the first flag, which rules out asking again for this
    // version.
    EXPECT_EQ(kept(), "3;old;true;false;16.4");
    EXPECT_EQ(system.opened, QStringList());

    dueAgain();
    // An address that no program can open. The true one is kept to be put back afterwards.
    const QString page = std::exchange(visit->get<RatingModel>()->rateAppURL, "unknown:page");
    ASSERT_TRUE(recapAsks());
    visit->tap(visit->find<Bitmap>(visit->find<AirPopinRateView>()));
    EXPECT_EQ(kept(), "0;old;false;false;16.4") << "nothing has opened: it asks again another day";
    EXPECT_TRUE(visit->reads("Aucun programme") && visit->press("Fermer"));
    visit->get<RatingModel>()->rateAppURL = page;

    dueAgain();
    ASSERT_TRUE(recapAsks());
    visit->tap(visit->find<Bitmap>(visit->find<AirPopinRateView>()));
    visit->rest(600);
    EXPECT_EQ(kept(), "3;old;false;true;16.4");
    EXPECT_EQ(system.opened, QStringList{visit->server.address() + "/leads/rate"});
    EXPECT_FALSE(visit->find<AirPopinRateView>());

    // The attempt that opened nothing is reported as put off too, hence "Later" twice.
    EXPECT_EQ(statistics.events().filter("Rating/").join(' '),
              "Rating/Later/ Rating/Later/ Rating/Never/ Rating/Now/");
    // One page for each of the four times the pop-in was shown.
    EXPECT_EQ(statistics.pages.count("/nexil/fr_FR/rating"), 4);
}
