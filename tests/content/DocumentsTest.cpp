/*
 * Reads the README and the documents in docs and compares what they say with the files of the
 * project: quoted code, links and names of paths. Paths are relative to the working folder, which
 * must be the project's root; only links start from the document's own folder.
 */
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

std::vector<std::string> FoundIn(const fs::path& document, const std::regex& pattern) // its first group
{
    // Must outlive the loop, as the matches point into it.
    const std::string text = TextOf(document);
    std::vector<std::string> found;
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match)
        found.push_back(match->str(1));
    return found;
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
                // An example that begins with "// engine/core/Log.h" gives the mark "//" and that
                // path; a name without a slash is passed over.
                if ((mark != "//" && mark != "<!--") || file.find('/') == file.npos)
                    continue;
                // The first line only names the source; the rest must stand there in one piece,
                // down to the spaces.
                EXPECT_NE(TextOf(file).find(example.substr(example.find('\n') + 1)), std::string::npos)
                    << document << " quotes " << file;
                ++count;
            }
    // Guards against passing with hardly anything compared, should the examples no longer be
    // recognised.
    EXPECT_GE(count, 10);
}

TEST(Documents, lead_to_pages_that_exist)
{
    // Neither a colon nor a lone anchor fits, so full web addresses are passed over, and
    // "](clips.md#parts)" gives clips.md.
    const std::regex link(R"(\]\(([\w./-]+)(#[\w-]+)?\))");
    for (const fs::path& document : Documents())
        for (const std::string& page : FoundIn(document, link))
            EXPECT_TRUE(fs::exists(document.parent_path() / page)) << document << " leads to " << page;
}

// Between backticks, and where a command begins.
TEST(Documents, name_files_and_folders_that_exist)
{
    const std::regex path(
        "[`\n]((app|bake|bench|content|docs|engine|film|game|levels|services|tests|tools)/[\\w./-]*)[` \n]");
    for (const fs::path& document : Documents())
        for (const std::string& file : FoundIn(document, path))
            EXPECT_TRUE(fs::exists(file)) << document << " names " << file;
}
