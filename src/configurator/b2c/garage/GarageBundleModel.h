/*
 * Names the texts of the garage's pop-ins, tiles and date labels in one place. The members hold
 * keys, not texts: a key has to go through the bundle's lookup before it is shown. They are
 * inline, so the files that include them share the same objects.
 */
#pragma once

namespace b2c {

// The keys of the garage's texts.
struct GarageBundleModel {
    static inline const QString POPIN_TITLE = u"nexil.b2c.popin.save.config.titre"_s;
    static inline const QString POPIN_DESCRIPTION = u"nexil.b2c.popin.save.config.description"_s;
    static inline const QString POPIN_INPUT_PLACEHOLDER = u"nexil.b2c.popin.save.config.placeholder"_s;
    // The confirm, cancel, close and retry keys carry the application's prefix instead of the
    // garage's, so a change to the garage's own keys should leave them alone.
    static inline const QString POPIN_VALIDATE = u"nexil.application.popin.controls.confirm"_s;
    // GarageCommand::cancelButton puts this on its grey button.
    static inline const QString POPIN_CANCEL = u"nexil.application.popin.controls.cancel"_s;
    static inline const QString POPIN_ERROR_REQUIRED = u"nexil.b2c.popin.save.config.error"_s;
    // The one button of the pop-ins that GarageCommand::showError opens.
    static inline const QString POPIN_CLOSE = u"nexil.application.popin.controls.close"_s;
    static inline const QString POPIN_SAVE_AUTO_TITLE = u"nexil.b2c.popin.autosave.title"_s;
    static inline const QString POPIN_SAVE_AUTO_DESCRIPTION = u"nexil.b2c.popin.autosave.description"_s;
    // The errors for loading, saving and deleting come as a title and a description, the two keys
    // that GarageCommand::showError takes.
    static inline const QString POPIN_LOAD_ERROR_TITLE = u"nexil.b2c.popin.error.load.title"_s;
    static inline const QString POPIN_LOAD_ERROR_DESCRIPTION = u"nexil.b2c.popin.error.load.impossible"_s;
    static inline const QString POPIN_SAVE_ERROR_TITLE = u"nexil.b2c.popin.error.save.title"_s;
    static inline const QString POPIN_SAVE_ERROR_DESCRIPTION = u"nexil.b2c.popin.error.save.impossible"_s;
    static inline const QString POPIN_SAVE_ERROR_MAX = u"nexil.b2c.popin.error.save.max"_s;
    static inline const QString POPIN_OBSOLESCENCE_TITLE = u"nexil.b2c.popin.obsolescence.config.title"_s;
    static inline const QString POPIN_OBSOLESCENCE_DESCRIPTION =
        u"nexil.b2c.popin.obsolescence.config.description"_s;
    static inline const QString POPIN_OBSOLESCENCE_DELETE = u"nexil.b2c.popin.obsolescence.config.delete"_s;
    static inline const QString POPIN_DELETE_TITLE = u"nexil.b2c.popin.delete.config.title"_s;
    static inline const QString POPIN_DELETE_DESCRIPTION = u"nexil.b2c.popin.delete.config.description"_s;
    // GarageModel::getCreatedDateLabel picks one of these four by the car's age and passes the
    // count to the text. For a count of one it adds "-one" to the key, so a car saved 45 days ago
    // looks up the month key with that ending. The day, month and year keys therefore need a
    // second text each.
    static inline const QString ITEM_CREATE_DATE_TODAY = u"nexil.b2c.garage.date.today"_s;
    static inline const QString ITEM_CREATE_DATE_DAY = u"nexil.b2c.garage.date.day"_s;
    static inline const QString ITEM_CREATE_DATE_MONTH = u"nexil.b2c.garage.date.month"_s;
    static inline const QString ITEM_CREATE_DATE_YEAR = u"nexil.b2c.garage.date.year"_s;
    static inline const QString POPIN_SAVE_ASK_TITLE = u"nexil.b2c.popin.asksave.title"_s;
    static inline const QString POPIN_SAVE_ASK_DESCRIPTION = u"nexil.b2c.popin.asksave.description"_s;
    // The same four ages for a car that was saved without a name. A new age step needs a key in
    // both sets, because the age is chosen first and the set after it.
    static inline const QString ITEM_CREATE_AUTOSAVE_DATE_TODAY = u"nexil.b2c.garage.auto.save.date.today"_s;
    static inline const QString ITEM_CREATE_AUTOSAVE_DATE_DAY = u"nexil.b2c.garage.auto.save.date.day"_s;
    static inline const QString ITEM_CREATE_AUTOSAVE_DATE_MONTH = u"nexil.b2c.garage.auto.save.date.month"_s;
    static inline const QString ITEM_CREATE_AUTOSAVE_DATE_YEAR = u"nexil.b2c.garage.auto.save.date.year"_s;
    static inline const QString POPIN_SAVE_ERROR_MAX_ASK = u"nexil.b2c.popin.error.save.max.ask"_s;
    static inline const QString POPIN_ALREADY_SAVED_DESCRIPTION =
        u"nexil.b2c.garage.already.saved.description"_s;
    static inline const QString POPIN_ALREADY_SAVED_TITLE = u"nexil.b2c.garage.already.saved.title"_s;
    static inline const QString POPIN_DELETE_ERROR_TITLE = u"nexil.b2c.popin.error.delete.title"_s;
    static inline const QString POPIN_DELETE_ERROR_DESCRIPTION = u"nexil.b2c.popin.error.delete.impossible"_s;
    static inline const QString POPIN_DAMAGED_TITLE = u"nexil.b2c.popin.error.damaged.title"_s;
    static inline const QString POPIN_DAMAGED_DESCRIPTION = u"nexil.b2c.popin.error.damaged.description"_s;
    static inline const QString BUTTON_KEEP = u"nexil.b2c.popin.asksave.keep"_s;
    static inline const QString BUTTON_DISCARD = u"nexil.b2c.popin.asksave.discard"_s;
    static inline const QString BUTTON_RETRY = u"nexil.application.popin.controls.retry"_s;
    static inline const QString TITLE = u"nexil.b2c.save.title"_s; // with markup for the header's button
    // Stands under the plus on the tile of the empty place.
    static inline const QString NEW_CAR = u"nexil.b2c.home.start-new"_s;
    // Shown in place of the cars, across the width of two tiles.
    static inline const QString NO_ITEMS_LABEL = u"nexil.b2c.garage.empty.label"_s;
    // Labels the button that opens a car; the delete button beside it has only an icon.
    static inline const QString BUTTON_CONFIG_360 = u"nexil.b2c.garage.360.label"_s;
};

} // namespace b2c
