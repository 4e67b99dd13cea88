#pragma once

#include "platform/display/TextFormat.h"

namespace air {

// What a screen makes of the sheets' font sizes.
struct TypeSizes {
    double factor = 0, least = 0;
    bool operator==(const TypeSizes &) const = default;
};

// The one style sheet of all texts, made of the core's and the edition's.
class AirStyleTextManager {
public:
    static AirStyleTextManager &getInstance();

    // The texts of the two files, once for a kind of screen: of a style that both have, the edition's
    // properties win.
    void init(const QString &editionSheet, const QString &coreSheet);
    static Ref<StyleSheet> merge(const QString &editionSheet, const QString &coreSheet);

    // What new texts are styled with; existing ones keep theirs. Empty before init().
    Ref<StyleSheet> currentStyleSheet() const { return m_current; }
    void setDefaultStyleSheet() { m_current = m_parsed; }
    void setLatinExtendedStyleSheet(); // with the faces that have every Latin and Cyrillic letter

private:
    AirStyleTextManager() = default;

    TypeSizes m_sizes;
    Ref<StyleSheet> m_parsed; // with those sizes
    Ref<StyleSheet> m_current;
};

} // namespace air
