#pragma once

#include <string>
#include <string_view>

// What a theme keeps for as long as its event lasts. It is saved together with the board, and begins anew with the next
// event, so that nothing of one ever shows in another.
//
//     constexpr PeriodNumber BoardStage{"SecretRealmGateBoardStage", 1};
//     BoardStage.Set(BoardStage.Get() + 1);
struct PeriodNumber {
    std::string_view name;
    int usual = 0; // as it is at the beginning

    int Get() const;
    void Set(int value) const;
    void Add(int amount) const { Set(Get() + amount); }
};

struct PeriodText {
    std::string_view name;

    std::string Get() const;
    void Set(const std::string& value) const;
};

// What has happened to things with a number: found, claimed, told.
//
//     if (FoundProps.Note(prop.PropId())) …     for the first time
struct PeriodMarks {
    std::string_view name;

    bool Has(int id) const;
    bool Note(int id) const; // true: it was not known
};

inline constexpr PeriodMarks FoundProps{"PropIsUnlock"};
