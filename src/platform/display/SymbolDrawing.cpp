/*
 * Turns an SVG document into a tree of parts: clips, texts and runs of shapes. readChildren()
 * walks the elements recursively and gives each a copy of the State around it, into which
 * inherit() mixes the element's own attributes. An element that becomes a part hands its matrix
 * and opacity to that part and starts its inside afresh. Gradients are stored by id as they are
 * met, so one has to stand before the shapes that use it.
 */
#include "platform/display/SymbolDrawing.h"

#include <QRegularExpression>
#include <QXmlStreamReader>

namespace platform {

namespace {

// An empty text gives an empty list, and a piece that is no number counts as 0.
QList<double> numbers(QStringView text) {
    static const QRegularExpression parts(u"[\\s,]+"_s);
    QList<double> values;
    for (const QString &part : text.toString().split(parts, Qt::SkipEmptyParts)) values << part.toDouble();
    return values;
}

// Each step is put in front of the result so far, so the last one listed acts on a point first:
// translate(10,0) scale(2) takes x = 3 to 2 * 3 + 10 = 16. An empty text leaves the identity.
QTransform parseTransform(const QString &text) {
    static const QRegularExpression step(uR"((\w+)\s*\(([^)]*)\))"_s);
    QTransform result;
    for (auto steps = step.globalMatch(text); steps.hasNext();) {
        const auto match = steps.next();
        const QString kind = match.captured(1);
        QList<double> v = numbers(match.captured(2));
        // Noted before the list is filled up with zeros: scale(2) stretches both ways, whereas
        // rotate(90) gets the centre 0, 0.
        const bool single = v.size() == 1;
        v.resize(6);
        if (kind == u"translate")
            result.translate(v[0], v[1]);
        else if (kind == u"scale")
            result.scale(v[0], single ? v[0] : v[1]);
        else if (kind == u"rotate")
            result.translate(v[1], v[2]).rotate(v[0]).translate(-v[1], -v[2]);
        else if (kind == u"matrix")
            result = QTransform(v[0], v[1], v[2], v[3], v[4], v[5]) * result;
        else
            throw Error(u"A drawing has the unknown transform \"%1\""_s.arg(kind));
    }
    return result;
}

class DrawingReader {
public:
    DrawingReader(const QByteArray &svg, double scale)
        : m_xml(svg)
        , m_scale(scale) {}

    SymbolDrawing read() {
        SymbolDrawing drawing;
        if (!m_xml.readNextStartElement() || m_xml.name() != u"svg") fail();
        const auto box = numbers(attribute("viewBox"));
        drawing.isPicture = attribute("data-bitmap") == u"true";
        if (box.size() == 4) drawing.size = QSizeF(box[2], box[3]) * m_scale;
        const auto origin = numbers(attribute("data-registration"));
        State state;
        // The registration point becomes the origin: with 10 20, the place (10, 20) lands on (0,
        // 0).
        if (origin.size() == 2) state.matrix.translate(-origin[0], -origin[1]);
        inherit(state);
        drawing.content.plays = attribute("data-play") == u"loop";
        readChildren(state, drawing.content);
        // An XML error makes readNextStartElement() return false just as an end tag does, so the
        // walk stops quietly and the error must be asked for here.
        if (m_xml.hasError()) fail();
        return drawing;
    }

private:
    // What an element passes on to those inside it. The matrix leads to the part around it.
    struct State {
        QTransform matrix;
        QString fill = u"#000000"_s, stroke = u"none"_s;
        double fillOpacity = 1, opacity = 1, strokeWidth = 1, fontSize = 16;
        Qt::FillRule fillRule = Qt::WindingFill;
        Qt::PenCapStyle cap = Qt::FlatCap;
        Qt::PenJoinStyle join = Qt::MiterJoin;
        QString anchor;
        bool placeholder = false;
    };

    [[noreturn]] void fail() const {
        throw Error(u"A drawing can't be read at line %1: %2"_s.arg(m_xml.lineNumber())
                        .arg(m_xml.hasError() ? m_xml.errorString() : u"unexpected element"_s));
    }

    QString attribute(const char *name) const {
        return m_xml.attributes().value(QLatin1String(name)).toString();
    }
    double number(const char *name, double unset = 0) const {
        const QString text = attribute(name);
        return text.isEmpty() ? unset : text.toDouble();
    }

