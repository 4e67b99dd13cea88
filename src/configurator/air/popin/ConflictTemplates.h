/*
 * Declares the views and mediators for the questions that a selection can raise. One abstract view
 * holds the layout and one abstract mediator the events and the tunnel; the concrete classes add
 * little to them. A mediator reaches its view by a cast to the class, not through the interfaces,
 * and needs it built by then.
 */
#pragma once

#include "configurator/air/popin/AirPopInConflictModel.h"
#include "configurator/air/popin/PopInTemplate.h"
#include "configurator/air/popin/QuestionParts.h"

namespace air {

// The inheritance is virtual because a concrete view gets this interface twice, from the abstract
// view and from its own interface. Both share one base, so the abstract view's setItemCount serves
// for both; without it the concrete views would stay abstract.
class IPopInConflictTemplateView : public virtual ITemplatePopIn {
public:
    virtual void setItemCount(int count) = 0; // before it is built: the box is as wide as they need
};
class IPopInIncompatibilityTemplateView : public virtual IPopInConflictTemplateView {};
class IPopInImpliedTemplateView : public virtual IPopInConflictTemplateView {};
class IPopInEquipmentsTemplateView : public virtual IPopInConflictTemplateView {};

// The picture of the choice, and beside it the criteria that it concerns.
class AirPopInAbstractConflictTemplateView : public AirPopInAbstractTemplateView,
                                             public virtual IPopInConflictTemplateView {
public:
    explicit AirPopInAbstractConflictTemplateView(bool areItemsClickable = false);

    void setItemCount(int count) override { m_itemCount = count; }
    void build(const std::optional<double> &width, const std::optional<double> &height) override;
    void update(const Ref<AirPopInVO> &vo) override;
    void updateImageByCode(const QString &code, const Ref<Bitmap> &image);

    // Both messages are null until build makes them, so update and updateImageByCode must come
    // after it.
    Ref<AirPopInPrimaryMessage> primaryMessage;
    Ref<AirPopInSecondaryMessage> secondaryMessage;

private:
    const bool m_areItemsClickable;
    int m_itemCount = 0;
    // Code of the criterion in question, set by update. It decides whether a loaded image goes to
    // the large picture or to a tile.
    QString m_primaryItemId;
};

// Three classes, so that each gets its own mediator.
class AirPopInIncompatibilityTemplateView : public AirPopInAbstractConflictTemplateView,
                                            public IPopInIncompatibilityTemplateView {};

class AirPopInImpliedTemplateView : public AirPopInAbstractConflictTemplateView,
                                    public IPopInImpliedTemplateView {};

class AirPopInEquipmentsTemplateView : public AirPopInAbstractConflictTemplateView,
                                       public IPopInEquipmentsTemplateView {
public:
    AirPopInEquipmentsTemplateView()
        : AirPopInAbstractConflictTemplateView(true) {}
    // Reads secondaryMessage, so it can be called only after build.
    Signal<QString> secondarySelectSignal() const { return secondaryMessage->itemClickSignal(); }
};

// A confirm hands the selection on. Every other way out of the question ends its tunnel, for other selections
// wait behind it.
class AirPopInAbstractConflictTemplateMediator : public AirPopInAbstractTemplateMediator {
public:
    void onRegister() override;
    void onRemove() override;

protected:
    void confirm(const QString &type);
    void closeActionHandler() override;

    Inject<AirPopInConflictManager> m_manager;
    Inject<AirPopInConflictModel> m_model;

private:
    void endTunnel();

    // True from the start: the tunnel is already open when the question appears, and even one that
    // is removed unanswered has to end it.
    bool m_holdsTunnel = true;
};

class AirPopInConflictTemplateMediator : public AirPopInAbstractConflictTemplateMediator {
    void confirmActionHandler() override { confirm(AirPopInConflictEvent::CONFIRM_CONFLICT); }
};

class AirPopInImpliedTemplateMediator : public AirPopInAbstractConflictTemplateMediator {
    void confirmActionHandler() override { confirm(AirPopInConflictEvent::CONFIRM_IMPLIED); }
};

// A click on a tile is the answer here, so this class adds levelPicked in place of a confirm
// handler.
class AirPopInEquipmentTemplateMediator : public AirPopInAbstractConflictTemplateMediator {
    void mapSignals() override;
    void levelPicked(const QString &code);
    void showPrices(const Map<QString, DVCDPrice> &prices);

    Inject<AirPopInLevelPricesDelegate> m_prices;
};

} // namespace air
