/*
 * Loads, changes and merges the player's choice of background and tile skin and the ids owned.
 * RecordFreshInstall has to run before the first Instance call, because GetLocalModel uses its
 * answer once to pick the starting tiles. Changes then go through Set, Store or Append, which save
 * the whole record.
 */
#include "game/data/models/BGModel.h"

#include "game/data/cloud/FirebaseServiceUtil.h"

#include <algorithm>

MODEL(4, BGModel)

namespace {

// A fresh install starts with this id instead of the record's default of 1; IsFruitTileSkin
// accepts both.
constexpr int FirstTileSkin = 10001;

bool Contains(const std::vector<int>& ids, int id)
{
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

// Packs and events give some that cannot be had again.
void KeepPictures(const CloudMap& givesWay)
{
    BGModelData& owned = BGModel::Instance().Data;
    for (auto& [name, ids] :
         {std::pair("HaveBuyBGIDs", &owned.HaveBuyBGIDs), {"HaveBuyTileIDs", &owned.HaveBuyTileIDs}}) {
        std::vector<int> others;
        if (const auto found = givesWay.find(std::string("BGModel.") + name); found != givesWay.end())
            FromCloud(FieldValue(others), found->second);
        // The check sees ids as it grows, so repeats within others are dropped too: {3, 5} and {5,
        // 7, 7} give {3, 5, 7}.
        std::ranges::copy_if(others, std::back_inserter(*ids), [ids](int id) { return !Contains(*ids, id); });
    }
    BGModel::Instance().SaveToLocal();
}
REGISTER(FirebaseServiceUtil::PaidFor, 0, Pictures, KeepPictures)

} // namespace

void BGModel::RecordFreshInstall()
{
    // One saved record of the three is enough to count as an older install.
    isFreshInstall = !PlayerPrefsPro::HasKey("Player.BGModelData") &&
                     !PlayerPrefsPro::HasKey("Player.LevelModelData") &&
                     !PlayerPrefsPro::HasKey("Player.PlayerBehaviorModelData");
}

BGModelData BGModel::GetLocalModel()
{
    BGModelData record = BaseModel::GetLocalModel();
    if (std::exchange(*isFreshInstall, false)) {
        record.TileIconID = FirstTileSkin;
        // Written directly, since SaveToLocal writes Data, which Instance assigns only after this
        // returns.
        PlayerPrefsPro::SetModel(PrefName(), record);
        PlayerPrefsPro::Save();
    }
    return record;
}

bool BGModel::SetTileIconID(int id)
{
    if (Data.TileIconID == id)
        return false;
    Data.IsChooseTileID = true;
    Store(Data.TileIconID, id);
    return true;
}

void BGModel::Append(std::vector<int>& ids, int id)
{
    ids.push_back(id);
    SaveToLocal();
}

bool BGModel::IsOwnBGID(int id) const
{
    return Contains(Data.HaveBuyBGIDs, id);
}

bool BGModel::IsOwnBGID(std::span<const int> ids) const
{
    // An empty span counts as owned.
    return std::all_of(ids.begin(), ids.end(), [this](int id) { return IsOwnBGID(id); });
}

bool BGModel::IsOwnTileID(int id) const
{
    return Contains(Data.HaveBuyTileIDs, id);
}

void BGModel::SetBGRedPointStatus(int id)
{
    Data.IsShowBGRedPoint = true;
    Append(Data.ShowRedPointBGIds, id);
}

void BGModel::RemoveBGIDRedPoint(int id)
{
    if (auto found = std::find(Data.ShowRedPointBGIds.begin(), Data.ShowRedPointBGIds.end(), id);
        found != Data.ShowRedPointBGIds.end())
        Data.ShowRedPointBGIds.erase(found);
    RemoveBGRedPointStatus();
}

CloudFields BGModel::FieldsInCloud(BGModelData& record)
{
    // Red dots and IsChooseTileID are left out and stay as they are locally.
    return {CLOUD(record, TileIconID), CLOUD(record, BGImageID), CLOUD(record, HaveBuyTileIDs),
            CLOUD(record, HaveBuyBGIDs)};
}
