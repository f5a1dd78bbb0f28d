/*
 * Plays the SaveDog theme, first by the board's rules alone and then through its open menu. The
 * menu tests lay pairs on a temporary board and open the menu afterwards, which shows them as
 * Square_0, Square_1 and so on. Scripted drags merge the pairs, and the checks follow the dog and
 * the board for new props as time runs on.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/dog/MergeMainMenu_SaveDog.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/MergeTest.h"

TEST_F(MergeTest, dog_is_saved_once_and_each_kennel_gives_what_it_holds)
{
    Start(MergeTheme::SaveDog);
    int coins = GameManager::PlayerData().CoinNum();
    for (const bool isFirst : {true, false}) {
        const std::unique_ptr<Chessboard> board = Board(3, 3);
        Lay(*board, "10110 10110");
        board->Drop(*board->GetSquare(0, 0)->FilledProp, *board->GetSquare(0, 1));
        // Only the first of the two merges may pay; coins is renewed below so that the second is
        // compared with what the first left.
        EXPECT_EQ(GameManager::PlayerData().CoinNum() > coins, isFirst);
        coins = GameManager::PlayerData().CoinNum();
        // The kennel is asserted before each tap, so it has to outlast four of them and be gone
        // after the fifth.
        for (int i = 0; i < 5; ++i) {
            Prop* kennel = board->GetProp(10111);
            ASSERT_TRUE(kennel);
            board->Click(*kennel);
        }
        EXPECT_FALSE(board->GetProp(10111));
        EXPECT_EQ(board->GetProps(20101).size(), 2u);
    }
    MergeModel::Instance().SetStoredProps({10111}); // kept until the end: its chest once more, and what both hold
    EXPECT_EQ(MergeManager::EndActivity().front(), ItemData(TotalItemData::Coin, 250 + 2 * (20 + 4)));
}

// What is new flies to Biscuit. The board goes on once, and soon, however that scene ends.
TEST_F(MergeTest, board_goes_on_once_when_the_dog_was_cared_for)
{
    Start(MergeTheme::SaveDog);
    MergeModel::Instance().Data.currentMaxMergeStage = 4; // beyond the guides
    Lay(*Board(5, 5), "10105 10105 10106 10106 10107 10107 10108 10108");
    GameManager::UI().ShowUIForm("MergeMainMenu_SaveDog");
    Play("until MergeMainMenu_SaveDog; wait 1");
    auto& menu = dynamic_cast<MergeMainMenu_SaveDog&>(*MergeMainMenuBase::Current());
    SaveDogArea& dog = *menu.GetBelow<SaveDogArea>();
    auto& newProp = *menu.GetBelow<NewPropMergedBoard>(true);
    const struct {
        const char* merge;
        const char* then;
        float longest;
        bool isBusy; // the dog, for ever
    } roads[] = {
        {"drag Square_0 Square_1", "", 5.5f, false},
        {"drag Square_2 Square_3", "wait 1; tap m_NewPropMergedBoard", 1.2f, false},
        {"drag Square_4 Square_5", "wait 1; back", 1.2f, false},
        {"drag Square_6 Square_7", "", 7, true},
    };
    for (const auto& [merge, then, longest, isBusy] : roads) {
        int times = 0;
        Play(std::string(merge) + "; until m_NewPropMergedBoard; wait 1");
        newProp.hideAction += [&times] { ++times; };
        Play("tap m_NewPropMergedBoard; wait 0.8");
        Play(then);
        // Starts with the 0.8 seconds already waited; the time of the script above is not counted.
        // A limit of 1.2 thus leaves less than 0.4 seconds after it. The cap of 10 is above each
        // limit, so a board that stays open fails instead of hanging.
        float waited = 0.8f;
        for (; newProp.IsActive() && waited < 10; waited += FrameLength) {
            // Cares again whenever it has run out, so the board cannot count on an idle dog to
            // close.
            if (isBusy && !dog.IsCaredFor())
                dog.Care(1);
            Wait(FrameLength);
        }
        EXPECT_LT(waited, longest) << merge;
        // Leaves time for a late second call to be counted.
        Wait(8);
        EXPECT_EQ(times, 1) << merge;
        EXPECT_TRUE(MergeMainMenuBase::Current());
    }
}

TEST_F(MergeTest, dog_gets_what_flies_to_him_also_when_back_is_pressed_meanwhile)
{
    Start(MergeTheme::SaveDog);
    MergeModel::Instance().Data.currentMaxMergeStage = 4;
    Lay(*Board(5, 5), "10105 10105");
    Play("open MergeMainMenu_SaveDog; until MergeMainMenu_SaveDog; wait 1; drag Square_0 Square_1; "
         "until m_NewPropMergedBoard; wait 0.2; back; wait 0.5; back; wait 0.3");
    EXPECT_TRUE(MergeMainMenuBase::Current()->GetBelow<SaveDogArea>()->IsCaredFor());
}

TEST_F(MergeTest, dog_gets_one_thing_after_the_other_however_fast_they_were_made)
{
    Start(MergeTheme::SaveDog);
    MergeModel::Instance().Data.currentMaxMergeStage = 4;
    Lay(*Board(5, 5), "10105 10105 10106 10106");
    // Both merges are done before the new board is awaited, so two things are due when it is
    // tapped.
    Play("open MergeMainMenu_SaveDog; until MergeMainMenu_SaveDog; wait 1; drag Square_0 Square_1; "
         "drag Square_2 Square_3; until m_NewPropMergedBoard; wait 1; tap m_NewPropMergedBoard; wait 1");
    const SceneObject& help = *MergeMainMenuBase::Current()->GetBelow<SaveDogArea>()->FindBelow("m_Prop");
    EXPECT_TRUE(help.IsActive());
    EXPECT_EQ(help.Get<Puppet>()->CurrentClip(), "active_Insecticide");
}
