/*
 * Builds a white sheet with sliders for distance and duration, a price with a picture of a car,
 * and optional texts below. The sheet rolls in and out by moving its scroll rectangle, and during
 * that time it is shown as a cached picture that takes no touch. Values set meanwhile are kept and
 * reach the sliders when the sheet has opened. The constructor fixes the layout, and later calls
 * change only values, the price and what is visible.
 */
#include "configurator/b2c/electric/AirElvoContainerSliders.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/electric/ElvoTexts.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

constexpr double MARGE_X = 24, MARGE_Y = 10, EDGE = 6, CAR_HEIGHT = 46, SHADOW = 16; // by density
constexpr double ROLL_TIME = 0.2;                                                    // seconds
constexpr auto CENTRED = MortiseText::Align::Center;

IAirSliderAsset sliderAsset(double width) {
    const auto design = MortiseAssetsManager::getInstance().getAssetById(u"SliderElvoDesign"_s);
    const auto asset = IAirSliderAsset::of(design, width);
    const auto tint = ColorTransform::tint(ConfiguratorVarsSingleton::getInstance().modelColor);
    asset.track.as<Symbol>()->part(u"background"_s)->setColorTransform(tint);
    // The progress bar and the track's background get the same tint, the colour of the current
    // model.
    asset.progress->setColorTransform(tint);
    return asset;
}

} // namespace

AirElvoSlider::AirElvoSlider(double width, const QString &unit)
    : AirSliderHorizontal(sliderAsset(width)) {
    discrete = true;
    unitString = unit;
}

void AirElvoSlider::setValues(const QList<double> &values, const QList<double> &marks) {
    // The code below reads the last value, so an empty list has to end here.
    setVisible(!values.isEmpty());
    if (values.isEmpty()) return;

    // The label's box is as wide as the longest value.
    const auto box = asset().containerTrackText.as<Sprite>();
    const double boxHeight = box->height();
    // The last value stands for the longest text, which holds for a list in ascending order of
    // non-negative numbers. Its text is set first so that its width can be measured.
    asset().trackText->setHtmlText(getFormattedTrackText(values.last()));
    box->removeChildren();
    box->addChild(asset().trackText);
    box->graphics().clear();
    // The fill has an alpha of 0: it can't be seen, but it gives the box its width and keeps the
    // former height, which was read before the box was emptied.
    box->graphics().beginFill(0, 0);
    box->graphics().drawRect(0, 0, std::ceil(asset().trackText->textWidth()) + 10, boxHeight);

    setRangeValuePossible(values);
    QList<Mark> labelled;
    // Each mark is given a label; the values themselves only limit where the slider can stop.
    for (const double value : marks) labelled << Mark{value, true};
    setRangeGraduation(labelled);
}

QString AirElvoSlider::getFormattedTrackText(double value) const {
    return ConfiguratorBundleUtil::getSpanWrapper(PriceHelper::getWholeNumber(value) + u' ' + unitString,
                                                  u"batteryPanelTrackText"_s);
}

QString AirElvoSlider::getFormattedGraduationText(double value) const {
    return ConfiguratorBundleUtil::getSpanWrapper(PriceHelper::getWholeNumber(value),
                                                  u"batteryPanelGraduation"_s);
}

AirElvoContainerSliders::AirElvoContainerSliders(QSizeF size, const QString &infoTitle,
                                                 const QString &infoDescription)
    : m_size(size)
    , m_mileage(make<AirElvoSlider>(columnWidth(), ElvoTexts::distanceUnit()))
    , m_duration(make<AirElvoSlider>(columnWidth(), ElvoTexts::months())) {
    double bottom = layOutColumns();
    double gap = byDensity(MARGE_Y);
    for (const QString &markup : {infoTitle, infoDescription}) {
        if (markup.isEmpty()) continue;
        const auto text = ElvoTexts::view({markup}, size.width() - 2 * columnX(0));
        text->setX(columnX(0));
        // Only the first text shown gets a gap above it; the exchange makes it 0 for the next,
        // which follows directly. An empty title passes the gap on to the description.
        text->setY(bottom + std::exchange(gap, 0));
        m_content->addChild(text);
        bottom = text->y() + text->height();
    }
    // The requested height grows if the content needs more. At a density of 1, content ending at
    // 190 needs 190 + 12 = 202, so a requested 180 becomes 202 and the content moves down by 6.
    m_size.setHeight(std::max(size.height(), std::ceil(bottom + 2 * byDensity(EDGE))));
    m_content->setY(half(m_size.height() - bottom));

    const auto ground = make<Sprite>();
    ground->graphics().beginFill(AirColorConst::WHITE);
    ground->graphics().drawRect(0, 0, m_size.width(), m_size.height());
    ground->setFilters({DropShadow{.distance = 2, .angle = 90, .alpha = 0.3, .blurX = 8, .blurY = 8}});
    ground->setCacheAsBitmap(true);
    m_sheet->addChild(ground);
    m_sheet->addChild(m_content);
    // The scroll rectangle begins one shadow's width left of the sheet, so the sheet is moved left
    // by as much to keep its ground at 0.
    m_sheet->setX(-byDensity(SHADOW));
    m_sheet->setScrollRect(window(false));
    m_sheet->setMouseChildren(false);
    m_sheet->setVisible(false);
    addChild(m_sheet);
}

