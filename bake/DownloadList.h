#pragma once

#include "engine/core/Fields.h"

#include <string>
#include <vector>

// Something that may have to be downloaded before it can be used.
struct DownloadListItem {
    std::string abName;            // what the game asks for
    std::string addressName;       // the bundle it is in
    bool isIncludeInBuild = false; // whether this release has it, on the device or on the server
    FIELDS(DownloadListItem, void, abName, addressName, isIncludeInBuild)
};

// Shipped inside the game, so that it knows without asking anybody what is not in the build. Names and files that no
// item mentions are there from the start.
struct DownloadList {
    std::vector<DownloadListItem> items;

    void Add(const std::string& bundle, const std::vector<std::string>& keys)
    {
        items.push_back({bundle, bundle, true});
        for (const std::string& key : keys)
            if (key != bundle)
                items.push_back({key, bundle, true});
    }
    FIELDS(DownloadList, void, items)
};
