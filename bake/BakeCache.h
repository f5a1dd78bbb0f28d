#pragma once

#include <filesystem>
#include <functional>
#include <string>

// Keeps what was slow to make, sounds and finished pages, for all copies of the game on this machine. Names hold a hash
// of all that a file was made from, so nothing in here is ever out of date. Safe on any thread, and for several bakes
// at a time: what one is making, the others wait for.
class BakeCache {
public:
    explicit BakeCache(std::filesystem::path folder);

    // The file or folder of that name. When it is missing, make is called with a path to create it at.
    std::filesystem::path Get(const std::string& name, const std::function<void(const std::filesystem::path&)>& make);
    void Tidy(uintmax_t limit); // in bytes; forgets what no bake has used for longest

private:
    std::filesystem::path folder;
    std::filesystem::path turns;
};
