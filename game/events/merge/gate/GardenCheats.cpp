/*
 * Two cheats for the gardens: one sets the saved record so that a chosen garden comes next, the
 * other merges the plant that completes the open one.
 */
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Cheats.h"

namespace {

// Before its board is opened.
void BeginGarden(int garden)
{
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.savedPropDistributedMap, std::string());
    // Garden 3 starts with 10, the goal of garden 2, as if that had been completed; the first one
    // starts with 0.
    model.Set(model.Data.currentMaxMergeStage, garden > 1 ? GardenChessboard::GoalStage(garden - 1) : 0);
    GardenChessboard::SetBoardStage(garden);
}

// Out of two that are merged.
void GrowLastPlant()
{
    constexpr int Seedling = 10101;
    MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    std::vector<Prop*> two;
    // With a goal of 8 both are 10108, and merging them brings the last plant. Without a board
    // nothing happens, and with just one free square a single plant is left unmerged.
    for (int i = 0; menu && i < 2; ++i)
        if (Square* square = menu->Rules().GetEmptySquare())
            two.push_back(menu->Rules().GenerateProp(Seedling + GardenChessboard::GoalStage() - 1, *square));
    if (two.size() == 2)
        menu->Rules().Drop(*two[0], *two[1]->GetSquare());
}

} // namespace

CHEATS(Merge, {{.order = 60,
                .name = "Garden",
                .label = "The garden behind the hedge, before its board opens",
                .pressWith = BeginGarden,
                .number = {.usual = [] { return GardenChessboard::BoardStage(); },
                           .lowest = 1,
                           .highest = GardenChessboard::MaxBoardStage}},
               {65, "GardenGrows", "The last plant of the garden, on its board", GrowLastPlant}})
