#pragma once

#include "configurator/air/component/slider/IAirSliderAsset.h"
#include "configurator/air/core/view/FollowedFinger.h"
#include "mortise/core/display/MortiseSprite.h"

namespace air {

// A number on a bar. The thumb follows the finger freely, and settles on the nearest possible value.
class AirSliderHorizontal : public MortiseSprite {
public:
    struct Mark {
        double value;
        bool showsText;
    };

    explicit AirSliderHorizontal(const IAirSliderAsset &asset = AirSliderAssetDefault(),
                                 const QList<double> &possibleValues = {0, 200},
                                 const QList<Mark> &graduation = {{0, true}, {200, true}});
    void created() override;

    const IAirSliderAsset &asset() const { return m_asset; }
    void setAsset(const IAirSliderAsset &asset);

    // Ascending. Two are the ends of a range, unless the slider is discrete; fewer are ignored, but for the
    // one value of a discrete slider.
    const QList<double> &rangeValuePossible() const { return m_values; }
    void setRangeValuePossible(const QList<double> &values);
    const QList<Mark> &rangeGraduation() const { return m_marks; }
    void setRangeGraduation(const QList<Mark> &marks);

    double currentValue() const { return m_currentValue; } // not a number until it is set
    void setCurrentValue(double value) { goToValue(value, true); }
    void goToValue(double value, bool animate = false, const Callback<> &done = {});
    void goToXOrY(double x, bool animate = false, const Callback<> &done = {}); // the value stays

    bool discrete = false;          // only the listed values are possible, however few: set it for tariffs
    bool magneticTextTrack = false; // during a drag the label says where the thumb will settle
    bool magneticTrackMove = false; // and the thumb stands there
    QString unitString;

    const Signal<> &onDownSignal() const { return m_down; }
    const Signal<> &onMoveSignal() const { return m_moved; }
    const Signal<> &onUpSignal() const { return m_up; }
    const Signal<> &onUpAnimationCompleteSignal() const { return m_settled; } // never in a range

    void dispose() override;

protected:
    // Markup, in the application's styles.
    virtual QString getFormattedTrackText(double value) const;
    virtual QString getFormattedGraduationText(double value) const { return toText(value); }

    Signal<> m_valueSet; // after every positioning

private:
    bool isRange() const { return m_values.size() == 2 && !discrete; }
    double length() const { return m_asset.background->width(); }
    double getPossibleValue(double value) const;
    double valueAt(double x) const;
    double positionOf(double value) const;

    void buildGraduation();
    void show(double x, double value, bool animate, const Callback<> &done);
    double fill() const { return m_fill; }
    void setFill(double x);

    void touchBegun(TouchEvent &event);
    void touchMoved(TouchEvent &event);
    void touchEnded();
    void follow(const TouchEvent &event, bool animate);

    IAirSliderAsset m_asset;
    QList<double> m_values;
    QList<Mark> m_marks;
    double m_currentValue = NaN, m_fill = 0;
    const Ref<Sprite> m_window = make<Sprite>(); // on the full bar
    const Ref<Sprite> m_graduation = make<Sprite>();
    Tween::Handle m_glide;
    const Ref<FollowedFinger> m_finger = make<FollowedFinger>();
    Signal<> m_down, m_moved, m_up, m_settled;
};

} // namespace air