    void inherit(State &state) const {
        const auto take = [&](const char *name, auto set) {
            if (const QString text = attribute(name); !text.isEmpty()) set(text);
        };
        take("fill", [&](const QString &text) { state.fill = text; });
        take("stroke", [&](const QString &text) { state.stroke = text; });
        take("text-anchor", [&](const QString &text) { state.anchor = text; });
        take("fill-rule", [&](const QString &text) {
            state.fillRule = text == u"evenodd" ? Qt::OddEvenFill : Qt::WindingFill;
        });
        take("stroke-linecap", [&](const QString &text) {
            state.cap = text == u"round" ? Qt::RoundCap : text == u"square" ? Qt::SquareCap : Qt::FlatCap;
        });
        take("stroke-linejoin", [&](const QString &text) {
            state.join = text == u"round" ? Qt::RoundJoin : text == u"bevel" ? Qt::BevelJoin : Qt::MiterJoin;
        });
        state.fillOpacity = number("fill-opacity", state.fillOpacity);
        state.strokeWidth = number("stroke-width", state.strokeWidth);
        state.fontSize = number("font-size", state.fontSize);
        // Opacity multiplies where the other values replace: 0.5 inside 0.5 gives 0.25. The
        // element's own transform acts before the outer ones, and a placeholder makes what is
        // inside it placeholders too.
        state.opacity *= number("opacity", 1);
        state.matrix = parseTransform(attribute("transform")) * state.matrix;
        state.placeholder = state.placeholder || attribute("data-placeholder") == u"true";
    }

    void readChildren(const State &outer, SymbolPart &part) {
        while (m_xml.readNextStartElement()) {
            State state = outer;
            inherit(state);
            const QStringView element = m_xml.name();
            // Each branch must consume its element up to the end tag, or the loop would lose its
            // place. A g with neither id nor data-frame makes no part; its contents join the part
            // around it. Names not listed here go to readShape(), where outline() refuses what it
            // doesn't know.
            if (element == u"linearGradient" || element == u"radialGradient")
                readGradient();
            else if (element == u"defs")
                readChildren(state, part);
            else if (element == u"title" || element == u"desc")
                m_xml.skipCurrentElement();
            else if (element == u"text")
                readText(state, part);
            else if (element != u"g")
                readShape(state, part);
            else if (attribute("id").isEmpty() && attribute("data-frame").isEmpty())
                readChildren(state, part);
            else
                readPart(state, part);
        }
    }

    // A part has its own coordinates: scaled like everything, but not turned or moved.
    SymbolPart &addPart(SymbolPart::Kind kind, State &state, SymbolPart &parent) const {
        // The reference holds until the parent gets another child; reading the inside adds to this
        // part's own children, not to the parent's.
        SymbolPart &part = parent.children.emplace_back();
        part.kind = kind;
        part.name = attribute("id");
        part.matrix = atScale(state.matrix);
        // The part carries the opacity and the matrix from here on. Both are reset in the state,
        // or they would be applied a second time to what lies inside.
        part.alpha = std::exchange(state.opacity, 1);
        state.matrix = {};
        return part;
    }

    void readPart(State state, SymbolPart &parent) {
        SymbolPart &part = addPart(SymbolPart::Kind::Clip, state, parent);
        // A missing attribute gives 0, which Symbol takes as being in no frame.
        part.frame = attribute("data-frame").toInt();
        part.plays = attribute("data-play") == u"loop";
        readChildren(state, part);
    }

    void readText(State state, SymbolPart &parent) {
        state.matrix = QTransform::fromTranslate(number("x"), number("y")) * state.matrix;
        SymbolPart &part = addPart(SymbolPart::Kind::Text, state, parent);
        part.format.size = state.fontSize * m_scale;
        part.format.color = QColor(state.fill).rgb() & 0xFFFFFF;
        part.format.align = state.anchor == u"middle" ? TextAlign::Center
                            : state.anchor == u"end"  ? TextAlign::Right
                                                      : TextAlign::Left;
        // The words themselves are passed over: a text part carries place, name and format.
        m_xml.skipCurrentElement();
    }

    void readShape(State &state, SymbolPart &parent) {
        QPainterPath path = outline();
        // A placeholder that is a single shape is a part whose origin is the shape's corner.
        const bool alone = state.placeholder && !attribute("id").isEmpty();
        if (alone) {
            // The corner moves from the path into the matrix, so the shape stays where it was:
            // without other transforms, a rect at 30, 40 gets a path from 0, 0 and a part placed
            // at 30, 40 times the scale.
            const QPointF corner = path.boundingRect().topLeft();
            path.translate(-corner);
            state.matrix = QTransform::fromTranslate(corner.x(), corner.y()) * state.matrix;
        }
        SymbolPart &part = alone ? addPart(SymbolPart::Kind::Clip, state, parent) : parent;

        SymbolShape shape;
        path.setFillRule(state.fillRule);
        const QTransform matrix = atScale(state.matrix);
        // Path and distances grow by the same factor, which equals scaling the finished picture:
        // at scale 2, x = 3 moved by 10 gives 3 * 2 + 20 = 26, that is 13 * 2.
        shape.path = (QTransform::fromScale(m_scale, m_scale) * matrix).map(path);
        paint(state, shape, matrix);
        // Shapes in a row share one part. A clip or text between them starts a new one, so that
        // the stacking order holds.
        if (part.children.empty() || part.children.back().kind != SymbolPart::Kind::Shapes)
            part.children.emplace_back().kind = SymbolPart::Kind::Shapes;
        part.children.back().shapes.push_back(std::move(shape));
        m_xml.skipCurrentElement();
    }

