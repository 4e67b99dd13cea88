/*
 * Chooses the settings document for this device and reads it into the values that the getters
 * answer from. A valid document kept in storage comes first, then the packaged one of the country,
 * then the packaged default. From it sectionFor picks the element for the platform, with a
 * dealer's changes laid over it in bar mode, and parseSection fills headings, properties, leads
 * and form fields. Parsing also reaches outside: it can set the shared locale and hide the
 * window's pointer. Timers and analytics accounts are read from the XML each time they are asked
 * for.
 */
#include "configurator/air/core/settings/AirConfigXmlManager.h"

#include <QRegularExpression>

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/air/core/settings/AirScreenHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/device/DeviceProfile.h"
#include "platform/device/Files.h"
#include "platform/window/Window.h"

namespace air {

namespace {

// Only the exact text "no" switches an element off; a missing attribute or another word leaves it
// on.
bool isOff(const XmlNode &element) { return element.attribute(u"activated"_s) == u"no"; }

// The number that a text begins with: "1004px" is 1004.
std::optional<double> leadingNumber(const QString &text) {
    // Digits must come first, after blanks and a sign at most: "12.5%" gives 12.5, while ".5" and
    // "px10" give nothing.
    static const QRegularExpression number(u"^\\s*([+-]?[0-9]+(?:\\.[0-9]+)?)"_s);
    const auto match = number.match(text);
    return match.hasMatch() ? std::optional(match.captured(1).toDouble()) : std::nullopt;
}

int leadingInteger(const QString &text) { return toInt(leadingNumber(text).value_or(0)); }

// The car is soft on a screen that has more pixels than its pictures, so all but phones ask for as many as
// they show, as far as the rendering server, the line and the memory bear it.
double pictureScale(QSizeF format = {1280, 800}) {
    constexpr double MOST = 2;
    if (DeviceProfile::current().isPhone) return 1;
    const auto &assets = MortiseAssetsManager::getInstance();
    const QSizeF stage(assets.stageWidth(), assets.stageHeight());
    // The larger ratio makes the picture cover the stage both ways. For a format of 1280 x 800, a
    // car 1920 wide and a stage 1000 high, the ratios are 1.5 and 1.25, so 1.5 is taken; a
    // fineness of 2 makes that 3, which the clamp below cuts to 2.
    const double covering =
        std::max(AirScreenHelper::widthOfCar(stage) / format.width(), stage.height() / format.height());
    // The lower bound keeps a small stage from asking for less than the format itself.
    return std::clamp(covering * BitmapData::fineness(), 1.0, MOST);
}

// Null when the element is missing.
QString textOf(const XmlNode &parent, const char *name) {
    const XmlNode child = parent.child(QLatin1String(name));
    return child ? u""_s + child.text().trimmed() : QString();
}

Ref<AirLeadVO> readLead(const XmlNode &element) {
    const auto lead = make<AirLeadVO>();
    // A garage can stand as an element of its own name; that name becomes its id, and its
    // attributes and items aren't read.
    if (element.name() == AirLeadsConst::GARAGE) {
        lead->id = AirLeadsConst::GARAGE;
        return lead;
    }
    const auto attribute = [&](const char *name) { return element.attribute(QLatin1String(name)); };
    lead->id = attribute("id");
    lead->url = attribute("url");
    lead->urlElvo = attribute("urlElvo");
    lead->value = attribute("value");
    lead->popinWidth = leadingInteger(attribute("popin-width"));
    lead->popinWidthElvo = leadingInteger(attribute("popin-elvo-width"));
    // Not 0 as for the pop-in widths above: NaN marks a width that wasn't given.
    lead->itemWidth = leadingNumber(attribute("item-width")).value_or(NaN);
    // Items are read by the same function, so lists can nest; one that is off drops out with
    // everything below it.
    for (const XmlNode &item : element.children(u"item"_s))
        if (!isOff(item)) lead->items << readLead(item);
    return lead;
}

Ref<AirLeadGroupVO> readLeadGroup(const XmlNode &element) {
    const auto group = make<AirLeadGroupVO>();
    group->id = element.attribute(u"id"_s);
    // Elements of other names are passed over, and the leads keep the order of the document.
    for (const XmlNode &lead : element.children())
        if ((lead.name() == u"lead" || lead.name() == AirLeadsConst::GARAGE) && !isOff(lead))
            group->leads << readLead(lead);
    return group;
}

Ref<AirHomeVO> readHome(const XmlNode &element) {
    const auto home = make<AirHomeVO>();
    home->modelKey = textOf(element, "modelkey");
    home->prefix = textOf(element, "prefix");
    home->modelName = textOf(element, "modelname");
    home->description = textOf(element, "description");
    home->uri = textOf(element, "uri");
    home->urilabel = textOf(element, "urilabel");
    home->link = textOf(element, "link");
    home->serviceZorvikVisu = textOf(element, "serviceZorvikVisu");
    home->serviceZorvikResolve = textOf(element, "serviceZorvikResolve");
    return home;
}

Ref<AirRatingVO> readRating(const XmlNode &element) {
    const auto rating = make<AirRatingVO>();
    rating->nbDayFirstStartedApp = leadingInteger(textOf(element, "nbDayFirstStartedApp"));
    rating->nbStartedApp = leadingInteger(textOf(element, "nbStartedApp"));
    rating->rateApp = textOf(element, "rateApp");
    return rating;
}

Ref<AirInputVo> readInput(const XmlNode &element) {
    const auto input = make<AirInputVo>();
    input->id = element.attribute(u"id"_s);
    input->type = element.attribute(u"type"_s);
    input->bundleId = element.attribute(u"labelBundleId"_s);
    input->size = element.attribute(u"size"_s);
    input->validateType = element.attribute(u"validateType"_s);
    return input;
}

// What a dealer's bar changes of the device's settings.
XmlNode withDealer(const XmlNode &section, const XmlNode &dealer) {
    // The result is a new element that holds only what is named in this function. Anything else in
    // the section is lost at a dealer's bar, so an element that is to be read there has to be
    // added here too.
    XmlNode merged(u"device"_s);
    for (const char *timer : {"selectLocaleTimer", "restartTimer", "pingInterval"}) {
        const QLatin1String name(timer);
        // The dealer's timer replaces the section's whole, attributes included: its number is
        // never combined with the section's timeConversion.
        if (const XmlNode element = dealer.child(name) ? dealer.child(name) : section.child(name))
            merged.append(element.copy());
    }
    const auto overlay = [&](const char *container, const QString &key) {
        const QString name = QLatin1String(container);
        // An empty container stands in where the section has none, so that a dealer can bring one
        // of his own.
        const XmlNode base = section.child(name) ? section.child(name) : XmlNode(name);
        merged.append(dealer.child(name) ? base.overlaidWith(dealer.child(name), key) : base.copy());
    };
    const QString id = u"id"_s;
    overlay("headings", id);
    // Properties are told apart by the names of their elements, as parseSection reads them, so no
    // id is given as the key.
    overlay("properties", {});
    overlay("brochure", id);
    overlay("leadsgroups", id);
    return merged;
}

// The element of the document that speaks of this device; the whole document when none does.
XmlNode sectionFor(const QString &platform, const XmlNode &document) {
    const bool atBar = AirConfiguratorVarsSingleton::getInstance().barMode;
    const auto merged = [&](const XmlNode &section, const QString &family) {
        const XmlNode dealer = document.child(family + u"_dealer"_s);
        // The dealer's element counts only in bar mode; otherwise the section goes on unchanged.
        return atBar && dealer ? withDealer(section, dealer) : section;
    };
    if (DeviceProfile::current().isDesktop()) {
        const QString family = u"desktop"_s;
        const XmlNode section = document.child(family), tiles = document.child(AirPlatformConst::WIN8);
        // Without a desktop element the win8 one isn't considered either, and the whole document
        // serves as the section.
        if (!section) return merged(document, family);
        // Both kinds of desktop share the one dealer's element, desktop_dealer.
        return merged(platform == AirPlatformConst::WIN8 && tiles ? tiles : section, family);
    }
    const QString family = DeviceProfile::current().isAndroid() ? u"android"_s : u"ios"_s;
    const XmlNode section = document.child(family), phone = document.child(u"phone_"_s + family);
    // A phone's own element is used as it is. Without one a phone gets the section of its family,
    // and in neither case a dealer's changes, which further down are meant for tablets only.
    if (platform == AirPlatformConst::PHONE && phone) return phone;
    if (!section) return document;
    return platform == AirPlatformConst::TABLET ? merged(section, family) : section;
}

XmlNode keptDocument() {
    try {
        return XmlNode::parse(Files::read(Files::Folder::Storage, AirPackagedFiles::CONFIG_FILE_NAME));
    } catch (const Error &) { // there is none, or it can't be read
        return {};
    }
}

} // namespace

void AirConfigXmlManager::initialize(const QString &locale) {
    const XmlNode kept = keptDocument();
    // A kept document that isn't valid is passed over and m_document stays as it was; if that is
    // empty, build turns to the packaged files.
    if (isValid(kept)) m_document = kept;
    build(locale);
}

void AirConfigXmlManager::initializeFromXml(const XmlNode &document) {
    m_document = document;
    build({});
}

bool AirConfigXmlManager::isValid(const XmlNode &document) {
    // One filled element is enough, and it needn't be this device's. A document with nothing but
    // phone or dealer elements doesn't count as valid.
    for (const char *device : {"desktop", "ios", "android", "win8"})
        for (const XmlNode &section : document.children(QLatin1String(device)))
            if (!section.isEmpty()) return true;
    return false;
}

void AirConfigXmlManager::build(const QString &locale) {
    // Has to be noted before the loading below, which fills m_document and would make the test
    // come out false.
    m_isPackaged = !m_document;
    if (m_isPackaged) {
        if (countriesDetectionAvailable && isLocale(locale))
            m_document = readPackagedXml(substitute(AirPackagedFiles::COUNTRIES_CONFIG_PATH, {locale}));
        // Reached with a document still missing when the country is not to be used, or when its
        // file gave nothing.
        if (!m_document) m_document = readPackagedXml(AirPackagedFiles::DEFAULT_CONFIG_PATH);
    }
    // Leaves the section and all values parsed earlier as they were.
    if (!configXmlIsValid()) return;
    m_section = sectionFor(AirConfiguratorCoreModel::of(*m_coreModel).platform, m_document);
    parseSection();
}

void AirConfigXmlManager::parseSection() {
    const auto child = [this](const char *name) { return m_section.child(QLatin1String(name)); };

    m_headings.clear();
    for (const XmlNode &heading : child("headings").children(u"heading"_s)) {
        const QString id = heading.attribute(u"id"_s);
        // Of several headings with the same id the first decides.
        if (!m_headings.contains(id)) m_headings[id] = !isOff(heading);
    }
    // Looks into the headings read just above, so it can't move before them; settings that don't
    // name the pointer leave it visible.
    if (const auto window = Window::opened(); window && !isHeadingActiveById(AirHeadingConst::MOUSE))
        window->setPointerVisible(false);

    m_brochureInputs.clear();
    for (const XmlNode &input : child("brochure").children(u"input"_s)) m_brochureInputs << readInput(input);

    const XmlNode properties = child("properties");
    m_properties.clear();
    // Here the last of several elements with the same name wins, unlike the headings.
    for (const XmlNode &property : properties.children())
        m_properties[property.name()] = property.text().trimmed();
    // There is an object even without a home element; its texts are then null.
    m_home = readHome(properties.child(u"home"_s));

    m_leadGroups.clear();
    for (const XmlNode &group : child("leadsgroups").children(u"leadsgroup"_s))
        m_leadGroups << readLeadGroup(group);

    if (const XmlNode rating = properties.child(u"rating"_s)) m_rating = readRating(rating);

    // The shared locale changes only if the settings hold a text that isLocale accepts.
    if (const QString locale = getProperty(u"locale"_s); isLocale(locale))
        ConfiguratorVarsSingleton::getInstance().locale = locale;

    // Any step of this way may be missing: the text is then empty and the pictures aren't scaled.
    const XmlNode resolution =
        properties.child(u"images"_s).child(u"vistrel"_s).child(u"external"_s).child(u"resolution"_s);
    m_resolutionImages = resolution.text();
    m_scaleImages = resolution.attribute(u"scale"_s) == u"true";
}

double AirConfigXmlManager::period(const QString &timer, double defaultMinutes) const {
    const XmlNode element = m_section.child(timer);
    const double count = element.text().toDouble();
    const bool inSeconds = element.attribute(u"timeConversion"_s) == u"seconds";
    // A missing timer or a text that is no number reads as 0 and is turned down here, like a
    // negative or infinite count.
    const bool isUsable = std::isfinite(count) && count > 0;
    // In milliseconds: a count of 30 gives 30000 when it is in seconds and 1800000 when it is in
    // minutes.
    return (isUsable ? count : defaultMinutes) * (inSeconds ? 1000 : 60000);
}

double AirConfigXmlManager::getAirplayPingInterval() const {
    // In seconds, whatever the element's attributes say; a missing, unreadable, zero or negative
    // value gives 5.
    const double seconds = m_section.child(u"pingInterval"_s).text().toDouble();
    return std::isfinite(seconds) && seconds > 0 ? seconds : 5;
}

bool AirConfigXmlManager::isHeadingActiveById(const QString &id) const { return m_headings.value(id, true); }

Ref<AirLeadGroupVO> AirConfigXmlManager::getLeadsGroupById(const QString &id) const {
    for (const auto &group : m_leadGroups)
        if (group->id == id) return group;
    return nullptr;
}

Ref<AirLeadVO> AirConfigXmlManager::getLeadByIdAndGroup(const Ref<AirLeadGroupVO> &group, const QString &id) {
    if (!group) return nullptr;
    // Each lead is followed by its direct items before the next lead has its turn, so the first
    // match in that order wins. Items nested deeper aren't looked at.
    for (const auto &lead : group->leads) {
        if (lead->id == id) return lead;
        for (const auto &item : lead->items)
            if (item->id == id) return item;
    }
    return nullptr;
}

Ref<AirLeadVO> AirConfigXmlManager::getLeadById(const QString &id, const QString &groupId) const {
    // Only a null group id means all groups; an empty one is looked up like any other and doesn't
    // widen the search.
    if (!groupId.isNull()) return getLeadByIdAndGroup(getLeadsGroupById(groupId), id);
    for (const auto &group : m_leadGroups)
        if (const auto lead = getLeadByIdAndGroup(group, id)) return lead;
    return nullptr;
}

QStringList AirConfigXmlManager::getGaAccount(const QString &environment) const {
    QStringList accounts;
    // Read from the whole document and not from the device's section, since the accounts hang on
    // the environment.
    for (const XmlNode &account : m_document.child(environment).child(u"gaAccount"_s).children())
        accounts << account.text();
    return accounts;
}

XmlNode AirConfigXmlManager::getAnalyticsXML() { return readPackagedXml(AirPackagedFiles::ANALYTICS_PATH); }

void AirConfigXmlManager::setExternalVisuSize(QSizeF size) const {
    auto &settings = AirConfiguratorVarsSingleton::getInstance();
    // The size given is also the format that the scale is measured by: 1280 x 800 at a scale of
    // 1.5 asks for 1920 x 1200. As the scale stays between 1 and 2, neither side shrinks or more
    // than doubles.
    settings.externalImages = m_scaleImages ? size * pictureScale(size) : size;
    settings.externalImagesScale = m_scaleImages;
}

void AirConfigXmlManager::setInternalVisuSize(QSizeF size) const {
    // Measured by the default format of pictureScale and not by the size given, and independent of
    // the scale attribute in the settings.
    AirConfiguratorVarsSingleton::getInstance().internalImages = size * pictureScale();
}

} // namespace air
