#pragma once

#include "platform/device/Files.h"

namespace b2c {

// The file in which the rating's counters outlive the process.
struct RatingDatasService {
    static inline const QString FILE_NAME = u"user-rating.txt"_s;

    static QString getDatasStringRating() { // null at the first start
        return Files::exists(Files::Folder::Storage, FILE_NAME)
                   ? Files::readText(Files::Folder::Storage, FILE_NAME)
                   : QString();
    }
    static void save(const QString &line) { Files::write(Files::Folder::Storage, FILE_NAME, line.toUtf8()); }
};

} // namespace b2c
