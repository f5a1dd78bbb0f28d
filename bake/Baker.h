#pragma once

#include "bake/BakeCache.h"
#include "bake/BundleRules.h"
#include "engine/bundles/AssetName.h"
#include "engine/bundles/BundleCatalog.h"

#include <filesystem>
#include <map>
#include <string>

struct BakeFolders {
    std::filesystem::path content;  // what artists, designers and translators edit
    std::filesystem::path packages; // pictures and fonts that come as packages
    std::filesystem::path output;   // bundles and catalog
    std::filesystem::path cache;
};

// Makes everything in content/ into bundles and a catalog. What did not change since the last time is not made again.
class Baker {
public:
    explicit Baker(BakeFolders folders);
    void Bake();

private:
    std::string Fingerprint() const; // of all that is read
    void Add(const std::string& path, std::string bytes);
    void AddSprites();
    void AddSounds();
    void AddFonts();
    void AddFiles();
    void AddLicences();
    void AddDownloadList();
    void WriteBundles();
    std::vector<std::string> KeysIn(const std::string& bundle) const;

    BakeFolders folders;
    BakeCache cache;
    BundleRules rules;
    std::map<std::string, std::map<std::string, std::string>> bundles; // name, path in the archive, bytes
    std::map<std::string, std::vector<std::string>> spriteKeys;        // by bundle
    std::map<AssetName, std::string> origins;                          // which file brings an asset
};
