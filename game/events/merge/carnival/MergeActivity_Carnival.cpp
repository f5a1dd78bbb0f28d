#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/carnival/board/CarnivalOrderData.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/Analytics.h"

// The Fair on the Meadow: a board for each day, guests with wishes, and no great prize that could be merged.
class MergeActivity_Carnival : public MergeActivityBase {
public:
    int BoardRow() const override;
    int BoardCol() const override;
    int MaxPropId() const override { return 0; }
    bool CheckIsNeedUnlockProp(int propId) const override;
    void OnStart() override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;
};
MERGE_ACTIVITY(MergeActivity_Carnival)

int MergeActivity_Carnival::BoardRow() const
{
    return static_cast<int>(CarnivalStage::Current(Tables()).Layout().size());
}

int MergeActivity_Carnival::BoardCol() const
{
    return static_cast<int>(CarnivalStage::Current(Tables()).Layout().front().Cells.size());
}

bool MergeActivity_Carnival::CheckIsNeedUnlockProp(int propId) const
{
    return CarnivalStage::IsWare(propId);
}

// The smallest sweets are known from the start.
void MergeActivity_Carnival::OnStart()
{
    constexpr int Sweets = 3;
    FoundProps.Note(CarnivalStage::PropOf(Sweets, 1));
    Analytics::Record("Carnival_Merge_Stage_Task_Complete", {{"stage", 0}});
}

MergeEndForms MergeActivity_Carnival::EndForms() const
{
    return {.Settled = {"MergeReservedRewardMenu"}, .NothingWon = "MergeSimpleEndMenu"};
}

// A day counts when all that its last guests want is there, though nobody has served them any more.
std::vector<ItemData> MergeActivity_Carnival::LeftBehind() const
{
    std::vector<ItemData> prizes = CollectionBook(Tables()).LeftBehind();
    int points = CarnivalStageProgress.Get();
    for (const CarnivalOrderData& order : CarnivalOrderData::Saved())
        points += order.IsComplete() ? order.PointReward : 0;
    const DRMergeStageReward& day = CarnivalStage::Current(Tables()).Task();
    for (const ItemData& prize : points < day.TargetNum ? std::vector<ItemData>() : day.Rewards())
        if (prize.type != TotalItemData::MergeEnergyBox)
            AddTo(prizes, prize);
    return prizes;
}
