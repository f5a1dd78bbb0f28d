/*
 * Fits the merge activity to gardens whose board depends on the saved garden stage. Rows and
 * columns come from the layout of the current garden, so they have to be asked for again once the
 * stage moves on. Questions about the collection and about what is left behind go to a
 * CollectionBook made anew each time, so nothing is kept here between calls.
 */
#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Analytics.h"

// Behind the Old Hedge: four gardens, one after the other, and a wishing tree in the last one.
class MergeActivity_SecretRealmGate : public MergeActivityBase {
public:
    int BoardRow() const override;
    int BoardCol() const override;
    bool CheckIsNeedUnlockProp(int propId) const override;
    std::string GetMergeEffectName(int attachmentId) const override;
    void OnStart() override;
    void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;
};
MERGE_ACTIVITY(MergeActivity_SecretRealmGate)

int MergeActivity_SecretRealmGate::BoardRow() const
{
    return static_cast<int>(GardenChessboard::Layout(Tables()).size());
}

int MergeActivity_SecretRealmGate::BoardCol() const
{
    // The first row gives the width, so a layout needs at least one row.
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
    // Noted by hand and reported as stage 0, since no merge has brought it.
    FoundProps.Note(Seedling);
    Analytics::Record("SecretRealm_Merge_Stage_Unlock", {{"stage", 0}});
    Analytics::Record("SecretRealm_Merge_Branch_Line_Stage_Unlock", {{"stage", 0}});
}

void MergeActivity_SecretRealmGate::OnFirstEnterActivity(MergeMainMenuBase& mainMenu)
{
    mainMenu.OpenHowToPlay();
}

// The basket counts what came along like boxes, and there may be a whole garden in it.
MergeEndForms MergeActivity_SecretRealmGate::EndForms() const
{
    // Giving up is asked about only at the board and with something in the basket; otherwise that
    // form gets no name.
    const bool isAsked = MergeManager::IsAtBoard() && !MergeModel::Instance().StoredProps().empty();
    return {.LastLook = "MergeLastChanceEndMenu",
            .NoneLeft = isAsked ? "MergeGiveUpMenu" : "",
            .Settled = {"MergeReservedRewardMenu"}};
}

std::vector<ItemData> MergeActivity_SecretRealmGate::LeftBehind() const
{
    return CollectionBook(Tables()).LeftBehind();
}
