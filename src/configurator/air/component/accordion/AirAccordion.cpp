/*
 * Stacks items that open and close under their headers. An item keeps its content at full size and
 * animates the height of the window in front of it; each step of that height is signalled, and the
 * accordion answers by placing the whole stack again, so the items below slide along. Opening is
 * reported upwards by id.
 */
#include "configurator/air/component/accordion/AirAccordion.h"

namespace air {

AirBaseAccordionItem::AirBaseAccordionItem(const QString &id, const Ref<AirAccordionButton> &header,
                                           const Ref<IAirAccordionContent> &content,
                                           const AirAccordionProperties &properties)
    : m_id(id)
    , m_properties(properties)
    , m_header(header)
    , m_containImages(!content->images().isEmpty()) {
    addChild(header);
    header->addEventListener(MouseEvent::CLICK, Handler{this, [this] { setOpen(!m_isOpen); }});
    updateContent(content);
}

void AirBaseAccordionItem::updateContent(const Ref<IAirAccordionContent> &content) {
    // The same content may be handed in again after it has grown or shrunk; then it must not be
    // disposed, only measured anew.
    if (m_content && m_content != content) {
        removeChild(m_content);
        m_content->dispose();
    }
    m_content = content;
    content->setX(m_properties.contentPosition.x());
    content->setY(m_header->height() + m_properties.contentPosition.y());
    addChild(content);
    // A running animation still aims at the height of the former content, so it is stopped before
    // the new height is set at once.
    Tween::killAll(this);
    setScrollRectHeight(restingHeight());
}

double AirBaseAccordionItem::itemHeight() const { return m_content->y() + m_content->height(); }

void AirBaseAccordionItem::setScrollRectHeight(double height) {
    setScrollRect(QRectF(0, 0, m_properties.width, std::round(height)));
    m_changed.dispatch();
}

void AirBaseAccordionItem::setOpen(bool open) {
    // Asking for the state the item already has does nothing: no second animation, no signal.
    if (std::exchange(m_isOpen, open) == open) return;
    m_header->setSelected(open);
    tween(this, 0.5).property(&AirBaseAccordionItem::scrollRectHeight,
                              &AirBaseAccordionItem::setScrollRectHeight, restingHeight());
    (open ? m_opened : m_closed).dispatch(this);
}

void AirAccordion::add(const QString &id, const QString &title, const Ref<IAirAccordionContent> &content) {
    const auto header = make<AirAccordionButton>(title, m_properties.width, AirColorConst::GREY_ULTRA_DARK);
    addItem(make<AirBaseAccordionItem>(id, header, content, m_properties));
}

void AirAccordion::addItem(const Ref<AirBaseAccordionItem> &item) {
    item->openedSignal().add(Handler{this, &AirAccordion::itemOpened});
    item->changedSignal().add(Handler{this, &AirAccordion::layout});
    m_items << item;
    addChild(item);
    layout();
}

void AirAccordion::clear() {
    for (const auto &item : std::exchange(m_items, {})) {
        removeChild(item);
        item->dispose();
    }
}

void AirAccordion::layout() {
    int y = 0;
    for (const auto &item : m_items) {
        item->setY(y);
        // Uses the height showing now. With items of 30 and a space of 5 the tops are 0, 35 and
        // 70; once the first shows 130, the second moves to 135.
        y += toInt(item->height() + m_properties.itemsSpace);
    }
    m_changed.dispatch();
}

void AirAccordion::itemOpened(const Ref<AirBaseAccordionItem> &item) {
    m_opened.dispatch(item->id());
    // The item that has just begun to open already counts as open here.
    if (std::all_of(m_items.begin(), m_items.end(), [](const auto &each) { return each->isOpen(); }))
        m_openedAll.dispatch();
}

void AirAccordion::dispose() {
    // Listeners go first, so nothing that happens while the items are torn down reaches them.
    m_changed.removeAll();
    m_opened.removeAll();
    m_openedAll.removeAll();
    clear();
    MortiseSprite::dispose();
}

} // namespace air
