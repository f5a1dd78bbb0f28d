/*
 * Tests how prizes are given and shown. What was won belongs to the player as soon as it is
 * announced; the show that follows merely displays it, and ItemModel keeps the amount that is
 * owned but not displayed yet. A show waits for a tap unless autoGetReward is set, then lets the
 * prizes fly and calls onGetRewardComplete. The tests disturb this path at different points, with
 * a level that begins, flights without end, late chests and covered panels, and expect that the
 * player loses nothing and is not held up.
 */
#include "game/rewards/RewardManager.h"

#include "engine/assets/Assets.h"
#include "engine/assets/PreparedLayouts.h"
#include "engine/motion/Puppet.h"
#include "engine/render/DrawList.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ItemModel.h"
#include "game/framework/Analytics.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <set>

namespace {

class RewardManagerTest : public GameUnderTest {
protected:
    static int Owned(const TotalItemData& type) { return GameManager::PlayerData().GetItemNum(type); }
    RewardManager& rewards = RewardManager::Instance();
    const std::vector<ItemData> prizes{{TotalItemData::Coin, 50}, {TotalItemData::Prop_Back, 2}};
    int coins = Owned(TotalItemData::Coin), undos = Owned(TotalItemData::Prop_Back);
};

class NeverLands : public FlyReward {
public:
    void OnShow() override {}
    bool FliesAlone() const override { return isAlone; }
    Routine ShowGetRewardAnim(TotalItemData, Vec3) override
    {
        // A condition that stays false keeps this flight from ending.
        co_await Until([] { return false; });
    }
    void DoubleNumberText() override {}

    bool isAlone = false;
};

// All that have a layout, and the two that need none.
std::vector<RewardPanelType> Stages()
{
    std::vector<RewardPanelType> stages;
    // Taken from the enumeration, so a new type joins both tests of the stages as soon as it has a
    // layout.
    for (RewardPanelType type : AllOf<RewardPanelType>())
        if (type == RewardPanelType::None || Assets::Get().Has(AssetKind::Layout, ToText(type)))
            stages.push_back(type);
    return stages;
}

// Words and figures that can be seen now.
void LookAt(const SceneObject& stage, std::set<std::string>& seen)
{
    DrawList& drawn = DrawList::Current();
    // The alphas are read for single entries below and have to be brought up to date first.
    drawn.UpdateAlphasAndClips();
    // Seen means a text or a puppet whose two alphas multiply to more than zero, with a width
    // above zero and a path below the stage. Paths go into a set, so the same thing seen in many
    // frames counts once.
    for (const DrawList::Entry& entry : drawn.Entries())
        if ((dynamic_cast<const Text*>(&*entry.graphic) || dynamic_cast<const Puppet*>(&*entry.graphic)) &&
            drawn.AlphaOf(entry) * entry.graphic->Alpha() > 0 && entry.graphic->WorldScale().x > 0 &&
            entry.graphic->Path().starts_with(stage.Path()))
            seen.insert(entry.graphic->Path());
}

} // namespace

TEST_F(RewardManagerTest, gives_at_once_and_what_ends_a_show_takes_nothing_back)
{
    int completed = 0;
    rewards.ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, prizes,
                               {.onGetRewardComplete = [&] { ++completed; }});
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 50);
    EXPECT_EQ(Owned(TotalItemData::Prop_Back), undos + 2);
    Wait(1);
    rewards.OnRelease(); // a level begins
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 50);
    // Ending the show also settles the amount that was not displayed yet.
    EXPECT_EQ(ItemModel::Instance().GetAdditionalItem(TotalItemType::Coin), 0);
    EXPECT_EQ(completed, 0);

    // No list is given and nothing waits, so there is no show: the call returns false, yet the
    // callback runs, so that a caller who waits for it can go on.
    EXPECT_FALSE(
        rewards.ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = [&] { ++completed; }}));
    EXPECT_EQ(completed, 1) << "nothing to show is complete at once";

    rewards.ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, prizes,
                               {.onGetRewardComplete = [&] { ++completed; }});
    Play("wait 3; tap blackBg; wait 5");
    // One from the empty call and one from this show; the show that was cut off stays silent.
    EXPECT_EQ(completed, 2);
}

