#include <cstdio>
#include <gtest/gtest.h>
#include <string>

// The tools that check the designers' tables name each mistake, and end well when there is none.
TEST(Tables, hold_what_their_checks_want)
{
    for (const char* tables : {"economy", "merge", "races", "season"}) {
        const std::string command = std::string("python3 -B tools/") + tables + "/check.py 2>&1";
        FILE* check = popen(command.c_str(), "r");
        std::string said;
        for (int letter = 0; (letter = std::fgetc(check)) != EOF;)
            said += static_cast<char>(letter);
        EXPECT_EQ(pclose(check), 0) << said;
    }
}
