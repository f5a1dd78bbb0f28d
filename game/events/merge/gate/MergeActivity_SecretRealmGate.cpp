#include "game/events/merge/gate/MergeActivity_SecretRealmGate.h"

#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Analytics.h"

MERGE_ACTIVITY(MergeActivity_SecretRealmGate)

int MergeActivity_SecretRealmGate::BoardRow() const
{
    return static_cast<int>(GardenChessboard::Layout(Tables()).size());
}

int MergeActivity_SecretRealmGate::BoardCol() const
{
    return static_cast<int>(GardenChessboard::Layout(Tables()).front().Cells.size());
}

bool MergeActivity_SecretRealmGate::CheckIsNeedUnlockProp(int propId) const
{
    return CollectionBook(Tables()).Holds(propId);
}

// A web bursts by itself.
std::string MergeActivity_SecretRealmGate::GetMergeEffectName(int attachmentId) const
{
    constexpr int Web = 2;
    return attachmentId == Web ? "" : MergeActivityBase::GetMergeEffectName(attachmentId);
}

// Everybody knows a seedling.
void MergeActivity_SecretRealmGate::OnStart()
{
    constexpr int Seedling = 10101;
    FoundProps.Note(Seedling);
    Analytics::Record("SecretRealm_Merge_Stage_Unlock", {{"stage", 0}});
    Analytics::Record("SecretRealm_Merge_Branch_Line_Stage_Unlock", {{"stage", 0}});
}

void MergeActivity_SecretRealmGate::OnFirstEnterActivity(MergeMainMenuBase& mainMenu)
{
    mainMenu.OpenHowToPlay();
}

MergeEndForms MergeActivity_SecretRealmGate::EndForms() const
{
    return {.LastLook = "MergeLastChanceEndMenu", .Settled = {"MergeReservedRewardMenu"}};
}

std::vector<ItemData> MergeActivity_SecretRealmGate::LeftBehind() const
{
    return CollectionBook(Tables()).LeftBehind();
}
