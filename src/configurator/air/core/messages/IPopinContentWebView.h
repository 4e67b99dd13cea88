#pragma once

#include "configurator/air/core/messages/PopInEvents.h"

namespace air {

// A web page as the content of a custom pop-in, from the class registry. It loads once the pop-in has
// appeared.
class IPopinContentWebView : public virtual IAirPopinCustomContent {
public:
    using Parameters = QMap<QString, QString>; // the address's query

    // The size holds the page and the row of buttons above it.
    virtual void init(int width, int height, const QString &address,
                      const std::optional<Parameters> &parameters = {}) = 0;
};

} // namespace air
