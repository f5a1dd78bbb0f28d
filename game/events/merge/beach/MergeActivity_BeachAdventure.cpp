/*
 * Supplies the general merge event with what is special here: the height of the board, the forms
 * at start and end, and the prizes. The collection book answers both which props need unlocking
 * and what was left behind, while the great prize comes from the table of final chests.
 */
#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Analytics.h"

// What the tide left: boxes are pickaxes, and things come out of the ground.
class MergeActivity_BeachAdventure : public MergeActivityBase {
public:
    int BoardRow() const override { return 8; }
    bool CheckIsNeedUnlockProp(int propId) const override; // what stands in the book
    void OnStart() override;
    void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;
    std::vector<ItemData> GreatPrize() const override; // the greatest there is, every time
};
MERGE_ACTIVITY(MergeActivity_BeachAdventure)

bool MergeActivity_BeachAdventure::CheckIsNeedUnlockProp(int propId) const
{
    return CollectionBook(Tables()).Holds(propId);
}

void MergeActivity_BeachAdventure::OnStart()
{
    // TryDescend records depth plus rows under the same name, so at depth 0 the count begins with
    // the 8 rows of the board.
    Analytics::Record("DigTreasure_Merge_Layer_Unlock", {{"Stage", BoardRow()}});
}

void MergeActivity_BeachAdventure::OnFirstEnterActivity(MergeMainMenuBase& mainMenu)
{
    mainMenu.OpenHowToPlay();
}

MergeEndForms MergeActivity_BeachAdventure::EndForms() const
{
    return {.LastLook = "MergeEndMenu", .Settled = {"MergeReservedRewardMenu"}};
}

std::vector<ItemData> MergeActivity_BeachAdventure::LeftBehind() const
{
    return CollectionBook(Tables()).LeftBehind();
}

std::vector<ItemData> MergeActivity_BeachAdventure::GreatPrize() const
{
    const DRMergeFinalChestReward* row = Tables().Get<DRMergeFinalChestReward>().Last();
    // Without a last row in the table there is no prize.
    return row ? row->Rewards() : std::vector<ItemData>();
}
