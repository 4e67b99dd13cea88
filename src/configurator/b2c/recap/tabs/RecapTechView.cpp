/*
 * Shows the technical groups as an accordion whose contents are built whole from the data and from
 * the pictures known so far. At each showing the mediator fills the view and then asks for the
 * pictures; when one arrives, its pixels are stored by id and the contents that use it are built
 * anew. Within a content, m_height is the place of the next piece and, at the end, the height that
 * the accordion is given.
 */
#include "configurator/b2c/recap/tabs/RecapTechView.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

const QString LABEL_STYLE = u"technicalSpecificationsGroupValue"_s;
const QString VALUE_STYLE = u"technicalSpecificationsGroupValueRight"_s;
const QString NOTE_STYLE = u"technicalSpecificationsDescriptionImage"_s;
constexpr int PADDING = 5;

QPointF contentOffset() { return {byDensity(24), byDensity(10)}; }

} // namespace

AirRecapAccordionContent::AirRecapAccordionContent(const AirTechSpecGroupVo &group, int width,
                                                   const Pictures &pictures)
    : m_width(width) {
    for (const auto &item : group.items) {
        const auto *block = std::get_if<AirTextImageDataVo>(&item);
        // A picture block gets a rule above it even when it comes first; a figure gets one only
        // when something stands above it.
        if (block || m_height > 0)
            m_height = bottomOf(addRule(*this, QRectF(0, m_height, width, 1))) + PADDING;
        // For an id whose picture has not come, value() yields an empty reference, and
        // addPicture() then shows the texts alone.
        if (block)
            addPicture(*block, pictures.value(block->id));
        else
            addFigure(std::get<AirLabelDataVo>(item));
        m_height += PADDING;
    }
    m_height += PADDING;
    setCacheAsBitmap(true);
}

void AirRecapAccordionContent::addFigure(const AirLabelDataVo &figure) {
    const int column = m_width / 2;
    const auto label = addParagraph(*this, {0, m_height}, column, plainSpan(figure.label, LABEL_STYLE));
    const auto value = addParagraph(*this, QPointF(m_width - column, m_height), column,
                                    plainSpan(figure.value, VALUE_STYLE));
    // A short value lines up with the label's last line but never rises above the row. In a row at
    // 100 whose label ends at 140, a value 20 high goes to 120, while one 60 high stays at 100 and
    // makes the row end at 160.
    value->setY(std::max(m_height, bottomOf(label) - value->height()));
    m_height = bottomOf(value);
}

void AirRecapAccordionContent::addPicture(const AirTextImageDataVo &block, const Ref<BitmapData> &pixels) {
    const int column = m_width / 2;
    const auto addText = [&](const QString &text, const QString &style) {
        const QString markup = ConfiguratorBundleUtil::getSpanWrapper(text, style);
        m_height = bottomOf(addParagraph(*this, {0, m_height}, column, markup)) + PADDING;
    };
    addText(block.title, LABEL_STYLE);
    if (pixels) {
        const auto picture = make<Bitmap>(pixels, true);
        // The smallest factor wins, and 1.0 keeps small pictures from being enlarged. With a
        // column of 300 and a height limit of 240, a picture of 600 by 300 gets 0.5 and becomes
        // 300 by 150.
        const double scale = std::min({1.0, column / picture->width(), byDensity(240) / picture->height()});
        picture->setScaleX(scale);
        picture->setScaleY(scale);
        picture->setY(m_height);
        m_height = toInt(bottomOf(addChild(picture))) + PADDING;
    }
    addText(block.description, NOTE_STYLE);
    if (!block.legal.isEmpty()) addLegal(ConfiguratorBundleUtil::getSpanWrapper(block.legal, NOTE_STYLE));
}

// It can be selected, so a press on it is its own.
void AirRecapAccordionContent::addLegal(const QString &markup) {
    const auto legal = make<AirConfiguratorText>(nullptr, true, AirConfiguratorText::Align::Left, true);
    // The extra width makes up for the gutter on both sides, so the letters still have half the
    // content's width.
    legal->setWidth(m_width / 2 + 2 * TextField::GUTTER);
    legal->setX(-TextField::GUTTER); // in line with the texts above
    legal->changeText(markup);
    legal->setY(m_height);
    legal->addEventListener(MouseEvent::MOUSE_DOWN,
                            Handler{legal, [](Event &event) { event.stopPropagation(); }});
    m_height = bottomOf(addChild(legal));
    m_interaction = true;
}

void RecapTechView::init() {
    // width() is already valid here, because the mediator sets it before it calls build().
    m_accordion =
        make<AirAccordion>(AirAccordionProperties{.width = width(), .contentPosition = contentOffset()});
    addChild(m_accordion);
}

Ref<AirRecapAccordionContent> RecapTechView::contentOf(const AirTechSpecGroupVo &group) const {
    return make<AirRecapAccordionContent>(group, toInt(m_width - contentOffset().x()), m_pictures);
}

void RecapTechView::update(const AirTechSpecVo &data) {
    // The data is kept because setBitmapData() needs the groups again. m_pictures is not emptied,
    // so pictures from an earlier showing are there at once.
    m_data = data;
    m_accordion->clear();
    for (const auto &group : data.groups) m_accordion->add(group.title, group.title, contentOf(group));
}

void RecapTechView::setBitmapData(const QString &id, const Ref<BitmapData> &pixels) {
    // The index serves both lists: update() adds one accordion item per group, in the same order.
    // The search goes on after a match, since several blocks may share an id.
    for (int i = 0; i < m_data.groups.size(); ++i)
        for (const auto &block : m_data.groups[i].pictures()) {
            if (block.id != id) continue;
            // Stored before the rebuild, because contentOf() reads m_pictures.
            m_pictures[id] = pixels;
            m_accordion->items()[i]->updateContent(contentOf(m_data.groups[i]));
        }
}

void B2CRecapTechMediator::refresh() {
    using Tracked = AirAnalyticsEvents;
    auto &manager = m_model->manager();
    m_view->update(manager.getTechSpecVo());

    const auto &accordion = m_view->accordion();
    // RecapTabsMediator passes over this state, so a change in the accordion does not count as a
    // new page.
    accordion->changedSignal().add(Handler{this, [this] { m_view->setState(AirTabContentState::UPDATE); }});
    accordion->openedSignal().add(Handler{this, [](const QString &title) {
                                              AirAnalyticsHelper::trackEvent(
                                                  Tracked::EXPAND_TECHNICAL_SPECIFICATIONS, title);
                                          }});
    accordion->openedAllItemsSignal().add(
        Handler{this, [] { AirAnalyticsHelper::trackEvent(Tracked::EXPAND_ALL_TECHNICAL_SPECIFICATIONS); }});

    // The listener is added before loading starts, so that a picture delivered at once is not
    // missed.
    manager.addEventListener(AirImageLoadEvent::LOADED, Handler{this, &B2CRecapTechMediator::pictureLoaded});
    manager.loadImagesTechnical();
}

void B2CRecapTechMediator::pictureLoaded(AirImageLoadEvent &event) {
    m_view->setBitmapData(event.id, event.bitmap->bitmapData());
}

} // namespace b2c
