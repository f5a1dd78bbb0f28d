#include "bake/BakeCache.h"

#include <chrono>
#include <unistd.h>

namespace fs = std::filesystem;

BakeCache::BakeCache(fs::path folder) : folder(std::move(folder))
{
    fs::create_directories(this->folder);
}

fs::path BakeCache::Get(const std::string& name, const std::function<void(const fs::path&)>& make)
{
    const fs::path finished = folder / name;
    std::string suffix;
    {
        std::lock_guard lock(mutex);
        used.insert(name);
        suffix = "." + std::to_string(getpid()) + "-" + std::to_string(++unfinished) + ".part";
    }
    if (fs::exists(finished))
        return finished;
    const fs::path part = finished.string() + suffix;
    std::error_code error;
    try {
        make(part);
        fs::rename(part, finished, error);
    } catch (...) {
        fs::remove_all(part, error);
        throw;
    }
    if (error) { // somebody else was faster, or the disk is full
        fs::remove_all(part);
        if (!fs::exists(finished))
            throw fs::filesystem_error("could not be kept", finished, error);
    }
    return finished;
}

void BakeCache::Tidy()
{
    using namespace std::chrono_literals;
    const auto now = fs::file_time_type::clock::now();
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        std::error_code error; // another bake may tidy up as well
        if (used.contains(entry.path().filename().string()))
            fs::last_write_time(entry.path(), now, error);
        else if (auto changed = fs::last_write_time(entry.path(), error); !error && now - changed > 14 * 24h)
            fs::remove_all(entry.path(), error);
    }
}
