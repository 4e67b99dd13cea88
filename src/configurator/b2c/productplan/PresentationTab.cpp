/*
 * Lays out a heading and then texts paired with pictures, in rows of cells. updateDatas() builds
 * the heading and the cells in reading order but doesn't place the cells; updateImages() hands
 * over the pictures that have come and then calls layout(), which stacks the rows. That order
 * matters, because a picture's true proportions can change its cell's height and so move all that
 * lies below it.
 */
#include "configurator/b2c/productplan/PresentationTab.h"

#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/productplan/GalleryTab.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

using Css = B2CProductPlanCssModel;

constexpr QRgb TEXT_COLOR = B2CProductPlanModel::COLOR_TEXT_TAB_CONTENT;

B2CProductPlanEditoView::B2CProductPlanEditoView(const EditoVO &edito, int width) {
    const auto title = makeParagraph(edito.title, Css::PRESENTATION_EDITO_TITLE, TEXT_COLOR, width);
    const auto text =
        makeParagraph(edito.description, Css::PRESENTATION_EDITO_DESCRIPTION, TEXT_COLOR, width);
    // Measured after the title has been wrapped to the width, so a title of several lines pushes
    // the text down.
    text->setY(title->height() + 10);
    for (const auto &part : {title, text})
        addChild(part)->setX(-TextField::GUTTER); // in line with the pictures
}

B2CProductPlanImageView::B2CProductPlanImageView(int width)
    : m_width(width) {
    setCacheAsBitmap(true); // scaled once, not at each step of the scrolling
    showOutline(toInt(width / GallerySizes::RATIO_IMAGE));
}

// Clears the earlier ground and outline first, so it can be called again once the real height is
// known. It leaves exactly one child, the outline, which setBitmapData() counts on to tell whether
// a picture is there.
void B2CProductPlanImageView::showOutline(int height) {
    removeChildren();
    graphics().clear();
    graphics().beginFill(AirColorConst::GREY_ULTRA_LIGHT);
    graphics().drawRect(0, 0, m_width, height);
    addChild(make<CarOutline>(QSizeF(m_width, height)));
}

void B2CProductPlanImageView::setBitmapData(const Ref<BitmapData> &pixels) {
    if (!pixels || numChildren() > 1) return;
    // A cell 400 wide begins 250 high; a picture of 800 by 600 makes it 300. The leading 1.0 keeps
    // the division from dropping the fraction.
    const int height = toInt(1.0 * m_width * pixels->height() / pixels->width());
    showOutline(height);
    const auto picture = make<Bitmap>(pixels, true);
    picture->setWidth(m_width);
    picture->setHeight(height);
    picture->setAlpha(0);
    addChild(picture);
    tween(picture, 0.5).alpha(1);
}

void B2CProductPlanPresTabContentView::updateDatas(const PresentationVO &presentation, QRgb titleColor) {
    m_gallery = presentation.gallery;
    addHeading(presentation, titleColor);
    for (int row = 0; row < presentation.editos.size(); ++row) {
        m_cells << make<B2CProductPlanEditoView>(presentation.editos[row], columnWidth());
        // An editorial without a picture gets a text cell alone. Since pictures run out but never
        // skip a row, a view's place in m_images is also its index in the gallery.
        if (row >= m_gallery->images.size()) continue;
        m_images << make<B2CProductPlanImageView>(columnWidth());
        // An even row's picture goes before its text and an odd row's after it, so the cells run
        // picture, text, text, picture.
        m_cells.insert(m_cells.size() - (row % 2 == 0 ? 1 : 0), m_images.last());
    }
    for (const auto &cell : m_cells) addChild(cell);
}

// The slogan stands beside the name, in the room that this leaves.
void B2CProductPlanPresTabContentView::addHeading(const PresentationVO &presentation, QRgb titleColor) {
    const QString name = AirTextUtil::getModelNameWithCorvane(presentation.modelName).toHtmlEscaped();
    const auto title = makeParagraph(name, Css::PRESENTATION_TITLE, titleColor, 0.66 * width());
    // The name may take up to two thirds of the width, but the slogan starts from what the text
    // really uses: a name 300 wide on a page of 1000 leaves it 700 less the margin.
    const int left = toInt(title->textWidth() + MARGE_COL);
    const auto slogan =
        makeParagraph(presentation.slogan, Css::PRESENTATION_SLOGAN, TEXT_COLOR, width() - left);
    // Both stand on a common bottom, the slogan 5 higher. A name 60 high and a slogan of 20 give a
    // bottom of 60, with the slogan at 35 and the rows from 95; a slogan of 80 gives 85 and moves
    // the name down to 25.
    const double bottom = std::max(title->height(), slogan->height() + 5);
    title->setX(-TextField::GUTTER);
    title->setY(bottom - title->height());
    slogan->setX(left);
    slogan->setY(bottom - slogan->height() - 5);
    addChild(title);
    addChild(slogan);
    m_rowsTop = bottom + 35;
}

void B2CProductPlanPresTabContentView::updateImages() {
    for (int index = 0; index < m_images.size(); ++index)
        m_images[index]->setBitmapData(m_gallery->picture(index));
    // Runs even when no new picture was taken, since this is what gives the cells their places.
    layout();
}

void B2CProductPlanPresTabContentView::layout() {
    double top = m_rowsTop;
    for (int first = 0; first < m_cells.size(); first += NB_COL) {
        double x = 0, tallest = 0;
        // mid() stops at the end of the list, so an incomplete last row needs no special case.
        for (const auto &cell : m_cells.mid(first, NB_COL)) {
            cell->setX(x);
            cell->setY(top);
            x += columnWidth() + MARGE_COL;
            tallest = std::max(tallest, cell->height());
        }
        // The tallest cell sets the row's height, rounded so that a fraction in one row isn't
        // passed on to the next.
        top += std::round(tallest) + MARGE_LINE;
    }
    setHeightWithoutFooter(top);
}

void B2CProductPlanPresTabContentMediator::fill() {
    m_view->updateDatas(*m_model->getCategoryVo<PresentationVO>(),
                        ConfiguratorVarsSingleton::getInstance().modelColor);
    m_model->startLoadImages();
}

} // namespace b2c
