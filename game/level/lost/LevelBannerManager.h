#pragma once

#include "engine/core/Registry.h"
#include "engine/scene/Component.h"

#include <functional>

class LevelBannerBase;

// While the offer to play on is made, a banner of a running competition slides in from below, at most one. Events add
// theirs, a layout of that name whose root is a LevelBannerBase, and say when there is something to show:
//
//     REGISTER(LevelBannerManager::Banners, 1, PKBanner, [] { return PkGameModel::Instance().IsActivityOpen(); })
class LevelBannerManager : public Component {
public:
    static inline Registry<std::function<bool()>> Banners; // the first that can be shown is

    bool CreateCanShowBanner(); // false: there is none now
    void ShowCanShowBanner();
    void Release();

private:
    Ref<LevelBannerBase> curBanner;

    FIELDS(LevelBannerManager, Component)
};
