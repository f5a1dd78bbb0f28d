#include "engine/device/PreferencesFile.h"

#include "engine/core/Log.h"

#include <filesystem>
#include <sqlite3.h>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

// What the file holds makes no sense. Any other failure, such as a full disk or a lock, leaves it as good as ever.
class Damage : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

[[noreturn]] void Fail(sqlite3* database)
{
    const int error = sqlite3_errcode(database);
    const std::string message = sqlite3_errmsg(database);
    if (error == SQLITE_CORRUPT || error == SQLITE_NOTADB || error == SQLITE_ERROR)
        throw Damage(message);
    throw std::runtime_error(message);
}

void Run(sqlite3* database, const char* sql)
{
    if (sqlite3_exec(database, sql, nullptr, nullptr, nullptr) != SQLITE_OK)
        Fail(database);
}

class Statement {
public:
    Statement(sqlite3* database, const char* sql) : database(database)
    {
        if (sqlite3_prepare_v2(database, sql, -1, &statement, nullptr) != SQLITE_OK)
            Fail(database);
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    bool Step() // to the next row, if there is one
    {
        const int state = sqlite3_step(statement);
        if (state != SQLITE_ROW && state != SQLITE_DONE)
            Fail(database);
        return state == SQLITE_ROW;
    }

    void Bind(int index, const PreferencesFile::Value& value)
    {
        if (const int64_t* integer = std::get_if<int64_t>(&value))
            sqlite3_bind_int64(statement, index, *integer);
        else if (const double* real = std::get_if<double>(&value))
            sqlite3_bind_double(statement, index, *real);
        else
            Bind(index, std::string_view(std::get<std::string>(value)));
    }

    void Bind(int index, std::string_view text)
    {
        sqlite3_bind_text(statement, index, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT); // a copy
    }

    std::string_view Text(int column) const
    {
        return {reinterpret_cast<const char*>(sqlite3_column_text(statement, column)),
                static_cast<size_t>(sqlite3_column_bytes(statement, column))};
    }

    PreferencesFile::Value Value(int column) const
    {
        switch (sqlite3_column_type(statement, column)) {
        case SQLITE_INTEGER:
            return static_cast<int64_t>(sqlite3_column_int64(statement, column));
        case SQLITE_FLOAT:
            return sqlite3_column_double(statement, column);
        default:
            return std::string(Text(column));
        }
    }

private:
    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
};

void Move(const std::string& from, const std::string& to)
{
    std::error_code ignored; // there may be none
    fs::rename(from, to, ignored);
}

} // namespace

PreferencesFile::PreferencesFile(std::string newPath, Values& values, std::chrono::milliseconds patience)
    : path(std::move(newPath)), patience(patience)
{
    for (bool isRead = false; !isRead;) // the file, else its copy, else a new one
        try {
            values.clear();
            Open();
            Read(values);
            isRead = true;
        } catch (const Damage& damage) {
            SetAside(damage.what());
            Move(copy, path);
        } catch (...) {
            Close();
            values.clear();
            throw;
        }
    if (!values.empty())
        Guarded("the copy of the saves", [this] { KeepCopy(); });
}

PreferencesFile::~PreferencesFile()
{
    Close();
}

void PreferencesFile::Open()
{
    if (sqlite3_open(path.c_str(), &database) != SQLITE_OK)
        Fail(database);
    sqlite3_busy_timeout(database, static_cast<int>(patience.count()));
    Run(database, "PRAGMA locking_mode = EXCLUSIVE"); // reading also works on a full disk then
    Run(database, "PRAGMA journal_mode = WAL");
    Run(database, "PRAGMA synchronous = NORMAL");
    Run(database, "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
}

void PreferencesFile::Close()
{
    sqlite3_close(std::exchange(database, nullptr));
}

void PreferencesFile::Read(Values& values)
{
    Statement check(database, "PRAGMA integrity_check(1)"); // not all damage shows while reading
    if (!check.Step() || check.Text(0) != "ok")
        throw Damage(std::string(check.Text(0)));
    Statement rows(database, "SELECT key, value FROM preferences");
    while (rows.Step())
        values.emplace(rows.Text(0), rows.Value(1));
}

void PreferencesFile::SetAside(const std::string& reason)
{
    LogError("Saved data is damaged (" + reason + "). It is kept as " + path + ".damaged.");
    Close();
    Move(path, path + ".damaged");
    Move(path + "-wal", path + ".damaged-wal");
}

void PreferencesFile::KeepCopy()
{
    std::error_code error;
    const auto last = fs::last_write_time(copy, error);
    const bool isFresh = !error && fs::file_time_type::clock::now() - last < std::chrono::hours(24);
    if (isFresh || path.starts_with(':'))
        return;
    const std::string unfinished = copy + ".part";
    fs::remove(unfinished, error);
    Statement copying(database, "VACUUM INTO ?");
    copying.Bind(1, std::string_view(unfinished));
    copying.Step();
    Move(unfinished, copy);
}

void PreferencesFile::ForgetCopies()
{
    std::error_code ignored;
    for (const char* ending : {".copy", ".damaged", ".damaged-wal"})
        fs::remove(path + ending, ignored);
}

void PreferencesFile::Save(const Values& values, const Keys& changed)
{
    try {
        Write(values, changed);
    } catch (const Damage& damage) {
        SetAside(damage.what()); // no loss: all values are at hand
        Open();
        Keys all;
        for (const auto& [key, value] : values)
            all.insert(key);
        Write(values, all);
    }
}

void PreferencesFile::Write(const Values& values, const Keys& changed)
{
    Run(database, "BEGIN IMMEDIATE");
    try {
        for (const std::string& key : changed) {
            const auto found = values.find(key);
            const bool isGone = found == values.end();
            Statement change(database, isGone ? "DELETE FROM preferences WHERE key = ?"
                                              : "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
            change.Bind(1, std::string_view(key));
            if (!isGone)
                change.Bind(2, found->second);
            change.Step();
        }
        Run(database, "COMMIT");
    } catch (...) {
        sqlite3_exec(database, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}
