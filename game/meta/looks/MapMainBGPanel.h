#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/UIForm.h"

// The picture behind a level: the player's own, or that of a special level. Others change it by events.
class MapMainBGPanel : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    void WhenSceneIsThere(Action next); // until then whatever is behind it can be seen

private:
    void CommonEvent(const CommonEventArgs& e);
    void ShowBG();
    void UseBGSmall(int index); // the old picture dissolves
    void Dissolve(int index, Ref<Image> next);
    void FinishSwap(Image& next, int index);
    void GiveUpSwap();
    void ShowLavaBG();
    void ShowCoinPatternBG();
    void Show(const std::string& textureName);
    void Reveal();
    void Settle();
    void Liven();
    void StopLife();
    void UnloadLavaBgEffect();

    static constexpr int Special = -100;

    Ref<Image> BG_Image;
    Ref<Puppet> Life;
    int bgIndex = -1;
    std::string curTextureName; // asked for last
    AssetHandle textureAssetHandle;
    bool isSceneThere = false;
    OnceAction sceneArrived;
    Ref<SceneObject> lavaEffect;
    Ref<Image> swappingTo;
    Tween nextLife;

    FIELDS(MapMainBGPanel, UIForm, BG_Image, Life)
};
