#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

// A bundle as it lies on the disk: its files one after the other as they are, then a list of them. The files and the
// list carry checksums, so that what a worn disk has changed is noticed before it is used.
class BundleArchive {
public:
    struct File {
        int64_t start = 0;
        size_t size = 0;
        uint32_t checksum = 0;
    };

    explicit BundleArchive(const std::string& path); // throws when it is none or its list is damaged

    const std::map<std::string, File, std::less<>>& Files() const { return files; }
    std::optional<std::string> Read(const File& file) const; // on any thread; none when it is damaged

private:
    struct Handle {
        ~Handle();
        int number;
    };

    std::string ReadPart(int64_t start, size_t size) const; // shorter where the archive ends
    void ReadList(std::string_view list);

    Handle handle;
    int64_t length = 0;
    std::map<std::string, File, std::less<>> files;
};
