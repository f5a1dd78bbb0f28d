/*
 * Fetches the small scene pictures ahead of time and keeps one entry for each scene ID that was
 * asked for. GetSprite loads a picture at the first request and then answers from the map, until
 * ClearRes releases the handles and empties it.
 */
#include "game/meta/looks/BGSmallUtil.h"

#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/PerGame.h"
#include "game/framework/resources/ResourceComponent.h"

#include <map>

namespace {

struct Thumbnail {
    Sprite picture;
    AssetHandle handle;
};
PerGame<std::map<int, Thumbnail>> thumbnails;

} // namespace

void BGSmallUtil::Prepare(Action done)
{
    std::vector<std::string> pictures = Assets::Get().Keys(AssetKind::Sprite);
    std::erase_if(pictures, [](const std::string& key) { return !key.starts_with("BGSmall["); });
    pictures.push_back(Format("BG_{0}", GameManager::PlayerData().BGImageIndex())); // seen above them
    Assets::Get().Prepare(pictures, std::move(done));
}

Sprite BGSmallUtil::GetSprite(int id)
{
    // A scene without a picture gets an entry too, so its asset is looked up once and later calls
    // return the same empty sprite.
    const auto [found, isNew] = thumbnails->try_emplace(id);
    const std::string key = Format("BGSmall[{0}]", id);
    if (isNew && GameManager::Resource().IsHaveAsset(key))
        found->second.picture = GameManager::Resource().LoadAsset<Sprite>(key, found->second.handle);
    return found->second.picture;
}

void BGSmallUtil::ClearRes()
{
    for (auto& [id, thumbnail] : *thumbnails)
        GameManager::Resource().Release(thumbnail.handle);
    thumbnails->clear();
}
