#pragma once

#include "configurator/air/component/grid/AirVisualItem.h"

namespace air {

// The white square in a cell's corner, with the sign of its state. A finger also hits around it.
class StateIcon : public MortiseSprite {
public:
    StateIcon();
    void setSymbol(const QString &id); // hides when there is none
    void setGround(bool isWhite);
    void setTakesTaps(bool takes);
    // A tap beside it counts only while it shows: its reach leaves a scrolling list after it.
    bool isMeant(QPointF tap) const;

    double width() const override { return m_size; }
    double height() const override { return m_size; }

private:
    double m_size;
    QString m_id;
    Ref<Bitmap> m_symbol;
    const Ref<Shape> m_reach = make<Shape>(); // room for a finger
};

// A cell of a grid: shows its criterion's state, or is a sign for going on.
class AirGridVisualItem : public AirVisualItem {
public:
    // The codes of cells that are no criterion.
    static inline const QString CODE_PLUS = u"CODE_PLUS"_s; // shows what is forbidden
    static inline const QString CODE_MINUS = u"CODE_MINUS"_s;
    static inline const QString CODE_NEXT = u"CODE_NEXT"_s;
    static inline const QString CODE_PREV = u"CODE_PREV"_s;
    static inline const QString CODE_CLEAR = u"CODE_CLEAR"_s;

    using AirVisualItem::AirVisualItem;
    void created() override;

    void setCode(const QString &code) override;
    // Code, name, a copy of the picture, and state; the price is the owner's.
    void fill(const GridItemVO &item, QSizeF size, const QString &labelStyle, const QString &priceStyle);
    AirGridItemState state() const { return m_state; }
    virtual void setState(AirGridItemState state);
    AirGridItemState defaultState; // what the cell returns to when another one is chosen instead
    bool isAside = false;          // in a grid: behind its "plus"

    void show(double delay); // lights up, and fades after so many seconds

    void dispose() override;

protected:
    void layout() override;
    virtual QString symbolOf(AirGridItemState state) const; // empty: no sign in the corner
    bool hasPressedLook() const override;
    bool takesTaps() const override { return m_state != AirGridItemState::IMPLIED; }
    const Ref<StateIcon> &stateIcon() const { return m_stateIcon; }

private:
    void stateIconClicked(const MouseEvent &event);

    AirGridItemState m_state;
    Ref<StateIcon> m_stateIcon = make<StateIcon>();
    Ref<Bitmap> m_sign; // of a cell for going on
};

} // namespace air
