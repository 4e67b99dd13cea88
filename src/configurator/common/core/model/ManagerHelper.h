#pragma once

#include <QUrlQuery>

#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/finance/FinanceOffer.h"
#include "platform/net/HttpLoader.h"

namespace common {

// What the data managers and the refreshes do with lists of criteria.
class ManagerHelper {
public:
    template <class T> static Ref<T> getCriterionByCode(const QString &code, const List<T> &criteria) {
        for (const auto &criterion : criteria)
            if (criterion->code == code) return criterion;
        return {};
    }
    template <class T> static List<QString> getCriterionCodes(const List<T> &criteria) {
        const auto codes = List<QString>::of();
        for (const auto &criterion : criteria) codes.add(criterion->code);
        return codes;
    }

    // Trim level, engine, colour, rims and upholstery: no car is without one, and another takes its place.
    static bool isOneOfAKind(DDataType type);

    // Brings one criterion up to date. Returns its new state, unset when the server named none.
    static DState refreshCriterion(DCriterion &criterion, const RefreshCriteriaProperties &news);

    // A service's. Each is told its service's code, and name if it has none, as the cart holds them without
    // their services.
    static List<DCriterion> getTariffs(const DServiceBaremeObject &service);

    // All groups in one list.
    static List<DCriterion>
    getAllCustomizationsCriteria(const Map<QString, List<DVisualization>> &customizations);
    static List<DCriterion> getAllColorsCriteria(const Map<Value, DVisualizationObject> &colors);

    // The request for the recap as a PDF.
    static QUrlQuery getPdfRecapURLVariables(const List<QString> &selectedCodes, const QString &modelKey,
                                             const QString &locale);
    static void addFinanceVariables(QUrlQuery &variables, const Ref<FinanceOffer> &offer,
                                    const QString &legalSentence);
    static HttpRequest getPdfRecapURLRequest(const QByteArray &method = "POST",
                                             const QUrlQuery &variables = {});
    static QString getPDFRecapURL(const QString &address, const QByteArray &method); // ready for variables
};

} // namespace common
