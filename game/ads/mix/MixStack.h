#pragma once

#include <string>

// Which networks a mix has. The form of an id tells whose it is.
struct MixStack {
    static constexpr const char *Yandex = "Yandex", *MyTarget = "MyTarget", *Bigo = "Bigo";

    const char* name; // of its lists of ids, and in messages
    bool hasBigo = false;
    bool isYandexAlone = false; // its banner comes anew from the top of the list, as often as wanted

    static bool IsYandexAdsId(const std::string& id) { return id.find("R-M-") != id.npos; }
    static bool IsMyTargetAdsId(const std::string& id) { return id.starts_with("146"); }
    std::string NetworkOf(const std::string& id) const
    {
        if (IsYandexAdsId(id))
            return Yandex;
        return hasBigo && !IsMyTargetAdsId(id) ? Bigo : MyTarget;
    }
};
