/*
 * Tests a file cache with limits on size and age, on real files in a temporary folder. The fixture
 * points the cache folder there before any manager is made, and files() reads the directory
 * itself, so that what lies on disk can be compared with what a manager reports. Some tests make a
 * second manager on the same folder to act as the next run, which knows only the stored index and
 * files.
 */
#include <gtest/gtest.h>

#include <csignal>
#include <sys/resource.h>

#include <QDateTime>
#include <QDir>
#include <QTemporaryDir>

#include "configurator/air/visualization/AirCacheManager.h"
#include "platform/device/Files.h"

using namespace b2c;

namespace {

struct CacheTest : testing::Test {
    // As a member, folder is ready before this body runs, though it is declared further down.
    CacheTest() { Files::setFolder(Files::Folder::Cache, folder.path()); }

    QFileInfoList files() const {
        return QDir(folder.filePath("corvane-nexil-cache")).entryInfoList(QDir::Files);
    }
    static Ref<AirCacheManager> limitedTo(qint64 bytes) {
        const auto cache = make<AirCacheManager>();
        cache->limitSizeAvailable = bytes;
        // With this set, limitSizeAvailable bounds the size of the cache; without it, the number
        // concerns the room left on the disk.
        cache->limitSizeDiskFixed = true;
        return cache;
    }
    QTemporaryDir folder;
};

} // namespace

TEST_F(CacheTest, StaysWithinItsLimitAndForgetsTheOldestFirst) {
    const auto cache = limitedTo(1000);
    for (int i = 0; i < 10; ++i) cache->addBytesToCache(QString::number(i), QByteArray(100, 'x'));
    // Ten files of 100 bytes fill the limit exactly. Writing "3" anew must leave 1000, not 1100.
    cache->addBytesToCache("3", QByteArray(100, 'y'));
    EXPECT_EQ(cache->size(), 1000) << "the old file of a key no longer counts";
    cache->addBytesToCache("new", "z");
    // The one byte of "new" would make 1001, and the clearing goes well below the limit instead of
    // dropping a single file.
    EXPECT_LT(cache->size(), 500);
    EXPECT_EQ(cache->getByteArrayFile("new"), "z");
    EXPECT_FALSE(cache->fileExist("0"));
    qint64 onDisk = 0;
    for (const QFileInfo &file : files()) onDisk += file.size();
    EXPECT_EQ(onDisk, cache->size());
}

TEST_F(CacheTest, ANoteStampedWithItsOwnKeyOutlastsThePictures) {
    const auto cache = limitedTo(1000);
    cache->addBytesToCache("choice", "mine", "choice");
    // 2000 bytes pass the limit of 1000, so older files have to go, yet the note, the oldest of
    // all, stays.
    for (int i = 0; i < 20; ++i) cache->addBytesToCache(QString::number(i), QByteArray(100, 'x'));
    EXPECT_EQ(cache->getByteArrayFile("choice"), "mine");
}

TEST_F(CacheTest, AStampedFileIsGoodForItsStampAlone) {
    const auto cache = make<AirCacheManager>();
    cache->addBytesToCache("car", "pixels", "db1");
    cache->addBytesToCache("text", "words");
    EXPECT_TRUE(cache->fileExist("car", "db1"));
    EXPECT_TRUE(cache->fileExist("text", "db2"));
    // Asking with another stamp removes the file, so the check with "db1" must come before this
    // one.
    EXPECT_FALSE(cache->fileExist("car", "db2"));
    EXPECT_FALSE(cache->fileExist("car", "db1")) << "it is gone";
}

