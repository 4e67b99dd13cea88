#pragma once

#include "platform/data/ListCollection.h"

namespace platform {

// A shared list whose elements are read as T: List<DOption> gives Ref<DOption>, List<QString> texts. Copies
// hold the same list, also under another T. An absent list (the default) reads as an empty one; changing it
// is an error. It may be changed while it is walked.
template <class T = Value> class List : public Ref<ListCollection> {
public:
    using Item = Element<T>;

    List() = default;
    List(std::nullptr_t) {}
    List(const Ref<ListCollection> &list)
        : Ref(list) {}

    // A new list.
    static List of(std::initializer_list<Item> items = {}) {
        return Ref<ListCollection>(make<ListCollection>(std::vector<Value>(items.begin(), items.end())));
    }
    // A new list with the items that this one shows.
    List copy() const { return Ref<ListCollection>(make<ListCollection>(seen())); }

    int size() const { return int(seen().size()); }
    bool isEmpty() const { return seen().empty(); }
    Item at(int index) const {
        return index >= 0 && index < size() ? seen()[index].template to<T>() : Item();
    }
    Item first() const { return at(0); }
    Item last() const { return at(size() - 1); }
    int indexOf(const Item &item) const { return *this ? (*this)->indexOf(item) : -1; }
    bool contains(const Item &item) const { return indexOf(item) >= 0; }

    void add(const Item &item) const { (*this)->insert(size(), item); }
    void addAll(const List &other) const {
        for (const Value &item : std::vector<Value>(other.seen())) (*this)->insert(size(), item);
    }
    void insert(int index, const Item &item) const { (*this)->insert(index, item); }
    void set(int index, const Item &item) const { (*this)->set(index, item); }
    void removeAt(int index) const { (*this)->removeAt(index); }
    bool remove(const Item &item) const { // the first one
        const int index = indexOf(item);
        if (index >= 0) removeAt(index);
        return index >= 0;
    }
    void clear() const { (*this)->clear(); }

    // These wait for refresh(). Given back what sort() and filter() gave, they restore it.
    SortOrder sort() const { return *this ? (*this)->sort() : nullptr; }
    void setSort(const Sort &sort) const { (*this)->setSort(std::make_shared<Sort>(sort)); }
    void setSort(const SortOrder &sort) const { (*this)->setSort(sort); }
    ListFilter filter() const { return *this ? (*this)->filter() : nullptr; }
    void setFilter(const ListFilter &filter) const { (*this)->setFilter(filter); }
    template <class F> void setFilterBy(F accepts) const { // bool(const T &)
        setFilter(
            [accepts](const Value &item) { return item.is<T>() && accepts(detail::given<T>(item.to<T>())); });
    }
    void refresh() const { (*this)->refresh(); }
    List newView() const { return *this ? (*this)->newView() : nullptr; }

    // Walks the elements that are a T and passes over others.
    class Iterator {
    public:
        explicit Iterator(const List &list)
            : m_list(list) {
            settle();
        }
        Item operator*() const { return m_list.at(m_index); }
        Iterator &operator++() {
            ++m_index;
            settle();
            return *this;
        }
        bool operator!=(std::nullptr_t) const { return m_index < m_list.size(); }

    private:
        void settle() {
            while (m_index < m_list.size() && !m_list.seen()[m_index].template is<T>()) ++m_index;
        }
        List m_list;
        int m_index = 0;
    };
    Iterator begin() const { return Iterator(*this); }
    std::nullptr_t end() const { return nullptr; }

private:
    const std::vector<Value> &seen() const {
        static const std::vector<Value> none;
        return *this ? get()->items() : none;
    }
};

} // namespace platform
