/*
 * Prints a record by handing it a collector: fields() passes each field to the overload for its
 * type, and the collected entries are joined in that order.
 */
#include "mortise/core/utils/PrintUtil.h"

namespace mortise {

namespace {

struct Entries : Fields {
    void field(const char *name, bool &value) override { add(name, toText(Value(value))); }
    void field(const char *name, int &value) override { add(name, QString::number(value)); }
    void field(const char *name, double &value) override { add(name, toText(value)); }
    void field(const char *name, QString &value) override { add(name, value); }
    void field(const char *name, Slot &slot) override {
        add(name, slot.get() ? toText(slot.get()) : QString());
    }
    void add(const char *name, const QString &text) {
        // A null text, or an empty slot, shows as "null"; an empty text leaves nothing after the
        // "=".
        list << QLatin1String(name) + u'=' + (text.isNull() ? u"null"_s : text);
    }

    QStringList list;
};

} // namespace

QString PrintUtil::printVO(const Ref<Record> &record) {
    Record &printed = *record;
    Entries entries;
    printed.fields(entries);
    // Both places are filled in one call, so a "%1" or "%2" inside a value is left alone. The
    // record must not be null.
    return u"%1[ %2 ]"_s.arg(typeName(typeid(printed)).section(u"::"_s, -1), entries.list.join(u", "_s));
}

} // namespace mortise
