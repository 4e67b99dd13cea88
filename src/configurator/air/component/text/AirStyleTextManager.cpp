/*
 * Merges the core's and the edition's style sheets, multiplies the font sizes by the asset scale
 * factor and keeps the result in m_parsed. m_current, which new texts take, is either that sheet
 * or a copy with other font families. init has to run before setLatinExtendedStyleSheet, which
 * reads m_parsed.
 */
#include "configurator/air/component/text/AirStyleTextManager.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace air {

namespace {

const QString FONT_FAMILY = u"fontFamily"_s, FONT_SIZE = u"fontSize"_s;

// What the edition's sheet can change of a style that the core has too.
const QStringList PROPERTIES{u"color"_s,          u"display"_s,    u"fontFamily"_s,  u"fontStyle"_s,
                             u"fontSize"_s,       u"fontWeight"_s, u"kerning"_s,     u"leading"_s,
                             u"letterSpacing"_s,  u"marginLeft"_s, u"marginRight"_s, u"textAlign"_s,
                             u"textDecoration"_s, u"textIndent"_s};

// Keeps the listed properties that have a value; an empty or "undefined" one would otherwise
// overwrite the core's.
StyleSheet::Properties known(const StyleSheet::Properties &style) {
    StyleSheet::Properties known;
    for (const QString &name : PROPERTIES)
        if (const QString value = style.value(name); !value.isEmpty() && value != u"undefined")
            known.insert(name, value);
    return known;
}

Ref<StyleSheet> parse(const QString &css) {
    auto sheet = make<StyleSheet>();
    sheet->parseCSS(css);
    return sheet;
}

// With a factor of 2, 14px becomes 28px; a style whose size is no number stays as it is.
StyleSheet::Properties scaled(StyleSheet::Properties style, double factor) {
    const double size = parseInteger(style.value(FONT_SIZE));
    if (!std::isnan(size)) style.insert(FONT_SIZE, toText(size * factor) + u"px"_s);
    return style;
}

} // namespace

AirStyleTextManager &AirStyleTextManager::getInstance() {
    // Never deleted, so it can still be used while other static objects are destroyed at exit.
    static auto *instance = new AirStyleTextManager;
    return *instance;
}

Ref<StyleSheet> AirStyleTextManager::merge(const QString &editionSheet, const QString &coreSheet) {
    const auto merged = parse(coreSheet), edition = parse(editionSheet);
    for (const QString &name : edition->styleNames()) {
        const StyleSheet::Properties over = edition->getStyle(name);
        StyleSheet::Properties style = merged->getStyle(name);
        // A style without known properties in the core is taken whole, even with unlisted ones.
        // Otherwise the edition's are laid over it: core red and 12px with edition 14px gives red
        // and 14px.
        if (known(style).isEmpty())
            style = over;
        else
            style.insert(known(over));
        merged->setStyle(name, style);
    }
    return merged;
}

void AirStyleTextManager::init(const QString &editionSheet, const QString &coreSheet) {
    const double factor = AirConfiguratorVarsSingleton::getInstance().scaleFactorAsset;
    // m_factor starts at 0, so a first call with any other factor parses. A later call with the
    // same factor returns here, even if its sheets differ.
    if (std::exchange(m_factor, factor) == factor) return;
    m_parsed = merge(editionSheet, coreSheet);
    for (const QString &name : m_parsed->styleNames())
        m_parsed->setStyle(name, scaled(m_parsed->getStyle(name), factor));
    // A new density also puts the default faces back.
    m_current = m_parsed;
}

void AirStyleTextManager::setLatinExtendedStyleSheet() {
    // The quotation marks belong to the keys; a family written otherwise is kept.
    static const QMap<QString, QString> extended{{u"\"CorvaneLifeLight\""_s, u"CorvaneLifeCyLight"_s},
                                                 {u"\"CorvaneLife\""_s, u"CorvaneLifeCy"_s}};
    // A new sheet, so that m_parsed stays intact for setDefaultStyleSheet.
    m_current = make<StyleSheet>();
    for (const QString &name : m_parsed->styleNames()) {
        StyleSheet::Properties style = m_parsed->getStyle(name);
        const QString family = style.value(FONT_FAMILY);
        if (family.isEmpty()) continue;
        style.insert(FONT_FAMILY, extended.value(family, family));
        m_current->setStyle(name, style);
    }
}

} // namespace air
