#include <gtest/gtest.h>

#include <QDateTime>
#include <QDir>
#include <QTemporaryDir>

#include "configurator/air/visualization/AirCacheManager.h"
#include "platform/device/Files.h"

using namespace b2c;

namespace {

struct CacheTest : testing::Test {
    CacheTest() { Files::setFolder(Files::Folder::Cache, folder.path()); }

    QFileInfoList files() const {
        return QDir(folder.filePath("corvane-nexil-cache")).entryInfoList(QDir::Files);
    }
    QTemporaryDir folder;
};

} // namespace

TEST_F(CacheTest, StaysWithinItsLimitAndForgetsTheOldestFirst) {
    const auto cache = make<AirCacheManager>(1000);
    for (int i = 0; i < 10; ++i) cache->addBytesToCache(QString::number(i), QByteArray(100, 'x'));
    cache->addBytesToCache("3", QByteArray(100, 'y'));
    EXPECT_EQ(cache->size(), 1000) << "the old file of a key no longer counts";
    cache->addBytesToCache("new", "z");
    EXPECT_LT(cache->size(), 500);
    EXPECT_EQ(cache->getByteArrayFile("new"), "z");
    EXPECT_FALSE(cache->fileExist("0"));
    qint64 onDisk = 0;
    for (const QFileInfo &file : files()) onDisk += file.size();
    EXPECT_EQ(onDisk, cache->size());
}

TEST_F(CacheTest, ANoteStampedWithItsOwnKeyOutlastsThePictures) {
    const auto cache = make<AirCacheManager>(1000);
    cache->addBytesToCache("choice", "mine", "choice");
    for (int i = 0; i < 20; ++i) cache->addBytesToCache(QString::number(i), QByteArray(100, 'x'));
    EXPECT_EQ(cache->getByteArrayFile("choice"), "mine");
}

TEST_F(CacheTest, AStampedFileIsGoodForItsStampAlone) {
    const auto cache = make<AirCacheManager>();
    cache->addBytesToCache("car", "pixels", "db1");
    cache->addBytesToCache("text", "words");
    EXPECT_TRUE(cache->fileExist("car", "db1"));
    EXPECT_TRUE(cache->fileExist("text", "db2"));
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
    const QString name = files().first().fileName();
    const double day = 86'400'000, now = double(QDateTime::currentMSecsSinceEpoch());
    for (const auto &[age, isGood] : {std::pair(6.9, true), {7.01, false}}) {
        QFile::remove(folder.filePath("corvane-nexil-cache/" + name));
        Files::write(Files::Folder::Cache, "corvane-nexil-cache/" + name, "pixels");
        const QString entry = QString::number(now - age * day, 'f', 0);
        Files::write(Files::Folder::Cache, "com.corvane.configurator.Nexil.json",
                     QString("{\"%1\":{\"size\":6,\"written\":%2}}").arg(name, entry).toUtf8());
        EXPECT_EQ(make<AirCacheManager>()->fileExist("old"), isGood) << age;
    }
}
