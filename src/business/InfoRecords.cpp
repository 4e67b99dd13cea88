#include "business/InfoRecords.h"

namespace business {

QString missingPart(const Ref<DConfiguratorInfos> &infos) {
    if (!infos) return QStringLiteral("answer");
    if (!infos->modelInfos) return QStringLiteral("modelInfos");
    if (!infos->vcd) return QStringLiteral("vcd");
    if (!infos->vcd->vcdLine) return QStringLiteral("vcd.vcdLine");
    if (!infos->pricingInfos) return QStringLiteral("pricingInfos");
    if (!infos->pricingInfos->dPriceFormatInfos) return QStringLiteral("pricingInfos.dPriceFormatInfos");

    const DPriceFormatInfos &format = *infos->pricingInfos->dPriceFormatInfos;
    if (format.thousandSeparator.isNull()) return QStringLiteral("dPriceFormatInfos.thousandSeparator");
    if (!format.currencyPosition) return QStringLiteral("dPriceFormatInfos.currencyPosition");

    if (!infos->visualInfos) return QStringLiteral("visualInfos");
    const DVisualInfos &views = *infos->visualInfos;
    const std::pair<const char *, Ref<DBookmark>> sets[] = {
        {"colorBookmark", views.colorBookmark},
        {"equipmentLevelBookmark", views.equipmentLevelBookmark},
        {"interiorBookmark", views.interiorBookmark},
        {"rimBookmark", views.rimBookmark},
        {"saddleryBookmark", views.saddleryBookmark},
    };
    for (const auto &[name, set] : sets)
        if (!set || !set->bookmarks) return QStringLiteral("visualInfos.") + QLatin1String(name);
    return {};
}

} // namespace business
