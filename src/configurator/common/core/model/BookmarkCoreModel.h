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

    Kind colors{QStringLiteral("Ext_Color"), {}};
    Kind rims{QStringLiteral("Ext_Wheel"), {}};
    Kind saddleries{QStringLiteral("Int_Upholstery_1"), {}};
    Kind equipmentLevels{QStringLiteral("Ext_24"), {}}; // the car from outside
    Kind interior{QStringLiteral("Int_Upholstery_1"), {}};
    const QString defaultInteriorBookMark = QStringLiteral("1"); // of every interior picture

private:
    BookmarkCoreModel() = default;
};

} // namespace common
