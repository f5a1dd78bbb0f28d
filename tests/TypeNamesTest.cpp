#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>

namespace fs = std::filesystem;

namespace {

// The type that a line begins to define for the whole program; empty for any other line.
std::string TypeBegunIn(const std::string& line)
{
    for (std::string_view word : {"class ", "struct "})
        if (line.starts_with(word) && !line.ends_with(';')) {
            const std::string name = line.substr(word.size(), line.find_first_of(" {<", word.size()) - word.size());
            return name.find("::") == name.npos ? name : "";
        }
    return "";
}

} // namespace

// Two types of one name are one to the linker, and the game crashes somewhere else. What a file needs for itself alone
// belongs into its namespace without a name.
TEST(TypeNames, are_taken_once)
{
    std::map<std::string, std::string> homes;
    std::string twice;
    for (const char* folder : {"app", "bake", "bench", "engine", "game", "services", "tests"})
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
            std::ifstream stream(entry.path());
            bool isWithin = false; // a namespace
            for (std::string line; std::getline(stream, line);) {
                isWithin = line.starts_with("namespace ") || (isWithin && !line.starts_with("} // namespace"));
                const std::string name = isWithin ? "" : TypeBegunIn(line);
                if (name.empty())
                    continue;
                auto [home, isNew] = homes.emplace(name, entry.path());
                if (!isNew)
                    twice += name + " is in " + home->second + " and in " + entry.path().string() + "\n";
            }
        }
    EXPECT_EQ(twice, "");
}
