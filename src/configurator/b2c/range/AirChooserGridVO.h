#pragma once

namespace b2c {

// One tile of the range.
struct AirChooserGridVO : public virtual Object {
    explicit AirChooserGridVO(const Ref<DNexilModel> &model);
    explicit AirChooserGridVO(const Ref<DNexilFamily> &family);

    static QSizeF itemSize() { return {byWidth(293), byHeight(250)}; }
    static QSizeF imgSize() { return {byWidth(293), byHeight(183)}; } // at its top

    const QString label, key;
    const QString imagePath; // on the server; null when there is none
    const QRgb color;
    QString heading;   // of the family that begins with it
    Ref<Bitmap> image; // once it has come
};

} // namespace b2c
