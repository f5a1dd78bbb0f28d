/*
 * Pins the text of tiles in level files both ways, from layer to position to tile, and what
 * reading refuses.
 */
#include "game/level/model/rules/level/TileInfo.h"
#include "engine/core/Json.h"

#include <gtest/gtest.h>
#include <map>

using Layers = std::map<int, std::map<int, TileInfo>>;

TEST(TileInfo, stands_in_a_level_file_as_kind_and_attachment)
{
    // An attachment of 0 is left out, so {3, 0} becomes "3" and {5, 2} becomes "5_2". The flag is
    // not written and reads back as false.
    const Layers layers{{0, {{17, {3, 0, true}}, {18, {5, 2}}}}, {1, {}}};
    const std::string text = R"({"0":{"17":"3","18":"5_2"},"1":{}})";
    EXPECT_EQ(ToJson(layers), text);

    Layers read;
    ASSERT_TRUE(FromJson(read, text));
    EXPECT_EQ(ToJson(read), text);
    EXPECT_FALSE(read[0][17].IsDdaRoadblockTile);
    // Numbers after the second are dropped.
    ASSERT_TRUE(FromJson(read, R"({"0":{"1":"12_3_9"}})"));
    EXPECT_EQ(read[0][1].ToText(), "12_3");
}

TEST(TileInfo, a_level_file_with_a_wrong_tile_is_refused)
{
    for (const char* text : {R"({"0":{"1":""}})", R"({"0":{"1":"x"}})", R"({"0":{"1":"3_x"}})", R"({"0":{"x":"3"}})",
                             R"({"ground":{"1":"3"}})"}) {
        Layers read;
        EXPECT_FALSE(FromJson(read, text)) << text;
    }
}
