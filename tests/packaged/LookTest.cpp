/*
 * Holds the packaged drawings, texts and style sheets against the names that the source code uses
 * and against one another. The files are read as plain text and searched with regular expressions,
 * while the drawings are also built through the symbol library and measured. The helpers at the
 * top feed the tests: one gathers the quoted words of the source tree, one turns a language file
 * into a map, one hands out the library with the package loaded. Words and package are loaded on
 * first use and then shared by the tests that follow.
 */
#include <gtest/gtest.h>

#include <QDirIterator>
#include <QFile>
#include <QFontMetricsF>
#include <QRegularExpression>
#include <QSet>

#include "platform/display/Fonts.h"
#include "platform/display/Symbol.h"
#include "platform/display/SymbolLibrary.h"

using namespace platform;

namespace {

// Ends in a slash because the callers append relative paths to it directly.
const QString packaged = QString(SOURCE_DIR "/packaged/");

// A file that can't be opened marks the test as failed but doesn't stop it. The caller then goes
// on with an empty text.
QString readFile(const QString &path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) ADD_FAILURE() << "can't read " << path.toStdString();
    return QString::fromUtf8(file.readAll());
}

// Gives the first captured group of each match, in the order of the text, so a pattern needs a
// group around the part that is wanted.
QStringList matches(const QString &text, const char *pattern) {
    QStringList found;
    for (auto all = QRegularExpression(QString::fromLatin1(pattern)).globalMatch(text); all.hasNext();)
        found << all.next().captured(1);
    return found;
}

// What the application's code names in quotes.
const QStringList &wordsInCode() {
    // The source tree is searched once, on the first call, and the set drops repeated words. The
    // order of the words is not fixed, so no test may depend on it.
    static const QStringList words = [] {
        QSet<QString> words;
        QDirIterator files(QString(SOURCE_DIR "/src"), {u"*.h"_s, u"*.cpp"_s}, QDir::Files,
                           QDirIterator::Subdirectories);
        while (files.hasNext())
            for (const QString &word : matches(readFile(files.next()), R"re("([\w.-]+)")re")) words << word;
        return words.values();
    }();
    return words;
}

// Maps each key to its text. The line is cut at the first equals sign, so "a=b=c" gives the key
// "a" and the text "b=c".
QMap<QString, QString> readTexts(const QString &locale) {
    QMap<QString, QString> texts;
    const QString name = u"i18n/com.corvane.varnel.components.component-drovix_%1.properties"_s;
    for (const QString &line : readFile(packaged + name.arg(locale)).split(u'\n')) {
        const auto end = line.indexOf(u'=');
        // Passes over lines without an equals sign and lines that begin with one, as neither has a
        // key.
        if (end <= 0) continue;
        // Must be asked before the insert, which replaces the earlier text of the same key without
        // a word.
        EXPECT_FALSE(texts.contains(line.left(end))) << "twice: " << line.toStdString();
        texts.insert(line.left(end), line.mid(end + 1));
    }
    return texts;
}

SymbolLibrary &symbols() {
    // A static initialiser runs once, so the package isn't added again when several tests ask for
    // the library.
    static const bool added = [] {
        SymbolLibrary::instance().addPackage(packaged + u"B2CMdpiAssets.json"_s);
        return true;
    }();
    Q_UNUSED(added)
    return SymbolLibrary::instance();
}

} // namespace

// Code centres and lines symbols up by their size, so nothing may stick out of the page of a drawing.
TEST(Look, SymbolsStayOnTheirPage) {
    for (const QString &name : symbols().names()) {
        SCOPED_TRACE(name.toStdString());
        const auto symbol = symbols().create(name).as<Symbol>();
        if (!symbol) continue; // a picture is as large as its page
        const QString drawing = readFile(packaged + u"symbols/%1.svg"_s.arg(name));
        const QString page = matches(drawing, R"re(viewBox="0 0 ([\d. ]+)")re").value(0);
        // A drawing that names no registration point has it in the top left corner.
        const QString origin = matches(drawing, R"re(registration="([\d.,]+)")re").value(0, "0,0");
        // The page as seen from the registration point, which is the zero of the symbol's own
        // coordinates. A page of 100 by 50 with the registration "10,20" reaches from -10 to 90
        // across and from -20 to 30 down.
        const QRectF area(-origin.section(u',', 0, 0).toDouble(), -origin.section(u',', 1).toDouble(),
                          page.section(u' ', 0, 0).toDouble(), page.section(u' ', 1).toDouble());
        const QRectF extent = symbol->getBounds();
        EXPECT_FALSE(extent.isEmpty());
        // The hundredth on each side forgives rounding in the measured bounds.
        EXPECT_TRUE(area.adjusted(-0.01, -0.01, 0.01, 0.01).contains(extent))
            << extent.x() << ' ' << extent.y() << ' ' << extent.width() << ' ' << extent.height();
    }
}

