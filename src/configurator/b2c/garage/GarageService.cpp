/*
 * Turns the list of saved cars into an XML document in the storage folder and back. Reading yields
 * the cars together with a state that tells how the file was found. The caller hands that state
 * back when saving, where it decides whether the file is replaced, set aside or left alone. Writer
 * and reader must agree on element names, date form and query form. Apart from this, the addresses
 * of stored pictures are brought up to date.
 */
#include "configurator/b2c/garage/GarageService.h"

#include <QRegularExpression>
#include <QUrlQuery>
#include <QXmlStreamReader>

#include "platform/data/XmlNode.h"
#include "platform/device/Files.h"

namespace b2c {

namespace {

// "Sat Mar 5 09:07:02 GMT+0100 2016"
QString dateText(const QDateTime &date) {
    // The sign is written apart, so the offset comes from absolute values, as hours times 100 plus
    // minutes: -210 minutes give 3 * 100 + 30 = 330, written as -0330.
    const QDateTime local = date.toLocalTime();
    const int minutes = local.offsetFromUtc() / 60;
    const int offset = std::abs(minutes) / 60 * 100 + std::abs(minutes) % 60;
    return u"%1 GMT%2%3 %4"_s.arg(
        QLocale::c().toString(local, u"ddd MMM d HH:mm:ss"), minutes < 0 ? u"-"_s : u"+"_s,
        QString::number(offset).rightJustified(4, u'0'), QString::number(local.date().year()));
}

// A car is not lost for its date: one that can't be read is today's.
QDateTime parseDate(const QString &text) {
    // Puts the parts in the order of RFC 2822 once the weekday is cut off: "Mar 5 09:07:02
    // GMT+0100 2016" becomes "5 Mar 2016 09:07:02 +0100". Leading blanks must go first, or they
    // would shift the four dropped characters.
    static const QRegularExpression form(uR"((\w+) (\d+) ([\d:]+) GMT([+-]\d{4}) (\d+))"_s);
    const QDateTime date = QDateTime::fromString(
        text.simplified().mid(4).replace(form, uR"(\2 \1 \5 \3 \4)"_s), Qt::RFC2822Date);
    return date.isValid() ? date : QDateTime::currentDateTime();
}

QString element(const QString &name, const QString &value) {
    QString text;
    // Goes by whole code points, so a character beyond 16 bits isn't split into surrogates. Line
    // breaks are dropped too.
    for (const char32_t character : value.toUcs4()) {
        if (character == U'&')
            text += u"&amp;";
        else if (character == U'<')
            text += u"&lt;";
        else if (character == U'>')
            text += u"&gt;";
        else if (character == U'\t' || (character >= U' ' && character != 0xFFFE && character != 0xFFFF))
            text += QChar::fromUcs4(character); // XML forbids the others
    }
    return text.isEmpty() ? u"      <%1/>\n"_s.arg(name) : u"      <%1>%2</%1>\n"_s.arg(name, text);
}

// "Deposit=2000&Duration=48"
QString queryOf(const QMap<QString, QString> &values) {
    QStringList pairs;
    // Encoding keeps an & or = inside a value from splitting it when valuesOf reads it back: "a&b"
    // is written as a%26b.
    for (const auto &[name, value] : values.asKeyValueRange())
        pairs << name + u'=' + QString::fromLatin1(QUrl::toPercentEncoding(value));
    return pairs.join(u'&');
}

QMap<QString, QString> valuesOf(const QString &query) {
    QMap<QString, QString> values;
    for (const auto &[name, value] : QUrlQuery(query).queryItems(QUrl::FullyDecoded))
        values.insert(name, value);
    return values;
}

QString markup(const GarageConfigVo &car) {
    const auto optional = [](const QString &name, const QString &value) {
        return value.isEmpty() ? QString() : element(name, value);
    };
    return u"    <config>\n"_s + element(u"name"_s, car.name) + element(u"modelName"_s, car.modelName) +
           element(u"equipName"_s, car.equipName) + element(u"motorName"_s, car.motorName) +
           element(u"imageUrl"_s, car.imageUrl) + element(u"date"_s, dateText(car.date)) +
           element(u"uri"_s, car.uri) + element(u"vcdLine"_s, car.vcdLine) +
           element(u"autosave"_s, car.autosave ? u"true"_s : u"false"_s) +
           optional(u"choices"_s, car.choices) + optional(u"financing"_s, queryOf(car.financing)) +
           u"    </config>\n"_s;
}

// The reader stands on a "config" element.
GarageConfigVo readCar(QXmlStreamReader &in) {
    // Of a repeated element the first counts. A missing one gives an empty string, so an entry
    // without autosave counts as named by somebody. The loop ends on this car's closing tag, from
    // where readCars goes on.
    QHash<QString, QString> values;
    while (in.readNextStartElement()) {
        const QString name = in.name().toString();
        const QString text = in.readElementText(QXmlStreamReader::IncludeChildElements);
        if (!values.contains(name)) values.insert(name, text);
    }
    return {.name = values[u"name"_s],
            .modelName = values[u"modelName"_s],
            .equipName = values[u"equipName"_s],
            .motorName = values[u"motorName"_s],
            .imageUrl = values[u"imageUrl"_s],
            .date = parseDate(values[u"date"_s]),
            .uri = values[u"uri"_s],
            .vcdLine = values[u"vcdLine"_s],
            .choices = values[u"choices"_s],
            .autosave = values[u"autosave"_s] == u"true",
            .financing = valuesOf(values[u"financing"_s])};
}

// An error anywhere, even after the last car, gives nullopt, which makes getConfigs rescue what it
// can. A well-formed document without cars gives an empty list.
std::optional<QList<GarageConfigVo>> readCars(const QString &document) {
    QList<GarageConfigVo> cars;
    QXmlStreamReader in(document);
    while (!in.atEnd())
        if (in.readNext() == QXmlStreamReader::StartElement && in.name() == u"config") cars << readCar(in);
    return in.hasError() ? std::nullopt : std::optional(cars);
}

// Of a damaged document, each car that is whole in itself.
QList<GarageConfigVo> rescueCars(const QString &document) {
    QList<GarageConfigVo> cars;
    for (const QString &car : XmlNode::rescue(document, u"config"_s))
        cars << readCars(car).value_or(QList<GarageConfigVo>());
    return cars;
}

} // namespace

GarageService::GarageService(const QString &domain) {
    static const QRegularExpression scheme(u"^.*?https?://"_s), unsafe(uR"([/\\:*?"<>|\x00-\x1f])"_s);
    // The scheme must go before the unsafe characters are replaced, as its colon and slashes would
    // no longer match afterwards. A domain of host:8080 gives user-garagehost_8080.xml.
    m_fileName = QString(FILENAME).replace(u"{0}"_s, QString(domain).remove(scheme).replace(unsafe, u"_"_s));
}

