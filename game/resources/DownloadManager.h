#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/tasks/TaskPool.h"

#include <chrono>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

class ContentDownload;

enum class DownloadTaskStatus { Todo, Doing, Done, Error };

// One package of content to be fetched.
class DownloadTask : public TaskBase {
public:
    static DownloadTask* Create(const std::string& downloadKey, const std::string& tag, int priority, float timeout,
                                const Value& userData);
    void Clear() override;
    const std::string& DownloadKey() const { return key; }
    void AllowAtLeast(float seconds) { timeout = std::max(timeout, seconds); }

private:
    friend class DownloadAgent;
    std::string key;
    float timeout = 0; // real seconds for the whole download
    DownloadTaskStatus status = DownloadTaskStatus::Todo;
};

// What the download component wants to hear.
struct DownloadNews {
    std::function<void(const DownloadTask&)> started;
    std::function<void(const DownloadTask&, int64_t downloadedLength, float percent)> updated;
    std::function<void(const DownloadTask&)> succeeded;
    std::function<void(const DownloadTask&, const std::string& errorMessage)> failed;
};

// Fetches one package at a time and watches the clock.
class DownloadAgent : public ITaskAgent<DownloadTask> {
public:
    explicit DownloadAgent(const DownloadNews& news) : news(news) {}
    DownloadTask* Task() const override { return task; }
    void Initialize() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override { Reset(); }
    StartTaskStatus Start(DownloadTask& newTask) override;
    void Reset() override;

private:
    void Succeed();
    void Fail(std::string message);

    static constexpr float ProgressPollInterval = 0.2f;
    const DownloadNews& news;
    DownloadTask* task = nullptr;
    std::shared_ptr<ContentDownload> download;
    std::chrono::steady_clock::time_point lastUpdate; // the network takes its time, however fast a script plays
    float waitTime = 0;                               // real seconds, without those spent in the background
    float sinceProgress = 0;
};

// Runs the downloads, the most important first, as many at a time as it has agents.
class DownloadManager : public GameFrameworkModule {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override
    {
        pool.Update(elapseSeconds, realElapseSeconds);
    }
    void Shutdown() override { pool.Shutdown(); }

    void AddAgent() { pool.AddAgent(std::make_unique<DownloadAgent>(news)); }
    const TaskPool<DownloadTask>& Pool() const { return pool; }
    float Timeout() const { return timeout; }
    void SetTimeout(float seconds) { timeout = seconds; }

    int AddDownload(const std::string& downloadKey, const std::string& tag, int priority, float timeOut,
                    const Value& userData); // a key already on its way keeps its number, but may move up
    bool IsDownloading(const std::string& downloadKey) const;
    TaskInfo GetDownloadInfo(int serialId) const { return pool.GetTaskInfo(serialId); }
    TaskInfo GetDownloadInfo(const std::string& key) const;
    std::vector<TaskInfo> GetDownloadInfos(const std::string& tag) const { return pool.GetTaskInfos(tag); }
    bool RemoveDownload(int serialId) { return pool.RemoveTask(serialId); }
    int RemoveDownloads(const std::string& tag) { return pool.RemoveTasks(tag); }
    int RemoveAllDownloads() { return pool.RemoveAllTasks(); }

    DownloadNews news;

private:
    TaskPool<DownloadTask> pool;
    std::map<std::string, int> assetDownloadingDic;
    float timeout = 15;
};
