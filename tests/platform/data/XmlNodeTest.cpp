/*
 * Checks that XML text becomes a tree of nodes and can be written back, and that what isn't there
 * comes back as an absent node or an empty text. The tests parse a document, walk it by child and
 * attribute names and compare what they find; the later ones parse their own markup again or lay
 * one tree over another. Documents come in as bytes, whose encoding has to be found out, or as a
 * QString that is decoded already.
 */
#include <QStringConverter>
#include <gtest/gtest.h>

#include "platform/data/XmlNode.h"

using namespace platform;

TEST(XmlNode, TextsAreReadThroughAnyPath) {
    // The raw string begins with a line break and blanks before the XML declaration. The standard
    // wants the declaration first, but this has to be read all the same.
    const XmlNode root = XmlNode::parse(QByteArray(R"(
        <?xml version="1.0" encoding="UTF-8"?>
        <!-- settings -->
        <root><timer unit="seconds">180</timer><timer/>
            <home id="a&amp;b"><name>
                Étoile
            </name><uri><![CDATA[x<y]]>&amp;z</uri></home>
            <blank>  </blank>
        </root>)"));
    EXPECT_EQ(root.child("timer").text(), "180");
    EXPECT_EQ(root.child("timer").attribute("unit"), "seconds");
    EXPECT_EQ(root.child("timer").attribute("none"), "");
    // A null QString equals "", so the line before would pass for either; this one asks for empty
    // but not null.
    EXPECT_FALSE(root.child("timer").attribute("none").isNull());
    EXPECT_EQ(root.children("timer").size(), 2);
    EXPECT_EQ(root.child("home").child("uri").text(), "x<y&z");
    EXPECT_EQ(root.child("no").child("such").text(), "");
    EXPECT_FALSE(root.child("no"));
    EXPECT_TRUE(root.child("blank").isEmpty());
    EXPECT_FALSE(root.isEmpty());

    // An element with children reads as markup that can be parsed again.
    const XmlNode home = XmlNode::parse(root.child("home").text());
    EXPECT_EQ(home.name(), "home");
    EXPECT_EQ(home.attribute("id"), "a&b");
    // The line breaks and the indentation around the name are not part of its text.
    EXPECT_EQ(home.child("name").text(), "Étoile");
}

TEST(XmlNode, BrokenDocumentsAreAbsent) {
    // Nesting this deep has to end in an absent node too, not in an exhausted stack.
    QString deep;
    for (int i = 0; i < 100000; ++i) deep += "<a>";
    for (const QString &text : {QString(), QString("text"), QString("<a>"), QString("<a></b>"),
                                QString("<a/><b/>"), QString("<a>&nope;</a>"), deep})
        EXPECT_FALSE(XmlNode::parse(text)) << text.left(20).toStdString();
}

TEST(XmlNode, UnusualDocumentsAreReadToo) {
    // The declaration names UTF-16, which must not matter for a QString. Both places marked %1 get
    // all 5000 quotes.
    const QString quotes(5000, u'\''),
        document =
            u"<?xml version='1.0' encoding='UTF-16'?><!DOCTYPE a [<!ELEMENT a ANY>]><!--%1--><a>%1</a>"_s.arg(
                quotes);
    // The encoder writes no byte order mark unless asked, so the parser has to tell UTF-16 from
    // the bytes alone.
    const QByteArray wide = QStringEncoder(QStringEncoder::Utf16LE).encode(document);
    EXPECT_EQ(XmlNode::parse(document).text(), quotes);
    EXPECT_EQ(XmlNode::parse(wide).text(), quotes);
}

TEST(XmlNode, WhatIsWrittenReadsBackUnchanged) {
    // These are hard to write: "]]>" would end a CDATA section early, and a parser turns a raw
    // line break in an attribute into a space.
    for (const QString text : {"a<b & \"c\"", "x]]>y]]>", " padded ", "two\nlines"}) {
        XmlNode node("vendor");
        node.setAttribute("code", text);
        node.append(XmlNode("plain", text));
        XmlNode data("data");
        data.setCdata(text);
        node.append(data);
        const XmlNode back = XmlNode::parse(node.markup().toUtf8());
        EXPECT_EQ(back.attribute("code"), text);
        EXPECT_EQ(back.child("plain").text(), text);
        EXPECT_EQ(back.child("data").text(), text);
    }
}

TEST(XmlNode, AnOverlayReplacesInPlaceAndAddsAtTheEnd) {
    const XmlNode base = XmlNode::parse(QString("<h><i id='1'>a</i><i id='2'>b</i></h>"));
    const XmlNode overlay = XmlNode::parse(QString("<h><i id='3'>c</i><i id='1'>d</i></h>"));
    // The id decides what matches: 1 is replaced where it stands, 2 has no counterpart and stays,
    // and 3 goes last although the overlay names it first.
    const XmlNode merged = base.overlaidWith(overlay, "id");
    EXPECT_EQ(merged.markup(), R"(<h><i id="1">d</i><i id="2">b</i><i id="3">c</i></h>)");

    XmlNode first = merged.child("i"); // a copy: neither input changes
    first.setText("z");
    EXPECT_EQ(overlay.children("i")[1].text(), "d");

    const XmlNode names = XmlNode::parse(QString("<p><a>1</a><b>2</b></p>"));
    // Without a key attribute the element name alone decides, so b replaces b.
    EXPECT_EQ(names.overlaidWith(XmlNode::parse(QString("<p><b>3</b></p>"))).markup(),
              "<p><a>1</a><b>3</b></p>");
    EXPECT_EQ(names.overlaidWith({}).markup(), names.markup());
}
