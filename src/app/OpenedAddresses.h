/*
 * Catches the file-open events of the application and passes their address to the state model with
 * the action "open".
 */
#pragma once

#include <QFileOpenEvent>

#include "configurator/b2cphone/start/AirApplicationStateModel.h"

namespace app {

// Addresses that the system hands to the running application.
class OpenedAddresses : public QObject {
public:
    explicit OpenedAddresses(const platform::Ref<b2cphone::AirApplicationStateModel> &model)
        : m_model(model) {}

    bool eventFilter(QObject *, QEvent *event) override {
        // A filter on the application object sees the events of other objects too, so whatever
        // isn't a file-open goes on untouched.
        if (event->type() != QEvent::FileOpen) return false;
        const QString address = static_cast<QFileOpenEvent *>(event)->url().toString();
        platform::guarded("opened address", [&] { m_model->invoked({address, u"open"_s}); });
        return true;
    }

private:
    const platform::Ref<b2cphone::AirApplicationStateModel> m_model;
};

} // namespace app
