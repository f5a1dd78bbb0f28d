#pragma once

#include "game/framework/PerGame.h"

#include <string>

// Which of the two content servers is used. Players who cannot reach the first are moved to the mirror after a failure,
// and back after the next. Both addresses are settings: "ContentServer" and "ContentServerMirror".
class DownloadUrlManager {
public:
    static std::string DefaultDownloadUrl();
    static std::string RussiaDownloadUrl();
    static std::string DownloadUrl();
    static bool isUseAdmobSdk();
    static void SetRussiaFailCallBack(); // a download failed
    static void ForceUseRussiaCDN();

private:
    static void Apply();
    static inline PerGame<bool, true> isUseGoogleUrl;
};
