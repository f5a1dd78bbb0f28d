/*
 * Stores the preferences in one SQLite table and keeps a second file as a copy to fall back on.
 * Both carry a number in user_version: a copy with a higher number than the file shows that the
 * file has lost something. The constructor tries the file, then the copy, then an empty file. Save
 * writes only the changed keys, but moves to a new file with all values when the old one turns out
 * to be damaged.
 */
#include "engine/device/PreferencesFile.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <filesystem>

namespace fs = std::filesystem;

namespace {

// The value column has no type, so that SQLite keeps each value's own: 3, 3.0 and "3" come back as
// integer, real and text.
constexpr const char* Table = "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID";

PreferencesFile::Values Read(Database& from)
{
    from.Check();
    PreferencesFile::Values values;
    // The cast makes sure that std::get finds a string, whatever type a key was stored with.
    for (std::vector<Database::Value>& row : from.Run("SELECT CAST(key AS TEXT), value FROM preferences"))
        values.emplace(std::get<std::string>(row[0]), std::move(row[1]));
    return values;
}

// With these as the changed keys, Put writes every value, as a new file needs.
PreferencesFile::Keys KeysOf(const PreferencesFile::Values& values)
{
    PreferencesFile::Keys keys;
    for (const auto& [key, value] : values)
        keys.insert(key);
    return keys;
}

// Of a file and its copy the one with the higher number is newer.
int64_t NumberOf(Database& file)
{
    return std::get<int64_t>(file.Run("PRAGMA user_version")[0][0]);
}

void SetNumber(Database& file, int64_t number)
{
    file.Run(("PRAGMA user_version = " + std::to_string(number)).c_str());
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
    constexpr int Choices = 3; // the file, its copy, a new one
    // Ends as soon as a database passes all checks and stays open. In the second round the copy
    // has been moved to path, so neither check against it applies any more. Anything but Damage
    // leaves the constructor at once, with the file untouched.
    for (int i = 1; !database; ++i)
        try {
            Open();
            values = Read(*database);
            if (values.empty() && fs::exists(copy)) // which is deleted with the last value
                throw Database::Damage("nothing is left in it");
            if (NumberOfCopy() > NumberOf(*database))
                throw Database::Damage("what was written last is missing");
        } catch (const Database::Damage& damage) {
            database.reset();
            if (i == Choices)
                throw;
            Database::SetAside(path, damage);
            Move(copy, path);
        }
    KeepCopyOfDay(values);
}

void PreferencesFile::Open()
{
    database.emplace(path, patience, Database::Use::Alone);
    database->Run(Table);
    database->KeepPlace();
}

bool PreferencesFile::HasFreshCopy() const
{
    using namespace std::chrono;
    std::error_code error;
    const auto last = fs::last_write_time(copy, error);
    // The distance counts in both directions: after the clock was set back, a copy dated 30 hours
    // ahead is not fresh, and a new one is made. A missing copy gives an error and so is not fresh
    // either.
    return !error && abs(fs::file_time_type::clock::now() - last) < hours(24);
}

int64_t PreferencesFile::NumberOfCopy() const
{
    try {
        if (fs::exists(copy)) {
            // Opened as New, so that no write-ahead journal appears beside the copy.
            Database kept(copy, patience, Database::Use::New);
            kept.Check();
            return NumberOf(kept);
        }
    } catch (const std::exception&) { // it is of no use
    }
    // No copy, or one that cannot be read, gets the lowest number and so does not outrank the
    // file.
    return 0;
}

void PreferencesFile::KeepCopyOfDay(const Values& values)
{
    // No copy is made of nothing, since a copy beside an empty file counts as damage at the next
    // start.
    if (!values.empty() && !HasFreshCopy())
        KeepCopy(values);
}

void PreferencesFile::KeepCopy(const Values& values)
{
    if (database)
        Guarded("the copy of the saves", [&] {
            // Higher than both: with 4 in the file and 5 in the copy, both get 6. The file gets it
            // first. If the game is killed in between, the file has 6 and the copy 5, and the file
            // stays in use; the other way round it would be set aside as outdated.
            const int64_t number = std::max(NumberOf(*database), NumberOfCopy()) + 1;
            SetNumber(*database, number);
            WriteCopy(values, number);
        });
}

void PreferencesFile::WriteCopy(const Values& values, int64_t number)
{
    // ":memory:" has no file that a copy could stand beside.
    if (path.starts_with(':'))
        return;
    const std::string unfinished = copy + ".part";
    auto removeRemains = [&] {
        std::error_code ignored;
        fs::remove(unfinished, ignored);
        fs::remove(unfinished + "-wal", ignored);
    };
    removeRemains(); // of a game that was killed
    try {
        // Written under another name and renamed at the end, so that the last copy stays whole
        // until the new one is complete. The inner scope closes the database before the file is
        // renamed or removed.
        Database made(unfinished, patience, Database::Use::New);
        made.Transact([&] {
            made.Run(Table);
            Put(made, values, KeysOf(values));
            SetNumber(made, number);
        });
    } catch (...) {
        removeRemains();
        throw;
    }
    fs::rename(unfinished, copy);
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
    } catch (const Database::Damage& damage) {
        // The copy gets all values and a number above the last copy's before the damaged file is
        // given up. If the game is killed before the new file is complete, the next start can
        // still turn to this copy.
        WriteCopy(values, NumberOfCopy() + 1); // where there is no room for it, what can still be read stays
        database.reset();
        Database::SetAside(path, damage);
    }
    BeginAnew(values); // no loss: all of them are at hand
}

void PreferencesFile::BeginAnew(const Values& values)
{
    try {
        Open();
        // The new file takes the copy's number: with 6 in the copy and 0 in the file, the next
        // start would set the new file aside.
        const int64_t number = NumberOfCopy(); // else that would count as newer
        database->Transact([&] {
            SetNumber(*database, number);
            Put(*database, values, KeysOf(values));
        });
    } catch (...) {
        database.reset(); // else only what changes from now on would follow
        throw;
    }
}

// On a full disk, emptying the journal makes room in it.
void PreferencesFile::WriteAnyhow(const Values& values, const Keys& changed)
{
    try {
        Write(*database, values, changed);
    } catch (const Database::Damage&) {
        throw;
    } catch (const std::exception&) {
        // Moves the journal's content into the database file, so that the journal can be filled
        // from its beginning again. The failed transaction was taken back, so all of it is
        // repeated; a second failure reaches the caller.
        database->Run("PRAGMA wal_checkpoint");
        Write(*database, values, changed);
    }
}

void PreferencesFile::Write(Database& to, const Values& values, const Keys& changed)
{
    to.Transact([&] { Put(to, values, changed); });
}

// Runs one statement for each key and opens no transaction itself: the callers do, so that all
// changes count or none. A changed key without a value was deleted.
void PreferencesFile::Put(Database& to, const Values& values, const Keys& changed)
{
    for (const std::string& key : changed)
        if (const auto found = values.find(key); found != values.end())
            to.Run("INSERT OR REPLACE INTO preferences VALUES (?, ?)", {key, found->second});
        else
            to.Run("DELETE FROM preferences WHERE key = ?", {key});
}
