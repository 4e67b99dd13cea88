/*
 * Follows a visitor through the footer's web pages and sharing choices up to the question for a
 * rating, and in a second test opens the hidden information and, on Android, the question before
 * quitting. The first test leans on a rating record written before the start, and closes each
 * pop-in before it opens the next. Most steps press a label and wait for the page or words that
 * must follow.
 */
#include <QDateTime>

#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2c/rating/RatingDatasService.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/device/PhotoAlbum.h"
#include "tour/Tour.h"
#include "visit/PageVisit.h"

using Texts = PopinsBundleModel;

TEST(Tour, a_test_drive_the_shares_and_the_request_for_a_rating) {
    const auto visit = make<PageVisit>(tourOptions());
    const qint64 lastMonth = QDateTime::currentDateTime().addMonths(-1).toMSecsSinceEpoch();
    // Stored before start(), so the visit finds it from its first moment. The date put in for %1
    // lies one month back.
    RatingDatasService::save(u"5;%1;false;false;16.4"_s.arg(lastMonth));
    visit->start();
    ASSERT_TRUE(visit->openModel("PETREL"));
    ASSERT_TRUE(visit->waitFor([&] { return visit->entry(AirModuleOrigin::RECAP)->entry().enabled; }));
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::VISUALIZATION));
    // The result is left unchecked: if the pictures don't come in time, the test goes on and the
    // later steps decide.
    visit->waitFor([&] {
        return AirConfiguratorCoreModel::of(visit->core()).externalVisualizationImageLoaded;
    }); // a page's picture would queue behind them
    visit->rest(1500);
    const QString share = text("nexil.footer.share.config");

    ASSERT_TRUE(visit->press(text("nexil.footer.try.ask")));
    ASSERT_TRUE(visit->showsPage("/leads/try"));
    // The chain stops at the first field that can't be filled, and isDrawn() comes last so that
    // the picture shows the page with both entries.
    ASSERT_TRUE(visit->fill("name", "Ada Martin") && visit->fill("email", "ada@example.org") &&
                visit->isDrawn());
    visit->see("lead-test-drive");
    visit->click("button");
    ASSERT_TRUE(visit->showsPage("/leads/thanks"));
    visit->see("lead-thanks");
    ASSERT_TRUE(visit->press(text(Texts::CLOSE)) && visit->press(share));
    visit->see("share-list");
    // The sharing page has another path on a phone than on larger screens, so the expected one is
    // chosen by device.
    ASSERT_TRUE(visit->press(text("nexil.b2c.footer.share.facebook")) &&
                visit->showsPage(DeviceProfile::current().isPhone ? "/social/sharer.php"
                                                                  : "/social/sharer/sharer.php"));
    visit->see("share-page");
    ASSERT_TRUE(visit->press(text(Texts::CLOSE)) && visit->press(share) &&
                visit->press(text("nexil.b2c.footer.share.save")));
    ASSERT_TRUE(visit->reads(text(Texts::CLOSE))); // a phone's photo comes from the server
    visit->rest(600);
    visit->see("share-photo");
    const auto photos = QDir(PhotoAlbum::folder()).entryInfoList(QDir::Files);
    // Exactly one file must be there, and it has to be asserted before first() is called on the
    // list below.
    ASSERT_EQ(photos.size(), 1);
    visit->keep(QImage(photos.first().filePath()), "share-photo-in-the-album");
    ASSERT_TRUE(visit->press(text(Texts::CLOSE)) && visit->press(share) &&
                visit->press(text("nexil.b2c.footer.share.network")));
    ASSERT_TRUE(visit->press(text(Texts::CONFIRM)));
    visit->see("share-dealer");
    ASSERT_TRUE(visit->press(text(Texts::CANCEL)));

    // Reaching the recap is what brings up the question for a rating, which is why the test leaves
    // this step for the end.
    ASSERT_TRUE(visit->tapStep(AirModuleOrigin::RECAP) && visit->reads(text(Texts::RATE_POPIN_TITLE)));
    visit->rest(1500);
    visit->see("rating");
    EXPECT_TRUE(visit->press(text(Texts::RATE_POPIN_BUTTON_REMIND)));
}

TEST(Tour, the_hidden_information_and_the_back_key) {
    const auto visit = make<Visit>(tourOptions());
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    // Checked after the home step has come, so the start itself is still tested on iOS before the
    // rest is skipped.
    if (DeviceProfile::current().isIos()) GTEST_SKIP() << "has neither";
    // The point lies 20 to the right of and below the button's own corner, and is turned into
    // screen coordinates for the double tap.
    visit->screen.twice(visit->find<AirHelpButtonView>()->localToGlobal({20, 20}));
    visit->rest(600);
    visit->tap(visit->find<B2CHomeView>()->appInfoButton());
    visit->rest(600);
    visit->see("information");
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    ASSERT_TRUE(visit->findText(settings.locale) && visit->findText(settings.version));
    ASSERT_TRUE(visit->press(text(Texts::CLOSE)));

    // Other systems end here as passed, not as skipped, since the information has been tested by
    // then.
    if (!DeviceProfile::current().isAndroid()) return;
    // Sent as a raw key press, with no button on the screen involved.
    visit->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Back, {}, {});
    ASSERT_TRUE(visit->reads(text(Texts::QUITAPP_POPIN_TITLE)));
    visit->rest(500);
    visit->see("quit");
}
