/*
 * Builds a ready-made cheat row that flips the local force-on of one remote key, so that other
 * tables need to give only an order, a name, the key and a title.
 */
#include "game/tools/cheats/OverrideSwitches.h"

#include "game/data/overrides/RemoteConfigDebugForceOn.h"
#include "game/framework/Log.h"

Cheat ForceOn(int order, const char* name, std::string remoteKey, std::string title)
{
    // Both lambdas keep their own copies of the key and title.
    auto label = [remoteKey, title] {
        return title + (RemoteConfigDebugForceOn::IsLocalForceOn(remoteKey) ? "：本地已强制开启（点击关闭）"
                                                                            : "：本地未开启（点击强制开启）");
    };
    auto press = [remoteKey, title] {
        RemoteConfigDebugForceOn::ToggleLocalForceOn(remoteKey);
        Log::Info("{0}", title + "（" + remoteKey + "）本地开关 → " +
                             (RemoteConfigDebugForceOn::IsLocalForceOn(remoteKey) ? "强制开启" : "关闭（跟随Remote）"));
    };
    return {order, name, label, press};
}
