#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

struct AirMultiLangVo {
    QString locale; // "fr_FR"
    QString bundle; // the caption of its tile, plain text
    QString image;  // the path or address of its flag, if it has one
};

// The languages on offer, and the one that the visitor chose.
class AirMultiLangModel : public ConfiguratorActor {
public:
    void parseData(const QList<AirMultiLangVo> &languages); // and opens the picker
    void setAllLangs(const QList<AirMultiLangVo> &languages) { m_languages = languages; }
    const QList<AirMultiLangVo> &getAllLangs() const { return m_languages; }

    void setCurrentLangBitmap(const Ref<Bitmap> &flag);
    Ref<Bitmap> getCurrenLangBitmap() const { return m_flag; }
    void setCurrentLocale(const QString &locale) { m_locale = locale; }
    QString getCurrentLocale() const { return m_locale; } // empty before a choice

private:
    Inject<IAirBrowseModel> m_browseModel;
    QList<AirMultiLangVo> m_languages;
    Ref<Bitmap> m_flag;
    QString m_locale;
};

} // namespace air
