/*
 * Launches the app with a settings form on its first screen, chooses a country, and launches again
 * to see that the choice was kept. The fixture builds a temporary application folder out of links
 * to the usual files plus one rewritten settings file, and points the app to it for the length of
 * a test. Both launches share one storage folder, which is how the second knows of the first.
 */
#include <QDir>
#include <QRegularExpression>

#include "configurator/b2c/firstrun/InitSettingsFormView.h"
#include "platform/device/Files.h"
#include "tour/Tour.h"

namespace {

// The packaged files, with the form that their settings keep as a comment.
class FirstRun : public testing::Test {
protected:
    void SetUp() override {
        for (const QString folder : {"", "/settings-core", "/settings-core/xml"}) {
            QDir().mkpath(m_packaged.path() + folder);
            // Links every entry except the folders on the way to the settings file and the file
            // itself. Those must be real, or the write below would go through a link into the
            // usual files.
            for (const QFileInfo &entry :
                 QDir(m_usual + folder).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot))
                if (!QStringList{"settings-core", "xml", "initsettings.xml"}.contains(entry.fileName()))
                    QFile::link(entry.filePath(), m_packaged.path() + folder + '/' + entry.fileName());
        }
        const QString path = "settings-core/xml/initsettings.xml";
        // Read while the application folder is still the usual one; the new folder has no such
        // file until it is written.
        QString settings = Files::readText(Files::Folder::Application, path);
        // Keeps the form and drops the comment marks around it. The dot has to match line ends
        // too, as the form may span several lines.
        settings.replace(QRegularExpression(R"(<!--\s*(<form>.*</form>)\s*-->)",
                                            QRegularExpression::DotMatchesEverythingOption),
                         R"(\1)");
        Files::setFolder(Files::Folder::Application, m_packaged.path());
        Files::write(Files::Folder::Application, path, settings.toUtf8());
    }
    // The folder is set for the whole process, so it is put back for the tests that follow.
    void TearDown() override { Files::setFolder(Files::Folder::Application, m_usual); }

    Ref<Visit> launch() {
        VisitOptions options = tourOptions();
        // Belongs to the fixture and not to the visit, so what one launch stores is there for the
        // next.
        options.storage = m_storage.path();
        const auto visit = make<Visit>(options);
        visit->start();
        EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_INIT_SETTINGS));
        return visit;
    }

private:
    const QString m_usual = Files::folder(Files::Folder::Application);
    QTemporaryDir m_packaged, m_storage;
};

} // namespace

TEST_F(FirstRun, starts_with_what_was_chosen_and_remembers_it) {
    {
        // This visit lives only inside the block, so it is gone before the second launch opens the
        // same storage.
        const auto visit = launch();
        EXPECT_EQ(visit->find<InitSettingsFormView>()->data()->locale, "fr_FR");
        visit->tap(visit->find<AirComboBox>());
        visit->rest(500);
        visit->see("first-run");
        visit->tap(visit->findText("United Kingdom"));
        visit->rest(500);
        visit->tap(visit->findText("Start"));
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
        EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().locale, "en_UK");
        EXPECT_TRUE(visit->popIns.empty());
    }
    // The form is shown again, but now filled with the earlier choice instead of fr_FR.
    const auto again = launch();
    const auto choice = again->find<InitSettingsFormView>()->data();
    EXPECT_EQ(choice->locale, "en_UK");
    EXPECT_EQ(choice->platform, "prod");
    // This time the form is sent with the Return key instead of a tap on its button.
    again->screen.input->key(KeyboardEvent::KEY_DOWN, Qt::Key_Return, {}, {});
    EXPECT_TRUE(again->shows(AirModuleOrigin::B2C_HOME));
}