TEST_F(CacheTest, TheNextRunFindsWhatWasWhole) {
    {
        const auto cache = make<AirCacheManager>();
        cache->addBytesToCache("whole", "pixels");
        cache->addBytesToCache("cut", "more pixels");
    }
    Files::write(Files::Folder::Cache, "corvane-nexil-cache/late", "not in the index");
    // "more pixels" is the one file with 11 bytes. Cut to 4, it no longer has the size noted in
    // the index, and the next manager drops it along with the unlisted file, which leaves the 6
    // bytes of "pixels".
    for (const QFileInfo &file : files())
        if (file.size() == 11) QFile::resize(file.filePath(), 4);
    const auto cache = make<AirCacheManager>();
    EXPECT_EQ(cache->getByteArrayFile("whole"), "pixels");
    EXPECT_TRUE(cache->fileExist("whole"));
    EXPECT_FALSE(cache->fileExist("cut"));
    EXPECT_EQ(files().size(), 1);
    EXPECT_EQ(cache->size(), 6);
}

TEST_F(CacheTest, AWeekIsTheLongestWithoutAStamp) {
    make<AirCacheManager>()->addBytesToCache("old", "pixels");
    // Taken from the folder, so the test need not know how a key becomes a file name.
    const QString name = files().first().fileName();
    const double day = 86'400'000, now = double(QDateTime::currentMSecsSinceEpoch());
    for (const auto &[age, isGood] : {std::pair(6.9, true), {7.01, false}}) {
        QFile::remove(folder.filePath("corvane-nexil-cache/" + name));
        Files::write(Files::Folder::Cache, "corvane-nexil-cache/" + name, "pixels");
        // Written out in full, as the default format would round to six digits, far too coarse for
        // milliseconds.
        const QString entry = QString::number(now - age * day, 'f', 0);
        Files::write(Files::Folder::Cache, "com.corvane.configurator.Nexil.json",
                     QString("{\"%1\":{\"size\":6,\"written\":%2}}").arg(name, entry).toUtf8());
        EXPECT_EQ(make<AirCacheManager>()->fileExist("old"), isGood) << age;
    }
}

TEST_F(CacheTest, WithoutAFixedSizeItGivesFilesUpWhenTheDiskRunsFull) {
    const auto cache = make<AirCacheManager>();
    cache->limitSizeAvailable = 1;
    cache->addBytesToCache("car", "pixels");
    EXPECT_TRUE(cache->fileExist("car")) << "the limit is not that of its size";
    // No disk has this much room, so the next look at the cache gives the file up.
    cache->limitSizeAvailable = std::numeric_limits<qint64>::max();
    EXPECT_FALSE(cache->fileExist("car"));
    EXPECT_TRUE(files().isEmpty());
}

TEST_F(CacheTest, WhatAFullDiskCutsShortIsNotKept) {
    const auto cache = make<AirCacheManager>();
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Going over the file size limit raises this signal, which would end the process; ignored, it
    // lets the write fail instead. Just the soft limit is lowered, so it can be raised again
    // afterwards.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    const rlimit full{100, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    // The small file may fail only when a buffer is written out, the large one already on the way.
    for (const int size : {200, 200'000})
        cache->addBytesToCache(QString::number(size), QByteArray(size, 'x'));
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    EXPECT_EQ(files().size(), 0);
    EXPECT_EQ(cache->size(), 0);
}

TEST_F(CacheTest, TextsAreKeptUntilAFlushLeavesNothing) {
    const auto cache = make<AirCacheManager>();
    cache->addStringToCache("word", u"Größe"_s);
    cache->addStringToCache("silence", {});
    EXPECT_EQ(cache->getTextFile("word"), u"Größe"_s);
    // An empty text comes back empty but not null, since null stands for a key that is not there.
    EXPECT_FALSE(cache->getTextFile("silence").isNull());
    // The flush has to clear the folder itself, not just the files its index lists.
    Files::write(Files::Folder::Cache, "corvane-nexil-cache/stray", "not in the index");
    cache->flushCacheDirectory();
    EXPECT_TRUE(cache->getTextFile("word").isNull());
    EXPECT_TRUE(files().isEmpty());
    EXPECT_EQ(cache->size(), 0);
}
