#pragma once

#include "engine/core/Registration.h"
#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/common/NeighbourStory.h"
#include "game/rewards/IItemFlyReceiver.h"

#include <vector>

// Two players and their gloves: the longer half leads. It shows the scores as the player saw them last, moves on to
// those of now, and catches gloves that fly in. On the way into a duel the rival's face runs through all there are.
class PkSorce : public Component, public IItemFlyReceiver {
public:
    void Init(bool isAutoProgressAnim, bool isSetTargetName = true);
    void SetProgress(bool isForceAnim = false, bool isRecordSelfData = true);
    void ShowMatchTargetPlayerStartAnim();
    Routine ShowMatchTargetPlayerOverAnim(); // ends when the rival has been found

    ::ReceiverType ReceiverType() const override { return ::ReceiverType::Pk; } // bought boosters fly to their buttons
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

protected:
    void EachFrame() override;
    void WhenDisabled() override;

private:
    void SetSorceText(int self, int target, float seconds);
    void ShowTarget(bool isSetTargetName);
    void TurnReel(float way);

    Ref<Image> SelfHead_Image;
    Ref<Image> TargetHead_Image;
    Ref<Text> SelfSorce_Text;
    Ref<Text> TargetSorce_Text;
    OptionalRef<Image> SelfSorcePro_Image;
    OptionalRef<Image> TargetSorcePro_Image;
    OptionalRef<Text> SelfName_Text;
    OptionalRef<Text> TargetName_Text;
    OptionalRef<SceneObject> ReceiverObj;
    OptionalRef<SceneObject> AnimRoot;
    OptionalRef<SceneObject> HeadItems;
    OptionalRef<Particles> ParticleSystem;
    OptionalRef<NeighbourStory> Story;

    Registration receiver;
    int recordSelfSorce = 0; // as it is shown
    bool isStartAnim = false;
    float curSpeed = 0;

    FIELDS(PkSorce, Component, SelfHead_Image, TargetHead_Image, SelfSorce_Text, TargetSorce_Text, SelfSorcePro_Image,
           TargetSorcePro_Image, SelfName_Text, TargetName_Text, ReceiverObj, AnimRoot, HeadItems, ParticleSystem,
           Story)
};
