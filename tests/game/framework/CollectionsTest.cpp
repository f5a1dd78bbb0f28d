/*
 * Pins down how the framework's containers, and the free functions for standard ones, behave at
 * their edges: empty, missing key, duplicate, index out of range. Some of these cases throw and
 * others answer with a default value, and callers have to know which. A test takes one container
 * through a chain of calls, so a later expectation rests on what the earlier calls left in it.
 */
#include "game/framework/CollectionHelper.h"
#include "game/framework/GameFrameworkMultiDictionary.h"
#include "game/framework/MultiKeyDictionary.h"
#include "game/framework/OrderDictionary.h"

#include <gtest/gtest.h>
#include <map>

TEST(OrderDictionary, remembers_the_order_of_its_keys)
{
    OrderDictionary<int, std::string> rack;
    EXPECT_EQ(rack.GetLastKey(), 0);
    EXPECT_EQ(rack.GetLastValue(), "");
    rack.Add(7, "tulip");
    rack.Add(3, "rose");
    rack.Add(5, "fern");
    try {
        rack.Add(3, "again");
        ADD_FAILURE() << "a key came twice";
    } catch (const std::invalid_argument& error) {
        EXPECT_STREQ(error.what(), "OrderDictionary Contain Key:3");
    }
    // The second removal finds no key 5 and has to pass quietly. With 5 gone, 3 is the last key
    // again.
    rack.Remove(5);
    rack.Remove(5);
    EXPECT_EQ(rack.GetLastValue(), "rose");
    std::string all;
    for (const auto& [key, value] : rack)
        all += std::to_string(key) + value;
    EXPECT_EQ(all, "7tulip3rose");
}

TEST(GameFrameworkLinkedList, uses_nodes_again)
{
    GameFrameworkLinkedList<std::string> list;
    const auto rose = list.AddLast("rose");
    list.AddAfter(rose, "fern");
    list.AddFirst("tulip");
    list.AddLast("rose");
    EXPECT_TRUE(list.Remove("rose"));
    EXPECT_FALSE(list.Remove("oak"));
    // The removal above took out the first of the two roses and kept its node. The new entry gets
    // that very node, so the old iterator compares equal to the new one.
    EXPECT_EQ(list.AddBefore(list.FindLast("rose"), "moss"), rose);
    EXPECT_EQ(std::vector(list.begin(), list.end()), (std::vector<std::string>{"tulip", "fern", "moss", "rose"}));
    EXPECT_EQ(list.CachedNodeCount(), 0);
    list.Clear();
    EXPECT_EQ(list.CachedNodeCount(), 4);
    EXPECT_THROW(list.RemoveFirst(), std::logic_error);
}

TEST(GameFrameworkMultiDictionary, keeps_the_values_of_a_key_together)
{
    GameFrameworkMultiDictionary<char, int> map;
    // The last 'a' comes after 'b', so its value 4 has to be put into the range of 'a' and not
    // behind everything else.
    for (auto [key, value] : {std::pair('a', 1), std::pair('a', 2), std::pair('b', 3), std::pair('a', 4)})
        map.Add(key, value);
    auto valuesOf = [&](char key) {
        const auto range = map[key];
        return std::vector(range.First(), range.Terminal());
    };
    EXPECT_EQ(valuesOf('a'), (std::vector{1, 2, 4}));
    // First the front value goes, then the back one. Both are ends of the range, so its bounds
    // have to move with them.
    EXPECT_TRUE(map.Remove('a', 1));
    EXPECT_TRUE(map.Remove('a', 4));
    EXPECT_FALSE(map.Remove('a', 3)) << "that is another key's";
    EXPECT_EQ(valuesOf('a'), std::vector{2});
    EXPECT_TRUE(map.Remove('a', 2));
    EXPECT_FALSE(map.Contains('a'));
    // A missing key gives a range that can be counted but not iterated.
    EXPECT_EQ(map['a'].Count(), 0);
    EXPECT_THROW(map['a'].begin(), std::invalid_argument);
    EXPECT_EQ(valuesOf('b'), std::vector{3});
    EXPECT_TRUE(map.RemoveAll('b'));
    EXPECT_FALSE(map.RemoveAll('b'));
}

