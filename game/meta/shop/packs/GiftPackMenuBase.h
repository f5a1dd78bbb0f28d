#pragma once

#include "game/framework/sound/SoundType.h"
#include "game/meta/shop/packs/GiftPackSlot.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// An offer for some days: columns with something to buy in each. Opened with the moment when it ends, after which it
// goes by itself. A new one needs no code, see docs/shop.md.
class GiftPackMenuBase : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnHide() override;

protected:
    virtual void BindLayout();   // what each button sells
    virtual void OnBuySuccess(); // shows what was bought, and goes
    Action WhenBought();         // the same, also when the offer has ended before it was paid for
    void ShowRewardsThenReshow(Action onReshown);
    const std::vector<GiftPackBuySlot*>& BuySlots() const; // one at least, as they stand in the layout

private:
    void StartClock(DateTime end);
    void ShowFirework(bool isShown);

    OptionalRef<::ClockBar> ClockBar;
    OptionalRef<SceneObject> firework;
    SoundType soundType{}; // music of its own, as long as it is open
    std::vector<GiftPackBuySlot*> buySlots;
    bool isClosed = false;

    FIELDS(GiftPackMenuBase, PopupMenuForm, ClockBar, firework, soundType)
};
