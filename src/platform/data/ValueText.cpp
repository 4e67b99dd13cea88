/*
 * Turns a value into text for logs. toText() hands it to a Printer, which visits what the value
 * holds and goes down into lists, maps and objects; a record calls back into the field() overrides
 * for its fields. They all append to one text and share one flag that tells whether a comma is
 * due. Objects may refer to each other in a circle, so it is the length of the text that ends the
 * descent.
 */
#include "platform/data/AmfObjects.h"
#include "platform/data/ListCollection.h"
#include "platform/data/MapCollection.h"
#include "platform/data/Record.h"

namespace platform {

namespace {

// Writes records as "DPrice(htPrice: 100, ttcPrice: 120)", with the fields that are set. Few bytes can
// describe an endless text, by references to references, so it has a limit.
class Printer : public Fields {
public:
    static constexpr int LONGEST = 10000;

    // A long string is appended whole, so the text can pass the limit and is cut here. One of
    // exactly 10000 signs gets the ellipsis too, since printing stops at that length.
    QString text() const { return m_text.size() < LONGEST ? m_text : m_text.left(LONGEST) + u"…"_s; }
    void print(const Value &value) {
        // Tested here as well as in separate(), since the name or key written in between may have
        // used up the room.
        if (m_text.size() < LONGEST) std::visit(*this, value.held());
    }

    void operator()(std::monostate) { m_text += QLatin1String("absent"); }
    void operator()(bool flag) { m_text += QLatin1String(flag ? "true" : "false"); }
    void operator()(int whole) { m_text += QString::number(whole); }
    void operator()(double number) { m_text += toText(number); }
    void operator()(const QString &text) { m_text += QLatin1Char('"') + text + QLatin1Char('"'); }
    void operator()(const QDateTime &date) { m_text += date.toString(Qt::ISODateWithMs); }
    void operator()(const QByteArray &bytes) { m_text += u"%1 bytes"_s.arg(bytes.size()); }
    void operator()(const EnumerationConstant *constant) { m_text += constant->name; }
    void operator()(const Ref<Object> &object) {
        if (const auto list = object.as<ListCollection>())
            enclose("[]", [&] { printAll(list->items()); });
        else if (const auto array = object.as<AmfArray>())
            enclose("[]", [&] { printAll(array->items); });
        else if (const auto map = object.as<MapCollection>())
            enclose("{}", [&] {
                for (const auto &[key, value] : map->entries()) {
                    if (!separate()) return;
                    print(key);
                    m_text += QLatin1String(": ");
                    print(value);
                }
            });
        else if (const auto plain = object.as<AmfObject>()) {
            m_text += plain->className;
            enclose("{}", [&] {
                // Unlike the fields of a record, members are written whatever they hold; an unset
                // one reads "absent".
                for (const auto &[name, value] : plain->members) add(name, value);
            });
        } else {
            // On a reference to a polymorphic object typeid gives its actual class rather than
            // Object. Of a name like platform::DPrice, section() keeps the part after the last
            // colons.
            const Object &other = *object;
            m_text += typeName(typeid(other)).section(u"::"_s, -1);
            enclose("()", [&] {
                if (const auto record = object.as<Record>()) record->fields(*this);
            });
        }
    }

private:
    template <class F> void enclose(const char *brackets, F content) {
        m_text += QLatin1Char(brackets[0]);
        // Nested brackets start a run of their own, so the outer flag is set aside. If it weren't
        // put back, the empty inner list in [[], 3] would leave the flag true, and 3 would get no
        // comma.
        const bool outerFirst = std::exchange(m_first, true);
        content();
        m_first = outerFirst;
        m_text += QLatin1Char(brackets[1]);
    }
    bool separate() { // false when there is no room for more
        if (m_text.size() >= LONGEST) return false;
        if (!std::exchange(m_first, false)) m_text += QLatin1String(", ");
        return true;
    }
    void printAll(const std::vector<Value> &items) {
        for (const Value &item : items) {
            if (!separate()) return;
            print(item);
        }
    }
    void add(const QString &name, const Value &value) {
        if (!separate()) return;
        m_text += name + QLatin1String(": ");
        print(value);
    }

    // An int field of 0 is left out, but a double field of 0 is shown, because there NaN is the
    // unset value. Likewise an empty text shows and a null one doesn't.
    void field(const char *name, bool &value) override {
        if (value) add(QLatin1String(name), value);
    }
    void field(const char *name, int &value) override {
        if (value) add(QLatin1String(name), value);
    }
    void field(const char *name, double &value) override {
        if (!std::isnan(value)) add(QLatin1String(name), value);
    }
    void field(const char *name, QString &value) override {
        if (!value.isNull()) add(QLatin1String(name), value);
    }
    void field(const char *name, Slot &slot) override {
        // A Value is true unless it is absent, so an empty list still shows, as [].
        if (const Value value = slot.get()) add(QLatin1String(name), value);
    }

    QString m_text;
    bool m_first = true;
};

} // namespace

QString toText(const Value &value) {
    Printer printer;
    printer.print(value);
    return printer.text();
}

} // namespace platform
