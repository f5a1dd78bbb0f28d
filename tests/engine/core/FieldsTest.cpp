#include "engine/core/Clock.h"
#include "engine/core/Geometry.h"
#include "engine/core/Json.h"

#include <gtest/gtest.h>
#include <map>

ENUM(Fruit, Apple = 1, Pear, Plum = 7)

namespace {

struct Basket {
    int Weight = 3;
    Fruit Best = Fruit::Pear;
    FIELDS(Basket, void, Weight, Best)
};

struct Market : Basket {
    bool IsOpen = true;
    float Rent = 0.1f;
    std::string Name = "Old \"Square\"";
    std::vector<Basket> Baskets{{}};
    std::map<std::string, std::vector<int>> Prices{{"b", {1, 2}}};
    std::map<int, Vec2> Places;
    DateTime Opened = DateTime(2026, 1, 2);
    FIELDS(Market, Basket, IsOpen, Rent, Name, Baskets, Prices, Places, Opened)
};

} // namespace

TEST(Enums, know_their_names_and_values)
{
    EXPECT_EQ(ToText(Fruit::Pear), "Pear");
    EXPECT_EQ(FromText<Fruit>("Plum"), Fruit::Plum);
    EXPECT_EQ(FromText<Fruit>("7"), Fruit::Plum);
    EXPECT_EQ(FromText<Fruit>("Prune"), std::nullopt);
    EXPECT_EQ(AllOf<Fruit>().size(), 3u);
}

TEST(Json, writes_members_in_order_and_reads_them_back)
{
    Market market;
    market.Places[4] = {1, 2.5f};
    const std::string text = ToJson(market);
    EXPECT_EQ(text, R"({"Weight":3,"Best":2,"IsOpen":true,"Rent":0.1,"Name":"Old \"Square\"",)"
                    R"("Baskets":[{"Weight":3,"Best":2}],"Prices":{"b":[1,2]},"Places":{"4":"1 2.5"},)"
                    R"("Opened":"2026-01-02T00:00:00"})");
    Market read;
    std::string error;
    ASSERT_TRUE(FromJson(read, text, &error)) << error;
    EXPECT_EQ(ToJson(read), text);
}

TEST(Json, lays_what_is_there_over_what_was_and_changes_nothing_when_it_does_not_fit)
{
    Market market;
    EXPECT_TRUE(FromJson(market, R"({"Best":"Plum","Unknown":[1],"Baskets":[{},{"Weight":9}],"Name":null})"));
    EXPECT_EQ(market.Best, Fruit::Plum);
    EXPECT_EQ(market.Weight, 3);
    ASSERT_EQ(market.Baskets.size(), 2u);
    EXPECT_EQ(market.Baskets[0].Weight, 3);
    EXPECT_EQ(market.Name, "Old \"Square\"");

    const std::string before = ToJson(market);
    std::string error;
    EXPECT_FALSE(FromJson(market, R"({"Weight":5,"Baskets":[{"Weight":"heavy"}]})", &error));
    EXPECT_EQ(error, "Baskets[0].Weight should be a whole number");
    EXPECT_FALSE(FromJson(market, R"({"Weight":5)", &error));
    EXPECT_EQ(ToJson(market), before);
}
