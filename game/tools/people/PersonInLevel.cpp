/*
 * Plays a level by one tap per call, either on a tile or on something that helps. Act notices a
 * new attempt by its start time, and Begin then draws new habits and adds an entry to the day's
 * list of tries. The help functions count in the last entry of that list and in the day's ads, so
 * they rely on Begin having run. When help is needed but none is found, the tile is tapped all the
 * same.
 */
#include "game/tools/people/PersonInLevel.h"

#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/tiles/TileItemView.h"
#include "game/tools/Finger.h"

#include <algorithm>

namespace {

// In the order in which somebody in need thinks of them.
constexpr TotalItemData Boosters[]{TotalItemData::Prop_Absorb, TotalItemData::Prop_Grab, TotalItemData::Prop_ChangePos,
                                   TotalItemData::Prop_Back};

int CountOf(const TotalItemData& booster)
{
    return GameManager::PlayerData().GetItemNum(booster);
}

} // namespace

bool PersonInLevel::Act()
{
    if (!Finger::IsLevelWaiting())
        return false;
    const PlinketPanel& level = *PlinketPanel::Current();
    // The start time and not the level's number is compared, so that a second attempt at the same
    // level counts as a new try.
    if (begunAt != level.Data().RecordStartGameTime)
        Begin(level);
    const TileItem* tile = Finger::ChooseTile(random, mood);
    if (!tile || !Finger::Reaches(*tile->View)) {
        // The obstacle is empty when no tile was chosen or nothing was found at its middle.
        const SceneObject* over = tile ? Pointer::Get().Under(Finger::MiddleOf(*tile->View)) : nullptr;
        obstacle = over ? over->Path() : "";
        return false;
    }
    if (!IsLastSlot(level.Run(), *tile) || !LookForHelp(level))
        Finger::Tap(*tile->View);
    return true;
}

void PersonInLevel::Begin(const PlinketPanel& level)
{
    begunAt = level.Data().RecordStartGameTime;
    mood = HabitsOfSomebody(random);
    const int number = level.Data().LevelNum;
    today.tries.push_back({.level = number,
                           .lostBefore = LevelFirstWinUtil::GetFailTime(number),
                           .isPuzzle = level.Data().IsCalendarChallenge});
}

// The level would be lost by it.
bool PersonInLevel::IsLastSlot(const LevelRun& run, const TileItem& tile)
{
    // With 7 cells, this is true when 6 are taken and fewer than two of the tile's kind lie in the
    // rack. A tile that joins two of its kind is not held back.
    return PlinketBarUtil::CountChooseTotal(run.Rack(), true) == run.TileCellNum() - 1 &&
           run.Rack().CountOf(tile.Data.TileID) < 2;
}

bool PersonInLevel::LookForHelp(const PlinketPanel& level)
{
    constexpr int Usual = 2, MoreForEach = 15, Plenty = 15;
    int owned = CountOf(TotalItemData::Prop_AddOneStep);
    for (const TotalItemData& booster : Boosters)
        owned += CountOf(booster);
    int& used = today.tries.back().boosters;
    // The limit for a try grows with what is owned: 14 boosters allow 2 helps, 30 allow 2 + 30 /
    // 15 = 4. The offer of the day is left alone by those who own 15 or more.
    const bool isFound = used < Usual + owned / MoreForEach &&
                         (UseExtraSlot(level) || (owned < Plenty && TakeDailyOffer()) || UseBooster(level));
    used += isFound;
    return isFound;
}

bool PersonInLevel::UseExtraSlot(const PlinketPanel& level)
{
    return CountOf(TotalItemData::Prop_AddOneStep) > 0 && !level.Run().IsUseAddSkill() &&
           Finger::Press("AddOneTile_Btn");
}

bool PersonInLevel::TakeDailyOffer()
{
    const bool isFree = GameManager::PlayerData().IsShowDaliyWatchAdsGuide();
    // A free offer needs no ad left for today and is not counted as one. The button is pressed
    // last, after the limit has been checked.
    if ((!isFree && today.ads >= person.ads) || !Finger::Press("DaliyDelay_Btn"))
        return false;
    today.ads += !isFree;
    return true;
}

bool PersonInLevel::UseBooster(const PlinketPanel& level)
{
    constexpr int Many = 10; // of one kind
    std::vector<TotalItemData> boosters(std::begin(Boosters), std::end(Boosters));
    // Sorts by full tens, the most first, and keeps the order of need among equals. Counts of 4,
    // 25, 12 and 9 become 0, 2, 1 and 0, so the second kind comes first, then the third, the first
    // and the fourth.
    std::ranges::stable_sort(boosters, std::greater(), [](const TotalItemData& each) { return CountOf(each) / Many; });
    // The way of paying is the outer loop: any booster in hand goes before any for an ad, and that
    // before any for coins.
    for (const PropAdState payment : {PropAdState::Hold, PropAdState::Ad, PropAdState::Buy})
        for (const TotalItemData& booster : boosters) {
            const SkillItem* skill = level.GetPart<BoosterBar>().Find(booster);
            if (!skill || !skill->IsCanUse() || skill->CurAdState() != payment || !IsWorth(payment, booster) ||
                !Finger::Reaches(skill->GuideButton()))
                continue;
            today.ads += payment == PropAdState::Ad;
            Finger::Tap(skill->GuideButton());
            return true;
        }
    return false;
}

bool PersonInLevel::IsWorth(PropAdState payment, const TotalItemData& booster) const
{
    constexpr int SpareCoins = 300;
    if (payment == PropAdState::Ad)
        return today.ads < person.ads;
    // Coins are spent only on the first help of a try, and only if 300 are left after the price.
    return payment == PropAdState::Hold ||
           (today.tries.back().boosters == 0 &&
            GameManager::PlayerData().CoinNum() >= PlinketUtil::GetPropPriceCoinNum(booster) + SpareCoins);
}
