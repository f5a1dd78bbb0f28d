#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Puts files into an archive as they are: what is worth compressing is compressed already. The archive's comment is the
// checksum of its list, by which the game tells whether that is damaged.
class ZipWriter {
public:
    void Add(const std::string& name, std::string_view bytes);
    std::string Finish();

private:
    std::string archive;
    std::string directory;
    uint16_t count = 0;
};
