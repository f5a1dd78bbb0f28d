#pragma once

#include "engine/device/Database.h"

#include <map>
#include <optional>
#include <set>
#include <string>

// The file in which preferences lie. It is held by one running game alone. A damaged one is set aside, and the last
// copy takes its place.
class PreferencesFile {
public:
    using Value = Database::Value;
    using Values = std::map<std::string, Value, std::less<>>;
    using Keys = std::set<std::string, std::less<>>;

    // Reads the values, or throws when they are out of reach. A game that is just closing is given time to end.
    PreferencesFile(std::string path, Values& values, std::chrono::milliseconds patience);

    // All at once or, with an exception, nothing. A key without a value is deleted.
    void Save(const Values& values, const Keys& changed);
    void KeepCopy(const Values& values);
    void KeepCopyOfDay(const Values& values); // unless there is one
    void ForgetCopies();                      // also of damaged files

private:
    void Open();
    void WriteCopy(const Values& values, int64_t number); // whole or, with an exception, not at all
    void BeginAnew(const Values& values);
    void WriteAnyhow(const Values& values, const Keys& changed);
    bool HasFreshCopy() const;
    int64_t NumberOfCopy() const;
    static void Write(Database& to, const Values& values, const Keys& changed);
    static void Put(Database& to, const Values& values, const Keys& changed); // as a part of what is written

    const std::string path;
    const std::string copy = path + ".copy";
    const std::chrono::milliseconds patience;
    std::optional<Database> database;
};
