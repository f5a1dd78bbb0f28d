#include "bake/BakeCache.h"

#include "engine/core/Files.h"

#include <fcntl.h>
#include <map>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

// Makes one at a time on this machine have a name to itself. A bake that is ended gives back what it holds.
class Turn {
public:
    Turn(const fs::path& file, const std::string& name)
        : descriptor(open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600))
    {
        struct flock place {}; // a byte for each name; the file stays empty
        place.l_type = F_WRLCK;
        place.l_start = static_cast<off_t>(std::hash<std::string>()(name) >> 2);
        place.l_len = 1;
        fcntl(descriptor, F_OFD_SETLKW, &place);
    }
    ~Turn() { close(descriptor); }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

private:
    int descriptor;
};

} // namespace

BakeCache::BakeCache(fs::path folder) : folder(std::move(folder)), turns(this->folder / "turns")
{
    fs::create_directories(this->folder);
}

fs::path BakeCache::Get(const std::string& name, const std::function<void(const fs::path&)>& make)
{
    const fs::path finished = folder / name;
    const Turn turn(turns, name);
    std::error_code isMissing;
    fs::last_write_time(finished, fs::file_time_type::clock::now(), isMissing); // when it was used last
    if (isMissing) {
        const fs::path part = finished.string() + ".part";
        fs::remove_all(part); // of a bake that was ended
        make(part);
        fs::rename(part, finished);
    }
    return finished;
}

void BakeCache::Tidy(uintmax_t limit)
{
    std::multimap<fs::file_time_type, fs::path, std::greater<>> latestFirst;
    std::error_code error; // another bake may tidy up as well
    for (const fs::directory_entry& entry : fs::directory_iterator(folder))
        if (entry.path() != turns)
            latestFirst.emplace(entry.last_write_time(error), entry.path());
    uintmax_t size = 0;
    for (const auto& [used, entry] : latestFirst) {
        for (const fs::path& file : fs::is_directory(entry) ? FilesBelow(entry) : std::vector{entry})
            if (uintmax_t bytes = fs::file_size(file, error); !error)
                size += bytes;
        if (size > limit)
            fs::remove_all(entry, error);
    }
}