double AirElvoContainerSliders::columnWidth() const {
    // Each of the three columns has a margin on both sides, which makes six. At a density of 1, a
    // width of 1000 gives floor((1000 - 144) / 3) = 285, and the columns start at 24, 357 and 690.
    return std::floor((m_size.width() - byDensity(6 * MARGE_X)) / 3);
}

double AirElvoContainerSliders::columnX(int index) const {
    return toInt(byDensity(MARGE_X) + index * (columnWidth() + byDensity(2 * MARGE_X)));
}

double AirElvoContainerSliders::layOutColumns() {
    const auto place = [&](const Ref<IDisplayObject> &object, double x, double y) {
        m_content->addChild(object);
        object->setX(toInt(x));
        object->setY(toInt(y));
    };
    double top = 0;
    int column = 0;
    for (const QString &name : {u"mileage.title"_s, u"duration.title"_s, u"battery.title"_s}) {
        const auto title =
            ElvoTexts::view({ElvoTexts::get(name), u"batteryPanelTitleSlider"_s}, columnWidth(), CENTRED);
        place(title, columnX(column++), 0);
        // setValues relies on this order: mileage is at 0 and duration at 1.
        m_titles << title;
        // All columns go on below the tallest title, so a title that wraps moves the sliders and
        // the price down together.
        top = std::max(top, title->height());
    }
    place(m_mileage, columnX(0), top);
    place(m_duration, columnX(1), m_mileage->y());
    m_price = ElvoTexts::view({u"-"_s, u"batteryPanelPrice"_s}, columnWidth(), CENTRED);
    place(m_price, columnX(2), top);

    const auto car = MortiseAssetsManager::getInstance().getAssetById(u"CarElvoDesign"_s);
    // The factor is taken from the car's own height before anything is resized, and the width uses
    // it too, so the proportions stay.
    const double scale = byDensity(CAR_HEIGHT) / car->height();
    car->setWidth(car->width() * scale);
    car->setHeight(byDensity(CAR_HEIGHT));
    place(car, columnX(2) + half(columnWidth() - car->width()), top + m_price->height());
    return car->y() + car->height();
}

void AirElvoContainerSliders::setValues(double mileageByYear, double duration) {
    // A slider without values is hidden, and its title goes with it.
    m_titles[0]->setVisible(m_mileage->isVisible());
    m_titles[1]->setVisible(m_duration->isVisible());
    m_mileageValue = mileageByYear;
    m_durationValue = duration;
    // Children take the mouse only while the sheet is fully open, so this also tells whether it
    // is. Otherwise the values just stored wait for rolledIn.
    if (!m_sheet->mouseChildren()) return;
    m_mileage->setCurrentValue(mileageByYear);
    m_duration->setCurrentValue(duration);
}

void AirElvoContainerSliders::setTotalPrice(const QString &price) {
    showText(m_price, {price.isEmpty() ? u"-"_s : ElvoTexts::perMonth(price), u"batteryPanelPrice"_s});
}

// With room for the shadow at the sides and below.
QRectF AirElvoContainerSliders::window(bool isOpen) const {
    const double shadow = byDensity(SHADOW), height = m_size.height() + shadow;
    // At a density of 1, a sheet of 1000x200 has an open window of 1032x216 at -16, 0. The closed
    // one has the same size but starts at 216, below all content, so it shows nothing. Moving
    // between them makes the sheet slide down from its upper edge.
    return {-shadow, isOpen ? 0 : height, m_size.width() + 2 * shadow, height};
}

void AirElvoContainerSliders::show() { roll(true, Handler{this, &AirElvoContainerSliders::rolledIn}); }

void AirElvoContainerSliders::hide() {
    // The sheet stays visible while it rolls up and is hidden only at the end.
    roll(false, Handler{this, [this] { m_sheet->setVisible(false); }});
}

void AirElvoContainerSliders::settle() {
    // Completing a tween rather than killing it takes it to its end, so the sheet also gets its
    // final state from the callback.
    for (const auto &part : QList<Ref<Object>>{m_sheet, m_mileage, m_duration}) Tween::complete(part);
}

// What moves is a picture, which takes no touch.
void AirElvoContainerSliders::roll(bool isOpening, const Callback<> &done) {
    // Stops a roll in the other direction, whose end could otherwise hide a sheet that is opening
    // again.
    Tween::killAll(m_sheet);
    m_sheet->setVisible(true);
    m_sheet->setMouseChildren(false);
    m_content->setCacheAsBitmap(true);
    tween(m_sheet, ROLL_TIME).scrollRect(window(isOpening)).onComplete(done);
}

void AirElvoContainerSliders::rolledIn() {
    m_sheet->setMouseChildren(true);
    // The cache served only the movement; with it, each change of a slider would have to redraw
    // the whole picture.
    m_content->setCacheAsBitmap(false);
    // Hands over what was set while the sheet was closed or moving. Touch has to be enabled before
    // this, or setValues would only store the values again.
    setValues(m_mileageValue, m_durationValue);
}

} // namespace b2c
