#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

namespace fs = std::filesystem;

namespace {

// "PerGame<std::map<int, bool>> known;" without what is in the brackets
std::string WithoutTemplateArguments(const std::string& line)
{
    std::string rest;
    int depth = 0;
    for (char letter : line) {
        depth -= letter == '>';
        if (depth == 0 && letter != '>')
            rest += letter;
        depth += letter == '<';
    }
    return rest;
}

// Words of lines that are harmless: they never change, end with the game, or are no variables at all.
constexpr std::string_view Harmless[] = {"const",     "constexpr", "constinit", "PerGame<", "Question<",
                                         "Registry<", "class",     "enum",      "extern",   "friend",
                                         "struct",    "namespace", "using"};

// A line outside of all functions and classes, or one that says "static".
bool IsVariableOfTheProcess(const std::string& line)
{
    const size_t begin = line.find_first_not_of(' ');
    if (begin == line.npos || !std::isalpha(line[begin]) || (begin > 0 && line.compare(begin, 7, "static ") != 0))
        return false;
    const std::string text = WithoutTemplateArguments(line);
    const size_t end = text.find_first_of(";={(");
    if (end == text.npos || text[end] == '(')
        return false;
    std::stringstream declaration(text.substr(0, end));
    int words = 0;
    for (std::string word; declaration >> word; ++words)
        if (std::ranges::find(Harmless, word) != std::end(Harmless))
            return false;
    return words > 1;
}

} // namespace

// The next game in the same process would begin with what it finds in such a variable. What is meant to outlive a game
// says so in its comment: "of the process".
TEST(StateOfTheGame, ends_with_the_game)
{
    std::string staying;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator("game")) {
        std::ifstream stream(entry.path());
        for (std::string line; std::getline(stream, line);)
            if (IsVariableOfTheProcess(line) && line.find("// of the process") == line.npos)
                staying += entry.path().string() + ": " + line + "\n";
    }
    EXPECT_EQ(staying, "") << "should be PerGame";
}
