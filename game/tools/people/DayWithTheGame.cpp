/*
 * Plays the game by itself for one day and records what came of it. Live repeats one round: Act
 * looks for something to do and does it, and the words it returns decide how long to wait and what
 * Watch writes down. The counts in today are shared with inLevel and read back by the questions
 * under What they want, so each deed can change the next choice. An empty answer means waiting,
 * and too many of them in a row end the day with an exception. At the bottom, the script step day
 * appends the result to a file as JSON.
 */
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/ui/Button.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/data/tables/DTEndlessTreasureData.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/flow/ProcedureMap.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Log.h"
#include "game/framework/ProcedureComponent.h"
#include "game/level/screen/LevelEnding.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/restore/DecorationOperationPanel.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/wheel/Turntable.h"
#include "game/tools/Album.h"
#include "game/tools/Finger.h"
#include "game/tools/WayOn.h"
#include "game/tools/people/LookShopper.h"
#include "game/tools/people/NextPrizes.h"
#include "game/tools/people/PersonAtAlbum.h"
#include "game/tools/people/PersonAtMergeBoard.h"
#include "game/tools/people/PersonInLevel.h"
#include "game/tools/people/PersonOnFarm.h"
#include "game/ui/GameUIComponent.h"

#include <array>
#include <fstream>
#include <sstream>

// A person's day, from the start of the game until they put it away: levels, stars spent at home, what comes up, and in
// the end a look at the events, where they take what is ready.
class DayWithTheGame {
public:
    DayWithTheGame(Engine& engine, const Person& person, const std::string& albumFolder);

    // One object lives one day, as its counts are never set back. The result belongs to the
    // object, so it has to be read before that is gone.
    const DaysWork& Live();

private:
    struct Offer;
    static const Offer Offers[];
    static constexpr const char* Tile = "a tile";

    std::string Act(); // says what was pressed; nothing: there is nothing to do yet
    bool ActInStory();
    std::string TakeOffer();
    static std::string TakeTreasure();
    static bool IsOnMap();
    std::string ActOnMap();
    std::string VisitNextEvent();
    static std::string ActAtHome(const DecorationOperationPanel& home);
    void NoteTile();
    void Watch(const std::string& deed);
    void EndRow(); // of popups

    // --- What they want
    bool IsTired() const;
    bool WantsAd() const;
    bool WantsSpin() const;
    bool WantsSpinForCoins() const;
    bool WantsPuzzle() const;
    bool WantsLeap() const;
    bool HasPassPrizes() const;
    bool WantsToGoOn() const;
    void NoteAd() { ++today.ads; }
    void NoteGoingOn() { ++today.tries.back().goneOn; }
    void NoteGoingOnForAd();

    Engine& engine;
    const Person person;
    // Members are set up in the order in which they stand here. The helpers below are handed
    // random and likesPuzzles draws from it at once, so it has to stay above them, as person and
    // today have to stay above inLevel.
    Random random = Random::FromEntropy();
    DaysWork today;
    Album album;
    PersonInLevel inLevel{person, today, random};
    PersonAtMergeBoard atMergeBoard{random};
    PersonOnFarm onFarm{random};
    LookShopper looks;

    const bool likesPuzzles = random.Chance(0.7f); // today
    int idle = 0;                                  // steps without a deed
    bool isOver = false;
    bool hasAskedFor = false; // whatever comes up
    size_t eventsVisited = 0; // when they have had enough of levels
    int adsWatched = 0;       // of their own choice
    size_t levelsBegun = 0;
    double lastTile = 0; // when it was tapped; 0: they have gone elsewhere since
    std::string row;     // of popups that nobody has asked for
};

// What comes up and is taken by those who want it. All else is only left.
struct DayWithTheGame::Offer {
    std::string_view button;
    // Null: taken whenever it is there.
    bool (DayWithTheGame::*isWanted)() const = nullptr;
    // Called once the button has answered the tap; null: nothing is counted.
    void (DayWithTheGame::*note)() = nullptr;
};

