/*
 * Checks how several starts on one folder agree on who is first, and how a later one hands over
 * its arguments. The first holds the folder for as long as it lives; handOver either delivers to
 * it or, if it is ending, waits and takes its place. Both sides live in one process here, so the
 * first must get its turn while handOver is still running.
 */
#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <QTimer>

#include "platform/device/SingleInstance.h"
#include "platform/net/CannedServer.h"

using namespace platform;

TEST(SingleInstance, ALaterStartHandsItsArgumentsToTheFirst) {
    const QTemporaryDir parent;
    const QString folder = parent.filePath(u"new"_s);
    {
        // The parent folder is a place of its own, although it contains the other one.
        SingleInstance first(folder), second(folder), other(parent.path());
        EXPECT_TRUE(first.isFirst() && other.isFirst());
        EXPECT_FALSE(second.isFirst());

        const auto listener = make<Object>();
        QStringList heard;
        first.invoked.add(Handler{listener, [&](const QStringList &arguments) { heard = arguments; }});
        const QStringList link{"corvane:?confuri=a b", "open"};
        EXPECT_TRUE(second.handOver(link));
        EXPECT_EQ(heard, link);
    }
    EXPECT_TRUE(SingleInstance(folder).isFirst());
}

TEST(SingleInstance, WhoIsEndingTakesNothingOver) {
    const QTemporaryDir folder;
    for (const bool staysAfterAll : {true, false}) {
        auto first = std::make_unique<SingleInstance>(folder.path());
        SingleInstance second(folder.path());
        int asked = 0, taken = 0, awaited = 0;
        const auto listener = make<Object>();
        first->invoked.add(Handler{listener, [&] { ++taken; }});
        first->awaited.add(Handler{listener, [&] { ++awaited; }});
        first->isEnding = [&] {
            // At the third question the two runs part: the first either stays and answers false,
            // or goes. It is destroyed from the event loop because doing it here would delete the
            // function that is running.
            if (++asked == 3 && !staysAfterAll) QTimer::singleShot(0, [&] { first = nullptr; });
            return asked < 3 || !staysAfterAll;
        };
        EXPECT_EQ(second.handOver({"x"}), staysAfterAll);
        EXPECT_EQ(second.isFirst(), !staysAfterAll);
        // The bool counts as 1 or 0: one delivery if the first stays, none if it goes.
        EXPECT_EQ(taken, staysAfterAll);
        EXPECT_EQ(awaited, 1) << "however often it asks";
    }
}

TEST(SingleInstance, ALockThatNobodyHoldsStopsNobody) {
    const QTemporaryDir folder;
    // Process 1 exists on this machine too, so a number in the file is not enough to prove a
    // holder.
    for (const QByteArray left : {"", "1\ninit\nelsewhere\n"}) { // by a crash, on another machine too
        QFile lock(folder.filePath("running.lock"));
        ASSERT_TRUE(lock.open(QIODevice::WriteOnly) && lock.write(left) == left.size());
        lock.close();
        EXPECT_TRUE(SingleInstance(folder.path()).isFirst()) << left.constData();
    }
}