TEST(Look, SymbolsHaveTheirParts) {
    // Symbol names, each with the names of the children that must be found in it.
    const QMap<QString, QStringList> parts{
        {"LoopPreloaderDesign", {"background", "masker", "over"}},
        {"PriorityPreloaderDesign", {"background", "masker", "over"}},
        {"VendorListItemMC",
         {"avatar_mc", "arrow_mc", "trash_mc", "hSeparatorBottom_mc", "hSeparatorTop_mc", "background_mc",
          "vSeparator_mc"}},
        {"GridItemDesign",
         {"inactiveLayer", "labelDisplay", "background", "stateIcon", "navPicto", "imageHolder"}},
        {"ComboBoxDesign", {"label", "background", "chevron", "arrowIn", "arrowOut"}},
        {"ComboBoxItemDesign", {"label", "background"}},
        {"FAQDesign_Element", {"background"}},
        {"SliderElvoDesign",
         {"background", "progress", "containerTrackText", "track", "graduation", "graduationText"}},
        {"TooltipListBackground", {"body", "arrow"}},
        {"ToggleDesign", {"bg", "switcher"}},
    };
    for (auto symbol = parts.begin(); symbol != parts.end(); ++symbol) {
        const auto made = symbols().create(symbol.key()).as<Symbol>();
        for (const QString &part : symbol.value())
            EXPECT_TRUE(made->part<IDisplayObject>(part))
                << symbol.key().toStdString() << " has no " << part.toStdString();
    }
}

TEST(Look, EverySymbolThatTheCodeNamesIsDrawn) {
    // The filter accepts a match anywhere in a word, so the anchors matter: "ToggleDesign" is
    // picked by its end, and a word such as "FooterMenuX" by its beginning.
    const QRegularExpression symbol("Design$|BitmapData$|^FooterMenu[A-Z]|^TooltipListIcon|^helpArrow");
    for (const QString &word : wordsInCode().filter(symbol))
        EXPECT_TRUE(symbols().contains(word)) << word.toStdString();
}

// A language has all the French keys. A region or a phone has only what it says differently.
TEST(Look, LanguagesSayTheSame) {
    const auto french = readTexts("fr_FR");
    // Collects placeholders, bracketed words and the beginnings of tags. Sorting lets a
    // translation move them about but not lose or add one: "{0} of <b>{1}</b>" gives "</b", "<b",
    // "{0}", "{1}" in whatever order they stood.
    const auto places = [](const QString &text) {
        QStringList found = matches(text, R"((\{\d\}|\[\w+\]|</?\w+))");
        found.sort();
        return found;
    };
    const QStringList languages =
        u"cs_CZ da_DK de_DE en_UK es_ES fr_FR hr_HR hu_HU it_IT nl_NL pl_PL pt_PT ro_RO "
        "ru_RU sk_SK sl_SI sv_SE tr_TR"_s.split(u' ');
    const QStringList variants = u"de_AT de_CH fr_BE fr_CH fr_LU fr_MA fr_FR_phone"_s.split(u' ');
    // Catches a file whose locale is missing from both lists, which the loop below would never
    // open.
    EXPECT_EQ(QDir(packaged + "i18n").entryList(QDir::Files).size(), languages.size() + variants.size());
    for (const QString &locale : languages + variants) {
        SCOPED_TRACE(locale.toStdString());
        const auto texts = readTexts(locale);
        const bool isVariant = variants.contains(locale);
        // The first three letters lead a variant to its language: "de_AT" looks for "de_" and
        // finds "de_DE". A full language is given an empty map, so it has nothing to repeat.
        const auto general =
            isVariant ? readTexts(languages.filter(locale.left(3)).value(0)) : decltype(texts)();
        for (auto text = texts.begin(); text != texts.end(); ++text) {
            SCOPED_TRACE(text.key().toStdString());
            EXPECT_TRUE(french.contains(text.key()));
            EXPECT_FALSE(text->trimmed().isEmpty());
            EXPECT_EQ(places(*text), places(french.value(text.key())));
            // A variant must not repeat what its language already says. A key that the general map
            // lacks yields an empty text, which differs from the text at hand because that one
            // isn't blank.
            EXPECT_NE(*text, general.value(text.key()));
        }
        // Swiss German is judged by what the reader finally sees: its own text where there is one,
        // else the German one. A German text with an ß therefore needs a Swiss text beside it.
        for (auto text = general.begin(); locale == "de_CH" && text != general.end(); ++text)
            EXPECT_FALSE(texts.value(text.key(), *text).contains(u'ß')) << text.key().toStdString();
        QStringList lacking = french.keys();
        // For a variant this strikes out all the keys, since it may lack any of them.
        lacking.removeIf([&](const QString &key) { return isVariant || texts.contains(key); });
        EXPECT_TRUE(lacking.isEmpty()) << "lacks " << lacking.join(u' ').toStdString();
    }
}

