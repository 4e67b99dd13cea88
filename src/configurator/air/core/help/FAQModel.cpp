/*
 * Keeps the overlay's elements by id and announces changes on the module bus with the id alone, so
 * a listener has to fetch the content with getElement.
 */
#include "configurator/air/core/help/FAQModel.h"

namespace air {

void FAQModel::clear() {
    m_elements.clear();
    // Ids start again at 0, so one handed out before may now name another element.
    m_nextId = 0;
    dispatchToModules<FAQEvent>(FAQEvent::CLEAR_ELEMENTS);
}

void FAQModel::addElement(const HelpVO &element) { put(element, roundedMode); }

void FAQModel::updateElement(const HelpVO &element) {
    // The element keeps the mode it was added with, whatever the model's or the passed one says.
    if (const auto known = getElement(element.id)) put(element, known->roundedMode);
}

void FAQModel::put(HelpVO element, bool rounded) {
    // Asked before storing, since afterwards the id is always known.
    const bool isKnown = m_elements.contains(element.id);
    element.roundedMode = rounded;
    m_elements[element.id] = element;
    dispatchToModules<FAQEvent>(isKnown ? FAQEvent::UPDATE_ELEMENT : FAQEvent::ADD_ELEMENT, element.id);
}

void FAQModel::hideElement(uint id) {
    if (m_elements.contains(id)) dispatchToModules<FAQEvent>(FAQEvent::HIDE_ELEMENT, id);
}

std::optional<HelpVO> FAQModel::getElement(uint id) const {
    return m_elements.contains(id) ? std::optional(m_elements[id]) : std::nullopt;
}

} // namespace air
