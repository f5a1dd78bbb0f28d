#include "game/events/merge/gate/board/GardenChessboard.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeActivityBase.h"

#include <algorithm>

namespace {

constexpr PeriodNumber SavedBoardStage{"SecretRealmGateBoardStage", 1};
constexpr int FirstRabbit = 60101;

} // namespace

int GardenChessboard::BoardStage()
{
    return std::clamp(SavedBoardStage.Get(), 1, MaxBoardStage);
}

void GardenChessboard::SetBoardStage(int stage)
{
    SavedBoardStage.Set(stage);
}

int GardenChessboard::GoalStage(int boardStage)
{
    constexpr int Goals[MaxBoardStage] = {8, 10, 11, 12};
    return Goals[boardStage - 1];
}

bool GardenChessboard::IsGateOpen()
{
    return BoardStage() < MaxBoardStage && MergeModel::Instance().Data.currentMaxMergeStage >= GoalStage();
}

const std::vector<DRPropDistributedMap>& GardenChessboard::Layout(const MergeTables& tables)
{
    const std::string ending = "_" + std::to_string(BoardStage());
    return tables.Get<DRPropDistributedMap>(DRPropDistributedMap::File, ending.c_str()).Rows;
}

GardenChessboard::GardenChessboard(const MergeActivityBase& activity, Random random)
    : Chessboard(activity, activity.BoardRow(), activity.BoardCol(), random)
{
}

std::vector<DRPropDistributedMap> GardenChessboard::FirstLayout() const
{
    return Layout(Activity().Tables());
}

// Whatever has become of the record, there is a way on.
void GardenChessboard::EnsureGate()
{
    Square* square = GetEmptySquare();
    if (square && BoardStage() < MaxBoardStage && !GetProp(GatePropId, false))
        GenerateProp(GatePropId, *square);
}

// All at once: whoever leaves in the midst of it finds the next garden, and everything in the basket.
bool GardenChessboard::GoThroughGate()
{
    if (IsOver() || !IsGateOpen())
        return false;
    MergeModel& model = MergeModel::Instance();
    model.SetStoredProps(WhatComesAlong());
    isLeft = true;
    SetBoardStage(BoardStage() + 1);
    model.Set(model.Data.savedPropDistributedMap, std::string());
    FoundProps.Note(FirstRabbit + BoardStage() - 1); // it leads the way
    return true;
}

// Bubbles burst. What stands last comes out of the basket first: the smallest things.
std::vector<int> GardenChessboard::WhatComesAlong() const
{
    constexpr int Line = 100;
    std::vector<int> propIds = MergeModel::Instance().StoredProps();
    for (const Prop* prop : GetProps())
        if (prop->PropId() != GatePropId && !prop->IsSilenced())
            std::ranges::copy(prop->WhenStored(), std::back_inserter(propIds));
    std::ranges::sort(propIds, std::greater(), [](int propId) { return std::pair(propId % Line, propId); });
    return propIds;
}