// The order matters, as TakeOffer takes the first one that is there and wanted. Going on is tried
// for an ad before coins, and the wheel is turned for free, then for an ad, then for coins.
const DayWithTheGame::Offer DayWithTheGame::Offers[]{
    {"ShopBuyItemPanel_Simple/WatchAds_Btn", &DayWithTheGame::WantsAd, &DayWithTheGame::NoteGoingOnForAd},
    {"ShopBuyItemPanel_Simple/Buy_Btn", &DayWithTheGame::WantsToGoOn, &DayWithTheGame::NoteGoingOn},
    {"GameWellDonePanel/AdsFreeCoin_Btn", &DayWithTheGame::WantsAd, &DayWithTheGame::NoteAd},
    {"SkillPropAdsMenu/Ads_Btn", &DayWithTheGame::WantsAd, &DayWithTheGame::NoteAd},
    {"NormalTurntable/FreeByDaliy_Btn"},
    {"NormalTurntable/adsSpinButton", &DayWithTheGame::WantsSpin, &DayWithTheGame::NoteAd},
    {"NormalTurntable/coinSpinButton", &DayWithTheGame::WantsSpinForCoins},
    {"CalendarChallengeMenu/playBtn", &DayWithTheGame::WantsPuzzle},
    {"FrogJumpMenu/Ads_Btn", &DayWithTheGame::WantsLeap, &DayWithTheGame::NoteAd},
    {"ObjectivePanel/m_ClaimButton"},
    {"TilePassMainMenu/claimAllButton", &DayWithTheGame::HasPassPrizes},
    {"DecorationViewPanel/helpButton"},
    {"DecorationViewPanel/DownloadBtn"},
    {"BuyBGPanel/Buy_Btn"},
    {"GameFailPanel/Exit_Btn", &DayWithTheGame::IsTired},
};

DayWithTheGame::DayWithTheGame(Engine& engine, const Person& person, const std::string& folder)
    : engine(engine), person(person), album(engine, folder)
{
}

const DaysWork& DayWithTheGame::Live()
{
    // Seconds to wait after a tile, after any other button, and when there was nothing to do.
    constexpr float BetweenTiles = 0.7f, ToRead = 1, Patience = 0.25f;
    // Both count rounds. 240 empty ones of 0.25 s make about a minute of waiting in vain before
    // Live gives up.
    constexpr int MostIdle = 240, MostDeeds = 8000;
    const double start = engine.clock.RealTime();
    today.date = Format("{0:yyyy-MM-dd}", DateTime::Now());
    today.found = Belongings::OfPlayer();
    for (int deeds = 0; !isOver; ++deeds) {
        album.Look();
        const std::string deed = Act();
        Script(Format("wait {0}", deed.empty() ? Patience : deed == Tile ? BetweenTiles : ToRead)).Play(engine);
        // Comes after the wait, so that the game has had time to answer and Watch reads the level
        // and coins that the deed led to.
        Watch(deed);
        // Changed only now, as Act has just used the old count to measure its patience.
        idle = deed.empty() ? idle + 1 : 0;
        if (idle > MostIdle || deeds > MostDeeds)
            throw std::runtime_error("nothing leads on from " + Album::OpenForms() + inLevel.Obstacle());
        // 0 stands for not yet played. The clock is taken as it stands, not less start, because
        // the time before this day began counts too.
        if (today.secondsToPlay == 0 && !today.tries.empty())
            today.secondsToPlay = static_cast<int>(engine.clock.RealTime());
    }
    today.minutes = static_cast<int>((engine.clock.RealTime() - start) / 60);
    today.owned = Belongings::OfPlayer();
    today.places = DecorationModel::Instance().GetHighestFinishedDecorationAreaID();
    today.nextPrizes = NextPrizes::Shares();
    return today;
}

