#pragma once

#include "engine/assets/Assets.h"

#include <SDL_filesystem.h>
#include <memory>

// The content of this build, for tests that need real fonts, clips or sprites.
class BakedContent {
public:
    BakedContent()
    {
        std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
        assets.Open(std::string(folder.get()) + "content");
    }

    Assets assets;
};
