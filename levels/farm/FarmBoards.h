#pragma once

#include <filesystem>
#include <set>

// The boards of the farm that are in the build, one for each of its stages' steps. The game makes new ones all the
// time; these serve where it cannot.
class FarmBoards {
public:
    explicit FarmBoards(std::filesystem::path folder) : folder(std::move(folder)) {}

    void Make(const std::set<int>& numbers) const;  // draws them anew
    bool Judge(const std::set<int>& numbers) const; // prints a table; whether each has one solution, found by reasoning

    static std::set<int> All();

private:
    std::filesystem::path FileOf(int number) const;

    std::filesystem::path folder;
};
