#pragma once

#include "platform/data/MapCollection.h"

namespace platform {

// A shared map whose keys and values are read as K and V: Map<QString, DPrice> gives Ref<DPrice>. Copies hold
// the same map. An absent map (the default) reads as an empty one; changing it is an error.
//     for (const auto &[code, state] : result->states) …
template <class K = Value, class V = Value> class Map : public Ref<MapCollection> {
public:
    using Key = Element<K>;
    using Item = Element<V>;

    Map() = default;
    Map(std::nullptr_t) {}
    Map(const Ref<MapCollection> &map)
        : Ref(map) {}

    // A new map.
    static Map of(std::initializer_list<std::pair<Key, Item>> entries = {}) {
        Map map = Ref<MapCollection>(make<MapCollection>());
        for (const auto &[key, value] : entries) map.put(key, value);
        return map;
    }

    int size() const { return int(entries().size()); }
    bool isEmpty() const { return entries().empty(); }
    bool contains(const Key &key) const { return *this && get()->find(key); }
    Item value(const Key &key) const { // unset when the key is absent
        const Value *found = *this ? get()->find(key) : nullptr;
        return found ? found->template to<V>() : Value().to<V>();
    }
    void put(const Key &key, const Item &value) const { (*this)->put(key, value); }
    bool remove(const Key &key) const { return (*this)->remove(key); }
    void clear() const { (*this)->clear(); }

    QList<Key> keys() const {
        QList<Key> all;
        for (const auto &entry : entries()) all << entry.first.template to<K>();
        return all;
    }
    QList<Item> values() const {
        QList<Item> all;
        for (const auto &entry : entries()) all << entry.second.template to<V>();
        return all;
    }

    class Iterator {
    public:
        explicit Iterator(const Map &map)
            : m_map(map) {}
        std::pair<Key, Item> operator*() const {
            const auto &[key, value] = m_map.entries()[m_index];
            return {key.template to<K>(), value.template to<V>()};
        }
        Iterator &operator++() {
            ++m_index;
            return *this;
        }
        bool operator!=(std::nullptr_t) const { return m_index < m_map.size(); }

    private:
        Map m_map;
        int m_index = 0;
    };
    Iterator begin() const { return Iterator(*this); }
    std::nullptr_t end() const { return nullptr; }

private:
    const std::vector<MapCollection::Entry> &entries() const {
        static const std::vector<MapCollection::Entry> none;
        return *this ? get()->entries() : none;
    }
};

} // namespace platform
