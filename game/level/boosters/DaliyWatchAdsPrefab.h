#pragma once

#include "engine/motion/Puppet.h"
#include "game/ui/widgets/DelayButton.h"

// A button in a level: for an advertisement the player picks one of the boosters that could help now. The very first
// time it is free, and a finger says so.
class DaliyWatchAdsPrefab : public Component {
public:
    void Offer();              // seen as soon as it can be had
    void SetHasRoom(bool has); // else it waits unseen
    void Withdraw();

protected:
    void WhenDestroyed() override;

private:
    static bool CanHelp(); // there is a booster to pick
    static bool IsFree();
    void Refresh(bool isReady);
    void Click();
    void ShowDaliyWatchAdsPanel();
    void PlayFingerAnim();

    Ref<DelayButton> DaliyDelay_Btn;
    Ref<SceneObject> FreeRoot;
    OptionalRef<Puppet> Finger;
    bool isActiveAds = false;
    bool hasRoom = true;
    bool isHaveShowFree = false; // the finger was there

    FIELDS(DaliyWatchAdsPrefab, Component, DaliyDelay_Btn, FreeRoot, Finger)
};
