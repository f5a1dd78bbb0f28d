#include "game/data/PlayerDataComponent.h"
#include "tests/game/events/merge/MergeTest.h"

TEST_F(MergeTest, dog_is_saved_once_and_each_kennel_gives_what_it_holds)
{
    AddContent("data/MergeThemes.tsv", "#\tTheme\tActivity\tBgMusicName\n\tSaveDog\t-\t-\n");
    Start(MergeTheme::SaveDog);
    int coins = GameManager::PlayerData().CoinNum();
    for (const bool isFirst : {true, false}) {
        const std::unique_ptr<Chessboard> board = Board(3, 3);
        Lay(*board, "10110 10110");
        board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
        EXPECT_EQ(GameManager::PlayerData().CoinNum() > coins, isFirst);
        coins = GameManager::PlayerData().CoinNum();
        for (int i = 0; i < 5; ++i) {
            Prop* kennel = board->GetProp(10111);
            ASSERT_TRUE(kennel);
            board->Click(*kennel);
        }
        EXPECT_FALSE(board->GetProp(10111));
        EXPECT_EQ(board->GetProps(20101).size(), 2u);
    }
}
