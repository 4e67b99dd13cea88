#pragma once

#include <vector>

#include <QHash>

#include "platform/data/Value.h"

namespace platform {

// A map that is shared by reference and keeps the order in which its keys arrived; putting an existing key
// keeps its place. Keys are texts, enumeration constants or, by identity, objects. Use it through Map<K, V>.
class MapCollection : public virtual Object {
public:
    using Entry = std::pair<Value, Value>;

    const std::vector<Entry> &entries() const { return m_entries; }
    const Value *find(const Value &key) const; // null when the key is absent
    void put(const Value &key, const Value &value);
    bool remove(const Value &key);
    void clear();

private:
    std::vector<Entry> m_entries;
    QHash<Value, int> m_places;
};

} // namespace platform
