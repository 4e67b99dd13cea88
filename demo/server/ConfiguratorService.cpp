/*
 * Answers the remote calls of the car configurator. A call is looked up by name in a table that
 * gives its handler and signature; its arguments are checked, the handler runs, and the result or
 * a fault is encoded. The chosen car isn't kept here: the client sends its model and codes along,
 * the model's rules turn them into a version, and a StepAnswers object shapes the reply for the
 * session's market. Between calls the service remembers such things as each session's locale.
 * Handlers report failure by throwing, and answer() turns the exceptions into faults.
 */
#include "demo/server/ConfiguratorService.h"

#include <QUuid>

#include "platform/data/AmfObjects.h"

namespace demo {

using namespace business;

namespace {

constexpr char Destination[] = "drovixApiV16_4m1";
constexpr char LinkPath[] = "/c/";

// Raised by the server's own rules; the application shows no error for it.
struct RuleException {
    DExceptionType type;
};

// The type travels twice, as the text of the fault and in the DException attached as its cause.
// Faults for platform errors have no such cause.
QByteArray encode(const RemoteCall &call, const RuleException &exception) {
    auto cause = make<DException>();
    cause->type = exception.type;
    return encodeFault(call, {"Server.Processing", exception.type.name(), {}, cause});
}

// The client may send one code as a plain text or several as a collection; both become a list.
QStringList texts(const Value &value) {
    if (value.is<QString>()) return {value.to<QString>()};
    QStringList result;
    for (const QString &text : List<QString>(value.to<ListCollection>())) result << text;
    return result;
}

} // namespace

// What a handler gets to work with: the request and shortcuts from it to the rules, codes and
// market. Each shortcut is worked out anew on every use, so codes() and answers() reflect the
// request and nothing stored.
struct ConfiguratorService::Call {
    const ConfiguratorService &service;
    RemoteCall remote;

    Value argument(int position) const { return remote.arguments.value(position); }
    QString text(int position) const { return argument(position).to<QString>(); }

