#pragma once

#include <functional>
#include <stdexcept>
#include <typeinfo>

#include <QString>

namespace platform {

// What the system raises. An error ends the handler it is raised in, no more.
class Error : public std::runtime_error {
public:
    explicit Error(const QString &message)
        : std::runtime_error(message.toStdString()) {}
    QString message() const { return QString::fromUtf8(what()); }
};

QString typeName(const char *mangled); // as it stands in the code
inline QString typeName(const std::type_info &type) { return typeName(type.name()); }

class NullAccess : public Error {
public:
    explicit NullAccess(const std::type_info &type);
};

// Receives the text of every error that ended a handler. The default writes it to the log.
using ErrorSink = std::function<void(const QString &message)>;
ErrorSink setErrorSink(ErrorSink sink); // returns the previous one

// The one boundary: runs the function; an error ends it, is reported, and goes no further.
void reportCurrentException(const char *where);
template <class F> void guarded(const char *where, F &&function) noexcept {
    try {
        function();
    } catch (...) {
        reportCurrentException(where);
    }
}

} // namespace platform
