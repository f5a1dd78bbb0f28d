/*
 * Sets up a temporary folder with a little content, runs the baker on it as a separate process and
 * keeps what that prints. Content, packages, results and cache lie side by side under the root,
 * which the destructor deletes.
 */
#include "tests/bake/ContentOfOurOwn.h"

#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

fs::path NewFolder()
{
    std::string name = (fs::temp_directory_path() / "baked-content-XXXXXX").string();
    if (!mkdtemp(name.data()))
        throw std::runtime_error("no temporary folder");
    return name;
}

} // namespace

ContentOfOurOwn::ContentOfOurOwn() : root(NewFolder())
{
    // 40 x 20, of which the left half is red and 4 at the top are empty.
    Write("art/box.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"40\" height=\"20\">"
                         "<rect y=\"4\" width=\"20\" height=\"16\" fill=\"#FF0000\"/></svg>");
    Write("sprites/things.tsv", "Kit[box]\tbox.svg\t\t5 0\nTwin\tbox.svg\n");
    Write("layouts/level/Form.xml", "<Object/>");
    Write("text/en/shop.txt", "Buy");
    Write("bundles.tsv", "");
    Write("fonts/fonts.tsv", "");
    Write("licences/licences.tsv", "");
    Write("../packages/.package-lock.json", "{}");
}

ContentOfOurOwn::~ContentOfOurOwn()
{
    // With an error code a failed removal is not thrown, which in a destructor would end the
    // program. A link to another's cache is removed without touching what it leads to.
    std::error_code error;
    fs::remove_all(root, error);
}

void ContentOfOurOwn::Write(const std::string& path, const std::string& text) const
{
    const fs::path file = root / "content" / path;
    fs::create_directories(file.parent_path());
    std::ofstream(file) << text;
}

void ContentOfOurOwn::Remove(const std::string& path) const
{
    fs::remove(root / "content" / path);
}

bool ContentOfOurOwn::Bake()
{
    // The baker is expected beside the running test program, wherever that was built.
    const fs::path program = fs::read_symlink("/proc/self/exe").parent_path() / "bake";
    std::ostringstream command; // puts paths into quotes
    command << "cd " << root << " && mkdir -p content && " << program << " content packages baked cache 2>&1";
    FILE* output = popen(command.str().c_str(), "r");
    said.clear();
    // An int tells EOF from the byte 255, which a char could not.
    for (int letter = 0; (letter = std::fgetc(output)) != EOF;)
        said += static_cast<char>(letter);
    return pclose(output) == 0;
}
