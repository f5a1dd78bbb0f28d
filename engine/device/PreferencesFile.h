#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <variant>

struct sqlite3;

// The database in which preferences lie. It is held by one running game alone. A damaged one is set aside, for somebody
// may still rescue something from it, and the copy that is made each day takes its place.
class PreferencesFile {
public:
    using Value = std::variant<int64_t, double, std::string>;
    using Values = std::map<std::string, Value, std::less<>>;
    using Keys = std::set<std::string, std::less<>>;

    // Reads the values, or throws when they are out of reach. A game that is just closing is given time to end.
    PreferencesFile(std::string path, Values& values, std::chrono::milliseconds patience);

    // All at once or, with an exception, nothing. A key without a value is deleted.
    void Save(const Values& values, const Keys& changed);
    void ForgetCopies(); // also of damaged files

private:
    struct Closer {
        void operator()(sqlite3* opened) const;
    };
    using Database = std::unique_ptr<sqlite3, Closer>;

    Database Open(const std::string& file) const;
    static Values Read(sqlite3* from);
    static void Write(sqlite3* to, const Values& values, const Keys& changed);
    void WriteAnyhow(const Values& values, const Keys& changed);
    void SetAside(const std::string& reason);
    void KeepCopy(const Values& values) const;

    const std::string path;
    const std::string copy = path + ".copy";
    const std::chrono::milliseconds patience;
    Database database;
};
