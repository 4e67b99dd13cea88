#include <QStringList>

#include "platform/data/AmfObjects.h"
#include "platform/data/ListCollection.h"
#include "platform/data/MapCollection.h"
#include "platform/data/Record.h"

namespace platform {

namespace {

QString print(const Value &value, int depth);

QString printAll(const std::vector<Value> &items, int depth) {
    QStringList texts;
    for (const Value &item : items) texts << print(item, depth);
    return QLatin1Char('[') + texts.join(QStringLiteral(", ")) + QLatin1Char(']');
}

QString printMembers(const AmfMembers &object, int depth) {
    QStringList texts;
    for (const auto &[name, value] : object.members)
        texts << name + QStringLiteral(": ") + print(value, depth);
    return QLatin1Char('{') + texts.join(QStringLiteral(", ")) + QLatin1Char('}');
}

// "DPrice(htPrice: 100, ttcPrice: 120)": the fields that are set.
class Printer : public Fields {
public:
    explicit Printer(int depth)
        : m_depth(depth) {}
    void field(const char *name, bool &value) override {
        if (value) add(name, true);
    }
    void field(const char *name, int &value) override {
        if (value) add(name, value);
    }
    void field(const char *name, double &value) override {
        if (!std::isnan(value)) add(name, value);
    }
    void field(const char *name, QString &value) override { add(name, value); }
    void field(const char *name, Slot &slot) override { add(name, slot.get()); }
    QString text() const { return m_fields.join(QStringLiteral(", ")); }

private:
    void add(const char *name, const Value &value) {
        if (value) m_fields << QLatin1String(name) + QStringLiteral(": ") + print(value, m_depth);
    }
    int m_depth;
    QStringList m_fields;
};

QString printObject(const Ref<Object> &object, int depth) {
    if (depth == 0) return QStringLiteral("…");
    if (const auto list = object.as<ListCollection>()) return printAll(list->items(), depth - 1);
    if (const auto array = object.as<AmfArray>()) return printAll(array->items, depth - 1);
    if (const auto plain = object.as<AmfObject>()) return plain->className + printMembers(*plain, depth - 1);
    if (const auto map = object.as<MapCollection>()) {
        QStringList texts;
        for (const auto &[key, value] : map->entries())
            texts << print(key, depth - 1) + QStringLiteral(": ") + print(value, depth - 1);
        return QLatin1Char('{') + texts.join(QStringLiteral(", ")) + QLatin1Char('}');
    }
    const QString name = typeName(typeid(*object)).section(QStringLiteral("::"), -1);
    Printer fields(depth - 1);
    if (const auto record = object.as<Record>()) record->fields(fields);
    return name + QLatin1Char('(') + fields.text() + QLatin1Char(')');
}

QString print(const Value &value, int depth) {
    struct {
        int depth;
        QString operator()(std::monostate) const { return QStringLiteral("absent"); }
        QString operator()(bool flag) const {
            return flag ? QStringLiteral("true") : QStringLiteral("false");
        }
        QString operator()(int whole) const { return QString::number(whole); }
        QString operator()(double number) const { return toText(number); }
        QString operator()(const QString &text) const { return QLatin1Char('"') + text + QLatin1Char('"'); }
        QString operator()(const QDateTime &date) const { return date.toString(Qt::ISODateWithMs); }
        QString operator()(const QByteArray &bytes) const {
            return QStringLiteral("%1 bytes").arg(bytes.size());
        }
        QString operator()(const EnumerationConstant *constant) const { return constant->name; }
        QString operator()(const Ref<Object> &object) const { return printObject(object, depth); }
    } printer{depth};
    return std::visit(printer, value.held());
}

} // namespace

QString toText(const Value &value) { return print(value, 6); }

} // namespace platform
