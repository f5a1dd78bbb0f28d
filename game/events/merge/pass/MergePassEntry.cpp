/*
 * Fills one row of the pass and turns taps on its two prizes into a taken prize, a hint, or
 * nothing. Show must come first, as it stores the row and the callback that the other methods use.
 * After a successful Take the row is refreshed before the owner hears which prizes were given.
 */
#include "game/events/merge/pass/MergePassEntry.h"

#include "game/ui/UIExtension.h"

COMPONENT(MergePassEntry)

void MergePassEntry::Show(const DRMergePassData& newRow, const std::string& picture, Taken newTaken)
{
    row = newRow;
    taken = std::move(newTaken);
    targetImg->SetSprite(picture);
    // The prize is captured by value, because the list and the loop's reference are gone when the
    // tap comes.
    for (const Ref<MergePassPrize>& prize : {freePrize, vipPrize})
        prize->OnTap([this, prize] { Tap(*prize); });
    // The lock is only on rows where nothing but the golden pass is missing; a row not yet reached
    // has none.
    lockRigform->SetActive(MergePass::IsReached(row) && !MergePass::IsGolden());
    lockRigform->SetClip("idle_lock");
    Refresh();
}

void MergePassEntry::Refresh()
{
    const int found = MergePass::IsReached(row);
    slider->SetValue(static_cast<float>(found));
    sliderText->SetFormat("{0}/1", found);
    freePrize->Show(row);
    vipPrize->Show(row);
}

void MergePassEntry::Tap(const MergePassPrize& prize)
{
    if (MergePass::Take(row, prize.Side())) {
        Refresh();
        return taken(prize, MergePass::PrizesOf(row, prize.Side()));
    }
    if (MergePass::IsTaken(row, prize.Side()))
        return;
    // A reached free prize would have been taken above, so this can only be a golden one.
    const bool isLocked = MergePass::IsReached(row); // only the golden pass is missing
    if (isLocked)
        lockRigform->PlayThenLoop("shake_lock", "idle_lock");
    UIExtension::ShowWeakHint(isLocked ? "EggMerge.Unlock the VIP pass for extra exclusive rewards!"
                                       : "EggMerge.Complete tasks to get rewards!",
                              prize.WorldPosition());
}

void MergePassEntry::PlayUnlock()
{
    Refresh();
    // The lock is switched off when its clip has ended, provided the row still exists by then.
    if (lockRigform->IsActive())
        lockRigform->SetClip("active_lock", false,
                             {.onComplete = WhileAlive(this, [this] { lockRigform->SetActive(false); })});
}
