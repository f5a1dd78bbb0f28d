/*
 * Keeps the player's progress in restoring areas: the chapter reached, the one being worked on,
 * the items in place and the rewards taken. A chapter is a position in the player's order, an area
 * id names the content; GetAlteredDecorationAreaID leads from one to the other, and the two differ
 * only where 9 and 11 have changed places. Restore pays stars and puts items in place,
 * CompleteNowArea gives the reward of the chapter reached. The answers registered at the top let
 * DecorationAreas ask for this progress.
 */
#include "game/meta/decoration/DecorationModel.h"

#include "game/ads/value/AnalyticsMilestoneTracker.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTDecorateArea.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/resources/DecorationAreas.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(12, DecorationModel)

ANSWER(DecorationAreas::CurrentId, [] { return DecorationModel::Instance().Data.DecorationAreaID; })
ANSWER(DecorationAreas::Altered, [](int id) { return DecorationModel::Instance().GetAlteredDecorationAreaID(id); })
ANSWER(DecorationAreas::IsComplete, [](int id) { return DecorationModel::Instance().CheckTargetAreaIsComplete(id); })
ANSWER(DecorationAreas::NowResourceName, [] { return DecorationModel::Instance().GetNowAreaResourceName(); })
ANSWER(DecorationAreas::NeedDownNameList, [] { return DecorationModel::Instance().GetNeedDownNameList(false, 0); })

void DecorationModel::SetDecorationAreaID(int chapter)
{
    chapter = std::min(chapter, LastChapter);
    if (chapter == Data.DecorationAreaID)
        return;
    // From chapter 9 on the order is fixed, as 9 is the first that can change places; a later
    // setting must not swap an area under the player.
    if (chapter > 8)
        Data.areaSequenceIsPermenant = true;
    Store(Data.DecorationAreaID, chapter);
}

int DecorationModel::GetDecorationOperatingAreaIDByNoAlter()
{
    // A temporary choice goes before the stored one, and neither leads past the chapter reached:
    // with 5 reached, a temporary 7 gives 5.
    if (tempDecoratingOperatingAreaID > 0)
        return std::min(tempDecoratingOperatingAreaID, Data.DecorationAreaID);
    // Below 1 nothing has been chosen yet, so work begins at the chapter reached.
    if (Data.DecorationOperatingAreaID < 1)
        Data.DecorationOperatingAreaID = Data.DecorationAreaID;
    return std::min(Data.DecorationOperatingAreaID, Data.DecorationAreaID);
}

void DecorationModel::TellChange(int areaId)
{
    // Without an event component the change is still made, but nobody is told.
    if (GameManager::HasEvent())
        GameManager::Event().Fire(nullptr, ChangeDecorationAreaEventArgs::Create(areaId));
}

void DecorationModel::SetDecorationOperatingAreaID(int chapter)
{
    chapter = std::min(chapter, LastChapter);
    // Told before it is stored, so the event itself carries the new chapter.
    TellChange(chapter);
    Store(Data.DecorationOperatingAreaID, chapter);
}

void DecorationModel::SetTempDecoratingOperatingAreaID(int chapter)
{
    tempDecoratingOperatingAreaID = std::min(chapter, LastChapter);
    // Here the field is set first, because the area to tell of is worked out from it.
    TellChange(GetDecorationOperatingAreaID());
}

void DecorationModel::ClearTempDecoratingOperatingAreaID()
{
    // Zero means no temporary choice; without one there is no change to tell.
    if (tempDecoratingOperatingAreaID > 0)
        SetTempDecoratingOperatingAreaID(0);
}

