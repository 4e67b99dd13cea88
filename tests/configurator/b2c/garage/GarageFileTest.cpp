/*
 * Checks the garage's file through GarageService alone, without a visit. The fixture points the
 * storage folder to a temporary one, so store() and file() see the very file that the service
 * reads and writes. The tests cover an exact round trip, odd characters, damaged text, a full
 * disk, the file's name and the addresses of pictures.
 */
#include <csignal>
#include <sys/resource.h>

#include <QTemporaryDir>

#include "configurator/b2c/garage/GarageService.h"
#include "platform/device/Files.h"

using namespace b2c;
using State = GarageService::State;

namespace {

// Holds what is easily changed on the way: escaped and plain signs, an empty element, one with
// only spaces, a time zone with a half hour, and a percent-encoded pound sign inside the
// financing.
const QString stored = uR"(<garage>
  <configs>
    <config>
      <name>Léa &amp; &lt;Tom&gt; "1"</name>
      <modelName>Miren</modelName>
      <equipName/>
      <motorName>  </motorName>
      <imageUrl>http://pictures/car?a=1&amp;width=2</imageUrl>
      <date>Sat Mar 5 09:07:02 GMT-0330 2016</date>
      <uri>http://links/1</uri>
      <vcdLine>A/B</vcdLine>
      <autosave>true</autosave>
      <choices>MIREN A B</choices>
      <financing>Currency=%C2%A3&amp;Deposit=2000</financing>
    </config>
  </configs>
</garage>)"_s;

struct GarageFile : public testing::Test {
    GarageFile() { Files::setFolder(Files::Folder::Storage, folder.path()); }
    // The time zone belongs to the process, so it is put back for the tests that follow.
    ~GarageFile() override {
        qunsetenv("TZ");
        tzset();
    }
    void store(const QString &text) {
        Files::write(Files::Folder::Storage, "user-garage.xml", text.toUtf8());
    }
    QString file() { return QString::fromUtf8(Files::read(Files::Folder::Storage, "user-garage.xml")); }

    QTemporaryDir folder;
    const GarageService service;
};

} // namespace

TEST_F(GarageFile, is_written_back_exactly_as_it_was_read) {
    // In this notation the offset counts westwards, so NST3:30 is GMT-0330, and 09:07:02 in the
    // file is 12:37:02 in UTC. The zone must match the file's, as the date is written again in
    // local time.
    qputenv("TZ", "NST3:30");
    tzset();
    store(stored);
    const auto content = service.getConfigs();
    ASSERT_EQ(content.configs.size(), 1);
    EXPECT_EQ(content.configs[0].name, u"Léa & <Tom> \"1\""_s);
    EXPECT_EQ(content.configs[0].financing["Currency"], u"£"_s);
    EXPECT_EQ(content.configs[0].date, QDateTime({2016, 3, 5}, {12, 37, 2}, Qt::UTC));

    // Empties the file first, so the comparison below can't succeed on text that was simply left
    // there.
    ASSERT_TRUE(service.saveConfigs({}));
    EXPECT_EQ(file(), "<garage>\n  <configs/>\n</garage>");
    ASSERT_TRUE(service.saveConfigs(content.configs));
    EXPECT_EQ(file(), stored);
}

TEST_F(GarageFile, is_not_spoilt_by_what_is_typed) {
    // XML 1.0 allows neither U+0001 nor U+FFFF, so these two are dropped. The car, a surrogate
    // pair, has to survive, and so do %1 and ]]>, which could upset a template or a CDATA section.
    ASSERT_TRUE(
        service.saveConfigs({{.name = u"a\x01%1 %2]]>🚗\uFFFF"_s, .date = QDateTime::currentDateTime()}}));
    const auto content = service.getConfigs();
    EXPECT_EQ(content.state, State::Whole);
    EXPECT_EQ(content.configs.value(0).name, u"a%1 %2]]>🚗"_s);
}

TEST_F(GarageFile, gives_what_is_left_of_it) {
    const QString car = "<config><name>A</name></config>";
    // An empty file counts as whole. After a cut the cars before it remain, and after a broken
    // entry in the middle the car behind it is found too.
    const struct {
        QString text;
        int cars;
        bool isWhole;
    } cases[]{{"", 0, true},
              {"<garage><configs>" + car + "</configs></garage>", 1, true},
              {"<garage><configs>" + car + car + "<config><na", 2, false},
              {"<garage><configs>" + car + "<config><&></config>" + car + "</configs></garage>", 2, false},
              {"noise", 0, false}};
    for (const auto &[text, cars, isWhole] : cases) {
        store(text);
        EXPECT_EQ(service.getConfigs().configs.size(), cars) << qPrintable(text);
        EXPECT_EQ(service.getConfigs().state, isWhole ? State::Whole : State::Damaged) << qPrintable(text);
    }
}

TEST_F(GarageFile, stays_as_it_was_when_the_disk_fills_up_in_mid_write) {
    store(stored);
    const auto cars = service.getConfigs().configs;
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    // No file may grow past 100 bytes, which is less than the stored garage, so the write fails
    // halfway as on a full disk.
    const rlimit full{100, usual.rlim_max};
    // By default this signal ends the process; ignored, it leaves the write to return an error.
    std::signal(SIGXFSZ, SIG_IGN);
    for (const State found : {State::Whole, State::Damaged}) {
        setrlimit(RLIMIT_FSIZE, &full);
        const bool isSaved = service.saveConfigs(cars + cars, found);
        // Lifted before the checks, so that nothing else is written under the limit.
        setrlimit(RLIMIT_FSIZE, &usual);
        EXPECT_FALSE(isSaved);
        EXPECT_EQ(file(), stored);
        // Neither a half-written file nor a copy of a damaged one may stay behind.
        EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files).size(), 1);
    }
}

TEST_F(GarageFile, of_a_developers_server_stays_in_the_folder) {
    ASSERT_TRUE(GarageService("https://dev:8080/../../x").saveConfigs({}));
    // The scheme goes, and colon and slashes become underscores, so the dots can't lead out of the
    // folder.
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files), QStringList{"user-garagedev_8080_.._.._x.xml"});
}

TEST_F(GarageFile, has_its_pictures_taken_at_todays_size) {
    // Width, height and the two bookmark values are replaced where they stand, even a value with a
    // question mark in it; a=b stays. An address without these parameters comes back unchanged.
    EXPECT_EQ(GarageService::getGoodUrl("p?&width=1&a=b&height=2&bookmarkSet=S&bookmark=B?x", {30, 20}),
              "p?&width=30&a=b&height=20&bookmarkSet=TOURNETTE&bookmark=Ext_17");
    EXPECT_EQ(GarageService::getGoodUrl("plain.png", {30, 20}), "plain.png");
}
