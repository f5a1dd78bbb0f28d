#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/resources/AssetHandle.h"
#include "game/meta/map/entrances/DoubleTagFlyObject.h"

#include <vector>

// A cluster of what was earned. A few pictures at a time spring up beside the button, crouch, and hop into it one by
// one; at each hit the button gives way. How many there are stands beside them.
class NormalEntranceFlyObject : public EntranceFlyObject {
public:
    void OnInit(const std::string& assetName, int num) override;
    void OnReset() override;
    void OnRelease() override;
    void ShowFlyToTargetAnim(Vec3 startPos, Vec3 targetPos, SceneObject* target, float delayTime) override;
    void ShowDoubledAnim(Vec3 startPos, Vec3 targetPos, SceneObject* target); // a tag makes it twice as many first
    void FadeFlyObject(float value, float time) override;
    void ApplyFlySprite(const Sprite& sprite);

protected:
    void WhenDestroyed() override { OnRelease(); }

private:
    // When each picture of a cluster does what, in seconds from its start.
    struct Moments {
        float appear;
        float crouch;
        float TakeOff() const;
        float End() const;
    };
    static std::vector<Moments> Plan(int count, float delayTime);

    // Where the pictures stand: some way off along the line to the button, and across it.
    struct Ground {
        Vec2 along;
        Vec2 across;
        Vec2 At(Vec2 place) const { return along * place.x + across * place.y; }
    };
    Ground FindGround(Vec2 way) const;

    void MakeIcons();
    void AddIcon(Sequence& timeline, int index, Moments moments, Vec2 place, Vec2 end);
    void AddCount(Sequence& timeline, Moments last, Vec2 place);
    void RememberButton(SceneObject* target);
    void PlayButtonHit();
    void RestoreButton();
    void StopClusterAnim();

    Ref<Image> flyImg;
    Ref<Text> flyText;
    Ref<Text> greenFlyText; // twice as many
    Ref<DoubleTagFlyObject> doubleTag;

    struct Resting {
        Ref<SceneObject> part;
        Vec3 scale;
    };
    std::vector<Ref<Image>> clusterIcons; // flyImg is the first
    std::vector<Resting> buttonBaseScales;
    Ref<SceneObject> buttonRoot;
    Tween clusterSequence;
    AssetHandle sprite;
    int spriteLoadVersion = 0;
    int num = 0;
    float iconScale = 1;

    FIELDS(NormalEntranceFlyObject, EntranceFlyObject, flyImg, flyText, greenFlyText, doubleTag)
};
