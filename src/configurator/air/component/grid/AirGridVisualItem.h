#pragma once

#include "configurator/air/component/grid/AirVisualItem.h"

namespace air {

// The white square in a cell's corner, with the sign of its state. A finger also hits around it.
class StateIcon : public MortiseSprite {
public:
    StateIcon();
    void setSymbol(const QString &id); // none when empty; then it hides

    double width() const override { return m_size; }
    double height() const override { return m_size; }

private:
    double m_size;
    Ref<Bitmap> m_symbol;
};

// A cell of a grid: shows its criterion's state, and can be a sign for going on instead.
class AirGridVisualItem : public AirVisualItem {
public:
    // The codes of cells that are no criterion.
    static inline const QString CODE_PLUS = QStringLiteral("CODE_PLUS"); // shows what is forbidden
    static inline const QString CODE_MINUS = QStringLiteral("CODE_MINUS");
    static inline const QString CODE_NEXT = QStringLiteral("CODE_NEXT");
    static inline const QString CODE_PREV = QStringLiteral("CODE_PREV");
    static inline const QString CODE_CLEAR = QStringLiteral("CODE_CLEAR");

    explicit AirGridVisualItem(bool stopPropagation = true);

    void setCode(const QString &code) override;
    AirGridItemState state() const { return m_state; }
    void setState(AirGridItemState state);
    AirGridItemState defaultState; // what the cell returns to when another one is chosen instead
    const Ref<StateIcon> &stateIcon() const { return m_stateIcon; }

    void show(double delay); // lights up for a moment

    void dispose() override;

protected:
    void layout() override;
    void pressed(MouseEvent &event) override;
    void released(MouseEvent &event) override;
    void labelReleased(MouseEvent &event) override;

private:
    void showSign(const QString &symbol);
    void removeClicked(MouseEvent &event);

    AirGridItemState m_state;
    Ref<StateIcon> m_stateIcon = make<StateIcon>();
    Ref<Bitmap> m_sign; // of a cell for going on
};

} // namespace air
