/*
 * Plays the garden theme, where a gate opens once the merge stage reaches the goal of the current
 * garden and leads on to the next one. Some tests work on a GardenChessboard alone, others send
 * taps through the screen with Play scripts. Both share the state in MergeModel: a board made anew
 * loads from there, so a test can leave one garden and look at the next through a second board.
 * Most of the cases are about breaking off, covering or delaying the way through the gate.
 */
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/GreedyPlayer.h"
#include "tests/game/events/merge/MergeTest.h"

namespace {

class GardenTest : public MergeTest {
protected:
    void SetUp() override
    {
        MergeTest::SetUp();
        Start(MergeTheme::SecretRealmGate);
    }
    // Needs a running event, as the board is made for the current activity. The fixed seed makes
    // each run repeat the same game, and a second call gives a new board that is loaded from the
    // saved state.
    static std::unique_ptr<GardenChessboard> Garden(uint64_t seed = 1)
    {
        auto garden = std::make_unique<GardenChessboard>(*MergeManager::CurActivity(), Random(seed));
        garden->Load();
        return garden;
    }
    // Writes the goal straight into the model, without merging anything. GoThroughGate refuses
    // before this and agrees after it.
    static void OpenGate() { MergeModel::Instance().Data.currentMaxMergeStage = GardenChessboard::GoalStage(); }
};

} // namespace

TEST_F(GardenTest, greedy_player_grows_the_wishing_tree)
{
    constexpr int LastStage = 12;
    for (int seed = 1; seed <= 3; ++seed) {
        Start(MergeTheme::SecretRealmGate, 10000 + seed);
        int boxes = 0;
        for (int stage = 1; stage <= GardenChessboard::MaxBoardStage; ++stage) {
            // A board is good for one garden only: once its gate was passed, the next garden has
            // to be loaded into a new one.
            const std::unique_ptr<GardenChessboard> garden = Garden(static_cast<uint64_t>(seed));
            GreedyPlayer player(*garden);
            // The goal is looked at before the move, so the player stops as soon as the gate can
            // open. The limit on boxes ends a game that would never get there.
            while (MergeModel::Instance().Data.currentMaxMergeStage < GardenChessboard::GoalStage() &&
                   player.Boxes < 1000 && player.Move()) {
            }
            EXPECT_FALSE(player.IsStuck) << "garden " << stage << ": " << Laid(*garden);
            boxes += player.Boxes;
            // The gate of the last garden leads nowhere, so there the call has to return false.
            EXPECT_EQ(garden->GoThroughGate(), stage < GardenChessboard::MaxBoardStage);
        }
        EXPECT_EQ(MergeModel::Instance().Data.currentMaxMergeStage, LastStage);
        EXPECT_GT(boxes, 200);
        EXPECT_LT(boxes, 800);
    }
}

TEST_F(GardenTest, everything_comes_along_but_the_gate_and_what_is_in_bubbles)
{
    const std::unique_ptr<GardenChessboard> garden = Garden();
    // Clears the board down to the gate, so that what is laid next is all there is to carry over.
    for (Prop* prop : garden->GetProps())
        if (prop->PropId() != GardenChessboard::GatePropId)
            garden->ReleaseProp(*prop);
    Lay(*garden, "10105 10104/1 - 20103 10102/3");
    MergeModel::Instance().SetStoredProps({10103});
    EXPECT_FALSE(garden->GoThroughGate());
    OpenGate();
    EXPECT_TRUE(garden->GoThroughGate());
    EXPECT_FALSE(garden->GoThroughGate());
    // 10104/1 is the one that stays behind, while 10102/3 comes along as a plain id. 10103, which
    // was stored before, ends up between the others instead of at either end.
    EXPECT_EQ(MergeModel::Instance().Data.storePropIds, "10105_20103_10103_10102"); // the last one comes out first
    garden->ReleaseProp(*garden->GetProp(10105));                                   // it is only a picture now
    EXPECT_EQ(Garden()->Rows(), 8);
    EXPECT_TRUE(FoundProps.Has(60102));
}

