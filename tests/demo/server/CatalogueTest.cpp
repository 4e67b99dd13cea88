/*
 * Copies the demo's catalogue to a temporary folder, spoils one kind of field in one file, and
 * expects the Catalogue constructor to throw. The message must begin with the file's name and tell
 * which key wants another value.
 */
#include <gtest/gtest.h>

#include <QDir>
#include <QRegularExpression>
#include <QTemporaryDir>

#include "demo/server/Catalogue.h"

TEST(Catalogue, AWrongValueIsRefusedWithItsPlace) {
    // The values are still valid JSON: a wrong type, an unknown word or a fraction where none is
    // allowed. So the refusal comes from the check of the field and not from the parser.
    const struct {
        QString file, key, value;
    } cases[] = {{"options.json", "price", "\"150\""},   {"models.json", "shape", "\"Hatchbak\""},
                 {"styling.json", "finish", "\"Matt\""}, {"styling.json", "body", "\"red\""},
                 {"motors.json", "power", "90.5"},       {"maker.json", "miles", "1"}};
    const QDir source(SOURCE_DIR "/demo/catalogue");
    for (const auto &c : cases) {
        // A new folder for each case, so that exactly one file is wrong at a time.
        const QTemporaryDir folder;
        for (const QString &name : source.entryList({"*.json"})) {
            QFile from(source.filePath(name)), to(folder.filePath(name));
            ASSERT_TRUE(from.open(QIODevice::ReadOnly) && to.open(QIODevice::WriteOnly));
            QString text = QString::fromUtf8(from.readAll());
            const QString field = '"' + c.key + "\":";
            // Replaces the value after each occurrence of the key, up to the next comma or brace.
            if (name == c.file) text.replace(QRegularExpression(field + "[^,}]+"), field + c.value);
            to.write(text.toUtf8());
        }
        try {
            const demo::Catalogue catalogue(folder.path());
            // Reached only if the constructor didn't throw.
            ADD_FAILURE() << c.key.toStdString() << " was taken";
        } catch (const platform::Error &error) {
            EXPECT_TRUE(error.message().startsWith(c.file) && error.message().contains(c.key + ": wants"))
                << error.message().toStdString();
        }
    }
}
