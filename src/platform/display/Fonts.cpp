/*
 * Turns a list of family names, a pixel size and the wishes for bold and italic into a QFont. The
 * names in the table are all drawn in one real family, or in the default font where that is not
 * installed, and differ only in weight and slant. Fonts::font looks in its cache first; on a miss,
 * build picks the face and sets size and rendering.
 */
#include "platform/display/Fonts.h"

#include <QFontDatabase>
#include <QFontInfo>

namespace platform {

namespace {

const QString FAMILY = u"Open Sans"_s;     // Latin and Cyrillic, with true light and italic faces
const QString OWN_TYPE = u"CorvaneLife"_s; // what unknown names are drawn in

QList<FontFace> facesOf(const QString &families) {
    // The interface's own type is added as the last name, so some face is found even for unknown
    // or empty input. nearest relies on that: it reads through the result of max_element, which
    // needs a list that isn't empty.
    for (QString name : (families + u',' + OWN_TYPE).split(u',')) {
        name = name.trimmed().remove(QLatin1Char('"')).remove(QLatin1Char('\''));
        QList<FontFace> found;
        for (const FontFace &face : Fonts::faces())
            if (face.name.compare(name, Qt::CaseInsensitive) == 0) found << face;
        if (!found.isEmpty()) return found;
    }
    return {};
}

FontFace nearest(const QList<FontFace> &faces, bool bold, bool italic) {
    // Bold counts more than italic: asked for both, CorvaneLife scores 0 for its plain face, 2 for
    // bold and 1 for italic, so bold wins.
    const auto fit = [=](const FontFace &face) { return 2 * (face.bold == bold) + (face.italic == italic); };
    return *std::max_element(faces.cbegin(), faces.cend(),
                             [&](const FontFace &a, const FontFace &b) { return fit(a) < fit(b); });
}

void setPixels(QFont &font, double pixels) {
    if (pixels == std::round(pixels)) return font.setPixelSize(static_cast<int>(pixels));
    // Qt takes fractions only in points.
    static const double dotsPerInch = [] {
        QFont inch(FAMILY);
        // Measures once how many pixels 72 points, one inch, come to. If that is 96, then 12.5
        // pixels are 9.375 points.
        inch.setPointSizeF(72);
        return QFontInfo(inch).pixelSize();
    }();
    font.setPointSizeF(pixels * 72 / dotsPerInch);
}

QFont build(const QString &families, double pixels, bool bold, bool italic) {
    static const bool isInstalled = [] {
        const bool found = QFontDatabase::hasFamily(FAMILY);
        if (!found) qWarning("The font %s is not installed; texts use another one.", qUtf8Printable(FAMILY));
        return found;
    }();
    const FontFace face = nearest(facesOf(families), bold, italic);
    QFont font = isInstalled ? QFont(FAMILY) : QFont();
    font.setWeight(face.weight);
    font.setItalic(face.italic);
    // Qt takes no size of zero or below.
    setPixels(font, std::clamp(pixels, 1.0, 1000.0));
    // Stems keep their true place between pixels, lines of text stand on whole ones. The same glyphs appear
    // on opaque and on transparent ground.
    font.setHintingPreference(QFont::PreferVerticalHinting);
    font.setStyleStrategy(QFont::StyleStrategy(QFont::PreferAntialias | QFont::NoSubpixelAntialias));
    return font;
}

} // namespace

const QList<FontFace> &Fonts::faces() {
    static const QList<FontFace> faces{
        {u"CorvaneLife"_s, false, false, QFont::Normal},
        {u"CorvaneLife"_s, true, false, QFont::Bold},
        {u"CorvaneLife"_s, false, true, QFont::Normal},
        {u"CorvaneLifeLight"_s, false, false, QFont::Light},
        {u"CorvaneLifeCy"_s, false, false, QFont::Normal},
        {u"CorvaneLifeCy"_s, true, false, QFont::Bold},
        {u"CorvaneLifeCy"_s, false, true, QFont::Normal},
        {u"CorvaneLifeCyLight"_s, false, false, QFont::Light},
    };
    return faces;
}

QFont Fonts::font(const QString &families, double pixels, bool bold, bool italic) {
    struct Key {
        QString families;
        double pixels;
        bool bold, italic;
        bool operator==(const Key &) const = default;
    };
    struct Hash {
        size_t operator()(const Key &key) const {
            return qHashMulti(0, key.families, key.pixels, key.bold, key.italic);
        }
    };
    // Entries stay for the life of the program, and a family list spelled another way gets its
    // own. The map has no lock, so calls from several threads must not overlap.
    static std::unordered_map<Key, QFont, Hash> known; // a screen uses a dozen
    const Key key{families, pixels, bold, italic};
    const auto found = known.find(key);
    if (found != known.end()) return found->second;
    return known.emplace(key, build(families, pixels, bold, italic)).first->second;
}

} // namespace platform
