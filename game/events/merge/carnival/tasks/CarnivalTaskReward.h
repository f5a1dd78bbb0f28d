#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/merge/data/MergeRows.h"

class Borrower;

// What a day of the fair brings: one thing with its number, or a chest.
class CarnivalTaskReward : public Component {
public:
    void Init(const DRMergeStageReward& day);
    Routine ShowRewardGetAnim(Ref<Borrower> form); // it is the player's already
    void Burst() { effect->Play(); }

private:
    std::string Chest(const char* ending) const;

    Ref<SceneObject> normalReward;
    Ref<Image> normalImage;
    Ref<Text> rewardText;
    Ref<SceneObject> chestReward;
    Ref<Image> chestImage;
    Ref<Image> chestImageOpen;
    Ref<SceneObject> tick;
    Ref<Particles> effect;
    const DRMergeStageReward* data = nullptr;

    FIELDS(CarnivalTaskReward, Component, normalReward, normalImage, rewardText, chestReward, chestImage,
           chestImageOpen, tick, effect)
};
