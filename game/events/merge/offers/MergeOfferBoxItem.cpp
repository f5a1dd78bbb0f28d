/*
 * Shows one pack of boxes as bought, next or waiting, by comparing its number with that of the
 * next one. With next = 3, packs 1 and 2 have their tick, 3 has the green button and 4 the gray
 * one, which just shakes the lock. A next beyond the last pack ticks them all.
 */
#include "game/events/merge/offers/MergeOfferBoxItem.h"

#include "engine/scene/SceneObject.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/UIExtension.h"

COMPONENT(MergeOfferBoxItem)

void MergeOfferBoxItem::Init(const DRMergeOffer& pack, int next)
{
    RewardNumText->SetFormat("x{0}", pack.Rewards().front().num);
    const std::string price = MergeOffers::PriceOf(pack);
    GreenBuyText->SetTerm(price);
    GrayBuyText->SetTerm(price);
    HaveChooseBgImage->SetActive(pack.Id <= next);
    HaveBuyOkImage->SetActive(pack.Id < next);
    GreenBtn->SetActive(pack.Id == next);
    GrayBtn->SetActive(pack.Id > next);
    GrayBtn->OnInit([this] { ShowThatItWaits(); });
    LockRigform->SetClip("idle_lock");
}

void MergeOfferBoxItem::ShowThatItWaits()
{
    UIExtension::ShowWeakHint("Merge.Ocean_GetMoreBoxs", WorldPosition());
    LockRigform->PlayThenLoop("shake_lock", "idle_lock");
}

void MergeOfferBoxItem::PlayUnLockAnim(Action then)
{
    // The shake would replace the clip whose end calls then. Init gives the gray button its
    // handler back.
    GrayBtn->OnReset(); // a shaken lock would never be opened
    SoundExtension::PlayAudio(SoundType::SFX_goldenpass_presentlocked);
    LockRigform->SetClip("active_lock", false, {.onComplete = std::move(then)});
}
