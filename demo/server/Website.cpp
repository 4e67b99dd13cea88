/*
 * Answers plain web requests by their path: handle picks the branch, and each helper builds a
 * whole response or passes the reply on to whoever draws the picture. Language, prices and units
 * follow the market that the configurator holds as its latest, so the same address can give
 * different content from one request to the next. Cars are named by texts that versionOf turns
 * into a Version, and a Version without a model means that the text named none. The player's
 * source and the list of test drives are the only state that requests change here.
 */
#include "demo/server/Website.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QRegularExpression>

#include "demo/server/Brochure.h"
#include "demo/server/Ink.h"

namespace demo {

namespace {

constexpr QSize ItemSize(480, 340);
constexpr QSize PageCar(1024, 480);

QString readText(const QString &path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
}

// "/img/items/ALARM.png", "/img/items/", ".png" → "ALARM"; null when the path has another form.
QString between(const QString &path, const QString &start, const QString &end) {
    // The length test keeps start and end from sharing characters. "/api/vn/models/key/config/"
    // starts with "/api/vn/models/key/" and ends with "/config/", but its 26 characters are fewer
    // than 19 + 8, so it is turned down.
    if (!path.startsWith(start) || !path.endsWith(end) || path.size() < start.size() + end.size()) return {};
    const QString name = path.mid(start.size(), path.size() - start.size() - end.size());
    // A slash within the name would mean a deeper path, which counts as another form. A path of
    // just start and end gives an empty name, so callers test for empty, not for null.
    return name.contains('/') ? QString() : name;
}

// A form writes its blanks as "+".
QString formValue(const HttpRequest &request, const QString &key) {
    // The value is fetched still encoded and "+" becomes a blank before the percent signs are
    // decoded. In the other order a typed plus would be lost: "A+B%2BC" has to give "A B+C".
    return QUrl::fromPercentEncoding(
        request.query.queryItemValue(key, QUrl::FullyEncoded).toLatin1().replace('+', ' '));
}

// Without codes, that of the model's first version.
QString brochureOf(const Model &model, const QStringList &codes) {
    // Path and parameter names have to match what handle and sendRecapPdf read. Each code gets its
    // own selectedCriteria, in the order of the list.
    QString address = "/drovix/drovix.action?loadRecapAsPdf=&modelKey=" + model.code;
    for (const QString &code : codes) address += "&selectedCriteria=" + code;
    return address;
}

} // namespace

Website::Website(const Catalogue &catalogue, const ConfiguratorService &configurator,
                 const RenderingService &rendering, PictureStore &store, const QString &folder)
    : m_catalogue(catalogue)
    , m_configurator(configurator)
    , m_rendering(rendering)
    , m_store(store)
    , m_pictures(folder + "/demo/catalogue")
    , m_folder(folder) {}

// Exact addresses come first, then prefixes, then forms with a name in the middle. A branch that
// answers returns at once, so that a request gets one reply; what matches nothing falls through to
// "not found" at the end.
void Website::handle(const HttpRequest &request, const HttpReply &reply) {
    const QString &path = request.path;
    if (path == "/nexil/b2c/config.action") return reply(settings());
    if (path == "/img/default-car.png") return m_rendering.drawDefault(reply);
    if (path == "/drovix/drovix.action") return sendRecapPdf(request, reply);
    if (path == "/playerconfig/switch.aspx") return reply(switchPage(request));
    // This branch does not return: the entry is noted, and the request goes on to the "/leads/"
    // branch, which shows the page of thanks. Each request for the address adds an entry, a reload
    // too.
    if (path == "/leads/thanks")
        m_testDrives << TestDrive{formValue(request, "name"), formValue(request, "email"),
                                  formValue(request, "day"), formValue(request, "uri")};
    if (path.startsWith("/social/")) return reply(socialPage(request));
    if (path == "/video/player")
        return reply(HttpResponse::html(readText(m_folder + "/demo/catalogue/pages/player.html")));
    if (path.startsWith("/leads/")) return reply(leadPage(request));
    if (path.startsWith("/c/")) return reply(sharedPage(request));
    if (const QString file = between(path, "/i18n/", ".properties"); !file.isEmpty())
        return reply(bundle(file));
    if (const QString key = between(path, "/api/vn/models/key/", "/config/"); !key.isEmpty())
        return reply(productPlan(key));
    if (const QString code = between(path, "/img/items/", ".png"); !code.isEmpty())
        return sendItemPicture(code, ItemSize, reply);
    if (const QString code = between(path, "/img/services/", ".png"); !code.isEmpty())
        return sendItemPicture(code, {720, 240}, reply); // for wide cells
    // Just one character is accepted, since key[0] is all that the label is drawn from and an
    // empty key has none.
    if (const QString key = between(path, "/img/co2/", ".png"); key.size() == 1)
        return reply({200, "image/png", encode(ItemPictures::efficiencyLabel(key[0]), "png")});
    if (const Model *model = m_catalogue.model(between(path, "/video/", ".avi")))
        return m_rendering.sendFilm(*model, reply);
    if (const Model *model = m_catalogue.model(between(path, "/img/models/", "/rangepage-off.png")))
        return m_rendering.drawRange(*model, reply);
    reply(HttpResponse::notFound());
}

// One device section serves them all: the application picks the one that bears its device's name.
HttpResponse Website::settings() const {
    QString text = readText(m_folder + "/demo/catalogue/config.xml");
    // The catalogue's home has to name a known model, as home.model is read below without a test.
    const Version home = m_configurator.versionOf(m_catalogue.home);
    // The placeholders are filled before the section is copied, so the copies carry the values as
    // well. "{home}" does not touch "{homeModel}", because the closing brace is part of what is
    // sought.
    text.replace("{server}", m_address);
    text.replace("{home}", m_configurator.linkTo(home));
    text.replace("{homeModel}", home.model->code);
    text.replace("{homeName}", home.model->name.in(m_configurator.latestMarket().language));
    // The 10 is the length of "</desktop>", so end lies just behind the closing tag.
    const qsizetype start = text.indexOf("<desktop>"), end = text.indexOf("</desktop>") + 10;
    const QString section = text.mid(start, end - start);
    // "desktop>" occurs in both the opening and the closing tag, so one replacement renames both.
    // Every copy goes in at the same place, which leaves end valid and puts the last device,
    // phone_ios, directly behind desktop.
    for (const char *device : {"android", "phone_android", "ios", "phone_ios"})
        text.insert(end,
                    "\n" + QString(section).replace("desktop>", QLatin1String(device) + QLatin1Char('>')));
    return {200, "text/xml; charset=utf-8", text.toUtf8()};
}

// Plays the showroom's display player: it tells what it shows, after switching to the source that is named.
HttpResponse Website::switchPage(const HttpRequest &request) {
    // Without a source the former one stays and is merely reported. After "source=TV" the answer
    // is "Source TV", and so it remains until another is named.
    if (const QString source = request.value("source"); !source.isEmpty()) m_playerSource = source;
    return {200, "text/plain; charset=utf-8", "Source " + m_playerSource.toUtf8()};
}

HttpResponse Website::bundle(const QString &name) const {
    static const QRegularExpression plain("^[A-Za-z0-9._-]+$");
    QFile file(m_folder + "/packaged/i18n/" + name + ".properties");
    // The name is matched before the file is opened; building the QFile above does not yet touch
    // the disk. The pattern has no slash, so a name cannot lead into another folder.
    if (!plain.match(name).hasMatch() || !file.open(QIODevice::ReadOnly)) return HttpResponse::notFound();
    return {200, "text/plain; charset=utf-8", file.readAll()};
}

void Website::sendItemPicture(const QString &code, QSize size, const HttpReply &reply) const {
    const Item *item = m_catalogue.anyItem(code);
    QString icon = item ? item->icon : QString();
    QColor tint = item ? m_catalogue.tint(*item) : QColor();
    // A tariff has no picture of its own here: it borrows that of the service whose code is the
    // tariff's family. Any other code is compared with the services as it stands.
    const QString ofService = item && item->isTariff() ? item->family : code;
    // A matching service overrides the icon and tint of the item. The loop runs on to the end, so
    // of several matches the last would count.
    for (const Service &service : m_catalogue.services) {
        if (service.code != ofService) continue;
        icon = service.icon;
        tint = QColor(0x1F, 0x9E, 0x8E);
    }
    if (!m_pictures.has(icon)) return reply(HttpResponse::notFound());
    // The key holds all that tells two pictures apart: icon, tint and width, as in "item NAME
    // #1f9e8e 720". The height is left out, which works while each width goes with one height (480
    // with 340, 720 with 240); another size of the same width would need it in the key. The
    // functions hold copies of the locals, so they do not depend on this call still running.
    m_store.fetch(
        QString("item %1 %2 %3").arg(icon, tint.name()).arg(size.width()),
        [=, this] { return encode(m_pictures.draw(icon, tint, size), "png"); },
        [=](const QByteArray &picture) {
            reply({200, "image/png", picture});
        });
}

HttpResponse Website::productPlan(const QString &key) const {
    const Model *model = m_catalogue.model(key);
    if (!model) return HttpResponse::notFound();
    // A locale without a market reads the words of the one that serves it.
    const QString &guest = m_configurator.latestLocale();
    const Market &host = m_configurator.latestMarket();
    int range = 0; // of the motor that goes farthest
    for (const Item &item : model->items)
        if (item.kind == Kind::Motor) range = std::max(range, m_catalogue.figures(*model, item.code).range);
    // Turns one text into a list of locale and label, an entry for each market. "{range}" becomes
    // the distance in that market's own unit, with a no-break space so that number and unit stay
    // on one line.
    const auto localised = [&](const Words &words) {
        const auto label = [&](const QString &locale, const Market &market) {
            const QString distance =
                QString::number(market.distance(range)) + QChar::Nbsp + market.distanceUnit();
            QString text = words.in(market.language);
            return QJsonObject{{"locale", locale}, {"label", text.replace("{range}", distance)}};
        };
        QJsonArray labels;
        for (const Market &market : m_catalogue.markets) labels << label(market.locale, market);
        // The guest locale gets the host's words and units under its own name. It is left out when
        // it is the host's own locale, which the loop has already added.
        if (!guest.isEmpty() && guest != host.locale) labels << label(guest, host);
        return labels;
    };
    // The price is that of the first level.
    const Version version = m_configurator.versionOf(key + '/' + model->items.first().code);
    QJsonArray images, stories;
    for (const QString &address : m_rendering.galleryOf(*model)) images << QJsonObject{{"uri", address}};
    // The application needs a full address here, and handle answers it in its "/video/" branch.
    const QJsonArray videos{QJsonObject{{"uri", m_address + "/video/" + key + ".avi"}}};
    for (const Story &story : model->stories)
        stories << QJsonObject{{"titles", localised(story.title)}, {"texts", localised(story.text)}};

    // The model's first item has to be a level, and versionOf has to complete it with a motor, for
    // both are read here without a test.
    const Motor &motor = *m_catalogue.motor(version.motor->code);
    const Amounts amounts = Pricing(host).baseAmounts(*model, *version.level, *version.motor);
    // Level and motor are joined language by language, in the order in which Words takes them:
    // French, English, German.
    const Words &level = version.level->name, &engine = version.motor->name;
    const QJsonObject plan{
        {"modelKey", key},
        {"modelName", localised(model->name)},
        {"slogan", localised(model->slogan)},
        {"adjectives", stories},
        {"gallery", QJsonObject{{"images", images}, {"videos", videos}}},
        {"baseVersion",
         localised({level.fr + ' ' + engine.fr, level.en + ' ' + engine.en, level.de + ' ' + engine.de})},
        {"fuel", localised(model->item(motor.energy)->name)},
        {"co2", QString::number(m_catalogue.figures(*model, motor.code).co2) + " g/km"},
        {"cylindree", motor.capacity > 0 ? QString("%1 cm³").arg(motor.capacity) : QString()},
        {"price", QString::number(amounts.total())},
    };
    return {200, "application/json; charset=utf-8", QJsonDocument(plan).toJson(QJsonDocument::Compact)};
}

HttpResponse Website::page(const QString &name, const QHash<QString, QString> &texts) const {
    const QString language = m_configurator.latestMarket().language;
    const QString folder = m_folder + "/demo/catalogue/pages/";
    QString content = readText(folder + name + '_' + language + ".html");
    // A page that lacks a file in the market's language ends here, and so does an empty file.
    if (content.isEmpty()) return HttpResponse::notFound();
    // Values are escaped because some come straight from the request: a name typed as "<b>" has to
    // show as text, not act as markup.
    for (auto text = texts.begin(); text != texts.end(); ++text)
        content.replace('{' + text.key() + '}', text->toHtmlEscaped());
    QString page = readText(folder + "layout.html");
    page.replace("{language}", language);
    page.replace("{title}", m_catalogue.text("pageTitle").in(language));
    page.replace("{legal}", m_catalogue.text("legal").in(language));
    // Callers give the accent as bare hex digits, such as "949494"; the "#" is added here. Every
    // page needs one, as the ink is chosen to suit it.
    const QString accent = '#' + texts.value("accent");
    page.replace("{accent}", accent);
    page.replace("{ink}", inkOn(QColor(accent)));
    // The content goes in last, so the replacements above touch the layout alone, and a visitor's
    // text such as "{legal}" is not filled in by them.
    return HttpResponse::html(page.replace("{content}", content));
}

HttpResponse Website::leadPage(const HttpRequest &request) const {
    // The last part of the path names the page, and just the names listed below may become part of
    // a file name.
    const QString name = request.path.section('/', -1);
    static const QStringList pages{"try", "brochure", "dealers", "thanks", "rate", "upgrade"};
    if (!pages.contains(name)) return HttpResponse::notFound();
    // The visitor's own car where its link is given, else the model as the maker shows it.
    Version version = m_configurator.versionOf(request.value("uri"));
    // Taken before version may be replaced below: the brochure is to hold what the visitor's link
    // chose, not the colour picked for the picture.
    const QStringList visitorsChoices = version.chosen;
    // The model comes from the car's link, else from modelKey, else from the catalogue's home.
    const Model *model = version.model ? version.model : m_catalogue.model(request.value("modelKey"));
    if (!model) model = m_configurator.versionOf(m_catalogue.home).model;
    if (!version.model) version = m_configurator.versionOf(model->code + '/' + model->pictureColour);
    const VersionRecords records(m_catalogue, m_configurator.latestMarket());
    return page(name, {{"model", records.words(model->name)},
                       {"version", records.versionName(version)},
                       {"link", m_configurator.linkTo(version)},
                       {"name", formValue(request, "name")},
                       {"accent", model->accent},
                       {"picture", m_rendering.addressOf(version, "Ext_17", PageCar, {})},
                       {"brochure", brochureOf(*model, visitorsChoices)}});
}

// Plays the pages of both social networks: it shows what would be posted.
HttpResponse Website::socialPage(const HttpRequest &request) const {
    QStringList post;
    // The networks name their parameters differently, so all the names are tried in a fixed order
    // and the absent ones are dropped. A request with just "text=Hello" shows "Hello" without
    // blank lines.
    for (const char *key : {"p[title]", "p[summary]", "p[url]", "u", "text"}) post << request.value(key);
    post.removeAll(QString());
    return page("social", {{"post", post.join('\n')}, {"accent", "949494"}});
}

// What someone sees who opens the link that a visitor shared.
HttpResponse Website::sharedPage(const HttpRequest &request) const {
    // The whole path is passed on, "/c/" included, so versionOf has to read that form as well as
    // bare codes. Unlike the lead pages, an unknown car gets no substitute.
    const Version version = m_configurator.versionOf(request.path);
    if (!version.model) return HttpResponse::notFound();
    const Market &market = m_configurator.latestMarket();
    const VersionRecords records(m_catalogue, market);
    return page("shared", {{"model", records.words(version.model->name)},
                           {"version", records.versionName(version)},
                           {"price", records.money(records.pricing().amounts(version).total())},
                           {"accent", version.model->accent},
                           {"picture", m_rendering.addressOf(version, "Ext_17", PageCar, {})},
                           {"brochure", brochureOf(*version.model, version.chosen)}});
}

void Website::sendRecapPdf(const HttpRequest &request, const HttpReply &reply) const {
    const QString model = request.value("modelKey");
    if (!m_catalogue.model(model)) return reply(HttpResponse::notFound());
    // The parameter may occur many times, once per code, as brochureOf writes it. With modelKey M
    // and the codes A and B, versionOf gets "M/A/B".
    QStringList codes = request.query.allQueryItemValues("selectedCriteria", QUrl::FullyDecoded);
    if (codes.isEmpty()) codes << m_catalogue.model(model)->items.first().code;
    const Version version = m_configurator.versionOf(model + '/' + codes.join('/'));
    const QString locale = request.value("forceLocale");
    // A locale in the request overrides the latest market. The market is copied because the
    // function below keeps it until the car is drawn.
    const Market market = locale.isEmpty() ? m_configurator.latestMarket() : m_catalogue.market(locale);
    // The second currency needs a conversion rate as well as a matching name: an absent parameter
    // would otherwise equal an empty currency name.
    const PriceDisplay display{.beforeTax = request.value("currentType") == "HT",
                               .inSecondCurrency = market.conversionRate > 0 &&
                                                   request.value("currentCurrency") == market.secondCurrency};
    // The document is made once the picture of the car is there. If the body is no picture,
    // fromData yields a null image and brochure is called with that.
    m_rendering.drawForPrint(version, [=, this](const HttpResponse &car) {
        reply({200, "application/pdf",
               brochure(m_catalogue, market, version, display, QImage::fromData(car.body))});
    });
}

} // namespace demo
