#include "tests/DocumentedExamples.h"

#include <gtest/gtest.h>

// Examples begin with the name of the file that they are taken from. Those without are sketches.
TEST(FormsDocument, shows_real_forms_as_they_are)
{
    int count = 0;
    for (const char* language : {"xml", "cpp"})
        for (const std::string& example : ExamplesIn("docs/forms.md", language)) {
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
    EXPECT_EQ(count, 4);
}
