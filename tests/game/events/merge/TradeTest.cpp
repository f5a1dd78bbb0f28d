/*
 * Checks the themes in which a partner takes wished props and gives a present once enough points
 * have come together. Trade::Stage and Trade::Progress hold how far the player is, and many tests
 * set them directly to begin near or after the end. DealOn makes a single trade and hands back its
 * record, while PlayOn plays a whole event one step at a time. Later tests open the menu and check
 * that what is shown agrees with the rules and with what is saved.
 */
#include "game/events/merge/trade/Trade.h"
#include "game/events/merge/trade/TradeMainMenu.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/ui/GameUIComponent.h"
#include "tests/game/events/merge/MergeTest.h"

class TradeTest : public MergeTest {
protected:
    static constexpr int Wished = 10104;

    void Begin(MergeTheme theme)
    {
        // Several tests go through the themes in a loop, so each has to begin without what the one
        // before left.
        MergeManager::Clear();
        Start(theme);
    }
    // Makes a wished prop on an empty square, which must exist, and taps it. The deal is heard
    // during the click itself; without a trade the returned deal is an empty one.
    static TradeDeal DealOn(Chessboard& board)
    {
        struct Listener : ChessboardWitness {
            TradeDeal deal;
            void OnTraded(const TradeDeal& heard) override { deal = heard; }
        } listener;
        // Declared after the listener and therefore destroyed before it, so the board never keeps
        // a witness that is gone.
        const Registration listening = board.Listen(listener);
        board.Click(*board.GenerateProp(Wished, *board.GetEmptySquare()));
        return listener.deal;
    }
    // Merges what it can, taps what gives something, and takes a box when there is nothing else to do.
    static bool PlayOn(Chessboard& board, int& boxes)
    {
        // Each call takes at most one step and returns right after it, because a merge or tap
        // changes the props that the lists were made from. False means that the step failed or
        // that the full board offers nothing more.
        const auto free = [](const Prop& prop) { return prop.IsAvailable(); };
        for (Prop* moved : board.GetProps(free))
            for (Prop* onto : board.GetProps(moved->PropId(), false))
                if (board.CanMerge(*moved, *onto))
                    return board.Drop(*moved, *onto->GetSquare()) == Chessboard::Dropped::Merged;
        Square* square = board.GetEmptySquare();
        // What waits for a tap is tapped at any time. Props with contents or a worth are left
        // alone until the board is full, when tapping them can make room.
        for (Prop* prop : board.GetProps(free))
            if (prop->WaitsForTap() || (!square && !prop->Contents().empty()) || (!square && prop->Worth())) {
                board.Click(*prop);
                return true;
            }
        if (!square)
            return false;
        // Stored props go first and cost nothing; 0 means there are none. Only then is a new prop
        // drawn and counted as a box.
        const int stored = MergeModel::Instance().TakeStoredProp();
        boxes += stored ? 0 : 1;
        board.GenerateProp(stored ? stored : board.Activity().GetGeneratePropId(board.Chance()), *square);
        return true;
    }
};

TEST_F(TradeTest, a_partner_counts_three_throws_and_pays_for_every_part)
{
    for (const auto& [theme, gift, lastPart, roundsUp] :
         {std::tuple(MergeTheme::GemMerchant, 90101, 1, true), std::tuple(MergeTheme::LoveGiftBattle, 90101, 1, false),
          std::tuple(MergeTheme::Xmas, 80101, 0, true)}) {
        SCOPED_TRACE(ToText(theme));
        Begin(theme);
        auto board = Board(6, 7);
        size_t brought = 0;
        // The deal lives in the loop's head, so its gift is seen by the condition after each
        // round. It begins without a gift, which lets the first round run.
        for (TradeDeal deal; !deal.GiftId;) {
            deal = DealOn(*board);
            int value = deal.Before;
            EXPECT_LE(std::ranges::count(deal.Hits, true, &TradeDeal::Hit::IsCritical), 1);
            for (const TradeDeal::Hit& hit : deal.Hits) {
                value += hit.Value;
                brought += hit.Brought.size();
            }
            // Points left over are not carried on: when the total is reached there is a gift and
            // the progress goes back to 0, otherwise it keeps the whole sum.
            EXPECT_EQ(value >= deal.Total, deal.GiftId > 0);
            EXPECT_EQ(Trade::Progress.Get(), deal.GiftId ? 0 : value);
            // Holds only for the themes that round up: there, a sum of 160 or more must already
            // have brought the gift.
            EXPECT_FALSE(roundsUp && !deal.GiftId && value > 159) << "a present of two percent";
            EXPECT_EQ(deal.GiftId, deal.GiftId ? gift : 0);
        }
        // Summed over all the trades of the stage, this makes 6 parts for the first two themes and
        // 5 for Xmas.
        EXPECT_EQ(brought, 5 + lastPart);
        EXPECT_EQ(Trade::Stage.Get(), 2);
        EXPECT_TRUE(Saved()->GetProp(gift)) << "nobody has to see it for that";
    }
}