GarageService::Content GarageService::getConfigs() const {
    // No file, or a blank one, counts as a whole but empty garage, so the first car can be saved.
    // A failed read gives Unread instead, and saveConfigs then refuses.
    if (!Files::exists(Files::Folder::Storage, m_fileName)) return {};
    try {
        const QString document = Files::readText(Files::Folder::Storage, m_fileName);
        if (document.trimmed().isEmpty()) return {};
        const auto cars = readCars(document);
        return cars ? Content{*cars} : Content{rescueCars(document), State::Damaged};
    } catch (const Error &error) {
        qWarning("The garage can't be read: %s", error.what());
        return {{}, State::Unread};
    }
}

bool GarageService::saveConfigs(const QList<GarageConfigVo> &configs, State found) const {
    // The file is replaced whole, so a list made without knowing its content would wipe out the
    // cars in it.
    if (found == State::Unread) return false;
    QString cars;
    for (const GarageConfigVo &car : configs) cars += markup(car);
    const QString list = cars.isEmpty() ? u"  <configs/>\n"_s : u"  <configs>\n%1  </configs>\n"_s.arg(cars);
    try {
        const auto write = found == State::Damaged ? Files::writeAndSetAside : Files::write;
        write(Files::Folder::Storage, m_fileName, u"<garage>\n%1</garage>"_s.arg(list).toUtf8());
        return true;
    } catch (const Error &error) {
        qWarning("The garage can't be written: %s", error.what());
        return false;
    }
}

// Replaces parameters that the address already has and adds none; without a question mark it comes
// back unchanged. For a width of 293, width=800&angle=2 becomes width=293&angle=2. The = in each
// wanted name keeps bookmark= from matching bookmarkSet=.
QString GarageService::getGoodUrl(const QString &url, QSize size) {
    const QStringList pieces = url.split(u'?');
    if (pieces.size() < 2) return url;
    const std::pair<QString, QString> wanted[]{{u"width="_s, QString::number(size.width())},
                                               {u"height="_s, QString::number(size.height())},
                                               {u"bookmark="_s, BOOKMARK},
                                               {u"bookmarkSet="_s, BOOKMARK_SET}};
    QStringList parameters = pieces[1].split(u'&');
    for (QString &parameter : parameters)
        for (const auto &[name, value] : wanted)
            if (parameter.contains(name)) {
                parameter = name + value;
                break;
            }
    return pieces[0] + u'?' + parameters.join(u'&');
}

} // namespace b2c
