/*
 * Feeds hostile or oversized input to the decoders, parsers and text functions, and checks that
 * each copes within a second of processor time. The helpers build small inputs that would cost
 * much if taken at their word, such as a tiny JPEG that claims huge dimensions. Every case pairs a
 * name with a function that returns true if the outcome is the wanted one: refused, shortened, or
 * kept in full. One loop at the end runs and times them all.
 */
#include <ctime>

#include <gtest/gtest.h>

#include <QBuffer>
#include <QtEndian>

#include "mortise/core/net/PictureDecoder.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/data/AmfObjects.h"
#include "platform/data/AmfReader.h"
#include "platform/data/AmfWriter.h"
#include "platform/data/ListCollection.h"
#include "platform/data/MapCollection.h"
#include "platform/data/XmlNode.h"
#include "platform/display/StyledText.h"
#include "platform/display/TextField.h"

using namespace mortise;

namespace {

QByteArray hex(const char *text) { return QByteArray::fromHex(text); }

// Uses a new writer for each value, so references in one result never count on values in another.
QByteArray encode(const Value &value) {
    AmfWriter out;
    out.writeValue(value);
    return out.bytes();
}

// An array that holds another one of so many items, and as many lists that refer to it.
QByteArray listsOfOneArray(int count) {
    // Made one item longer than needed, only to borrow its head: the outer array holds the inner
    // one and then count lists, for 5000 that is 5001. The head is 4 bytes long only while the
    // length takes two bytes, so from 64 to 8191 items.
    const QByteArray array = encode(make<AmfArray>(std::vector<Value>(count + 1))); // with its head
    return array.first(4) + encode(make<AmfArray>(std::vector<Value>(count))) +
           hex("0a 07 13 74 65 73 74 2e 4c 69 73 74 09 02") + hex("0a 01 09 02").repeated(count - 1);
}

// True only for the refusal meant here. Another error, or a message that is read to its end, gives
// false, so a malformed test message can't pass for a refused one.
bool isRefused(const QByteArray &message) {
    AmfClasses::add<ListCollection>(u"test.List"_s);
    try {
        AmfReader(message).readValue();
    } catch (const Error &error) {
        return error.message().contains(u"again and again");
    }
    return false;
}

// Of 8 × 8 pixels, whatever it claims.
QByteArray jpegOf(quint16 width, quint16 height, int scans) {
    QImage image(8, 8, QImage::Format_RGB32);
    image.fill(Qt::red);
    QBuffer jpeg;
    image.save(&jpeg, "jpg");
    const QByteArray whole = jpeg.data();
    // The scan starts at its marker and ends before the last two bytes, which close the file. Only
    // this part is repeated.
    const qsizetype scan = whole.indexOf("\xFF\xDA"), end = whole.size() - 2;
    QByteArray head = whole.first(scan);
    // Marker, segment length and sample precision take 2 + 2 + 1 bytes; then come height and
    // width, two bytes each, high byte first. With 8, 8 and one scan the picture stays as it was.
    const qsizetype size = head.indexOf("\xFF\xC0") + 5;
    qToBigEndian(height, head.data() + size);
    qToBigEndian(width, head.data() + size + 2);
    return head + whole.sliced(scan, end - scan).repeated(scans) + whole.sliced(end);
}

QImage pngWithText(const QString &text) {
    QImage image(8, 8, QImage::Format_RGB32);
    image.setText(u"a"_s, text);
    QBuffer png;
    image.save(&png, "png");
    return decodeNow(png.data());
}

QString repeated(const char *text, int count) { return QString(text).repeated(count); }

XmlNode parse(const QString &markup) { return XmlNode::parse(markup.toUtf8()); }

} // namespace

