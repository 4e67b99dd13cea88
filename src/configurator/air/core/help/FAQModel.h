#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

// The help overlay, on the module bus. It has nothing to do with the help button's bubbles.
class FAQEvent : public Event {
public:
    static inline const QString SHOW = u"show"_s;
    static inline const QString HIDE = u"hide"_s;
    static inline const QString UPDATE_CLOSE_POS = u"updateClosePos"_s;
    // It has opened: a step answers by adding its elements to the FAQModel.
    static inline const QString GET_CURRENT_HELPS = u"getCurrentHelps"_s;

    // From the model.
    static inline const QString ADD_ELEMENT = u"addElement"_s;
    static inline const QString UPDATE_ELEMENT = u"updateElement"_s;
    static inline const QString HIDE_ELEMENT = u"FAQEvent.HIDE_ELEMENT"_s;
    static inline const QString CLEAR_ELEMENTS = u"clearElements"_s;

    explicit FAQEvent(const QString &type, uint id = 0, QPointF pos = {})
        : Event(type)
        , id(id)
        , pos(pos) {}

    const uint id;
    const QPointF pos; // on the stage
};

// One thing on the screen that the overlay explains.
struct HelpVO {
    uint id = 0;
    QString title, desc; // markup
    QPointF pos;         // of its marker, on the stage
    uint priority = 0;
    QString align = u"LEFT"_s;
    bool roundedMode = false; // of its bubble
};

// The elements of the step on the screen; emptied each time the overlay opens.
class FAQModel : public ConfiguratorActor {
public:
    void clear();
    uint getNewElementId() { return m_nextId++; }

    // Under a known id, adding updates. Under an unknown one, updating and hiding do nothing.
    void addElement(const HelpVO &element);
    void updateElement(const HelpVO &element);
    void hideElement(uint id);
    std::optional<HelpVO> getElement(uint id) const;

    bool roundedMode = false; // stamped on what is added
    bool isFaqOpened = false;

private:
    void put(HelpVO element, bool rounded);

    QHash<uint, HelpVO> m_elements;
    uint m_nextId = 0;
};

} // namespace air
