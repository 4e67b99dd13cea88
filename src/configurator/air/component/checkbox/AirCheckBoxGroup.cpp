/*
 * Lays out a title and check boxes from a group record, and pairs each view with its shared
 * record. A click on a view reaches boxClicked(), which turns the other boxes off, writes all
 * states into the records and then dispatches. update() only changes boxes that exist already, so
 * other boxes or labels need build() again.
 */
#include "configurator/air/component/checkbox/AirCheckBoxGroup.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace air {

void AirCheckBoxGroup::addCheckBox(const QString &label, const QString &style) {
    m_group.checkBoxes << make<AirCheckBoxVO>(QString(), label, style);
}

void AirCheckBoxGroup::build(double room) {
    if (m_row) removeChild(m_row).as<IDisposable>()->dispose();
    m_boxes.clear();
    m_row = make<MortiseSprite>();
    addChild(m_row);
    const auto title = make<AirConfiguratorText>();
    title->changeText(m_group.title);
    m_row->addChild(title);

    const double gap = byDensity(16);
    // An empty title takes no room, so the first box then starts at 0.
    double y = 0, x = title->textWidth() > 0 ? title->width() + gap : 0, height = title->height();
    for (const auto &record : m_group.checkBoxes) {
        const auto box =
            make<AirCheckBox>(record->label, record->style, m_group.radioStyle, m_group.selectedColor);
        box->select(record->selected);
        box->setEnabled(record->enabled);
        box->setName(record->id);
        box->clickedSignal().add(Handler{this, [this, record] { boxClicked(record); }});
        if (m_boxes.isEmpty()) height = std::max(height, box->height());
        // With a room of 300, a box 80 wide at x 250 would end at 330, so it starts a new line.
        // The first box stays beside the title however wide it is.
        if (!m_boxes.isEmpty() && x + box->width() > room) {
            x = 0;
            y += height + toInt(byDensity(10));
        }
        box->setX(x);
        // A label taller than its box starts above it, say at -4; subtracting that moves the box
        // down by 4.
        box->setY(y + half(height - box->height()) - toInt(box->getBounds().top()));
        x += toInt(box->width()) + gap;
        m_row->addChild(box);
        m_boxes << Box{box, record};
    }
    // The height is final only once the first box is known.
    title->setY(half(height - title->height()));
}

void AirCheckBoxGroup::update(const AirCheckBoxGroupVO &group) {
    m_group = group;
    for (const auto &record : group.checkBoxes) {
        const auto box = std::find_if(m_boxes.begin(), m_boxes.end(),
                                      [&](const Box &box) { return box.record->id == record->id; });
        if (box == m_boxes.end()) continue;
        box->view->select(record->selected);
        box->view->setEnabled(record->enabled);
    }
}

void AirCheckBoxGroup::deselectAll() {
    for (const Box &box : m_boxes) box.view->select(false);
    m_selectedBox = nullptr;
}

void AirCheckBoxGroup::boxClicked(const Ref<AirCheckBoxVO> &record) {
    // The clicked box has already turned itself, so clicking a selected one leaves none selected.
    for (const Box &box : m_boxes) {
        if (box.record != record) box.view->select(false);
        box.record->selected = box.view->isSelected();
    }
    m_selectedBox = record->selected ? record : nullptr;
    // Dispatched last, so that listeners find the records and selectedBox() up to date.
    m_clicked.dispatch(m_group.id, record);
}

void AirCheckBoxGroup::dispose() {
    m_clicked.removeAll();
    m_boxes.clear();
    m_row = nullptr;
    MortiseSprite::dispose();
}

} // namespace air
