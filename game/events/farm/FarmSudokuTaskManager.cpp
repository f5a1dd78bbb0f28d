/*
 * Decides which phase the weekend is in, and moves wheat, hints, coins and prizes between the
 * player's stock and the saved record. EnsureSchedule closes an old weekend and stores the id of a
 * new one, Join lets the player in, each solved board is committed, and MarkActivityEnded settles
 * what is left. The amounts themselves live in the player data; the record notes only how much of
 * them was bought, put aside or is still owed. Both sides therefore have to change together, and
 * mostly in a fixed order.
 */
#include "game/events/farm/FarmSudokuTaskManager.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuBoardProgress.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/FarmSudokuSchedule.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

namespace {

constexpr const char* ActivityEnabledPrefKey = "FarmSudoku.ActivityEnabled.Local";

FarmSudokuModel& Model()
{
    return FarmSudokuModel::Now();
}

FarmSudokuData& Data()
{
    return Model().Data;
}

int MainLevel()
{
    return GameManager::PlayerData().NowLevel();
}

int CountOf(const TotalItemData& item)
{
    return std::max(0, GameManager::PlayerData().GetItemNum(item));
}

// What is left is of no use any more, but for what was bought.
void ClearStock()
{
    // With 12 wheat, 5 of them bought, 7 are put aside here and 5 stay in stock. The amounts are
    // counted from the stock, so they must be noted before it shrinks.
    Data().leftWheat = std::max(0, CountOf(TotalItemData::FarmSudoWheat) - Data().boughtWheat);
    Data().leftHints = std::max(0, CountOf(TotalItemData::FarmSudoHint) - Data().boughtHints);
    Model().Keep();
    GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoWheat, -Data().leftWheat);
    GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoHint, -Data().leftHints);
}

// The weekend goes on that was over while the clock was ahead. What was bought meanwhile outlives it.
bool GoOn()
{
    const bool isOver = Data().showedLastMenu || Data().activityID == FarmSudokuSchedule::None;
    if (!isOver || !Model().Reopen())
        return false;
    // Has to come before the leftovers return, since all that is in stock now counts as bought.
    // With 5 in stock and 7 put aside, the player ends up with 12 wheat, 5 of them bought.
    Data().boughtWheat = CountOf(TotalItemData::FarmSudoWheat);
    Data().boughtHints = CountOf(TotalItemData::FarmSudoHint);
    // The exchange empties the note, so the same leftovers can't be handed out twice.
    GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoWheat, std::exchange(Data().leftWheat, 0));
    GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoHint, std::exchange(Data().leftHints, 0));
    Model().SaveToLocal();
    return true;
}

// What only records of older versions hold.
void MigrateOldRecord()
{
    // EnsureSchedule comes through here on each call. Emptying the old fields while reading them
    // keeps later calls from adding the same amounts again.
    Data().boughtWheat += std::exchange(Data().lateWheat, 0);
    Data().boughtHints += std::exchange(Data().lateHints, 0);
    if (const int coins = Data().coins; coins > 0) {
        // Zeroed before the coins are paid, so that the next call finds nothing to pay.
        Model().Set(Data().coins, 0);
        FarmSudokuTaskManager::AddCoins(coins);
    }
    if (Model().Set(Data().lastChancePendingHide, false))
        FarmSudokuTaskManager::MarkActivityEnded();
}

bool HasBeenQuiet()
{
    constexpr int Levels = 10;
    // After speaking up at main level 60, the farm may do so again from 70 on.
    return MainLevel() - Data().lastPopMainLevel >= Levels;
}

bool IsOfUseLater(const ItemData& item)
{
    // Hints are worth nothing once the weekend is over, so a stage that is settled late gives its
    // other prizes without them.
    return item.type != TotalItemData::FarmSudoHint;
}

// The prizes of the stage that waits for it, and the mark that they were given.
template <class IsWanted> std::vector<ItemData> Give(IsWanted isWanted)
{
    std::vector<ItemData> rewards;
    // Must be read before the mark is cleared below, because PendingStage goes by that mark. The
    // mark is cleared even if the filter lets nothing through.
    if (const FarmSudokuRewardRow* stage = FarmSudokuTaskManager::PendingStage())
        std::ranges::copy_if(stage->Rewards(), std::back_inserter(rewards), isWanted);
    Model().Set(Data().pendingStageRewardLevel, 0);
    RewardManager::Instance().AddNeedGetReward(rewards);
    return rewards;
}

