/*
 * Answers questions about the card tables by scanning their rows on each call: cards by set or
 * star, packs by level, prizes, and the times of seasons. Lists come back as copies, single rows
 * as pointers into the table. A row that is not found gives an empty list, null, DateTime::Min or
 * empty text, so callers need no check beforehand. The schedule is also handed to the background
 * downloader with its times already parsed.
 */
#include "game/progression/cards/CardTables.h"

#include "engine/core/ChooseByWeight.h"
#include "game/data/tables/Rows.h"
#include "game/framework/Dice.h"
#include "game/resources/CardBackgroundDownloadContributor.h"

ANSWER(CardBackgroundDownloadContributor::LoadCardSchedule,
       []() -> std::optional<CardBackgroundDownloadContributor::Seasons> {
           CardBackgroundDownloadContributor::Seasons seasons;
           for (const CardSchedule& row : DTCardScheduleData::Get().CardSchedules)
               seasons.push_back({row.ActivityID, ReadScheduleTime(row.StartTime), ReadScheduleTime(row.EndTime)});
           // An empty schedule is reported as no answer, not as an empty list of seasons.
           return seasons.empty() ? std::nullopt : std::optional(seasons);
       })

std::vector<CardInfo> DTCardInfoData::GetCardInfosByCardSetID(int cardSetId) const
{
    return SelectRows(CardInfos, [cardSetId](const CardInfo& card) { return card.CardSetID == cardSetId; });
}

std::vector<CardInfo> DTCardInfoData::GetCardInfosByCardStar(int star) const
{
    return SelectRows(CardInfos, [star](const CardInfo& card) { return card.CardStar == star; });
}

std::vector<CardPack> DTCardPackData::GetCardPacksByPackageID(int level) const
{
    return SelectRows(CardPacks, [level](const CardPack& pack) { return pack.CardPackageID == level; });
}

std::vector<int> DTCardPackData::RandomGetCardStarListByPackageID(int level) const
{
    const std::vector<CardPack> packs = GetCardPacksByPackageID(level);
    // The pick points into the local list, so its stars are copied out before that list goes.
    // Without a pick the result is empty, and OpenCardPack then draws no cards.
    const CardPack* pack = ChooseByWeight(Dice(), packs, &CardPack::CardStarArrayWeight);
    return pack ? pack->CardStarArray : std::vector<int>();
}

std::vector<CardSet> DTCardSetData::GetCurrentCardSetsByActivityID(int activityId) const
{
    // The row with set 0 carries the prize for the whole album; let in here, it would count as one
    // more set to fill.
    return SelectRows(CardSets,
                      [activityId](const CardSet& row) { return row.ActivityID == activityId && row.CardSetID != 0; });
}

std::vector<ItemData> DTCardSetData::GetCurrentFinalRewardByActivityID(int activityId) const
{
    const CardSet* album = FindRow(
        CardSets, [activityId](const CardSet& row) { return row.ActivityID == activityId && row.CardSetID == 0; });
    return album ? album->Rewards() : std::vector<ItemData>();
}

const CardStarReward* DTCardStarRewardData::GetRewardByID(int id) const
{
    return FindRow(CardStarRewards, &CardStarReward::ID, id);
}

int DTCardScheduleData::GetNowActiveActivityID() const
{
    const DateTime now = DateTime::Now();
    // The window opens a day early so that a preview can be shown: a season starting on the 10th
    // is found from the same hour on the 9th. Where windows overlap, the earlier row wins.
    for (const CardSchedule& row : CardSchedules)
        if (ReadScheduleTime(row.StartTime).AddDays(-1) <= now && now <= ReadScheduleTime(row.EndTime))
            return row.ActivityID;
    return -1;
}

const CardSchedule* DTCardScheduleData::Find(int activityId) const
{
    // Runs backwards so that the last row of an id wins: with three rows, i is 2, 1, 0 in the
    // body. Ids below 1 never reach the rows.
    for (size_t i = CardSchedules.size(); activityId > 0 && i-- > 0;)
        if (CardSchedules[i].ActivityID == activityId)
            return &CardSchedules[i];
    return nullptr;
}

DateTime DTCardScheduleData::GetActivityStartTimeByID(int activityId) const
{
    const CardSchedule* row = Find(activityId);
    return row ? ReadScheduleTime(row->StartTime) : DateTime::Min;
}

DateTime DTCardScheduleData::GetActivityEndTimeByID(int activityId) const
{
    const CardSchedule* row = Find(activityId);
    // An unknown season ends at DateTime::Min, so any comparison with the present finds it over.
    return row ? ReadScheduleTime(row->EndTime) : DateTime::Min;
}

std::string DTCardScheduleData::GetBGMByID(int activityId) const
{
    const CardSchedule* row = Find(activityId);
    return row ? row->BGM : "";
}
