/*
 * Draws the choice among families of customizations: a banner with a name, rows with a picture
 * above a name, and a scrolling list that stacks the rows under a title. The list makes new rows
 * whenever it gets families and keeps them by code; pictures and ticks come afterwards, in calls
 * of their own, and find their row by that code. The list has to be built before it gets families,
 * since the rows take their width and their parent from there.
 */
#include "configurator/b2c/toolbox/CustomizationFamilyViews.h"

#include "configurator/air/component/buttons/FollowRelease.h"
#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/b2c/toolbox/ToolBoxConstants.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

constexpr QRgb BANNER_COLOR = 0xAAAAAA, ROW_COLOR = 0xBABABA;
constexpr double TEXT_MARGIN = 10, NAME_MARGIN = 6;
constexpr double FADE_SECONDS = 0.3, FADE_STEP = 0.1;

double barHeight() { return B2CCustomizationListFamilyHeaderView::barHeight(); }

void addText(MortiseSprite &bar, const Ref<AirConfiguratorText> &text, double width) {
    text->setWidth(width - 2 * TEXT_MARGIN);
    text->setX(TEXT_MARGIN);
    bar.addChild(text);
}

// The name is escaped because it goes into markup. The height is read after the change, so the new
// text is what gets centred.
void writeName(const Ref<AirConfiguratorText> &text, const QString &name) {
    const QString styled =
        ConfiguratorBundleUtil::getSpanWrapper(name.toHtmlEscaped(), B2CToolBoxCssModel::ITEM_LIST_TITLE);
    text->changeText(centredParagraph(styled), false, AirColorConst::GREY_ULTRA_DARK);
    text->setY(half(barHeight() - text->height()));
}

} // namespace

// The banner

B2CCustomizationListFamilyHeaderView::B2CCustomizationListFamilyHeaderView(double width) {
    // Half the base of the pointer and also its depth: a base of 16 hangs 8 below the bar.
    const double arrow = toInt(byDensity(16)) / 2.0;
    graphics().beginFill(BANNER_COLOR);
    graphics().drawRect(0, 0, width, barHeight());
    graphics().moveTo(width / 2 - arrow, barHeight());
    graphics().lineTo(width / 2 + arrow, barHeight());
    graphics().lineTo(width / 2, barHeight() + arrow);
    addText(*this, m_text, width);
}

void B2CCustomizationListFamilyHeaderView::setName(const QString &name) { writeName(m_text, name); }

// A row

// A name of several lines makes it higher: the picture keeps its room.
B2CListCustomizationItemUI::B2CListCustomizationItemUI(double width, const QString &name) {
    addText(*this, m_name, width);
    writeName(m_name, name);
    const int lines = std::max(1, m_name->textfield()->numLines());
    const double height = toInt(barHeight() + m_name->textHeight() * (lines - 1) / lines);
    m_name->setY(toInt(height - m_name->height() - NAME_MARGIN / 2));

    auto &assets = MortiseAssetsManager::getInstance();
    // Needed before pictureRoom() is called, which reads its height; later on it also stands for
    // the size of the row.
    m_pressed =
        assets.getBitmapBackground(ConfiguratorVarsSingleton::getInstance().modelColor, width, height);
    m_pressed->setVisible(false);
    // Until it comes.
    m_picture->addChild(assets.getBitmapBackground(AirColorConst::GREY_ULTRA_LIGHT, width, pictureRoom()));
    m_picture->addChild(make<CarOutline>(QSizeF(width, pictureRoom())));
    // From the back: ground, pressed colour, picture, and the name that addText put in first. The
    // picture stops above the name, so the pressed colour shows only around the name.
    addChildAt(assets.getBitmapBackground(ROW_COLOR, width, height), 0);
    addChildAt(m_pressed, 1);
    addChildAt(m_picture, 2);

    setMouseChildren(false);
    setButtonMode(true);
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, [this] { setPressed(true); }});
}

// A row 80 high with a name 20 high leaves 54.
double B2CListCustomizationItemUI::pictureRoom() const {
    return toInt(m_pressed->height() - m_name->height() - NAME_MARGIN);
}

