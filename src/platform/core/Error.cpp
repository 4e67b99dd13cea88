/*
 * Makes type names readable and turns whatever a handler threw into one line of text for a
 * replaceable sink.
 */
#include "platform/core/Error.h"

#include <cxxabi.h>
#include <memory>

#include <QDebug>

namespace platform {

namespace {
ErrorSink &sink() {
    static ErrorSink current = [](const QString &message) { qWarning().noquote() << message; };
    return current;
}
} // namespace

QString typeName(const char *mangled) {
    int status = 0;
    std::unique_ptr<char, void (*)(void *)> name(abi::__cxa_demangle(mangled, nullptr, nullptr, &status),
                                                 std::free);
    // A label that is no mangled name, such as "afterHandlers", fails to demangle and comes back
    // unchanged.
    return QString::fromUtf8(status == 0 ? name.get() : mangled);
}

NullAccess::NullAccess(const std::type_info &type)
    : Error(u"Access through an empty reference to %1"_s.arg(typeName(type))) {}

ErrorSink setErrorSink(ErrorSink next) { return std::exchange(sink(), std::move(next)); }

void reportCurrentException(const char *where) {
    QString text;
    try {
        // Throws the caught exception again to sort it by type, so this may only be called while a
        // catch block is handling one; otherwise the program terminates.
        throw;
    } catch (const std::exception &error) {
        text = QString::fromUtf8(error.what());
    } catch (...) {
        text = u"unknown error"_s;
    }
    sink()(u"Error in %1: %2"_s.arg(typeName(where), text));
}

} // namespace platform
