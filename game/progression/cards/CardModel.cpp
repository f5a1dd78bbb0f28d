#include "game/progression/cards/CardModel.h"

#include "game/data/models/LevelModel.h"
#include "game/framework/Constant.h"
#include "game/framework/resources/ResourceComponent.h"

MODEL(6, CardModel)

namespace {

const std::string CloudKey = "CardModelData";

} // namespace

int CardModel::CardActivityID()
{
    if (Data.CardActivityID < 1) {
        Data.CardActivityID = DTCardScheduleData::Get().GetNowActiveActivityID();
        if (Data.CardActivityID > 0)
            SaveToLocal();
    }
    return Data.CardActivityID;
}

DateTime CardModel::CardStartTime()
{
    if (startTime == DateTime::Min)
        startTime = DTCardScheduleData::Get().GetActivityStartTimeByID(CardActivityID());
    return startTime;
}

DateTime CardModel::CardEndTime()
{
    if (endTime == DateTime::Min)
        endTime = DTCardScheduleData::Get().GetActivityEndTimeByID(CardActivityID());
    return endTime;
}

std::string CardModel::BgmName()
{
    if (Data.BGM.empty())
        Data.BGM = DTCardScheduleData::Get().GetBGMByID(CardActivityID());
    return Data.BGM.empty() ? "Card_Collection_Summer_BGM" : Data.BGM;
}

bool CardModel::IsHaveCardAsset()
{
    return GameManager::HasResource() &&
           GameManager::Resource().IsHaveAsset("CardSet" + std::to_string(CardActivityID()));
}

bool CardModel::IsInCardActivity()
{
    return Data.IsShowedStartPanel && !Data.IsShowedEndPanel &&
           LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockCardSetLevel && IsHaveCardAsset() &&
           DateTime::Now() < CardEndTime();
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

const std::map<int, CardSet>& CardModel::CardSetDict()
{
    if (cardSets.empty())
        for (const CardSet& cardSet : DTCardSetData::Get().GetCurrentCardSetsByActivityID(CardActivityID()))
            cardSets[cardSet.CardSetID] = cardSet;
    return cardSets;
}

const std::map<int, std::vector<CardInfo>>& CardModel::StarCardDict()
{
    if (cardsByStar.empty())
        for (int star = 1; star <= 5; ++star)
            cardsByStar[star] = DTCardInfoData::Get().GetCardInfosByCardStar(star);
    return cardsByStar;
}

void CardModel::ResetData()
{
    Data = CardData();
    Data.CardActivityID = -1;
    startTime = endTime = DateTime::Min;
    cardSets.clear();
    SaveToLocal();
}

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
    // An album of the season that runs is taken over even when none has been begun here.
    const bool isThisSeason = read.CardActivityID > 0 && read.CardActivityID == CardActivityID();
    if (!isThisSeason)
        return [] {};
    return [this, read] {
        Data = read;
        SaveToLocal();
    };
}
