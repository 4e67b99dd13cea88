/*
 * Tests the binary AMF form in both directions: values are written to bytes, read back and
 * compared, and bytes in forms that the writer doesn't choose are read as well. A few small record
 * classes with defaults serve as material and are registered under class names before the tests
 * run. Most comparisons go through toText, since a decoded object is a new one and is never
 * identical to its source. The last tests feed in wrongly typed fields and broken bytes, where the
 * first must leave the reader in step and the second must end in an error.
 */
#include <gtest/gtest.h>

#include "platform/data/AmfReader.h"
#include "platform/data/AmfWriter.h"
#include "platform/data/List.h"
#include "platform/data/Map.h"

using namespace platform;

namespace {

ENUMERATION(Shade, LIGHT, DARK);

// The order of the fields is the order in which they are read, and the defaults matter: the tests
// tell a field that kept its default from one that was unset.
struct Wheel : RecordOf<Wheel> {
    FIELD(QString, name);
    FIELD(double, price) = NaN;
    FIELD(int, rank) = 7;
    FIELD(bool, standard) = true;
    FIELD(Shade, shade) = Shade::DARK;
    FIELD(Ref<Wheel>, spare);
    FIELD(List<QString>, sizes);
    FIELD(Map<Shade, QString>, looks);
};
struct SteelWheel : RecordOf<SteelWheel, Wheel> {
    FIELD(QDateTime, forged);
};

// Runs while the program starts, before any test body, because writer and reader need the class
// names. The variable exists for this effect alone.
const bool registered = [] {
    AmfClasses::add<Shade>(u"test.garage."_s);
    AmfClasses::add<Wheel>(u"test.garage."_s);
    AmfClasses::add<SteelWheel>(u"test.garage."_s);
    AmfClasses::add<ListCollection>(u"test.List"_s);
    AmfClasses::add<MapCollection>(u"test.Map"_s);
    return true;
}();

// Each call has a writer of its own, so no reference to something written earlier can slip into
// the bytes.
QByteArray encode(const Value &value) {
    AmfWriter out;
    out.writeValue(value);
    return out.bytes();
}
// Reads one value and doesn't look at bytes that may follow it.
Value decode(const QByteArray &bytes) { return AmfReader(bytes).readValue(); }
// Spaces between the digits are skipped, which lets the tables group the bytes.
QByteArray hex(const char *text) { return QByteArray::fromHex(text); }

} // namespace

TEST(Amf, SimpleValuesHaveTheirPublishedForm) {
    const QDateTime date = QDateTime::fromMSecsSinceEpoch(1000, Qt::UTC);
    // The whole numbers stand on both sides of each change in length: after the marker 127 takes
    // one byte and 128 two, 16383 two and 16384 three, 2097151 three and 2097152 four.
    const struct {
        Value value;
        const char *bytes;
    } cases[] = {
        {{}, "01"},
        {false, "02"},
        {true, "03"},
        {0, "04 00"},
        {127, "04 7f"},
        {128, "04 81 00"},
        {16383, "04 ff 7f"},
        {16384, "04 81 80 00"},
        {2097151, "04 ff ff 7f"},
        {2097152, "04 80 c0 80 00"},
        {268435455, "04 bf ff ff ff"},
        {-1, "04 ff ff ff ff"},
        {-268435456, "04 c0 80 80 00"},
        {268435456, "05 41 b0 00 00 00 00 00 00"}, // beyond 29 bits it goes as a double
        {0.5, "05 3f e0 00 00 00 00 00 00"},
        {"", "06 01"},
        {"é", "06 05 c3 a9"},
        {date, "08 01 40 8f 40 00 00 00 00 00"},
        {QByteArray("ab"), "0c 05 61 62"},
        {make<AmfArray>(std::vector<Value>{1, "a"}), "09 05 01 04 01 06 03 61"},
        {make<AmfObject>(), "0a 0b 01 01"},
        {Shade(Shade::DARK), "0a 07 23 74 65 73 74 2e 67 61 72 61 67 65 2e 53 68 61 64 65 06 09 44 41 52 4b"},
    };
    for (const auto &[value, bytes] : cases) {
        EXPECT_EQ(encode(value).toHex(' '), bytes);
        const Value back = decode(hex(bytes));
        EXPECT_EQ(toText(back), toText(value));
        // Objects are excused because they are equal by identity, and decoding makes new ones. For
        // them the text above has to do.
        EXPECT_TRUE(value.is<Object>() || back == value) << bytes;
    }
}

