#include "demo/server/ItemPictures.h"

#include <QFile>
#include <QJsonDocument>
#include <QPainter>
#include <QSvgRenderer>

namespace demo {

namespace {

// An "A" label is dark green, a "G" label red.
constexpr const char *EfficiencyColours[] = {"#0b8f4d", "#4fae32", "#b7cd1e", "#f5df1c",
                                             "#f3ae19", "#e4701f", "#d32a2a"};

} // namespace

ItemPictures::ItemPictures(const QString &catalogueFolder) {
    QFile file(catalogueFolder + "/icons.json");
    if (file.open(QIODevice::ReadOnly)) m_icons = QJsonDocument::fromJson(file.readAll()).object();
    if (m_icons.isEmpty()) throw platform::Error("The catalogue lacks its icons");
}

QImage ItemPictures::draw(const QString &icon, const QColor &tint, const QSize &size) const {
    QImage picture(size, QImage::Format_RGB32);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    QLinearGradient ground(0, 0, 0, size.height());
    ground.setColorAt(0, QColor(0xFA, 0xFA, 0xFA));
    ground.setColorAt(1, QColor(0xEC, 0xED, 0xEE));
    painter.fillRect(picture.rect(), ground);

    const double side = std::min(size.width(), size.height()) * 0.5;
    const QRectF box((size.width() - side) / 2, (size.height() - side) / 2, side, side);
    QColor halo = tint;
    halo.setAlphaF(0.1);
    painter.setPen(Qt::NoPen);
    painter.setBrush(halo);
    painter.drawEllipse(box.center(), side * 0.78, side * 0.78);

    const QString svg =
        QString("<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24'><g fill='none' stroke='%1' "
                "stroke-width='0.9' stroke-linecap='round' stroke-linejoin='round'>%2</g></svg>")
            .arg(tint.darker(125).name(), m_icons[icon].toString());
    QSvgRenderer(svg.toUtf8()).render(&painter, box);
    return picture;
}

QImage ItemPictures::efficiencyLabel(QChar efficiency) {
    QImage picture(320, 240, QImage::Format_RGB32);
    picture.fill(Qt::white);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    QFont font("Noto Sans");
    painter.setPen(Qt::NoPen);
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
    for (int i = 0; i < 7; ++i) {
        const bool own = efficiency == QChar('A' + i);
        const double top = 8 + i * 32.0;
        painter.setBrush(QColor(EfficiencyColours[i]));
        arrow(16, top, 72 + i * 16.0, 26, false);
        font.setPixelSize(16);
        font.setBold(true);
        painter.setFont(font);
        painter.setPen(Qt::white);
        painter.drawText(QRectF(26, top, 30, 26), Qt::AlignVCenter, QChar('A' + i));
        painter.setPen(Qt::NoPen);
        if (!own) continue;
        painter.setBrush(QColor(0x1A, 0x1A, 0x1A));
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