// Whether chapters 9 and 11 change places is decided once, before the player comes to them.
void DecorationModel::PrepareDecorationSequenceInfo()
{
    // True at the first call alone, so the remote setting is read at most once by this model. At
    // chapter 5 a true setting swaps the chapters and fixes the order; a false one fixes nothing,
    // and the question stays open for a later start.
    const bool isFirstTime = !std::exchange(everGetRemoteConfigForAreaSequence, true);
    if (Data.areaSequenceIsPermenant) {
        if (isFirstTime)
            Log::Warning("PrepareDecorationSequenceInfo areaSequenceIsPermenant");
    } else if (Data.DecorationAreaID >= 9) {
        // Already at 9 or beyond with no decision stored: the order is kept as it is, since a swap
        // now would change an area that may be half restored.
        Log::Warning("PrepareDecorationSequenceInfo FirstTimeOpen areaSequenceIsPermenant set to true");
        Store(Data.areaSequenceIsPermenant, true);
    } else if (isFirstTime && RemoteConfig::Bool("Decoration_ExchangeArea_9_10", false)) {
        Log::Warning("PrepareDecorationSequenceInfo Decoration_ExchangeArea_9_10 = true");
        Data.exchangeArea_9_11 = true;
        Store(Data.areaSequenceIsPermenant, true);
    } else if (isFirstTime) {
        Log::Info("PrepareDecorationSequenceInfo Not Permenant, and get Decoration_ExchangeArea_9_10 = false");
    }
}

int DecorationModel::GetAlteredDecorationAreaID(int chapter)
{
    PrepareDecorationSequenceInfo();
    if (chapter != 9 && chapter != 11)
        return chapter;
    const bool isExchanged = Data.exchangeArea_9_11 || PlayerPrefsPro::GetInt("PrepareDecorationSequenceInfo") == 1;
    // 20 - 9 is 11 and 20 - 11 is 9, so the same sum serves both ways. Applied twice it undoes
    // itself, so an id that has been altered must not be passed in again.
    return isExchanged ? 20 - chapter : chapter;
}

int DecorationModel::GetHighestFinishedDecorationAreaID() const
{
    // Searched from the end, so gaps do not matter: with rewards taken for 1, 2 and 4 the answer
    // is 4, with none it is 0.
    for (int chapter = LastChapter; chapter > 0; --chapter)
        if (GetTargetAreaGetReward(chapter))
            return chapter;
    return 0;
}

const DecorateItem* DecorationModel::GetTargetDecorationItem(int areaId, int position) const
{
    for (const DecorateItem& item : DTDecorateItem::Get().decorateItem)
        if (item.Belong == areaId && position-- == 0)
            return &item;
    return nullptr;
}

const DecorateItem* DecorationModel::GetTargetDecorationItem(int itemId) const
{
    return DTDecorateItem::Get().GetDecorateItem(itemId);
}

int DecorationModel::GetTargetDecorationType(int areaId, int position)
{
    if (const DecorateItem* item = GetTargetDecorationItem(areaId, position))
        return GetTargetDecorationType(*item);
    Log::Error("Unexpected areaId = {0} index = {1}", areaId, position);
    return -1;
}

bool DecorationModel::IsThere(int itemId) const
{
    const auto found = Data.decorateIDTypeDic.find(itemId);
    // An item without an entry and one stored as 0 are both not there yet. Looking up with find
    // adds no entry.
    return found != Data.decorateIDTypeDic.end() && found->second > 0;
}

void DecorationModel::SetDecorationType(int areaId, int position, int value)
{
    if (const DecorateItem* item = GetTargetDecorationItem(areaId, position))
        Store(Data.decorateIDTypeDic[item->ID], value);
}

bool DecorationModel::Restore(int areaId, const std::vector<int>& positions)
{
    // What is to be paid for is gathered first, so that the stars are taken in one sum. Positions
    // that are unknown or already restored cost nothing.
    std::vector<const DecorateItem*> items;
    int cost = 0;
    for (int position : positions)
        if (const DecorateItem* item = GetTargetDecorationItem(areaId, position); item && !IsThere(item->ID)) {
            items.push_back(item);
            cost += item->Cost;
        }
    // The stars are asked for only when there is something to restore. If they are refused, no
    // item has been changed.
    if (items.empty() || !GameManager::PlayerData().UseItem(TotalItemData::Star, cost))
        return false;
    for (const DecorateItem* item : items) {
        // Stored before the stage is counted, so the reports climb one by one: with 3 items there
        // and 2 more restored they say 4 and 5.
        Store(Data.decorateIDTypeDic[item->ID], 1);
        Analytics::Record("Decoration_Stage",
                          {{"ChapterNum", areaId}, {"Stage", GetTargetAreaFinishedDecorationCount(areaId)}});
    }
    return true;
}

