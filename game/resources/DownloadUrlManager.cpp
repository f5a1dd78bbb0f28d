#include "game/resources/DownloadUrlManager.h"

#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "services/content/ContentDelivery.h"

std::string DownloadUrlManager::DefaultDownloadUrl()
{
    return PlayerPrefsPro::GetString("ContentServer");
}

std::string DownloadUrlManager::RussiaDownloadUrl()
{
    return PlayerPrefsPro::GetString("ContentServerMirror", DefaultDownloadUrl());
}

bool DownloadUrlManager::isUseAdmobSdk()
{
    return RemoteConfig::Bool("If_Use_AdmobSDK", true);
}

std::string DownloadUrlManager::DownloadUrl()
{
    return isUseAdmobSdk() || isUseGoogleUrl ? DefaultDownloadUrl() : RussiaDownloadUrl();
}

void DownloadUrlManager::SetRussiaFailCallBack()
{
    if (isUseAdmobSdk())
        return;
    Log::Info("切换下载路径：" + std::string(isUseGoogleUrl ? "使用俄罗斯cdn" : "使用谷歌cdn"));
    isUseGoogleUrl = !isUseGoogleUrl;
    Apply();
}

void DownloadUrlManager::ForceUseRussiaCDN()
{
    Log::Info("强制使用俄罗斯cdn!,必须要俄罗斯的网才行！");
    isUseGoogleUrl = false;
    Apply();
}

void DownloadUrlManager::Apply()
{
    if (ContentDelivery::Exists())
        ContentDelivery::Get().SetServer(DownloadUrl());
}
