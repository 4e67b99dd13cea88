/*
 * Takes extensions from addresses, names the application's folder as a URL, and makes the random
 * query that defeats caches.
 */
#include "mortise/core/utils/URLUtil.h"

#include <QRandomGenerator>

#include "platform/device/Files.h"

namespace mortise {

QString URLUtil::getExtension(const QString &url) {
    QString path = url.toLower().section(u'?', 0, 0).replace(u'\\', u'/');
    // A closing slash is dropped first, or the name after the last slash would be empty.
    if (path.endsWith(u'/')) path.chop(1);
    const QString name = path.section(u'/', -1);
    return name.contains(u'.') ? name.section(u'.', -1) : QString();
}

QString URLUtil::getLoadedFilePath() {
    return QUrl::fromLocalFile(Files::folder(Files::Folder::Application) + u'/').toString();
}

QString URLUtil::noCache(bool local) {
    return local ? QString() : u"?nocache=%1&"_s.arg(toText(QRandomGenerator::global()->generateDouble()));
}

} // namespace mortise
