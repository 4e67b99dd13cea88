#pragma once

#include "business/Enumerations.h"
#include "platform/data/List.h"
#include "platform/data/Map.h"
#include "platform/data/Record.h"

// The records of the configurator server. Their fields stand in wire order.
namespace business {

// Tells the codec the server's names of all records and constants. Runs by itself at the program's start.
bool registerRecords();
inline const bool recordsRegistered = registerRecords();

struct DAbstractDTO : RecordOf<DAbstractDTO> {};

template <class Self, class Base = DAbstractDTO> using DRecord = RecordOf<Self, Base>;
template <class Self> using DRootRecord = RecordOf<Self>;

// A map on its own: the answer of the price operations, code → DVCDPrice.
struct DMap : DRecord<DMap> {
    FIELD(Map<>, map);
};

// A map whose keys are shown in the order of a list.
struct OrderedMap : DRecord<OrderedMap> {
    FIELD(List<>, keys);
    FIELD(Map<>, map);
};

// An OrderedMap whose keys and values are read as K and V. An absent one has no keys and no map.
template <class K, class V> class OrderedMapOf : public Ref<OrderedMap> {
public:
    OrderedMapOf() = default;
    OrderedMapOf(const Ref<OrderedMap> &map)
        : Ref(map) {}

    QList<Element<K>> keys() const { // those of the list, then what the map has besides
        QList<Element<K>> all;
        if (*this)
            for (const auto &key : List<K>(get()->keys)) all << key;
        for (const auto &key : map().keys())
            if (!all.contains(key)) all << key;
        return all;
    }
    Map<K, V> map() const { return *this ? Map<K, V>(get()->map) : Map<K, V>(); }
};

// The cause of a fault that the server's own rules raised.
struct DException : DRootRecord<DException> {
    FIELD(DExceptionType, type);
};

} // namespace business
