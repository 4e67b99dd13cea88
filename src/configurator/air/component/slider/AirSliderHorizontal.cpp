/*
 * Shows a value as a thumb, a partly uncovered progress picture and a text, and lets one finger
 * change it. Values and pixels are converted by valueAt() and positionOf(), which both span the
 * first to the last possible value over the bar's length. Calls and touches end in show(), which
 * sets the text at once and tweens the fill; setFill() then places the parts for each step.
 * m_currentValue holds the permitted value, even while thumb and text follow the finger freely.
 */
#include "configurator/air/component/slider/AirSliderHorizontal.h"

#include "configurator/air/component/text/AirStyleTextManager.h"

namespace air {

AirSliderHorizontal::AirSliderHorizontal(const IAirSliderAsset &asset, const QList<double> &possibleValues,
                                         const QList<Mark> &graduation)
    : m_asset(asset)
    , m_values(possibleValues.isEmpty() ? QList<double>{0, 200} : possibleValues)
    , m_marks(graduation) {}

void AirSliderHorizontal::created() {
    setMouseChildren(false);
    setButtonMode(true);
    m_graduation->setCacheAsBitmap(true);
    setAsset(m_asset);
    addEventListener(TouchEvent::TOUCH_BEGIN, Handler{this, &AirSliderHorizontal::touchBegun});
}

void AirSliderHorizontal::setAsset(const IAirSliderAsset &asset) {
    m_asset = asset;
    removeChildren();
    m_window->removeChildren();
    m_window->addChild(asset.progress);
    m_window->setY(asset.progress->y());
    // The order is the order of painting: the thumb and its text come last and lie on top.
    for (const auto &part : std::initializer_list<Ref<IDisplayObject>>{
             asset.background, m_window, m_graduation, asset.track, asset.containerTrackText})
        addChild(part);

    for (const auto &field : {asset.trackText, asset.graduationText})
        field->setStyleSheet(AirStyleTextManager::getInstance().currentStyleSheet());
    asset.graduationText->setAutoSize(TextField::AutoSize::Left);
    asset.trackText->setAutoSize(TextField::AutoSize::Center);
    goToXOrY(m_fill);
    buildGraduation();
}

void AirSliderHorizontal::setRangeValuePossible(const QList<double> &values) {
    // A range needs two ends, a discrete slider one value; a shorter list is ignored and the old
    // one stays, so first() and last() have something to return.
    if (values.size() < (discrete ? 1 : 2)) return;
    m_values = values;
    buildGraduation();
    goToValue(m_currentValue);
}

void AirSliderHorizontal::setRangeGraduation(const QList<Mark> &marks) {
    m_marks = marks;
    buildGraduation();
}

double AirSliderHorizontal::getPossibleValue(double value) const {
    if (std::isnan(value)) return m_values.first();
    if (isRange()) return std::max(m_values.first(), std::min(value, m_values.last()));
    // On a tie the earlier value wins: with 0, 10 and 50, a value of 30 is 20 away from both 10
    // and 50 and becomes 10.
    return *std::min_element(m_values.begin(), m_values.end(),
                             [=](double a, double b) { return std::abs(a - value) < std::abs(b - value); });
}

double AirSliderHorizontal::valueAt(double x) const {
    // With values from 0 to 200 on a bar of 400 pixels, x = 100 gives 50, and an x beyond the bar
    // gives the nearer end.
    return m_values.first() + std::clamp(x / length(), 0.0, 1.0) * (m_values.last() - m_values.first());
}

double AirSliderHorizontal::positionOf(double value) const {
    const double interval = m_values.last() - m_values.first();
    // A single possible value leaves no interval to divide by, so it sits at 0.
    return interval > 0 ? (value - m_values.first()) / interval * length() : 0;
}

QString AirSliderHorizontal::getFormattedTrackText(double value) const {
    return u"%1 %2"_s.arg(toInt(value)).arg(unitString);
}

void AirSliderHorizontal::goToValue(double value, bool animate, const Callback<> &done) {
    m_currentValue = getPossibleValue(value);
    show(positionOf(m_currentValue), m_currentValue, animate, done);
}

void AirSliderHorizontal::goToXOrY(double x, bool animate, const Callback<> &done) {
    // Reads m_currentValue without changing it, so follow() sets that first. With the values 0,
    // 100 and 200 on 400 pixels, x = 130 means 65 and settles at 100: a magnetic thumb stands at
    // 200, a free one at 130, and the text says 100 or 65.
    const double settled = getPossibleValue(m_currentValue);
    show(magneticTrackMove ? positionOf(settled) : std::clamp(x, 0.0, length()),
         magneticTextTrack ? settled : valueAt(x), animate, done);
}

void AirSliderHorizontal::show(double x, double value, bool animate, const Callback<> &done) {
    const Ref<TextField> label = m_asset.trackText;
    label->setX(0);
    label->setHtmlText(getFormattedTrackText(value));
    label->setX(half(m_asset.containerTrackText->width() - label->width()));
    // An earlier tween would go on pulling the fill towards its own goal.
    m_glide.kill();
    // The time grows with the bar, not with the way to go: 400 pixels take 0.4 seconds.
    m_glide = tween(this, animate ? length() / 1000 : 0)
                  .property(&AirSliderHorizontal::fill, &AirSliderHorizontal::setFill, x)
                  .onComplete(done)
                  .handle();
    // Does not wait for an animated fill to arrive; that is what done is for.
    m_valueSet.dispatch();
}

void AirSliderHorizontal::setFill(double x) {
    m_fill = x;
    m_window->setScrollRect(QRectF(0, m_window->y(), x, m_asset.progress->height()));
    const auto &thumb = m_asset.track, &box = m_asset.containerTrackText;
    thumb->setX(toInt(x - thumb->width() / 2));
    // The text box stops at the bar's ends while the thumb goes on: on 400 pixels a box of 60
    // stays at 0 for x = 10 and at 340 for x = 390.
    box->setX(toInt(std::min(std::max(x - box->width() / 2, 0.0), length() - box->width())));
    box->setY(thumb->y() - box->height());
}

// Marks and texts are centred on their values, but never reach beyond the bar.
void AirSliderHorizontal::buildGraduation() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const auto picture = [&](const Ref<IDisplayObject> &part) {
        return assets.getBitmapDataFromDisplayObject(part, true, MortiseAssetsManager::CLEAR);
    };
    const auto add = [&](const Ref<BitmapData> &pixels, double centre, double y) {
        const auto copy = m_graduation->addChild(make<Bitmap>(pixels));
        copy->setX(toInt(std::max(0.0, std::min(centre - copy->width() / 2, length() - copy->width()))));
        copy->setY(toInt(y));
    };
    m_graduation->removeChildren();
    const Ref<BitmapData> stroke = picture(m_asset.graduation);
    for (const Mark &mark : m_marks) {
        add(stroke, positionOf(mark.value), m_asset.graduation->y());
        if (!mark.showsText) continue;
        // One text field serves all marks, so its picture is taken before the next mark changes
        // the text.
        m_asset.graduationText->setHtmlText(getFormattedGraduationText(mark.value));
        add(picture(m_asset.graduationText), positionOf(mark.value), m_asset.graduationText->y());
    }

