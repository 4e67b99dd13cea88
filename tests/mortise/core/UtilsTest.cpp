/*
 * Checks the small helpers for texts, forms, addresses, numbers, lists, files and printing against
 * tables of inputs and results. Most are static functions without state between calls, so the
 * cases can stand in any order. The file helper is the exception: its test points the shared
 * storage folder to a temporary one, and each step builds on what the step before left in the
 * file.
 */
#include <gtest/gtest.h>

#include <QTemporaryDir>

#include "mortise/air/AirFileUtil.h"
#include "mortise/core/utils/ArrayUtil.h"
#include "mortise/core/utils/DateUtil.h"
#include "mortise/core/utils/FormUtil.h"
#include "mortise/core/utils/FunctionUtil.h"
#include "mortise/core/utils/MathUtil.h"
#include "mortise/core/utils/PrintUtil.h"
#include "mortise/core/utils/StringUtil.h"
#include "mortise/core/utils/SystemUtil.h"
#include "mortise/core/utils/URLUtil.h"
#include "platform/device/Files.h"

using namespace mortise;

TEST(StringUtil, changes_texts) {
    // truncate() counts the three dots in its limit and cuts at a space, so a single long word
    // leaves only the dots; a limit of 2, too small for them, leaves the text whole. additionIPs()
    // combines address and mask bit by bit: 77 and 224 share only the bit 64.
    const std::pair<QString, QString> cases[] = {
        {StringUtil::truncate("Hello world", 9), "Hello..."},
        {StringUtil::truncate("Extraordinary", 9), "..."},
        {StringUtil::truncate("Hello world", 2), "Hello world"},
        {StringUtil::truncate("Hello  world", 10), "Hello..."},
        {StringUtil::stripHtmlTags("a <b>bold</b> text"), "a bold text"},
        {StringUtil::stripHtmlTags("1 < 2"), "1 < 2"},
        {StringUtil::formatNumber("1234567.891"), "1 234 567,891"},
        {StringUtil::formatNumber("123456"), "123 456"},
        {StringUtil::additionIPs("10.0.0.77", "255.255.255.224"), "10.0.0.64"},
        {StringUtil::upWords("the  car"), "The  Car"},
        {StringUtil::upWordsWithChar("jean-pierre dupont"), "Jean-Pierre Dupont"},
        {StringUtil::replace("abc", "", "-"), "a-b-c"},
        {StringUtil::trim(" \t a b \n"), "a b"},
        {StringUtil::timeInChrono(75), "01:15"},
        {StringUtil::replaceDate("[weekday] [date]", QDateTime(QDate(2017, 7, 5), QTime(12, 0))),
         "Mercredi 5 Juillet 2017"}};
    for (const auto &[result, expected] : cases) EXPECT_EQ(result, expected);
    // Null stays null and does not become an empty text. EXPECT_EQ could not show it, since the
    // two compare equal.
    EXPECT_TRUE(StringUtil::trim(QString()).isNull());
}

TEST(FormUtil, tells_good_input_from_bad) {
    using Check = bool (*)(const QString &);
    // Some checks are looser than their names. isEmail() finds an address inside other text, and
    // isInt() takes whatever converts to a number, even an empty text, but not null. isCp() and
    // isMobile() ignore spaces around the digits, while isTel() refuses spaces between them.
    // isDate() wants two digits for day and month, knows leap years, and refuses a line break at
    // the end.
    const struct {
        Check check;
        QStringList good, bad;
    } cases[] = {
        {FormUtil::isEmail, {"a.b-c@mail.example.com", "to: a@b.fr!"}, {"", "a@b", "@b.fr", "a@b.c"}},
        {FormUtil::isCp, {"75012", " 75012 "}, {"7501", "7501a", QString()}},
        {FormUtil::isTel, {"0123456789"}, {"01 23 45 67 89", "012345678"}},
        {FormUtil::isMobile, {" 0612345678 ", "0712345678"}, {"0123456789", QString()}},
        {FormUtil::isInt, {"", " 1.5 ", "0x1F", "1e3"}, {"12px", "1 2", QString()}},
        {FormUtil::isURL,
         {"http://a.b/c?d=e", "HTTP://example.com"},
         {"https://a.b", "http://a.b/<c>", "a.b"}},
        {FormUtil::isDate,
         {"29/02/2016"},
         {"29/02/2017", "31/04/2017", "1/2/2017", "DD/MM/YYYY", "01/01/2017\n"}},
    };
    for (const auto &c : cases) {
        for (const QString &text : c.good) EXPECT_TRUE(c.check(text)) << text.toStdString();
        for (const QString &text : c.bad) EXPECT_FALSE(c.check(text)) << text.toStdString();
    }
    const QDate today = QDate::currentDate();
    // The birthday itself counts: someone born 18 years ago today is old enough, someone born a
    // day later is not.
    EXPECT_TRUE(FormUtil::isOlderThan(today.addYears(-18).toString("dd/MM/yyyy")));
    EXPECT_FALSE(FormUtil::isOlderThan(today.addYears(-18).addDays(1).toString("dd/MM/yyyy")));
}

TEST(FormUtil, lists_a_range_and_ends_at_its_bound) {
    // Joins the labels so that order and number show in one comparison. Both bounds belong to the
    // range, it runs downwards if the first is larger, and 2.5 is never passed.
    const auto labels = [](double from, double to) {
        QStringList texts;
        for (const auto &choice : FormUtil::getDataProviderByRange(from, to)) texts << choice.label;
        return texts.join(' ');
    };
    EXPECT_EQ(labels(1, 3), "1 2 3");
    EXPECT_EQ(labels(2, 0), "2 1 0");
    EXPECT_EQ(labels(0, 2.5), "0 1 2");
}

