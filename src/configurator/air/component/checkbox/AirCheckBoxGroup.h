#pragma once

#include "configurator/air/component/checkbox/AirCheckBox.h"

namespace air {

// One box of a group. It is shared: the group writes a click's result into it.
class AirCheckBoxVO : public virtual Object {
public:
    explicit AirCheckBoxVO(const QString &id = {}, const QString &label = {}, const QString &style = {},
                           bool selected = false, bool enabled = true)
        : id(id)
        , label(label)
        , style(style)
        , selected(selected)
        , enabled(enabled) {}

    QString id;
    QString label; // plain text
    QString style;
    bool selected;
    bool enabled;
};

struct AirCheckBoxGroupVO {
    QString id;
    QString title; // markup
    QList<Ref<AirCheckBoxVO>> checkBoxes;
    bool radioStyle = false; // only their look
    int selectedColor = -1;  // of a selected box's label; 0 and -1 are none
};

// A title and a row of boxes, of which a click leaves at most one selected: init(), then build().
class AirCheckBoxGroup : public MortiseSprite {
public:
    void init(const AirCheckBoxGroupVO &group) { m_group = group; }
    void addGroup(const QString &id, const QString &title) { m_group = {.id = id, .title = title}; }
    void addCheckBox(const QString &label, const QString &style);
    void build(double room = std::numeric_limits<double>::infinity()); // a wider row goes on below

    // The boxes of the same ids take the new states. Clicks go on telling the records they were built from.
    void update(const AirCheckBoxGroupVO &group);
    void deselectAll(); // the boxes, not their records

    const AirCheckBoxGroupVO &groupVo() const { return m_group; }
    Ref<AirCheckBoxVO> selectedBox() const { return m_selectedBox; } // by the last click
    // The group's id, and the record of the box that was clicked.
    const Signal<QString, Ref<AirCheckBoxVO>> &clickSignal() const { return m_clicked; }

    void dispose() override;

private:
    struct Box {
        Ref<AirCheckBox> view;
        Ref<AirCheckBoxVO> record;
    };
    void boxClicked(const Ref<AirCheckBoxVO> &record);

    AirCheckBoxGroupVO m_group;
    Ref<MortiseSprite> m_row;
    QList<Box> m_boxes;
    Ref<AirCheckBoxVO> m_selectedBox;
    Signal<QString, Ref<AirCheckBoxVO>> m_clicked;
};

} // namespace air
