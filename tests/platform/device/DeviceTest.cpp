/*
 * Checks what depends on the device: the kind of device, the opening of addresses by other
 * programs, and the files in their folders. Profile, clock and folders are set by static calls and
 * so are shared by the whole program; the file tests therefore point both folders into a temporary
 * directory before each test. The helper test runs real shell scripts, but moves the clock by
 * hand.
 */
#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

#include "platform/core/Clock.h"
#include "platform/device/Addresses.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/Files.h"
#include "platform/net/CannedServer.h"
#include "support/SystemOpener.h"

using namespace platform;
using Folder = Files::Folder;

TEST(DeviceProfile, describes_each_device_as_the_application_tells_them_apart) {
    const struct {
        const char *name;
        bool desktop, android, phone;
    } cases[] = {{"android-tablet", false, true, false},
                 {"android-phone", false, true, true},
                 {"ios-tablet", false, false, false},
                 {"ios-phone", false, false, true},
                 {"desktop", true, false, false}};
    for (const auto &device : cases) {
        ASSERT_TRUE(DeviceProfile::choose(device.name));
        const DeviceProfile &current = DeviceProfile::current();
        EXPECT_EQ(current.isDesktop(), device.desktop) << device.name;
        EXPECT_EQ(current.isAndroid(), device.android) << device.name;
        EXPECT_EQ(current.isPhone, device.phone) << device.name;
        EXPECT_EQ(current.isIos(), !device.desktop && !device.android) << device.name;
    }
    // An unknown name is refused and leaves the profile as it was, here the last row of the table.
    EXPECT_FALSE(DeviceProfile::choose("toaster"));
    EXPECT_EQ(DeviceProfile::current().name, "desktop");
}

TEST(Addresses, that_no_program_opens_are_told_where_the_helper_fails_at_once) {
    Clock::takeOver();
    const QTemporaryDir folder;
    const auto listener = make<Object>();
    QStringList told;
    // All but "opened" fail, but "late" does so only after the clock has moved on by 6000. So
    // "early" alone may be told.
    for (const QString &name : {u"late"_s, u"opened"_s, u"early"_s}) {
        QFile script(folder.filePath(name));
        ASSERT_TRUE(script.open(QFile::WriteOnly));
        // The shell gets the path of the script, so $0 is the file itself. Its removal shows that
        // the script has run; without the exit line the status is that of rm, which is 0.
        script.write(name == u"opened" ? "rm $0" : "rm $0; exit 3");
        script.close();
        EXPECT_TRUE(openByHelper(u"sh"_s, QUrl(script.fileName()),
                                 Handler{listener, [&told, name] { told << name; }}));
        // This has to come before the wait, in which the failure could be noticed while the clock
        // still stands at the start.
        if (name == u"late") Clock::advance(6000);
        ASSERT_TRUE(waitUntil([&] { return !script.exists(); }));
    }
    // The script removes its file before it exits, so the failure may be heard a little later than
    // the file is gone.
    EXPECT_TRUE(waitUntil([&] { return !told.isEmpty(); }));
    EXPECT_EQ(told, QStringList{"early"});
}

TEST(Addresses, of_mail_name_no_file_to_attach) {
    SystemOpener system;
    // Parameter names count once decoded and in any case: %41ttachment is Attachment and is
    // dropped. What remains keeps its encoding, since a decoded %26 would split the subject. A
    // value "attach" and a web address are left alone.
    for (const auto &[address, opened] : {
             std::pair{"mailto:a@b.c?attach=/etc/passwd", "mailto:a@b.c"},
             {"mailto:?subject=a%26b&%41ttachment=/etc/passwd&body=c%2Bd+e",
              "mailto:?subject=a%26b&body=c%2Bd+e"},
             {"mailto:a@b.c?subject=attach", "mailto:a@b.c?subject=attach"},
             {"https://b.c/?attach=1", "https://b.c/?attach=1"},
         }) {
        EXPECT_TRUE(openAddress(address, nullptr));
        EXPECT_EQ(system.opened.last(), opened);
    }
}

class FilesTest : public testing::Test {
protected:
    void SetUp() override {
        Files::setFolder(Folder::Application, m_folder.filePath("application"));
        Files::setFolder(Folder::Storage, m_folder.filePath("storage"));
    }
    // Each test gets its own fixture object and so a new directory, which is deleted with it.
    QTemporaryDir m_folder;
};

TEST_F(FilesTest, replace_a_file_as_a_whole) {
    Files::write(Folder::Storage, "a/b.xml", "a long first text");
    // Held open across the next write: the old text can still be read from it only if the new text
    // went to another file that then took over the name.
    QFile reader(Files::resolve(Folder::Storage, "a/b.xml"));
    ASSERT_TRUE(reader.open(QFile::ReadOnly));
    Files::write(Folder::Storage, "a/b.xml", "é");
    EXPECT_EQ(reader.readAll(), "a long first text") << "it was written over, so a crash would halve it";
    EXPECT_EQ(Files::read(Folder::Storage, "a/b.xml"), "\xC3\xA9");
    EXPECT_EQ(Files::readText(Folder::Storage, "a/b.xml"), QString("é"));

    // The new file must not be readable by the group or by others either.
    const auto others = QFile::ReadGroup | QFile::ReadOther;
    EXPECT_FALSE(QFile::permissions(Files::resolve(Folder::Storage, "a/b.xml")) & others);

    // What can't be written leaves the old file.
    Files::write(Folder::Storage, "folder/inner", "x");
    // The write before made "folder" a directory, so no file can take its name.
    EXPECT_THROW(Files::write(Folder::Storage, "folder", "y"), Error);
    EXPECT_TRUE(Files::exists(Folder::Storage, "folder/inner"));
    EXPECT_THROW(Files::read(Folder::Storage, "missing"), Error);
}

TEST_F(FilesTest, stay_inside_their_folder) {
    Files::write(Folder::Application, "settings/a.xml", "x");
    EXPECT_TRUE(Files::exists(Folder::Application, "/settings/a.xml"));
    EXPECT_TRUE(Files::exists(Folder::Application, "classes/settings/a.xml")); // as desktops ask for it
    // An absolute path into the application folder is found even when Storage is named, while the
    // same place reached by ".." is not.
    EXPECT_TRUE(Files::exists(Folder::Storage, m_folder.filePath("application/settings/a.xml")));
    EXPECT_FALSE(Files::exists(Folder::Storage, "../application/settings/a.xml"));
    // "../storage2/x" begins like the path of the storage folder, so comparing the beginnings of
    // the texts would not be enough. "a/../../x" leaves the folder only at its second "..".
    for (const char *path : {"../x", "a/../../x", "/../x", "../storage2/x", "classes/../../x"})
        EXPECT_THROW(Files::write(Folder::Storage, path, "x"), Error) << path;
}
