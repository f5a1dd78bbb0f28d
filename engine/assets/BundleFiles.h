#pragma once

#include <optional>
#include <string>
#include <vector>

// The files of all bundles that are mounted, as if they lay in one folder. There is only one such folder at a time.
class BundleFiles {
public:
    enum class Place { Behind, InFront }; // of what is mounted already, where both have a file of the same name

    BundleFiles();
    ~BundleFiles();
    BundleFiles(const BundleFiles&) = delete;
    BundleFiles& operator=(const BundleFiles&) = delete;

    bool Mount(const std::string& archiveOrFolder, Place place); // false, with a message, when it cannot be read
    bool Unmount(const std::string& archiveOrFolder);
    std::vector<std::string> All() const;

    static std::optional<std::string> Read(const std::string& path); // on any thread
};