std::string DayWithTheGame::Act()
{
    constexpr int PatienceOnFarm = 20;
    // The first who finds something to do ends the round, so the order is one of rank: boards in
    // play, then offers and prizes, then home and map. WayOn gets what is left over.
    if (inLevel.Act() || ActInStory()) {
        // Has to follow the deed, which may have added the try that NoteTile looks for.
        NoteTile();
        return Tile;
    }
    if (std::string offer = TakeOffer(); !offer.empty())
        return offer;
    if (std::string treasure = TakeTreasure(); !treasure.empty())
        return treasure;
    if (std::string cards = PersonAtAlbum::Act(); !cards.empty())
        return cards;
    if (atMergeBoard.Act() || onFarm.Act()) {
        lastTile = 0; // that is play, and no wait for the next level
        return Tile;
    }
    // Twenty empty rounds of 0.25 s, about 5 s. After that the steps below get their turn, so that
    // watching cannot hold up the day.
    if (PersonOnFarm::IsWatching() && idle < PatienceOnFarm)
        return "";
    if (Finger::FindButton("DecorationOperationPanel/closeBtn")) // nothing lies over the home
        return ActAtHome(*GameManager::UI().GetUIForm<DecorationOperationPanel>());
    // Only when they came by way of the map. Otherwise nothing is bought here, and the steps below
    // deal with the album.
    if (hasAskedFor && Finger::FindButton("ChangeImagePanel/Close_Btn"))
        return looks.Act();
    if (IsOnMap())
        return ActOnMap();
    return WayOn::Take(idle);
}

// Its boards count as the levels that they stand for.
bool DayWithTheGame::ActInStory()
{
    // Read before the tap, so that the try bears the number of the board that was tapped even if
    // the tap moves the player on.
    const int level = GameManager::PlayerData().NowLevel();
    if (!WayOn::TapTileOfStory())
        return false;
    // Later tiles of the same level find its try at the back and add no second one.
    if (today.tries.empty() || today.tries.back().level != level)
        today.tries.push_back({.level = level});
    return true;
}

std::string DayWithTheGame::TakeOffer()
{
    for (const Offer& offer : Offers) {
        const Button* button = Finger::FindButton(offer.button);
        if (!button || (offer.isWanted && !(this->*offer.isWanted)()))
            continue;
        Finger::Tap(*button);
        // A button that still takes taps has not answered, so nothing is counted and a later round
        // may tap it again. Its name is returned all the same, which sets idle back to 0.
        if (offer.note && !button->IsInteractable()) // else it takes no taps yet
            (this->*offer.note)();
        return std::string(offer.button);
    }
    return "";
}

// The next one of the chain, as long as nothing has to be paid.
std::string DayWithTheGame::TakeTreasure()
{
    const int next = EndlessChestModel::Instance().Data.CurChestId;
    const EndlessTreasureDatas& chest = DTEndlessTreasureData::Get().GetEndlessTreasureDatasById(next);
    // For chest 12 of activity 3 this gives 12_3/RewardBtn.
    const std::string button = Format("{0}_{1}/RewardBtn", next, chest.ActivityID);
    // The product is checked first, so that a chest with a price is never pressed.
    return chest.ProductID == 0 && Finger::Press(button) ? "a treasure" : "";
}

// --- On the map

// Nothing happens any more, and the next level can be begun.
bool DayWithTheGame::IsOnMap()
{
    return dynamic_cast<ProcedureMap*>(GameManager::Procedure().CurrentProcedure()) &&
           GameManager::Process().Count() == 0 && Finger::FindButton("Level_Btn");
}

