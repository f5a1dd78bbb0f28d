#include "game/progression/cards/CardModel.h"

#include "game/data/models/LevelModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/framework/Constant.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/resources/CardBackgroundDownloadContributor.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(6, CardModel)
LEDGER_NOTE(CardModel)

namespace {

const std::string CloudKey = "CardModelData";

bool IsFull(const CardData& album, int cardSetId)
{
    const auto cards = album.CardCollectDict.find(cardSetId);
    return cards != album.CardCollectDict.end() && cards->second.size() >= CardModel::CardSetSize;
}

// Of full sets, and of a full album: those that were taken, or those that still wait.
std::vector<ItemData> PrizesOf(const CardData& album, bool areTaken)
{
    std::vector<ItemData> prizes;
    bool isWhole = true;
    for (const CardSet& cardSet : DTCardSetData::Get().GetCurrentCardSetsByActivityID(album.CardActivityID)) {
        isWhole &= IsFull(album, cardSet.CardSetID);
        if (IsFull(album, cardSet.CardSetID) && album.CardCompletedSets.contains(cardSet.CardSetID) == areTaken)
            std::ranges::copy(cardSet.Rewards(), std::back_inserter(prizes));
    }
    if (isWhole && album.IsCompletedActivity == areTaken)
        std::ranges::copy(DTCardSetData::Get().GetCurrentFinalRewardByActivityID(album.CardActivityID),
                          std::back_inserter(prizes));
    return prizes;
}

void Give(const std::vector<ItemData>& prizes)
{
    ReceivedItemsModel::Instance().LeaveOut(prizes);
    for (const ItemData& prize : prizes)
        RewardManager::Instance().SaveRewardData(prize.type, prize.num, true);
}

} // namespace

// --- The season

const CardModel::Season& CardModel::SeasonOf(int activityId)
{
    if (season.id != activityId) {
        const DTCardScheduleData& schedule = DTCardScheduleData::Get();
        season = {activityId, schedule.GetActivityStartTimeByID(activityId),
                  schedule.GetActivityEndTimeByID(activityId)};
        for (const CardSet& cardSet : DTCardSetData::Get().GetCurrentCardSetsByActivityID(activityId))
            season.sets[cardSet.CardSetID] = cardSet;
    }
    return season;
}

// Whoever began an album in the wrong year goes on with it when the clock is right: all seasons have the same sets.
// Nobody knows which of the two clocks was right. So the album returns to its first season when that runs and the other
// is over.
void CardModel::FollowClock(DateTime now)
{
    if (!Data.IsShowedStartPanel)
        return;
    const Season& season = SeasonOf(Data.CardActivityID);
    const bool isAhead = ActivityScheduleHelper::IsFromWrongClock(season.start, 0, now) && !closed.HasEarly();
    const bool mayReturn = Data.FirstActivityID > 0 && now >= season.end;
    const int running = isAhead || mayReturn ? DTCardScheduleData::Get().GetNowActiveActivityID() : 0;
    if (running <= 0 || (mayReturn && running != Data.FirstActivityID))
        return;
    Data.FirstActivityID = mayReturn ? 0 : Data.CardActivityID;
    Set(Data.CardActivityID, running);
}

// One in which the player never began leaves nothing to settle, and gives way by itself. One that was closed while the
// clock was ahead goes on from there: its prizes were paid, and are marked as such.
int CardModel::CardActivityID()
{
    const DateTime now = DateTime::Now();
    FollowClock(now);
    const bool isOn =
        Data.CardActivityID > 0 &&
        (Data.IsShowedStartPanel || (now <= SeasonOf(Data.CardActivityID).end && season.start <= now.AddDays(1)));
    if (isOn)
        return Data.CardActivityID;
    if (const std::optional<CardData> early = closed.TakeBack<CardData>()) {
        Store(Data, *early);
        return Data.CardActivityID;
    }
    if (Data.CardActivityID > 0)
        Data = CardData();
    Set(Data.CardActivityID, DTCardScheduleData::Get().GetNowActiveActivityID());
    return Data.CardActivityID;
}

DateTime CardModel::CardStartTime()
{
    return SeasonOf(CardActivityID()).start;
}

DateTime CardModel::CardEndTime()
{
    return SeasonOf(CardActivityID()).end;
}

std::string CardModel::BgmName()
{
    if (Data.BGM.empty())
        Data.BGM = DTCardScheduleData::Get().GetBGMByID(CardActivityID());
    return Data.BGM.empty() ? "Card_Collection_Summer_BGM" : Data.BGM;
}

bool CardModel::IsHaveCardAsset()
{
    return GameManager::HasResource() && GameManager::Resource().IsHaveAsset(CardBackgroundDownloadContributor::Album);
}

bool CardModel::IsInCardActivity()
{
    return Data.IsShowedStartPanel && !Data.IsShowedEndPanel &&
           LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockCardSetLevel && IsHaveCardAsset() &&
           DateTime::Now() < CardEndTime();
}

void CardModel::ResetData()
{
    closed.Keep(Data);
    Data = CardData();
    Data.CardActivityID = -1;
    SaveToLocal();
}

// --- The album

const std::map<int, CardSet>& CardModel::CardSetDict()
{
    return SeasonOf(CardActivityID()).sets;
}

const std::vector<CardInfo>& CardModel::CardsOfStar(int star)
{
    std::vector<CardInfo>& cards = cardsByStar[star];
    if (cards.empty())
        cards = DTCardInfoData::Get().GetCardInfosByCardStar(star);
    return cards;
}

int CardModel::CardSetCollectNum(int cardSetId) const
{
    const auto found = Data.CardCollectDict.find(cardSetId);
    return found == Data.CardCollectDict.end() ? 0 : static_cast<int>(found->second.size());
}

int CardModel::TotalCollectNum() const
{
    size_t count = 0;
    for (const auto& [cardSetId, cards] : Data.CardCollectDict)
        count += cards.size();
    return static_cast<int>(count);
}

// --- The cloud

CloudMap CardModel::GetNeedSaveToServiceDictAllModelVersion()
{
    return {{CloudKey, ToJson(Data)}};
}

Action CardModel::ReadServiceData(const CloudMap& document)
{
    const auto found = document.find(CloudKey);
    if (found == document.end() || found->second.IsEmpty())
        return [] {};
    CardData read;
    if (std::string error; !FromJson(read, CloudToText(found->second), &error))
        throw std::invalid_argument(error);
    // An album of the season that runs replaces one that still waits here for the end of its own. One of a past season
    // is settled here, unless the next was begun meanwhile.
    const bool isThisSeason =
        read.CardActivityID > 0 && (read.CardActivityID == CardActivityID() ||
                                    read.CardActivityID == DTCardScheduleData::Get().GetNowActiveActivityID());
    // Between two seasons the other phone has none: it has paid all sets, and nothing is left to settle here.
    const bool isSettled = read.CardActivityID < 1 && Data.IsShowedStartPanel && DateTime::Now() >= CardEndTime();
    if (!isThisSeason && !isSettled && !(read.IsShowedStartPanel && !Data.IsShowedStartPanel))
        return [this, read] {
            Give(PrizesOf(Data, true)); // the other phone's items know nothing of them
            if (read.IsShowedStartPanel)
                Give(PrizesOf(read, false));
        };
    return [this, read] {
        Data = read;
        SaveToLocal();
    };
}