TEST_F(TradeTest, a_damaged_record_is_no_won_event)
{
    Begin(MergeTheme::GemMerchant);
    // A stage below the first must not count as over, and a trade has to bring points all the
    // same.
    Trade::Stage.Set(-3);
    EXPECT_FALSE(MergeManager::IsOver());
    DealOn(*Board(6, 7));
    EXPECT_GT(Trade::Progress.Get(), 0);
}

TEST_F(TradeTest, seven_gifts_are_within_reach)
{
    for (MergeTheme theme : {MergeTheme::GemMerchant, MergeTheme::LoveGiftBattle, MergeTheme::Xmas}) {
        SCOPED_TRACE(ToText(theme));
        Begin(theme);
        auto board = Saved();
        int boxes = 0;
        // The limit of 1000 only keeps a hopeless game from running for ever; the real range is
        // checked below, from 351 to 559 boxes.
        while (!MergeManager::IsOver() && boxes < 1000)
            ASSERT_TRUE(PlayOn(*board, boxes)) << "stuck after " << boxes << " boxes\n" << Laid(*board);
        EXPECT_GT(boxes, 350);
        EXPECT_LT(boxes, 560);
        EXPECT_FALSE(board->GetProp(Wished)) << "nobody wants these any more";
        EXPECT_EQ(MergeModel::EnergyBoxes(), 0);
    }
}

// Whoever breaks off after the last trade owns as much as somebody who watches it all. What is still wrapped in the end
// is paid as well, and nobody who has won reads that he has lost.
TEST_F(TradeTest, the_last_trade_is_the_players_at_once)
{
    constexpr int LastStage = 7;
    Begin(MergeTheme::GemMerchant);
    Trade::Stage.Set(LastStage);
    // One point short, so the next trade fills the last stage however little it brings.
    Trade::Progress.Set(Trade(*MergeManager::CurActivity()).Total() - 1);
    GameManager::UI().ShowUIForm("MergeMainMenu_GemMerchant");
    Play("until m_GuideMenu; tap m_SkipButton; cheat TradeNow");
    // Taken straight after the trade, before any of the show has run, and compared again once it
    // has been watched.
    const std::string owned = Laid(*Saved());
    EXPECT_NE(owned.find("90107"), owned.npos);
    EXPECT_TRUE(MergeManager::IsOver());
    EXPECT_FALSE(MergeEnding::IsDue()) << "gifts can be opened until the time is up";
    Play("back; until m_NewGiftBoard; wait 2; back; until MergeEndMenuSuccess_GemMerchant"); // nobody leaves without it
    EXPECT_EQ(Laid(*Saved()), owned);

    // Read after the show, so the difference below is only what giving up pays.
    const int coins = GameManager::PlayerData().CoinNum();
    Play("tap m_OkButton; gone MergeEndMenuSuccess_GemMerchant; tap MergeMainMenu_GemMerchant/m_CloseButton; "
         "until MergeGiveUpMenu_GemMerchant; tap m_GiveUpButton; until MergeReservedRewardMenu_GemMerchant");
    EXPECT_EQ(GameManager::PlayerData().CoinNum(), coins + 100); // of two chests
}

