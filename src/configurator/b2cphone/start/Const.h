#pragma once

namespace b2cphone {

struct Const {
    static inline const QString APP_CSS_PATH = u"css/nexil-b2c.css"_s;

    // The start could not reach the server. The first screen works with what is packaged, and its way into a
    // configuration tries again.
    static inline bool homeOfflineMode = false;
};

} // namespace b2cphone
