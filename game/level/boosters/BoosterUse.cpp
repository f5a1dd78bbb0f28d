/*
 * Decides whether a pressed or granted booster works, who pays for it, and carries it out. Use
 * checks the lock, then tries the booster on a copy of the run, then settles payment, and only
 * after that changes the real run. The resulting events go to BoosterShow, which plays them while
 * the run is already in its new state. Checks come before payment so that a refusal costs nothing.
 */
#include "game/level/boosters/BoosterUse.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/level/boosters/BoosterAds.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/boosters/BoosterShow.h"
#include "game/level/counters/ObjectiveProgress.h"
#include "game/level/model/difficulty/DdaScoreManager.h"
#include "game/meta/shop/CoinShop.h"
#include "game/ui/UIExtension.h"

LEVEL_PART(41, BoosterUse)

void BoosterUse::Use(const TotalItemData& type, Payment payment)
{
    const Booster& booster = *Booster::Find(type);
    // Only a press is held to the lock; gifts, advertisements and free uses by the game pass.
    if (payment == Payment::Player && !Booster::IsUnLock(type))
        return TellLocked(booster);
    if (!CanWork(type)) {
        // Kept in stock instead, so the player can use it later. Payment::Nobody gets nothing
        // back.
        if (payment == Payment::Advertisement || payment == Payment::Gift) // it was earned all the same
            GameManager::PlayerData().AddItemNum(type, 1);
        return Get<BoosterBar>().ShowSkillItm(type);
    }
    // A free use covers just the booster it was offered for, and goes before both advertisement
    // and stock.
    const bool isFree = payment == Payment::Player && skillFree == type;
    const SkillItem* skill = Get<BoosterBar>().Find(type);
    if (payment == Payment::Player && !isFree && skill && skill->CurAdState() == PropAdState::Ad)
        return Get<BoosterAds>().Ask(type);
    // False means too few coins: the shop has been opened and the run is untouched.
    if (!TryConsumeSkillUse(booster, isFree ? Payment::Nobody : payment))
        return;

    // Given up only here, so a press that was refused above leaves the free use in place.
    if (isFree)
        skillFree = {};
    // From here on the run is ahead of the screen until the show has told these events.
    LevelEvents events = Work(Run(), type);
    (*OnSkillUsed)(type);
    Get<BoosterBar>().StopHints();
    Get<BoosterBar>().ShowSkillItm(type);
    Get<BoosterShow>().ShowPropAnim(booster, std::move(events));
}

void BoosterUse::TellLocked(const Booster& booster)
{
    UIExtension::ShowWeakHint("Theme.Unlock at Level {0}", Vec3(0, -0.2f), {std::to_string(booster.UnlockLevel)});
    Get<BoosterBar>().Find(booster.Item)->ShowLockAnim();
}

// Tried out on a copy, so that nobody pays for nothing.
bool BoosterUse::CanWork(const TotalItemData& type) const
{
    // BoosterShow holds the input lock while it plays, so a second booster is refused until the
    // first is over.
    if (!panel.IsPlaying() || panel.IsInputLocked() || Run().CheckIsLose())
        return false;
    LevelRun trial(Run());
    return !Work(trial, type).empty();
}

// Static and given its run, so the trial and the real use go through the same code. An empty
// result means that nothing could be done.
LevelEvents BoosterUse::Work(LevelRun& run, const TotalItemData& type)
{
    switch (type.Type()) {
    case TotalItemType::Prop_Back:
        return run.TakeBack();
    case TotalItemType::Prop_ChangePos:
        return run.Shuffle();
    case TotalItemType::Prop_Absorb:
        return run.Magnet();
    default:
        return run.Grapple();
    }
}

// Gifts and free uses end here and count for neither objectives nor difficulty. An advertisement
// leaves the stock alone; a press takes one from stock, or else pays coins.
bool BoosterUse::TryConsumeSkillUse(const Booster& booster, Payment payment)
{
    if (payment == Payment::Gift || payment == Payment::Nobody)
        return true;
    if (payment == Payment::Advertisement || GameManager::PlayerData().UseItem(booster.Item, 1))
        RecordUse(booster.Item);
    else if (!Buy(booster.Item))
        return false;
    Get<ObjectiveProgress>().QueueSkillObjectiveProgress(booster.Objective);
    DdaScoreManager::AddDdaScoreAndTrackLevelChange(DdaScoreEvent::UseProp, Data().IsCoinPattern);
    return true;
}

void BoosterUse::RecordUse(const TotalItemData& type) const
{
    constexpr int SkillLogicVersion = 1;
    if (Data().IsCalendarChallenge)
        Analytics::Record("DailyChallenge_Level_Prop_Use",
                          {{"DailyLevel", Data().LevelNum}, {"SkillLogicVersion", SkillLogicVersion}});
    // Sent for calendar challenges too, in addition to the daily record above.
    Analytics::Record("Level_Prop_Use", {{"Level", GameManager::PlayerData().NowLevel()},
                                         {"PropID", type.ID},
                                         {"SkillLogicVersion", SkillLogicVersion}});
}

bool BoosterUse::Buy(const TotalItemData& type)
{
    const int level = GameManager::PlayerData().NowLevel();
    // Price and stock are settled in one call: if it fails, both records are sent, the shop opens
    // and Use stops.
    if (!GameManager::PlayerData().UseItem(TotalItemData::Coin, PlinketUtil::GetPropPriceCoinNum(type), false)) {
        Analytics::Record("Level_Prop_Purchase_Fail", {{"Level", level}});
        Analytics::Record("Coin_Not_Enough",
                          {{"EntranceID", CoinShop::FromBoosters}, {"Source", " BuyProps"}, {"Level", level}});
        CoinShop::Open(CoinShop::FromBoosters);
        return false;
    }
    Analytics::Record("Level_Prop_Purchase", {{"Level", level}, {"PropID", type.ID}});
    if (Data().IsCalendarChallenge)
        Analytics::Record("DailyChallenge_Level_Prop_Purchase", {{"DailyLevel", Data().LevelNum}});
    return true;
}
