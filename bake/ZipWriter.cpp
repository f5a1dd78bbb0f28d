/*
 * Builds a ZIP archive in memory, its files stored without compression. Add writes each file's
 * header and bytes to the archive and a matching entry to the directory; Finish puts the directory
 * behind the files and closes with the end record. Finish moves the archive out, so it comes last
 * and once.
 */
#include "bake/ZipWriter.h"

#include <cstdio>
#include <stdexcept>
#include <zlib.h>

namespace {

uint32_t Checksum(std::string_view bytes)
{
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

template <class... Numbers> void Put(std::string& out, Numbers... numbers)
{
    // Lowest byte first, as many bytes as the type has: uint16_t 20 becomes 14 00. The argument
    // types therefore are the record's layout.
    auto put = [&out](auto number) {
        for (size_t i = 0; i < sizeof number; ++i)
            out += static_cast<char>(static_cast<uint64_t>(number) >> (8 * i));
    };
    (put(numbers), ...);
}

constexpr uint16_t Version = 20;
constexpr uint32_t Date = 0x00210000; // 1980-01-01: the same content makes the same archive

} // namespace

void ZipWriter::Add(const std::string& name, std::string_view bytes)
{
    // Checked before the casts below, which would otherwise cut off offset and size at 32 bits.
    if (archive.size() + bytes.size() > 0xfffffff0u)
        throw std::runtime_error("A bundle would be larger than 4 GB");
    auto offset = static_cast<uint32_t>(archive.size());
    auto size = static_cast<uint32_t>(bytes.size());
    auto nameLength = static_cast<uint16_t>(name.size());
    uint32_t checksum = Checksum(bytes);
    constexpr uint16_t Utf8 = 0x800, None = 0;
    Put(archive, uint32_t{0x04034b50}, Version, Utf8, None, Date, checksum, size, size, nameLength, None);
    archive += name;
    archive += bytes;
    Put(directory, uint32_t{0x02014b50}, Version, Version, Utf8, None, Date, checksum, size, size, nameLength, None,
        None, None, None, uint32_t{0}, offset);
    directory += name;
    ++count;
}

std::string ZipWriter::Finish()
{
    auto start = static_cast<uint32_t>(archive.size());
    char checksum[9] = "";
    std::snprintf(checksum, sizeof checksum, "%08x", Checksum(directory)); // as the archive's comment
    archive += directory;
    // The 8 is the length of the checksum's hex digits, without the closing zero.
    Put(archive, uint32_t{0x06054b50}, uint16_t{0}, uint16_t{0}, count, count, static_cast<uint32_t>(directory.size()),
        start, uint16_t{8});
    archive += checksum;
    return std::move(archive);
}