// Its middle covers the row down to the name, as the tiles of the items have theirs.
void B2CListCustomizationItemUI::showPicture(const Ref<BitmapData> &picture) {
    // The picture fills the room and may overflow in one direction: 400 by 300 for a room of 160
    // by 54 becomes 160 by 120, and the scroll rectangle starts 33 down to show the middle.
    const double width = m_pressed->width(), room = pictureRoom();
    const QSizeF size = QSizeF(picture->rect().size()).scaled(width, room, Qt::KeepAspectRatioByExpanding);
    const auto image = make<Bitmap>(picture, true);
    image->setWidth(size.width());
    image->setHeight(size.height());
    m_picture->removeChildren();
    m_picture->addChild(image);
    m_picture->setScrollRect(QRectF(half(size.width() - width), half(size.height() - room), width, room));
}

void B2CListCustomizationItemUI::showChosen() {
    // Asked again it does nothing, so a row has one tick at most.
    if (std::exchange(m_isChosen, true)) return;
    const auto tick = make<StateIcon>();
    tick->setSymbol(u"StateIconCheckDesign"_s);
    tick->setTakesTaps(false);
    tick->setX(m_pressed->width() - tick->width());
    addChild(tick);
}

void B2CListCustomizationItemUI::setPressed(bool pressed) {
    m_pressed->setVisible(pressed);
    followRelease(pressed, Handler{this, &B2CListCustomizationItemUI::letGo});
}

void B2CListCustomizationItemUI::dispose() {
    // The press is ended and the fade-in from updateDatas stopped before the row goes, since a row
    // can be replaced while it still fades.
    letGo();
    Tween::killAll(this);
    MortiseSprite::dispose();
}

// The list

void B2CListCustomizationView::build(double width, double height) {
    if (m_scroll) return;
    m_width = width;
    m_scroll = MortiseFactory::getInstance().getImplementation<IAirScroll>();
    m_scroll->setX(MARGE_X);
    addChild(m_scroll);
    m_scroll->init(height);
    m_title->setWidth(width);
    m_title->setY(gap());
    m_scroll->addChild(m_title);
}

void B2CListCustomizationView::updateDatas(const Map<QString, QString> &families, const QString &title) {
    // m_rows is emptied at once, so its size counts the new rows from zero in the delays below:
    // the first fades in without delay, the fourth after 0.3 seconds.
    for (const auto &row : std::exchange(m_rows, {})) {
        row->parent()->removeChild(row);
        row->dispose();
    }
    m_title->changeText(centredParagraph(title));
    m_bottom = m_title->y() + m_title->height();
    for (const auto &[code, name] : families) {
        const auto row = make<B2CListCustomizationItemUI>(m_width, name);
        row->addEventListener(MouseEvent::CLICK, Handler{this, [this, family = QString(code)] {
                                                             clickItemSignal.dispatch(family);
                                                         }});
        row->setY(m_bottom + gap());
        row->setAlpha(0);
        tween(row, FADE_SECONDS).alpha(1).delay(FADE_STEP * m_rows.size());
        m_scroll->addChild(row);
        m_rows.insert(code, row);
        m_bottom = toInt(row->y() + row->height());
    }
    m_scroll->update();
    m_scroll->setXPos(m_width + MARGE_X / 2 - m_scroll->scrollProperties().THUMB_WIDTH / 2);
}

void B2CListCustomizationView::showPictures(const CustomizationPictures &samples,
                                            const CustomizationPictures &onCar) {
    // A family with neither picture keeps what its row shows, at first the outline, so this can be
    // called again as pictures come.
    for (const auto &[family, row] : m_rows.asKeyValueRange())
        if (const auto picture = onCar.value(family, samples.value(family))) row->showPicture(picture);
}

void B2CListCustomizationView::showChosen(const QStringList &families) {
    // Codes without a row are passed over. Ticks are not taken back here; they go with the rows in
    // updateDatas.
    for (const QString &family : families)
        if (const auto row = m_rows.value(family)) row->showChosen();
}

} // namespace b2c
