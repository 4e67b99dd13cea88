/*
 * Fills the pop-in that presents one option. On registration the mediator reads the option and its
 * sheet from the model, hands the texts to the view as styled markup and then picks a source for
 * the picture. A picture that has to be loaded comes back through a responder, after the texts;
 * one the tile already holds is shown at once. The view scales what it gets to fit and draws the
 * frame anew around it, while the texts keep places that depend on the reserved height.
 */
#include "configurator/b2c/options/AirOptionsPopinMultimediaView.h"

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/visualization/ImageURLRequestHelper.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "configurator/common/core/text/HTMLHelper.h"

namespace b2c {

namespace {
constexpr double MARGIN = 20; // between the picture and the title
constexpr double GAP = 5;
} // namespace

AirOptionsPopinMultimediaView::AirOptionsPopinMultimediaView(double width)
    : m_width(width)
    , m_pictureHeight(B2COptionsManager::pictureSize().height())
    , m_frame(MortiseAssetsManager::getInstance().getBitmapBackground(AirColorConst::GREY_LIGHT)) {
    // Until a picture arrives, and if none does, an empty frame of the full size holds its place.
    frame(B2COptionsManager::pictureSize());
    // The other half of the line is left to the price, which setTexts() aligns to the right.
    m_title->setWidth(width / 2);
    m_title->setY(m_pictureHeight + MARGIN);
    m_description->setWidth(width - 2 * GAP);
    addChild(m_frame);
    addChild(m_picture);
    addChild(m_price);
    // Moved left by the text field's inner margin, so that the letters and not the field line up
    // with the edge.
    for (const auto &text : {m_title, m_description}) addChild(text)->setX(-TextField::GUTTER);
}

// A line of one pixel around the picture's place.
void AirOptionsPopinMultimediaView::frame(QSizeF picture) {
    m_frame->setWidth(picture.width() + 2);
    m_frame->setHeight(picture.height() + 2);
    m_frame->setX(half(m_width - m_frame->width()));
}

void AirOptionsPopinMultimediaView::setTexts(const QString &title, const QString &price,
                                             const QString &description) {
    // The title comes first: the price takes its y from it, and the description its y and its
    // height, which grows when the title wraps.
    m_title->changeText(title, false, AirColorConst::GREY_ULTRA_DARK);
    m_price->changeText(price, false, AirColorConst::BLACK);
    // The width is known only once the text is set, so the place is worked out anew each time.
    m_price->setX(m_width - m_price->width() + TextField::GUTTER);
    m_price->setY(m_title->y() + GAP); // its type is smaller
    m_description->changeText(description, false, AirColorConst::BLACK);
    m_description->setY(m_title->y() + m_title->height() + GAP);
}

void AirOptionsPopinMultimediaView::displayBmpData(const Ref<BitmapData> &pixels) {
    if (!pixels) return;
    // Two pixels of the width are kept for the frame's line. With a width of 600 and a height of
    // 250, a picture of 400 by 200 grows to 500 by 250; the frame is then 502 wide at x 49, and
    // the picture starts at 50.
    const QSize size =
        pixels->rect().size().scaled(toInt(m_width) - 2, toInt(m_pictureHeight), Qt::KeepAspectRatio);
    frame(size);
    m_picture->setBitmapData(pixels);
    m_picture->setWidth(size.width());
    m_picture->setHeight(size.height());
    m_picture->setX(m_frame->x() + 1);
    m_picture->setY(1);
    m_picture->setAlpha(0);
    tween(m_picture, 0.4).alpha(1);
}

// The model's criterionOption must be set before the mediator registers, as it is read without a
// check; the sheet may be null, which gives an empty description.
void AirOptionsPopinMultimediaMediator::onRegister() {
    const auto &option = m_model->criterionOption;
    const auto &sheet = m_model->currentMultimediaSheet;
    const auto tile = m_manager->getGridItemByCode(option->code);
    const auto span = [](const QString &text, const QString &style) {
        return ConfiguratorBundleUtil::getSpanWrapper(text, style);
    };
    // The name is plain text and is escaped for the markup around it; the description isn't, so
    // markup in it survives. The tile's price goes before the option's own, which serves when the
    // option has no tile in the grid.
    m_view->setTexts(span(option->name.toHtmlEscaped(), AirB2CStyles::OPTIONS_MULTIMEDIA_SHEET_TITLE),
                     span(PriceHelper::getPrice(tile ? tile->price : option->price),
                          AirB2CStyles::OPTIONS_MULTIMEDIA_SHEET_PRICE),
                     span(HTMLHelper::convertHTMLCharsToNumeric(sheet ? sheet->description : QString()),
                          AirB2CStyles::OPTIONS_MULTIMEDIA_SHEET_DESCRIPTION));
    showPicture();
}

// The sheet's, else the option's own.
void AirOptionsPopinMultimediaMediator::showPicture() {
    const auto &option = m_model->criterionOption;
    const auto &sheet = m_model->currentMultimediaSheet;
    const auto item = m_manager->getGridItemByCode(option->code);
    // The first source that exists wins: the sheet's address, the picture the tile already has,
    // then a request made from the option. If none exists, the frame stays empty.
    if (sheet && !sheet->uri.isEmpty())
        load({.url = ConfiguratorLoadingUtil::getUrl(sheet->uri)});
    else if (item && item->image)
        m_view->displayBmpData(item->image->bitmapData());
    else if (const auto request = ImageURLRequestHelper::getURLRequestByCriterion(
                 option, {0, 0}, {ThumbnailLook::CONTEXT_NEXIL}))
        load(*request);
}

void AirOptionsPopinMultimediaMediator::load(const HttpRequest &request) {
    const auto responder = make<MortiseResponder>();
    responder->complete = Handler{this, [this](Ref<MortiseLoaderResult> image) {
                                      m_view->displayBmpData(image->content->bitmapData());
                                  }};
    // The responder holds on to the tile, so it can still be used if the grid is rebuilt
    // meanwhile. Its picture is read only on failure and may have arrived by then.
    const auto tile = m_manager->getGridItemByCode(m_model->criterionOption->code);
    responder->error = Handler{this, [this, tile] {
                                   if (tile && tile->image) m_view->displayBmpData(tile->image->bitmapData());
                               }};
    m_loader->load(request, responder);
}

} // namespace b2c
