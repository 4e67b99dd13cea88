/*
 * Checks the arguments of a call before it is carried out. A signature is a list of tests, one for
 * each argument, and objectionTo words the first mismatch or returns an empty text if all fit. The
 * tests in takes share one form, with the catalogue even where they don't use it, so that they can
 * stand in a signature and be built from each other.
 */
#include "demo/server/Signature.h"

#include <QRegularExpression>

#include "business/Records.h"

namespace demo {

using namespace business;

namespace {

// The whole text has to match, not just a part of it, so callers give their patterns without
// anchors.
bool isLike(const Value &value, const char *pattern) {
    return QRegularExpression(QRegularExpression::anchoredPattern(QLatin1String(pattern)))
        .match(value.to<QString>())
        .hasMatch();
}

// Each of the list's elements is; without a list nothing is.
bool each(const Value &value, const Catalogue &catalogue, Parameter isGood) {
    // An empty list passes, as it has no element that fails; who needs at least one has to ask for
    // it.
    const auto list = value.to<ListCollection>();
    return list && std::all_of(list->items().begin(), list->items().end(),
                               [&](const Value &item) { return isGood(item, catalogue); });
}

} // namespace

QString objectionTo(const QList<Value> &arguments, const Signature &signature, const Catalogue &catalogue) {
    if (arguments.size() != signature.size())
        return u"takes %1 arguments, not %2"_s.arg(signature.size()).arg(arguments.size());
    // The loop may index both lists because their sizes were compared first.
    for (qsizetype i = 0; i < signature.size(); ++i)
        if (!signature[i](arguments[i], catalogue))
            return u"can't take %1 as its argument %2"_s.arg(toText(arguments[i])).arg(i + 1);
    return {};
}

namespace takes {

bool words(const Value &value, const Catalogue &) { return !value.to<QString>().trimmed().isEmpty(); }
bool perhapsWords(const Value &value, const Catalogue &) { return value.isAbsent() || value.is<QString>(); }
bool yes(const Value &value, const Catalogue &) { return value.to<bool>(); }
bool locale(const Value &value, const Catalogue &) { return isLike(value, "[a-z]{2}_[A-Z]{2}"); }
bool priceType(const Value &value, const Catalogue &) { return value.is<PriceType>(); }
// The list can be dereferenced in the second test because each has already refused a value without
// one.
bool dataTypes(const Value &value, const Catalogue &catalogue) {
    return each(value, catalogue,
                [](const Value &item, const Catalogue &) { return item.is<DDataType>(); }) &&
           !value.to<ListCollection>()->items().empty();
}

bool model(const Value &value, const Catalogue &catalogue) { return catalogue.model(value.to<QString>()); }

// One that was open when the prices changed keeps its tariff, and may have what is gone since.
bool car(const Value &value, const Catalogue &catalogue) {
    const auto car = value.to<DConfiguration>();
    const Model *model = car ? catalogue.model(car->modelKey) : nullptr;
    if (!model || !car->selectedCriteria || !isLike(car->tarif, "\\d{4}-\\d{2}")) return false;
    // Year and month have fixed widths, so comparing them as text follows time: "2023-11" is
    // before "2024-02". An older tariff passes without a look at its codes, a later one is
    // refused.
    if (car->tarif != catalogue.tariff) return car->tarif < catalogue.tariff;
    for (const QString &code : car->selectedCriteria)
        if (!model->item(code)) return false;
    return true;
}

bool modelOrCar(const Value &value, const Catalogue &catalogue) {
    return model(value, catalogue) || car(value, catalogue);
}
bool criterion(const Value &value, const Catalogue &catalogue) {
    return catalogue.anyItem(value.to<QString>());
}
bool criteria(const Value &value, const Catalogue &catalogue) { return each(value, catalogue, criterion); }
bool oneOrMoreCriteria(const Value &value, const Catalogue &catalogue) {
    return criterion(value, catalogue) || criteria(value, catalogue);
}

// Checks the form only: a@b passes, a second @ or a blank doesn't.
bool mailAddress(const Value &value, const Catalogue &) { return isLike(value, "[^@\\s]+@[^@\\s]+"); }
bool mailAddresses(const Value &value, const Catalogue &catalogue) {
    return each(value, catalogue, mailAddress);
}
bool origin(const Value &value, const Catalogue &) {
    const auto all = EnumConfigurationURIOrigin::constants();
    return std::any_of(all.begin(), all.end(), [&](auto each) { return each.name() == value.to<QString>(); });
}
// Origin, user type and version name have to be there; what they contain isn't examined.
bool order(const Value &value, const Catalogue &) {
    const auto form = value.to<DConfigurationURIForm>();
    return form && form->origin && form->userType && !form->versionName.isEmpty();
}

} // namespace takes

} // namespace demo
