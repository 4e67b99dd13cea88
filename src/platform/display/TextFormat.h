#pragma once

#include <optional>

#include <QColor>
#include <QString>

#include "platform/core/Object.h"

namespace platform {

enum class TextAlign { Left, Center, Right, Justify };

// How a stretch of text looks. What is not set is left to what lies around it.
struct TextFormat {
    std::optional<QString> font; // a family, or families separated by commas
    std::optional<double> size;  // pixels
    std::optional<QRgb> color;
    std::optional<bool> bold, italic, underline;
    std::optional<TextAlign> align;
    std::optional<double> indent, leftMargin, rightMargin, leading, letterSpacing;
    std::optional<bool> kerning;

    void merge(const TextFormat &over); // what the other sets wins
    bool operator==(const TextFormat &) const = default;
};

// Named styles, read from CSS. Names are class selectors with their dot (".title") or tags ("p"), in order of
// arrival, and match in any letter case. Colours are plain hexadecimal numbers: "#ff" is 0x0000FF.
class StyleSheet : public virtual Object {
public:
    using Properties =
        QMap<QString, QString>; // as written, keys in camel case: "fontFamily" -> "'Corvane Life'"

    void
    parseCSS(const QString &css); // adds to what is there; a later rule of a name replaces its properties
    QStringList styleNames() const { return m_names; }
    Properties getStyle(const QString &name) const;
    void setStyle(const QString &name, const Properties &properties);
    void clear();

    TextFormat format(const QString &name) const; // the properties as a text format

private:
    QStringList m_names;
    QHash<QString, Properties> m_styles; // by lower-case name
};

} // namespace platform