TEST(MultiKeyDictionary, needs_a_map_for_the_first_key)
{
    MultiKeyDictionary<int, std::string, int> map;
    int value = 7;
    EXPECT_FALSE(map.IsContain(1, "a", value));
    EXPECT_EQ(value, 0);
    EXPECT_THROW(map.Add(1, "a", 2), std::out_of_range);
    // Add does not make the inner map of a first key by itself. Indexing makes it, after which the
    // same call succeeds.
    map[1];
    map.Add(1, "a", 2);
    EXPECT_THROW(map.Add(1, "a", 3), std::invalid_argument);
    EXPECT_EQ(map.Get(1, "a") + map.Get(1, "b"), 2);
}

TEST(CollectionHelper, changes_lists)
{
    using namespace CollectionHelper;
    using List = std::vector<int>;
    auto isFive = [](int n) { return n == 5; };
    List list;
    // The predicate picks the entry to replace. With no match 5 is appended, then 6 takes the
    // place of that 5.
    EXPECT_EQ(Merge(list, 5, isFive), List({5}));
    EXPECT_EQ(Merge(list, 6, isFive), List({6}));
    // The 6 already stands at index 0. It is replaced there by the fourth argument, 0, and the
    // list is padded with zeros until 6 can stand at index 3.
    Set(list, 3, 6, 0, true);
    EXPECT_EQ(list, List({0, 0, 0, 6}));
    // The index -1 places nothing, but the 6 at index 3 is still replaced, this time by 1.
    Set(list, -1, 6, 1, true);
    EXPECT_EQ(list, List({0, 0, 0, 1}));
    Renew(list, 1);
    Renew(list, 2);
    EXPECT_EQ(list, List({0, 0, 0, 1, 2}));
    EXPECT_EQ(TryGetRange(list, 3, 5), List({1, 2}));
    EXPECT_EQ(TryGetRange(list, 9, 5), List());
    EXPECT_THROW(TryGetRange(list, -1, 5), std::out_of_range);
    EXPECT_EQ(Get(list, 4), 2);
    EXPECT_EQ(Get(list, -1), 0);
    EXPECT_EQ(Filter(list), List({1, 2}));
    EXPECT_EQ(Load(list), List({1, 2}));
    EXPECT_EQ(list, List());
    EXPECT_EQ(Initialize(list, 2), List({0, 0}));

    std::deque<int> queue{1, 2, 3};
    // The limit is 3, so the oldest entry has to leave when 4 comes in.
    Enqueue(queue, 4, 3);
    EXPECT_EQ(queue, std::deque<int>({2, 3, 4}));
}

TEST(CollectionHelper, changes_maps)
{
    using namespace CollectionHelper;
    std::map<std::string, std::vector<int>> lists;
    // With true a duplicate is turned away, with false it is added, so three calls leave two
    // entries.
    Add(lists, "a", 1, true);
    Add(lists, "a", 1, true);
    Add(lists, "a", 1, false);
    EXPECT_EQ(lists["a"].size(), 2u);
    // Both entries match and go, and the key goes with its emptied list.
    Remove(lists, "a", [](int n) { return n == 1; });
    EXPECT_TRUE(lists.empty());

    std::map<std::string, Value> loose{{"text", "12"}, {"half", 2.5}, {"yes", "True"}};
    EXPECT_EQ(GetInt(loose, "text"), 12);
    EXPECT_EQ(GetInt(loose, "half"), 2);
    EXPECT_TRUE(GetBool(loose, "yes"));
    EXPECT_FALSE(GetBool(loose, "absent"));
    EXPECT_THROW(GetInt(loose, "yes"), std::invalid_argument);
    Increase(loose, "text", 3);
    EXPECT_EQ(GetDouble(loose, "text"), 15);

    std::map<std::string, int> counts{{"a", 1}};
    Increase(counts, "b", 2);
    EXPECT_EQ(Get(counts, "b", 0), 2);
    // This lookup must not insert c, otherwise the first Combine below would meet a duplicate and
    // throw.
    EXPECT_EQ(Get(counts, "c", 9), 9);
    Combine(counts, {{"c", 3}});
    EXPECT_EQ(counts.size(), 3u);
    EXPECT_THROW(Combine(counts, {{"c", 3}}), std::invalid_argument);
}
