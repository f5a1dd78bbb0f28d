#include "engine/core/Json.h"
#include "game/tools/people/DaysWork.h"
#include "tests/GameUnderTest.h"

#include <iterator>

class Walks : public GameUnderTest {};

// Every step can be done, and nothing fails on the way.
TEST_F(Walks, lead_a_new_player_through_the_first_session)
{
    game.Start();
    EXPECT_NO_THROW(Script::FromFile("tests/walks/first-session.txt").Play(engine));
}

TEST_F(Walks, lead_from_a_finished_place_to_the_next)
{
    game.Start();
    EXPECT_NO_THROW(Script::FromFile("tests/walks/first-place.txt").Play(engine));
}

// With guides, presents, a coin chest and tiles of all kinds in the way.
TEST_F(Walks, lead_from_level_to_level)
{
    game.Start();
    EXPECT_NO_THROW(
        Script("until MapTopPanelManager; level 5; journey 2; level 10; journey 1; level 36; journey 1").Play(engine));
}

// As good as people are, with a home to restore: see tools/days.
TEST_F(Walks, lead_through_a_whole_day)
{
    game.Start();
    const std::string diary = saves.path + "/days.jsonl";
    Play("until MapTopPanelManager; day 3 1 " + diary);
    std::ifstream lines(diary);
    DaysWork day;
    ASSERT_TRUE(FromJson(day, std::string(std::istreambuf_iterator<char>(lines), {})));
    EXPECT_EQ(day.tries.size(), 3u);
    EXPECT_EQ(day.owned.things.size(), day.owned.level + 1u) << "each star has become a thing";
}
