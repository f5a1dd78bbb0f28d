/*
 * Plays a table of deals as scripts on a running game and checks that a game cut off in the middle
 * leaves the player with either nothing of the deal or the whole of it. One game makes the player
 * and a second, on the same saves, does the deal while SQLite callbacks copy the save folder after
 * each finished write. Each copy made from the start of the deal on is then opened as a game of
 * its own. What is owned there is compared with the states before and after the deal, and for
 * deals that may happen only once the steps are played again.
 */
#include "game/framework/Cheats.h"
#include "game/tools/Belongings.h"
#include "tests/game/tools/QuietRun.h"

#include <filesystem>
#include <functional>
#include <ostream>
#include <sqlite3.h>
#include <vector>

namespace {

namespace fs = std::filesystem;

// Keeps the saves as they are after every single write: what a game leaves behind that is killed at that moment.
class EveryWrite {
public:
    // Only connections opened after this point are watched, since SQLite runs an auto extension
    // while a connection opens. So the object has to exist before the game that is to be copied
    // starts.
    EveryWrite(fs::path saves, fs::path copies) : saves(std::move(saves)), copies(std::move(copies))
    {
        // SQLite hands an auto extension no pointer of ours, so the callbacks find their object
        // through this static. It holds one object, so there can be only one watcher at a time.
        watching = this;
        // SQLite declares the entry point without parameters but calls it with the connection, an
        // error text and its routines, hence the cast.
        sqlite3_auto_extension(reinterpret_cast<void (*)()>(Opened));
    }
    ~EveryWrite()
    {
        // Cancelling finds the entry by its address, so this must be the same function that was
        // registered.
        sqlite3_cancel_auto_extension(reinterpret_cast<void (*)()>(Opened));
        // A connection that is still open keeps its trace callback; the null tells Ran to do
        // nothing from now on.
        watching = nullptr;
    }

    // Hands over the list and leaves an empty one, so a call also serves to forget what was copied
    // so far. The folders themselves stay on the disk.
    std::vector<std::string> TakeKept() { return std::exchange(kept, {}); }

private:
    // Runs for each new connection. Its result goes back to SQLite, where anything but SQLITE_OK
    // makes the opening of the database fail.
    static int Opened(sqlite3* database, const char**, const void*)
    {
        return sqlite3_trace_v2(database, SQLITE_TRACE_PROFILE, Ran, nullptr);
    }
    // The profile event comes when a statement has finished, so its changes are already in the
    // files. The third argument is that statement.
    static int Ran(unsigned, void*, void* statement, void*)
    {
        auto* ran = static_cast<sqlite3_stmt*>(statement);
        // SQLite counts COMMIT as read-only because the statement itself changes nothing, though
        // it is what makes a transaction last. It is therefore recognised by its text, which has
        // to be exactly this, capitals and all.
        const bool mayWrite = !sqlite3_stmt_readonly(ran) || std::string_view(sqlite3_sql(ran)) == "COMMIT";
        // Autocommit is off inside a transaction. A lone INSERT gives one copy, while BEGIN, two
        // INSERTs and COMMIT give one copy in all, after the COMMIT: a game killed earlier would
        // lose the open transaction anyway.
        if (watching && mayWrite && sqlite3_get_autocommit(sqlite3_db_handle(ran)))
            watching->Keep();
        return 0;
    }
    // Runs inside the callback, on the thread that ran the statement, so the game's next statement
    // there waits until the copy is complete.
    void Keep()
    {
        // The number goes on rising after TakeKept, so each copy gets a new folder and fs::copy
        // never meets a file that is already there.
        const fs::path copy = copies / std::to_string(++count);
        fs::create_directories(copy);
        // The name need only contain .db, so that SQLite's companions such as x.db-wal or
        // x.db-journal come along. Without them a copy could lack changes that are not yet in the
        // main file.
        for (const fs::directory_entry& file : fs::directory_iterator(saves))
            if (file.path().filename().string().find(".db") != std::string::npos)
                fs::copy(file, copy);
        kept.push_back(copy);
    }

    static inline EveryWrite* watching = nullptr;
    const fs::path saves, copies;
    std::vector<std::string> kept;
    int count = 0;
};

// Something that a player gives or gets on the real screens.
struct Deal {
    const char* name;
    // Played once, in the first game, and ends up in the saves that the later games start from.
    const char* player; // steps that make a new one somebody to whom it is offered
    // Played before the belongings are noted, so whatever it changes is not counted as part of the
    // deal. It is played again in each replay.
    const char* way;    // from the map
    // The steps whose writes are copied, and the only ones that must change the belongings.
    const char* deed;
    // If false, a copy is only checked for being whole when it is opened, and the steps are not
    // repeated.
    bool isOnce = true; // a game that was killed before it makes up for it
    int days = 0;       // from the fourth of May on

