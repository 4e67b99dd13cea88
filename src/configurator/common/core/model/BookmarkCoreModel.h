#pragma once

#include "business/Records.h"

namespace common {

// The camera views under which the rendering server draws each kind of picture.
class BookmarkCoreModel {
public:
    struct Kind {
        QString bookMarkSet;
        List<QString> bookMarks;
        QString byIndex(int index = 0) const { return bookMarks.at(index); }
    };

    static BookmarkCoreModel &getInstance() {
        static BookmarkCoreModel instance;
        return instance;
    }

    Kind colors{u"Ext_Color"_s, {}};
    Kind rims{u"Ext_Wheel"_s, {}};
    Kind saddleries{u"Int_Upholstery_1"_s, {}};
    Kind equipmentLevels{u"Ext_24"_s, {}}; // the car from outside
    Kind interior{u"Int_Upholstery_1"_s, {}};
    const QString defaultInteriorBookMark = u"1"_s; // of every interior picture

private:
    BookmarkCoreModel() = default;
};

} // namespace common
