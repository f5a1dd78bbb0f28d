/*
 * Wraps an SQLite connection: Run prepares, binds and steps one statement, and the other methods
 * build on it. Failures go through Fail, which separates damage to the file from passing trouble
 * such as a lock. OpenAnyhow relies on that difference: only Damage makes it set the file aside
 * and begin a new one. A file must be closed before it is renamed, so place is reset before
 * SetAside.
 */
#include "engine/device/Database.h"

#include "engine/core/Log.h"

#include <filesystem>
#include <memory>
#include <sqlite3.h>
#include <unistd.h>

namespace {

int Bind(sqlite3_stmt* statement, int index, const Database::Value& value)
{
    if (const int64_t* integer = std::get_if<int64_t>(&value))
        return sqlite3_bind_int64(statement, index, *integer);
    if (const double* real = std::get_if<double>(&value))
        return sqlite3_bind_double(statement, index, *real);
    const std::string& text = std::get<std::string>(value);
    // SQLITE_STATIC means that SQLite makes no copy: the text must stay unchanged until the
    // statement has run, as the values do during Run.
    return sqlite3_bind_text(statement, index, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

Database::Value ValueAt(sqlite3_stmt* row, int column)
{
    switch (sqlite3_column_type(row, column)) {
    case SQLITE_INTEGER:
        return static_cast<int64_t>(sqlite3_column_int64(row, column));
    case SQLITE_FLOAT:
        return sqlite3_column_double(row, column);
    // Texts and blobs arrive here, and NULL, which becomes an empty string. The text is asked for
    // before its length, because the conversion to text may change the number of bytes.
    default:
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
        return text ? std::string(text, static_cast<size_t>(sqlite3_column_bytes(row, column))) : std::string();
    }
}

// A database in memory has no file name that access could find, so the answer for it is false.
bool MayWrite(sqlite3* database)
{
    const char* file = sqlite3_db_filename(database, "main");
    return file && access(file, W_OK) == 0;
}

// The file itself says that nothing may be written into it, though anybody may: a single wrong byte at its beginning.
bool IsLockedByDamage(sqlite3* database)
{
    // The extended code is compared, so that special kinds of read-only, such as a file that was
    // moved while open, don't count as damage.
    return sqlite3_extended_errcode(database) == SQLITE_READONLY && MayWrite(database);
}

} // namespace

Database::Database(const std::string& path, std::chrono::milliseconds patience, Use use)
{
    try {
        if (sqlite3_open(path.c_str(), &database) != SQLITE_OK)
            Fail();
        sqlite3_busy_timeout(database, static_cast<int>(patience.count()));
        if (use != Use::Shared)
            Run("PRAGMA locking_mode = EXCLUSIVE"); // reading also works on a full disk then
        Run(use == Use::New ? "PRAGMA journal_mode = MEMORY" : "PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
    } catch (...) {
        // The destructor does not run when a constructor throws, and SQLite gives out a handle
        // even when opening fails.
        sqlite3_close(database);
        throw;
    }
}

Database::~Database()
{
    sqlite3_close(database);
}

void Database::Fail()
{
    const int error = sqlite3_errcode(database);
    const std::string message = sqlite3_errmsg(database);
    // SQLITE_ERROR also stands for a faulty statement or a missing table, so these are thrown as
    // Damage too.
    if (error == SQLITE_CORRUPT || error == SQLITE_NOTADB || error == SQLITE_ERROR || IsLockedByDamage(database))
        throw Damage(message);
    throw std::runtime_error(message);
}

Database::Rows Database::Run(const char* sql, const std::vector<Value>& values)
{
    sqlite3_stmt* made = nullptr;
    if (sqlite3_prepare_v2(database, sql, -1, &made, nullptr) != SQLITE_OK)
        Fail();
    // Finalizes on every way out. When Fail throws, that happens only after it has read the error
    // from the connection.
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement(made, sqlite3_finalize);
    for (size_t i = 0; i < values.size(); ++i)
        Bind(made, static_cast<int>(i) + 1, values[i]);
    Rows rows;
    int state = sqlite3_step(made);
    for (; state == SQLITE_ROW; state = sqlite3_step(made)) {
        std::vector<Value>& row = rows.emplace_back();
        for (int column = 0; column < sqlite3_column_count(made); ++column)
            row.push_back(ValueAt(made, column));
    }
    if (state != SQLITE_DONE)
        Fail();
    return rows;
}

void Database::Check()
{
    // Stops at the first problem found. A sound file answers with the single row "ok".
    const Rows rows = Run("PRAGMA integrity_check(1)");
    if (rows != Rows{{"ok"}})
        throw Damage(rows.empty() ? "nothing can be said of it" : std::get<std::string>(rows[0][0]));
}

void Database::KeepPlace()
{
    int stays = 1;
    sqlite3_file_control(database, "main", SQLITE_FCNTL_PERSIST_WAL, &stays);
}

void Database::TakeBack()
{
    // Errors are ignored: SQLite may have rolled back by itself, for instance on a full disk, and
    // the exception that led here must reach the caller.
    sqlite3_exec(database, "ROLLBACK", nullptr, nullptr, nullptr);
}

void Database::SetAside(const std::string& path, const Damage& damage)
{
    LogError(path + " is damaged (" + damage.what() + "). It is kept as " + path + ".damaged.");
    std::error_code ignored; // there may be no journal
    std::filesystem::rename(path, path + ".damaged", ignored);
    // The journal has to go along: it holds changes that belong to the old file, and a new one at
    // this path must not find it.
    std::filesystem::rename(path + "-wal", path + ".damaged-wal", ignored);
}

// It can be read, but takes nothing more: all that it holds goes on in a new file.
void Database::Renew(std::optional<Database>& place, const std::string& path)
{
    const std::string copy = path + ".copy";
    // VACUUM INTO refuses a target that already has content.
    std::filesystem::remove(copy); // of a game that was killed
    place->Run("VACUUM INTO ?", {copy});
    place.reset();
    // This Damage is not thrown; it only carries the reason into the log.
    SetAside(path, Damage("it forbids all writing"));
    std::filesystem::rename(copy, path);
}

// Since createTable runs on existing files too, it must succeed when the table is there: its
// failure would count as damage and put a good file aside. Failures other than Damage leave the
// file in place and reach the caller, as does a failure of the second attempt.
void Database::OpenAnyhow(std::optional<Database>& place, const std::string& path, const char* createTable)
{
    const auto open = [&] {
        place.emplace(path, std::chrono::seconds(2));
        place->Run(createTable);
        place->Check();
    };
    try {
        open();
        if (sqlite3_db_readonly(place->database, "main") == 1 && MayWrite(place->database)) {
            Renew(place, path);
            open();
        }
    } catch (const Damage& damage) {
        place.reset();
        SetAside(path, damage);
        open();
    }
}