TEST_F(GardenTest, there_is_a_gate_whatever_was_saved)
{
    // Entries are parted by $ and their fields by #. The second entry has three fields instead of
    // four and is the one named in the log; the others are still read, and the board ends with the
    // gate and one more prop.
    MergeModel::Instance().Data.savedPropDistributedMap = "9#9#70101#0$2#1#10101$0#0#10101#0";
    const std::unique_ptr<GardenChessboard> garden = Garden();
    // Called twice, because a gate that already stands must not get a second one beside it.
    garden->EnsureGate();
    garden->EnsureGate();
    EXPECT_EQ(garden->GetProps(GardenChessboard::GatePropId, false).size(), 1);
    EXPECT_EQ(garden->GetProps().size(), 2);
    EXPECT_NE(log.Said().find("Invalid saved prop data: 2#1#10101"), std::string::npos);
}

TEST_F(GardenTest, garden_that_cannot_be_loaded_closes_the_screen)
{
    // The board layout of the second garden is replaced by a bare image, which has to happen
    // before the gate is passed and that layout is loaded.
    AddLayout("merge/themes/SecretRealmGate/MergeBoard_SecretRealmGate_2", "<Image/>");
    MergeModel::Instance().Data.currentMaxMergeStage = 7;
    Play("open MergeMainMenu_SecretRealmGate; wait 0.5; cheat GardenGrows; until m_OpenGateSprite; until m_GuideMenu; "
         "tap m_SkipButton; tap Square_2; until MergeNewStageMenu_SecretRealmGate; tap m_OKButton; "
         "until WeakHintMenu; gone MergeMainMenu_SecretRealmGate");
    EXPECT_EQ(log.Said().find("destroyed"), std::string::npos);
    // The step to the second garden counts although its screen closed, so the next visit begins
    // there.
    EXPECT_EQ(GardenChessboard::BoardStage(), 2);
}

// The gate is all that can be seen while its key flies there.
TEST_F(GardenTest, open_gate_leads_on_also_for_who_taps_it_before_the_key_is_there)
{
    MergeModel::Instance().Data.currentMaxMergeStage = 7;
    // Waits for the flying key only, not for m_OpenGateSprite, so the tap falls into the flight.
    Play("open MergeMainMenu_SecretRealmGate; wait 0.5; cheat GardenGrows; until keyFlyObj; wait 0.6; tap Square_2; "
         "until MergeNewStageMenu_SecretRealmGate; wait 0.4; tap m_OKButton; wait 0.5");
    EXPECT_EQ(GardenChessboard::BoardStage(), 2);
}

TEST_F(GardenTest, who_has_no_box_left_sees_the_offers_first)
{
    // Uses up whatever the event began with, so the test does not depend on that number.
    while (MergeModel::UseEnergyBox()) {
    }
    Play("open MergeMainMenu_SecretRealmGate; until m_GuideMenu; tap m_SkipButton; wait 0.5; tap m_GetMoreButton; "
         "until MergeOfferMenu_SecretRealmGate; back; until MergeGetBoxMenu_SecretRealmGate; back; "
         "gone MergeGetBoxMenu_SecretRealmGate; tap m_GetMoreButton; until MergeOfferMenu_SecretRealmGate; "
         "tap Offer1/m_BuyButton; wait 2; back; gone MergeOfferMenu_SecretRealmGate; wait 1");
    EXPECT_GT(MergeModel::EnergyBoxes(), 0);
    // Closing the offers led to this menu the first time. After a purchase there are boxes again,
    // and it must not come up.
    EXPECT_FALSE(GameManager::UI().HasUIForm("MergeGetBoxMenu_SecretRealmGate"));
}

TEST_F(GardenTest, things_in_the_basket_are_not_left_behind_unasked)
{
    while (MergeModel::UseEnergyBox()) {
    }
    MergeModel::Instance().Data.currentMaxMergeStage = 2; // beyond the guides
    MergeModel::Instance().SetStoredProps({10105});
    Play("open MergeMainMenu_SecretRealmGate; wait 0.5");
    // Three days on, the time of the event is up while a prop is still stored. Closing then has to
    // ask first; only after m_SupplyButton has brought the prop out does the second close lead to
    // the rewards.
    engine.clock.Advance(TimeSpan::Days(3));
    Play("tap m_CloseButton; until MergeGiveUpMenu_SecretRealmGate; tap m_MergeButton; "
         "gone MergeGiveUpMenu_SecretRealmGate; tap m_SupplyButton; wait 1; tap m_CloseButton; "
         "until MergeReservedRewardMenu_SecretRealmGate");
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
}

