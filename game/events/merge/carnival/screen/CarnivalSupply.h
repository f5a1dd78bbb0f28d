/*
 * Declares the strip below the fair's board, which sells from the stalls, shows tickets and bag,
 * and receives flying items at the ticket number. Begin ties it to a menu and must run before
 * anything that reads the fair; End drops the registration as receiver. The places are read from
 * the widgets at each call, so they follow the layout.
 */
#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/DelayButton.h"

class MergeMainMenu_Carnival;

// What stands below the board of the fair: the stalls that are open today, the tickets that they take, the bag, and the
// chest for good service.
class CarnivalSupply : public Borrower, public IItemFlyReceiver {
public:
    void Begin(MergeMainMenu_Carnival& newMenu);
    void End();
    void Refresh();
    void RefreshChest();

    Vec3 StallPlace(int line) const { return Stall(line).WorldPosition(); }
    Vec3 StoragePlace() const { return storageButton->WorldPosition(); }
    // The slider gives the place even while it is hidden and the claim button shows instead.
    Vec3 ChestPlace() const { return chestSlider->WorldPosition(); }
    SceneObject& Stalls() const { return *supplyButtonRoot; }

    SceneObject* GetReceiverGameObject() const override { return &supplyNumText->ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData&) const override { return supplyNumText->WorldPosition(); }
    // The number catches up when the item lands.
    void OnFlyEnd(const TotalItemData&) override { Refresh(); }

private:
    DelayButton& Stall(int line) const;
    void Buy(int line);
    void ClaimChest();
    void RefreshStorage();
    // The event's own data is not needed, as Refresh asks the model for the count.
    void TicketsChanged(const RefreshMergeEnergyBoxEventArgs&) { Refresh(); }

    Ref<SceneObject> supplyButtonRoot;
    Ref<DelayButton> medalSupplyButton;
    Ref<DelayButton> balloonSupplyButton;
    Ref<DelayButton> candySupplyButton;
    Ref<DelayButton> circusSupplyButton;
    Ref<Text> supplyNumText;
    Ref<DelayButton> storageButton;
    Ref<Text> storageNumText;
    Ref<Image> storageImage;
    Ref<Slider> chestSlider;
    Ref<Text> chestText;
    Ref<DelayButton> chestClaimButton;
    Ref<SceneObject> chestEffect;

    // Set by Begin, and therefore not in the list of fields below.
    Ref<MergeMainMenu_Carnival> menu;
    Registration receiver;

    FIELDS(CarnivalSupply, Borrower, supplyButtonRoot, medalSupplyButton, balloonSupplyButton, candySupplyButton,
           circusSupplyButton, supplyNumText, storageButton, storageNumText, storageImage, chestSlider, chestText,
           chestClaimButton, chestEffect)
};
