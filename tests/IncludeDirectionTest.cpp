#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <optional>

namespace fs = std::filesystem;

namespace {

// From the ground up: a file includes its own folder and those before it.
constexpr std::string_view Storeys[] = {
    "engine/core",
    "engine/bundles",
    "engine/device",
    "engine/tween",
    "engine/audio",
    "engine/scene",
    "engine/render",
    "engine/assets",
    "engine/text",
    "engine/ui",
    "engine/motion",
    "engine/platform",
    "services",
    "game/framework",
    "game/ui",
    "game/resources",
    "game/data",
    "game/ads",
    "game/level/model",
    "game/flow",
    "game/rewards",
    "game/progression",
    "game/meta/map",
    "game/level/screen",
    "game/level",
    "game/guides",
    "game/meta",
    "game/events/common",
    "game/progression/objectives",
    "game/progression/wheel",
    "game/progression/pass",
    "game/progression/cards",
    "game/events",
    "game/tools",
    "game",
};

// From here up, features ask things of each other: their sources include whom they ask, and only their headers keep the
// order.
constexpr std::string_view FirstFeature = "game/data/";

// The innermost that holds it. None for a library's header, or one beside the includer.
std::optional<size_t> StoreyOf(std::string_view path)
{
    std::optional<size_t> found;
    for (size_t i = 0; i < std::size(Storeys); ++i)
        if (path.starts_with(Storeys[i]) && path.substr(Storeys[i].size()).starts_with('/') &&
            (!found || Storeys[*found].size() < Storeys[i].size()))
            found = i;
    return found;
}

std::string IncludesThatPointUp(const fs::path& root, const fs::path& file)
{
    const std::string name = file.lexically_relative(root).generic_string();
    const std::optional<size_t> own = StoreyOf(name);
    if (file.extension() == ".cpp" && own >= StoreyOf(FirstFeature))
        return "";
    std::string wrong;
    std::ifstream stream(file);
    for (std::string line; std::getline(stream, line);)
        if (line.starts_with("#include \"")) {
            std::string included = line.substr(10, line.find('"', 10) - 10);
            if (StoreyOf(included) > own)
                wrong += name + " includes " + included + "\n";
        }
    return wrong;
}

// "game/events/merge" of a file within it; empty for any other, and for what events share. Some folders hold several.
std::string EventOf(std::string_view path)
{
    constexpr std::string_view Events = "game/events/";
    if (!path.starts_with(Events) || path.starts_with("game/events/common/"))
        return "";
    size_t end = path.find('/', Events.size());
    for (const std::string_view several : {"progress", "competitions", "seasonal"})
        if (path.substr(Events.size(), end - Events.size()) == several)
            end = path.find('/', end + 1);
    return std::string(path.substr(0, end));
}

fs::path SourceFolder()
{
    fs::path folder = fs::current_path();
    while (!fs::exists(folder / "engine/core") && folder.has_relative_path())
        folder = folder.parent_path();
    return folder;
}

} // namespace

TEST(Includes, point_down)
{
    const fs::path root = SourceFolder();
    std::string wrong;
    for (const char* storey : {"engine", "services", "game"})
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root / storey))
            if (entry.path().extension() == ".h" || entry.path().extension() == ".cpp")
                wrong += IncludesThatPointUp(root, entry.path());
    EXPECT_EQ(wrong, "");
}

// They come and go: the game does without each of them, and each without the others. Only our own tools know them all,
// and rivals know the rules of what they take part in.
TEST(Includes, leave_live_events_alone)
{
    const fs::path root = SourceFolder();
    std::string wrong;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root / "game")) {
        const std::string name = entry.path().lexically_relative(root).generic_string();
        if (name.starts_with("game/tools/") || name.starts_with("game/events/competitions/rivals/"))
            continue;
        std::ifstream stream(entry.path());
        for (std::string line; std::getline(stream, line);)
            if (line.starts_with("#include \"") && !EventOf(line.substr(10)).empty() &&
                EventOf(line.substr(10)) != EventOf(name))
                wrong += name + ": " + line + "\n";
    }
    EXPECT_EQ(wrong, "");
}
