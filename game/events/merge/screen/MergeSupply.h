#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

class MergeMainMenuBase;

// What stands below a merge board: the box that things come out of, what found no room, and the offers. Boxes that are
// won or bought fly into it. In some themes what found no room comes out of the box as well, before anything else does;
// their layouts have no bag for it.
class MergeSupply : public Borrower, public IItemFlyReceiver {
public:
    void Begin(MergeMainMenuBase& newMenu);
    void End();
    virtual void Refresh();
    virtual void OnSupplyButtonClick();

    Vec3 BoxPlace() const;     // whichever button stands there now
    Vec3 StoragePlace() const; // where stored things go, and come from
    Action m_TapInstead;       // of what is in the box, on boards where nothing falls out of it

    SceneObject* GetReceiverGameObject() const override;
    Vec3 GetItemTargetPos(const TotalItemData& type) const override { return BoxPlace(); }
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

protected:
    Ref<DelayButton> m_SupplyButton;
    Ref<Image> m_SupplyImage;
    Ref<DelayButton> m_GetMoreButton;
    Ref<MergeMainMenuBase> menu;

private:
    void Generate();
    void OnGetMoreButtonClick();
    void RefreshBox();
    void RefreshStorage();
    void RefreshSale();
    void EnergyBoxesChanged(const RefreshMergeEnergyBoxEventArgs&) { Refresh(); }
    void OffersChanged(const MergeOfferCompleteEventArgs&) { Refresh(); }

    Ref<Text> m_SupplyNumText;
    OptionalRef<DelayButton> m_StorageButton;
    OptionalRef<Text> m_StorageNumText;
    OptionalRef<Image> m_StoragePropImg; // what comes out of it next
    OptionalRef<DelayButton> m_SaleButton;
    OptionalRef<Text> m_SaleNumText;
    OptionalRef<SceneObject> m_SaleRedPoint;
    OptionalRef<CountdownTimer> m_SaleButtonTimer;
    OptionalRef<Particles> m_SupplyButtonDisplayEffect; // the last box is gone
    OptionalRef<Particles> m_BtnGetRewardEffect;
    std::string energy;       // the picture of a box
    bool offersFirst = false; // for who wants more boxes: other ways are told only after them
    bool wasOpen = false;     // there were boxes when it was last refreshed
    Tween puff;               // while it runs, no more can be asked for
    Registration receiver;

    FIELDS(MergeSupply, Borrower, m_SupplyButton, m_SupplyImage, m_SupplyNumText, m_GetMoreButton, m_StorageButton,
           m_StorageNumText, m_StoragePropImg, m_SaleButton, m_SaleNumText, m_SaleRedPoint, m_SaleButtonTimer,
           m_SupplyButtonDisplayEffect, m_BtnGetRewardEffect, energy, offersFirst)
};
