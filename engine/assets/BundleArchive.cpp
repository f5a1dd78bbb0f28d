/*
 * Opens a zip archive from its end and hands out the files in it. The constructor reads the last
 * 30 bytes, follows them to the list, compares the list with its checksum and lets ReadList turn
 * it into the map of files; a step that fails throws. After that the object no longer changes, and
 * pread takes its position with each call, so several threads can read through the one handle.
 */
#include "engine/assets/BundleArchive.h"

#include <cerrno>
#include <charconv>
#include <fcntl.h>
#include <stdexcept>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

namespace {

// The parts of a zip archive that we need, as the baker writes them: nothing is compressed, and the comment is the
// checksum of the list.
constexpr size_t FileHead = 30;
constexpr size_t Line = 46;
constexpr size_t CommentLength = 8;
constexpr size_t End = 22 + CommentLength;
constexpr uint32_t EndMark = 0x06054b50;

uint32_t Number(std::string_view bytes, size_t at, size_t length = 4)
{
    uint32_t number = 0;
    // The lowest byte comes first in the archive, so this goes from the last to the first: the
    // bytes 2E 01 give 0x01, then 0x01 << 8 | 0x2E, which is 302.
    for (size_t i = length; i-- > 0;)
        number = number << 8 | static_cast<unsigned char>(bytes[at + i]);
    return number;
}

uint32_t Checksum(std::string_view bytes)
{
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

// A font for all of Chinese has some megabytes. In memory that comes in thousands of small pages, getting those takes
// four times as long as reading it.
void TakeLargePages([[maybe_unused]] char* memory, [[maybe_unused]] size_t size)
{
#ifdef MADV_HUGEPAGE
    constexpr size_t Large = 2 << 20;
    const size_t page = static_cast<size_t>(sysconf(_SC_PAGESIZE));
    // madvise wants the start of a page: with pages of 4096 bytes and memory that begins 16 bytes
    // into one, the first 4080 bytes are left out.
    const size_t before = (page - reinterpret_cast<uintptr_t>(memory) % page) % page;
    if (size >= 2 * Large)
        madvise(memory + before, (size - before) / page * page, MADV_HUGEPAGE);
#endif
}

} // namespace

BundleArchive::Handle::~Handle()
{
    if (number >= 0)
        close(number);
}

BundleArchive::BundleArchive(const std::string& path) : handle{open(path.c_str(), O_RDONLY | O_CLOEXEC)}
{
    struct stat facts {};
    if (handle.number < 0 || fstat(handle.number, &facts) != 0)
        throw std::system_error(errno, std::generic_category());
    length = facts.st_size;
    // In a file of less than 30 bytes the start is negative; pread refuses that, and the empty
    // result fails the test below.
    const std::string end = ReadPart(length - static_cast<int64_t>(End), End);
    if (end.size() < End || Number(end, 0) != EndMark)
        throw std::runtime_error("it is no bundle, or its end is missing");
    const std::string list = ReadPart(Number(end, 16), Number(end, 12));
    uint32_t checksum = 0;
    std::from_chars(end.data() + End - CommentLength, end.data() + End, checksum, 16);
    if (Checksum(list) != checksum)
        throw std::runtime_error("its list is damaged");
    ReadList(list);
}

void BundleArchive::ReadList(std::string_view list)
{
    while (list.size() >= Line) {
        const std::string_view name = list.substr(Line, Number(list, 28, 2));
        // The list says where a file's head begins; its bytes come after the head and the name, so
        // a head at 100 and a name of 10 bytes give 140.
        const int64_t start = Number(list, 42) + static_cast<int64_t>(FileHead + name.size());
        files.emplace(name, File{start, Number(list, 24), Number(list, 16)});
        list.remove_prefix(Line + name.size());
    }
}

std::string BundleArchive::ReadPart(int64_t start, size_t size) const
{
    size = std::min(size, static_cast<size_t>(std::max<int64_t>(0, length - start)));
    std::string bytes;
    bytes.reserve(size);
    // Between reserve and resize, because resize writes zeros and so fetches the pages already.
    TakeLargePages(bytes.data(), size);
    bytes.resize(size);
    size_t done = 0;
    while (done < size) {
        const ssize_t read = pread(handle.number, bytes.data() + done, size - done, start + static_cast<int64_t>(done));
        if (read <= 0)
            break;
        done += static_cast<size_t>(read);
    }
    bytes.resize(done);
    return bytes;
}

std::optional<std::string> BundleArchive::Read(const File& file) const
{
    std::string bytes = ReadPart(file.start, file.size);
    return bytes.size() == file.size && Checksum(bytes) == file.checksum ? std::optional(std::move(bytes))
                                                                         : std::nullopt;
}
