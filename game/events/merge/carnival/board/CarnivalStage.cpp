/*
 * Maps the number of a day to its rows in the tables. Days 1 to 10 have a board each and all later
 * ones share board 11, while the tasks of the bonus days go round in the rows after the tenth.
 */
#include "game/events/merge/carnival/board/CarnivalStage.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr int Boards = CarnivalStage::Last + 1;

}

void CarnivalStage::Enter()
{
    // A saved day 14 becomes 11, and anything below 1 becomes 1.
    CarnivalBoardStage.Set(std::clamp(CarnivalBoardStage.Get(), 1, Boards));
}

int CarnivalStage::Board() const
{
    return std::min(number, Boards);
}

const std::vector<DRPropDistributedMap>& CarnivalStage::Layout() const
{
    const std::string ending = "_" + std::to_string(Board());
    return tables.Get<DRPropDistributedMap>(DRPropDistributedMap::File, ending.c_str()).Rows;
}

std::vector<int> CarnivalStage::Supplies() const
{
    std::vector<int> lines;
    for (const DRPropDistributedMap& row : Layout())
        for (const BoardCell& cell : row.Cells)
            if (IsWare(cell.PropId) && std::ranges::find(lines, LineOf(cell.PropId)) == lines.end())
                lines.push_back(LineOf(cell.PropId));
    return lines;
}

const DRMergeStageReward& CarnivalStage::Task() const
{
    const std::vector<DRMergeStageReward>& rows = tables.Get<DRMergeStageReward>().Rows;
    const size_t day = static_cast<size_t>(number - 1), bonusDays = rows.size() - Last;
    // With 12 rows, day 13 has index 12 and gets row 10 + 2 % 2 = 10, the same as day 11. A bonus
    // day needs more than ten rows, or the divisor would be zero.
    return rows.at(IsBonus() ? Last + (day - Last) % bonusDays : day);
}

const DRMergeStageReward& CarnivalStage::GreatTask() const
{
    // The temporary stage may go, because the row lies in the tables.
    return IsBonus() ? Task() : CarnivalStage(tables, Last).Task();
}

const DRMergeTaskOrder* CarnivalStage::Orders() const
{
    return tables.Get<DRMergeTaskOrder>().Find(Board());
}

const DRGeneratePropWeights* CarnivalStage::Wares() const
{
    return tables.Get<DRGeneratePropWeights>().Find(Board());
}
