/*
 * Shows one find as unknown, known or ready to claim; after a claim, Unwrap() turns it to known
 * and plays the cover's animation once.
 */
#include "game/events/merge/book/MergeInfoItemSlot.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/merge/book/CollectionBook.h"

COMPONENT(MergeInfoItemSlot)

namespace {

constexpr const char* Layout = "MergeBookSlot";

}

void MergeInfoItemSlot::Show(int propId, Action claim)
{
    // Without an action to claim with, a found prop shows as known, even if CanClaim() would hold.
    const bool canClaim = claim && CollectionBook::CanClaim(propId);
    ApplyLook(ThisObject(), Layout, canClaim ? "reward" : CollectionBook::IsFound(propId) ? "known" : "unknown");
    m_RewardCoverAnim->SetActive(false);
    m_Button->SetActive(canClaim);
    m_Button->OnInit(std::move(claim));
}

void MergeInfoItemSlot::Unwrap()
{
    ApplyLook(ThisObject(), Layout, "known");
    m_Button->SetActive(false);
    m_RewardCoverAnim->SetActive(true);
    m_RewardCoverAnim->SetClip("active", false, {.onComplete = [this] { m_RewardCoverAnim->SetActive(false); }});
}