TEST(Utilities, compute_and_convert) {
    // The query is dropped before the dot is searched for, otherwise this would give "png". A dot
    // in a folder name doesn't count, and a slash at the end is ignored.
    EXPECT_EQ(URLUtil::getExtension("images/car/img.JPG?x=1.png"), "jpg");
    EXPECT_EQ(URLUtil::getExtension("images\\car.d/"), "d");
    EXPECT_EQ(URLUtil::getExtension("images.d/car"), "");
    // Minutes run on past an hour: 3725 = 62 × 60 + 5.
    EXPECT_EQ(MathUtil::secondsToTime(3725), "62:05");
    // Angles wrap into a full circle: -30 + 360 = 330.
    EXPECT_EQ(MathUtil::modulo(-30), 330);
    EXPECT_EQ(MathUtil::getGreatest({-3, NaN, -1}), 0);
    // NaN is passed over; taken as 0 it would be the smallest here.
    EXPECT_EQ(MathUtil::getSmallest({4, NaN, 2}), 2);
    EXPECT_EQ(MathUtil::string2dec("1,3"), 10);
    EXPECT_EQ(MathUtil::map(5, 0, 10, 100, 200), 150);
    const QDateTime earlier = QDateTime::fromMSecsSinceEpoch(1000), later = earlier.addSecs(1);
    // Positive if the second date is the later one.
    EXPECT_EQ(DateUtil::compareDates(earlier, later), 1);
    // The argument is the code of a key and not of a character: 65 gives "A", but 97, the code of
    // a small "a", gives nothing.
    EXPECT_EQ(FunctionUtil::catchKeyboardChar(97), QString());
    EXPECT_EQ(FunctionUtil::catchKeyboardChar('A'), "A");
    QList<int> heard;
    // Bound arguments come before those of the call, so 7 is heard before 8.
    FunctionUtil::delegate([&](int bound, int own) { heard << bound << own; }, 7)(8);
    EXPECT_EQ(heard, QList<int>({7, 8}));

    auto stage = make<Stage>();
    stage->setFullScreenSize({1600, 900});
    // The width fits exactly, so the scale is 1 and the 300 missing in height are split in two: y
    // is -150.
    EXPECT_EQ(SystemUtil::getFullscreenRect(stage, {0, 0, 1600, 600}), QRectF(0, -150, 1600, 900));
    // The scale is the smaller of 1600 / 400 and 900 / 400, so 2.25. The screen is then 711.11
    // wide in units of the content, and half of the surplus of 311.11 lies to the left.
    EXPECT_NEAR(SystemUtil::getFullscreenRect(stage, {0, 0, 400, 400}).x(), -155.56, 0.01);
}

TEST(ArrayUtil, drops_duplicates) {
    // The first of equal items stays, in its old order.
    EXPECT_EQ(ArrayUtil::createUniqueCopy(QList<int>{3, 1, 3, 2, 1}), QList<int>({3, 1, 2}));
    const auto property = [](const QString &text) { return text.left(1); };
    // Here the last of equal items wins but takes the place of the first: "b2" stands where "b1"
    // was.
    EXPECT_EQ(ArrayUtil::deleteDuplicatesByProperty(QStringList{"b1", "a", "b2"}, property),
              QStringList({"b2", "a"}));
    EXPECT_TRUE(ArrayUtil::deleteDuplicatesByProperty(QStringList{"a"}, property).isEmpty());
}

TEST(AirFileUtil, appends_updates_and_replaces) {
    using Mode = AirFileUtil::Mode;
    const QTemporaryDir folder;
    // The folder is shared by the whole process, so the old one is kept and set again at the end.
    const QString before = Files::folder(Files::Folder::Storage);
    Files::setFolder(Files::Folder::Storage, folder.path());
    const auto text = [] { return Files::readText(Files::Folder::Storage, "a.txt"); };

    AirFileUtil::writeApplicationStorageFile("a.txt", "one 1 ", Mode::Append);
    AirFileUtil::writeApplicationStorageFile("a.txt", "two 22 é 3", Mode::Append);
    // Update writes over the beginning and leaves the rest, so "ONE" replaces just the first three
    // characters.
    AirFileUtil::writeApplicationStorageFile("a.txt", "ONE", Mode::Update);
    EXPECT_EQ(text(), "ONE 1 two 22 é 3");
    const QRegularExpression number("[0-9]+");
    AirFileUtil::replaceInApplicationStorageFile("a.txt", number, "x", AirFileUtil::Matches::First);
    EXPECT_EQ(text(), "ONE x two 22 é 3");
    // Without a last argument every match is replaced. "22" is one match and gives a single "#".
    AirFileUtil::replaceInApplicationStorageFile("a.txt", number, "#");
    EXPECT_EQ(text(), "ONE x two # é #");
    // The default mode replaces the whole file; nothing of the longer old text may remain after
    // "short".
    AirFileUtil::writeApplicationStorageFile("a.txt", "short");
    EXPECT_EQ(text(), "short");
    EXPECT_THROW(AirFileUtil::replaceInApplicationStorageFile("none.txt", number, ""), Error);
    Files::setFolder(Files::Folder::Storage, before);
}

// Has a number, a text and a reference to its own type, which stays null, so that printing meets a
// field without a value.
struct Example : RecordOf<Example> {
    FIELD(int, a) = 1;
    FIELD(QString, b) = u"x"_s;
    FIELD(Ref<Example>, c);
};

TEST(PrintUtil, prints_every_field_on_one_line) {
    // Fields appear in the order of their declaration, and an empty reference is printed as null.
    EXPECT_EQ(PrintObject::printVO(make<Example>()), "Example[ a=1, b=x, c=null ]");
}
