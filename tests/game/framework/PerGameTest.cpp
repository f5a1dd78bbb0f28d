/*
 * Checks that PerGame values live until GameLife::End, which destroys them last made first, as
 * noted in ended, and that their next use finds the starting values again.
 */
#include "game/framework/PerGame.h"

#include <gtest/gtest.h>
#include <string>

namespace {

std::string ended;

struct Model {
    int coins = 5;
    ~Model() { ended += "Model "; }
};
struct Manager {
    ~Manager() { ended += "Manager "; }
};

PerGame<Model> model;
PerGame<Manager> manager;
PerGame<bool, true> isHintOn;

} // namespace

TEST(PerGameValues, begin_anew_with_each_game)
{
    GameLife::End();
    ended.clear();
    model->coins = 7;
    *manager;
    isHintOn = false;
    EXPECT_EQ(model->coins, 7);
    GameLife::End();
    EXPECT_EQ(ended, "Manager Model ");
    EXPECT_EQ(model->coins, 5);
    EXPECT_TRUE(*isHintOn);
}
