/*
 * Tests the list and map types, which are handles: copies and views work on the same items. A
 * fixture gives each list test four fresh items, chosen so that sorting meets a tie and a price
 * that isn't a number. Sorts and filters take hold at refresh(), after which additions respect
 * them at once. The remaining tests cover typed reading, changes during a walk, absent lists and
 * the order of map keys.
 */
#include <gtest/gtest.h>

#include "platform/data/List.h"
#include "platform/data/Map.h"

using namespace platform;

namespace {

struct Item : public virtual Object {
    Item(const QString &name, double price)
        : name(name)
        , price(price) {}
    QString name;
    double price;
};
struct Special : Item {
    using Item::Item;
};

// The items have names of one letter, so the result shows the order at a glance.
QString names(const List<Item> &list) {
    QString text;
    for (const Ref<Item> &item : list) text += item->name;
    return text;
}

// Items a and d share a price, so the second sort key has to decide between them; b has no price
// and is the single Special.
struct ListTest : testing::Test {
    Ref<Item> a = make<Item>("a", 3), b = make<Special>("b", NaN), c = make<Item>("c", 1),
              d = make<Item>("d", 3);
    List<Item> list = List<Item>::of({a, b, c, d});
};

} // namespace

TEST_F(ListTest, ASortWaitsForRefreshAndItsOrderStaysWhenItIsLifted) {
    list.setSort(Sort().by(&Item::price, Descending).by(&Item::name, Descending));
    EXPECT_EQ(names(list), "abcd");
    list.refresh();
    EXPECT_EQ(names(list), "bdac"); // no number stands last, so here first
    // A changed price moves nothing until the next refresh.
    c->price = 9;
    EXPECT_EQ(names(list), "bdac");

    const SortOrder saved = list.sort();
    list.setSort(nullptr);
    list.add(make<Item>("e", 4));
    EXPECT_EQ(names(list), "bdace");
    list.refresh();
    EXPECT_EQ(names(list), "abcde"); // the order of arrival
    list.setSort(saved);
    list.refresh();
    EXPECT_EQ(names(list), "bceda");
    list.add(make<Item>("f", 5));
    EXPECT_EQ(names(list), "bcfeda"); // an attached sort finds the place
}

TEST_F(ListTest, AFilterHidesItemsAndViewsShareThem) {
    List<Item> view = list.newView();
    // A comparison with NaN is false, so b is hidden along with the expensive items.
    view.setFilterBy([](const Item &item) { return item.price < 4; });
    view.refresh();
    EXPECT_EQ(names(view), "acd");
    EXPECT_EQ(names(list), "abcd");

    // Position 1 counts in the view, where it is c and not b. The item leaves the underlying list
    // too.
    view.removeAt(1);
    list.add(make<Item>("e", 2));
    list.insert(0, make<Item>("f", 8));
    EXPECT_EQ(names(list), "fabde");
    EXPECT_EQ(names(view), "ade");
    EXPECT_EQ(view.indexOf(b), -1);
    view.set(0, make<Item>("g", 0));
    EXPECT_EQ(names(list), "fgbde");
    // Clears the hidden items f and b as well, not just those that the view shows.
    view.clear();
    EXPECT_TRUE(list.isEmpty());
}

TEST_F(ListTest, IsReadAsTheTypeOneAsksFor) {
    const List<Special> specials = list; // the same list
    QString seen;
    for (const Ref<Special> &item : specials) seen += item->name;
    EXPECT_EQ(seen, "b");
    // The size still counts all the items, though the loop passed over those of another type and
    // at() gives an empty reference for them.
    EXPECT_EQ(specials.size(), 4);
    EXPECT_TRUE(specials == list);
    EXPECT_FALSE(specials.at(0));
    EXPECT_FALSE(list.at(4));
    EXPECT_FALSE(list.at(-1));
}

TEST_F(ListTest, CanChangeWhileItIsWalked) {
    QString seen;
    for (const Ref<Item> &item : list) {
        seen += item->name;
        // The walk ends after the current item instead of going on through items that are no
        // longer there.
        if (item == b) list.clear();
    }
    EXPECT_EQ(seen, "ab");
}

TEST(List, AbsentReadsAsEmptyButCannotChange) {
    // An absent list is not the same as an empty one: it is false when tested, while List::of() is
    // true.
    const List<QString> absent;
    EXPECT_FALSE(absent);
    EXPECT_TRUE(List<QString>::of());
    EXPECT_TRUE(absent.isEmpty());
    EXPECT_FALSE(absent.contains("a"));
    for (const QString &text : absent) FAIL() << text.toStdString();
    EXPECT_THROW(absent.add("a"), NullAccess);

    // The const belongs to the handle, not to the content, so items can still be removed.
    const List<QString> codes = List<QString>::of({"a", "b", "a"});
    EXPECT_TRUE(codes.remove("a")); // the first
    EXPECT_EQ(toText(codes), "[\"b\", \"a\"]");
}

TEST(Map, KeepsTheOrderOfArrivalAndThePlaceOfAKey) {
    const auto key = make<Item>("k", 0), twin = make<Item>("k", 0);
    const Map<Value, int> map = Map<Value, int>::of({{"b", 1}, {"a", 2}, {key, 3}, {"c", 4}});
    // A key that is already there keeps its place and takes the new value, so 5 stands first.
    map.put("b", 5);
    EXPECT_EQ(map.values(), QList<int>({5, 2, 3, 4}));
    EXPECT_EQ(map.value(key), 3); // by identity
    EXPECT_FALSE(map.contains(twin));

    EXPECT_TRUE(map.remove("a"));
    EXPECT_FALSE(map.remove("a"));
    map.put("c", 6);
    // After its removal "a" counts as new and goes to the end, whereas "c" above was changed in
    // place.
    map.put("a", 7);
    EXPECT_EQ(map.values(), QList<int>({5, 3, 6, 7}));
    // A key that isn't found gives the type's empty value, even on an absent map.
    EXPECT_EQ((Map<QString, int>().value("a")), 0);
}
