#pragma once

#include "platform/display/TextFormat.h"

namespace air {

// The one style sheet of all texts, made of the core's and the edition's.
class AirStyleTextManager {
public:
    static AirStyleTextManager &getInstance();

    // The texts of the two files, once for a density: of a style that both have, the edition's
    // properties win.
    void init(const QString &editionSheet, const QString &coreSheet);
    static Ref<StyleSheet> merge(const QString &editionSheet, const QString &coreSheet);

    // What new texts are styled with; existing ones keep theirs. Empty before init().
    Ref<StyleSheet> currentStyleSheet() const { return m_current; }
    void setDefaultStyleSheet() { m_current = m_parsed; }
    void setLatinExtendedStyleSheet(); // with the faces that have every Latin and Cyrillic letter

private:
    AirStyleTextManager() = default;

    double m_factor = 0;
    Ref<StyleSheet> m_parsed; // with its sizes times the factor
    Ref<StyleSheet> m_current;
};

} // namespace air
