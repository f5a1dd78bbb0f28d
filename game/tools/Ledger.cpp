/*
 * Finds changes in the player's items that nothing explains. Each Close takes a row of numbers,
 * the notes, which change when something is given for a known reason, and compares notes and
 * belongings with those of the last Close. A gain needs a changed note; a loss is also accepted in
 * a level or when something was acquired. The answer is a text of the mistakes, empty when there
 * are none. Ledger keeps the last state between calls, so each change is judged once.
 */
#include "game/tools/Ledger.h"

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "game/data/models/DateModel.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/data/models/LevelModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/PerGame.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/level/boosters/DaliyWatchAdsPanel.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/shop/PurchaseModel.h"
#include "game/meta/shop/packs/GiftPackMenu_OnePlus.h"
#include "game/progression/ObjectiveStore.h"
#include "game/ui/GameUIComponent.h"

namespace {

struct Films {
    int earned = 0;

    Films()
    {
        // Counts up and never back, so each film that was watched to its reward makes the note
        // differ from the last one.
        GameManager::Event().Subscribe(RewardAdEarnedRewardEventArgs::EventId,
                                       [this](Object*, GameEventArgs&) { ++earned; });
    }
};
PerGame<Films> films;

// Three of them bring coins at any moment until their chest has been opened.
int KeysInPlay()
{
    PlinketPanel* level = PlinketPanel::Current();
    const bool hasKeys = level && level->Data().IsCoinPattern && !level->Data().IsHaveOpenCoinPattern;
    // The frame's number differs from one frame to the next, so while keys are in play the note
    // counts as changed at each Close in a later frame. Otherwise it rests at 0.
    return hasKeys ? Clock::Get().FrameCount() : 0;
}

// A gift that cannot work any more goes to the stock.
int GiftBeingChosen()
{
    return GameManager::UI().HasUIForm<DaliyWatchAdsPanel>() ? Clock::Get().FrameCount() : 0;
}

int FreePartsOnSale()
{
    size_t parts = 0;
    for (const UIForm* form : GameManager::UI().GetAllLoadedUIForms())
        if (dynamic_cast<const GiftPackMenu_OnePlus*>(form) && form->IsActiveInTree())
            parts += form->GetAllBelow<GiftPackFreeSlot>().size();
    return static_cast<int>(parts);
}

bool IsRestOfPackHandedOut()
{
    return GameManager::Process().CurrentProcessName().ends_with("Reissue");
}

int LearnedBoosters()
{
    int count = 0;
    for (const auto& [booster, isLearned] : PlayerBehaviorModel::Instance().Data.SkillLockData.IsSkillUnlocks)
        count += isLearned;
    return count;
}

int Print(const std::string& text)
{
    // Shortens a text to a number that is only compared with another from the same run. Equal
    // texts give equal numbers; different ones could in rare cases do so too.
    return static_cast<int>(std::hash<std::string>()(text));
}

int GoalsOfToday()
{
    unsigned sum = 0;
    for (const ObjectiveType type : AllOf<ObjectiveType>())
        sum = 31 * sum + static_cast<unsigned>(ObjectiveStore::GetProgress(type, false));
    return static_cast<int>(sum);
}

// What else changes when something is given.
constexpr int (*OtherNotes[])(){
    // Each entry captures nothing, as a plain function pointer requires. The row is compared as a
    // whole, so one changed number is enough to explain a change.
    [] { return LevelModel::Instance().Data.Level; },
    [] { return static_cast<int>(DecorationModel::Instance().Data.areaGetRewardDic.size()); },
    [] { return static_cast<int>(PurchaseModel::Instance().Data.GrantedPurchases.size()); },
    [] { return EndlessChestModel::Instance().Data.CurChestId; },
    [] { return static_cast<int>(EndlessChestModel::Instance().Data.RecordOverActivityIds.size()); },
    [] { return static_cast<int>(PlayerBehaviorModel::Instance().Data.DaliyGiftData.IsShowDaliyGiftBtn); },
    [] { return DateModel::Instance().LastLoginDate_WelcomeBack().DayOfYear(); }, // a gift for who was away
    [] { return films->earned; },
    LearnedBoosters,
    FreePartsOnSale,
    [] { return static_cast<int>(IsRestOfPackHandedOut()); },
    KeysInPlay,
    GiftBeingChosen,
    [] { return PlayerBehaviorModel::Instance().Data.TurntableData.NormalTurntableDailySpinTime; },
    [] { return Print(PlayerPrefsPro::GetString(ObjectiveStore::ClaimedAllTimeKey)); },
    [] { return Print(PlayerPrefsPro::GetString(ObjectiveStore::ClaimedDailyKey)); },
    GoalsOfToday, // claimed when the day is over, they are forgotten at once
};

} // namespace

std::string Ledger::Close(const Belongings& now)
{
    std::vector<int> newNotes;
    for (const auto& note : LedgerNotes::All)
        newNotes.push_back(Print(note.what()));
    for (const auto note : OtherNotes)
        newNotes.push_back(note());
    // There are always some notes after a Close, so an empty row means that this is the first,
    // with nothing to compare.
    const bool isFirst = notes.empty();
    // Both exchanges happen before the early return, so that the next Close starts from this state
    // even when nothing is reported. The new notes are copied, not moved, since they are still
    // needed for the comparison.
    const bool isNoted = std::exchange(notes, newNotes) != newNotes;
    const Belongings before = std::exchange(owned, now);
    if (isFirst || now == before)
        return "";

    // Boosters may be used up in a level, and a new thing, scene or tile has its price; elsewhere
    // a loss needs a note.
    const bool mayPay = PlinketPanel::Current() || now.things != before.things || now.scenes != before.scenes ||
                        now.tiles != before.tiles;
    std::string mistakes;
    for (const TotalItemType item : AllOf<TotalItemType>()) {
        if (item == TotalItemType::Gasoline || item == TotalItemType::PxItem)
            continue; // they only fly: pass and duel count them themselves
        const int change = now.CountOf(item) - before.CountOf(item);
        // With unchanged notes, an item that goes from 3 to 5 is reported with 2. One that goes
        // from 5 to 3 is reported with -2, unless mayPay holds.
        if ((change > 0 && !isNoted) || (change < 0 && !mayPay && !isNoted))
            mistakes += Format("{0} {1}; ", ToText(item), change);
    }
    return mistakes;
}