TEST(Outside, no_answer_takes_much_more_time_or_memory_than_its_size) {
    // Expected lengths follow from the inputs: 50000 times "<!--" stay as 200000 characters of
    // text, and 20000 times the 11 characters of an open tag as 220000. A parameter of 100000
    // characters used 100 times would give 10 million, so substitute() has to stop earlier.
    const struct {
        const char *what;
        std::function<bool()> isHarmless;
    } cases[] = {
        {"a drawing, which can name files, for a picture",
         [] { return decodeNow("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'/>").isNull(); }},
        {"a picture that claims to be larger than any",
         [] { return !decodeNow(jpegOf(8, 8, 1)).isNull() && decodeNow(jpegOf(17000, 17000, 1)).isNull(); }},
        {"a picture that goes over its pixels again and again",
         [] { return decodeNow(jpegOf(8, 8, 5000)).isNull(); }},
        {"a picture with packed texts",
         [] {
             // The text goes, but the picture itself must survive.
             const QImage picture = pngWithText(repeated("x", 5000000));
             return !picture.isNull() && picture.textKeys().isEmpty();
         }},
        {"lists that refer to one long array", [] { return isRefused(listsOfOneArray(5000)); }},
        {"a map whose keys are no numbers",
         [] {
             const QByteArray entry = hex("05 7f f8 00 00 00 00 00 00 01");
             return toText(AmfReader(hex("11 ce 11 00") + entry.repeated(5000)).readValue()) == u"{}";
         }},
        {"bytes that come again by reference",
         [] {
             const QByteArray bytes(10000, 'x');
             // Written out each time, 10000 items of 10000 bytes would take 100 million bytes; a
             // reference after the first keeps it below 100000.
             return encode(make<AmfArray>(std::vector<Value>(10000, bytes))).size() < 100000;
         }},
        {"a fault with long names",
         [] {
             const auto fault = make<AmfObject>();
             fault->members.assign(4000, {repeated("x", 20000), {}});
             // The limit is shorter than a single name, so names are cut too, not just the number
             // of members.
             return toText(fault).size() < 11000;
         }},
        {"an entity", [] { return !parse(u"<!DOCTYPE a [<!ENTITY b 'c'>]><a>&b;</a>"_s); }},
        {"an attribute given unasked",
         [] { return !parse(u"<!DOCTYPE a [<!ATTLIST a b CDATA 'c'>]><a/>"_s); }},
        {"an element of many attributes",
         [] {
             QString element = u"<a"_s;
             // All names differ, so it is the number of attributes that is refused and not a
             // duplicate.
             for (int i = 0; i < 40000; ++i) element += u" a%1=''"_s.arg(i);
             return !parse(element + u"/>"_s);
         }},
        {"settings of many elements",
         [] {
             XmlNode settings(u"a"_s);
             for (int i = 0; i < 5000; ++i) settings.append(XmlNode(u"b%1"_s.arg(i)));
             // Each child meets its namesake and none is added. Searching the whole list for every
             // child would take up to 25 million comparisons.
             return settings.overlaidWith(settings).children().size() == 5000;
         }},
        {"comments that don't end",
         [] { return readMarkup(repeated("<!--", 50000), {}).length() == 200000; }},
        {"tags that don't end",
         [] { return readMarkup(u"<a "_s + repeated("b='<a ' ", 5000), {}).length() > 0; }},
        {"ends of tags that never began",
         [] { return readMarkup(repeated("<a>", 20000) + repeated("</b>", 20000), {}).length() == 0; }},
        {"a line of many looks",
         [] { return readMarkup(repeated("<b>a</b>b", 10000), {}).spans().size() <= 2000; }},
        {"tags that don't end, with others in their values",
         [] { return readMarkup(repeated("<a b='<a ' ", 20000), {}).length() == 220000; }},
        {"a word that no screen could show",
         [] {
             const auto text = make<TextField>();
             text->setWordWrap(true);
             text->setWidth(200);
             text->setText(repeated("w", 200000));
             // Without a space to wrap at, the word has to be broken inside: more than 5000 lines
             // means fewer than 40 letters on each.
             return text->numLines() > 5000;
         }},
        {"a bundle of special characters",
         [] { return parseProperties(u"a="_s + repeated("\\u00e9", 50000))[u"a"_s].size() == 50000; }},
        {"a text that asks for its parameter many times",
         [] { return substitute(repeated("{0}", 100), {repeated("x", 100000)}).size() < 2000000; }},
    };
    for (const auto &[what, isHarmless] : cases) {
        const std::clock_t start = std::clock(); // of the processor: others may use the machine too
        // Expectations that don't stop the test let the remaining cases run after one fails.
        EXPECT_TRUE(isHarmless()) << what;
        EXPECT_LT(double(std::clock() - start) / CLOCKS_PER_SEC, 1) << what;
    }
}
