#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

// A file of SQLite's, written ahead in a journal, so that a kill at any moment harms nothing. What fails is thrown.
class Database {
public:
    // What the file holds makes no sense. Any other failure, such as a full disk or a lock, leaves it as good as ever.
    class Damage : public std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    using Value = std::variant<int64_t, double, std::string>;
    using Rows = std::vector<std::vector<Value>>;

    // For other programs as well, for this game alone, or a new file that counts for nothing until it is whole: that
    // one needs no journal.
    enum class Use { Shared, Alone, New };

    // Where another program holds the file, it is given time to end.
    Database(const std::string& path, std::chrono::milliseconds patience, Use use = Use::Shared);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    Rows Run(const char* sql, const std::vector<Value>& values = {}); // one statement, with "?" for the values
    void Check();                                                     // not all damage shows while reading
    void KeepPlace(); // the journal stays when the file is closed: changes find room on a full disk

    // Everything that the action runs, or nothing.
    template <class F> void Transact(F&& action)
    {
        Run("BEGIN IMMEDIATE");
        try {
            action();
            Run("COMMIT");
        } catch (...) {
            TakeBack();
            throw;
        }
    }

    // A damaged file may hold something that a person can rescue.
    static void SetAside(const std::string& path, const Damage& damage);

    // For files that may begin anew: with a table, in place of one that is damaged.
    static void OpenAnyhow(std::optional<Database>& place, const std::string& path, const char* createTable);

private:
    static void Renew(std::optional<Database>& place, const std::string& path);
    void TakeBack();
    [[noreturn]] void Fail();

    sqlite3* database = nullptr;
};