TEST_F(RewardManagerTest, can_be_taken_while_the_map_takes_no_taps)
{
    bool isOver = false;
    GameManager::UI().ShowUIForm("GlobalMaskPanel");
    rewards.ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, prizes,
                               {.onGetRewardComplete = [&] { isOver = true; }});
    Play("wait 3; tap blackBg; wait 5");
    EXPECT_TRUE(isOver);
}

TEST_F(RewardManagerTest, prizes_that_were_looked_at_for_long_keep_taps_from_what_is_behind_them)
{
    bool isOver = false;
    rewards.ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, prizes,
                               {.onGetRewardComplete = [&] { isOver = true; }});
    Play("until DefaultRewardPanel; wait 6.5; tap blackBg; wait 0.3");
    // Checked frame by frame, because a single gap would let a tap through to what lies behind.
    while (!isOver) {
        ASSERT_TRUE(rewards.FindBelow("ClearBg")->IsActive()) << "they still fly";
        Wait(FrameLength);
    }
}

TEST_F(RewardManagerTest, a_flight_that_never_ends_holds_up_neither_the_player_nor_the_next_show)
{
    for (bool isAlone : {false, true}) {
        NeverLands& flight = rewards.Prizes().AddChild("flight").Add<NeverLands>();
        flight.isAlone = isAlone;
        bool isOver = false;
        rewards.ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, prizes,
                                   {.onGetRewardComplete = [&] { isOver = true; }, .rewardFlyObjects = {flight}});
        Play("wait 3; tap blackBg; wait 9");
        // The player is free again at this point; the show may take up to 6 seconds more to report
        // its end.
        EXPECT_FALSE(rewards.FindBelow("ClearBg")->IsActive());
        Wait(6);
        EXPECT_TRUE(isOver);
    }
}

TEST_F(RewardManagerTest, a_chest_that_takes_long_is_seen_and_one_that_takes_for_ever_holds_up_nobody)
{
    struct Case {
        RewardPanelType chest;
        float lateness; // seconds of the game
        float hurry;    // by which they pass faster
        bool isSeen;
    };
    // 24 seconds of the game at fourfold speed are 6 real ones. A chest that is 8 or 24 seconds
    // late is still awaited; at 60 the show ends without it.
    for (const Case& each : {Case{RewardPanelType::ChestRewardPanel, 8, 1, true},
                             Case{RewardPanelType::DecorationChestRewardPanel, 24, 4, true},
                             Case{RewardPanelType::RoyalChestRewardPanel, 60, 1, false}}) {
        bool isAtHand = false;
        PrepareLayouts({ToText(each.chest)}, [&] { isAtHand = true; }); // pictures take real time
        ASSERT_TRUE(WaitUntil([&] { return isAtHand; }));
        ResourceManager::Lateness = each.lateness;
        engine.clock.SetScale(each.hurry);
        bool isOver = false, isSeen = false;
        rewards.ShowNeedGetRewards(each.chest, prizes,
                                   {.autoGetReward = true, .onGetRewardComplete = [&] { isOver = true; }});
        EXPECT_TRUE(WaitUntil([&] {
            // Collected along the way, since the panel may be gone again once the show is over.
            isSeen |= rewards.GetRewardPanel() != nullptr;
            return isOver;
        }));
        EXPECT_EQ(isSeen, each.isSeen) << ToText(each.chest);
        engine.clock.SetScale(1);
    }
}

TEST_F(RewardManagerTest, shows_a_list_without_what_else_waits)
{
    rewards.AddNeedGetReward(TotalItemData::Star, 1);
    rewards.AddNeedGetReward(prizes);
    rewards.ShowNeedGetRewards(RewardPanelType::None, {{TotalItemData::Coin, 100}}, {.autoGetReward = true});
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 150);
    // One star and two prizes still wait; the list of the call was not added to them.
    EXPECT_EQ(rewards.NeedGetRewardCount(), 3);
    // Of 150 coins given, the show displays its own 100; the 50 that wait remain undisplayed.
    ASSERT_TRUE(WaitUntil([&] { return ItemModel::Instance().GetAdditionalItem(TotalItemType::Coin) == 50; }));
    EXPECT_GT(ItemModel::Instance().GetAdditionalItem(TotalItemType::Star), 0);

    rewards.AddNeedGetReward(TotalItemData::RemoveAds, 1);
    rewards.AddNeedGetReward(TotalItemData::CardPack1, 1); // there is no collection now
    rewards.AddNeedGetReward(TotalItemData::Coin, 0);
    EXPECT_EQ(rewards.NeedGetRewardCount(), 3);
}

