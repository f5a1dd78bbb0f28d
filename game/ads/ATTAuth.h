#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

// Whether the system may ask the player to be tracked: once for each install, and only where it has such a question.
struct ATTAuth {
    static constexpr const char* GetTrackingAuthorizationKey = "CanGetTrackingAuthorization";
    static inline void (*getAuthorizationStatusAction)(int status) = nullptr;

    static bool CanGetTrackingAuthorization()
    {
        constexpr int Asked = 4;
        if (PlayerPrefsPro::GetInt(GetTrackingAuthorizationKey) >= Asked)
            return false;
        PlayerPrefsPro::SetInt(GetTrackingAuthorizationKey, Asked);
        PlayerPrefsPro::Save();
        return true;
    }
    static void RequestTrackingAuthorizationWithCompletionHandler() {}
    static int GetAppTrackingAuthorizationStatus() { return -1; }
};
