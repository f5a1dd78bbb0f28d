/*
 * Keeps one season's progress: a level's drums are set aside before it is played, wait after a
 * win, and become fuel that decides how many stops are reached. A prize is marked in the record
 * before it is returned, so the caller has to hand it over at once. Closing a season stores the
 * whole record away and starts an empty one, and beginning a season can bring the stored record
 * back and merge the two. The paid seasons outlive each reset, so that a VIP track is not given
 * twice for one ticket, here or from another phone.
 */
#include "game/progression/pass/TilePassModel.h"

#include "game/data/models/LevelModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Constant.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

MODEL(29, TilePassModel)
LEDGER_NOTE(TilePassModel)

namespace {

int SeasonOf(const MySelf::Model::TilePassData& record)
{
    return ActivityScheduleHelper::GetTilePassCurPeriodsIdByEndDateTime(record.endTime);
}

// Seasons alternate between two tables: 7 % 2 is 1 and picks template A, 8 % 2 is 0 and picks B.
std::vector<TilePassData> RowsOf(int period)
{
    using namespace ActivityScheduleHelper;
    return DTTilePassData::Get().RowsOf(period % 2 ? TilePassActivityTemplateA : TilePassActivityTemplateB);
}

} // namespace

bool TilePassModel::IsUnlockByLevel() const
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockTilePassLevel;
}

// --- The season

int TilePassModel::GetCurPeriodsIdByEndDateTime() const
{
    return SeasonOf(Data);
}

// Goes by the clock, not by the record, so it can differ from the season of Data.
int TilePassModel::GetCurrentPeriodsId()
{
    using namespace ActivityScheduleHelper;
    return GetTilePassCurPeriodsIdByEndDateTime(GetTilePassNowActivePeriodEndTime(DateTime::Now()));
}

// One that was closed while the clock was ahead goes on, and a ticket that was bought meanwhile is good for it. If it
// has one, or is as good as over, the ticket pays what it has not paid yet. What was paid meanwhile stays paid, except
// for seasons to come: a ticket that is bought when they are on is a new one.
void TilePassModel::BeginSeason(DateTime end)
{
    auto early = closed.TakeBack<MySelf::Model::TilePassData>();
    if (!early)
        return SetEndTime(end);
    if (early->isVIP) // its own ticket opens more
        Data.paidSeasons.erase(SeasonOf(*early));
    std::erase_if(Data.paidSeasons, [](const auto& paid) { return paid.first > GetCurrentPeriodsId(); });
    // merge moves only seasons the early record does not have; where both have one, the early
    // entry stays.
    early->paidSeasons.merge(Data.paidSeasons);
    // PayTicket reads the ticket and its marks from Data, so it has to run before Store puts the
    // early record there.
    if (early->isVIP || early->endTime <= DateTime::Now().AddDays(LastDays))
        PayTicket();
    else
        early->isVIP = Data.isVIP;
    early->isSuperVIP |= early->isVIP && Data.isSuperVIP;
    Store(Data, *early);
}

// An earlier ticket for the same season may have been paid while the clock was ahead, but this one was not.
void TilePassModel::SetIsVIP(bool is)
{
    // Only the step from no ticket to a ticket clears the entry; setting true again leaves a paid
    // season paid.
    if (is && !Data.isVIP)
        Data.paidSeasons.erase(GetCurPeriodsIdByEndDateTime());
    Set(Data.isVIP, is);
}

// Goes through the whole VIP track, reached or not, and leaves out stops already taken. It marks
// nothing itself, so calling it twice on the same record would pay twice.
void TilePassModel::PayTicket()
{
    if (!Data.isVIP)
        return;
    ReceivedItemsModel::Instance().CountPaid([this] {
        for (const TilePassData& row : RowsOf(GetCurPeriodsIdByEndDateTime()))
            if (!IsTaken(row.Index, PassTrack::VIP))
                RewardManager::Instance().AddNeedGetReward(row.Rewards(PassTrack::VIP));
    });
}

std::vector<ItemData> TilePassModel::CloseSeason()
{
    // Waiting drums come first, because they may reach further stops whose prizes are then taken
    // below.
    CollectFuel();
    std::vector<ItemData> left = TakeAllRewards();
    const int season = GetCurPeriodsIdByEndDateTime();
    // Has to be worked out before the reset, which clears the ticket and the marks it reads.
    // CountPaid is not called at all without a ticket or when the season is already paid.
    const bool isSpent = Data.isVIP && !Data.paidSeasons.contains(season) && // else they came with the ticket
                         !ReceivedItemsModel::Instance().CountPaid(TakenFromVIPTrack());
    closed.Keep(Data);
    ResetData();
    // Written after the reset, since that replaces the record; it joins the entry in which the
    // reset has just noted the stops.
    if (isSpent)
        Data.paidSeasons[season].isSpent = true;
    SetShowedEndMenu(true);
    return left;
}

