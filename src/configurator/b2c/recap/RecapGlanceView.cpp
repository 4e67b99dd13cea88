#include "configurator/b2c/recap/RecapGlanceView.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/display/Gradient.h"

namespace b2c {

namespace {

double margin() { return byDensity(DeviceProfile::current().isPhone ? 16 : 24); }
double gap() { return byDensity(8); }

} // namespace

RecapGlanceView::RecapGlanceView(QSize size)
    : m_carBox(size.width() / 2, size.height()) // the choices begin where the price above does
    , m_room(QRectF({}, QSizeF(size)).adjusted(m_carBox.width(), margin(), -margin(), -margin())) {
    graphics().beginFill(AirColorConst::WHITE); // as the picture's own ground
    graphics().drawRect(0, 0, size.width(), size.height());
    m_ring->setX(toInt(m_carBox.width() / 2));
    m_ring->setY(toInt(m_carBox.height() / 2));
    addChild(m_ring);
}

Ref<IAirButtonText> RecapGlanceView::addButton(const QString &key, const Callback<> &tapped) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    button->setSelectedColor(ConfiguratorVarsSingleton::getInstance().modelColor);
    button->setSelectedColorAlpha(1);
    button->init({}, ConfiguratorBundleUtil::getString(key), AirColorConst::BLACK, tapped);
    button->setX(toInt(m_room.right() - button->width()));
    button->setY(toInt(m_room.bottom() - button->height()));
    if (m_besideButton.isEmpty())
        m_besideButton =
            QRectF(QPointF(m_room.left(), button->y()), QPointF(button->x() - gap(), m_room.bottom()));
    m_room.setBottom(button->y() - 2 * gap());
    addChild(button);
    return button;
}

void RecapGlanceView::showCar(const RecapListVO &list) {
    QList<Ref<RecapListItemVO>> choices;
    for (const auto &family : list.families) {
        if (family.id != RecapListFamilyVO::VERSION)
            choices << family.items;
        else if (!family.items.isEmpty())
            addPicture(family.items.first(), QRectF({}, m_carBox));
    }
    m_outline->setVisible(false);
    addChild(m_outline);
    addFadingEdges();
    std::stable_partition(choices.begin(), choices.end(), [](const auto &choice) { return choice->isPaid; });
    addRows(choices);
    updatePictures();
}

void RecapGlanceView::addPicture(const Ref<RecapListItemVO> &item, const QRectF &box) {
    const auto bitmap = make<Bitmap>(nullptr, true);
    bitmap->setX(box.x());
    bitmap->setY(box.y());
    addChild(bitmap);
    m_pictures << Picture{item, bitmap, box.size()};
}

// The car's shadow is longer than what is left of its picture.
void RecapGlanceView::addFadingEdges() {
    const auto edges = make<Gradient>();
    edges->colors = {AirColorConst::WHITE, AirColorConst::WHITE, AirColorConst::WHITE, AirColorConst::WHITE};
    edges->alphas = {1, 0, 0, 1};
    edges->ratios = {0, 28, 235, 255}; // the car begins there
    edges->angle = 0;
    edges->setWidth(m_carBox.width() + 1);
    edges->setHeight(m_carBox.height());
    edges->draw();
    addChild(edges);
}

// They share the height, in columns where it is low, and go without pictures rather than be left out.
void RecapGlanceView::addRows(const QList<Ref<RecapListItemVO>> &items) {
    if (items.isEmpty()) return;
    const auto most = [this](double low) { return std::max(1, toInt(m_room.height() / byDensity(low))); };
    const int count = int(items.size()), mostColumns = std::max(1, toInt(m_room.width() / byDensity(250)));
    const bool havePictures = count <= most(42) * mostColumns;
    const int mostRows = most(havePictures ? 42 : 26);
    const int columns = std::clamp((count + mostRows - 1) / mostRows, 1, mostColumns);
    int shown = std::min(count, mostRows * columns);
    if (shown == count - 1) --shown; // the line for the others speaks of several
    const int rows = (shown + columns - 1) / columns;
    const int width = toInt((m_room.width() + margin()) / columns);
    const int height = toInt(std::min(m_room.height() / rows, byDensity(104)));
    for (int i = 0; i < shown; ++i) {
        const QRectF row(m_room.left() + i / rows * width, m_room.top() + i % rows * height, width - margin(),
                         height);
        if (i % rows > 0) addRule(*this, QRectF(row.topLeft(), QSizeF(row.width(), 1)));
        addRow(items[i], row, havePictures);
    }
    if (shown < count) addMore(count - shown);
}

void RecapGlanceView::addRow(const Ref<RecapListItemVO> &item, const QRectF &row, bool hasPicture) {
    double left = row.left();
    if (hasPicture) {
        const double height = row.height() - gap() - 1;
        const QRectF thumb(left, row.top() + gap() / 2 + 1, toInt(height * 4 / 3), height);
        addPicture(item, thumb);
        left = thumb.right() + byDensity(12);
    }
    const auto price = addLine(*this, {}, item->price.label, item->price.color);
    price->setX(row.right() - price->width() + TextField::GUTTER); // the last letter ends there
    price->setY(toInt(row.center().y() - price->height() / 2));

    const auto name = addParagraph(*this, {left, 0}, price->x() - gap() - left,
                                   plainSpan(item->name, RecapCSSModel::TAB_RECAP_CONTENT_TITLE));
    name->truncate(hasPicture ? 2 : 1);
    name->setY(toInt(row.center().y() - name->height() / 2));
}

void RecapGlanceView::addMore(int count) {
    const auto line = make<MortiseSprite>();
    line->graphics().beginFill(0, 0);
    line->graphics().drawRect(0, 0, m_besideButton.width(), m_besideButton.height());
    line->setX(m_besideButton.x());
    line->setY(m_besideButton.y());
    line->setButtonMode(true);
    line->setMouseChildren(false);
    line->addEventListener(MouseEvent::CLICK, Handler{this, [this] { moreTapped.dispatch(); }});
    const QString words =
        ConfiguratorBundleUtil::getString(B2CRecapBundleModel::COMMAND_MORE, {QString::number(count)});
    const auto text = addLine(*line, {}, plainSpan(words, RecapCSSModel::TAB_RECAP_CONTENT_TITLE),
                              ConfiguratorVarsSingleton::getInstance().modelColor);
    text->setY(toInt((m_besideButton.height() - text->height()) / 2));
    addChild(line);
}

void RecapGlanceView::updatePictures() {
    for (const auto &picture : m_pictures) {
        const RecapListItemVO &item = *picture.item;
        if (item.thumb) item.showThumb(*picture.bitmap, picture.box);
        if (!item.isCar || (!item.thumb && item.isAwaited)) continue;
        if (contains(m_ring)) removeChild(m_ring);
        m_outline->setVisible(!item.thumb);
    }
}

void RecapGlanceView::dispose() {
    moreTapped.removeAll();
    MortiseSprite::dispose();
}

} // namespace b2c
