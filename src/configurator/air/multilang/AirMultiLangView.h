#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/multilang/AirMultiLangModel.h"

namespace air {

// A tile was tapped; the view sends it on itself.
class AirSelectLangEvent : public Event {
public:
    static inline const QString SELECT = u"AirSelectLangEvent :: Select"_s;
    using Event::Event;
};

// The tile of one language: its name, under its flag when there is one.
class AirMultiLangItem : public MortiseSprite {
public:
    explicit AirMultiLangItem(const AirMultiLangVo &language);

    QString locale() const { return m_locale; }
    void update(const Ref<Bitmap> &flag);
    const Ref<Bitmap> &getBitmap() const { return m_flag; }

private:
    const QString m_locale;
    const Ref<Symbol> m_background;
    const Ref<AirConfiguratorText> m_caption;
    Ref<Bitmap> m_flag;
};

// The tiles in the middle of the screen: one row, or several where one would be too long.
class AirMultiLangView : public AirConfiguratorView {
public:
    void initWithDatas(const QList<AirMultiLangVo> &languages);
    void updateItem(const QString &id, const Ref<Bitmap> &flag); // the id is its place, from "0"
    const Ref<AirMultiLangItem> &currentSelectedItem() const { return m_selected; }
    void resize() override;

private:
    void clicked(Event &event);

    QList<Ref<AirMultiLangItem>> m_items;
    Ref<AirMultiLangItem> m_selected;
};

} // namespace air