// Before those who were away for long are spared everything else.
REGISTER(ProcedureResourcesPreload::Steps, 135, FarmSudoku, {[] {
             if (FarmSudokuTaskManager::ShouldSilentCleanupExpiredPeriod())
                 FarmSudokuTaskManager::MarkActivityEnded(); // its prizes are shown with whatever else waits
         }})

} // namespace

// --- The weekend

FarmSudokuTaskManager::Phase FarmSudokuTaskManager::CurrentPhase()
{
    // The order of the checks counts. Until the player has joined, the calendar and the main level
    // decide: in an open weekend, levels 50 to 54 see the preview and 55 on the invitation. After
    // that only the boards, the end time and the wheat matter.
    const FarmSudokuData& data = Data();
    if (!ActivityEnabled() || data.showedLastMenu || MainLevel() < PreviewLevel ||
        !GameManager::Resource().IsHaveAsset("FarmSudokuMenu"))
        return Phase::Hidden;
    if (!data.showedFirstMenu) {
        if (!FarmSudokuSchedule::IsOpenWindow(DateTime::Now()))
            return Phase::Hidden;
        return MainLevel() < UnlockLevel ? Phase::Preview : Phase::Invitation;
    }
    // Solving all boards ends it even in the middle of the weekend. Once time is up, the wheat
    // decides: with some left the player may go on, with none it is over.
    if (HasClearedAll() || (IsEndTimeExpired() && Wheat() == 0))
        return Phase::Over;
    return IsEndTimeExpired() ? Phase::WheatLeft : Phase::Playing;
}

DateTime FarmSudokuTaskManager::EndTime()
{
    return FarmSudokuSchedule::GetEnd(Data().activityID);
}

bool FarmSudokuTaskManager::IsEndTimeExpired()
{
    // Without a valid weekend the end is DateTime::Min, and any moment would count as past it.
    return EndTime() != DateTime::Min && DateTime::Now() >= EndTime();
}

bool FarmSudokuTaskManager::ShouldSettleOnMenuClose()
{
    return CurrentPhase() == Phase::Over;
}

void FarmSudokuTaskManager::EnsureSchedule(DateTime now)
{
    constexpr int Weekend = 2; // days
    MigrateOldRecord();
    if (Model().IsFromWrongClock(EndTime(), Weekend, now)) {
        MarkActivityEnded();
        // The right side is read from the old record before it is replaced. Fields that are not
        // named here fall back to their defaults, so a new field that should survive a wrong clock
        // has to be added.
        Data() = {.boughtWheat = Data().boughtWheat,
                  .boughtHints = Data().boughtHints,
                  .showedLevel1Guide = Data().showedLevel1Guide,
                  .knowsFarm = Data().knowsFarm};
    }
    const int weekend = FarmSudokuSchedule::GetActivityIdForMoment(now);
    // GoOn stands first, as it may bring back an earlier weekend, and then no new one may begin.
    // Otherwise nothing happens outside the open days or when this weekend is already on record.
    if (GoOn() || !FarmSudokuSchedule::IsOpenWindow(now) || Data().activityID == weekend)
        return;
    // A record that never had a weekend has nothing to settle. Its first wheat comes from Join
    // instead.
    if (FarmSudokuSchedule::IsValidWeekendActivityId(Data().activityID))
        OnReset();
    // Comes after OnReset, which replaces the whole record and would wipe the new id.
    Model().Store(Data().activityID, weekend);
}

void FarmSudokuTaskManager::OnReset(bool keepsPlace)
{
    // A copy, because the record is replaced below while its old values are still needed.
    const FarmSudokuData before = Data();
    const bool goesOn = keepsPlace && before.showedFirstMenu && !before.showedLastMenu;
    if (goesOn) {
        // Both read the old record, so they must run before it is replaced. The weekend goes on
        // here, so the stage gives its hints too, unlike in MarkActivityEnded.
        GiveHintBack();
        TakeStageReward();
    } else {
        MarkActivityEnded();
    }
    // The first wheat counts as given in either case: who goes on keeps the stock, and the others
    // get it below. Join then adds none.
    Data() = {.hasFirstWheat = true,
              .showedLevel1Guide = before.showedLevel1Guide,
              .knowsFarm = before.knowsFarm || before.showedFirstMenu};
    if (goesOn) {
        Data().activityID = before.activityID;
        Data().boughtWheat = before.boughtWheat;
        Data().boughtHints = before.boughtHints;
        Data().showedFirstMenu = true;
    } else {
        // Counted before the first wheat is added, or those 20 would pass for bought. With 5 left
        // over, 5 are noted and the stock becomes 25.
        Data().boughtWheat = Wheat(); // nothing else has outlived the last weekend
        Data().boughtHints = HintProps();
        AddWheat(InitialWheat);
    }
    Model().SaveToLocal();
}