TEST(Amf, FormsThatOnlyOthersWriteAreRead) {
    // These go one way, from bytes to text, as the writer would choose another form for the same
    // content.
    const struct {
        const char *bytes;
        const char *text;
    } cases[] = {
        {"00", "absent"},
        {"0d 05 00 ff ff ff ff 00 00 00 02", "[-1, 2]"},
        {"0e 03 00 ff ff ff ff", "[4294967295]"},
        {"0f 03 01 3f e0 00 00 00 00 00 00", "[0.5]"},
        {"10 05 00 03 41 04 01 04 02", "[1, 2]"},
        {"11 03 00 04 01 06 03 61", "{1: \"a\"}"},
        {"0b 09 3c 61 2f 3e", "\"<a/>\""},
        {"09 01 03 6b 04 01 01", "[]"}, // an array with a named member only
        {"0a 2b 03 43 03 61 03 62 04 01 04 02 03 63 04 03 01",
         "C{a: 1, b: 2, c: 3}"},                     // fixed and free members
        {"08 01 7f f8 00 00 00 00 00 00", "absent"}, // no date
    };
    for (const auto &[bytes, text] : cases)
        EXPECT_EQ(toText(decode(hex(bytes))).toStdString(), text) << bytes;
}

TEST(Amf, RecordsComeBackAsTheyWereWithEverythingShared) {
    auto spare = make<SteelWheel>();
    spare->name = u"R16"_s;
    spare->forged = QDateTime::fromMSecsSinceEpoch(86400000, Qt::UTC);
    auto wheel = make<Wheel>();
    wheel->name = QLatin1String("");
    wheel->price = 99.5;
    wheel->spare = spare;
    wheel->sizes = List<QString>::of({"16", "17", "16"});
    wheel->looks = Map<Shade, QString>::of({{Shade::DARK, "d"}, {Shade::LIGHT, "l"}});

    // The spare wheel and the sizes appear twice, inside the wheel and beside it, so that the
    // writer has something shared to refer back to.
    const auto both = make<AmfArray>(std::vector<Value>{wheel, spare, wheel->sizes});
    const auto back = decode(encode(both)).to<AmfArray>();
    const Ref<Wheel> copy = back->items[0].to<Wheel>();
    EXPECT_EQ(toText(copy), toText(wheel));
    // Asked separately because a null QString and an empty one compare as equal.
    EXPECT_FALSE(copy->name.isNull());
    EXPECT_EQ(copy->looks.value(Shade::LIGHT), "l");
    // The field is declared as Wheel, yet the more special class comes back.
    EXPECT_TRUE(copy->spare.is<SteelWheel>());
    EXPECT_TRUE(copy->spare == back->items[1].to<Wheel>()); // references keep identity
    EXPECT_TRUE(copy->sizes == back->items[2].to<List<>>());

    // Things copied in one call go on sharing among themselves, but no longer with the originals:
    // the size added to the copy leaves the original with its three.
    const QList<Value> apart = copiesOf({wheel, spare});
    EXPECT_TRUE(apart[0].to<Wheel>()->spare == apart[1].to<Wheel>());
    apart[0].to<Wheel>()->sizes.add("18");
    EXPECT_EQ(wheel->sizes.size(), 3);
}

