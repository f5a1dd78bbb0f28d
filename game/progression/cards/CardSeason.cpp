/*
 * Decides which stage of a card season is due and pays out what the player earned in it. The tests
 * weigh the album's flags against the season's times. Begin, ClaimSet and ClaimAlbum note a
 * payment in the album before Give hands it out, so that a later call finds it taken. Settle runs
 * the same claims for whatever is left and resets the album last, because the claims still need
 * its sets and its season.
 */
#include "game/progression/cards/CardSeason.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/progression/cards/CardModel.h"
#include "game/rewards/RewardManager.h"

namespace {

CardModel& Album()
{
    return CardModel::Instance();
}

bool IsOpenToPlayer()
{
    // The level is asked first: CardActivityID may begin a season, and this test must not cause
    // that for a player below the unlock level.
    return GameManager::PlayerData().NowLevel() >= Constant::GameConfig::UnlockCardSetLevel &&
           Album().CardActivityID() > 0 && Album().IsHaveCardAsset();
}

// Packs that come when nothing is collected any more are kept for the next season.
void Give(const std::vector<ItemData>& rewards)
{
    ReceivedItemsModel::Instance().LeaveOut(rewards);
    // A kept pack is added to what the player owns, where KeptCardPacks finds it later; everything
    // else joins the rewards waiting to be shown.
    for (const ItemData& reward : rewards)
        if (IsCardPack(reward.type) && !IsInCardActivity())
            GameManager::PlayerData().AddItemNum(reward.type, reward.num);
        else
            RewardManager::Instance().AddNeedGetReward(reward.type, reward.num);
}

// Who was away when it ended finds the prizes, and no summary.
REGISTER(LegacyRegistrar::LongAbsence, 60, CardSet, [] {
    if (CardSeason::IsEndDue())
        CardSeason::Settle();
})

} // namespace

bool CardSeason::IsKnown()
{
    return IsOpenToPlayer() && Album().Data.IsShowedPreviewPanel;
}

bool CardSeason::IsPreviewDue()
{
    // Without the last test, a player who first comes in mid-season would get a preview of
    // something already running.
    return IsOpenToPlayer() && !Album().Data.IsShowedPreviewPanel && DateTime::Now() < Album().CardStartTime();
}

bool CardSeason::IsStartDue()
{
    const DateTime now = DateTime::Now();
    // The start counts as inside the season and the end as outside, so at the exact end time this
    // turns false just as IsEndDue turns true.
    return IsOpenToPlayer() && !Album().Data.IsShowedStartPanel && now >= Album().CardStartTime() &&
           now < Album().CardEndTime();
}

bool CardSeason::IsCountdownDue()
{
    constexpr double Soon = 48; // hours
    return IsInCardActivity() && !Album().Data.IsShowedCountdownPanel &&
           (Album().CardEndTime() - DateTime::Now()).TotalHours() <= Soon;
}

bool CardSeason::IsEndDue()
{
    const DateTime now = DateTime::Now();
    // Neither level nor card assets are asked for here, so missing assets do not hold back the
    // settling of a season the player collected in.
    return Album().Data.IsShowedStartPanel && Album().CardActivityID() > 0 &&
           (now >= Album().CardEndTime() || ActivityScheduleHelper::IsFromWrongClock(Album().CardStartTime(), 0, now));
}

std::vector<ItemData> CardSeason::Begin()
{
    if (!IsStartDue()) // or the season has ended under its announcement
        return {};
    // The player collects from this flag on, and Give asks about just that to choose where the
    // pack goes, so the flag comes first.
    Album().Set(Album().Data.IsShowedStartPanel, true);
    const std::vector<ItemData> first{{TotalItemData::CardPack5, 1}};
    Give(first);
    return first;
}

bool CardSeason::IsClaimable(int cardSetId)
{
    return Album().IsSetFull(cardSetId) && !Album().Data.CardCompletedSets.contains(cardSetId);
}

std::vector<ItemData> CardSeason::ClaimSet(int cardSetId)
{
    const auto cardSet = Album().CardSetDict().find(cardSetId);
    if (cardSet == Album().CardSetDict().end() || !IsClaimable(cardSetId))
        return {};
    const std::vector<ItemData> rewards = cardSet->second.Rewards();
    Album().Data.CardCompletedSets.insert(cardSetId);
    Album().SaveToLocal();
    Give(rewards);
    return rewards;
}

std::vector<ItemData> CardSeason::ClaimAlbum()
{
    const size_t sets = Album().CardSetDict().size();
    // With no sets loaded, 0 < 0 would let the claim through, hence the separate test. With 15
    // sets, 14 taken are not enough.
    if (sets == 0 || Album().Data.CardCompletedSets.size() < sets ||
        !Album().Set(Album().Data.IsCompletedActivity, true))
        return {};
    const std::vector<ItemData> rewards =
        DTCardSetData::Get().GetCurrentFinalRewardByActivityID(Album().CardActivityID());
    Give(rewards);
    return rewards;
}

CardSeason::Result CardSeason::Settle()
{
    Result result;
    result.cards = Album().TotalCollectNum();
    result.allSets = static_cast<int>(Album().CardSetDict().size());
    // Counts every full set, but ClaimSet pays only those not yet taken: with 5 full and 3 taken,
    // sets becomes 5 and unclaimed gets the rewards of 2.
    for (const auto& [cardSetId, cardSet] : Album().CardSetDict()) {
        result.sets += Album().IsSetFull(cardSetId);
        for (const ItemData& reward : ClaimSet(cardSetId))
            AddTo(result.unclaimed, reward);
    }
    // Has to follow the loop, since the sets claimed there may be the last ones the album prize
    // was waiting for.
    for (const ItemData& reward : ClaimAlbum())
        AddTo(result.unclaimed, reward);
    Album().ResetData();
    Analytics::Record("Card_Collect_Finished_Cards", {{"Num", result.cards}});
    Analytics::Record("Card_Collect_Finished_Sets", {{"Num", result.sets}});
    return result;
}
