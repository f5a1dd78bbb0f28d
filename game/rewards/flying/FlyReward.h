#pragma once

#include "engine/motion/Particles.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/TotalItemData.h"

// A prize that is shown: it pops up with its amount, waits to be taken, and flies to whoever shows what the player has
// of it. Whatever becomes of it, the player owns the prize already.
class FlyReward : public Component {
public:
    // Led by the reward area, in this order
    virtual void OnInit(const TotalItemData& type, int num, int rewardTypeCount); // of how many kinds the prizes are
    virtual void OnShow();                                                        // pops up
    void SpringFrom(Vec3 place, float delay); // or comes out of a place in the world, such as a chest's mouth
    virtual void ReserveBarCoin() {}          // coins: counters do not show them before they land
    virtual Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) = 0; // flies there; ends when it has arrived
    virtual void OnReset();                                                    // goes back to its pool

    // One that needs the screen for itself, such as a pack that is opened: all others wait.
    virtual bool FliesAlone() const { return false; }

    void OnHide() { SetActive(false); }
    virtual void DoubleNumberText() = 0; // there is twice as much of it now
    const TotalItemData& RewardType() const { return rewardType; }
    int RewardNum() const { return rewardNum; }

protected:
    virtual void RefreshAmountText() {}
    void ShowRewardBgEffect(bool isShown);
    void DoubleAtOnce();
    void PopIn(float first, float then); // seconds of its steps

    // Backs off a little, then dives at the target and becomes smaller.
    struct Dive {
        float pullBack = 0.2f; // in world units
        float endScale = 0.5f;
    };
    Routine DiveTo(TotalItemData type, Vec3 targetPos, Dive dive);
    static Vec3 DirectionFrom(Vec3 target, Vec3 place); // of length 1, or 0 when it is there already
    static void TellArrival(const TotalItemData& type);

    Ref<SceneObject> body; // what is to be seen of it, sized by how many prizes there are
    OptionalRef<Particles> rewardBgEffect;
    TotalItemData rewardType;
    int rewardNum = 0;

    FIELDS(FlyReward, Component, body, rewardBgEffect)
};
