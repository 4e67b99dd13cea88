/*
 * Passes calls on to the context and turns its statuses into events. The simulator's named methods
 * share one path: tell() and ask() go through callGenericMethod(), the first without returning a
 * result, the second with it, and text() turns an answer of ask() into a string.
 */
#include "configurator/b2c/simulator/KestraFinancialExtension.h"

#include <QJsonDocument>

namespace b2c {

// A code of {"result":"x"} gives the message x, while data keeps the whole code as it came.
KestraFinancialExtension_Event::KestraFinancialExtension_Event(const QString &code, const QString &level)
    : Event(STATUS)
    , message(QJsonDocument::fromJson(code.toUtf8())[u"result"].toString())
    , data(code)
    , simulatorEventType(level) {}

void KestraFinancialExtension::created() {
    if (m_context->statusHandler) return;
    m_context->statusHandler = Handler{this, [this](const QString &code, const QString &level) {
                                           dispatch<KestraFinancialExtension_Event>(code, level);
                                       }};
}

QVariant KestraFinancialExtension::callGenericMethod(const QString &method, bool sync,
                                                     const QVariantList &arguments) {
    // Name and flag lead the list: SetParam with a and b is sent as SetParam, false, a, b.
    return m_context->call(IKestraContext::GENERIC_FUNCTION, QVariantList{method, sync} + arguments);
}

QVariant KestraFinancialExtension::callViewMethod(const QString &method, const QVariantList &arguments) {
    return m_context->call(IKestraContext::VIEW_FUNCTION, QVariantList{method} + arguments);
}

void KestraFinancialExtension::setTranslationForSendingPDFDocument(const QString &key, const QString &value) {
    m_context->call(IKestraContext::TRANSLATION_FUNCTION, QString(key + IKestraContext::SEPARATOR + value));
}

void KestraFinancialExtension::setColorOfPDFButtons(const QString &color) {
    m_context->call(IKestraContext::COLOR_FUNCTION, color);
}

void KestraFinancialExtension::tell(const char *method, const QVariantList &arguments) {
    callGenericMethod(QString::fromLatin1(method), false, arguments);
}

QVariant KestraFinancialExtension::ask(const char *method, const QVariantList &arguments) {
    return callGenericMethod(QString::fromLatin1(method), true, arguments);
}

QString KestraFinancialExtension::text(const char *method, const QVariantList &arguments) {
    const QVariant result = ask(method, arguments);
    // An invalid answer becomes the word null, so an isEmpty() test does not detect it.
    return result.isValid() ? result.toString() : u"null"_s;
}

} // namespace b2c
