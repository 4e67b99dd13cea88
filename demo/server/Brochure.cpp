/*
 * Draws the PDF brochure of one configured car, entirely in memory. Brochure decides what is
 * printed, taking words and prices from VersionRecords and the chosen items, services and figures
 * from a recap made once in its constructor. Pages does the drawing: it keeps a column and a
 * height on the page, moves down after each piece and turns the page when the next would not fit.
 * Sections are therefore written in reading order; only the specifications go back up, to set two
 * columns side by side.
 */
#include "demo/server/Brochure.h"

#include <QBuffer>
#include <QPainter>
#include <QPdfWriter>

#include "demo/server/ItemPictures.h"
#include "demo/server/StepAnswers.h"

namespace demo {

namespace {

using namespace business;

constexpr int Dpi = 144; // two pixels a point
// In pixels of the page. A4 at 144 dots an inch is about 1190 by 1684, which leaves 1190 - 2 * 88
// = 1014 for the text.
constexpr double Margin = 88, Gutter = 48;

struct Type {
    int pixels;
    QFont::Weight weight = QFont::Normal;
    QColor colour{0x1A, 0x1A, 0x1A};
};
const Type Body{18}, Note{15, QFont::Normal, {0x7A, 0x7A, 0x7A}}, Chapter{36, QFont::Light};

// Writes down a column of the page, and goes on to the next page when that is full.
class Pages {
public:
    // The painter starts on the writer here and the column is measured at once, so page size,
    // margins and resolution must be set beforehand.
    Pages(QPdfWriter &writer, const QString &maker, const QString &edition, const QString &legal)
        : m_writer(writer)
        , m_painter(&writer)
        , m_maker(maker)
        , m_edition(edition)
        , m_legal(legal) {
        m_painter.setRenderHint(QPainter::LosslessImageRendering); // else the white around the car turns grey
        useColumn(0, 1);
        decorate();
    }

    // Sets only the sides of the column and leaves the height alone. With two columns each is
    // (1014 - 48) / 2 = 483 wide, and the second starts at 88 + 483 + 48 = 619.
    void useColumn(int index, int count) {
        m_width = (m_writer.width() - 2 * Margin - (count - 1) * Gutter) / count;
        m_left = Margin + index * (m_width + Gutter);
    }
    double top() const { return m_top; }
    void setTop(double top) { m_top = top; }
    void skip(double height) { m_top += height; }

    void turn() {
        m_writer.newPage();
        decorate();
    }
    // Keeps what follows on one page: a caller asks for the whole height before drawing any of it.
    // The limit is about 1684 - 88 - 32 = 1564, just above the legal line and page number at the
    // foot.
    void needs(double height) {
        if (m_top + height > m_writer.height() - Margin - 32) turn();
    }

    // The text on the left wraps before the one on the right.
    void line(const QString &left, const QString &right, const Type &type) {
        use(type);
        const double room =
            m_width - (right.isEmpty() ? 0 : m_painter.fontMetrics().horizontalAdvance(right) + 24);
        const double height = m_painter.boundingRect(QRectF(0, 0, room, 0), Qt::TextWordWrap, left).height();
        needs(height);
        // Turning the page leaves the painter with the small grey type of the foot, so the type is
        // set again.
        use(type);
        m_painter.drawText(QRectF(m_left, m_top, room, height), Qt::TextWordWrap, left);
        m_painter.drawText(QRectF(m_left, m_top, m_width, height), Qt::AlignRight, right);
        m_top += height + 4;
    }

    void rule() {
        m_painter.setPen(QPen(QColor(0xD7, 0xD7, 0xD7), 1));
        m_painter.drawLine(QPointF(m_left, m_top), QPointF(m_left + m_width, m_top));
        m_top += 10;
    }

    void picture(const QImage &image, double height) {
        // The width follows from the image's proportions, so the image must have a height. One of
        // 600 by 300 shown 500 high becomes 1000 wide.
        const double width = height * image.width() / image.height();
        needs(height);
        m_painter.drawImage(QRectF(m_left + (m_width - width) / 2, m_top, width, height), image);
        m_top += height;
    }

private:
    void use(const Type &type) {
        QFont font("Open Sans");
        font.setPixelSize(type.pixels);
        font.setWeight(type.weight);
        m_painter.setFont(font);
        m_painter.setPen(type.colour);
    }

