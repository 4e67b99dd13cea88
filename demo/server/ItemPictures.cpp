/*
 * Draws icons and efficiency labels with QPainter. The icons come as SVG fragments from a JSON
 * file that is read once, in the constructor. For a picture, expanded puts together the fragment
 * and those it refers to, and draw wraps the result in an SVG document whose style classes carry
 * the tint, then renders it over a pale ground of the same tint. The labels need none of this and
 * are painted shape by shape.
 */
#include "demo/server/ItemPictures.h"

#include <QFile>
#include <QJsonDocument>
#include <QPainter>
#include <QRegularExpression>
#include <QSvgRenderer>

namespace demo {

namespace {

// An "A" label is dark green, a "G" label red.
constexpr const char *EfficiencyColours[] = {"#0b8f4d", "#4fae32", "#b7cd1e", "#f5df1c",
                                             "#f3ae19", "#e4701f", "#d32a2a"};

constexpr const char *Ink = "#2f363d";
constexpr double LineWidth = 0.55; // on the grid of 24

// So much of the colour in white.
QColor diluted(const QColor &colour, float share) {
    // Share 1 keeps the colour and 0 gives white: a channel of 0.2 at a share of 0.35 becomes
    // 0.72.
    const auto mix = [share](float channel) { return 1 - share * (1 - channel); };
    return QColor::fromRgbF(mix(colour.redF()), mix(colour.greenF()), mix(colour.blueF()));
}

} // namespace

ItemPictures::ItemPictures(const QString &catalogueFolder) {
    QFile file(catalogueFolder + "/icons.json");
    if (file.open(QIODevice::ReadOnly)) m_icons = QJsonDocument::fromJson(file.readAll()).object();
    // A file that can't be opened and one that isn't a JSON object both end here, as both leave
    // the icons empty.
    if (m_icons.isEmpty()) throw platform::Error("The catalogue lacks its icons");
}

// "{name x y scale}" stands for another drawing, moved and scaled. Its lines stay as thick as all others.
QString ItemPictures::expanded(const QString &icon, double scale) const {
    static const QRegularExpression part(R"(\{(\w+)(?: (\S+) ([^ }]+))?(?: ([^ }]+))?\})");
    QString drawing = m_icons[icon].toString();
    // Each round replaces the first reference and searches again from the start. The inserted text
    // has its own references resolved already, so the loop ends once the drawing's own are used
    // up. An icon must not refer to itself, not even through others.
    for (auto found = part.match(drawing); found.hasMatch(); found = part.match(drawing)) {
        const double own = found.captured(4).isEmpty() ? 1 : found.captured(4).toDouble();
        drawing.replace(found.capturedStart(), found.capturedLength(),
                        QString("<g transform='translate(%1 %2) scale(%3)'>%4</g>")
                            .arg(found.captured(2).toDouble())
                            .arg(found.captured(3).toDouble())
                            .arg(own)
                            .arg(expanded(found.captured(1), scale * own)));
    }
    // The width is divided by the scale that the surrounding groups apply: at a scale of 0.5 it is
    // 1.1, which shrinks back to 0.55.
    return QString("<g stroke-width='%1'>%2</g>").arg(LineWidth / scale).arg(drawing);
}

QImage ItemPictures::draw(const QString &icon, const QColor &tint, const QSize &size) const {
    QImage picture(size, QImage::Format_RGB32);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    // All edges are alike, so the picture goes on in one colour wherever it stands in a larger box.
    QRadialGradient ground(picture.rect().center(), std::min(size.width(), size.height()) / 2);
    ground.setColorAt(0, diluted(tint, 0.04));
    ground.setColorAt(1, diluted(tint, 0.13));
    painter.fillRect(picture.rect(), ground);

    // The grid stands in the middle, with so much room around that a low and wide tile doesn't cut it.
    const QString svg =
        QString("<svg xmlns='http://www.w3.org/2000/svg' viewBox='-16 -9 56 42'><style type='text/css'>"
                ".white{fill:#fff} .pale{fill:%3} .dark{fill:%1} .solid{fill:%2;stroke:%2} "
                ".accent{stroke:%2} .light{stroke:#fff}</style>"
                "<g fill='none' stroke='%1' stroke-linecap='round' stroke-linejoin='round'>%4</g></svg>")
            .arg(Ink, tint.name(), diluted(tint, 0.35).name(), expanded(icon));
    // The largest box of 4:3 that fits, centred. The view box of 56 by 42 has the same shape, so
    // nothing is stretched: in 400 by 200 the box is about 267 wide and starts at 67.
    const QSizeF box = QSizeF(4, 3).scaled(size, Qt::KeepAspectRatio);
    QSvgRenderer(svg.toUtf8())
        .render(&painter, {{(size.width() - box.width()) / 2, (size.height() - box.height()) / 2}, box});
    return picture;
}

QImage ItemPictures::efficiencyLabel(QChar efficiency) {
    QImage picture(320, 240, QImage::Format_RGB32);
    picture.fill(Qt::white);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    QFont font("Open Sans");
    painter.setPen(Qt::NoPen);
    // A bar whose tip is half as long as the bar is high. To point left, it is mirrored about its
    // own middle, so it covers the same rectangle.
    const auto arrow = [&](double left, double top, double width, double height, bool toLeft) {
        const double tip = height / 2;
        QPolygonF shape{{left, top},
                        {left + width - tip, top},
                        {left + width, top + tip},
                        {left + width - tip, top + height},
                        {left, top + height}};
        if (toLeft)
            for (QPointF &point : shape) point.setX(2 * left + width - point.x());
        painter.drawPolygon(shape);
    };
    // The rows are 26 high and 32 apart, so the last ends at 226 of 240. A letter beyond A to G
    // gets the scale without a black arrow.
    for (int i = 0; i < 7; ++i) {
        const bool own = efficiency == QChar('A' + i);
        const double top = 8 + i * 32.0;
        painter.setBrush(QColor(EfficiencyColours[i]));
        arrow(16, top, 72 + i * 16.0, 26, false);
        // Set anew in each row, because the row of the own class leaves the font at 22.
        font.setPixelSize(16);
        font.setBold(true);
        painter.setFont(font);
        painter.setPen(Qt::white);
        painter.drawText(QRectF(26, top, 30, 26), Qt::AlignVCenter, QChar('A' + i));
        painter.setPen(Qt::NoPen);
        if (!own) continue;
        painter.setBrush(QColor(0x1A, 0x1A, 0x1A));
        // It is 6 higher than the row and starts 3 above it, so both have the same middle.
        arrow(232, top - 3, 72, 32, true);
        font.setPixelSize(22);
        painter.setFont(font);
        painter.setPen(Qt::white);
        painter.drawText(QRectF(256, top - 3, 40, 32), Qt::AlignVCenter, efficiency);
        painter.setPen(Qt::NoPen);
    }
    return picture;
}

} // namespace demo
