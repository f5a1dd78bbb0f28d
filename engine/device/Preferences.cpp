/*
 * Keeps all values in memory and remembers which keys differ from the file. Reads and writes touch
 * only the Store; Flush hands the values and the changed keys to PreferencesFile and forgets the
 * keys once that has succeeded. Without a file everything still works in memory, but Flush returns
 * false as soon as something has changed.
 */
#include "engine/device/Preferences.h"

#include "engine/core/Log.h"
#include "engine/device/PreferencesFile.h"

#include <filesystem>

struct Preferences::Store {
    std::unique_ptr<PreferencesFile> file; // none: it is out of reach
    PreferencesFile::Values values;
    // Keys to be written by the next Flush. One that is missing from values has been deleted, and
    // its row goes too.
    PreferencesFile::Keys changed;
    bool areOutOfReach = false;

    // None also when the value has another type. Nothing is converted: a 3 set as an integer is
    // not found by GetReal.
    template <class T> std::optional<T> Get(std::string_view key) const
    {
        const auto found = values.find(key);
        const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? std::optional(*value) : std::nullopt;
    }

    void Set(std::string_view key, PreferencesFile::Value value)
    {
        const auto found = values.find(key);
        // An equal value causes no write. The type counts as well: 1 and 1.0 differ.
        if (found != values.end() && found->second == value)
            return;
        changed.emplace(key);
        values.insert_or_assign(std::string(key), std::move(value));
    }
};

Preferences::Preferences(const std::string& file, std::chrono::milliseconds patience) : store(std::make_unique<Store>())
{
    try {
        // Fills store->values through the reference.
        store->file = std::make_unique<PreferencesFile>(file, store->values, patience);
    } catch (const std::exception& error) {
        LogError("Nothing can be loaded or saved this time: " + std::string(error.what()));
        std::error_code unknown;
        // Where there is no file, nothing is being hidden from the player, so this stays false. If
        // even that cannot be found out, the file is taken to exist.
        store->areOutOfReach = std::filesystem::exists(file, unknown) || unknown;
    }
}

Preferences::~Preferences()
{
    Flush();
}

bool Preferences::AreOutOfReach() const
{
    return store->areOutOfReach;
}

std::optional<std::string> Preferences::GetText(std::string_view key) const
{
    return store->Get<std::string>(key);
}

std::optional<int64_t> Preferences::GetInt(std::string_view key) const
{
    return store->Get<int64_t>(key);
}

std::optional<double> Preferences::GetReal(std::string_view key) const
{
    return store->Get<double>(key);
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
    const auto found = store->values.find(key);
    if (found == store->values.end())
        return;
    // Noted even though the value goes, because this is how Flush learns which row to remove.
    store->changed.emplace(key);
    store->values.erase(found);
}

void Preferences::DeleteAll()
{
    // The keys must be noted before the values are cleared, or their rows would stay in the file.
    // The copies go at once, while the rows wait for Flush; a copy left beside an empty file would
    // be taken for proof of damage at the next start and brought back.
    for (const auto& [key, value] : store->values)
        store->changed.insert(key);
    store->values.clear();
    if (store->file)
        store->file->ForgetCopies();
}

bool Preferences::Flush()
{
    if (store->changed.empty())
        return true;
    if (!store->file)
        return false;
    try {
        store->file->Save(store->values, store->changed);
        // Reached only when Save has not thrown. Otherwise the keys stay, and the next Flush tries
        // them again with whatever was added.
        store->changed.clear();
        return true;
    } catch (const std::exception& error) {
        LogOnce(LogLevel::Error, "Progress could not be saved and will be tried again: " + std::string(error.what()));
        return false;
    }
}

void Preferences::KeepCopy() const
{
    // Takes the values from memory, including those that Flush has not stored yet.
    if (store->file)
        store->file->KeepCopy(store->values);
}

void Preferences::KeepCopyOfDay() const
{
    if (store->file)
        store->file->KeepCopyOfDay(store->values);
}
