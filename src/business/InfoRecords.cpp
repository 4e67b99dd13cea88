/*
 * Names the first part absent from the server's answer, checking from the outside in so that no
 * null is followed; an empty text means none of these is absent.
 */
#include "business/InfoRecords.h"

namespace business {

QString missingPart(const Ref<DConfiguratorInfos> &infos) {
    if (!infos) return u"answer"_s;
    if (!infos->modelInfos) return u"modelInfos"_s;
    if (!infos->vcd) return u"vcd"_s;
    if (!infos->pricingInfos) return u"pricingInfos"_s;
    if (!infos->pricingInfos->dPriceFormatInfos) return u"pricingInfos.dPriceFormatInfos"_s;
    return {};
}

} // namespace business
