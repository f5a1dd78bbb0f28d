#include "engine/assets/BundleFiles.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <memory>
#include <physfs.h>

namespace {

std::string Problem()
{
    return PHYSFS_getErrorByCode(PHYSFS_getLastErrorCode());
}

void AddBelow(const std::string& folder, std::vector<std::string>& files)
{
    std::unique_ptr<char*, void (*)(char**)> entries(PHYSFS_enumerateFiles(folder.c_str()),
                                                     [](char** list) { PHYSFS_freeList(list); });
    for (char** entry = entries.get(); entry && *entry; ++entry) {
        const std::string path = folder + *entry;
        PHYSFS_Stat stat{};
        if (!PHYSFS_stat(path.c_str(), &stat))
            continue;
        if (stat.filetype == PHYSFS_FILETYPE_DIRECTORY)
            AddBelow(path + "/", files);
        else
            files.push_back(path);
    }
}

} // namespace

BundleFiles::BundleFiles()
{
    if (!PHYSFS_isInit() && !PHYSFS_init(nullptr))
        LogError("No bundle can be read: " + Problem());
}

BundleFiles::~BundleFiles()
{
    PHYSFS_deinit();
}

bool BundleFiles::Mount(const std::string& archiveOrFolder, Place place)
{
    if (PHYSFS_mount(archiveOrFolder.c_str(), "/", place == Place::Behind))
        return true;
    LogError(archiveOrFolder + " cannot be read: " + Problem());
    return false;
}

bool BundleFiles::Unmount(const std::string& archiveOrFolder)
{
    return PHYSFS_unmount(archiveOrFolder.c_str());
}

std::vector<std::string> BundleFiles::All() const
{
    std::vector<std::string> files;
    AddBelow("", files);
    return files;
}

std::optional<std::string> BundleFiles::Read(const std::string& path)
{
    std::unique_ptr<PHYSFS_File, int (*)(PHYSFS_File*)> file(PHYSFS_openRead(path.c_str()), PHYSFS_close);
    if (!file)
        return std::nullopt;
    const PHYSFS_sint64 length = PHYSFS_fileLength(file.get());
    std::string bytes(static_cast<size_t>(std::max<PHYSFS_sint64>(0, length)), '\0');
    if (PHYSFS_readBytes(file.get(), bytes.data(), bytes.size()) != length)
        return std::nullopt;
    return bytes;
}
