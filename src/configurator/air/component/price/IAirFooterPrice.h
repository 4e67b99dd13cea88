#pragma once

#include "configurator/air/component/price/FooterPriceVO.h"
#include "platform/input/InputEvents.h"

namespace air {

// The price panel of the footer: model, version and rent at the left, price or promotion at the right, the
// monthly offer at the far right, the legal links below. After init():
//
//     new data:    setFooterPriceVo(data), updateTheme(), validate()
//     new theme:   updateTheme(theme, true)
//     new offer:   updateFinancement(), validate()
class IAirFooterPrice : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual void init(double width, const Ref<FooterPriceDataVO> &data,
                      const Ref<FooterPriceThemeVO> &theme) = 0;
    virtual bool initialized() const = 0;

    virtual Ref<FooterPriceDataVO> footerPriceVo() const = 0;
    virtual void setFooterPriceVo(const Ref<FooterPriceDataVO> &data) = 0; // the texts wait for an update

    // Every text at once; without a theme, in the present one.
    virtual void updateTheme(const Ref<FooterPriceThemeVO> &theme = {}, bool colorsOnly = false) = 0;
    virtual void updatePrice(bool colorsOnly = false) = 0;
    virtual void updateFinancement(bool colorsOnly = false) = 0;
    virtual void updateName(bool colorsOnly = false) = 0;
    virtual void updateEquipMotor(bool colorsOnly = false) = 0;
    virtual void resetFinancement() = 0; // hides the offer and its legal link
    virtual void validate() = 0;

    // A new button in place of the last one. It has its size when its signal comes.
    virtual void showTechMentionButton() = 0;
    virtual Signal<> techMentionButtonUpdateSignal() const = 0;
    virtual Ref<IDisplayObject> promoPriceBlock() const = 0; // has a parent while it is shown

    virtual Signal<> redrawSignal() const = 0; // after every validate()
    virtual Signal<MouseEvent &> priceClickedSignal() const = 0;
    virtual Signal<MouseEvent &> infoPriceClickedSignal() const = 0; // any tap that asks about a promotion
    virtual Signal<MouseEvent &> financementClickedSignal() const = 0;
    virtual Signal<MouseEvent &> legalClickedSignal() const = 0;
    virtual Signal<MouseEvent &> financeLegalClickedSignal() const = 0;
};

// The monthly offer, with a link to its terms where that has a title.
class IFinancementBlock : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual void init(const Ref<FooterPriceDataVO> &data, const Ref<FooterPriceThemeVO> &theme) = 0;
    virtual bool initialized() const = 0;
    // Keeps what is given. Without data only the colours change.
    virtual void updateData(const Ref<FooterPriceDataVO> &data,
                            const Ref<FooterPriceThemeVO> &theme = {}) = 0;
    virtual void validate() = 0;
    virtual double baseline() const = 0; // of the amount
    virtual bool hasLink() const = 0;
};

} // namespace air
