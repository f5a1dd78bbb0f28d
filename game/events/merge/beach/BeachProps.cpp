/*
 * Lets the things in the ground react to hits, merges and taps. A selected clod uses up a pickaxe,
 * gives what the table lists for that hit and, after the last one, sends a Dig through the board
 * before it leaves. Buried things send the same Dig when they are uncovered. Gems hand their
 * points to BeachPrizes, at a tap or when AddWorth reckons up what they are worth.
 */
#include "game/events/merge/beach/BeachProps.h"

#include "game/events/merge/beach/BeachPrizes.h"
#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/data/PeriodValue.h"

#include <algorithm>
#include <cstdlib>

PROP_KIND(ClodProp_BeachAdventure)
PROP_KIND(TreasureProp_BeachAdventure)
PROP_KIND(ChestProp_BeachAdventure)
PROP_KIND(KeyProp_BeachAdventure)
PROP_KIND(CupProp_BeachAdventure)
PROP_KIND(FossilProp_BeachAdventure)
PROP_KIND(GemProp_BeachAdventure)

namespace {

constexpr const char* LastDigNumKey = "LastDigNum";

// What each hit brings out of a clod.
struct DRDigOutput {
    static constexpr const char* File = "DigOutputData";
    int Id = 0;
    std::vector<int> Output1PropIds, Output2PropIds, Output3PropIds;

    FIELDS(DRDigOutput, void, Id, Output1PropIds, Output2PropIds, Output3PropIds)
};

} // namespace

void ClodProp_BeachAdventure::OnSelected()
{
    if (!CanBeDug() || !MergeModel::UseEnergyBox())
        return;
    // Counts from 0: a clod whose id ends in 03 takes hits 0, 1 and 2, and has 2, 1 and 0 left
    // after them.
    const int hit = TotalDigNum() - lastDigNum--;
    if (const DRDigOutput* row = Tables().Get<DRDigOutput>().Find(PropId()))
        for (int propId : hit == 0 ? row->Output1PropIds : hit == 1 ? row->Output2PropIds : row->Output3PropIds) {
            // Asked beforehand, since the find itself may take the last empty square.
            if (!Board().GetEmptySquare())
                FoundProps.Note(propId); // that it is stored changes nothing
            Board().GenerateOrStore(*this, propId);
        }
    if (lastDigNum > 0)
        return Board().Tell(&ChessboardWitness::OnPropChanged, *this);
    // The clod's square is needed here, so this has to come before the release.
    Board().OperationOccur(*GetSquare(), PropOperation::Dig);
    Board().ReleaseProp(*this, PropExit::Burst);
}

void ClodProp_BeachAdventure::Save(PropSavedData& data) const
{
    data.SetData(LastDigNumKey, std::to_string(lastDigNum));
}

void ClodProp_BeachAdventure::Load(const PropSavedData& data)
{
    // With no entry the count stays as it is. For a clod of three hits 9 becomes 3, and 0 or plain
    // text becomes 1.
    if (const std::string left = data.GetData(LastDigNumKey); !left.empty())
        lastDigNum = std::clamp(std::atoi(left.c_str()), 1, TotalDigNum());
}

template <class Kind> void Buried<Kind>::OnUncovered()
{
    this->Board().OperationOccur(*this->GetSquare(), PropOperation::Dig);
}

void ChestProp_BeachAdventure::Load(const PropSavedData& data)
{
    Buried::Load(data);
    // Asked after the base has loaded, so that the answer is that of the saved chest.
    wasLeftLocked = !IsUnlock();
}

void ChestProp_BeachAdventure::AddWorth(PropWorth& worth) const
{
    if (!wasLeftLocked)
        Buried::AddWorth(worth);
}

void FossilProp_BeachAdventure::OnGeneratedByMerge()
{
    const bool isFirst = RaiseStage(Rank() - 1);
    BringBubble();
    BringExtras(PropId(), isFirst);
}

int GemProp_BeachAdventure::GetGemPointNum() const
{
    constexpr int Large = 4, Family = 10000;
    if (Rank() < Large)
        return 0;
    return PropId() / Family == 7 ? 30 : PropId() / Family == 8 ? 80 : 50; // green, red, blue
}

bool GemProp_BeachAdventure::WaitsForTap() const
{
    return GetGemPointNum() > 0;
}

// Once all prizes have been won it only makes room: nothing merges with it, and soon the board would be full of them.
void GemProp_BeachAdventure::OnClick()
{
    // The points are booked and full stages paid before the gem leaves, and the exit tells the
    // screen whether there is anything to fly to the bar.
    if (const int points = GetGemPointNum(); points > 0)
        Board().ReleaseProp(*this, BeachPrizes(Tables()).Add(points) ? PropExit::Taken : PropExit::PutAway);
}

void GemProp_BeachAdventure::AddWorth(PropWorth& worth) const
{
    // Fill moves the saved bar on, so the next gem starts where this one stopped; asking the same
    // gem twice counts it twice.
    for (const DRMergeStageReward* row : BeachPrizes(Tables()).Fill(GetGemPointNum()))
        worth.AddItems(row->Rewards());
}
