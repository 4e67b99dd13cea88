#include "mortise/core/utils/URLUtil.h"

namespace mortise {

QString URLUtil::getExtension(const QString &url) {
    QString path = url.toLower().section(u'?', 0, 0).replace(u'\\', u'/');
    if (path.endsWith(u'/')) path.chop(1);
    const QString name = path.section(u'/', -1);
    return name.contains(u'.') ? name.section(u'.', -1) : QString();
}

} // namespace mortise
