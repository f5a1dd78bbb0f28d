/*
 * Adds test commands for the fair: start a chosen day, fetch what the guests want, fill the
 * chest's counter. The first and the last change saved values and belong before the board opens;
 * the second needs an open board.
 */
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/carnival/screen/MergeMainMenu_Carnival.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/framework/Cheats.h"

namespace {

// Before its board is opened.
void BeginDay(int day)
{
    // Clears the same records as CarnivalChessboard::EndDay(), but leaves stored props untouched.
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.savedPropDistributedMap, std::string());
    CarnivalOrderData::Save({});
    CarnivalStageProgress.Set(0);
    CarnivalBoardStage.Set(day);
}

void BringWishes()
{
    // Null when no merge menu is open, or when it belongs to another theme.
    auto* menu = dynamic_cast<MergeMainMenu_Carnival*>(MergeMainMenuBase::Current());
    if (!menu)
        return;
    const std::vector<CarnivalOrderData> orders = menu->Fair().Orders();
    for (const CarnivalOrderData& order : orders)
        for (int propId : order.RequiredPropIds)
            if (Square* square = menu->Rules().GetEmptySquare())
                menu->Rules().GenerateProp(propId, *square);
}

} // namespace

CHEATS(Merge, {{.order = 40,
                .name = "FairDay",
                .label = "The fair on this day, before its board opens",
                .pressWith = BeginDay,
                .number = {.usual = [] { return CarnivalBoardStage.Get(); }, .lowest = 1, .highest = 20}},
               {45, "FairWishes", "What all guests of the fair want, onto the board", BringWishes},
               {50, "FairChest", "The chest for good service, before the board opens",
                [] { PeriodNumber{"CarnivalCumulativeTimes"}.Set(CarnivalChessboard::TimesForChest); }}})
