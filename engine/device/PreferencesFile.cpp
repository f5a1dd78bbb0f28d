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

PreferencesFile::Keys KeysOf(const PreferencesFile::Values& values)
{
    PreferencesFile::Keys keys;
    for (const auto& [key, value] : values)
        keys.insert(key);
    return keys;
}

void Move(const std::string& from, const std::string& to)
{
    std::error_code ignored; // there may be none
    fs::rename(from, to, ignored);
}

} // namespace

PreferencesFile::PreferencesFile(std::string newPath, Values& values, std::chrono::milliseconds patience)
    : path(std::move(newPath)), patience(patience)
{
    for (int tries = 3; !database; --tries) // the file, its copy, a new one
        try {
            Database opened = Open(path);
            values = Read(opened.get());
            int stays = 1; // the journal, with its place on the disk: saving goes on when that is full
            sqlite3_file_control(opened.get(), "main", SQLITE_FCNTL_PERSIST_WAL, &stays);
            database = std::move(opened);
        } catch (const Damage& damage) {
            if (tries == 1)
                throw;
            SetAside(damage.what());
            Move(copy, path);
        }
    if (!values.empty())
        KeepCopy(values);
}

PreferencesFile::Database PreferencesFile::Open(const std::string& file) const
{
    sqlite3* opened = nullptr;
    const bool isOpen = sqlite3_open(file.c_str(), &opened) == SQLITE_OK;
    Database made(opened);
    if (!isOpen)
        Fail(opened);
    sqlite3_busy_timeout(opened, static_cast<int>(patience.count()));
    Run(opened, "PRAGMA locking_mode = EXCLUSIVE"); // reading also works on a full disk then
    Run(opened, "PRAGMA journal_mode = WAL");
    Run(opened, "PRAGMA synchronous = NORMAL");
    Run(opened, "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    return made;
}

void PreferencesFile::Closer::operator()(sqlite3* opened) const
{
    sqlite3_close(opened);
}

PreferencesFile::Values PreferencesFile::Read(sqlite3* from)
{
    Statement check(from, "PRAGMA integrity_check(1)"); // not all damage shows while reading
    if (!check.Step() || check.Text(0) != "ok")
        throw Damage(std::string(check.Text(0)));
    Values values;
    Statement rows(from, "SELECT key, value FROM preferences");
    while (rows.Step())
        values.emplace(rows.Text(0), rows.Value(1));
    return values;
}

void PreferencesFile::SetAside(const std::string& reason)
{
    LogError("Saved data is damaged (" + reason + "). It is kept as " + path + ".damaged.");
    database.reset();
    Move(path, path + ".damaged");
    Move(path + "-wal", path + ".damaged-wal");
}

void PreferencesFile::KeepCopy(const Values& values) const
{
    std::error_code error;
    const auto last = fs::last_write_time(copy, error);
    const bool isFresh = !error && fs::file_time_type::clock::now() - last < std::chrono::hours(24);
    if (isFresh || path.starts_with(':'))
        return;
    const std::string unfinished = copy + ".part";
    auto removeRemains = [&] {
        fs::remove(unfinished, error);
        fs::remove(unfinished + "-wal", error);
    };
    removeRemains(); // of a game that was killed
    const bool isWhole =
        Guarded("the copy of the saves", [&] { Write(Open(unfinished).get(), values, KeysOf(values)); });
    if (isWhole)
        Move(unfinished, copy);
    removeRemains();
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
        if (database)
            return WriteAnyhow(values, changed);
    } catch (const Damage& damage) {
        SetAside(damage.what());
    }
    database = Open(path); // no loss: all values are at hand
    Write(database.get(), values, KeysOf(values));
}

// On a full disk, emptying the journal makes room in it.
void PreferencesFile::WriteAnyhow(const Values& values, const Keys& changed)
{
    try {
        Write(database.get(), values, changed);
    } catch (const Damage&) {
        throw;
    } catch (const std::exception&) {
        Run(database.get(), "PRAGMA wal_checkpoint");
        Write(database.get(), values, changed);
    }
}

void PreferencesFile::Write(sqlite3* to, const Values& values, const Keys& changed)
{
    Run(to, "BEGIN IMMEDIATE");
    try {
        for (const std::string& key : changed) {
            const auto found = values.find(key);
            const bool isGone = found == values.end();
            Statement change(to, isGone ? "DELETE FROM preferences WHERE key = ?"
                                        : "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
            change.Bind(1, std::string_view(key));
            if (!isGone)
                change.Bind(2, found->second);
            change.Step();
        }
        Run(to, "COMMIT");
    } catch (...) {
        sqlite3_exec(to, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}
