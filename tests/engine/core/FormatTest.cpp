/*
 * Compares formatted texts with the expected ones, in a table of pairs where each row tries one
 * kind of pattern.
 */
#include "engine/core/Format.h"
#include "engine/core/Clock.h"

#include <gtest/gtest.h>

TEST(Format, writes_numbers_texts_and_dates_as_their_patterns_say)
{
    // Exact halves go to the even digit: 2.25 gives 2.2 and 2.5 gives 2. As a double 0.005 lies
    // slightly above the half and gives 0.01. What rounds to zero loses its minus, and {x} stays
    // as written.
    const std::pair<std::string, std::string> cases[] = {
        {Format("{0} of {1}", 3, "ten"), "3 of ten"},
        {Format("{0:D3}|{1:D2}", 7, -4), "007|-04"},
        {Format("{0:F1} {1:F2} {2:F0}", 2.25, 0.005, 2.5), "2.2 0.01 2"},
        {Format("{0:N0} {1:N2}", 1234567, -1234.5), "1,234,567 -1,234.50"},
        {Format("{0:P0} {1:P1}", 0.5, 0.1234), "50% 12.3%"},
        {Format("{0:0.###} {1:0.###} {2:#,##0}", 1.5, 2, 9876543), "1.5 2 9,876,543"},
        {Format("{0:x} {0:X4}", 255), "ff 00FF"},
        {Format("{{{0}}} {1} {x}", 1), "{1} {1} {x}"},
        {Format("{0}", -0.0001f), "-0.0001"},
        {Format("{0:F2}", -0.0001), "0.00"},
        {Format("{0:yyyy/MM/dd HH:mm}", DateTime(2026, 3, 2, 4, 5, 6)), "2026/03/02 04:05"},
        {Format("{0}", true), "True"},
        {Format("[{0}]", static_cast<const char*>(nullptr)), "[]"},
    };
    for (const auto& [written, expected] : cases)
        EXPECT_EQ(written, expected);
}
