/*
 * Looks up the step's texts under one shared key prefix and makes text views from styled texts.
 */
#pragma once

#include "configurator/air/component/text/TextStyling.h"

namespace b2c {

// The step's texts, from the bundle.
struct ElvoTexts {
    static QString get(const QString &name) {
        // Callers pass just the tail of the key: "monthly.title" is looked up as
        // "nexil.more-feature.elvo.monthly.title".
        return ConfiguratorBundleUtil::getString(u"nexil.more-feature.elvo."_s + name);
    }
    static QString months() { return get(u"monthly.title"_s); }
    static QString distanceUnit() { return get(u"metter.title"_s); }
    // Joined as they are, so a space between the two has to come with one of them.
    static QString perMonth(const QString &price) { return price + air::perMonth(); }

    // On one line, or wrapped in a width.
    static Ref<AirConfiguratorText> view(const AirConfiguratorTextVO &text, std::optional<double> width = {},
                                         MortiseText::Align align = MortiseText::Align::Left) {
        const auto result = make<AirConfiguratorText>(nullptr, width.has_value(), align);
        if (width) result->setWidth(*width);
        showText(result, text);
        return result;
    }
};

} // namespace b2c
