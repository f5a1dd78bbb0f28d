/*
 * Makes the object for a scheduled event and gives the standard answers that themes may override:
 * the size of the board, what a box yields, the great prize, and the boxes for a won level. The
 * object keeps only its schedule; fixed numbers are read from the theme's tables and the player's
 * progress from MergeModel.
 */
#include "game/events/merge/period/MergeActivityBase.h"

#include "engine/core/Log.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/board/SavedProp.h"
#include "game/events/merge/data/MergeModel.h"

namespace {

const DRMergeTheme* RowOf(MergeTheme theme)
{
    return FindRow(MergeTables::Common<DRMergeTheme>().Rows, &DRMergeTheme::Theme, theme);
}

} // namespace

std::shared_ptr<MergeActivityBase> MergeActivityBase::Make(const DRMergeSchedule& schedule)
{
    const DRMergeTheme* row = RowOf(schedule.Theme);
    if (!row) {
        LogOnce(LogLevel::Error, "MergeManager: No activity found for theme " + ToText(schedule.Theme));
        return nullptr;
    }
    // The standard class is the fallback: it is replaced only if one is registered under the name
    // in the theme's row.
    auto activity = std::make_shared<MergeActivityBase>();
    for (const auto& [order, name, make] : All)
        if (name == row->Activity)
            activity = make();
    // Set after the class is chosen, so a derived constructor cannot read the schedule yet;
    // OnStart and later calls can.
    activity->schedule = schedule;
    return activity;
}

std::string MergeActivityBase::PictureOf(int propId) const
{
    return NameOf("MergePropAtlas") + "[" + Tables().AssetOf(propId) + "]";
}

std::string MergeActivityBase::GreatPicture() const
{
    return NameOf("MergePropAtlas") + "[" + Tables().AssetOf(MaxPropId()) + "_2]";
}

std::string MergeActivityBase::BgMusicName() const
{
    // The row is not checked for null here, nor in MusicVolume: Make returns no event for a theme
    // without one.
    return RowOf(Theme())->BgMusicName;
}

float MergeActivityBase::MusicVolume() const
{
    return RowOf(Theme())->MusicVolume;
}

// --- Its board

int MergeActivityBase::BoardRow() const
{
    return static_cast<int>(Tables().Get<DRPropDistributedMap>().Rows.size());
}

int MergeActivityBase::BoardCol() const
{
    const auto& rows = Tables().Get<DRPropDistributedMap>().Rows;
    // The first row speaks for all, so the rows of the table have to be equally long.
    return rows.empty() ? 0 : static_cast<int>(rows.front().Cells.size());
}

int MergeActivityBase::MaxPropId() const
{
    // A prop named in the schedule goes before the last one of the theme's main line; 0 means none
    // is named.
    return schedule.MaxPropId > 0 ? schedule.MaxPropId : Tables().LastOfMainLine();
}

int MergeActivityBase::GetGeneratePropId(Random& random) const
{
    constexpr int First = 10101;
    // The weights depend on how far the player has merged: stage 0 reads row 1.
    const auto* row = Tables().Get<DRGeneratePropWeights>().Find(MergeModel::Instance().Data.currentMaxMergeStage + 1);
    float chance = random.Unit();
    // Each weight is taken off the roll until nothing is left. With weights 0.5, 0.3 and 0.2 a
    // roll of 0.6 leaves 0.1, then falls below 0 at the second, which gives prop 10102.
    for (size_t i = 0; row && i < row->GenerateWeights.size(); ++i)
        if ((chance -= row->GenerateWeights[i]) <= 0)
            return First + static_cast<int>(i);
    // Reached when there is no row for the stage, or when the weights add up to less than the
    // roll.
    return First;
}

bool MergeActivityBase::IsInReach(const SavedProp& prop) const
{
    return prop.AttachmentId == 0;
}

std::string MergeActivityBase::GetMergeEffectName(int) const
{
    return "PropMergeEffect";
}

std::vector<ItemData> MergeActivityBase::GreatPrize() const
{
    const TabTable<DRMergeFinalChestReward>& table = Tables().Get<DRMergeFinalChestReward>();
    // Without a tile to win, the prizes are counted: after two taken, row 3 is next. With a tile,
    // row 1 is for who lacks it and row 2 for who owns it.
    const int wanted = schedule.TileId < 1 ? MergeModel::Instance().Data.getFinalRewardTime + 1
                                           : (GameManager::PlayerData().IsOwnTileID(schedule.TileId) ? 2 : 1);
    const DRMergeFinalChestReward* row = table.Find(wanted);
    // Past the end of the table its last row repeats; an empty table gives no prize.
    row = row ? row : table.Last();
    return row ? row->Rewards() : std::vector<ItemData>();
}

std::vector<ItemData> MergeActivityBase::TakeGreatPrize() const
{
    // Read before the count goes up, since GreatPrize may depend on it and would otherwise answer
    // with the following one. The items are only returned; giving them is up to the caller.
    std::vector<ItemData> prize = GreatPrize();
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.getFinalRewardTime, model.Data.getFinalRewardTime + 1);
    return prize;
}

// --- Won levels

int MergeActivityBase::GetLevelWinCanGetTargetNum(bool isFirstTry, int difficulty) const
{
    // Any difficulty other than 1 and 2 gives 2 boxes. The first try doubles them, so difficulty 2
    // brings 18.
    const int boxes = difficulty == 1 ? 5 : difficulty == 2 ? 9 : 2;
    return isFirstTry ? 2 * boxes : boxes;
}
