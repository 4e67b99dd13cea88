/*
 * Turns the text of an SVG path into a QPainterPath in a single pass. The read loop picks up a
 * command letter, or keeps the last one when numbers follow directly, and step then consumes the
 * numbers of one segment. Between segments the reader carries the current point, the start of the
 * subpath and the last control point, from which relative, closing and smooth commands are worked
 * out. Text that doesn't fit raises an Error, and no partial path is returned.
 */
#include "platform/display/SymbolDrawing.h"

namespace platform {

namespace {

class PathReader {
public:
    // Only a reference is kept, so the text must outlive the reader.
    explicit PathReader(const QString &data)
        : m_data(data) {}

    QPainterPath read() {
        while (skipSeparators()) {
            // Without a letter the last command repeats: "L1 1 2 2" is two lines. Z takes no
            // numbers, so repeating it would never move on through the text.
            if (m_data[m_at].isLetter())
                m_command = m_data[m_at++].toLatin1();
            else if (m_command == 'Z' || m_command == 'z' || m_command == 0)
                throw Error(u"A path can't be read at \"%1\""_s.arg(m_data.mid(m_at, 10)));
            step();
        }
        return m_path;
    }

private:
    bool skipSeparators() {
        while (m_at < m_data.size() && (m_data[m_at].isSpace() || m_data[m_at] == u',')) ++m_at;
        return m_at < m_data.size();
    }

    // Takes the longest stretch that looks like a number, since SVG allows them to touch: "10-5"
    // gives 10 and -5, "0.5.5" gives 0.5 and .5.
    double number() {
        skipSeparators();
        const int begin = m_at;
        const auto digits = [&] {
            while (m_at < m_data.size() && m_data[m_at].isDigit()) ++m_at;
        };
        const auto sign = [&] {
            if (m_at < m_data.size() && (m_data[m_at] == u'-' || m_data[m_at] == u'+')) ++m_at;
        };
        sign();
        digits();
        if (m_at < m_data.size() && m_data[m_at] == u'.') {
            ++m_at;
            digits();
        }
        if (m_at < m_data.size() && m_data[m_at].toLower() == u'e') {
            ++m_at;
            sign();
            digits();
        }
        bool ok = false;
        const double value = QStringView(m_data).mid(begin, m_at - begin).toDouble(&ok);
        if (!ok) throw Error(u"A path lacks a number at \"%1\""_s.arg(m_data.mid(begin, 10)));
        return value;
    }

    bool flag() { // one digit, which the next number may follow without a gap
        return skipSeparators() && m_data[m_at++] == u'1';
    }

    QPointF point() {
        const double x = number(), y = number();
        // m_current changes only at the end of step, so all points of a relative curve count from
        // where the segment began.
        return m_relative ? m_current + QPointF(x, y) : QPointF(x, y);
    }

    void step() {
        m_relative = m_command >= 'a';
        const char kind = m_relative ? char(m_command - 'a' + 'A') : m_command;
        // A smooth curve continues the one before: with the current point at 10,10 and the last
        // control point at 8,7, the mirrored one is 12,13. After another kind of command it is the
        // current point itself.
        const QPointF mirrored = (kind == 'S' && m_last == 'C') || (kind == 'T' && m_last == 'Q')
                                     ? 2 * m_current - m_control
                                     : m_current;
        QPointF end = m_current;
        switch (kind) {
        case 'M':
            end = m_start = point();
            m_path.moveTo(end);
            m_command = m_relative ? 'l' : 'L'; // what follows without a letter are lines
            break;
        case 'L': m_path.lineTo(end = point()); break;
        case 'H': m_path.lineTo(end = {number() + (m_relative ? m_current.x() : 0), m_current.y()}); break;
        case 'V': m_path.lineTo(end = {m_current.x(), number() + (m_relative ? m_current.y() : 0)}); break;
        case 'C':
        case 'S': {
            const QPointF first = kind == 'C' ? point() : mirrored;
            m_control = point();
            m_path.cubicTo(first, m_control, end = point());
            break;
        }
        case 'Q':
        case 'T':
            m_control = kind == 'Q' ? point() : mirrored;
            m_path.quadTo(m_control, end = point());
            break;
        case 'A': end = arc(); break;
        case 'Z':
            m_path.closeSubpath();
            // A relative command after Z counts from the start of the subpath.
            end = m_start;
            break;
        default: throw Error(u"A path has the unknown command \"%1\""_s.arg(QChar(m_command)));
        }
        // S counts as C and T as Q, so that a chain of smooth curves goes on mirroring.
        m_last = kind == 'S' ? 'C' : kind == 'T' ? 'Q' : kind;
        m_current = end;
    }

    // From end points to the ellipse's centre and angles, as SVG's notes on implementation give it.
    QPointF arc() {
        double rx = std::abs(number()), ry = std::abs(number());
        const double turn = number();
        // In "0 0110 10" the turn is 0, the flags are 0 and 1, and the end point is 10,10.
        const bool large = flag(), sweep = flag();
        const QPointF end = point();
        // These cases would divide by zero below; SVG draws a line for a missing radius.
        if (rx == 0 || ry == 0 || end == m_current) {
            m_path.lineTo(end);
            return end;
        }
        const QTransform upright = QTransform().rotate(-turn);
        const QPointF halfway = upright.map((m_current - end) / 2);
        const double x = halfway.x(), y = halfway.y();
        // Above 1 the ellipse is too small to reach both points and grows just enough: for points
        // 10 apart and radii of 3, x is 5 in size, stretch is 5/3 and the radii become 5.
        const double stretch = std::hypot(x / rx, y / ry);
        if (stretch > 1) {
            rx *= stretch;
            ry *= stretch;
        }
        const double reach = rx * rx * y * y + ry * ry * x * x;
        // Rounding can take the root's argument slightly below 0 when the ellipse only just
        // reaches. The sign picks one of the two possible centres.
        const double offset =
            std::sqrt(std::max(0.0, rx * rx * ry * ry / reach - 1)) * (large == sweep ? -1 : 1);
        const QPointF centre(offset * rx * y / ry, -offset * ry * x / rx);

        const auto angle = [&](QPointF p) { return std::atan2(p.y() / ry, p.x() / rx) * 180 / M_PI; };
        const double from = angle(halfway - centre);
        // atan2 gives angles from -180 to 180, so the difference may run the wrong way round: from
        // 170 to -170 it is -340, which a sweep turns into 20.
        double length = angle(-halfway - centre) - from;
        if (sweep && length < 0) length += 360;
        if (!sweep && length > 0) length -= 360;

        QPainterPath ellipse;
        const QRectF box(centre.x() - rx, centre.y() - ry, 2 * rx, 2 * ry);
        // Qt counts angles counterclockwise and SVG clockwise, hence the minus signs.
        ellipse.arcMoveTo(box, -from);
        ellipse.arcTo(box, -from, -length);
        // The ellipse was worked out upright around the midpoint of both ends, so it is turned
        // first and then moved there.
        const QPointF middle = (m_current + end) / 2;
        m_path.connectPath(QTransform().translate(middle.x(), middle.y()).rotate(turn).map(ellipse));
        return end;
    }

    const QString &m_data;
    int m_at = 0;
    char m_command = 0, m_last = 0;
    bool m_relative = false;
    QPointF m_current, m_start, m_control;
    QPainterPath m_path;
};

} // namespace

QPainterPath parsePath(const QString &data) { return PathReader(data).read(); }

} // namespace platform
