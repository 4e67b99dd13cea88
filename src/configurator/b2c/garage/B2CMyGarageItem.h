#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/garage/GarageService.h"
#include "mortise/core/display/MortiseSwapSprite.h"

namespace b2c {

// A saved car on a square tile. When it is selected it shows its two buttons: open, and delete.
class B2CMyGarageItem : public MortiseSwapSprite {
public:
    B2CMyGarageItem(int size, const GarageConfigVo &car);

    void updateImage(const Ref<Bitmap> &picture);
    void setSelected(bool selected, double seconds = 0.3);
    void dispose() override;

    const Signal<Ref<B2CMyGarageItem>> clickSignal, loadConfigSignal, deleteConfigSignal;

private:
    Ref<IAirButtonIcon> addButton(const QString &icon, const QString &label,
                                  const Signal<Ref<B2CMyGarageItem>> &signal);
    Ref<AirConfiguratorText> addLine(const QString &text, const QString &style, double y);
    void addTexts(const GarageConfigVo &car);

    const int m_size;
    const Ref<Bitmap> m_background, m_picture = make<Bitmap>(nullptr, true);
    const Ref<MortiseSprite> m_buttons = make<MortiseSprite>(), m_texts = make<MortiseSprite>();
    Ref<AirGlobalLoader> m_busySign = make<AirGlobalLoader>();
};

// The empty place after the last car: it starts a new one.
class B2CMyGarageItemAdd : public MortiseSwapSprite {
public:
    explicit B2CMyGarageItemAdd(int size);

    const Signal<> clickSignal;
};

} // namespace b2c
