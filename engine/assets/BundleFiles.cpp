#include "engine/assets/BundleFiles.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <fcntl.h>
#include <memory>
#include <physfs.h>
#include <sys/stat.h>
#include <unistd.h>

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
        if (!**entry)
            continue;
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

// An archive that is read in larger parts: PhysicsFS asks for its list two bytes at a time.
struct ArchiveReader {
    std::shared_ptr<const int> file;
    PHYSFS_sint64 size = 0;
    PHYSFS_sint64 at = 0;
    PHYSFS_sint64 partStart = 0;
    PHYSFS_sint64 partLength = 0;
    std::unique_ptr<std::array<char, 4096>> part;

    static ArchiveReader& Of(PHYSFS_Io* io) { return *static_cast<ArchiveReader*>(io->opaque); }

    static PHYSFS_sint64 Read(PHYSFS_Io* io, void* to, PHYSFS_uint64 wanted)
    {
        ArchiveReader& my = Of(io);
        auto length = std::min(static_cast<PHYSFS_sint64>(wanted), my.size - my.at);
        if (length >= 4096) {
            length = pread(*my.file, to, static_cast<size_t>(length), my.at);
        } else if (length > 0) {
            if (my.at < my.partStart || my.at + length > my.partStart + my.partLength) {
                if (!my.part)
                    my.part = std::make_unique<std::array<char, 4096>>();
                my.partStart = my.at;
                my.partLength = pread(*my.file, my.part->data(), my.part->size(), my.at);
                if (my.partLength < length)
                    return -1;
            }
            std::memcpy(to, my.part->data() + (my.at - my.partStart), static_cast<size_t>(length));
        }
        my.at += std::max<PHYSFS_sint64>(0, length);
        return length;
    }

    static PHYSFS_Io* Make(std::shared_ptr<const int> file, PHYSFS_sint64 size)
    {
        return new PHYSFS_Io{
            0, new ArchiveReader{std::move(file), size}, Read, nullptr,
            [](PHYSFS_Io* io, PHYSFS_uint64 place) -> int {
                Of(io).at = static_cast<PHYSFS_sint64>(place);
                return Of(io).at <= Of(io).size;
            },
            [](PHYSFS_Io* io) { return Of(io).at; }, [](PHYSFS_Io* io) { return Of(io).size; },
            [](PHYSFS_Io* io) { return Make(Of(io).file, Of(io).size); }, nullptr,
            [](PHYSFS_Io* io) {
                delete &Of(io);
                delete io;
            }};
    }
};

bool MountBuffered(const std::string& archive, bool isBehind)
{
    const std::shared_ptr<const int> file(new int(open(archive.c_str(), O_RDONLY | O_CLOEXEC)), [](const int* opened) {
        if (*opened >= 0)
            close(*opened);
        delete opened;
    });
    struct stat facts {};
    if (*file < 0 || fstat(*file, &facts) != 0 || !S_ISREG(facts.st_mode))
        return false;
    PHYSFS_Io* io = ArchiveReader::Make(file, facts.st_size);
    if (PHYSFS_mountIo(io, archive.c_str(), "/", isBehind))
        return true;
    io->destroy(io);
    return false;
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
    if (MountBuffered(archiveOrFolder, place == Place::Behind))
        return true;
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