    // GoogleTest finds this by its argument type and prints the name in its messages instead of
    // the bytes of the struct.
    friend void PrintTo(const Deal& deal, std::ostream* to) { *to << deal.name; }
};

class InterruptedDeals : public testing::TestWithParam<Deal> {
protected:
    // Both the real saves and the copies are played through here, so all games of one test start
    // at the same date.
    void Play(const std::string& saves, const std::function<void(Engine&)>& play)
    {
        // With the 23 days of pinata the game starts on 27 May 2026, with the default 0 on 4 May.
        QuietRun(saves, DateTime(2026, 5, 4, 9).AddDays(GetParam().days),
                 play); // what is on that day is no part of the deal
    }
    // A text makes two states comparable with == and readable in a failure. It takes no game as
    // argument, and the test calls it only while one is running.
    static std::string Owned() { return Belongings::OfPlayer().ToText(); }

    // Must stay above saves, which is built from its path: members are initialised in the order of
    // their declaration.
    const PassingFolder folder;
    const std::string saves = folder.path + "/saves";
    LogWitness log{LogLevel::Error};
};

// Each row follows the order of the fields in Deal, so a row that sets days has to spell out
// isOnce first, as pinata does with true, 23. Neighbouring string pieces are joined without a gap:
// "cheat GuestThread " and "200; ..." become one step only because of the space at the end of the
// first. A way of "wait 0" stands where the deed opens the screen itself.
constexpr Deal Deals[]{
    {"scene", "cheat Level 41; cheat Coins",
     "open ChangeImagePanel; tap BGParent/5/Download_Btn; until BuyBGPanel; wait 1", "tap BuyBGPanel/Buy_Btn; wait 1"},
    {"tiles", "cheat Level 7; cheat Coins", "open ChangeImagePanel; wait 1; tap Tiles; wait 1",
     "tap 2/Buy_Btn; wait 1"},
    {"place", "cheat Level 41; cheat Area 5; cheat Stars",
     "open DecorationOperationPanel; wait 2; tap Skip_Btn; wait 2", "tap completeAllBtn; wait 1"},
    {"party", "cheat Level 41; cheat Area 5; until MapTopPanelManager; area 5 99",
     "until DecorationAreaCompleteMenu; wait 1", "back; wait 3"},
    {"treasure", "cheat Level 41", "open EndlessChestPanel; wait 2", "tap 1_1/RewardBtn; wait 3"},
    {"freePart", "cheat Level 41",
     "open SpringPackMenu; wait 2; tap PaidBuy/BuyBtn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6; back; wait 4",
     "tap FreeClaimBtnA; wait 3"},
    {"cardSet", "cheat Level 41; cheat CardSet 1", "wait 0", "open CardSetBookMenu; wait 3"},
    {"album", "cheat Level 41; cheat CardSet 1; cheat CardSet 2", "cheat Days 40", "tap CardSetEntrance; wait 2"},
    {"starChest", "cheat Level 41; cheat CardStars 60", "open CardSetStorePanel; wait 1", "tap Chest1/starBtn; wait 2"},
    {"gift", "cheat Level 41", "open DaliyGiftPanel; wait 2", "tap Gifts/red; wait 3", false},
    {"goingOn", "cheat Level 41; cheat Coins",
     "tap Level_Btn; until PlinketPanel; wait 4; mistakes; until ShopBuyItemPanel_Simple; wait 1",
     "tap Buy_Btn; wait 2", false},
    {"win", "cheat Level 41", "tap Level_Btn; until PlinketPanel; wait 4", "cheat Win; wait 2", false},
    {"wheel", "cheat Level 8; cheat Quiet", "open NormalTurntable; wait 3", "tap FreeByDaliy_Btn; wait 3"},
    {"goals", "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat GoalsOfToday",
     "open DailyTaskWinPanel; until m_OpenChestButton; wait 1", "tap m_OpenChestButton; wait 2"},
    {"cup",
     "cheat Level 60; cheat Days 58; until MapTopPanelManager; cheat Cup; cheat CupPoints 12000; cheat CupMinutes 10; "
     "cheat CupPoints 12000; cheat CupMinutes 10; cheat CupPoints 12000; cheat CupMinutes 10; wait 1",
     "open WorldCupMainPanel; wait 4", "tap TapToContinuBtn; wait 2"},
    {"pinata",
     "cheat Level 41; until MapTopPanelManager; wait 1; open PinataStartPanel; tap startButton; until "
     "PinataMainMenu; cheat Sticks 8; wait 1",
     "open PinataSmashPanel; wait 2", "tap smashButton; wait 2", true, 23},
    {"beanstalk", "cheat Level 41; until MapTopPanelManager; cheat Roses 35; wait 1", "wait 0",
     "open ClimbBeanstalkMenu_Midsummer; wait 2"},
    {"duel",
     "cheat Level 41; cheat Coins; cheat Days 1; until MapTopPanelManager; cheat Duel 0; cheat DuelWin; cheat DuelEnd",
     "tap PkGameEntrance; until PkGameWinPanel; wait 2", "tap CotinueBtn; wait 2"},
    {"lava", "cheat Level 41; until MapTopPanelManager; cheat LavaWin 7; wait 1", "open LavaDungeonRewardSet; wait 3",
     "tap bgButton; wait 2"},
    {"balloon",
     "cheat Level 41; until MapTopPanelManager; cheat Balloons; open BalloonRiseStartMenu; wait 1; tap startButton; "
     "until BalloonRiseMainMenu; wait 1; tap closeButton; wait 1; cheat BalloonWin; cheat BalloonWin; cheat BalloonWin",
     "tap BalloonRiseEntrance; until BalloonRiseMainMenu; wait 2", "tap playButton; wait 2"},
    {"gold",
     "cheat Level 43; cheat Quiet; until MapTopPanelManager; open GoldCollectionStartPanel; wait 1; cheat Gold 40",
     "wait 0", "open GoldCollectionEndPanel; wait 2"},
    {"frog", "cheat Level 41; cheat Quiet", "open FrogJumpMenu; wait 7",
     "tap Purchase_Btn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6"},
    {"pass", "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat PassBegins; cheat OilDrums 11",
     "open TilePassMainMenu; wait 6", "tap claimAllButton; wait 3"},
    {"passTicket", "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat PassBegins; cheat OilDrums 11",
     "open TilePassActivateMenu; wait 1",
     "tap vipButton; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6; open TilePassEndMenu; wait 2"},
    {"piggy", "cheat Level 41; cheat PiggyBank", "open PiggyBankMenu; wait 1",
     "tap BuyBtn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6"},
    {"mergeOffer",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 4; open MergeOfferMenu_Lily; wait 1; tap "
     "Offer1/m_BuyButton; wait 2; tap Offer2/m_BuyButton; wait 2",
     "open MergeOfferMenu_Lily; wait 1", "tap Offer1/m_BuyButton; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6",
     false},
    {"mergeCoins",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 0; cheat MergeProp 20104; open "
     "MergeMainMenu; until m_GuideMenu; tap m_SkipButton; wait 0.3; tap m_StorageButton; wait 2; back",
     "open MergeMainMenu; wait 1", "tap Square_7; tap Square_7; wait 2"},
    {"mergeGuest",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 14; cheat GuestPieces 5; cheat "
     "GuestThread "
     "200; open MergeMainMenu_Halloween; until storyPanel; tap skipButton; until m_GuideMenu; tap m_SkipButton; wait "
     "1; "
     "back",
     "open MergeMainMenu_Halloween; wait 1", "tap Left/btn; wait 3"},
    {"mergeEnd",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 0; cheat MergeProp 20104; cheat "
     "MergeProp "
     "30102; wait 1",
     "open MergeGiveUpMenu; wait 1", "tap m_GiveUpButton; wait 2"},
    {"mergePrize",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 4; cheat MergeProp 10111; open "
     "MergeMainMenu_Lily; until m_GuideMenu; tap m_SkipButton; wait 0.3; tap m_StorageButton; wait 2; back",
     "open MergeMainMenu_Lily; wait 1", "tap Square_7; tap Square_7; wait 2"},
    {"mergePass",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 14; cheat MergeProp 10103; wait 2; open "
     "MergeMainMenu_Halloween; until storyPanel; tap skipButton; until m_GuideMenu; tap m_SkipButton; wait 0.3; tap "
     "m_SupplyButton; wait 2; back",
     "open MergePassMenu_Halloween; wait 1", "tap Take; wait 2", false},
    {"calendar", "cheat Level 68; cheat Quiet; cheat Days 11; until MapTopPanelManager; cheat CalendarMonth",
     "cheat Days 12; open CalendarChallengeMenu; wait 1; tap playBtn; until PlinketPanel; wait 3", "cheat Win; wait 3"},
    {"treasureSold",
     "cheat Level 41; until MapTopPanelManager; open EndlessChestPanel; wait 2; tap 1_1/RewardBtn; wait 5; tap "
     "2_2/RewardBtn; wait 5; tap 3_3/RewardBtn; wait 5; tap 4_4/RewardBtn; wait 5",
     "open EndlessChestPanel; wait 2", "tap 5_5/RewardBtn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6"},
    {"pack", "cheat Level 41", "open SuperSaverPackMenu; wait 1",
     "tap buyButton; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6", false},
    {"farmSack", "cheat Level 60; cheat Quiet; until MapTopPanelManager; cheat FarmBoard 20; wait 1",
     "open FarmSudokuPlayLevelPanel; wait 1", "tap buyButton; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6", false, 5},
    {"farmHint", "cheat Level 60; cheat Quiet; until MapTopPanelManager; cheat FarmBoard 20; cheat FarmHints; wait 1",
     "open FarmSudokuMenu; until FarmSudokuMenu; wait 3", "tap hintController; wait 2", true, 5},
    {"league",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat League 3; wait 0.5; cheat LeagueEnd; wait 1",
     "open PersonRankFinishedMenu; wait 3", "tap okButton; wait 3"},
    {"mergeBoxForAd", "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 4",
     "open MergeGetBoxMenu_Lily; wait 1", "tap m_Button3; wait 5; tap AdScreen/Close_Btn; wait 2", false},
    {"clovers", "cheat Level 41; cheat Quiet", "wait 1", "cheat Clovers 9999; wait 8"},
    {"passEnd",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat PassBegins; cheat OilDrums 11; wait 1; cheat "
     "PassEnds; wait 1",
     "wait 1", "open TilePassEndMenu; wait 3"},
    {"mergeGoldenPass",
     "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 14; cheat MergeProp 10103; wait 2; open "
     "MergeMainMenu_Halloween; until storyPanel; tap skipButton; until m_GuideMenu; tap m_SkipButton; wait 0.3; tap "
     "m_SupplyButton; wait 2; back; open MergePassMenu_Halloween; wait 1; tap buyVIPBtn; wait 1; tap "
     "StorePurchaseSheet/BuyBtn; wait 6; back",
     "open MergePassMenu_Halloween; wait 1", "tap vipPrize/Take; wait 2", false},
    {"mergeBoxes", "cheat Level 41; cheat Quiet; until MapTopPanelManager; cheat MergeEvent 0",
     "open MergeOfferBoxMenu; wait 1", "tap GreenBtn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6", false},
    {"picnic", "cheat Level 41", "open WeekendPicnicGiftMenu; wait 1",
     "tap BuyBtn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6", false},
    {"stepByStep", "cheat Level 41", "open CommonGiftMenu_CircularThree; wait 1",
     "tap BuyBtn; wait 1; tap StorePurchaseSheet/BuyBtn; wait 6", false},
    {"film", "cheat Level 41",
     "tap Level_Btn; until PlinketPanel; wait 4; cheat Win; until DailyTaskWinPanel; wait 3; back; wait 3; back; until "
     "AdsFreeCoin_Btn; wait 5",
     "tap AdsFreeCoin_Btn; wait 5; tap AdScreen/Close_Btn; wait 2", false},
};

} // namespace

