#include "tests/DocumentedExamples.h"

#include <gtest/gtest.h>

// Examples begin with the name of the file that they are taken from. Those without are sketches.
TEST(Documents, show_real_code_as_it_is)
{
    for (const char* document : {"docs/forms.md", "docs/features.md"}) {
        int count = 0;
        for (const char* language : {"xml", "cpp"})
            for (const std::string& example : ExamplesIn(document, language)) {
                std::stringstream lines(example);
                std::string mark, file;
                lines >> mark >> file;
                if (file.find('/') == file.npos)
                    continue;
                std::stringstream source;
                source << std::ifstream(file).rdbuf();
                EXPECT_NE(source.str().find(example.substr(example.find('\n') + 1)), std::string::npos) << file;
                ++count;
            }
        EXPECT_GE(count, 4) << document;
    }
}
