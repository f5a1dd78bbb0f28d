/*
 * Connects the download manager with the rest of the game. Its news is logged and passed on as
 * events, while requests go to it with a timeout that the resource component gives for the key.
 * Other methods combine the decoration model with what is on the device to tell which area can be
 * shown and which one to fetch next. EnqueueMapBackgroundDownloads turns the planner's list into
 * requests. WhenCreated has to run before anything is added, since it sets the manager pointer.
 */
#include "game/resources/DownloadComponent.h"

#include "engine/core/Clock.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/resources/BackgroundDownloadPlanner.h"
#include "game/resources/DecorationAreas.h"
#include "game/resources/DownloadUrlManager.h"
#include "game/resources/NetworkUtil.h"
#include "services/content/ContentDelivery.h"

COMPONENT(DownloadComponent)

namespace {

constexpr int EarlyPlayerLevel = 20;

} // namespace

void DownloadComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    manager = &GameFrameworkEntry::GetModule<DownloadManager>();
    manager->SetTimeout(timeout);
    // The handlers capture this, so the manager may call them only while the component exists.
    manager->news.started = [this](const DownloadTask& task) {
        Log::Info("Download {0} Start", task.DownloadKey());
        GameManager::Event().Fire(this,
                                  DownloadStartEventArgs::Create(task.SerialId(), task.DownloadKey(), task.UserData()));
    };
    manager->news.updated = [this](const DownloadTask& task, int64_t length, float percent) {
        // Only the log line is limited in rate; the event goes out for every update.
        LogProgress(task, percent);
        GameManager::Event().Fire(this, DownloadUpdateEventArgs::Create(task.SerialId(), task.DownloadKey(), length,
                                                                        percent, task.UserData()));
    };
    manager->news.succeeded = [this](const DownloadTask& task) {
        Log::Info("Download {0} Success:{1}", task.DownloadKey(), DownloadUrlManager::DownloadUrl());
        GameManager::Event().Fire(
            this, DownloadSuccessEventArgs::Create(task.SerialId(), task.DownloadKey(), task.UserData()));
    };
    manager->news.failed = [this](const DownloadTask& task, const std::string& message) {
        Log::Warning("Download failure, download serial id '{0}', download key '{1}', error message '{2}'.,Path:{3}",
                     task.SerialId(), task.DownloadKey(), message, DownloadUrlManager::DownloadUrl());
        GameManager::Event().Fire(
            this, DownloadFailureEventArgs::Create(task.SerialId(), task.DownloadKey(), message, task.UserData()));
        DownloadUrlManager::SetRussiaFailCallBack();
    };
    // Agents are added last, when the timeout and all handlers are set, so no news of theirs can
    // go unheard.
    for (int i = 0; i < DownloadAgentHelperCount; ++i)
        manager->AddAgent();
}

void DownloadComponent::WhenStarted()
{
    downloadsOfLanguages =
        LocalizationComponent::AddDownload.Answer([this](const std::string& package) { AddDownload(package); });
}

void DownloadComponent::LogProgress(const DownloadTask& task, float percent)
{
    double now = Clock::Get().RealTime();
    // One time stamp serves all downloads. With several at once, the line shows whichever reports
    // first after the interval, not each of them.
    if (now < nextDownloadProgressLogTime)
        return;
    nextDownloadProgressLogTime = now + DownloadProgressLogInterval;
    Log::Info("Downloading...{0}...{1}", task.DownloadKey(), percent);
}

int DownloadComponent::AddDownload(const std::string& downloadKey, const std::string& tag, int priority,
                                   const Value& userData)
{
    const int timeOut = GameManager::Resource().GetTimeOutByKey(downloadKey);
    return manager->AddDownload(downloadKey, tag, priority, static_cast<float>(timeOut), userData);
}

int DownloadComponent::AddPatiently(const std::string& downloadKey, const std::string& tag, int priority)
{
    // Background downloads may take six times as long as AddDownload would allow: a key with 60
    // seconds gets 360. They carry no user data, so listeners get an empty value in their events.
    constexpr int Patience = 6;
    const int timeOut = Patience * GameManager::Resource().GetTimeOutByKey(downloadKey);
    return manager->AddDownload(downloadKey, tag, priority, static_cast<float>(timeOut), {});
}

bool DownloadComponent::IsDiskFull() const
{
    // Exists has to be asked before Get. Being offline or having no delivery service counts as not
    // full.
    return NetworkUtil::IsNetwork() && ContentDelivery::Exists() && ContentDelivery::Get().IsDiskFull();
}