TEST_P(InterruptedDeals, are_done_once_or_not_at_all)
{
    const Deal& deal = GetParam();
    // Waiting for the map at the end lets the first game get that far before it is closed.
    Script player(std::string(deal.player) + "; until MapTopPanelManager");
    // Each game that plays this has just started, so it has to reach the map before the steps of
    // the deal can work.
    Script way(std::string("until MapTopPanelManager; wait 2;") + deal.way);
    Script deed(deal.deed);
    std::string before, after;
    EveryWrite writes(saves, folder.path + "/copies");
    Play(saves, [&](Engine& engine) { player.Play(engine); });
    // A second game on the same saves, so the deal starts from what was really stored and not from
    // what the first game still held in memory.
    Play(saves, [&](Engine& engine) {
        way.Play(engine);
        // Drops the copies from making the player and from the way, so the list holds only what is
        // written from the deed until this game has closed.
        writes.TakeKept();
        before = Owned();
        deed.Play(engine);
        after = Owned();
    });
    // If the deed changed nothing, before and after would be equal and the checks below would
    // prove nothing.
    EXPECT_NE(before, after);
    // The list is taken out before the loop, so copies made while the replays run go into a new
    // list and do not lengthen this one.
    for (const std::string& killed : writes.TakeKept())
        Play(killed, [&](Engine& engine) {
            // Asked before any step is played, so it shows what the game made of the stored state
            // on starting. Anything between the two states, such as a price paid without the
            // goods, fails.
            EXPECT_TRUE(Owned() == before || Owned() == after) << Owned();
            if (!deal.isOnce)
                return;
            // The same steps are tried whichever state was found. If a deal turned 500 coins into
            // 600, a copy with 500 has to reach 600 by doing it now, and a copy with 600 has to
            // stay there and not reach 700.
            Guarded("once more", [&] {
                way.Play(engine);
                deed.Play(engine);
            });
            EXPECT_EQ(Owned(), after);
        });
}

// The name of a deal becomes the end of its test's name, so it has to be unique in the table and
// made of letters, digits and underscores only.
INSTANTIATE_TEST_SUITE_P(All, InterruptedDeals, testing::ValuesIn(Deals),
                         [](const auto& deal) { return deal.param.name; });
