#pragma once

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
    struct Rule {
        std::string pattern; // the beginning of a path below content/
        std::string bundle;
        bool inBuild = true;
    };
    struct Draft {
        bool inBuild = true;
        std::map<std::string, std::string> files; // path in the archive, bytes
    };

    std::string Fingerprint() const; // of all that is read
    void ReadRules();
    Draft& DraftFor(const std::string& path);
    void AddSprites();
    void AddSounds();
    void AddFonts();
    void AddFiles();
    void AddLicences();
    void WriteBundles();

    BakeFolders folders;
    std::vector<Rule> rules;
    std::map<std::string, Draft> drafts;
};
