#include "demo/server/Brochure.h"

#include <QBuffer>
#include <QPainter>
#include <QPdfWriter>

#include "demo/server/CarPainter.h"
#include "demo/server/VersionRecords.h"

namespace demo {

namespace {

constexpr int Dpi = 144; // two pixels a point
constexpr double Margin = 80, LineHeight = 34;

class Page {
public:
    Page(QPdfWriter &writer)
        : m_writer(writer)
        , m_painter(&writer)
        , m_width(writer.width() - 2 * Margin) {}

    QPainter &painter() { return m_painter; }
    double width() const { return m_width; }
    double top() const { return m_top; }
    void skip(double height) { m_top += height; }

    void line(const QString &left, const QString &right, int pixels, QFont::Weight weight,
              const QColor &colour) {
        if (m_top + LineHeight > m_writer.height() - Margin) {
            m_writer.newPage();
            m_top = Margin;
        }
        QFont font("Noto Sans");
        font.setPixelSize(pixels);
        font.setWeight(weight);
        m_painter.setFont(font);
        m_painter.setPen(colour);
        const QRectF row(Margin, m_top, m_width, LineHeight + pixels - 20);
        const double price = QFontMetricsF(font).horizontalAdvance(right) + 24;
        m_painter.drawText(row, Qt::AlignRight | Qt::AlignVCenter, right);
        m_painter.drawText(row.adjusted(0, 0, -price, 0), Qt::AlignLeft | Qt::AlignVCenter,
                           QFontMetricsF(font).elidedText(left, Qt::ElideRight, m_width - price));
        m_top += row.height();
    }
    void rule() {
        m_painter.setPen(QPen(QColor(0xD7, 0xD7, 0xD7), 1));
        m_painter.drawLine(QPointF(Margin, m_top + 8), QPointF(Margin + m_width, m_top + 8));
        m_top += 24;
    }

private:
    QPdfWriter &m_writer;
    QPainter m_painter;
    double m_width, m_top = Margin;
};

} // namespace

QByteArray brochure(const Catalogue &catalogue, const Market &market, const Version &version) {
    const VersionRecords records(catalogue, market);
    const Amounts amounts = records.pricing().amounts(version);
    const QColor dark(0x1A, 0x1A, 0x1A), grey(0x7A, 0x7A, 0x7A), accent('#' + version.model->accent);
    QByteArray document;
    QBuffer buffer(&document);
    buffer.open(QIODevice::WriteOnly);
    {
        QPdfWriter writer(&buffer);
        writer.setPageSize(QPageSize(QPageSize::A4));
        writer.setPageMargins({});
        writer.setResolution(Dpi);
        writer.setTitle(catalogue.maker + ' ' + records.words(version.model->name));
        Page page(writer);
        page.line(catalogue.maker.toUpper(), catalogue.tariff, 18, QFont::Normal, grey);
        page.skip(24);
        page.line(records.words(version.model->name), {}, 56, QFont::Light, dark);
        page.line(records.versionName(version), {}, 24, QFont::Normal, accent);
        Shot shot;
        shot.size = {1000, 560};
        shot.groundTop = shot.groundFoot = Qt::white;
        const double height = page.width() * shot.size.height() / shot.size.width();
        page.painter().drawImage(QRectF(Margin, page.top(), page.width(), height), paintCar(version, shot));
        page.skip(height + 16);

        page.line(records.versionName(version), records.money(amounts.car), 20, QFont::Normal, dark);
        for (const Item &item : version.model->items) {
            if (!item.isExtra() || !version.has(item.code)) continue;
            if (version.included.contains(item.code) && version.isStandard(item)) continue;
            const double price = records.pricing().price(version, item);
            page.line(records.words(item.name), price > 0 ? records.money(price) : records.words("included"),
                      20, QFont::Normal, dark);
        }
        page.rule();
        if (amounts.discount > 0)
            page.line(records.words("discount"), "- " + records.money(amounts.discount), 20, QFont::Normal,
                      accent);
        page.line(records.words("total"), records.money(amounts.total()), 30, QFont::Light, dark);
        page.skip(16);
        page.line(records.words("legal"), {}, 15, QFont::Normal, grey);
    }
    return document;
}

} // namespace demo