TEST_F(RewardManagerTest, what_another_show_has_shown_is_not_given_again)
{
    rewards.AddNeedGetReward(TotalItemData::Coin, 50);
    rewards.ShowNeedGetRewards(RewardPanelType::None, {.autoGetReward = true});
    // isGiven says that the 50 coins were paid before; without it they would be added a second
    // time.
    EXPECT_FALSE(rewards.ShowNeedGetRewards(RewardPanelType::None, {{TotalItemData::Coin, 50}}, {.isGiven = true}));
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 50);
}

// With nothing but the back key, which takes the place of every tap.
TEST_F(RewardManagerTest, every_stage_comes_to_its_end)
{
    const Registration silent = Analytics::Recorder.Answer([](const std::string&, const Analytics::Parameters&) {});
    // Reading the log also empties it, so what was said while starting up is not held against the
    // first stage.
    log.Said();
    for (RewardPanelType stage : Stages()) {
        bool isOver = false;
        const int before = Owned(TotalItemData::Coin);
        rewards.ShowNeedGetRewards(stage, prizes, {.onGetRewardComplete = [&] { isOver = true; }});
        // At most 80 steps of 0.25 seconds, 20 seconds in all, so a stage that hangs fails instead
        // of blocking the run.
        for (int i = 0; i < 80 && !isOver; ++i) {
            Wait(0.25f);
            BackKeyHandler::AdvanceRewards();
        }
        EXPECT_TRUE(isOver) << ToText(stage);
        EXPECT_EQ(Owned(TotalItemData::Coin), before + 50) << ToText(stage);
        EXPECT_EQ(log.Said(), "") << ToText(stage);
    }
}

// Stages stay until the next level begins.
TEST_F(RewardManagerTest, a_stage_lacks_nothing_when_it_is_shown_again)
{
    for (RewardPanelType stage : Stages()) {
        // One set for the first show and one for the second. A stage that is used again must bring
        // back what its first show has hidden, or paths would be missing in the second set.
        std::set<std::string> seen[2];
        for (std::set<std::string>& now : seen) {
            bool isOver = false;
            rewards.ShowNeedGetRewards(stage, prizes, {.onGetRewardComplete = [&] { isOver = true; }});
            for (int i = 0; i < 80 && !isOver; ++i) {
                Wait(0.25f);
                const RewardPanel* panel = rewards.GetRewardPanel();
                if (panel && panel->IsAwaitingTap())
                    Wait(0.5f); // until it has said so
                if (panel)
                    LookAt(panel->ThisObject(), now);
                BackKeyHandler::AdvanceRewards();
            }
        }
        EXPECT_EQ(seen[0], seen[1]) << ToText(stage);
    }
}

TEST_F(RewardManagerTest, coins_bring_a_counter_where_none_can_be_seen)
{
    KeepMapQuiet();
    game.Start();
    // The map's own counter is in sight, so no CoinPurse comes; with DownloadFailPanel on top it
    // is covered and one does.
    Play("until MapTopPanelManager; wait 2; prize 1 50; wait 3; tap blackBg; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("CoinPurse")) << "the map has one";
    Play("wait 5; open DownloadFailPanel; wait 1; prize 1 50; wait 3; tap blackBg; until CoinPurse; gone CoinPurse");

    // The second prize starts while the map is covered, but the panel is gone before the tap, so
    // the choice of counter must not be settled when the show starts.
    Play("prize 1 50; wait 3; tap blackBg; until CoinPurse; prize 1 50; wait 5");
    GameManager::UI().HideUIForm("DownloadFailPanel");
    Play("tap blackBg; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("CoinPurse")) << "the map's own can be seen again";
}

TEST_F(RewardManagerTest, twice_for_an_advertisement)
{
    rewards.ShowNeedGetRewards(RewardPanelType::WellDoneChestRewardPanel, {{TotalItemData::Coin, 50}});
    Play("until AdsBtn; wait 1; tap AdsBtn; wait 5; tap AdScreen/Close_Btn; wait 6");
    // 50 when shown and 50 again for the advertisement.
    EXPECT_EQ(Owned(TotalItemData::Coin), coins + 100);
    EXPECT_FALSE(RewardManager::HasStage());
}
