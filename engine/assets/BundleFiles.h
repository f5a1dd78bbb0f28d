#pragma once

#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

class BundleArchive;

// The files of all bundles that are mounted, as if they lay in one folder.
class BundleFiles {
public:
    enum class Place { Behind, InFront }; // of what is mounted already, where both have a file of the same name

    bool Mount(const std::string& archiveOrFolder, Place place); // false, with a message, when it cannot be read
    bool Unmount(const std::string& archiveOrFolder);
    std::vector<std::string> All() const;
    std::vector<std::string> In(const std::string& archiveOrFolder) const;

    std::optional<std::string> Read(const std::string& path) const; // on any thread
    std::vector<std::string> TakeDamaged(); // archives in which Read found damage since the last time

private:
    struct Mounted {
        std::string place;
        std::shared_ptr<const BundleArchive> archive; // none: a folder, whose files may change
    };
    using Mounts = std::vector<Mounted>;

    static void AddFiles(const Mounted& from, std::vector<std::string>& files);
    std::shared_ptr<const Mounts> Now() const;
    void Change(Mounts next);

    mutable std::mutex mutex;
    std::shared_ptr<const Mounts> mounts = std::make_shared<Mounts>();
    mutable std::vector<std::string> damaged;
};