    // The old area would count in getBounds(), so it is cleared before measuring.
    graphics().clear();
    const QRectF area = getBounds();
    graphics().beginFill(0, 0); // all of it takes the finger
    graphics().drawRect(0, area.top(), length(), area.height());
}

void AirSliderHorizontal::touchBegun(TouchEvent &event) {
    // A second finger is kept from what lies around too, though it does not move the thumb.
    event.stopPropagation();
    if (m_finger->isDown()) return;
    m_finger->follow(stage(), event, Handler{this, &AirSliderHorizontal::touchMoved},
                     Handler{this, &AirSliderHorizontal::touchEnded});
    // The thumb glides to where the finger lands, then keeps up with it without animation. The
    // value is set before the signal, so listeners find the new one.
    follow(event, true);
    m_down.dispatch();
}

void AirSliderHorizontal::touchMoved(TouchEvent &event) {
    follow(event, false);
    m_moved.dispatch();
}

void AirSliderHorizontal::follow(const TouchEvent &event, bool animate) {
    const double x = globalToLocal(event.stagePoint).x();
    m_currentValue = getPossibleValue(valueAt(x));
    goToXOrY(x, animate);
}

void AirSliderHorizontal::touchEnded() {
    // The thumb may have been left between two values, so it glides to the chosen one, and
    // m_settled follows when it arrives. A range has nothing to settle and sends only m_up.
    if (!isRange()) goToValue(m_currentValue, true, Handler{this, [this] { m_settled.dispatch(); }});
    m_up.dispatch();
}

void AirSliderHorizontal::dispose() {
    m_finger->letGo();
    // Otherwise the tween would go on calling setFill() on a disposed slider.
    m_glide.kill();
    for (const auto &signal : {m_valueSet, m_down, m_moved, m_up, m_settled}) signal.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
