/*
 * Stacks an optional tax panel, then a header band and rows for each family that has items.
 * m_height is both the place of the next piece and the height reported to the outside, so the
 * pieces are added strictly downwards. Rows reserve room for their thumbnail, which the mediator
 * fills at every showing and again when followPictures() calls back.
 */
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"

#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/b2c/recap/tabs/RecapNovataxView.h"

namespace b2c {

namespace {

constexpr int THUMB_MARGIN_RIGHT = 10, CONTENT_MARGIN_TOP = 20, PADDING_TOP = 10, PADDING_BOTTOM = 25;
constexpr int HEADER_PADDING_V = 10, HEADER_MARGIN_LEFT = 12;

QSize thumbBox() { return {toInt(byWidth(110)), toInt(byWidth(110) * 0.75)}; }

} // namespace

RecapSummaryListItemView::RecapSummaryListItemView(int width, const Ref<RecapListItemVO> &vo,
                                                   bool isLastInList)
    : m_vo(vo) {
    m_thumb->setY(PADDING_TOP);
    addChild(m_thumb);

    const double left = thumbBox().width() + THUMB_MARGIN_RIGHT, top = CONTENT_MARGIN_TOP + PADDING_TOP;
    const auto content =
        addParagraph(*this, {left, top}, (width - left) * 0.6, vo->content.label, vo->content.color);
    const auto price = addLine(*this, {0, top}, vo->price.label, vo->price.color);
    const auto tax = addLine(*this, {}, vo->tax.label, vo->tax.color);
    tax->setX(width - tax->width() + TextField::GUTTER); // the last letter ends there
    // Without a tax text the price takes its place at the right edge; otherwise it ends where the
    // tax begins.
    price->setX((vo->tax.label.isEmpty() ? width + TextField::GUTTER : tax->x()) - price->width());
    alignBaseline(tax, price);

    // With a thumbnail 80 high the limit is 90: a text that ends at 95 makes the row 120 high, one
    // that ends at 90 leaves it at 100.
    const bool isBelowThumb = bottomOf(content) > PADDING_TOP + thumbBox().height();
    m_height = isBelowThumb ? bottomOf(content) + PADDING_BOTTOM : thumbBox().height() + 2 * PADDING_TOP;
    if (vo->backgroundColor) {
        graphics().beginFill(*vo->backgroundColor);
        graphics().drawRect(0, 0, width, m_height);
    }
    if (!isLastInList) addRule(*this, QRectF(0, m_height - 1, width, 1));
    setCacheAsBitmap(true);
}

// The row's height does not depend on the picture, so a late one needs no new layout.
void RecapSummaryListItemView::updateThumb() { m_vo->showThumb(*m_thumb, thumbBox()); }

void RecapSummaryView::build(const RecapListVO &list, const std::optional<RecapNovataxVO> &novatax) {
    if (novatax) m_height = addChild(make<RecapNovataxView>(*novatax, m_width))->height() + 30;
    for (const auto &family : list.families) {
        if (!family.items.isEmpty()) addHeader(family.header);
        for (const auto &item : family.items) {
            // A family's last row has no rule of its own, since the next family's header starts
            // with one.
            const auto row = make<RecapSummaryListItemView>(m_width, item, item == family.items.last());
            row->setY(m_height);
            m_height = bottomOf(addChild(row));
            m_rows << row;
        }
    }
}

void RecapSummaryView::addHeader(const AirConfiguratorTextVO &title) {
    // The text comes first because the band's height is taken from it.
    const auto text =
        addLine(*this, {HEADER_MARGIN_LEFT, m_height + HEADER_PADDING_V}, title.label, title.color);
    const double band = text->height() + 2 * HEADER_PADDING_V;
    graphics().beginFill(AirColorConst::GREY_ULTRA_LIGHT);
    graphics().drawRect(0, m_height, m_width, band);
    addRule(*this, QRectF(0, m_height, m_width, 1));
    m_height += band;
}

void RecapSummaryView::updateThumbs() {
    for (const auto &row : m_rows) row->updateThumb();
}

void B2CRecapSummaryMediator::build() {
    m_view->build(m_model->manager().recapListVo(), m_model->manager().recapNovataxVo());
}

void B2CRecapSummaryMediator::refresh() {
    m_view->updateThumbs();
    m_model->manager().followPictures(Handler{this, [this] { m_view->updateThumbs(); }});
}

} // namespace b2c
