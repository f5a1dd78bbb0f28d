#include "bake/ZipWriter.h"

#include <array>
#include <stdexcept>

namespace {

uint32_t Checksum(std::string_view bytes)
{
    static const std::array<uint32_t, 256> table = [] {
        std::array<uint32_t, 256> made{};
        for (uint32_t i = 0; i < 256; ++i) {
            uint32_t value = i;
            for (int bit = 0; bit < 8; ++bit)
                value = value & 1 ? 0xedb88320u ^ (value >> 1) : value >> 1;
            made[i] = value;
        }
        return made;
    }();
    uint32_t sum = 0xffffffffu;
    for (unsigned char byte : bytes)
        sum = table[(sum ^ byte) & 255] ^ (sum >> 8);
    return ~sum;
}

template <class... Numbers> void Put(std::string& out, Numbers... numbers)
{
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
    archive += directory;
    Put(archive, uint32_t{0x06054b50}, uint16_t{0}, uint16_t{0}, count, count, static_cast<uint32_t>(directory.size()),
        start, uint16_t{0});
    return std::move(archive);
}
