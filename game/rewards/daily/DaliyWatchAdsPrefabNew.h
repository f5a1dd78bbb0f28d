#pragma once

#include "engine/render/Image.h"
#include "game/framework/TotalItemData.h"
#include "game/ui/widgets/DelayButton.h"

#include <functional>
#include <string>

// An offer that passes by: it slides in from the edge with a booster or any other thing, for an advertisement or free,
// and leaves when its ring has run down.
class DaliyWatchAdsPrefabNew : public Component {
public:
    struct Opening {
        std::string iconAddress;                               // its picture
        Action reward;                                         // gives it
        std::string rewardUserData = "DaliyWatchAdsPrefabNew"; // what the advertisement is for
        bool keepVisibleUntilClick = false;
        bool isFreeEntry = false;
    };
    void Offer(Opening newOffer); // while one is there already, it becomes this one
    void Offer(TotalItemType itemType, std::function<void(TotalItemType)> itemAction);
    void Withdraw();
    DelayButton& GuideButton() const { return *DaliyDelay_Btn; }

protected:
    void WhenDestroyed() override;

private:
    void RefreshModeVisuals();
    Vec3 Outside() const;
    Routine PassBy();
    void Click();
    void InvokeRewardAction();
    void RewardLoad(bool isReady);

    Opening offer;
    bool isShown = false;
    Ref<DelayButton> DaliyDelay_Btn;
    Ref<Image> ProImage;
    Ref<Image> Slider;
    Ref<SceneObject> FreeRoot;
    Ref<SceneObject> AdsRoot;
    bool IsLeft = false; // the edge that it comes from
    RunningRoutine passing;

    FIELDS(DaliyWatchAdsPrefabNew, Component, DaliyDelay_Btn, ProImage, Slider, FreeRoot, AdsRoot, IsLeft)
};
