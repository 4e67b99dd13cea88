/*
 * Gathers colours from the demo's catalogue and the packaged style sheets by pattern and checks
 * that the text colours derived from them differ enough from their ground. The files are read from
 * the source tree, so a new model or style is checked without a change here.
 */
#include <QFile>
#include <QRegularExpression>

#include <gtest/gtest.h>

#include "configurator/air/core/model/Contrast.h"

using namespace air;

namespace {

// A file that does not open fails the test but still returns empty bytes, so the caller goes on
// with no colours.
QByteArray read(const QString &file) {
    QFile source(QStringLiteral(SOURCE_DIR "/") + file);
    EXPECT_TRUE(source.open(QIODevice::ReadOnly)) << file.toStdString();
    return source.readAll();
}

QSet<QRgb> colorsIn(const QString &file, const QString &pattern) {
    QSet<QRgb> colors;
    // The first group of the pattern has to be the six digits, read as hexadecimal. The set drops
    // colours that occur twice.
    for (const auto &match : QRegularExpression(pattern).globalMatch(QString::fromUtf8(read(file))))
        colors << match.captured(1).toUInt(nullptr, 16);
    return colors;
}

// The colour before any model, those of the range, and light ones, as another maker may send them.
QSet<QRgb> modelColors() {
    return colorsIn("demo/catalogue/models.json", "\"accent\": \"(\\w{6})\"")
           << AirColorConst::YELLOW << 0xCCCCCC << 0xFFF200 << 0xFEFEFE;
}

} // namespace

TEST(Contrast, EveryTextReadsInTheColoursOfEveryModel) {
    // The colours added by hand are four, so this fails when the catalogue gave none.
    ASSERT_GT(modelColors().size(), 5);
    constexpr QRgb PANEL = AirColorConst::GREY_ULTRA_LIGHT, WHITE = AirColorConst::WHITE,
                   BLACK = AirColorConst::BLACK;
    for (const QRgb model : modelColors()) {
        // The model's colour is the text in the first three rows and the ground in the last, where
        // white is what gets adjusted.
        const struct {
            const char *what;
            QRgb text, ground;
        } rows[]{
            {"a price on white", Contrast::ofText(model), WHITE},
            {"a title on a panel", Contrast::ofText(model), PANEL},
            {"the garage in the header", Contrast::readable(model, BLACK), BLACK},
            {"the label of a button", Contrast::readable(WHITE, model), model},
        };
        for (const auto &row : rows)
            EXPECT_GE(Contrast::between(row.text, row.ground), Contrast::LEAST)
                << row.what << ", " << std::hex << model;
    }
    for (const QRgb grey : {AirColorConst::GREY_MEDIUM, AirColorConst::GREY_DARK})
        EXPECT_GE(Contrast::between(Contrast::ofText(grey), PANEL), Contrast::LEAST);
    EXPECT_EQ(Contrast::ofText(WHITE), WHITE) << "it is meant for a dark ground";
}

TEST(Contrast, TheStyleSheetsColoursReadOnPanelsToo) {
    // The space or semicolon before the word keeps background-color and its like out. A colour
    // that comes back unchanged needed no darkening.
    for (const char *sheet : {"packaged/css/nexil-core.css", "packaged/css/nexil-b2c.css"})
        for (const QRgb color : colorsIn(sheet, "[ ;]color: #(\\w{6})"))
            EXPECT_EQ(Contrast::ofText(color), color) << sheet << ", " << std::hex << color;
}
