/*
 * Keeps track of which asset bundles are on the device and which must be downloaded first.
 * Initialize reads the catalog into recordDict, and Classify derives from it the set notCached and
 * the download sizes. The lookups then answer from memory, without asking the delivery service.
 * After a download, AddOrUpdateAb corrects single entries, while RefreshDownloadCache works
 * everything out anew.
 */
#include "game/resources/ABCacheManager.h"

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/device/SystemInfoManager.h"
#include "services/content/ContentDelivery.h"

#include <algorithm>

void ABCacheManager::Initialize(const std::function<void()>& finishAction)
{
    ReadLowGroups();
    ReadCatalog();
    // Works on the records that ReadCatalog has just filled, so it must come after it.
    Classify();
    AnviloUtility::InvokeSafely(finishAction);
}

void ABCacheManager::ReadLowGroups()
{
    if (!Assets::Get().Has(AssetKind::Data, "LowGroupNameMap"))
        return; // no lighter assets in this build
    std::string error;
    if (FromJson(lowGroupInfos, Assets::Get().LoadText(AssetKind::Data, "LowGroupNameMap"), &error))
        Log::Info("✅ 已加载 LowGroupNameMap，共 " + std::to_string(lowGroupInfos.size()) + " 条。");
    else
        Log::Error("❌ 解析 LowGroupNameMap.json 失败：" + error);
}

void ABCacheManager::ReadCatalog()
{
    // Emptied first, so a catalog that is absent or unreadable leaves no records at all rather
    // than old ones.
    recordDict.clear();
    if (!Assets::Get().Has(AssetKind::Data, "catalog")) {
        Log::Error("[ABCacheManager] Resources/catalog.json 加载失败！");
        return;
    }
    ABMetaList list;
    std::string error;
    if (!FromJson(list, Assets::Get().LoadText(AssetKind::Data, "catalog"), &error)) {
        Log::Error("Init Fail：" + error);
        return;
    }
    // A group in the build needs an address because Classify asks for its download size by it; an
    // entry without one is dropped here. Of two entries with the same name, emplace keeps the
    // first.
    for (const ABMeta& meta : list.items)
        if (meta.abName.empty())
            Log::Error("[ABCacheManager] catalog 条目缺少 abName，已跳过");
        else if (meta.isIncludeInBuild && meta.addressName.empty())
            Log::Error("[ABCacheManager] IncludeInBuild 组缺少 addressName，已跳过：" + meta.abName);
        else if (!recordDict.emplace(meta.abName, meta).second)
            Log::Error("[ABCacheManager] catalog: " + meta.abName + " stands there twice; the first one counts.");
}

void ABCacheManager::Classify()
{
    notCached.clear();
    for (const auto& [name, meta] : recordDict) {
        // Only groups in the build are asked about, and only if the delivery service exists.
        // Otherwise the size is 0, which for a group in the build means that it is there.
        int64_t size = meta.isIncludeInBuild && ContentDelivery::Exists()
                           ? ContentDelivery::Get().DownloadSize(meta.addressName)
                           : 0;
        downloadSizes[name] = size;
        // A group outside the build counts as not cached even with size 0, for its size was never
        // asked.
        if (!meta.isIncludeInBuild || size > 0)
            notCached.insert(name);
    }
}

bool ABCacheManager::IsHaveAsset(const std::string& abName) const
{
    // A name the catalog does not know is not in the set either, and so counts as present.
    return !notCached.contains(abName);
}

std::string ABCacheManager::GetAddressName(const std::string& abName) const
{
    auto found = recordDict.find(abName);
    return found == recordDict.end() ? "" : found->second.addressName;
}

std::string ABCacheManager::GetAssetName(const std::string& assetName) const
{
    auto found = lowGroupInfos.find(assetName);
    // The lighter asset is used only if the map has one and the device asks for it; otherwise the
    // name comes back unchanged.
    return found != lowGroupInfos.end() && SystemInfoManager::IsUseLowAsset() ? found->second : assetName;
}

void ABCacheManager::AddOrUpdateAb(const std::string& abName)
{
    auto record = [this](const std::string& name) {
        notCached.erase(name);
        downloadSizes[name] = 0;
    };
    record(abName);
    const std::string address = GetAddressName(abName);
    // Several names can share one address, so all of them become present together. An unknown name
    // has an empty address and matches nothing here, as ReadCatalog admits no group in the build
    // without one.
    for (const auto& [name, meta] : recordDict) // the bundle has brought all that is in it
        if (meta.isIncludeInBuild && meta.addressName == address)
            record(name);
}

void ABCacheManager::RefreshDownloadCache(const std::function<void()>& finishAction)
{
    Classify();
    AnviloUtility::InvokeSafely(finishAction);
}

int ABCacheManager::GetDownloadTimeOut(const std::string& abName) const
{
    constexpr int Shortest = 10;
    auto found = downloadSizes.find(abName);
    // One for each whole MiB plus two, but at least 10: 30 MiB give 32, while 5 MiB would give 7
    // and get 10. Unknown names get the shortest time.
    return found == downloadSizes.end() ? Shortest
                                        : std::max(static_cast<int>(found->second / (1024 * 1024)) + 2, Shortest);
}
