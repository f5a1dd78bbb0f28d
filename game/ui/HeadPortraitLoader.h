#pragma once

#include "engine/render/Sprite.h"
#include "game/framework/resources/AssetHandle.h"

#include <functional>

class Image;

// The players' avatars. One that is missing, such as a new one that an old version of the game hears of, shows the
// default avatar.
class HeadPortraitLoader {
public:
    static Sprite Load(int headId, AssetHandle& handle);
    // The picture is passed on only while canApply still says so; the handle comes at once and must be released.
    static AssetHandle LoadAsync(int headId, std::function<void(Sprite)> onSuccess,
                                 std::function<void(AssetHandle)> onHandleAssigned, std::function<bool()> canApply);
    static void Release(AssetHandle& handle);

    // In place of what the image shows. The picture comes when it is there, unless another is wanted by then.
    static void LoadToImage(Image& image, int headId);
};