// The game may have been closed while the last gift was on its way.
TEST_F(TradeTest, who_has_missed_the_thanks_reads_them_once)
{
    Begin(MergeTheme::GemMerchant);
    // One past the last stage, which counts as won without any trade being made in this session.
    Trade::Stage.Set(8);
    Play("open MergeMainMenu_GemMerchant; until MergeEndMenuSuccess_GemMerchant; tap m_OkButton; "
         "gone MergeEndMenuSuccess_GemMerchant; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("MergeEndMenuSuccess_GemMerchant"));
}

// The partner wants nothing any more that could come out of them.
TEST_F(TradeTest, boxes_that_are_paid_for_and_come_after_the_last_trade_are_there_for_the_next_event)
{
    Begin(MergeTheme::GemMerchant);
    Trade::Stage.Set(8);
    PurchaseParts().GiveBesides("", "MergeOffer 10001 5 3");
    GameManager::PlayerData().SyncAllItemData(); // they have been shown
    Play("open MergeMainMenu_GemMerchant; until MergeEndMenuSuccess_GemMerchant; tap m_OkButton; "
         "gone MergeEndMenuSuccess_GemMerchant");
    // With the event won there is nothing to fetch boxes for, so the button is hidden. The boxes
    // themselves must outlast EndActivity.
    EXPECT_FALSE(MergeMainMenuBase::Current()->FindBelow("m_SupplyButton")->IsActive());
    MergeManager::EndActivity();
    EXPECT_EQ(MergeModel::EnergyBoxes(), 40);
}

TEST_F(TradeTest, who_has_won_and_stays_can_still_go_to_the_map_and_come_back)
{
    Begin(MergeTheme::Xmas);
    Trade::Stage.Set(8);
    // The first close asks whether to give up. After going on from there, the second close leaves
    // at once, without asking again, and the event keeps running.
    Play("open MergeMainMenu_Xmas; until MergeEndMenuSuccess_Xmas; tap m_OkButton; gone MergeEndMenuSuccess_Xmas; "
         "tap MergeMainMenu_Xmas/m_CloseButton; until MergeGiveUpMenu_Xmas; tap m_MergeButton; "
         "gone MergeGiveUpMenu_Xmas; tap MergeMainMenu_Xmas/m_CloseButton; gone MergeMainMenu_Xmas");
    EXPECT_TRUE(MergeManager::CheckMergeHasStarted());
    EXPECT_FALSE(MergeEnding::IsDue());
}

TEST_F(TradeTest, a_screen_keeps_up_with_a_whole_event)
{
    Begin(MergeTheme::LoveGiftBattle);
    GameManager::UI().ShowUIForm("MergeMainMenu_LoveGiftBattle");
    Play("until m_GuideMenu; tap m_SkipButton");
    auto& screen = dynamic_cast<TradeMainMenu&>(*MergeMainMenuBase::Current());
    // Plays on every 0.05 seconds without waiting for the screen, so moves pile up faster than
    // they can be shown. Only a gift makes it stop until the board for it has been closed.
    for (int boxes = 0; !MergeManager::IsOver(); Wait(0.05f)) {
        ASSERT_TRUE(PlayOn(screen.Rules(), boxes));
        if (screen.Partner().IsGiving())
            Play("until m_NewGiftBoard; wait 1.5; tap m_NewGiftBoard/m_BgButton; wait 0.6");
    }
    // After all that haste each prop in the rules must still have a view that can be seen.
    for (const Prop* prop : screen.Rules().GetProps())
        EXPECT_TRUE(prop->View && prop->View->IsActive()) << prop->PropId();
    EXPECT_TRUE(GameManager::UI().IsShown("MergeEndMenuSuccess_LoveGiftBattle"));
}

TEST_F(TradeTest, a_partner_praises_only_what_was_done)
{
    Begin(MergeTheme::Xmas);
    GameManager::UI().ShowUIForm("MergeMainMenu_Xmas");
    for (int guide = 0; guide < 3; ++guide) // who he is, what he wants, and where it comes from
        Play("until m_GuideMenu; tap m_SkipButton; gone m_GuideMenu");
    Play("wait 3; tap m_SupplyButton; until m_GuideMenu; tap m_SkipButton; wait 3; gone m_GuideMenu"); // how to merge
    // Skipping the guide above brought no praise within three seconds; the merge itself has to
    // bring the next one.
    Play("drag Square_16 Square_17; until m_GuideMenu");
}

// On a full board it lies where the finger has just traded.
TEST_F(TradeTest, who_goes_on_tapping_does_not_take_what_the_partner_still_holds)
{
    constexpr int Guides = 60, Filling = 60103, SmallCoin = 20101;
    Begin(MergeTheme::GemMerchant);
    // Marks the guides 0 to 59 as seen, so that none of them gets in the way of the taps.
    for (int guide = 0; guide < Guides; ++guide)
        SeenGuides.Note(guide);
    Play("open MergeMainMenu_GemMerchant; wait 4");
    Chessboard& rules = MergeMainMenuBase::Current()->Rules();
    // A reference, so that it shows later what has come to lie there. The wished prop goes to the
    // same square, as nothing has been filled in between.
    const Square& place = *rules.GetEmptySquare();
    rules.GenerateProp(Wished, *rules.GetEmptySquare());
    // Fills all other squares, so the one freed by the trade is the only place where something can
    // land.
    while (Square* square = rules.GetEmptySquare())
        rules.GenerateProp(Filling, *square);
    // Squares are numbered row by row: with 7 columns, row 2 and column 2 give Square_16.
    const std::string tap = "tap Square_" + std::to_string(place.Row * rules.Cols() + place.Col) + "; wait 0.15; ";
    // The first tap trades and the other three hit the same square within half a second. The coin
    // that comes to lie there must not be taken by them.
    Play("wait 1; " + tap + tap + tap + tap + "wait 2");
    ASSERT_TRUE(place.FilledProp);
    EXPECT_EQ(place.FilledProp->PropId(), SmallCoin);
}
