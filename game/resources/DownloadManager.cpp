#include "game/resources/DownloadManager.h"

#include "engine/core/Clock.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/resources/AddressableErrorHandler.h"

MODULE(DownloadManager)

DownloadTask* DownloadTask::Create(const std::string& downloadKey, const std::string& tag, int priority, float timeout,
                                   const Value& userData)
{
    static PerGame<int> serial;
    auto* task = ReferencePool::Acquire<DownloadTask>();
    task->Initialize(++*serial, tag, priority, userData);
    task->key = downloadKey;
    task->timeout = timeout;
    return task;
}

void DownloadTask::Clear()
{
    TaskBase::Clear();
    key.clear();
    timeout = 0;
    status = DownloadTaskStatus::Todo;
}

StartTaskStatus DownloadAgent::Start(DownloadTask& newTask)
{
    task = &newTask;
    task->status = DownloadTaskStatus::Doing;
    lastUpdate = std::chrono::steady_clock::now();
    waitTime = 0;
    news.started(*task);
    try {
        download = ContentDelivery::Get().Download(GameManager::Resource().GetAddressToDownload(task->key));
        return StartTaskStatus::CanResume;
    } catch (const std::exception& error) {
        Log::Error("Download Task Start Error.Message {0}", error.what());
        task->status = DownloadTaskStatus::Error;
        news.failed(*task, error.what()); // screens wait for one of the two
        return StartTaskStatus::UnknownError;
    }
}

void DownloadAgent::Update(float, float realElapseSeconds)
{
    if (task->status != DownloadTaskStatus::Doing)
        return;
    if (download->IsDone()) {
        if (download->HasSucceeded())
            return Succeed();
        AddressableErrorHandler::HandleAddressableException(task->key, download->Problem());
        return Fail(download->Problem().message);
    }
    sinceProgress += realElapseSeconds;
    if (sinceProgress >= ProgressPollInterval) {
        sinceProgress = 0;
        news.updated(*task, download->DownloadedBytes(), download->Percent());
    }
    const auto now = std::chrono::steady_clock::now();
    const std::chrono::duration<float> passed = now - std::exchange(lastUpdate, now);
    waitTime += std::min(passed.count(), Clock::LongestFrame);
    if (waitTime < task->timeout)
        return;
    AddressableErrorHandler::HandleAddressableFail(task->key, AddressableErrorHandler::DownloadErrorType::TimeOut, {},
                                                   "超时", "TimeOut", static_cast<int>(task->timeout));
    Fail("TimeOut");
}

void DownloadAgent::Succeed()
{
    AddressableErrorHandler::HandleAddressableSuccess(task->key);
    task->status = DownloadTaskStatus::Done;
    task->SetDone(true);
    download.reset();
    news.succeeded(*task);
}

void DownloadAgent::Fail(std::string message)
{
    task->status = DownloadTaskStatus::Error;
    task->SetDone(true);
    download->Cancel();
    download.reset();
    news.failed(*task, message);
}

void DownloadAgent::Reset()
{
    if (download)
        download->Cancel();
    download.reset();
    task = nullptr;
    sinceProgress = 0;
}

int DownloadManager::AddDownload(const std::string& downloadKey, const std::string& tag, int priority, float timeOut,
                                 const Value& userData)
{
    if (downloadKey.empty())
        throw std::invalid_argument("Download Key is invalid.");
    const float allowed = timeOut == 0 ? timeout : timeOut;
    if (IsDownloading(downloadKey)) {
        DownloadTask& known = *pool.Find(assetDownloadingDic[downloadKey]);
        known.AllowAtLeast(allowed);
        pool.Hurry(known, priority);
        return known.SerialId();
    }
    if (pool.TotalAgentCount() == 0)
        throw std::logic_error("You must add download agent first.");
    DownloadTask* task = DownloadTask::Create(downloadKey, tag, priority, allowed, userData);
    pool.AddTask(task);
    assetDownloadingDic[downloadKey] = task->SerialId();
    Log::Info("添加ab下载：" + downloadKey);
    return task->SerialId();
}

TaskInfo DownloadManager::GetDownloadInfo(const std::string& key) const
{
    auto found = assetDownloadingDic.find(key);
    return found == assetDownloadingDic.end() ? TaskInfo() : pool.GetTaskInfo(found->second);
}

bool DownloadManager::IsDownloading(const std::string& downloadKey) const
{
    TaskInfo info = GetDownloadInfo(downloadKey);
    return info.IsValid() && info.Status() != TaskStatus::Done;
}
