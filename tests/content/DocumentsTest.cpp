#include "tests/DocumentedExamples.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <regex>

namespace fs = std::filesystem;

namespace {

std::string TextOf(const fs::path& file)
{
    std::stringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

std::vector<fs::path> Documents()
{
    std::vector<fs::path> documents{"README.md"};
    for (const fs::directory_entry& entry : fs::directory_iterator("docs"))
        if (entry.path().extension() == ".md")
            documents.push_back(entry.path());
    return documents;
}

} // namespace

// Examples begin with the name of the file that they are taken from. Those without a folder are sketches.
TEST(Documents, show_real_code_as_it_is)
{
    int count = 0;
    for (const fs::path& document : Documents())
        for (const char* language : {"xml", "cpp"})
            for (const std::string& example : ExamplesIn(document, language)) {
                std::stringstream lines(example);
                std::string mark, file;
                lines >> mark >> file;
                if ((mark != "//" && mark != "<!--") || file.find('/') == file.npos)
                    continue;
                EXPECT_NE(TextOf(file).find(example.substr(example.find('\n') + 1)), std::string::npos)
                    << document << " quotes " << file;
                ++count;
            }
    EXPECT_GE(count, 10);
}

TEST(Documents, lead_to_pages_that_exist)
{
    const std::regex link(R"(\]\(([\w./-]+)(#[\w-]+)?\))");
    for (const fs::path& document : Documents()) {
        const std::string text = TextOf(document);
        for (std::sregex_iterator match(text.begin(), text.end(), link), end; match != end; ++match)
            EXPECT_TRUE(fs::exists(document.parent_path() / match->str(1)))
                << document << " leads to " << match->str(1);
    }
}
