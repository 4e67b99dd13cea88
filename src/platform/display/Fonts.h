#pragma once

#include <QFont>

namespace platform {

// One face of a family that the style sheets name, and the weight it is drawn with.
struct FontFace {
    QString name; // as style sheets write it: "CorvaneLifeLight"
    bool bold = false, italic = false;
    QFont::Weight weight = QFont::Normal;
};

// The interface's type: which drawn face stands for which name. A name without a bold or an italic face is
// drawn in the face it has.
class Fonts {
public:
    static const QList<FontFace> &faces();

    // The families are a name or several, separated by commas, in quotes or not. An unknown name gives the
    // interface's own type, a missing font file the nearest that the machine has.
    static QFont font(const QString &families, double pixels, bool bold = false, bool italic = false);
};

} // namespace platform
