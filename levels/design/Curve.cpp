/*
 * Works out from a level's number alone how hard, large and rich in special tiles it should be, so
 * the same number gives the same stage each time. MainStage starts with HardnessOf, and the goal,
 * the tile count and the drums build on it. Specials wait for the chest, which rules them out.
 * ChallengeStage follows a cycle of three of its own.
 */
#include "levels/design/Curve.h"

#include <algorithm>

namespace {

constexpr int FirstMystery = 16, FirstIce = 26, FirstGlue = 36, FirstDrum = 51, FirstChallenge = 68, FirstSummit = 75;

TileLevelHardType HardnessOf(int number)
{
    // Comes before the test for tens, so 100 is Heroic and not Hard; 50 lies below FirstSummit and
    // stays Hard.
    if (number >= FirstSummit && number % 25 == 0)
        return TileLevelHardType::Heroic;
    return number % 10 == 0 ? TileLevelHardType::Hard : TileLevelHardType::Normal;
}

float AverageGoal(int number)
{
    switch (HardnessOf(number)) {
    case TileLevelHardType::Heroic:
        return 0.40f;
    case TileLevelHardType::Hard:
        return number <= 10 ? 0.88f : number <= 30 ? 0.78f : number <= 60 ? 0.68f : 0.60f;
    case TileLevelHardType::Normal:
        return number <= 4 ? 0.99f : number <= 20 ? 0.95f : number <= 60 ? 0.90f : 0.84f;
    }
    return 1;
}

// After a hard level two easy ones; then it rises again.
float Swing(int number)
{
    // Counts the levels since the last one that was not Normal. For 12 it stops at 2, as 10 is
    // Hard, and the result is 0.3 * 0.05 = 0.015.
    int since = 1;
    while (number > since && HardnessOf(number - since) == TileLevelHardType::Normal)
        ++since;
    constexpr float swings[] = {0.07f, 0.05f, 0.01f, 0, -0.01f, -0.02f, -0.03f, -0.03f, -0.04f};
    const float size = number <= 20 ? 0.3f : number <= 60 ? 0.7f : 1;
    return size * swings[std::min(since, 9) - 1];
}

// Special tiles come alone for three levels, then take turns.
std::vector<int> SpecialsOf(int number)
{
    // Levels 16 to 18 have only Mystery, 26 to 28 only Ice, 36 to 38 only Glue.
    for (auto [first, attachment] :
         {std::pair{FirstMystery, Attach::Mystery}, {FirstIce, Attach::Ice}, {FirstGlue, Attach::Glue}})
        if (number >= first && number < first + 3)
            return {attachment};
    if (number == 23) // the grapple is new here
        return {};
    // Up to 100, levels that end in 0 have a chest and don't get here, so 75 is the first with
    // both.
    if (HardnessOf(number) != TileLevelHardType::Normal)
        return number < 70 ? std::vector<int>{} : std::vector{Attach::Ice, Attach::Glue};
    switch (number % 10) {
    case 2:
        return number > FirstMystery ? std::vector{Attach::Mystery} : std::vector<int>{};
    case 4:
        return number > FirstIce ? std::vector{Attach::Ice} : std::vector<int>{};
    case 6:
        return number > FirstGlue ? std::vector{Attach::Glue} : std::vector<int>{};
    case 8:
        return number > 60 ? std::vector{Attach::Mystery, Attach::Ice} : std::vector<int>{};
    default:
        return {};
    }
}

// Not where gold may lie, which is counted in the same place. The first one comes alone, on an easy level.
int DrumsOf(int number, TileLevelHardType hardness)
{
    // The numeric values of the enum count here: renumbering them would change the drums.
    const bool hasDrums = number >= FirstDrum && (number % 5 == 1 || number % 100 == 50);
    return hasDrums ? 1 + int(hardness) : 0;
}

} // namespace

Stage MainStage(int number)
{
    Stage stage{number, HardnessOf(number)};
    const bool isPeak = stage.hardness != TileLevelHardType::Normal;
    stage.goal = std::min(0.99f, AverageGoal(number) + (isPeak ? 0 : Swing(number)));
    // Levels 1 to 5 add 8, 16, 4, 12 and 0. Whatever is not Normal is a multiple of 5 and adds 0,
    // so level 75 gets 79 + 0 + 32 = 111 tiles.
    const int variety = number * 7 % 5 * 4; // levels next to each other differ in size
    const int usual = number <= 20 ? 36 + number : number <= 60 ? 54 + number / 3 : std::min(98, 70 + number / 8);
    stage.tiles = usual + variety + (stage.hardness == TileLevelHardType::Heroic ? 32 : isPeak ? 18 : 0);
    stage.playerLevel = number;
    stage.hasChest = number % (number <= 100 ? 10 : 20) == 0;
    if (!stage.hasChest)
        stage.specials = SpecialsOf(number);
    stage.drums = DrumsOf(number, stage.hardness);
    return stage;
}

Stage ChallengeStage(int number)
{
    const bool isEasy = number % 3 == 1;
    Stage stage{number, isEasy ? TileLevelHardType::Normal : TileLevelHardType::Hard, isEasy ? 0.84f : 0.60f,
                isEasy ? 84 : 108};
    stage.tiles += number * 7 % 5 * 3;
    stage.playerLevel = FirstChallenge;
    // Of the two hard ones just the second has special tiles: puzzle 3 has Ice, puzzle 6 Glue.
    if (number % 3 == 0)
        stage.specials = {number % 2 ? Attach::Ice : Attach::Glue};
    return stage;
}
