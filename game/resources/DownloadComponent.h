#pragma once

#include "engine/core/Question.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/resources/DownloadManager.h"

#include <functional>
#include <string>
#include <vector>

// GameManager::Download(): fetches content from the content server, one package at a time, and tells the game of it by
// events. It also knows which decoration area can be shown with what is on the device.
class DownloadComponent : public GameFrameworkComponent {
public:
    int AddDownload(const std::string& downloadKey) { return AddDownload(downloadKey, "", 0); }
    int AddDownload(const std::string& downloadKey, int timeOut)
    {
        return manager->AddDownload(downloadKey, "", 0, static_cast<float>(timeOut), {});
    }
    int AddDownload(const std::string& downloadKey, const std::string& tag, int priority, const Value& userData = {});
    // What players ask for, or will want next, has six times as long: on a slow line.
    int AddPatiently(const std::string& downloadKey, const std::string& tag, int priority);

    bool IsDownloading(const std::string& downloadKey) const { return manager->IsDownloading(downloadKey); }
    TaskInfo GetDownloadInfo(int serialId) const { return manager->GetDownloadInfo(serialId); }
    TaskInfo GetDownloadInfo(const std::string& key) const { return manager->GetDownloadInfo(key); }
    std::vector<TaskInfo> GetDownloadInfos(const std::string& tag) const { return manager->GetDownloadInfos(tag); }
    bool IsDiskFull() const; // the last download has failed because of that
    bool RemoveDownload(int serialId) { return manager->RemoveDownload(serialId); }
    int RemoveDownloads(const std::string& tag) { return manager->RemoveDownloads(tag); }
    int RemoveAllDownloads() { return manager->RemoveAllDownloads(); }
    void GetDownloadSize(const std::string& downloadKey, const std::function<void(int64_t)>& successCallback,
                         const std::function<void(const std::string&)>& failCallback) const;

    std::string GetCurCanShowArea() const;
    std::string GetPreviousAreaResourceName(const std::string& currentAreaResourceName) const; // empty: none
    bool IsCurAreaHaveAsset() const;
    bool IsHaveAssetByAreaId(int areaId) const;
    int GetCurNeedDownloadAreaId() const;
    void EnqueueMapBackgroundDownloads(); // what the player will want next
    void DownloadAreaByBackGround() { EnqueueMapBackgroundDownloads(); }

    static inline Question<int()> CurrentBackgroundId{[] { return 0; }};

protected:
    void WhenCreated() override;
    void WhenStarted() override;

private:
    void LogProgress(const DownloadTask& task, float percent);

    static constexpr int DownloadAgentHelperCount = 1; // one after another
    static constexpr double DownloadProgressLogInterval = 1;
    DownloadManager* manager = nullptr;
    float timeout = 30;
    double nextDownloadProgressLogTime = 0;
    Registration downloadsOfLanguages;

    FIELDS(DownloadComponent, GameFrameworkComponent, timeout)
};
