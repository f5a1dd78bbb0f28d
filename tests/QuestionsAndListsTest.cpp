#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <regex>

namespace fs = std::filesystem;

namespace {

// Nobody need answer these.
constexpr std::string_view MayRest[] = {"GameWellDonePanel::WinStreak"};

// The code of a file without its comments. What it declares for others to answer or to add to is found on the way:
// "LevelEnding::ContinuePrice".
std::string Read(const fs::path& path, std::vector<std::string>& declared)
{
    static const std::regex Declaration("inline (?:Question|Registry)<.*> ([A-Z]\\w*)[{;]");
    std::ifstream file(path);
    std::string code, owner;
    std::smatch match;
    for (std::string line; std::getline(file, line);) {
        line.erase(std::min(line.find("//"), line.size()));
        code += line + "\n";
        if (line.starts_with("class ") || line.starts_with("struct "))
            owner =
                line.substr(line.find(' ') + 1, line.find_first_of(" :;{", line.find(' ') + 1) - line.find(' ') - 1);
        else if (std::regex_search(line, match, Declaration))
            declared.push_back((line.starts_with(' ') ? owner + "::" : "") + match.str(1));
    }
    return code;
}

} // namespace

// A question that nobody answers, and a list that nobody adds to, are features which got lost on their way: the game
// does without them and says nothing.
TEST(QuestionsAndLists, are_served_by_a_feature)
{
    std::string code, forgotten;
    std::vector<std::string> declared;
    for (const char* folder : {"engine", "services", "game", "app"})
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
            if (entry.is_regular_file() && entry.path().parent_path() != "engine/core")
                code += Read(entry.path(), declared);
    ASSERT_GT(declared.size(), 100u);
    for (const std::string& name : declared) {
        const auto isUsedWith = [&](const char* how) { return code.find(name + how) != code.npos; };
        const bool isServed = isUsedWith(",") || isUsedWith(".Answer") || isUsedWith(".Add"); // ANSWER(name, …)
        if (!isServed && std::ranges::find(MayRest, name) == std::end(MayRest))
            forgotten += name + "\n";
    }
    EXPECT_EQ(forgotten, "");
}
