#pragma once

#include <memory>

#include <QList>
#include <QStringList>

class QXmlStreamReader;
class QXmlStreamWriter;

namespace platform {

// An XML element. Copies of a handle are the same element. What isn't there is an absent node, and that has
// empty texts and no children, so a long path needs one test at its end:
//     config.child("properties").child("images").child("resolution").text()
class XmlNode {
public:
    XmlNode() = default; // absent
    explicit XmlNode(const QString &name, const QString &text = {});

    // The root element of a document or of markup; absent when it is not well-formed.
    static XmlNode parse(const QString &markup);
    static XmlNode parse(const QByteArray &document);
    // Of a damaged document: the markup of each element that is written <name>…</name>.
    static QStringList rescue(const QString &document, const QString &name);

    explicit operator bool() const { return m_data != nullptr; }
    bool operator==(const XmlNode &other) const { return m_data == other.m_data; }

    QString name() const; // without its prefix
    QString attribute(const QString &name) const;
    void setAttribute(const QString &name, const QString &value);

    // The text; of an element with child elements its whole markup, which can be parsed again.
    QString text() const;
    QString markup() const;
    bool isEmpty() const; // neither elements nor text but blanks
    void setText(const QString &text);
    void setCdata(const QString &text); // written as CDATA

    QList<XmlNode> children() const; // elements
    QList<XmlNode> children(const QString &name) const;
    XmlNode child(const QString &name) const; // the first
    void append(const XmlNode &child);
    void remove(const XmlNode &child);

    XmlNode copy() const; // shares nothing
    // A copy in which the other's children take the place of those with the same attribute, or with the same
    // name when no attribute is given; its further children come last.
    XmlNode overlaidWith(const XmlNode &other, const QString &attribute = {}) const;

private:
    struct Data;
    static XmlNode read(QXmlStreamReader &&in);
    void write(QXmlStreamWriter &out) const;
    void appendText(const QString &text, bool cdata);
    const QList<XmlNode> &content() const;
    Data &data(); // an error when absent

    std::shared_ptr<Data> m_data;
};

} // namespace platform