    QPainterPath outline() const {
        const QStringView element = m_xml.name();
        QPainterPath path;
        if (element == u"path") return parsePath(attribute("d"));
        if (element == u"rect") {
            // One radius given serves for both; with neither they are 0 and the corners are
            // square.
            const double rx = number("rx", number("ry")), ry = number("ry", rx);
            path.addRoundedRect(number("x"), number("y"), number("width"), number("height"), rx, ry);
        } else if (element == u"circle" || element == u"ellipse") {
            const double r = number("r");
            path.addEllipse({number("cx"), number("cy")}, number("rx", r), number("ry", r));
        } else if (element == u"line") {
            path.moveTo(number("x1"), number("y1"));
            path.lineTo(number("x2"), number("y2"));
        } else if (element == u"polyline" || element == u"polygon") {
            const auto points = numbers(attribute("points"));
            // A last number without a partner is left out: five numbers make two points.
            for (int i = 0; i + 1 < points.size(); i += 2)
                i == 0 ? path.moveTo(points[0], points[1]) : path.lineTo(points[i], points[i + 1]);
            if (element == u"polygon") path.closeSubpath();
        } else {
            throw Error(u"A drawing has the unknown element \"%1\""_s.arg(element));
        }
        return path;
    }

    void paint(const State &state, SymbolShape &shape, const QTransform &matrix) const {
        const auto color = [&](const QString &text, double opacity) {
            QColor color(text);
            if (!color.isValid()) throw Error(u"A drawing has the unknown colour \"%1\""_s.arg(text));
            // A placeholder keeps its outline but gets alpha 0. Otherwise the factors multiply: an
            // opaque colour with fill-opacity 0.5 and opacity 0.5 ends at 0.25.
            color.setAlphaF(float(state.placeholder ? 0 : color.alphaF() * opacity * state.opacity));
            return color;
        };
        if (state.fill.startsWith(u"url(#")) {
            // Takes the id out of the brackets: url(#sky) becomes sky.
            const auto found = m_gradients.find(state.fill.mid(5).chopped(1));
            if (found == m_gradients.end())
                throw Error(u"A drawing has no gradient \"%1\""_s.arg(state.fill));
            // The shape gets its own copy, so fading the stops below leaves the stored gradient as
            // it was for other shapes.
            shape.gradient = *found;
            auto stops = found->stops();
            for (auto &stop : stops)
                stop.second = color(stop.second.name(QColor::HexArgb), state.fillOpacity);
            shape.gradient->setStops(stops);
        } else if (state.fill != u"none") {
            shape.fill = color(state.fill, state.fillOpacity);
        }
        if (state.stroke != u"none") {
            shape.stroke = color(state.stroke, 1);
            // The path is already mapped, so the width is scaled apart from it, by the mean
            // stretch: a matrix that scales by 2 and 8 has determinant 16 and factor 4.
            shape.strokeWidth = state.strokeWidth * m_scale * std::sqrt(std::abs(matrix.determinant()));
            shape.cap = state.cap;
            shape.join = state.join;
        }
    }

    // Gradients are measured in fractions of the shape that they fill.
    void readGradient() {
        const QString id = attribute("id");
        QGradient gradient;
        if (m_xml.name() == u"linearGradient") {
            gradient = QLinearGradient(number("x1"), number("y1"), number("x2", 1), number("y2"));
        } else {
            const double cx = number("cx", 0.5), cy = number("cy", 0.5);
            gradient = QRadialGradient(cx, cy, number("r", 0.5), number("fx", cx), number("fy", cy));
        }
        gradient.setCoordinateMode(QGradient::ObjectMode);
        QGradientStops stops;
        while (m_xml.readNextStartElement()) {
            QColor color(attribute("stop-color"));
            color.setAlphaF(float(number("stop-opacity", 1)));
            stops << QGradientStop(number("offset"), color);
            m_xml.skipCurrentElement();
        }
        gradient.setStops(stops);
        m_gradients.insert(id, gradient);
    }

    // The same place when everything is drawn at the scale: distances grow, turns and stretches stay.
    QTransform atScale(const QTransform &matrix) const {
        // At scale 2 a move of 10, 5 becomes 20, 10, while the other four numbers stay.
        return QTransform(matrix.m11(), matrix.m12(), matrix.m21(), matrix.m22(), matrix.dx() * m_scale,
                          matrix.dy() * m_scale);
    }

    QXmlStreamReader m_xml;
    double m_scale;
    QHash<QString, QGradient> m_gradients;
};

} // namespace

SymbolDrawing SymbolDrawing::read(const QByteArray &svg, double scale) {
    return DrawingReader(svg, scale).read();
}

} // namespace platform