void DownloadComponent::GetDownloadSize(const std::string& downloadKey,
                                        const std::function<void(int64_t)>& successCallback,
                                        const std::function<void(const std::string&)>& failCallback) const
{
    // The delivery service is asked by address, not by download key. An address it does not know
    // leads to the fail callback, so a caller hears of either a size or an error.
    const std::string address = GameManager::Resource().GetAddressToDownload(downloadKey);
    if (!ContentDelivery::Exists() || !ContentDelivery::Get().Knows(address)) {
        AnviloUtility::InvokeSafely(failCallback, "Unknow Error");
        return;
    }
    AnviloUtility::InvokeSafely(successCallback, ContentDelivery::Get().DownloadSize(address));
}

std::string DownloadComponent::GetCurCanShowArea() const
{
    std::vector<std::string> names = DecorationAreas::NeedDownNameList();
    // The list is in the order of decorating, so searching from its end finds the furthest area on
    // the device: with areas 1 and 2 of 1, 2, 3 present, it is 2. The index is unsigned, so it is
    // tested before it is decremented.
    for (size_t i = names.size(); i-- > 0;)
        if (GameManager::Resource().IsHaveAsset(names[i])) {
            Log::Info("GetCurCanShowArea:" + names[i]);
            return names[i];
        }
    // With nothing on the device the first name in the list is returned, or area 1 for an empty
    // list. The caller gets a name in every case, but not necessarily one that is present.
    std::string first = names.empty() ? DecorationAreas::NameOf(1) : names.front();
    Log::Warning("GetCurCanShowArea: no downloaded chapter, fallback " + first);
    return first;
}

std::string DownloadComponent::GetPreviousAreaResourceName(const std::string& currentAreaResourceName) const
{
    std::vector<std::string> names = DecorationAreas::NeedDownNameList();
    // The loop ends before index 0, because the first area has no predecessor. That area and
    // unknown names give an empty string.
    for (size_t i = names.size(); i-- > 1;)
        if (names[i] == currentAreaResourceName)
            return names[i - 1];
    return "";
}

bool DownloadComponent::IsCurAreaHaveAsset() const
{
    return GetCurCanShowArea() == DecorationAreas::NowResourceName();
}

bool DownloadComponent::IsHaveAssetByAreaId(int areaId) const
{
    // The ID has to go through Altered before it is named, as in the planner; otherwise the check
    // could look at a different package from the one that was fetched.
    int altered = DecorationAreas::Altered(areaId);
    std::string name = DecorationAreas::NameOf(altered);
    Log::Info("IsHaveAssetByAreaId:{0}:{1}", altered, name);
    return GameManager::Resource().IsHaveAsset(name);
}

int DownloadComponent::GetCurNeedDownloadAreaId() const
{
    int area = DecorationAreas::CurrentId();
    bool isDone = DecorationAreas::IsComplete(area);
    // Both conditions are needed to move on: area 4 leads to 5 only when it is completed and on
    // the device, and stays 4 otherwise.
    return isDone && IsHaveAssetByAreaId(area) ? area + 1 : area;
}

void DownloadComponent::EnqueueMapBackgroundDownloads()
{
    if (!NetworkUtil::IsNetwork())
        return;
    int level = PlayerSettings::NowLevel();
    auto isLocal = [](const std::string& key) { return GameManager::Resource().IsHaveAsset(key); };
    // From level 21 on the full map plan is used; up to level 20 only early contributors are
    // asked, without decoration or backgrounds.
    std::vector<PlanItem> plan =
        level > EarlyPlayerLevel
            ? BackgroundDownloadPlanner::BuildMapPlan(level, DecorationAreas::CurrentId(), CurrentBackgroundId(),
                                                      DateTime::Now(), isLocal)
            : BackgroundDownloadPlanner::BuildEarlyActivityPlan(level, DateTime::Now(), isLocal);
    const std::string home = DecorationAreas::NowResourceName(); // may be older than what comes next
    // The area in use goes to the front, with a priority above the 40 that contributors have by
    // default, because the planner knows only the current area's number and not this name.
    if (!home.empty() && !isLocal(home))
        plan.insert(plan.begin(), {home, "BgHome", 60});
    for (const PlanItem& item : plan) {
        // The patient timeout suits these requests, since the player is not waiting for them.
        AddPatiently(item.AssetKey, item.Tag, item.Priority);
        Log::Info("EnqueueMapBackgroundDownloads: {0} priority={1} tag={2}", item.AssetKey, item.Priority, item.Tag);
    }
}
