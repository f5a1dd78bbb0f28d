/*
 * Reads, replaces and lists whole files and fingerprints bytes. Both readers open the stream
 * themselves and share Rest; they differ only in what a file that cannot be opened means, an
 * exception or an empty text. Writing goes through a neighbouring file that takes the place of the
 * old one only once it is complete.
 */
#include "engine/core/Files.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <openssl/evp.h>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

// Not every file knows its size beforehand, but those that are large do.
std::string Rest(std::ifstream& stream, const fs::path& file)
{
    std::string bytes;
    std::error_code isUnknown;
    if (const uintmax_t size = fs::file_size(file, isUnknown); !isUnknown)
        bytes.reserve(size);
    std::array<char, 1 << 14> part;
    // The last read usually falls short and sets the fail state, so the count decides and not the
    // stream: 40000 bytes come as 16384, 16384, 7232 and then 0.
    while (stream.read(part.data(), part.size()), stream.gcount() > 0)
        bytes.append(part.data(), static_cast<size_t>(stream.gcount()));
    return bytes;
}

} // namespace

std::string ReadWhole(const fs::path& file)
{
    std::ifstream stream(file, std::ios::binary);
    if (!stream)
        throw std::runtime_error("There is no file " + file.string());
    return Rest(stream, file);
}

std::string ReadIfThere(const fs::path& file)
{
    std::ifstream stream(file, std::ios::binary);
    return stream ? Rest(stream, file) : "";
}

void WriteWhole(const fs::path& file, std::string_view bytes)
{
    fs::create_directories(file.parent_path());
    fs::path unfinished = file.string() + ".part";
    {
        std::ofstream stream(unfinished, std::ios::binary);
        stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
        if (!stream.flush())
            throw std::runtime_error("Could not write " + file.string());
    }
    // The stream is closed by now, and until this step a reader still finds the old contents.
    fs::rename(unfinished, file);
}

std::vector<fs::path> FilesBelow(const fs::path& folder)
{
    std::vector<fs::path> files;
    if (fs::exists(folder))
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
            if (entry.is_regular_file())
                files.push_back(entry.path());
    // The iterator promises no order.
    std::sort(files.begin(), files.end());
    return files;
}

std::string Sha256(std::string_view bytes)
{
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest, &length, EVP_sha256(), nullptr);
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        text += "0123456789abcdef"[digest[i] >> 4];
        text += "0123456789abcdef"[digest[i] & 15];
    }
    return text;
}
