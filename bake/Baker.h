#pragma once

#include "bake/AtlasPacker.h"
#include "bake/BakeCache.h"
#include "bake/BundleRules.h"
#include "engine/bundles/AssetName.h"
#include "engine/bundles/BundleCatalog.h"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

struct BakeFolders {
    std::filesystem::path content;  // what artists, designers and translators edit
    std::filesystem::path packages; // pictures and fonts that come as packages
    std::filesystem::path output;   // bundles and catalog
    std::filesystem::path cache;
    std::vector<std::filesystem::path> made; // more content, which programs have made; shaped like the first
};

// Makes everything in content/ into bundles and a catalog. What did not change since the last time is not made again.
class Baker {
public:
    explicit Baker(BakeFolders folders);
    void Bake();

private:
    struct Bundle {
        bool isDownloaded = false;
        std::map<std::string, std::string> files; // path in the archive, bytes
        std::vector<std::string> spriteKeys;
        std::vector<std::string> Keys() const; // of all that it brings
    };

    using SpritePages = std::map<std::pair<std::string, std::string>, std::vector<SpriteSource>>; // by bundle and name

    std::vector<std::filesystem::path> ContentFolders() const;
    std::string Fingerprint() const; // of all that is read
    void Add(const std::string& path, std::string bytes);
    Bundle& Open(const BundleRules::Choice& choice);
    SpritePages ReadSpriteLists();
    void AddSprites();
    void AddPages(const std::string& bundle, const std::filesystem::path& finished);
    static void PaintPage(const SpritePainter& painter, const std::string& name,
                          const std::vector<SpriteSource>& sprites, const std::filesystem::path& folder);
    void AddSounds();
    void AddFonts();
    void AddFiles();
    void AddLicences();
    void AddDownloadList();
    void WriteBundles();
    static std::string Archive(const std::string& name, const Bundle& bundle);

    BakeFolders folders;
    BakeCache cache;
    BundleRules rules;
    std::map<std::string, Bundle> bundles;
    std::map<AssetName, std::string> origins; // which file brings an asset
};