TEST(Amf, AFieldWithAValueOfTheWrongTypeIsUnset) {
    const auto array = make<AmfArray>(std::vector<Value>{"x"});
    // Unset means the empty value of the type, not the default. In the first case "standard" is
    // sent as the number 1 and becomes false, so it vanishes from the text although its default is
    // true. Numbers are converted where they fit: 7.0 is a rank, while 7.5 and 3e9 are not.
    const struct {
        std::vector<Value> fields;
        const char *text;
    } cases[] = {
        {{5, Value(), 7.0, 1, "DARK", make<AmfObject>(), array, make<AmfObject>()}, "Wheel(rank: 7)"},
        {{QByteArray("a"), 5, 7.5, true, Shade(Shade::DARK), make<SteelWheel>(), Value(), array},
         "Wheel(price: 5, standard: true, shade: DARK, spare: SteelWheel())"},
        {{"", "5", NaN, "true", Value(), make<Wheel>(), List<>::of(), Map<>::of()},
         "Wheel(name: \"\", spare: Wheel(rank: 7, standard: true, shade: DARK), sizes: [], looks: {})"},
        {{Value(), 1, 3e9, 0, 0, 0, 0, 0}, "Wheel(price: 1)"},
    };
    for (const auto &[fields, text] : cases) {
        AmfWriter out;
        for (const Value &field : fields) out.writeValue(field);
        AmfReader in(out.bytes());
        auto wheel = make<Wheel>();
        in.readFields(*wheel);
        // A value of the wrong type must still be read to its end, or the next field would start
        // in the middle of it.
        EXPECT_EQ(in.position(), out.bytes().size());
        // The table has a short form for the untouched steel wheel; its real text, with the
        // defaults, is put in here.
        QString expected = QString::fromUtf8(text).replace("SteelWheel()", toText(make<SteelWheel>()));
        EXPECT_EQ(toText(wheel).toStdString(), expected.toStdString());
    }
}

TEST(Amf, HostileBytesEndInAnError) {
    // Arrays nested 100000 deep, which would exhaust the stack if the reader followed them without
    // a limit.
    QByteArray deep;
    for (int i = 0; i < 100000; ++i) deep += hex("09 03 01");
    QByteArray chain = hex("09 81 49 01 09 01 01"); // 100 arrays, each of which refers to the one before
    // Writes the reference i in two bytes. The number is i doubled, its low bit 0 marking a
    // reference, cut into groups of seven bits: 70 gives 140, hence 81 and 0c. The outer array is
    // number 0, so i names the array made just before.
    for (int i = 1; i < 100; ++i) chain += hex("09 03 01 09") + char(0x80 | i >> 6) + char(i << 1 & 0x7f);
    // The first column is a piece of the expected message. Several entries claim a length far
    // beyond the bytes that follow and must end just like input that is plainly cut off.
    const struct {
        const char *why;
        QByteArray bytes;
    } cases[] = {
        {"ends too early", ""},
        {"ends too early", hex("04 ff")},
        {"ends too early", hex("06 ff ff ff ff 61")},    // a text of 256 MB
        {"ends too early", hex("09 bf ff ff ff 01")},    // an array of as many items
        {"ends too early", hex("0f ff ff ff ff 00")},    // a vector
        {"ends too early", hex("11 bf ff ff ff 00")},    // a dictionary
        {"ends too early", hex("0a ff ff ff f3 03 41")}, // a class with as many members
        {"no text 3", hex("06 06")},
        {"no object 2", hex("0a 04")},
        {"no class description 5", hex("0a 15")},
        {"contains itself", hex("09 03 01 09 00")},
        {"nested too deep", deep},
        {"nested too deep", chain},
        {"no type 18", hex("12")},
        {"class X is unknown", hex("0a 07 03 58 01")},
        {"test.List holds no array", hex("0a 07 13 74 65 73 74 2e 4c 69 73 74 04 01")},
        {"test.Map holds no pairs", hex("0a 07 11 74 65 73 74 2e 4d 61 70 09 03 01 04 01")},
        {"Invalid test.garage::Shade value: dark",
         hex("0a 07 23 74 65 73 74 2e 67 61 72 61 67 65 2e 53 68 61 64 65 06 09 64 61 72 6b")},
        {"Invalid test.garage::Shade value: ",
         hex("0a 07 23 74 65 73 74 2e 67 61 72 61 67 65 2e 53 68 61 64 65 01")},
    };
    for (const auto &[why, bytes] : cases) {
        try {
            decode(bytes);
            // Reached when decode() returns, that is, when the bytes were wrongly accepted.
            ADD_FAILURE() << "read: " << why;
        } catch (const Error &error) {
            EXPECT_TRUE(error.message().contains(QLatin1String(why)))
                << error.what() << " instead of " << why;
        }
    }
}
