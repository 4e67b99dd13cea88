/*
 * Reads XML into a tree of nodes, searches, changes and overlays it, and writes it back as markup.
 * A node is a handle on shared Data: copies of the handle refer to the same element, and copy()
 * makes a separate tree. Both forms of parse() screen a document before read() builds the tree,
 * and a refused or malformed one gives an empty node. An empty node can be read, but changes go
 * through data(), which throws NullAccess for it.
 */
#include "platform/data/XmlNode.h"

#include <QStringConverter>
#include <QXmlStreamReader>
#include <QXmlStreamWriter>

#include "platform/core/Error.h"

namespace platform {

namespace {
// copy() and write() call themselves for each level, and nested Data is freed the same way, so
// this bounds the stack they need.
constexpr int DEEPEST = 200;

// Qt compares each attribute of an element with all before it. Each has an equals sign before a quote, and no
// "<" lies between them.
template <class Text> bool isCrowded(const Text &document) {
    constexpr int MOST_ATTRIBUTES = 1000;
    int attributes = 0;
    bool followsEquals = false;
    for (const auto sign : document) {
        if (sign == u'<') attributes = 0;
        if (followsEquals && (sign == u'"' || sign == u'\'') && ++attributes > MOST_ATTRIBUTES) return true;
        // Spaces and line breaks leave the flag alone, so the quote in a = "1" still counts as
        // following the equals sign.
        if (sign > u' ') followsEquals = sign == u'=';
    }
    return false;
}

// They let a few bytes stand for a long text.
bool declaresContent(QStringView declarations) {
    return declarations.contains(u"<!ENTITY") || declarations.contains(u"<!ATTLIST");
}

// Without a colon indexOf() gives -1 and mid(0) keeps the whole name; soap:Body becomes Body.
QString localName(const QString &name) { return name.mid(name.indexOf(QLatin1Char(':')) + 1); }
} // namespace

// An element, or a run of text when it has no name.
struct XmlNode::Data {
    QString name;
    QString text;
    bool cdata = false;
    QList<std::pair<QString, QString>> attributes;
    // Child elements and runs of text together, in document order.
    QList<XmlNode> content;
};

XmlNode::XmlNode(const QString &name, const QString &text)
    : m_data(std::make_shared<Data>()) {
    m_data->name = name;
    if (!text.isEmpty()) setText(text);
}

XmlNode XmlNode::read(QXmlStreamReader &&in) {
    in.setNamespaceProcessing(false); // prefixes stay as written
    XmlNode root;
    // The elements not yet closed, innermost last. They share their Data with the nodes already
    // placed in the tree, so whatever is appended to the last one appears under root too.
    QList<XmlNode> open;
    while (!in.atEnd()) {
        switch (in.readNext()) {
        case QXmlStreamReader::StartElement: {
            XmlNode node(in.qualifiedName().toString());
            for (const QXmlStreamAttribute &attribute : in.attributes())
                node.setAttribute(attribute.qualifiedName().toString(), attribute.value().toString());
            if (open.isEmpty())
                root = node;
            else
                open.last().append(node);
            open << node;
            if (open.size() > DEEPEST) return {};
            break;
        }
        // The reader reports a mismatched end tag as an error, not as an end, so there is an
        // element to take off.
        case QXmlStreamReader::EndElement: open.removeLast(); break;
        case QXmlStreamReader::DTD:
            if (declaresContent(in.text())) return {};
            break;
        // Mere whitespace is dropped unless it is CDATA, so indents between elements leave no
        // nodes. Other runs keep the spaces around them.
        case QXmlStreamReader::Characters:
            if (!open.isEmpty() && (in.isCDATA() || !in.isWhitespace()))
                open.last().appendText(in.text().toString(), in.isCDATA());
            break;
        default: break;
        }
    }
    // A document that breaks off is an error as well, so no half-built tree gets out.
    return in.hasError() ? XmlNode() : root;
}

// Page templates leave empty lines before the first one, which XML forbids.
XmlNode XmlNode::parse(const QString &markup) {
    return isCrowded(markup) ? XmlNode() : read(QXmlStreamReader(markup.trimmed()));
}

XmlNode XmlNode::parse(const QByteArray &document) {
    // In UTF-16 signs can't be told by their bytes.
    if (const auto encoding = QStringConverter::encodingForData(document, u'<'))
        return parse(QString(QStringDecoder(*encoding).decode(document)));
    // A zero byte here means an encoding that wasn't recognised, such as UTF-16 without a byte
    // order mark that begins with an empty line.
    return document.contains('\0') || isCrowded(document) ? XmlNode()
                                                          : read(QXmlStreamReader(document.trimmed()));
}

// Searches the plain text, so it works on a document that can't be parsed. The start tag must have
// no attributes. Each piece ends at the next such tag, so an element that isn't closed before then
// is left out.
QStringList XmlNode::rescue(const QString &document, const QString &name) {
    const QString start = u'<' + name + u'>', end = u"</"_s + name + u'>';
    QStringList elements;
    for (const QString &piece : document.split(start).mid(1))
        if (const qsizetype length = piece.indexOf(end); length >= 0)
            elements << start + piece.left(length) + end;
    return elements;
}

QString XmlNode::name() const { return m_data ? localName(m_data->name) : QString(); }

// The name must match as written, prefix included, whereas elements are found by their name
// without it.
QString XmlNode::attribute(const QString &name) const {
    if (m_data)
        for (const auto &[key, value] : m_data->attributes)
            if (key == name) return value;
    return QLatin1String("");
}

void XmlNode::setAttribute(const QString &name, const QString &value) {
    for (auto &[key, present] : data().attributes)
        if (key == name) {
            present = value;
            return;
        }
    data().attributes.append({name, value});
}

const QList<XmlNode> &XmlNode::content() const {
    // The result is a reference, so an empty node needs a list that outlives the call.
    static const QList<XmlNode> none;
    return m_data ? m_data->content : none;
}

QString XmlNode::text() const {
    // With child elements inside, the result is the markup of the whole node, its own tags
    // included.
    if (!children().isEmpty()) return markup();
    QString text = QLatin1String("");
    for (const XmlNode &run : content()) text += run.m_data->text;
    // Formatters put a long value on lines of its own: those around it, and their indents, aren't part of it.
    const QString value = text.trimmed();
    // Trimming counts only if it removes a line break: "abc" on a line of its own loses its
    // indent, while " abc " within one line keeps its spaces.
    return value.count(u'\n') < text.count(u'\n') ? value : text;
}

// Attributes don't count, and a child element makes the node non-empty even if there is nothing in
// it.
bool XmlNode::isEmpty() const {
    return std::all_of(content().begin(), content().end(), [](const XmlNode &node) {
        return node.m_data->name.isEmpty() && node.m_data->text.trimmed().isEmpty();
    });
}

// Child elements go too, not just the former text.
void XmlNode::setText(const QString &text) {
    data().content.clear();
    appendText(text, false);
}

void XmlNode::setCdata(const QString &text) {
    data().content.clear();
    appendText(text, true);
}

void XmlNode::appendText(const QString &text, bool cdata) {
    // The empty name marks a run of text. This constructor gives it Data, which a default XmlNode
    // lacks.
    XmlNode run{QString()};
    run.m_data->text = text;
    run.m_data->cdata = cdata;
    data().content << run;
}

QList<XmlNode> XmlNode::children() const {
    QList<XmlNode> elements;
    for (const XmlNode &node : content())
        if (!node.m_data->name.isEmpty()) elements << node;
    return elements;
}

QList<XmlNode> XmlNode::children(const QString &name) const {
    QList<XmlNode> named = children();
    named.removeIf([&](const XmlNode &node) { return node.name() != name; });
    return named;
}

// value() gives an empty node when there is no such child, so calls can be chained without a test
// between them.
XmlNode XmlNode::child(const QString &name) const { return children(name).value(0); }

void XmlNode::append(const XmlNode &child) {
    // Empty nodes are kept out because the loops over the content use m_data without testing it.
    if (child) data().content << child;
}

void XmlNode::remove(const XmlNode &child) { data().content.removeOne(child); }

XmlNode XmlNode::copy() const {
    if (!m_data) return {};
    XmlNode copy;
    copy.m_data = std::make_shared<Data>(*m_data);
    // Copying Data copied just the handles, which still refer to the children of the original.
    for (XmlNode &node : copy.m_data->content) node = node.copy();
    return copy;
}

// Children are matched by name, or by the given attribute, and replaced whole rather than merged
// further down. With a and b here and b and c in the other, the result has a, the other's b, then
// c. The attributes and text of this node stay.
XmlNode XmlNode::overlaidWith(const XmlNode &other, const QString &attribute) const {
    const auto key = [&](const XmlNode &node) {
        return attribute.isEmpty() ? node.name() : node.attribute(attribute);
    };
    const auto byKey = [&](const XmlNode &parent) {
        // Of several children with the same key, the first one stands for it.
        QHash<QString, XmlNode> first;
        for (const XmlNode &node : parent.children())
            if (XmlNode &place = first[key(node)]; !place) place = node;
        return first;
    };
    XmlNode merged = copy();
    if (!merged) return other.copy();
    // Both are taken before anything changes, so if the other node has two new children with one
    // key, both are appended.
    const auto present = byKey(merged), further = byKey(other);
    for (XmlNode &node : merged.m_data->content)
        if (!node.m_data->name.isEmpty())
            if (const XmlNode better = further.value(key(node))) node = better.copy();
    for (const XmlNode &node : other.children())
        if (!present.contains(key(node))) merged.append(node.copy());
    return merged;
}

QString XmlNode::markup() const {
    QString markup;
    // No document start is written, so the result has no XML declaration.
    QXmlStreamWriter out(&markup);
    if (m_data) write(out);
    return markup;
}

void XmlNode::write(QXmlStreamWriter &out) const {
    if (m_data->name.isEmpty()) {
        m_data->cdata ? out.writeCDATA(m_data->text) : out.writeCharacters(m_data->text);
        return;
    }
    out.writeStartElement(m_data->name);
    for (const auto &[name, value] : m_data->attributes) out.writeAttribute(name, value);
    for (const XmlNode &node : m_data->content) node.write(out);
    out.writeEndElement();
}

XmlNode::Data &XmlNode::data() {
    if (!m_data) throw NullAccess(typeid(XmlNode));
    return *m_data;
}

} // namespace platform
