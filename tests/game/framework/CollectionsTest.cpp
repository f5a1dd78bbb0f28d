#include "game/framework/CollectionHelper.h"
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
    rack.Remove(5);
    rack.Remove(5);
    EXPECT_EQ(rack.GetLastValue(), "rose");
    std::string all;
    for (const auto& [key, value] : rack)
        all += std::to_string(key) + value;
    EXPECT_EQ(all, "7tulip3rose");
}

TEST(CollectionHelper, changes_lists)
{
    using namespace CollectionHelper;
    using List = std::vector<int>;
    auto isFive = [](int n) { return n == 5; };
    List list;
    EXPECT_EQ(Merge(list, 5, isFive), List({5}));
    EXPECT_EQ(Merge(list, 6, isFive), List({6}));
    Set(list, 3, 6, 0, true);
    EXPECT_EQ(list, List({0, 0, 0, 6}));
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
    Enqueue(queue, 4, 3);
    EXPECT_EQ(queue, std::deque<int>({2, 3, 4}));
}

TEST(CollectionHelper, changes_maps)
{
    using namespace CollectionHelper;
    std::map<std::string, std::vector<int>> lists;
    Add(lists, "a", 1, true);
    Add(lists, "a", 1, true);
    Add(lists, "a", 1, false);
    EXPECT_EQ(lists["a"].size(), 2u);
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
    EXPECT_EQ(Get(counts, "c", 9), 9);
    Combine(counts, {{"c", 3}});
    EXPECT_EQ(counts.size(), 3u);
    EXPECT_THROW(Combine(counts, {{"c", 3}}), std::invalid_argument);
}
