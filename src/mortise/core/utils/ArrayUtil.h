#pragma once

#include <QList>
#include <QRandomGenerator>

#include "platform/data/Value.h"

namespace mortise {

// Operations on lists. They give new lists, but removeValue().
class ArrayUtil {
public:
    template <class T> static QList<T> clone(const QList<T> &list) { return list; }

    template <class T> static QList<T> shuffle(QList<T> list) {
        std::shuffle(list.begin(), list.end(), *QRandomGenerator::global());
        return list;
    }
    template <class T> static bool containsValue(const QList<T> &list, const T &value) {
        return list.contains(value);
    }
    template <class T> static void removeValue(QList<T> &list, const T &value) { list.removeAll(value); }
    template <class T> static bool isEqual(const QList<T> &a, const QList<T> &b) { return a == b; }

    // The first of each.
    template <class T> static QList<T> createUniqueCopy(const QList<T> &list) {
        return deleteDuplicatesByCompareFunction(list, [](const T &a, const T &b) { return a == b ? 0 : 1; });
    }
    // Elements are duplicates of those before them for which the function gives 0.
    template <class T, class Compare>
    static QList<T> deleteDuplicatesByCompareFunction(const QList<T> &list, Compare compare) {
        QList<T> unique;
        for (const T &element : list)
            if (std::none_of(unique.begin(), unique.end(),
                             [&](const T &earlier) { return compare(earlier, element) == 0; }))
                unique << element;
        return unique;
    }
    // One element for each value of a property, in descending order of the values as text; elements without
    // the property drop out, but the last. A list of one gives an empty one.
    template <class T, class Property>
    static QList<T> deleteDuplicatesByProperty(const QList<T> &list, Property property) {
        if (list.size() < 2) return {};
        QList<T> sorted = list;
        const auto text = [&](const T &element) { return toText(Value(property(element))); };
        std::stable_sort(sorted.begin(), sorted.end(),
                         [&](const T &a, const T &b) { return text(a) > text(b); });
        QList<T> unique;
        for (qsizetype i = 0; i + 1 < sorted.size(); ++i)
            if (Value(property(sorted[i])) && Value(property(sorted[i + 1])) &&
                text(sorted[i]) != text(sorted[i + 1]))
                unique << sorted[i];
        return unique << sorted.last();
    }

    template <class T> static bool isNotEmpty(const QList<T> &list) { return !list.isEmpty(); }
    template <class T> static bool isEmpty(const QList<T> &list) { return list.isEmpty(); }
};

} // namespace mortise
