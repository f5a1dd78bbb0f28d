#include "engine/device/Preferences.h"

#include "engine/core/Log.h"

#include <filesystem>
#include <map>
#include <set>
#include <sqlite3.h>
#include <variant>

namespace {

using Stored = std::variant<int64_t, double, std::string>;

struct Statement {
    Statement(sqlite3* database, const char* sql) { sqlite3_prepare_v2(database, sql, -1, &handle, nullptr); }
    ~Statement() { sqlite3_finalize(handle); }
    operator sqlite3_stmt*() const { return handle; }

    sqlite3_stmt* handle = nullptr;
};

std::string_view TextAt(sqlite3_stmt* row, int column)
{
    return {reinterpret_cast<const char*>(sqlite3_column_text(row, column)),
            static_cast<size_t>(sqlite3_column_bytes(row, column))};
}

Stored ValueAt(sqlite3_stmt* row, int column)
{
    switch (sqlite3_column_type(row, column)) {
    case SQLITE_INTEGER:
        return static_cast<int64_t>(sqlite3_column_int64(row, column));
    case SQLITE_FLOAT:
        return sqlite3_column_double(row, column);
    default:
        return std::string(TextAt(row, column));
    }
}

int Bind(sqlite3_stmt* statement, int index, const Stored& value)
{
    if (const int64_t* integer = std::get_if<int64_t>(&value))
        return sqlite3_bind_int64(statement, index, *integer);
    if (const double* real = std::get_if<double>(&value))
        return sqlite3_bind_double(statement, index, *real);
    const std::string& text = std::get<std::string>(value);
    return sqlite3_bind_text(statement, index, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT); // a copy
}

} // namespace

struct Preferences::Store {
    std::string file;
    sqlite3* database = nullptr;
    std::map<std::string, Stored, std::less<>> values;
    std::set<std::string, std::less<>> changed;

    bool Run(const char* sql) { return sqlite3_exec(database, sql, nullptr, nullptr, nullptr) == SQLITE_OK; }

    // Alone, so that two running games cannot mix their progress, and so that reading works on a full disk.
    bool Open()
    {
        return sqlite3_open(file.c_str(), &database) == SQLITE_OK &&
               sqlite3_busy_timeout(database, 3000) == SQLITE_OK && Run("PRAGMA locking_mode = EXCLUSIVE") &&
               Run("PRAGMA journal_mode = WAL") && Run("PRAGMA synchronous = NORMAL") &&
               Run("CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID") && Load();
    }

    // Not so when the disk is full, or the file is locked or forbidden: then it is as good as ever.
    bool IsDamaged() const
    {
        const int error = sqlite3_errcode(database);
        return error == SQLITE_CORRUPT || error == SQLITE_NOTADB || error == SQLITE_ERROR;
    }

    bool Load()
    {
        Statement rows(database, "SELECT key, value FROM preferences");
        int state = sqlite3_step(rows);
        for (; state == SQLITE_ROW; state = sqlite3_step(rows))
            values.emplace(TextAt(rows, 0), ValueAt(rows, 1));
        return state == SQLITE_DONE;
    }

    void Close()
    {
        sqlite3_close(database);
        database = nullptr;
        values.clear();
    }

    // The damaged file may still hold something a person can rescue, so it is kept beside the new one.
    void SetAside()
    {
        LogError("Saved data could not be read (" + std::string(sqlite3_errmsg(database)) + "). It is kept as " + file +
                 ".damaged, and the game starts anew.");
        Close();
        std::error_code ignored;
        std::filesystem::rename(file, file + ".damaged", ignored);
        std::filesystem::rename(file + "-wal", file + ".damaged-wal", ignored);
    }

    bool Write(const std::string& key)
    {
        auto found = values.find(key);
        if (found == values.end()) {
            Statement removal(database, "DELETE FROM preferences WHERE key = ?");
            Bind(removal, 1, key);
            return sqlite3_step(removal) == SQLITE_DONE;
        }
        Statement writing(database, "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
        Bind(writing, 1, key);
        Bind(writing, 2, found->second);
        return sqlite3_step(writing) == SQLITE_DONE;
    }

    template <class T> void Set(std::string_view key, T value)
    {
        auto found = values.find(key);
        if (found != values.end() && found->second == Stored(value))
            return;
        changed.emplace(key);
        values.insert_or_assign(std::string(key), std::move(value));
    }
};

Preferences::Preferences(const std::string& file) : store(std::make_unique<Store>())
{
    store->file = file;
    if (store->Open())
        return;
    if (store->IsDamaged()) {
        store->SetAside();
        if (store->Open())
            return;
    }
    LogError("Nothing can be loaded or saved this time: " + std::string(sqlite3_errmsg(store->database)));
    store->Close();
}

Preferences::~Preferences()
{
    Flush();
    store->Close();
}

std::optional<std::string> Preferences::GetText(std::string_view key) const
{
    auto found = store->values.find(key);
    if (found == store->values.end())
        return std::nullopt;
    const std::string* text = std::get_if<std::string>(&found->second);
    return text ? std::optional(*text) : std::nullopt;
}

std::optional<int64_t> Preferences::GetInt(std::string_view key) const
{
    auto found = store->values.find(key);
    if (found == store->values.end())
        return std::nullopt;
    const int64_t* integer = std::get_if<int64_t>(&found->second);
    return integer ? std::optional(*integer) : std::nullopt;
}

std::optional<double> Preferences::GetReal(std::string_view key) const
{
    auto found = store->values.find(key);
    if (found == store->values.end())
        return std::nullopt;
    const double* real = std::get_if<double>(&found->second);
    return real ? std::optional(*real) : std::nullopt;
}

void Preferences::Set(std::string_view key, std::string_view value)
{
    store->Set(key, std::string(value));
}

void Preferences::Set(std::string_view key, int64_t value)
{
    store->Set(key, value);
}

void Preferences::Set(std::string_view key, double value)
{
    store->Set(key, value);
}

bool Preferences::Has(std::string_view key) const
{
    return store->values.find(key) != store->values.end();
}

void Preferences::Delete(std::string_view key)
{
    auto found = store->values.find(key);
    if (found == store->values.end())
        return;
    store->changed.emplace(key);
    store->values.erase(found);
}

void Preferences::DeleteAll()
{
    for (const auto& [key, value] : store->values)
        store->changed.insert(key);
    store->values.clear();
}

bool Preferences::Flush()
{
    if (store->changed.empty())
        return true;
    if (!store->database)
        return false;
    bool isStored = store->Run("BEGIN IMMEDIATE");
    for (const std::string& key : store->changed)
        isStored = isStored && store->Write(key);
    isStored = isStored && store->Run("COMMIT");
    if (isStored) {
        store->changed.clear();
        return true;
    }
    LogOnce(LogLevel::Error,
            "Progress could not be saved and will be tried again: " + std::string(sqlite3_errmsg(store->database)));
    store->Run("ROLLBACK");
    return false;
}