void TilePassModel::ResetData()
{
    MySelf::Model::TilePassData next;
    next.showedGuide = Data.showedGuide;
    next.lastRecordTargetNum = Data.lastRecordTargetNum;
    next.tilePassSettledPeriodCount = Data.tilePassSettledPeriodCount + 1;
    next.paidSeasons = Data.paidSeasons;
    // ReachedRows still reads the old fuel here; after the assignment below it would count an
    // empty tank.
    if (Data.isVIP)
        next.paidSeasons[GetCurPeriodsIdByEndDateTime()].stops = ReachedRows();
    Data = next;
    SaveToLocal();
}

// --- Fuel

int TilePassModel::GetOilDrumNum()
{
    // Cleared first, so that a level that earns nothing cannot pay out the drums of an earlier
    // one.
    TemporaryLevelCollectTargetNum = 0;
    if (!IsUnlockByLevel() || !IsUnlockByDateTime() || IsAtEnd())
        return 0;
    // A level of hardness 1 gives 1 + 1 = 2 drums, or 4 with the super ticket.
    const int drums = DTLevelUtil::GetLevelHard(LevelModel::Instance().RealLevel(0)) + 1;
    return TemporaryLevelCollectTargetNum = Data.isSuperVIP ? 2 * drums : drums;
}

bool TilePassModel::IsAtEnd() const
{
    DTTilePassData& table = DTTilePassData::Get();
    return Data.totalTargetNum >= table.GetTotalTargetNum(static_cast<int>(table.CurrentTilePassDatas().size()) - 1);
}

void TilePassModel::RecordLevelCollectTargetNumByWin()
{
    // The exchange empties the temporary count, so a second call for the same win adds nothing.
    if (TemporaryLevelCollectTargetNum > 0)
        Store(Data.levelCollectTargetNum,
              Data.levelCollectTargetNum + std::exchange(TemporaryLevelCollectTargetNum, 0));
}

void TilePassModel::CollectFuel()
{
    SetTotalTargetNum(Data.totalTargetNum + std::exchange(Data.levelCollectTargetNum, 0));
}

// --- Prizes

void TilePassModel::AddRewardGetStatus(const std::string& key)
{
    Data.rewardGetStatus.emplace(key, true);
    SaveToLocal();
}

// Each stop uses up its own target. With targets 10, 20, 30 and 35 drums, 25 and then 5 remain,
// and the third stop would need 25 more: 2 stops. Exactly 30 drums also reach 2, as a remainder of
// 0 is enough.
int TilePassModel::ReachedRows() const
{
    int rows = 0, remaining = Data.totalTargetNum;
    for (const TilePassData& row : DTTilePassData::Get().CurrentTilePassDatas()) {
        remaining -= row.TargetNum;
        if (remaining < 0)
            break;
        ++rows;
    }
    return rows;
}

bool TilePassModel::CanTake(int row, PassTrack track) const
{
    return row < ReachedRows() && (track == PassTrack::Free || Data.isVIP) && !IsTaken(row, track);
}

int TilePassModel::CheckUnclaimedRewards() const
{
    int unclaimed = 0;
    // A stop counts 0, 1 or 2: two reached stops with nothing taken give 2 without a ticket and 4
    // with one.
    for (int row = ReachedRows() - 1; row >= 0; --row)
        unclaimed += CanTake(row, PassTrack::Free) + CanTake(row, PassTrack::VIP);
    return unclaimed;
}

std::vector<ItemData> TilePassModel::TakeReward(int row, PassTrack track)
{
    if (!CanTake(row, track))
        return {};
    // The key is made from the stop's position, while PayTicket and TakeWholeVIPTrack use
    // row.Index. Both must number the stops alike, or a taken prize would look untaken.
    AddRewardGetStatus(KeyOf(row, track));
    const std::vector<ItemData> reward =
        DTTilePassData::Get().CurrentTilePassDatas().at(static_cast<size_t>(row)).Rewards(track);
    ReceivedItemsModel::Instance().LeaveOut(reward);
    return reward;
}

