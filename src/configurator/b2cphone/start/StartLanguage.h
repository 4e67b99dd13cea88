#pragma once

namespace b2cphone {

// What a desktop speaks until its server has named the languages of the country, and whenever there is none.
struct StartLanguage {
    static QString choose(); // that of the last good start; before the first, the system's
    static void keep();
};

} // namespace b2cphone
