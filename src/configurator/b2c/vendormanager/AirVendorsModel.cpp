/*
 * Keeps the salespeople and the dealer code in memory and in an XML file. At creation it reads the
 * file, saves what it can from a damaged one, or writes a new one if there is none. Later changes
 * go through store() or setSOREL(), which update the core model and then send an event asking for
 * the save; saveXML() does the writing. Ids are given out afresh at each reading and serve to find
 * a record while the program runs.
 */
#include "configurator/b2c/vendormanager/AirVendorsModel.h"

#include <QFile>

#include "configurator/b2c/vendormanager/VendorEvents.h"
#include "platform/device/Files.h"

namespace b2c {

namespace {

constexpr auto STORAGE = Files::Folder::Storage;

// Both writing and reading follow this table. The names are the elements of the file, so renaming
// one would lose that text from files already written.
const std::pair<QString, QString AirRecapVendorVo::*> TEXTS[] = {
    {u"firstName"_s, &AirRecapVendorVo::firstName}, {u"lastName"_s, &AirRecapVendorVo::lastName},
    {u"email"_s, &AirRecapVendorVo::email},         {u"ipn"_s, &AirRecapVendorVo::ipn},
    {u"comments"_s, &AirRecapVendorVo::comment},    {u"signature"_s, &AirRecapVendorVo::signature}};

// A pasted control character would make the whole file unreadable.
QString storable(QString text) {
    // Newlines and tabs stay, but carriage returns go: a Windows line end becomes a plain newline.
    return text.removeIf(
        [](QChar c) { return (c.unicode() < 0x20 && c != u'\n' && c != u'\t') || c.unicode() >= 0xFFFE; });
}

QString toXML(const AirRecapVendorVo &vendor, size_t place) {
    XmlNode node(u"vendor"_s);
    // The place in the list, from 1, and not the record's id; fromXML() doesn't read it back.
    node.append(XmlNode(u"id"_s, QString::number(place)));
    for (const auto &[name, field] : TEXTS) {
        XmlNode child(name);
        child.setCdata(storable(vendor.*field));
        node.append(child);
    }
    return node.markup();
}

Ref<AirRecapVendorVo> fromXML(const XmlNode &node) {
    const auto vendor = make<AirRecapVendorVo>();
    for (const auto &[name, field] : TEXTS) (*vendor).*field = node.child(name).text();
    return vendor;
}

QList<XmlNode> rescue(const QByteArray &document, const QString &name) {
    QList<XmlNode> whole;
    // Control characters go first, as one of them may be what broke the file. Each element is then
    // parsed by itself, so a broken one doesn't take the others with it.
    for (const QString &element : XmlNode::rescue(storable(QString::fromUtf8(document)), name))
        if (const XmlNode node = XmlNode::parse(element)) whole << node;
    return whole;
}

} // namespace

void AirVendorsModel::created() {
    try {
        load();
    } catch (const Error &error) {
        // The manager goes on with what is in memory, even if the first save failed.
        qWarning() << "The salespeople can't be stored:" << error.what();
    }
}

void AirVendorsModel::load() {
    if (Files::exists(STORAGE, XML_PATH) && read()) return;
    // Tells a file that could not be read from one that is missing: the first has to be set aside
    // by the save, the second has nothing to keep.
    m_isFileDamaged = Files::exists(STORAGE, XML_PATH);
    saveXML();
}

// False for a damaged file, of which it takes what is whole in itself.
bool AirVendorsModel::read() {
    QFile file(Files::resolve(STORAGE, XML_PATH));
    if (!file.open(QIODevice::ReadOnly)) return false;
    const QByteArray document = file.readAll();
    const XmlNode root = XmlNode::parse(document), list = root.child(u"vendors"_s);
    // Of 12 salespeople in the file, the first 10 are taken.
    for (const XmlNode &node : list ? list.children(u"vendor"_s) : rescue(document, u"vendor"_s)) {
        if (isFull())
            m_isFileDamaged = true; // the next save must not lose those that were not read
        else
            append(m_vendors, fromXML(node));
    }
    m_sorel = (list ? root.child(u"sorel"_s) : rescue(document, u"sorel"_s).value(0)).text();
    return bool(list);
}

void AirVendorsModel::saveXML() {
    QString vendors;
    for (size_t i = 0; i < m_vendors.size(); ++i) vendors += toXML(*m_vendors[i], i + 1);
    // In element text a quotation mark needs no escape, so it is put back as typed.
    const QString code = storable(m_sorel).toHtmlEscaped().replace(u"&quot;"_s, u"\""_s);
    const QString document =
        uR"(<?xml version="1.0" encoding="utf-8" ?><root><vendors>%1</vendors><sorel>%2</sorel></root>)"_s;
    const auto write = m_isFileDamaged ? Files::writeAndSetAside : Files::write;
    // Both values go in with one call to arg(), so a "%2" typed in a signature stays text. With
    // two calls the second would replace it.
    write(STORAGE, XML_PATH, document.arg(vendors, code).toUtf8());
    // Reached only after a successful write; after an error the next attempt still sets the
    // damaged file aside.
    m_isFileDamaged = false;
}

Ref<AirRecapVendorVo> AirVendorsModel::getVendorById(const QString &id) const {
    for (const auto &vendor : m_vendors)
        if (vendor->id == id) return vendor;
    return {};
}

void AirVendorsModel::setVendors(const Vendors &vendors) {
    m_vendors = vendors;
    AirConfiguratorCoreModel::of(*m_coreModel).mapVendorsFromSettings(m_vendors);
    // Comes last, so that listeners find the new list here and in the core model. This method asks
    // for no save; store() adds that.
    dispatchToModules<AirVendorsModuleEvent>(AirVendorsModuleEvent::VENDORS_MODEL_UPDATED);
}

void AirVendorsModel::append(Vendors &vendors, const Ref<AirRecapVendorVo> &vendor) {
    // The counter doesn't go back: after "3" is deleted, the next one is "4", so an old id can't
    // point to a new person.
    vendor->id = QString::number(++m_lastId);
    vendors.push_back(vendor);
}

void AirVendorsModel::store(const Vendors &vendors) {
    setVendors(vendors);
    dispatch<AirVendorsModuleEvent>(AirVendorsModuleEvent::SAVE_VENDOR_XML);
}

bool AirVendorsModel::addVendor(const Ref<AirRecapVendorVo> &vendor) {
    // Works on a copy, so a refusal leaves the list as it was. Replacing is possible in a full
    // list too. A record whose id is no longer found is appended under a new one.
    Vendors vendors = m_vendors;
    const auto edited = vendor->id.isEmpty() ? nullptr : getVendorById(vendor->id);
    if (edited)
        std::replace(vendors.begin(), vendors.end(), edited, vendor);
    else if (isFull())
        return false;
    else
        append(vendors, vendor);
    store(vendors);
    return true;
}

void AirVendorsModel::deleteVendor(Ref<AirRecapVendorVo> vendor) {
    // The mark is cleared whichever record is deleted. The parameter is a Ref of its own because a
    // caller may pass vendorToDelete(), a reference to the very member emptied here.
    const auto marked = std::exchange(m_toDelete, nullptr);
    Vendors vendors = m_vendors;
    if (std::erase(vendors, vendor ? vendor : marked) > 0) store(vendors);
}

void AirVendorsModel::setSOREL(const QString &code) {
    // Both copies are set before the event, so a save it sets off writes the new code.
    m_coreModel->codeSorel = m_sorel = code;
    dispatch<AirVendorsModuleEvent>(AirVendorsModuleEvent::SAVE_SOREL_XML);
}

} // namespace b2c
