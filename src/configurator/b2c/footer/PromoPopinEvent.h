#pragma once

#include "business/PriceRecords.h"
#include "configurator/air/core/model/AirPriceModel.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "platform/mvc/Command.h"

namespace b2c {

// A button beside a price asks for its promotion to be explained; on that button's context's bus.
class PromoPopinEvent : public Event {
public:
    static inline const QString OPEN_POPIN_PROMO = u"PromoPopinEvent.OPEN_POPIN_PROMO"_s;

    PromoPopinEvent(const QString &type, const Ref<DVCDPrice> &vcdPrice, const QString &nameEquip)
        : Event(type)
        , vcdPrice(vcdPrice)
        , nameEquip(nameEquip) {}

    const Ref<DVCDPrice> vcdPrice;
    const QString nameEquip; // follows the model's name in the title
};

class OpenPopinPromoCommand : public Command {
    Inject<PromoPopinEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirPriceModel> m_priceModel;

public:
    void execute() override;
};

} // namespace b2c
