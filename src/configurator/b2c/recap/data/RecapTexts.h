/*
 * Holds the words and looks of the recap in one place, with the helpers that put them on screen. A
 * text goes through two steps: a key or a plain text becomes a styled span, and the span is then
 * added to a view at a place. The helpers return what they added, so that the next object can be
 * placed from its edges. Aligning two texts comes last, as it measures them and needs both filled.
 */
#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace b2c {

// The recap's texts, as keys of the language bundle.
struct B2CRecapBundleModel {
    // Being inline, these constants can be included by several source files and still be one
    // object each.
    static inline const QString TAB_RECAP = u"nexil.b2c.recap.tabs.recap"_s;
    static inline const QString TAB_EQUIPEMENTS = u"nexil.b2c.recap.tabs.equipments"_s;
    static inline const QString TAB_SPEC = u"nexil.b2c.recap.tabs.specifications"_s;
    static inline const QString EXPORT_CONFIGURATION = u"nexil.recap.export.buttonExport.label"_s;
    static inline const QString AIRPLAY_BUTTON = u"nexil.b2c.airplay"_s;

    // The four family headers are keys for keySpan, so their bundle texts may carry markup of
    // their own.
    static inline const QString TAB_RECAP_ELVO_HEADER = u"nexil.b2c.recap.elvo"_s;
    static inline const QString TAB_RECAP_EQUIP_MOTORS_HEADER = u"nexil.b2c.recap.equipment-motors"_s;
    static inline const QString TAB_RECAP_OPTIONS_HEADER = u"nexil.b2c.recap.options"_s;
    static inline const QString TAB_RECAP_PACKS_HEADER = u"nexil.b2c.recap.packs"_s;
    // Labels and units come in pairs: the label goes before the value, and the unit follows the
    // number after a space.
    static inline const QString COMMAND_ELVO_MILEAGE_LABEL = u"nexil.b2c.recap.command.elvo.mileage.label"_s;
    static inline const QString COMMAND_ELVO_MILEAGE_UNIT = u"nexil.b2c.recap.command.elvo.mileage.unit"_s;
    static inline const QString COMMAND_ELVO_DURATION_LABEL =
        u"nexil.b2c.recap.command.elvo.duration.label"_s;
    static inline const QString COMMAND_ELVO_DURATION_UNIT = u"nexil.b2c.recap.command.elvo.duration.unit"_s;
    static inline const QString COMMAND_TRANSMISSION = u"nexil.b2c.recap.command.transmission"_s;
    static inline const QString COMMAND_ENERGY = u"nexil.b2c.recap.command.energy"_s;
    static inline const QString COMMAND_EQUIPMENT = u"nexil.b2c.recap.command.equipment"_s;
    static inline const QString COMMAND_MOTOR = u"nexil.b2c.recap.command.motors"_s;
    static inline const QString COMMAND_MORE = u"nexil.b2c.recap.command.more"_s;
    // Stands where the amount would be when an item's price is exactly 0.
    static inline const QString COMMAND_INCLUDED = u"nexil.b2c.recap.command.included"_s;
    // Shared with the options' box, as its key shows, and used in the list in place of the price
    // of an option implied by a pack.
    static inline const QString BOX_PACKINFOS_IMPLIED = u"nexil.b2c.options.box.packinfos.implied"_s;

    static inline const QString NOVATAX_TITLE = u"drovix.recap.novatax.subtitle"_s;
    static inline const QString NOVATAX_FOOTER_TITLE = u"nexil.application.popin.novatax.title"_s;
    static inline const QString NOVATAX_MESSAGE = u"nexil.application.popin.novatax.message"_s;
    static inline const QString NOVATAX_TAX1 = u"drovix.recap.novatax.line1"_s;
    static inline const QString NOVATAX_PRICE_WITHOUT_OPTIONS = u"drovix.recap.novatax.line2"_s;
    static inline const QString NOVATAX_OPTIONS_PRICE = u"drovix.recap.novatax.line3"_s;
    static inline const QString NOVATAX_TAX2 = u"drovix.recap.novatax.line4"_s;
    static inline const QString NOVATAX_FINANCIAL1 = u"drovix.recap.novatax.line5"_s;
    static inline const QString NOVATAX_FINANCIAL2 = u"drovix.recap.novatax.line6"_s;
};

// And its classes of the style sheet.
struct RecapCSSModel {
    // The values must match the class names in the style sheet letter for letter; the names of the
    // constants are free.
    static inline const QString TAB_RECAP_HEADER = u"RecapTabHeader"_s;
    static inline const QString TAB_RECAP_CONTENT_TITLE = u"RecapTabContentTitle"_s;
    static inline const QString TAB_RECAP_CONTENT = u"RecapTabContent"_s;
    static inline const QString TAB_RECAP_PRICE = u"RecapTabPrice"_s;
    static inline const QString TAB_RECAP_PRICE_TAX = u"RecapTabPriceTax"_s;
    static inline const QString TAB_RECAP_NOVATAX_TITLE = u"RecapTabNovataxTitle"_s;
    static inline const QString TAB_RECAP_NOVATAX_FOOTER_TITLE = u"RecapTabNovataxFooter"_s;
    static inline const QString TAB_RECAP_NOVATAX_ITEM = u"RecapTabNovataxItem"_s;
    static inline const QString TAB_RECAP_NOVATAX_ITEM_FINANCIAL = u"RecapTabNovataxBold"_s;
};

// Markup in a style class: of a plain text, which is escaped, or of a text of the bundle, which is markup.
QString plainSpan(const QString &text, const QString &style);
// Nothing is escaped on this way, so a name or other data belongs in plainSpan, where a name like
// A < B keeps its sign instead of opening a tag.
QString keySpan(const QString &key, const QString &style);

// Adds markup to a view at a place: one line as wide as it needs, or as many as the width asks for.
Ref<AirConfiguratorText> addLine(MortiseSprite &view, QPointF place, const QString &markup,
                                 const std::optional<QRgb> &color = {});
// The width is that of the letters; the field itself is a gutter wider on both sides.
Ref<AirConfiguratorText> addParagraph(MortiseSprite &view, QPointF place, double width, const QString &markup,
                                      const std::optional<QRgb> &color = {});
// Width and height are cut down to whole pixels, so a rule thinner than one pixel gets no
// thickness at all.
Ref<Bitmap> addRule(MortiseSprite &view, const QRectF &place); // a hairline

// Both read the object as it is now, so fill and place it first. The x of a text added above lies
// one gutter left of the place asked for, and rightOf counts from that x.
inline double bottomOf(const Ref<IDisplayObject> &object) { return object->y() + object->height(); }
inline double rightOf(const Ref<IDisplayObject> &object) { return object->x() + object->width(); }
// Moves a text up or down until it stands on the same line as another of any size.
void alignBaseline(const Ref<AirConfiguratorText> &text, const Ref<AirConfiguratorText> &other);

} // namespace b2c
