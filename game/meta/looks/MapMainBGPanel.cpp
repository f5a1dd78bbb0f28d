#include "game/meta/looks/MapMainBGPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Log.h"
#include "game/framework/device/SystemInfoManager.h"

#include <algorithm>

FORM(MapMainBGPanel)

void MapMainBGPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&MapMainBGPanel::CommonEvent);
    if (curTextureName.empty() && !IsActiveInTree()) // of a level that begins again, the picture stays
        BG_Image->SetAlpha(0); // whoever opens it says what is to be seen; the picture that it was made with is not
}

void MapMainBGPanel::WhenSceneIsThere(Action next)
{
    sceneArrived += std::move(next);
    if (isSceneThere)
        sceneArrived();
}

void MapMainBGPanel::CommonEvent(const CommonEventArgs& e)
{
    switch (e.Type) {
    case CommonEventType::ChangBGImageID:
        UnloadLavaBgEffect();
        if (!e.UserDatas.empty())
            bgIndex = e.UserDatas[0].As<int>();
        return ShowBG(); // nothing happens when it is there already
    case CommonEventType::UseBGSmall:
        UnloadLavaBgEffect();
        return UseBGSmall(e.UserDatas.at(0).As<int>());
    case CommonEventType::LavaBG:
        return ShowLavaBG();
    case CommonEventType::CoinPatternBG:
        UnloadLavaBgEffect();
        return ShowCoinPatternBG();
    default:
        return;
    }
}

void MapMainBGPanel::ShowBG()
{
    Show("BG_" + std::to_string(bgIndex));
}

void MapMainBGPanel::ShowCoinPatternBG()
{
    bgIndex = Special;
    Show("CoinPatternBG");
}

void MapMainBGPanel::ShowLavaBG()
{
    bgIndex = Special;
    UnloadLavaBgEffect();
    Show("Lava");
    if (SystemInfoManager::DeviceType() == DeviceType::High)
        InstantiateAsync("LavaEffectObject", this, [this](SceneObject& effect) {
            lavaEffect = &effect;
            if (curTextureName != "Lava") // meanwhile it is another level
                UnloadLavaBgEffect();
        });
}

void MapMainBGPanel::UnloadLavaBgEffect()
{
    if (lavaEffect)
        GameManager::Resource().ReleaseInstance(&*lavaEffect);
    lavaEffect = nullptr;
}

// The picture before stays until the new one is there.
void MapMainBGPanel::Show(const std::string& textureName)
{
    if (std::exchange(curTextureName, textureName) == textureName)
        return;
    isSceneThere = false;
    auto take = [this, textureName](Sprite picture) {
        if (curTextureName != textureName)
            return;
        BG_Image->SetSprite(std::move(picture));
        Reveal();
    };
    AssetHandle before = std::exchange(textureAssetHandle, {});
    textureAssetHandle = GameManager::Resource().LoadAssetAsync<Sprite>(
        textureName, WhileAlive(this, take),
        WhileAlive(this, [this, textureName](LoadResourceStatus status, const std::string& message) {
            if (status == LoadResourceStatus::AssetRelease) // another one was wanted before it came
                return;
            Log::Error("当前的背景加载失败，原因是：" + message);
            if (curTextureName == textureName)
                textureName == "BG_1" ? sceneArrived() : Show("BG_1");
        }));
    GameManager::Resource().Release(before);
}

void MapMainBGPanel::Reveal()
{
    if (BG_Image->Alpha() == 0)
        Settle();
    BG_Image->SetAlpha(1);
    Liven();
    isSceneThere = true;
    sceneArrived();
}

// A level begins: the scene comes to rest.
void MapMainBGPanel::Settle()
{
    constexpr float Near = 1.08f, Seconds = 0.8f;
    KillTweens();
    SetScale(Near);
    ScaleTo(1, Seconds).Ease(Ease::OutCubic);
}

// Now and then whoever sits in the scene blinks, and the like: a clip of its name. Meanwhile nothing moves, so that
// nothing needs to be drawn while somebody thinks.
void MapMainBGPanel::Liven()
{
    constexpr float Pause = 6;
    constexpr Vec2 Scene{1080, 1920};
    nextLife.Kill();
    Life->SetActive(Life->HasClip(curTextureName));
    if (!Life->IsActive())
        return;
    Life->SetScale(std::max(Size().x / Scene.x, Size().y / Scene.y));
    nextLife = After(Pause, [this] { Life->SetClip(curTextureName, false, {.onComplete = [this] { Liven(); }}); });
}

void MapMainBGPanel::StopLife()
{
    nextLife.Kill();
    Life->SetActive(false);
}

void MapMainBGPanel::UseBGSmall(int index)
{
    if (swappingTo)
        FinishSwap(*swappingTo, bgIndex);
    bgIndex = index;
    StopLife();
    curTextureName = "BG_" + std::to_string(index);
    Image& next = *BG_Image->Clone(this).Get<Image>();
    swappingTo = &next;
    next.SetAsFirstSibling();
    next.SetAlpha(0.1f);
    const auto come = [this, index, next = Ref<Image>(&next)](Sprite picture) {
        if (!next || swappingTo != next)
            return;
        if (!picture)
            return GiveUpSwap();
        next->SetSprite(std::move(picture));
        next->FadeTo(1, 0.2f);
        Dissolve(index, next);
    };
    TrackLoadedAssetHandle(GameManager::Resource().LoadAssetAsync<Sprite>(
        curTextureName, WhileAlive(this, come),
        WhileAlive(this, [come](LoadResourceStatus, const std::string& message) {
            Log::Error("当前的背景加载失败，原因是：" + message);
            come(Sprite());
        })));
}

// The player keeps what was there.
void MapMainBGPanel::GiveUpSwap()
{
    std::exchange(swappingTo, nullptr)->Destroy();
    bgIndex = GameManager::PlayerData().BGImageIndex();
    ShowBG();
}

void MapMainBGPanel::Dissolve(int index, Ref<Image> next)
{
    constexpr float Seconds = 2;
    const std::shared_ptr<Material> dissolve = Material::Create("Dissolve");
    dissolve->Set("_Width", 0.15f).Set("_Softness", 0.5f);
    BG_Image->SetMaterial(dissolve);
    dissolve->FloatTo("_Amount", 1, Seconds, this).OnComplete([this, index, next] {
        if (next && swappingTo == next)
            FinishSwap(*next, index);
    });
}

void MapMainBGPanel::FinishSwap(Image& next, int index)
{
    swappingTo = nullptr;
    BG_Image->Destroy();
    BG_Image = &next;
    Reveal();
    GameManager::PlayerData().SetBGImageIndex(index);
}

void MapMainBGPanel::OnRelease()
{
    if (swappingTo) // it was chosen, though the level ends before it is seen
        FinishSwap(*swappingTo, bgIndex);
    StopLife();
    UnloadLavaBgEffect();
    GameManager::Resource().Release(textureAssetHandle);
    curTextureName.clear();
    isSceneThere = false;
    sceneArrived = {};
    bgIndex = -1;
}
