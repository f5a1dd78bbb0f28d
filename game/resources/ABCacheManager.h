#pragma once

#include "engine/core/Fields.h"

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

// One package of content as the game knows it.
struct ABMeta {
    std::string abName;
    std::string addressName;
    bool isIncludeInBuild = false; // true: to be had, here or from the server; false: not for this build
    FIELDS(ABMeta, void, abName, addressName, isIncludeInBuild)
};

struct ABMetaList {
    std::vector<ABMeta> items;
    FIELDS(ABMetaList, void, items)
};

// Knows which content is on the device, so that the loader never has to ask the network, and which lighter asset a weak
// device gets for a name.
class ABCacheManager {
public:
    void Initialize(const std::function<void()>& finishAction);
    bool IsHaveAsset(const std::string& abName) const; // names that the catalog lacks count as here
    std::string GetAddressName(const std::string& abName) const;
    std::string GetAssetName(const std::string& assetName) const;
    void AddOrUpdateAb(const std::string& abName); // was downloaded
    void RefreshDownloadCache(const std::function<void()>& finishAction);
    int GetDownloadTimeOut(const std::string& abName) const; // seconds

private:
    void ReadLowGroups();
    void ReadCatalog();
    void Classify();

    std::map<std::string, ABMeta> recordDict;
    std::set<std::string> notCached;
    std::map<std::string, int64_t> downloadSizes;
    std::map<std::string, std::string> lowGroupInfos;
};