bool DecorationModel::GetTargetDecorationItemIsUnlocked(const DecorateItem& item) const
{
    const std::vector<int> required = item.Require();
    // An item that requires nothing is open from the start, since the test over an empty list is
    // true.
    return !IsThere(item.ID) && std::all_of(required.begin(), required.end(), [this](int id) { return IsThere(id); });
}

int DecorationModel::GetTargetAreaMaxDecorationCount(int areaId) const
{
    return static_cast<int>(DTDecorateItem::Get().GetDecorateItems(areaId).size());
}

int DecorationModel::GetTargetAreaFinishedDecorationCount(int areaId) const
{
    const std::vector<DecorateItem> items = DTDecorateItem::Get().GetDecorateItems(areaId);
    return static_cast<int>(
        std::count_if(items.begin(), items.end(), [this](const DecorateItem& item) { return IsThere(item.ID); }));
}

int DecorationModel::GetOperatingAreaFinishDecortionCount()
{
    return GetTargetAreaFinishedDecorationCount(GetDecorationOperatingAreaID());
}

int DecorationModel::GetOperatingAreaRemainingDecorationStarCost()
{
    int cost = 0;
    for (const DecorateItem& item : DTDecorateItem::Get().GetDecorateItems(GetDecorationOperatingAreaID()))
        if (!IsThere(item.ID))
            cost += item.Cost;
    return cost;
}

void DecorationModel::FillOperatingAreaRemainingDecorationIndexes(std::vector<int>& result)
{
    result.clear();
    const std::vector<DecorateItem> items = DTDecorateItem::Get().GetDecorateItems(GetDecorationOperatingAreaID());
    // The index counts all items of the area, restored ones included, so it does not shift as the
    // work goes on.
    for (size_t i = 0; i < items.size(); ++i)
        if (!IsThere(items[i].ID))
            result.push_back(static_cast<int>(i));
}

int DecorationModel::GetOperatingAreaCanDecorateObjectNum()
{
    std::vector<int> costs;
    for (const DecorateItem& item : DTDecorateItem::Get().GetDecorateItems(GetDecorationOperatingAreaID()))
        if (GetTargetDecorationItemIsUnlocked(item))
            costs.push_back(item.Cost);
    // Cheapest first gives the greatest number. With 5 stars and costs of 3, 1 and 2, the items
    // for 1 and 2 are bought, 2 stars remain and the count is 2. Items that these would open are
    // not counted, as the costs were gathered before.
    std::sort(costs.begin(), costs.end());
    int stars = ItemModel::Instance().GetItemTotalNum(TotalItemType::Star);
    int count = 0;
    for (int cost : costs)
        if (stars >= cost) {
            stars -= cost;
            ++count;
        }
    return count;
}

bool DecorationModel::CheckTargetAreaIsComplete(int chapter)
{
    // Takes a chapter, not an area id, and alters it here. An area without items counts as
    // complete, 0 being equal to 0.
    const int areaId = GetAlteredDecorationAreaID(chapter);
    return GetTargetAreaFinishedDecorationCount(areaId) == GetTargetAreaMaxDecorationCount(areaId);
}

std::vector<ItemData> DecorationModel::RewardOf(int chapter)
{
    std::vector<ItemData> rewards;
    // Looked up by the chapter as it is, unaltered: the reward belongs to the position in the
    // order and stays there when 9 and 11 change places. A chapter without a row gives an empty
    // list.
    if (const DecorateArea* row =
            DTDecorateArea::Get().GetDecorateArea([chapter](const DecorateArea& each) { return each.ID == chapter; }))
        for (const MySelf::Reward& reward : row->Reward())
            rewards.push_back({TotalItemData::FromInt(reward.itemId), reward.number});
    return rewards;
}

// Taken and given are one step: a game that ends before the chest is opened has it in the player's stock already.
void DecorationModel::CompleteNowArea()
{
    // The chapter reached, whichever one is being worked on. It is not raised here; that is left
    // to SetDecorationAreaID.
    const int chapter = Data.DecorationAreaID;
    Analytics::Record("Decoration_Complete_" + std::to_string(chapter));
    Analytics::Record("Decoration_Reward", {{"ChapterNum", chapter}});
    AnalyticsMilestoneTracker::TryRecordDecorationChapterComplete(chapter);
    SetTargetAreaGetReward(chapter, true);
    SetNeedToShowDecorationViewAnim(true);
    ReceivedItemsModel::Instance().LeaveOut(RewardOf(chapter));
    RewardManager::Instance().AddNeedGetReward(RewardOf(chapter));
    inAreaCompleteAnim = false;
}

