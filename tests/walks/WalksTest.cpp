#include "tests/GameUnderTest.h"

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