TEST_F(GardenTest, next_garden_stands_even_if_another_screen_was_over_the_way_there)
{
    AddLayout("Other", R"(<CenterForm stretch="0"/>)");
    MergeModel::Instance().Data.currentMaxMergeStage = 7;
    Play("open MergeMainMenu_SecretRealmGate; wait 0.5; cheat GardenGrows; until m_OpenGateSprite; "
         "until m_GuideMenu; tap m_SkipButton; tap Square_2; until MergeNewStageMenu_SecretRealmGate; tap m_OKButton; "
         "gone MergeNewStageMenu_SecretRealmGate; wait 1.2; open Other; until Other; back; gone Other; wait 1");
    // Counted before the tap, so that exactly one more prop proves that the new garden is the
    // board in use and takes what comes from the basket.
    const size_t props = MergeMainMenuBase::Current()->Rules().GetProps().size();
    Play("tap m_SupplyButton; wait 0.5");
    EXPECT_EQ(MergeMainMenuBase::Current()->Rules().GetProps().size(), props + 1);
}

// Whoever leaves at any moment finds the next garden, and owns the same.
TEST_F(GardenTest, way_into_the_next_garden_may_break_off)
{
    std::string owned;
    for (const char* moment : {"0", "0.4", "1.2", "2.4", "3", "4"}) {
        // Each round gets its own period, so that it starts in the first garden again.
        Start(MergeTheme::SecretRealmGate, MergeModel::Instance().Data.period + 1);
        MergeModel::Instance().Data.currentMaxMergeStage = 7;
        Play("open MergeMainMenu_SecretRealmGate; wait 0.5; cheat GardenGrows; until m_OpenGateSprite; "
             "until m_GuideMenu; tap m_SkipButton; tap m_SupplyButton; tap Square_2; "
             "until MergeNewStageMenu_SecretRealmGate; tap m_OKButton; gone MergeNewStageMenu_SecretRealmGate; wait " +
             std::string(moment) + "; back; gone MergeMainMenu_SecretRealmGate");
        EXPECT_EQ(GardenChessboard::BoardStage(), 2) << moment;
        // Boxes add up over the rounds, ten for each period: in period 10003 there must be 30.
        // Something paid twice or lost by leaving early would break the sum.
        EXPECT_EQ(MergeModel::EnergyBoxes(), 10 * (MergeModel::Instance().Data.period - 10000)) << moment;
        const std::string now = MergeModel::Instance().Data.storePropIds + " and " + Laid(*Garden());
        // Only the first round sets the measure. The text is never empty after that, as it holds
        // at least the word between its two halves.
        if (owned.empty())
            owned = now;
        EXPECT_EQ(now, owned) << moment;
    }
}

TEST_F(GardenTest, gate_leads_nowhere_once_the_board_was_left)
{
    MergeModel::Instance().Data.currentMaxMergeStage = 7;
    Play("open MergeMainMenu_SecretRealmGate; wait 0.5; cheat GardenGrows; until m_OpenGateSprite; until m_GuideMenu; "
         "tap m_SkipButton");
    // Set after the board is open, so that only what is loaded from here on comes late: the board
    // can be closed before the menu of the new stage appears.
    ResourceManager::Lateness = 1; // a slow phone
    Play("tap Square_2; wait 0.2; tap m_CloseButton; gone MergeMainMenu_SecretRealmGate");
    // The setting is shared by all loading, so it is put back before the script goes on.
    ResourceManager::Lateness = 0;
    Play("until MergeNewStageMenu_SecretRealmGate; tap m_OKButton; gone MergeNewStageMenu_SecretRealmGate; wait 1");
    EXPECT_EQ(GardenChessboard::BoardStage(), 1);
}
