#pragma once

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/help/AirAbstractHelpModel.h"

namespace air {

// The help of a part of the frame: one bubble, which belongs to one step and is withdrawn on the others.
class AirHintModel : public AirAbstractHelpModel {
public:
    void withdraw() { updateHelpVO(m_id, {.enabled = false}); }

protected:
    static constexpr double HELP_WIDTH = 250;

    void announce(const QString &id, const QString &textKey, HelpOrientation orientation,
                  bool isOnPicture = false) {
        m_id = id;
        const auto help = addHelp(id, textKey);
        help->width = byWidth(HELP_WIDTH);
        help->orientation = orientation;
        help->isOnPicture = help->takesTaps = isOnPicture;
        help->enabled = false;
        dispatchToModules<AirHelpEvent>(AirHelpEvent::INIT, m_helps);
        // The frame outlives a change of language.
        const auto translate = [this, textKey] {
            updateHelpVO(m_id, {.title = ConfiguratorBundleUtil::getString(textKey)});
        };
        moduleBus()->addEventListener(AirSelectLocaleEvent::RESULT_SELECT_LOCALE, Handler{this, translate});
    }

private:
    QString m_id;
};

} // namespace air
