/*
 * Gives the native simulator a typed face. The named methods forward to tell(), ask() or text(),
 * which differ in whether an answer is wanted and in what form, and from there a call reaches the
 * context as one function name and one argument. Answers come back as return values; statuses take
 * another way, through statusHandler, and leave the wrapper as events of type STATUS.
 */
#pragma once

#include <QVariant>

#include "platform/events/EventDispatcher.h"

namespace b2c {

// The simulator's native part, as its wrapper sees it: four functions of one argument, and statuses.
class IKestraContext : public virtual Object {
public:
    // An implementation of call() tells the functions apart by these strings, so both sides must
    // agree on them to the letter.
    static inline const QString GENERIC_FUNCTION = u"callKestraFinancialInterfaceGenericFunction"_s;
    static inline const QString VIEW_FUNCTION = u"callKestraFinancialInterfaceViewFunction"_s;
    static inline const QString TRANSLATION_FUNCTION = u"setTranslationWithValueAndKey"_s;
    static inline const QString COLOR_FUNCTION = u"setColorOfPDFButtons"_s;
    static inline const QString SEPARATOR = u"###"_s; // between a translation's key and its text

    // The argument's form depends on the function: a list for the generic and the view function, a
    // single string for translation and colour.
    virtual QVariant call(const QString &function, const QVariant &argument) = 0;

    // Gets a code, which is JSON, and a level; never inside a call.
    Callback<const QString &, const QString &> statusHandler;
};

// Carries one status to the wrapper's listeners. Its fields are const, so one listener cannot
// change what the next one reads.
class KestraFinancialExtension_Event : public Event {
public:
    static inline const QString STATUS = u"KestraFinancialInterface_Event.StatusEvent"_s;

    KestraFinancialExtension_Event(const QString &code, const QString &level);

    const QString message; // a KestraEvent; null when the code names none
    // The unparsed code and the level, for listeners that need more than the message.
    const QString data, simulatorEventType;
};

// The only class that talks to the native part. Of the wrappers of one context, the first gets the statuses.
class KestraFinancialExtension : public EventDispatcher {
public:
    // Only keeps the context; the handler for statuses is set in created().
    explicit KestraFinancialExtension(const Ref<IKestraContext> &context)
        : m_context(context) {}
    void created() override;

    // The sync flag is merely passed on to the context, and whatever call() returns is returned in
    // both cases.
    QVariant callGenericMethod(const QString &method, bool sync, const QVariantList &arguments = {});
    // Unlike the generic call, this one sends no sync flag: the arguments follow the name
    // directly.
    QVariant callViewMethod(const QString &method, const QVariantList &arguments);
    void setTranslationForSendingPDFDocument(const QString &key, const QString &value);
    void setColorOfPDFButtons(const QString &color);

    // The parameters
    void reset() { tell("Reset"); }
    void resetQueryString() { tell("ResetQueryString"); }
    // The elements become arguments of their own, not one nested list: a and 1 are sent as
    // SetQueryString, false, a, 1.
    void setQueryString(const QVariantList &pairs) { tell("SetQueryString", pairs); }
    void setParam(const QString &key, const QString &value) { tell("SetParam", {key, value}); }
    // As with the other getters built on text(), a missing answer reads as the word null, not as
    // an empty string.
    QString getParam(const QString &name) { return text("GetParam", {name}); }
    QString getSimulatorParameters() { return text("GetSimulatorParameters"); }
    QString getRpiParams() { return text("GetRpiParams"); }
    void setCalcMode(bool on) { tell("SetCalcMode", {on}); }
    // An invalid answer converts to false, so it cannot be told from a mode that is off.
    bool getCalcMode() { return ask("GetCalcMode").toBool(); }
    void setLmtResponse(qint32 limit) { tell("SetLmtResponse", {limit}); }

    // The default offer
    void setDelayedUpdateDefaultOffer(bool delayed) { tell("SetDelayedUpdateDefaultOffer", {delayed}); }
    bool getDelayedUpdateDefaultOffer() { return ask("GetDelayedUpdateDefaultOffer").toBool(); }
    void updateDefaultOffer() { tell("UpdateDefaultOffer"); }
    QString getDefaultOfferAttribute(const QString &name) { return text("GetDefaultOfferAttribute", {name}); }
    // Returned as it came, so the caller can still tell an invalid answer from a text.
    QVariant getDefaultOfferRequestParam(const QString &key) {
        return ask("GetDefaultOfferRequestParam", {key});
    }
    QString getDefaultOfferText() { return text("GetDefaultOfferText"); }
    QString getDefaultOfferTextElement(const QString &name) {
        return text("GetDefaultOfferTextElement", {name});
    }
    QString getDefaultOfferTextMonthlyPaymentText() { return text("GetDefaultOfferTextMonthlyPaymentText"); }
    QString getDefaultOfferTextMonthlyPaymentValue() {
        return text("GetDefaultOfferTextMonthlyPaymentValue");
    }
    QString getDefaultOfferURL() { return text("GetDefaultOfferURL"); }
    QString getLegalSentence(bool noFormatting) { return text("GetLegalSentence", {noFormatting}); }

    // The offers of several versions at once
    QString addMultiDefaultOfferSet(const QVariantList &pairs) {
        return text("AddMultiDefaultOfferSet", pairs);
    }
    bool resetMultiDefaultOfferSet(const QString &id) {
        return ask("ResetMultiDefaultOfferSet", {id}).toBool();
    }
    void setMultiDefaultOfferUseBaseParams(bool use) { tell("SetMultiDefaultOfferUseBaseParams", {use}); }
    // Asks, where updateDefaultOffer() only tells, so the caller learns the outcome; an invalid
    // answer counts as false.
    bool updateMultiDefaultOffer() { return ask("UpdateMultiDefaultOffer").toBool(); }
    QString getMultiDefaultOfferRequestParam(const QString &id, const QString &key) {
        return text("GetMultiDefaultOfferRequestParam", {id, key});
    }
    QVariant getMultiDefaultOfferText(const QString &id) { return ask("GetMultiDefaultOfferText", {id}); }
    // Without an id: a JSON object that gives the element of each set.
    QString getMultiDefaultOfferTextElement(const QString &name, const QString &id) {
        // The id is sent even when it is empty, so the list keeps its length.
        return text("GetMultiDefaultOfferTextElement", {name, id});
    }
    QString getMultiDefaultOfferTextMonthlyPaymentText(const QString &id) {
        return text("GetMultiDefaultOfferTextMonthlyPaymentText", {id});
    }

    // The page
    void loadSimulator() { tell("LoadSimulator"); }
    void reloadSimulator() { tell("ReloadSimulator"); }

private:
    // For methods whose result nobody needs: it sends sync as false and drops what comes back.
    void tell(const char *method, const QVariantList &arguments = {});
    // Sends sync as true and hands the answer on unconverted, valid or not.
    QVariant ask(const char *method, const QVariantList &arguments = {});
    QString text(const char *method, const QVariantList &arguments = {});

    // Shared with other wrappers, and fixed for this wrapper's lifetime.
    const Ref<IKestraContext> m_context;
};

} // namespace b2c
