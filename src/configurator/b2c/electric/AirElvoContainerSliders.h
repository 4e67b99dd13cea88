#pragma once

#include "configurator/air/component/slider/AirSliderHorizontal.h"
#include "configurator/air/component/text/AirConfiguratorText.h"

namespace b2c {

// A slider for the values of a price list, in the model's colour.
class AirElvoSlider : public AirSliderHorizontal {
public:
    AirElvoSlider(double width, const QString &unit);
    void setValues(const QList<double> &values, const QList<double> &marks); // it hides without any

protected:
    QString getFormattedTrackText(double value) const override;
    QString getFormattedGraduationText(double value) const override;
};

// Three columns, for the yearly distance, the duration and the total, and a word about the battery. It rolls
// down from its upper edge.
class AirElvoContainerSliders : public MortiseSprite {
public:
    // It is at least that high. The texts are markup, or empty.
    AirElvoContainerSliders(QSizeF size, const QString &infoTitle, const QString &infoDescription);

    const Ref<AirElvoSlider> &sliderMileage() const { return m_mileage; }
    const Ref<AirElvoSlider> &sliderDuration() const { return m_duration; }
    void setValues(double mileageByYear, double duration); // while it is rolled up, for the next time
    void setTotalPrice(const QString &price);

    void show();
    void hide();
    void settle(); // nothing moves any more

private:
    double columnWidth() const;
    double columnX(int index) const;
    double layOutColumns(); // returns their lower edge
    QRectF window(bool isOpen) const;
    void roll(bool isOpening, const Callback<> &done);
    void rolledIn();

    QSizeF m_size;
    const Ref<MortiseSprite> m_sheet = make<MortiseSprite>(), m_content = make<MortiseSprite>();
    const Ref<AirElvoSlider> m_mileage, m_duration;
    QList<Ref<AirConfiguratorText>> m_titles;
    Ref<AirConfiguratorText> m_price;
    double m_mileageValue = 0, m_durationValue = 0;
};

} // namespace b2c