    // Throws MISSING_MODELKEY if the request has no configuration or names an unknown model.
    const Rules &rules() const { return service.rules(configuration()->modelKey); }
    QStringList codes() const { return texts(Value(Ref<ListCollection>(configuration()->selectedCriteria))); }
    const Market &market() const {
        return service.m_catalogue.market(service.m_locales.value(remote.sessionId));
    }
    // Resolves the codes of the request into a version first. Operations without a configuration
    // among their arguments must pass a version of their own, as the lookup would throw.
    StepAnswers answers() const { return answers(rules().resolve(codes())); }
    StepAnswers answers(const Version &version) const {
        return {service.m_catalogue, service.rules(version.model->code), market(), version};
    }

private:
    // First for nearly every operation, last for those that also take a form.
    Ref<DConfiguration> configuration() const {
        for (const Value &value : remote.arguments)
            if (const auto configuration = value.to<DConfiguration>()) return configuration;
        throw RuleException{DExceptionType::MISSING_MODELKEY};
    }
};

ConfiguratorService::ConfiguratorService(const Catalogue &catalogue)
    : m_catalogue(catalogue) {
    // The rules are built once for each model, and every call shares them.
    for (const Model &model : catalogue.models) m_rules.emplace(model.code, Rules(model));
}

const QHash<QString, ConfiguratorService::Operation> &ConfiguratorService::operations() {
    using S = ConfiguratorService;
    using namespace takes;
    // Maps each operation name to its handler and the arguments it takes. answer() checks the
    // arguments before it calls the handler, so handlers convert them without further tests; a
    // signature that is changed here has to match what its handler reads.
    static const QHash<QString, Operation> all{
        {"getPlatformStatus", {&S::platformStatus, {words}}},
        {"getURLServices", {&S::urlServices, {}}},
        {"selectLocale", {&S::selectLocale, {locale}}},
        {"getModelFamiliesForNexil", {&S::families, {}}},
        {"initConfiguration", {&S::initConfiguration, {modelOrCar}}},
        {"initConfigurationWithUri", {&S::initConfigurationWithUri, {model, words}}},
        {"getConfigurationFromUri", {&S::configurationFromUri, {words}}},
        {"getSharedConfigurationUri", {&S::sharedConfigurationUri, {car}}},
        {"selectData", {&S::selectData, {car, oneOrMoreCriteria, dataTypes, yes, yes}}},
        {"removeData", {&S::removeData, {car, oneOrMoreCriteria, dataTypes}}},
        {"loadEquipmentLevels", {&S::equipmentLevels, {car}}},
        {"loadMotorizationData", {&S::motorization, {car}}},
        {"loadOptionsAndPacks", {&S::optionsAndPacks, {car}}},
        {"loadVisualizationData", {&S::visualization, {car}}},
        {"loadElvoServices", {&S::elvoServices, {car}}},
        {"loadServices", {&S::services, {car}}},
        {"loadRecap", {&S::recap, {car}}},
        {"loadConsumptionAndCo2EfficiencyData", {&S::consumption, {car}}},
        {"loadResultingBaseVCDPrices", {&S::basePrices, {car, criteria}}},
        {"loadResultingVCDPrices", {&S::prices, {car, criteria}}},
        {"loadTechnicalCriteriaForMotor", {&S::technicalCriteria, {model, criterion}}},
        {"loadMultimediaSheet", {&S::multimediaSheet, {model, criterion}}},
        {"saveConfigurationURI", {&S::exportToDealer, {order, car}}},
        {"saveNetworkShareConfiguration", {&S::accepted, {words, mailAddress, origin, car}}},
        {"sendBookletByMail",
         {&S::accepted, {mailAddress, mailAddresses, perhapsWords, words, perhapsWords, perhapsWords}}},
        {"sendSharedConfigurationUriByMail", {&S::accepted, {mailAddresses, words, words, words}}},
        {"sendSharedConfigurationUriByMailWithSigning",
         {&S::accepted, {mailAddresses, words, words, words, perhapsWords}}},
        {"changePriceType", {&S::accepted, {priceType}}},
        {"popularizeConfiguration", {&S::accepted, {car}}},
    };
    return all;
}

// Handles one request from session to encoded reply. Rule exceptions and platform errors are
// caught separately, since they become different faults.
QByteArray ConfiguratorService::answer(RemoteCall call) {
    // An unknown session id isn't adopted but replaced by a new one, with the first market's
    // locale. The call was passed by value, so the new id can be written into it, where the
    // handler and the encoder find it.
    if (!m_locales.contains(call.sessionId)) {
        call.sessionId = QUuid::createUuid().toString(QUuid::WithoutBraces);
        m_locales[call.sessionId] = m_catalogue.markets.first().locale;
    }
    try {
        const auto operation = operations().find(call.operation);
        if (call.destination != Destination || operation == operations().end())
            return encodeFault(call, {"Server.Resource.Unavailable",
                                      call.destination + " has no operation " + call.operation,
                                      {},
                                      {}});
        // A null text means that the arguments fit. Otherwise the objection is noted in
        // m_objections and thrown, and the catch below makes a fault of it.
        if (const QString wrong = objectionTo(call.arguments, operation->signature, m_catalogue);
            !wrong.isNull()) {
            m_objections << call.operation + ' ' + wrong;
            throw platform::Error(m_objections.last());
        }
        Value answer = (this->*operation->answer)({*this, call});
        // An alteration registered for this operation changes the finished answer just before it
        // is encoded. Without one, the lookup gives an empty function, which tests as false.
        if (const Alteration change = m_alterations.value(call.operation)) change(answer);
        return encodeResult(call, answer);
    } catch (const RuleException &exception) {
        return encode(call, exception);
    } catch (const platform::Error &error) {
        return encodeFault(call, {"Server.Processing", error.message(), {}, {}});
    }
}

// Gives one of two faults without looking at the operation: one with a rule exception attached, or
// a plain one with a message.
QByteArray ConfiguratorService::refuse(const RemoteCall &call, bool withException) const {
    if (withException) return encode(call, RuleException{DExceptionType::NO_CUSTOMIZATION});
    return encodeFault(call, {"Server.Processing", "The configurator is out of order", {}, {}});
}

// Throws for an unknown model and never returns an empty result, so callers can use the reference
// at once.
const Rules &ConfiguratorService::rules(const QString &model) const {
    const auto found = m_rules.find(model);
    if (found == m_rules.end()) throw RuleException{DExceptionType::MISSING_MODELKEY};
    return found->second;
}

// --- The start ---

Value ConfiguratorService::platformStatus(const Call &) { return PlatformStatus::UP_TO_DATE; }

Value ConfiguratorService::urlServices(const Call &) {
    auto services = make<DUrlServices>();
    // Both platforms point to the same object, so the settings made through ios in the next line
    // hold for android too.
    services->android = services->ios = make<DNexilSysPreference>();
    services->ios->finance = services->ios->defaultOffer = true;
    services->brochureAsPdf = "/drovix/drovix.action?loadRecapAsPdf=";
    services->bundleName = "com.corvane.varnel.components.component-drovix";
    services->cdnUrl = "";
    services->localesPath = "i18n";
    services->vistrelDefaultImage = "/img/default-car.png";
    services->vistrelDomain = m_address;
    services->dLocaleImages = List<AmfObject>::of();
    for (const Market &market : m_catalogue.markets) {
        auto locale = make<AmfObject>();
        locale->setMember("locale", market.locale);
        services->dLocaleImages.add(locale);
    }
    return services;
}

// The session keeps the locale of the market that was found, not the text the client sent, and the
// same locale is the reply.
Value ConfiguratorService::selectLocale(const Call &call) {
    m_latestLocale = call.text(0);
    return m_locales[call.remote.sessionId] = latestMarket().locale;
}

Value ConfiguratorService::families(const Call &call) {
    const QString language = call.market().language;
    List<DNexilFamily> families = List<DNexilFamily>::of();
    // Families and models keep the order of the catalogue. A family without models still appears,
    // with an empty list, while a model whose family isn't listed doesn't appear at all.
    for (const Family &family : m_catalogue.modelFamilies) {
        auto record = make<DNexilFamily>();
        record->familyKey = family.code;
        record->familyLabel = family.name.in(language);
        record->models = List<DNexilModel>::of();
        for (const Model &model : m_catalogue.models) {
            if (model.family != family.code) continue;
            auto entry = make<DNexilModel>();
            entry->modelKey = entry->imagesKey = model.code;
            entry->modelLabel = model.name.in(language);
            entry->hexaColor = model.accent;
            record->models.add(entry);
        }
        families.add(record);
    }
    return families;
}

// --- Opening a configuration ---

Value ConfiguratorService::initConfiguration(const Call &call) {
    // The argument is either a model code or a whole configuration. A text opens the model with no
    // codes chosen; otherwise the codes of the configuration are resolved.
    if (!call.argument(0).is<QString>()) return call.answers().opening();
    return call.answers(rules(call.text(0)).opening({})).opening();
}

// If no model can be found in the link, the first argument, a model code, opens a fresh
// configuration instead.
Value ConfiguratorService::initConfigurationWithUri(const Call &call) {
    const Version version = versionOf(call.text(1));
    return version.model ? Value(call.answers(version).opening()) : initConfiguration(call);
}

QString ConfiguratorService::linkTo(const Version &version) const {
    return m_address + LinkPath + m_catalogue.tariff + '/' + VersionRecords::line(version);
}

// Skips everything before the first known model code. Without a link path indexOf() gives -1, so
// mid(0) keeps the whole line. From "/c/T1/CITY/A/B" come c, T1, CITY, A and B; if CITY is a
// model, c and T1 are dropped and its rules read A and B.
Version ConfiguratorService::read(const QString &line, Reading reading) const {
    QStringList codes = line.mid(line.indexOf(LinkPath) + 1).split('/', Qt::SkipEmptyParts);
    while (!codes.isEmpty() && !m_catalogue.model(codes.first())) codes.removeFirst();
    // The model code is taken off before the remaining codes are passed on, since C++17 evaluates
    // the called expression ahead of its arguments. If no model was found, the version is empty
    // and its model is null, which callers test.
    return codes.isEmpty() ? Version() : (rules(codes.takeFirst()).*reading)(codes);
}

// A link to a car carries its tariff, one to a model needs none. With an older one the car may have lost
// something, or be gone. The application hands links on as they came, so those out of a page or an e-mail are
// still escaped.
Value ConfiguratorService::configurationFromUri(const Call &call) {
    const QString link = QUrl::fromPercentEncoding(call.text(0).toUtf8());
    const Version version = versionOf(link);
    if (!version.model) {
        auto gone = make<DConfiguratorInfos>();
        // No known model is left in the link: type 3 if it has the form of a car link, type 4 for
        // anything else.
        gone->obsolescence = link.contains(LinkPath) ? EnumObsolescence::OBSOLESCENCE_TYPE_3
                                                     : EnumObsolescence::OBSOLESCENCE_TYPE_4;
        return gone;
    }
    const Ref<DConfiguratorInfos> infos = call.answers(version).opening();
    // Takes whatever follows the model code in the link and compares it with the version that came
    // out. If the link names A and B but the version has only A, the car is incomplete. A link
    // without codes counts as complete.
    const QStringList codes = link.section('/' + version.model->code + '/', 1).split('/', Qt::SkipEmptyParts);
    const bool complete =
        std::all_of(codes.begin(), codes.end(), [&](const QString &code) { return version.has(code); });
    // Type 2 means that something was lost. Type 1 means that all codes survived but the link
    // lacks the current tariff; a link with the model directly after the link path, such as
    // "/c/CITY", is exempt. Otherwise the field stays as opening() left it.
    if (!complete)
        infos->obsolescence = EnumObsolescence::OBSOLESCENCE_TYPE_2;
    else if (!link.contains('/' + m_catalogue.tariff + '/') && !link.contains(LinkPath + version.model->code))
        infos->obsolescence = EnumObsolescence::OBSOLESCENCE_TYPE_1;
    return infos;
}

Value ConfiguratorService::sharedConfigurationUri(const Call &call) {
    const Version version = call.rules().resolve(call.codes());
    const QString language = call.market().language;
    auto uri = make<DSharedConfigurationUri>();
    uri->configurationUri = linkTo(version);
    uri->modelName = version.model->name.in(language);
    uri->motorization = version.motor->name.in(language);
    uri->versionName = version.level->name.in(language);
    return uri;
}

// --- The steps ---

Value ConfiguratorService::selection(const Call &call, const Change &change) const {
    // Hands over the version before the change as well, resolved from the codes the client sent,
    // while the answers and the link are made for the version after it.
    const auto result = call.answers(change.version).selection(change, call.rules().resolve(call.codes()));
    result->configurationUri = linkTo(change.version);
    return result;
}

Value ConfiguratorService::selectData(const Call &call) {
    return selection(call, call.rules().select(call.codes(), texts(call.argument(1))));
}

Value ConfiguratorService::removeData(const Call &call) {
    return selection(call, call.rules().remove(call.codes(), texts(call.argument(1))));
}

Value ConfiguratorService::equipmentLevels(const Call &call) { return call.answers().levels(); }
Value ConfiguratorService::motorization(const Call &call) { return call.answers().motors(); }
Value ConfiguratorService::optionsAndPacks(const Call &call) { return call.answers().options(); }
Value ConfiguratorService::visualization(const Call &call) { return call.answers().visuals(); }
Value ConfiguratorService::elvoServices(const Call &call) { return call.answers().services(); }
Value ConfiguratorService::recap(const Call &call) { return call.answers().recap(m_address); }

// Also of a motor that the chosen level can't have: it stands last among the codes.
Value ConfiguratorService::consumption(const Call &call) {
    // Reversed, the list that goes to resolve() begins with that motor instead of ending with it.
    QStringList codes = call.codes();
    std::reverse(codes.begin(), codes.end());
    return call.answers(call.rules().resolve(codes)).consumption(m_address);
}

Value ConfiguratorService::basePrices(const Call &call) {
    return call.answers().prices(texts(call.argument(1)), false);
}
Value ConfiguratorService::prices(const Call &call) {
    return call.answers().prices(texts(call.argument(1)), true);
}

// Wraps the same service list that loadElvoServices returns. The other two lists are sent empty,
// not left unset.
Value ConfiguratorService::services(const Call &call) {
    auto data = make<DServiceData>();
    data->c2gServices = List<>::of();
    data->serviceContracts = List<>::of();
    data->serviceBaremeObjects = Ref<ListCollection>(call.answers().services());
    return data;
}

// Of a model and one of its motors.
Value ConfiguratorService::technicalCriteria(const Call &call) {
    // The request has no configuration, so the version is resolved from the motor code alone. The
    // loop then picks that motor from the model's motors and files its four figures under their
    // codes; if no motor has the code, the map stays empty.
    const Rules &model = rules(call.text(0));
    const auto motors = call.answers(model.resolve({call.text(1)})).motors()->motors;
    auto criteria = make<DMap>();
    criteria->map = Map<>::of();
    for (const Ref<DMotor> &motor : List<DMotor>(motors->criteria))
        if (motor->code == call.text(1))
            for (const auto &figure : {motor->consumption, motor->co2, motor->power, motor->gearbox})
                criteria->map.put(figure->code, figure);
    return criteria;
}

// What a pack holds, and what it saves.
static QString packContents(const Catalogue &catalogue, const Model &model, const Item &pack,
                            const Market &market) {
    QString markup = "<p>" + catalogue.text("packHolds").in(market.language) + "</p>";
    // The item lookup needs no null test, because the reader has cut the list down to codes that
    // this model has. Item names are escaped, while the catalogue's own texts go into the markup
    // as they are.
    for (const QString &code : pack.brings)
        markup += "<p>• " + model.item(code)->name.in(market.language).toHtmlEscaped() + "</p>";
    const int percent = Pricing(market).saving(model, pack);
    if (percent <= 0) return markup;
    // The text has to contain the placeholder %1, which arg() replaces with the percentage.
    return markup + "<p><b>" + catalogue.text("packSaves").in(market.language).arg(percent) + "</b></p>";
}

Value ConfiguratorService::multimediaSheet(const Call &call) {
    // Called only for its exception: an unknown model must stop here, before the next line
    // dereferences the pointer.
    rules(call.text(0));
    const Model &model = *m_catalogue.model(call.text(0));
    const Item *item = model.item(call.text(1));
    // An unknown item, or one without a sheet, gives an empty value and not a fault.
    if (!item || !item->hasSheet()) return {};
    const QString language = call.market().language;
    auto sheet = make<DMultimediaSheet>();
    if (!item->text.isEmpty()) sheet->description = "<p>" + item->text.in(language).toHtmlEscaped() + "</p>";
    if (item->kind == Kind::Pack)
        sheet->description += packContents(m_catalogue, model, *item, call.market());
    sheet->uri = m_address + "/img/items/" + item->code + ".png";
    return sheet;
}

// --- What leaves the house ---

Value ConfiguratorService::exportToDealer(const Call &call) {
    // Works on a copy of the number and removes its zeros. "0042" leaves "42" and is accepted;
    // "0000" leaves nothing and is refused, and so is an empty number.
    QString digits = call.argument(0).to<DConfigurationURIForm>()->identifier;
    const bool isKnown = !digits.remove('0').isEmpty(); // everybody is but number 0
    auto result = make<DConfigurationURIResult>();
    result->returnCode = isKnown ? "OK" : "KO";
    if (!isKnown) result->errorMessage = m_catalogue.text("unknownStaff").in(call.market().language);
    return result;
}

// Confirms without acting on the request. The arguments have still been checked against the
// operation's signature by then.
Value ConfiguratorService::accepted(const Call &) { return "OK"; }

} // namespace demo
