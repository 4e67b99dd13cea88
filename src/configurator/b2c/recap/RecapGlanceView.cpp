/*
 * Lays out a white panel with the car on the left and, on the right, rows of choices above a stack
 * of buttons. Each button takes its height off m_room and the rows share what is left, so the
 * buttons must be added before showCar is called. Choices without a row are counted in a line
 * beside the lowest button, and a tap on it fires moreTapped. Pictures are filled in separately,
 * by updatePictures, as they may come after the layout is done.
 */
#include "configurator/b2c/recap/RecapGlanceView.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

double margin() { return byDensity(DeviceProfile::current().isPhone ? 16 : 24); }
double gap() { return byDensity(8); }

} // namespace

// The choices begin where the price above does.
RecapGlanceView::RecapGlanceView(QSize size)
    : m_size(size)
    , m_room(QRectF({}, m_size).adjusted(m_size.width() / 2, margin(), -margin(), -margin())) {
    graphics().beginFill(AirColorConst::WHITE); // as the picture's own ground
    graphics().drawRect(0, 0, m_size.width(), m_size.height());
}

Ref<IAirButtonText> RecapGlanceView::addButton(const QString &key, const Callback<> &tapped) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    button->setSelectedColor(ConfiguratorVarsSingleton::getInstance().modelColor);
    button->setSelectedColorAlpha(1);
    button->init({}, ConfiguratorBundleUtil::getString(key), AirColorConst::BLACK, tapped);
    button->setX(toInt(m_room.right() - button->width()));
    button->setY(toInt(m_room.bottom() - button->height()));
    // True for the first button only, which is the lowest. Its strip runs from the left of the
    // room to two gaps before the button, and addMore puts its line there.
    if (m_besideButton.isEmpty())
        m_besideButton =
            QRectF(QPointF(m_room.left(), button->y()), QPointF(button->x() - 2 * gap(), m_room.bottom()));
    // The next button, and later the rows, end two gaps above this one.
    m_room.setBottom(button->y() - 2 * gap());
    addChild(button);
    return button;
}

void RecapGlanceView::showCar(const Ref<RecapManager> &manager) {
    QList<Ref<RecapListItemVO>> choices;
    // The version is the car itself, so its family is no choice.
    for (const auto &family : manager->recapListVo().families)
        if (family.id != RecapListFamilyVO::VERSION) choices << family.items;
    choices.removeIf([](const auto &choice) { return choice->isInPack; });
    // Without any the car has all the room that the buttons leave.
    const double alone = m_besideButton.isEmpty() ? m_size.width() : m_besideButton.right();
    const QSizeF box(choices.isEmpty() ? alone : m_size.width() / 2, m_size.height());
    // Index 0 puts the car beneath the buttons that are already there.
    addChildAt(make<RecapCarView>(manager, box), 0);
    // Paid choices come first and otherwise keep their order: included A, paid B, paid C become B,
    // C, A. When rows run short, the included ones are the first to go.
    std::stable_partition(choices.begin(), choices.end(), [](const auto &choice) { return choice->isPaid; });
    addRows(choices);
    updatePictures();
}

// They share the height. Few of them, so that their pictures are worth a look: the line tells of the others.
void RecapGlanceView::addRows(const QList<Ref<RecapListItemVO>> &items) {
    if (items.isEmpty()) return;
    const double least = byDensity(DeviceProfile::current().isPhone ? 34 : 46); // a phone is held close
    // A room of 230 with a least height of 46 holds five rows. The clamp keeps one row in a very
    // low room and stops at six in a high one.
    const int count = int(items.size()), mostRows = std::clamp(toInt(m_room.height() / least), 1, 6);
    int rows = std::min(count, mostRows);
    // Six choices in five rows would leave one over, so four rows are shown and the line tells of
    // two.
    if (rows > 1 && rows == count - 1) --rows; // the line speaks of several
    // The cap keeps a few rows from growing too tall; the block is then centred in the room.
    const int height = toInt(std::min(m_room.height() / rows, byDensity(104)));
    const int top = toInt(m_room.center().y() - rows * height / 2.0);
    for (int i = 0; i < rows; ++i) {
        const QRectF row(m_room.left(), top + i * height, m_room.width(), height);
        if (i > 0) addRule(*this, QRectF(row.topLeft(), QSizeF(row.width(), 1)));
        addRow(items[i], row);
    }
    if (rows < count) addMore(count - rows);
}

void RecapGlanceView::addRow(const Ref<RecapListItemVO> &item, const QRectF &row) {
    // The 1 leaves space for the rule on the row's upper edge. With a gap of 8, a row of 39 has an
    // inset of 3 and a thumbnail 32 high.
    const double inset = std::min(row.height() / 13, gap() / 2), thumbHeight = row.height() - 2 * inset - 1;
    const auto thumb = make<Bitmap>(nullptr, true);
    thumb->setX(row.left());
    thumb->setY(row.top() + inset + 1);
    addChild(thumb);
    m_pictures << Picture{item, thumb, QSizeF(toInt(thumbHeight * 4 / 3), thumbHeight)};

    // Measured from the box and not from the bitmap, which is still empty here, so the names line
    // up whatever pictures come.
    const double left = row.left() + m_pictures.last().box.width() + byDensity(12);
    // The price is placed first, because the name gets the width that is left before it.
    const auto price = addLine(*this, {}, item->price.label, item->price.color);
    price->setX(row.right() - price->width() + TextField::GUTTER); // the last letter ends there
    price->setY(toInt(row.center().y() - price->height() / 2));

    const auto name =
        addParagraph(*this, {left, 0}, price->x() - gap() - left,
                     plainSpan(item->name, RecapCSSModel::TAB_RECAP_CONTENT_TITLE), item->content.color);
    name->truncate(row.height() < byDensity(42) ? 1 : 2);
    name->setY(toInt(row.center().y() - name->height() / 2));
}

// Takes its place and size from m_besideButton, so a button must have been added before.
void RecapGlanceView::addMore(int count) {
    const auto line = make<MortiseSprite>();
    // The invisible rectangle makes the whole strip answer a tap, not just the letters.
    line->graphics().beginFill(0, 0);
    line->graphics().drawRect(0, 0, m_besideButton.width(), m_besideButton.height());
    line->setX(m_besideButton.x());
    line->setY(m_besideButton.y());
    line->setButtonMode(true);
    line->setMouseChildren(false);
    line->addEventListener(MouseEvent::CLICK, Handler{this, [this] { moreTapped.dispatch(); }});
    const QString words =
        ConfiguratorBundleUtil::getString(B2CRecapBundleModel::COMMAND_MORE, {QString::number(count)});
    const auto text =
        addParagraph(*line, {}, m_besideButton.width(), plainSpan(words, RecapCSSModel::TAB_RECAP_CONTENT),
                     ConfiguratorVarsSingleton::getInstance().modelColor);
    text->setY(toInt((m_besideButton.height() - text->height()) / 2));
    addChild(line);
}

// Goes through all rows each time, so it can be called again whenever more pictures have come.
void RecapGlanceView::updatePictures() {
    for (const auto &picture : m_pictures) picture.item->showThumb(*picture.bitmap, picture.box);
}

void RecapGlanceView::dispose() {
    moreTapped.removeAll();
    MortiseSprite::dispose();
}

} // namespace b2c
