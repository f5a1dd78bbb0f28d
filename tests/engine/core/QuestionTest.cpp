/*
 * Checks that a Question gives the newest answer still registered and falls back to its default,
 * and that a Registry sorts its entries however they were added; in both, an entry lasts as long
 * as its Registration.
 */
#include "engine/core/Question.h"
#include "engine/core/Registry.h"

#include <gtest/gtest.h>

TEST(Questions, are_answered_by_the_newest_who_is_still_there)
{
    Question<int()> area{[] { return 1; }};
    Registration model = area.Answer([] { return 12; });
    {
        Registration test = area.Answer([] { return 3; });
        model = Registration(); // the older one may go first
        EXPECT_EQ(area(), 3);
    }
    EXPECT_EQ(area(), 1);
}

TEST(Registries, are_in_order_however_they_were_filled)
{
    Registry<int> registry;
    std::vector<Registration> kept;
    // Both entries of order 5 go in as Zebra, Apple and come out as Apple, Zebra: equal orders are
    // sorted by name.
    for (auto [order, name] : {std::pair(5, "Zebra"), {5, "Apple"}, {1, "First"}, {9, "Last"}})
        kept.push_back(registry.Add(order, name, order));
    auto names = [&] {
        std::string all;
        for (const auto& entry : registry)
            all += entry.name + " ";
        return all;
    };
    EXPECT_EQ(names(), "First Apple Zebra Last ");
    kept.pop_back();
    EXPECT_EQ(names(), "First Apple Zebra ");
}
