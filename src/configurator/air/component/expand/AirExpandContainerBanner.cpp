/*
 * Shows a chooser as a card that is either a closed face or an open list. Face and list stand one
 * above the other in a single container, and opening or closing slides a scroll window between
 * them while the card takes on the window's height. init builds the parts that the other methods
 * reach for, so it comes first. The selected item of the value object decides the title, prices
 * and links, and the list reports each new layout through redrawSignal so that the window can
 * follow.
 */
#include "configurator/air/component/expand/AirExpandContainerBanner.h"

#include "platform/display/Symbol.h"

namespace air {

namespace {
constexpr double MOTION_SECONDS = 0.5;
constexpr double SEPARATOR_SHARE = 0.4; // of the card's height

int marginInside() { return toInt(byHeight(15)); } // to the card's upper and lower edge
} // namespace

void AirExpandContainerBanner::init(double width, double height, const Ref<ExpandContainerBannerVO> &vo) {
    m_size = {width, height};
    m_vo = vo;
    m_card = make<BannerBackground>(m_size);
    addChild(m_card);
    m_content->setX(m_card->shadow().x());
    m_content->setY(m_card->shadow().y());
    addChild(m_content);
    buildFace();
    // The list begins where the face ends, so restingWindow() can use the list's y as the top of
    // the open window.
    m_list->setY(height);
    // Attached before showList runs, so the list's first layout already reaches listRedrawn.
    m_list->redrawSignal.add(Handler{this, &AirExpandContainerBanner::listRedrawn});
    m_content->addChild(m_list);
    showWindow(restingWindow());

    updateImage(vo->image);
    if (vo->listVo) showList();
    setSelected(static_cast<bool>(vo->selectedItem()));
    m_initialized.dispatch();
}

void AirExpandContainerBanner::buildFace() {
    const double width = m_size.width(), height = m_size.height();
    const double pictureWidth = width * IMAGE_WIDTH_RATIO;
    const double separatorX = toInt(pictureWidth + byWidth(30));
    const auto face = make<MortiseSprite>();
    face->graphics().beginFill(AirColorConst::WHITE);
    face->graphics().drawRect(0, 0, width, height);
    face->graphics().endFill();
    m_picture = make<PictureArea>(QSizeF(pictureWidth, height));
    face->addChild(m_picture);

    m_modify->init(m_vo->modifyText);
    m_modify->setY(height - m_modify->height() - marginInside());
    m_legals->init(m_vo->legalsText);
    const double textX = separatorX + toInt(byWidth(10));
    face->addChild(m_title)->setX(textX);
    face->addChild(m_modify)->setX(textX);
    face->addChild(m_legals)->setX(textX);

    auto &assets = MortiseAssetsManager::getInstance();
    m_separator = assets.getBitmapBackground(AirColorConst::GREY_MEDIUM, 1, 1);
    face->addChild(m_separator)->setX(separatorX);
    m_arrow = assets.getAssetById(u"ExpandContainerGreyArrowBig"_s);
    m_tick = assets.getAssetById(u"ExpandContainerTick"_s);
    // Tick and arrow share one centre: with a width of 1000, an inset of 20 and a tick 40 wide it
    // is 960, so an arrow 30 wide starts at 945.
    const double iconCentre = width - toInt(byWidth(20)) - m_tick->width() / 2;
    for (const auto &icon : {m_arrow, m_tick}) {
        icon->setX(toInt(iconCentre - icon->width() / 2));
        icon->setY(half(height - icon->height()));
        face->addChild(icon);
    }

    face->setButtonMode(true);
    face->addEventListener(MouseEvent::CLICK, Handler{this, &AirExpandContainerBanner::faceClicked});
    m_content->addChild(face);
}

// A ModifyButton switches off its mouse children, so a tap on its label or arrow has the button
// itself as target. Only the legals link is told apart; a tap on the modify link counts as one on
// the banner.
void AirExpandContainerBanner::faceClicked(Event &event) {
    const Item chosen = m_vo->selectedItem();
    if (chosen && event.target().as<ModifyButton>() == m_legals)
        legalsClickedSignal().dispatch(chosen->financeOffer);
    else
        m_bannerClicked.dispatch();
}

// What it shows

void AirExpandContainerBanner::showList() {
    // The list's init adds children and handlers, so it runs once. An empty list leaves the rows
    // as they stand.
    if (!m_list->initialized()) m_list->init(m_size.width());
    if (!m_vo->listVo->items.isEmpty()) m_list->setVo(m_vo->listVo);
}

// The list must not be null. Its rows are renewed before setSelected, which goes over them to set
// their ticks.
void AirExpandContainerBanner::updateList(const Ref<ExpandContainerListVO> &list) {
    m_vo->listVo = list;
    showList();
    setSelected(static_cast<bool>(list->selectedItem));
    m_listUpdated.dispatch();
}

// The flag only switches tick and arrow. Words, links and picture come from m_vo->selectedItem(),
// so the value object must hold the new choice before this is called.
void AirExpandContainerBanner::setSelected(bool selected) {
    m_tick->setVisible(selected);
    m_arrow->setVisible(!selected);
    m_list->showSelection();
    if (const Item chosen = m_vo->selectedItem(); chosen && m_vo->imageAutoUpdate) updateImage(chosen->image);
    updateTitle();
}

void AirExpandContainerBanner::updateTitle() {
    const Item chosen = m_vo->selectedItem();
    const double room = m_tick->x() - m_title->x() - 1;
    if (chosen)
        m_title->init(room, {chosen->titleText, chosen->priceText, chosen->monthPrice});
    else
        m_title->init(room, {m_vo->titleText, m_vo->availableText});
    m_modify->setVisible(static_cast<bool>(chosen));
    m_legals->setVisible(chosen && chosen->financeOffer);

    // Title and legals link form one block, centred unless it would run into the modify link. With
    // a height of 200 and that link at y 160, a block of 60 stays at its middle, 70; one of 140
    // has middle 30 but lowest 20, so it moves up to 20.
    const double block = m_title->height() + (m_legals->isVisible() ? m_legals->height() : 0);
    const double lowest = m_modify->isVisible() ? m_modify->y() - block : m_size.height();
    const double middle = (m_size.height() - block) / 2, top = std::min(middle, lowest);
    m_title->setY(toInt(top));
    m_legals->setY(m_title->y() + m_title->height());

    // Where the words fill the card, the line is as long as they are.
    const double length = top < middle ? block : m_size.height() * SEPARATOR_SHARE;
    // For the block of 60 at y 70 the line is 200 * 0.4 = 80 long and runs from 60 to 140. The
    // height is measured from the clamped start, so the upper margin shortens the line without
    // pushing its lower end down.
    const int from = std::max(toInt(top + (block - length) / 2), marginInside());
    m_separator->setY(from);
    m_separator->setHeight(toInt(top + (block + length) / 2) - from);
}

void AirExpandContainerBanner::updatePrices() {
    if (!m_list->initialized()) return;
    m_list->updatePrices();
    updateTitle();
}

// Null is ignored and the last picture stays; removeBannerImage is the way to clear it.
void AirExpandContainerBanner::updateImage(const Ref<BitmapData> &image) {
    if (!image) return;
    m_vo->image = image;
    m_picture->show(image);
}

// Opening and closing

QRectF AirExpandContainerBanner::restingWindow() const {
    return m_isOpen ? QRectF(0, m_list->y(), m_size.width(), m_list->height()) : QRectF(QPointF(), m_size);
}

void AirExpandContainerBanner::showWindow(const QRectF &window) {
    m_content->setScrollRect(window);
    m_card->setHeight(window.height());
}

void AirExpandContainerBanner::listRedrawn() {
    // During a move the tween drives the window, and setting it here would jump to the end;
    // moved() catches up with the new height.
    if (!m_isMoving) showWindow(restingWindow());
    m_listRedrawn.dispatch();
}

// m_isOpen changes first, because restingWindow() takes the tween's target from it and listeners
// of toggledSignal can read the new state. A call during a move kills the running tween and sets
// out from the window as it then stands.
void AirExpandContainerBanner::move(bool toList) {
    m_isOpen = toList;
    m_isMoving = true;
    updateInput();
    Tween::killAll(m_content);
    tween(m_content, MOTION_SECONDS)
        .scrollRect(restingWindow())
        .ease(ease::quintOut)
        .onUpdate(Handler{this,
                          [this] {
                              // The tween changes only the content's scrollRect; this gives the
                              // card the same height at each step.
                              showWindow(m_content->scrollRect()->toRect());
                              m_animUpdate.dispatch();
                          }})
        .onComplete(Handler{this, &AirExpandContainerBanner::moved});
    m_toggled.dispatch();
}

void AirExpandContainerBanner::moved() {
    m_isMoving = false;
    updateInput();
    showWindow(restingWindow()); // the list may have grown on the way
    m_animComplete.dispatch();
}

void AirExpandContainerBanner::setEnabled(bool enabled) {
    m_isEnabled = enabled;
    updateInput();
}

// Two separate reasons block input, so a setEnabled(false) given during a move still holds after
// moved() has cleared m_isMoving.
void AirExpandContainerBanner::updateInput() { setMouseChildren(m_isEnabled && !m_isMoving); }

} // namespace air
