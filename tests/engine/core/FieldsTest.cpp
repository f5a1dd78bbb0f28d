/*
 * Writes structures with listed fields to JSON and reads them back, with enums, nested lists,
 * maps, sets and dates among them. The same text must come out after a round trip, whatever is
 * absent must keep its value, and a text that does not fit must leave the target untouched.
 */
#include "engine/core/Clock.h"
#include "engine/core/Geometry.h"
#include "engine/core/Json.h"

#include <gtest/gtest.h>
#include <map>
#include <set>

// Pear follows Apple and is therefore 2; the gap before Plum shows that values are not mere places
// in the list.
ENUM(Fruit, Apple = 1, Pear, Plum = 7)

namespace {

struct Basket {
    int Weight = 3;
    Fruit Best = Fruit::Pear;
    FIELDS(Basket, void, Weight, Best)
};

// Takes over the fields of Basket by naming it in FIELDS, where Basket itself has void. The fields
// of the base are written first.
struct Market : Basket {
    bool IsOpen = true;
    float Rent = 0.1f;
    std::string Name = "Old \"Square\"";
    std::vector<Basket> Baskets{{}};
    std::map<std::string, std::vector<int>> Prices{{"b", {1, 2}}};
    std::map<int, Vec2> Places;
    std::map<Fruit, int> Sold{{Fruit::Apple, 1}, {Fruit::Plum, 2}};
    std::map<int, std::set<int>> Days{{1, {7, 3}}};
    DateTime Opened = DateTime(2026, 1, 2);
    FIELDS(Market, Basket, IsOpen, Rent, Name, Baskets, Prices, Places, Sold, Days, Opened)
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
    // Fruit is written as a number when it is a value, but by name when it is a key. The set comes
    // out sorted, so 7 and 3 become [3,7], and a Vec2 is one text, "1 2.5".
    EXPECT_EQ(text, R"({"Weight":3,"Best":2,"IsOpen":true,"Rent":0.1,"Name":"Old \"Square\"",)"
                    R"("Baskets":[{"Weight":3,"Best":2}],"Prices":{"b":[1,2]},"Places":{"4":"1 2.5"},)"
                    R"("Sold":{"Apple":1,"Plum":2},"Days":{"1":[3,7]},"Opened":"2026-01-02T00:00:00"})");
    Market read;
    std::string error;
    ASSERT_TRUE(FromJson(read, text, &error)) << error;
    EXPECT_EQ(ToJson(read), text);
    // The other way of writing, chosen by true, has to read back to the same values.
    ASSERT_TRUE(FromJson(read, ToJson(market, true), &error)) << error;
    EXPECT_EQ(ToJson(read), text);
}

TEST(Json, keeps_every_character_of_a_text)
{
    std::string all;
    // Includes the zero character and the other control characters, which must be escaped in JSON.
    for (char c = 0; c < 127; ++c)
        all += c;
    all += "Zoë 花 \xe8\x8a"; // the last letter was cut off
    std::string read;
    ASSERT_TRUE(FromJson(read, ToJson(all)));
    EXPECT_EQ(read, all);
}

TEST(Json, lays_what_is_there_over_what_was)
{
    Market market;
    std::string error;
    // A list is replaced, and its new baskets start from their defaults: {} gives 3 and Pear. A
    // map of numbers is laid over the old one: Apple stays, Plum becomes 5, and the key "2" is
    // read as Pear. Null empties a text or a map, and unknown names are passed over.
    ASSERT_TRUE(FromJson(market,
                         R"({"Best":"Plum","Unknown":[1],"Baskets":[{},{"Weight":9}],"Name":null,)"
                         R"("Sold":{"Plum":5,"2":6},"Days":null,"Prices":{"b":[4]}})",
                         &error))
        << error;
    EXPECT_EQ(ToJson(market),
              R"({"Weight":3,"Best":7,"IsOpen":true,"Rent":0.1,"Name":"",)"
              R"("Baskets":[{"Weight":3,"Best":2},{"Weight":9,"Best":2}],"Prices":{"b":[4]},"Places":{},)"
              R"("Sold":{"Apple":1,"Pear":6,"Plum":5},"Days":{},"Opened":"2026-01-02T00:00:00"})");
}

TEST(Json, changes_nothing_when_the_text_does_not_fit_and_says_where)
{
    Market market;
    const std::string before = ToJson(market);
    // In the first case Weight would fit and comes before the mistake, yet it must not be kept.
    // The complaint gives the path to the wrong value, with places in lists counted from 0.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Weight":5,"Baskets":[{"Weight":"heavy"}]})", "Baskets[0].Weight should be a whole number"},
        {R"({"Weight":3000000000})", "Weight should be a number that fits"},
        {R"({"Prices":{"b":[1,{}]}})", "Prices.b[1] should be a whole number"},
        {R"({"Best":"Prune"})", "Best should be one of the names of Fruit"},
        {R"({"Places":{"x":"1 2"}})", "Places.x should be a whole number"},
        {"[]", "the text should be an object"},
    };
    for (auto [text, complaint] : cases) {
        std::string error;
        EXPECT_FALSE(FromJson(market, text, &error));
        EXPECT_EQ(error, complaint);
    }
    // A text that breaks off is refused too, after which the market must still be as it was.
    EXPECT_FALSE(FromJson(market, R"({"Weight":5)"));
    EXPECT_EQ(ToJson(market), before);
}
