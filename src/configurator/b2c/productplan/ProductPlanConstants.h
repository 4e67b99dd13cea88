/*
 * Holds the strings by which the page's parts find each other and their texts: event types, keys
 * of translated texts and names of styles. Through the events a mediator can ask for something
 * without knowing who does it, as when a tap in the footer becomes a command that browses on.
 */
#pragma once

namespace b2c {

// On the step's own bus.
class B2CProductPlanEvent : public Event {
public:
    // Its command is mapped to run once, so a second tap does not browse again.
    static inline const QString OPEN_CONFIGURATION = u"B2CProductPlanEvent.openConfiguration"_s;
    // The footer takes its width from the tabs model, so the tab container must have reported its
    // size before this is sent.
    static inline const QString BUILD_FOOTER = u"B2CProductPlanEvent.BUILD_FOOTER"_s;
    static inline const QString GO_TOP_PAGE = u"B2CProductPlanEvent.GOTO_TOP_PAGE"_s;
    static inline const QString OPEN_TABS = u"B2CProductPlanEvent.OPEN_TABS"_s; // they begin to open
    static inline const QString OPEN_TABS_COMPLETE = u"B2CProductPlanEvent.CLOSE_TABS_COMPLETE"_s;
    static inline const QString CLOSE_TABS = u"B2CProductPlanEvent.CLOSE_TABS"_s; // they are closed

    using Event::Event;
};

// The question, answered by SINGLE_OFFER_RELOADED: at once if there is nothing to ask for,
// otherwise when the offer has arrived.
class B2CProductPlanFinanceOutboundEvent : public Event {
public:
    static inline const QString LOAD_SINGLE_FINANCE_OFFER = u"LOAD_SINGLE_FINANCE_OFFER"_s;

    using Event::Event;
};

// The answer says only that the wait is over. The offer itself, if there is one, is in the finance
// model's productPlanFinanceOffer.
class B2CProductPlanFinanceInboundEvent : public Event {
public:
    static inline const QString SINGLE_OFFER_RELOADED = u"SINGLE_OFFER_RELOADED"_s;

    using Event::Event;
};

// The values are looked up as they are spelt here, so a key can change only together with its
// entry in the translations. A help text without a translation is left out by
// B2CProductPlanHelpModel.
struct B2CProductPlanBundleModel {
    static inline const QString TAB_TITLE_PRESENTATION = u"nexil.b2c.productplan.tabs.presentation"_s;
    static inline const QString TAB_TITLE_GALLERY = u"nexil.b2c.productplan.tabs.gallery"_s;
    static inline const QString TAB_TITLE_SPEC = u"nexil.b2c.productplan.tabs.specifications"_s;
    static inline const QString TAB_TOP_PAGE = u"nexil.b2c.productplan.gotop"_s;
    static inline const QString CONFIGURE_BUTTON = u"nexil.b2c.productplan.start-configuration"_s;
    static inline const QString SPEC_TITLE_MODELNAME = u"nexil.b2c.productpan.spec.modelName"_s;
    static inline const QString SPEC_TITLE_VERSION = u"nexil.b2c.productpan.spec.version"_s;
    static inline const QString SPEC_TITLE_PRICE = u"nexil.b2c.productpan.spec.price"_s;
    static inline const QString SPEC_TITLE_FINANCEMENT = u"nexil.b2c.productpan.spec.financement"_s;
    static inline const QString SPEC_TITLE_CYLINDREE = u"nexil.b2c.productpan.spec.cylindree"_s;
    static inline const QString SPEC_TITLE_CO2 = u"nexil.b2c.productpan.spec.co2"_s;
    static inline const QString SPEC_TITLE_MOTORISATION = u"nexil.b2c.productpan.spec.motorisation"_s;
    static inline const QString SPEC_TITLE_MENTIONS = u"nexil.b2c.productpan.spec.mentions"_s;
    static inline const QString HELP_VISU = u"nexil.b2c.help.touch-and-turn"_s;
    static inline const QString HELP_CONFIGURATION = u"nexil.b2c.productPlan.help.configuration"_s;
};

// These names travel with a text to whatever shows it, such as showText or a button's init, and
// must match the style sheet's.
struct B2CProductPlanCssModel {
    static inline const QString TAB_TITLE = u"tabBarButton"_s;
    static inline const QString TILE_MODEL = u"productPlanTitleModel"_s;
    static inline const QString TAB_TOP_PAGE = u"productPlanTopPage"_s;
    static inline const QString CONFIGURE_BUTTON = u"HomeConfigureButton"_s;
    static inline const QString PRESENTATION_TITLE = u"productPlanPresTitle"_s;
    static inline const QString PRESENTATION_SLOGAN = u"productPlanPresSlogan"_s;
    static inline const QString PRESENTATION_EDITO_TITLE = u"productPlanEditoTitle"_s;
    static inline const QString PRESENTATION_EDITO_DESCRIPTION = u"productPlanEditoDescription"_s;
    static inline const QString SPEC_ITEM_TITLE = u"productPlanSpecItemTitle"_s;
};

} // namespace b2c
