#pragma once

#include "engine/core/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

// A package of content: one archive, in the build or to be downloaded.
struct BundleInfo {
    std::string name;
    std::string file;
    int64_t size = 0;
    std::string sha256;
    bool inBuild = true;
    std::vector<std::string> dependencies; // bundles whose content this one uses
    std::vector<std::string> keys;         // what it brings

    FIELDS(BundleInfo, void, name, file, size, sha256, inBuild, dependencies, keys)
};

// All bundles of a release: "catalog.json" beside them, in a folder that any web server can offer as it is.
struct BundleCatalog {
    std::vector<BundleInfo> bundles;
    const BundleInfo* Find(std::string_view name) const
    {
        for (const BundleInfo& bundle : bundles)
            if (bundle.name == name)
                return &bundle;
        return nullptr;
    }

    FIELDS(BundleCatalog, void, bundles)
};