void FarmSudokuTaskManager::Join()
{
    // OnReset has already set this when it paid the first wheat itself, so nobody gets it twice.
    if (Model().Set(Data().hasFirstWheat, true))
        AddWheat(InitialWheat);
    Model().Set(Data().showedFirstMenu, true);
    Model().Set(Data().lastPopMainLevel, FarmSudokuData().lastPopMainLevel); // which was the invitation
}

void FarmSudokuTaskManager::MarkActivityEnded()
{
    Give(IsOfUseLater);
    // Goes into stock before ClearStock sorts it. An owed hint that counts as bought, as one paid
    // with coins does, therefore stays, and any other is put aside with the rest.
    GiveHintBack();
    ClearStock();
    FarmSudokuBoardProgress::Clear();
    Data().levelCollectNum = 0;
    // From here on CurrentPhase answers Hidden, until a new record or a reopened weekend takes the
    // place of this one.
    Model().Store(Data().showedLastMenu, true);
}

bool FarmSudokuTaskManager::ShouldSilentCleanupExpiredPeriod()
{
    constexpr double LongAbsenceCleanupDaysAfterEnd = 3;
    // The end is Sunday at 23:59:59, so this begins after the same time on Wednesday. Only those
    // who joined and have not been settled yet are concerned.
    return Data().showedFirstMenu && !Data().showedLastMenu && IsEndTimeExpired() &&
           (DateTime::Now() - EndTime()).TotalDays() > LongAbsenceCleanupDaysAfterEnd;
}

bool FarmSudokuTaskManager::ActivityEnabled()
{
    // A device without this entry counts as enabled.
    return PlayerPrefsPro::GetInt(ActivityEnabledPrefKey, 1) == 1;
}

void FarmSudokuTaskManager::SetActivityEnabled(bool isEnabled)
{
    PlayerPrefsPro::SetInt(ActivityEnabledPrefKey, isEnabled);
    PlayerPrefsPro::Save();
}

// --- What speaks up by itself

bool FarmSudokuTaskManager::CanInvite()
{
    return CurrentPhase() == Phase::Invitation && HasBeenQuiet();
}

bool FarmSudokuTaskManager::CanShowLastChance()
{
    return CurrentPhase() == Phase::WheatLeft && !Data().showedLastChance;
}

void FarmSudokuTaskManager::MarkLastChanceShown()
{
    Model().Set(Data().showedLastChance, true);
}

bool FarmSudokuTaskManager::CanShowAutoPop()
{
    constexpr int AutoPopWheatLimit = 30;
    return CurrentPhase() == Phase::Playing && Wheat() > AutoPopWheatLimit && HasBeenQuiet();
}

void FarmSudokuTaskManager::NoteSpokenUp()
{
    Model().Set(Data().lastPopMainLevel, MainLevel());
}

// --- Wheat, hints and coins

int FarmSudokuTaskManager::Wheat()
{
    return CountOf(TotalItemData::FarmSudoWheat);
}

bool FarmSudokuTaskManager::TryConsumeWheat()
{
    const bool isThere = GameManager::PlayerData().UseItem(TotalItemData::FarmSudoWheat, 1, false);
    // Keeps the bought part from exceeding the stock, which is what makes bought wheat go last.
    // With 10 wheat, 4 of them bought, the note stays at 4 until the stock falls to 3, and then
    // follows it.
    Model().Set(Data().boughtWheat, std::min(Data().boughtWheat, Wheat()));
    return isThere;
}

void FarmSudokuTaskManager::AddWheat(int num)
{
    GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoWheat, num);
}

// Before anybody looks at the calendar: the next weekend would take them for what the last one has left.
void FarmSudokuTaskManager::NoteBought(const std::vector<ItemData>& items)
{
    // Changes only the notes; the stock itself is filled elsewhere.
    FarmSudokuModel& farm = FarmSudokuModel::Instance();
    for (const ItemData& item : items)
        if (item.type == TotalItemData::FarmSudoWheat)
            farm.Data.boughtWheat += item.num;
        else if (item.type == TotalItemData::FarmSudoHint)
            farm.Data.boughtHints += item.num;
    farm.SaveToLocal();
}

bool FarmSudokuTaskManager::PaysForLevels()
{
    return CurrentPhase() == Phase::Invitation || CurrentPhase() == Phase::Playing;
}