    // Runs once for each page, as it counts the page number up, and puts the height back to 88 +
    // 40 = 128, below the maker's name.
    void decorate() {
        const QRectF area =
            QRectF(0, 0, m_writer.width(), m_writer.height()).adjusted(Margin, 64, -Margin, -64);
        use({20, QFont::Bold});
        m_painter.drawText(area, Qt::AlignTop, m_maker);
        use(Note);
        m_painter.drawText(area, Qt::AlignTop | Qt::AlignRight, m_edition);
        m_painter.drawText(area, Qt::AlignBottom, m_legal);
        m_painter.drawText(area, Qt::AlignBottom | Qt::AlignRight, QString::number(++m_number));
        m_top = Margin + 40;
    }

    QPdfWriter &m_writer;
    QPainter m_painter;
    const QString m_maker, m_edition, m_legal;
    double m_left = 0, m_width = 0, m_top = 0;
    int m_number = 0;
};

// The car and its price on the first page; what it has and what it does on the next.
class Brochure {
public:
    Brochure(QPdfWriter &writer, const Catalogue &catalogue, const Market &market, const Version &version,
             PriceDisplay display)
        : m_market(market)
        , m_version(version)
        , m_display(display)
        , m_records(catalogue, market)
        , m_recap(StepAnswers(catalogue, Rules(*version.model), market, version).recap({}))
        , m_accent('#' + version.model->accent)
        , m_pages(writer, catalogue.maker.toUpper(), m_records.words("priceList").arg(catalogue.tariff),
                  m_records.words("legal")) {}

    void write(const QImage &car) {
        showCar(car);
        listPrices();
        listServices();
        // Of the 1564 usable pixels 1200 must be left, so the specifications go to a new page
        // unless the height is still at most 364.
        m_pages.needs(1200);
        listSpecifications();
        listEquipment();
    }

private:
    // Only list prices are whole.
    QString money(double amount) const {
        // Tax comes off before the conversion, so a visitor with both settings gets the converted
        // net amount.
        if (m_display.beforeTax) amount = m_records.pricing().beforeTax(amount);
        if (m_display.inSecondCurrency)
            return m_records.money(amount * m_market.conversionRate, 2, m_market.secondCurrency);
        return m_records.money(amount, m_display.beforeTax ? 2 : 0);
    }

    void heading(const QString &title) {
        // The gap is added before the room is checked. 90 pixels hold the title, the rule and the
        // start of what follows, so a title doesn't end a page alone.
        m_pages.skip(16);
        m_pages.needs(90);
        m_pages.line(title, {}, {22, QFont::Normal, m_accent});
        m_pages.rule();
    }

    void showCar(const QImage &car) {
        m_pages.line(m_records.words(m_version.model->name), {}, {64, QFont::Light});
        m_pages.line(m_records.versionName(m_version), {}, {26, QFont::Normal, m_accent});
        // Flattens the picture onto white in a format without alpha, so the PDF gets an opaque
        // image.
        QImage ground(car.size(), QImage::Format_RGB32);
        ground.fill(Qt::white);
        QPainter(&ground).drawImage(0, 0, car);
        m_pages.picture(ground, 500);
    }

    void listPrices() {
        const Amounts amounts = m_records.pricing().amounts(m_version);
        heading(m_records.words("yourCar"));
        const Promotion &promotion = m_version.model->promotion;
        const double discount = promotion.visible ? amounts.discount : 0; // else it stays between the dealers
        // A visible discount cancels out here and gets its own line below; a hidden one is already
        // taken off. With a car of 20000 and a discount of 1000, the line says 20000 or 19000, and
        // the total is the same either way.
        m_pages.line(m_records.versionName(m_version), money(amounts.car + discount - amounts.discount),
                     Body);
        listItems("yourLooks", true);
        listItems("yourOptions", false);

        m_pages.skip(16);
        // Keeps the rule, the discount and the total together.
        m_pages.needs(140);
        m_pages.rule();
        if (discount > 0)
            m_pages.line(m_records.words("discount"), "- " + money(discount), {18, QFont::Normal, m_accent});
        m_pages.line(m_records.words("total"),
                     QString(m_display.beforeTax ? m_market.beforeTax : m_market.withTax)
                         .replace("{0}", money(amounts.total())),
                     Chapter);
        if (discount > 0) m_pages.line(m_records.notice(promotion), {}, Note);
    }