// Things for the home come first, then levels until they are tired, then events, and last a new
// look. The day can end only here, after EndRow, so no popups are left unwritten.
std::string DayWithTheGame::ActOnMap()
{
    EndRow();
    // What opens from here on is their own doing, and Watch keeps it out of row.
    hasAskedFor = true;
    DecorationModel& home = DecorationModel::Instance();
    if (home.GetOperatingAreaCanDecorateObjectNum() > 0 && Finger::Press("Help_Btn"))
        return "Help_Btn";
    if (home.GetHighestFinishedDecorationAreaID() < DecorationModel::LastChapter && Finger::Press("NewStory_Btn"))
        return "NewStory_Btn"; // behind the last one it only says that more is to come
    if (!IsTired()) {
        // Set back before the press, so that popups on the way into the level count as unasked. If
        // the press fails, the next round on the map sets it again.
        hasAskedFor = false;
        return Finger::Press("Level_Btn") ? "Level_Btn" : "";
    }
    if (std::string event = VisitNextEvent(); !event.empty())
        return event;
    if (looks.IsTempted() && Finger::Press("ChangeBG_Btn"))
        return "ChangeBG_Btn";
    // Live still finishes this round, with its wait and Watch, before it leaves the loop.
    isOver = true;
    return "";
}

std::string DayWithTheGame::VisitNextEvent()
{
    constexpr std::array Events{"CalendarChallengeEntranceBtn/button",
                                "FarmSudokuEntrance/button",
                                "MergeEntrance/button",
                                "ObjectiveEntrance/button",
                                "ObjectiveEntrance/button",
                                "TilePassEntrance/button",
                                "TurntableEntrance/button",
                                "FrogJumpEntranceBtn/button",
                                "CardSetEntrance/button"};
    // The index moves on whether or not the press succeeds. An entrance that is not there is
    // passed over within the same call and not tried again from that place in the list.
    while (eventsVisited < Events.size())
        if (const char* event = Events.at(eventsVisited++); Finger::Press(event))
            return event;
    return "";
}

std::string DayWithTheGame::ActAtHome(const DecorationOperationPanel& home)
{
    if (home.InAnim())
        return "";
    if (Finger::Press("completeAllBtn"))
        return "completeAllBtn";
    if (DecorationModel::Instance().GetOperatingAreaCanDecorateObjectNum() == 0)
        return Finger::Press("DecorationOperationPanel/closeBtn") ? "closeBtn" : "";
    const UnlockDecorationItemBtn* thing = home.CheapestUnlockBtn();
    const Button* button = thing ? thing->GetBelow<Button>() : nullptr;
    if (!button || !Finger::Reaches(*button))
        return ""; // they are about to come
    Finger::Tap(*button);
    return "a thing at home";
}

// --- What they want

bool DayWithTheGame::IsTired() const
{
    // Lost levels count too, and so does the one in play: with 15 levels wanted, they are tired as
    // soon as the 15th try is written down.
    return static_cast<int>(today.tries.size()) >= person.levels;
}

bool DayWithTheGame::WantsAd() const
{
    return today.ads < person.ads;
}

bool DayWithTheGame::WantsSpin() const
{
    return WantsAd() && Turntable::CanWatchAd();
}

// Who is rich plays.
bool DayWithTheGame::WantsSpinForCoins() const
{
    constexpr int FirstPrice = 100, MostPaid = 300, RichEnough = 4000, Rich = 8000;
    const int price = Turntable::CoinPrice();
    // At a price of 100 it takes 4000 coins in hand, at 200 it takes 8000, and above 300 nobody
    // plays.
    return price <= MostPaid && GameManager::PlayerData().CoinNum() >= (price == FirstPrice ? RichEnough : Rich);
}

// Today's, which is free.
bool DayWithTheGame::WantsPuzzle() const
{
    return IsTired() && likesPuzzles && CalendarChallengeModel::Instance().IsTodayFree();
}

bool DayWithTheGame::WantsLeap() const
{
    return WantsAd() && FrogJumpModel::Instance().IsRested();
}

bool DayWithTheGame::HasPassPrizes() const
{
    return TilePassModel::Instance().CheckUnclaimedRewards() > 0;
}

void DayWithTheGame::NoteGoingOnForAd()
{
    NoteAd();
    NoteGoingOn();
}

