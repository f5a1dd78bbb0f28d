/*
 * Plays the way between the map and a merge event on a running game: taps on the entrance while
 * pictures are missing or late, an end without a network, the last boxes, offers bought from the
 * map. The fixture readies the player, starts the event and then the game, and waits until the map
 * has arrived. After that a test changes the world around the player through server, clock or
 * store, taps on by script, and reads which form is shown or which step still holds the map. A
 * faulty server has to be in place before the map is reached.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureMap.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/ui/GameUIComponent.h"
#include "services/content/ContentDelivery.h"
#include "services/store/LocalStore.h"
#include "tests/game/events/merge/MergeTest.h"
#include "tests/services/content/BrokenServer.h"

namespace {

// A player on the map while an event runs, with a line that comes and goes.
class MergeEntranceTest : public MergeTest {
protected:
    // An ASSERT that fails in here leaves only this helper, and the body of the test goes on after
    // the call.
    void ComeToTheMap(MergeTheme theme)
    {
        GameManager::PlayerData().SetNowLevel(43);
        PlayerBehaviorModel::Instance().RecordHelpFirstGuide();     // nobody leads the player home
        GameManager::PlayerData().SetIsHaveShowSaveDataGuide(true); // nor explains the settings
        LegacyRegistrar::SparesPopups = true;
        // The event runs before the game does, so the map already finds it on arrival.
        Start(theme);
        game.Start();
        Play("until MapTopPanelManager");
        ASSERT_TRUE(WaitUntil(ProcedureMap::HasArrived));
    }
};

} // namespace

TEST_F(MergeEntranceTest, a_tap_fetches_the_pictures_that_are_missing)
{
    BrokenServer server(engine.assets.Folder());
    server.fault = BrokenServer::Fault::Missing;
    ContentDelivery::Get().SetServer(server.Address());
    ContentDelivery::Get().isPatient = true; // the first try is over within the second, however busy the machine is
    ComeToTheMap(MergeTheme::Lily);
    // The premise: with the pictures at hand the first tap would open the board and nothing would
    // be fetched.
    ASSERT_FALSE(MergeManager::CanUseMergeUI());
    Play("tap MergeEntrance; wait 1");
    EXPECT_FALSE(GameManager::UI().HasUIForm("MergeMainMenu_Lily"));
    server.fault = BrokenServer::Fault::None;
    // The second tap may fall into the fetch that the first one began, and the board still has to
    // open.
    Play("tap MergeEntrance; tap MergeEntrance");
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MergeMainMenu_Lily"); }));
    log.Said(); // what went wrong at first
}

TEST_F(MergeEntranceTest, pictures_that_come_late_open_no_board_after_the_next_level)
{
    BrokenServer server(engine.assets.Folder());
    server.fault = BrokenServer::Fault::Stalls;
    ContentDelivery::Get().SetServer(server.Address());
    ComeToTheMap(MergeTheme::Lily);
    ASSERT_FALSE(MergeManager::CanUseMergeUI());
    // The tap begins a fetch that hangs, and a whole level is played before the map comes back.
    Play("tap MergeEntrance; wait 1; won 1; until MapTopPanelManager");
    server.fault = BrokenServer::Fault::None;
    // Only when the pictures have arrived do the three seconds without a board prove anything.
    EXPECT_TRUE(WaitUntil([] { return MergeManager::CanUseMergeUI(); }));
    Play("wait 3");
    EXPECT_FALSE(GameManager::UI().IsShown("MergeMainMenu_Lily"));
}

TEST_F(MergeEntranceTest, nobody_is_interrupted_by_an_end_without_a_network)
{
    ComeToTheMap(MergeTheme::Ocean);
    // The network goes before the clock passes the end, so the map never sees an ended event while
    // online.
    Device::Get().facts.reachability = Reachability::None;
    engine.clock.Advance(TimeSpan::Days(4));
    Wait(2);
    EXPECT_FALSE(GameManager::UI().HasUIForm("MergeLastChanceMenu"));
    // Who taps asks for the popup, and then it comes without a network too.
    Play("tap MergeEntrance; until MergeLastChanceMenu");
}

// The map waits for the farewell, and takes no taps until then.
TEST_F(MergeEntranceTest, who_plays_on_after_the_end_finds_the_map_open_though_the_clock_was_set_right)
{
    ComeToTheMap(MergeTheme::Ocean);
    MergeManager::AddEnergyBoxes(1);
    engine.clock.Advance(TimeSpan::Days(4));
    Play("until MergeLastChanceMenu; wait 1; tap m_MergeButton; until m_CloseButton; wait 1");
    // The clock goes back while the board is still open, so closing it finds the event running
    // again.
    engine.clock.Advance(TimeSpan::Days(-4));
    GameManager::UI().GetUIForm("MergeMainMenu")->OnClose();
    Play("until MapTopPanelManager");
    // An empty name means that no step is left that could hold the map.
    EXPECT_EQ(GameManager::Process().CurrentProcessName(), "");
}

// The raccoon's board closes by itself after the last trade. By then the map waits for the event to end.
TEST_F(MergeEntranceTest, who_wins_with_the_last_boxes_can_take_the_gift_and_finds_the_map_open)
{
    ComeToTheMap(MergeTheme::LoveGiftBattle);
    Play("cheat TradeStage 7");
    engine.clock.Advance(TimeSpan::Days(4));
    // The cheat before left one trade to make. TradeNow makes it on the board, when the event's
    // time is already over, and the board then closes by itself.
    Play("until MergeLastChanceMenu_LoveGiftBattle; wait 1; tap m_MergeButton; until m_GuideMenu; tap m_SkipButton; "
         "cheat TradeNow; until m_NewGiftBoard; wait 2; back; until MergeEndMenuSuccess_LoveGiftBattle; wait 1; "
         "tap m_OkButton; gone MergeEndMenuSuccess_LoveGiftBattle; wait 1");
    // The success menu leads back to the board, where the gift can still be taken. Only the next
    // step back begins the end.
    EXPECT_TRUE(GameManager::UI().IsShown("MergeMainMenu_LoveGiftBattle"));
    Play("back; until MergeEndMenu_LoveGiftBattle; back; until MergeReservedRewardMenu_LoveGiftBattle; back; "
         "until DefaultRewardPanel; wait 2; back; gone DefaultRewardPanel");
    EXPECT_TRUE(WaitUntil([] { return GameManager::Process().CurrentProcessName().empty(); }));
}

TEST_F(MergeEntranceTest, event_that_nobody_can_see_any_more_is_gone_after_the_next_start)
{
    // ComeToTheMap is not used here: the event has to be over before the game starts, so that the
    // start itself meets it.
    Start(MergeTheme::Easter);
    engine.clock.Advance(TimeSpan::Days(7));
    game.Start();
    Play("until MapTopPanelManager");
    EXPECT_FALSE(MergeManager::CheckMergeHasStarted());
}

TEST_F(MergeEntranceTest, offers_have_a_button_until_all_are_taken)
{
    ComeToTheMap(MergeTheme::Ocean);
    const Ref<MapEntrance> button(MapEntrance::Find("MergeOfferEntrance"));
    ASSERT_TRUE(button);
    // The first number is the period that Start gave the event, the last one is the pack.
    PurchaseParts().GiveBesides("", "MergeOffer 10001 0 1");
    Wait(0.5f);
    EXPECT_TRUE(button->IsActive());
    for (int pack = 2; pack <= 4; ++pack)
        PurchaseParts().GiveBesides("", "MergeOffer 10001 0 " + std::to_string(pack));
    Wait(0.5f);
    // The button may be hidden or destroyed by now. The Ref is empty in the second case, and both
    // count as gone.
    EXPECT_FALSE(button && button->IsActive());
}

TEST_F(MergeEntranceTest, boxes_that_are_paid_for_later_count_at_once)
{
    ComeToTheMap(MergeTheme::Ocean);
    // The store buys without a question but leaves the payment open. It is confirmed while the
    // player is away, in the script below.
    dynamic_cast<LocalStore&>(Store::Get()).manners = {.asks = false, .paysLater = true};
    MergeOffers::Buy(
        MergeOffers::Left().front(), [] {}, [] {});
    Play("wait 1; away; until DefaultRewardPanel; wait 2; tap DefaultRewardPanel; wait 3");
    // The event began with 10 boxes and the first pack holds 30, so the map shows 40 before
    // anybody opens the board.
    EXPECT_EQ(MapEntrance::Find("MergeEntrance")->FindBelow("m_NumText")->Get<Text>()->GetText(), "40");
}
