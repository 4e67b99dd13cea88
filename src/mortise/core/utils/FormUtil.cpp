/*
 * Prepares form fields, checks what was typed and makes lists of numbers to choose from. The
 * checks build on each other: postal codes and phone numbers join a length with isInt(), and both
 * date checks go through parseDate(). Lengths are counted after trimming. A null text fails the
 * length and number checks, while an empty one has length 0.
 */
#include "mortise/core/utils/FormUtil.h"

#include <QRegularExpression>

#include "mortise/core/utils/StringUtil.h"

namespace mortise {

void FormUtil::initTextField(const Ref<TextField> &field, int tabIndex, int maxChars,
                             const QString &restriction) {
    field->setText(QString());
    field->setRestrict(restriction);
    field->setMaxChars(maxChars);
    field->setTabIndex(tabIndex);
}

bool FormUtil::isLength(const QString &text, int length) {
    return !text.isNull() && StringUtil::trim(text).size() == length;
}

bool FormUtil::isLengthMore(const QString &text, int length) {
    return !text.isNull() && StringUtil::trim(text).size() >= length;
}

bool FormUtil::isLengthLess(const QString &text, int length) {
    return !text.isNull() && StringUtil::trim(text).size() <= length;
}

bool FormUtil::isInt(const QString &text) {
    // The empty last alternative lets blank texts pass. "1.5", "1e3" and "0x1F" pass too, "1,5"
    // does not.
    static const QRegularExpression number(
        uR"(^\s*([+-]?(\d+\.?\d*|\.\d+)([eE][+-]?\d+)?|0[xX][0-9a-fA-F]+|[+-]?Infinity|)\s*$)"_s);
    return !text.isNull() && number.match(text).hasMatch();
}

bool FormUtil::isEmpty(const QString &text) { return StringUtil::trim(text).isEmpty(); }

// Spaces around the text do no harm, since the length ignores them and isInt() allows them: "
// 75001 " passes.
bool FormUtil::isCp(const QString &text) { return isLength(text, 5) && isInt(text); }

bool FormUtil::isMobile(const QString &text) {
    static const QRegularExpression prefix(uR"(^\s*0[67])"_s);
    return isTel(text) && prefix.match(text).hasMatch();
}

bool FormUtil::isTel(const QString &text) { return isLength(text, 10) && isInt(text); }

bool FormUtil::isEmail(const QString &text) {
    static const QRegularExpression address(uR"([\w.-]+@([\w-]+\.)+\w{2,4})"_s);
    return address.match(text).hasMatch();
}

bool FormUtil::isURL(const QString &text) {
    static const QRegularExpression address(
        uR"(^http://[a-z0-9]+\.[a-z0-9]+[/=?%\-&_~`@\[\]':+!]*[^<>"]*$)"_s);
    return address.match(StringUtil::trim(text).toLower()).hasMatch();
}

// Two blank texts do not count as equal. The comparison itself is exact, spaces included.
bool FormUtil::isEquals(const QString &a, const QString &b) { return !isEmpty(a) && a == b; }

static QDate parseDate(const QString &text) {
    static const QRegularExpression date(uR"(^(\d\d)/(\d\d)/(\d{4})\z)"_s);
    const auto match = date.match(text);
    // Without a match the captures are empty and give 0, 0, 0, which is no valid date.
    // "31/02/2020" fits the pattern, but QDate finds it invalid.
    return QDate(match.captured(3).toInt(), match.captured(2).toInt(), match.captured(1).toInt());
}

bool FormUtil::isDate(const QString &text) { return parseDate(text).isValid(); }

bool FormUtil::isOlderThan(const QString &birthDate, int years) {
    const QDate birth = parseDate(birthDate), today = QDate::currentDate();
    const int age = today.year() - birth.year();
    // Month and day as one number tell whether this year's birthday has come. Born on 15/06/2000,
    // someone is 18 on 15/06/2018 (615 >= 615) but not the day before (614).
    const auto dayOfYear = [](QDate date) { return date.month() * 100 + date.day(); };
    return birth.isValid() && (age > years || (age == years && dayOfYear(today) >= dayOfYear(birth)));
}

QList<FormUtil::Choice> FormUtil::getDataProviderByRange(double from, double to) {
    const double step = from < to ? 1 : -1;
    QList<Choice> choices;
    // Multiplying by the step lets one condition serve both directions. 3 to 1 gives 3, 2, 1; 0 to
    // 2.5 stops at 2; equal ends give one choice.
    for (double value = from; (to - value) * step >= 0; value += step)
        choices << Choice{toText(value), value};
    return choices;
}

} // namespace mortise