// Who is not rich does it for the hard levels, and for those that were lost before.
bool DayWithTheGame::WantsToGoOn() const
{
    constexpr int KeptForIt = 500, KeptElse = 2500;
    // Needs at least one try in today, as back() on an empty list is undefined. The same holds for
    // NoteGoingOn.
    const LevelTry& now = today.tries.back();
    // Lost at least twice before; a single loss does not count.
    const bool isWorthIt = now.lostBefore > 1 || DTLevelUtil::GetLevelHard(now.level) > 0;
    // If going on costs 1000, a level that is worth it takes 1500 coins in hand and any other
    // takes 3500.
    return GameManager::PlayerData().CoinNum() >= LevelEnding::ContinuePrice() + (isWorthIt ? KeptForIt : KeptElse);
}

// --- What came of it

void DayWithTheGame::NoteTile()
{
    const double now = engine.clock.RealTime();
    const size_t levels = today.tries.size();
    // True at the first tile of a new try that follows a won one. The exchange stands first, so
    // that levelsBegun is brought up to date at each call. With levelsBegun at 2 and 3 tries, the
    // try at index 1 is asked, whose isWon was set by Watch in an earlier round.
    const bool isNext = std::exchange(levelsBegun, levels) < levels && levels > 1 && today.tries.at(levels - 2).isWon;
    // Swapped before the return below, so that tiles in the middle of a level move lastTile on as
    // well.
    const double last = std::exchange(lastTile, now);
    if (!isNext || last <= 0)
        return;
    // Cut to whole seconds: from 100.4 to 112.9 gives 12.
    today.secondsBetween.push_back(static_cast<int>(now - last));
    Log::Info("[Day] {0} s between two levels", today.secondsBetween.back());
}

void DayWithTheGame::Watch(const std::string& deed)
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    // Only the last try is judged, anew in each round. Once another is added, the one before keeps
    // its answer.
    if (!today.tries.empty())
        today.tries.back().isWon = today.tries.back().isPuzzle
                                       ? CalendarChallengeModel::Instance().CheckFinishDay(DateTime::Today())
                                       : player.NowLevel() > today.tries.back().level;
    if (deed == Tile || deed == "Level_Btn")
        EndRow();
    if (deed.empty() || deed == Tile)
        return;
    // Time spent at home is no wait between two levels, and 0 keeps NoteTile from measuring across
    // it.
    if (deed == "Help_Btn" || deed == "NewStory_Btn")
        lastTile = 0;
    // An ad was chosen if today.ads has grown since the last one was closed. Going from 2 to 3
    // adds nothing; closing another while it is still 3 adds 1, as that one came by itself.
    if (deed == "AdScreen/Close_Btn")
        today.popupAds += std::exchange(adsWatched, today.ads) == today.ads;
    // Level_Btn has to be left out by name, because ActOnMap has already set hasAskedFor back when
    // it presses it.
    if (!hasAskedFor && deed != "Level_Btn")
        row += (row.empty() ? "" : ", ") + deed;
    Log::Info("[Day] {0:HH:mm:ss} level {1}, {2} coins: {3}", DateTime::Now(), player.NowLevel(), player.CoinNum(),
              deed);
}

void DayWithTheGame::EndRow()
{
    // Names gathered since the last call become one entry. An empty row adds none, so it does not
    // matter that both ActOnMap and Watch call this.
    if (!row.empty())
        today.popups.push_back(std::exchange(row, ""));
}

// Lives a day of so many levels and chosen ads, and adds what came of it to a file:
//
//     day 15 8 days.jsonl [ALBUM/]
//
// tools/days makes weeks of them.
namespace {

const Registration day = Script::OwnSteps.Add(0, "day", [](Engine& engine, const std::string& words) {
    Person person;
    std::string file, album;
    // Split at white space, so neither path may contain any. Without a fourth word album stays
    // empty.
    std::istringstream(words) >> person.levels >> person.ads >> file >> album;
    try {
        // The line is written only after the whole day has been lived, so a day that throws adds
        // none.
        std::ofstream(file, std::ios::app) << ToJson(DayWithTheGame(engine, person, album).Live()) << '\n';
    } catch (const std::exception&) {
        engine.SaveScreenshot(file + ".png"); // where it went wrong
        throw;
    }
});

} // namespace