std::vector<ItemData> TilePassModel::TakeAllRewards()
{
    std::vector<ItemData> all;
    // Can be read once, since taking prizes uses no fuel.
    const int reached = ReachedRows();
    for (int row = 0; row < reached; ++row)
        for (PassTrack track : {PassTrack::Free, PassTrack::VIP})
            for (const ItemData& reward : TakeReward(row, track))
                AddTo(all, reward);
    return all;
}

std::vector<ItemData> TilePassModel::TakenFromVIPTrack() const
{
    std::vector<ItemData> taken;
    for (int row = 0; row < ReachedRows(); ++row)
        if (IsTaken(row, PassTrack::VIP))
            for (const ItemData& reward :
                 DTTilePassData::Get().CurrentTilePassDatas().at(static_cast<size_t>(row)).Rewards(PassTrack::VIP))
                AddTo(taken, reward);
    return taken;
}

std::vector<ItemData> TilePassModel::WholeVIPTrack(int period)
{
    std::vector<ItemData> all;
    for (const TilePassData& row : RowsOf(period))
        for (const ItemData& reward : row.Rewards(PassTrack::VIP))
            AddTo(all, reward);
    return all;
}

// Whoever bought it on the last evening may get it when the next season has begun already.
std::vector<ItemData> TilePassModel::TakeWholeVIPTrack(int period)
{
    if (period == GetCurPeriodsIdByEndDateTime()) {
        // try_emplace leaves an existing entry as it is.
        Data.paidSeasons.try_emplace(period);
        // Unreached stops are marked too, so that CanTake refuses them when the fuel gets there
        // later.
        for (const TilePassData& row : RowsOf(period))
            AddRewardGetStatus(VipRewardKey(row.Index));
    }
    return WholeVIPTrack(period);
}

bool TilePassModel::IsPaid(const MySelf::Model::TilePassData& ticket) const
{
    const int period = SeasonOf(ticket);
    return ticket.paidSeasons.contains(period) || Data.paidSeasons.contains(period);
}

// 0 stands for no entry here as well as for the whole track, so it says nothing without IsPaid.
int TilePassModel::PaidStops(const MySelf::Model::TilePassData& ticket) const
{
    const auto paid = Data.paidSeasons.find(SeasonOf(ticket));
    return paid == Data.paidSeasons.end() ? 0 : paid->second.stops;
}

std::vector<ItemData> TilePassModel::TakeMissedVIPTrack(const MySelf::Model::TilePassData& ticket)
{
    const int period = SeasonOf(ticket);
    // The entry makes IsPaid true for this season from now on, so a caller that asks it first does
    // not take the track again.
    Data.paidSeasons[period].isSpent = true;
    SaveToLocal();
    return WholeVIPTrack(period);
}

std::vector<ItemData> TilePassModel::TakeSpentVIPTracks(const MySelf::Model::TilePassData& tickets)
{
    std::vector<ItemData> all;
    for (const auto& [season, ticket] : tickets.paidSeasons) {
        // With a ticket of our own for that season, its VIP prizes are still to be had at the
        // stops.
        const bool isStillToCome = Data.isVIP && season == GetCurPeriodsIdByEndDateTime();
        if (!ticket.isSpent || isStillToCome || Data.paidSeasons.contains(season))
            continue;
        // Marked as spent here too, and a second call with the same tickets skips the season.
        Data.paidSeasons[season].isSpent = true;
        for (const ItemData& reward : WholeVIPTrack(season))
            AddTo(all, reward);
    }
    SaveToLocal();
    return all;
}

bool TilePassModel::IsNeedOpenTilePassPanelByUnClaimedRewardNum(int unclaimed) const
{
    // The count must also have grown since it was last recorded: with the default of 3 and 3
    // recorded, 3 stays quiet and 4 opens the panel.
    return unclaimed >= RemoteConfig::Long("Show_TilePass_Rewards_Num", 3) && unclaimed > Data.recordUnclaimedRewardNum;
}

// The unclaimed count, the panel count and the number of settled seasons are not listed; a new
// field of the record has to be added here to be among the cloud fields.
CloudFields TilePassModel::FieldsInCloud(MySelf::Model::TilePassData& record)
{
    return {CLOUD(record, currentIndex),
            CLOUD(record, isVIP),
            CLOUD(record, isSuperVIP),
            CLOUD(record, totalTargetNum),
            CLOUD(record, levelCollectTargetNum),
            CLOUD(record, showedGuide),
            CLOUD(record, showedStartMenu),
            CLOUD(record, showedEndMenu),
            CLOUD(record, endTime),
            CLOUD(record, rewardGetStatus),
            CLOUD(record, lastRecordTargetNum),
            CLOUD(record, paidSeasons)};
}
