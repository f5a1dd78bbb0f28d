/*
 * Plays levels through the running game and checks the boosters below the board: what they cost,
 * how they move tiles, what their buttons show and which offers come around them. The fixture
 * opens a level, hands out items and presses buttons, and the tests let game time pass between
 * steps. That time matters, because the rules may already have changed while the tiles on the
 * screen still fly. Misplaced() joins the two by comparing the screen with the run's board and
 * rack, so it is asked after the flights have had time to end. The last test plays whole levels
 * with random presses in the same way.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/CommonModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/boosters/DailyBoosters.h"
#include "game/level/boosters/DaliyWatchAdsPrefab.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/LevelBoard.h"
#include "game/level/screen/RackMotion.h"
#include "game/level/tiles/AttachItem.h"
#include "game/level/tiles/TileItemView.h"
#include "game/level/tiles/TileSkins.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/progression/ObjectiveStore.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Finger.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "services/store/LocalStore.h"
#include "tests/GameUnderTest.h"

namespace {

using PlinketBarUtil::CountChooseTotal;

// Prop_AddOneStep is left out because the tests reach it through AddOneTile_Btn. Two places rely
// on there being four entries here: the expected count of "Level_Prop_Use" in the first test, and
// random.Range(0, 4) in the hasty player's.
constexpr TotalItemType OnBoard[] = {TotalItemType::Prop_Back, TotalItemType::Prop_ChangePos,
                                     TotalItemType::Prop_Absorb, TotalItemType::Prop_Grab};

// A level on its screen, with the boosters below it.
class BoostersTest : public GameUnderTest {
protected:
    // The level number has to be set before the form is shown. A failed ASSERT here leaves this
    // function but not the test that called it, so the first failure in the output is the one to
    // look at.
    void Open(int level)
    {
        LegacyRegistrar::SparesPopups = true; // no event explains itself over the board
        GameManager::PlayerData().SetNowLevel(level);
        GameManager::UI().ShowUIForm("PlinketPanel");
        ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        // What was sent while the level was loading is dropped, so a test counts from the moment
        // at which the player can act.
        reported.clear();
    }
    // Current() is null while no level is on the screen, so this and the helpers built on it are
    // for use after Open(). The panel is looked up at each call, which lets a test close one level
    // and open another.
    static PlinketPanel& Panel() { return *PlinketPanel::Current(); }
    static LevelRun& Run() { return Panel().Run(); }
    static SkillItem& Button(const TotalItemData& type) { return *Panel().GetPart<BoosterBar>().Find(type); }
    static int Owned(const TotalItemData& type) { return GameManager::PlayerData().GetItemNum(type); }

    // Sets what the player has of it.
    static void Own(const TotalItemData& type, int num)
    {
        // AddItemNum takes a difference, which may be negative: with 2 owned and 0 wanted it adds
        // -2.
        GameManager::PlayerData().AddItemNum(type, num - Owned(type));
        // Items can be handed out before a level is open, and then there is no bar whose number
        // would have to follow.
        if (PlinketPanel::Current())
            Panel().GetPart<BoosterBar>().ShowSkillItm(type);
    }
    void Press(const TotalItemData& type)
    {
        // The click goes to the button itself and not through a finger on the screen, so nothing
        // that lies above it can catch the press. The short wait lets the booster start, and tests
        // that add up seconds have to include it.
        Button(type).GuideButton().Click();
        Wait(0.1f);
    }
    void TapOne(int kind = 0) // 0: any
    {
        // Takes the first tile that the rules allow and does nothing when there is none. The
        // return also ends the walk over the board, from which the tap may just have taken a tile.
        for (TileItem& tile : Run().Board())
            if (Run().CanTake(tile) && (kind == 0 || tile.Data.TileID == kind))
                return Panel().Tap(tile);
    }

    // Removes threes of a kind by the rules, covered tiles included, and has the panel show each
    // removal under no booster's name. The count falls in steps of three, so it may end below the
    // target: from 9 with a target of 4 it goes to 6 and then to 3.
    void ClearBoardTo(int tiles)
    {
        while (Run().Board().Count() > tiles) {
            TileList three;
            // The first tile on the board decides the kind, and the next two of that kind join it.
            // With one or two of them in the rack there may be too few left on the board, so call
            // this before tiles are tapped.
            for (TileItem& tile : Run().Board())
                if (three.size() < 3 && (three.empty() || three[0]->Data.TileID == tile.Data.TileID))
                    three.push_back(&tile);
            ASSERT_EQ(three.size(), 3);
            Panel().Do(TotalItemData::None, Run().Sweep(three));
        }
    }

    // A tile without an attachment hides nothing. Any transparency counts, so an attachment that
    // is still fading in is reported too.
    static bool HidesAttachment(const TileItem& tile)
    {
        const AttachItem* item = tile.View->Attachment();
        return item && item->GetBelow<Graphic>(true)->GetColor().a < 1;
    }

    // What is to be seen is what the rules say.
    static std::string Misplaced()
    {
        // Faults are gathered as words, so that a comparison with "" prints which tiles are wrong
        // and in what way.
        std::string misplaced;
        // The branches exclude each other, so a tile is named once, for the first thing that is
        // wrong: its place or parent, then its face, then its attachment. The parent is checked
        // because a tile in the right spot may still hang where the flight has put it.
        for (TileItem& tile : Run().Board())
            if ((tile.View->LocalPosition() - Panel().GetPart<LevelBoard>().PlaceOf(tile)).XY().Length() > 1 ||
                tile.View->Parent() != &*Panel().PlinketParent)
                misplaced += " board " + tile.View->Name();
            else if (tile.View->TileImage().GetSprite() != PlinketUtil::GetTileSprite(tile.Data.TileID))
                misplaced += " face " + tile.View->Name();
            else if (HidesAttachment(tile))
                misplaced += " hidden " + tile.View->Name();
        const RackMotion& rack = Panel().GetPart<RackMotion>();
        // Compares the numbers first, since the walk below visits just the tiles that are shown
        // and would not notice one that the rules have and the screen lacks.
        if (CountChooseTotal(rack.Shown(), false) != CountChooseTotal(Run().Rack(), false))
            misplaced += " rack";
        // Slots are counted through across the groups. The increment stands in the left half of
        // the condition, so it happens for each tile whatever the outcome. It comes before the
        // message is built, so the first slot is reported as 1.
        int slot = 0;
        for (const ChooseBar::Group& group : rack.Shown())
            for (const TileItem* tile : group.Tiles)
                if ((tile->View->WorldPosition() - rack.GetChooseSlotWorldPos(slot++)).XY().Length() > 0.01f ||
                    !Run().Rack().Contains(*tile))
                    misplaced += " slot " + std::to_string(slot);
        return misplaced;
    }

    // How often each analytics event was sent since Open(), by its name. Asking for a name that
    // was not sent gives 0.
    std::map<std::string, int> reported;
    // Declared after the map it writes into, and therefore destroyed before it.
    Registration recorder = Analytics::Recorder.Answer(
        [this](const std::string& event, const Analytics::Parameters&) { ++reported[event]; });
};

} // namespace

TEST_F(BoostersTest, Each_works_within_three_seconds_and_costs_one)
{
    Open(30);
    for (TotalItemData type : OnBoard) {
        SCOPED_TRACE(type.ToString());
        // With two in hand the press must leave exactly one, and there is no need to buy.
        Own(type, 2);
        // Prop_Back needs a tile in the rack to bring back. The second that follows lets the tile
        // land before the board is counted.
        TapOne();
        Wait(1);
        const int onBoard = Run().Board().Count();
        Press(type);
        EXPECT_TRUE(Panel().IsInputLocked());
        EXPECT_EQ(Owned(type), 1);
        // Press() has already let 0.1 seconds go by, so this makes up the three seconds of the
        // test's name.
        Wait(2.9f);
        EXPECT_FALSE(Panel().IsInputLocked());
        EXPECT_EQ(Misplaced(), "");
        // Compares two truths: the shuffle has to keep the number of tiles, and each of the other
        // three has to change it.
        EXPECT_EQ(Run().Board().Count() == onBoard, type == TotalItemData::Prop_ChangePos);
        Wait(1);
        EXPECT_EQ(ObjectiveStore::GetProgress(Booster::Find(type)->Objective, true), 1) << "it counts for a goal";
    }
    // One use for each entry of OnBoard. A booster that reported itself twice, or not at all,
    // would show here.
    EXPECT_EQ(reported["Level_Prop_Use"], 4);
    EXPECT_EQ(log.Said(), "");
}

// Such as a cup that has just been won, when the booster is what an advertisement has paid for.
TEST_F(BoostersTest, A_screen_over_the_level_ends_the_show_but_not_the_work)
{
    // An empty form is enough, since all that counts is that the panel below becomes inactive,
    // which the ASSERT further down confirms.
    AddLayout("Cup", R"(<CenterForm stretch="0"/>)");
    Open(30);
    for (const float seconds : {0.0f, 0.5f, 2.0f}) // not yet begun, the figure, the tiles
        for (TotalItemData type : OnBoard) {
            SCOPED_TRACE(type.ToString() + " " + std::to_string(seconds));
            TapOne();
            Wait(1);
            // At 0 the booster is held back until the panel is covered. At 0.5 and 2 it starts in
            // sight and the cup comes into the middle of its show.
            if (seconds > 0) {
                Panel().GetPart<BoosterUse>().UseForNothing(type);
                Wait(seconds);
            }
            GameManager::UI().ShowUIForm("Cup");
            Wait(0.5f);
            ASSERT_FALSE(Panel().IsActiveInTree());
            if (seconds == 0)
                Panel().GetPart<BoosterUse>().UseForNothing(type);
            GameManager::UI().HideUIForm("Cup");
            // Half of the three seconds that a booster in sight may take. The show therefore
            // cannot start over when the panel returns; the tiles have to go to where the rules
            // already have them.
            Wait(1.5f);
            EXPECT_FALSE(Panel().IsInputLocked());
            EXPECT_EQ(Misplaced(), "");
        }
    EXPECT_EQ(log.Said(), "");
}

// No tile has been tapped, so the rack is empty and Prop_Back has nothing to bring back. The event
// is handed straight to BoosterUse, which must refuse it on its own and not rely on the button
// being unusable.
TEST_F(BoostersTest, What_would_do_nothing_costs_nothing)
{
    Open(30);
    Own(TotalItemData::Prop_Back, 1);
    int used = 0;
    BoosterUse::OnSkillUsed->Add([&](TotalItemData) { ++used; });
    Panel().GetPart<BoosterUse>().HandleSkillEvent(TotalItemData::Prop_Back);
    EXPECT_EQ(Owned(TotalItemData::Prop_Back), 1);
    EXPECT_EQ(used, 0);
    EXPECT_FALSE(Button(TotalItemData::Prop_Back).IsCanUse());
}

TEST_F(BoostersTest, Who_has_none_pays_with_coins)
{
    Open(30);
    Own(TotalItemData::Prop_ChangePos, 0);
    // One coin less than the price, so the press must fail. It is then repeated with exactly 500,
    // which must be enough and leave 0.
    Own(TotalItemData::Coin, 499);
    Press(TotalItemData::Prop_ChangePos);
    EXPECT_EQ(reported["Level_Prop_Purchase_Fail"], 1);
    EXPECT_FALSE(Panel().IsInputLocked());
    // A purchase that fails opens the shop, which has to be gone before the button is pressed
    // again.
    Play("until ShopMenuManager; wait 0.5; tap ShopMenuManager/closeButton; gone ShopMenuManager");

    Own(TotalItemData::Coin, 500);
    Press(TotalItemData::Prop_ChangePos);
    EXPECT_EQ(Owned(TotalItemData::Coin), 0);
    EXPECT_TRUE(Panel().IsInputLocked());
    EXPECT_EQ(reported["Level_Prop_Purchase"], 1);
    // A booster that is bought and used in one press is reported as a purchase and not as a use as
    // well.
    EXPECT_EQ(reported["Level_Prop_Use"], 0);

    // The shuffle has to end before the plus can be tapped. The plus has its own price, and the
    // 300 coins cover it exactly.
    Wait(3);
    Own(TotalItemData::Prop_AddOneStep, 0);
    Own(TotalItemData::Coin, 300);
    Play("tap AddOneTile_Btn; gone AddOneTile_Btn");
    EXPECT_EQ(Owned(TotalItemData::Coin), 0);
    EXPECT_EQ(Run().TileCellNum(), 8);
    EXPECT_EQ(ObjectiveStore::GetProgress(ObjectiveType::Use_ExtraSlot, true), 1);
}

// Looks into the middle of the shuffle, 0.4 seconds after it began. The comparison works both
// ways: glue must be hidden, and any other attachment must still be seen. A second later
// Misplaced() demands that the glue is back as well.
TEST_F(BoostersTest, Glue_does_not_fly_with_one_tile_while_the_board_is_shuffled)
{
    Open(38);
    Panel().Do(TotalItemData::Prop_ChangePos, Run().Shuffle());
    Wait(0.4f);
    for (const TileItem& tile : Run().Board())
        EXPECT_EQ(HidesAttachment(tile), tile.Data.AttachID == Attach::Glue);
    Wait(1);
    EXPECT_EQ(Misplaced(), "");
}

// When a screen has come over the shuffle, they fly as soon as it has gone, and taps count.
TEST_F(BoostersTest, Tiles_in_flight_go_where_the_next_tap_sends_them)
{
    Open(31);
    // The rules shuffle first and the panel then shows the result, so no booster is spent and the
    // bar takes no part.
    Panel().Do(TotalItemData::Prop_ChangePos, Run().Shuffle());
    Wait(0.2f);
    // This tile is taken 0.2 seconds into its flight. It must end in the rack and not go on to the
    // place on the board that it was flying to.
    TapOne();
    Wait(2);
    EXPECT_EQ(Misplaced(), "");

    Panel().Do(TotalItemData::Prop_ChangePos, Run().Shuffle());
    Wait(0.2f);
    // A second shuffle changes the places while the tiles still fly to those of the first.
    // Misplaced() asks for the present places, so a tile that kept its old goal is reported.
    Panel().Do(TotalItemData::None, Run().Shuffle()); // the difficulty has exchanged some
    Wait(2);
    EXPECT_EQ(Misplaced(), "");
}

// At level 8 Prop_Grab is still locked. The press must bring up the hint and leave the input free,
// because no booster has started.
TEST_F(BoostersTest, A_locked_one_says_when_it_opens)
{
    Open(8);
    Press(TotalItemData::Prop_Grab);
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().HasUIForm("WeakHintMenu"); }));
    EXPECT_FALSE(Panel().IsInputLocked());
}

// SetNum() redraws the button while the lock is still springing off. The callback must come all
// the same, since whoever waits for it would otherwise wait without end.
TEST_F(BoostersTest, A_lock_springs_off_whatever_happens_to_the_button_meanwhile)
{
    Open(8);
    bool isOpen = false;
    Button(TotalItemData::Prop_Grab).ShowSkillUnlockAnim(3, [&] { isOpen = true; });
    Button(TotalItemData::Prop_Grab).SetNum(3, true); // the present has landed
    EXPECT_TRUE(WaitUntil([&] { return isOpen; }));
}

// The words appear beside the button and go at the next tap on a tile. The bubble must let fingers
// through, so that this tap reaches the tile below it.
TEST_F(BoostersTest, What_one_does_is_said_until_the_next_touch)
{
    Open(31);
    SkillItem& magnet = Button(TotalItemData::Prop_Absorb);
    const SceneObject& words = *magnet.FindBelow("TextPromptBox");
    magnet.ShowHint();
    Wait(0.1f);
    EXPECT_TRUE(words.IsActive());
    EXPECT_FALSE(Finger::Reaches(*words.Find("Bubble"))) << "a tile may lie below it";
    TapOne();
    EXPECT_FALSE(words.IsActive());
}

// Owning a booster is not enough to be pointed to, since Prop_Grab is still locked at this level.
// The outline is looked at five times, ten seconds apart, to catch a hint that comes late or comes
// back.
TEST_F(BoostersTest, Who_stops_is_pointed_to_what_can_be_used)
{
    Open(15);
    Own(TotalItemData::Prop_Grab, 2); // it is locked for a while yet
    Play("mistakes 6; wait 10");
    for (int hints = 0; hints < 5; ++hints) {
        Wait(10);
        EXPECT_FALSE(Button(TotalItemData::Prop_Grab).FindBelow("SkillImageOutline")->IsActive());
    }
}

TEST_F(BoostersTest, What_one_does_can_be_read_over_all_that_stands_above_it)
{
    Play("cheat Climb 1");
    Open(100);
    Play("wait 4; mistakes 5; until DaliyWatchAdsPrefab");
    // The components come in the order in which they are drawn, so a later position in the list
    // means nearer to the eye. find() gives the first component that belongs to the named part,
    // and comparing two such positions tells which part covers the other.
    const std::vector<Component*> drawn = Panel().GetAllBelow<Component>(true); // one over the other
    const auto find = [&drawn](const char* name) {
        return std::ranges::find_if(
            drawn, [part = Panel().FindBelow(name)](Component* each) { return each->ThisObject().IsBelow(*part); });
    };
    EXPECT_GT(find("TextPromptBox"), find("DaliyWatchAdsPrefab"));
    EXPECT_GT(find("TextPromptBox"), find("LadybugParent"));
}

// Two are in hand, yet the button goes after the first has been used: one is left over and the
// rack stays at eight.
TEST_F(BoostersTest, The_plus_becomes_an_eighth_slot_once)
{
    Open(30);
    Own(TotalItemData::Prop_AddOneStep, 2);
    Play("tap AddOneTile_Btn; gone AddOneTile_Btn");
    EXPECT_EQ(Run().TileCellNum(), 8);
    EXPECT_EQ(Owned(TotalItemData::Prop_AddOneStep), 1);
}

TEST_F(BoostersTest, A_lost_level_that_is_bought_back_goes_on)
{
    Open(30);
    // Fills the rack without ever completing a three. A kind of which two lie there is passed
    // over, as a third would clear them; kinds with none or one are fine. Should nothing but
    // completing tiles be left, the ASSERT ends the test instead of letting the loop run on.
    while (!Run().CheckIsLose()) {
        TileItem* next = nullptr;
        for (TileItem& tile : Run().Board())
            if (Run().CanTake(tile) && Run().Rack().CountOf(tile.Data.TileID) % 3 != 2)
                next = &tile;
        ASSERT_TRUE(next);
        Panel().Tap(*next);
    }
    Wait(1);
    LevelLoss::Record();
    EXPECT_FALSE(Button(TotalItemData::Prop_ChangePos).IsCanUse());
    // Sends the event that a purchase would send, so the test needs neither the offer nor coins.
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::UseCoinToAddThreeBack));
    Wait(5);
    EXPECT_FALSE(Run().CheckIsLose());
    EXPECT_FALSE(Panel().IsInputLocked());
    EXPECT_TRUE(Button(TotalItemData::Prop_ChangePos).IsCanUse());
    EXPECT_EQ(Misplaced(), "");
}

// The magnet takes the last three, so the rules know of the win at once, while the panel declares
// it after the tiles have gone. In the 1.8 seconds between, neither the settings, the back key nor
// the shop may open anything over the level.
TEST_F(BoostersTest, A_level_is_won_when_the_last_three_were_seen_to_go)
{
    Open(30);
    ClearBoardTo(3);
    Panel().GetPart<BoosterUse>().UseForNothing(TotalItemData::Prop_Absorb);
    EXPECT_TRUE(Run().CheckIsWin());
    Panel().Setting_Btn->Click(); // it cannot be left any more
    BackKeyHandler::HandleBack();
    Wait(1.5f);
    Finger::Tap(*Panel().FindBelow("addButton")); // nor can the shop be opened
    Wait(0.3f);
    EXPECT_FALSE(Panel().isWin);
    EXPECT_FALSE(GameManager::UI().HasUIForm("GameSettingPanel"));
    EXPECT_FALSE(GameManager::UI().HasUIForm("ShopMenuManager"));
    EXPECT_TRUE(WaitUntil([] { return Panel().isWin; }));
}

// The offer of an advertisement depends on how far the level has come, so half of the tiles are
// swept away first. The booster that was earned is used at once, which leaves 0 in hand. The other
// button returns to coins, because the one advertisement of this level has been spent.
TEST_F(BoostersTest, An_advertisement_gives_one_a_level)
{
    Open(30);
    Own(TotalItemData::Prop_Absorb, 0);
    Own(TotalItemData::Prop_ChangePos, 0);
    EXPECT_EQ(Button(TotalItemData::Prop_Absorb).CurAdState(), PropAdState::Buy) << "the level has only begun";
    ClearBoardTo(Run().TotalNum() / 2);
    EXPECT_EQ(Button(TotalItemData::Prop_Absorb).CurAdState(), PropAdState::Ad);

    Press(TotalItemData::Prop_Absorb);
    Play("tap AdScreen/Close_Btn; tap PropAdRewardPanel/Use_Btn; wait 0.2");
    EXPECT_TRUE(Panel().IsInputLocked());
    EXPECT_EQ(Owned(TotalItemData::Prop_Absorb), 0);
    EXPECT_EQ(Button(TotalItemData::Prop_ChangePos).CurAdState(), PropAdState::Buy);
}

// The back key closes the reward without using it. The button must then show Hold and the number
// 1, so that the player sees what is waiting there.
TEST_F(BoostersTest, One_that_was_earned_and_kept_for_later_is_on_its_button)
{
    Open(30);
    Own(TotalItemData::Prop_ChangePos, 0);
    ClearBoardTo(Run().TotalNum() / 2);
    Press(TotalItemData::Prop_ChangePos);
    Play("tap AdScreen/Close_Btn; until PropAdRewardPanel; wait 1; back; gone PropAdRewardPanel");
    EXPECT_EQ(Button(TotalItemData::Prop_ChangePos).CurAdState(), PropAdState::Hold);
    EXPECT_EQ(Button(TotalItemData::Prop_ChangePos).FindBelow("ItemNum_Text")->Get<Text>()->GetText(), "1");
}

TEST_F(BoostersTest, One_advertisement_is_enough_when_the_booster_takes_a_moment)
{
    Open(30);
    Own(TotalItemData::Prop_ChangePos, 0);
    ClearBoardTo(Run().TotalNum() / 2);
    Press(TotalItemData::Prop_ChangePos);
    Play("until AdScreen; wait 1");
    // Set once the advertisement is on the screen, so that it slows down what follows and not the
    // advertisement itself. It is a static value and is put back to 0 below.
    ResourceManager::Lateness = 1; // a slow phone
    Play("tap AdScreen/Close_Btn; wait 0.3");
    EXPECT_EQ(Owned(TotalItemData::Prop_ChangePos), 1) << "the game may end before it comes";
    // Pressed while the reward's panel is still loading. This has to lead to that panel and must
    // not ask for a second advertisement.
    Press(TotalItemData::Prop_ChangePos);
    Play("until PropAdRewardPanel; wait 0.5; tap PropAdRewardPanel/Use_Btn; wait 0.2");
    ResourceManager::Lateness = 0;
    EXPECT_FALSE(GameManager::UI().IsShown("AdsCanvasPanel"));
    EXPECT_TRUE(Panel().IsInputLocked()) << "it works";
}

TEST_F(BoostersTest, Who_taps_again_for_an_advertisement_that_did_not_come_pays_no_coins)
{
    Open(30);
    Own(TotalItemData::Prop_ChangePos, 0);
    // With none in hand, the tap on the plus further down would have to be paid with coins, so it
    // is put to the same test as the shuffle.
    Own(TotalItemData::Prop_AddOneStep, 0);
    ClearBoardTo(Run().TotalNum() / 2);
    const int coins = Owned(TotalItemData::Coin);
    Press(TotalItemData::Prop_ChangePos);
    // Losing the connection takes the advertisement away, and the button changes back to its price
    // under a finger that may already be coming down again.
    Play("until AdsCanvasPanel; offline; gone AdsCanvasPanel; wait 0.3");
    ASSERT_EQ(Button(TotalItemData::Prop_ChangePos).CurAdState(), PropAdState::Buy);
    Press(TotalItemData::Prop_ChangePos);
    EXPECT_EQ(Owned(TotalItemData::Coin), coins);
    // The offer returns with the connection and vanishes once more. Taps that come right after
    // this must cost nothing on either button.
    Play("online; wait 1; offline; wait 0.2; tap AddOneTile_Btn");
    Press(TotalItemData::Prop_ChangePos);
    EXPECT_EQ(Owned(TotalItemData::Coin), coins) << "it has just gone";
    // After this pause the price has been in sight long enough, so a press is taken as meant and
    // does cost coins.
    Wait(0.5f);
    Press(TotalItemData::Prop_ChangePos);
    EXPECT_LT(Owned(TotalItemData::Coin), coins);
}

// It comes up where "Try again" was, and over the first tiles.
TEST_F(BoostersTest, A_tap_in_haste_at_the_next_try_starts_no_advertisement)
{
    // Both entries tell the level that it is another try. They have to be there before Open(),
    // since the offer is made as the level begins.
    GameManager::DataNode().SetData("FailLevel", 31);
    GameManager::DataNode().SetData("FailCount", 1);
    Open(31);
    Play("until SkillPropAdsMenu");
    // Taps at the moment the menu appears. This must be ignored, while the same button has to work
    // 0.7 seconds later.
    Finger::Tap(*GameManager::UI().GetUIForm("SkillPropAdsMenu")->FindBelow("Ads_Btn"));
    Wait(0.2f);
    EXPECT_FALSE(GameManager::UI().IsShown("AdsCanvasPanel"));
    Play("wait 0.5; tap Ads_Btn; until AdsCanvasPanel");
}

TEST_F(BoostersTest, A_hard_level_that_was_lost_begins_with_one_offer)
{
    constexpr int Hard = 210;
    // The tests that expect SupportPackMenu all clear this flag before the level opens.
    CommonModel::Instance().SetIsZeroBuyRank(false);
    GameManager::DataNode().SetData("FailLevel", Hard);
    GameManager::DataNode().SetData("FailCount", 1);
    Open(Hard);
    // Two offers are due here: the pack of a hard level and the help for another try. Once the
    // pack has been closed, the second must not follow.
    Play("until SupportPackMenu; back; gone SupportPackMenu; wait 1");
    EXPECT_FALSE(GameManager::UI().HasUIForm("SkillPropAdsMenu"));
}

// The pack has to be there within a second, before the player has begun. KeyRoot is awaited after
// the pack has gone, which fixes the order of the two.
TEST_F(BoostersTest, What_is_sold_before_a_hard_level_opens_before_its_chest_shows_the_keys)
{
    CommonModel::Instance().SetIsZeroBuyRank(false);
    Open(220);
    ASSERT_TRUE(Panel().Data().IsCoinPattern);
    Wait(1);
    ASSERT_TRUE(GameManager::UI().IsShown("SupportPackMenu")) << "later it would open under a finger that plays";
    Play("wait 3; back; gone SupportPackMenu; until KeyRoot");
}

// A try after a loss and a newly unlocked booster both want to open something. The offer comes
// first, with the rack still empty, and the guide follows once the advertisement has been watched
// and the slot given.
TEST_F(BoostersTest, Another_try_offers_its_slot_before_the_new_booster_is_explained)
{
    GameManager::PlayerData().RecordSkillUnlock(TotalItemData::Prop_Grab);
    GameManager::DataNode().SetData("FailLevel", 23);
    GameManager::DataNode().SetData("FailCount", 1);
    Open(23);
    Play("until SkillPropAdsMenu; wait 2");
    EXPECT_TRUE(Run().Rack().IsEmpty());
    Play("tap Ads_Btn; tap AdScreen/Close_Btn; until CommonGuideMenuByFinger");
    EXPECT_TRUE(Run().IsUseAddSkill());
}

// The panel stays after its okButton was tapped, now pointing at a tile. A shuffle moves that tile
// away, so the panel must go, and the process it belongs to must end with it.
TEST_F(BoostersTest, The_finger_at_a_new_tile_goes_when_the_board_is_shuffled)
{
    Open(16);
    Own(TotalItemData::Prop_ChangePos, 1);
    Play("until ElementUnlockPanel; wait 1; tap okButton; wait 1");
    EXPECT_TRUE(GameManager::UI().IsShown("ElementUnlockPanel"));
    Press(TotalItemData::Prop_ChangePos);
    Play("gone ElementUnlockPanel");
    EXPECT_TRUE(WaitUntil([] { return !GameManager::Process().IsPlaying(); })) << "the win would wait for ever";
}

TEST_F(BoostersTest, A_level_begins_when_what_was_bought_before_it_has_been_taken)
{
    constexpr int Hard = 210;
    const auto isOffering = [] {
        return GameManager::Process().IsContainProcess(ProcessType::GameStart_ShowSupportPackMenu);
    };
    CommonModel::Instance().SetIsZeroBuyRank(false);
    // The purchase then goes through without a question that the test would have to answer. This
    // is set before the purchases are initialised.
    dynamic_cast<LocalStore&>(Store::Get()).manners.asks = false;
    GameManager::Purchase().Init();
    Open(Hard);
    Play("until SupportPackMenu; wait 1; tap buyButton; gone SupportPackMenu; wait 3");
    // Three seconds after the pack has closed its process must still be there, because the reward
    // panel is open. It may end once the player has taken what was bought.
    EXPECT_TRUE(isOffering());
    RewardManager::Instance().GetRewardPanel()->Advance();
    Play("wait 4");
    EXPECT_FALSE(isOffering());
}

TEST_F(BoostersTest, What_is_paid_for_during_a_hard_level_is_taken_there_and_not_offered_again_at_the_next_try)
{
    LegacyRegistrar::SparesPopups = true;
    CommonModel::Instance().SetIsZeroBuyRank(false);
    GameManager::PlayerData().SetNowLevel(210);
    // The payment arrives after the pack has been closed, so the reward comes up in the middle of
    // the level. This test starts on the map, because the pack is offered there, before the level
    // opens.
    dynamic_cast<LocalStore&>(Store::Get()).manners = {.asks = false, .paysLater = true};
    game.Start();
    Play("until MapTopPanelManager; wait 1; tap Level_Btn; until SupportPackMenu; wait 1; tap buyButton; wait 1; "
         "tap closeButton; gone SupportPackMenu; away; until DefaultRewardPanel; wait 2; "
         "tap DefaultRewardPanel/blackBg; gone DefaultRewardPanel");
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::GameToGame));
    // Waits for the old panel to go before it waits for one to come; otherwise the level that is
    // being left would already satisfy the second wait.
    Play("gone PlinketPanel; until PlinketPanel; wait 3");
    EXPECT_FALSE(GameManager::UI().IsShown("SupportPackMenu"));
}

// The magnet is at work, so the shuffle that is given now cannot start. It has to be added to what
// the player owns and must not be lost.
TEST_F(BoostersTest, The_daily_gift_is_kept_when_another_booster_is_at_work)
{
    Open(30);
    Own(TotalItemData::Prop_Absorb, 1);
    Own(TotalItemData::Prop_ChangePos, 0);
    Press(TotalItemData::Prop_Absorb);
    Panel().GetPart<DailyBoosters>().GetSkillAction(TotalItemData::Prop_ChangePos);
    EXPECT_EQ(Owned(TotalItemData::Prop_ChangePos), 1);
}

TEST_F(BoostersTest, The_magnet_may_finish_a_level_while_a_three_still_lands)
{
    AddLayout("Cup", R"(<CenterForm stretch="0"/>)");
    Plinket_LevelData level;
    // Six tiles on one layer, at positions 0, 2, 4 and so on up to 10: the first three are of kind
    // 2, the others of kind 3. None covers another, so all can be taken from the start.
    for (int i = 0; i < 6; ++i) // side by side
        level.AllLayerTileDict[1][2 * i] = {.TileID = i < 3 ? 2 : 3};
    Plinket_LevelData::SaveLocal(31, level);
    for (const bool isCovered : {false, true}) {
        SCOPED_TRACE(isCovered ? "behind another screen" : "in sight");
        Open(31);
        Own(TotalItemData::Prop_Absorb, 1);
        for (int i = 0; i < 3; ++i)
            TapOne(2);
        ASSERT_EQ(Run().Board().Count(), 3);
        // Follows the third tap without a pause, so the first three are still landing when the
        // magnet takes the rest.
        Press(TotalItemData::Prop_Absorb);
        EXPECT_TRUE(Run().CheckIsWin());
        if (isCovered) {
            GameManager::UI().ShowUIForm("Cup");
            Wait(1);
            GameManager::UI().HideUIForm("Cup");
        }
        EXPECT_TRUE(WaitUntil([] { return Panel().isWin; }));
        // The level has to be closed before the next round, since Open() would otherwise find the
        // old panel.
        GameManager::UI().HideUIForm("PlinketPanel");
        Wait(1);
    }
}

TEST_F(BoostersTest, The_first_press_after_the_lock_has_sprung_is_free)
{
    const int before = Owned(TotalItemData::Prop_Back);
    Open(5);
    // The condition also acts: at each look it moves a reward panel on, if one is open, until the
    // button can be used and the input is free.
    EXPECT_TRUE(WaitUntil([&] {
        if (RewardPanel* stage = RewardManager::Instance().GetRewardPanel())
            stage->Advance();
        return Button(TotalItemData::Prop_Back).IsCanUse() && !Panel().IsInputLocked();
    }));
    EXPECT_EQ(Owned(TotalItemData::Prop_Back), before + 3);
    // The guide has put one tile into the rack, which gives the press something to bring back. The
    // number in hand must stay at three more than before, which shows that this use was free.
    EXPECT_EQ(CountChooseTotal(Run().Rack(), false), 1);
    Press(TotalItemData::Prop_Back);
    EXPECT_TRUE(Run().Rack().IsEmpty());
    EXPECT_EQ(Owned(TotalItemData::Prop_Back), before + 3);
    EXPECT_TRUE(WaitUntil([] { return !GameManager::UI().HasUIForm("CommonGuideMenuByFinger"); }));
}

// It would cost an ad to get at the tile below, or the level could not be finished at all.
TEST_F(BoostersTest, The_daily_offer_never_covers_a_tile)
{
    Open(100); // its piles reach into the offer's own corner
    Play("wait 4; mistakes 5");
    ASSERT_TRUE(WaitUntil([] { return Panel().GetBelow<DaliyWatchAdsPrefab>() != nullptr; }));
    Wait(1);
    const auto* offer = Panel().GetBelow<DaliyWatchAdsPrefab>();
    EXPECT_TRUE(Finger::Reaches(*offer));
    // The bar is moved up by the height of a banner and back to none, and the offer has to find
    // its place anew. It may hide instead. What counts is the middle of each tile, so touching an
    // edge is allowed.
    for (const float bannerHeight : {0.0f, 170.0f}) {
        Panel().SkillRoot->SetPosition({0, bannerHeight});
        Wait(0.1f);
        for (const TileItem& tile : Run().Board())
            EXPECT_FALSE(offer->IsActive() && offer->WorldBounds().Contains(tile.View->WorldBounds().Center()));
    }
}

// The two taps follow each other without a frame between them. Both may ask for the offer before
// it has appeared, and exactly one must be made.
TEST_F(BoostersTest, The_daily_offer_comes_once_however_fast_the_taps)
{
    Open(100);
    Play("wait 4; mistakes 4");
    TapOne();
    TapOne();
    Wait(1);
    EXPECT_EQ(Panel().GetAllBelow<DaliyWatchAdsPrefab>(true).size(), 1u);
}

TEST_F(BoostersTest, Nobody_loses_while_an_advertisement_or_the_choice_that_it_brings_is_on_its_way)
{
    // Uses up the first, free round, so that the offer leads to an advertisement.
    GameManager::PlayerData().RecordShowDaliyWatchAdsGuide(); // which is free
    Open(100);
    Play("wait 4; mistakes 5; tap DaliyWatchAdsPrefab; wait 0.2");
    EXPECT_FALSE(GameManager::UI().HasUIForm("AdsCanvasPanel")) << "it has just come up, and the finger means a tile";
    Wait(1);
    ResourceManager::Lateness = 1; // a slow phone
    // While the advertisement is loading and while it is shown, further wrong tiles must not end
    // the level. The same is tried again below, in the gap before the choice opens.
    Play("tap DaliyWatchAdsPrefab; wait 0.2; mistakes 2; until AdScreen; wait 5");
    EXPECT_FALSE(Run().CheckIsLose());
    Play("tap AdScreen/Close_Btn; wait 0.2; mistakes 2; until DaliyWatchAdsPanel; wait 1");
    ResourceManager::Lateness = 0;
    EXPECT_FALSE(Run().CheckIsLose());
    Play("tap DaliyWatchAdsPanel/Btns; gone DaliyWatchAdsPanel; wait 4");
    EXPECT_FALSE(Panel().IsInputLocked());
}

TEST_F(BoostersTest, Nobody_has_to_choose_one_when_the_level_has_gone_meanwhile)
{
    Open(31);
    Play("open DaliyWatchAdsPanel; until DaliyWatchAdsPanel");
    // No level is left that could receive the chosen booster, so the panel must not show itself
    // when it is asked for again.
    GameManager::UI().ReleaseAllUIForm();
    Play("open DaliyWatchAdsPanel; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("DaliyWatchAdsPanel")) << "and there is no way out";
}

// The parameter is the number of the level and also the seed, so a failure can be repeated by
// running that one level.
class HastyPlayerTest : public BoostersTest, public testing::WithParamInterface<int> {};

// Presses everything, and never waits for anything, while the difficulty exchanges tiles to help.
TEST_P(HastyPlayerTest, Sees_all_as_it_is)
{
    // Answers true for this one key and leaves all others at their usual value. It holds for as
    // long as the variable lives, which is the whole test.
    const Registration enabled =
        RemoteConfig::Bool.Answer([](const std::string& key, bool usual) { return key == "Dda_Enabled" || usual; });
    Random random(static_cast<uint64_t>(GetParam()));
    Open(GetParam());
    for (TotalItemData type : OnBoard)
        Own(type, 50);
    // Each round makes up to twelve moves in a hurry, then comes to rest and compares screen and
    // rules. The limit of 200 rounds turns a level that makes no progress into a failure.
    for (int round = 0; !Run().CheckIsWin(); ++round) {
        ASSERT_LT(round, 200);
        for (int i = 0; i < 12 && !Run().CheckIsWin(); ++i) {
            // About one move in ten presses a random booster, even if one is already at work. In
            // the others a careful player picks a tile, or none, in which case nothing is tapped.
            if (random.Chance(0.1f))
                Button(OnBoard[random.Range(0, 4)]).GuideButton().Click();
            else if (TileItem* tile = Player(Run(), Careful, random).ChooseTap())
                Panel().Tap(*tile);
            Wait(static_cast<float>(random.Range(0, 20)) * FrameLength);
        }
        if (Run().CheckIsWin())
            break;
        // A loss is bought back, with coins enough for it, so the same level goes on with the rack
        // it had been given.
        if (Run().CheckIsLose()) {
            Own(TotalItemData::Coin, 5000);
            Play("until ShopBuyItemPanel; wait 1; tap Buy_Btn");
        }
        // Long enough for all flights to end; before that Misplaced() would report tiles that are
        // merely on their way.
        Wait(5);
        ASSERT_EQ(Misplaced(), "");
    }
    EXPECT_TRUE(WaitUntil([] { return Panel().isWin; }));
    EXPECT_EQ(log.Said(), "");
}

INSTANTIATE_TEST_SUITE_P(Levels, HastyPlayerTest, testing::Values(26, 32, 36, 147));
