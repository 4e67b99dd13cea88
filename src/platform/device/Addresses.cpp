/*
 * Passes an address to the system when its scheme is on a fixed list, and reports failure through
 * a callback. openAddress() parses and filters, mail addresses lose their attachment fields, and
 * open() then picks Qt or, on X11 with xdg-open installed, a helper process. With the helper the
 * result comes in two steps: first whether it started, later, by its exit code, whether the
 * address was opened. So a caller may get true and still hear the callback afterwards.
 */
#include "platform/device/Addresses.h"

#include <QDesktopServices>
#include <QGuiApplication>
#include <QProcess>
#include <QStandardPaths>

#include "platform/core/Clock.h"

namespace platform {

bool isWebAddress(const QUrl &address) {
    return address.isValid() && !address.host().isEmpty() &&
           (address.scheme() == u"http" || address.scheme() == u"https");
}

static bool open(const QUrl &address, const Callback<> &failed) {
    // Elsewhere Qt sees to it that the program comes to the front.
    const QString helper =
        QGuiApplication::platformName() == u"xcb" ? QStandardPaths::findExecutable(u"xdg-open"_s) : QString();
    return helper.isEmpty() ? QDesktopServices::openUrl(address) : openByHelper(helper, address, failed);
}

// A page may name a file of this machine, which some mail programs then attach unasked.
static QUrl withoutAttachments(QUrl address) {
    if (address.scheme() != u"mailto" || !address.hasQuery()) return address;
    QStringList fields = address.query(QUrl::FullyEncoded).split(u'&');
    // The name is decoded before the test, so that %61ttach is caught as well as attach. From
    // subject=x&Attach=/f only subject=x is left.
    fields.removeIf([](const QString &field) {
        const QString name = QUrl::fromPercentEncoding(field.section(u'=', 0, 0).toUtf8());
        return name.contains(u"attach"_s, Qt::CaseInsensitive);
    });
    // A null string takes away the question mark too, where an empty one would leave it.
    address.setQuery(fields.isEmpty() ? QString() : fields.join(u'&'));
    return address;
}

bool openAddress(const QString &address, const Callback<> &failed) {
    static const QStringList schemes{
        u"http"_s, u"https"_s, u"mailto"_s, u"tel"_s, u"itms-apps"_s, u"market"_s, u"ms-windows-store"_s,
    };
    const QUrl url(address, QUrl::StrictMode);
    const bool isOpened =
        url.isValid() && schemes.contains(url.scheme()) && open(withoutAttachments(url), failed);
    if (!isOpened) failed();
    return isOpened;
}

bool openByHelper(const QString &helper, const QUrl &address, const Callback<> &failed) {
    constexpr double PATIENCE = 5000; // milliseconds
    auto *process = new QProcess;     // which would end the program with itself
    process->setStandardOutputFile(QProcess::nullDevice());
    process->setStandardErrorFile(QProcess::nullDevice());
    process->setStandardInputFile(QProcess::nullDevice());
    // The time counts from before the start. Exit code 3 after 200 ms calls failed(); the same
    // code after 6000 ms is taken for the end of the opened program and is ignored.
    QObject::connect(process, &QProcess::finished, [=, start = Clock::now()](int code) {
        process->deleteLater();
        if (code && Clock::now() - start < PATIENCE) failed();
    });
    process->start(helper, {QString::fromLatin1(address.toEncoded())});
    const bool isStarted = process->waitForStarted();
    if (!isStarted) process->deleteLater(); // which will never finish
    return isStarted;
}

} // namespace platform