void FarmSudokuTaskManager::OnMainLevelWin(int difficulty, bool isFirstWin)
{
    // A first win at difficulty 2 pays 3 * 3 * 2 = 18. In other phases it is 0, which also
    // overwrites the amount noted for the level before.
    const int wheat = PaysForLevels() ? GetMainLevelWheatReward(difficulty) * (isFirstWin ? 2 : 1) : 0;
    AddWheat(wheat);
    Model().Set(Data().levelCollectNum, wheat);
}

int FarmSudokuTaskManager::HintProps()
{
    return CountOf(TotalItemData::FarmSudoHint);
}

void FarmSudokuTaskManager::GrantLevel2HintUnlock()
{
    // The answer of Set guards the gift, so further calls add nothing until the record is
    // replaced.
    if (Model().Set(Data().showedLevel2HintUnlock, true))
        GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoHint, Level2HintUnlockGrant);
}

void FarmSudokuTaskManager::AddCoins(int num)
{
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, num);
    GameManager::Event().Fire(nullptr, CoinNumChangeEventArgs::Create(num, nullptr));
}

void FarmSudokuTaskManager::ConfirmUnlockAnimal(const std::string& animalId, int coinOverride)
{
    // An override of 0 is a real one and pays nothing; only a negative number asks the catalog.
    const int coins = coinOverride < 0 ? FarmSudokuAnimalCatalog::UnlockCoin(animalId) : coinOverride;
    if (!animalId.empty() && coins > 0)
        AddCoins(coins);
}

bool FarmSudokuTaskManager::TryPayHint(HintPrice price)
{
    PlayerDataComponent& player = GameManager::PlayerData();
    // An ad takes nothing from the player here and so always counts as paid.
    const bool isPaid =
        price == HintPrice::Ad || (price == HintPrice::Prop ? player.UseItem(TotalItemData::FarmSudoHint, 1, false)
                                                            : player.UseItem(TotalItemData::Coin, HintCoinCost));
    if (isPaid)
        Model().Set(Data().owesHint, true);
    // This hint never enters the stock, it is only owed. Noted as bought, it outlives the weekend
    // if it is given back. If it is taken, HintIsTaken cuts the note again: with 2 bought hints in
    // stock the note goes to 3, then back to 2.
    if (isPaid && price == HintPrice::Coins)
        NoteBought({{TotalItemData::FarmSudoHint, 1}});
    return isPaid;
}

void FarmSudokuTaskManager::HintIsTaken()
{
    Model().Set(Data().boughtHints, std::min(Data().boughtHints, HintProps()));
    Model().Set(Data().owesHint, false);
}

void FarmSudokuTaskManager::GiveHintBack()
{
    // Clearing the debt and giving the hint hang together, so repeated calls return just one.
    if (Model().Set(Data().owesHint, false))
        GameManager::PlayerData().AddItemNum(TotalItemData::FarmSudoHint, 1);
}

// --- Boards

int FarmSudokuTaskManager::ActivityLevel()
{
    // Once board 50 is solved the record says 51, but this still answers 50. HasClearedAll looks
    // at the raw number to tell the two apart.
    return std::clamp(Data().activityLevel, 1, MaxActivityLevel);
}

bool FarmSudokuTaskManager::HasClearedAll()
{
    return Data().activityLevel > MaxActivityLevel;
}

int FarmSudokuTaskManager::CommitSudokuLevelClearData()
{
    const int cleared = ActivityLevel();
    FarmSudokuBoardProgress::Clear();
    // Solving board 11 ends stage 3, so 11 is noted as waiting and the next board is 12. The note
    // is made before Store, so that it goes in together with the new level.
    if (FarmSudokuRewardCatalog::GetStageEndingAt(cleared))
        Data().pendingStageRewardLevel = cleared;
    Model().Store(Data().activityLevel, cleared + 1);
    return cleared;
}

void FarmSudokuTaskManager::SkipTo(int activityLevel)
{
    FarmSudokuBoardProgress::Clear();
    // Prizes that still wait are dropped, not given. The clamp below also means that a skip can't
    // lead past the last board.
    Data().pendingStageRewardLevel = 0;
    Model().Store(Data().activityLevel, std::clamp(activityLevel, 1, MaxActivityLevel));
}

const FarmSudokuRewardRow* FarmSudokuTaskManager::PendingStage()
{
    const int last = Data().pendingStageRewardLevel;
    // 0 stands for nothing waiting, and a number that ends no stage gives null as well.
    return last > 0 ? FarmSudokuRewardCatalog::GetStageEndingAt(last) : nullptr;
}

std::vector<ItemData> FarmSudokuTaskManager::TakeStageReward()
{
    // Lets every prize through, hints included, because the weekend is still running.
    return Give([](const ItemData&) { return true; });
}
