/*
 * Lays out a list row with an avatar, two one-line texts, an arrow and an optional bin, and sends
 * clicks to the edit or delete callback. build has to come first, since the other methods work on
 * the parts of m_item. The background's size serves as the row's size: setSize changes it and
 * layout derives every position from it.
 */
#include "configurator/air/component/vendor/AirListItemVendor.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

namespace {
constexpr int GAP = 20; // between texts, arrow, separator and bin
const QString BACKGROUND = u"background_mc"_s, AVATAR = u"avatar_mc"_s, ARROW = u"arrow_mc"_s,
              TRASH = u"trash_mc"_s, SEPARATOR = u"vSeparator_mc"_s, TOP_LINE = u"hSeparatorTop_mc"_s,
              BOTTOM_LINE = u"hSeparatorBottom_mc"_s;
} // namespace

void AirListItemVendor::build(const QString &id, const QString &assetId, bool firstItem,
                              const Callback<QString> &onDelete, const Callback<QString> &onEdit) {
    m_id = id;
    m_onDelete = onDelete;
    m_onEdit = onEdit;
    m_item = MortiseAssetsManager::getInstance().getAssetById(assetId);
    // layout and clicked ask for the same callback, so a hidden bin takes neither room nor clicks.
    for (const QString &part : {TRASH, SEPARATOR})
        m_item->part(part)->setVisible(static_cast<bool>(onDelete));
    addChild(m_item);
    addChild(m_title.text);
    addChild(m_subtitle.text);
    setFirstItem(firstItem);
    // With the children out of the way the click's target is the row, so localPoint can be
    // compared with the separator's x in clicked.
    setMouseChildren(false);
    setButtonMode(true);
    addEventListener(MouseEvent::CLICK, Handler{this, &AirListItemVendor::clicked});
    layout();
}

void AirListItemVendor::setTexts(const QString &title, const QString &subtitle, const QString &titleStyle,
                                 const QString &subtitleStyle, const std::optional<QRgb> &titleColor) {
    const auto span = [](const QString &text, const QString &style) {
        // Only the first line is used, and it is escaped before wrapping, so that "&" or "<" in it
        // shows as a character.
        return ConfiguratorBundleUtil::getSpanWrapper(text.section(u'\n', 0, 0).toHtmlEscaped(), style);
    };
    // Only stored here; layout puts it into the field.
    m_title.markup = span(title, titleStyle);
    m_title.color = titleColor;
    m_subtitle.markup = span(subtitle, subtitleStyle);
    layout();
}

void AirListItemVendor::setSize(int width, int height) {
    for (const QString &part : {BACKGROUND, TOP_LINE, BOTTOM_LINE}) m_item->part(part)->setWidth(width);
    m_item->part(BACKGROUND)->setHeight(height);
    layout();
}

void AirListItemVendor::setBackgroundColor(QRgb color) {
    ColorUtil::setColor(m_item->part(BACKGROUND), color);
}
void AirListItemVendor::setBackgroundAlpha(double alpha) { m_item->part(BACKGROUND)->setAlpha(alpha); }
void AirListItemVendor::changeColorArrow(QRgb color) { ColorUtil::setColor(m_item->part(ARROW), color); }
void AirListItemVendor::setFirstItem(bool first) { m_item->part(TOP_LINE)->setVisible(first); }

void AirListItemVendor::layout() {
    const double width = m_item->part(BACKGROUND)->width(), height = m_item->part(BACKGROUND)->height();
    const auto avatar = m_item->part(AVATAR), arrow = m_item->part(ARROW), trash = m_item->part(TRASH),
               separator = m_item->part(SEPARATOR), line = m_item->part(BOTTOM_LINE);
    for (const auto &part : {avatar, arrow, trash, separator}) part->setY(half(height - part->height()));
    line->setY(height - line->height());
    // Goes from right to left. Width 400, marginRight 10, a bin of 30 and an arrow of 12 put the
    // bin at 360, the separator at 340, the arrow at 308 and the texts' end at 288.
    trash->setX(width - trash->width() - marginRight);
    separator->setX(trash->x() - GAP);
    // Without a delete callback the arrow starts where the bin would.
    arrow->setX(m_onDelete ? separator->x() - arrow->width() - GAP : trash->x());
    layoutTexts(avatar->width() + avatarMarginRight, arrow->x() - GAP, height);
}

void AirListItemVendor::layoutTexts(double left, double right, double height) {
    // The width comes before the text and the text before truncate, which counts the lines as they
    // wrap. Setting the full markup each time brings back what a narrower row had cut.
    for (const Line &line : {m_title, m_subtitle}) {
        line.text->setX(left);
        line.text->setWidth(right - left);
        line.text->changeText(line.markup, false, line.color);
        line.text->truncate(1);
    }
    const double first = m_title.text->textHeight();
    // Centres both as one block: height 60 with texts of 20 and 16 gives 12, and the subtitle
    // follows at 32.
    m_title.text->setY(half(height - first - m_subtitle.text->height()));
    m_subtitle.text->setY(m_title.text->y() + first);
}

void AirListItemVendor::clicked(MouseEvent &event) {
    // All from the separator to the right edge counts as the bin, not just its picture.
    const bool isOnBin = m_onDelete && event.localPoint.x() >= m_item->part(SEPARATOR)->x();
    (isOnBin ? m_onDelete : m_onEdit)(m_id);
}

} // namespace air