bool DecorationModel::GetTargetAreaGetReward(int chapter) const
{
    const auto found = Data.areaGetRewardDic.find(chapter);
    return found != Data.areaGetRewardDic.end() && found->second;
}

void DecorationModel::SetTargetAreaGetReward(int chapter, bool value)
{
    Data.areaGetRewardDic[chapter] = value;
    // The time is written whatever the value, so it means something only together with the flag;
    // GetTargetAreaGetRewardTime looks at the flag first and answers -1 without it.
    Store(Data.areaFinishedTimeStampDic[chapter], GetRecentTimeStampInSecounds());
}

int64_t DecorationModel::GetTargetAreaGetRewardTime(int chapter)
{
    if (!GetTargetAreaGetReward(chapter))
        return -1;
    // On a record from the cloud the true time is lost; the moment of this first question stands
    // in for it from then on.
    if (!Data.areaFinishedTimeStampDic.contains(chapter)) // they do not travel in the cloud
        UpdateAllAreaFinishedTimeStamp();
    return Data.areaFinishedTimeStampDic[chapter];
}

void DecorationModel::UpdateAllAreaFinishedTimeStamp()
{
    // Emplace leaves times that are already known untouched and fills only the gaps.
    for (const auto& [chapter, isTaken] : Data.areaGetRewardDic)
        Data.areaFinishedTimeStampDic.emplace(chapter, GetRecentTimeStampInSecounds());
    SaveToLocal();
}

int64_t DecorationModel::GetRecentTimeStampInSecounds()
{
    return DateTime::UtcNow().UnixSeconds();
}

std::string DecorationModel::GetAreaNameById(int areaId)
{
    return DecorationAreas::NameOf(areaId);
}

std::string DecorationModel::GetNowAreaResourceName()
{
    // At least 1, so that a record without a chapter still names the first area.
    return GetAreaNameById(std::max(GetDecorationOperatingAreaID(), 1));
}

std::vector<std::string> DecorationModel::GetNeedDownloadByMenu()
{
    // The chapter reached and the one after it; the last chapter has none after it. At 8 with the
    // places exchanged these are areas 8 and 11.
    const int chapter = std::clamp(Data.DecorationAreaID, 1, LastChapter);
    std::vector<std::string> names{GetAreaNameById(GetAlteredDecorationAreaID(chapter))};
    if (chapter < LastChapter)
        names.push_back(GetAreaNameById(GetAlteredDecorationAreaID(chapter + 1)));
    return names;
}

std::vector<std::string> DecorationModel::GetNeedDownNameList(bool isContainNext, int addIndex)
{
    std::vector<std::string> names;
    // The extra chapters count only if the next ones are wanted: working on 4 with an addIndex of
    // 2 gives 1 to 6, or else 1 to 4. The chapter must be the unaltered one, as the loop alters
    // each in turn.
    const int last = GetDecorationOperatingAreaIDByNoAlter() + (isContainNext ? addIndex : 0);
    for (int chapter = 1; chapter <= std::min(last, LastChapter); ++chapter)
        names.push_back(GetAreaNameById(GetAlteredDecorationAreaID(chapter)));
    return names;
}

// A way that was being opened here leads out of another progress, past a place that is still to be restored.
void DecorationModel::WhenRestored()
{
    // Set directly, so unlike ClearTempDecoratingOperatingAreaID this fires no event.
    tempDecoratingOperatingAreaID = 0;
    Data.tryToOverrideDecorationID = -1;
}

CloudFields DecorationModel::FieldsInCloud(DecorationModelData& record)
{
    // The two fields on the order of areas travel with the progress; without them another device
    // could put 9 and 11 in different places for the same player.
    return {CLOUD(record, DecorationAreaID),
            CLOUD(record, areaGetRewardDic),
            CLOUD(record, decorateIDTypeDic),
            CLOUD(record, DecorationOperatingAreaID),
            CLOUD(record, NeedToShowDecorationViewAnim),
            CLOUD(record, areaSequenceIsPermenant),
            CLOUD(record, exchangeArea_9_11)};
}
