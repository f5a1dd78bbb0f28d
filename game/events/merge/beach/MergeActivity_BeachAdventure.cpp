#include "game/events/merge/beach/MergeActivity_BeachAdventure.h"

#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Analytics.h"

MERGE_ACTIVITY(MergeActivity_BeachAdventure)

bool MergeActivity_BeachAdventure::CheckIsNeedUnlockProp(int propId) const
{
    return CollectionBook(Tables()).Holds(propId);
}

void MergeActivity_BeachAdventure::OnStart()
{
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
    return row ? row->Rewards() : std::vector<ItemData>();
}
