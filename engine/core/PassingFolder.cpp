/*
 * Owns a uniquely named temporary folder from construction to destruction.
 */
#include "engine/core/PassingFolder.h"

#include "engine/core/Log.h"

#include <cstdlib>
#include <filesystem>
#include <system_error>

namespace {

std::string MakeFolder()
{
    std::string path = std::filesystem::temp_directory_path() / "plinket-XXXXXX";
    // Replaces the X's within path itself, so path then holds the real name.
    if (!mkdtemp(path.data()))
        throw std::system_error(errno, std::generic_category(), "Could not make " + path);
    return path;
}

} // namespace

PassingFolder::PassingFolder() : path(MakeFolder()) {}

PassingFolder::~PassingFolder()
{
    std::error_code error;
    // Takes an error code, since a destructor must not throw.
    std::filesystem::remove_all(path, error);
    if (error)
        LogWarning(path + " stays behind: " + error.message());
}
