/*
 * Draws one offer of the chain, either as the next one or under a grey cover with a padlock. A
 * column is used again for other offers, so Show sets back whatever PlayUnlock has changed.
 */
#include "game/events/merge/offers/MergeOfferColumn.h"

#include "game/events/merge/offers/MergeOffers.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemSlot.h"

COMPONENT(MergeOfferColumn)

void MergeOfferColumn::Show(const DRMergeOffer& newOffer, bool isNext)
{
    constexpr size_t Roomy = 2;
    constexpr float Crowded = 0.68f;
    offer = newOffer;
    m_BuyText->SetTerm(MergeOffers::PriceOf(offer));
    m_Bg1->SetActive(offer.Id % 2 == 1);
    m_Bg2->SetActive(offer.Id % 2 == 0);
    m_SelectedBg->SetActive(isNext);
    m_BgCanvasGroup->KillTweens();
    m_BgCanvasGroup->SetActive(!isNext);
    // PlayUnlock leaves the cover faded out; without this a reused column would wait with no grey
    // over it.
    m_BgCanvasGroup->FadeTo(1, 0);
    m_Lock->SetActive(!isNext);
    m_Lock->SetClip("idle_lock");
    const std::vector<ItemData> items = offer.Rewards();
    m_PropRoot->SetScale(items.size() > Roomy ? Crowded : 1);
    FillList(*m_PropRoot, items, [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
}

// The index is that of the offer's rewards, in the order in which Show filled the list.
Vec3 MergeOfferColumn::PlaceOf(size_t item) const
{
    return m_PropRoot->Child(static_cast<int>(item)).WorldPosition();
}

void MergeOfferColumn::PlayShake()
{
    m_Lock->PlayThenLoop("shake_lock", "idle_lock");
}

void MergeOfferColumn::PlayUnlock()
{
    constexpr float FadeTime = 0.6f;
    SoundExtension::PlayAudio(SoundType::SFX_goldenpass_presentlocked);
    m_SelectedBg->SetActive(true);
    // The cover stays active, though no longer visible, until the next Show.
    m_BgCanvasGroup->FadeTo(0, FadeTime);
    m_Lock->SetClip("active_lock", false, {.onComplete = WhileAlive(this, [this] { m_Lock->SetActive(false); })});
}