TEST(Look, EveryTextThatTheCodeNamesIsWritten) {
    // The pattern takes words under "nexil." and under "drovix." plus a further name, but leaves
    // out those where that name begins with "core".
    const auto french = readTexts("fr_FR");
    // A word that ends with a point is the beginning of keys that the code completes.
    for (const QString &key :
         wordsInCode().filter(QRegularExpression("^(nexil|drovix\\.(?!core)\\w+)\\.\\S*[^.]$")))
        EXPECT_TRUE(french.contains(key)) << key.toStdString();
}

TEST(Look, StylesKeepToTheHouse) {
    const QString sheets =
        readFile(packaged + "css/nexil-core.css") + readFile(packaged + "css/nexil-b2c.css");
    // Takes lines that begin with a point. A rule spread over several lines fails below, because
    // the house pattern wants the closing brace on the same line.
    const QStringList rules = matches(sheets, R"(\n(\.[^\n]+))");
    // Without this the loop below would pass when no rules were found at all.
    EXPECT_GT(rules.size(), 100);
    const QRegularExpression house(
        uR"re(^\.\w+ \{ font-family: "CorvaneLife(Light)?"; font-size: (11|13|15|18|24|32)px;.* \}$)re"_s);
    for (const QString &rule : rules) EXPECT_TRUE(house.match(rule).hasMatch()) << rule.toStdString();
}

TEST(Look, TitlesOfSidePanelsStandOnOneLine) {
    constexpr double ROOM = 144; // the rows' width without a text's own edges
    const QStringList sizes =
        matches(readFile(packaged + "css/nexil-b2c.css"),
                R"(\.verticalListTitle \{ font-family: "CorvaneLifeLight"; font-size: (\d+))");
    // Stops the test here, because the next line takes the first size and needs the list to have
    // one.
    ASSERT_EQ(sizes.size(), 1);
    const QFontMetricsF type(Fonts::font(u"CorvaneLifeLight"_s, sizes.first().toDouble()));
    for (const QString &file : QDir(packaged + "i18n").entryList(QDir::Files)) {
        // Cuts the locale out of the file name: what follows "drovix_" up to the next point, so
        // "fr_FR_phone" stays whole.
        const auto texts = readTexts(file.section(u"drovix_"_s, 1).section(u'.', 0, 0));
        // Titles are measured with a two-digit number in place of "{0}". The replacing is done on
        // a copy, as it changes the string it is called on.
        for (auto text = texts.begin(); text != texts.end(); ++text)
            if (text.key() == u"nexil.b2c.timeline.title" ||
                text.key().startsWith(u"nexil.b2c.toolbox.title"))
                EXPECT_LE(type.horizontalAdvance(QString(*text).replace("{0}", "12")), ROOM)
                    << file.toStdString() << ": " << text->toStdString();
    }
}