    // What a pack brings stands under the pack.
    void listItems(const char *title, bool visuals) {
        bool isFirst = true;
        for (const auto &option : List<DOption>(m_recap->cart->criteria)) {
            const Item &item = *m_version.model->item(option->code);
            // isExtra() leaves out the level, the motor and the service tariffs. An option implied
            // by a pack is left to the line under that pack.
            if (!item.isExtra() || item.isVisual() != visuals || option->impliedByPack) continue;
            // The title is written with the first item that qualifies, so a group without items
            // has none.
            if (std::exchange(isFirst, false)) heading(m_records.words(title));
            const double price = m_records.pricing().price(m_version, item);
            m_pages.line(option->name, price > 0 ? money(price) : m_records.words("included"), Body);
            QStringList contents;
            if (const auto pack = option.as<DPack>())
                for (const QString &name : pack->options) contents << name;
            if (!contents.isEmpty()) m_pages.line(contents.join(", "), {}, Note);
        }
    }

    void listServices() {
        const auto &rentals = m_recap->cart->serviceBaremeObjectsRental,
                   &others = m_recap->cart->serviceBaremeObjectsCash;
        if (!rentals.isEmpty() || !others.isEmpty()) heading(m_records.words("yourServices"));
        int months = 0; // the battery's, which comes first: all that is rented runs as long
        // Rented services go first, so that the term is taken from one of them and not from a cash
        // service.
        for (const bool isRented : {true, false})
            for (const auto &service : isRented ? rentals : others) {
                const auto tariff = service->criteria.first().as<DServiceBareme>();
                const QString price = money(tariff->price->ttcPrice);
                // Set by the first tariff and then kept: if that says 36, the other rentals are
                // printed with 36 too.
                if (months == 0) months = tariff->length;
                m_pages.line(isRented ? m_records.words("forMonths").arg(service->name).arg(months)
                                      : service->name,
                             isRented ? m_records.words("perMonth").arg(price) : price, Body);
            }
    }

    void listFigures(const QString &title, const List<DCriterion> &figures) {
        heading(title);
        for (const auto &figure : figures) m_pages.line(figure->nameBis, figure->name, Body);
    }

    void listSpecifications() {
        m_pages.line(m_records.words("specifications"), {}, Chapter);
        // Both columns start from this height. They are compared by height alone further down, so
        // they need to fit on one page, for which write() asks for room.
        const double top = m_pages.top();
        m_pages.useColumn(1, 2);
        m_pages.skip(48);
        m_pages.picture(ItemPictures::efficiencyLabel(m_recap->co2EfficiencyData->co2EfficiencyClass.front()),
                        280);
        const double bottom = m_pages.top();

        m_pages.useColumn(0, 2);
        m_pages.setTop(top);
        for (const auto &[title, figures] : m_recap->technicalCriteria.map()) listFigures(title, figures);
        listFigures(m_recap->consumptionData->familyName,
                    List<DCriterion>(m_recap->consumptionData->consumptionTechnicalCriteria));
        m_pages.useColumn(0, 1);
        // Goes on below the longer column: with the label ending at 600 and the figures at 750,
        // the next chapter starts at 790.
        m_pages.setTop(std::max(bottom, m_pages.top()) + 40);
    }

    void listEquipment() {
        m_pages.line(m_records.words("standardEquipment"), {}, Chapter);
        for (const auto &[title, criteria] : m_recap->standardOptions.map()) {
            QStringList names;
            for (const auto &criterion : criteria) names << criterion->name;
            heading(title);
            m_pages.line(names.join(u"  ·  "), {}, {17});
        }
    }

    const Market &m_market;
    const Version &m_version;
    const PriceDisplay m_display;
    const VersionRecords m_records;
    const Ref<DRecapData> m_recap;
    const QColor m_accent;
    // Has to stay the last member: members are initialised in the order of declaration, and the
    // constructor of Pages already prints words from m_records on the first page.
    Pages m_pages;
};

} // namespace

QByteArray brochure(const Catalogue &catalogue, const Market &market, const Version &version,
                    PriceDisplay display, const QImage &car) {
    QByteArray document;
    QBuffer buffer(&document);
    buffer.open(QIODevice::WriteOnly);
    QPdfWriter writer(&buffer);
    writer.setPageSize(QPageSize(QPageSize::A4));
    // Without margins of its own the writer reports the whole sheet as its size, and Pages
    // measures its margins from that.
    writer.setPageMargins({});
    writer.setResolution(Dpi);
    writer.setTitle(catalogue.maker + ' ' + version.model->name.in(market.language));
    // The temporary is destroyed at the end of this statement, which ends the painter and finishes
    // the PDF before its bytes are returned.
    Brochure(writer, catalogue, market, version, display).write(car);
    return document;
}

} // namespace demo
