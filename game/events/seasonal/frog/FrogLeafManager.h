#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"

// A lily pad in the pond, and what lies on it until the frog has been there.
class FrogLeafManager : public Component {
public:
    void Init(int level);
    void Refresh(int curLevel); // the leaf on which the frog sits
    void ShowActiveAnim();      // it has landed here
    void OnReset();

    int Level = -1; // 0: where the frog begins; -1: not in the pond

private:
    void ShowReward(bool isShown);

    Ref<Image> rewardImage;
    Ref<SceneObject> tickImage;
    Ref<Text> numText;
    Ref<Puppet> leafRigform;
    Ref<Particles> leafParticle;

    FIELDS(FrogLeafManager, Component, rewardImage, tickImage, numText, leafRigform, leafParticle)
};
