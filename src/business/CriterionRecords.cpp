#include "business/CriterionRecords.h"

#include "mortise/core/utils/StringUtil.h"

namespace business {

void DCriterion::fields(Fields &all) {
    RecordOf::fields(all);
    for (QString *text : {&name, &nameBis}) *text = StringUtil::plainText(*text);
}

// Alike, as an option is known to be in a pack by its name.
void DPack::fields(Fields &all) {
    RecordOf::fields(all);
    for (int i = 0; i < options.size(); ++i)
        if (const QString name = StringUtil::plainText(options.at(i)); name != options.at(i))
            options.set(i, name);
}

} // namespace business
