#pragma once

#include "configurator/air/component/expand/IAirExpandContainerBanner.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/equipmentmotor/B2CEquipMotorModel.h"
#include "configurator/b2c/equipmentmotor/EquipMotorEvents.h"

namespace b2c {

// One of the step's two banners.
class ChooserView : public MortiseSprite, public IBackKeyTarget {
public:
    void created() override;
    const Ref<IAirExpandContainerBanner> &banner() const { return m_banner; }

    // Each takes the place of one that is still waiting. A banner without items doesn't open.
    void toggle();
    void closeAfter(double seconds);
    bool takeBackKey() override;
    bool isOpen() const override { return m_banner->isOpen(); }

    double height() const override { return m_banner->height(); }

private:
    void close();

    const Ref<IAirExpandContainerBanner> m_banner =
        MortiseFactory::getInstance().getImplementation<IAirExpandContainerBanner>();
};

class B2CEquipementView : public ChooserView {};
class B2CMotorsView : public ChooserView {};

// Feeds a banner from its model, and turns a pick into a selection.
class ChooserMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;

protected:
    using Item = IAirExpandContainerBanner::Item;

    virtual ChooserModel &model() const = 0;
    virtual void requestOtherPrices() = 0; // they depend on what is chosen here
    virtual void pick(const Item &item);
    virtual void refresh();
    virtual void updateList();
    void listenToPrices(const QStringList &types);
    IAirExpandContainerBanner &banner() const { return *m_view->banner(); }

    void mapListeners() override;
    void mapSignals() override;

    Inject<B2CEquipMotorModel> m_stepModel;

private:
    void itemImageLoaded(AirImageLoadEvent &event);
    void swapList();
    void selectionEnded();
    void showSelection();

    Inject<ChooserView> m_view;
    bool m_waitForUpdate = false; // the new list waits until the banner has closed
};

class B2CEquipmentMediator : public ChooserMediator {
public:
    void onRegister() override;

protected:
    B2CEquipModel &model() const override { return m_stepModel->equipmentModel(); }
    void requestOtherPrices() override;
    void pick(const Item &item) override;
    void refresh() override;
    void mapListeners() override;
    void mapSignals() override;

private:
    void showPromotion(const Item &item);
};

class B2CMotorsMediator : public ChooserMediator {
protected:
    B2CMotorModel &model() const override { return m_stepModel->motorModel(); }
    void requestOtherPrices() override;
    void updateList() override;
    void mapListeners() override;
};

} // namespace b2c
