#pragma once

#include "engine/motion/Puppet.h"
#include "engine/ui/GridGroup.h"
#include "game/events/merge/data/MergeRows.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"

// A row of the chain of offers: what is in one, and what it costs. All but the next wait behind a padlock.
class MergeOfferColumn : public Component {
public:
    void Show(const DRMergeOffer& newOffer, bool isNext);
    void OnTake(Action take) { m_BuyButton->OnInit(std::move(take)); }
    void SetInteractable(bool isInteractable) { m_BuyButton->SetInteractable(isInteractable); }
    const DRMergeOffer& Offer() const { return offer; }
    Vec3 PlaceOf(size_t item) const; // in the world

    void PlayShake(); // not yet
    void PlayUnlock();

private:
    Ref<SceneObject> m_SelectedBg;
    Ref<SceneObject> m_Bg1; // they take turns
    Ref<SceneObject> m_Bg2;
    Ref<SceneObject> m_BgCanvasGroup; // the grey over one that waits
    Ref<GridGroup> m_PropRoot;
    Ref<DelayButton> m_BuyButton;
    Ref<LocalizedText> m_BuyText;
    Ref<Puppet> m_Lock;
    DRMergeOffer offer;

    FIELDS(MergeOfferColumn, Component, m_SelectedBg, m_Bg1, m_Bg2, m_BgCanvasGroup, m_PropRoot, m_BuyButton, m_BuyText,
           m_Lock)
};
