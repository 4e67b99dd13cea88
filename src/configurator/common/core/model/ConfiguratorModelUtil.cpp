/*
 * Starts an empty request configuration, puts criteria in order and completes server paths. The
 * comparison functions answer -1, 0 or 1, and 0 leaves two items level. The model key and the
 * domain are read from the settings singleton at each call, so both have to be set there before.
 */
#include "configurator/common/core/model/ConfiguratorModelUtil.h"

#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

namespace {

// The place of the value in the order; whatever is not in it comes after.
int rank(DState state, std::initializer_list<DState> order) {
    // A state missing from the order gets the order's length: with three states listed, a fourth
    // ranks 3, behind 0, 1 and 2.
    return int(std::find(order.begin(), order.end(), state) - order.begin());
}

int compare(double a, double b) { return a < b ? -1 : a > b; }

// A criterion without a price counts as 0 and so sorts before those that cost something.
double priceOf(const DPricedCriterion &criterion) {
    return criterion.price ? PriceHelper::getComparedValue(criterion.price) : 0;
}

} // namespace

Ref<DConfiguration> ConfiguratorModelUtil::createEmptyConfiguration() {
    const auto configuration = make<DConfiguration>();
    configuration->modelKey = ConfiguratorVarsSingleton::getInstance().modelKey;
    configuration->selectedCriteria = List<QString>::of();
    return configuration;
}

int ConfiguratorModelUtil::stateAndAvailabilityCompareFunction(const DCriterion &a, const DCriterion &b) {
    // Availability decides first; the state only separates two criteria that agree on it.
    if (a.availableWithSuggestion != b.availableWithSuggestion) return a.availableWithSuggestion ? -1 : 1;
    // Outside the suggestion only forbidden or not matters, so a chosen and a possible criterion
    // stay level here.
    if (!a.availableWithSuggestion)
        return compare(a.state == DState::FORBIDDEN, b.state == DState::FORBIDDEN);
    const auto order = {DState(DState::POSSIBLE), DState(DState::CHOSEN), DState(DState::IMPLIED)};
    return compare(rank(a.state, order), rank(b.state, order));
}

int ConfiguratorModelUtil::stateCompareFunction(const DCriterion &a, const DCriterion &b) {
    const auto order = {DState(DState::CHOSEN), DState(DState::POSSIBLE), DState(DState::IMPLIED),
                        DState(DState::FORBIDDEN)};
    return compare(rank(a.state, order), rank(b.state, order));
}

int ConfiguratorModelUtil::standardCompareFunction(const DOption &a, const DOption &b) {
    // Negated because false compares as 0: a standard option gives 0 and comes before the 1 of the
    // others.
    return compare(!a.standard, !b.standard);
}

int ConfiguratorModelUtil::priceCompareFunction(const DPricedCriterion &a, const DPricedCriterion &b) {
    return compare(priceOf(a), priceOf(b));
}

QString ConfiguratorLoadingUtil::getUrl(const QString &path) {
    // A null path, unlike an empty one, becomes a fixed text; an empty path is returned as it is
    // and never turns into the bare domain.
    if (path.isNull()) return u"noURL"_s;
    const QString &domain = ConfiguratorVarsSingleton::getInstance().appDomain();
    const bool absolute = path.contains(QLatin1String("http://")) || path.contains(QLatin1String("https://"));
    return path.isEmpty() || absolute || domain.isEmpty() ? path : domain + path;
}

} // namespace common
