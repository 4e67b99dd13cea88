#pragma once

#include "platform/data/Record.h"

namespace mortise {

class PrintUtil {
public:
    // One line for the log, with every field in its order: "Example[ a=1, b=x ]".
    static QString printVO(const Ref<Record> &record);
};

using PrintObject = PrintUtil;

} // namespace mortise
