#pragma once

#include <filesystem>
#include <functional>
#include <mutex>
#include <set>
#include <string>

// Keeps what was slow to make: rendered drawings, sounds, compressed pages. Names hold a hash of all that a file was
// made from, so nothing in here is ever out of date. Safe on any thread, and for several bakes at a time.
class BakeCache {
public:
    explicit BakeCache(std::filesystem::path folder);

    // The file or folder of that name. When it is missing, make is called with a path to create it at.
    std::filesystem::path Get(const std::string& name, const std::function<void(const std::filesystem::path&)>& make);
    void Tidy(); // forgets what no bake has used for two weeks

private:
    std::filesystem::path folder;
    std::mutex mutex;
    std::set<std::string> used;
    int unfinished = 0;
};
