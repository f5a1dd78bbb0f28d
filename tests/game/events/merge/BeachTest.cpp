#include "game/events/merge/beach/BeachChessboard.h"
#include "game/events/merge/beach/BeachPrizes.h"
#include "game/events/merge/beach/BeachProps.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/rewards/RewardManager.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

class BeachTest : public MergeTest {
protected:
    BeachTest()
    {
        Start(MergeTheme::BeachAdventure);
        hole = std::make_unique<BeachChessboard>(*MergeManager::CurActivity(), Random(1));
        hole->Load();
    }

    // Merges what merges, takes what can be taken, and digs when nothing else is to be done.
    bool Move()
    {
        for (Prop* moved : hole->GetProps(&Prop::IsAvailable))
            for (Prop* onto : hole->GetProps(moved->PropId(), false))
                if (hole->CanMerge(*moved, *onto))
                    return hole->Drop(*moved, *onto->GetSquare()) == Chessboard::Dropped::Merged;
        for (Prop* prop : hole->GetProps(&Prop::IsAvailable))
            if (prop->WaitsForTap()) {
                hole->Click(*prop);
                return true;
            }
        if (Square* square = hole->GetEmptySquare())
            if (const int stored = MergeModel::Instance().TakeStoredProp())
                return hole->GenerateProp(stored, *square);
        if (hole->TryDescend())
            return true;
        for (Prop* prop : hole->GetProps())
            if (auto* clod = dynamic_cast<ClodProp_BeachAdventure*>(prop); clod && clod->CanBeDug()) {
                ++pickaxes;
                MergeManager::AddEnergyBoxes(1);
                hole->Select(*clod);
                return true;
            }
        return false;
    }

    std::unique_ptr<BeachChessboard> hole;
    int pickaxes = 0;
};

TEST_F(BeachTest, whoever_goes_on_digging_finds_the_king_and_is_never_stuck)
{
    constexpr PeriodMarks Found{"PropIsUnlock"};
    for (int moves = 0; !Found.Has(10112) && pickaxes < 900; ++moves)
        ASSERT_TRUE(Move() && moves < 20000) << pickaxes << " pickaxes, " << hole->Metres() << " m: " << Laid(*hole);
    EXPECT_GT(pickaxes, 200);
    EXPECT_LT(pickaxes, 700);
    EXPECT_GT(hole->Metres(), 2000);
}

// Whatever lay on the rows that leave is in the storage, and a board that is opened again goes on from there.
TEST_F(BeachTest, a_descent_is_saved_as_a_whole)
{
    for (Prop* prop : hole->GetProps())
        if (dynamic_cast<ClodProp_BeachAdventure*>(prop))
            hole->ReleaseProp(*prop);
    const size_t lying = hole->GetProps([](const Prop& prop) { return prop.GetSquare()->Row < 4; }).size();
    const int depth = hole->Metres();
    EXPECT_TRUE(hole->TryDescend());
    EXPECT_FALSE(hole->TryDescend());
    EXPECT_EQ(hole->Metres(), depth + 400);
    EXPECT_EQ(MergeModel::Instance().StoredProps().size(), lying);
    BeachChessboard again(*MergeManager::CurActivity());
    again.Load();
    EXPECT_EQ(Laid(again), Laid(*hole));
}

TEST_F(BeachTest, a_clod_remembers_its_hits_and_gems_pay_full_stages_at_once)
{
    Square& square = *hole->GetEmptySquare();
    MergeManager::AddEnergyBoxes(9);
    hole->Select(*hole->GenerateProp(50003, square));
    BeachChessboard again(*MergeManager::CurActivity());
    again.Load();
    EXPECT_EQ(dynamic_cast<ClodProp_BeachAdventure&>(*again.GetSquare(square.Row, square.Col)->FilledProp).LastDigNum(),
              2);

    BeachPrizes prizes(MergeManager::CurActivity()->Tables());
    EXPECT_TRUE(prizes.Add(80 + 120 + 7));
    EXPECT_EQ(prizes.Stage(), 3);
    EXPECT_EQ(prizes.Progress(), 7);
    EXPECT_GT(RewardManager::Instance().NeedGetRewardCount(), 0);
}

} // namespace
