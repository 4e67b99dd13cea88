#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "platform/core/Handler.h"
#include "platform/data/Value.h"

namespace platform {

enum Direction { Ascending, Descending };

// An order for lists: keys, of which the later only decide ties. It can be kept, lifted and put back.
//     Sort().by(&DOption::popularity, Descending).by(&compareStates)
class Sort {
public:
    using Compare = std::function<int(const Value &, const Value &)>; // below, at or above 0

    // A number or text field of the elements. NaN comes last.
    template <class Field, class T> Sort &by(Field T::*field, Direction direction = Ascending) {
        return by([field](const T &a, const T &b) { return compare(a.*field, b.*field); }, direction);
    }
    // A function int(const T &, const T &). Elements that are no T come last.
    template <class F> Sort &by(F function, Direction direction = Ascending);

    int operator()(const Value &a, const Value &b) const;

private:
    static int compare(double a, double b);
    static int compare(const QString &a, const QString &b) { return a.compare(b); }

    std::vector<std::pair<Compare, Direction>> m_keys;
};

using SortOrder = std::shared_ptr<const Sort>;
using ListFilter = std::function<bool(const Value &)>;

// A list that is shared by reference. Below lie its items in their order of arrival; what one sees is a view
// with a sort and a filter of its own, which take effect at the next refresh(). Until then, and while items
// change in place, the present order stays. Use it through List<T>.
class ListCollection : public virtual Object {
public:
    ListCollection()
        : m_store(std::make_shared<Store>()) {}
    explicit ListCollection(std::vector<Value> items)
        : ListCollection() {
        m_store->items = std::move(items);
    }

    const std::vector<Value> &items() const; // as seen
    const std::vector<Value> &source() const { return m_store->items; }
    int indexOf(const Value &item) const; // -1 when it is not seen

    void insert(int index, const Value &item); // a sort finds the place itself
    void set(int index, const Value &item);
    void removeAt(int index);
    void clear(); // all items, hidden ones too

    const SortOrder &sort() const { return m_sort; }
    void setSort(SortOrder sort) { m_sort = std::move(sort); }
    const ListFilter &filter() const { return m_filter; }
    void setFilter(ListFilter filter) { m_filter = std::move(filter); }
    void refresh();

    Ref<ListCollection> newView() const; // over the same items, without sort or filter

private:
    struct Store {
        std::vector<Value> items;
        int changes = 0;
    };

    std::vector<Value> look() const;
    size_t placeInStore(int index) const;

    std::shared_ptr<Store> m_store;
    SortOrder m_sort, m_appliedSort;
    ListFilter m_filter, m_appliedFilter;
    mutable std::optional<std::vector<Value>> m_seen; // set while a sort or filter applies
    mutable int m_seenChanges = 0;
};

namespace detail {
template <class F> struct FunctionParam {
    using type = std::decay_t<std::tuple_element_t<0, typename CallableParams<F>::Params>>;
};
template <class R, class A, class... P> struct FunctionParam<R (*)(A, P...)> {
    using type = std::decay_t<A>;
};

template <class T> decltype(auto) given(const Element<T> &element) {
    if constexpr (std::is_base_of_v<Object, T>)
        return *element;
    else
        return (element);
}
} // namespace detail

template <class F> Sort &Sort::by(F function, Direction direction) {
    using T = typename detail::FunctionParam<F>::type;
    m_keys.emplace_back(
        [function](const Value &a, const Value &b) {
            const bool hasA = a.is<T>(), hasB = b.is<T>();
            if (!hasA || !hasB) return int(hasB) - int(hasA);
            const Element<T> left = a.to<T>(), right = b.to<T>();
            return int(function(detail::given<T>(left), detail::given<T>(right)));
        },
        direction);
    return *this;
}

} // namespace platform
