/*
 * Looks a path up in a row of archives and folders, from front to back. The row is not altered in
 * place: Mount and Unmount change a copy and put it in as a whole, while Read and the listings
 * hold on to the row they began with, and so to its open archives. The mutex guards that exchange
 * and the list of damaged places, but is not held while a file is read. Copying and putting in are
 * two steps, so mounts and unmounts are to come one at a time.
 */
#include "engine/assets/BundleFiles.h"

#include "engine/assets/BundleArchive.h"
#include "engine/core/Log.h"

#include <filesystem>
#include <fstream>
#include <sstream>
#include <utility>

namespace fs = std::filesystem;

namespace {

std::optional<std::string> ReadLoose(const fs::path& file)
{
    std::ifstream stream(file, std::ios::binary);
    std::ostringstream bytes;
    // An empty file counts as missing, since inserting no characters makes the output stream fail.
    if (!stream || !(bytes << stream.rdbuf()))
        return std::nullopt;
    return std::move(bytes).str();
}

} // namespace

std::shared_ptr<const BundleFiles::Mounts> BundleFiles::Now() const
{
    std::lock_guard lock(mutex);
    return mounts;
}

void BundleFiles::Change(Mounts next)
{
    std::lock_guard lock(mutex);
    mounts = std::make_shared<Mounts>(std::move(next));
}

bool BundleFiles::Mount(const std::string& archiveOrFolder, Place place)
{
    // What is mounted again moves to its new place instead of being there twice. When it cannot be
    // read this time, the earlier mount is gone too.
    Unmount(archiveOrFolder);
    Mounted mounted{archiveOrFolder, nullptr};
    try {
        if (!fs::is_directory(archiveOrFolder))
            mounted.archive = std::make_shared<BundleArchive>(archiveOrFolder);
    } catch (const std::exception& error) {
        LogError(archiveOrFolder + " cannot be read: " + error.what());
        return false;
    }
    Mounts next = *Now();
    // Read takes the first match, so c mounted in front of [a, b] gives [c, a, b], and its files
    // win.
    next.insert(place == Place::Behind ? next.end() : next.begin(), std::move(mounted));
    Change(std::move(next));
    return true;
}

bool BundleFiles::Unmount(const std::string& archiveOrFolder)
{
    Mounts next = *Now();
    if (!std::erase_if(next, [&](const Mounted& mounted) { return mounted.place == archiveOrFolder; }))
        return false;
    Change(std::move(next));
    return true;
}

void BundleFiles::AddFiles(const Mounted& from, std::vector<std::string>& files)
{
    if (from.archive)
        for (const auto& [path, file] : from.archive->Files())
            files.push_back(path);
    else
        Guarded(from.place, [&] {
            // The names become relative to the folder, with forward slashes, in the form in which
            // Read is given them.
            for (const fs::directory_entry& entry : fs::recursive_directory_iterator(from.place))
                if (entry.is_regular_file())
                    files.push_back(entry.path().lexically_relative(from.place).generic_string());
        });
}

std::vector<std::string> BundleFiles::All() const
{
    std::vector<std::string> files;
    const auto now = Now();
    // A path that two mounts contain is listed twice.
    for (const Mounted& mounted : *now)
        AddFiles(mounted, files);
    return files;
}

std::vector<std::string> BundleFiles::In(const std::string& archiveOrFolder) const
{
    std::vector<std::string> files;
    const auto now = Now();
    for (const Mounted& mounted : *now)
        if (mounted.place == archiveOrFolder)
            AddFiles(mounted, files);
    return files;
}

std::optional<std::string> BundleFiles::Read(const std::string& path) const
{
    const auto now = Now(); // held, since another thread may mount meanwhile
    for (const Mounted& mounted : *now) {
        if (!mounted.archive) {
            if (std::optional<std::string> bytes = ReadLoose(fs::path(mounted.place) / path))
                return bytes;
            continue;
        }
        const auto found = mounted.archive->Files().find(path);
        if (found == mounted.archive->Files().end())
            continue;
        std::optional<std::string> bytes = mounted.archive->Read(found->second);
        // Damage ends the search: the result is none even if a mount further back has the same
        // path. Each failed read notes the place again, so TakeDamaged may name it more than once.
        if (!bytes) {
            LogOnce(LogLevel::Error, path + " is damaged in " + mounted.place);
            std::lock_guard lock(mutex);
            damaged.push_back(mounted.place);
        }
        return bytes;
    }
    return std::nullopt;
}

std::vector<std::string> BundleFiles::TakeDamaged()
{
    std::lock_guard lock(mutex);
    return std::exchange(damaged, {});
}
