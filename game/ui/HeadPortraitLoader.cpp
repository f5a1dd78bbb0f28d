/*
 * Turns a head id into a sprite name and loads that sprite at once, asynchronously or straight
 * into an image. Each way goes through NameOf, so an id without a sprite gives the default head in
 * all of them. Callers of Load and LoadAsync hold a handle and give it back through Release.
 */
#include "game/ui/HeadPortraitLoader.h"

#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/render/Image.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

namespace {

constexpr int DefaultHead = 9;

std::string NameOf(int headId)
{
    const std::string name = Format("HeadPortrait_{0}", headId);
    // Asks for the sprite before any load starts: if HeadPortrait_42 is missing, the name becomes
    // HeadPortrait_9.
    return Assets::Get().Has(AssetKind::Sprite, name) ? name : Format("HeadPortrait_{0}", DefaultHead);
}

} // namespace

Sprite HeadPortraitLoader::Load(int headId, AssetHandle& handle)
{
    return GameManager::Resource().LoadAsset<Sprite>(NameOf(headId), handle);
}

AssetHandle HeadPortraitLoader::LoadAsync(int headId, std::function<void(Sprite)> onSuccess,
                                          std::function<void(AssetHandle)> onHandleAssigned,
                                          std::function<bool()> canApply)
{
    AssetHandle handle = GameManager::Resource().LoadAssetAsync<Sprite>(
        NameOf(headId), [onSuccess = std::move(onSuccess), canApply = std::move(canApply)](Sprite portrait) {
            // canApply is asked when the picture arrives, not when it is requested, so a caller
            // can turn down a late one. Without canApply the picture is always passed on.
            if (onSuccess && (!canApply || canApply()))
                onSuccess(portrait);
        });
    if (onHandleAssigned)
        onHandleAssigned(handle);
    return handle;
}

void HeadPortraitLoader::Release(AssetHandle& handle)
{
    GameManager::Resource().Release(handle);
}

void HeadPortraitLoader::LoadToImage(Image& image, int headId)
{
    image.SetSprite(NameOf(headId));
}
