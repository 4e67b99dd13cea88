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
    std::optional<bool> bullet; // the paragraph is an entry of a list

    void merge(const TextFormat &over);       // what the other sets wins
    void keepCommon(const TextFormat &other); // what the other has not, or otherwise, is unset
    bool operator==(const TextFormat &) const = default;
};

// Named styles, read from CSS. Names are class selectors with their dot (".title") or tags ("p"), in order of
// arrival, and match in any letter case. Colours are plain hexadecimal numbers: "#ff" is 0x0000FF.
class StyleSheet : public virtual Object {
public:
    // As written, keys in camel case: "fontFamily" -> "'Corvane Life'".
    using Properties = QMap<QString, QString>;
    enum class Display { Inline, Block, None };

    void parseCSS(const QString &css); // adds to what is there; of one name's properties the later win
    QStringList styleNames() const { return m_names; }
    Properties getStyle(const QString &name) const;
    void setStyle(const QString &name, const Properties &properties);
    void clear();

    TextFormat format(const QString &name) const; // the properties as a text format
    Display display(const QString &name) const;   // a block stands on lines of its own; None is left out

private:
    struct Style {
        Properties properties;
        TextFormat format;
        Display display = Display::Inline;
    };

    QStringList m_names;
    QHash<QString, Style> m_styles; // by lower-case name
};

// A colour as markup and style sheets write it: hexadecimal digits, with "#" before them or not, or a name.
std::optional<QRgb> parseColor(const QString &text);
std::optional<TextAlign> parseAlign(const QString &text);

} // namespace platform
