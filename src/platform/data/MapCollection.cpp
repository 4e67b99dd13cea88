#include "platform/data/MapCollection.h"

namespace platform {

const Value *MapCollection::find(const Value &key) const {
    const auto place = m_places.constFind(key);
    return place == m_places.cend() ? nullptr : &m_entries[*place].second;
}

void MapCollection::put(const Value &key, const Value &value) {
    if (!(key == key)) return; // NaN: nobody would find it again, and each takes longer than the one before
    const auto place = m_places.constFind(key);
    if (place != m_places.cend()) {
        m_entries[*place].second = value;
        return;
    }
    m_places.insert(key, int(m_entries.size()));
    m_entries.emplace_back(key, value);
}

bool MapCollection::remove(const Value &key) {
    const auto place = m_places.constFind(key);
    if (place == m_places.cend()) return false;
    const int index = *place;
    m_places.erase(place);
    const Entry last = m_entries[index]; // its end may call back into this map
    m_entries.erase(m_entries.begin() + index);
    for (int &other : m_places)
        if (other > index) --other;
    return true;
}

void MapCollection::clear() {
    m_places.clear();
    std::vector<Entry> last;
    last.swap(m_entries);
}

} // namespace platform
